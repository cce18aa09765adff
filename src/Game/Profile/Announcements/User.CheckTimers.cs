using Sorvik.Engine;

namespace Sorvik.Game;

// What happens when a timer is due.
public static partial class User
{
    /// <summary>Lets the player see what has changed before a popup covers it.</summary>
    private const float PauseBeforeNews = 0.2f;

    /// <summary>Called every frame. Keys recharge at all times; timers complete only in the menus.</summary>
    public static void CheckTimers()
    {
        // Nothing is paid before the login, so a clock that is put right until then has repeated nothing.
        if (!isLoginOver) return;
        CheckClock();
        foreach (var pool in keyPools) pool.Update();

        if (GameLogic.IsGoingOn || ForceForbidUpdateTimers || CGame.Instance is not { _started: true }) return;
        // Whoever has pressed start drives what he saw then, not what is finished a moment later.
        if (GUI_2D.Instance is not { IsStarting: false } screens || !screens.HasValideTimerGUI()) return;

        var now = Clock.Now;
        for (int i = 0; i < TimerSaveDatas.Count; i++)
        {
            var timer = TimerSaveDatas[i];
            if (timer.EndDate >= now) continue;
            if (timer.WaitsForCollection) Announce(timer, screens);
            else
            {
                Log.Info("CompleteTimer....");
                screens.Run(CompleteTimer(timer, force: false));
                // The coroutine's first step has removed the timer from the list.
                if (!TimerSaveDatas.Contains(timer)) i--;
            }
        }
        if (completeTimerCount > 0) return;
        if (NextNews(screens) is { } next) screens.Run(ShowNews(next, screens));
        // At the hub only, once that has shown its own popups and toasts: this popup would cover them.
        else if (KeptReward != null && IsQuiet(screens) && screens.GetActualGUI() is GUI_MainMenu { isShowEnded: true } &&
            ActualTutorialId == MenuTutorial.eID.none && screens.guiNotification is not { IsShowing: true })
            screens.Run(PayKeptReward(screens));
    }

    /// <summary>Shows a toast, once, for a due timer that the player has to collect.</summary>
    private static void Announce(TimerSaveData timer, GUI_2D screens)
    {
        if (timer.isJustCompleted) return;
        timer.isJustCompleted = true;

        screens.guiNotification?.AddNotification(timer);
        var menu = screens.Get<GUI_MainMenu>();
        if (menu != null || screens.Get<GUI_Results>() != null || screens.Get<GUI_Results_Challenge>() != null ||
            screens.Get<GUI_Results_Endurance>() != null)
            screens.guiNotification?.ShowNotifications();
        if (screens.Get<GUI_TimerInProgress>()?.GetTimerSaverData() == timer) screens.Run(screens.CloseIE<GUI_TimerInProgress>());
        if (timer.IsForge) screens.Get<GUI_Inventory>()?.Refresh();
        if (timer.type == eTimerType.daily_reward_box) menu?.Refresh();
    }

    /// <summary>
    /// Completes a timer. The effect is applied at once. What completes by itself is then announced by <see cref="CheckTimers"/>; the popup
    /// of what the player collects waits for other popups and tutorials unless <paramref name="force"/> is set. Run this coroutine on the
    /// screen manager.
    /// </summary>
    public static IEnumerator<Wait> CompleteTimer(TimerSaveData tsd, bool force)
    {
        // A second tap on the button collects nothing.
        if (tsd.isCollected || GUI_2D.Instance is not { } screens) yield break;
        tsd.isCollected = true;
        try
        {
            ApplyEffect(tsd, out bool isPartShown);
            // Expeditions and daily boxes are paid after the wait below. Their timer stays in the list until then, so that a quit loses
            // nothing.
            if (tsd.type is not (eTimerType.explore or eTimerType.daily_reward_box)) TimerSaveDatas.Remove(tsd);
            if (!tsd.WaitsForCollection) Unannounced.Add(tsd);
            needToSaveUserData = true;
            if (screens.Get<GUI_Garage>() is { } garage) yield return Wait.For(RefreshGarage(garage, isPartShown));

            screens.Get<GUI_Weapons>()?.RefreshWeapon(forceRefresh: false);
            screens.RefreshAfterUpgradeStartGame();
            screens.Get<GUI_Inventory>()?.Refresh();
            screens.Get<GUI_MainMenu>()?.RefreshAttentions();
            if (screens.Get<GUI_TimerInProgress>() != null) yield return Wait.For(screens.CloseIE<GUI_TimerInProgress>());
            if (!tsd.WaitsForCollection) yield break;
            if (tsd.maxTime > 0) yield return Wait.Seconds(PauseBeforeNews);
            while (!force && !IsQuietFor(tsd, screens)) yield return Wait.Seconds(PauseBeforeNews);

            completeTimerCount++;
            try
            {
                yield return Wait.For(ShowCompleted(tsd, screens));
            }
            finally
            {
                completeTimerCount--;
            }
            MoveTutorialsOn(screens);
        }
        finally
        {
            tsd.isCollected = !TimerSaveDatas.Contains(tsd);
            ForceForbidUpdateTimers = false;
        }
    }

    /// <summary>Asked in every frame, so without a lambda, which would leave garbage.</summary>
    private static TimerSaveData? NextNews(GUI_2D screens)
    {
        foreach (var done in Unannounced)
            if (IsQuietFor(done, screens)) return done;
        return null;
    }

    /// <summary>
    /// Announces a completed timer. It leaves the list when its popup is up: one that a run, a lesson or a quit kept from opening comes
    /// later, if need be at the next start.
    /// </summary>
    private static IEnumerator<Wait> ShowNews(TimerSaveData done, GUI_2D screens)
    {
        completeTimerCount++;
        try
        {
            if (done.maxTime > 0) yield return Wait.Seconds(PauseBeforeNews);
            if (!IsQuietFor(done, screens)) yield break;
            var below = screens.GetActualGUI();
            var popup = screens.Run(ShowCompleted(done, screens));
            while (popup.IsRunning && (screens.GetActualGUI() is not { IsUp: true } front || front == below)) yield return Wait.Frame;
            Unannounced.Remove(done);
            needToSaveUserData = true;
            yield return Wait.For(popup);
        }
        finally
        {
            completeTimerCount--;
        }
        MoveTutorialsOn(screens);
    }

    private static void ApplyEffect(TimerSaveData tsd, out bool isPartShown)
    {
        isPartShown = false;
        switch (tsd.type)
        {
            case eTimerType.car_fuel or eTimerType.car_armor:
                var vehicle = GetVehicleSaveData((eVehicle)tsd.id);
                tsd.extraParam = tsd.type == eTimerType.car_fuel ? ++vehicle.fuelLevel : ++vehicle.armorLevel;
                QuestSystem.OnEvent(Mission.eType.UpgradeCar, 1, additive: true);
                break;
            case eTimerType.weapon_damage or eTimerType.weapon_reload:
                var weapon = GetWeaponSaveData((ePartType)tsd.id);
                tsd.extraParam = tsd.type == eTimerType.weapon_damage ? ++weapon.damageLevel : ++weapon.cooldownLevel;
                QuestSystem.OnEvent(Mission.eType.UpgradeWeapon, 1, additive: true);
                break;
            case eTimerType.car_part:
                AddPart((eVehicle)tsd.id, (ePartType)tsd.id2);
                // The open parts panel fits it by itself, with an animation.
                if (!IsInPartsPanel(tsd)) FitPart((eVehicle)tsd.id, (ePartType)tsd.id2);
                isPartShown = RememberPart((eVehicle)tsd.id, (ePartType)tsd.id2);
                QuestSystem.OnEvent(Mission.eType.BuyPart, 1, additive: true);
                break;
            case eTimerType.car:
                BuyVehicle((eVehicle)tsd.id, VehicleSaveData.Stock);
                break;
            case eTimerType.weapon:
                if (PurchaseEvent((ePartType)tsd.id) is { } bought) QuestSystem.OnEvent(bought, 1, additive: true);
                BuyWeapon((ePartType)tsd.id, WeaponSaveData.GetStock((ePartType)tsd.id));
                break;
            case eTimerType.special_offer:
                SpecialOfferManager.Instance.RemoveOffer();
                break;
            case eTimerType.flash_sale:
                GUI_2D.Instance!.Run(FlashSaleManager.Instance.TimerCompleted(tsd.isSuccessful));
                break;
            case eTimerType.forge or eTimerType.forge2 or eTimerType.forge3:
                TakeFromForge((DTokenConvert.eType)tsd.id, tsd.extraParam);
                break;
            case eTimerType.vipLevelUp:
                // Of several quick level-ups only the last is announced.
                Unannounced.RemoveAll(static older => older.type == eTimerType.vipLevelUp);
                break;
        }
    }

    /// <summary>Whether the garage's parts panel is open at the part's own vehicle.</summary>
    private static bool IsInPartsPanel(TimerSaveData part) =>
        GUI_2D.Instance?.Get<GUI_Garage>() is { isCustomizationActive: true } garage &&
        garage.guiCarCustomization.vehicle?.vType == (eVehicle)part.id;

    private static Mission.eType? PurchaseEvent(ePartType weapon) => WeaponDatas.GetDatas(weapon)?.collection switch
    {
        eWeaponCollection.rifle => Mission.eType.BuyWeaponRifle,
        eWeaponCollection.shotgun => Mission.eType.BuyWeaponShotgun,
        eWeaponCollection.minigun => Mission.eType.BuyWeaponMinigun,
        _ => null,
    };

    /// <summary>If the garage shows this vehicle, makes its customisation panel open at the new part.</summary>
    private static bool RememberPart(eVehicle vehicleId, ePartType partType)
    {
        if (CGame.Instance?.GetVehicle() is not { } vehicle || vehicle.vType != vehicleId) return false;
        if (vehicle.GetPart(partType) is not { } part) return false;
        GUI_CarCustomization.lastPartPlacement = part.partPlacement;
        GUI_CarCustomization.lastPartType = partType;
        GUI_CarCustomization.needToPlayBuyFX = true;
        return true;
    }

    private static void TakeFromForge(DTokenConvert.eType type, int tokenMultiplier)
    {
        Report(Mission.eType.ForgeToken);
        if (GameDatas.GetTokenConvert(type) is not { } recipe) return;
        var grade = recipe.ConvertTo.GetFirstItem().Item is { } made ? Token.Of(made.ItemID)?.GotGrade : null;
        if (grade == Mission.eType.GetTokenSilver) Report(Mission.eType.ForgeSilverToken);
        if (grade == Mission.eType.GetTokenGold) Report(Mission.eType.ForgeGoldToken);
        CompleteConvertToken(type, tokenMultiplier);

        void Report(Mission.eType forged) => QuestSystem.OnEvent(forged, tokenMultiplier, additive: true);
    }

    private static IEnumerator<Wait> RefreshGarage(GUI_Garage garage, bool isPartShown)
    {
        garage.RefreshDefaultParameters();
        garage.RefreshVehicleInfos();
        garage.Run(garage.RefreshCustomization());
        if (garage.guiCarCustomization is not { } panel) yield break;
        panel.Refresh();
        if (!isPartShown) panel.ShowUnlockFX();
        else yield return Wait.For(panel.SelectCategory(GUI_CarCustomization.lastPartPlacement, GUI_CarCustomization.lastPartType));
    }

    /// <summary>
    /// Whether a timer's popup can open now: no reward screen, level-up or blocking tutorial is active, and no popup that it has to wait
    /// for. It also waits during a change of screens: the next screen would bury it, and no run can start while it is open.
    /// </summary>
    private static bool IsQuietFor(TimerSaveData tsd, GUI_2D screens) =>
        IsQuiet(screens) && tsd.type switch
        {
            eTimerType.vipLevelUp =>
                ActualTutorialId == MenuTutorial.eID.none && screens.Get<GUI_GetReward_2D>() == null && screens.GetExplainer() == null,
            eTimerType.car_part when !IsInPartsPanel(tsd) =>
                ActualTutorialId is MenuTutorial.eID.none or MenuTutorial.eID.customization && !screens.HasOnlyOnePopup2(),
            eTimerType.car_fuel or eTimerType.car_armor or eTimerType.weapon_damage or eTimerType.weapon_reload =>
                !screens.HasOnlyOnePopup2() && MayInterruptTutorial(tsd),
            _ => MayInterruptTutorial(tsd),
        };

    private static bool IsQuiet(GUI_2D screens) =>
        screens.Get<GUI_GetReward>() == null && !GUI_CrossFader.IsSwapping && screens.IsInputEnabled() && screens.HasValideTimerGUI() &&
        !screens.HasOnlyOnePopup() && !MissionSystem.needToHandleLevelUp;

    /// <summary>The weapon tutorials do not block weapon and forge popups.</summary>
    private static bool MayInterruptTutorial(TimerSaveData tsd) => ActualTutorialId switch
    {
        MenuTutorial.eID.buyWeapon or MenuTutorial.eID.buyMagazine or MenuTutorial.eID.playAfterBuyWeapon =>
            tsd.type == eTimerType.weapon || tsd.IsForge,
        MenuTutorial.eID.showGameModeEndurance or MenuTutorial.eID.showGameModeChallenge or MenuTutorial.eID.showGameModeTurret
            or MenuTutorial.eID.mysterybox => false,
        _ => true,
    };
}
