namespace Sorvik.Game;

/// <summary>What a stage may recommend; see <see cref="MissionRequirement"/>.</summary>
public enum RequirementType
{
    fuel = 0,
    armor = 1,
    ammo = 2,
    vehicle = 3,
    damage = 4,
    cooldown = 5,
    weapon = 6,
}
