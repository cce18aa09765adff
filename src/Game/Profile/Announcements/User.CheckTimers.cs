using Sorvik.Engine;

namespace Sorvik.Game;

// What happens when a timer is due.
public static partial class User
{
    /// <summary>Called every frame. Keys recharge at all times; timers complete only in the menus.</summary>
    public static void CheckTimers()
    {
        CheckClock();
        if (!isLoginOver) return;
        Energy_Challenge?.Update();
        Energy_Endurance?.Update();
        Energy_PVP?.Update();
        Energy_Story?.Update();
        Energy_Turret?.Update();

        if (GameLogic.IsGoingOn || ForceForbidUpdateTimers || CGame.Instance is not { _started: true }) return;
        if (GUI_2D.Instance is not { } screens || !screens.HasValideTimerGUI()) return;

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
    /// Completes a timer. The effect is applied at once; its popup waits for other popups and tutorials unless <paramref name="force"/> is
    /// set. Run this coroutine on the screen manager.
    /// </summary>
    public static IEnumerator<Wait> CompleteTimer(TimerSaveData tsd, bool force)
    {
        // A second tap on the button collects nothing.
        if (tsd.isCollected || GUI_2D.Instance is not { } screens) yield break;
        tsd.isCollected = true;
        try
        {
            int level = ApplyEffect(tsd, out bool isPartShown);
            // Expeditions and daily boxes are paid after the wait below. Their timer stays in the list until then, so that a quit loses
            // nothing.
            if (tsd.type is not (eTimerType.explore or eTimerType.daily_reward_box)) TimerSaveDatas.Remove(tsd);
            needToSaveUserData = true;
            if (screens.Get<GUI_Garage>() is { } garage) yield return Wait.For(RefreshGarage(garage, isPartShown));

            screens.Get<GUI_Weapons>()?.RefreshWeapon(forceRefresh: false);
            screens.RefreshAfterUpgradeStartGame();
            screens.Get<GUI_Inventory>()?.Refresh();
            screens.Get<GUI_MainMenu>()?.RefreshAttentions();
            if (screens.Get<GUI_TimerInProgress>() != null) yield return Wait.For(screens.CloseIE<GUI_TimerInProgress>());
            if (tsd.maxTime > 0) yield return Wait.Seconds(0.2f);
            while (!force && !IsQuietFor(tsd, screens)) yield return Wait.Seconds(0.2f);

            completeTimerCount++;
            try
            {
                yield return Wait.For(ShowCompleted(tsd, level, screens));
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

    /// <summary>Applies a timer's effect. Returns the new level for an upgrade, otherwise 0.</summary>
    private static int ApplyEffect(TimerSaveData tsd, out bool isPartShown)
    {
        isPartShown = false;
        switch (tsd.type)
        {
            case eTimerType.car_fuel or eTimerType.car_armor:
                var vehicle = GetVehicleSaveData((eVehicle)tsd.id);
                int reached = tsd.type == eTimerType.car_fuel ? ++vehicle.fuelLevel : ++vehicle.armorLevel;
                QuestSystem.OnEvent(Mission.eType.UpgradeCar, 1, additive: true);
                return reached;
            case eTimerType.weapon_damage or eTimerType.weapon_reload:
                var weapon = GetWeaponSaveData((ePartType)tsd.id);
                reached = tsd.type == eTimerType.weapon_damage ? ++weapon.damageLevel : ++weapon.cooldownLevel;
                QuestSystem.OnEvent(Mission.eType.UpgradeWeapon, 1, additive: true);
                return reached;
            case eTimerType.car_part:
                AddPart((eVehicle)tsd.id, (ePartType)tsd.id2);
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
        }
        return 0;
    }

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
    /// Whether a timer's popup may open: no reward screen, exclusive popup, level-up or blocking tutorial is active. The weapon tutorials
    /// do not block weapon and forge popups. It also waits during a change of screens: the next screen would bury it, and no run can start
    /// while it is open.
    /// </summary>
    private static bool IsQuietFor(TimerSaveData tsd, GUI_2D screens) =>
        screens.Get<GUI_GetReward>() == null && (tsd.type != eTimerType.vipLevelUp || screens.Get<GUI_GetReward_2D>() == null) &&
        !GUI_CrossFader.IsSwapping && screens.IsInputEnabled() && screens.HasValideTimerGUI() &&
        !screens.HasOnlyOnePopup() && !MissionSystem.needToHandleLevelUp && ActualTutorialId switch
        {
            MenuTutorial.eID.buyWeapon or MenuTutorial.eID.buyMagazine or MenuTutorial.eID.playAfterBuyWeapon =>
                tsd.type == eTimerType.weapon || tsd.IsForge,
            MenuTutorial.eID.showGameModeEndurance or MenuTutorial.eID.showGameModeChallenge or MenuTutorial.eID.showGameModeTurret
                or MenuTutorial.eID.mysterybox => false,
            _ => true,
        };
}
