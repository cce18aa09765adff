using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;
using static Sorvik.Content.PaintMap;

namespace Sorvik.Content;

/// <summary>
/// Draws a pattern on the reference car, in metres from the tail and the sill (on top, from the centre line).
/// The result is a mask for a paint's second, third and fourth colour, so that one pattern serves many paints.
/// </summary>
internal sealed class PatternBrush : IDisposable
{
    /// <summary>Which of the paint's colours is drawn; later ones cover earlier ones.</summary>
    public enum Ink { Second, Third, Fourth }

    public const int Size = 768;

    private readonly SKBitmap bitmap = new(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
    private readonly SKCanvas canvas;

    public PatternBrush()
    {
        canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
    }

    /// <summary>The finished picture in four channels; the last is unused.</summary>
    public byte[] Pixels => bitmap.Bytes;

    /// <summary>The same for the pack: most patterns need only two channels.</summary>
    public (PixelFormat Format, byte[] Pixels) Finish()
    {
        byte[] all = Pixels;
        for (int i = 2; i < all.Length; i += 4)
            if (all[i] != 0) return (PixelFormat.Rgba8, all);
        var two = new byte[all.Length / 2];
        for (int i = 0; i < two.Length; i += 2) (two[i], two[i + 1]) = (all[i * 2], all[i * 2 + 1]);
        return (PixelFormat.Rg8, two);
    }

    public void Dispose()
    {
        canvas.Dispose();
        bitmap.Dispose();
    }

    public void Draw(Area area, Ink ink, SKPath shape)
    {
        using var brush = new SKPaint
        {
            Color = ink switch { Ink.Second => new SKColor(255, 0, 0), Ink.Third => new SKColor(0, 255, 0), _ => new SKColor(0, 0, 255) },
            BlendMode = SKBlendMode.Plus,
            IsAntialias = true,
        };
        canvas.Save();
        Enter(area);
        canvas.DrawPath(shape, brush);
        canvas.Restore();
    }

    public void Draw(Area area, Ink ink, Action<SKPathBuilder> build)
    {
        using var path = Path(build);
        Draw(area, ink, path);
    }

    public void Shape(Area area, Ink ink, params ReadOnlySpan<Vector2> points)
    {
        var corners = Array.ConvertAll(points.ToArray(), point => new SKPoint(point.X, point.Y));
        Draw(area, ink, path => path.AddPoly(corners, true));
    }

    public static SKPath Path(Action<SKPathBuilder> build)
    {
        using var builder = new SKPathBuilder();
        build(builder);
        return builder.Detach();
    }

    public void Box(Area area, Ink ink, float left, float low, float right, float high) =>
        Shape(area, ink, new(left, low), new(right, low), new(right, high), new(left, high));

    /// <summary>A band along the whole car, seen from above and at both ends: from x to x, on the right and on the left.</summary>
    public void Stripe(Ink ink, float from, float to, float start = -1, float end = Length + 1)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Box(Area.Top, ink, start, side * from, end, side * to);
            if (end > Length) Box(Area.Nose, ink, side * from, -1, side * to, 2);
            if (start < 0) Box(Area.Tail, ink, side * from, -1, side * to, 2);
        }
    }

    /// <summary>Paints wherever a field on the reference car is above 0. The field's steepness makes the edge soft or sharp.</summary>
    public void Field(Ink ink, Func<Vector3, float> field)
    {
        unsafe
        {
            byte* pixels = (byte*)bitmap.GetPixels();
            Parallel.For(0, Size, y =>
            {
                for (int x = 0; x < Size; x++)
                {
                    float share = Math.Clamp(field(OnModel(new Vector2(x + 0.5f, y + 0.5f) / Size)) * 24 + 0.5f, 0, 1);
                    byte* channel = pixels + (y * Size + x) * 4 + (int)ink;
                    *channel = (byte)Math.Max(*channel, share * 255);
                }
            });
        }
    }

    /// <summary>Sets the canvas's transform to the metres of an area.</summary>
    private void Enter(Area area)
    {
        var (from, size) = Bounds(area);
        (from, size) = (from * Size, size * Size);
        var metres = area switch
        {
            Area.Side => new Vector2(Length, Height),
            Area.Top => new Vector2(Length, Width),
            _ => new Vector2(Width, Height),
        };
        // The border is painted too, because it shows in the mipmaps.
        const float Border = 0.006f * Size;
        canvas.ClipRect(new SKRect(from.X - Border, from.Y - Border, from.X + size.X + Border, from.Y + size.Y + Border));
        canvas.Translate(from.X, from.Y + size.Y);
        canvas.Scale(size.X / metres.X, -size.Y / metres.Y);
        if (area == Area.Top) canvas.Translate(0, Width / 2);
        if (area is Area.Nose or Area.Tail) canvas.Translate(Width / 2, 0);
    }
}
