using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// How far each pixel of a shape lies from the outside, and the height that a bevel gives it there.
/// One is kept for each thread and used for one shape after the other.
/// </summary>
internal sealed class HeightMap
{
    private float[] distance = [];
    private float[] height = [];
    private float[] spare = [];
    private float[] row = [];

    public int Width { get; private set; }

    /// <summary>Distance to the outside in pixels, cut off at the reach that was asked for.</summary>
    public ReadOnlySpan<float> Distance => distance;

    /// <summary>Height in pixels.</summary>
    public ReadOnlySpan<float> Height => height;

    /// <summary>The outermost pixels of the mask must be empty.</summary>
    public void Build(ReadOnlySpan<byte> mask, int width, int lines, float bevel, float roundness, int reach)
    {
        Width = width;
        int size = width * lines;
        if (distance.Length < size)
        {
            distance = new float[size];
            height = new float[size];
            spare = new float[size];
        }
        Measure(mask, width, lines, reach);
        Raise(size, bevel, roundness);
        int blur = (int)MathF.Round(0.24f * bevel);
        // Slopes cut straight from the distance show the pixel steps of the outline as a comb.
        for (int pass = 0; pass < 2 && blur > 0; pass++)
        {
            BlurAcross(height, spare, width, lines, blur);
            BlurDown(spare, height, width, lines, blur);
        }
    }

    /// <summary>First down and up along the columns, then the nearest of all columns within reach. Both run over whole rows at once.</summary>
    private void Measure(ReadOnlySpan<byte> mask, int width, int lines, int reach)
    {
        var down = spare.AsSpan(0, width * lines);
        down[..width].Clear();
        for (int y = 1; y < lines; y++)
        {
            var above = down.Slice((y - 1) * width, width);
            var here = down.Slice(y * width, width);
            var line = mask.Slice(y * width, width);
            for (int x = 0; x < width; x++) here[x] = line[x] < 128 ? 0 : Math.Min(above[x] + 1, reach);
        }
        for (int y = lines - 2; y >= 0; y--)
        {
            var below = down.Slice((y + 1) * width, width);
            var here = down.Slice(y * width, width);
            for (int x = 0; x < width; x++) here[x] = Math.Min(here[x], below[x] + 1);
        }

        // The row stands between two margins that are never nearest, so that no step has to look at the ends.
        int lanes = Vector<float>.Count;
        int margin = reach + lanes;
        if (row.Length < width + 2 * margin + lanes) row = new float[width + 2 * margin + lanes];
        float far = reach * reach;
        row.AsSpan().Fill(far);
        for (int y = 0; y < lines; y++)
        {
            var from = down.Slice(y * width, width);
            float most = 0;
            for (int x = 0; x < width; x++)
            {
                float squared = from[x] * from[x];
                row[margin + x] = squared;
                most = Math.Max(most, squared);
            }
            var to = distance.AsSpan(y * width, width);
            for (int x = 0; x < width; x += lanes)
            {
                var nearest = new Vector<float>(row, margin + x);
                for (int away = 1; away * away < most; away++)
                {
                    var added = new Vector<float>(away * away);
                    var sides = Vector.Min(new Vector<float>(row, margin + x - away), new Vector<float>(row, margin + x + away));
                    nearest = Vector.Min(nearest, sides + added);
                }
                var root = Vector.Max(Vector.SquareRoot(nearest) - new Vector<float>(0.5f), Vector<float>.Zero);
                if (x + lanes <= width) root.CopyTo(to[x..]);
                else
                    for (int i = x; i < width; i++) to[i] = root[i - x];
            }
        }
    }

    private void Raise(int size, float bevel, float roundness)
    {
        if (bevel <= 0)
        {
            height.AsSpan(0, size).Clear();
            return;
        }
        for (int i = 0; i < size; i++)
        {
            float slope = Math.Min(1, distance[i] / bevel), rest = 1 - slope;
            height[i] = bevel * (roundness * MathF.Sqrt(1 - rest * rest) + (1 - roundness) * slope);
        }
    }

    private static void BlurAcross(float[] from, float[] to, int width, int lines, int radius)
    {
        float share = 1f / (2 * radius + 1);
        for (int y = 0; y < lines; y++)
        {
            var source = from.AsSpan(y * width, width);
            var target = to.AsSpan(y * width, width);
            float sum = 0;
            for (int x = 0; x < radius && x < width; x++) sum += source[x];
            for (int x = 0; x < width; x++)
            {
                if (x + radius < width) sum += source[x + radius];
                if (x - radius > 0) sum -= source[x - radius - 1];
                target[x] = sum * share;
            }
        }
    }

    private void BlurDown(float[] from, float[] to, int width, int lines, int radius)
    {
        float share = 1f / (2 * radius + 1);
        if (row.Length < width) row = new float[width];
        var sum = row.AsSpan(0, width);
        sum.Clear();
        for (int y = 0; y < radius && y < lines; y++) Add(sum, from.AsSpan(y * width, width), 1);
        for (int y = 0; y < lines; y++)
        {
            if (y + radius < lines) Add(sum, from.AsSpan((y + radius) * width, width), 1);
            if (y - radius > 0) Add(sum, from.AsSpan((y - radius - 1) * width, width), -1);
            var target = to.AsSpan(y * width, width);
            for (int x = 0; x < width; x++) target[x] = sum[x] * share;
        }

        static void Add(Span<float> sum, ReadOnlySpan<float> line, float sign)
        {
            for (int x = 0; x < sum.Length; x++) sum[x] += line[x] * sign;
        }
    }
}
