using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Where duels begin: stands full of nobody, lights, and a gate over the line. It lies behind the start of the road.</summary>
internal static class Arena
{
    public const float GateZ = 126;

    private static readonly Clad steel = Clad.Of(0x6a6e70, Cover.Rust), bench = Clad.Of(0x9a7a50, Cover.Planks);

    public static void Build(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (int i = 0; i < 10; i++)
            foreach (float x in (ReadOnlySpan<float>)[-17, 17]) stretch.Reserve(x, 60 + i * 9, 9);
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = 70; z < 140; z += 11.5f) Stand(stretch, side, z);
            for (float z = 62; z < 148; z += 1.3f)
                s.OnSide(side, () =>
                {
                    // A wall of tyres, in two colours.
                    s.Clad = (int)(z / 2.6f) % 2 == 0 ? Clad.Of(0xb83a28, Cover.Rubber) : Clad.Of(0xd8d2c4, Cover.Rubber);
                    s.Rod(new Vector3(11, 0, z), new Vector3(11, 1.1f, z), 0.62f, -1, 8, hasEnd: true);
                });
            foreach (float z in (ReadOnlySpan<float>)[66, 105, 144]) Floodlight(stretch, side, z);
        }
        Gate(stretch, GateZ);
        for (int i = 0; i < 9; i++)
        {
            float x = -9 + i * 2.25f;
            for (int k = 0; k < 2; k++) stretch.Mark(Mark.Bar, x + (k == 0 ? 0 : 1.1f), 120 + k, 1.1f, 1);
        }
        for (int i = 0; i < 14; i++)
            stretch.Mark(rng.Chance(0.5f) ? Mark.Skid1 : Mark.Skid2, rng.Range(-6f, 6f), rng.Range(80f, 140f), 2,
                rng.Range(8f, 13f), rng.Range(-40f, 40f));
    }

    private static void Stand(Stretch stretch, int side, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.OnSide(side, () =>
        {
            for (int row = 0; row < 5; row++)
            {
                s.Clad = bench * rng.Range(0.85f, 1.1f);
                s.Box(new Vector3(15 + row * 1.3f, 0.9f + row * 0.75f, z), new Vector3(15.7f + row * 1.3f, 1.05f + row * 0.75f, z + 11),
                    hasBottom: true);
                s.Clad = steel;
                s.Beam(new Vector3(15.4f + row * 1.3f, 0, z + 0.4f), new Vector3(15.4f + row * 1.3f, 0.9f + row * 0.75f, z + 0.4f), 0.12f);
            }
            s.Clad = Clad.Of(rng.Pick([0xb84030u, 0x2f6a70u, 0xd0a038u]), Cover.Corrugated);
            s.Sheet(new(14.4f, 7.4f, z), new(14.4f, 7.4f, z + 11), new(22.5f, 8.6f, z + 11), new(22.5f, 8.6f, z),
                Vector3.Normalize(new Vector3(-0.15f, 1, 0)));
            s.Sheet(new(14.4f, 7.35f, z), new(14.4f, 7.35f, z + 11), new(22.5f, 8.55f, z + 11), new(22.5f, 8.55f, z), -Vector3.UnitY);
            s.Clad = steel;
            s.Rod(new Vector3(22, 0, z + 0.3f), new Vector3(22, 8.5f, z + 0.3f), 0.14f, -1, 6);
            s.Rod(new Vector3(14.6f, 0, z + 0.3f), new Vector3(14.6f, 7.4f, z + 0.3f), 0.09f, -1, 6);
        });
    }

    private static void Floodlight(Stretch stretch, int side, float z)
    {
        var s = stretch.Scenery;
        s.OnSide(side, () =>
        {
            s.Clad = steel;
            s.Rod(new Vector3(12, 0, z), new Vector3(12, 13, z), 0.2f, 0.14f, 7);
            s.Box(new Vector3(11.2f, 12.4f, z - 1.6f), new Vector3(11.6f, 14.6f, z + 1.6f), 0.08f, hasBottom: true);
            s.Clad = Clad.Of(0xfff0c8, glow: 0.7f, lamp: 1);
            for (int i = 0; i < 4; i++)
                s.Box(new Vector3(11.05f, 12.65f + i / 2 * 1, z - 1.3f + i % 2 * 1.4f),
                    new Vector3(11.2f, 13.4f + i / 2 * 1, z - 0.1f + i % 2 * 1.4f), hasBottom: true);
        });
        stretch.Lamps.Add(new Lamp(new Vector3(side * 9.5f, 11, z), Clad.Hex(0xffe0a8), 24));
    }

    private static void Gate(Stretch stretch, float z)
    {
        var s = stretch.Scenery;
        s.Clad = Clad.Of(0x9c3a2a, Cover.Rust);
        foreach (float x in (ReadOnlySpan<float>)[-10.6f, 10.6f])
        {
            s.Beam(new Vector3(x, 0, z - 0.8f), new Vector3(x, 8.4f, z - 0.8f), 0.3f);
            s.Beam(new Vector3(x, 0, z + 0.8f), new Vector3(x, 8.4f, z + 0.8f), 0.3f);
        }
        s.Box(new Vector3(-11, 6.4f, z - 0.9f), new Vector3(0, 8.6f, z + 0.9f), 0.1f, hasBottom: true);
        s.Box(new Vector3(0, 6.4f, z - 0.9f), new Vector3(11, 8.6f, z + 0.9f), 0.1f, hasBottom: true);
        Props.Picture(s, Sign.Biohazard, new Vector3(-8.6f, 8.4f, z - 0.95f), new Vector3(1.8f, 0, 0), new Vector3(0, -1.8f, 0));
        Props.Picture(s, Sign.DeadEnd, new Vector3(6.8f, 8.4f, z - 0.95f), new Vector3(1.8f, 0, 0), new Vector3(0, -1.8f, 0));
        // Horns of scrap.
        s.Clad = Clad.Of(0xb8b2a4, Cover.Rust);
        for (int i = -4; i <= 4; i++) s.Rod(new Vector3(i * 2.3f, 8.5f, z), new Vector3(i * 2.7f, 10.4f, z - 0.6f), 0.24f, 0, 5);
    }
}
