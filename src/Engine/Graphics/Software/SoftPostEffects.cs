using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>
/// The post-processing of a driving frame on a machine without a graphics card, by the same formulas as in PostEffects.glsl.
/// A software driver needs several times as long for it, and halts all its threads before each pass that reads the one before.
/// </summary>
internal sealed unsafe class SoftPostEffects
{
    /// <summary>The faintest edge that is smoothed, from 0 to 255: anything less is the grain of a surface, which would blur.</summary>
    private const float Faintest = 32;

    private readonly SoftVeil veil = new();
    private readonly SoftTable table = new();
    private readonly SoftOverlay overlay = new();
    private readonly Action<int> finishRow;
    private PostEffects post = null!;
    private SoftPicture from = null!, to = null!;
    private SoftStretch? stretch;
    private float[] away = [];
    private bool smooths, veils, looksUp, overlays;

    public SoftPostEffects() => finishRow = FinishRow;

    /// <summary>Whether the processor is made for this, and the settings need no effect that only the shaders have.</summary>
    public static bool Knows(PostEffects post, int width, int height) => Vector256.IsHardwareAccelerated &&
        post is { Blur: <= 0, SpeedBlurMask: null, SpeedBlurShrink: >= 2 and <= 8, Frame: null } && Math.Min(width, height) >= 64;

    /// <summary>Finishes a picture whose fourth channel holds glow.</summary>
    public void Run(PostEffects post, bool smooths, SoftPicture from, SoftPicture to)
    {
        (this.post, this.from, this.to) = (post, from, to);
        (this.smooths, veils) = (smooths, post.Bloom > 0 || post.SpeedBlur > 0);
        (looksUp, overlays) = (table.Begin(post), overlay.Begin(post, from.Width, from.Height));
        if (away.Length != from.Width) away = SquaresAlong(from.Width);
        if (veils)
        {
            veil.Begin(post, from);
            SoftStretch.Fit(ref stretch, veil.Width, veil.Height, from.Width, from.Height);
            Workers.Run(table.Merging, veil.Shrinking, veil.Preparing, veil.Covering, (from.Height, finishRow));
        }
        else Workers.Run(table.Merging, (from.Height, finishRow));
    }

    private static float[] SquaresAlong(int width) => [.. Enumerable.Range(0, width).Select(x => Square((x + 0.5f) / width - 0.5f))];

    private static float Square(float value) => value * value;

    [SkipLocalsInit]
    private void FinishRow(int row)
    {
        int width = from.Width;
        // The outermost pixels have no neighbour on one side, so they look like the next ones.
        uint* source = from.Row(smooths ? Math.Clamp(row, 1, from.Height - 2) : row), target = to.Row(row);
        var upward = Vector256.Create(Square((row + 0.5f) / from.Height - 0.5f));
        float* line = stackalloc float[veils ? stretch!.LineLength : 0];
        if (veils)
            fixed (Vector4* pixels = veil.Pixels) stretch!.ReadLine(pixels, row, Vector4.One, line);
        float* upper = stackalloc float[overlays ? overlay.LineLength : 0];
        if (overlays) overlay.ReadLine(row, upper);
        for (int next = 0; next < width; next += 8)
        {
            // The last eight pixels may overlap the ones before.
            int x = Math.Min(next, width - 8);
            var colors = (smooths ? Smoothed(source + x) : EightColors.Load(source + x)) * Vector256.Create(1 / 255f);
            if (veils) colors = stretch!.Over(colors, line, x);
            var dimming = (Vector256.LoadUnsafe(ref away[x]) + upward) * (post.Vignette * 1.6f);
            colors = Graded(colors) * (Vector256<float>.One - dimming);
            if (looksUp) colors = table.LookUp(colors);
            if (overlays) colors = overlay.Over(colors, upper, x);
            colors.Store(target + x);
        }
        if (smooths) (target[0], target[width - 1]) = (target[1], target[width - 2]);
    }

    /// <summary>Anti-aliasing: mixes an edge pixel with its two neighbours along the edge.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private EightColors Smoothed(uint* at)
    {
        if (!HasEdge(at)) return EightColors.Load(at);
        EightColors left = EightColors.Load(at - 1), right = EightColors.Load(at + 1);
        EightColors below = EightColors.Load(at - from.Width), above = EightColors.Load(at + from.Width);
        var across = Vector256.Abs((right - left).Luma);
        var upward = Vector256.Abs((above - below).Luma);
        var edge = across + upward;
        var along = EightColors.Mix(above + below, left + right, upward / (edge + Vector256.Create(0.25f))) * Vector256.Create(0.5f);
        var share = Vector256.Clamp((edge - Vector256.Create(Faintest)) * (6 / 255f), default, Vector256.Create(0.62f));
        return EightColors.Mix(EightColors.Load(at), along, share);
    }

    /// <summary>Whether one of eight pixels may need smoothing: most of a picture has no edge, and is done with a few operations.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool HasEdge(uint* at)
    {
        var steps = Vector256.AddSaturate(Difference(at - 1, at + 1), Difference(at - from.Width, at + from.Width));
        return Vector256.GreaterThanAny(steps, Vector256.Create((byte)Faintest));

        // Without the fourth channel, which holds glow.
        static Vector256<byte> Difference(uint* one, uint* other)
        {
            var (a, b) = (Vector256.Load(one).AsByte(), Vector256.Load(other).AsByte());
            return (Vector256.Max(a, b) - Vector256.Min(a, b)) & Vector256.Create(0x00ffffffu).AsByte();
        }
    }

    /// <summary>The house style: cool shadows, warm lights, a little more contrast.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private EightColors Graded(in EightColors colors)
    {
        var bright = colors.Luma;
        var graded = new EightColors(
            Channel(colors.Red, bright, 0.4706f, 0.5333f),
            Channel(colors.Green, bright, 0.4941f, 0.5098f),
            Channel(colors.Blue, bright, 0.5333f, 0.4784f));
        return EightColors.Mix(colors, graded, Vector256.Create(post.Grade));

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static Vector256<float> Channel(Vector256<float> value, Vector256<float> bright, float cool, float warm)
        {
            value = Vector256.MaxNative(Vector256.MultiplyAddEstimate(value - bright, Vector256.Create(1.1f), bright), default);
            var steep = value * value * Vector256.MultiplyAddEstimate(Vector256.MinNative(value, Vector256<float>.One),
                Vector256.Create(-2f), Vector256.Create(3f));
            return Vector256.MultiplyAddEstimate(steep - value, Vector256.Create(0.55f), value)
                * Vector256.MultiplyAddEstimate(bright, Vector256.Create(2 * (warm - cool)), Vector256.Create(2 * cool));
        }
    }
}
