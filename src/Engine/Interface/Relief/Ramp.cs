using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The colours of one material from its darkest shadow to its brightest light. The hue moves along with the brightness,
/// which is what keeps lit things from looking like a grey filter over flat colour.
/// </summary>
public sealed class Ramp
{
    private readonly Vector3 darkest;

    /// <summary>
    /// The ramp is piecewise linear, stored as the change of slope at each stop. This form needs no branches, so it can be vectorised.
    /// </summary>
    private readonly (float Stop, Vector3 Bend)[] bends;

    /// <summary>Colours like 0xFFD548, dark to light.</summary>
    public Ramp(params ReadOnlySpan<uint> stops)
    {
        darkest = Rgb(stops[0]);
        bends = new (float, Vector3)[stops.Length - 1];
        var slope = Vector3.Zero;
        for (int i = 0; i < bends.Length; i++)
        {
            var next = (Rgb(stops[i + 1]) - Rgb(stops[i])) * bends.Length;
            bends[i] = (i / (float)bends.Length, next - slope);
            slope = next;
        }
    }

    /// <summary>Any paint: shadows go to violet, lights to a warm yellow.</summary>
    public static Ramp Paint(uint rgb)
    {
        var body = Color.Rgb(rgb);
        return new Ramp(
            Hex(Color.Lerp(body * 0.16f, Color.Rgb(0x140A22), 0.45f)),
            Hex(Color.Lerp(body * 0.5f, Color.Rgb(0x2A1238), 0.22f)),
            rgb,
            Hex(Color.Lerp(body, Color.Rgb(0xFFEEB0), 0.42f)),
            Hex(Color.Lerp(body, Color.Rgb(0xFFFBE8), 0.85f)));
    }

    /// <summary>The colour at a brightness, which is clamped to the range 0 to 1.</summary>
    public Color At(float tone)
    {
        tone = Math.Clamp(tone, 0, 1);
        var color = darkest;
        foreach (var (stop, bend) in bends) color += bend * Math.Max(0, tone - stop);
        return new Color(color.X, color.Y, color.Z);
    }

    /// <summary>The same for a SIMD vector of pixels.</summary>
    internal void At(Vector<float> tone, out Vector<float> r, out Vector<float> g, out Vector<float> b)
    {
        tone = Vector.Min(Vector.Max(tone, Vector<float>.Zero), Vector<float>.One);
        (r, g, b) = (new Vector<float>(darkest.X), new Vector<float>(darkest.Y), new Vector<float>(darkest.Z));
        foreach (var (stop, bend) in bends)
        {
            var above = Vector.Max(tone - new Vector<float>(stop), Vector<float>.Zero);
            r += above * bend.X;
            g += above * bend.Y;
            b += above * bend.Z;
        }
    }

    public override string ToString() => $"{darkest} {string.Join(' ', bends)}";

    private static Vector3 Rgb(uint rgb)
    {
        var color = Color.Rgb(rgb);
        return new Vector3(color.R, color.G, color.B);
    }

    private static uint Hex(Color color) =>
        (uint)MathF.Round(Math.Clamp(color.R, 0, 1) * 255) << 16
        | (uint)MathF.Round(Math.Clamp(color.G, 0, 1) * 255) << 8
        | (uint)MathF.Round(Math.Clamp(color.B, 0, 1) * 255);
}
