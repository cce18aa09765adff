using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Text on the interface.
/// Its size is known immediately after each change, lines break only at explicit line breaks, and changing the text is cheap.
/// </summary>
public sealed class Label : Drawable
{
    /// <summary>Nobody sees a text at this scale: it waits to unfold.</summary>
    private const float FoldedScale = 0.05f;

    private static readonly TextStyle standard = new(FontFace.SemiBold);

    private readonly TextLayout layout = new();
    private char[] text = [];
    private int length;
    private string? asString = "";
    private bool laidOut;
    private TextStyle givenStyle = standard;

    /// <summary>The given style in the label's <see cref="Font"/>.</summary>
    private TextStyle style = standard;
    private bool markup = true;
    private bool evenDigits;
    private float size = 22;
    private float drawnPixels, lastZoom;
    private Letters? letters;

    /// <summary>The glyph cache that already holds all letters of the current text.</summary>
    private Letters? painted;

    public Label() { }

    public Label(string text, TextStyle style, float size)
    {
        (Style, this.size) = (style, size);
        Text = text;
    }

    public string Text
    {
        get => asString ??= new string(text, 0, length);
        set
        {
            if (!Set(value)) return;
            asString = value;
        }
    }

    public TextStyle Style
    {
        get => givenStyle;
        set
        {
            if (ReferenceEquals(givenStyle, value)) return;
            givenStyle = value;
            Restyle();
        }
    }

    /// <summary>Overrides the style's typeface, for a language that has its own; null for no override.</summary>
    public FontFace? Font
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Restyle();
        }
    }

    private void Restyle()
    {
        style = Font == null ? givenStyle : givenStyle with { Face = Font };
        (laidOut, letters) = (false, null);
    }

    /// <summary>Height of the font in units. Capitals are 0.73 of it high, a line takes 1.15.</summary>
    public float Size
    {
        get => size;
        set => size = value;
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>Whether colour tags are obeyed. Off for names typed by players, which are shown as they are.</summary>
    public bool Markup
    {
        get => markup;
        set => Change(ref markup, value);
    }

    /// <summary>All digits are equally wide, so that a running number stands still.</summary>
    public bool EvenDigits
    {
        get => evenDigits;
        set => Change(ref evenDigits, value);
    }

    /// <summary>
    /// For texts whose size changes constantly, as in the world: the fixed pixel height at which their letters are painted.
    /// 0 paints them at their on-screen size.
    /// </summary>
    public float PaintedHeight { get; set; }

    /// <summary>
    /// For texts that pop up during a drive: all characters that the label may show.
    /// They are painted in advance at the label's own size, and stretched while its object is scaled.
    /// </summary>
    public string? Expected { get; set; }

    /// <summary>The horizontal anchor of the text, and the alignment of its lines.</summary>
    public TextAlign Align { get; set; } = TextAlign.Center;

    /// <summary>The vertical anchor: 0 is the bottom of the text, 0.5 its middle, 1 its top.</summary>
    public float VerticalAnchor { get; set; } = 0.5f;

    /// <summary>The line spacing, as a multiple of the font size.</summary>
    public float LinePitch { get; set => (field, laidOut) = (value, false); } = TextLayout.LineHeight;

    public int LineCount => Layout.Lines;

    /// <summary>Width and height of all lines before the object's own scale.</summary>
    public Vector2 Extent => new Vector2(Layout.Width, Layout.Height) * size;

    /// <summary>Width and height in the world.</summary>
    public Vector2 WorldExtent => Extent * new Vector2(MathF.Abs(Node.Scale.X), MathF.Abs(Node.Scale.Y));

    public override Vector3 Center => Node.Position;
    public override float Radius => WorldExtent.Length() + size;

    private TextLayout Layout
    {
        get
        {
            if (laidOut) return layout;
            (laidOut, painted) = (true, null);
            layout.Fill(text.AsSpan(0, length), style, markup, evenDigits, LinePitch);
            return layout;
        }
    }

    /// <summary>Sets the text without allocating a string; false if it was unchanged.</summary>
    public bool Set(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(text.AsSpan(0, length))) return false;
        if (text.Length < value.Length) text = new char[Math.Max(16, value.Length * 5 / 4)];
        value.CopyTo(text);
        length = value.Length;
        asString = null;
        laidOut = false;
        return true;
    }

    /// <summary>Shows an integer with thousands separators (12,345), after an optional prefix such as "+" or "x".</summary>
    public void Set(long number, string before = "")
    {
        Span<char> digits = stackalloc char[before.Length + 32];
        before.CopyTo(digits);
        number.TryFormat(digits[before.Length..], out int count, "N0");
        Set(digits[..(before.Length + count)]);
    }

    private void Change(ref bool field, bool value)
    {
        if (field == value) return;
        field = value;
        laidOut = false;
    }

    protected internal override void Draw(DrawList list)
    {
        if (length == 0 || Color.A <= 0 || Layout.Count == 0) return;
        var letters = Drawn();
        if (letters != painted) PaintAll(letters);
        // Letters are placed in pixels from the left end of the first base line; that point itself lies on a whole pixel.
        float perPixel = size / letters.Pixels;
        var origin = new Vector2(0, (layout.Height * VerticalAnchor - TextLayout.LineHeight / 2 - FontFace.CapHeight / 2) * size);
        var writer = QuadWriter.Shared;
        if (!writer.Begin(Node, letters.AreSharp ? PixelGrid.Shift(Node, origin) : default)) return;
        uint under = writer.Color(style.OutlineColor with { A = style.OutlineColor.A * Color.A }, out uint underGain);
        Write(list, letters, perPixel, origin.Y, true, under, underGain);
        uint over = writer.Color(Color, out uint gain);
        Write(list, letters, perPixel, origin.Y, false, over, gain);
    }

    /// <summary>A number may count up, and an empty label may get one, so their digits are painted in advance.</summary>
    internal override IEnumerable<Material?> Rehearse()
    {
        if (Expected != null) return [Drawn().Prepare(style.Face, Expected)];
        bool isWords = length > 0 && !text.AsSpan(0, length).ContainsAnyInRange('0', '9');
        return isWords || Node.Scale.Y == 0 ? [] : [Drawn().Prepare(style.Face, "0123456789")];
    }

    private void PaintAll(Letters letters)
    {
        painted = letters;
        foreach (ref readonly var letter in layout.Letters) letters.Expect(letter.Glyph, PenOf(letter, letters));
        letters.PaintMissing();
    }

    /// <summary>In pixels from the label's position.</summary>
    private float PenOf(in TextLayout.Letter letter, Letters letters)
    {
        float start = Align switch { TextAlign.Left => 0, TextAlign.Right => -1, _ => -0.5f } * layout.LineWidth(letter.Line);
        return (start + letter.X) * letters.Pixels;
    }

    private void Write(DrawList list, Letters letters, float perPixel, float baseLine, bool beneath, uint color, uint gain)
    {
        if (beneath && !style.HasUnder) return;
        var writer = QuadWriter.Shared;
        Material? material = null;
        foreach (ref readonly var letter in layout.Letters)
        {
            var (under, over) = letters.Get(letter.Glyph, PenOf(letter, letters), out float pen);
            if ((beneath ? under : over) is not { } part) continue;
            if (!ReferenceEquals(material, part.Cell.Material))
            {
                if (material != null) writer.Draw(list, material);
                material = part.Cell.Material;
            }
            float left = (pen + part.Place.X) * perPixel;
            float top = baseLine - (MathF.Round((letter.Line * layout.LinePitch + letter.Y) * letters.Pixels) + part.Place.Y) * perPixel;
            uint tint = color, surface = gain;
            if (letter.Tagged && !beneath) tint = writer.Color(letter.Color with { A = letter.Color.A * Color.A }, out surface);
            writer.Add(left, top - part.Size.Y * perPixel, left + part.Size.X * perPixel, top,
                part.Cell.Left, part.Cell.Top, part.Cell.Right, part.Cell.Bottom, tint, surface);
        }
        if (material != null) writer.Draw(list, material);
    }

    /// <summary>
    /// The letters for the current on-screen size.
    /// While the object grows or shrinks the old letters are stretched; new ones are painted once its size has settled. Another font size,
    /// as after a new text, counts at once. A text that appears small is painted for its full size, because it is about to unfold.
    /// </summary>
    private Letters Drawn()
    {
        if (PaintedHeight > 0) return letters is { AreCurrent: true } ? letters : letters = Letters.For(style, PaintedHeight);
        float scale = Expected == null ? MathF.Abs(Node.Scale.Y) : 1, zoom = InterfaceSpace.PixelsPerUnit * scale, pixels = size * zoom;
        bool rests = zoom == lastZoom && scale > FoldedScale || drawnPixels == 0;
        lastZoom = zoom;
        if (letters is { AreCurrent: true } && (!rests || pixels == drawnPixels)) return letters;
        if (rests) drawnPixels = drawnPixels == 0 ? MathF.Max(pixels, size * InterfaceSpace.PixelsPerUnit) : pixels;
        return letters = Letters.For(style, drawnPixels);
    }
}
