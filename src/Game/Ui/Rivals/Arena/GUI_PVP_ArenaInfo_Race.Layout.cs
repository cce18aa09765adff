/*
 * Builds the tournament page in two parts: a right-hand column with the start button and the
 * player's standing, and the tournament itself in the space that is left. Each cut takes a strip
 * off the area it is called on and returns it, so the order of the calls decides what lies where.
 * Some labels and nodes are laid over one another in the same area, and the refresh code shows the
 * one that applies. The widgets stay empty here and get their contents from Refresh and the
 * methods it calls.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_PVP_ArenaInfo_Race
{
    private StillPicture picture = null!;
    private Label lblName = null!, lblDescription = null!, lblMission = null!, lblTime = null!, lbl_playercount = null!, lblEnergy = null!;
    private Label lbl_points = null!, lblScoreUp = null!, lblScoreDown = null!, lbl_rankname = null!, lbl_nextrank_points = null!;
    private Label lbl_current_position = null!, lblPlaceUp = null!, lblPlaceDown = null!;
    private Node go_players = null!, goNextRank = null!, goTopRank = null!;
    private PrizeCell winnerPrize = null!;
    private RangeReward nextReward = null!;
    private RankBadge spr_rank = null!, spr_nextrank = null!;
    private Gauge pb_next = null!;
    private Quad rays = null!;
    private Button btnStart = null!;

    protected override void Layout(Area area)
    {
        // The column takes 38% of the width within fixed bounds: a width of 1280 gives 486, 1000
        // gives 420 instead of 380, and 1600 gives 560 instead of 608.
        var side = area.CutRight(Math.Clamp(area.Width * 0.38f, 420, 560));
        // The button is cut off before PlaceStanding, which then fills the rest of the column with
        // its panel.
        lblEnergy = side.CutBottom(96, 12).StartButton(out btnStart, "ARENA_start", icon_energy_arena, out _);
        PlaceStanding(side);
        PlaceTournament(area);
    }

    private void PlaceTournament(Area area)
    {
        var duel = area.CutBottom(96, 12).Tile(PlateColor.Violet);
        duel.CutLeft(duel.Height, 14).Icon(icon_pvp_badge);
        duel.CutTop(24, 0).Text("ARENA_next_duel", TextRole.Body, TextAlign.Left);
        duel.Text(out lblMission, TextRole.Heading, TextAlign.Left);

        var room = area.Tile().Inset(-5);
        picture = room.Still();
        var top = room.Inset(10).CutTop(40);
        lblTime = top.CutRight(230, 8).Well(8, 4).IconText(time_duration, "", TextRole.Caption);
        // The node is taken before the well is made, so hiding go_players removes the well and
        // icon along with the number.
        lbl_playercount = top.CutLeft(120).AsNode(out go_players).Well(8, 4).IconText(icon_facebook, "", TextRole.Caption);
        var foot = room.CutBottom(128);
        // The dark strip is painted before the inset, so it spans the full width of the picture
        // while the texts keep a margin.
        foot.Color(Color.Rgb(0x0A070C).WithAlpha(0.75f));
        foot = foot.Inset(16, 10);
        winnerPrize = ArenaParts.PlacePrize(foot.CutRight(160).Inset(0, 6), "ARENA_first_prize");
        foot.CutTop(54, 0).Text(out lblName, TextRole.Title, TextAlign.Left);
        foot.Text(out lblDescription, TextRole.Body, TextAlign.Left);
    }

    private void PlaceStanding(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(18, 18);
        var below = panel.CutBottom(116, 8).Well(10, 8);
        // goTopRank and goNextRank cover the same well; ShowNextRank switches one on and the other
        // off.
        below.AsNode(out goTopRank).Text("ARENA_top_rank", TextRole.Message);
        var next = below.AsNode(out goNextRank);
        next.CutRight(84, 6).Put(out nextReward);
        next.CutRight(90, 8).Put(out spr_nextrank);
        next.CutTop(26, 0).Text("ARENA_next_rank", TextRole.Note, TextAlign.Left);
        next.CutBottom(26, 2).Bar(out pb_next, PlateColor.Violet);
        next.Text(out lbl_nextrank_points, TextRole.Value, TextAlign.Left);

        var place = panel.CutBottom(60, 8).Well(12, 6);
        var moved = place.CutRight(70, 8);
        // Both labels fill the same cell. ShowChange shows at most one of them, so they do not
        // overlap on screen.
        moved.Text(out lblPlaceUp, TextRole.SmallValue.Green, TextAlign.Right);
        moved.Text(out lblPlaceDown, TextRole.SmallValue.Red, TextAlign.Right);
        place.CutLeft(120).Text("ARENA_position", TextRole.Body.Soft, TextAlign.Left);
        place.Text(out lbl_current_position, TextRole.LargeValue.Gold, TextAlign.Right);

        // The badge is as wide as the panel is high, but takes no more than half the width: a
        // panel of 450 by 300 gives 225.
        var badge = panel.CutLeft(Math.Min(panel.Height, panel.Width * 0.5f), 10);
        rays = badge.TurningRays(badge.Width * 1.25f);
        badge.Put(out spr_rank);
        // Of these 160 units the rank name takes 52 and the points 66, which leaves 42 for the
        // score change.
        panel = panel.Middle(panel.Width, 160);
        panel.CutTop(52, 0).Text(out lbl_rankname, TextRole.LargeHeading);
        panel.CutTop(66, 0).Text(out lbl_points, TextRole.Shout.Gold);
        panel.Text(out lblScoreUp, TextRole.Value.Green);
        panel.Text(out lblScoreDown, TextRole.Value.Red);
    }
}
