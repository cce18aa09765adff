/*
 * Holds one weapon's cooldown, damage and evolve levels and converts them to and from the
 * profile's JSON. Levels passed in or read from JSON go through CheckValues, which cuts them to
 * the catalogue's ranges; a stock weapon skips it and starts with every level at 0.
 */
using System.Text.Json.Nodes;
using static Sorvik.Game.ProfileText;

namespace Sorvik.Game;

/// <summary>The upgrades of one weapon. As with vehicles, a level counts within the evolve level.</summary>
public sealed class WeaponSaveData(ePartType partType)
{
    public ePartType partType = partType;
    public int cooldownLevel;
    public int damageLevel;
    public int evolveLevel;

    /// <summary>All upgrades bought so far, as for vehicles.</summary>
    public int UpgradeCount => 2 * WeaponDatas.UPGRADE_PER_LEVEL * evolveLevel + cooldownLevel + damageLevel;

    public WeaponSaveData(int cl, int dl, int el, ePartType pt) : this(pt)
    {
        (cooldownLevel, damageLevel, evolveLevel) = (cl, dl, el);
        CheckValues(pt);
    }

    public WeaponSaveData(ePartType partType, JsonObject data) : this(partType)
    {
        cooldownLevel = data.Int("coL") ?? 0;
        damageLevel = data.Int("daL") ?? 0;
        evolveLevel = data.Int("eL") ?? 0;
        CheckValues(partType);
    }

    /// <summary>
    /// The part type isn't written, so whoever loads the object must supply it. The keys have to
    /// match those the JSON constructor reads.
    /// </summary>
    public JsonObject ToHashtable() => new()
    {
        ["coL"] = Of(cooldownLevel),
        ["daL"] = Of(damageLevel),
        ["eL"] = Of(evolveLevel),
    };

    /// <summary>A new weapon.</summary>
    public static WeaponSaveData GetStock(ePartType partType) => new(partType);

    /// <summary>
    /// Without catalogue data the levels stay as they are. With five cooldown values, a level of 7
    /// becomes 4 and -1 becomes 0; a missing or empty list leaves its level alone.
    /// </summary>
    public void CheckValues(ePartType partType)
    {
        if (WeaponDatas.GetDatas(partType) is not { } datas) return;
        cooldownLevel = VehicleSaveData.ClampLevel(cooldownLevel, datas.GetCooldownUpgradeValues(evolveLevel)?.Count);
        damageLevel = VehicleSaveData.ClampLevel(damageLevel, datas.GetDamageUpgradeValues(evolveLevel)?.Count);
        evolveLevel = VehicleSaveData.ClampLevel(evolveLevel, datas.evolveRequirement?.Count);
    }
}
