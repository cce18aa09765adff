/*
 * Draws a small texture atlas of four faceted pieces, two by two, in shades of gray that particle
 * styles tint. Plan registers the texture with a callback, so Draw runs only when the plan asks
 * for the output. Draw fills the facets cell by cell and then multiplies colour by opacity. Styles
 * that use the atlas pass Cells as their sheet's columns and rows, so the layout here and the
 * styles change together.
 */
using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Four torn, creased pieces of anything stiff: sheet metal, cloth, wood, rubble. Drawn in white, for effects to tint.</summary>
public static class Scraps
{
    public const string Name = "effects/scraps";
    public const int Cells = 2;
    private const int Size = 128;

    /// <summary>The facets of each piece with their brightness; corners are fractions of a cell.</summary>
    private static readonly (float Light, Vector2[] Corners)[][] pieces =
    [
        // A bent plate.
        [
            (1, [new(0.12f, 0.3f), new(0.5f, 0.16f), new(0.6f, 0.74f), new(0.24f, 0.84f), new(0.3f, 0.6f)]),
            (0.5f, [new(0.5f, 0.16f), new(0.88f, 0.34f), new(0.8f, 0.56f), new(0.86f, 0.7f), new(0.6f, 0.74f)]),
        ],
        // A shard.
        [
            (0.9f, [new(0.1f, 0.7f), new(0.46f, 0.14f), new(0.54f, 0.62f)]),
            (0.55f, [new(0.46f, 0.14f), new(0.9f, 0.78f), new(0.54f, 0.62f)]),
            (0.36f, [new(0.1f, 0.7f), new(0.54f, 0.62f), new(0.9f, 0.78f), new(0.44f, 0.84f)]),
        ],
        // A splinter.
        [
            (0.95f, [new(0.07f, 0.44f), new(0.52f, 0.36f), new(0.95f, 0.5f), new(0.4f, 0.52f)]),
            (0.5f, [new(0.07f, 0.44f), new(0.4f, 0.52f), new(0.95f, 0.5f), new(0.66f, 0.64f), new(0.2f, 0.62f)]),
        ],
        // A strip, folded twice.
        [
            (0.75f, [new(0.1f, 0.28f), new(0.34f, 0.2f), new(0.44f, 0.52f), new(0.22f, 0.6f), new(0.2f, 0.44f)]),
            (0.42f, [new(0.34f, 0.2f), new(0.66f, 0.36f), new(0.74f, 0.64f), new(0.44f, 0.52f)]),
            (1, [new(0.66f, 0.36f), new(0.92f, 0.46f), new(0.84f, 0.6f), new(0.94f, 0.8f), new(0.74f, 0.64f)]),
        ],
    ];

    public static void Plan(AssetPlan plan) =>
        plan.Add(Name, ["Content/Effects/Scraps.cs", "Content/Textures/Sheet.cs"], output =>
            output.Texture(Name, Size, Size, PixelFormat.Rgba8, Draw().ToBytes()));

    public static Sheet Draw() => new Sheet(Size, Size).Drawn(static canvas =>
    {
        // 64 pixels. The cast comes before the division, so a size that Cells does not divide
        // evenly would keep its fraction.
        const float Cell = (float)Size / Cells;
        // Facets are painted in table order, later ones over earlier ones. Neighbours repeat their
        // common corners, so move a shared corner in both or a gap opens.
        for (int i = 0; i < pieces.Length; i++)
            foreach (var (light, corners) in pieces[i])
            {
                using var path = new SKPathBuilder();
                // Fills row by row: piece 2 lands in column 0, row 1, and its corner (0.07, 0.44)
                // at pixel (4.48, 92.16). A fifth piece would get row 2, below the texture, unless
                // Cells grows.
                int column = i % Cells, row = i / Cells;
                path.AddPoly(Array.ConvertAll(corners, corner => new SKPoint((column + corner.X) * Cell, (row + corner.Y) * Cell)));
                // Cuts the fraction off: a light of 0.5 becomes 127. Lights must stay within 0 to
                // 1 to fit a byte.
                byte gray = (byte)(light * 255);
                using var brush = new SKPaint { Color = new SKColor(gray, gray, gray), IsAntialias = true };
                using var outline = path.Detach();
                // The smoothed edges give partly covered pixels, which the Paint step below
                // darkens by their opacity: white at half opacity is stored as 0.5 in all four
                // channels.
                canvas.DrawPath(outline, brush);
            }
    }).Paint(static (_, color) => new Vector4(color.AsVector3() * color.W, color.W));
}
