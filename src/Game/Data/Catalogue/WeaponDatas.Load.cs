/*
 * Builds the weapon catalogue and brings balance data into it. Setup creates the weapons, their
 * unlock order and the balance string; LoadWeaponDatas then works on one weapon and takes its
 * purchase data from section 0 and its damage, reload and evolve rows from section 1. Damage and
 * reload speed have no built-in numbers, so they stay 0 until a load succeeds. Upgrade rows go
 * through AddUpgrade to UpgradeLadder.Read, which files them by evolve level.
 */
using static Sorvik.Game.GameDatas;

namespace Sorvik.Game;

// The built-in catalogue, and loading the balance table into it.
public sealed partial class WeaponDatas
{
    /// <summary>The balance table in force.</summary>
    public static string balanceString = "";

    /// <summary>The catalogue as it is before any table was read.</summary>
    public static void Setup()
    {
        balanceString = CGame.GetBalanceString(CGame.eBalanceType.weapon)!;
        // After the name come purchase seconds, beastModePlus, magazine limit and random damage in
        // percent: the first minigun takes 900 seconds, holds 3 magazines and adds up to the 50
        // percent setting.
        datas =
        [
            new(ePartType.weapon_minigun, eWeaponCollection.minigun, eNewFeatureOnLevel.weapon_machinegun, 33,
                "WEAPON_minigun_1_name", 900, 10, 3, 50),
            new(ePartType.weapon_minigun_02, eWeaponCollection.minigun, eNewFeatureOnLevel.weapon_machinegun_2, 66,
                "WEAPON_minigun_2_name", 300, 10, 3, 50),
            new(ePartType.weapon_minigun_03, eWeaponCollection.minigun, eNewFeatureOnLevel.weapon_machinegun_3, 96,
                "WEAPON_minigun_3_name", 300, 10, 3, 50),
            new(ePartType.weapon_shotgun, eWeaponCollection.shotgun, eNewFeatureOnLevel.weapon_shotgun, 15,
                "WEAPON_shotgun_1_name", 1800, 10, 3, 100),
            new(ePartType.weapon_shotgun_02, eWeaponCollection.shotgun, eNewFeatureOnLevel.weapon_shotgun_2, 41,
                "WEAPON_shotgun_2_name", 2400, 10, 3, 100),
            new(ePartType.weapon_shotgun_03, eWeaponCollection.shotgun, eNewFeatureOnLevel.weapon_shotgun_3, 80,
                "WEAPON_shotgun_3_name", 3000, 10, 3, 100),
            new(ePartType.weapon_rifle, eWeaponCollection.rifle, eNewFeatureOnLevel.weapon_rifle, 3,
                "WEAPON_rifle_1_name", 0, 10, 3, 50),
            new(ePartType.weapon_rifle_02, eWeaponCollection.rifle, eNewFeatureOnLevel.weapon_rifle_2, 24,
                "WEAPON_rifle_2_name", 720, 10, 3, 50),
            new(ePartType.weapon_rifle_03, eWeaponCollection.rifle, eNewFeatureOnLevel.weapon_rifle_3, 53,
                "WEAPON_rifle_3_name", 350, 10, 3, 50),
            new(ePartType.weapon_rocket, eWeaponCollection.rocket, eNewFeatureOnLevel.weapon_rocket, 30,
                "WEAPON_rocket_1_name", 300, 10, 3, 50) { visible = false },
            new(ePartType.weapon_rifle_turret, eWeaponCollection.rifle_turret, eNewFeatureOnLevel.none, 0,
                "WEAPON_rrifle_turret_1_name", 0, 0, 1000, 0),
        ];
        // Needs the finished list with its visible flags, so the hidden rocket stays out. Prices
        // are all still empty here, so the unlocking stage alone decides: the turret (0) leads,
        // then come the rifle (3) and the shotgun (15).
        sortedWeaponDatas = [.. datas.Where(data => data.visible).OrderBy(data => data.GetSortedValue())];
    }

    /// <summary>Reads this weapon's rows. Returns false and changes nothing unless the table has two sections.</summary>
    public bool LoadWeaponDatas()
    {
        var table = new BalanceTable("weapon", balanceString);
        if (table.SectionCount != 2) return false;

        foreach (var row in table.RowsOf((int)partType, section: 0, cellCount: 9))
        {
            // Tier and stage come from the same row because they belong together: GetAmmoPrice
            // counts completed stages from this pair.
            requiredTier = (eTier)row.Int(1);
            requiredLevelId = row.Int(2);
            Requirement = ItemRequirement.Read(row, 3, USE_CASH_FOR_WEAPON_BUY, eItemID.token_weapon_bronze);
            // With the timer switched off the purchase takes 0 seconds, whatever the table or the
            // catalogue says.
            timer = USE_TIMER_FOR_WEAPON_BUY ? row.Int(7) : 0;
            displayOrder = row.Int(8);
        }

        (damageUpgradeRequirement, damageUpgradeValues, damageUpgradeTimes) = (new(), new(), new());
        (cooldownUpgradeRequirement, cooldownUpgradeValues, cooldownUpgradeTimes) = (new(), new(), new());
        // The ladders above are replaced, but this list is kept and appended to, so a second load
        // would otherwise pile its prices behind the old ones.
        evolveRequirement.Clear();
        foreach (var row in table.RowsOf((int)partType, section: 1, cellCount: 8))
        {
            string key = row[1];
            // These are the values at evolve level 0 before any upgrade. With "D0" at 40, "D1_1"
            // at 50 and "D1_2" at 60, GetDamageUpgradeValue gives 40 for (0, 0), 60 for (0, 2) and
            // again 60 for (1, 0), where the next evolve level begins.
            if (key == "D0") damageBasicUpgradeValue = row.Int(6);
            else if (key == "R0") cooldownBasicUpgradeValue = row.Int(6);
            else if (key.Contains('E'))
                evolveRequirement.Add(ItemRequirement.Read(row, 2, USE_CASH_FOR_WEAPON_UPGRADE, eItemID.token_weapon_bronze));
            else if (key.Contains('D')) AddUpgrade(row, damageUpgradeRequirement, damageUpgradeValues, damageUpgradeTimes);
            else if (key.Contains('R')) AddUpgrade(row, cooldownUpgradeRequirement, cooldownUpgradeValues, cooldownUpgradeTimes);
            else row.Report($"unknown key '{key}'");
        }
        // Must follow the loop: until then this weapon's ladders are empty or half filled.
        User.CheckWeaponSaveDatas();
        return true;
    }

    /// <summary>
    /// Ties damage and reload rows to the same switches and token kind. Rows must come with the
    /// highest evolve level last, as a ladder's Top follows the level added last.
    /// </summary>
    private static void AddUpgrade(
        BalanceRow row, UpgradeLadder<ItemRequirement> prices, UpgradeLadder<float> values, UpgradeLadder<float> times) =>
        UpgradeLadder.Read(row, USE_CASH_FOR_WEAPON_UPGRADE, USE_TIMER_FOR_WEAPON_UPGRADE, eItemID.token_weapon_upgrade_bronze,
            prices, values, times);
}
