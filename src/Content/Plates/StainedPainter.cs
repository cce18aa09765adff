/*
 * Paints a sheet of old paper with a soft shadow, brown stains and darkened edges, and adds ruled
 * lines, a mug's ring and red spots if it is the diary. Paint works from the bottom layer up and
 * passes each shape to the local Draw, which sets up a paint for it and runs the drawing at once.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Old paper for the expeditions' diary: yellowed edges, the ring of a mug, and stains.</summary>
internal static class StainedPainter
{
    /// <summary>From the left edge of the diary to the red line between times and texts.</summary>
    private const float MarginLine = 128;

    public static void Paint(StainedPlate plate, SKCanvas canvas)
    {
        var sheet = SKRect.Create(plate.Width, plate.Height);
        // Seeded by the height, so sheets of the same height and width get the same stains.
        var random = new Rng((int)plate.Height);
        // The shadow falls 3 units below the sheet and has to come before the clip, which would
        // cut it off.
        Draw(new SKColor(0, 0, 0, 150), blur: 4, paint => canvas.DrawRect(SKRect.Create(0, 3, plate.Width, plate.Height), paint));
        canvas.ClipRect(sheet, antialias: true);
        Draw(plate.IsDiary ? new SKColor(0xE2, 0xD2, 0xA8) : new SKColor(0xEC, 0xE4, 0xD0), 0, paint => canvas.DrawRect(sheet, paint));
        for (int i = 0; i < 26; i++)
            Draw(new SKColor(0x8A, 0x5A, 0x20, (byte)random.Range(6, 24)), 16, paint =>
                canvas.DrawCircle(random.Range(0, plate.Width), random.Range(0, plate.Height), random.Range(14f, 70f), paint));
        // The stroke is centred on the edge and the clip removes its outer half, so 10 of the 20
        // units remain on the diary.
        Draw(new SKColor(0x6A, 0x40, 0x14, 110), plate.IsDiary ? 14 : 3, paint => canvas.DrawRect(sheet, paint),
            stroke: plate.IsDiary ? 20 : 4);
        if (!plate.IsDiary) return;

        Draw(new SKColor(0xB0, 0x30, 0x20, 110), 0,
            paint => canvas.DrawLine(MarginLine, 68, MarginLine, plate.Height, paint), stroke: 1.5f);
        Draw(new SKColor(0x24, 0x1C, 0x30, 130), 0, paint => canvas.DrawLine(0, 68, plate.Width, 68, paint), stroke: 2);
        // The ring is drawn twice, as if the mug had slipped: 7 wide, then 9 to the right, 9 up
        // and 2.5 wide.
        foreach (float slip in (ReadOnlySpan<float>)[0, 9])
            Draw(new SKColor(0x70, 0x40, 0x10, 48), 1.5f,
                paint => canvas.DrawCircle(plate.Width - 120 + slip, plate.Height - 130 - slip, 66, paint), stroke: 7 - slip / 2);
        // Spots scatter farther from the corner as they shrink, from a radius of 11 to about 1.4.
        for (int i = 0; i < 12; i++)
            Draw(new SKColor(0x7A, 0x16, 0x10, 150), 0.6f, paint => canvas.DrawCircle(
                plate.Width - 34 - i * random.Range(2f, 7f), 104 + i * random.Range(-2f, 7f), 11f / (1 + i * 0.6f), paint));

        // A blur of 0 means sharp edges, and a stroke of 0 a filled shape.
        static void Draw(SKColor color, float blur, Action<SKPaint> draw, float stroke = 0)
        {
            using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
            using var paint = new SKPaint { IsAntialias = true, Color = color, MaskFilter = soft, IsStroke = stroke > 0 };
            paint.StrokeWidth = stroke;
            draw(paint);
        }
    }
}
