namespace Sorvik.Game;

/// <summary>
/// A vehicle of the catalogue: where it unlocks, what it costs, how it drives and what it can become. The balance table replaces the
/// prices and brings the upgrades; before the first one there are none.
/// </summary>
public sealed partial class VehicleDatas(
    eVehicle vType, eTier tier, string nameKey, int requiredLevelId, float timer,
    VehicleParameters stockParameters, VehicleParametersSealed stockPhysicsParameter)
{
    /// <summary>All vehicles, in catalogue order until <see cref="GetSortedVehicleDatas"/> sorts them.</summary>
    public static List<VehicleDatas> datas = [];

    public readonly eVehicle vType = vType;
    public readonly VehicleParameters stockParameters = stockParameters;
    public readonly VehicleParametersSealed stockPhysicsParameter = stockPhysicsParameter;
    public ItemRequirement Requirement = new();
    public eTier tier = tier;
    public float timer = timer; // seconds that the purchase takes
    public int requiredLevelId = requiredLevelId; // the stage of its chapter that unlocks it; 0 if none is needed
    public int displayOrder; // within the chapter

    /// <summary>Price of leaving each evolve level.</summary>
    public List<ItemRequirement> evolveRequirement = [];

    // Null until a balance table has been read.
    public UpgradeLadder<float>? fuelUpgradeValues, fuelUpgradeTimes;
    public UpgradeLadder<ItemRequirement>? fuelUpgradeRequirement;

    public UpgradeLadder<float>? armorUpgradeValues, armorUpgradeTimes;
    public UpgradeLadder<ItemRequirement>? armorUpgradeRequirement;

    public string vehicleName => Localization.Localize(nameKey);

    public static VehicleDatas? GetVehicleDatas(eVehicle vehicleId) => datas.Find(data => data.vType == vehicleId);

    /// <summary>The vehicle to offer first in a chapter: the highest one that the player owns, else the chapter's first.</summary>
    public static eVehicle GetBestVehicleForTier(eTier tier)
    {
        VehicleDatas? best = null;
        foreach (var data in datas)
        {
            if (data.tier != tier) continue;
            if (best == null || (data.displayOrder > best.displayOrder && User.HasVehicle(data.vType))) best = data;
        }
        return best?.vType ?? eVehicle.musclecar;
    }

    public static List<eVehicle> GetAvailableCarsForTier(List<eTier> tiers) =>
        [.. datas.Where(data => tiers.Contains(data.tier) && User.HasVehicle(data.vType)).Select(data => data.vType)];

    /// <summary>Sorts the catalogue itself, by chapter and the order within it.</summary>
    public static List<VehicleDatas> GetSortedVehicleDatas()
    {
        datas.Sort((a, b) => (a.tier, a.displayOrder).CompareTo((b.tier, b.displayOrder)));
        return datas;
    }

    public IReadOnlyList<float>? GetFuelUpgradeValues(int evolveLevel) => fuelUpgradeValues?[evolveLevel];

    public IReadOnlyList<float>? GetFuelUpgradeTimes(int evolveLevel) => fuelUpgradeTimes?[evolveLevel];

    public IReadOnlyList<ItemRequirement>? GetFuelUpgradeRequirement(int evolveLevel) => fuelUpgradeRequirement?[evolveLevel];

    public float GetFuelUpgradeValue(int evolveLevel, int level) => fuelUpgradeValues?.Value(evolveLevel, level, stockParameters.fuel) ?? 0;

    public float GetMaxFuelUpgradeValue() => fuelUpgradeValues?.Top ?? 0;

    public IReadOnlyList<float>? GetArmorUpgradeValues(int evolveLevel) => armorUpgradeValues?[evolveLevel];

    public IReadOnlyList<float>? GetArmorUpgradeTimes(int evolveLevel) => armorUpgradeTimes?[evolveLevel];

    public IReadOnlyList<ItemRequirement>? GetArmorUpgradeRequirement(int evolveLevel) => armorUpgradeRequirement?[evolveLevel];

    public float GetArmorUpgradeValue(int evolveLevel, int level) =>
        armorUpgradeValues?.Value(evolveLevel, level, stockParameters.armor) ?? 0;

    public float GetMaxArmorUpgradeValue() => armorUpgradeValues?.Top ?? 0;

    public ItemRequirement? GetEvolveRequirement(int evolveLevel) => evolveRequirement.ElementAtOrDefault(evolveLevel);

    public bool IsEvolveEnabled(int evolveLevel) => armorUpgradeValues?.Has(evolveLevel + 1) ?? false;

    /// <summary>False for a vehicle that the player doesn't own.</summary>
    public bool HasUpgradesLeft() => User.HasVehicle(vType) && User.GetVehicleSaveData(vType) is var own &&
        (Math.Min(own.fuelLevel, own.armorLevel) < WeaponDatas.UPGRADE_PER_LEVEL || IsEvolveEnabled(own.evolveLevel));

    /// <summary>The fuel or armor of the player's own vehicle as it is upgraded now; -1 for anything else.</summary>
    public float GetParameter(eVehicleParameters parameter)
    {
        if (!User.HasVehicle(vType)) return -1;
        var owned = User.GetVehicleSaveData(vType);
        return parameter switch
        {
            eVehicleParameters.fuel when owned.fuelLevel < GetFuelUpgradeValues(owned.evolveLevel)?.Count =>
                GetFuelUpgradeValue(owned.evolveLevel, owned.fuelLevel),
            eVehicleParameters.armor when owned.armorLevel < GetArmorUpgradeValues(owned.evolveLevel)?.Count =>
                GetArmorUpgradeValue(owned.evolveLevel, owned.armorLevel),
            _ => -1,
        };
    }

    public float GetParameterWithVIP(eVehicleParameters parameter)
    {
        float value = GetParameter(parameter);
        if (value < 0) return value;
        return parameter switch
        {
            eVehicleParameters.fuel => value + VIPSystem.Instance.FuelBonus,
            eVehicleParameters.armor => value + VIPSystem.Instance.ArmorBonus,
            _ => value,
        };
    }

    /// <summary>Whether it may be bought.</summary>
    public bool IsUnlocked() =>
        User.IsTierAvalilable(tier) && (requiredLevelId == 0 || User.IsLevelCompleted(tier, requiredLevelId));

    public int GetSortValue() => requiredLevelId + 1000 * (int)tier;
}
