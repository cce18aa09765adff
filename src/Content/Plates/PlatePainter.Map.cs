/*
 * Three overloads of Paint draw a winding road, a diamond-shaped sign and a fade into darkness.
 * Register binds them by plate type, so the parameter type alone decides which one runs. They work
 * in the plate's own coordinates, starting at 0,0, and leave no transform or clip on the canvas.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

// The objects on a chapter's map.
internal static partial class PlatePainter
{
    private static void Paint(PathPlate plate, SKCanvas canvas)
    {
        float middle = plate.Height / 2, length = plate.Width;
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, middle);
        // Handles are level where the curves meet, so the road has no kink, and both ends lie at
        // mid-height.
        builder.CubicTo(length * 0.15f, middle, length * 0.2f, middle - 13, length * 0.36f, middle - 13);
        builder.CubicTo(length * 0.52f, middle - 13, length * 0.56f, middle + 8, length * 0.72f, middle + 8);
        builder.CubicTo(length * 0.84f, middle + 8, length * 0.88f, middle, length, middle);
        using var road = builder.Detach();
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        // Wide ink goes first; the 15 wide surface then leaves 3.5 of it on either side.
        Stroke(22, ink);
        Stroke(15, plate.IsDriven ? new SKColor(0xF2, 0xAC, 0x2A) : new SKColor(0x55, 0x53, 0x52));
        // The dashes stay on the shared pen, so solid strokes must come before this.
        using var dashes = SKPathEffect.CreateDash([10, 11], 0);
        (pen.PathEffect, pen.StrokeCap) = (dashes, SKStrokeCap.Butt);
        Stroke(2.2f, plate.IsDriven ? new SKColor(0xFF, 0xF6, 0xDC) : new SKColor(0xA8, 0xA4, 0x9C));

        void Stroke(float width, SKColor color)
        {
            (pen.StrokeWidth, pen.Color) = (width, color);
            canvas.DrawPath(road, pen);
        }
    }

    private static void Paint(MarkerPlate plate, SKCanvas canvas)
    {
        float half = plate.Size / 2;
        var sign = Outline.Polygon(half, 0, plate.Size, half, half, plate.Size, 0, half);
        Ink(canvas, sign + sign.Move(0, 2), 3);
        Relief.Draw(canvas, sign, new ReliefPaint(ramps[plate.Color]) { Bevel = 4, Gradient = 0.3f, Shine = 0.35f });
    }

    private static void Paint(DuskPlate plate, SKCanvas canvas)
    {
        using var paint = Gradient(0, plate.Height, ink.WithAlpha(0), ink.WithAlpha(235));
        canvas.DrawRect(0, 0, plate.Width, plate.Height, paint);
    }
}
