using Sorvik.Engine;
using static Sorvik.Game.IngameTutorial.eTutorialId;

namespace Sorvik.Game;

/// <summary>
/// Stops a run to explain one thing, and points at it on the HUD. <see cref="MenuTutorial"/> opens it with an <see cref="IngameTutorial"/>;
/// whatever closes it calls <see cref="OnOk"/>.
/// </summary>
public sealed partial class GUI_TutorialIngame : GUI_Base
{
    private const string Hold = nameof(GUI_TutorialIngame);

    /// <summary>The change of the time scale per real second.</summary>
    private const float SlowingDown = 0.25f, SpeedingUp = 3;

    private IngameTutorial _ingameTutorial = null!;

    /// <summary>True once the player has answered, perhaps while the panel was still sliding in.</summary>
    private bool isAnswered;

    private static Vehicle? Car => GameLogic.Instance?.vehicle;
    private static VehicleSound? Sound => Car?.vehicleSound;

    /// <summary>Shows a lesson over the run.</summary>
    public static IEnumerator<Wait> Open(IngameTutorial lesson) => Screens.ShowIE<GUI_TutorialIngame>(lesson);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Sound?.MuteMusic();
        OnCloseAction = OnOk;
        GuardBackKey();
        _ingameTutorial = Value<IngameTutorial>(values, 0);
        go_arrow.SetActive(false);
        foreach (var panel in Panels) panel.SetActive(false);
        RefreshControlLabels();
        yield return Wait.For(base.Show([]));
        if (isAnswered || !isShown) yield break;

        Click(SoundManager.eSoundClip2D.GUI_Hud_Ingame_Message_01);
        PrepareHud(GameLogic.Instance?.hud);
        if (_ingameTutorial.ID == selectControl_and_killZombies)
        {
            Launch(GUI_NewMenuTutorial.Open(GUI_NewMenuTutorial.eType.ingame_howtoplay));
            Run(GUIAnimation.PlayShowAnim_BOTTOM(go_select_control));
        }
        else if (_ingameTutorial.ID == turretMode) go_turret.SetActive(true);
        else yield return Wait.For(GUIAnimation.PlayShowAnim_BOTTOM(PanelOf(_ingameTutorial.ID)));
        if (isAnswered) yield break;

        // Offer OK when the lesson could not be ended otherwise: the weapon can't fire, or there is no panel.
        btn_ok.Node.SetActive(_ingameTutorial.ID == useWeapon ? !CanFire : !Enum.IsDefined(_ingameTutorial.ID));
        if (_ingameTutorial.SlowDownTimeScale) Run(ScaleDown());
        else if (_ingameTutorial.NeedToStopGame) Clock.Slow(Hold, 0);
        Sound?.Pause(true);
    }

    /// <summary>The run may have ended while the panel was sliding in, and has no weapon's control any more.</summary>
    private static bool CanFire => Car?.IsWeaponEnabledToShoot() == true &&
        GameLogic.Instance is { hud.go_weapon.ActiveInTree: true, State: GameLogic.eState.inprogress };

    private Node? PanelOf(IngameTutorial.eTutorialId id) => id switch
    {
        useWeapon => go_weapons,
        beastmode => go_beastmode,
        beastmode2 => User.ControlInUse == eControl.touch2 ? go_beastmode2_touch2 : go_beastmode2,
        jumper => go_jumper,
        fatZombie => go_fatzombie,
        combo => go_combo,
        _ => null,
    };

    /// <summary>Shows the HUD control that the lesson is about and hides the others.</summary>
    private void PrepareHud(GUI_HUD? hud)
    {
        if (hud == null || Car is not { } car) return;
        var id = _ingameTutorial.ID;
        // The steering keys stand where the arrow will.
        if (id is useWeapon or beastmode) hud.HideControlComponents();
        if (id == useWeapon)
        {
            hud.SetWeaponVisible(true);
            hud.SetWeaponProgress(1, isShooting: false, car.GetEquipedWeapon()?.magazines ?? 0, force: true);
            PointAt(hud.go_weapon);
        }
        else if (id is beastmode or beastmode2 or jumper or fatZombie or combo)
        {
            bool isBeast = id is beastmode or beastmode2;
            hud.SetWeaponVisible(false);
            hud.SetBeastModeVisible(isBeast);
            if (isBeast) car.vehiclePhysics.IsBeastModeEnabled = true;
            if (id == beastmode) PointAt(hud.go_beastmode);
            if (id == beastmode2) hud.SetBeastModeProgress(car.vehiclePhysics.BeastModeProgress, isInBeastmode: false, force: true);
            if (id == combo) PointAt(hud.go_combo);
        }
    }

    /// <summary>Closes the lesson, which completes it, and resumes the run.</summary>
    public IEnumerator<Wait> OnOk()
    {
        if (GUI_2D.Instance is not { } screens) yield break;
        if (isAnswered)
        {
            yield return Wait.For(UntilClosed());
            yield break;
        }
        (isAnswered, inputEnabled) = (true, false);
        Sound?.UnMuteMusic();
        PointAt(null);
        foreach (var panel in SlidingPanels)
            if (panel.ActiveInTree) yield return Wait.For(GUIAnimation.PlayHideAnim_BOTTOM(panel));
        yield return Wait.For(screens.CloseIE<GUI_NewMenuTutorial>());
        if (_ingameTutorial.SlowDownTimeScale) yield return Wait.For(ScaleUp());
        Clock.Release(Hold);
        Sound?.Pause(false);

        MenuTutorial.Complete(MenuTutorial.eID.controls, true);
        if (Tutorial is { } tutorial) MenuTutorial.Complete(tutorial, true);
        GameLogic.Instance?.RefreshWeaponAndBeastMode();
        yield return Wait.For(screens.CloseIE(this));
    }

    private MenuTutorial.eID? Tutorial => _ingameTutorial.ID switch
    {
        useWeapon => MenuTutorial.eID.weaponHelp,
        beastmode => MenuTutorial.eID.beastmodeHelp,
        beastmode2 => MenuTutorial.eID.beastmodeHelp2,
        jumper => MenuTutorial.eID.jumpeZombie,
        fatZombie => MenuTutorial.eID.fatZombie,
        combo => MenuTutorial.eID.combo,
        turretMode => MenuTutorial.eID.turretMode,
        _ => null,
    };

    /// <summary>Releases the time scale however the screen was closed.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Lift(pointedAt, false);
        Clock.Release(Hold);
    }

    // ---- lessons that slow the game down instead of stopping it ----

    public IEnumerator<Wait> ScaleDown()
    {
        while (!isAnswered && Clock.FactorOf(Hold) > 0)
        {
            Clock.Slow(Hold, Clock.FactorOf(Hold) - SlowingDown * Clock.RealDelta, withPhysics: true);
            yield return Wait.Frame;
        }
    }

    public IEnumerator<Wait> ScaleUp()
    {
        while (Clock.FactorOf(Hold) < 1)
        {
            Clock.Slow(Hold, Math.Min(Clock.FactorOf(Hold) + SpeedingUp * Clock.RealDelta, 1), withPhysics: true);
            yield return Wait.Frame;
        }
    }

    // ---- how the mouse steers ----

    public void OnControl_Tilt() => Choose(eControl.tilt, "Tilt");
    public void OnControl_Touch_1() => Choose(eControl.touch, "Touch1");
    public void OnControl_Touch_2() => Choose(eControl.touch2, "Touch2");

    private void Choose(eControl control, string name)
    {
        PluginManager.analytics?.TrackEvent(eEvent.ControlSelection,
            new Dictionary<string, object> { ["Placement"] = "Tutorial", ["Type"] = name }, false);
        Sound?.UnMuteMusic();
        User.Control = control;
        User.SaveData();
        RefreshControlLabels();
        GameLogic.Instance?.hud?.InitControls();
    }

    public void RefreshControlLabels()
    {
        var chosen = User.ControlInUse switch
        {
            eControl.tilt => btn_control_tilt,
            eControl.touch2 => btn_control_touch_2,
            _ => btn_control_touch_1,
        };
        control_selection.Position = chosen.Node.Position + V3.back * 0.1f;
    }
}
