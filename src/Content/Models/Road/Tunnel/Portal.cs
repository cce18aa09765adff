/*
 * Builds the scenery at both ends of a tunnel as sheets, boxes and skins in the stretch's Scenery.
 * Entrance and Exit share Arch and Wings, and their way argument, -1 or 1, says to which side of z
 * the frame and walls reach. Entrance then closes the view round the mouth with a rock face or a
 * city wall, while Exit closes the corners between arch and square with EndWall. Arch and EndWall
 * take their points from Rim, so their inner edges have the same outline. Clad is state on the
 * Roadside: set it before the shapes it should colour.
 */
using System.Numerics;

namespace Sorvik.Content;

/// <summary>The mouth of a tunnel, and the mountain that it leads into.</summary>
internal static class Portal
{
    private static readonly Clad frame = Clad.Of(0xa8a294, Cover.Concrete);
    /// <summary>
    /// The hole must stay smaller than what Arch covers. At the ground the frame's outer edge is at
    /// 11.2 * 0.97 + 1.85 = 12.71, just beyond HoleHalf, and its filler sheets end exactly at
    /// HoleTop.
    /// </summary>
    private const float HoleTop = 12.2f, HoleHalf = 12.4f;
    private const int Steps = 12;

    /// <summary>The portal as seen from outside, driving in.</summary>
    public static void Entrance(Stretch stretch, float z, Land outside)
    {
        Arch(stretch.Scenery, z, -1);
        Wings(stretch.Scenery, z, -1);
        if (outside == Land.City) Embankment(stretch, z);
        else Cliff(stretch, z, outside);
    }

    /// <summary>The portal as seen from inside, driving out.</summary>
    public static void Exit(Stretch stretch, float z)
    {
        Arch(stretch.Scenery, z, 1);
        EndWall(stretch.Scenery, z);
        Wings(stretch.Scenery, z, 1);
    }

    /// <summary>
    /// Closes the corners of a square tunnel round the arch of its mouth. It is as large as the frame: through a gallery's open side, the
    /// driver sees that from behind.
    /// </summary>
    private static void EndWall(Roadside s, float z)
    {
        s.Clad = frame * 0.8f;
        for (int i = 0; i < Steps; i++)
            s.Sheet(new(Rim(i), z), new(Rim(i + 1), z), new(Corner(i + 1), z), new(Corner(i), z), -Vector3.UnitZ);

        // Doubling pushes a rim point outside the rectangle and the clamp brings it back to the
        // border. Point 3, at 45 degrees, goes from (7.68, 6.31) to (15.36, 12.62) and lands on
        // the corner (12.7, 12.2), so no corner is cut off.
        static Vector2 Corner(int i) => Vector2.Clamp(Rim(i) * 2, new Vector2(-12.7f, 0), new Vector2(12.7f, HoleTop));
    }

    /// <summary>A little narrower than the tube, whose flat pieces would leave slits of sky.</summary>
    private static Vector2 Rim(int i) =>
        new Vector2(Tunnel.Half * MathF.Cos(MathF.PI * i / Steps), Tunnel.Top * MathF.Sin(MathF.PI * i / Steps)) * 0.97f;

    /// <summary>A heavy frame of concrete round the opening.</summary>
    private static void Arch(Roadside s, float z, int way)
    {
        const float Wide = 1.85f;
        s.Clad = frame;
        for (int i = 0; i < Steps; i++)
        {
            var (a, b) = (Rim(i), Rim(i + 1));
            // Moves each point outwards by Wide along its ray from the road's centre, so the frame
            // is equally thick all round: the top goes from 8.92 to 10.77.
            var (outerA, outerB) = (a * (1 + Wide / a.Length()), b * (1 + Wide / b.Length()));
            s.Sheet(new(a, z + way), new(b, z + way), new(outerB, z + way), new(outerA, z + way), new Vector3(0, 0, way));
            var inward = new Vector3(-Vector2.Normalize(a + b), 0);
            s.Sheet(new(a, z + way), new(b, z + way), new(b, z), new(a, z), inward);
            s.Sheet(new(outerA, z + way), new(outerB, z + way), new(outerB, z), new(outerA, z), -inward);
            // Fills the gap up to the square hole in the rock.
            s.Sheet(new(outerA, z + way * 0.3f), new(outerB, z + way * 0.3f), new(outerB.X, HoleTop, z + way * 0.3f),
                new(outerA.X, HoleTop, z + way * 0.3f), new Vector3(0, 0, way));
        }
        // Only the entrance has the board. Its pictures and lights lie up to 0.05 in front of its
        // face at z - 1.35, or the board would hide them.
        if (way > 0) return;
        s.Clad = Clad.Of(0x2a2d2c, Cover.Paint);
        s.Box(new Vector3(-5.2f, Tunnel.Top + 0.35f, z - 1.35f), new Vector3(5.2f, Tunnel.Top + 1.75f, z - 1.05f), 0.05f, hasBottom: true);
        Props.Picture(s, Sign.LightsOn, new Vector3(-4.7f, Tunnel.Top + 1.62f, z - 1.38f), new Vector3(1.15f, 0, 0),
            new Vector3(0, -1.15f, 0), lamp: 0.6f);
        Props.Picture(s, Sign.KeepLane, new Vector3(3.55f, Tunnel.Top + 1.62f, z - 1.38f), new Vector3(1.15f, 0, 0),
            new Vector3(0, -1.15f, 0), lamp: 0.6f);
        s.Clad = Clad.Of(0xffb040, glow: 0.5f, lamp: 1);
        for (int i = -2; i <= 2; i++)
            s.Box(new Vector3(i * 1.15f - 0.3f, Tunnel.Top + 0.85f, z - 1.4f), new Vector3(i * 1.15f + 0.3f, Tunnel.Top + 1.25f, z - 1.34f),
                hasBottom: true);
    }

    /// <summary>Walls beside the road that hold the slope back, lower and lower.</summary>
    private static void Wings(Roadside s, float z, int way)
    {
        for (int side = -1; side <= 1; side += 2)
            s.OnSide(side, () =>
            {
                s.Clad = frame * 0.92f;
                for (int i = 0; i < 3; i++)
                {
                    // Each piece starts at the height where the last one ended: 6.5, 4.6, 2.7, and
                    // finally 0.8 at 16 from z. The first starts at the frame's outer face.
                    float near = z + way * (1 + i * 5), far = near + way * 5, high = 6.5f - i * 1.9f, low = high - 1.9f;
                    s.Sheet(new(12.2f, -0.5f, near), new(12.2f, -0.5f, far), new(12.2f, low, far), new(12.2f, high, near), -Vector3.UnitX);
                    s.Sheet(new(12.2f, high, near), new(12.2f, low, far), new(12.9f, low, far), new(12.9f, high, near), Vector3.UnitY);
                }
            });
    }

    /// <summary>A wall of rock across the whole view, with ledges in the colours of the landscape.</summary>
    private static void Cliff(Stretch stretch, float z, Land land)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        uint[] colors = land == Land.Desert
            ? [0xcf7a52, 0xeca87a, 0xd8835c, 0xf4bc90, 0xdf9068]
            : [0x7f8478, 0x959a8c, 0x868c7e, 0xa0a496, 0x8a9080];
        // One seed picks the first colour and shapes the noise in At. It is drawn once, so all
        // faces agree where they meet.
        int seed = rng.Range(0, 999);
        // Two rows share a colour, because row / 2 drops the remainder.
        Clad Layer(int row) => Clad.Of(colors[(row / 2 + seed) % colors.Length], Cover.Rock);
        // Beside the frame from the ground up, and above it in the same rows, so that layers meet.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) s.Skin(Face(side * HoleHalf, side * 200, -2, 40, 20, 15), -Vector3.UnitZ, Layer);
        // Both grids have rows 3 apart: 42 / 14 beside the hole and 30 / 10 here. This one starts
        // at 10, which is row 4 of the sides, hence the shift. Change heights or row counts
        // together, or the layers and seams no longer match.
        s.Skin(Face(-HoleHalf, HoleHalf, 10, 40, 7, 11), -Vector3.UnitZ, row => Layer(row + 4));

        s.Clad = land == Land.Desert ? Clad.Of(0xe8b488, Cover.Rock) : Clad.Of(0x7c8a48, Cover.Leaves);
        var edge = Face(-200, 200, 40, 40, 30, 2);
        for (int i = 0; i + 1 < 30; i++)
            s.Sheet(edge[0, i], edge[0, i + 1], edge[0, i + 1] + new Vector3(0, 4, 25), edge[0, i] + new Vector3(0, 4, 25),
                Vector3.Normalize(new Vector3(0, 1, -0.2f)));
        if (land != Land.Forest) return;
        for (int i = 0; i < 30; i++)
        {
            float x = rng.Range(-60f, 60f);
            // The root is sunk by 0.6 so that it does not float over the uneven crest.
            Forest.Conifer(stretch, At(x, 40) + new Vector3(0, -0.6f, rng.Range(1f, 6f)), rng.Range(7f, 13f), 40);
        }

        Vector3[,] Face(float from, float to, float low, float high, int columns, int rows)
        {
            var points = new Vector3[rows, columns];
            for (int row = 0; row < rows; row++)
                for (int i = 0; i < columns; i++)
                {
                    // Columns stand closer near the road.
                    float share = i / (columns - 1f);
                    // Squaring puts the second of 20 columns about 0.5 from the hole instead of
                    // 10. Faces symmetrical about the road keep even spacing, since squaring would
                    // crowd their left end.
                    if (MathF.Abs(to) > 100 && from != -to) share *= share;
                    points[row, i] = At(from + (to - from) * share, low + (high - low) * row / MathF.Max(rows - 1, 1));
                }
            return points;
        }

        Vector3 At(float x, float y)
        {
            // Joins two ramps as a + b * (1 - a): halves give 0.75, and the sum cannot pass 1. At
            // the hole's edge both are zero, which holds the rock at z, right behind the frame.
            float side = MathF.Abs(x),
                free = Ground.Smooth(HoleHalf, HoleHalf + 9, side)
                    + Ground.Smooth(HoleTop, HoleTop + 7, y) * (1 - Ground.Smooth(HoleHalf, HoleHalf + 9, side));
            // The rock leans back steadily and also steps back by 1.6 for each 6.5 of height. At y
            // = 13 that makes 2.08 + 3.2 = 5.28.
            float step = y / 6.5f, ledge = y * 0.16f + 1.6f * (MathF.Floor(step) + Ground.Smooth(0.1f, 1, step - MathF.Floor(step))),
                dent = SpaceNoise.Layers(new Vector3(x * 0.07f, y * 0.05f, seed), 3, 5);
            // Only the top rows, at 37 and 40, get a jagged skyline. The shift depends on x alone,
            // so both move together and cannot cross.
            float top = y < 36 ? 0 : 6 * SpaceNoise.Layers(new Vector3(x * 0.03f, 7, seed), 2, 9);
            return new Vector3(x, y + top, z + free * (ledge * 0.7f + 4.5f * dent - 0.05f * side));
        }
    }

    /// <summary>In the city a railway runs on a wall over the tunnel, with houses beyond.</summary>
    private static void Embankment(Stretch stretch, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        const float High = 14;
        s.Clad = Clad.Of(0x98705a, Cover.Brick);
        // The two middle pieces start 0.4 below HoleTop, behind the frame's filler, so no slit
        // shows between them.
        foreach (var (from, to, low) in ((float, float, float)[])[(-34, -12.2f, 0), (-12.2f, 0, HoleTop - 0.4f),
            (0, 12.2f, HoleTop - 0.4f), (12.2f, 34, 0)])
            s.Sheet(new(from, low, z), new(to, low, z), new(to, High, z), new(from, High, z), -Vector3.UnitZ);
        s.Clad = frame;
        for (int i = -3; i < 3; i++)
            s.Box(new Vector3(i * 11.4f, High - 0.2f, z - 0.5f), new Vector3((i + 1) * 11.4f, High + 0.6f, z + 0.4f), 0.08f,
                hasBottom: true);
        // A standing train.
        for (int i = -1; i <= 1; i++)
        {
            float x = i * 15.6f + rng.Range(-0.6f, 0.6f);
            s.Clad = Clad.Of(i == 0 ? 0x4f7076u : 0x8a4a38u, Cover.Corrugated);
            s.Box(new Vector3(x - 7.3f, High + 1.2f, z + 1.6f), new Vector3(x + 7.3f, High + 4.6f, z + 4.4f), 0.2f, hasBottom: true);
            s.Clad = Clad.Of(0x1c2528);
            // Windows 1.8 wide, 2.6 apart, run from -6.2 to 6 within the 14.6 of the wagon, 0.03
            // in front of its side.
            for (int k = 0; k < 5; k++)
                s.Sheet(new(x - 6.2f + k * 2.6f, High + 2.7f, z + 1.57f), new(x - 4.4f + k * 2.6f, High + 2.7f, z + 1.57f),
                    new(x - 4.4f + k * 2.6f, High + 3.9f, z + 1.57f), new(x - 6.2f + k * 2.6f, High + 3.9f, z + 1.57f), -Vector3.UnitZ);
        }
        for (int i = -3; i <= 3; i++)
        {
            // The height is the level of the roof, not the size of the house. The foot is at High
            // - 2, hidden behind the wall.
            float height = rng.Range(16f, 38f), x = i * 13 + rng.Range(-2f, 2f), width = rng.Range(10f, 13f);
            s.Clad = Clad.Of(rng.Pick([0xa8a8a0u, 0x8c9498u, 0xa87858u]), rng.Chance(0.5f) ? Cover.Office : Cover.StoneHouse) * 0.95f;
            s.Sheet(new(x - width / 2, High - 2, z + 14), new(x + width / 2, High - 2, z + 14), new(x + width / 2, height, z + 14),
                new(x - width / 2, height, z + 14), -Vector3.UnitZ);
        }
    }
}
