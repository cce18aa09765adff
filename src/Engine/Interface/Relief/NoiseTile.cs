using System.Collections.Concurrent;

namespace Sorvik.Engine;

/// <summary>
/// A noise field resampled to pixel size.
/// All plates are painted at the window's scale, so the interpolation is done once and rows are then only copied.
/// </summary>
internal sealed class NoiseTile
{
    private readonly record struct Key(NoiseField Field, float Across, float Down, float Scale);

    private static readonly ConcurrentDictionary<Key, NoiseTile> known = [];

    private readonly float[] values;
    private readonly int width, height;

    private NoiseTile(Key key)
    {
        // The tile must repeat after a whole number of pixels, so its scale is off by up to half a pixel in a few hundred.
        width = Math.Max(1, (int)MathF.Round(NoiseField.Size * key.Scale / key.Across));
        height = Math.Max(1, (int)MathF.Round(NoiseField.Size * key.Scale / key.Down));
        values = new float[width * height];
        for (int y = 0; y < height; y++)
            key.Field.Row(values.AsSpan(y * width, width), 0, (float)y * NoiseField.Size / height, (float)NoiseField.Size / width);
    }

    /// <summary>The tile with that many noise steps per unit, across and down, at a scale in pixels per unit.</summary>
    public static NoiseTile Get(NoiseField noise, float across, float down, float scale)
    {
        var key = new Key(noise, across, down, scale);
        if (known.TryGetValue(key, out var tile)) return tile;
        // Tiles for earlier window sizes pile up; drop them now and then.
        if (known.Count > 40) known.Clear();
        return known.GetOrAdd(key, static key => new NoiseTile(key));
    }

    public void Row(Span<float> to, int x, int y)
    {
        var row = values.AsSpan(Wrap(y, height) * width, width);
        x = Wrap(x, width);
        while (to.Length > 0)
        {
            int count = Math.Min(to.Length, width - x);
            row.Slice(x, count).CopyTo(to);
            to = to[count..];
            x = 0;
        }
    }

    private static int Wrap(int value, int size) => (value % size + size) % size;
}
