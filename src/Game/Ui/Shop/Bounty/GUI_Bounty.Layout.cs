/*
 * Lays out the bounty hunter's stall: the purse in the header, the refresh button and timer in the
 * foot, and the row of cards. Each cut shrinks the menu area, so the list comes last and gets what
 * remains. The controls start empty: Refresh fills the skull counts, InitBounties the cards and
 * the price, and Step the timer.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Bounty
{
    /// <summary>The set behind the cards.</summary>
    public const string Stall = "BountyStall";

    /// <summary>
    /// Played on the purse once the screen is up; Show waits for its length before the tutorials.
    /// </summary>
    private const string ShowClip = "GUI_Bounty_Show";
    private const float CARD_DIST = 280;

    private readonly Func<GUI_Bounty_Item> pBountyItem = static () => new();

    public Button btnClose = null!;

    private Button btnTimerRefresh = null!;
    private Node goSkull2 = null!;
    private AnimationPlayer anim = null!;
    private Label lblSkull1Count = null!, lblSkull2Count = null!, lblTimer = null!, lblTimerRefreshPrice = null!;
    private DataList<GUI_Bounty_Item> scrollList = null!;

    protected override void Layout(Area screen)
    {
        screen.Still(Still.Of(Stall));
        var menu = FullScreen(screen);
        var purse = Header(menu, "BOUNTY_title", out btnClose).CutRight(350).AsNode("purse");
        anim = Clips.On(purse.Node, ShowClip, Clips.Dealt);
        var skulls = purse.Body().Columns(2, Area.RowGap);
        // Golden skulls are rare: their place is the one that may stay empty.
        lblSkull1Count = skulls[1].Well().IconText(IconOf(eItemID.bounty_skull_1), "", TextRole.LargeValue);
        // Has a node of its own, so that Refresh can hide it when the player has no golden skulls
        // and no offer costs any.
        lblSkull2Count = skulls[0].AsNode(out goSkull2).Well().IconText(IconOf(eItemID.bounty_skull_2), "", TextRole.LargeValue.Gold);

        // The skulls on the counter stay in sight.
        menu.CutBottom(92, 0);
        var foot = menu.CutBottom(60, 6).Middle(660, 60);
        var face = foot.CutRight(310, 10).ButtonFace(out btnTimerRefresh, PlateColor.Green, Key.R);
        lblTimerRefreshPrice = face.CutRight(96, 6).Well(6, 2).IconText(gold_small, "", TextRole.Value.Gold);
        face.Text("BOUNTY_refresh", TextRole.Value);
        var time = foot.Well();
        time.CutRight(140, 6).Text(out lblTimer, TextRole.Value, TextAlign.Right);
        time.Text("BOUNTY_next", TextRole.Body, TextAlign.Left);

        menu.ListAcross(out scrollList, CARD_DIST);
    }

    /// <summary>
    /// The plain skull stands in for either kind while the game or its storage does not exist yet.
    /// </summary>
    private static VQSpriteData.eVQSprite IconOf(eItemID skull) =>
        CGame.Instance?.storage?.GetRewardIcon(skull, isBig: false) ?? icon_skull;
}
