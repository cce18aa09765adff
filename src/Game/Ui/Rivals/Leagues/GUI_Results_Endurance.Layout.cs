/*
 * Lays out the end of a league run, with the ranking on the right and score, cash, league and
 * button stacked on the left. Show fills the labels, and Present reveals the parts one after
 * another, so each part that appears alone has its own node. Wire, which switches some of these
 * nodes off, needs Layout to have run.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Results_Endurance
{
    private Node go_score_anim = null!, go_cash = null!, go_vipCash = null!, go_league = null!;
    private Label lbl_score = null!, lbl_name = null!, lbl_task = null!, lbl_cash = null!, lbl_vipCash = null!, lbl_league_name = null!;
    private Face avatar = null!;
    private RankBadge medal = null!;
    private DayClock clock = null!;
    private Scoreboard goRanking = null!;
    private Button btn_restart = null!;

    protected override void Layout(Area screen)
    {
        screen.Scenery(LeaguePictures.Roadside);
        var menu = FullScreen(screen);
        gmTier = eTier.gm_endurance;
        // Limits the content to a centred block 1280 wide, so that the two halves do not drift
        // apart on a wide screen.
        menu = menu.Middle(1280, menu.Height);
        menu.CutRight(menu.Width * 0.5f, 24).Put(out goRanking);
        // The left column is cut from the bottom upwards: button, league, cash. The score panel
        // takes whatever height is left.
        menu.CutBottom(92, 12).Button(out btn_restart, "RIVALS_continue", PlateColor.Yellow, Key.Enter);

        var league = menu.CutBottom(164, 12).Stamped(out go_league).Tile();
        league.CutLeft(league.Height + 8).Inset(-8).Put(out medal);
        league.CutBottom(56, 4).Put(out clock);
        league.Text(out lbl_league_name, TextRole.LargeHeading);

        var cash = menu.CutBottom(104, 12).Columns(2, 12);
        lbl_cash = PlaceCash(cash[0].Stamped(out go_cash), "LEAGUE_cash", cash_big);
        lbl_vipCash = PlaceCash(cash[1].Stamped(out go_vipCash), "LEAGUE_vip_cash", icon_vip_badge);

        // Put in front because Present starts this node away from its place and slides it home.
        var score = menu.InFront("score", 1).AsNode(out go_score_anim);
        score.Plate(static (width, height) => new PanelPlate(width, height));
        score = score.Inset(22, 20);
        var head = score.CutTop(64, 8);
        head.CutLeft(64).Put(out avatar);
        head.Text(out lbl_name, TextRole.Title, TextAlign.Left);
        score.CutTop(32, 0).Text(out lbl_task, TextRole.Message.Soft);
        score.Text(out lbl_score, TextRole.Jackpot.Gold);
    }

    /// <summary>
    /// Returns the label of the amount, which Show fills; the icon and the caption stay as they are
    /// set here.
    /// </summary>
    private static Label PlaceCash(Area tile, string key, VQSpriteData.eVQSprite icon)
    {
        var room = tile.Tile();
        room.CutLeft(66, 10).Icon(icon);
        room.CutTop(28, 0).Text(key, TextRole.Body.Soft, TextAlign.Left);
        return room.Text(out _, TextRole.LargeValue.Coin, TextAlign.Left, "amount");
    }
}
