namespace Sorvik.Game;

// Badge counts for the menus' buttons: upgrades and parts that the player can afford.
public static partial class User
{
    /// <summary>1 when the next armor or fuel upgrade of the garage's vehicle can be paid and none is being built, else 0.</summary>
    public static int GetUpgradeNotificationCount(eVehicleParameters param)
    {
        if (GarageLogic.Instance == null || CGame.Instance?.GetVehicle() is not { } vehicle || !HasVehicle(vehicle.vType)) return 0;
        var datas = VehicleDatas.GetVehicleDatas(vehicle.vType);
        var vsd = GetVehicleSaveData(vehicle.vType);
        var (ladder, level, timer) = param switch
        {
            eVehicleParameters.armor => (datas?.armorUpgradeRequirement, vsd.armorLevel, eTimerType.car_armor),
            eVehicleParameters.fuel => (datas?.fuelUpgradeRequirement, vsd.fuelLevel, eTimerType.car_fuel),
            _ => default,
        };
        return GetTimerSaveData(timer) == null && CanPayNext(ladder, vsd.evolveLevel, level) ? 1 : 0;
    }

    /// <summary>How many of a weapon's next upgrades can be paid: of both (type 0), of the reload speed (1) or of the damage (2).</summary>
    public static int GetWeaponNotificationCount(ePartType partType, int type)
    {
        if (!HasWeapon(partType) || WeaponDatas.GetDatas(partType) is not { } datas) return 0;
        var wsd = GetWeaponSaveData(partType);
        int count = 0;
        if (type is 0 or 1 && CanPayNext(datas.cooldownUpgradeRequirement, wsd.evolveLevel, wsd.cooldownLevel)) count++;
        if (type is 0 or 2 && CanPayNext(datas.damageUpgradeRequirement, wsd.evolveLevel, wsd.damageLevel)) count++;
        return count;
    }

    private static bool CanPayNext(UpgradeLadder<ItemRequirement>? ladder, int evolveLevel, int level) =>
        ladder?.NextPrice(evolveLevel, level) is { } price && price.IsProgressCompleted();

    // ---- parts worth buying: better than the best that the player has in their place ----

    public static int GetAvailablePartCount(Vehicle v) => NewParts(v).Count;

    /// <summary>The number of placements with such a part that the player has not seen yet.</summary>
    public static int GetAvailablePlacementCount(Vehicle? v) =>
        NewParts(v).Where(part => !PartDatas.IsShowed(v!.vType, part.partType)).Select(part => part.partPlacement).Distinct().Count();

    public static int GetAvailablePartCountByPlacement(Vehicle? v, ePartPlacement placement) =>
        NewParts(v).Count(part => part.partPlacement == placement && !PartDatas.IsShowed(v!.vType, part.partType));

    private static List<Part> NewParts(Vehicle? v)
    {
        if (v == null || CGame.Instance?.storage == null || !HasVehicle(v.vType)) return [];
        var model = v.vehicleModel;
        return v.GetAllPart().FindAll(part =>
            part.IsAvailable && part.IsUnlocked(model.vehicleSaveData.evolveLevel) && !part.IsWeapon() &&
            !HasPart(v.vType, part) && !model.IsStockPart(part.partType) && part.IsProgressCompleted() &&
            model.GetBestPartAtPlacement(part.partPlacement) is { } best && part.GetSortValue() > best.GetSortValue());
    }
}
