using Sorvik.Engine;

namespace Sorvik.Game;

// The HUD's buttons. Keys trigger the same actions.
public sealed partial class GUI_HUD
{
    private const int NoFinger = -1;

    /// <summary>The finger that holds the turret's trigger.</summary>
    private int fireFingerID = NoFinger;

    private readonly List<Node> hits = [];

    private bool IsTurret => IsMode(GameMode.eLevelMode.turret);

    // ---- visibility ----

    /// <summary>Lays out the way of steering that the player has chosen.</summary>
    public void InitControls()
    {
        Debug.Log("User.Control = " + User.Control);
        go_control_touch_1.SetActive(User.ControlInUse == eControl.touch);
        go_control_touch_2.SetActive(User.ControlInUse == eControl.touch2);
        PlaceGauges();
    }

    public void SetControlsVisible(bool visible) => go_controls.SetActive(visible);

    /// <summary>Hides the steering hints after the first seconds.</summary>
    public void HideControlComponents() => go_control_touch_1.SetActive(false);

    /// <summary>The button stays hidden in turret rides and while the weapon tutorial is pending.</summary>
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
        // While a screen is open, the key belongs to that screen.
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
        // The trigger is released when its finger lifts anywhere or slides off all buttons.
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

    /// <summary>An inactive HUD would miss the trigger's release, so release it now.</summary>
    protected override void OnDisabled()
    {
        if (IsTurret) OnTurretRelease();
    }

    public void OnPause()
    {
        if (IsDriving && OpenTutorial == null) GameLogic.Instance!.ChangeState(GameLogic.eState.paused);
    }

    private static GUI_TutorialIngame? OpenTutorial => GUI_2D.Instance?.Get<GUI_TutorialIngame>();

    /// <summary>True if no tutorial overlay is open, or the open one teaches this very action.</summary>
    private static bool MayUse(MenuTutorial.eID lesson) => OpenTutorial == null || User.ActualTutorialId == lesson;

    public IEnumerator<Wait> OnWeapon()
    {
        if (!BeginShot()) yield break;
        if (OpenTutorial is { } lesson) yield return Wait.For(GUI_2D.Instance!.Run(lesson.OnOk()));
        EndShot();
    }

    /// <summary>Fires directly unless a tutorial has to close first: a coroutine for every shot would allocate.</summary>
    private void PressWeapon()
    {
        if (OpenTutorial is { } lesson)
        {
            if (lesson.WasSeen) Start(OnWeapon());
        }
        else if (BeginShot()) EndShot();
    }

    private bool BeginShot()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle || !go_weapon.ActiveInTree || !vehicle.IsWeaponEnabledToShoot()) return false;
        return MayUse(MenuTutorial.eID.weaponHelp);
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
        // Without a magazine nothing but the trigger is heard.
        if (vehicle.GetEquipedWeapon() is { magazines: < 1 })
            SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.Game_Weapon_Reload_part_01);
        vehicle.FireWeapons();
        run.usedWeaponThisRound = true;
    }

    /// <summary>Starts beast mode. The vehicle calls this when the bar is full, and again after each gain until the mode starts.</summary>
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
