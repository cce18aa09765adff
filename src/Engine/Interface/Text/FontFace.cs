using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// One weight of the typeface: which letters it has and how much room each takes. All lengths are shares of the font size.
/// </summary>
public sealed class FontFace
{
    public static readonly FontFace Bold = new("Inter-Bold.ttf");
    public static readonly FontFace SemiBold = new("Inter-SemiBold.ttf");

    /// <summary>Height of a capital letter.</summary>
    public const float CapHeight = 0.727f;

    private readonly Lazy<SKTypeface> typeface;
    private readonly Lazy<Kerning> kerning;
    private readonly Dictionary<int, (ushort Glyph, float Advance)> letters = [];
    private SKFont? measure;

    private FontFace(string file)
    {
        typeface = new Lazy<SKTypeface>(() =>
        {
            using var stream = typeof(FontFace).Assembly.GetManifestResourceStream(file)!;
            return SKTypeface.FromStream(stream);
        });
        kerning = new Lazy<Kerning>(() => new Kerning(typeface.Value.TryGetTableData(0x47504F53, out var data) ? data : [])); // "GPOS"
    }

    /// <summary>The drawn form of a letter and its width; an unknown letter is an empty box.</summary>
    internal (ushort Glyph, float Advance) Letter(int character)
    {
        if (letters.TryGetValue(character, out var known)) return known;
        measure ??= Font(1000, 1, 0);
        ushort glyph = measure.GetGlyph(character);
        float advance = measure.MeasureText([glyph]) / 1000;
        return letters[character] = (glyph, advance);
    }

    internal float Kern(ushort left, ushort right) => kerning.Value.Between(left, right) / (float)typeface.Value.UnitsPerEm;

    /// <summary>
    /// A font for drawing. Hinting would move each stem to whole pixels, which tears condensed words apart.
    /// </summary>
    public SKFont Font(float size, float narrow, float slant) => new(typeface.Value, size, narrow, slant)
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
    };
}
