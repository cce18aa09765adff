/*
 * Builds the loot box screen: the burst of sparks, the scrolling row for the cards, and the title
 * and buttons in front. The buttons are hidden by Show until the cards are dealt; OfferWaysOn then
 * turns on those that apply.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_GetReward
{
    private Button btn_ok = null!, btn_openForFree = null!, btn_openForGold = null!;
    private Label lblName = null!, lbl_price = null!, lblCrateCount = null!, lbl_openAgain = null!;
    private GUI_ScrollList_Simple scrollList = null!;
    private Burst sparks = null!;

    protected override void Layout(Area screen)
    {
        // The screen hides the menus below, and brings its own scene instead of a backdrop.
        (isPopup, isHideBackgroundGUI, NeedPopupBG) = (true, true, false);
        // Only prepared here; OpenCrate plays it when the lid flies open.
        sparks = screen.At(0, 40, 1, 1).AsNode(nameof(sparks)).Burst(star_gold);
        (sparks.Adds, sparks.Count, sparks.Spread, sparks.Speed, sparks.Size, sparks.Seconds) = (true, 46, 130, 1150, 42, 1.3f);
        screen.List(out scrollList, GUI_ScrollList_Simple.eType.horizontal);
        // Placed at the height of the cards, across the full width.
        screen.At(0, RowHeight, screen.Width, 350).SignsOf(scrollList);

        var front = screen.InFront("front", 2).Inset(Area.Margin);
        var title = front.CutTop(60);
        title.CutRight(180).Text(out lblCrateCount, TextRole.Score.Gold.Leaning, TextAlign.Right);
        title.Text(out lblName, TextRole.Title, TextAlign.Left);

        var buttons = front.CutBottom(84).Middle(1000, 84);
        buttons.CutRight(280).Button(out btn_ok, "LBL_ok", PlateColor.Yellow, Key.Enter);
        var again = buttons.CutLeft(340);
        // Shares its area with the gold button, so OfferWaysOn shows at most one of them. With
        // neither, it moves OK to the middle.
        again.Button(out btn_openForFree, "CRATE_again_free", PlateColor.Green, Key.Space);
        var face = again.ButtonFace(out btn_openForGold, PlateColor.Green, Key.R);
        // Show replaces this text when several boxes were opened at once.
        lbl_openAgain = face.CutTop(30, 2).Text("CRATE_again", TextRole.SmallValue);
        lbl_price = face.Well(6, 1).IconText(gold_small, "", TextRole.Value.Gold);
    }
}
