using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_StartGame
{
    private Button btn_start = null!, btn_back = null!, btn_customization = null!;
    private Badge btn_customization_badge = null!;
    private Node btn_customization_lock = null!, go_panel_parent = null!, goPanelLeft = null!, upgradeParent = null!;
    private Node go_upgrade_help = null!, tr_upgrade_help_arrow = null!;
    private Node goMission = null!, goEndurance = null!, goChallenge = null!, goTurret = null!;
    private Node tr_missions_parent = null!;
    private MissionElement[] missions = [];
    private Label lbl_recommendation_warning = null!, txt_upgrade_help = null!;
    private Label txt_endurance_task = null!, txt_endurance_gameover = null!, txt_challenge_task = null!, txt_challenge_special = null!;
    private VQSprite car_musclecar = null!, car_mustang = null!, car_hotrod = null!, car_camaro = null!, car_pickup = null!;

    private (eVehicle Type, VQSprite Model)[] Cars =>
    [
        (eVehicle.musclecar, car_musclecar), (eVehicle.mustang, car_mustang), (eVehicle.hotrod, car_hotrod),
        (eVehicle.camaro, car_camaro), (eVehicle.pickup, car_pickup),
    ];

    protected override void Layout(Area screen)
    {
        var menu = FullScreen(screen);
        var header = Header(menu, "START_title", out btn_back, 300);
        header.CutRight(280).Button(out btn_start, "START_go", PlateColor.Yellow, Key.Enter);
        lbl_recommendation_warning = header.Text("START_warning", TextRole.Body);
        var upgrades = menu.CutBottom(260, 10);
        upgrades.AsNode(out upgradeParent);
        var panels = menu.AsNode(out go_panel_parent);
        PlaceCar(panels.CutLeft(panels.Width * 0.36f).AsNode(out goPanelLeft).Tile());
        PlaceTasks(panels.Tile());

        var help = upgrades.At(0, upgrades.Height / 2 + 40, 420, 60).InFront(nameof(go_upgrade_help));
        go_upgrade_help = help.Node;
        txt_upgrade_help = help.Well().Text("START_upgrade_help", TextRole.Body);
        help.At(0, -46, 40, 40).AsNode(out tr_upgrade_help_arrow).Icon(arrow).Node.LocalEuler = new Vector3(0, 0, -90);
    }

    private void PlaceCar(Area room)
    {
        var button = room.CutBottom(56, 4);
        button.Button(out btn_customization, "START_customize", PlateColor.Steel, icon_customization);
        button.Badge(out btn_customization_badge);
        button.CutLeft(56).AsNode(out btn_customization_lock).Icon(icon_lock);
        var place = room.At(0, 0, 300, 300);
        place.Icon(out car_musclecar);
        place.Icon(out car_mustang);
        place.Icon(out car_hotrod);
        place.Icon(out car_camaro);
        place.Icon(out car_pickup);
        foreach (var (type, model) in Cars) RewardPicture.Show(model, CGame.Instance?.storage?.GetVehicleSprite(type, false));
    }

    private void PlaceTasks(Area room)
    {
        missions = Array.ConvertAll(room.AsNode(out goMission).AsNode(out tr_missions_parent).Rows(GameMode.MissionSlots),
            static row => MissionElement.In(row, canSkip: false));
        var league = room.AsNode(out goEndurance).Rows(2);
        league[0].Text(out txt_endurance_task, TextRole.Heading);
        league[1].Text(out txt_endurance_gameover, TextRole.Message);
        var challenge = room.AsNode(out goChallenge).Rows(2);
        challenge[0].Text(out txt_challenge_task, TextRole.Heading);
        challenge[1].Text(out txt_challenge_special, TextRole.Message);
        room.AsNode(out goTurret).Icon(icon_turret_badge);
    }
}
