/*
 * Holds a weapon's collection and unlock data; its lookups by part type and evolve level answer
 * null, which callers must handle.
 */
namespace Sorvik.Game;

public class WeaponDatas
{
    public eWeaponCollection collection;
    public eTier requiredTier;
    public int requiredLevelId;
    public List<float>? evolveRequirement;

    public static WeaponDatas? GetDatas(ePartType partType) => null;

    public List<float>? GetCooldownUpgradeValues(int evolveLevel) => null;
    public List<float>? GetDamageUpgradeValues(int evolveLevel) => null;
}
