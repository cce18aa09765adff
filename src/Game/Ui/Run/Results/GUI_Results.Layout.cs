using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Results
{
    private const float CardDistance = 124, StripHeight = 214;

    private readonly Comp_Stat stat_score = new(), stat_kills = new(), stat_collected = new(), stat_vehicle = new(), stat_final_cash = new();
    private readonly Comp_Stat stat_vipcash = new(), stat_mission_completed = new();
    private readonly VideoOffer videoCash = new(DVideo.eType.coin), videoGold = new(DVideo.eType.gold);
    private Node go_completed = null!, go_over = null!, go_best_score = null!, go_stat_hiscore = null!, go_closed_crates = null!;
    private Node go_score_anim = null!, go_cash_reward = null!;
    private Label lbl_stage = null!, lbl_score = null!, lbl_hiscore = null!, lbl_crates = null!;
    private Button btn_continue = null!, btnLoginToGC = null!;
    private Quad road = null!, rays = null!;
    private GUI_Crate_Reward crateReward = null!;

    protected override void Layout(Area screen)
    {
        var area = FullScreen(screen, topBar: false);
        road = screen.Inset(-5).Color(Color.Clear, nameof(road));
        var title = area.CutTop(112, 10);
        rays = title.TurningRays(1300);
        PlaceTitle(title);

        var buttons = area.CutBottom(100);
        buttons.CutRight(buttons.Width * 0.42f).Button(out btn_continue, "RESULTS_continue", PlateColor.Yellow, Key.Enter);
        btn_continue.Label!.Node.Get<GUI_TextMesh>()!.maxCharacterSize = 58;
        var video = buttons.CutLeft(Math.Min(buttons.Width, 420));
        videoCash.Place(video, "cash", cash_small, TextStyles.DisplayCoin);
        videoGold.Place(video, "gold", gold_small, TextStyles.DisplayGold);
        // The cash comes first: the score flies in over it.
        var score = area.CutLeft(Math.Clamp(area.Width * 0.42f, 420, 680));
        PlaceCash(area.Own(out go_cash_reward));
        PlaceScore(score.Own("score").Own(out go_score_anim));
    }

    private void PlaceTitle(Area title)
    {
        title.CutLeft(150).Middle(92, 92, x: -28).Plate(static (size, _) => new AvatarPlate(size, User.SelectedAvatar), "avatar");
        title.CutRight(150).Middle(150, 56).Button(out btnLoginToGC, "RESULTS_sign_in", PlateColor.Steel);
        title.CutBottom(30, 0).Text(out lbl_stage, TextStyles.Display, 26);
        title.Own(out go_over).Text("RESULTS_over", TextStyles.Title, 72);
        title.Own(out go_completed).Body().Text("RESULTS_completed", TextStyles.Title, 72);
        Clips.WhenShown(go_completed, "stamp", Clips.Stamp);
    }

    private void PlaceScore(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(22, 20);
        var crates = panel.CutBottom(StripHeight, 0);
        crates.Plate(static (width, height) => new WellPlate(width, height));
        var closed = crates.Inset(20, 24).Own(out go_closed_crates);
        closed.CutBottom(30, 4).Text(out lbl_crates, TextStyles.Soft, 24);
        closed.Icon(mysterybox_basic_large).color = Color.White.WithAlpha(0.2f);
        crates.Inset(3).CrateStrip(out crateReward, CardDistance);
        panel.CutBottom(38, 4).Inset(8, 0).Text("RESULTS_crates", TextStyles.Name, 26, TextAlign.Left);

        var best = panel.CutBottom(48, 0).Own(out go_stat_hiscore);
        best.Plate(static (width, height) => new WellPlate(width, height));
        best = best.Inset(14, 6);
        best.CutLeft(best.Height, 12).Icon(icon_ranking);
        best.CutRight(best.Width / 2, 8).Text(out lbl_hiscore, TextStyles.Display, 30, TextAlign.Right);
        best.Text("RESULTS_best", TextStyles.Quiet, 22, TextAlign.Left);

        var head = panel.CutTop(30, 0).Inset(8, 0);
        head.Text("RESULTS_score_title", TextStyles.Soft, 26, TextAlign.Left);
        panel.Text(out lbl_score, TextStyles.NameGold, 100);
        var tape = head.At(head.Width / 2 - 70, 4, 160, 40).Own(out go_best_score).Body();
        tape.Plate(static (width, height) => new TapePlate(width, height, PlateColor.Red));
        tape.Inset(8, 2).Text("RESULTS_new_best", TextStyles.Sign, 26);
        go_best_score.LocalEuler = new Vector3(0, 0, -4);
        Clips.WhenShown(go_best_score, "stamp", Clips.Stamp);
    }

    private void PlaceCash(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(22, 20);
        float row = (panel.Height - 5 * Area.RowGap) / 6.5f;
        stat_score.Place(panel.CutTop(row, Area.RowGap), nameof(stat_score), "RESULTS_score", icon_ranking);
        stat_kills.Place(panel.CutTop(row, Area.RowGap), nameof(stat_kills), "RESULTS_kills", missionType_killZombie);
        stat_collected.Place(panel.CutTop(row, Area.RowGap), nameof(stat_collected), "RESULTS_coins", cash_small);
        stat_vehicle.Place(panel.CutTop(row, Area.RowGap), nameof(stat_vehicle), "RESULTS_vehicle", icon_car_category_muscle);
        stat_final_cash.PlaceTotal(panel.CutTop(row * 1.5f, Area.RowGap), nameof(stat_final_cash), "RESULTS_total");
        var last = panel.Columns(2, Area.RowGap);
        stat_vipcash.PlaceHalf(last[0], nameof(stat_vipcash), "RESULTS_vip", icon_vip_badge, isCash: true);
        stat_mission_completed.PlaceHalf(last[1], nameof(stat_mission_completed), "RESULTS_skulls", icon_skull_6, isCash: false);
    }
}
