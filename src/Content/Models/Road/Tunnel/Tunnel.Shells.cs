using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

// The walls and roofs of the other styles.
internal static partial class Tunnel
{
    /// <summary>An old vault of brick with slanted shoulders, held by iron frames. Its lamps are sodium.</summary>
    private static void BrickVault(Roadside s, float from, float to) => BothSides(s, () =>
    {
        Vector2 foot = new(Half, Kerb), shoulder = new(Half, 5), eave = new(5, Top), crown = new(0, Top);
        s.Clad = Clad.Of(0x8890a0, Cover.Concrete);
        s.Profile([foot, new(Half, 1.5f)], from, to, Step);
        s.Clad = Clad.Of(0xa89890, Cover.Brick);
        s.Profile([new(Half, 1.5f), shoulder, (shoulder + eave) / 2, eave, crown], from, to, Step);
        s.Clad = Clad.Of(0x56688c, Cover.Rust);
        foreach (float z in Bays(from, to))
        {
            s.Block(new Vector3(Half - 0.2f, Kerb, z), new Vector3(0.5f, 4.7f, 0.45f));
            s.Beam(new Vector3(Half - 0.2f, 4.9f, z), new Vector3(4.9f, Top - 0.2f, z), 0.45f);
            s.Beam(new Vector3(6.6f, 7.9f, z), new Vector3(0, 7.9f, z), 0.3f);
        }
        s.Clad = Clad.Of(0x7c8890, Cover.Rust);
        for (float z = from; z < to - 0.1f; z += RibStep)
            s.Rod(new Vector3(Half - 0.7f, 3.9f, z), new Vector3(Half - 0.7f, 3.9f, MathF.Min(z + RibStep, to)), 0.28f, -1, 5);
    });

    /// <summary>A bright box of white tiles with a blue band, and two lines of light under its roof.</summary>
    private static void WhiteTiles(Roadside s, float from, float to) => BothSides(s, () =>
    {
        Clad white = Clad.Of(0xf4f6f4, Cover.Tiles), blue = Clad.Of(0x3878c0, Cover.Tiles);
        foreach (var (low, high, clad) in ((float, float, Clad)[])
            [(Kerb, 1.1f, blue * 0.55f), (1.1f, 2.6f, white), (2.6f, 3.3f, blue), (3.3f, 7.2f, white)])
        {
            s.Clad = clad;
            s.Profile([new(Half, low), new(Half, high)], from, to, Step);
        }
        s.Clad = Clad.Of(0x8c98a4, Cover.Concrete);
        s.Profile([new(Half, 7.2f), new(9.4f, Top), new(4.5f, Top), new(0, Top)], from, to, Step);
        foreach (float z in Bays(from, to))
        {
            s.Clad = blue * 0.8f;
            s.Block(new Vector3(Half - 0.05f, Kerb, z), new Vector3(0.25f, 6.9f, 0.35f));
            s.Clad = Clad.Of(0xf0f8ff, glow: 0.9f);
            s.Box(new Vector3(9.9f, 7.6f, z + 1), new Vector3(10.2f, 7.8f, MathF.Min(z + RibStep - 2.5f, to)), hasBottom: true);
        }
    });

    /// <summary>A roof against rockfall, on columns. It is open on the left, towards the sun, over a gorge.</summary>
    private static void Gallery(Stretch stretch, float from, float to)
    {
        var s = stretch.Scenery;
        var pale = Clad.Of(0xd0c8b8, Cover.Concrete);
        s.Clad = Clad.Of(0xb0a48c, Cover.Paving);
        s.Profile([new(Half, Kerb), new(Half, 3.5f), new(Half, Top)], from, to, Step);
        s.Clad = pale;
        s.Profile([new(Half, Top), new(4, Top), new(-4, Top), new(-Half - 0.6f, Top)], from, to, Step);
        s.OnSide(-1, () => s.Profile([new(Half - 0.3f, Kerb), new(Half - 0.3f, 1.2f), new(Half + 0.2f, 1.2f)], from, to, Step));
        foreach (float z in Bays(from, to))
        {
            s.Block(new Vector3(-Half + 0.1f, Kerb, z), new Vector3(0.9f, Top - Kerb, 1.3f), 0.08f);
            s.Beam(new Vector3(-Half, 6, z), new Vector3(-Half + 2.8f, Top - 0.5f, z), 1, 0.6f);
            s.Box(new Vector3(-Half, Top - 0.8f, z - 0.4f), new Vector3(0, Top, z + 0.4f), hasBottom: true);
            s.Box(new Vector3(0, Top - 0.8f, z - 0.4f), new Vector3(Half, Top, z + 0.4f), hasBottom: true);
            s.Block(new Vector3(Half - 0.1f, Kerb, z), new Vector3(0.5f, Top - Kerb, 0.8f));
        }
        // A stretch with a portal already has terrain out there.
        if (stretch.Ground.Start != stretch.Ground.End) return;
        var rng = stretch.Rng;
        s.Shade = Shade.None;
        for (float z = from + 6; z < to; z += 12.5f)
        {
            s.Clad = Clad.Of(0xb09c80, Cover.Rock) * rng.Range(0.85f, 1.1f);
            s.Lump(new Vector3(-rng.Range(48f, 62f), -14, z), new Vector3(15, rng.Range(15f, 25f), 13), 0.4f, rng.Range(0, 99), 1,
                flat: true, static up => 0.9f + 0.25f * up);
            s.Clad = Clad.Of(0x6c8c48, Cover.Leaves) * rng.Range(0.8f, 1.15f);
            s.Lump(new Vector3(-rng.Range(15f, 24f), -2, z + rng.Range(-4f, 4f)), new Vector3(4, rng.Range(2.6f, 4.2f), 7), 0.5f,
                rng.Range(0, 99), 1, flat: false, static up => 0.8f + 0.35f * up);
        }
        s.Shade = Shade.Full;
    }

    /// <summary>Bare rock with timber frames that hold the lanterns.</summary>
    private static void RawRock(Stretch stretch, float from, float to)
    {
        const int Around = 12;
        var s = stretch.Scenery;
        int rows = (int)MathF.Ceiling((to - from) / Step);
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < Around; i++)
            {
                s.Clad = Clad.Of(0xc0b4a8, Cover.Rock) * (0.7f + 0.5f * SpaceNoise.Value(i, row, stretch.Seed, 3));
                Facet(Point(row, i), Point(row, i + 1), Point(row + 1, i + 1));
                s.Clad *= 0.88f;
                Facet(Point(row, i), Point(row + 1, i + 1), Point(row + 1, i));
            }
        // Pale wood: dark posts before bright rock would flash harmfully beside a fast car.
        s.Clad = Clad.Of(0xc8a87c, Cover.Planks);
        for (float z = RibStep; z < to - 1; z += 2 * RibStep)
            if (z > from + 1)
                BothSides(s, () =>
                {
                    s.Beam(new Vector3(10.3f, 0.3f, z), new Vector3(9.6f, 4.8f, z), 0.6f);
                    s.Beam(new Vector3(9.75f, 4.6f, z), new Vector3(6.2f, 7.8f, z), 0.55f);
                    s.Beam(new Vector3(7.6f, 7.8f, z), new Vector3(0, 7.8f, z), 0.65f);
                });
        for (float z = from + 3; z < to - 3; z += 5) Rubble(stretch, stretch.Side() * 10.7f, z, 0.9f, Clad.Of(0x988878, Cover.Rock));

        // The first and last rows are identical on every stretch, so that stretches meet without a gap.
        Vector3 Point(int row, int i)
        {
            bool isJoint = row == 0 || row == rows;
            float bulge = SpaceNoise.Value(i, isJoint ? 0 : row, isJoint ? 0 : stretch.Seed, 1);
            float shift = isJoint ? 0 : (SpaceNoise.Value(i, row, stretch.Seed, 2) - 0.5f) * 3;
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Around);
            // Squarer than the round tube, so that it has room to bulge inwards.
            float x = MathF.CopySign(MathF.Pow(MathF.Abs(cos), 0.8f), cos), y = MathF.Pow(MathF.Abs(sin), 0.8f);
            return new Vector3(x * (Half - 0.6f + 1.25f * bulge), y * (Top - 0.8f + 1.2f * bulge), from + (to - from) * row / rows + shift);
        }

        void Facet(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            s.Sheet(a, b, c, c, Vector3.Dot(normal, new Vector3(0, 2, a.Z) - a) < 0 ? -normal : normal);
        }
    }

    /// <summary>
    /// The round tube after an earthquake: the sun falls through holes in the roof on heaps of rubble and ivy.
    /// </summary>
    private static void FallenRoof(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        // The sun comes from ahead, so a hole near the start would have to light the previous stretch. Holes are far apart, or their sunlight
        // would flash harmfully at full speed.
        List<float> holes = [];
        for (float z = from + 2 * RibStep; z < to - 2 * RibStep; z += RibStep * rng.Range(6, 9)) holes.Add(z);
        var broken = Clad.Of(0x9098a0, Cover.Concrete);
        Tube(s, from, to, broken, Clad.Of(0x58785c, Cover.Tiles), z => holes.Exists(hole => MathF.Abs(hole - z) < 1));
        foreach (float z in Bays(from, to))
            if (!holes.Exists(hole => z > hole && z < hole + RibStep)) Rib(s, z);
        foreach (float z in holes)
        {
            float end = z + RibStep;
            for (int i = 3; i < ArchSteps - 1; i++)
            {
                Vector3 a = new(Arch((float)i / ArchSteps), end), b = new(Arch((i + 1f) / ArchSteps), end);
                // The far wall of the hole glows, to suggest the daylight above.
                (s.Shade, s.Clad) = (Shade.None, Clad.Of(0xfff0d0, Cover.Rock, glow: 0.6f));
                s.Sheet(a, b, b + new Vector3(-3, 4, 0), a + new Vector3(-3, 4, 0), -Vector3.UnitZ);
                s.Clad = dark;
                s.Rod(a, a + new Vector3(rng.Range(-0.5f, 0.5f), -rng.Range(0.5f, 1.2f), -1.5f), 0.05f, -1, 3);
                s.Shade = Shade.Leaf;
                for (int strand = 0; strand < 4; strand++)
                {
                    var root = Vector3.Lerp(a, b, rng.Value) with { Z = strand == 0 ? z : end - 0.2f };
                    s.Clad = Clad.Of(0x70a04c, Cover.Leaves) * rng.Range(0.7f, 1.2f);
                    s.Rod(root, root - new Vector3(rng.Range(-0.15f, 0.15f), rng.Range(0.7f, 2.6f), 0), rng.Range(0.16f, 0.32f), 0.03f, 3);
                }
            }
            s.Shade = Shade.Full;
            s.Spot(RoadSpot.Kind.Shaft, new Vector3(3, 0, z - 5), 9, 0xfff0c8);
            s.Spot(RoadSpot.Kind.Shaft, new Vector3(-1, 0, z - 4), 6, 0xfff0c8);
            s.Clad = broken;
            s.Beam(new Vector3(-9.6f, 0.3f, z + 2), new Vector3(-10.4f, 4.2f, z + 4), 0.4f, 0.4f);
            s.Beam(new Vector3(10, 0.3f, z), new Vector3(10.3f, 3.4f, z + 3), 1.3f, 0.35f);
            for (int i = 0; i < 10; i++) Rubble(stretch, (i % 3 == 0 ? 1 : -1) * 10.6f, z + rng.Range(-4f, 12f), 1.15f, broken);
        }
    }

    private static void Rubble(Stretch stretch, float x, float z, float most, Clad clad)
    {
        float size = most * stretch.Rng.Range(0.45f, 1);
        stretch.Scenery.Clad = clad * stretch.Rng.Range(0.8f, 1.15f);
        stretch.Scenery.Lump(new Vector3(x, Kerb + size * 0.5f, z), new Vector3(size, size * 1.2f, size * 1.5f), 0.35f,
            stretch.Rng.Range(0, 99), 0, flat: true, static up => 0.85f + 0.25f * up);
    }
}
