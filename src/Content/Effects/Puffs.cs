/*
 * Paints a two by two sheet of soft smoke clouds, which Plan stores as a texture asset for
 * particle styles that use Cells.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Four clouds of smoke, lit from above.</summary>
public static class Puffs
{
    public const string Name = "effects/puffs";
    public const int Cells = 2;
    private const int Size = 256;

    public static void Plan(AssetPlan plan) =>
        plan.Add(Name, ["Content/Effects/Puffs.cs", "Content/Textures", "Content/Shapes/SpaceNoise.cs",
            "Content/Models/Road/Common/Ground.cs"], output =>
            output.Texture(Name, Size, Size, PixelFormat.Rgba8, Draw().ToBytes()));

    public static Sheet Draw() => new Sheet(Size, Size).Paint((p, _) =>
    {
        var cell = new Vector2(MathF.Floor(p.X * Cells), MathF.Floor(p.Y * Cells));
        var middle = (p * Cells - cell - new Vector2(0.5f)) * 2;
        float noise = TileNoise.Layers(p, 10, 4, 40);
        // Noise frays the outline: at distance 1 from the middle only 0.35 × noise remains, so
        // pixels there stay clear unless noise exceeds about 0.29.
        float opacity = Ground.Smooth(0.1f, 0.55f, (1 - middle.Length()) * 1.1f + 0.35f * noise);
        float light = 0.72f + 0.3f * noise - 0.22f * middle.Y;
        return new Vector4(new Vector3(light * opacity), opacity);
    });
}
