using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The run's head-up display and its few buttons. <see cref="GameLogic"/> creates it, pushes every value in every frame, and deactivates it
/// during pauses and cutscenes. A value is redrawn only when it has changed, and fast-changing ones are throttled.
/// </summary>
public sealed partial class GUI_HUD : Component, IStep
{
    /// <summary>The tutorials that are pending for this run.</summary>
    private bool needWeaponTutorial, needBeastModeTutorial, needComboTutorial, needTurretTutorial;

    private GameMode? _gm;

    private static float Now => (float)Clock.Time;

    private static bool IsDriving => GameLogic.Instance is { State: GameLogic.eState.inprogress };

    private bool IsMode(GameMode.eLevelMode mode) => _gm?.LevelMode == mode;

    /// <summary>The template of the HUD.</summary>
    public static void Build(Node node)
    {
        node.Layer = GUI_2D.layer;
        node.Add(new GUI_HUD()).MakeLayout();
    }

    /// <summary>Parents the HUD to the screen manager, so that it is laid out again when the window is resized.</summary>
    protected override void OnCreated()
    {
        if (GUI_2D.Instance is { } screens) Node.SetParent(screens.Node, keepWorldPose: false);
    }

    /// <summary>Called while the run is built; the HUD sets itself up when it is first shown.</summary>
    public void InitLevel(GameMode gm)
    {
        _gm = gm;
        // Setting a text fixes the labels' size, so that their digits can be painted before the run begins.
        lbl_score.SetNumber(0);
        lbl_distance.SetDistance(0);
    }

    protected override void OnFirstFrame()
    {
        _gm ??= GameLogic.Instance?.gameMode;
        var weapon = GameLogic.Instance?.vehicle?.GetEquipedWeapon();
        ChooseTutorials(weapon);
        SetUpWeapon(weapon);
        SetUpPanels();
        InitControls();
        ShowFirstValues(weapon);
        HideBanners();
        avatar_pic.Init(User.SelectedAvatar);
        SetUpMissions();
    }

    private void ChooseTutorials(Weapon? weapon)
    {
        bool isStory = IsMode(GameMode.eLevelMode.level);
        needWeaponTutorial = isStory && weapon is { magazines: > 0 } && !User.IsCompletedTutorial(MenuTutorial.eID.weaponHelp);
        // Teach one thing at a time.
        needBeastModeTutorial = !needWeaponTutorial && isStory &&
            GameLogic.Instance?.vehicle is { vehiclePhysics.IsBeastModeEnabled: true } &&
            !User.IsCompletedTutorial(MenuTutorial.eID.beastmodeHelp) && !User.IsBeastmodeWatched;
        var combos = GameDatas.COMBO_TUTORIAL_LEVEL;
        needComboTutorial = isStory && User.ActualMissionLevel.GetValueOrDefault(combos.tier) >= combos.levelID &&
            !User.IsCompletedTutorial(MenuTutorial.eID.combo);
        needTurretTutorial = IsMode(GameMode.eLevelMode.turret) && !User.IsCompletedTutorial(MenuTutorial.eID.turretMode);
        if (needWeaponTutorial) SetWeaponVisible(false);
    }

    private void ShowFirstValues(Weapon? weapon)
    {
        SetScore(0);
        SetDistance(0);
        SetChallengeParameter(0);
        SetFuel(0, 1);
        SetArmor(0, 1);
        SetCombo(0);
        SetWeaponProgress(weapon != null ? 1 : 0, isShooting: false, weapon?.magazines ?? 0, force: true);
        SetBeastModeProgress(0, isInBeastmode: false, force: false);
        SetLowFuelVisible(false, force: true);
        SetLowArmorVisible(false, force: true);
        GameLogic.Instance?.Show(this);
        BlinkWarnings();
    }

    public void Step()
    {
        BlinkWarnings();
        PulseCombo();
        DrawGrabberTime();
        StartTurretTutorial();
        ReadButtons();
    }

    /// <summary>
    /// Starts a pending tutorial and clears its flag, provided that the player is driving and no other tutorial is running.
    /// </summary>
    private static void StartTutorial(MenuTutorial.eID id, ref bool isNeeded)
    {
        if (!isNeeded || User.ActualTutorialId != MenuTutorial.eID.none || !IsDriving) return;
        isNeeded = false;
        MenuTutorial.Start(id);
    }

    /// <summary>Called when a pause has ended.</summary>
    public void Resume() => Node.SetActive(true);
}
