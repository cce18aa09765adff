/*
 * Describes and sells the upgrades that have levels. LevelUpgradeLogic holds the common path, and
 * its four subclasses supply the Standing, the effects and, where they differ, the VIP bonus or
 * the timer texts. GetProperties turns a fresh Standing into what a row shows, and CanUpgrade
 * judges by that result. Upgrade finds the Standing again, opens the popup of a timer that blocks
 * the purchase, or else pays through GarageTrade and starts a new timer.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The four upgrades that climb a ladder of levels. Paying starts a timer; the profile raises the level when it ends.
public sealed partial class GUI_Upgrade_Component
{
    private const int VipColor = 7;

    /// <summary>A VIP's bonus as it stands behind a value, or nothing.</summary>
    internal static string VipText(float bonus) => bonus > 0 ? Util.Colorize($"+{(int)bonus}", VipColor) : "";

    /// <summary>The current level of one value of a vehicle or weapon, with its prices, times and values.</summary>
    /// <param name="Item">Its <see cref="eVehicle"/> or <see cref="ePartType"/>.</param>
    /// <param name="ValueAt">By level, within the evolve level.</param>
    internal sealed record Standing(
        Enum Item, int StoredLevel, IReadOnlyList<ItemRequirement>? Prices, IReadOnlyList<float>? Times, Func<int, float> ValueAt)
    {
        /// <summary>
        /// The timer is started and looked up under this number, so both sides must use the same
        /// Item.
        /// </summary>
        public int Id => Convert.ToInt32(Item);
        /// <summary>
        /// The price list has an entry for level 0 too, so six prices mean levels 0 to 5. A missing
        /// or empty list gives 0, and the upgrade then counts as maxed.
        /// </summary>
        public int MaxLevel => Math.Max(0, (Prices?.Count ?? 0) - 1);
        /// <summary>
        /// A stored level beyond the list is cut down: 7 with six prices reads as 5.
        /// </summary>
        public int Level => Math.Clamp(StoredLevel, 0, MaxLevel);
        public float Value => ValueAt(Level);
        /// <summary>
        /// Asks for the value one level up, so it has a meaning only below MaxLevel. With 20 now
        /// and 24 at the next level it is 4.
        /// </summary>
        public float Gain => ValueAt(Level + 1) - Value;
        /// <summary>
        /// The entry at an index is the price of reaching that level, so level 2 pays entry 3. At
        /// the last level the index is past the end and the result is null.
        /// </summary>
        public ItemRequirement? Price => Prices?.ElementAtOrDefault(Level + 1);

        /// <summary>Read at the present level, not the next: the first upgrade of each evolve level takes no time.</summary>
        public float Duration => Times?[Level] ?? 0;
    }

    /// <param name="caption">Stands behind the gain on the button.</param>
    /// <param name="stat">The value's name in events and in the back office's books.</param>
    public abstract class LevelUpgradeLogic(eUpgradeType type, eTimerType timerType, RequirementType need, string caption, string stat)
        : UpgradeLogic
    {
        /// <summary>Null without a vehicle or a weapon.</summary>
        private protected abstract Standing? Find();

        private protected abstract void PlayEffects(GUI_2D screens);

        /// <summary>
        /// Counted on top of the level's value, both in the text and when a mission's demand is
        /// compared with what the player has. It stays 0 for weapons.
        /// </summary>
        private protected virtual float VipBonus => 0;

        private protected virtual (string Old, string New) TimerTexts(Standing now) => ($"{now.Value}", $"+{now.Gain}");

        private bool IsOfVehicle => type is eUpgradeType.car_fuel or eUpgradeType.car_armor;

        /// <summary>
        /// Without a vehicle or weapon the result keeps its defaults: level 0 of 1 and no price,
        /// which makes CanUpgrade false.
        /// </summary>
        public override UpgradeProperties GetProperties()
        {
            var shown = new UpgradeProperties { type = type };
            if (Find() is not { } now) return shown;
            (shown.level, shown.maxLevel) = (now.Level, now.MaxLevel);
            // Only vehicle upgrades can be locked: mission level 1 in tier1 locks them, level 2
            // opens them.
            shown.isLocked = IsOfVehicle && User.ActualMissionLevel[eTier.tier1] < 2;
            shown.value = now.Value + VipText(VipBonus);
            // IsMaxed compares the two levels set above, so it can't be asked earlier.
            if (!shown.IsMaxed())
            {
                (shown.nextValue, shown.upgradeValue) = ($"{now.ValueAt(now.Level + 1)}", $"+{now.Gain} {Localization.Translate(caption)}");
                shown.upgradeRequirement = now.Price;
            }
            // A vehicle's value at its last level leaves the tokens and the duration at their
            // defaults, while a weapon's value has them filled at every level.
            if (!shown.IsMaxed() || !IsOfVehicle)
            {
                // Silver and gold are reached by adding 1 and 2, so in eItemID they must directly
                // follow bronze, for vehicles and for weapons.
                var bronze = IsOfVehicle ? eItemID.token_vehicle_upgrade_bronze : eItemID.token_weapon_upgrade_bronze;
                (shown.rtBronze, shown.rtSilver, shown.rtGold) = (bronze, bronze + 1, bronze + 2);
                shown.upgradeDuration = now.Duration;
            }
            // Looks for the timer of this very item, whereas Upgrade looks for one of the whole
            // category. A timer on another car therefore doesn't turn this row into a countdown,
            // yet it blocks the purchase.
            if (User.GetTimerSaveData(timerType, now.Id) is { } timer)
            {
                var (old, gain) = TimerTexts(now);
                shown.timerProperties = new(timer.type, now.Level, now.MaxLevel, old, gain, timer.EndDate, timer.maxTime);
            }
            // The bonus counts as owned: a value of 20 with a bonus of 5 meets a demand of 25, and
            // only a larger demand is returned.
            shown.recommendation_value = Recommendation(need, now.Value + VipBonus);
            return shown;
        }

        public override bool CanUpgrade() =>
            GetProperties() is { isLocked: false, timerProperties: null, upgradeRequirement: { } price } && price.IsProgressCompleted();

        /// <summary>
        /// The Standing is taken once, before the payment, so the books, the timer and the event
        /// all speak of the same level. From level 2 the books say "to level 3", while the event
        /// carries the old level, 2. At the last level there is no price and nothing happens.
        /// </summary>
        public override IEnumerator<Wait> Upgrade()
        {
            if (Find() is not { } now || GUI_2D.Instance is not { } screens) yield break;
            if (User.GetTimerSaveDataByCategory(timerType) is { } running)
            {
                Click();
                Launch(GUI_TimerInProgress.Open(running));
                yield break;
            }
            if (now.Price is not { } price) yield break;
            string reason = $"Upgrade {stat.ToLowerInvariant()} to level {now.Level + 1} for {(IsOfVehicle ? "car" : "weapon")} {now.Item}";
            // The effects, the timer and the event sit in the callback, so they happen only if
            // GarageTrade.Buy runs it.
            yield return Wait.For(GarageTrade.Buy(price, reason, grant: () =>
            {
                PlayEffects(screens);
                GarageTrade.StartTimer(timerType, now.Id, now.Duration);
                GarageTrade.Report(eEvent.Upgrade, ("Type", stat),
                    (IsOfVehicle ? "VehicleID" : "WeaponID", $"{now.Item}"),
                    ("Level", $"{now.Level}"), ("Placement", Placement));
            }));
        }

        /// <summary>
        /// Prices and times are those of the present evolve level, so the ladder changes with it.
        /// Any parameter other than fuel is treated as armor.
        /// </summary>
        private protected static Standing? OfVehicle(eVehicleParameters parameter)
        {
            if (CGame.Instance?.GetVehicle() is not { } car || VehicleDatas.GetVehicleDatas(car.vType) is not { } datas) return null;
            var own = User.GetVehicleSaveData(car.vType);
            var (prices, times) = parameter == eVehicleParameters.fuel
                ? (datas.GetFuelUpgradeRequirement(own.evolveLevel), datas.GetFuelUpgradeTimes(own.evolveLevel))
                : (datas.GetArmorUpgradeRequirement(own.evolveLevel), datas.GetArmorUpgradeTimes(own.evolveLevel));
            return new(car.vType, own.GetVehicleParameterValue(parameter), prices, times,
                level => car.GetVehicleParameterOnLevel(parameter, level));
        }
    }

    public sealed class UpgradeLogic_Fuel()
        : LevelUpgradeLogic(eUpgradeType.car_fuel, eTimerType.car_fuel, RequirementType.fuel, "FUEL", "Fuel")
    {
        private protected override float VipBonus => VIPSystem.Instance.FuelBonus;

        private protected override Standing? Find() => OfVehicle(eVehicleParameters.fuel);

        /// <summary>
        /// Without the garage screen only the effects are skipped; the timer still starts, because
        /// the caller goes on after this returns.
        /// </summary>
        private protected override void PlayEffects(GUI_2D screens)
        {
            if (screens.Get<GUI_Garage>() is not { } garage) return;
            PlayBuyFx(garage.btnUpgradeFuel);
            garage.PlayUpgradeFuelVFX();
        }
    }

    public sealed class UpgradeLogic_Armor()
        : LevelUpgradeLogic(eUpgradeType.car_armor, eTimerType.car_armor, RequirementType.armor, "ARMOR", "Armor")
    {
        private protected override float VipBonus => VIPSystem.Instance.ArmorBonus;

        private protected override Standing? Find() => OfVehicle(eVehicleParameters.armor);

        private protected override void PlayEffects(GUI_2D screens)
        {
            if (screens.Get<GUI_Garage>() is not { } garage) return;
            PlayBuyFx(garage.btnUpgradeArmor);
            garage.PlayUpgradeArmorVFX();
        }
    }

    public sealed class UpgradeLogic_Damage()
        : LevelUpgradeLogic(eUpgradeType.weapon_damage, eTimerType.weapon_damage, RequirementType.damage, "DAMAGE", "Damage")
    {
        private protected override Standing? Find()
        {
            if (WeaponDatas.GetDatas(Showroom.Weapon) is not { } weapon) return null;
            var own = User.GetWeaponSaveData(weapon.partType);
            return new(weapon.partType, own.damageLevel, weapon.GetDamageUpgradeRequirement(own.evolveLevel),
                weapon.GetDamageUpgradeTimes(own.evolveLevel), level => weapon.GetDamageUpgradeValue(own.evolveLevel, level));
        }

        /// <summary>
        /// The screen may be absent, and PlayBuyFx ignores a null button.
        /// </summary>
        private protected override void PlayEffects(GUI_2D screens) => PlayBuyFx(screens.Get<GUI_Weapons>()?.btnUpgradeDamage);
    }

    public sealed class UpgradeLogic_Reload()
        : LevelUpgradeLogic(eUpgradeType.weapon_reload, eTimerType.weapon_reload, RequirementType.cooldown, "RELOAD SPD", "Cooldown")
    {
        private protected override Standing? Find()
        {
            if (WeaponDatas.GetDatas(Showroom.Weapon) is not { } weapon) return null;
            var own = User.GetWeaponSaveData(weapon.partType);
            return new(weapon.partType, own.cooldownLevel, weapon.GetCooldownUpgradeRequirement(own.evolveLevel),
                weapon.GetCooldownUpgradeTimes(own.evolveLevel), level => weapon.GetCooldownUpgradeValue(own.evolveLevel, level));
        }

        /// <summary>
        /// The gain gets no plus sign here, because a falling value brings its own minus: from 3 to
        /// 2.5 it reads "-0.5s".
        /// </summary>
        private protected override (string Old, string New) TimerTexts(Standing now) => ($"{now.Value}s", $"{now.Gain}s");

        private protected override void PlayEffects(GUI_2D screens) => PlayBuyFx(screens.Get<GUI_Weapons>()?.btnUpgradeReload);
    }
}
