/*
 * Paints reliefs with SkiaSharp and judges the pixels, without a scene or a camera. Image.Paint
 * uses the painter registered for the drawing's type, so each test registers its own painter for
 * Plate before it paints.
 */
using SkiaSharp;

namespace Sorvik.Engine.Tests.Interface;

public class ReliefTests
{
    private sealed record Plate(float Width, float Height) : Drawing(Width, Height);

    private static readonly ReliefPaint paint = new(Ramp.Paint(0x808080)) { Bevel = 8, Wear = new Wear(0.8f, 0.5f, 0.6f, 0.4f) };

    private static void Draw(Plate plate, SKCanvas canvas) =>
        Relief.Draw(canvas, Outline.Plate(0, 0, plate.Width, plate.Height, 20), paint);

    /// <summary>Large plates are painted in strips on several threads; the seams must not show.</summary>
    [Fact]
    public void Strips_make_the_same_picture_as_one_piece()
    {
        Image.Painter<Plate>(Draw);
        var plate = new Plate(240, 700);
        var inStrips = Image.Paint(plate, 1.25f);

        using var bitmap = new SKBitmap(new SKImageInfo(inStrips.Width, inStrips.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        // The same scale as given to Image.Paint, so both pictures measure 300 by 875 pixels and
        // can be compared point by point.
        canvas.Scale(1.25f);
        Draw(plate, canvas);
        var (largest, mean) = inStrips.Difference(new Picture(bitmap.Width, bitmap.Height, bitmap.Bytes));
        // Small differences of rounding are allowed, up to 6 at one place. The strict mean keeps
        // them rare, so a visible seam would fail.
        Assert.True(largest <= 6 && mean < 0.05f, $"differs by up to {largest}, {mean} in the mean");
    }

    [Fact]
    public void Light_falls_from_the_top_left()
    {
        // Wear and gradient are left out, so differences in brightness come from the bevel alone.
        Image.Painter<Plate>((plate, canvas) =>
            Relief.Draw(canvas, Outline.Box(0, 0, plate.Width, plate.Height), paint with { Wear = null, Gradient = 0 }));
        var picture = Image.Paint(new Plate(60, 60), 1);
        // The samples lie 4 pixels inside each edge, within the bevel of 8, and one lies in the
        // middle of the flat face. The second index counts rows from the top.
        int top = picture[30, 4][0], left = picture[4, 30][0], face = picture[30, 30][0], right = picture[55, 30][0],
            bottom = picture[30, 55][0];
        Assert.True(top > left && left > face && face > right && right > bottom, $"{top} {left} {face} {right} {bottom}");
    }
}
