using System.Globalization;
using System.Text;

namespace Sorvik.Engine;

public enum TextAlign { Left, Center, Right }

/// <summary>
/// Letter positions for a font size of 1. It can be refilled without allocating, and its size is known as soon as it is filled.
/// </summary>
internal sealed class TextLayout
{
    /// <summary>From one base line to the next. Capitals stand in the middle of their line.</summary>
    public const float LineHeight = 1.15f;

    public struct Letter
    {
        public int Glyph;
        public int Line;

        /// <summary>From the left end of its base line, y down.</summary>
        public float X, Y;

        /// <summary>Whether a colour tag applies to this letter, and its colour.</summary>
        public bool Tagged;
        public Color Color;
    }

    private readonly List<Color> colors = [];
    private Letter[] letters = new Letter[16];
    private float[] widths = new float[2];

    public ReadOnlySpan<Letter> Letters => letters.AsSpan(0, Count);
    public int Count { get; private set; }
    public int Lines { get; private set; } = 1;
    public float Width { get; private set; }
    public float Height => LineHeight + (Lines - 1) * LinePitch;

    /// <summary><see cref="LineHeight"/>, or more where the script needs it.</summary>
    public float LinePitch { get; private set; } = LineHeight;

    public float LineWidth(int line) => widths[line];

    /// <summary>Lays the text out from left to right; lines break only where the text says so.</summary>
    public void Fill(ReadOnlySpan<char> text, TextStyle style, bool markup, bool evenDigits, float pitch = LineHeight)
    {
        (Count, Lines, Width, LinePitch) = (0, 1, 0, pitch);
        colors.Clear();
        var face = style.Face;
        float x = 0;
        int last = 0;
        var marks = new ThaiMarks();
        for (int i = 0; i < text.Length;)
        {
            if (markup && text[i] == '<' && Markup.Read(text[i..], out var tag, out var color) is > 0 and var length)
            {
                if (tag == Markup.Tag.Color) colors.Add(color);
                else if (colors.Count > 0) colors.RemoveAt(colors.Count - 1);
                i += length;
                continue;
            }
            if (Rune.DecodeFromUtf16(text[i..], out var rune, out int used) != System.Buffers.OperationStatus.Done)
                rune = Rune.ReplacementChar;
            i += used;
            if (rune.Value == '\n')
            {
                EndLine(x);
                Lines++;
                (x, last) = (0, 0);
                continue;
            }
            if (Rune.GetUnicodeCategory(rune) is UnicodeCategory.Control or UnicodeCategory.Format) continue;
            if (style.Capitals) rune = Rune.ToUpperInvariant(rune);
            var (glyph, advance, _) = face.Letter(rune.Value);
            float shift = 0, down = 0, narrow = style.NarrowOf(glyph);
            if (ThaiMarks.IsMark(rune.Value))
            {
                var moved = marks.Place(face, rune.Value, i < text.Length ? text[i] : ' ');
                (shift, down) = (moved.X, moved.Y);
            }
            else if (ThaiMarks.IsThai(rune.Value))
            {
                marks.Begin(face, rune.Value);
                LinePitch = Math.Max(pitch, ThaiMarks.LineHeight);
            }
            if (evenDigits && rune.Value is >= '0' and <= '9')
            {
                // Every digit gets the width of a zero, so that a counting number does not jitter.
                float room = face.Letter('0').Advance;
                (shift, advance, last) = ((room - advance) / 2, room, 0);
            }
            else if (last != 0) x += face.Kern(last, glyph) * style.Narrow;
            // Thickened letters reach into the gap between two words, so it widens by as much.
            if (rune.Value is ' ' or 0xA0) x += style.Weight;
            else
            {
                if (Count == letters.Length) Array.Resize(ref letters, Count * 2);
                letters[Count++] = new Letter
                {
                    Glyph = glyph,
                    Line = Lines - 1,
                    X = x + shift * narrow,
                    Y = down,
                    Tagged = colors.Count > 0,
                    Color = colors.Count > 0 ? colors[^1] : Color.White,
                };
            }
            x += advance * narrow + (advance == 0 ? 0 : style.Spacing);
            last = evenDigits && rune.Value is >= '0' and <= '9' ? 0 : glyph;
        }
        EndLine(x);
    }

    private void EndLine(float width)
    {
        if (widths.Length < Lines) Array.Resize(ref widths, Lines * 2);
        widths[Lines - 1] = width;
        Width = Math.Max(Width, width);
    }
}
