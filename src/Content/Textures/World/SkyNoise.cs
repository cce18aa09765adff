/*
 * Paints one square noise picture for the sky: Plan registers the asset under Name, and its
 * callback runs Draw and hands the sheet's bytes to the output.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Clouds in red, in green the outline of far hills, and in blue stars.</summary>
public static class SkyNoise
{
    public const string Name = "world/sky";
    private const int Size = 512;

    public static void Plan(AssetPlan plan) => plan.Add(Name, ["Content/Textures", "Content/Shapes/SpaceNoise.cs"], output =>
        output.Texture(Name, Size, Size, PixelFormat.Rgba8, Draw().ToBytes()));

    public static Sheet Draw() => new Sheet(Size, Size).Paint((p, _) =>
    {
        float cloud = 0.5f + 0.62f * TileNoise.Layers(p, 4, 6, 5, 1), hill = 0.5f + 0.6f * TileNoise.Layers(p, 6, 3, 5, 9);
        float star = SpaceNoise.Value((int)(p.X * Size), (int)(p.Y * Size), 5, 17);
        // A star needs a value above 0.996: 0.998 gives a blue of 0.5, and lower values are cut to
        // 0.
        return new Vector4(cloud, hill, MathF.Max(0, (star - 0.996f) * 250), 1);
    });
}
