using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>A tiled tube with ribs, in which pools of cold light and darkness take turns.</summary>
internal static class Tunnel
{
    /// <summary>Half its width on the ground, and its height in the middle.</summary>
    public const float Half = 11.2f, Top = 9.2f;

    private const float RibStep = 9.375f, TileTop = 2.6f;
    private const int ArchSteps = 9;

    private static readonly Clad concrete = Clad.Of(0x9aa29a, Cover.Concrete), tiles = Clad.Of(0xc8d0c4, Cover.Tiles),
        band = Clad.Of(0xd8862c, Cover.Tiles);
    private static readonly Clad dark = Clad.Of(0x3a3f3e, Cover.Rust);
    private const uint Cold = 0xb0f0e4, Warm = 0xffb458;
    private static readonly Vector3 red = Clad.Hex(0xff5030);

    /// <summary>Half the width of the tube at a height.</summary>
    private static float WidthAt(float y) => Half * MathF.Sqrt(MathF.Max(0, 1 - y * y / (Top * Top)));

    private static Vector2 Arch(float share)
    {
        // From the band on the right, over the top, to the one on the left.
        float start = MathF.Asin((TileTop + 0.35f) / Top), angle = start + (MathF.PI - 2 * start) * share;
        return new Vector2(Half * MathF.Cos(angle), Top * MathF.Sin(angle));
    }

    public static void Fill(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        Tube(s, from, to);
        for (float z = RibStep / 2; z < Ground.Length; z += RibStep)
            if (z > from + 1 && z < to - 1) Rib(s, z);
        // Lamps of the next stretch shine over the joint.
        for (float z = -RibStep; z < Ground.Length + 2 * RibStep; z += 2 * RibStep)
        {
            if (z + RibStep < from || z > to + RibStep && to < Ground.Length) continue;
            Lights(stretch, z, isBuilt: z > from + 1 && z < to - 1);
        }
        for (float z = 37.5f; z < Ground.Length; z += 75)
            if (z > from + 5 && z < to - 5) ExitDoor(stretch, rng.Chance(0.5f) ? -1 : 1, z);
        Clutter(stretch, from, to);
    }

    private static void Tube(Roadside s, float from, float to)
    {
        const float Step = 4.7f;
        for (int side = -1; side <= 1; side += 2)
            s.OnSide(side, () =>
            {
                s.Clad = Clad.Of(0x8c948c, Cover.Concrete);
                s.Profile([new(Ground.RoadEdge, -0.02f), new(Ground.RoadEdge + 0.16f, 0.34f), new(Half - 0.02f, 0.4f)], from, to, Step);
                s.Clad = tiles;
                s.Profile([new(WidthAt(0.4f), 0.38f), new(WidthAt(1.5f), 1.5f), new(WidthAt(TileTop), TileTop)], from, to, Step);
                s.Clad = band;
                s.Profile([new(WidthAt(TileTop), TileTop), new(WidthAt(TileTop + 0.35f), TileTop + 0.35f)], from, to, Step);
                // Cat's eyes on the kerb draw the way through the dark.
                s.Clad = Clad.Of(side < 0 ? 0xffb040u : 0xff5030u, glow: 0.9f);
                for (float z = RibStep / 4; z < to; z += RibStep / 2)
                    if (z > from)
                        s.Sheet(new(9.5f, 0.36f, z), new(9.72f, 0.36f, z), new(9.72f, 0.52f, z + 0.1f),
                            new(9.5f, 0.52f, z + 0.1f), -Vector3.UnitZ);
                s.Clad = Props.Wire;
                for (int i = 0; i < 3; i++)
                    for (float z = from; z < to - 0.1f; z += RibStep)
                        s.Wire(new Vector3(WidthAt(3.5f) - 0.12f, 3.6f + i * 0.24f, z),
                            new Vector3(WidthAt(3.5f) - 0.12f, 3.6f + i * 0.24f, MathF.Min(z + RibStep, to)), 0.1f, 0.07f, 2);
            });
        s.Clad = concrete;
        Span<Vector2> arch = stackalloc Vector2[ArchSteps + 1];
        for (int i = 0; i <= ArchSteps; i++) arch[i] = Arch(i / (float)ArchSteps);
        s.Profile(arch, from, to, Step, isRound: true);
    }

    private static void Rib(Roadside s, float z)
    {
        s.Clad = concrete * 0.72f;
        const float Deep = 0.42f, Wide = 0.55f;
        Vector2? before = null;
        for (int i = 0; i <= 14; i++)
        {
            float angle = MathF.PI * i / 14;
            var at = new Vector2(Half * MathF.Cos(angle), Top * MathF.Sin(angle));
            if (before is { } last)
            {
                var (a, b) = (last * Shrink(last), at * Shrink(at));
                var normal = new Vector3(-Vector2.Normalize(a + b), 0);
                s.Sheet(new(a, z - Wide / 2), new(b, z - Wide / 2), new(b, z + Wide / 2), new(a, z + Wide / 2), normal);
                s.Sheet(new(last, z - Wide / 2), new(at, z - Wide / 2), new(b, z - Wide / 2), new(a, z - Wide / 2), -Vector3.UnitZ);
            }
            before = at;
        }

        static float Shrink(Vector2 place) => 1 - Deep / place.Length();
    }

    private static void Lights(Stretch stretch, float z, bool isBuilt)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        // Near a joint all are alike: the neighbour was lit with them.
        bool isOwn = isBuilt && z is > 20 and < Ground.Length - 20;
        uint color = isOwn && rng.Chance(0.22f) ? Warm : Cold;
        float dead = isOwn && rng.Chance(0.2f) ? stretch.Side() : 0;
        for (int side = -1; side <= 1; side += 2)
        {
            bool isDead = side == dead;
            var place = new Vector3(side * 4.4f, 7.6f, z);
            // A pool on the road, and a little for the walls.
            if (!isDead)
                stretch.Lamps.AddRange([new Lamp(place, Clad.Hex(color) * 1.25f, 17, HangsHigh: true),
                    new Lamp(place, Clad.Hex(color) * 0.9f, 14)]);
            if (!isBuilt) continue;
            s.Clad = dark;
            s.Box(new Vector3(side * 4.4f - 0.45f, 7.95f, z - 0.9f), new Vector3(side * 4.4f + 0.45f, 8.3f, z + 0.9f), 0.05f,
                hasBottom: true);
            if (isDead) continue;
            s.Spot(RoadSpot.Kind.Halo, place + new Vector3(0, 0.1f, -1), 2.6f, color);
            s.Spot(RoadSpot.Kind.Beam, place + new Vector3(0, 0.25f, 0), 7, color);
            s.Clad = Clad.Of(color, glow: 0.95f) * 1.15f;
            s.Box(new Vector3(side * 4.4f - 0.34f, 7.88f, z - 0.8f), new Vector3(side * 4.4f + 0.34f, 7.96f, z + 0.8f), hasBottom: true);
        }
    }

    /// <summary>A way out that nobody should take.</summary>
    private static void ExitDoor(Stretch stretch, int side, float z)
    {
        var s = stretch.Scenery;
        float x = WidthAt(1.2f) - 0.1f;
        s.OnSide(side, () =>
        {
            s.Clad = Clad.Of(0x6a706c, Cover.Concrete);
            s.Box(new Vector3(x - 0.25f, 0.38f, z - 0.95f), new Vector3(x + 0.6f, 2.9f, z + 0.95f), 0.06f);
            s.Clad = Clad.Of(0x8a2f20, Cover.Paint);
            s.Sheet(new(x - 0.27f, 0.42f, z - 0.7f), new(x - 0.27f, 0.42f, z + 0.7f), new(x - 0.27f, 2.5f, z + 0.7f),
                new(x - 0.27f, 2.5f, z - 0.7f), -Vector3.UnitX);
            s.Clad = Clad.Of(0xff6a48, glow: 0.9f);
            s.Box(new Vector3(x - 0.5f, 3, z - 0.2f), new Vector3(x - 0.2f, 3.35f, z + 0.2f), 0.05f, hasBottom: true);
            s.Spot(RoadSpot.Kind.Halo, new Vector3(x - 0.8f, 3.2f, z - 0.4f), 2.4f, 0xff5030);
        });
        stretch.Lamps.Add(new Lamp(new Vector3(side * (x - 1), 3, z), red, 10));
    }

    private static void Clutter(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        if (to - from > 100 && rng.Chance(0.6f)) Fan(s, from + rng.Range(30f, 120f));
        if (to - from > 100)
        {
            int side = (int)stretch.Side();
            s.OnSide(side, () => s.At(new Vector3(10.2f, 0.3f, rng.Range(50f, 64f)), 0, () => Mishaps.BurningCar(stretch, 0, 3.5f)));
            s.OnSide(-side, () => s.At(new Vector3(10.2f, 0.3f, rng.Range(84f, 100f)), 0, () => Props.Wreck(s, rng)));
            s.OnSide(-side, () => s.At(new Vector3(10.1f, 0.38f, rng.Range(120f, 135f)), 0, () => Mishaps.FireBarrel(stretch)));
            if (rng.Chance(0.6f)) Signboard(s, RibStep * rng.Range(2, 14), rng.Pick([Sign.Exit, Sign.SafeZone, Sign.TurnBack]));
        }
        int count = (int)((to - from) / 14);
        for (int i = 0; i < count; i++)
        {
            int side = rng.Chance(0.5f) ? -1 : 1;
            float z = from + (to - from) * (i + rng.Value) / count;
            s.OnSide(side, () => s.At(new Vector3(10.15f, 0.38f, z), rng.Range(-25f, 25f), () =>
            {
                switch (rng.Range(0, 4))
                {
                    case 0: Props.Barrel(s, 0x8a5a34); break;
                    case 1: Props.Tyre(s, Vector3.Zero); break;
                    case 2:
                        s.Clad = Clad.Of(0x8f9288, Cover.Concrete);
                        for (int k = 0; k < 5; k++)
                        {
                            float size = rng.Range(0.15f, 0.4f);
                            s.Lump(new Vector3(rng.Range(-0.4f, 0.4f), size * 0.4f, rng.Range(-1f, 1f)), new Vector3(size), 0.4f,
                                rng.Range(0, 99), 0, flat: true, static up => 0.85f + 0.2f * up);
                        }
                        break;
                    default:
                        s.Clad = Clad.Of(0xb8a070, Cover.Planks);
                        s.Block(Vector3.Zero, new Vector3(0.7f, 0.5f, 0.8f), 0.03f);
                        break;
                }
            }));
        }
    }

    /// <summary>Lit from inside, under the crown.</summary>
    private static void Signboard(Roadside s, float z, Sign sign)
    {
        s.Clad = dark;
        s.Box(new Vector3(-1.9f, 6.9f, z), new Vector3(1.9f, 9.1f, z + 0.3f), 0.05f, hasBottom: true);
        Props.Picture(s, sign, new Vector3(-1.8f, 8.7f, z - 0.02f), new Vector3(3.6f, 0, 0), new Vector3(0, -1.7f, 0), glow: 0.6f);
    }

    /// <summary>A pair of jets that once blew the fumes out.</summary>
    private static void Fan(Roadside s, float z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            s.Clad = dark * 1.2f;
            s.Rod(new Vector3(side * 1.7f, 7.7f, z - 1.8f), new Vector3(side * 1.7f, 7.7f, z + 1.8f), 0.72f, -1, 10);
            s.Clad = Clad.Of(0x141717);
            s.Rod(new Vector3(side * 1.7f, 7.7f, z - 1.7f), new Vector3(side * 1.7f, 7.7f, z - 1.72f), 0.64f, -1, 10, hasEnd: true);
            s.Clad = dark;
            s.Beam(new Vector3(side * 1.7f, 8.3f, z), new Vector3(side * 1.7f, 9, z), 0.1f);
        }
    }
}
