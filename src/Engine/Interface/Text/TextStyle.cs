using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// How letters are drawn. Equal styles share their glyph cache. Lengths are fractions of the font size unless stated in units.
/// </summary>
public sealed record TextStyle(FontFace Face)
{
    /// <summary>The letters' width relative to the typeface's own.</summary>
    public float Narrow { get; init; } = 1;

    /// <summary>Below 0 leans to the right.</summary>
    public float Slant { get; init; }

    /// <summary>Extra room between letters.</summary>
    public float Spacing { get; init; }

    /// <summary>Shows small letters as capitals, whatever the text says.</summary>
    public bool Capitals { get; init; }

    /// <summary>Makes the strokes thicker by this much on both sides together.</summary>
    public float Weight { get; init; }

    /// <summary>A gradient from the top of the capitals to the base line, multiplied by the label's colour.</summary>
    public Color Top { get; init; } = Color.White;

    public Color Bottom { get; init; } = Color.White;

    /// <summary>A third colour half way between the two.</summary>
    public Color? Center { get; init; }

    /// <summary>A texture that fills the letters instead of the colours; its tiling is per square of the font size.</summary>
    public Picture? Wallpaper { get; init; }

    public Vector2 WallpaperTiling { get; init; } = Vector2.One;

    /// <summary>
    /// Full width of the pen that draws the dark outline, plus <see cref="OutlineUnits"/>: small letters need relatively more.
    /// </summary>
    public float Outline { get; init; }

    public float OutlineUnits { get; init; }

    /// <summary>The outline is drawn a second time this much lower, as a drop shadow.</summary>
    public float Drop { get; init; }

    /// <summary>Without an outline: a soft copy of the letters this much lower.</summary>
    public float Shadow { get; init; }

    public Color OutlineColor { get; init; } = Color.Rgb(0x0D0A0C);

    /// <summary>Gives the letters a relief material instead of the two colours. Its bevel is a fraction of the font size.</summary>
    public ReliefPaint? Relief { get; init; }

    /// <summary>Letters of other scripts are already dense, so they are condensed less.</summary>
    internal float NarrowOf(int glyphId) => FontFace.FontOf(glyphId) == 0 ? Narrow : float.Lerp(Narrow, 1, 0.7f);

    internal bool HasUnder => Outline > 0 || OutlineUnits > 0 || Shadow > 0;
}
