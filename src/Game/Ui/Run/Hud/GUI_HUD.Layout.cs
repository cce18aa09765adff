/*
 * Builds the HUD's node tree and fills the fields that the rest of the class draws to. A change of
 * the screen runs MakeLayout, which passes the whole screen to Layout; that divides it among the
 * Place methods, each cutting its strips from the area it is given. PlaceGauges and DrawMarks
 * follow, because they correct nodes that the pass has just placed. Positions count from the
 * centre of the parent area with Y upwards, and cutting shrinks an area, so Inset(0) is used where
 * the rest must stay whole. The fields are null until the first pass.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// The HUD keeps to the corners, so that the road stays visible up to the horizon. Mode panels are in GUI_HUD.Layout.Modes.cs.
public sealed partial class GUI_HUD : IFitsScreen
{
    private const float Margin = 18, GaugeSize = 146, PauseSize = 68, ComboWidth = 180;

    /// <summary>The width kept free on each side of the centre, where the road meets the horizon.</summary>
    private const float FreeAtHorizon = 140;

    private readonly LayoutRun layout = new();

    private Node go_general = null!, go_hide_during_gameover_general = null!;
    private GUI_Avatar avatar_pic = null!;

    /// <summary>The turret arena and the tutorials show, hide and point at these.</summary>
    public Node go_score = null!, go_combo = null!, go_armor = null!, go_weapon = null!, go_beastmode = null!;

    private Node go_avatar = null!, go_fuel = null!, go_pause = null!, go_combo_reward = null!;
    private Node go_beastmode_lock = null!, go_beastmode_active = null!, go_beastmode_passive = null!,
        go_weapon_active = null!, go_weapon_passive = null!;
    private Node go_beastmode_caption = null!, go_controls = null!, go_control_touch_1 = null!, go_control_touch_2 = null!;
    private Label lbl_score = null!, lbl_distance = null!, lbl_combo = null!, lbl_combo_reward = null!;
    private Label lbl_fuel = null!, lbl_low_fuel = null!, lbl_fuel_pickup_value = null!, lbl_armor = null!,
        lbl_low_armor = null!, lbl_armor_pickup_value = null!;
    private Label lbl_magazines = null!, lbl_beastmode = null!;
    private Gauge pb_fuel = null!, pb_armor = null!, pb_combo_time = null!, mesh_weapon = null!, mesh_beastmode = null!;
    private Quad mr_fuel_scale = null!, mr_armor_scale = null!;
    private AnimationPlayer anim_fuel_pickup = null!, anim_armor_pickup = null!;
    private Halo ps_weapon_push = null!, ps_weapon_active = null!, ps_beastmode_active = null!, ps_beastmode_bigfill = null!;
    private VQSprite ammo = null!;
    private Button btn_pause = null!, btn_weapon = null!;

    void IFitsScreen.OnGUILayoutChanged()
    {
        // This order matters: the two calls below need the nodes of this pass, which puts the rage
        // gauge in its lower place and gives the bars plain marks.
        MakeLayout();
        PlaceGauges();
        DrawMarks();
    }

    private void MakeLayout()
    {
        layout.FillScreen(Node, Layout);
        // Comes after the pass, because it walks the texts that now exist below the node.
        foreach (var text in Node.AllBelow<GUI_TextMesh>()) text.ExpectKey();
    }

    private void Layout(Area screen)
    {
        screen = screen.Inset(Margin);
        var general = screen.AsNode(out go_general);
        PlaceEnds(general);
        PlaceScore(FigurePlace(general));

        // What hangs here vanishes with go_hide_during_gameover_general. ShowPVPMission hides it
        // during the title, so the duel and the banners are placed on the general node instead.
        var driving = general.AsNode(out go_hide_during_gameover_general);
        PlaceControls(driving);
        PlaceModes(driving);
        // The width grows with the window up to 420, which it reaches at 1120 units: 1120 / 2 -
        // 140 = 420.
        PlaceVitals(driving.Inset(0).CutLeft(Math.Min(driving.Width / 2 - FreeAtHorizon, 420)).CutTop(92));
        PlacePause(driving.Inset(0).CutRight(PauseSize).CutTop(PauseSize + 22).AsNode(out go_pause));
        PlaceCombo(ComboPlace(driving));
        // Flush with the right and lower edges, except for 24 units left below for the caption.
        // The rage gauge mirrors it on the left.
        PlaceWeapon(driving.At((driving.Width - GaugeSize) / 2, (GaugeSize - driving.Height) / 2 + 24, GaugeSize, GaugeSize));
        PlaceBeastMode(driving.At((GaugeSize - driving.Width) / 2, (GaugeSize - driving.Height) / 2 + 24, GaugeSize, GaugeSize));
        PlaceDuel(general);
        PlaceBanners(general);
        // The negative inset takes the margin back, so this bar is measured from the true edge of
        // the screen.
        PlaceGrabberTime(general.Inset(-Margin));
    }

    /// <summary>Beside the pause button: for the one figure that a run is about.</summary>
    private static Area FigurePlace(Area screen)
    {
        // Inset(0) protects the caller's area, which is divided again afterwards. Score,
        // challenge, endurance and the turret's kills each call this and get the same place.
        var top = screen.Inset(0).CutRight(screen.Width / 2 - FreeAtHorizon).CutTop(92);
        top.CutRight(PauseSize);
        return top.CutRight(Math.Min(top.Width, 300));
    }

    private void PlaceScore(Area place)
    {
        // The score takes 60 of the 92 units, and the distance gets the 32 below it, in nodes of
        // its own that can be hidden without the score.
        place.CutTop(60, 0).AsNode(out go_score).Text(out lbl_score, TextRole.Shout, TextAlign.Right).EvenDigits = true;
        var distance = place.AsNode(out go_level).AsNode(out go_hide_during_gameover_level);
        distance.CutRight(36, 0).Text("HUD_km", TextRole.Name.Gold, TextAlign.Right);
        distance.Text(out lbl_distance, TextRole.Name.Gold, TextAlign.Right).EvenDigits = true;
    }

    private void PlacePause(Area place)
    {
        // Of the 90 units, 68 go to the button and 2 to the gap, which leaves 20 for the name of
        // the key.
        place.CutTop(PauseSize, 2).Button(out btn_pause, "", PlateColor.Steel, icon_pause);
        place.Text("KEY_back", TextRole.Caption);
    }

    private void PlaceVitals(Area corner)
    {
        var face = corner.CutLeft(88, 8).AsNode(out go_avatar);
        face.Plate(static (width, height) => new TilePlate(width, height));
        // Made once; later passes keep this avatar.
        avatar_pic ??= GUI_Avatar.Create(go_avatar, 76);

        // The inset leaves 92 - 2 * 2 = 88 units, just enough for two bars of 42 with a gap of 4.
        corner = corner.Inset(0, 2);
        var armor = corner.CutTop(42, 4).AsNode(out go_armor);
        Bar(armor, stat_armor, PlateColor.Blue, out pb_armor, out mr_armor_scale, out lbl_low_armor, "HUD_low_armor", out lbl_armor);
        anim_armor_pickup = Pickup(armor, out lbl_armor_pickup_value, nameof(anim_armor_pickup));
        var fuel = corner.CutTop(42, 4).AsNode(out go_fuel);
        Bar(fuel, stat_fuel, PlateColor.Orange, out pb_fuel, out mr_fuel_scale, out lbl_low_fuel, "HUD_low_fuel", out lbl_fuel);
        anim_fuel_pickup = Pickup(fuel, out lbl_fuel_pickup_value, nameof(anim_fuel_pickup));
    }

    /// <summary>The number is kept up to date but never shown: a driver reads the bar.</summary>
    private static void Bar(
        Area strip, VQSpriteData.eVQSprite icon, PlateColor color, out Gauge bar, out Quad marks, out Label warning,
        string warningKey, out Label number)
    {
        strip.CutLeft(strip.Height, 4).Icon(icon);
        var bed = strip.Inset(0, 6);
        bed.Bar(out bar, color);
        var inside = bed.Inset(4);
        // One segment is a placeholder. DrawMarks replaces the image with the real count, such as
        // 330 / 33 = 10 for a fuel maximum of 330.
        marks = inside.Plate(static (width, height) => new MarksPlate(width, height, 1), "marks");
        warning = strip.Text(warningKey, TextRole.SmallValue.Red.Leaning);
        strip.Text(out number, TextRole.Caption, TextAlign.Right);
        number.Node.SetActive(false);
    }

    private static AnimationPlayer Pickup(Area bar, out Label value, string name)
    {
        // Cut after the bar has been laid, so the rising amount lies over the bar's right end.
        var place = bar.CutRight(80, 0).AsNode(name);
        place.Body().Text(out value, TextRole.Value.Green);
        return Clips.On(place.Node, Clips.Rise);
    }

    private void PlaceCombo(Area place)
    {
        // The number and the reward cover the same place with the same cuts of 104 and 38, so the
        // word below does not jump when one replaces the other.
        var combo = place.AsNode(out go_combo);
        combo.CutTop(104, 0).AsNode("number").Text(out lbl_combo, TextStyles.NameGold, 50);
        // The font size grows with the combo, so paint the glyphs once at a fixed size.
        lbl_combo.PaintedHeight = MathF.Round(60 * ComboZoom * InterfaceSpace.PixelsPerUnit);
        combo.CutTop(38, 4).Text("HUD_combo", TextRole.Heading);
        combo.CutTop(20, 0).Inset(10, 0).Bar(out pb_combo_time, PlateColor.Yellow);
        var reward = place.AsNode(out go_combo_reward);
        reward.CutTop(104, 0).CutBottom(70).Text(out lbl_combo_reward, TextRole.Shout.Green);
        lbl_combo_reward.Expected = Figures;
        reward.CutTop(38, 4).Text("HUD_combo", TextRole.Heading);
    }

    // ---- the round gauges ----

    private void PlaceWeapon(Area place)
    {
        var gauge = place.AsNode(out go_weapon);
        Caption(gauge, "KEY_fire");
        var dial = gauge.Touchable(out btn_weapon);
        // Both halos are laid before the dial's plate, so they glow from behind it. They loop
        // until SetWeaponProgress stops them.
        dial.Halo(out ps_weapon_push);
        (ps_weapon_push.Loops, ps_weapon_push.Seconds, ps_weapon_push.Color) = (true, 0.9f, Color.Rgb(0xFFE27A));
        dial.Halo(out ps_weapon_active);
        (ps_weapon_active.Loops, ps_weapon_active.Seconds, ps_weapon_active.Growth, ps_weapon_active.Color) =
            (true, 0.12f, 1.1f, Color.Rgb(0xFF8A2A));
        dial.Plate(static (width, _) => new DialPlate(width / 2));
        // The filling ring belongs to the passive node, so it disappears when the weapon is ready
        // and the yellow ring takes over.
        dial.AsNode(out go_weapon_passive).Dial(out mesh_weapon, PlateColor.Orange);
        var ready = dial.AsNode(out go_weapon_active);
        ready.Plate(static (width, _) => new HaloPlate(width / 2), "glow").Color = Color.Rgb(0xFFD24A).WithAlpha(0.55f);
        ready.Plate(static (width, _) => new DialPlate(width / 2, PlateColor.Yellow), "ring");
        // Outside both states, so the icon stays when they switch. The rifle is a default that
        // SetUpWeapon may replace.
        dial.Middle(84, 84).Icon(out ammo, ammo_rifle);
        // At the upper right: 50 + 23 = 73 meets the gauge's right edge, and 56 + 23 = 79 stands 6
        // above its top.
        var badge = gauge.At(50, 56, 46, 46);
        badge.Icon(noti_badge);
        badge.Inset(3).Text(out lbl_magazines, TextRole.SmallValue);
        lbl_magazines.Expected = Figures;
    }

    private void PlaceBeastMode(Area place)
    {
        var gauge = place.AsNode(out go_beastmode);
        gauge.Halo(out ps_beastmode_active);
        (ps_beastmode_active.Loops, ps_beastmode_active.Seconds, ps_beastmode_active.Growth, ps_beastmode_active.Color) =
            (true, 0.35f, 1.3f, Color.Rgb(0xB8FF4A));
        // Not set to loop here: SetBeastModeProgress plays it at each rise and does not stop it.
        gauge.Halo(out ps_beastmode_bigfill);
        ps_beastmode_bigfill.Color = Color.Rgb(0x9BE22A).WithAlpha(0.7f);
        gauge.Plate(static (width, _) => new DialPlate(width / 2));
        gauge.Dial(out mesh_beastmode, PlateColor.Green);
        gauge.Middle(84, 84, 0, 3).Icon(btn_beastmode_fg);
        // The caption with the percentage and the one for full rage share a place.
        // SetBeastModeProgress shows the first below 100 and the second at 100, while the dial
        // itself stays in both.
        var filling = CaptionPlace(gauge.AsNode(out go_beastmode_passive)).AsNode(out go_beastmode_caption);
        filling.CutLeft(82, 5).Text("HUD_beast_filling", TextRole.Caption, TextAlign.Right);
        filling.Text(out lbl_beastmode, TextRole.Caption, TextAlign.Left);
        lbl_beastmode.Expect("0" + Localization.Percent, Figures + Localization.Percent);
        var full = gauge.AsNode(out go_beastmode_active);
        full.Plate(static (width, _) => new HaloPlate(width / 2), "glow").Color = Color.Rgb(0x9BE22A).WithAlpha(0.6f);
        Caption(full, "HUD_beast");
        gauge.Middle(64, 64).AsNode(out go_beastmode_lock).Icon(icon_lock);
    }

    private static void Caption(Area gauge, string key) => CaptionPlace(gauge).Text(key, TextRole.Caption);

    /// <summary>
    /// Directly below the gauge: for a height of 146 the centre is at -73 - 12 = -85, so the 24
    /// units span -73 to -97.
    /// </summary>
    private static Area CaptionPlace(Area gauge) => gauge.At(0, -gauge.Height / 2 - 12, gauge.Width, 24);

    /// <summary>Raises the rage gauge when the two-button steering scheme occupies its corner.</summary>
    private void PlaceGauges() => go_beastmode.LocalPosition =
        go_beastmode.LocalPosition with { Y = GaugesAt + (User.ControlInUse == eControl.touch2 ? ZoneHeight : 0) };

    /// <summary>
    /// Added to GaugesAt and not to the present position, so repeated calls do not push the gauge
    /// higher. In a space 720 high it lifts the centre from -245 to -115; the caption then ends at
    /// -212, above the steering keys, whose top is at -242.
    /// </summary>
    private const float ZoneHeight = 130;

    /// <summary>
    /// Must agree with the height that Layout gives both gauges. For 720 units it is -360 + 18 + 24
    /// + 73 = -245, the same as (146 - 684) / 2 + 24 there.
    /// </summary>
    private static float GaugesAt => -InterfaceSpace.Height / 2 + Margin + 24 + GaugeSize / 2;

    // ---- how to steer ----

    private void PlaceControls(Area screen)
    {
        var controls = screen.AsNode(out go_controls);
        // Shown for a moment, each on its own half of the screen.
        var halves = controls.AsNode(out go_control_touch_1);
        // The key's centre is 146 + 66 = 212 from the side edge, and half its size is 46, so 20
        // units stay free beside the round gauge. The low value puts its lower edge on the area's.
        float side = halves.Width / 2 - GaugeSize - 66, low = 46 - halves.Height / 2;
        Steer(halves.At(-side, low, SteerSize, SteerSize), "KEY_left", isLeft: true);
        Steer(halves.At(side, low, SteerSize, SteerSize), "KEY_right", isLeft: false);
        // At the middle of the two zones that the controls react to.
        var zones = controls.AsNode(out go_control_touch_2);
        Steer(Zone(0.07f), "KEY_left", isLeft: true);
        Steer(Zone(0.25f), "KEY_right", isLeft: false);

        // Turns shares of the whole screen, counted from the lower left, into offsets from the
        // centre. At 1280 by 720, Zone(0.25f) lies at (-320, -288).
        Area Zone(float x) => zones.At((x - 0.5f) * InterfaceSpace.Width, (0.1f - 0.5f) * InterfaceSpace.Height, SteerSize, SteerSize);
    }

    private const float SteerSize = 92;

    private static void Steer(Area place, string key, bool isLeft)
    {
        place = place.AsNode("steer " + key);
        place.Plate(static (width, height) => new StripPlate(width, height));
        var arrow = place.CutTop(place.Height * 0.62f, 0).Inset(6).AsNode("arrow");
        arrow.Icon(VQSpriteData.eVQSprite.arrow);
        // It points where the car will go, which some stages mirror.
        bool goesLeft = isLeft != (GameLogic.Instance?.gameMode?.IsInverseControl == true);
        // The picture points left and is mirrored for right. The left key on an inverse stage
        // gives true != true, so false, and its arrow points right. Without a running game nothing
        // is inverted.
        arrow.Node.LocalScale = new Vector3(goesLeft ? 1 : -1, 1, 1);
        place.Text(key, TextRole.SmallValue);
    }
}
