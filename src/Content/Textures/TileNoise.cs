using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// Seamlessly tiling noise. Coordinates run from 0 to 1 over the texture; results from -1 to 1.
/// </summary>
public static class TileNoise
{
    /// <param name="cells">How many features lie side by side in the texture.</param>
    public static float At(Vector2 place, int cells, int seed = 0) => At(place, cells, cells, seed);

    /// <summary>With fewer cells down than across it makes streaks that run down.</summary>
    public static float At(Vector2 place, int cellsAcross, int cellsDown, int seed = 0)
    {
        var p = place * new Vector2(cellsAcross, cellsDown);
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y);
        var f = p - new Vector2(x, y);
        var s = f * f * f * (f * (f * 6 - new Vector2(15)) + new Vector2(10));
        float top = Mix(Slope(0, 0), Slope(1, 0), s.X), bottom = Mix(Slope(0, 1), Slope(1, 1), s.X);
        return 1.4f * Mix(top, bottom, s.Y);

        float Slope(int i, int j)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau
                * SpaceNoise.Value(Wrap(x + i, cellsAcross), Wrap(y + j, cellsDown), cellsAcross, seed));
            return (f.X - i) * cos + (f.Y - j) * sin;
        }
    }

    /// <summary>Several sizes on top of each other, each half as large and half as strong as the one before.</summary>
    public static float Layers(Vector2 place, int cells, int layers, int seed = 0) => Layers(place, cells, cells, layers, seed);

    public static float Layers(Vector2 place, int cellsAcross, int cellsDown, int layers, int seed)
    {
        float sum = 0, strength = 1, total = 0;
        for (int i = 0; i < layers; i++)
        {
            sum += At(place, cellsAcross << i, cellsDown << i, seed + i) * strength;
            total += strength;
            strength *= 0.5f;
        }
        return sum / total;
    }

    /// <summary>
    /// The distance to the nearest border between random (Voronoi) cells, in cells: cracks in asphalt, dry mud, tiles.
    /// Contour lines of noise would look like worms.
    /// </summary>
    public static float Borders(Vector2 place, int cells, int seed = 0)
    {
        var p = place * cells;
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y);
        float nearest = 9, second = 9;
        for (int j = -1; j <= 1; j++)
            for (int i = -1; i <= 1; i++)
            {
                var (cx, cy) = (Wrap(x + i, cells), Wrap(y + j, cells));
                var point = new Vector2(x + i + SpaceNoise.Value(cx, cy, 1, seed), y + j + SpaceNoise.Value(cx, cy, 2, seed));
                float distance = Vector2.Distance(p, point);
                if (distance < nearest) (nearest, second) = (distance, nearest);
                else if (distance < second) second = distance;
            }
        return (second - nearest) / 2;
    }

    private static int Wrap(int value, int cells) => (value % cells + cells) % cells;
    private static float Mix(float a, float b, float t) => a + (b - a) * t;
}
