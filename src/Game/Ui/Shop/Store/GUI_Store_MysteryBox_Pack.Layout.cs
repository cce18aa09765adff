/*
 * Builds the two faces of a loot box tile on a shared frame: goBasic with the picture and buttons,
 * goInfo with the list of contents. ShowSide shows one of them at a time, and Turn scales it
 * together with goCommon. For sets sellsInBulk before the layout, which arranges the buttons by
 * it. Afterwards Set, Refresh and SetFree fill the elements, and the last two choose through
 * ShowButtons how many buttons are seen.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Store_MysteryBox_Pack
{
    private const float ICON_DIST_Y = 68, ButtonHeight = 74, ButtonGap = 6;

    public GUI_BuyButton btnOpen = null!, btnOpen10 = null!, btnOpen100 = null!, btnOpen1000 = null!;
    public Button btnOpenAll = null!, btnInfo = null!, btnInfoBack = null!;

    private Node goCommon = null!, goBasic = null!, goInfo = null!, goHasFreeBox = null!, goDontHaveFreeBox = null!;
    /// <summary>
    /// Set shows one of the three, by the gold price: below 20, from 20 to 149, or from 150 up.
    /// </summary>
    private Node go_rays1 = null!, go_rays2 = null!, go_rays3 = null!;
    private Label lbl_title = null!, lbl_price = null!, lbl_duration = null!, lbl_rewardCount = null!, lblFreeBoxCount = null!;
    private Sticker go_badge = null!;
    private VQSprite mshCrate = null!;
    private DataList<ContentRow> scrollList = null!;

    /// <summary>
    /// Where btnOpen belongs when it is not alone. ShowButtons moves the button, so its own
    /// position can't tell.
    /// </summary>
    private Vector2 firstButtonPlace;

    protected override void Layout(Area tile)
    {
        var common = tile.AsNode(out goCommon).Tile();
        common.CutTop(50).Inset(52, 2).Text(out lbl_title, TextRole.Heading);
        Front(tile.AsNode(out goBasic).Inset(14));

        var back = tile.AsNode(out goInfo).Inset(14);
        back.CutTop(50, 0).CutRight(50).Button(out btnInfoBack, "", PlateColor.Steel, arrow);
        back.CutTop(34, 0).Text("STORE_may_hold", TextRole.Body.Soft);
        back.Inset(-6, 0).ListDown(out scrollList, ICON_DIST_Y);
    }

    private void Front(Area front)
    {
        var header = front.CutTop(50, 0);
        var buttons = front.CutBottom(2 * ButtonHeight + ButtonGap, 6);
        var stock = front.CutBottom(34, 4).Well(10, 2).Columns(2);
        stock[0].Text(out lblFreeBoxCount, TextRole.Caption, TextAlign.Left);
        stock[1].Text(out lbl_price, TextRole.Caption.Gold, TextAlign.Right);
        front.CutBottom(28, 0).Text(out lbl_rewardCount, TextRole.Body);

        var stage = front.At(0, 10, front.Width + 12, front.Height + 76);
        Rays(stage.AsNode(out go_rays1), 0xC87A3C, 0.65f);
        Rays(stage.AsNode(out go_rays2), 0x8FBCEE, 0.7f);
        Rays(stage.AsNode(out go_rays3), 0xFFCC33, 0.8f);
        front.Icon(out mshCrate);
        front.CutBottom(26, 0).Text(out lbl_duration, TextRole.Caption.Red);
        front.CutTop(36).CutLeft(120).Tape(out go_badge, "STORE_active");
        header.CutRight(50).Button(out btnInfo, "", PlateColor.Steel, icon_info);

        // The nodes for owned and for sold boxes cover the same area; Refresh shows one of them,
        // depending on whether the player owns such a box.
        var owned = buttons.AsNode(out goHasFreeBox).Middle(buttons.Width, 92);
        owned.Button(out btnOpenAll, "STORE_open_all", PlateColor.Yellow);
        var sold = buttons.AsNode(out goDontHaveFreeBox);
        var rows = sold.Rows(2, ButtonGap);
        // In bulk the four places form two by two. Otherwise the two rows are listed twice, so
        // btnOpen100 and btnOpen1000 lie on the first two buttons. They must exist because Wire
        // and Set use all four; ShowButtons(2) hides them.
        Area[] places = sellsInBulk ? [.. rows.SelectMany(static row => row.Columns(2, ButtonGap))] : [.. rows, .. rows];
        places[0].BuyButton(out btnOpen);
        places[1].BuyButton(out btnOpen10);
        places[2].BuyButton(out btnOpen100);
        places[3].BuyButton(out btnOpen1000);
        firstButtonPlace = places[0].Center;

        static void Rays(Area place, uint color, float strength) => place.Rays(Color.Rgb(color).WithAlpha(strength));
    }

    /// <summary>Shows so many of the four buttons. One alone stands in the middle.</summary>
    private void ShowButtons(int count)
    {
        foreach (var (i, button) in new[] { btnOpen, btnOpen10, btnOpen100, btnOpen1000 }.Index()) button.Node.SetActive(i < count);
        // Any other count puts the button back, since the tutorial's gift may have moved it to the
        // middle. The depth is kept.
        btnOpen.Node.LocalPosition = new Vector3(count == 1 ? Vector2.Zero : firstButtonPlace, btnOpen.Node.LocalPosition.Z);
    }

    /// <summary>One thing that the box may hold.</summary>
    private sealed class ContentRow : Widget
    {
        public GUI_RewardSlot rewardSlot = null!;
        public Label lbl_name = null!;

        protected override void Layout(Area area)
        {
            // The slot sits on the row's own node and only holds the icon and the count, which
            // ListContents fills.
            rewardSlot = Node.Get<GUI_RewardSlot>() ?? Node.Add<GUI_RewardSlot>();
            var row = area.Well(8, 4);
            row.CutLeft(row.Height, 8).Icon(out rewardSlot.vqs_icon);
            row.CutRight(84, 4).Text(out rewardSlot.lbl_count, TextRole.SmallValue, TextAlign.Right);
            row.Text(out lbl_name, TextRole.Note, TextAlign.Left);
        }
    }
}
