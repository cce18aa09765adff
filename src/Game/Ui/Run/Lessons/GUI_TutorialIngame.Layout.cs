using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// The panels sit in the upper half, so that the car and the HUD's lower corners stay visible.
public sealed partial class GUI_TutorialIngame
{
    private const float PanelWidth = 600, PanelHeight = 290, ComboPanelFromLeft = 640, Darkness = 0.5f, ShadeSpeed = 3;

    /// <summary>The distance between the centres of the arrow and its target.</summary>
    private const float ArrowReach = 160;

    private Node go_arrow = null!, go_select_control = null!, control_selection = null!;
    private Node go_weapons = null!, go_beastmode = null!, go_beastmode2 = null!, go_jumper = null!, go_combo = null!,
        go_fatzombie = null!, go_turret = null!;
    private Node go_beastmode_touch2 = null!, go_beastmode2_touch2 = null!;
    private Button btn_ok = null!, btn_control_touch_1 = null!, btn_control_touch_2 = null!, btn_control_tilt = null!;
    private Quad shade = null!;
    private Node? pointedAt;

    /// <summary>The panels that slide out, in this order. The others disappear with the screen.</summary>
    private Node[] SlidingPanels => [go_weapons, go_beastmode, go_beastmode2, go_jumper, go_combo, go_fatzombie, go_select_control];

    private Node[] Panels => [.. SlidingPanels, go_beastmode_touch2, go_beastmode2_touch2, go_turret];

    protected override void Layout(Area screen)
    {
        (isHideBackgroundGUI, NeedPopupBG) = (false, false);
        // The shade lets taps through, because the weapon lesson ends with a tap on the HUD.
        shade = screen.Inset(-5).Color(Color.Black.WithAlpha(0), "shade");

        var sky = screen.Middle(PanelWidth, PanelHeight, 40, 150);
        var trigger = Lesson(sky.AsNode(out go_weapons), "weapon", Scenery.Desert, ammo_rifle).CutBottom(60);
        trigger.CutLeft(150).KeyCap("KEY_fire");
        trigger.AsNode("general_2_continue_text").Text("LESSON_weapon_do", TextRole.Value.Gold, TextAlign.Left);
        Ok(Lesson(sky.AsNode(out go_beastmode), "beast", Scenery.Night, btn_beastmode_fg), "btn_beastmode_ok");
        Ok(Lesson(sky.AsNode(out go_beastmode2), "beast_full", Scenery.Night, btn_beastmode_fg), "btn_beastmode2_ok");
        // The two-button scheme moves the gauge, so it has its own versions of these panels.
        Ok(Lesson(sky.AsNode(out go_beastmode_touch2), "beast_buttons", Scenery.Night, btn_beastmode_fg), "btn_beastmode_ok_touch_2");
        Ok(Lesson(sky.AsNode(out go_beastmode2_touch2), "beast_full_buttons", Scenery.Night, btn_beastmode_fg),
            "btn_beastmode2_ok_touch_2");
        Ok(Lesson(sky.AsNode(out go_jumper), "grabber", Scenery.City, zombieAttack), "btn_jumper_ok");
        // In a narrow window this panel moves right, to make room for the arrow beside the combo counter.
        var besideArrow = screen.Middle(PanelWidth, PanelHeight, Math.Max(40, ComboPanelFromLeft - screen.Width / 2), 150);
        Ok(Lesson(besideArrow.AsNode(out go_combo), "combo", Scenery.Graves, icon_skull_3), "btn_combo_ok");
        Ok(Lesson(sky.AsNode(out go_fatzombie), "crusher", Scenery.Works, icon_skull_4), "btn_fatzombie_ok");
        Ok(Lesson(sky.AsNode(out go_turret), "turret", Scenery.Night, btn_turret_fire), "btn_turret_ok");
        bool isNew = btn_ok == null;
        btn_ok = Ok(screen.Middle(240, 64, 40, -50), nameof(btn_ok));
        if (isNew) btn_ok.Node.SetActive(false);

        PlaceControls(screen.Middle(GUI_NewMenuTutorial.Width, screen.Height).CutBottom(126).CutTop(92).AsNode(out go_select_control));
        screen.Middle(96, 96).AsNode(out go_arrow).Body().Icon(arrow);
    }

    /// <summary>Lays out a panel with a picture and a text. Returns the free strip below the text.</summary>
    private static Area Lesson(Area place, string name, Scenery scenery, VQSpriteData.eVQSprite icon)
    {
        var room = place.Solid().Panel($"LESSON_{name}_title", PlateColor.Red);
        var picture = room.CutLeft(room.Height * 0.85f);
        picture.Plate((width, height) => new SceneryPlate(width, height, scenery));
        picture.Inset(20).Icon(icon);
        room.CutTop(room.Height - 70, 0).Text($"LESSON_{name}", TextRole.Message, TextAlign.Left);
        return room;
    }

    private Button Ok(Area room, string name)
    {
        room.CutBottom(64).CutRight(240).Button(out var button, "LESSON_ok", PlateColor.Yellow, Key.Enter, name);
        button.Commits(OnOk);
        return button;
    }

    private void PlaceControls(Area strip)
    {
        strip.Solid().Plate(static (width, height) => new TilePlate(width, height));
        var room = strip.Inset(22, 16);
        room.CutLeft(room.Width * 0.28f).Text("LESSON_mouse", TextRole.Body, TextAlign.Left);
        // Tilt is offered only with a sensor; without one the car could not be steered.
        bool canTilt = Input.CanTilt;
        var places = room.Columns(canTilt ? 3 : 2);
        places[0].Button(out btn_control_touch_1, "LESSON_mouse_halves", PlateColor.Steel, controltype_touch_twoside)
            .Tapped(OnControl_Touch_1);
        places[1].Button(out btn_control_touch_2, "LESSON_mouse_buttons", PlateColor.Steel, controltype_touch_oneside)
            .Tapped(OnControl_Touch_2);
        places[^1].Button(out btn_control_tilt, "LESSON_tilt", PlateColor.Steel, controltype_tilt).Tapped(OnControl_Tilt);
        btn_control_tilt.Node.SetActive(canTilt);
        var mark = places[0].AsNode(out control_selection);
        mark.At(mark.Width / 2 - 10, mark.Height / 2 - 6, 44, 44).Icon(choose_yes);
    }

    public override void OnGUILayoutChanged()
    {
        RefreshControlLabels();
        PointAt(pointedAt);
    }

    /// <summary>Shade and arrow animate in real time, because game time is stopped.</summary>
    public override void Step()
    {
        base.Step();
        shade.Color = Color.Black.WithAlpha(Math.Clamp(
            shade.Color.A + (isAnswered ? -1 : 1) * ShadeSpeed * Darkness * Clock.RealDelta, 0, Darkness));
        if (pointedAt.OrNull() is not { } target) return;
        // The arrow stands between its target and the centre, and bobs.
        float side = target.Position.X < 0 ? 1 : -1, nudge = 14 * MathF.Abs(MathF.Sin((float)Clock.RealTime * 5));
        go_arrow.Position = new Vector3(target.Position.X + side * (ArrowReach + nudge), target.Position.Y, Node.Position.Z - 1);
        go_arrow.LocalScale = new Vector3(side, 1, 1);
    }

    private void PointAt(Node? target)
    {
        Lift(pointedAt, false);
        pointedAt = target;
        Lift(pointedAt, true);
        go_arrow.SetActive(target != null);
    }

    /// <summary>Raises a part of the HUD above the shade. Only z changes, so that a resize still positions it.</summary>
    private static void Lift(Node? part, bool isLifted)
    {
        if (!part.IsGone()) part.LocalPosition = part.LocalPosition with { Z = isLifted ? -2 * DepthStep : 0 };
    }
}
