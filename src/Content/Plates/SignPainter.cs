using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Stencils a rank and a name on a road sign, in black.</summary>
internal static class SignPainter
{
    private const float Edge = 12;

    public static void Paint(SignText sign, SKCanvas canvas)
    {
        Write(canvas, sign, sign.Rank, 76, 68);
        Write(canvas, sign, sign.Name, 46, 122);
    }

    /// <summary>A long name is condensed to fit the sign.</summary>
    private static void Write(SKCanvas canvas, SignText sign, string text, float size, float baseLine)
    {
        using var paint = new SKPaint { Color = new SKColor(0x1A, 0x11, 0x08), IsAntialias = true };
        using var font = FontFace.Bold.Font(size, 0.8f, 0);
        font.ScaleX *= Math.Min(1, (sign.Width - 2 * Edge) / Math.Max(font.MeasureText(text), 1));
        canvas.DrawText(text, sign.Width / 2, baseLine, SKTextAlign.Center, font, paint);
    }
}
