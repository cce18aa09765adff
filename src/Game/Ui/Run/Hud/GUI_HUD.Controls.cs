using Sorvik.Engine;

namespace Sorvik.Game;

// What the player can press during a run. The keys go the same ways as the buttons.
public sealed partial class GUI_HUD
{
    private const int NoFinger = -1;

    /// <summary>The finger that holds the turret's trigger.</summary>
    private int fireFingerID = NoFinger;

    private readonly List<Node> hits = [];

    private bool IsTurret => IsMode(GameMode.eLevelMode.turret);

    // ---- what is there to press ----

    /// <summary>Lays out the way of steering that the player has chosen.</summary>
    public void InitControls()
    {
        Debug.Log("User.Control = " + User.Control);
        go_control_touch_1.SetActive(User.Control == eControl.touch);
        go_control_touch_2.SetActive(User.Control == eControl.touch2);
        PlaceGauges();
    }

    public void SetControlsVisible(bool visible) => go_controls.SetActive(visible);

    /// <summary>The driver knows by now how to steer.</summary>
    public void HideControlComponents() => go_control_touch_1.SetActive(false);

    /// <summary>Until its tutorial has come the weapon stays hidden, whoever wants to show it.</summary>
    public void SetWeaponVisible(bool visible) =>
        go_weapon.SetActive(visible && GameLogic.Instance?.gameMode?.LevelMode != GameMode.eLevelMode.turret && !needWeaponTutorial);

    public void SetBeastModeVisible(bool visible) => go_beastmode.SetActive(visible);

    /// <summary>Locks the gauge of a vehicle that has no beast mode.</summary>
    public void EnableBeastMode(bool enable)
    {
        go_beastmode_lock.SetActive(!enable);
        go_beastmode_caption.SetActive(enable);
    }

    public void SetPauseButtonVisible(bool visible) => btn_pause.Node.SetActive(visible);

    // ---- fingers, mouse and keys ----

    private void ReadButtons()
    {
        // Under a screen the key is that screen's.
        bool isPauseKey = GUI_Pause.IsKeyPressed && btn_pause.Node.ActiveInTree && !GUI_Base.HasPopup();
        bool isTrigger = false;
        for (int i = 0; i < Input.Touches.Count; i++) isTrigger |= IsTrigger(Input.Touches[i]);
        if (isPauseKey || !isTrigger && GUI_2D.Instance?.tappedDownObject == btn_pause.Node) OnPause();
        if (DEBUG_Game.IsDebugEnabled() && Input.WentUp(Key.C)) SetBeastModeProgress(1, isInBeastmode: false, force: true);
        for (int i = 0; i < Input.Touches.Count; i++) ReadTouch(Input.Touches[i]);
        if (!IsTurret)
        {
            if (Input.WentDown(Key.Space)) PressWeapon();
            return;
        }
        if (Input.WentDown(Key.Space)) OnTurretFire();
        if (Input.WentUp(Key.Space)) OnTurretRelease();
        if (Input.WentDown(Key.R)) OnReloadTurret();
    }

    /// <summary>While the mouse aims, its button fires, whatever lies under the hidden pointer.</summary>
    private static bool IsTrigger(in Touch touch) => touch.IsMouse && Input.IsPointerCaptured;

    private void ReadTouch(in Touch touch)
    {
        bool began = touch.Phase == TouchPhase.Began, ended = touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
        if (!began && touch.Id != fireFingerID) return;
        TapBox.At(InterfaceSpace.FromPixels(touch.Position), hits);
        var hit = IsTrigger(touch) ? btn_turret_fire.Node : hits.Count > 0 ? hits[0] : null;
        // Wherever the finger is lifted, and where it slides off the buttons, it lets go of the trigger.
        if (touch.Id == fireFingerID && (ended || hit == null)) OnTurretRelease();
        if (!began || hit == null) return;
        if (hit == btn_turret_reload.Node) OnReloadTurret();
        else if (hit == btn_weapon.Node) PressWeapon();
        else if (hit == btn_turret_fire.Node)
        {
            fireFingerID = touch.Id;
            OnTurretFire();
        }
    }

    private static void Start(IEnumerator<Wait> action) => GUI_2D.Instance?.Run(action);

    /// <summary>Whoever held the trigger can't let go of it any more.</summary>
    protected override void OnDisabled()
    {
        if (IsTurret) OnTurretRelease();
    }

    public void OnPause()
    {
        if (IsDriving && OpenTutorial == null) GameLogic.Instance!.ChangeState(GameLogic.eState.paused);
    }

    private static GUI_TutorialIngame? OpenTutorial => GUI_2D.Instance?.Get<GUI_TutorialIngame>();

    /// <summary>No lesson is open, or the one about just this.</summary>
    private static bool MayUse(MenuTutorial.eID lesson) => OpenTutorial == null || User.ActualTutorialId == lesson;

    public IEnumerator<Wait> OnWeapon()
    {
        if (!BeginShot()) yield break;
        if (OpenTutorial is { } lesson) yield return Wait.For(GUI_2D.Instance!.Run(lesson.OnOk()));
        EndShot();
    }

    /// <summary>Only a lesson has to be waited for, and a routine for each shot would be garbage.</summary>
    private void PressWeapon()
    {
        if (OpenTutorial != null) Start(OnWeapon());
        else if (BeginShot()) EndShot();
    }

    private bool BeginShot()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle || !go_weapon.ActiveInTree || !vehicle.IsWeaponEnabledToShoot()) return false;
        if (!MayUse(MenuTutorial.eID.weaponHelp)) return false;
        MissionSystem.OnEvent(Mission.eType.DontUseWeapon, -1, isAddition: true, checkDistanceReach: false);
        return true;
    }

    private void EndShot()
    {
        Fire();
        needWeaponTutorial = false;
        MenuTutorial.Complete(MenuTutorial.eID.weaponHelp, true);
    }

    private static void Fire()
    {
        if (GameLogic.Instance is not { vehicle: { } vehicle } run) return;
        vehicle.FireWeapons();
        run.usedWeaponThisRound = true;
    }

    /// <summary>The rage is full: the vehicle calls it, and again as long as nothing comes of it.</summary>
    public void OnBeastMode(bool forceMode)
    {
        if (GameLogic.Instance?.vehicle is not { vehiclePhysics: { } physics } || !MayUse(MenuTutorial.eID.beastmodeHelp)) return;
        if (_lastBeastmodeProgress < FullRage && !forceMode) return;
        physics.StartBeastMode(true);
        needBeastModeTutorial = false;
        MenuTutorial.Complete(MenuTutorial.eID.beastmodeHelp, true);
        physics.SetBestmodeTutorial(false);
    }

    public void OnTurretFire()
    {
        MissionSystem.OnEvent(Mission.eType.DontUseWeapon, -1, isAddition: true, checkDistanceReach: false);
        Fire();
        go_tt_shoot.SetActive(false);
    }

    public void OnTurretRelease()
    {
        fireFingerID = NoFinger;
        GameLogic.Instance?.vehicle?.StopWeapons();
    }

    public void OnReloadTurret()
    {
        GameLogic.Instance?.vehicle?.ReloadWeapons();
        go_tt_reload.SetActive(false);
    }
}
