using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets a key press the button on the same node while the button's screen is in front.</summary>
public sealed class KeyShortcut : Component, IStep
{
    public Key Key;

    /// <summary>The text key of what is printed on a key.</summary>
    public static string NameOf(Key key) => key switch
    {
        Key.Enter => "KEY_go",
        Key.Escape => "KEY_back",
        Key.Space => "KEY_fire",
        _ => "KEY_" + key,
    };

    public void Step()
    {
        if (!Input.WentDown(Key) || TextField.TakesKeys || GUI_2D.Instance is not { } screens) return;
        // A button lifted by the spotlight counts as being in front.
        if (Node.GetAbove<GUI_Base>() != screens.GetActualGUI() && !IsLifted) return;
        if (Key == Key.Enter && GUI_2D.IsHurrying && Node.Get<SafetyCatch>() != null)
            GUI_2D.NoteDropped(Node, "Enter is still being tapped as during the results");
        else Node.Get<Button>()?.Tap();
    }

    /// <summary>Whether the spotlight has lifted this button or one of its ancestors.</summary>
    private bool IsLifted
    {
        get
        {
            for (var node = Node; node != null; node = node.Parent)
                if (node.Get<GUI_HighlightObject>() is { isHighlighted: true }) return true;
            return false;
        }
    }
}
