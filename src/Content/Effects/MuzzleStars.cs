/*
 * Plans a texture asset holding a two by two sheet of star-shaped flashes. Plan hands At to the
 * sheet painter, which calls it with a position for each pixel.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Four muzzle flashes seen from behind the gun: ragged stars, white in the middle.</summary>
public static class MuzzleStars
{
    public const string Name = "effects/stars";
    public const int Cells = 2;
    private const int Size = 256;

    public static void Plan(AssetPlan plan) => plan.Add(Name,
        ["Content/Effects/MuzzleStars.cs", "Content/Textures", "Content/Shapes/SpaceNoise.cs", "Content/Models/Road/Common/Ground.cs"],
        output =>
        output.Texture(Name, Size, Size, PixelFormat.Rgba8, new Sheet(Size, Size).Paint((p, _) => At(p)).ToBytes()));

    private static Vector4 At(Vector2 p)
    {
        var cell = new Vector2(MathF.Floor(p.X * Cells), MathF.Floor(p.Y * Cells));
        var middle = (p * Cells - cell - new Vector2(0.5f)) * 2;
        int points = 4 + (int)(cell.X + Cells * cell.Y);
        float turn = MathF.Atan2(middle.Y, middle.X);
        // The sine is zero at as many angles as there are points, which gives that many tongues: 4
        // to 7, by cell. Taking the absolute value hides the sign change where Atan2 wraps.
        float tongue = MathF.Pow(1 - MathF.Abs(MathF.Sin(turn * points / 2)), 1.4f) * (0.82f + 0.18f * MathF.Sin(turn * 3 + points));
        float inside = 1 - middle.Length() / (0.36f + 0.6f * tongue) + 0.14f * TileNoise.Layers(p, 24, 2, 41);
        float opacity = Ground.Smooth(0, 0.3f, inside);
        // The colour is already multiplied by the opacity.
        return new Vector4(new Vector3(opacity), opacity);
    }
}
