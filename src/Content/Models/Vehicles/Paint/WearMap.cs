using System.Numerics;
using SkiaSharp;
using static Sorvik.Content.PaintMap;

namespace Sorvik.Content;

/// <summary>
/// The order in which wear appears, the same for all cars: red is rust, green chipped paint, blue dust, and alpha the blood of a drive.
/// Each paint sets how far the wear has advanced; pixels with higher values show it first.
/// </summary>
internal static class WearMap
{
    public const int Size = 1024;

    public static byte[] Draw()
    {
        var pixels = new byte[Size * Size * 4];
        var blood = Blood();
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                var p = OnModel(new Vector2(x + 0.5f, y + 0.5f) / Size);
                float a = Spread(p, 1.1f, 1), b = Spread(p, 5, 2), c = Spread(p, 18, 3);
                float low = Math.Clamp(1 - p.Y / 0.35f, 0, 1);
                int at = (y * Size + x) * 4;
                pixels[at] = Byte(0.56f * a + 0.36f * b + 0.08f * c + 0.12f * low);
                pixels[at + 1] = Byte(0.55f * b + 0.45f * c);
                // Dust gathers low down, where the wheels throw it, and on level surfaces.
                pixels[at + 2] = Byte(0.75f * low + (OnTop(y) ? 0.22f : 0.10f) + 0.35f * (b - 0.5f) + 0.2f * (c - 0.5f));
                pixels[at + 3] = blood[y * Size + x];
            }
        });
        return pixels;
    }

    private static bool OnTop(int y) => y > Size * Bounds(Area.Top).From.Y && y < Size * Bounds(Area.Nose).From.Y;

    private static float Spread(Vector3 p, float cells, int seed) => 0.5f + 0.75f * SpaceNoise.Layers(p * cells, 3, seed * 10);

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255);

    /// <summary>Splashes with drops and streaks behind them. Those at the nose come first.</summary>
    private static byte[] Blood()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Gray8));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        var random = new Engine.Rng(31);
        for (int i = 0; i < 420; i++)
        {
            var area = (Area)random.Range(0, 3);
            var (from, size) = Bounds(area);
            float ahead = 1 - random.Value * random.Value * 0.9f, up = random.Value;
            var at = (from + new Vector2(area == Area.Nose ? up : ahead,
                area == Area.Nose ? random.Value : 1 - up * (area == Area.Side ? 0.62f : 1)) * size) * Size;
            float first = Math.Clamp((area == Area.Nose ? 1 : ahead) - random.Range(0f, 0.55f), 0.06f, 1),
                radius = random.Range(2f, 13f) * (0.4f + 0.6f * first);
            using var brush = new SKPaint { Color = Gray(first), BlendMode = SKBlendMode.Lighten, IsAntialias = true };
            canvas.Save();
            canvas.ClipRect(new SKRect(from.X * Size, from.Y * Size, (from.X + size.X) * Size, (from.Y + size.Y) * Size));
            canvas.DrawCircle(at.X, at.Y, radius, brush);
            for (int k = 0; k < 7; k++)
            {
                // The wind carries the small drops back.
                float way = radius * random.Range(1.1f, 4.5f), side = random.Range(-1f, 1f) * radius * 1.6f,
                    drop = radius * random.Range(0.08f, 0.3f);
                if (area == Area.Nose) canvas.DrawCircle(at.X + side * 1.5f, at.Y + way - radius * 2, drop, brush);
                else canvas.DrawOval(at.X - way, at.Y + side * 0.6f, drop * 2.6f, drop, brush);
            }
            canvas.Restore();
        }
        return bitmap.Bytes;

        static SKColor Gray(float value) => new((byte)(value * 255), (byte)(value * 255), (byte)(value * 255));
    }
}
