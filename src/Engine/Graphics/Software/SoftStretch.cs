using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>
/// Enlarges a picture with linear filtering, a row at a time: first a line of the small picture's width at the height of the large row,
/// then eight pixels at a time along that row.
/// </summary>
internal sealed unsafe class SoftStretch
{
    private readonly int width, height, toHeight;

    /// <summary>For each column of the large picture: the small one's column to the left, and how far it is to the next.</summary>
    private readonly int[] lefts;
    private readonly float[] ways;

    /// <summary>The large picture must not be narrower than the small one.</summary>
    private SoftStretch(int width, int height, int toWidth, int toHeight)
    {
        (this.width, this.height, this.toHeight) = (width, height, toHeight);
        (lefts, ways) = (new int[toWidth], new float[toWidth]);
        for (int x = 0; x < toWidth; x++)
        {
            float at = Math.Clamp((x + 0.5f) * width / toWidth - 0.5f, 0, width - 1.001f);
            (lefts[x], ways[x]) = ((int)at, at - (int)at);
        }
    }

    public static SoftStretch Fit(ref SoftStretch? stretch, int width, int height, int toWidth, int toHeight) =>
        stretch is { } known && (known.width, known.height, known.lefts.Length, known.toHeight) == (width, height, toWidth, toHeight)
            ? known
            : stretch = new SoftStretch(width, height, toWidth, toHeight);

    /// <summary>The number of floats in a line.</summary>
    public int LineLength => 4 * Stride;

    /// <summary>The length of one channel in a line. Some values beyond its end are read too, but don't count.</summary>
    private int Stride => width + 8;

    /// <summary>Fills a line, one channel after the other, each multiplied by its share.</summary>
    public void ReadLine(Vector4* pixels, int row, Vector4 shares, float* line)
    {
        var (lower, upper, way) = RowsAt(row);
        Vector4* below = pixels + lower * width, above = pixels + upper * width;
        for (int x = 0; x < width; x++, line++)
        {
            var color = Vector4.Lerp(below[x], above[x], way) * shares;
            (line[0], line[Stride], line[2 * Stride], line[3 * Stride]) = (color.X, color.Y, color.Z, color.W);
        }
    }

    private (int Lower, int Upper, float Way) RowsAt(int row)
    {
        float at = Math.Clamp((row + 0.5f) * height / toHeight - 0.5f, 0, height - 1);
        return ((int)at, Math.Min((int)at + 1, height - 1), at - (int)at);
    }

    /// <summary>Lays eight pixels of the large row over others. Their fourth channel tells how much they cover.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public EightColors Over(in EightColors colors, float* line, int column)
    {
        int first = lefts[column];
        line += first;
        var left = Vector256.LoadUnsafe(ref lefts[column]) - Vector256.Create(first);
        var way = Vector256.LoadUnsafe(ref ways[column]);
        var open = Vector256<float>.One - Channel(line + 3 * Stride, left, way);
        return new EightColors(
            Vector256.MultiplyAddEstimate(colors.Red, open, Channel(line, left, way)),
            Vector256.MultiplyAddEstimate(colors.Green, open, Channel(line + Stride, left, way)),
            Vector256.MultiplyAddEstimate(colors.Blue, open, Channel(line + 2 * Stride, left, way)));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<float> Channel(float* channel, Vector256<int> left, Vector256<float> way)
    {
        var from = Vector256.ShuffleNative(Vector256.Load(channel), left);
        return Vector256.MultiplyAddEstimate(Vector256.ShuffleNative(Vector256.Load(channel + 1), left) - from, way, from);
    }
}
