/*
 * Lays out the results screen by cutting strips off one area: title on top, buttons at the bottom,
 * score on the left, cash on the right. A cut shrinks the area it is taken from, so the order of
 * the calls decides where a part lands and how much room is left for the next. Some parts share
 * one place, and Prepare hides them until Show and its coroutines reveal them in turn. Layout has
 * to run before OnCreated, Wire and Prepare, which use the nodes made here.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Results
{
    private const float CardDistance = 124, StripHeight = 214;

    /// <summary>
    /// These rows have no nodes until PlaceCash has placed them, and Prepare reads their go fields.
    /// </summary>
    private readonly Comp_Stat stat_score = new(), stat_kills = new(), stat_collected = new(),
        stat_vehicle = new(), stat_final_cash = new();
    private readonly Comp_Stat stat_vipcash = new(), stat_mission_completed = new();
    private Node go_completed = null!, go_hurry = null!, go_best_score = null!, go_stat_hiscore = null!, go_closed_crates = null!;
    private Node go_score_anim = null!, go_cash_reward = null!;
    private Node go_video_reward_cash = null!, go_video_reward_gold = null!, go_ranking = null!, go_ranking_notAvailable = null!;
    private Label lblVideoCash = null!, lblVideoGold = null!, lblVideoRewardedCash = null!, lblVideoRewardedGold = null!;
    private Label lbl_title = null!, lbl_stage = null!, lbl_score = null!, lbl_hiscore = null!, lbl_crates = null!, lbl_continue = null!;
    private Button btn_continue = null!, btnLoginToGC = null!, btn_video_cash = null!, btn_video_gold = null!;
    private Quad road = null!, rays = null!, avatar = null!;
    private GUI_Crate_Reward crateReward = null!;

    // A ranking among friends has its place here, but stays hidden: the story has none.
    public readonly List<RankingSlot> rankingSlots = [new(), new(), new()];
    public Gauge pb_star_bronze = null!, pb_star_gold = null!;

    protected override void Layout(Area screen)
    {
        var area = FullScreen(screen, topBar: false);
        // Reaches 5 past the screen's edges. It stays transparent unless OnCreated gets a blurred
        // picture of the road to put on it.
        road = screen.Inset(-5).Color(Color.Clear, nameof(road));
        var title = area.CutTop(112, 10);
        rays = title.TurningRays(1300);
        PlaceTitle(title);

        var buttons = area.CutBottom(100);
        PlaceWayOn(buttons.CutRight(buttons.Width * 0.42f));
        // Takes at most 420 of what the continue button left over. Both offers and both receipts
        // fill this same place, so no more than one of them should be active; the two buttons even
        // share a key.
        var video = buttons.CutLeft(Math.Min(buttons.Width, 420));
        lblVideoCash = PlaceOffer(video.ButtonFace(out btn_video_cash, PlateColor.Violet, Key.V), cash_small, TextStyles.DisplayCoin);
        lblVideoGold = PlaceOffer(video.ButtonFace(out btn_video_gold, PlateColor.Violet, Key.V), gold_small, TextStyles.DisplayGold);
        lblVideoRewardedCash = PlaceReceipt(video.AsNode(out go_video_reward_cash), cash_small, TextStyles.DisplayCoin);
        lblVideoRewardedGold = PlaceReceipt(video.AsNode(out go_video_reward_gold), gold_small, TextStyles.DisplayGold);
        // The cash comes first: the score flies in over it.
        var score = area.CutLeft(Math.Clamp(area.Width * 0.42f, 420, 680));
        // The cash list and the ranking get the same room, since AsNode and Inset cut nothing off.
        // Showing the ranking means hiding the cash.
        PlaceCash(area.AsNode(out go_cash_reward));
        PlaceRanking(area.Inset(22, 20));
        // Two nested nodes: the outer one stays and marks the resting place, the inner one moves.
        // PresentScore puts the inner node in the middle of the screen and later slides it back to
        // its parent's position.
        PlaceScore(score.AsNode("score").AsNode(out go_score_anim));
    }

    /// <summary>The continue button. Until it appears, its place shows the hint for speeding the show up.</summary>
    private void PlaceWayOn(Area place)
    {
        // Wire adds the FastForward component to this node, which Show activates only while the
        // results are being presented.
        var hint = place.Middle(240, 40).AsNode(out go_hurry);
        hint.CutRight(90, 12).KeyCap("KEY_go");
        hint.Text("RESULTS_hurry", TextRole.Message.Soft, TextAlign.Right);
        place.ButtonFace(out btn_continue, PlateColor.Yellow, Key.Enter).Text(out lbl_continue, TextRole.MainButton);
    }

    /// <summary>
    /// The returned label is empty until ShowOffer writes the amount into it.
    /// </summary>
    private static Label PlaceOffer(Area face, VQSpriteData.eVQSprite currency, TextStyle style) =>
        PlaceAmount(face, icon_video_big, "RESULTS_video", currency, style);

    /// <summary>A label that replaces a video's button once the video has paid.</summary>
    private static Label PlaceReceipt(Area place, VQSpriteData.eVQSprite currency, TextStyle style)
    {
        Clips.WhenShown(place.Node, "stamp", Clips.Stamp);
        var mark = place.Body();
        mark.Plate(static (width, height) => new TilePlate(width, height));
        return PlaceAmount(mark.Inset(14, 10), icon_check, "RESULTS_received", currency, style);
    }

    /// <summary>
    /// Cuts the sign off the left, then splits the rest into a caption above and an amount below.
    /// Of a height of 80, the caption gets 36 and the amount 44.
    /// </summary>
    private static Label PlaceAmount(Area room, VQSpriteData.eVQSprite sign, string key, VQSpriteData.eVQSprite currency, TextStyle style)
    {
        room.CutLeft(66, 12).Icon(sign);
        room.CutTop(room.Height * 0.45f, 0).Text(key, TextRole.SmallValue, TextAlign.Left);
        return room.IconText(currency, "", TextRole.LargeValue.As(style), TextAlign.Left);
    }

    private void PlaceRanking(Area room)
    {
        room.AsNode(out go_ranking_notAvailable).Text("RESULTS_no_ranking", TextRole.Message.Soft);
        var block = room.AsNode(out go_ranking);
        var stars = block.CutTop(12).Columns(2);
        stars[0].Line(out pb_star_bronze, RewardLook.OrPlain(eItemID.token_vehicle_bronze).Color);
        stars[1].Line(out pb_star_gold, RewardLook.OrPlain(eItemID.token_vehicle_gold).Color);
        // Gives the slots their nodes, without which Prepare could not hide them.
        foreach (var slot in rankingSlots) block.CutTop(56, Area.RowGap).AsNode(out slot.go, "slot");
    }

    /// <summary>
    /// Cuts the same width off both sides, which keeps the title centred. The width is at least
    /// 150, because the avatar and the sign-in button each take 150 of it.
    /// </summary>
    private void PlaceTitle(Area title)
    {
        // Toasts have the right corner, and the title stands in the middle.
        float side = MathF.Max(150, GUI_Notification.CornerWidth - Area.Margin);
        avatar = title.CutLeft(side).CutLeft(150).Middle(92, 92, x: -28)
            .Plate(static (size, _) => new AvatarPlate(size, User.SelectedAvatar), nameof(avatar));
        title.CutRight(side).CutRight(150).CutBottom(50).Button(out btnLoginToGC, "RESULTS_sign_in", PlateColor.Steel);
        title.CutBottom(30, 0).Text(out lbl_stage, TextRole.SmallValue);
        // Raised, so that descenders in the title stay clear of the line below.
        title = title.Middle(title.Width, title.Height, y: 9);
        // The title and the "completed" banner lie on top of each other; Celebrate hides the first
        // when it shows the second.
        title.Text(out lbl_title, TextRole.Banner);
        title.AsNode(out go_completed).Body().Text("RESULTS_completed", TextRole.Banner);
        Clips.WhenShown(go_completed, "stamp", Clips.Stamp);
    }

    /// <summary>
    /// Stacks from the bottom up: the crate well, its caption, the best score. The heading then
    /// comes off the top, and the running score gets all that remains.
    /// </summary>
    private void PlaceScore(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(22, 20);
        var crates = panel.CutBottom(StripHeight, 0);
        crates.Plate(static (width, height) => new WellPlate(width, height));
        // Stands in the well until OpenCrates hides it, and remains for the whole show if the run
        // has no supply crate.
        var closed = crates.Inset(20, 24).AsNode(out go_closed_crates);
        closed.CutBottom(30, 4).Text(out lbl_crates, TextRole.Body.Soft);
        closed.Icon(mysterybox_basic_large).color = Color.White.WithAlpha(0.2f);
        crates.Inset(3).CrateStrip(out crateReward, CardDistance);
        panel.CutBottom(38, 4).Inset(8, 0).Text("RESULTS_crates", TextRole.SmallValue.Leaning, TextAlign.Left);

        var best = panel.CutBottom(48, 0).AsNode(out go_stat_hiscore);
        best.Plate(static (width, height) => new WellPlate(width, height));
        best = best.Inset(14, 6);
        best.CutLeft(best.Height, 12).Icon(icon_ranking);
        // Half of the width that is left after the icon, not half of the strip.
        best.CutRight(best.Width / 2, 8).Text(out lbl_hiscore, TextRole.Value, TextAlign.Right);
        best.Text("RESULTS_best", TextRole.Body, TextAlign.Left);

        var head = panel.CutTop(30, 0).Inset(8, 0);
        head.Text("RESULTS_score_title", TextRole.Message.Soft, TextAlign.Left);
        panel.Text(out lbl_score, TextRole.Jackpot.Gold);
        // At counts from the centre, so the tape's middle is 70 short of the right edge. Being 160
        // wide, it sticks out by 10: with a head of 500 it spans 100 to 260, and the edge is at
        // 250.
        var tape = head.At(head.Width / 2 - 70, 4, 160, 40).AsNode(out go_best_score).Body();
        tape.Plate(static (width, height) => new TapePlate(width, height, PlateColor.Red));
        tape.Inset(8, 2).Text("RESULTS_new_best", TextRole.SmallValue.OnYellow);
        go_best_score.LocalEuler = new Vector3(0, 0, -4);
        Clips.WhenShown(go_best_score, "stamp", Clips.Stamp);
    }

    private void PlaceCash(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(22, 20);
        // Four rows, a total of 1.5 rows and the last strip make 6.5 rows, with a gap after each
        // of the five cuts. If 650 remain without the gaps, a row is 100 high, the total 150, and
        // 100 are left for the last strip. A further row needs both numbers changed.
        float row = (panel.Height - 5 * Area.RowGap) / 6.5f;
        stat_score.Place(panel.CutTop(row, Area.RowGap), nameof(stat_score), "RESULTS_score", icon_ranking);
        stat_kills.Place(panel.CutTop(row, Area.RowGap), nameof(stat_kills), "RESULTS_kills", missionType_killZombie);
        stat_collected.Place(panel.CutTop(row, Area.RowGap), nameof(stat_collected), "RESULTS_coins", cash_small);
        stat_vehicle.Place(panel.CutTop(row, Area.RowGap), nameof(stat_vehicle), "RESULTS_vehicle", icon_car_category_muscle);
        stat_final_cash.PlaceTotal(panel.CutTop(row * 1.5f, Area.RowGap), nameof(stat_final_cash), "RESULTS_total");
        var last = panel.Columns(2, Area.RowGap);
        stat_vipcash.PlaceHalf(last[0], nameof(stat_vipcash), "RESULTS_vip", icon_vip_badge, isCash: true);
        // Stays hidden if the run's mode has no skulls, as ListCash then skips it.
        stat_mission_completed.PlaceHalf(last[1], nameof(stat_mission_completed), "RESULTS_skulls", icon_skull_6, isCash: false);
    }
}
