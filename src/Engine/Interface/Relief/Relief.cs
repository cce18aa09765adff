using System.Runtime.InteropServices;
using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// Turns any shape into a lit, bevelled, worn object. Nothing of the interface is drawn flat: icons, plates, titles and
/// rivets are all stacks of such shapes. It may run on any thread.
/// </summary>
public sealed class Relief
{
    // Light falls from the top left, always; the flat parts see it at LightZ.
    private const float LightX = -0.47f, LightY = -0.70f, LightZ = 0.538f;

    [ThreadStatic]
    private static Relief? own;

    private readonly HeightMap map = new();
    private byte[] mask = [];
    private uint[] pixels = [];
    private readonly float[][] noise = new float[6][];
    private float[] bandSin = [], bandCos = [];

    private Relief() { }

    /// <summary>
    /// Draws the shape on the canvas as it is scaled and moved now. <paramref name="frame"/> is the part over which the material
    /// runs from light to dark; letters of one word share it. Without one it is the shape itself.
    /// </summary>
    public static void Draw(SKCanvas canvas, Outline shape, ReliefPaint paint, SKRect? frame = null) =>
        (own ??= new Relief()).Paint(canvas, shape, paint, frame);

    private void Paint(SKCanvas canvas, Outline shape, ReliefPaint paint, SKRect? frame)
    {
        var matrix = canvas.TotalMatrix;
        float scale = MathF.Sqrt(MathF.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        using var path = new SKPath();
        shape.Path.Transform(in matrix, path);
        if (path.IsEmpty || scale <= 0) return;
        var area = SKRectI.Ceiling(path.TightBounds);
        // One empty pixel on all sides: there the shape ends.
        area.Inflate(2, 2);
        int width = area.Width, lines = area.Height;
        FillMask(path, area);

        float bevel = paint.Bevel * scale;
        float reach = Math.Max(bevel + 2, paint.Wear == null ? 0 : 42 * scale);
        map.Build(mask, width, lines, bevel, paint.Roundness, (int)MathF.Ceiling(reach));
        if (pixels.Length < width * lines) pixels = new uint[width * lines];
        var light = matrix.MapRect(frame ?? shape.Bounds);
        Shade(paint, area, light, scale);

        var format = new SKImageInfo(width, lines, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var image = SKImage.FromPixels(format, pin.AddrOfPinnedObject());
            canvas.Save();
            canvas.ResetMatrix();
            canvas.DrawImage(image, area.Left, area.Top, SKSamplingOptions.Default);
            canvas.Restore();
        }
        finally
        {
            pin.Free();
        }
    }

    private void FillMask(SKPath path, SKRectI area)
    {
        int size = area.Width * area.Height;
        if (mask.Length < size) mask = new byte[size];
        Array.Clear(mask, 0, size);
        var pin = GCHandle.Alloc(mask, GCHandleType.Pinned);
        try
        {
            var format = new SKImageInfo(area.Width, area.Height, SKColorType.Alpha8, SKAlphaType.Premul);
            using var surface = SKSurface.Create(format, pin.AddrOfPinnedObject(), area.Width);
            using var fill = new SKPaint { IsAntialias = true, Color = SKColors.Black };
            surface.Canvas.Translate(-area.Left, -area.Top);
            surface.Canvas.DrawPath(path, fill);
        }
        finally
        {
            pin.Free();
        }
    }

    private void Shade(ReliefPaint paint, SKRectI area, SKRect light, float scale)
    {
        int width = area.Width, lines = area.Height;
        PrepareRows(paint, width, area.Left, light);
        var height = map.Height;
        var ramp = paint.Ramp.Table;
        float step = 1 / scale;
        for (int y = 0; y < lines; y++)
        {
            int start = y * width;
            float v = Math.Clamp((area.Top + y + 0.5f - light.Top) / Math.Max(1, light.Height), 0, 1);
            float rowTone = paint.Face + paint.Gradient * (0.5f - v);
            float bandPhase = 7.5f * 1.2f * v + 1, bandA = MathF.Cos(bandPhase), bandB = MathF.Sin(bandPhase);
            if (paint.Wear != null || paint.Grain > 0) SampleNoise(paint, width, (area.Left + 0.5f) * step, (area.Top + y + 0.5f) * step, step);
            for (int x = 0; x < width; x++)
            {
                int i = start + x;
                int alpha = mask[i];
                if (alpha == 0)
                {
                    pixels[i] = 0;
                    continue;
                }
                float nx = 0, ny = 0, nz = 1, tone = rowTone, shine = 0, bounce = 0;
                float slopeX = height[i - 1] - height[i + 1], slopeY = height[i - width] - height[i + width];
                if (slopeX != 0 || slopeY != 0)
                {
                    nz = 2 / MathF.Sqrt(slopeX * slopeX + slopeY * slopeY + 4);
                    (nx, ny) = (slopeX / 2 * nz, slopeY / 2 * nz);
                    float lit = nx * LightX + ny * LightY + nz * LightZ;
                    tone += lit > LightZ ? (lit - LightZ) * (1 - paint.Face) / (1 - LightZ) : 0.62f * (lit - LightZ);
                    float mirrored = Math.Max(0, 2 * nz * lit - LightZ);
                    float m2 = mirrored * mirrored, m4 = m2 * m2, m8 = m4 * m4;
                    shine = m8 * m8 * m2 * paint.Shine * (1 - 0.75f * nz * nz);
                    bounce = Math.Max(0, 0.6f * nx + 0.55f * ny - 0.25f) * 0.34f;
                }
                if (paint.Metal)
                {
                    tone += 0.085f * (bandSin[x] * bandA + bandCos[x] * bandB) * nz;
                    if (nz < 1) tone += 0.10f * MathF.Sin(4 * nx + 6 * ny) * (1 - nz);
                }
                if (paint.Grain > 0) tone += 1.6f * paint.Grain * (noise[0][x] - 0.5f);

                float rust = 0, bare = 0;
                if (paint.Wear is { } wear) tone = Age(wear, tone, map.Distance[i] * step, x, out rust, out bare);
                int color = Ramp.Index(tone);
                float r = ramp[color], g = ramp[color + 1], b = ramp[color + 2];
                if (rust > 0)
                {
                    // Rust and bare metal keep the light of the place they lie in.
                    float dark = 0.45f + 0.9f * Math.Clamp(tone, 0, 1);
                    r += (0.698f * dark - r) * rust;
                    g += (0.329f * dark - g) * rust;
                    b += (0.165f * dark - b) * rust;
                    r += (0.663f * dark - r) * bare;
                    g += (0.690f * dark - g) * bare;
                    b += (0.702f * dark - b) * bare;
                }
                r += shine + bounce * 0.373f;
                g += shine * 0.97f + bounce * 0.490f;
                b += shine * 0.88f + bounce * 0.745f;
                pixels[i] = Pack(r, g, b, alpha);
            }
        }
    }

    /// <summary>Dirt in the middle, scratches everywhere, rust around bare metal along the edges: the ring of rust sells the paint.</summary>
    private float Age(Wear wear, float tone, float edge, int x, out float rust, out float bare)
    {
        float soft = noise[1][x];
        tone -= wear.Dirt * (0.22f * Smooth(0.45f, 0.8f, soft) + 0.16f * (noise[2][x] - 0.4f) + 0.13f * MathF.Exp(edge * (-1 / 14f)));
        tone += 0.28f * wear.Scratches * noise[3][x];
        float worn = wear.Edges * MathF.Exp(edge * (-1 / 5.5f)) + 0.55f * wear.Rust * Smooth(0.55f, 0.95f, soft)
            + 0.62f * (0.65f * noise[4][x] + 0.35f * noise[0][x]);
        rust = Smooth(0.70f, 0.78f, worn);
        bare = Smooth(0.86f, 0.92f, worn);
        return tone;
    }

    private void PrepareRows(ReliefPaint paint, int width, int left, SKRect light)
    {
        if (noise[0] == null || noise[0].Length < width)
            for (int i = 0; i < noise.Length; i++) noise[i] = new float[width];
        if (!paint.Metal) return;
        if (bandSin.Length < width) (bandSin, bandCos) = (new float[width], new float[width]);
        for (int x = 0; x < width; x++)
        {
            float phase = 7.5f * 0.7f * Math.Clamp((left + x + 0.5f - light.Left) / Math.Max(1, light.Width), 0, 1);
            (bandSin[x], bandCos[x]) = MathF.SinCos(phase);
        }
    }

    private void SampleNoise(ReliefPaint paint, int width, float x, float y, float step)
    {
        Noise.Fine.Row(noise[0].AsSpan(0, width), x * 3, y * 3, step * 3);
        if (paint.Wear == null) return;
        Noise.Soft.Row(noise[1].AsSpan(0, width), x * 1.1f, y * 1.1f, step * 1.1f);
        Noise.Streak.Row(noise[2].AsSpan(0, width), x * 1.6f, y * 0.9f, step * 1.6f);
        Noise.Scratch.Row(noise[3].AsSpan(0, width), x * 1.3f, y * 1.3f, step * 1.3f);
        Noise.Soft.Row(noise[4].AsSpan(0, width), x * 4.7f, y * 4.7f, step * 4.7f);
    }

    private static float Smooth(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    private static uint Pack(float r, float g, float b, int alpha) =>
        Byte(r, alpha) | Byte(g, alpha) << 8 | Byte(b, alpha) << 16 | (uint)alpha << 24;

    private static uint Byte(float value, int alpha) => (uint)(Math.Clamp(value, 0, 1) * alpha + 0.5f);
}
