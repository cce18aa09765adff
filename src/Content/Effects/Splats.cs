/*
 * Computes an atlas of four splashes from noise, pixel by pixel, with no drawn shapes. Each pixel
 * finds its cell, its place relative to the cell's middle and a wetness that falls with the
 * distance; wetness becomes opacity, and a finer noise the shade. Plan defers all this to its
 * callback.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Four ragged splashes of liquid in mid-air. They are white: each effect tints them.</summary>
public static class Splats
{
    public const string Name = "effects/splats";
    public const int Cells = 2;
    private const int Size = 256;

    public static void Plan(AssetPlan plan) =>
        plan.Add(Name, ["Content/Effects/Splats.cs", "Content/Textures", "Content/Shapes/SpaceNoise.cs",
            "Content/Models/Road/Common/Ground.cs"], output =>
            output.Texture(Name, Size, Size, PixelFormat.Rgba8, Draw().ToBytes()));

    public static Sheet Draw() => new Sheet(Size, Size).Paint((p, _) =>
    {
        // p runs from 0 to 1 over the whole sheet. For p = (0.75, 0.25) the cell is (1, 0) and
        // middle is (0, 0); the cell's borders lie at -1 and 1.
        var cell = new Vector2(MathF.Floor(p.X * Cells), MathF.Floor(p.Y * Cells));
        var middle = (p * Cells - cell - new Vector2(0.5f)) * 2;
        // Steps of 5 keep the seeds of the cells apart, as each uses its seed plus 0, 2 and 3.
        int seed = (int)(cell.X + cell.Y * Cells) * 5;
        // Strings that lead outwards, and holes between them.
        float around = MathF.Atan2(middle.Y, middle.X) / MathF.Tau + 0.5f, far = middle.Length();
        // The distance counts only a quarter, so the noise changes slowly outwards and forms
        // strings. around jumps from 1 to 0 on the left side, where noise that did not repeat
        // would show a seam.
        float strings = TileNoise.Layers(new Vector2(around, far * 0.25f), 9, 2, 3, seed);
        float torn = TileNoise.Layers(p, 14, 3, seed + 2);
        // With both noises at 0, the splash is solid up to a distance of 0.53 and ends at 0.62;
        // noise pushes that edge in or out.
        float wet = 0.62f - far + 0.55f * strings + 0.35f * torn;
        float shade = 0.75f + 0.35f * TileNoise.Layers(p, 22, 2, seed + 3);
        // The second factor reaches 0 before the border at distance 1, so no splash spills into
        // the neighbouring cell.
        float opacity = Ground.Smooth(0, 0.09f, wet) * (1 - Ground.Smooth(0.82f, 0.98f, far));
        return new Vector4(new Vector3(shade * opacity), opacity);
    });
}
