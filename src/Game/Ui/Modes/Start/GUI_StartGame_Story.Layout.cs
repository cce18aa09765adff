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
        menu.Own(out upgradeParent);
        menu.CutLeft(Math.Clamp(menu.Width * 0.5f, 580, 760)).Panel("START_missions", PlateColor.Red).Put(out guiMissionDatas);
        PlacePicture(menu.Tile().Inset(-5));

        var ammo = beside.CutLeft(Math.Min(beside.Width, 520)).Inset(0, 4);
        var glow = ammo.Own(out ammoFX).Plate(static (_, _) => new GlowPlate());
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

        var warning = window.CutBottom(76).Own("warning");
        warning.Plate(static (width, height) => new HazardPlate(width, height));
        warning = warning.Inset(10, 8);
        warning.Well();
        warning.CutLeft(warning.Height, 4).Inset(6).Icon(icon_warning_sign);
        lbl_recommendation_warning = warning.Inset(4, 2).Text("START_warning", TextRole.Body, TextAlign.Left);
    }
}
