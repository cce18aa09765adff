using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>Something that the garage or the armory sells, with the way to its button.</summary>
internal sealed record Wish(ItemRequirement Price, Func<GUI_Base, Node?> Next)
{
    private const int Steps = WeaponDatas.UPGRADE_PER_LEVEL;

    public int Cash => Price.Get(eItemID.coin);

    public bool CanPay => Price.IsProgressCompleted();

    /// <summary>The first kind of token that the gamer has too few of; null when there are enough of all.</summary>
    public eItemID? MissingToken => Gear.Tokens.Where(token => User.Params[token] < Price.Get(token)).Cast<eItemID?>().FirstOrDefault();

    public static Wish Buy(VehicleDatas car) => InGarage(car, car.Requirement, static garage => garage.btn_buy);

    public static Wish Buy(WeaponDatas weapon) => InArmory(weapon, weapon.Requirement, static armory => armory.btnBuy);

    /// <summary>
    /// The next step towards more fuel or armor. At the top of an evolve level that is the other value, and then the evolution. Null when
    /// the car is as good as it gets.
    /// </summary>
    public static Wish? Improve(VehicleDatas car, bool fuelFirst)
    {
        var own = User.GetVehicleSaveData(car.vType);
        if (own.fuelLevel < Steps && (fuelFirst || own.armorLevel == Steps))
            return InGarage(car, car.fuelUpgradeRequirement!.NextPrice(own.evolveLevel, own.fuelLevel)!,
                static garage => garage.btnUpgradeFuel);
        if (own.armorLevel < Steps)
            return InGarage(car, car.armorUpgradeRequirement!.NextPrice(own.evolveLevel, own.armorLevel)!,
                static garage => garage.btnUpgradeArmor);
        return car.IsEvolveEnabled(own.evolveLevel)
            ? InGarage(car, car.GetEvolveRequirement(own.evolveLevel)!, static garage => garage.btnEvolve)
            : null;
    }

    /// <summary>The same for damage and reload speed.</summary>
    public static Wish? Improve(WeaponDatas weapon, bool damageFirst)
    {
        var own = User.GetWeaponSaveData(weapon.partType);
        if (own.damageLevel < Steps && (damageFirst || own.cooldownLevel == Steps))
            return InArmory(weapon, weapon.damageUpgradeRequirement!.NextPrice(own.evolveLevel, own.damageLevel)!,
                static armory => armory.btnUpgradeDamage);
        if (own.cooldownLevel < Steps)
            return InArmory(weapon, weapon.cooldownUpgradeRequirement!.NextPrice(own.evolveLevel, own.cooldownLevel)!,
                static armory => armory.btnUpgradeReload);
        return weapon.IsEvolveEnabled(own.evolveLevel)
            ? InArmory(weapon, weapon.GetEvolveRequirement(own.evolveLevel)!, static armory => armory.btnEvolve)
            : null;
    }

    public static Wish Fit(VehicleDatas car, PartDatas part) => new(part.Requirement, screen =>
    {
        if (screen is not GUI_Garage garage) return Tab(screen, static bar => bar.btnGarage);
        if (Showroom.Car != car.vType)
            return garage.isCustomizationActive ? garage.guiCarCustomization.btn_close.Node : TileOf(garage, car);
        if (!garage.isCustomizationActive) return garage.btn_customization.Node;
        var panel = garage.guiCarCustomization;
        if (panel.SelectedPart?.partType == part.partType) return panel.btn_buy_part.Node;
        return panel.GetPart(part.partType)?.Node ?? panel.Named($"btn{panel.vehicle?.GetPart(part.partType)?.partPlacement}");
    });

    private static Wish InGarage(VehicleDatas car, ItemRequirement price, Func<GUI_Garage, GUI_BuyButton> button) => new(price, screen =>
    {
        if (screen is not GUI_Garage garage) return Tab(screen, static bar => bar.btnGarage);
        if (garage.isCustomizationActive) return garage.guiCarCustomization.btn_close.Node;
        return Showroom.Car == car.vType ? button(garage).Node : TileOf(garage, car);
    });

    private static Wish InArmory(WeaponDatas weapon, ItemRequirement price, Func<GUI_Weapons, GUI_BuyButton> button) => new(price, screen =>
    {
        if (screen is not GUI_Weapons armory) return Tab(screen, static bar => bar.btnWeapons);
        if (Showroom.Weapon == weapon.partType) return button(armory).Node;
        return armory.Named($"tile{WeaponDatas.GetSortedWeaponList().IndexOf(weapon)}");
    });

    private static Node? TileOf(GUI_Garage garage, VehicleDatas car) =>
        garage.Named($"tile{VehicleDatas.GetSortedVehicleDatas().IndexOf(car)}");

    /// <summary>A tab of the top bar, from the screens where a player thinks of shopping.</summary>
    private static Node? Tab(GUI_Base screen, Func<GUI_TopBar, Node> tab) =>
        screen is GUI_MainMenu or GUI_Story_Tier or GUI_StartGame_Story or WorkshopScreen ? tab(GUI_2D.Instance!.guiTopBar!) : null;
}
