using Sorvik.Engine;

namespace Sorvik.Game;

// The stack of open screens: which of them are switched on, and which cameras draw behind them.
public sealed partial class GUI_2D
{
    /// <summary>From the lowest to the one in front.</summary>
    public readonly List<GUI_Base> guis = [];

    /// <summary>Puts a screen in front of all others.</summary>
    public void AddLayer(GUI_Base gui)
    {
        if (gui.isHideBackgroundGUI)
            foreach (var below in guis) below.Node.SetActive(false);
        foreach (var below in guis) below.OnPutBackground();
        guis.Add(gui);
        MarkTab();
        CheckBackgrounds(gui);
        PlaceBackgroundsForPush(gui);

        bool needs3D = Need3DCamera();
        if (Get<GUI_Results_Pvp>() != null)
        {
            // The results of a duel keep showing the two cars.
            SetGarageCamera(needs3D);
            return;
        }
        SetRunCamera(needs3D);
        SetGarageCamera(needs3D);
        ClearBehindScreens(!needs3D);
    }

    /// <summary>Removes a screen from the stack and reactivates the one that is now in front.</summary>
    public void RemoveLayer(GUI_Base gui)
    {
        if (guis.Remove(gui))
        {
            SwitchScreens();
            if (GetActualGUI() is { } top and not GUI_GetReward) CheckBackgrounds(top);
        }
        if (!DisablePopupFade) PlaceBackgrounds();
        SettleTopBar(gui);
        MarkTab();

        bool needs3D = Need3DCamera();
        SetRunCamera(needs3D);
        SetGarageCamera(needs3D);
        ClearBehindScreens(!needs3D);
    }

    /// <summary>Activates screens from the front down to the first one that hides its background, and deactivates the rest.</summary>
    private void SwitchScreens()
    {
        bool covered = false;
        for (int i = guis.Count - 1; i >= 0; i--)
        {
            // OnReactivate may close other screens, which shortens the list.
            if (i >= guis.Count || !guis[i].IsAlive) continue;
            var gui = guis[i];
            gui.Node.SetActive(!covered);
            if (i == guis.Count - 1) gui.OnReactivate();
            covered |= gui.isHideBackgroundGUI;
        }
    }

    /// <summary>Listens to the profile: whatever is open shows what the player owns now.</summary>
    internal static void OnParamsChanged()
    {
        if (Instance is not { } screens) return;
        screens.guiTopBar?.RefreshParams();
        screens.guiTopBar?.RefreshBadges();
        for (int i = 0; i < screens.guis.Count; i++)
            if (screens.guis[i].IsAlive) screens.guis[i].OnParamsChanged();
    }

    private static void SetRunCamera(bool on)
    {
        if (CameraLogic.Instance?.mainCamera is { } camera) camera.Enabled = on;
    }

    private static void SetGarageCamera(bool on)
    {
        if (GarageCamera.instance?.cam is { } camera) camera.Enabled = on;
    }

    private void ClearBehindScreens(bool withColor)
    {
        if (GUICamera != null)
            GUICamera.Clear = withColor && World.Current.Find("Camera GUI 3D") == null ? ClearMode.Color : ClearMode.DepthOnly;
    }

    // ---- questions about the stack ----

    public GUI_Base? GetActualGUI() => guis.Count > 0 ? guis[^1].OrNull() : null;

    /// <summary>The front-most screen, passing over the spotlight.</summary>
    public GUI_Base? GetActualGUIButNotTutorial() => guis.FindLast(static gui => gui.IsAlive && gui is not GUI_MenuHighlight);

    /// <summary>
    /// Whether a screen above this one is opening or closing. It then has no backdrop yet that keeps taps off the screens below. The
    /// spotlight counts only until it is placed, because its target may be tapped at once.
    /// </summary>
    internal bool IsChangingAbove(GUI_Base screen)
    {
        for (int i = guis.Count - 1; i >= 0 && guis[i] != screen; i--)
            if (guis[i] is GUI_MenuHighlight ? !guis[i].isShown : !guis[i].IsUp) return true;
        return false;
    }

    /// <summary>
    /// What the player is about to drive: also while garage or armory lie over that run's start screen, and while results offer to drive the
    /// same again.
    /// </summary>
    internal GameMode? NextRun => guis.FindLast(static gui => gui is { IsAlive: true, NextRun: not null })?.NextRun ?? Repeatable;

    private static GameMode? Repeatable =>
        GameLogic.Instance is { onEnded: true, gameMode: not GMPvP } run && !MissionSystem.needToHandleLevelUp ? run.gameMode : null;

    public int GetGUICount() => guis.Count;

    public bool HasPopup() => guis.Exists(static gui => gui is { isPopup: true, IsAlive: true, Node.ActiveInTree: true });

    public bool HasOnlyOnePopup() => guis.Exists(static gui => gui is { isPopup: true, isOnlyOnePopup: true });

    /// <summary>Whether a popup is open that an isOnlyOnePopup screen must wait for. The car and weapon choices don't count.</summary>
    public bool HasOnlyOnePopup2() => guis.Exists(static gui => gui.isPopup && gui is not (GUI_CarSelect_Popup or GUI_WeaponSelect_Popup));

    public GUI_Base? GetExplainer() => guis.Find(static gui => gui is { isExplainer: true, IsAlive: true });

    /// <summary>Whether a full screen is open, over which finished timers may be announced.</summary>
    public bool HasValideTimerGUI() => guis.Exists(static gui => !gui.isPopup);

    /// <summary>Whether the workshop is visible: behind the garage, or behind the weapons if the scene has their bench.</summary>
    public bool IsGarageVisible()
    {
        for (int i = guis.Count - 1; i >= 0; i--)
        {
            if (guis[i].NeedFullScreenBG) return false;
            if (guis[i] is GUI_Garage || guis[i] is GUI_Weapons && ArmoryBench.Instance != null) return true;
        }
        return false;
    }

    /// <summary>Whether an open screen shows the scene, or only popups lie over a run.</summary>
    public bool Need3DCamera() =>
        guis.Exists(static gui => gui.Enable3DCamera) || !HasValideTimerGUI() && GameLogic.Instance is { hud: not null };
}
