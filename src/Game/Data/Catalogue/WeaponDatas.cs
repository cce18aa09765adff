namespace Sorvik.Game;

/// <summary>
/// A weapon of the catalogue: where it unlocks, what it costs and what it can become. The balance table replaces the prices and
/// brings damage, reload speed and their upgrades; before the first one all of these are 0.
/// </summary>
public sealed partial class WeaponDatas(
    ePartType partType, eWeaponCollection collection, eNewFeatureOnLevel newFeature, int requiredLevelId, string nameKey,
    float timer, float beastModePlus, int ammoSlotCount, float randomDamage)
{
    /// <summary>The number of steps on an upgrade bar.</summary>
    public const int UPGRADE_PER_LEVEL = 5;

    public static List<WeaponDatas> datas = [];

    /// <summary>The visible weapons in unlock order, for <see cref="GetPrevious"/> and <see cref="GetNext"/>.</summary>
    public static List<WeaponDatas> sortedWeaponDatas = [];

    public readonly ePartType partType = partType;
    public readonly eWeaponCollection collection = collection;
    public readonly eNewFeatureOnLevel newFeature = newFeature; // what the stage that unlocks it announces
    public readonly float beastModePlus = beastModePlus;
    public readonly int ammoSlotCount = ammoSlotCount; // magazines can't be bought beyond this
    public readonly float randomDamage = randomDamage; // random extra damage, in percent
    public bool visible = true; // in the weapon lists
    public ItemRequirement Requirement = new();
    public eTier requiredTier = eTier.tier1;
    public int requiredLevelId = requiredLevelId;
    public float timer = timer; // seconds that the purchase takes
    public int displayOrder;
    public float damageBasicUpgradeValue;
    public float cooldownBasicUpgradeValue; // a reload speed: more is faster

    /// <summary>Price of leaving each evolve level.</summary>
    public List<ItemRequirement> evolveRequirement = [];

    // Null until a balance table has been read.
    public UpgradeLadder<float>? damageUpgradeValues, damageUpgradeTimes;
    public UpgradeLadder<ItemRequirement>? damageUpgradeRequirement;

    public UpgradeLadder<float>? cooldownUpgradeValues, cooldownUpgradeTimes;
    public UpgradeLadder<ItemRequirement>? cooldownUpgradeRequirement;

    public string Name => Localization.Localize(nameKey);

    public string Description => Localization.Localize(nameKey.Replace("_name", "_desc"));

    public static WeaponDatas? GetDatas(ePartType partType) => datas.Find(data => data.partType == partType);

    public static List<WeaponDatas> GetDatasByCollection(eWeaponCollection collection) =>
        datas.FindAll(data => data.collection == collection);

    /// <summary>The visible weapons, by family and then by what they cost in tokens.</summary>
    public static List<WeaponDatas> GetSortedWeaponList() => [.. datas.Where(data => data.visible).OrderBy(ListPlace)];

    public static ePartType GetPrevious(ePartType partType)
    {
        int at = sortedWeaponDatas.FindIndex(data => data.partType == partType);
        return sortedWeaponDatas[at > 0 ? at - 1 : ^1].partType;
    }

    public static ePartType GetNext(ePartType partType)
    {
        int at = sortedWeaponDatas.FindIndex(data => data.partType == partType);
        return sortedWeaponDatas[at >= 0 && at < sortedWeaponDatas.Count - 1 ? at + 1 : 0].partType;
    }

    public IReadOnlyList<float>? GetDamageUpgradeValues(int evolveLevel) => damageUpgradeValues?[evolveLevel];

    public IReadOnlyList<float>? GetDamageUpgradeTimes(int evolveLevel) => damageUpgradeTimes?[evolveLevel];

    public IReadOnlyList<ItemRequirement>? GetDamageUpgradeRequirement(int evolveLevel) => damageUpgradeRequirement?[evolveLevel];

    public float GetDamageUpgradeValue(int evolveLevel, int level) =>
        damageUpgradeValues?.Value(evolveLevel, level, damageBasicUpgradeValue) ?? 0;

    public IReadOnlyList<float>? GetCooldownUpgradeValues(int evolveLevel) => cooldownUpgradeValues?[evolveLevel];

    public IReadOnlyList<float>? GetCooldownUpgradeTimes(int evolveLevel) => cooldownUpgradeTimes?[evolveLevel];

    public IReadOnlyList<ItemRequirement>? GetCooldownUpgradeRequirement(int evolveLevel) => cooldownUpgradeRequirement?[evolveLevel];

    public float GetCooldownUpgradeValue(int evolveLevel, int level) =>
        cooldownUpgradeValues?.Value(evolveLevel, level, cooldownBasicUpgradeValue) ?? 0;

    public ItemRequirement? GetEvolveRequirement(int evolveLevel) => evolveRequirement.ElementAtOrDefault(evolveLevel);

    public bool IsEvolveEnabled(int evolveLevel) => damageUpgradeValues?.Has(evolveLevel + 1) ?? false;

    /// <summary>False for a weapon that the player doesn't own.</summary>
    public bool HasUpgradesLeft() => User.HasWeapon(partType) && User.GetWeaponSaveData(partType) is var own &&
        (Math.Min(own.damageLevel, own.cooldownLevel) < UPGRADE_PER_LEVEL || IsEvolveEnabled(own.evolveLevel));

    /// <summary>The owned weapon's reload level in steps of <see cref="UPGRADE_PER_LEVEL"/>; 0 when it is not owned.</summary>
    public int GetEvolveLevel() => User.HasWeapon(partType) ? User.GetWeaponSaveData(partType).cooldownLevel / UPGRADE_PER_LEVEL : 0;

    /// <summary>Cash for one more magazine. It grows with every stage completed since the family's first weapon unlocked.</summary>
    public int GetAmmoPrice()
    {
        var first = collection switch
        {
            eWeaponCollection.rifle => GetDatas(ePartType.weapon_rifle),
            eWeaponCollection.minigun => GetDatas(ePartType.weapon_minigun),
            eWeaponCollection.shotgun => GetDatas(ePartType.weapon_shotgun),
            eWeaponCollection.rifle_turret => GetDatas(ePartType.weapon_rifle_turret),
            _ => null,
        };
        var unlockedAt = first == null ? default : new sUnlockTier(first.requiredTier, first.requiredLevelId);
        int price = WeaponCollection.GetCollection(collection)?.plusMagazinePrice ?? 0;
        return price + GameDatas.AMMO_INCREASE_VALUE * User.GetCompletedLevelCount(unlockedAt);
    }

    /// <summary>Whether the stage that unlocks it exists at all. Nothing asks this at present.</summary>
    public bool IsEnabled() => MissionSystem.GetLevel(requiredTier, requiredLevelId) != null;

    public bool IsTurret() => partType == ePartType.weapon_rifle_turret;

    public int GetSortedValue() => Requirement.Get(eItemID.coin) + 100000 * requiredLevelId;

    private static int ListPlace(WeaponDatas data)
    {
        int family = data.collection switch
        {
            eWeaponCollection.rifle => 100000,
            eWeaponCollection.shotgun => 200000,
            eWeaponCollection.minigun => 300000,
            eWeaponCollection.rifle_turret => 400000,
            _ => 9900000,
        };
        return family + data.Requirement.Get(eItemID.token_weapon_bronze) + 10 * data.Requirement.Get(eItemID.token_weapon_silver) +
            100 * data.Requirement.Get(eItemID.token_weapon_gold);
    }
}
