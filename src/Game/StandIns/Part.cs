/*
 * Describes a vehicle part and answers whether the vehicle's level and the part's requirement
 * allow it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class Part : Component
{
    public ePartType partType;
    public ePartPlacement partPlacement;
    public bool IsAvailable = true;
    public int requiredLevel;
    public ItemRequirement? Requirement;
    public float sortValue;

    public bool IsUnlocked(int vehicleLevel) => vehicleLevel >= requiredLevel;
    /// <summary>
    /// A part without a Requirement gives false, so null doesn't mean free.
    /// </summary>
    public bool IsProgressCompleted() => Requirement?.IsProgressCompleted() ?? false;
    /// <summary>
    /// Tests a range of enum numbers: each type numbered from weapon_rifle to weapon_rifle_turret
    /// counts, so a new weapon must be numbered in between.
    /// </summary>
    public bool IsWeapon() => partType is >= ePartType.weapon_rifle and <= ePartType.weapon_rifle_turret;
    public float GetSortValue() => sortValue;
}
