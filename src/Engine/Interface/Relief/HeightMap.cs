using System.Numerics;

namespace Sorvik.Engine;

/// <summary>A shape's distance field, and the height that a bevel gives each pixel. Each thread reuses one instance.</summary>
internal sealed class HeightMap
{
    private float[] distance = [];
    private float[] height = [];
    private float[] spare = [];
    private float[] row = [];

    /// <summary>Distance to the outside in pixels, cut off at the reach that was asked for.</summary>
    public ReadOnlySpan<float> Distance => distance;

    /// <summary>Height in pixels.</summary>
    public ReadOnlySpan<float> Height => height;

    /// <summary>The outermost pixels of the mask must be empty.</summary>
    public void Build(ReadOnlySpan<byte> mask, int width, int lines, float bevel, float roundness, int reach)
    {
        int size = width * lines;
        // Padding, because vector loads may read past the last value.
        int room = size + width + 2 * Vector<float>.Count;
        if (distance.Length < room)
        {
            distance = new float[room];
            height = new float[room];
            spare = new float[room];
        }
        Measure(mask, width, lines, reach);
        Raise(size, bevel, roundness);
        int blur = (int)MathF.Round(0.24f * bevel);
        // Blur the heights, or the slopes would show the outline's pixel steps as a comb pattern.
        for (int pass = 0; pass < 2 && blur > 0; pass++)
        {
            BlurAcross(height, spare, width, lines, blur);
            BlurDown(spare, height, width, lines, blur);
        }
    }

    /// <summary>
    /// A distance transform: first down and up each column, then across the columns within reach. Both passes are vectorised.
    /// </summary>
    private void Measure(ReadOnlySpan<byte> mask, int width, int lines, int reach)
    {
        int lanes = Vector<float>.Count;
        var down = spare.AsSpan(0, width * lines);
        for (int i = 0; i < down.Length; i++) down[i] = mask[i] < 128 ? 0 : reach;
        for (int y = 1; y < lines; y++) Limit(down, y * width, (y - 1) * width, width);
        for (int y = lines - 2; y >= 0; y--) Limit(down, y * width, (y + 1) * width, width);

        // The row is padded on both sides with the maximum distance, so that the loop needs no bounds checks.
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

    /// <summary>Limits each pixel's distance to one more than that of its neighbour in the other row.</summary>
    private static void Limit(Span<float> all, int row, int neighbour, int width)
    {
        int x = 0;
        for (; x <= width - Vector<float>.Count; x += Vector<float>.Count)
            Vector.Min(new Vector<float>(all[(row + x)..]), new Vector<float>(all[(neighbour + x)..]) + Vector<float>.One)
                .CopyTo(all[(row + x)..]);
        for (; x < width; x++) all[row + x] = Math.Min(all[row + x], all[neighbour + x] + 1);
    }

    private void Raise(int size, float bevel, float roundness)
    {
        if (bevel <= 0)
        {
            height.AsSpan(0, size).Clear();
            return;
        }
        float straight = (1 - roundness) * bevel, round = roundness * bevel;
        for (int i = 0; i < size; i += Vector<float>.Count)
        {
            var slope = Vector.Min(new Vector<float>(distance, i) * (1 / bevel), Vector<float>.One);
            var rest = Vector<float>.One - slope;
            (slope * straight + Vector.SquareRoot(Vector<float>.One - rest * rest) * round).CopyTo(height, i);
        }
    }

    private static void BlurAcross(float[] from, float[] to, int width, int lines, int radius)
    {
        // The outermost pixels are empty, so the blur may safely run on from one row into the next.
        int size = width * lines;
        float share = 1f / (2 * radius + 1), sum = 0;
        for (int i = 0; i < radius && i < size; i++) sum += from[i];
        for (int i = 0; i < size; i++)
        {
            if (i + radius < size) sum += from[i + radius];
            if (i - radius > 0) sum -= from[i - radius - 1];
            to[i] = sum * share;
        }
    }

    private void BlurDown(float[] from, float[] to, int width, int lines, int radius)
    {
        if (row.Length < width + Vector<float>.Count) row = new float[width + Vector<float>.Count];
        var share = new Vector<float>(1f / (2 * radius + 1));
        Array.Clear(row, 0, width);
        for (int y = 0; y < radius && y < lines; y++)
            for (int x = 0; x < width; x++) row[x] += from[y * width + x];
        // Row by row, with a running sum for each column.
        for (int y = 0; y < lines; y++)
        {
            int coming = y + radius < lines ? (y + radius) * width : -1, leaving = y - radius > 0 ? (y - radius - 1) * width : -1;
            for (int x = 0; x < width; x += Vector<float>.Count)
            {
                var sum = new Vector<float>(row, x);
                if (coming >= 0) sum += new Vector<float>(from, coming + x);
                if (leaving >= 0) sum -= new Vector<float>(from, leaving + x);
                sum.CopyTo(row, x);
                (sum * share).CopyTo(to, y * width + x);
            }
        }
    }
}
