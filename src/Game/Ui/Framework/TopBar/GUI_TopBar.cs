using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The strip on top of every menu: cash, gold, the player, the keys of the present mode, the tokens that matter on the present screen,
/// and the four tabs. The screen manager makes one for each scene and decides where it stands.
/// </summary>
public sealed partial class GUI_TopBar : Component, IStep
{
    /// <summary>The tabs.</summary>
    public enum eIndex
    {
        none = -1,
        map = 0,
        garage = 1,
        weapon = 2,
        more = 3,
    }

    /// <summary>False while a reward is about to be counted up, or is counted: the bar then keeps its old amounts.</summary>
    public static bool IsRefreshingEnabled => GUI_2D.Instance?.guiTopBar is not { } bar || bar.amountHolds + bar.runningCounts == 0;

    /// <summary>Whether the row of tabs is shown.</summary>
    public bool hasMenu;

    private eTier gmTier = eTier.none;
    private eIndex selected = eIndex.none;
    private GUI_Base? actualgui;

    protected override void OnCreated()
    {
        SetSelection(eIndex.map);
        RefreshAvatar();
    }

    protected override void OnFirstFrame()
    {
        RefreshBadges();
        RefreshCoins();
        RefreshGolds();
    }

    public void Step()
    {
        if (GUI_2D.Instance is { tappedObject: { } tapped } screens) Route(tapped, screens);
        RefreshRechargeTime();
        RefreshCarPartInstallProgress();
    }

    /// <summary>Shows the row of tabs. The flag is ignored; only a waiting revive offer hides them.</summary>
    public void Set(bool onlyCurrency)
    {
        hasMenu = !IsReviveWaiting;
        goMenu.SetActive(hasMenu);
    }

    /// <summary>The store can open over a revive offer. Any other menu would end the run.</summary>
    internal static bool IsReviveWaiting => GUI_2D.Instance?.Get<GUI_Revive>() != null;

    /// <summary>Moves the marker to a tab; screens without one hide it.</summary>
    public void SetSelection(eIndex buttonIdx)
    {
        selected = buttonIdx;
        var target = buttonIdx switch
        {
            eIndex.map => btnMainMenu,
            eIndex.garage => btnGarage,
            eIndex.weapon => btnWeapons,
            eIndex.more => btnMore,
            _ => null,
        };
        buttonSelection.SetActive(target != null);
        if (target != null) buttonSelection.SetParent(target, keepWorldPose: false);
        buttonSelection.LocalPosition = new Vector3(0, 0, target != null ? 0.1f : 1000);
        // Black on the yellow marker, white beside it.
        for (int i = 0; i < tabNames.Length; i++) tabNames[i].Style = i == (int)buttonIdx ? TextStyles.Sign : TextStyles.Display;
        RefreshBadges();
    }

    // ---- taps ----

    private void Route(Node tapped, GUI_2D screens)
    {
        // That tutorial begins by pointing at the weapons' tab.
        if (User.ActualTutorialId == MenuTutorial.eID.buyWeapon && tapped != btnWeapons) return;
        if (MissionSystem.needToHandleLevelUp && screens.Get<GUI_MainMenu>() != null) return;
        actualgui = screens.GetActualGUI();
        if (actualgui is { CanRunAction: false } || GUI_CrossFader.IsSwapping) return;
        if (WayBehind(tapped, screens) is not { } way || !IsInputEnabled()) return;
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Button_01);
        screens.Run(way);
    }

    private IEnumerator<Wait>? WayBehind(Node tapped, GUI_2D screens)
    {
        if (tapped == btnShopCoins) return screens.OnStoreCoin();
        if (tapped == btnShopGold) return screens.OnStoreGold();
        if (IsReviveWaiting) return null;
        if (tapped == btn_tokens) return GameDatas.IsForgeUnlocked() ? screens.OnInventory(0) : null;
        if (tapped == btnMainMenu) return screens.OnMap();
        if (tapped == btnGarage) return screens.OnGarage();
        if (tapped == btnWeapons) return screens.OnWeapons();
        if (tapped == btnMore) return screens.OnMore();
        if (tapped == btn_vip) return screens.OnVip();
        if (tapped == btn_profile_pic) return screens.OnProfile();
        return null;
    }

    /// <summary>
    /// Not on the screens that lead to a completed stage's reward, nor while results are still counting. Menus that a toast has opened
    /// before that reward work as ever: the way back from them leads to it.
    /// </summary>
    public static bool IsInputEnabled() => GUI_2D.Instance is not { } screens || (screens.Get<GUI_Results>()?.inputEnabled ?? true) &&
        !(MissionSystem.needToHandleLevelUp && screens.guis.FindLast(static gui => !gui.isPopup)
            is GUI_Results or GUI_MainMenu or GUI_Story or GUI_Story_Tier);

    public static IEnumerator<Wait> CloseAll()
    {
        if (GUI_2D.Instance is { } screens) yield return Wait.For(screens.Run(screens.CloseAll()));
    }
}
