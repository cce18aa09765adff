using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Which button the pointer rests on.
public sealed partial class GUI_2D
{
    /// <summary>
    /// Screens can move under a resting pointer, but a hit test visits every tap box, so it is only repeated this often.
    /// </summary>
    private const int FramesBetweenLooks = 8;

    private Button? hovered;
    private Vector2 hoverPointer;

    private void UpdateHover()
    {
        bool isDriving = GetActualGUI() == null;
        if (!isDriving && Input.Pointer == hoverPointer && Clock.Frame % FramesBetweenLooks != 0) return;
        hoverPointer = Input.Pointer;
        var button = isDriving || isDragged && Input.ButtonHeld(0) ? null : ButtonUnderPointer();
        if (button == hovered) return;
        hovered.OrNull()?.Hover(false);
        hovered = button;
        hovered?.Hover(true);
    }

    private Button? ButtonUnderPointer()
    {
        FindHits();
        // A list's tap box lies in front of its entries, so skip it.
        return hits.Find(static hit => hit.Get<GUI_ScrollList_Simple>() == null)?.Get<Button>() is { Answers: true } button ? button : null;
    }
}
