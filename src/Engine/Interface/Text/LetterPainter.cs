using System.Runtime.InteropServices;
using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// Draws one letter of a style at one size: the letter itself, and what lies beneath all letters of the word (outline or shadow).
/// Two pictures, because the outline of a letter must not cover the one before it.
/// </summary>
internal sealed class LetterPainter(TextStyle style, float size, float unit) : IDisposable
{
    /// <summary>Premultiplied pixels whose top left corner is at (X, Y) from the pen position on the base line, y down.</summary>
    public readonly record struct Drawn(int X, int Y, int Width, int Height, byte[] Pixels);

    private readonly Dictionary<int, SKFont> fonts = [];

    public void Dispose()
    {
        foreach (var font in fonts.Values) font.Dispose();
    }

    /// <summary>Call this on the main thread before the glyph is painted on another.</summary>
    public void OpenFont(int glyph)
    {
        int number = FontFace.FontOf(glyph);
        if (!fonts.ContainsKey(number)) fonts[number] = style.Face.Font(number, size, style.NarrowOf(glyph), style.Slant);
    }

    /// <summary><paramref name="shift"/> is the pen's sub-pixel offset to the right.</summary>
    public (Drawn? Under, Drawn? Over) Paint(int glyph, float shift)
    {
        int number = FontFace.FontOf(glyph);
        // How much strokes are thickened. Not those of system fonts: the many strokes of a Han letter would run together.
        float weight = number == 0 ? style.Weight * size : 0;
        using var drawn = fonts[number].GetGlyphPath((ushort)glyph);
        if (drawn == null || drawn.IsEmpty) return (null, null);
        var letter = new Outline(drawn).Move(shift, 0);
        return (style.HasUnder ? PaintUnder(letter, weight) : null, PaintOver(letter, weight));
    }

    private Drawn PaintUnder(Outline letter, float weight)
    {
        float pen = style.Outline * size + style.OutlineUnits * unit;
        if (pen > 0)
        {
            pen += weight;
            float drop = style.Drop * size;
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = pen,
                StrokeJoin = SKStrokeJoin.Round,
                Color = SKColors.White,
            };
            return Draw(letter, pen / 2 + 1, drop, canvas =>
            {
                canvas.DrawPath(letter.Path, paint);
                if (drop <= 0) return;
                canvas.Translate(0, drop);
                canvas.DrawPath(letter.Path, paint);
            });
        }
        float fall = style.Shadow * size;
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Math.Max(0.3f, fall * 0.35f));
        using var soft = Pen(SKColors.White, weight);
        soft.MaskFilter = blur;
        return Draw(letter, fall + 1, fall, canvas =>
        {
            canvas.Translate(fall * 0.5f, fall);
            canvas.DrawPath(letter.Path, soft);
        });
    }

    private Drawn PaintOver(Outline letter, float weight)
    {
        float top = -FontFace.CapHeight * size;
        if (style.Relief is { } relief)
            return Draw(letter, 1 + weight, 0, canvas =>
                Relief.Draw(canvas, weight > 0 ? letter.Grow(weight / 2) : letter, relief with { Bevel = relief.Bevel * size },
                    new SKRect(0, top, size, 0)));
        using var paint = Pen(Sk(style.Top), weight);
        using var filling = style.Wallpaper is { } wallpaper ? Tiles(wallpaper) : Blend(top);
        paint.Shader = filling;
        return Draw(letter, 1 + weight, 0, canvas => canvas.DrawPath(letter.Path, paint));
    }

    /// <summary>A gradient that changes quickly around the middle, as on polished metal. Null for a single colour.</summary>
    private SKShader? Blend(float top)
    {
        SKPoint from = new(0, top), to = new(0, 0);
        if (style.Center is { } center)
            return SKShader.CreateLinearGradient(from, to, [Sk(style.Top), Sk(center), Sk(style.Bottom)], SKShaderTileMode.Clamp);
        return style.Top == style.Bottom ? null : SKShader.CreateLinearGradient(from, to,
            [Sk(style.Top), Sk(Color.Lerp(style.Top, style.Bottom, 0.3f)), Sk(Color.Lerp(style.Top, style.Bottom, 0.75f)),
                Sk(style.Bottom)],
            [0, 0.47f, 0.55f, 1], SKShaderTileMode.Clamp);
    }

    private SKShader Tiles(Picture picture)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
            picture.Pixels);
        var scale = SKMatrix.CreateScale(size / style.WallpaperTiling.X / picture.Width, size / style.WallpaperTiling.Y / picture.Height);
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), scale);
    }

    private static SKPaint Pen(SKColor color, float weight) => new()
    {
        IsAntialias = true,
        Color = color,
        StrokeWidth = weight,
        StrokeJoin = SKStrokeJoin.Round,
        Style = weight > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
    };

    private static Drawn Draw(Outline letter, float margin, float below, Action<SKCanvas> paint)
    {
        var area = letter.Bounds;
        area.Inflate(margin, margin);
        area.Bottom += below;
        var box = SKRectI.Ceiling(area, true);
        var pixels = new byte[box.Width * box.Height * 4];
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var surface = SKSurface.Create(new SKImageInfo(box.Width, box.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
                pin.AddrOfPinnedObject(), box.Width * 4);
            surface.Canvas.Translate(-box.Left, -box.Top);
            paint(surface.Canvas);
        }
        finally
        {
            pin.Free();
        }
        return new Drawn(box.Left, box.Top, box.Width, box.Height, pixels);
    }

    private static SKColor Sk(Color color) => new((byte)(color.R * 255 + 0.5f), (byte)(color.G * 255 + 0.5f), (byte)(color.B * 255 + 0.5f));
}
