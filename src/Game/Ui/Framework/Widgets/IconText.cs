using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Keeps an icon close before its text, and both together in the middle or at a side of their place, whatever the text becomes.
/// </summary>
public sealed class IconText : Component, ILateStep
{
    private float arranged = -1;

    internal VQSprite Icon = null!;
    internal Label Label = null!;
    internal TextAlign Align;
    internal float Width, Space = 8;

    /// <summary>Forces a new arrangement after the layout has run, even if the text is unchanged.</summary>
    internal void Refresh()
    {
        arranged = -1;
        LateStep();
        // Once more before it is drawn: the text and place that it had before a resize are restored after this call.
        arranged = -1;
    }

    public void LateStep()
    {
        float text = Label.Node.ActiveSelf ? Label.Extent.X : 0;
        if (text == arranged) return;
        arranged = text;
        float icon = Icon.Node.ActiveSelf ? Icon.Node.LocalScale.X + Space : 0, whole = text > 0 ? icon + text : icon - Space;
        float left = Align switch { TextAlign.Left => -Width / 2, TextAlign.Right => Width / 2 - whole, _ => -whole / 2 };
        Icon.Node.LocalPosition = Icon.Node.LocalPosition with { X = left + (icon - Space) / 2 };
        Label.Node.LocalPosition = Label.Node.LocalPosition with { X = left + icon };
    }
}
