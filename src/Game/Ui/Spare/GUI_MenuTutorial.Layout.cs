/*
 * Builds the nodes that the overlay's coroutines later switch and move. From back to front these
 * are the dark sheet, the holder for the borrowed objects, and a layer with the bubble and the
 * ring.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_MenuTutorial
{
    private const float RingPainted = 200;

    private Node go_popup = null!, tr_new_parent = null!, buttonFocusEffect = null!;
    private Label lbl_title = null!, lbl_text = null!;

    protected override void Layout(Area screen)
    {
        (isHideBackgroundGUI, NeedPopupBG, isExplainer) = (false, false, true);
        screen.Inset(-5).Sheet(Color.Black.WithAlpha(0.6f), "background");
        tr_new_parent = screen.InFront(nameof(tr_new_parent), 5).Node;
        var front = screen.InFront("front", 8);
        // The two cuts leave a bubble 440 wide and 170 high in the lower right corner, which
        // PlayShowAnim slides in as go_popup.
        var bubble = front.Inset(Area.Margin).CutRight(440).CutBottom(170).AsNode(out go_popup).Tile().Inset(12, 6);
        bubble.CutTop(44, 6).Text(out lbl_title, TextRole.Heading.Gold, TextAlign.Left);
        bubble.Text(out lbl_text, TextRole.Body, TextAlign.Left);

        // One unit wide, so that its scale is its width.
        var ring = front.Middle(1, 1).Color(Color.White, nameof(buttonFocusEffect));
        ring.Image = Image.Of(new DialPlate(RingPainted, PlateColor.Yellow));
        buttonFocusEffect = ring.Node;
    }
}
