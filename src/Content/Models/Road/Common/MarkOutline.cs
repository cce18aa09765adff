using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// The painted part of a mark's picture, cut into bands from top to bottom.
/// Most pictures are largely empty, and drawing the empty part of a rectangle costs as much as drawing the paint.
/// </summary>
public static class MarkOutline
{
    /// <summary>
    /// The border between two bands, and where the paint begins and ends on it. All are shares of the picture, from its upper left.
    /// </summary>
    public readonly record struct Row(float Y, float Left, float Right);

    /// <summary>Fainter paint can't be seen on the road.</summary>
    private const float Faintest = 0.06f;

    /// <summary>In pixels: from afar the paint is blurred a little beyond its border.</summary>
    private const int Margin = 4;

    private const int MostBands = 8;

    /// <summary>A further band must save this share of the rectangle, or its vertices cost more than its pixels.</summary>
    private const float CostOfBand = 0.025f;

    private static readonly Lazy<Row[][][]> outlines = new(static () =>
    {
        var atlas = Marks.Draw();
        return Array.ConvertAll(Enum.GetValues<Mark>(), mark => Trace(atlas, mark));
    });

    /// <summary>The outline of each separate part of a mark.</summary>
    public static Row[][] Of(Mark mark) => outlines.Value[(int)mark];

    private static Row[][] Trace(Sheet atlas, Mark mark)
    {
        var size = new Vector2(atlas.Width, atlas.Height);
        var (from, to) = Marks.PlaceOf(mark);
        var (start, end) = (from * size, to * size);
        int left = (int)start.X, top = (int)start.Y, width = (int)end.X - left, height = (int)end.Y - top;
        // A skid mark is the track of two tyres, with nothing between them.
        return mark is Mark.Skid1 or Mark.Skid2 ? [Part(0, width / 2), Part(width / 2, width)] : [Part(0, width)];

        Row[] Part(int first, int last)
        {
            // How many pixels are empty at the left and at the right end of each row.
            var (lefts, rights) = (new float[height], new float[height]);
            Array.Fill(lefts, width);
            Array.Fill(rights, width);
            for (int y = 0; y < height; y++)
                for (int x = first; x < last; x++)
                {
                    if (atlas.Pixels[(top + y) * atlas.Width + left + x].W < Faintest) continue;
                    for (int row = Math.Max(0, y - Margin); row <= Math.Min(height - 1, y + Margin); row++)
                    {
                        lefts[row] = MathF.Min(lefts[row], Math.Max(0, x - Margin));
                        rights[row] = MathF.Min(rights[row], Math.Max(0, width - 1 - x - Margin));
                    }
                }
            int highest = Array.FindIndex(lefts, x => x < width), lowest = Array.FindLastIndex(lefts, x => x < width);
            return Enumerable.Range(1, MostBands).Select(bands => Cut(lefts, rights, highest, lowest + 1, bands, width))
                .MinBy(rows => Area(rows) + CostOfBand * rows.Length)!;
        }
    }

    private static Row[] Cut(float[] lefts, float[] rights, int from, int to, int bands, int width)
    {
        var (left, right) = (Fit(lefts.AsSpan(from..to), bands, width), Fit(rights.AsSpan(from..to), bands, width));
        var rows = new Row[bands + 1];
        for (int i = 0; i <= bands; i++)
        {
            float begin = left[i] / width, end = 1 - right[i] / width, middle = (begin + end) / 2;
            // Where there is no paint the borders may have crossed.
            rows[i] = new Row((from + (to - from) * i / (float)bands) / lefts.Length, MathF.Min(begin, middle), MathF.Max(end, middle));
        }
        return rows;
    }

    /// <summary>A line that bends only between bands, and stays below the limit of every row, but as close to it as possible.</summary>
    private static float[] Fit(ReadOnlySpan<float> limits, int bands, int width)
    {
        float step = limits.Length / (float)bands;
        var line = new float[bands + 1];
        for (int i = 0; i <= bands; i++)
        {
            line[i] = float.MaxValue;
            foreach (float limit in limits[(int)MathF.Max(0, (i - 1) * step)..(int)MathF.Min(limits.Length, (i + 1) * step + 1)])
                line[i] = MathF.Min(line[i], limit);
        }
        for (int i = 0; i <= bands; i++)
        {
            float most = width;
            for (int row = 0; row < limits.Length; row++)
            {
                float below = (row + 0.5f) / step - i, away = MathF.Abs(below);
                if (away < 1) most = MathF.Min(most, (limits[row] - away * line[below < 0 ? i - 1 : i + 1]) / (1 - away));
            }
            line[i] = MathF.Max(line[i], most);
        }
        return line;
    }

    private static float Area(Row[] rows)
    {
        float sum = 0;
        for (int i = 1; i < rows.Length; i++)
            sum += (rows[i].Y - rows[i - 1].Y) * (rows[i].Right - rows[i].Left + rows[i - 1].Right - rows[i - 1].Left) / 2;
        return sum;
    }
}
