using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// What all tunnels share: kerbs, lamps, doors and litter. Each style has its own shell: the round concrete one is here, the others are in
/// Tunnel.Shells.cs. No shell is smaller than the round one, whose shape the portals have.
/// </summary>
internal static partial class Tunnel
{
    /// <summary>Half its width on the ground, and its height in the middle.</summary>
    public const float Half = 11.2f, Top = 9.2f;
    private const float RibStep = 9.375f, Step = RibStep / 2, TileTop = 2.6f, Kerb = 0.38f;
    private const int ArchSteps = 9;
    private static readonly Clad concrete = Clad.Of(0x9aa29a, Cover.Concrete), tiles = Clad.Of(0xc8d0c4, Cover.Tiles),
        band = Clad.Of(0xd8862c, Cover.Tiles);
    private static readonly Clad dark = Clad.Of(0x3a3f3e, Cover.Rust);

    /// <summary>
    /// The position and light of the right lamp of a pair, the chance that one of a pair is dead, and whether it shows a beam in the dust.
    /// </summary>
    private sealed record Lighting(float X, float Y, uint Color, float Strength, float Dead, bool HasBeam = true);

    /// <summary>Indexed by <see cref="TunnelStyle"/>. The gallery has daylight, so its lamps are only just enough for the night.</summary>
    private static readonly Lighting[] lightings =
    [
        new(4.4f, 7.6f, 0xb0f0e4, 1, 0.2f),
        new(7.6f, 6.3f, 0xffc478, 1.05f, 0.1f),
        new(4.4f, 7.8f, 0xfff0d8, 0.55f, 0.3f, HasBeam: false),
        new(5.2f, 6.8f, 0xffe8c4, 1, 0.35f),
        new(6.4f, 7.9f, 0xf0f6ff, 1.05f, 0.08f, HasBeam: false),
        new(4.4f, 7.6f, 0xa8c4ff, 0.65f, 0.9f),
    ];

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
        var (s, rng, style) = (stretch.Scenery, stretch.Rng, (TunnelStyle)stretch.Style);
        Kerbs(s, from, to);
        switch (style)
        {
            case TunnelStyle.Sodium: BrickVault(s, from, to); break;
            case TunnelStyle.Gallery: Gallery(stretch, from, to); break;
            case TunnelStyle.Rock: RawRock(stretch, from, to); break;
            case TunnelStyle.Tiled: WhiteTiles(s, from, to); break;
            case TunnelStyle.Fallen: FallenRoof(stretch, from, to); break;
            default:
                Tube(s, from, to, concrete, band);
                foreach (float z in Bays(from, to)) Rib(s, z);
                break;
        }
        // Lamps of the neighbouring stretches shine into this one.
        for (float z = -RibStep; z < Ground.Length + 2 * RibStep; z += 2 * RibStep)
        {
            if (z + RibStep < from || z > to + RibStep && to < Ground.Length) continue;
            Lights(stretch, lightings[(int)style], z, isBuilt: z > from + 1 && z < to - 1);
        }
        for (float z = 37.5f; z < Ground.Length; z += 75)
            if (z > from + 5 && z < to - 5) ExitDoor(stretch, rng.Chance(0.5f) && style != TunnelStyle.Gallery ? -1 : 1, z);
        Clutter(stretch, from, to);
    }

    /// <summary>The positions of ribs, posts and beams, evenly spaced across all stretches.</summary>
    private static IEnumerable<float> Bays(float from, float to)
    {
        for (float z = RibStep / 2; z < Ground.Length; z += RibStep)
            if (z > from + 1 && z < to - 1) yield return z;
    }

    private static void BothSides(Roadside s, Action build)
    {
        s.OnSide(-1, build);
        s.OnSide(1, build);
    }

    private static void Kerbs(Roadside s, float from, float to) => BothSides(s, () =>
    {
        s.Clad = Clad.Of(0x8c948c, Cover.Concrete);
        s.Profile([new(Ground.RoadEdge, -0.02f), new(Ground.RoadEdge + 0.16f, 0.34f), new(Half + 0.7f, 0.4f)], from, to, Step);
        // Cat's eyes mark the way through the dark. They are white, because amber and red are reserved for hazards.
        s.Clad = Clad.Of(0xc8d8e0, glow: 0.55f);
        for (float z = RibStep / 4; z < to; z += Step)
            if (z > from)
                s.Sheet(new(9.5f, 0.36f, z), new(9.66f, 0.36f, z), new(9.66f, 0.47f, z + 0.1f), new(9.5f, 0.47f, z + 0.1f), -Vector3.UnitZ);
    });

    /// <param name="isOpen">Whether the roof is missing at a place along the road.</param>
    private static void Tube(Roadside s, float from, float to, Clad roof, Clad stripe, Func<float, bool>? isOpen = null)
    {
        BothSides(s, () =>
        {
            s.Clad = tiles;
            s.Profile([new(WidthAt(0.4f), Kerb), new(WidthAt(1.5f), 1.5f), new(WidthAt(TileTop), TileTop)], from, to, Step);
            s.Clad = stripe;
            s.Profile([new(WidthAt(TileTop), TileTop), new(WidthAt(TileTop + 0.35f), TileTop + 0.35f)], from, to, Step);
            s.Clad = Props.Wire;
            for (int i = 0; i < 3; i++)
                for (float z = from; z < to - 0.1f; z += RibStep)
                    s.Wire(new Vector3(WidthAt(3.5f) - 0.12f, 3.6f + i * 0.24f, z),
                        new Vector3(WidthAt(3.5f) - 0.12f, 3.6f + i * 0.24f, MathF.Min(z + RibStep, to)), 0.1f, 0.07f, 2);
        });
        s.Clad = roof;
        Vector2[] arch = [.. Enumerable.Range(0, ArchSteps + 1).Select(static i => Arch(i / (float)ArchSteps))];
        if (isOpen == null)
        {
            s.Profile(arch, from, to, Step, isRound: true);
            return;
        }
        for (float z = from; z < to - 0.1f; z += RibStep)
        {
            float end = MathF.Min(z + RibStep, to);
            s.Profile(isOpen(z) ? arch[..4] : arch, z, end, Step, isRound: true);
            if (isOpen(z)) s.Profile(arch[^2..], z, end, Step, isRound: true);
        }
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

    private static void Lights(Stretch stretch, Lighting lamps, float z, bool isBuilt)
    {
        var s = stretch.Scenery;
        // Lamps near a stretch's ends are never dead, because the neighbouring stretch was baked with them on.
        bool isOwn = isBuilt && z is > 20 and < Ground.Length - 20;
        float dead = isOwn && stretch.Rng.Chance(lamps.Dead) ? stretch.Side() : 0;
        var light = Clad.Hex(lamps.Color) * lamps.Strength;
        for (int side = -1; side <= 1; side += 2)
        {
            var place = new Vector3(side * lamps.X, lamps.Y, z);
            // Under a dead lamp it is dimmer, not dark, for the same reason for which Shine spreads the light.
            Shine(stretch, place, side == dead ? light * 0.8f : light);
            if (!isBuilt) continue;
            s.Clad = dark;
            s.Box(place + new Vector3(-0.45f, 0.35f, -0.9f), place + new Vector3(0.45f, 0.7f, 0.9f), 0.05f, hasBottom: true);
            if (side == dead) continue;
            s.Spot(RoadSpot.Kind.Halo, place + new Vector3(0, 0.1f, -1), 2.6f, lamps.Color);
            if (lamps.HasBeam) s.Spot(RoadSpot.Kind.Beam, place + new Vector3(0, 0.25f, 0), 7, lamps.Color);
            s.Clad = Clad.Of(lamps.Color, glow: 0.95f) * 1.15f;
            s.Box(place + new Vector3(-0.34f, 0.28f, -0.8f), place + new Vector3(0.34f, 0.36f, 0.8f), hasBottom: true);
        }
    }

    /// <summary>
    /// Adds the light of a lamp: a pool on the road, and a little for the walls. It shines from two places, so that the lamps light the road
    /// nearly evenly: at full speed, dark road between their pools would flash harmfully.
    /// </summary>
    public static void Shine(Stretch stretch, Vector3 place, Vector3 light)
    {
        // Colours are squared later, so both together are as bright as one would be.
        light *= MathF.Sqrt(0.5f);
        foreach (float away in (ReadOnlySpan<float>)[-RibStep / 2, RibStep / 2])
        {
            var from = place + new Vector3(0, 0, away);
            stretch.Lamps.AddRange([new Lamp(from, light * 1.25f, 17, HangsHigh: true), new Lamp(from, light * 0.9f, 14)]);
        }
    }

    /// <summary>An emergency exit.</summary>
    private static void ExitDoor(Stretch stretch, int side, float z)
    {
        var s = stretch.Scenery;
        float x = WidthAt(1.2f) - 0.1f;
        s.OnSide(side, () =>
        {
            s.Clad = Clad.Of(0x6a706c, Cover.Concrete);
            s.Box(new Vector3(x - 0.25f, 0.38f, z - 0.95f), new Vector3(x + 0.6f, 2.9f, z + 0.95f), 0.06f);
            s.Clad = Clad.Of(0x2f6a48, Cover.Paint);
            s.Sheet(new(x - 0.27f, 0.42f, z - 0.7f), new(x - 0.27f, 0.42f, z + 0.7f), new(x - 0.27f, 2.5f, z + 0.7f),
                new(x - 0.27f, 2.5f, z - 0.7f), -Vector3.UnitX);
            s.Clad = Clad.Of(0x60f0a0, glow: 0.9f);
            s.Box(new Vector3(x - 0.5f, 3, z - 0.2f), new Vector3(x - 0.2f, 3.35f, z + 0.2f), 0.05f, hasBottom: true);
            s.Spot(RoadSpot.Kind.Halo, new Vector3(x - 0.8f, 3.2f, z - 0.4f), 1.8f, 0x40e090);
        });
        stretch.Lamps.Add(new Lamp(new Vector3(side * (x - 1), 3, z), Clad.Hex(0x40e090) * 0.7f, 8));
    }

    private static void Clutter(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        // No fires here, and nothing hangs over the middle: in the dark that would outshine an obstacle or hide a leaping crusher.
        if (to - from > 100)
        {
            int side = (int)stretch.Side();
            s.OnSide(side, () => s.At(new Vector3(10.2f, 0.3f, rng.Range(50f, 100f)), 0, () => RoadsideWreck.Add(s, rng, isBurnt: true)));
            if (rng.Chance(0.6f))
            {
                // The gallery has an open side, where only its columns can hold the arm.
                float column = stretch.Style == (int)TunnelStyle.Gallery ? RibStep / 2 : 0;
                s.OnSide(-side, () => Signboard(s, RibStep * rng.Range(2, 14) + column, Props.SignOf(Land.Tunnel, rng.Range(0, 4))));
            }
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

    /// <summary>Lit from inside, on an arm from the wall.</summary>
    private static void Signboard(Roadside s, float z, Sign sign)
    {
        s.Clad = dark;
        s.Box(new Vector3(6.7f, 4.1f, z), new Vector3(9.3f, 5.7f, z + 0.3f), 0.05f, hasBottom: true);
        s.Beam(new Vector3(9.2f, 4.9f, z + 0.15f), new Vector3(Half + 0.6f, 4.9f, z + 0.15f), 0.16f);
        Props.Picture(s, sign, new Vector3(6.8f, 5.6f, z - 0.02f), new Vector3(2.4f, 0, 0), new Vector3(0, -1.4f, 0), glow: 0.45f);
    }
}
