/*
 * Computes the colour of each pixel of one shape, a vector of neighbouring pixels at a time. Shade
 * walks the rows of the area and fills the row buffers from the mask and the noise. ShadeSome then
 * turns height differences into a normal, the normal into a tone, and the tone into a colour
 * through the ramp, or through Age if the paint has wear. The mask, the height map and a large
 * enough pixels array must be ready before Shade runs. The buffers are reused from shape to shape,
 * so empty pixels have to be written too.
 */
using System.Numerics;
using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>Light, material and wear of each pixel, all computed with SIMD vectors.</summary>
public sealed partial class Relief
{
    // Light falls from the top left, always; the flat parts see it at LightZ.
    private const float LightX = -0.47f, LightY = -0.70f, LightZ = 0.538f;

    /// <summary>How far from an edge, in units, wear still depends on it.</summary>
    private const float WearReach = 30;

    private static int Lanes => Vector<float>.Count;

    /// <summary>
    /// Coverage of the current row from 0 to 255, unlike the colour channels, which run from 0 to
    /// 1.
    /// </summary>
    private float[] opacity = [];
    private float[] across = [];
    private readonly float[][] noise = new float[5][];

    private void Shade(ReliefPaint paint, SKRectI area, SKRect light, float scale, SKRectI hole)
    {
        int width = area.Width, lines = area.Height;
        Prepare(width, area.Left, light);
        // Slopes need a row above and one below, so the loop leaves out the first and last row.
        // They are cleared here because pixels may still hold an earlier shape.
        Array.Clear(pixels, 0, width);
        Array.Clear(pixels, (lines - 1) * width, width);
        for (int y = 1; y < lines - 1; y++)
        {
            int start = y * width;
            for (int x = 0; x < width; x++) opacity[x] = mask[start + x];
            float v = Math.Clamp((area.Top + y + 0.5f - light.Top) / Math.Max(1, light.Height), 0, 1);
            SampleNoise(paint, width, area.Left, area.Top + y, scale);
            bool cut = y >= hole.Top && y < hole.Bottom;
            for (int x = 0; x < width; x += Lanes)
            {
                // Only vectors wholly inside the hole are skipped. With 8 lanes and a hole from 10
                // to 30 that is just the one at 16; those at 8 and 24 cross its borders and are
                // shaded.
                if (cut && x >= hole.Left && x + Lanes <= hole.Right)
                {
                    pixels.AsSpan(start + x, Lanes).Clear();
                    continue;
                }
                ShadeSome(paint, start + x, x, width, v, 1 / scale);
            }
        }
    }

    private void ShadeSome(ReliefPaint paint, int i, int x, int width, float v, float step)
    {
        var alpha = new Vector<float>(opacity, x);
        if (alpha == Vector<float>.Zero)
        {
            Vector<uint>.Zero.CopyTo(pixels, i);
            return;
        }
        var height = map.Height;
        // The first pixel of a row reads the last one of the row before; that is harmless, since both are empty.
        var nx = (Load(height, Math.Max(0, i - 1)) - Load(height, i + 1)) * 0.5f;
        // Both differences are positive where the surface falls to the right or downwards. LightX
        // and LightY are negative, so such slopes turn away from the light.
        var ny = (Load(height, i - width) - Load(height, i + width)) * 0.5f;
        var nz = Vector<float>.One / Vector.SquareRoot(nx * nx + ny * ny + Vector<float>.One);
        nx *= nz;
        ny *= nz;

        var lit = nx * LightX + ny * LightY + nz * LightZ;
        var more = lit - new Vector<float>(LightZ);
        // On flat parts lit equals LightZ and more is 0, so only face and gradient count: 0.55 and
        // 0.16 give 0.63 at the top and 0.47 at the bottom. The factor for brighter slopes lets a
        // lit of 1 raise the face to exactly 1.
        var tone = new Vector<float>(paint.Face + paint.Gradient * (0.5f - v))
            + more * Vector.ConditionalSelect(Vector.GreaterThan(more, Vector<float>.Zero),
                new Vector<float>((1 - paint.Face) / (1 - LightZ)), new Vector<float>(0.62f));
        if (paint.Metal)
        {
            // The first bands are strongest on flat parts; the second vanish there, because nz is
            // 1.
            tone += 0.085f * Vector.Sin(new Vector<float>(across, x) * 5.25f + new Vector<float>(9 * v + 1)) * nz
                + 0.10f * Vector.Sin(4 * nx + 6 * ny) * (Vector<float>.One - nz);
        }
        if (paint.Grain > 0) tone += 1.6f * paint.Grain * (new Vector<float>(noise[0], x) - new Vector<float>(0.5f));

        Vector<float> r, g, b;
        if (paint.Wear is { } wear) Age(paint.Ramp, wear, tone, Load(map.Distance, i) * step, x, out r, out g, out b);
        else paint.Ramp.At(tone, out r, out g, out b);

        // How far the mirrored light points at the viewer, raised to the 18th power below. Flat
        // parts have 0.538 here, which leaves about 0.00001, so the highlight shows on slopes
        // only.
        var mirrored = Vector.Max(2 * nz * lit - new Vector<float>(LightZ), Vector<float>.Zero);
        var m2 = mirrored * mirrored;
        var m8 = m2 * m2 * m2 * m2;
        var shine = m8 * m8 * m2 * paint.Shine * (Vector<float>.One - 0.75f * nz * nz);
        // A cool bounce from the ground, on what looks down and to the right.
        var bounce = Vector.Max(0.6f * nx + 0.55f * ny - new Vector<float>(0.25f), Vector<float>.Zero) * 0.34f;
        r += shine + bounce * 0.373f;
        g += shine * 0.97f + bounce * 0.490f;
        b += shine * 0.88f + bounce * 0.745f;
        // Red takes the lowest byte, which in little-endian memory gives the Rgba8888 order that
        // Paint declares for the image.
        var packed = Byte(r, alpha) | Vector.ShiftLeft(Byte(g, alpha), 8) | Vector.ShiftLeft(Byte(b, alpha), 16)
            | Vector.ShiftLeft(Vector.ConvertToInt32(alpha), 24);
        Vector.AsVectorUInt32(packed).CopyTo(pixels, i);
    }

    /// <summary>
    /// Dirt in the middle, scratches everywhere, and bare metal along the edges, ringed with rust to make the paint look real.
    /// </summary>
    private void Age(
        Ramp ramp, Wear wear, Vector<float> tone, Vector<float> edge, int x, out Vector<float> r, out Vector<float> g, out Vector<float> b)
    {
        // Dirt and rust both grow with this noise, so they tend to share the same patches.
        var soft = new Vector<float>(noise[1], x);
        tone -= wear.Dirt * (0.22f * Smooth(0.45f, 0.8f, soft) + 0.16f * (new Vector<float>(noise[2], x) - new Vector<float>(0.4f))
            + 0.13f * Vector.Exp(edge * (-1 / 14f)));
        tone += 0.28f * wear.Scratches * new Vector<float>(noise[3], x);
        ramp.At(tone, out r, out g, out b);
        if (wear.Edges == 0 && wear.Rust == 0) return;

        var worn = wear.Edges * Vector.Exp(edge * (-1 / 5.5f)) + 0.55f * wear.Rust * Smooth(0.55f, 0.95f, soft)
            + 0.62f * (0.65f * new Vector<float>(noise[4], x) + 0.35f * new Vector<float>(noise[0], x));
        if (!Vector.GreaterThanAny(worn, new Vector<float>(0.70f))) return;
        // Rust starts at a lower threshold than bare metal, which leaves a rusty ring around it. A
        // worn of 0.8 is full rust without metal; from 0.92 on, metal hides the rust, because
        // Cover lays it on last.
        var rust = Smooth(0.70f, 0.78f, worn);
        var bare = Smooth(0.86f, 0.92f, worn);
        // Rust and bare metal are shaded like the paint around them.
        var dark = new Vector<float>(0.45f) + 0.9f * Vector.Min(Vector.Max(tone, Vector<float>.Zero), Vector<float>.One);
        Cover(ref r, 0.698f, 0.663f);
        Cover(ref g, 0.329f, 0.690f);
        Cover(ref b, 0.165f, 0.702f);

        void Cover(ref Vector<float> channel, float ofRust, float ofMetal)
        {
            channel += (dark * ofRust - channel) * rust;
            channel += (dark * ofMetal - channel) * bare;
        }
    }

    private void Prepare(int width, int left, SKRect light)
    {
        // The last vector of a row may start at its last pixel, so each buffer needs a whole
        // vector of extra room.
        int room = width + Lanes;
        if (opacity.Length < room)
        {
            (opacity, across) = (new float[room], new float[room]);
            for (int i = 0; i < noise.Length; i++) noise[i] = new float[room];
        }
        // Vector stores run past the end of a row into the empty start of the next, so the padding must be transparent.
        opacity.AsSpan(width).Clear();
        for (int x = 0; x < width; x++) across[x] = Math.Clamp((left + x + 0.5f - light.Left) / Math.Max(1, light.Width), 0, 1);
    }

    private void SampleNoise(ReliefPaint paint, int width, int x, int y, float scale)
    {
        // Without wear only the grain reads noise, and only from the first buffer. Age reads all
        // five, so wear fills them even if the grain is 0.
        if (paint.Wear == null)
        {
            if (paint.Grain > 0) NoiseField.Fine.Row(noise[0].AsSpan(0, width), x * 3 / scale, y * 3 / scale, 3 / scale);
            return;
        }
        NoiseTile.Get(NoiseField.Fine, 3, 3, scale).Row(noise[0].AsSpan(0, width), x, y);
        NoiseTile.Get(NoiseField.Soft, 1.1f, 1.1f, scale).Row(noise[1].AsSpan(0, width), x, y);
        NoiseTile.Get(NoiseField.Streak, 1.6f, 0.9f, scale).Row(noise[2].AsSpan(0, width), x, y);
        NoiseTile.Get(NoiseField.Scratch, 1.3f, 1.3f, scale).Row(noise[3].AsSpan(0, width), x, y);
        NoiseTile.Get(NoiseField.Soft, 4.7f, 4.7f, scale).Row(noise[4].AsSpan(0, width), x, y);
    }

    /// <summary>
    /// Throws if fewer than Lanes values remain, so the source needs padding behind its last pixel.
    /// </summary>
    private static Vector<float> Load(ReadOnlySpan<float> from, int at) => new(from[at..]);

    /// <summary>
    /// An S-curve from 0 to 1 with level ends: between 0.70 and 0.78, a value of 0.72 gives 0.16
    /// and 0.74 gives 0.5.
    /// </summary>
    private static Vector<float> Smooth(float from, float to, Vector<float> value)
    {
        var share = Vector.Min(Vector.Max((value - new Vector<float>(from)) * (1 / (to - from)), Vector<float>.Zero), Vector<float>.One);
        return share * share * (new Vector<float>(3) - 2 * share);
    }

    /// <summary>
    /// Multiplying by the coverage premultiplies the channel. The clamp comes first, so no channel
    /// can exceed its alpha, as the premultiplied format demands.
    /// </summary>
    private static Vector<int> Byte(Vector<float> channel, Vector<float> alpha) =>
        Vector.ConvertToInt32(Vector.Min(Vector.Max(channel, Vector<float>.Zero), Vector<float>.One) * alpha + new Vector<float>(0.5f));
}
