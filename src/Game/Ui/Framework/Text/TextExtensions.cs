using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Sets the texts of labels, and keeps them inside their boxes. All game code sets texts through these methods.</summary>
public static class TextExtensions
{
    private const float SmallestName = 18;

    /// <summary>
    /// Shows a text; the same text again costs nothing. With a <see cref="GUI_TextMesh"/> beside the label it is broken at spaces and made
    /// smaller until it fits. Without a <paramref name="font"/> the label keeps the slot that its style belongs to.
    /// </summary>
    public static void SetText(this Label? label, string? text, eFont font = eFont.None, bool fit = true, bool checkFont = true) =>
        label.SetText(text.AsSpan(), fit, font, checkFont);

    /// <summary>The size arguments are ignored: the box is that of the label's <see cref="GUI_TextMesh"/>.</summary>
    public static void SetText(this Label? label, string? text, float maxSize, float width, float height, eFont font) =>
        label.SetText(text, font);

    /// <summary>The same for a text that was put together without making a string: see <see cref="RunningFigures"/>.</summary>
    public static void SetText(this Label? label, ReadOnlySpan<char> text, bool fit = true, eFont font = eFont.None, bool checkFont = true)
    {
        if (label.IsGone()) return;
        var box = label.Node.Get<GUI_TextMesh>();
        if (checkFont) TakeFont(label, box?.font ?? font);
        if (box != null) box.Show(label, text, fit);
        else label.Set(text);
    }

    /// <summary>Names that players have chosen end in dots before they become too small to read.</summary>
    public static void SetPlayerName(this Label? label, string name)
    {
        label.SetText(name);
        for (int length = name.Length - 1; label?.Size < SmallestName && length > 0; length--)
            if (!char.IsHighSurrogate(name[length - 1])) label.SetText(name[..length].TrimEnd() + "…");
    }

    private static void TakeFont(Label label, eFont slot)
    {
        if (slot == eFont.None) slot = label.Style.Face == FontFace.SemiBold ? eFont.Font2 : eFont.Font1;
        var face = Localization.GetFont(slot);
        label.Font = face == label.Style.Face ? null : face;
    }

    /// <summary>
    /// For figures that change during a drive. The first text fits the label into its box; all characters that it may show are then painted
    /// at that size, before the drive.
    /// </summary>
    public static void Expect(this Label label, string first, string characters)
    {
        label.SetText(first);
        label.Expected = characters;
    }

    public static int GetLineCount(this Label label) => label.LineCount;
}
