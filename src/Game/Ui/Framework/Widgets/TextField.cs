using System.Numerics;
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A line that the player can write into: <c>yield return Wait.For(field.Edit(name));</c> Enter or a tap beside it takes the text,
/// Escape leaves it as it was. The text that it starts with is marked: writing replaces it, and an arrow key keeps it. Meanwhile no key
/// reaches the screens.
/// </summary>
public sealed class TextField : Component
{
    private const float BlinkTime = 0.5f, CaretWidth = 3, MarkStrength = 0.35f;

    /// <summary>In seconds: how long Backspace is held before it goes on erasing, and from one letter to the next.</summary>
    private const float EraseDelay = 0.45f, ErasePace = 0.035f;

    private static TextField? active;
    private static int endedInFrame;

    /// <summary>True while a field is edited, and in the frame in which editing ends. Screens then ignore the keyboard.</summary>
    public static bool TakesKeys => active.OrNull() != null || endedInFrame == Clock.Frame;

    internal Label label = null!;
    internal Quad caret = null!;

    private bool isMarked;
    private double nextErased;

    public string Text { get; private set; } = "";
    public bool WasCancelled { get; private set; }

    /// <summary>Letters beyond it are dropped; 0 for no limit.</summary>
    public int MaxLength { get; set; }

    public void Show(string text)
    {
        Text = text;
        label.SetText(text);
    }

    public IEnumerator<Wait> Edit(string start)
    {
        if (TakesKeys) yield break;
        active = this;
        if (Window.Current is { } window) window.Typing = true;
        string before = Text;
        Show(start);
        (WasCancelled, isMarked) = (false, start != "");
        caret.Node.SetActive(true);
        try
        {
            do
            {
                // The tap that opened it must not close it.
                yield return Wait.Frame;
                WasCancelled = Input.WentDown(Key.Escape);
                Write();
                PlaceCaret();
            }
            while (!WasCancelled && !Input.WentDown(Key.Enter) && !IsTappedBeside());
        }
        finally
        {
            if (WasCancelled) Show(before);
            caret.Node.SetActive(false);
            (active, endedInFrame) = (null, Clock.Frame);
            if (Window.Current is { } open) open.Typing = false;
        }
    }

    protected override void OnDestroyed()
    {
        if (active == this) active = null;
    }

    private bool IsTappedBeside() => GUI_2D.Instance is { tappedDownObject: var hit } && Input.ButtonWentDown(0) && hit != Node;

    private void Write()
    {
        string text = Text;
        if (IsErasing() && text.Length > 0)
            text = isMarked ? "" : text[..^(text.Length > 1 && char.IsLowSurrogate(text[^1]) ? 2 : 1)];
        // An emoji takes two characters, and half of one must not remain at the end.
        foreach (var letter in Input.Typed.EnumerateRunes())
        {
            if (Rune.IsControl(letter)) continue;
            if (isMarked) (text, isMarked) = ("", false);
            if (MaxLength == 0 || text.Length + letter.Utf16SequenceLength <= MaxLength) text += letter;
        }
        isMarked &= text == Text && !Input.WentDown(Key.Left) && !Input.WentDown(Key.Right);
        if (text != Text) Show(text);
    }

    /// <summary>Once at a press of Backspace, and again and again while it stays pressed.</summary>
    private bool IsErasing()
    {
        bool isPressed = Input.WentDown(Key.Backspace);
        if (!isPressed && (!Input.IsHeld(Key.Backspace) || Clock.RealTime < nextErased)) return false;
        nextErased = Clock.RealTime + (isPressed ? EraseDelay : ErasePace);
        return true;
    }

    /// <summary>While the text is marked, the caret lies over all of it.</summary>
    private void PlaceCaret()
    {
        float end = label.Extent.X + CaretWidth;
        caret.Size = caret.Size with { X = isMarked ? end : CaretWidth };
        caret.Node.LocalPosition = label.Node.LocalPosition + new Vector3(isMarked ? end / 2 : end, 0, 0);
        caret.Color = caret.Color.WithAlpha(isMarked ? MarkStrength : Clock.RealTime % (2 * BlinkTime) < BlinkTime ? 1 : 0);
    }
}
