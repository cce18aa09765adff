namespace Sorvik.Engine;

/// <summary>
/// The colours of one material from its darkest shadow to its brightest light. The hue moves along with the brightness,
/// which is what keeps lit things from looking like a grey filter over flat colour.
/// </summary>
public sealed class Ramp
{
    private const int Steps = 1024;

    private readonly float[] table = new float[(Steps + 2) * 3];

    /// <summary>Five colours like 0xFFD548, dark to light.</summary>
    public Ramp(params ReadOnlySpan<uint> stops)
    {
        for (int i = 0; i < Steps + 2; i++)
        {
            float at = Math.Min(i / (float)Steps, 1) * (stops.Length - 1);
            int low = Math.Min((int)at, stops.Length - 2);
            var color = Color.Lerp(Color.Rgb(stops[low]), Color.Rgb(stops[low + 1]), at - low);
            (table[3 * i], table[3 * i + 1], table[3 * i + 2]) = (color.R, color.G, color.B);
        }
    }

    private Ramp(Color dark, Color shade, Color body, Color light, Color bright)
        : this(Hex(dark), Hex(shade), Hex(body), Hex(light), Hex(bright)) { }

    /// <summary>Any paint: shadows go to violet, lights to a warm yellow.</summary>
    public static Ramp Paint(uint rgb)
    {
        var body = Color.Rgb(rgb);
        return new Ramp(
            Color.Lerp(body * 0.16f, Color.Rgb(0x140A22), 0.45f),
            Color.Lerp(body * 0.5f, Color.Rgb(0x2A1238), 0.22f),
            body,
            Color.Lerp(body, Color.Rgb(0xFFEEB0), 0.42f),
            Color.Lerp(body, Color.Rgb(0xFFFBE8), 0.85f));
    }

    /// <summary>The colour at a brightness from 0 to 1; what lies outside is cut off.</summary>
    public Color At(float tone)
    {
        int i = Index(tone);
        return new Color(table[i], table[i + 1], table[i + 2]);
    }

    /// <summary>For the innermost loop: three values, red, green, blue, start at the index of a tone.</summary>
    internal float[] Table => table;

    internal static int Index(float tone) => (int)(Math.Clamp(tone, 0, 1) * Steps + 0.5f) * 3;

    private static uint Hex(Color color) =>
        (uint)MathF.Round(Math.Clamp(color.R, 0, 1) * 255) << 16
        | (uint)MathF.Round(Math.Clamp(color.G, 0, 1) * 255) << 8
        | (uint)MathF.Round(Math.Clamp(color.B, 0, 1) * 255);
}
