/*
 * Draws four billboards with Skia into a 2 by 2 grid on one sheet, then weathers them together.
 * Posters clips and scales the canvas for each cell, so the poster methods work in units of 200 by
 * 100 and know nothing of their place. They build their picture from Bar, Disc and Words, and what
 * is drawn later covers what came before.
 */
using SkiaSharp;
using Sorvik.Engine;

namespace Sorvik.Content;

// Billboards: one picture and a few large words, since they are read at 80 m/s.
public static partial class WorldCovers
{
    /// <summary>Each is drawn twice as wide as high, as it hangs, and squeezed into its square.</summary>
    private const float PosterWidth = 200, PosterHeight = 100;

    private static Sheet Posters(Sheet sheet) => Weather(sheet, sheet.Drawn(canvas =>
    {
        // The index picks the cell, so this order has to match the enum Poster; WarningPoster
        // stands for TurnBack.
        Action<SKCanvas>[] posters = [MotelPoster, ColaPoster, WarningPoster, GaragePoster];
        for (int i = 0; i < posters.Length; i++)
        {
            var place = Place(i, 2);
            canvas.Save();
            // Clipping comes before the scaling, while the rectangle is still in sheet pixels.
            // Shapes may then overrun their poster, as the last stripe of WarningPoster does from
            // 196 to 210.
            canvas.ClipRect(place);
            canvas.Translate(place.Left, place.Top);
            // A cell of 256 pixels gives 1.28 across and 2.56 down, so a disc is a tall ellipse
            // here and round again on the wide board.
            canvas.Scale(place.Width / PosterWidth, place.Height / PosterHeight);
            posters[i](canvas);
            canvas.Restore();
        }
    }));

    private static void MotelPoster(SKCanvas canvas)
    {
        uint[] evening = [0x2c8c98, 0x78b8a8, 0xf4d890, 0xf8a858];
        // Bands are 19 high but 18 apart; the overlap hides seams between their smoothed edges.
        for (int i = 0; i < evening.Length; i++) Bar(canvas, 0, i * 18, PosterWidth, 19, evening[i]);
        Disc(canvas, 164, 62, 27, 0xe84c2c);
        Bar(canvas, 0, 70, PosterWidth, 30, 0x40243c);
        Words(canvas, "MOTEL", 70, 36, 126, 44, 0xfff8e8);
        Words(canvas, "REST IN PEACE", 100, 85, 180, 17, 0xffd45a);
    }

    private static void ColaPoster(SKCanvas canvas)
    {
        Bar(canvas, 0, 0, PosterWidth, PosterHeight, 0xd83424);
        Disc(canvas, 38, 50, 42, 0xfff0d4);
        Bar(canvas, 32, 12, 12, 34, 0x3a1c14);
        // With a radius of 14 this is as wide as the body below, 24 to 52, and so rounds its
        // shoulders.
        Disc(canvas, 38, 48, 14, 0x3a1c14);
        Bar(canvas, 24, 48, 28, 42, 0x3a1c14);
        Bar(canvas, 24, 56, 28, 16, 0x86d428);
        Words(canvas, "ROT", 140, 28, 104, 36, 0xfff4dc);
        Words(canvas, "COLA", 140, 70, 104, 36, 0xfff4dc);
    }

    private static void WarningPoster(SKCanvas canvas)
    {
        Bar(canvas, 0, 0, PosterWidth, PosterHeight, 0xf4c020);
        for (int x = 0; x < PosterWidth; x += 28)
        {
            Bar(canvas, x, 0, 14, 13, 0x22201a);
            Bar(canvas, x + 14, 87, 14, 13, 0x22201a);
        }
        Words(canvas, "TURN BACK", 100, 40, 184, 36, 0x22201a);
        Words(canvas, "THEY BITE", 100, 72, 130, 17, 0xb82018);
    }

    private static void GaragePoster(SKCanvas canvas)
    {
        Bar(canvas, 0, 0, PosterWidth, PosterHeight, 0xf4ecd8);
        Bar(canvas, 0, 66, PosterWidth, 34, 0x2c78b0);
        foreach (var (radius, color) in ((float, uint)[])[(36, 0x26262a), (20, 0xd8d4c8), (7, 0xd83424)])
            Disc(canvas, 42, 48, radius, color);
        Words(canvas, "ED'S", 138, 34, 104, 46, 0xd83424);
        Words(canvas, "GARAGE", 138, 83, 108, 20, 0xfff4dc);
    }

    private static void Bar(SKCanvas canvas, float x, float y, float width, float height, uint rgb)
    {
        // Colours come as plain RGB with alpha 0, so full alpha is added or nothing would show.
        using var paint = new SKPaint { IsAntialias = true, Color = 0xff000000 | rgb };
        canvas.DrawRect(x, y, width, height, paint);
    }

    private static void Disc(SKCanvas canvas, float x, float y, float radius, uint rgb)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = 0xff000000 | rgb };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Draws words around a centre, stretched to that width and height.</summary>
    private static void Words(SKCanvas canvas, string text, float x, float y, float width, float height, uint rgb)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = 0xff000000 | rgb };
        using var font = FontFace.Bold.Font(height / FontFace.CapHeight, 1, 0);
        // Measured before it is stretched: a text 80 wide that should fill 104 gets 1.3. The text
        // must have some width, since it divides.
        font.ScaleX = width / font.MeasureText(text);
        // Skia wants the baseline, which lies half a capital's height below the centre.
        canvas.DrawText(text, x, y + height / 2, SKTextAlign.Center, font, paint);
    }
}
