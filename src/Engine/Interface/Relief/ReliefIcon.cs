using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// A small picture as a stack of relief shapes in a box of 64 units, the lowest first. All of it gets one dark outline,
/// and every shape throws a soft shadow on those beneath it.
/// </summary>
public sealed class ReliefIcon
{
    public const float Box = 64;

    /// <summary>The outline is drawn a second time this much lower.</summary>
    private const float Drop = 1.6f;

    private readonly List<(Outline Shape, ReliefPaint Paint)> parts = [];

    /// <summary>The outline's colour; null for icons that glow and have no outline.</summary>
    public Color? Ink { get; init; } = Color.Rgb(0x0D0A0C);

    /// <summary>
    /// Leaves holes transparent. Otherwise the outline's colour fills them, which makes symbols stand out on any background.
    /// </summary>
    public bool Open { get; init; }

    public ReliefIcon Add(Outline shape, ReliefPaint paint)
    {
        parts.Add((shape, paint));
        return this;
    }

    /// <summary>Adds another icon, made smaller around the middle of the box and then moved.</summary>
    public ReliefIcon Add(ReliefIcon other, float scale = 1, float x = 0, float y = 0, float turn = 0)
    {
        foreach (var (shape, paint) in other.parts)
            parts.Add((shape.Scale(scale).Turn(turn).Move(x, y), paint with { Bevel = paint.Bevel * scale }));
        return this;
    }

    /// <summary>All shapes and paints as text: two icons with the same recipe look the same, so a build need not paint it again.</summary>
    public string Recipe => $"{Ink?.R} {Ink?.G} {Ink?.B} {Ink?.A} {Open} " +
        string.Join('\n', parts.Select(static part => $"{part.Shape.Path.FillType} {part.Shape.Path.ToSvgPathData()} {part.Paint}"));

    /// <summary>
    /// Draws into a cell of so many pixels; a wide one goes on to the left and right of the box.
    /// Small pictures get a relatively thicker outline: that is what keeps them readable.
    /// </summary>
    public SKBitmap Paint(int width, int height)
    {
        // Supersampled, because the relief is computed in whole pixels.
        int fine = height <= 48 ? 4 : height <= 96 ? 3 : 2;
        using var large = new SKBitmap(new SKImageInfo(width * fine, height * fine, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(large))
        {
            canvas.Clear();
            canvas.Scale(height * fine / Box);
            float outline = height < 40 ? 3.2f : height < 80 ? 2.6f : height < 170 ? 2.1f : 1.7f;
            Fit(canvas, outline, Box * width / height, Box / height);
            Draw(canvas, outline);
        }
        var small = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Average(large, small, fine);
        return small;
    }

    /// <summary>Fits the icon and its outline into the cell, leaving a one-pixel border to the next cell.</summary>
    private void Fit(SKCanvas canvas, float outline, float width, float pixel)
    {
        var all = parts[0].Shape.Bounds;
        foreach (var (shape, _) in parts) all.Union(shape.Bounds);
        all.Inflate(outline, outline);
        all.Bottom += Drop;
        float scale = Math.Min(1, Math.Min((width - 2.5f * pixel) / all.Width, (Box - 2.5f * pixel) / all.Height));
        // Keep the icon at its designed position, moving it only as far as needed to fit.
        float x = Place(width, all.Left + (width - Box) / 2, all.Width), y = Place(Box, all.Top, all.Height);
        canvas.Translate(x - all.Left * scale, y - all.Top * scale);
        canvas.Scale(scale);

        float Place(float room, float at, float length)
        {
            float free = room - length * scale, wanted = at + length * (1 - scale) / 2;
            return Math.Clamp(wanted, 1.25f * pixel, Math.Max(1.25f * pixel, free - 1.25f * pixel));
        }
    }

    public void Draw(SKCanvas canvas, float outline)
    {
        if (Ink is { } ink) DrawOutline(canvas, outline, ink);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.55f);
        using var shadow = new SKPaint { IsAntialias = true, Color = new SKColor(0, 0, 0, 158), MaskFilter = blur };
        var beneath = Outline.Empty;
        foreach (var (shape, paint) in parts)
        {
            if (!beneath.Path.IsEmpty)
            {
                canvas.Save();
                canvas.ClipPath(beneath.Path, SKClipOperation.Intersect, true);
                canvas.Translate(0.5f, 1.1f);
                canvas.DrawPath(shape.Path, shadow);
                canvas.Restore();
            }
            Relief.Draw(canvas, shape, paint);
            beneath += shape;
        }
    }

    private void DrawOutline(SKCanvas canvas, float width, Color ink)
    {
        using var pen = new SKPaint
        {
            IsAntialias = true,
            Style = Open ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill,
            StrokeWidth = 2 * width,
            StrokeJoin = SKStrokeJoin.Round,
            Color = new SKColor((byte)(ink.R * 255), (byte)(ink.G * 255), (byte)(ink.B * 255)),
        };
        for (float down = Drop; down >= 0; down -= Drop)
            foreach (var (shape, _) in parts)
            {
                canvas.Save();
                canvas.Translate(0, down);
                canvas.DrawPath(shape.Path, pen);
                canvas.Restore();
            }
    }

    private static unsafe void Average(SKBitmap large, SKBitmap small, int fine)
    {
        byte* from = (byte*)large.GetPixels(), to = (byte*)small.GetPixels();
        int half = fine * fine / 2;
        for (int y = 0; y < small.Height; y++)
            for (int x = 0; x < small.Width; x++)
                for (int channel = 0; channel < 4; channel++)
                {
                    int sum = half;
                    for (int i = 0; i < fine; i++)
                        for (int j = 0; j < fine; j++)
                            sum += from[(y * fine + i) * large.RowBytes + (x * fine + j) * 4 + channel];
                    to[y * small.RowBytes + x * 4 + channel] = (byte)(sum / (fine * fine));
                }
    }
}
