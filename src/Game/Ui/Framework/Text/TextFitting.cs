using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Breaks a text into lines and makes it smaller until it fits a box. The breaks become part of the label's text:
/// rows are built from the number of its lines.
/// </summary>
internal static class TextFitting
{
    /// <summary>The step by which each attempt is smaller, in units, and the smallest legible size.</summary>
    private const float Step = 2, SmallestSize = 8;

    /// <summary>Chinese and Japanese letters may be so much smaller before a word is torn.</summary>
    private const float LeastShareForPhrases = 0.85f;

    private static char[] candidate = new char[256];

    public static void FitToSize(Label label, ReadOnlySpan<char> text, float largest, float width, float height)
    {
        // A blank behind the last word would take a line of its own.
        text = text.TrimEnd(' ');
        label.Size = largest;
        label.Set(text);
        if (Fits(label, width, height)) return;
        if (LineBreaks.IsEastAsian(text) &&
            (FitEvenly(label, text, width, height, largest * LeastShareForPhrases, wholePhrases: true) ||
            FitEvenly(label, text, width, height, largest, wholePhrases: false))) return;
        label.Set(text);
        while (!Fits(label, width, height))
        {
            Break(label, text, width);
            if (Fits(label, width, height) || label.Size <= SmallestSize) return;
            label.Size = Math.Max(SmallestSize, label.Size - Step);
            label.Set(text);
        }
    }

    /// <summary>Lines of similar length: in these scripts, a single letter or short word on the last one looks like a mistake.</summary>
    private static bool FitEvenly(Label label, ReadOnlySpan<char> text, float width, float height, float least, bool wholePhrases)
    {
        float largest = label.Size;
        for (; label.Size >= least; label.Size -= Step)
        {
            Break(label, text, width, wholePhrases);
            if (!Fits(label, width, height)) continue;
            int lines = label.LineCount;
            for (float share = 0.5f; share < 1; share += 0.1f)
            {
                Break(label, text, width * share, wholePhrases);
                if (label.LineCount == lines && Fits(label, width, height)) return true;
            }
            Break(label, text, width, wholePhrases);
            return true;
        }
        label.Size = largest;
        return false;
    }

    /// <summary>As many words on each line as there is room for. Breaks that the text brings along stay.</summary>
    private static void Break(Label label, ReadOnlySpan<char> text, float width, bool wholePhrases = false)
    {
        if (candidate.Length < text.Length * 2) candidate = new char[text.Length * 4];
        int length = 0;
        for (int start = 0, end; start < text.Length; start = end)
        {
            end = LineBreaks.EndOfPiece(text, start, wholePhrases);
            var piece = text[start..end];
            piece.CopyTo(candidate.AsSpan(length));
            if (piece[0] == '\t') candidate[length] = ' ';
            label.Set(candidate.AsSpan(0, length + piece.Length));
            if (start > 0 && label.Extent.X > width)
            {
                // The break takes the place of a space, or comes in addition.
                if (LineBreaks.IsSpace(piece[0])) piece = piece[1..];
                candidate[length++] = '\n';
                piece.CopyTo(candidate.AsSpan(length));
            }
            length += piece.Length;
        }
        label.Set(candidate.AsSpan(0, length));
    }

    private static bool Fits(Label label, float width, float height)
    {
        var extent = label.Extent;
        return extent.X <= width && extent.Y <= height;
    }
}
