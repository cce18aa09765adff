/*
 * Builds one large set piece for a stretch of street, chosen by number. Add reduces the number to
 * a place in the builder list and calls that builder, which writes its shapes into the stretch's
 * Scenery; Cinema also adds lights to the stretch's Lamps. Shapes take the look last assigned to
 * the scenery's Clad, so every builder assigns Clad before it draws, and moving an assignment
 * recolours what follows. Coordinates are metres with x across the road, y up and z along it,
 * except inside an At call, where they are relative to the placement given there.
 */
using System.Numerics;

namespace Sorvik.Content;

/// <summary>One memorable landmark for each stretch of street. All of them hang high or stand behind the house fronts.</summary>
internal static class CityLandmarks
{
    private static readonly Clad concrete = Clad.Of(0xa8a294, Cover.Concrete), yellow = Clad.Of(0xd89a28, Cover.Paint),
        glass = Clad.Of(0x8c9ca0, Cover.Office);

    /// <summary>
    /// The position in this list is what Add looks up, so inserting or moving an entry changes
    /// which landmark the existing numbers give.
    /// </summary>
    private static readonly Action<Stretch>[] all = [Overpass, Crane, LeaningTower, Cinema, Footbridge, Blimp, Elevated, Church];

    /// <summary>
    /// The remainder makes the numbers run round the list: with eight entries, number 10 gives
    /// index 2, LeaningTower. The number must not be negative, because the remainder would be
    /// negative too and fall outside the array.
    /// </summary>
    public static void Add(Stretch stretch, int number) => all[number % all.Length](stretch);

    /// <summary>A motorway that crosses above; its shadow is the darkest spot of the street.</summary>
    private static void Overpass(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        const float Z = 96, Half = 5;
        // Eight pieces of 9.5 m carry the deck from x = -38 to 38. Deck and railing differ in
        // brightness, so Clad has to be set again in each turn.
        for (int i = -4; i < 4; i++)
        {
            s.Clad = concrete;
            s.Box(new Vector3(i * 9.5f, 9.2f, Z - Half), new Vector3((i + 1) * 9.5f, 10.6f, Z + Half), 0.1f, hasBottom: true);
            s.Clad = concrete * 1.05f;
            s.Box(new Vector3(i * 9.5f, 10.5f, Z - Half - 0.1f), new Vector3((i + 1) * 9.5f, 11.5f, Z - Half + 0.3f), 0.05f);
        }
        s.Clad = concrete * 0.9f;
        // The pillars end at 9.3 and their caps at 9.25, both a little above the deck's underside
        // at 9.2, so that no gap shows between them.
        foreach (float x in (ReadOnlySpan<float>)[-12.4f, 12.4f])
        {
            s.Rod(new Vector3(x, 0, Z), new Vector3(x, 9.3f, Z), 0.85f, -1, 10);
            s.Box(new Vector3(x - 2.6f, 8.3f, Z - 1), new Vector3(x + 2.6f, 9.25f, Z + 1), 0.15f, hasBottom: true);
        }
        // A car that has crashed through the railing.
        s.At(Matrix4x4.CreateRotationX(0.75f) * Matrix4x4.CreateTranslation(-4.5f, 10.9f, Z - Half - 0.6f),
            () => RoadsideWreck.Add(s, rng));
        // The sign hangs 0.1 m in front of the railing's outer face; in the same plane the two
        // would flicker.
        Props.Picture(s, Sign.Exit, new Vector3(1.5f, 11.2f, Z - Half - 0.2f), new Vector3(3, 0, 0), new Vector3(0, -2, 0), lamp: 0.6f);
    }

    private static void Crane(Stretch stretch)
    {
        var s = stretch.Scenery;
        var foot = new Vector3(27, 0, 96);
        s.Clad = yellow;
        const float High = 44;
        for (int i = 0; i < 4; i++)
        {
            // The remainder picks the side in x and the integer division the side in z: i = 2
            // gives (-1.1, 1.1).
            var corner = foot + new Vector3(i % 2 * 2.2f - 1.1f, 0, i / 2 * 2.2f - 1.1f);
            s.Beam(corner, corner + new Vector3(0, High, 0), 0.28f);
        }
        for (int i = 0; i < 12; i++)
        {
            // The side flips with every step of 3.67 m, so each brace starts at the edge where the
            // one below ended and they form a zigzag. Braces are drawn on the -z and -x faces,
            // which look back down the road and towards the street.
            float y = i * High / 12, next = (i + 1) * High / 12, side = i % 2 == 0 ? 1.1f : -1.1f;
            s.Beam(foot + new Vector3(-side, y, -1.1f), foot + new Vector3(side, next, -1.1f), 0.13f);
            s.Beam(foot + new Vector3(-1.1f, y, -side), foot + new Vector3(-1.1f, next, side), 0.13f);
        }
        // The arm reaches over the street, with a load hanging from it.
        var top = foot + new Vector3(0, High, 0);
        for (int k = 0; k < 2; k++) s.Beam(top + new Vector3(11, k * 1.6f, 0), top + new Vector3(-38, k * 1.6f, -6), 0.3f);
        // Each strut rises from the lower beam to the upper one, 1.6 m above. Dividing by 12f
        // matters: with two integers the share would be 0 until the very end.
        for (int i = 0; i < 12; i++)
            s.Beam(Vector3.Lerp(top, top + new Vector3(-38, 0, -6), i / 12f),
                Vector3.Lerp(top, top + new Vector3(-38, 0, -6), (i + 1) / 12f) + new Vector3(0, 1.6f, 0), 0.12f);
        s.Clad = concrete;
        s.Block(top + new Vector3(9, -1.5f, 0), new Vector3(3.4f, 2.6f, 2.4f));
        s.Clad = Clad.Of(0x2c2c2a);
        // The rope has to start under the slanting arm: 24 of its 38 m out, the arm has moved
        // 24/38 of -6, about -3.8, in z. It ends 27 m lower, exactly at the top of the box, 17 m
        // above the road.
        s.Rod(top + new Vector3(-24, 0, -3.8f), top + new Vector3(-24, -27, -3.8f), 0.07f, -1, 4);
        s.Clad = Clad.Of(0xa84a30, Cover.Corrugated);
        s.Box(top + new Vector3(-27, -29.6f, -5), top + new Vector3(-21, -27, -2.6f), hasBottom: true);
    }

    /// <summary>A tower that has fallen against its neighbour.</summary>
    private static void LeaningTower(Stretch stretch)
    {
        var s = stretch.Scenery;
        // The rotation comes first, so the tower tips about its own foot and is then moved into
        // place. At 0.62 rad its 49 m top swings about 28 m towards -x, which puts it over the
        // road, roughly 43 m up.
        s.At(Matrix4x4.CreateRotationZ(0.62f) * Matrix4x4.CreateTranslation(27, 3, 112), () =>
        {
            for (int i = 0; i < 4; i++)
            {
                float y = i * 12;
                s.Clad = glass * (0.95f + 0.05f * (i % 2));
                // Two walls are drawn, the one facing back down the road and the one facing the
                // street. Each section of 12 m takes one full texture height.
                s.Board(new Vector3(-6, y + 12, -7), new Vector3(12, 0, 0), new Vector3(0, -12, 0), new Vector2(0, 0), new Vector2(1, 1));
                s.Board(new Vector3(-6, y + 12, 5), new Vector3(0, 0, -12), new Vector3(0, -12, 0),
                    new Vector2(0.25f, 0), new Vector2(1.25f, 1));
            }
            s.Clad = concrete * 0.8f;
            s.Box(new Vector3(-6.3f, 47.5f, -7.3f), new Vector3(6.3f, 49, 5.3f), hasBottom: true);
        });
        Street.Rubble(stretch, new Vector3(19.5f, 0.2f, 106), 4.5f, 3, 10);
    }

    private static void Cinema(Stretch stretch)
    {
        var s = stretch.Scenery;
        const float Z = 92, Front = Street.Front;
        s.Clad = Clad.Of(0x8a2a24, Cover.Paint);
        s.Box(new Vector3(Front - 4, 4.9f, Z - 6), new Vector3(Front + 0.5f, 6.5f, Z + 6), 0.1f, hasBottom: true);
        // The upright sign starts at 6.4, inside the canopy that ends at 6.5, so the two join.
        s.Box(new Vector3(Front - 2.6f, 6.4f, Z - 0.5f), new Vector3(Front, 16, Z + 0.5f), 0.2f, hasBottom: true);
        s.Clad = Clad.Of(0xffd890, glow: 0.1f, lamp: 1);
        // The bulbs alternate between two heights, 5 and 6.2, along the canopy's edge. They
        // straddle its face at Front - 4 and stand out by 0.06.
        for (int i = 0; i < 9; i++)
            s.Box(new Vector3(Front - 4.06f, 5 + i % 2 * 1.2f, Z - 5.6f + i * 1.35f),
                new Vector3(Front - 3.98f, 5.2f + i % 2 * 1.2f, Z - 5.4f + i * 1.35f), hasBottom: true);
        for (int i = 0; i < 7; i++)
            s.Box(new Vector3(Front - 2.4f + i % 2 * 2, 7 + i * 1.25f, Z - 0.6f),
                new Vector3(Front - 2.2f + i % 2 * 2, 7.2f + i * 1.25f, Z - 0.5f), hasBottom: true);
        Props.Picture(s, Sign.TurnBack, new Vector3(Front - 3.8f, 6.4f, Z - 6.05f), new Vector3(3.6f, 0, 0),
            new Vector3(0, -1.4f, 0), lamp: 1);
        Props.Picture(s, Sign.Guns, new Vector3(Front - 2.3f, 15.6f, Z - 0.55f), new Vector3(2, 0, 0), new Vector3(0, -2, 0), lamp: 1);
        // One light sits below the canopy's underside at 4.9, the other 2 m in front of the
        // upright sign.
        stretch.Lamps.Add(new Lamp(new Vector3(Front - 3, 4.4f, Z), Clad.Hex(0xffb860), 15));
        stretch.Lamps.Add(new Lamp(new Vector3(Front - 3, 9, Z - 2), Clad.Hex(0xff6a70), 15));
    }

    private static void Footbridge(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        const float Z = 88;
        s.Clad = Clad.Of(0x4f7a74, Cover.Rust);
        foreach (float x in (ReadOnlySpan<float>)[-13.6f, 13.6f]) s.Block(new Vector3(x, 0, Z), new Vector3(0.7f, 8.8f, 2.6f), 0.05f);
        // Four sections of 7.4 m reach from -14.8 to 14.8, just past the piers at 13.6. The four
        // diagonals of 1.85 m fill a section exactly.
        for (int i = -2; i < 2; i++)
        {
            s.Box(new Vector3(i * 7.4f, 8.7f, Z - 1.5f), new Vector3((i + 1) * 7.4f, 9.1f, Z + 1.5f), 0.05f, hasBottom: true);
            for (int k = 0; k < 4; k++)
                s.Beam(new Vector3(i * 7.4f + k * 1.85f, 9.1f, Z - 1.4f), new Vector3(i * 7.4f + (k + 1) * 1.85f, 10.6f, Z - 1.4f), 0.08f);
            s.Beam(new Vector3(i * 7.4f, 10.6f, Z - 1.4f), new Vector3((i + 1) * 7.4f, 10.6f, Z - 1.4f), 0.12f);
        }
        // A sheet with a painted message.
        s.Clad = Clad.Of(0xd8d2c0);
        s.Sheet(new(-3.6f, 7.6f, Z - 1.6f), new(3.4f, 7.4f, Z - 1.6f), new(3.4f, 10.5f, Z - 1.6f),
            new(-3.6f, 10.5f, Z - 1.6f), -Vector3.UnitZ);
        s.Clad = Clad.Of(0xe8dcc8, Cover.Posters);
        // The writing lies 0.06 m in front of the sheet, which itself hangs 0.2 m in front of the
        // truss. The texture corners cut one part out of the poster image.
        s.Board(new Vector3(-3.3f, 10.3f, Z - 1.66f), new Vector3(6.4f, 0, 0), new Vector3(0, -2.5f, 0),
            new Vector2(0.02f, 0.56f), new Vector2(0.48f, 0.94f));
    }

    /// <summary>A burnt-out blimp that lies across two roofs.</summary>
    private static void Blimp(Stretch stretch)
    {
        var s = stretch.Scenery;
        // Inside this placement the hull's long axis is z, with the fins at its +z end and the
        // cabin below.
        s.At(Matrix4x4.CreateFromYawPitchRoll(0.9f, 0.12f, 0.1f) * Matrix4x4.CreateTranslation(-3, 24, 112), () =>
        {
            s.Clad = Clad.Of(0xc8c0b0, Cover.Paint);
            s.Lump(Vector3.Zero, new Vector3(5.2f, 5, 17), 0.1f, 3, 2, flat: false, static up => 0.85f + 0.2f * up);
            s.Clad = Clad.Of(0xc03a28, Cover.Paint);
            for (int i = 0; i < 4; i++)
            {
                // The added half step sets the fins at 45, 135, 225 and 315 degrees, so they form
                // an X and none points straight down.
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 4);
                s.Beam(new Vector3(sin * 1.4f, cos * 1.4f, 13.5f), new Vector3(sin * 6.2f, cos * 6.2f, 17), 0.25f, 4);
            }
            s.Clad = Clad.Of(0x4a4e50, Cover.Rust);
            s.Box(new Vector3(-1.2f, -6.6f, -3.5f), new Vector3(1.2f, -4.6f, 3.5f), 0.3f, hasBottom: true);
        });
        s.Clad = Props.Wire;
        // This is drawn outside the placement above, so its ends are street coordinates and don't
        // follow the hull when that is moved.
        s.Wire(new Vector3(-6, 19, 104), new Vector3(-13.5f, 8, 96), 1, 0.08f, 4);
    }

    /// <summary>The railway on stilts, with a carriage that hangs over the edge.</summary>
    private static void Elevated(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        const float Z = 100;
        s.Clad = Clad.Of(0x5a4a40, Cover.Rust);
        for (int i = -3; i < 3; i++)
        {
            s.Box(new Vector3(i * 8, 8, Z - 2.4f), new Vector3((i + 1) * 8, 8.9f, Z - 2), hasBottom: true);
            s.Box(new Vector3(i * 8, 8, Z + 2), new Vector3((i + 1) * 8, 8.9f, Z + 2.4f), hasBottom: true);
            // Six sleepers at 1.33 m take up 7.98 of the 8 m, so the spacing carries on evenly
            // into the next section.
            for (int k = 0; k < 6; k++)
                s.Box(new Vector3(i * 8 + k * 1.33f, 8.7f, Z - 2.6f), new Vector3(i * 8 + k * 1.33f + 0.5f, 8.95f, Z + 2.6f),
                    hasBottom: true);
        }
        foreach (float x in (ReadOnlySpan<float>)[-11.8f, 11.8f])
            foreach (float z in (ReadOnlySpan<float>)[-2.2f, 2.2f]) s.Beam(new Vector3(x, 0, Z + z), new Vector3(x, 8.2f, Z + z), 0.5f);
        // The carriage is tilted, then turned, then lifted onto the track, all about its own
        // middle. Its floor is 0.2 above that origin, so it rides at about 9.3, clear of the
        // sleepers at 8.95.
        s.At(Matrix4x4.CreateRotationZ(-0.06f) * Matrix4x4.CreateRotationY(0.12f) * Matrix4x4.CreateTranslation(-6, 9.1f, Z - 0.4f), () =>
        {
            s.Clad = Clad.Of(0xb8b4a8, Cover.Corrugated);
            s.Box(new Vector3(-8, 0.2f, -1.5f), new Vector3(8, 3.5f, 1.5f), 0.25f, hasBottom: true);
            s.Clad = Clad.Of(0x1c2528);
            // Windows 1.7 m wide repeat every 2.45 m, from -7.2 to 6.75. They lie 0.03 in front of
            // the wall; the stripe below stands out by 0.06.
            for (int k = 0; k < 6; k++)
                s.Sheet(new(-7.2f + k * 2.45f, 1.6f, -1.53f), new(-5.5f + k * 2.45f, 1.6f, -1.53f), new(-5.5f + k * 2.45f, 2.8f, -1.53f),
                    new(-7.2f + k * 2.45f, 2.8f, -1.53f), -Vector3.UnitZ);
            s.Clad = Clad.Of(0xc8402c, Cover.Paint);
            s.Box(new Vector3(-8.02f, 0.7f, -1.56f), new Vector3(8.02f, 1.2f, -1.5f), hasBottom: true);
        });
    }

    private static void Church(Stretch stretch)
    {
        var s = stretch.Scenery;
        s.At(new Vector3(22, 0, 98), 0, () =>
        {
            s.Clad = Clad.Of(0xb0a48c, Cover.Brick);
            s.Box(new Vector3(-3.2f, 0, -3.2f), new Vector3(3.2f, 26, 3.2f), 0.1f);
            s.Clad = Clad.Of(0x3c4a4a, Cover.Rust);
            s.Frustum(new Vector3(-3.7f, 26, -3.7f), new Vector3(3.7f, 41, 3.7f), 3.6f, 3.6f, 3.6f);
            s.Clad = Clad.Of(0x1a1e20, lamp: 0.4f);
            // The dark openings lie 0.03 in front of the walls at 3.2, on the two faces turned to
            // the road.
            s.Sheet(new(-1.2f, 19, -3.23f), new(1.2f, 19, -3.23f), new(1.2f, 23.5f, -3.23f), new(-1.2f, 23.5f, -3.23f), -Vector3.UnitZ);
            s.Sheet(new(-3.23f, 19, -1.2f), new(-3.23f, 19, 1.2f), new(-3.23f, 23.5f, 1.2f), new(-3.23f, 23.5f, -1.2f), -Vector3.UnitX);
            s.Clad = Clad.Of(0xd8b040, Cover.Paint);
            // This placement is nested, so 40.8 counts from the tower's foot and buries the cross
            // 0.2 deep in the spire. Lifting before tilting would swing it about 12 m sideways.
            s.At(Matrix4x4.CreateRotationZ(0.3f) * Matrix4x4.CreateTranslation(0, 40.8f, 0), () =>
            {
                s.Beam(Vector3.Zero, new Vector3(0, 3.4f, 0), 0.26f);
                s.Beam(new Vector3(-1, 2.3f, 0), new Vector3(1, 2.3f, 0), 0.26f);
            });
        });
    }
}
