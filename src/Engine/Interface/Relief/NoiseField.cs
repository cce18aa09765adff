namespace Sorvik.Engine;

/// <summary>A square of values from 0 to 1 that repeats without a seam: the dirt, grain, runs and scratches of painted steel.</summary>
public sealed class NoiseField
{
    internal const int Size = 512;
    private const int Mask = Size - 1;

    private readonly float[] values;

    private NoiseField(float[] values) => this.values = values;

    private static readonly Lazy<NoiseField> soft = new(() => Clouds(5, 5, 6, 11));
    private static readonly Lazy<NoiseField> fine = new(() => Clouds(64, 64, 3, 23));
    private static readonly Lazy<NoiseField> streak = new(() => Clouds(48, 3, 4, 37));
    private static readonly Lazy<NoiseField> scratch = new(() => Scratches(150, 41));

    /// <summary>Large blotches.</summary>
    public static NoiseField Soft => soft.Value;

    /// <summary>Grain of the size of a pixel.</summary>
    public static NoiseField Fine => fine.Value;

    /// <summary>Runs from top to bottom, as rain leaves them.</summary>
    public static NoiseField Streak => streak.Value;

    /// <summary>Thin straight lines in all directions.</summary>
    public static NoiseField Scratch => scratch.Value;

    /// <summary>The bilinearly interpolated value at a position.</summary>
    public float At(float x, float y)
    {
        float fx = MathF.Floor(x), fy = MathF.Floor(y);
        int left = (int)fx & Mask, right = left + 1 & Mask, top = ((int)fy & Mask) * Size, bottom = ((int)fy + 1 & Mask) * Size;
        x -= fx;
        y -= fy;
        float upper = values[top + left] + (values[top + right] - values[top + left]) * x;
        float lower = values[bottom + left] + (values[bottom + right] - values[bottom + left]) * x;
        return upper + (lower - upper) * y;
    }

    /// <summary>Fills a row with the values from (x, y) on, one every <paramref name="step"/>.</summary>
    public void Row(Span<float> to, float x, float y, float step)
    {
        float floor = MathF.Floor(y), down = y - floor;
        var upper = values.AsSpan(((int)floor & Mask) * Size, Size);
        var lower = values.AsSpan(((int)floor + 1 & Mask) * Size, Size);
        // 16.16 fixed point: integer steps are twice as fast as rounding each position.
        uint at = (uint)(long)(x * 65536), next = (uint)(long)(step * 65536);
        for (int i = 0; i < to.Length; i++, at += next)
        {
            int left = (int)(at >> 16) & Mask, right = left + 1 & Mask;
            float across = (at & 65535) * (1 / 65536f);
            float a = upper[left] + (upper[right] - upper[left]) * across;
            float b = lower[left] + (lower[right] - lower[left]) * across;
            to[i] = a + (b - a) * down;
        }
    }

    /// <summary>Several layers of blended random values, each twice as fine and half as strong, stretched to use 0 to 1.</summary>
    private static NoiseField Clouds(int cellsX, int cellsY, int layers, long seed)
    {
        var random = new Rng(seed);
        var sum = new float[Size * Size];
        float strength = 1;
        for (int layer = 0; layer < layers; layer++, cellsX *= 2, cellsY *= 2, strength /= 2)
        {
            var lattice = new float[cellsX * cellsY];
            for (int i = 0; i < lattice.Length; i++) lattice[i] = random.Value;
            AddLayer(sum, lattice, cellsX, cellsY, strength);
        }
        float low = sum.Min(), range = sum.Max() - low;
        for (int i = 0; i < sum.Length; i++) sum[i] = (sum[i] - low) / range;
        return new NoiseField(sum);
    }

    private static void AddLayer(float[] sum, float[] lattice, int cellsX, int cellsY, float strength)
    {
        var columns = new (int Left, int Right, float Share)[Size];
        for (int x = 0; x < Size; x++)
        {
            float at = x * cellsX / (float)Size;
            int left = (int)at;
            columns[x] = (left % cellsX, (left + 1) % cellsX, Smooth(at - left));
        }
        for (int y = 0; y < Size; y++)
        {
            float at = y * cellsY / (float)Size;
            int top = (int)at * cellsX, bottom = ((int)at + 1) % cellsY * cellsX;
            float down = Smooth(at - (int)at);
            for (int x = 0; x < Size; x++)
            {
                var (left, right, across) = columns[x];
                float upper = lattice[top + left] + (lattice[top + right] - lattice[top + left]) * across;
                float lower = lattice[bottom + left] + (lattice[bottom + right] - lattice[bottom + left]) * across;
                sum[y * Size + x] += strength * (upper + (lower - upper) * down);
            }
        }
    }

    private static NoiseField Scratches(int count, long seed)
    {
        var random = new Rng(seed);
        var values = new float[Size * Size];
        for (int i = 0; i < count; i++)
        {
            float x = random.Range(0f, Size), y = random.Range(0f, Size), angle = random.Range(0, MathF.Tau);
            float length = random.Range(20f, 150f), width = random.Range(0.5f, 1.3f), strength = random.Range(0.3f, 1);
            float dx = MathF.Cos(angle), dy = MathF.Sin(angle);
            for (float along = 0; along < length; along += 0.5f)
            {
                // A scratch fades out at both ends, and is drawn softly across two pixels.
                float press = strength * MathF.Sin(along / length * MathF.PI);
                float px = x + dx * along, py = y + dy * along;
                int left = (int)MathF.Floor(px - width), top = (int)MathF.Floor(py - width);
                for (int iy = top; iy <= top + 3; iy++)
                    for (int ix = left; ix <= left + 3; ix++)
                    {
                        float away = MathF.Sqrt((ix - px) * (ix - px) + (iy - py) * (iy - py));
                        ref float value = ref values[(iy & Mask) * Size + (ix & Mask)];
                        value = Math.Max(value, press * Math.Clamp(width + 0.5f - away, 0, 1));
                    }
            }
        }
        return new NoiseField(values);
    }

    private static float Smooth(float x) => x * x * (3 - 2 * x);
}
