using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The one way in which texts reach the labels of the game: it keeps them inside their boxes.</summary>
public static class TextExtensions
{
    /// <summary>
    /// Shows a text; the same text again costs nothing. With a <see cref="GUI_TextMesh"/> beside the label it is broken at spaces and made
    /// smaller until it fits. One typeface serves every language, so that <paramref name="font"/> and
    /// <paramref name="checkFont"/> say nothing new.
    /// </summary>
    public static void SetText(this Label? label, string? text, eFont font = eFont.Font1, bool fit = true, bool checkFont = true) =>
        label.SetText(text.AsSpan(), fit);

    /// <summary>The sizes say nothing: the box is that of the label's <see cref="GUI_TextMesh"/>.</summary>
    public static void SetText(this Label? label, string? text, float maxSize, float width, float height, eFont font) =>
        label.SetText(text, font);

    /// <summary>The same for a text that was put together without making a string: see <see cref="RunningFigures"/>.</summary>
    public static void SetText(this Label? label, ReadOnlySpan<char> text, bool fit = true)
    {
        if (label.IsGone()) return;
        if (label.Node.Get<GUI_TextMesh>() is { } box) box.Show(label, text, fit);
        else label.Set(text);
    }

    public static int GetLineCount(this Label label) => label.LineCount;
}
