using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The box that a label's text is fitted into, and the key of a fixed text. The look of the letters is the label's
/// <see cref="TextStyle"/>.
/// </summary>
public sealed partial class GUI_TextMesh : Component
{
    private float boxWidth = 200, boxHeight = 30;
    private bool isFitted;

    /// <summary>The text as it was given, before it was broken into lines; a length below 0 before the first one.</summary>
    private char[] given = [];
    private int length = -1;

    /// <summary>The text of <see cref="LocalizationId"/> when it was shown; null if it never was.</summary>
    private string? textOfKey;

    /// <summary>The size that a text has when there is room; 0 is the size that the label was made with.</summary>
    public float maxCharacterSize;

    /// <summary>The font slot of its label; None for the slot that the label's style belongs to.</summary>
    public eFont font = eFont.None;

    /// <summary>True to widen the box on wide windows.</summary>
    public bool scaleWidth;

    /// <summary>The text of this key is shown from the first frame on.</summary>
    public string LocalizationId = "";

    /// <summary>The last text that it was given, before it was broken into lines.</summary>
    public string text => length < 0 ? "New Text" : new string(given, 0, length);

    internal bool HasText => length >= 0;

    /// <summary>In units, before the object's own scale. A new size fits the text again.</summary>
    public float width
    {
        get => boxWidth;
        set => Resize(value, boxHeight);
    }

    public float height
    {
        get => boxHeight;
        set => Resize(boxWidth, value);
    }

    protected override void OnCreated()
    {
        if (scaleWidth) boxWidth *= CGame.GetWidthAspectScale();
    }

    protected override void OnFirstFrame()
    {
        // A text that was set meanwhile is newer than the key.
        if (LocalizationId != "" && length < 0) ShowKey();
        Decorate();
    }

    private void ShowKey() => Node.Get<Label>().SetText(textOfKey = Localization.Localize(LocalizationId));

    /// <summary>For a key's text that pops up during a drive: shows it at once, so that its letters are painted before the drive.</summary>
    internal void ExpectKey()
    {
        if (LocalizationId == "" || length >= 0) return;
        ShowKey();
        if (Node.Get<Label>() is { } label) label.Expected ??= text;
    }

    /// <summary>Shows the key's text in the new language, unless code has set another text since.</summary>
    internal void OnLanguageChanged()
    {
        if (textOfKey != null && text == textOfKey) ShowKey();
    }

    /// <summary>In whole units.</summary>
    public void SetSize(Vector2 size) => Resize(MathF.Truncate(size.X), MathF.Truncate(size.Y));

    internal void Show(Label label, ReadOnlySpan<char> value, bool fit)
    {
        if (length >= 0 && value.SequenceEqual(given.AsSpan(0, length)) && isFitted == fit) return;
        if (given.Length < value.Length) given = new char[Math.Max(16, value.Length)];
        value.CopyTo(given);
        (length, isFitted) = (value.Length, fit);
        Show(label);
    }

    private void Show(Label label)
    {
        if (maxCharacterSize == 0) maxCharacterSize = label.Size;
        var whole = given.AsSpan(0, length);
        if (isFitted) TextFitting.FitToSize(label, whole, maxCharacterSize, boxWidth, boxHeight);
        else
        {
            label.Size = maxCharacterSize;
            label.Set(whole);
        }
        Decorate();
    }

    private void Resize(float newWidth, float newHeight) => Resize(newWidth, newHeight, maxCharacterSize);

    internal void Resize(float newWidth, float newHeight, float characterSize)
    {
        if (newWidth == boxWidth && newHeight == boxHeight && characterSize == maxCharacterSize) return;
        (boxWidth, boxHeight, maxCharacterSize) = (newWidth, newHeight, characterSize);
        if (length >= 0 && Node?.Get<Label>() is { } label) Show(label);
    }
}
