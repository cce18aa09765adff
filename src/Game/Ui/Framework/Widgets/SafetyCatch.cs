using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lies on whatever spends or ends something, so that a press does nothing that was meant for what was there before. It is closed until its
/// screen has settled, and closes again when its object appears, moves or says something else under the player's finger. Then it needs a
/// moment in which nothing is pressed. While nothing changes it stays open: repeated taps are as quick as anywhere.
/// </summary>
public sealed class SafetyCatch : Component, IStep
{
    /// <summary>In seconds. Shorter than anybody takes to see a button and to press it.</summary>
    public const float Moment = 0.3f;

    /// <summary>What developers read when a tap comes too soon.</summary>
    internal const string Refusal = "it has only just appeared, changed or come to rest";

    private readonly List<Label> labels = [];
    private Vector2 place, pointer;
    private bool wasUnderFinger;
    private int meaning;
    private float quiet;

    /// <summary>True if the words below the object belong to it, as on a button. Other words may run.</summary>
    internal bool ReadsWords;

    /// <summary>Checked when it is asked, because the object may have changed since the last step.</summary>
    public bool IsOpen => quiet >= Moment && !HasChanged() && GUI_2D.Instance?.IsSettled(Node.GetAbove<GUI_Base>()) != false;

    public void Step()
    {
        if (HasChanged()) quiet = 0;
        else if (quiet < Moment) quiet = Input.AnythingWentDown ? 0 : quiet + Clock.RealDelta;
        (place, meaning, pointer) = (Node.Position.AsVector2(), Meaning(), InterfaceSpace.FromPixels(Input.Pointer));
        wasUnderFinger = IsUnderFinger;
    }

    protected override void OnEnabled()
    {
        pointer = InterfaceSpace.FromPixels(Input.Pointer);
        wasUnderFinger = false;
        quiet = IsUnderFinger ? 0 : Moment;
    }

    /// <summary>
    /// Whether the pointer of the last step lies on the object, or the player's hand on its key. What he has changed himself, by a tap
    /// elsewhere, can't take him by surprise.
    /// </summary>
    private bool IsUnderFinger => Node.Get<TapBox>() is not { } box || box.Contains(pointer) ||
        GUI_2D.UsesKeys && Node.Get<KeyShortcut>() != null;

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
