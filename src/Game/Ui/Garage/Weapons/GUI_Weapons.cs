/*
 * Runs the armory screen: opening it on a certain weapon, choosing from the tiles, buying,
 * upgrading, evolving and leaving. Showroom holds the chosen weapon; handlers change it or the
 * save data and then call RefreshWeapon, which redraws from both. Handlers are coroutines, so
 * state is checked again after waits in which the player or the game may have changed it. Show
 * must build the tile list before its first refresh, because the refresh pairs tiles with
 * partTypeList.
 */
using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game;

/// <summary>
/// The armory: every weapon of the catalogue, and for the one that is looked at buying, upgrading, magazines and evolving.
/// </summary>
public sealed partial class GUI_Weapons : WorkshopScreen
{
    private readonly UpgradeLogic damageLogic = UpgradeLogic.Get(eUpgradeType.weapon_damage);
    private readonly UpgradeLogic cooldownLogic = UpgradeLogic.Get(eUpgradeType.weapon_reload),
        ammoLogic = UpgradeLogic.Get(eUpgradeType.ammo);
    /// <summary>
    /// Entry i belongs to tile i, so the list may be replaced only together with the tiles, as
    /// InitScrollList does.
    /// </summary>
    private List<WeaponDatas> partTypeList = [];

    /// <summary>What the next armory shows first; null for the weapon that is shown already.</summary>
    private static ePartType? firstWeapon;

    /// <summary>
    /// buyEnabled is cleared by OnBuy and set again by RefreshWeapon. The other two are held for
    /// the length of one upgrade, so that a second tap on the same button is ignored.
    /// </summary>
    private bool buyEnabled = true, isUpgrageDamageInProgress, isUpgrageReloadInProgress;

    /// <summary>
    /// Reads the node that RefreshOwnership switches, so the answer is as fresh as the last
    /// completed refresh.
    /// </summary>
    private protected override bool IsShownOwned => go_owned_weapon.ActiveSelf;

    /// <summary>
    /// Gives -1 if the shown weapon isn't in the list.
    /// </summary>
    private protected override int SelectedIndex => partTypeList.FindIndex(static weapon => weapon.partType == Showroom.Weapon);

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Weapons>();

    internal override GUI_TopBar.eIndex Tab => GUI_TopBar.eIndex.weapon;

    /// <summary>Leads to the armory, from wherever the player is, and to this weapon in it.</summary>
    public static IEnumerator<Wait> Visit(ePartType weapon)
    {
        if (Screens.GetActualGUI() is GUI_Weapons open)
        {
            Showroom.Show(weapon);
            open.RefreshWeapon(forceRefresh: false);
            yield break;
        }
        // Stored before the screen opens, since Show reads it there and clears it.
        firstWeapon = weapon;
        yield return Await(Screens.OnWeapons());
    }

    protected override void Wire()
    {
        // Closing goes one layer at a time: with the evolve hint open only the hint closes,
        // otherwise the whole screen does.
        OnCloseAction = () => goWeaponEvolveDisabled.ActiveSelf ? OnCloseWeaponEvolveDisabled() : OnClose();
        btnBuy.TappedSilently(OnBuy);
        btnEvolve.TappedSilently(OnEvolve);
        go_timer.btn_speedup.TappedSilently(OnSpeedUp);
        btnUpgradeDamage.TappedSilently(OnUpgradeDamage);
        btnUpgradeReload.TappedSilently(OnUpgradeReload);
        btnUpgradeAmmo.TappedSilently(OnUpgradeAmmo);
        btnCloseWeaponEvolveDisabled.TappedSilently(OnCloseWeaponEvolveDisabled);
        btn_back.TappedSilently(OnClose);
        btnShowCarStats.Tapped(() => ShowCarStats(true));
        goWeaponEvolveDisabled.SetActive(false);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Node.SetActive(true);
        User.CheckTurretWeapon();
        // A weapon asked for by Visit wins over the turret's rifle. If neither case holds,
        // Showroom keeps the weapon it had.
        if (firstWeapon is { } wanted) Showroom.Show(wanted);
        else if (Screens.NextRun is GMTurret) Showroom.Show(ePartType.weapon_rifle_turret);
        // Cleared at once, or a later ordinary opening would jump to this weapon again.
        firstWeapon = null;
        ShowCarStats(false);
        InitScrollList();
        RefreshWeapon(forceRefresh: false);
        Screens.HideBackgrounds(true);
        yield return Wait.For(base.Show([]));
        // The screen may have been closed during its opening animation, and the steps below are
        // meant for one that is still there.
        if (!IsAlive) yield break;

        if (User.ActualTutorialId == MenuTutorial.eID.buyWeapon)
        {
            MenuTutorial.ActualTutorialIdx = 1;
            MenuTutorial.Show(MenuTutorial.eID.buyWeapon, 1);
        }
        MenuTutorial.Show(MenuTutorial.eID.buyMagazine, 0);
        MenuTutorial.Show(MenuTutorial.eID.quest, 3);
        Screens.guiTopBar?.RefreshParams();
        // Repeated after the tutorial calls, because the marks depend on which tutorial is active.
        CheckRequirement();
    }

    public override void Step()
    {
        base.Step();
        // Uses the record that RefreshTimer stored last and doesn't look it up anew in each step.
        ShowBuildTime(timerSaveData);
    }

    // ---- the list ----

    public void InitScrollList()
    {
        partTypeList = WeaponDatas.GetSortedWeaponList();
        // The lambda looks the weapon up when the tile is tapped, not when it is made.
        MakeTiles(partTypeList.Count, index => OnWeaponList(partTypeList[index]));
    }

    public void RefreshScrollList()
    {
        var storage = CGame.Instance?.storage;
        foreach (var (weapon, tile) in partTypeList.Zip(goScrollListItems))
        {
            bool isOwned = User.HasWeapon(weapon.partType);
            // && binds tighter than ||: an owned weapon is available regardless of progress, any
            // other needs both its stage passed and its tier open.
            bool isAvailable = isOwned || IsStagePassed(weapon) && User.IsTierAvalilable(weapon.requiredTier);
            if (storage?.GetWeaponCollectionData(weapon.collection) is { } family)
                tile.Paint(family.nameColor, family.bgColor, family.spriteId, isAvailable);
            // The sprite is handed over as a function, so it isn't fetched here but when the tile
            // calls for it.
            tile.Show(weapon.Name, () => storage?.GetWeaponSprite(weapon.partType, false), isOwned, isAvailable);
        }
        ScrollToSelection();
    }

    /// <summary>
    /// Strictly greater: with a requiredLevelId of 4 the player's level in that tier must be at
    /// least 5.
    /// </summary>
    private static bool IsStagePassed(WeaponDatas weapon) => User.ActualMissionLevel[weapon.requiredTier] > weapon.requiredLevelId;

    /// <summary>
    /// Unforced, so a change that arrives between payment and popup leaves the frozen panel alone.
    /// </summary>
    public override void OnParamsChanged() => RefreshWeapon(forceRefresh: false);

    public IEnumerator<Wait> OnWeaponList(WeaponDatas wd)
    {
        // While a tutorial is active the choice stays as it is, so the player can't wander off
        // from the weapon being taught.
        if (User.ActualTutorialId != MenuTutorial.eID.none) yield break;
        Click();
        Showroom.Show(wd.partType);
        RefreshWeapon(forceRefresh: false);
        yield return Wait.Frame;
    }

    // ---- what the buttons do ----

    /// <summary>Pays now; the player gets the weapon when its build timer ends.</summary>
    public IEnumerator<Wait> OnBuy()
    {
        if (!buyEnabled) yield break;
        // Read anew, because a build may have started or ended since the last refresh. If one is
        // running, for whichever weapon, the player gets its timer popup and no purchase is
        // started.
        RefreshTimer();
        if (timerSaveData != null)
        {
            Launch(GUI_TimerInProgress.Open(timerSaveData));
            yield break;
        }
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        // buyEnabled is asked again since another tap may have come through while the highlight
        // was closing; the weapon is also taken from Showroom only now.
        if (!buyEnabled || WeaponDatas.GetDatas(Showroom.Weapon) is not { } weapon) yield break;
        // Set before paying, so that refreshes caused by the payment are already held back. If the
        // requirement isn't met, nothing is frozen and the button stays live.
        if (weapon.Requirement.IsProgressCompleted()) (buyEnabled, onlyForceRefresh) = (false, true);
        // grant starts the build timer and doesn't hand over the weapon. Afterwards the panel is
        // released if there is a build time, a level-up to handle, or the weapon is still on sale
        // because nothing was bought. With a timer of 0 and a completed purchase none of these
        // needs to hold, and the freeze lasts until a forced refresh such as the one in
        // OnReactivate.
        yield return Await(GarageTrade.Buy(weapon.Requirement, $"Buy weapon: {weapon.partType}", grant: () =>
        {
            GarageTrade.StartTimer(eTimerType.weapon, (int)weapon.partType, weapon.timer);
            GarageTrade.Report(eEvent.BuyNewWeapon, ("VehicleID", $"{weapon.partType}"), ("Early", "false"));
        }, btnBuy, isOnSale: () => IsOnSale(weapon)));
        // The popup of the new weapon ends the freeze. When none is about to come, the panel would stay frozen.
        if (IsAlive && (weapon.timer > 0 || MissionSystem.needToHandleLevelUp || IsOnSale(weapon)))
            RefreshWeapon(forceRefresh: true);
    }

    /// <summary>
    /// A running build of another weapon also makes this false, because one weapon is built at a
    /// time.
    /// </summary>
    private static bool IsOnSale(WeaponDatas weapon) =>
        IsStagePassed(weapon) && User.GetTimerSaveData(eTimerType.weapon) == null && !User.HasWeapon(weapon.partType);

    public IEnumerator<Wait> OnSpeedUp()
    {
        // The build may have finished since the button was drawn; then the tap does nothing.
        RefreshTimer();
        if (timerSaveData != null)
        {
            Click();
            Launch(GUI_TimerInProgress.Open(timerSaveData, selfSpeedUp: true));
        }
        yield return Wait.Frame;
    }

    /// <summary>
    /// The flag is separate from that of reload, so upgrading one doesn't block the other.
    /// </summary>
    public IEnumerator<Wait> OnUpgradeDamage()
    {
        if (isUpgrageDamageInProgress) yield break;
        isUpgrageDamageInProgress = true;
        yield return Wait.For(Upgrade(damageLogic));
        isUpgrageDamageInProgress = false;
    }

    public IEnumerator<Wait> OnUpgradeReload()
    {
        if (isUpgrageReloadInProgress) yield break;
        isUpgrageReloadInProgress = true;
        yield return Wait.For(Upgrade(cooldownLogic));
        isUpgrageReloadInProgress = false;
    }

    public IEnumerator<Wait> OnUpgradeAmmo()
    {
        yield return Wait.For(Upgrade(ammoLogic));
        Screens.RefreshAfterUpgradeStartGame();
    }

    /// <summary>
    /// Shared by the three upgrade buttons. The screen can close while the upgrade is awaited, so
    /// nothing is redrawn unless it is still alive.
    /// </summary>
    private IEnumerator<Wait> Upgrade(UpgradeLogic logic)
    {
        yield return Await(logic.Upgrade());
        if (!IsAlive) yield break;
        RefreshWeapon(forceRefresh: false);
        // RefreshWeapon does this too, but not when it returns early during a freeze.
        CheckRequirement();
    }

    public IEnumerator<Wait> OnEvolve()
    {
        Click();
        // The lock on the button decides: while it shows, the tap explains what is missing and
        // doesn't evolve.
        if (goEvolveLocked.ActiveSelf)
        {
            yield return Await(Screens.ShowPopupAnim(goWeaponEvolveDisabled, goWeaponEvolveDisabledAnim, goWeaponEvolveDisabledBG));
            yield break;
        }
        if (WeaponDatas.GetDatas(Showroom.Weapon) is not { } weapon) yield break;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        // Read after the wait and tested again, so the decision rests on the levels as they are
        // now. No evolve requirement means there is nothing to pay for, and the method ends.
        var own = User.GetWeaponSaveData(weapon.partType);
        if (!IsReadyToEvolve(weapon, own) || weapon.GetEvolveRequirement(own.evolveLevel) is not { } price) yield break;
        yield return Await(GarageTrade.Buy(price, "Not specified", grant: () =>
        {
            (own.evolveLevel, own.cooldownLevel, own.damageLevel) = (own.evolveLevel + 1, 0, 0);
            // Comes after the three levels have changed together: evolving from level 0 leaves 1,
            // 0, 0, so a listener never meets the new evolve level with the old upgrades. The
            // popup below gets evolveLevel - 1, which is the level before evolving, here 0.
            User.OnParamChanged();
            // Counted now and not after the popup, where a quit would lose it.
            GarageTrade.Report(eEvent.BuyNewWeapon, ("WeaponID", $"{weapon.partType}"), ("Early", "false"));
            CountEvolution(weapon.collection);
            Launch(GUI_Evolve_Weapon.Open(weapon.partType, weapon.partType, own.evolveLevel - 1));
        }));
    }

    /// <summary>
    /// Rifle, shotgun and minigun have a mission type of their own; evolving a weapon of another
    /// family maps to null and counts for no quest.
    /// </summary>
    internal static void CountEvolution(eWeaponCollection family)
    {
        Mission.eType? evolved = family switch
        {
            eWeaponCollection.rifle => Mission.eType.EvolveRifle,
            eWeaponCollection.shotgun => Mission.eType.EvolveShotgun,
            eWeaponCollection.minigun => Mission.eType.EvolveMinigun,
            _ => null,
        };
        if (evolved != null) QuestSystem.OnEvent(evolved.Value, 1, true);
    }

    public IEnumerator<Wait> OnCloseWeaponEvolveDisabled()
    {
        Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        yield return Await(Screens.HidePopupAnim(goWeaponEvolveDisabled, goWeaponEvolveDisabledAnim, goWeaponEvolveDisabledBG));
    }

    // ---- leaving ----

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        // Turned off before the first wait, so that a second tap or key press can't start leaving
        // twice.
        inputEnabled = false;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        Click();
        MenuTutorial.Complete(MenuTutorial.eID.playAfterBuyWeapon, true);
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
        // If no other screen is left under the armory, the map is opened so that the player
        // doesn't end up with none.
        if (Screens.GetGUICount() == 0) yield return Await(Screens.OnMap());
    }

    /// <summary>
    /// Leave waits for the closing animation, so the chosen weapon isn't changed while the screen
    /// can still be seen.
    /// </summary>
    public override IEnumerator<Wait> Hide()
    {
        yield return Wait.For(base.Hide());
        Leave();
    }

    public override void HideImmediate()
    {
        base.HideImmediate();
        // The garage may open in this very frame, and begins its view from where the camera is.
        ArmoryBench.Instance?.Leave();
        Leave();
    }

    /// <summary>
    /// Shared by both ways of hiding, so a new way of closing the screen must call it as well.
    /// </summary>
    private static void Leave()
    {
        Showroom.PutWeaponBack();
        // Here a player may have bought his first.
        User.CheckWeaponAndChange();
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        // Forced, because this is where a freeze left by OnBuy ends when the player comes back
        // from a popup.
        RefreshWeapon(forceRefresh: true);
    }

    /// <summary>
    /// Lets go of the bench here too, which covers closing through Hide, as that doesn't do it
    /// itself.
    /// </summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        ArmoryBench.Instance?.Leave();
        HideRequirementWarning();
    }
}
