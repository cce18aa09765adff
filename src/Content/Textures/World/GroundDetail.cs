using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The ground's close-up textures. Each value is a layer index.</summary>
public enum Soil { Asphalt, Sand, Meadow, COUNT }

/// <summary>
/// Paints the ground's grain, 5 m per texture.
/// The textures' mean is 0.4, with which the sunlit ground gets the map's painted colour. Alpha is gloss.
/// </summary>
public static class GroundDetail
{
    public const string Name = "world/soil";
    private const int Size = 1024;

    public static void Plan(AssetPlan plan) => plan.Add(Name,
        ["Content/Textures", "Content/Shapes/SpaceNoise.cs", "Content/Models/Road/Common/Ground.cs"], output =>
    {
        var pixels = new byte[Size * Size * 4 * (int)Soil.COUNT];
        for (var soil = Soil.Asphalt; soil < Soil.COUNT; soil++) Draw(soil).ToBytes().CopyTo(pixels, Size * Size * 4 * (int)soil);
        output.Texture(Name, Size, Size, PixelFormat.Rgba8, pixels);
    });

    public static Sheet Draw(Soil soil) => new Sheet(Size, Size).Paint((p, _) => soil switch
    {
        Soil.Asphalt => Asphalt(p),
        Soil.Sand => Sand(p),
        _ => Meadow(p),
    });

    private static Vector4 Asphalt(Vector2 p)
    {
        float stones = TileNoise.At(p, 115, 1) * 0.6f + TileNoise.At(p, 55, 2) * 0.4f, cloud = TileNoise.Layers(p, 2, 4, 3);
        // Chippings in dark tar, which only a camera on the road sees.
        float chippings = Ground.Smooth(0.02f, 0.3f, TileNoise.Borders(p, 240, 10)) - 0.5f + 0.6f * TileNoise.At(p, 210, 11);
        // Only hairline cracks: a bold shape that repeats is noticed at once. Bold ones are road marks.
        var bent = p + new Vector2(TileNoise.Layers(p, 7, 2, 4), TileNoise.Layers(p, 7, 2, 5)) * 0.024f;
        float cracked = Ground.Smooth(-0.03f, 0.25f, TileNoise.Layers(p, 4, 2, 6));
        float crack = (1 - Ground.Smooth(0.01f, 0.05f, TileNoise.Borders(bent, 9, 7))) * cracked;
        float tone = (0.395f + 0.085f * stones + 0.09f * chippings + 0.025f * cloud + 0.045f * TileNoise.Layers(p, 9, 3, 9))
            * (1 - 0.27f * crack);
        // Water stands in the hollows; the rest only shines a little.
        float gloss = Math.Clamp(0.47f + 0.1f * stones + 0.35f * TileNoise.Layers(p, 2, 3, 8), 0, 1);
        return new Vector4(tone, tone * 0.995f, tone * 0.99f, gloss);
    }

    private static Vector4 Sand(Vector2 p)
    {
        float warp = TileNoise.Layers(p, 2, 2, 11), ripple = MathF.Sin((p.Y * 13 + 1.6f * warp) * MathF.Tau);
        float wind = Ground.Smooth(-0.15f, 0.35f, TileNoise.Layers(p, 2, 2, 12));
        float grain = TileNoise.At(p, 128, 13) + TileNoise.At(p, 400, 17);
        float pebble = TileNoise.Borders(p, 17, 14) > 0.34f && TileNoise.At(p, 3, 15) > 0.18f ? 1 : 0;
        float tone = 0.395f + 0.022f * ripple * wind + 0.025f * grain + 0.04f * TileNoise.Layers(p, 3, 4, 16) - 0.13f * pebble;
        return new Vector4(tone, tone, tone, 0.15f);
    }

    private static Vector4 Meadow(Vector2 p)
    {
        float blades = TileNoise.Layers(p, 45, 20, 3, 21), clump = TileNoise.Layers(p, 5, 4, 22);
        float flower = TileNoise.Borders(p, 21, 23) > 0.38f && TileNoise.At(p, 3, 24) > 0.2f ? 1 : 0;
        float tone = 0.40f + 0.11f * blades + 0.12f * clump;
        return new Vector4(tone * (1 + 0.06f * clump) + 0.3f * flower, tone + 0.28f * flower, tone * (1 - 0.1f * clump) + 0.1f * flower, 0);
    }
}
