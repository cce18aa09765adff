using System.Numerics;
using SkiaSharp;

namespace Sorvik.Content;

/// <summary>A picture under construction: computed pixel by pixel, and drawn on with lines, shapes and letters.</summary>
public sealed class Sheet(int width, int height)
{
    public int Width => width;
    public int Height => height;

    /// <summary>
    /// Red, green, blue, alpha from 0 to 1, not premultiplied, the top row first. Values are clamped when converted to bytes.
    /// </summary>
    public readonly Vector4[] Pixels = new Vector4[width * height];

    /// <summary>Computes every pixel from its position (0 to 1, y down) and its current colour, in parallel.</summary>
    public Sheet Paint(Func<Vector2, Vector4, Vector4> color)
    {
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                ref var pixel = ref Pixels[y * width + x];
                pixel = color(new Vector2((x + 0.5f) / width, (y + 0.5f) / height), pixel);
            }
        });
        return this;
    }

    /// <summary>Draws on an empty sheet of the same size, as a mask or a stencil for <see cref="Paint"/>.</summary>
    public Sheet Drawn(Action<SKCanvas> draw)
    {
        var sheet = new Sheet(width, height);
        var format = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(format);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }
        var bytes = bitmap.GetPixelSpan();
        for (int i = 0; i < sheet.Pixels.Length; i++)
        {
            var color = new Vector4(bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) / 255;
            sheet.Pixels[i] = color.W > 0 ? new Vector4(color.X / color.W, color.Y / color.W, color.Z / color.W, color.W) : Vector4.Zero;
        }
        return sheet;
    }

    public Vector4 At(Vector2 place)
    {
        int x = Math.Clamp((int)(place.X * width), 0, width - 1), y = Math.Clamp((int)(place.Y * height), 0, height - 1);
        return Pixels[y * width + x];
    }

    /// <summary>Four bytes a pixel, as the pack takes them.</summary>
    public byte[] ToBytes()
    {
        var bytes = new byte[Pixels.Length * 4];
        for (int i = 0; i < Pixels.Length; i++)
        {
            var color = Vector4.Clamp(Pixels[i], Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
            (bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) =
                ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
        }
        return bytes;
    }
}
