using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Results
{
    /// <summary>A line of the bill: how much of what, and the cash for it, which runs up.</summary>
    private sealed class StatRow
    {
        private Node go = null!;
        private Label lbl_value = null!, lbl_cash = null!;

        public void Place(Area strip, string name, string key, VQSpriteData.eVQSprite icon, bool isTotal = false, bool isHalf = false)
        {
            strip = strip.Own(name);
            go = strip.Node;
            if (isTotal) strip.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Green));
            else strip.Plate(static (width, height) => new WellPlate(width, height));
            strip = strip.Inset(14, 6);
            strip.CutLeft(Math.Min(strip.Height, 40), 12).Icon(icon);
            var figure = strip.CutRight(strip.Width * (isHalf ? 0.5f : 0.3f), 8);
            figure.Text(out lbl_cash, isTotal ? TextStyles.Display : TextStyles.DisplayCoin, isTotal ? 46 : 30, TextAlign.Right);
            // Half a row has room for one figure, and never shows both.
            (isHalf ? figure : strip.CutRight(strip.Width * 0.3f, 8)).Text(out lbl_value, TextStyles.Display, 26, TextAlign.Right);
            strip.Text(key, isTotal ? TextStyles.Name : TextStyles.Quiet, isTotal ? 38 : 22, TextAlign.Left);
        }

        public void Hide() => go.SetActive(false);

        public void Set(string value, int cash)
        {
            go.SetActive(true);
            lbl_value.SetText(value);
            lbl_cash.SetText("");
            if (cash == 0 && value.StartsWith('x')) return;
            GUI_2D.Instance?.Run(GUIAnimation.PlayShake(go, 5, 3));
            GUI_2D.Instance?.Run(GUIAnimation.PlayNumberCounting(lbl_cash, cash, 3, 1, 0));
        }
    }

    private readonly StatRow stat_score = new(), stat_kills = new(), stat_collected = new(), stat_vehicle = new(), stat_final_cash = new();
    private readonly StatRow stat_vipcash = new(), stat_mission_completed = new();
    private StatRow[] rows = [];
    private Node go_completed = null!, go_over = null!, go_best_score = null!, go_stat_hiscore = null!, go_video_reward = null!, go_offer = null!;
    private Node go_score_anim = null!, go_cash_reward = null!;
    private Label lbl_stage = null!, lbl_score = null!, lbl_hiscore = null!, lbl_no_crates = null!, lblVideo = null!;
    private Button btn_continue = null!, btn_video = null!, btnLoginToGC = null!;
    private VQSprite vq_video = null!;
    private CardStrip crates = null!;

    protected override void Layout(Area screen)
    {
        FullScreen(screen, topBar: false);
        var area = screen.Inset(Area.Margin);
        var title = area.CutTop(104, 10);
        title.At((title.Width - 150) / 2, 20, 150, 56).Button(out btnLoginToGC, "RESULTS_sign_in", PlateColor.Steel);
        var name = title.Inset(160, 0).CutTop(74, 0);
        name.Own(out go_completed).Text("RESULTS_completed", TextStyles.Title, 66);
        name.Own(out go_over).Text("RESULTS_over", TextStyles.Title, 66);
        title.CutBottom(30, 0).Text(out lbl_stage, TextStyles.Display, 26);

        var buttons = area.CutBottom(100);
        buttons.CutRight(buttons.Width * 0.42f).Button(out btn_continue, "RESULTS_continue", PlateColor.Yellow, Key.Enter);
        PlaceVideo(buttons.CutLeft(Math.Min(buttons.Width, 400)));
        PlaceScore(area.CutLeft(area.Width * 0.42f).Own("score").Own(out go_score_anim));
        PlaceCash(area.Own(out go_cash_reward));
    }

    private void PlaceScore(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(24, 20);
        var top = panel.CutTop(140, 6);
        top.Text(out lbl_score, TextStyles.NameGold, 92);
        var tape = top.At(top.Width / 2 - 80, top.Height / 2 - 14, 160, 40).Own(out go_best_score);
        tape.Plate(static (width, height) => new TapePlate(width, height, PlateColor.Red));
        tape.Inset(8, 2).Text("RESULTS_new_best", TextStyles.Sign, 26);
        go_best_score.LocalEuler = new(0, 0, -4);
        var best = panel.CutTop(46, 12).Own(out go_stat_hiscore);
        best.Plate(static (width, height) => new WellPlate(width, height));
        best = best.Inset(14, 4);
        best.CutRight(best.Width / 2, 8).Text(out lbl_hiscore, TextStyles.Display, 28, TextAlign.Right);
        best.Text("RESULTS_best", TextStyles.Quiet, 22, TextAlign.Left);
        panel.CutTop(30, 6).Text("RESULTS_crates", TextStyles.Name, 26, TextAlign.Left);
        lbl_no_crates = panel.Text("RESULTS_no_crates", TextStyles.Soft, 22);
        panel.Cards(out crates, Math.Min(120, panel.Height));
    }

    private void PlaceCash(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(22, 20);
        float row = (panel.Height - 6 * 8) / 6.6f;
        stat_score.Place(panel.CutTop(row, 8), nameof(stat_score), "RESULTS_score", missionType_score);
        stat_kills.Place(panel.CutTop(row, 8), nameof(stat_kills), "RESULTS_kills", missionType_killZombie);
        stat_collected.Place(panel.CutTop(row, 8), nameof(stat_collected), "RESULTS_coins", cash_small);
        stat_vehicle.Place(panel.CutTop(row, 8), nameof(stat_vehicle), "RESULTS_vehicle", icon_garage);
        stat_final_cash.Place(panel.CutTop(row * 1.5f, 8), nameof(stat_final_cash), "RESULTS_total", cash_big, isTotal: true);
        var last = panel.Columns(2, 8);
        stat_vipcash.Place(last[0], nameof(stat_vipcash), "RESULTS_vip", icon_vip_badge, isHalf: true);
        stat_mission_completed.Place(last[1], nameof(stat_mission_completed), "RESULTS_skulls", icon_skull_1, isHalf: true);
        rows = [stat_score, stat_kills, stat_collected, stat_vehicle, stat_final_cash, stat_vipcash, stat_mission_completed];
    }

    private void PlaceVideo(Area place)
    {
        place.Inset(0).Own(out go_video_reward).Text("RESULTS_received", TextStyles.NameGreen, 34);
        var offer = place.Own("offer");
        go_offer = offer.Node;
        var gain = offer.CutRight(offer.Width * 0.36f, 10);
        offer.Button(out btn_video, "RESULTS_video", PlateColor.Violet, Key.V);
        gain.CutLeft(48, 6).Icon(out vq_video, cash_big);
        gain.Text(out lblVideo, TextStyles.DisplayCoin, 32, TextAlign.Left);
    }
}
