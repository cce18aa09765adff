using Sorvik.Engine;

namespace Sorvik.Game;

// How a screen flies in and out. The layout names the moving part and its sides; a screen with a motion of its own overrides these.
public abstract partial class GUI_Base
{
    protected enum Side { None, Top, Bottom, Left, Right }

    /// <summary>The part that flies in and out, at its resting position. Null shows the screen without a motion.</summary>
    protected Node? goAnim;

    protected Side showFrom = Side.Top, hideTo = Side.Bottom;

    /// <summary>A panel of this height or more lands with the heavier sound.</summary>
    private const float LargePopup = 560;

    protected virtual void PrepareShowAnim()
    {
        if (goAnim != null && showFrom != Side.None) GUIAnimation.PrepareAnimation(goAnim);
    }

    protected virtual IEnumerator<Wait> PlayShowAnim()
    {
        if (popupPanel is { } panel && showFrom != Side.None)
            Click(panel.Height < LargePopup
                ? SoundManager.eSoundClip2D.GUI_PopUp_Small_Base_01
                : SoundManager.eSoundClip2D.GUI_PopUp_Base_01);
        return (goAnim, showFrom) switch
        {
            ({ } part, Side.Top) => GUIAnimation.PlayShowAnim_TOP(part),
            ({ } part, Side.Bottom) => GUIAnimation.PlayShowAnim_BOTTOM(part),
            ({ } part, Side.Left) => GUIAnimation.PlayShowAnim_LEFT(part),
            ({ } part, Side.Right) => GUIAnimation.PlayShowAnim_RIGHT(part),
            _ => OneFrame(),
        };
    }

    protected virtual IEnumerator<Wait> PlayHideAnim() => (goAnim, hideTo) switch
    {
        ({ } part, Side.Top) => GUIAnimation.PlayHideAnim_TOP(part),
        ({ } part, Side.Bottom) => GUIAnimation.PlayHideAnim_BOTTOM(part),
        ({ } part, Side.Left) => GUIAnimation.PlayHideAnim_LEFT(part),
        ({ } part, Side.Right) => GUIAnimation.PlayHideAnim_RIGHT(part),
        _ => OneFrame(),
    };

    private static IEnumerator<Wait> OneFrame()
    {
        yield return Wait.Frame;
    }
}
