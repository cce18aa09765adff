/*
 * Paints a map in four layers: opaque land and water, roads, place names with pencil marks, and
 * the shading of the folds. The terrain comes from a noise field that is read from a random
 * corner, and Names reads the same field at the same corner to keep labels out of the water. One
 * generator, seeded by the chapter, serves the corner, the roads and the names in turn, so a
 * chapter gives the same map each time for a given plate size.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>A worn paper map: contour lines, water, roads, deserted places, and red pencil marks.</summary>
internal static class MapPainter
{
    /// <summary>
    /// Names are taken in sequence from a random start, so none repeats until a map has more than
    /// these 16.
    /// </summary>
    private static readonly string[] places =
    [
        "DRY LAKE", "OLD MILL", "SALT FLATS", "HOLLOW", "CROWS END", "FORT RUST", "PIT 9", "BLACKWELL",
        "MERCY", "GALLOWS PASS", "TINHOLD", "LAST GAS",
        "WIDOW HILL", "NORTH QUARRY", "BARROW", "SUMP",
    ];

    /// <summary>Land and water of each chapter.</summary>
    private static readonly (uint Low, uint High, uint Water)[] colors =
        [(0x8A7A54, 0xB49A66, 0x3A6A72), (0x7A5030, 0xA8764A, 0x2A5A62), (0x5A6644, 0x8A9060, 0x2E5A6E), (0x4E5260, 0x7C8090, 0x2A3E58)];

    public static void Paint(MapPlate plate, SKCanvas canvas)
    {
        // The order of draws matters: one more random number in Roads would move each label and
        // change the names. Land takes no random numbers, so it can change freely.
        var random = new Rng(plate.Chapter * 17 + 3);
        var corner = new SKPoint(random.Range(0f, 512f), random.Range(0f, 512f));
        Land(plate, canvas, corner);
        Roads(plate, canvas, random);
        Names(plate, canvas, random, corner);
        Folds(plate, canvas);
    }

    /// <summary>Steps of the noise for each unit.</summary>
    private const float Detail = 0.31f;

    /// <summary>
    /// Noise below this level is water. Land and Names both use it, so that the labels agree with
    /// the painted shore.
    /// </summary>
    private const float Shore = 0.34f;

    private static unsafe void Land(MapPlate plate, SKCanvas canvas, SKPoint corner)
    {
        // Half the resolution is enough for paper, and only the rows that this canvas shows.
        var visible = canvas.LocalClipBounds;
        // Bitmap rows are two plate units high. With a clip from 400 to 600 on a plate 1000 high,
        // first is 199 and rows is 103, so the bitmap covers 398 to 604. The margin gives the
        // linear filter neighbours at the edges of the clip.
        int columns = Math.Max(2, (int)plate.Width / 2), first = Math.Max(0, (int)(visible.Top / 2) - 1);
        int rows = Math.Min((int)plate.Height / 2 + 1, (int)(visible.Bottom / 2) + 2) - first;
        if (rows <= 0) return;
        using var bitmap = new SKBitmap(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Opaque));
        // The second remainder makes negative chapters valid too: -1 gives the last colours.
        var (low, high, water) = colors[(plate.Chapter % colors.Length + colors.Length) % colors.Length];
        Color lowland = Color.Rgb(low), highland = Color.Rgb(high), sea = Color.Rgb(water);
        uint* to = (uint*)bitmap.GetPixels();
        // Index 0 holds the sample left of the bitmap, so that the first column has a left
        // neighbour. The loop likewise starts at row -1, which only fills the row above the first;
        // after that the two arrays swap places instead of being copied.
        float[] above = new float[columns + 1], here = new float[columns + 1];
        for (int y = -1; y < rows; y++)
        {
            (above, here) = (here, above);
            // Adding first ties each row to its place on the plate, so the terrain stays put when
            // the clip moves. One bitmap pixel is two units, hence twice the Detail.
            NoiseField.Soft.Row(here, corner.X - 2 * Detail, corner.Y + (first + y) * 2 * Detail, 2 * Detail);
            if (y < 0) continue;
            for (int x = 0; x < columns; x++)
            {
                float level = here[x + 1], left = here[x], up = above[x + 1];
                // Water gets lighter towards the shore. Land is lit by its slope: where the level
                // is 0.5 and both neighbours are 0.49, the difference of 0.02 times 9 makes it 18%
                // brighter; a slope the other way darkens it.
                var color = level < Shore
                    ? sea * (0.8f + level)
                    : Color.Lerp(lowland, highland, (level - Shore) * 2.2f) * (1 + (2 * level - left - up) * 9);
                // A contour line at every sixteenth of the height, and a dark line along the shore.
                if (level < Shore != left < Shore || level < Shore != up < Shore) color *= 0.45f;
                else if (level >= Shore && ((int)(level * 16) != (int)(left * 16) || (int)(level * 16) != (int)(up * 16))) color *= 0.8f;
                to[y * columns + x] = Pack.Unit(color.R, color.G, color.B, 1);
            }
        }
        canvas.DrawBitmap(bitmap, SKRect.Create(0, first * 2, columns * 2 + 1, rows * 2), new SKSamplingOptions(SKFilterMode.Linear));
    }

    private static void Roads(MapPlate plate, SKCanvas canvas, Rng random)
    {
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        for (int i = 0; i < 9; i++)
        {
            // Three of the nine roads run down and six run across. Roads 0, 4 and 8 are main
            // roads.
            bool across = i % 3 != 0, main = i % 4 == 0;
            using var builder = new SKPathBuilder();
            // Roads start 20 units outside the plate and go on until they are as far past it,
            // which keeps their round ends out of sight.
            float x = across ? -20 : random.Range(0, plate.Width), y = across ? random.Range(0, plate.Height) : -20;
            var heading = across ? new SKPoint(60, 0) : new SKPoint(0, 60);
            builder.MoveTo(x, y);
            while (x < plate.Width + 20 && y < plate.Height + 20)
            {
                // Each bend goes on in the direction in which the last one ended.
                float step = random.Range(130f, 280f), bend = random.Range(-100f, 100f);
                var end = across ? new SKPoint(x + step, y + bend) : new SKPoint(x + bend, y + step);
                // The curve arrives along this vector, and the next one leaves along it, so there
                // is no kink at the joint.
                var next = across ? new SKPoint(60, random.Range(-35f, 35f)) : new SKPoint(random.Range(-35f, 35f), 60);
                builder.CubicTo(new SKPoint(x + heading.X, y + heading.Y), new SKPoint(end.X - next.X, end.Y - next.Y), end);
                (x, y, heading) = (end.X, end.Y, next);
            }
            using var road = builder.Detach();
            // The wide dark stroke goes first and the narrow coloured one on top, which leaves an
            // edge of 1.5 units on a main road and 1 on the others.
            pen.StrokeWidth = main ? 6 : 3.5f;
            pen.Color = new SKColor(0x2A, 0x1C, 0x12, 200);
            canvas.DrawPath(road, pen);
            pen.StrokeWidth = main ? 3 : 1.5f;
            pen.Color = main ? new SKColor(0xD8, 0x9A, 0x30) : new SKColor(0x9A, 0x84, 0x60);
            canvas.DrawPath(road, pen);
        }
    }

    private static void Names(MapPlate plate, SKCanvas canvas, Rng random, SKPoint corner)
    {
        using var font = FontFace.SemiBold.Font(17, 0.9f, 0);
        using var inkPen = new SKPaint { IsAntialias = true, Color = new SKColor(0x20, 0x14, 0x0C, 150) };
        using var pencil = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 3,
            StrokeCap = SKStrokeCap.Round,
            Color = new SKColor(0xC0, 0x2A, 0x1C, 170)
        };
        // Cells are at least 300 by 190 units, except on a smaller plate, which still gets one. A
        // plate of 1200 by 760 has 16.
        int columns = Math.Max(1, (int)(plate.Width / 300)), rows = Math.Max(1, (int)(plate.Height / 190)),
            next = random.Range(0, places.Length);
        for (int i = 0; i < columns * rows; i++)
        {
            // The place stays in the left half of its cell, to leave room for the name on its
            // right. The water test looks there too, 90 units along.
            float x = (i % columns + random.Range(0.1f, 0.5f)) * plate.Width / columns,
                y = (i / columns + random.Range(0.25f, 0.8f)) * plate.Height / rows;
            // Don't put place names in the water.
            if (NoiseField.Soft.At(corner.X + x * Detail, corner.Y + y * Detail) < Shore + 0.03f ||
                NoiseField.Soft.At(corner.X + (x + 90) * Detail, corner.Y + y * Detail) < Shore)
                continue;
            // The counter moves on only for places on land, so skipped cells don't use up names.
            string name = places[next++ % places.Length];
            canvas.DrawCircle(x, y - 6, 3.5f, inkPen);
            float at = x + 10;
            // Names on maps are letter-spaced.
            foreach (char letter in name)
            {
                string one = letter.ToString();
                canvas.DrawText(one, at, y, SKTextAlign.Left, font, inkPen);
                at += font.MeasureText(one) + 3;
            }
            // A fifth of the names are circled, and 15% of the rest, 12% in all, are crossed out.
            // The oval relies on the loop having left at the end of the name.
            if (random.Chance(0.2f)) canvas.DrawOval((x + at) / 2, y - 6, (at - x) / 2 + 14, 22, pencil);
            else if (random.Chance(0.15f))
            {
                canvas.DrawLine(x - 12, y - 18, x + 14, y + 8, pencil);
                canvas.DrawLine(x + 12, y - 20, x - 14, y + 9, pencil);
            }
        }
    }

    private static void Folds(MapPlate plate, SKCanvas canvas)
    {
        const float width = 274;
        using var paint = new SKPaint();
        for (float x = width; x < plate.Width; x += width)
        {
            // Shadow turns to highlight within 2% of the gradient around the middle, which reads
            // as a crease. Both ends are transparent, so the strip has no visible border.
            using var fold = SKShader.CreateLinearGradient(new SKPoint(x - 30, 0), new SKPoint(x + 30, 0),
                [new SKColor(0, 0, 0, 0), new SKColor(0, 0, 0, 60), new SKColor(255, 255, 255, 46), new SKColor(255, 255, 255, 0)],
                [0, 0.49f, 0.51f, 1], SKShaderTileMode.Clamp);
            paint.Shader = fold;
            canvas.DrawRect(x - 30, 0, 60, plate.Height, paint);
        }
        using var across = SKShader.CreateLinearGradient(new SKPoint(0, plate.Height / 2 - 24), new SKPoint(0, plate.Height / 2 + 24),
            [new SKColor(0, 0, 0, 0), new SKColor(0, 0, 0, 44), new SKColor(255, 255, 255, 30), new SKColor(255, 255, 255, 0)],
            [0, 0.49f, 0.51f, 1], SKShaderTileMode.Clamp);
        paint.Shader = across;
        canvas.DrawRect(0, plate.Height / 2 - 24, plate.Width, 48, paint);
    }
}
