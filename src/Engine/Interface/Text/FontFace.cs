using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// One weight of the typeface, with its glyphs and their metrics.
/// Missing letters come from an installed font. All lengths are fractions of the font size.
/// </summary>
public sealed class FontFace
{
    public static readonly FontFace Bold = new("Inter-Bold.ttf", SystemFont.Japanese);
    public static readonly FontFace SemiBold = new("Inter-SemiBold.ttf", SystemFont.Japanese);

    /// <summary>Many Han letters are written differently in China and in Japan; this one prefers the Chinese forms.</summary>
    public static readonly FontFace Chinese = new("Inter-Bold.ttf", SystemFont.Chinese);

    /// <summary>Height of a capital letter.</summary>
    public const float CapHeight = 0.727f;

    private const float MeasuredAt = 1000;

    /// <summary><c>Id</c> holds the font's number above the 16 bits of the glyph index. In the ink bounds y points down.</summary>
    internal readonly record struct Glyph(int Id, float Advance, SKRect Ink);

    private readonly Lazy<SKTypeface> typeface;
    private readonly Lazy<Kerning> kerning;
    private readonly SystemFont[] fallbacks;
    private readonly Dictionary<int, Glyph> letters = [];

    private FontFace(string file, SystemFont han)
    {
        fallbacks = [han, SystemFont.Korean, SystemFont.Chinese, SystemFont.Japanese];
        typeface = new Lazy<SKTypeface>(() =>
        {
            using var stream = typeof(FontFace).Assembly.GetManifestResourceStream(file)!;
            return SKTypeface.FromStream(stream);
        });
        kerning = new Lazy<Kerning>(() => new Kerning(typeface.Value.TryGetTableData(0x47504F53, out var data) ? data : [])); // "GPOS"
    }

    /// <summary>Whether this machine can draw that letter.</summary>
    public bool Has(int character) => Letter(character).Id != 0;

    /// <summary>An unknown letter is an empty box.</summary>
    internal Glyph Letter(int character)
    {
        if (letters.TryGetValue(character, out var known)) return known;
        var glyph = Measure(0, character);
        foreach (var font in ThaiMarks.IsThai(character) ? [SystemFont.Thai] : fallbacks)
            if (glyph.Id == 0 && font.Typeface != null && Measure(font.Number, character) is var other && (ushort)other.Id != 0)
                glyph = other;
        return letters[character] = glyph;
    }

    private Glyph Measure(int fontNumber, int character)
    {
        using var font = Font(fontNumber, MeasuredAt, 1, 0);
        ushort glyph = font.GetGlyph(character);
        float advance = font.MeasureText([glyph], out var ink);
        return new Glyph(fontNumber << 16 | glyph, advance / MeasuredAt,
            new SKRect(ink.Left / MeasuredAt, ink.Top / MeasuredAt, ink.Right / MeasuredAt, ink.Bottom / MeasuredAt));
    }

    internal static int FontOf(int glyphId) => glyphId >> 16;

    internal float Kern(int left, int right) =>
        FontOf(left | right) == 0 ? kerning.Value.Between((ushort)left, (ushort)right) / (float)typeface.Value.UnitsPerEm : 0;

    /// <summary>
    /// A font for drawing. Hinting would move each stem to whole pixels, which tears condensed words apart.
    /// </summary>
    public SKFont Font(float size, float narrow, float slant) => Font(0, size, narrow, slant);

    internal SKFont Font(int fontNumber, float size, float narrow, float slant)
    {
        var other = fontNumber == 0 ? null : SystemFont.ByNumber(fontNumber);
        return new SKFont(other?.Typeface ?? typeface.Value, size * (other?.Scale ?? 1), narrow, slant)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
        };
    }
}
