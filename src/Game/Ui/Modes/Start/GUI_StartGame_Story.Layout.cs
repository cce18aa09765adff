using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_StartGame_Story
{
    public GUI_MissionDatas guiMissionDatas = null!;

    private Node upgradeParent = null!, ammoFX = null!;
    private Label lbl_recommendation_warning = null!, lblStage = null!;
    private AmmoRow goAmmo = null!;
    private StillPicture picture = null!;

    protected override void Layout(Area screen)
    {
        screen.RoadMap((int)_tier, 0.45f);
        var menu = FullScreen(screen);
        var beside = StartFrame(menu);
        menu.AsNode(out upgradeParent);
        var left = menu.CutLeft(Math.Clamp(menu.Width * 0.5f, 580, 760));
        if (_gm?.IsLastLevel() == true) PlaceRecords(left.Panel("START_records", PlateColor.Red));
        else left.Panel("START_missions", PlateColor.Red).Put(out guiMissionDatas);
        PlacePicture(menu.Tile().Inset(-5));

        var ammo = beside.CutLeft(Math.Min(beside.Width, 520)).Inset(0, 4);
        var glow = ammo.AsNode(out ammoFX).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size, glow.Color) = (GlowPlate.Corner, new Vector2(ammo.Width, ammo.Height), GUI_2D.colDanger);
        ammoFX.SetActive(false);
        ammo.Put(out goAmmo);
    }

    private void PlacePicture(Area window)
    {
        picture = window.Still();
        var number = window.Inset(18, 10).CutTop(130).CutLeft(200);
        number.CutTop(34, 0).Text("MAP_stage", TextRole.Value, TextAlign.Left);
        number.Text(out lblStage, TextRole.Jackpot.Gold, TextAlign.Left);

        var warning = window.CutBottom(76).AsNode("warning");
        warning.Plate(static (width, height) => new HazardPlate(width, height));
        warning = warning.Inset(10, 8);
        warning.Well();
        warning.CutLeft(warning.Height, 4).Inset(6).Icon(icon_warning_sign);
        lbl_recommendation_warning = warning.Inset(4, 2).Text("START_warning", TextRole.Body, TextAlign.Left);
    }

    /// <summary>The road after the last stage has no missions. In their place stand the player's own records.</summary>
    private static void PlaceRecords(Area panel)
    {
        panel.CutBottom(38, 8).Text("MAP_open_road", TextRole.Message.Soft);
        var rows = panel.Rows(4);
        Record(rows[0], cash_big, "START_best_cash", TextRole.LargeValue.Coin, Util.FormatCash(User.BestCash));
        Record(rows[1], icon_distance, "PROFILE_info_bestdistance", TextRole.LargeValue, Util.InKilometres(User.BestDistance));
        Record(rows[2], icon_ranking, "PROFILE_info_highscore", TextRole.LargeValue, Util.FormatCash(User.BestScore));
        Record(rows[3], missionType_killZombie, "PROFILE_info_mostkills", TextRole.LargeValue, Util.FormatCash(User.BestKills));

        static void Record(Area row, VQSpriteData.eVQSprite icon, string key, TextRole role, string record)
        {
            row = row.AsNode(key).Well(14, 6);
            row.CutLeft(Math.Min(row.Height, 60), 16).Icon(icon);
            row.CutRight(row.Width * 0.45f).Text(out var lblRecord, role, TextAlign.Right);
            row.Text(key, TextRole.Message, TextAlign.Left);
            lblRecord.SetText(record);
        }
    }
}
