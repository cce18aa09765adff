using Sorvik.Engine;

namespace Sorvik.Game;

// Navigation to the menu screens. Buttons don't open these directly: the coroutines here swap screens behind the cross-fade.
public sealed partial class GUI_2D
{
    private enum Guard { isMap, isGarage, isWeapon, isProfile, isVip, isAchievement, isMore, isStoreGold, isStoreCoin, isStoreChest }

    /// <summary>The navigation coroutines that are running; a second start of the same one is ignored.</summary>
    private readonly HashSet<Guard> taken = [];

    /// <summary>Whether the menu in front was opened from the settings, and leads back there.</summary>
    internal bool IsFromSettings { get; private set; }

    /// <summary>Whether a navigation coroutine is running. It lifts the black itself once the new menu is shown.</summary>
    internal bool IsBetweenMenus => taken.Count > 0;

    public IEnumerator<Wait> OnProfile() =>
        ToMenu(Guard.isProfile, static top => top is GUI_Profile, GUI_Profile.Open, leavesMap: true);

    public IEnumerator<Wait> OnVip() =>
        ToMenu(Guard.isVip, static top => top is GUI_VIPInfo, GUI_VIPInfo.Open, leavesMap: true);

    public IEnumerator<Wait> OnAchievements() =>
        ToMenu(Guard.isAchievement, static top => top is GUI_Achievements, GUI_Achievements.Open, leavesMap: true);

    public IEnumerator<Wait> OnMore() =>
        ToMenu(Guard.isMore, static top => top is GUI_More, GUI_More.Open);

    public IEnumerator<Wait> OnStoreGold() =>
        ToMenu(Guard.isStoreGold, static top => IsStoreOn(top, GUI_Store.eOpenType.golds),
            () => ShowStore(GUI_Store.eOpenType.golds, null));

    public IEnumerator<Wait> OnStoreCoin() =>
        ToMenu(Guard.isStoreCoin, static top => IsStoreOn(top, GUI_Store.eOpenType.coins),
            () => ShowStore(GUI_Store.eOpenType.coins, null));

    /// <summary>No cross-fade before the menus close; <see cref="ShowStore"/> runs the only one.</summary>
    public IEnumerator<Wait> OnStoreChests() =>
        ToMenu(Guard.isStoreChest, static top => IsStoreOn(top, GUI_Store.eOpenType.chests),
            () => ShowStore(GUI_Store.eOpenType.chests, null));

    public IEnumerator<Wait> OnWeapons() => ToMenu(Guard.isWeapon, static top => top is GUI_Weapons, () =>
    {
        if (Get<GUI_MainMenu>() is { } menu) InitFullScreenBG(forceShow: true, menu.FullscreenBGColor);
        return GUI_Weapons.Open();
    });

    private static bool IsStoreOn(GUI_Base? top, GUI_Store.eOpenType tab) => top is GUI_Store store && store.ActualSubMenuIdx == tab;

    /// <summary>Puts one of the menu screens in the place of the others.</summary>
    private IEnumerator<Wait> ToMenu(Guard way, Predicate<GUI_Base?> isThere, Func<IEnumerator<Wait>> open, bool leavesMap = false)
    {
        if (isThere(GetActualGUI()) || !taken.Add(way)) yield break;
        Routine opening;
        try
        {
            MenuTutorial.Complete(MenuTutorial.eID.forge, true);
            if (way != Guard.isStoreChest)
            {
                MenuTutorial.Complete(MenuTutorial.eID.mysterybox, true);
                MenuTutorial.Complete(MenuTutorial.eID.freeChest, true);
                yield return Await(GUI_CrossFader.Show());
            }
            if (way == Guard.isWeapon) TeachToBuyWeapon();
            guiNotification?.CloseNotification();
            DisablePopupFade = NeedFullScreenBG();
            IsFromSettings = GetActualGUI() is GUI_More;
            CloseMenus();
            opening = Run(open());
            yield return Wait.For(UntilUp(opening, isThere));
            if (leavesMap) IsMapShowed = false;
        }
        finally
        {
            DisablePopupFade = false;
            taken.Remove(way);
            GUI_CrossFader.Hide();
        }
        yield return Wait.For(opening);
    }

    /// <summary>Waits until the new screen is up. Its opening coroutine may run on until the screen is closed.</summary>
    private IEnumerator<Wait> UntilUp(Routine opening, Predicate<GUI_Base?> isThere)
    {
        while (opening.IsRunning && (isShowing || !guis.Exists(gui => gui.isShown && isThere(gui)))) yield return Wait.Frame;
    }

    private void CloseMenus()
    {
        CloseImmediate<GUI_NewMenuTutorial>();
        CloseImmediate<GUI_Garage>();
        CloseImmediate<GUI_Weapons>();
        CloseImmediate<GUI_More>();
        CloseImmediate<GUI_Profile>();
        CloseImmediate<GUI_Store>();
        CloseImmediate<GUI_VIPInfo>();
        CloseImmediate<GUI_Achievements>();
        CloseImmediate<GUI_Inventory>();
        CloseImmediate<GUI_Bounty>();
    }

    /// <summary>Starts the weapon tutorial for a player who has passed the rifle's unlock stage without buying it.</summary>
    private static void TeachToBuyWeapon()
    {
        if (User.IsCompletedTutorial(MenuTutorial.eID.buyWeapon) || User.HasWeapon(ePartType.weapon_rifle)) return;
        if (WeaponDatas.GetDatas(ePartType.weapon_rifle) is not { } rifle ||
            rifle.requiredLevelId >= User.ActualMissionLevel.GetValueOrDefault(rifle.requiredTier)) return;
        User.ActualTutorialId = MenuTutorial.eID.buyWeapon;
        MenuTutorial.ActualTutorialIdx = 1;
    }

    /// <summary>The hub; a chapter that was just completed is celebrated first.</summary>
    public IEnumerator<Wait> OnMap()
    {
        if (GetActualGUI() is GUI_MainMenu || !taken.Add(Guard.isMap)) yield break;
        Routine? opening = null;
        try
        {
            MenuTutorial.Complete(MenuTutorial.eID.forge, true);
            MenuTutorial.Complete(MenuTutorial.eID.mysterybox, true);
            MenuTutorial.Complete(MenuTutorial.eID.freeChest, true);
            yield return Await(GUI_CrossFader.Show());
            ToMapMode();
            CloseAllImmediate();
            if (IsInRunScene) yield return Await(LeaveRun());
            if (MissionSystem.needToHandleLevelUp)
            {
                // CheckLevelUp may call OnMap again before it ends.
                taken.Remove(Guard.isMap);
                yield return Await(CheckLevelUp());
            }
            else
            {
                opening = Run(GUI_MainMenu.Open());
                yield return Wait.For(UntilUp(opening, static top => top is GUI_MainMenu));
            }
        }
        finally
        {
            taken.Remove(Guard.isMap);
            // A hub that is up has lifted the black itself, and may be showing it again for the daily bonus.
            if (Get<GUI_MainMenu>() is not { isShown: true }) GUI_CrossFader.Hide();
        }
        // It ends when the daily bonus is claimed. Whatever the player opens until then must lift its own black.
        if (opening != null) yield return Wait.For(opening);
    }

    public IEnumerator<Wait> OnGarage()
    {
        if (GetActualGUI() is GUI_Garage || !taken.Add(Guard.isGarage)) yield break;
        try
        {
            MenuTutorial.Complete(MenuTutorial.eID.mysterybox, true);
            MenuTutorial.Complete(MenuTutorial.eID.freeChest, true);
            yield return Await(GUI_CrossFader.Show());
            guiNotification?.CloseNotification();
            CloseMenus();
            IsMapShowed = false;
            yield return Await(GUI_Garage.Open());
            GarageLogic.Instance?.Init();
        }
        finally
        {
            taken.Remove(Guard.isGarage);
            GUI_CrossFader.Hide();
        }
    }

    public IEnumerator<Wait> OnCustomize()
    {
        GUI_Garage.needToShowCustomization = true;
        yield return Await(OnGarage());
    }
}
