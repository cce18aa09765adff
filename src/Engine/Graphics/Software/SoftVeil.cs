using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>
/// Everything blurred in a driving frame, speed streaks and glow, as one small picture that lies over the sharp one.
/// It takes the same steps as Shrink.glsl and Speed.glsl.
/// </summary>
internal sealed unsafe class SoftVeil
{
    /// <summary>A streak is the mean of five reads on the way to its origin, and each of them the mean of five more.</summary>
    private const int Reads = 5;

    private readonly Action<int> shrink, prepare, cover;
    private PostEffects post = null!;
    private SoftPicture world = null!;
    private int glowWidth, glowHeight;
    private Vector4[] small = [], rough = [], glow = [];

    /// <summary>The places of each column's and row's reads, one after the other: far apart, then close together.</summary>
    private int[] farColumns = [], farRows = [], nearColumns = [], nearRows = [];

    /// <summary>The weights with which a pixel's neighbours glow on it.</summary>
    private float[] kernel = [];
    private float reach = -1;

    public SoftVeil() => (shrink, prepare, cover) = (Shrink, Prepare, Cover);

    private bool HasStreaks => post.SpeedBlur > 0;
    private bool HasRoughStreaks => HasStreaks && post.SmoothsStreaks;

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>The finished veil. Its fourth channel tells how much it covers.</summary>
    public Vector4[] Pixels { get; private set; } = [];

    /// <summary>The steps of drawing it, and how many pieces each has.</summary>
    public (int Times, Action<int> Body) Shrinking => (Height, shrink);
    public (int Times, Action<int> Body) Preparing => (post.Bloom > 0 || HasRoughStreaks ? Height : 0, prepare);
    public (int Times, Action<int> Body) Covering => (Height, cover);

    /// <summary>Call this before taking the steps.</summary>
    public void Begin(PostEffects post, SoftPicture world)
    {
        (this.post, this.world) = (post, world);
        Fit(world.Width / (int)post.SpeedBlurShrink, world.Height / (int)post.SpeedBlurShrink);
        if (post.Bloom > 0) FindKernel(PostEffectsPass.GlowReach(post));
        FindReads(farColumns, farRows, PostEffectsPass.StreakStep);
        FindReads(nearColumns, nearRows, post.SmoothsStreaks ? PostEffectsPass.StreakStep / Reads : PostEffectsPass.StreakStep);
    }

    private void Fit(int width, int height)
    {
        if (width == Width && height == Height) return;
        (Width, Height, glowWidth, glowHeight) = (width, height, width / 2, height / 2);
        // A smaller picture uses a part of the same memory.
        if (width * height > small.Length)
        {
            (small, rough, Pixels) = (new Vector4[width * height], new Vector4[width * height], new Vector4[width * height]);
            glow = new Vector4[glowWidth * glowHeight];
        }
        (farColumns, farRows) = (new int[Reads * width], new int[Reads * height]);
        (nearColumns, nearRows) = (new int[Reads * width], new int[Reads * height]);
    }

    private void Shrink(int row)
    {
        int factor = (int)post.SpeedBlurShrink;
        float share = 1f / (255 * factor * factor);
        uint* corner = world.Row(row * factor);
        for (int x = 0; x < Width; x++, corner += factor)
        {
            var sum = Vector128<ushort>.Zero;
            uint* from = corner;
            for (int y = 0; y < factor; y++, from += world.Width)
                for (int i = 0; i < factor; i++)
                    sum += Vector128.WidenLower(Vector128.CreateScalarUnsafe(from[i]).AsByte());
            small[row * Width + x] = Vector128.ConvertToSingle(Vector128.WidenLower(sum).AsInt32()).AsVector4() * share;
        }
    }

    /// <summary>Makes a row of rough streaks, and of every other row the glow.</summary>
    private void Prepare(int row)
    {
        if (HasRoughStreaks)
            fixed (Vector4* to = &rough[row * Width]) Streak(small, farColumns, farRows, row, to);
        if (post.Bloom > 0 && row / 2 < glowHeight && row % 2 == 0) Glow(row / 2);
    }

    // ---- streaks ----

    private void FindReads(int[] columns, int[] rows, float step)
    {
        Find(columns, Width, post.SpeedBlurCenter.X);
        Find(rows, Height, post.SpeedBlurCenter.Y);

        void Find(int[] places, int length, float center)
        {
            for (int i = 0; i < places.Length; i++)
            {
                float at = (i / Reads + 0.5f) / length;
                places[i] = Math.Clamp((int)((at + i % Reads * step * (center - at)) * length), 0, length - 1);
            }
        }
    }

    private void Streak(Vector4[] from, int[] columns, int[] rows, int row, Vector4* to)
    {
        fixed (Vector4* source = from)
        fixed (int* places = columns, heights = &rows[row * Reads])
        {
            Vector4* a = source + heights[0] * Width, b = source + heights[1] * Width, c = source + heights[2] * Width;
            Vector4* d = source + heights[3] * Width, e = source + heights[4] * Width;
            int* at = places;
            for (int x = 0; x < Width; x++, at += Reads) to[x] = (a[at[0]] + b[at[1]] + c[at[2]] + d[at[3]] + e[at[4]]) * (1f / Reads);
        }
    }

    // ---- glow ----

    /// <summary>The sum of the four filtered reads of spread.glsl, as one weight for each pixel.</summary>
    private void FindKernel(float reach)
    {
        const float Near = 0.75f, Far = 2.25f, NearShare = 0.36f, FarShare = 0.14f;
        if (reach == this.reach) return;
        this.reach = reach;
        int middle = (int)MathF.Ceiling(Far * reach) + 1;
        kernel = new float[2 * middle + 1];
        foreach (var (place, share) in ((float, float)[])[(Near, NearShare), (-Near, NearShare), (Far, FarShare), (-Far, FarShare)])
        {
            float at = place * reach + middle, rest = at - MathF.Floor(at);
            kernel[(int)at] += share * (1 - rest);
            kernel[(int)at + 1] += share * rest;
        }
    }

    /// <summary>A row of what shines, spread sideways.</summary>
    [SkipLocalsInit]
    private void Glow(int row)
    {
        int margin = kernel.Length / 2;
        var line = stackalloc Vector4[glowWidth + 2 * margin];
        for (int x = 0; x < glowWidth; x++)
        {
            int at = 2 * row * Width + 2 * x;
            line[margin + x] = 0.25f
                * (Shining(small[at]) + Shining(small[at + 1]) + Shining(small[at + Width]) + Shining(small[at + Width + 1]));
        }
        for (int i = 0; i < margin; i++) (line[i], line[margin + glowWidth + i]) = (line[margin], line[margin + glowWidth - 1]);
        for (int x = 0; x < glowWidth; x++)
        {
            var sum = Vector4.Zero;
            for (int i = 0; i < kernel.Length; i++) sum += kernel[i] * line[x + i];
            glow[row * glowWidth + x] = sum;
        }
    }

    private Vector4 Shining(Vector4 color)
    {
        float brightest = Math.Max(color.X, Math.Max(color.Y, color.Z));
        return color * (1.2f * color.W + 0.42f * Smooth(post.BloomThreshold, post.BloomThreshold + 0.22f, brightest));
    }

    /// <summary>The glow at the height of one of the veil's rows, spread upwards and downwards as well.</summary>
    private void ReadGlow(int row, Vector4* line)
    {
        new Span<Vector4>(line, glowWidth).Clear();
        // The row lies a quarter of a glow's row away from the middle of one.
        int middle = row / 2 - kernel.Length / 2;
        for (int i = -1; i <= kernel.Length; i++)
        {
            float weight = 0.75f * WeightOf(i) + 0.25f * WeightOf(row % 2 == 0 ? i + 1 : i - 1);
            var source = glow.AsSpan(Math.Clamp(middle + i, 0, glowHeight - 1) * glowWidth, glowWidth);
            if (weight > 0)
                for (int x = 0; x < source.Length; x++) line[x] += weight * source[x];
        }

        float WeightOf(int place) => (uint)place < kernel.Length ? kernel[place] : 0;
    }

    // ---- both ----

    private void Cover(int row)
    {
        var target = Pixels.AsSpan(row * Width, Width);
        if (HasStreaks) CoverWithStreaks(row, target);
        else target.Clear();
        if (post.Bloom > 0) AddGlow(row, target);
    }

    [SkipLocalsInit]
    private void CoverWithStreaks(int row, Span<Vector4> target)
    {
        fixed (Vector4* to = target) Streak(post.SmoothsStreaks ? rough : small, nearColumns, nearRows, row, to);
        float* shares = stackalloc float[Width + 7];
        FindShares(row, shares);
        for (int x = 0; x < target.Length; x++)
            target[x] = ((target[x] * post.SpeedBlurExposure) with { W = 1 }) * shares[x];
    }

    /// <summary>How much the streaks hide along a row: nothing near their origin, nor the car, low in the middle.</summary>
    private void FindShares(int row, float* shares)
    {
        const float CarX = 0.5f, CarY = 0.3f, CarWidth = 0.2f, CarHeight = 0.3f;
        float up = (row + 0.5f) / Height, fromCenter = up - post.SpeedBlurCenter.Y, fromCar = (up - CarY) / CarHeight;
        float shape = world.Width / (float)world.Height;
        var zero = Vector256<float>.Zero;
        for (int x = 0; x < Width; x += 8)
        {
            var along = (Vector256.ConvertToSingle(Vector256.CreateSequence(x, 1)) + Vector256.Create(0.5f)) / Width;
            var across = (along - Vector256.Create(post.SpeedBlurCenter.X)) * shape;
            var away = across * across + Vector256.Create(fromCenter * fromCenter);
            var share = Vector256.Min(Vector256.Max(away * 1.5f - Vector256.Create(0.14f), zero), Vector256.Create(0.8f)) * post.SpeedBlur;
            var beside = (along - Vector256.Create(CarX)) / CarWidth;
            var distance = Vector256.Sqrt(beside * beside + Vector256.Create(fromCar * fromCar));
            var open = Vector256.Min(Vector256.Max((distance - Vector256.Create(0.8f)) / 0.7f, zero), Vector256<float>.One);
            Vector256.Min(share * open * open * (Vector256.Create(3f) - 2 * open), Vector256<float>.One).Store(shares + x);
        }
    }

    [SkipLocalsInit]
    private void AddGlow(int row, Span<Vector4> target)
    {
        var line = stackalloc Vector4[glowWidth];
        ReadGlow(row, line);
        float saving = post.BloomScreens ? 1 : 0.6f;
        for (int x = 0; x < target.Length; x++)
        {
            int nearest = Math.Min(x / 2, glowWidth - 1), next = Math.Clamp(nearest + (x & 1) * 2 - 1, 0, glowWidth - 1);
            var shining = (Vector4.Lerp(line[nearest], line[next], 0.25f) * post.Bloom) with { W = 0 };
            float spared = Math.Min(saving * Vector4.Dot(shining, new Vector4(0.3f, 0.4f, 0.3f, 0)), 1);
            target[x] = target[x] * (1 - spared) + (shining with { W = spared });
        }
    }

    private static float Smooth(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
