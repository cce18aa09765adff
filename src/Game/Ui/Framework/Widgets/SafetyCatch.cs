using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lies on whatever spends or ends something, so that a press does nothing that was meant for what was there before. It is closed until its
/// screen has settled, and again after its object has appeared, moved or changed its words under the player's finger. While nothing
/// changes it stays open: repeated taps are as quick as anywhere.
/// </summary>
public sealed class SafetyCatch : Component, IStep
{
    /// <summary>What developers read when a tap comes too soon.</summary>
    internal const string Refusal = "it has only just appeared, changed or come to rest";

    private readonly List<Label> labels = [];
    private Vector2 place, pointer;
    private Key key;
    private bool wasUnderFinger;
    private int meaning;
    private Calm calm;

    /// <summary>True if the words below the object belong to it, as on a button. Other words may run.</summary>
    internal bool ReadsWords;

    /// <summary>True if the player has just used the same thing: then he may repeat it as soon as it is there again.</summary>
    internal bool IsExpected;

    /// <summary>Whether any press would be accepted now.</summary>
    public bool IsOpen => Allows(GUI_2D.MayRepeat && !IsExpected);

    /// <summary>Whether the press of this frame is accepted.</summary>
    internal bool Accepts => Allows(GUI_2D.IsRepeating && !IsExpected);

    /// <summary>The change is looked for when it matters: it may have come after the last step.</summary>
    private bool Allows(bool isRepeated) => calm.Allows(isRepeated) && !HasChanged() &&
        GUI_2D.Instance?.IsSettled(Node.GetAbove<GUI_Base>(), isRepeated) != false;

    /// <summary>Called when the player has used the object.</summary>
    internal void Confirm()
    {
        calm.Skip();
        GUI_2D.Instance?.Confirm();
    }

    public void Step()
    {
        if (HasChanged()) calm.Begin();
        else calm.Step();
        (place, meaning) = (Node.Position.AsVector2(), Meaning());
        (pointer, key) = (InterfaceSpace.FromPixels(Input.Pointer), GUI_2D.LastKey);
        wasUnderFinger = IsUnderFinger;
    }

    protected override void OnEnabled()
    {
        (pointer, key) = (InterfaceSpace.FromPixels(Input.Pointer), GUI_2D.LastKey);
        wasUnderFinger = false;
        if (IsUnderFinger) calm.Begin();
        else calm.Skip();
    }

    /// <summary>
    /// Whether at the last step the pointer lay on the object, or the player's finger on its key. What he has changed himself, by a tap
    /// elsewhere, can't take him by surprise.
    /// </summary>
    private bool IsUnderFinger => Node.Get<TapBox>() is not { } box || box.Contains(pointer) ||
        key != Key.None && Node.Get<KeyShortcut>()?.Key == key;

    private bool HasChanged() =>
        (Node.Position.AsVector2() != place || Meaning() != meaning) && (wasUnderFinger || IsUnderFinger);

    /// <summary>A hash of what can be read on the object.</summary>
    private int Meaning()
    {
        if (!ReadsWords) return 0;
        labels.Clear();
        Node.CollectBelow(labels, inactiveToo: false);
        var hash = new HashCode();
        foreach (var label in labels) hash.Add(label.Text);
        return hash.ToHashCode();
    }
}
