/*
 * Puts one large piece of roadside scenery into a forest stretch, picked from a fixed table by the
 * stretch's number. Add reads the table entry, levels and reserves ground if the entry has a
 * radius, then runs the chosen builder inside a Scenery.At placement. The builders therefore draw
 * around their own origin, with -Z as the side that the driver sees first. Clad is state on the
 * scenery: set it before a shape, and it holds for the shapes after it until it is set again.
 */
using System.Numerics;

namespace Sorvik.Content;

/// <summary>One memorable landmark for each forest stretch.</summary>
internal static class ForestLandmarks
{
    /// <summary>
    /// The builders shade these by a factor, as in bark * 0.85f, so a change here carries over to
    /// several landmarks.
    /// </summary>
    private static readonly Clad wood = Clad.Of(0x7a5a3c, Cover.Planks), bark = Clad.Of(0x5e4632, Cover.Bark),
        stone = Clad.Of(0x9a968a, Cover.Brick);

    /// <summary>A landmark with radius 0 reserves no room: it stands over the road, or far from it.</summary>
    private static readonly (float X, float Z, float Radius, Action<Stretch> Build)[] all =
    [
        (-18, 88, 6, Lookout),
        (0, 92, 0, GiantTrunk),
        (19, 90, 8, Cabin),
        (0, 96, 0, Viaduct),
        (-16, 90, 7, SchoolBus),
        (22, 92, 4, Mast),
        (17, 88, 8, Sawmill),
        (-21, 92, 7, Giant),
    ];

    /// <summary>
    /// The number must not be negative, because % keeps the sign and the table index would then be
    /// out of range.
    /// </summary>
    public static void Add(Stretch stretch, int number)
    {
        // Numbers past the end of the table wrap around: with eight entries, 9 gives index 1, the
        // fallen trunk.
        var (x, z, radius, build) = all[number % all.Length];
        if (radius > 0)
        {
            // The landmark's own spot is levelled, and a second circle is kept free nearer to the
            // driver. For the lookout at (-18, 88) that circle lies at (-15.3, 74).
            stretch.Level(x, z, radius, 0.2f);
            // Also keep trees out of the line of sight from the road.
            stretch.Reserve(x * 0.85f, z - 14, 7);
        }
        // The builder gets no position of its own, so it has to run inside this placement; called
        // directly it would draw at whatever origin is current.
        stretch.Scenery.At(new Vector3(x, 0, z), 0, () => build(stretch));
    }

    private static void Lookout(Stretch stretch)
    {
        var s = stretch.Scenery;
        s.Clad = bark;
        // The index gives the four corners: i % 2 picks the sign of x and i / 2 the sign of z, so
        // 0 to 3 become (-1,-1), (1,-1), (-1,1) and (1,1).
        for (int i = 0; i < 4; i++)
        {
            float x = i % 2 * 2 - 1, z = i / 2 * 2 - 1;
            s.Beam(new Vector3(x * 2.6f, 0, z * 2.6f), new Vector3(x * 1.7f, 11, z * 1.7f), 0.26f);
            // One brace goes to the neighbour in x and the next to the neighbour in z, so a side
            // gets its cross from two legs. The ends at 2.3 and 2 follow the lean of the legs at
            // heights 3 and 7.5; change them together with the legs.
            s.Beam(new Vector3(x * 2.3f, 3, z * 2.3f), new Vector3(-x * 2, 7.5f, z * 2), 0.12f);
            s.Beam(new Vector3(x * 2.3f, 3, z * 2.3f), new Vector3(x * 2, 7.5f, -z * 2), 0.12f);
        }
        s.Clad = wood;
        s.Box(new Vector3(-2.9f, 11, -2.9f), new Vector3(2.9f, 11.3f, 2.9f), hasBottom: true);
        s.Box(new Vector3(-2, 11.3f, -2), new Vector3(2, 14, 2));
        s.Clad = Clad.Of(0x1c2628, lamp: 0.5f);
        // The window lies 0.03 in front of the cabin wall at z -2, or the two surfaces would fight
        // for the same pixels.
        s.Sheet(new(-1.6f, 12.3f, -2.03f), new(1.6f, 12.3f, -2.03f), new(1.6f, 13.5f, -2.03f), new(-1.6f, 13.5f, -2.03f), -Vector3.UnitZ);
        s.Clad = Clad.Of(0x6a3a2c, Cover.Corrugated);
        s.Frustum(new Vector3(-2.9f, 14, -2.9f), new Vector3(2.9f, 16, 2.9f), 2.8f, 2.8f, 2.8f);
    }

    /// <summary>A huge fallen tree across the road, high enough to drive below.</summary>
    private static void GiantTrunk(Stretch stretch)
    {
        var s = stretch.Scenery;
        s.Clad = bark * 1.1f;
        // Both halves share the point (0, 8.6, 0) and the radius 1.35 there, so that the bend
        // shows no step. Above the middle of the road this leaves 8.6 - 1.35 = 7.25 of height.
        s.Rod(new Vector3(-15, 7.4f, 3), new Vector3(0, 8.6f, 0), 1.5f, 1.35f, 10);
        s.Rod(new Vector3(0, 8.6f, 0), new Vector3(19, 10.1f, -4), 1.35f, 0.9f, 10);
        s.Clad = Clad.Of(0x7a8a40, Cover.Leaves);
        // The moss follows the top of the trunk: from x -9 to 11 it climbs from 9.5 to 10.5 while
        // z drifts from 1.6 to -2.4, as the trunk itself does. Move the trunk and these must move
        // too.
        for (int i = 0; i < 5; i++)
            s.Lump(new Vector3(-9 + i * 5, 9.5f + i * 0.25f, 1.6f - i), new Vector3(1.9f, 0.45f, 1), 0.5f, i, 1,
                flat: false, static up => 0.85f + 0.2f * up);
        // The rocks that support the trunk.
        s.Clad = Clad.Of(0x8a8c80, Cover.Rock);
        // The rocks reach below ground (2.6 - 4.4 = -1.8) and up into the underside of the trunk,
        // so no gap shows at either end.
        s.Lump(new Vector3(-15.5f, 2.6f, 3), new Vector3(3.6f, 4.4f, 3.4f), 0.3f, 2, 1, flat: true, static up => 0.85f + 0.25f * up);
        s.Lump(new Vector3(17.5f, 3.6f, -3.7f), new Vector3(4.2f, 5.8f, 3.8f), 0.3f, 5, 1, flat: true, static up => 0.85f + 0.25f * up);
        // The torn-out roots.
        s.Clad = bark * 0.85f;
        // Nine roots spread evenly from the butt of the trunk to a circle of radius 4, which
        // stands upright two units further out.
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 9);
            s.Rod(new Vector3(-14.5f, 7.3f, 3), new Vector3(-16.5f, 6.8f + sin * 4, 3 + cos * 4), 0.4f, 0.08f, 5);
        }
        s.Lump(new Vector3(-16.5f, 3, 3.2f), new Vector3(1.6f, 4, 3.4f), 0.4f, 5, 1, flat: true,
            static up => 0.8f + 0.3f * MathF.Max(0, up));
    }

    private static void Cabin(Stretch stretch)
    {
        var s = stretch.Scenery;
        s.Clad = bark * 1.25f;
        // Logs lie 0.42 apart, and those of the side wall sit 0.2 higher, about half a step, so
        // that they interlock at the corner. Just the two walls towards the driver and the road
        // get logs.
        for (int i = 0; i < 8; i++)
        {
            float y = 0.3f + i * 0.42f;
            s.Rod(new Vector3(-4.3f, y, -3.5f), new Vector3(4.3f, y, -3.5f), 0.24f, -1, 6);
            s.Rod(new Vector3(-4, y + 0.2f, -3.8f), new Vector3(-4, y + 0.2f, 4), 0.24f, -1, 6);
        }
        s.Clad = wood * 0.8f;
        // This box closes the gaps behind the logs and forms the two plain walls.
        s.Box(new Vector3(-3.9f, 0, -3.4f), new Vector3(4, 3.6f, 4));
        s.Clad = Clad.Of(0x6a5a44, Cover.Planks);
        s.Fin(new(-4.9f, 3.3f, -4.4f), new(0, 6.6f, -4.4f), new(0, 6.6f, 4.8f), new(-4.9f, 3.3f, 4.8f));
        s.Fin(new(0, 6.6f, -4.4f), new(4.9f, 3.3f, -4.4f), new(4.9f, 3.3f, 4.8f), new(0, 6.6f, 4.8f));
        s.Clad = wood;
        // The last corner is given twice, which turns the four-cornered sheet into the triangle of
        // the gable.
        s.Sheet(new(-4.2f, 3.6f, -3.6f), new(4.2f, 3.6f, -3.6f), new(0, 6.4f, -3.6f), new(0, 6.4f, -3.6f), -Vector3.UnitZ);
        s.Clad = Clad.Of(0xffc070, lamp: 0.9f) * 0.4f;
        // The logs bulge out to x -4.24 and z -3.74, so the lit windows sit just beyond that, at
        // -4.27 and -3.78.
        s.Sheet(new(-4.27f, 1.3f, -0.8f), new(-4.27f, 1.3f, 0.9f), new(-4.27f, 2.6f, 0.9f), new(-4.27f, 2.6f, -0.8f), -Vector3.UnitX);
        s.Sheet(new(1, 1.3f, -3.78f), new(2.6f, 1.3f, -3.78f), new(2.6f, 2.6f, -3.78f), new(1, 2.6f, -3.78f), -Vector3.UnitZ);
        s.Clad = stone;
        s.Box(new Vector3(3, 0, 1), new Vector3(4.6f, 7.6f, 2.4f));
    }

    /// <summary>Arches of an old railway; the road leads through the middle one.</summary>
    private static void Viaduct(Stretch stretch)
    {
        var s = stretch.Scenery;
        const float Span = 26, Deck = 15, Half = 2.6f;
        // Five arches, with their middles at -52, -26, 0, 26 and 52; arch 0 spans the road.
        for (int arch = -2; arch <= 2; arch++)
        {
            float middle = arch * Span;
            s.Clad = stone;
            s.Box(new Vector3(middle + Span / 2 - 1.6f, -4, -Half), new Vector3(middle + Span / 2 + 1.6f, Deck, Half), 0.1f);
            // An arch draws the pier on its right, which the next arch shares. The first one also
            // needs a pier on its left.
            if (arch == -2)
                s.Box(new Vector3(middle - Span / 2 - 1.6f, -4, -Half), new Vector3(middle - Span / 2 + 1.6f, Deck, Half), 0.1f);
            for (int i = 0; i < 8; i++)
            {
                // The curve is cut into eight pieces. Each has a front face that fills the wall up
                // to the deck, and a darker underside through the depth of the bridge.
                var (a, b) = (At(i), At(i + 1));
                var top = new Vector2(0, Deck);
                s.Clad = stone;
                s.Sheet(new(a, -Half), new(b, -Half), new(b.X, top.Y, -Half), new(a.X, top.Y, -Half), -Vector3.UnitZ);
                s.Clad = stone * 0.75f;
                // The normal points down and in towards the middle of the arch, so it is nearly
                // level beside the piers and steep near the crown.
                s.Sheet(new(a, -Half), new(b, -Half), new(b, Half), new(a, Half),
                    Vector3.Normalize(new Vector3(middle - (a.X + b.X) / 2, -4, 0)));
            }
            s.Clad = stone * 1.08f;
            s.Box(new Vector3(middle - Span / 2, Deck, -Half - 0.4f), new Vector3(middle, Deck + 1, Half + 0.4f), 0.08f, hasBottom: true);
            s.Box(new Vector3(middle, Deck, -Half - 0.4f), new Vector3(middle + Span / 2, Deck + 1, Half + 0.4f), 0.08f, hasBottom: true);

            Vector2 At(int i)
            {
                // Half an ellipse between the piers: 11.4 to either side, starting at height 8 and
                // rising to 13.2 at i = 4, which leaves 1.8 of wall below the deck.
                float angle = MathF.PI * i / 8, wide = Span / 2 - 1.6f;
                return new Vector2(middle - wide * MathF.Cos(angle), 8 + 5.2f * MathF.Sin(angle));
            }
        }
    }

    private static void SchoolBus(Stretch stretch)
    {
        var s = stretch.Scenery;
        // The order matters: the bus first tips about its own length and then turns on the ground.
        // Swapped, it would tip about the Z axis of the scene.
        s.At(Matrix4x4.CreateRotationZ(-0.2f) * Matrix4x4.CreateRotationY(0.45f), () =>
        {
            s.Clad = Clad.Of(0xe0a028, Cover.Rust);
            s.Box(new Vector3(-1.3f, 0.6f, -5), new Vector3(1.3f, 3.3f, 4.2f), 0.2f, hasBottom: true);
            s.Box(new Vector3(-1.1f, 0.6f, 4), new Vector3(1.1f, 1.9f, 5.7f), 0.15f, hasBottom: true);
            s.Clad = Clad.Of(0x1e2628);
            // Seven panes, one unit long and 1.22 apart, lie 0.02 outside the body on both sides.
            foreach (float side in (ReadOnlySpan<float>)[-1.32f, 1.32f])
                for (int i = 0; i < 7; i++)
                    s.Sheet(new(side, 2.1f, -4.6f + i * 1.22f), new(side, 2.1f, -3.6f + i * 1.22f), new(side, 2.95f, -3.6f + i * 1.22f),
                        new(side, 2.95f, -4.6f + i * 1.22f), new Vector3(side, 0, 0));
            // The bonnet is at the +Z end, so this pane is in the rear, which is what the driver
            // sees first.
            s.Sheet(new(-0.9f, 1.9f, -5.03f), new(0.9f, 1.9f, -5.03f), new(0.9f, 2.9f, -5.03f), new(-0.9f, 2.9f, -5.03f), -Vector3.UnitZ);
            s.Clad = Clad.Of(0x26262a, Cover.Rubber);
            foreach (float side in (ReadOnlySpan<float>)[-1.1f, 1.1f])
                foreach (float z in (ReadOnlySpan<float>)[-3, 4.4f])
                    s.Rod(new Vector3(side, 0.55f, z), new Vector3(side * 1.3f, 0.55f, z), 0.55f, -1, 9, hasEnd: true);
        });
    }

    private static void Mast(Stretch stretch)
    {
        var s = stretch.Scenery;
        for (int i = 0; i < 9; i++)
        {
            // The width at the top of a stage is that at the foot of the next, so the legs run on
            // without a step from 1.2 down to 0.39.
            float y = i * 4, half = 1.2f - i * 0.09f, next = 1.2f - (i + 1) * 0.09f;
            s.Clad = i % 2 == 0 ? Clad.Of(0xc84a34, Cover.Paint) : Clad.Of(0xe8e4d8, Cover.Paint);
            for (int k = 0; k < 3; k++)
            {
                // Corner(3) is a full turn and falls on Corner(0), which closes the triangle
                // without a modulo.
                var (a, b) = (Corner(k), Corner(k + 1));
                s.Beam(a * half + new Vector3(0, y, 0), a * next + new Vector3(0, y + 4, 0), 0.12f);
                s.Beam(a * half + new Vector3(0, y, 0), b * next + new Vector3(0, y + 4, 0), 0.06f);
            }
        }
        s.Clad = Clad.Of(0xff4a30, glow: 0.6f, lamp: 1);
        // Nine stages of 4 end at 36, where the lamp sits; it has to move if the stages change.
        s.Block(new Vector3(0, 36, 0), new Vector3(0.4f, 0.5f, 0.4f));

        static Vector3 Corner(int k) => new(MathF.Sin(MathF.Tau * k / 3), 0, MathF.Cos(MathF.Tau * k / 3));
    }

    private static void Sawmill(Stretch stretch)
    {
        var s = stretch.Scenery;
        s.Clad = wood * 0.9f;
        foreach (float x in (ReadOnlySpan<float>)[-4, 4])
            for (int i = 0; i < 4; i++) s.Beam(new Vector3(x, 0, -5 + i * 3.3f), new Vector3(x, 4.4f, -5 + i * 3.3f), 0.25f);
        s.Clad = Clad.Of(0x8a8c84, Cover.Corrugated);
        s.Fin(new(-5, 4.2f, -6), new(0, 6, -6), new(0, 6, 6), new(-5, 4.2f, 6));
        s.Fin(new(0, 6, -6), new(5, 4.2f, -6), new(5, 4.2f, 6), new(0, 6, 6));
        s.Clad = Clad.Of(0xa8482c, Cover.Rust);
        s.Block(new Vector3(0, 0, 0), new Vector3(2.4f, 1.1f, 6), 0.05f);
        s.Clad = Clad.Of(0xb8bab4, Cover.Rust);
        // The blade is a rod 0.1 long with a radius of 1.1. From its centre at 1.5 it reaches up
        // to 2.6, while its lower part sinks into the bench, whose top is at 1.1.
        s.Rod(new Vector3(0.05f, 1.5f, -0.6f), new Vector3(-0.05f, 1.5f, -0.6f), 1.1f, -1, 14, hasEnd: true);
        s.Clad = Clad.Of(0xd0a468, Cover.Planks);
        // Layers are 0.6 thick and 0.7 apart, and each is pushed 0.3 along, so the stack looks
        // roughly piled.
        for (int i = 0; i < 3; i++)
            s.Box(new Vector3(-7.4f, i * 0.7f, -4 + i * 0.3f), new Vector3(-5.4f, i * 0.7f + 0.6f, 2 + i * 0.3f), 0.03f);
    }

    /// <summary>A painted wooden lumberjack, as tall as the trees.</summary>
    private static void Giant(Stretch stretch)
    {
        var s = stretch.Scenery;
        // The nested placement turns the whole figure, so its parts can be given as if it stood
        // straight with its front to -Z.
        s.At(Vector3.Zero, 40, () =>
        {
            s.Clad = Clad.Of(0x35506a, Cover.Paint);
            foreach (float side in (ReadOnlySpan<float>)[-0.8f, 0.8f])
                s.Rod(new Vector3(side, 0.6f, 0), new Vector3(side * 0.8f, 4.6f, 0), 0.7f, 0.75f, 9);
            s.Clad = Clad.Of(0x3a2c22, Cover.Paint);
            foreach (float side in (ReadOnlySpan<float>)[-0.8f, 0.8f])
                s.Block(new Vector3(side, 0, -0.3f), new Vector3(1.3f, 0.9f, 2), 0.2f);
            s.Clad = Clad.Of(0xb83a2c, Cover.Paint);
            s.Rod(new Vector3(0, 4.4f, 0), new Vector3(0, 8.4f, 0), 1.5f, 1.8f, 11, hasEnd: true);
            s.Rod(new Vector3(-1.7f, 8, 0), new Vector3(-2.7f, 5.4f, -0.9f), 0.6f, 0.45f, 8);
            s.Rod(new Vector3(1.7f, 8, 0), new Vector3(2.6f, 5.6f, -1.1f), 0.6f, 0.45f, 8);
            s.Clad = Clad.Of(0xd8a880, Cover.Paint);
            s.Lump(new Vector3(0, 9.9f, 0), new Vector3(1, 1.25f, 1.05f), 0.04f, 2, 1, flat: false, static _ => 1);
            s.Clad = Clad.Of(0x4a2e1c, Cover.Paint);
            // The beard sits lower and further forward than the head: it reaches z -1.2 where the
            // head ends at -1.05, so it covers just the lower face.
            s.Lump(new Vector3(0, 9.2f, -0.45f), new Vector3(0.95f, 0.85f, 0.75f), 0.15f, 3, 1, flat: false, static _ => 1);
            s.Clad = Clad.Of(0xc04030, Cover.Paint);
            s.Rod(new Vector3(0, 10.5f, 0), new Vector3(0, 11.5f, 0), 1.1f, 0.7f, 10, hasEnd: true);
            s.Clad = wood;
            s.Beam(new Vector3(-3.4f, 3.4f, -1.6f), new Vector3(3.6f, 7.6f, -1.5f), 0.22f);
            s.Clad = Clad.Of(0xc0c4c4, Cover.Rust);
            s.Box(new Vector3(2.6f, 6.6f, -1.65f), new Vector3(4.4f, 8.8f, -1.35f), 0.1f, hasBottom: true);
        });
    }
}
