using System.Numerics;
using SkiaSharp;

namespace Sorvik.Content;

/// <summary>
/// Scratches and dirt for bare metal, tiling: red and green decide where edges are worn bright, blue where dirt sits, alpha where blood
/// does.
/// </summary>
internal static class GrungeMap
{
    public const int Size = 256;

    public static byte[] Draw()
    {
        var pixels = new byte[Size * Size * 4];
        var blood = Blood();
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                var p = new Vector2(x + 0.5f, y + 0.5f) / Size;
                int at = (y * Size + x) * 4;
                pixels[at] = Byte(TileNoise.Layers(p, 4, 4, 1), 0.9f);
                pixels[at + 1] = Byte(TileNoise.Layers(p, 13, 3, 2), 0.9f);
                pixels[at + 2] = Byte(TileNoise.Layers(p, 6, 3, 3), 1.1f);
                pixels[at + 3] = blood[y * Size + x];
            }
        });
        return pixels;
    }

    /// <summary>Drops of every size, each with a few small ones behind it. Bright ones come first.</summary>
    private static byte[] Blood()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Gray8));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        var random = new Engine.Rng(47);
        for (int i = 0; i < 70; i++)
        {
            float x = random.Value * Size, y = random.Value * Size, size = 1.5f + 7.5f * MathF.Pow(random.Value, 3);
            byte first = (byte)random.Range(110, 255);
            using var brush = new SKPaint { Color = new SKColor(first, first, first), BlendMode = SKBlendMode.Lighten, IsAntialias = true };
            Drop(x, y, size, size * random.Range(0.7f, 1));
            for (int k = 0; k < 5; k++)
            {
                float small = size * random.Range(0.12f, 0.35f);
                Drop(x + size * random.Range(-3f, 3f), y - size * random.Range(1f, 3.5f), small, small * random.Range(1f, 2.2f));
            }

            // The picture tiles, so what crosses an edge comes in again at the other.
            void Drop(float x, float y, float wide, float high)
            {
                for (int tile = 0; tile < 9; tile++)
                    canvas.DrawOval(x + (tile % 3 - 1) * Size, y + (tile / 3 - 1) * Size, wide, high, brush);
            }
        }
        return bitmap.Bytes;
    }

    private static byte Byte(float noise, float strength) => (byte)(Math.Clamp(0.5f + noise * strength, 0, 1) * 255);
}
