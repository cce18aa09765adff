using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Breaks a text at its spaces and makes it smaller until it fits a box. The breaks become part of the label's text:
/// rows are built from the number of its lines.
/// </summary>
internal static class TextFitting
{
    /// <summary>How much smaller each attempt is, in units, and where it ends: below this nobody can read.</summary>
    private const float Step = 2, Least = 8;

    private static char[] candidate = new char[256];

    public static void FitToSize(Label label, ReadOnlySpan<char> text, float largest, float width, float height)
    {
        label.Size = largest;
        label.Set(text);
        while (!Fits(label, width, height))
        {
            Break(label, text, width);
            if (Fits(label, width, height) || label.Size <= Least) return;
            label.Size = Math.Max(Least, label.Size - Step);
            label.Set(text);
        }
    }

    /// <summary>As many words on each line as there is room for. Breaks that the text brings along stay.</summary>
    private static void Break(Label label, ReadOnlySpan<char> text, float width)
    {
        if (candidate.Length < text.Length) candidate = new char[text.Length * 2];
        text.CopyTo(candidate);
        for (int end = 0; end < text.Length;)
        {
            int space = end;
            end += 1;
            while (end < text.Length && candidate[end] is not (' ' or '\t')) end++;
            if (space == 0) continue;
            candidate[space] = ' ';
            label.Set(candidate.AsSpan(0, end));
            if (label.Extent.X > width) candidate[space] = '\n';
        }
        label.Set(candidate.AsSpan(0, text.Length));
    }

    private static bool Fits(Label label, float width, float height)
    {
        var extent = label.Extent;
        return extent.X <= width && extent.Y <= height;
    }
}
