using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The terrain of one stretch, and its paint.
/// Near both ends it follows noise that is shared by the whole landscape, so that any two stretches meet without a step.
/// </summary>
public sealed class Ground(Land start, Land end, int seed)
{
    /// <summary>The landscapes at both ends. A tunnel has no terrain of its own, so the one before or after it continues.</summary>
    private readonly Land near = start == Land.Tunnel ? end : start, far = end == Land.Tunnel ? start : end;

    public const float Length = RoadItem.StretchLength;

    /// <summary>Half the width of the asphalt.</summary>
    public const float RoadEdge = 9.3f;

    private const float FlatTo = 11, JointReach = 25;

    public Land Start => start;
    public Land End => end;

    /// <summary>The blend from the first landscape (0) to the second (1).</summary>
    public float Share(float z) => near == far ? 0 : Smooth(45, 105, z);

    /// <summary>A round piece of level ground, whose rim goes over into the land around it. Set before anything stands there.</summary>
    public (Vector2 Middle, float Radius, float Height)? Level { get; set; }

    public float Height(float x, float z)
    {
        float share = Share(z);
        float height = share < 1 ? HeightOf(near, x, z) * (1 - share) : 0;
        if (share > 0) height += HeightOf(far, x, z) * share;
        if (Level is not var (middle, radius, level)) return height;
        const float Rim = 14, Verge = 3;
        float away = Vector2.Distance(middle, new Vector2(x, z));
        return float.Lerp(height, level, Smooth(FlatTo, FlatTo + Verge, MathF.Abs(x)) * (1 - Smooth(radius, radius + Rim, away)));
    }

    public Vector3 Normal(float x, float z) =>
        Vector3.Normalize(new Vector3(Height(x - 0.7f, z) - Height(x + 0.7f, z), 1.4f, Height(x, z - 0.7f) - Height(x, z + 0.7f)));

    private float HeightOf(Land land, float x, float z)
    {
        float side = MathF.Abs(x);
        if (side <= FlatTo) return 0;
        return land switch
        {
            Land.Desert =>
                Smooth(FlatTo, 36, side) * (0.6f + 6.5f * MathF.Max(0, Wave(x, z, 0.024f, 3) + 0.25f)) + Smooth(45, 120, side) * 8,
            Land.Forest => Smooth(FlatTo, 40, side) * (0.9f + 4.5f * (Wave(x, z, 0.03f, 5) + 0.2f)) + Smooth(35, 120, side) * 16,
            _ => 0,
        };
    }

    /// <summary>Noise from about -1 to 1 that is identical at every joint between stretches of a landscape.</summary>
    private float Wave(float x, float z, float frequency, int kind, int layers = 2)
    {
        // Both ends are z = 0 of the shared noise.
        float own = Smooth(0, JointReach, z) * Smooth(0, JointReach, Length - z);
        float shared = own < 1 ? SpaceNoise.Layers(new Vector3(x, 0, z > Length / 2 ? z - Length : z) * frequency, layers, kind) : 0;
        float free = own > 0 ? SpaceNoise.Layers(new Vector3(x, 40, z) * frequency, layers, kind + 100 + seed * 16) : 0;
        return (shared + (free - shared) * own) * 1.6f;
    }

    /// <summary>True between houses or in a tunnel, where the land beside the road is hidden.</summary>
    public bool IsNarrow => start is Land.City or Land.Tunnel && end is Land.City or Land.Tunnel;

    public Soil SoilAt(float z) => (Share(z) < 0.5f ? near : far) == Land.Desert ? Soil.Sand : Soil.Meadow;

    /// <summary>Far from the road the map only repeats its last column; this tint adds some variation.</summary>
    public Vector3 Tint(float x, float z) => new(1 + 0.16f * Smooth(20, 40, MathF.Abs(x)) * Wave(x, z, 0.03f, 23));

    /// <summary>The share of sunlight that passes the clouds.</summary>
    public float CloudLight(float x, float z) => 1 - 0.7f * Smooth(0.3f, 0.5f, Wave(x * 0.8f, z, 0.019f, 29));

    // ---- paint ----

    /// <summary>How much sand lies on the road at a place, from 0 to 1. Null for a road that only the wind has sanded.</summary>
    public Func<float, float, float>? Sand { get; set; }

    private static readonly Vector3 sandLight = Clad.Hex(0xf0bc80), sandDark = Clad.Hex(0xe09a5c),
        scrub = Clad.Hex(0xb0844c), gravel = Clad.Hex(0xb08c6c);
    private static readonly Vector3 meadowDark = Clad.Hex(0x7c7c46), meadowLight = Clad.Hex(0xa8b468), earth = Clad.Hex(0x7d6a4c);

    public Vector3 Color(float x, float z)
    {
        float share = Share(z), patch = Wave(x, z, 0.11f, 11, 3), fine = Wave(x, z, 0.6f, 15);
        var asphalt = Asphalt(x, z, patch, fine);
        if (Sand != null) asphalt = Vector3.Lerp(asphalt, Vector3.Lerp(sandDark, sandLight, 0.6f + 0.3f * patch), Sand(x, z));
        var color = share < 1 ? ColorOf(near, x, z, asphalt, patch, fine) : default;
        return share > 0 ? Vector3.Lerp(color, ColorOf(far, x, z, asphalt, patch, fine), share) : color;
    }

    private Vector3 ColorOf(Land land, float x, float z, Vector3 asphalt, float patch, float fine)
    {
        float side = MathF.Abs(x);
        switch (land)
        {
            case Land.Desert:
                var sand = Vector3.Lerp(sandDark, sandLight, Math.Clamp(0.5f + 0.7f * Wave(x, z, 0.05f, 17), 0, 1)) * (1 + 0.05f * fine);
                sand = Vector3.Lerp(sand, scrub, 0.5f * Smooth(0.2f, 0.6f, Wave(x, z, 0.16f, 19, 3) + 0.35f * fine));
                sand = Vector3.Lerp(sand, gravel * (1 + 0.2f * fine), 0.7f * (1 - Smooth(10.2f, 11.6f, side + patch)));
                // The wind has drawn sand across the road in tongues, thin towards its middle.
                float drift = Wave(x * 0.3f, z, 0.17f, 21, 3) + 0.25f * fine + 0.75f * Smooth(2, RoadEdge + 1, side);
                float tongue = 0.8f * Smooth(0.5f, 1.15f, drift);
                asphalt = Vector3.Lerp(asphalt, sandLight, tongue);
                return Vector3.Lerp(asphalt, sand, Smooth(RoadEdge - 0.2f, RoadEdge + 0.2f, side + 0.5f * patch + 0.5f * fine));
            case Land.Forest:
                var meadow = Vector3.Lerp(meadowDark, meadowLight, Math.Clamp(0.5f + 0.8f * Wave(x, z, 0.06f, 17), 0, 1));
                meadow = Vector3.Lerp(meadow, earth, Smooth(0.25f, 0.7f, Wave(x, z, 0.13f, 19, 3))) * (1 + 0.09f * fine);
                // Needles and moss creep in from the verge.
                asphalt = Vector3.Lerp(asphalt, Vector3.Lerp(earth, meadowDark, 0.5f + fine),
                    0.75f * Smooth(0.55f, 1.1f, patch + 0.4f * fine + Smooth(4, RoadEdge + 1, side)));
                return Vector3.Lerp(asphalt, meadow, Smooth(RoadEdge - 0.3f, RoadEdge + 0.4f, side + 0.5f * patch + 0.3f * fine));
            default:
                return asphalt;
        }
    }

    private static readonly Vector3 sandyAsphalt = Clad.Hex(0x837a78), mossyAsphalt = Clad.Hex(0x7a7c7a), cityAsphalt = Clad.Hex(0x7c7a7c);

    private static Vector3 AsphaltOf(Land land) => land == Land.Desert ? sandyAsphalt : land == Land.Forest ? mossyAsphalt : cityAsphalt;

    private Vector3 Asphalt(float x, float z, float patch, float fine)
    {
        var color = Vector3.Lerp(AsphaltOf(start), AsphaltOf(end), Smooth(45, 105, z));
        // Two lanes each way: wheels polish two tracks, oil drips between them.
        float lane = MathF.Abs(MathF.Abs(x) % (RoadEdge / 2) - RoadEdge / 4);
        float worn = 0.13f * Bump(lane - 0.85f, 0.4f) + 0.1f * Bump(lane, 0.35f);
        return color * (1 - worn + 0.15f * patch + 0.08f * fine) * Resurfaced(x, z);
    }

    /// <summary>The brightness of repaired patches of asphalt. There are no patches at the ends, so that stretches match.</summary>
    private float Resurfaced(float x, float z)
    {
        const float Piece = 15;
        int lane = (int)MathF.Floor(x / (RoadEdge / 2)), piece = (int)(z / Piece + 0.3f + 0.2f * (lane & 3));
        if (piece < 1 || piece >= (int)(Length / Piece)) return 1;
        float load = SpaceNoise.Value(lane + 8, piece, seed, 31);
        return load < 0.16f ? 0.84f : load > 0.86f ? 1.1f : 1;
    }

    private static float Bump(float x, float width) => MathF.Exp(-x * x / (width * width));

    public static float Smooth(float from, float to, float x)
    {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }
}
