using System.Text.Json.Nodes;
using static Sorvik.Game.ProfileText;

namespace Sorvik.Game;

/// <summary>
/// The upgrades and parts of one vehicle. A level is an index into the catalogue's upgrade values for the current evolve level.
/// </summary>
public sealed class VehicleSaveData
{
    public int armorLevel;
    public int fuelLevel;
    public int evolveLevel;
    public List<ePartType> partList = [];
    public List<ePartType> ownedPartList = [];

    /// <summary>All upgrades bought so far. Both values must be at their top before the vehicle evolves.</summary>
    public int UpgradeCount => 2 * WeaponDatas.UPGRADE_PER_LEVEL * evolveLevel + fuelLevel + armorLevel;

    public VehicleSaveData()
    {
    }

    /// <summary>A vehicle that isn't the player's: one that a mission hands out, or a rival's.</summary>
    public VehicleSaveData(eVehicle vID, int fl, int arl, int evl, IEnumerable<ePartType> partlist)
    {
        (fuelLevel, armorLevel, evolveLevel) = (fl, arl, evl);
        partList = [.. partlist];
        ownedPartList = [.. partList];
        CheckValues(vID);
    }

    public VehicleSaveData(eVehicle vID, JsonObject data)
    {
        armorLevel = data.Int("aL") ?? 0;
        fuelLevel = data.Int("fL") ?? 0;
        evolveLevel = data.Int("eL") ?? -1;
        // Profiles from before evolving have no evolve level; their fuel level becomes it.
        if (evolveLevel == -1)
        {
            evolveLevel = Math.Max(fuelLevel, 0);
            if (evolveLevel > 0) fuelLevel = armorLevel = 0;
        }
        partList.AddRange(data.Ints("pL").Select(part => (ePartType)part));
        ownedPartList.AddRange(data.Ints("oL").Select(part => (ePartType)part));
        CheckValues(vID);
    }

    public JsonObject ToHashtable() => new()
    {
        ["aL"] = Of(armorLevel),
        ["fL"] = Of(fuelLevel),
        ["eL"] = Of(evolveLevel),
        ["pL"] = List(partList, part => Of((int)part)),
        ["oL"] = List(ownedPartList, part => Of((int)part)),
    };

    /// <summary>A new vehicle.</summary>
    public static VehicleSaveData Stock => new();

    /// <summary>Clamps the levels to the catalogue's ranges. Does nothing for an unknown vehicle or before a table is loaded.</summary>
    public void CheckValues(eVehicle vID)
    {
        if (VehicleDatas.GetVehicleDatas(vID) is not { } datas) return;
        armorLevel = ClampLevel(armorLevel, datas.GetArmorUpgradeValues(evolveLevel)?.Count);
        fuelLevel = ClampLevel(fuelLevel, datas.GetFuelUpgradeValues(evolveLevel)?.Count);
        evolveLevel = ClampLevel(evolveLevel, datas.evolveRequirement?.Count);
    }

    internal static int ClampLevel(int level, int? count) => count is null or 0 ? level : Math.Clamp(level, 0, count.Value - 1);

    public int GetVehicleParameterValue(eVehicleParameters p) => p switch
    {
        eVehicleParameters.fuel => fuelLevel,
        eVehicleParameters.armor => armorLevel,
        _ => 0,
    };

    public override string ToString() =>
        $"VehicleSaveData: [armorLevel = {armorLevel}, fuelLevel = {fuelLevel}, ]" +
        $"[partlist: {string.Concat(partList.Select(part => $", {part}"))}]" +
        $"[ownedpartlist: {string.Concat(ownedPartList.Select(part => $", {part}"))}]";
}
