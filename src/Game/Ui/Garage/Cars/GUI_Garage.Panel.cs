/*
 * Fills the garage's panels with the data of the vehicle that stands in it. RefreshVehicleInfos is
 * the hub: it reads the running build timer, the save data and the vehicle's parameters, then
 * passes them to the smaller Refresh methods for figures, stat bars, ownership, upgrades and
 * evolving. The stats table holds the formulas, and RefreshStat turns one entry into the lengths
 * of a bar. CheckRequirement works apart from this and lights the upgrade buttons from the static
 * requirement values of GUI_CarSelect_Popup. The timer has to be read before ownership, which
 * depends on it.
 */
using Sorvik.Engine;
using static Sorvik.Game.eVehicleAbilities;

namespace Sorvik.Game;

// The panels with the selected vehicle's data.
public sealed partial class GUI_Garage
{
    /// <summary>One row of the stats panel.</summary>
    /// <param name="Vip">What the player's VIP level adds to a value.</param>
    /// <param name="Share">How much of the bar a value fills.</param>
    private sealed record Stat(
        Func<VehicleParameters, float> Of, Func<float, float> Vip, Func<float, string> Text, Func<float, float> Share);

    /// <summary>
    /// The order must match the rows of go_stats, as the two are paired by position. Share maps a
    /// value to the bar's 0 to 1: a speed of 55 gives an empty bar and 120 a full one, since (120 -
    /// 55) / 65 = 1. VIP bonuses that are factors are turned into amounts first: a speed factor of
    /// 1.1 adds 10 to 100, and a fill factor of 1.2 adds 20 percent. Ability multipliers are
    /// percentages, so a combo ability of 50 makes 2 * 1.5 = 3 seconds, which fills 3 / 5 of its
    /// bar.
    /// </summary>
    private static readonly Stat[] stats =
    [
        new(static car => car.handling, static _ => 0, static value => Percent(MathF.Round(value * 100)), static value => value),
        new(static car => car.GetSpeedInMPH(), static value => value * (VIPSystem.Instance.MaxSpeedBonus - 1),
            Util.Rounded, static value => (value - 55) / 65),
        new(static car => car.GetAbilityMultiplier(ExtraCash), static _ => 0, Bonus, static value => value / 150),
        new(static car => car.GetAbilityMultiplier(ExtraScore), static _ => 0, Bonus, static value => value / 100),
        new(static car => car.resist * 100 + car.GetAbilityMultiplier(HitResist),
            static _ => Math.Clamp(VIPSystem.Instance.CollisionReductionBonus - 1, 0, 1) * 100,
            static value => Percent(Math.Clamp(value, 0, 100)), static value => Math.Clamp(value / 100, 0, 1)),
        new(static car => car.GetAbilityMultiplier(BeastmodeSpeed),
            static _ => MathF.Round((VIPSystem.Instance.BeastModeFillBonus - 1) * 100),
            Bonus, static value => value / 100),
        // No part changes the stock time itself.
        new(static car => car.beastmode * (1 + car.GetAbilityMultiplier(BeastmodeTime) / 100),
            static _ => VIPSystem.Instance.BeastModeTimeBonus,
            Seconds, static value => value / 12),
        new(static car => 2 * (1 + car.GetAbilityMultiplier(ComboTime) / 100), static _ => VIPSystem.Instance.ComboTimeBonus,
            Seconds, static value => value / 5),
    ];

    /// <summary>The vehicle that is being built, if any; only one is at a time.</summary>
    private TimerSaveData? timerSaveData;

    /// <summary>
    /// Looked up at each use, so it follows a change of car; null while there is no garage logic or
    /// it has no vehicle.
    /// </summary>
    private static Vehicle? Parked => GarageLogic.Instance?.GetVehicle();

    private static string Percent(float value) => Util.Rounded(value) + Localization.Percent;

    private static string Bonus(float value) => "+" + Percent(value);

    private static string Seconds(float value) => Util.Rounded(value) + Localization.Translate("s");

    public void RefreshVehicleInfos()
    {
        // Comes first because RefreshOwnership reads timerSaveData, and before the early return so
        // that the timer is brought up to date even without a vehicle.
        RefreshTimer();
        if (Parked is not { Datas: { } datas } vehicle) return;
        var own = User.GetVehicleSaveData(vehicle.vType);
        // The save data is put on the vehicle before its Parameters are read.
        vehicle.SetVehicleSaveData(own);
        var parameters = vehicle.Parameters;
        if (CGame.Instance?.storage?.GetTierData(datas.tier) is { } chapter)
        {
            vqCarTier.Set(chapter.spriteId);
            lbl_unlockInfo.SetText(StageName.Of(datas.tier, datas.requiredLevelId));
        }
        lbl_car_name.SetText(datas.vehicleName);
        evolveHintPicture.Show(CGame.Instance?.storage?.GetVehicleSprite(datas.vType, false));
        RefreshFigures(datas, own, parameters);
        // Zip stops at the shorter of the two lists. Without a baseline the parameters are
        // compared with themselves, so no bar shows a gain or a loss.
        foreach (var (row, stat) in go_stats.Zip(stats)) RefreshStat(row, stat, parameters, defaultparameters ?? parameters);
        // evolveLevel counts from zero: a car that has not evolved reads as level 1.
        lblLevel1.SetText(Localization.Translate("Level {0}", own.evolveLevel + 1));
        RefreshOwnership(datas);
        btn_buy.Refresh(Localization.Localize("GARAGE_buy"), datas.Requirement, needFree: false);
        lbl_carStat_special_description.Show(VehicleParameters.GetAbilitiesStr(parameters));
        Screens.guiTopBar?.RefreshBadges();
        go_customizationBadge.Show(IsCustomizationLocked ? 0 : User.GetAvailablePlacementCount(vehicle));
        RefreshUpgrades(vehicle, own);
        RefreshEvolve(datas.IsEvolveEnabled(own.evolveLevel), IsReadyToEvolve(datas, own), datas.GetEvolveRequirement(own.evolveLevel));
        RefreshScrollList();
    }

    /// <summary>All amounts include the VIP level's bonus, as in the choice before a run and on the road.</summary>
    private void RefreshFigures(VehicleDatas datas, VehicleSaveData own, VehicleParameters now)
    {
        // The VIP amounts are added to stock, current and top values alike, so the figures stay
        // comparable with each other.
        var (fuelBonus, armorBonus) = (VIPSystem.Instance.FuelBonus, VIPSystem.Instance.ArmorBonus);
        // The value at the last upgrade step of the present evolve level, which further evolving
        // may still raise.
        float fuelNow = fuelBonus + datas.GetFuelUpgradeValue(own.evolveLevel, TopOf(datas.GetFuelUpgradeValues(own.evolveLevel)));
        float armorNow = armorBonus + datas.GetArmorUpgradeValue(own.evolveLevel, TopOf(datas.GetArmorUpgradeValues(own.evolveLevel)));
        Range(lbl_carStat_fuel_value_min_max, fuelEvolved, datas.stockParameters.fuel + fuelBonus, fuelNow,
            datas.GetMaxFuelUpgradeValue() + fuelBonus);
        Range(lbl_carStat_armor_value_min_max, armorEvolved, datas.stockParameters.armor + armorBonus, armorNow,
            datas.GetMaxArmorUpgradeValue() + armorBonus);
        lbl_carStat_fuel_value.SetText($"{now.fuel + fuelBonus}");
        lbl_carStat_fuel_value_max.SetText(Most(fuelNow));
        lbl_carStat_armor_value.SetText($"{now.armor + armorBonus}");
        lbl_carStat_armor_value_max.SetText(Most(armorNow));

        static string Most(float value) => $"({Localization.Localize("GARAGE_max", value)})";

        // With a stock value of 100, a top value of 200 and a VIP bonus of 10 the range reads
        // 110-210. The note about evolving appears if the present level ends lower, say at 160,
        // and is emptied once nothing more can be gained.
        static void Range(Label range, Label evolved, float stock, float mostNow, float mostEver)
        {
            range.SetText($"{stock}-{mostEver}");
            evolved.SetText(mostEver > mostNow ? Localization.Localize("GARAGE_range_evolved", mostEver) : "");
        }
    }

    /// <summary>A part that is tried on shows what it adds in green, and what it takes away in red.</summary>
    private static void RefreshStat(StatRow row, Stat stat, VehicleParameters shown, VehicleParameters before)
    {
        // The VIP amount is worked out from the shown value and added to both sides, so that the
        // comparison shows the part's effect alone.
        float value = stat.Of(shown), old = stat.Of(before), vip = stat.Vip(value);
        float now = stat.Share(value + vip), plain = Math.Clamp(stat.Share(old), 0, 1), oldWithVip = stat.Share(old + vip);
        // For a loss the main bar ends where the new value ends without VIP. With shares of 0.5
        // before, 0.4 now and 0.1 for VIP: main is 0.5 - (0.6 - 0.5) = 0.4, vip reaches 0.5 and
        // lower 0.6. For a gain from 0.4 to 0.5, main stays at 0.4, vip reaches 0.5 and higher
        // 0.6.
        if (value < old) row.Show(stat.Text(value + vip), main: plain - (oldWithVip - now), higher: 0, lower: oldWithVip, vip: now);
        else row.Show(stat.Text(value + vip), main: plain, higher: value > old ? now : 0, lower: 0, vip: oldWithVip);
    }

    private void RefreshOwnership(VehicleDatas datas)
    {
        // A car that is being built is neither owned nor for sale. Without a timer the id is null,
        // which differs from every car, so a car that isn't owned counts as for sale.
        bool isOwned = User.HasVehicle(datas.vType), isForSale = !isOwned && timerSaveData?.id != (int)datas.vType;
        // go_hasCar doubles as the memory of what was shown last. The effects and the stats view
        // are reset when ownership differs from that, so a refresh after an upgrade leaves a
        // playing effect alone.
        if (isOwned != go_hasCar.ActiveSelf)
        {
            go_hasCar.SetActive(isOwned);
            go_upgradeFuelVFX.SetActive(false);
            go_upgradeArmorVFX.SetActive(false);
            ShowCarStats(!isOwned);
        }
        btnShowCarStats.Node.SetActive(isOwned);
        go_availableCar.SetActive(isForSale);
        // The lock is shown in addition to the sale panel, not in its place.
        go_lockedCar.SetActive(isForSale && !datas.IsUnlocked());
        btn_buy.Node.SetActive(datas.IsUnlocked());
    }

    private void RefreshUpgrades(Vehicle vehicle, VehicleSaveData own)
    {
        fuelValue.SetText($"{vehicle.GetVehicleParameterOnLevel(eVehicleParameters.fuel, own.fuelLevel) + VIPSystem.Instance.FuelBonus}");
        ShowPips(fuelSprites, own.fuelLevel);
        RefreshUpgradeButton(btnUpgradeFuel, fuelLogic);
        armorValue.SetText(
            $"{vehicle.GetVehicleParameterOnLevel(eVehicleParameters.armor, own.armorLevel) + VIPSystem.Instance.ArmorBonus}");
        ShowPips(armorSprites, own.armorLevel);
        RefreshUpgradeButton(btnUpgradeArmor, armorLogic);
    }

    /// <summary>
    /// Both upgrades must stand at the last step of the present evolve level: full fuel with armor
    /// one step short is not enough.
    /// </summary>
    private static bool IsReadyToEvolve(VehicleDatas datas, VehicleSaveData own) => datas.IsEvolveEnabled(own.evolveLevel) &&
        own.fuelLevel == TopOf(datas.GetFuelUpgradeValues(own.evolveLevel)) &&
            own.armorLevel == TopOf(datas.GetArmorUpgradeValues(own.evolveLevel));

    public void RefreshTimer()
    {
        timerSaveData = User.GetTimerSaveData(eTimerType.car);
        // The record may belong to another car than the one in the garage; then the panel stays
        // hidden. With no parked car the comparison is with null and fails too.
        go_timer.Node.SetActive(GameDatas.USE_TIMER_FOR_VEHICLE_BUY && timerSaveData != null && (int?)Parked?.vType == timerSaveData.id);
        if (timerSaveData != null) go_timer.lbl_timer_time.SetText(Util.ToTimeString(timerSaveData.GetRechargeCountdown(), needDays: true));
    }

    /// <summary>Marks the upgrades that close the gap to what the chosen stage recommends.</summary>
    public void CheckRequirement()
    {
        bool isTaught = User.ActualTutorialId is MenuTutorial.eID.upgradeFuel or MenuTutorial.eID.upgradeArmor
            or MenuTutorial.eID.playAfterUpgrade or MenuTutorial.eID.customization or MenuTutorial.eID.playAfterCustomization
            or MenuTutorial.eID.forge;
        // Runs before the requirement values are read below.
        GUI_CarSelect_Popup.NoteShortfall();
        // Null during the listed tutorial steps, or when the car is of another tier than the
        // requirement.
        var now = !isTaught && Parked?.Datas?.tier == GUI_CarSelect_Popup.requirementValueTier ? Parked.Parameters : null;
        // A comparison with null is false, so a null now switches both highlights off. Otherwise
        // the VIP bonus counts: a demand of 120 against 100 + 10 lights the button.
        buttonHighlightFuel.SetActive(GUI_CarSelect_Popup.requirementValueFuel > now?.fuel + VIPSystem.Instance.FuelBonus);
        buttonHighlightArmor.SetActive(GUI_CarSelect_Popup.requirementValueArmor > now?.armor + VIPSystem.Instance.ArmorBonus);
    }

    public void HideRequirementWarning()
    {
        // This also runs while the screen is being disabled, so a button for which OrNull gives
        // null is skipped.
        buttonHighlightFuel.OrNull()?.SetActive(false);
        buttonHighlightArmor.OrNull()?.SetActive(false);
    }

    public void PlayUpgradeFuelVFX() => Restart(go_upgradeFuelVFX);

    public void PlayUpgradeArmorVFX() => Restart(go_upgradeArmorVFX);

    private static void Restart(Node effect)
    {
        // Switched off first, so that an effect still active from the last upgrade goes through a
        // new activation.
        effect.SetActive(false);
        effect.SetActive(true);
    }
}
