/*
 * Draws large roadside attractions out of simple solids, one per public method, on the Roadside
 * that is passed in. The methods work around a local origin with -Z towards the driver, and use
 * nested At calls for parts that need their own turn or tilt. Clad is state on the Roadside: a
 * shape takes the one set last, so moving a line can recolour what follows. Helpers from Builder
 * supply rims, discs, balls, tubes and lattices, while pictures and light spots are mostly added
 * at the end. Flat details rely on small steps in z to stay in front of what they lie on.
 */
using System.Numerics;
using Sorvik.Game;
using static Sorvik.Content.Builder;

namespace Sorvik.Content;

/// <summary>What travellers once stopped for.</summary>
internal static class Fun
{
    public static void DriveIn(Roadside s)
    {
        // The screen faces back down the road.
        s.At(new Vector3(2, 0, 8), -14, () =>
        {
            // The picture is built in layers towards the driver: the screen's front is at z 0, the
            // film at -0.1, the moon at -0.2 and the dark shapes at about -0.3. Keep that order,
            // or a layer vanishes behind the one before.
            s.Clad = White * 0.9f;
            s.Box(new(-11.5f, 4, 0), new(11.5f, 17.5f, 0.7f), 0.1f, hasBottom: true);
            // The film has stopped at its best moment: a hand rises from a grave before the moon.
            s.Clad = Clad.Of(0x4878b8, Cover.Paint, lamp: 0.8f);
            s.Box(new(-10.8f, 4.8f, -0.1f), new(10.8f, 16.8f, 0));
            s.Clad = Clad.Of(0xf8f0c0, Cover.Paint, lamp: 1);
            s.Disc(new(3, 11.8f, -0.1f), 4, 0.2f, 18);
            s.Clad = Clad.Of(0x101820);
            s.Frustum(new(-10.8f, 4.8f, -0.3f), new(10.8f, 7, -0.1f), 4, 0, 0);
            s.Beam(new(2.2f, 5, -0.3f), new(2.8f, 10.6f, -0.3f), 1.5f, 0.1f);
            // The fingers start 0.5 apart and end 1.4 apart, so the hand spreads. The i % 3 makes
            // the tips end at 13.6, 14.1, 14.6 and 13.6.
            for (int i = 0; i < 4; i++)
                s.Beam(new(2.2f + i * 0.5f, 10.4f, -0.3f), new(0.9f + i * 1.4f, 13.6f + i % 3 * 0.5f, -0.3f), 0.45f, 0.1f);
            s.Beam(new(2, 9.4f, -0.3f), new(-0.4f, 11.2f, -0.3f), 0.5f, 0.1f);
            // A gravestone, then a cross made of an upright and a bar, both centred on x -7.6.
            s.Block(new(-6, 6.4f, -0.25f), new(1.9f, 2.6f, 0.1f));
            s.Block(new(-7.6f, 6, -0.25f), new(0.4f, 3.4f, 0.1f));
            s.Block(new(-7.6f, 8.2f, -0.25f), new(1.5f, 0.4f, 0.1f));
            s.Clad = DarkSteel;
            // Five posts stand close behind the screen, each with a slanted prop that starts 7
            // behind. Their feet are at -2 so that they still reach ground that lies lower.
            for (int i = -2; i <= 2; i++)
            {
                s.Beam(new(i * 5, -2, 0.9f), new(i * 5, 16, 0.9f), 0.5f);
                s.Beam(new(i * 5, -2, 7), new(i * 5, 13, 1), 0.35f);
            }
            s.Clad = Red;
            s.Box(new(-11.9f, 17.4f, -0.3f), new(11.9f, 18.2f, 1), hasBottom: true);
            s.Box(new(-11.9f, 3.4f, -0.3f), new(11.9f, 4.1f, 1), hasBottom: true);
        });
        uint[] colors = [0xc8503c, 0x4f98a0, 0xd8c890, 0x5874a0, 0x88a058, 0xd89838];
        // Three rows of three cars share the turn of the screen. Since 37 % 9 is 1, the extra turn
        // is simply i, so the cars range from -14 to -6 and do not look lined up with a ruler. The
        // lambda reads the loop's shared i, so the colours come out right only if At runs it
        // before the next pass.
        for (int i = 0; i < 9; i++)
            s.At(new Vector3(i % 3 * 5 - 4, 0.3f, -17 + i / 3 * 6.5f), -14 + i * 37 % 9, () => s.Car(Vector3.Zero, colors[i % 6]));
        // The sign at the entrance.
        s.Clad = Red;
        s.Rod(new(-13, -1, -16), new(-13, 8, -16), 0.3f, -1, 7);
        // The picture is given by its upper left corner and two edges, to the right and down. Its
        // middle, -16.2 + 3.2 = -13, is the x of the pole.
        Props.Picture(s, Sign.Diner, new(-16.2f, 9.6f, -16.4f), new(6.4f, 0, 0), new(0, -3.6f, 0), lamp: 0.8f);
    }

    public static void FerrisWheel(Roadside s)
    {
        const float Radius = 13;
        var hub = new Vector3(0, 15.5f, 0);
        s.Clad = Clad.Of(0xffeccc, Cover.Paint, lamp: 0.8f);
        // Two equal wheels stand 2.8 apart, and the gondolas hang between them.
        foreach (float z in (ReadOnlySpan<float>)[-1.4f, 1.4f])
        {
            s.Rim(hub + new Vector3(0, 0, z), Radius, 20, 0.34f);
            s.Rim(hub + new Vector3(0, 0, z), Radius * 0.62f, 14, 0.2f);
            // Ten spokes end on every other corner of the 20-sided rim; the gondolas use the
            // corners in between.
            for (int i = 0; i < 10; i++) s.Beam(hub + new Vector3(0, 0, z), hub + new Vector3(0, 0, z) + Around(i / 10f) * Radius, 0.18f);
        }
        s.Clad = Blue;
        // Halving z at the upper end makes the legs lean together, from 3 at the foot to 1.5 at
        // the hub.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            foreach (float z in (ReadOnlySpan<float>)[-3, 3])
                s.Beam(new(side * 7.5f, -1.5f, z), hub + new Vector3(0, 0, z / 2), 0.6f);
        s.Rod(hub + new Vector3(0, 0, 1.8f), hub - new Vector3(0, 0, 2.1f), 1.1f, -1, 10, hasEnd: true);
        uint[] colors = [0xd8402c, 0xf0b030, 0x3c98b0, 0x78a848];
        for (int i = 0; i < 10; i++)
        {
            // One gondola is left out, which leaves a gap low on the right. Colours go by i, so
            // the others keep theirs.
            if (i == 3) continue;
            s.Clad = Clad.Of(colors[i % 4], Cover.Paint);
            // The half step puts the seat between two spokes. The lowest seats are at about 3.1,
            // and their gondolas hang 2.3 lower, so they clear height 0 by about 0.8; a larger
            // radius or a lower hub uses that up.
            var seat = hub + Around((i + 0.5f) / 10) * Radius;
            s.Block(seat - new Vector3(0, 2.3f, 0), new(2.2f, 1.2f, 2), 0.15f);
            s.Fin(seat + new Vector3(-1.4f, -0.4f, -1.2f), seat + new Vector3(1.4f, -0.4f, -1.2f), seat + new Vector3(1.4f, 0, 1.2f),
                seat + new Vector3(-1.4f, 0, 1.2f));
            s.Spot(RoadSpot.Kind.Halo, seat, 5, colors[i % 4]);
        }
        s.Clad = Clad.Of(0xd8402c, Cover.Planks);
        // The booth starts at -0.5 and is 3.4 high, so its top is at 2.9, just where the pointed
        // roof begins.
        s.Block(new(11, -0.5f, -6), new(4, 3.4f, 3.4f));
        s.Clad = Yellow;
        s.Rod(new(11, 2.9f, -6), new(11, 5, -6), 3.2f, 0.1f, 8);
    }

    /// <summary>A casino's neon cowboy who still waves.</summary>
    public static void Cowboy(Roadside s)
    {
        Clad shirt = Clad.Of(0xd83c28, Cover.Paint, lamp: 0.5f), skin = Clad.Of(0xe8b088, Cover.Paint, lamp: 0.5f),
            jeans = Clad.Of(0x3868a4, Cover.Paint, lamp: 0.5f), hat = Clad.Of(0xf0c040, Cover.Paint, lamp: 0.7f);
        s.Clad = DarkSteel;
        // The frame stands behind the figure, which itself reaches back to z 0.6 or so.
        foreach (float x in (ReadOnlySpan<float>)[-2, 2]) s.Beam(new(x, -1, 1.2f), new(x, 15, 1.2f), 0.45f);
        s.Clad = jeans;
        s.Beam(new(-1.2f, 0.3f, 0), new(-0.8f, 6.4f, 0), 1.5f, 0.7f);
        s.Beam(new(1.9f, 0.3f, 0), new(0.8f, 6.4f, 0), 1.5f, 0.7f);
        s.Clad = Clad.Of(0x7a4020, Cover.Paint);
        s.Box(new(-2.8f, 0, -0.5f), new(-0.4f, 1.2f, 0.5f), 0.2f);
        s.Box(new(1.1f, 0, -0.5f), new(3.5f, 1.2f, 0.5f), 0.2f);
        s.Clad = shirt;
        // The negative inset makes the chest widen upwards to the shoulders, where the arms start
        // at x -2.3 and 2.3.
        s.Frustum(new(-2, 6, -0.6f), new(2, 11.4f, 0.6f), -0.6f, 0, 0);
        // Upper arm and forearm overlap a little at the elbow, so the bend stays closed. The hand
        // at 15.5 covers the end of the raised forearm.
        s.Beam(new(2.3f, 10.9f, 0), new(5.3f, 12.6f, 0), 1.1f, 0.8f);
        s.Beam(new(5.2f, 12.3f, 0), new(5.9f, 15.6f, 0), 1, 0.8f);
        s.Beam(new(-2.3f, 10.9f, 0), new(-4.3f, 7.2f, 0), 1.1f, 0.8f);
        s.Clad = skin;
        s.Block(new(6, 15.5f, 0), new(1.2f, 1.7f, 0.7f), 0.2f);
        s.Block(new(0, 11.5f, 0), new(2.6f, 3, 1.1f), 0.3f);
        s.Clad = Dark;
        // The head is 1.1 deep, so its front is at -0.55; eyes and mouth reach to -0.62 to stand
        // out from it.
        foreach (float x in (ReadOnlySpan<float>)[-0.9f, 0.4f]) s.Box(new(x, 13, -0.62f), new(x + 0.5f, 13.5f, -0.5f), hasBottom: true);
        s.Box(new(-0.8f, 12.1f, -0.62f), new(0.8f, 12.35f, -0.5f), hasBottom: true);
        s.Clad = hat;
        s.Box(new(-3.2f, 14.3f, -1.2f), new(3.2f, 14.8f, 1.2f), 0.15f, hasBottom: true);
        s.Frustum(new(-1.6f, 14.7f, -0.8f), new(1.6f, 17, 0.8f), 0.35f, 0, 0);
        Props.Picture(s, Sign.Motel, new(-4.4f, 5.4f, -1.1f), new(8.8f, 0, 0), new(0, -3.4f, 0), lamp: 0.9f);
        s.Spot(RoadSpot.Kind.Halo, new(0, 15, -1.4f), 9, 0xffb040);
    }

    public static void SaucerDiner(Roadside s)
    {
        s.Clad = Steel;
        // Around gives an upright direction and XZ lays it flat, so its y becomes z. The three
        // legs close in from 7.5 at the foot to 3 below the hull.
        for (int i = 0; i < 3; i++) s.Beam(Around(i / 3f).XZ(7.5f, -1), Around(i / 3f).XZ(3, 7), 0.5f);
        s.Clad = Clad.Of(0xd4dcdc, Cover.Paint);
        // The hull is three rods on top of each other. Each starts at the height and radius where
        // the one below ends, so change these numbers in pairs.
        s.Rod(new(0, 6.2f, 0), new(0, 8.3f, 0), 4, 10.5f, 20);
        s.Rod(new(0, 8.3f, 0), new(0, 9.1f, 0), 10.5f, -1, 20);
        s.Rod(new(0, 9.1f, 0), new(0, 11, 0), 10.5f, 4.6f, 20);
        s.Clad = Clad.Of(0x7ce0c8, Cover.Paint, lamp: 0.9f);
        // With 0 as the lowest part just the upper half of the ball is made. Its centre lies 0.2
        // below the top of the hull, so no slit shows.
        s.Ball(new(0, 10.8f, 0), new(4.6f, 3.4f, 4.6f), 0);
        s.Clad = Clad.Of(0xf0c040, glow: 0.3f, lamp: 1);
        // The lamps sit at 10.6, slightly outside the hull's radius of 10.5, and fit its upright
        // band between 8.3 and 9.1.
        for (int i = 0; i < 12; i++) s.Block(Around(i / 12f).XZ(10.6f, 8.4f), new(0.6f, 0.6f, 0.6f), 0.1f);
        s.Clad = Red;
        s.Rod(new(0, 14, 0), new(0, 17, 0), 0.12f, 0.05f, 5);
        s.Clad = Steel;
        // The gangway comes down towards the driver and ends below height 0.
        s.Beam(new(-2, 6.4f, -3), new(-3, -0.5f, -9), 2, 0.3f);
        Props.Picture(s, Sign.Diner, new(-4, 13.2f, -5), new(8, 0, 0), new(0, -3, 0), lamp: 0.9f);
        s.Spot(RoadSpot.Kind.Halo, new(0, 12, -4), 12, 0x60ffd0);
    }

    /// <summary>Its highest bow crosses the road.</summary>
    public static void RollerCoaster(Roadside s)
    {
        const int Pieces = 30;
        // Piece i runs from Track(i) to Track(i + 1), so 31 points are used and the last is
        // Track(30) at x 45.
        for (int i = 0; i < Pieces; i++)
        {
            Vector3 a = Track(i), b = Track(i + 1);
            s.Clad = Red;
            foreach (float z in (ReadOnlySpan<float>)[-0.9f, 0.9f]) s.Beam(a + new Vector3(0, 0, z), b + new Vector3(0, 0, z), 0.36f);
            s.Clad = White;
            s.Beam(a - new Vector3(0, 0.3f, 1), a + new Vector3(0, -0.3f, 1), 0.2f);
            // Posts stand at every second point and stay more than 12 from the middle, to leave
            // the road open. As points are 3 apart, the nearest ones are at x -15 and 15.
            if (i % 2 == 0 && MathF.Abs(a.X) > 12)
                foreach (float z in (ReadOnlySpan<float>)[-1.3f, 1.3f])
                {
                    s.Beam(new(a.X, -2, z * 1.6f), a + new Vector3(0, -0.3f, z), 0.3f);
                    // The brace leans to the next supported point, two further on, and ends at 0.6
                    // of the track's height there. The last post has no such point and gets no
                    // brace.
                    if (i + 2 < Pieces)
                        s.Beam(new(a.X, 2, z * 1.4f), Track(i + 2) with { Z = z, Y = MathF.Max(2, Track(i + 2).Y * 0.6f) }, 0.16f);
                }
        }
        for (int car = 0; car < 3; car++)
        {
            // Points 12 to 14 lie at x -9, -6 and -3, just before the crest over the road. A car
            // is 2.4 long and the points are 3 apart, so a gap stays between them.
            var at = Track(12 + car);
            s.Clad = car == 0 ? Yellow : Blue;
            s.Block(at + new Vector3(0, 0.3f, 0), new(2.4f, 1.4f, 2), 0.25f);
        }

        // High over the road, with a hill and a valley on either side.
        static Vector3 Track(int i)
        {
            // The height is a cosine wave whose swing grows with the distance from the road. It
            // gives 14.7 at x 0, about 6.2 at x 21 and about 18.9 at x 42.
            float x = -45 + 90f * i / Pieces;
            return new Vector3(x, 10.5f + 6 * MathF.Cos(x * 0.155f) * (0.7f + MathF.Abs(x) / 110) + MathF.Abs(x) * 0.05f, 0);
        }
    }

    public static void GiantDonut(Roadside s)
    {
        s.Clad = White;
        s.Box(new(-5, -1, -4), new(5, 4, 5), 0.1f);
        s.Clad = Clad.Of(0xe85890, Cover.Paint);
        s.Box(new(-5.5f, 3.8f, -4.5f), new(5.5f, 4.7f, 5.5f), 0.1f, hasBottom: true);
        s.Clad = Dark;
        s.Box(new(-4, 1.2f, -4.06f), new(4, 3, -3.9f));
        s.Clad = Clad.Of(0xc88848, Cover.Paint);
        // The dough reaches down to 10.6 - 4.4 - 1.7 = 4.5 and so rests in the roof, whose top is
        // at 4.7.
        s.Tube(Ring(0.2f), 1.7f, 10);
        s.Clad = Clad.Of(0xf07ca8, Cover.Paint, lamp: 0.6f);
        // The icing is a thinner ring moved 0.6 towards the driver. Its front is at -1.85 against
        // -1.5 for the dough, so it shows in front while the dough shows behind.
        s.Tube(Ring(-0.4f), 1.45f, 9);
        for (int i = 0; i < 20; i++)
        {
            // The sprinkles look scattered but come out the same each time: the odd factors 0.37
            // and 0.61 spread place and direction. Both ends stay within 1.5 of the middle of the
            // tube, at about the front of the icing.
            var a = At(i);
            s.Clad = Clad.Of(((uint[])[0xffe060, 0x60d0e0, 0xffffff])[i % 3], glow: 0.3f);
            s.Beam(a + Around(i * 0.37f) * 0.8f + new Vector3(0, 0, -1.8f),
                a + Around(i * 0.37f) * 0.8f + Around(i * 0.61f) * 0.7f + new Vector3(0, 0, -1.8f), 0.2f);
        }
        Props.Picture(s, Sign.Cafe, new(-3.4f, 5, -4.7f), new(6.8f, 0, 0), new(0, -1.5f, 0), lamp: 0.8f);

        static Vector3 At(int i) => new Vector3(0, 10.6f, 0) + Around(i / 20f) * 4.4f;
        // The last piece lies on the first, to close the ring.
        static Vector3[] Ring(float z) => [.. Enumerable.Range(0, 22).Select(i => At(i) + new Vector3(0, 0, z))];
    }

    public static void CircusTent(Roadside s)
    {
        const int Gores = 16;
        for (int i = 0; i < Gores; i++)
        {
            // The number of gores must stay even, or two of the same colour would meet where the
            // circle closes.
            s.Clad = i % 2 == 0 ? Red : Clad.Of(0xf4ead0, Cover.Paint);
            // Both points lie at height 0, so scaling them later changes just their distance from
            // the middle. The normal points out through the middle of the gore.
            Vector3 a = Around((float)i / Gores).XZ(11.5f, 0), b = Around((i + 1f) / Gores).XZ(11.5f, 0), out_ = Vector3.Normalize(a + b);
            s.Sheet(a - new Vector3(0, 1.5f, 0), b - new Vector3(0, 1.5f, 0), b + new Vector3(0, 4.2f, 0), a + new Vector3(0, 4.2f, 0),
                out_);
            Vector3 c = a * 0.45f + new Vector3(0, 8.6f, 0), d = b * 0.45f + new Vector3(0, 8.6f, 0), top = new(0, 14.5f, 0);
            // The lower roof starts at 1.05 times the wall's radius, which makes eaves, and rises
            // to 0.45 of it at height 8.6.
            s.Sheet(a * 1.05f + new Vector3(0, 4.2f, 0), b * 1.05f + new Vector3(0, 4.2f, 0), d, c,
                Vector3.Normalize(out_ + Vector3.UnitY));
            // The upper part comes to a point, so the top is given twice and the sheet becomes a
            // triangle.
            s.Sheet(c, d, top, top, Vector3.Normalize(out_ + Vector3.UnitY * 0.6f));
        }
        s.Clad = Yellow;
        s.Rod(new(0, 14, 0), new(0, 18, 0), 0.15f, -1, 5);
        s.Fin(new(0, 18, 0), new(3.6f, 17.2f, 0), new(0, 16.4f, 0), new(0, 16.4f, 0));
        s.Clad = Dark;
        // The entrance reaches to z -11.6, just outside the wall's radius of 11.5.
        s.Box(new(-2, -1, -11.6f), new(2, 3.4f, -10.6f));
        // An elephant on its pedestal.
        var grey = Clad.Of(0x98a0a8, Cover.Paint);
        // The elephant is modelled with its head towards +Z; the turn of 200 brings it round to
        // the driver, a little to one side.
        s.At(new Vector3(-11, 0, -9), 200, () =>
        {
            s.Clad = Blue;
            s.Rod(new(0, -1, 0), new(0, 1.2f, 0), 2.6f, 2.2f, 12, hasEnd: true);
            s.Clad = grey;
            s.Ball(new(0, 4.1f, -0.3f), new(1.6f, 1.7f, 2.3f), fineness: 1);
            s.Ball(new(0, 5, 2.2f), new(1.1f, 1.2f, 1.1f), fineness: 1);
            s.Rod(new(0, 4.8f, 3), new(0, 6.8f, 4.4f), 0.4f, 0.2f, 7);
            foreach (float x in (ReadOnlySpan<float>)[-0.9f, 0.9f])
            {
                // The legs end at 1.2, the top of the pedestal.
                s.Rod(new(x, 3.4f, -1.4f), new(x, 1.2f, -1.4f), 0.55f, -1, 7);
                s.Rod(new(x, 3.4f, 1), new(x, 1.2f, 1), 0.55f, -1, 7);
                s.Block(new(x * 1.9f, 4, 2), new(1.4f, 2, 0.2f), 0.08f);
            }
        });
    }

    /// <summary>
    /// The rotation tilts the whole guitar, its rear prop included. The parts are layered towards
    /// the driver: body to -0.6, sound hole -0.75, bridge -0.85, neck -0.95 and frets -1.
    /// </summary>
    public static void Guitar(Roadside s) => s.At(Matrix4x4.CreateRotationZ(-0.16f) * Matrix4x4.CreateTranslation(0, 0, 0), () =>
    {
        Clad body = Clad.Of(0xe05a20, Cover.Paint, lamp: 0.5f), cream = Clad.Of(0xf4e6c4, Cover.Paint);
        s.Clad = body;
        s.Disc(new(0, 3.6f, 0), 4.3f, 1.2f, 18);
        s.Disc(new(0, 8.2f, 0), 3.2f, 1.2f, 16);
        // This box fills the waist where the two discs overlap and would otherwise pinch in.
        s.Box(new(-2.5f, 4.8f, -0.6f), new(2.5f, 7.4f, 0.6f), hasBottom: true);
        s.Clad = Dark;
        s.Disc(new(0, 6.6f, -0.2f), 1.25f, 1.1f, 14);
        s.Clad = cream;
        s.Box(new(-1.8f, 2.6f, -0.85f), new(1.8f, 3.1f, -0.5f), hasBottom: true);
        s.Clad = Clad.Of(0x5a3420, Cover.Planks);
        s.Box(new(-0.55f, 7.6f, -0.95f), new(0.55f, 18.6f, -0.2f), 0.05f, hasBottom: true);
        s.Clad = body;
        s.Frustum(new(-0.8f, 18.4f, -0.9f), new(0.8f, 21, -0.3f), -0.3f, 0, 0);
        s.Clad = cream;
        // Six pegs in three rows 0.7 apart: i % 2 picks the side and i / 2 the row.
        for (int i = 0; i < 6; i++)
            s.Rod(new(i % 2 == 0 ? -1.5f : 1.5f, 18.9f + i / 2 * 0.7f, -0.6f), new(0, 18.9f + i / 2 * 0.7f, -0.6f), 0.16f, -1, 5);
        for (float y = 9; y < 18; y += 1.1f) s.Box(new(-0.55f, y, -1), new(0.55f, y + 0.1f, -0.9f), hasBottom: true);
        s.Clad = Steel;
        s.Beam(new(0, -1, 3), new(0, 9, 0.5f), 0.5f);
        s.Spot(RoadSpot.Kind.Halo, new(0, 6, -1.6f), 11, 0xff8030);
    });

    /// <summary>A wedding chapel in the shape of a castle.</summary>
    public static void Castle(Roadside s)
    {
        Clad wall = Clad.Of(0xe8b8c8, Cover.Concrete, lamp: 0.3f), roof = Clad.Of(0x5868b0, Cover.Paint);
        s.Clad = wall;
        s.Box(new(-9, -1.5f, -3), new(9, 6.5f, 9));
        // Battlements 1.2 wide repeat every 2.3, which leaves gaps of 1.1.
        for (int i = 0; i < 8; i++) s.Box(new(-8.6f + i * 2.3f, 6.5f, -3), new(-7.4f + i * 2.3f, 7.6f, -2));
        // Roof, window and flag follow from a tower's height and radius, so a new tower needs just
        // one more entry of x, z, height and radius.
        foreach (var (x, z, high, wide) in (ReadOnlySpan<(float, float, float, float)>)[(-9, -3, 11, 2.6f), (9, -3, 11, 2.6f),
            (0, 5, 16, 3.2f), (5, 8, 13, 2)])
        {
            s.Clad = wall * 1.04f;
            s.Rod(new(x, -1.5f, z), new(x, high, z), wide, -1, 12);
            s.Clad = roof;
            // The cone is twice as high as the tower's radius and juts out by a quarter of it. For
            // a radius of 2.6 at height 11 it ends at 16.2 and starts 3.25 wide.
            s.Rod(new(x, high, z), new(x, high + wide * 2, z), wide * 1.25f, 0.05f, 12);
            s.Clad = Dark;
            s.Box(new(x - 0.5f, high - 2.6f, z - wide - 0.04f), new(x + 0.5f, high - 1, z - wide + 0.4f));
            s.Clad = Yellow;
            s.Fin(new(x, high + wide * 2 + 1.6f, z), new(x + 1.8f, high + wide * 2 + 1.1f, z), new(x, high + wide * 2 + 0.4f, z),
                new(x, high + wide * 2 - 0.4f, z));
        }
        s.Clad = Planks * 0.7f;
        s.Box(new(-2, -1, -3.1f), new(2, 4, -2.8f));
        // A heart over the gate.
        s.Clad = Clad.Of(0xf03058, Cover.Paint, glow: 0.2f, lamp: 1);
        // Two discs make the upper lobes and a triangle the point below. The triangle lies at
        // -3.42, just in front of the discs, which end at -3.4.
        s.Disc(new(-0.9f, 9.2f, -3.2f), 1.1f, 0.4f, 12);
        s.Disc(new(0.9f, 9.2f, -3.2f), 1.1f, 0.4f, 12);
        s.Fin(new(-1.9f, 8.8f, -3.42f), new(1.9f, 8.8f, -3.42f), new(0, 6.6f, -3.42f), new(0, 6.6f, -3.42f));
        s.Spot(RoadSpot.Kind.Halo, new(0, 8.6f, -4), 6, 0xff4070);
    }

    public static void BowlingPins(Roadside s)
    {
        // The pin tips about its own foot because the rotation comes before the move; the other
        // way round it would swing about the scene's origin. The first two are nearly upright and
        // the third leans far over.
        for (int i = 0; i < 3; i++)
            s.At(Matrix4x4.CreateRotationZ(i == 2 ? -0.42f : 0.03f * i) * Matrix4x4.CreateTranslation(i * 5 - 6, -0.4f, i % 2 * 3), () =>
            {
                s.Clad = White;
                // The outline from foot to head, as height and radius. Neighbours in the list make
                // one tapered piece, so seven rings give six pieces.
                ReadOnlySpan<(float Y, float R)> rings = [(0, 1.1f), (3.4f, 2.1f), (6.6f, 1.75f), (9.4f, 0.85f), (10.6f, 0.8f),
                    (12.4f, 1.2f), (13.6f, 0.9f)];
                for (int k = 0; k + 1 < rings.Length; k++)
                {
                    // Piece 3, from 9.4 to 10.6, is the red band around the neck. The with makes a
                    // lit copy and leaves the shared colours as they are.
                    s.Clad = (k == 3 ? Red : White) with { Lamp = 0.5f };
                    s.Rod(new(0, rings[k].Y, 0), new(0, rings[k + 1].Y, 0), rings[k].R, rings[k + 1].R, 12, hasEnd: k == rings.Length - 2);
                }
            });
        s.Clad = Clad.Of(0x283858, Cover.Paint);
        // The ball's centre is lower than its radius, so it sinks 0.5 into the ground.
        s.Ball(new(8, 2.7f, -5), new(3.2f, 3.2f, 3.2f));
        s.Clad = Dark;
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(7.4f, 4.2f), (8.6f, 4.2f), (8, 3.2f)])
            s.Disc(new(x, y, -7.7f), 0.36f, 0.4f, 8);
        Props.Picture(s, Sign.Burger, new(-3, 3.2f, -6), new(6, 0, 0), new(0, -2.6f, 0), lamp: 0.8f);
    }

    public static void WaterSlide(Roadside s)
    {
        s.Clad = DarkSteel;
        s.Lattice(new(0, -1, 4), 20, 2.6f, 2, 5, 0.35f);
        s.Clad = Yellow;
        // The tower starts at -1 and is 20 high, so it ends at 19; the roof starts slightly lower
        // to cover its top.
        s.Rod(new(0, 18.8f, 4), new(0, 21.4f, 4), 3.6f, 0.1f, 8);
        uint[] colors = [0x28b0d0, 0xf06030, 0x70c040];
        for (int tube = 0; tube < 3; tube++)
        {
            s.Clad = Clad.Of(colors[tube], Cover.Paint);
            const int Pieces = 22;
            s.Tube([.. Enumerable.Range(0, Pieces + 1).Select(i => At(tube, i))], 1, 8);
            s.Clad = Dark;
            // A slightly thinner dark rod fills the last piece, and its end plate makes the closed
            // tube look like an open mouth.
            s.Rod(At(tube, Pieces - 1), At(tube, Pieces), 0.96f, -1, 8, hasEnd: true);

            static Vector3 At(int tube, int i)
            {
                // The share of the way down, 0 to 1, drives turn, distance and height at once. The
                // first tube goes from 3 out at 16.5 high to 11.5 out at 0.7 high, in 1.1 turns.
                // The others start about a third of a turn apart, wind further and run 0.4 higher
                // each, which helps to keep them apart.
                float down = (float)i / Pieces;
                var way = Around(down * (1.1f + 0.3f * tube) + tube * 0.33f);
                return way.XZ(3 + 8.5f * down, 16.5f - 15.8f * down + tube * 0.4f) + new Vector3(0, 0, 3);
            }
        }
        s.Clad = Clad.Of(0x48a8c0, Cover.Tiles);
        s.Box(new(-13, -1.5f, -9), new(13, 0.7f, -5), 0.1f);
    }
}
