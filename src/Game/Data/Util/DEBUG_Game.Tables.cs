/*
 * Compares, for each vehicle and weapon, the number of upgrade values with the number of prices
 * and of durations, and logs an error for a mismatch. The two public methods pass their ladders to
 * TestLadder, which looks only at the evolve level in the player's save, so other levels stay
 * unchecked until the save reaches them.
 */
namespace Sorvik.Game;

// Developer checks of the upgrade tables: each value needs a price and a duration.
public sealed partial class DEBUG_Game
{
    public static void TestVehicleDatas()
    {
        foreach (var vehicle in VehicleDatas.datas)
        {
            int evolveLevel = User.GetVehicleSaveData(vehicle.vType).evolveLevel;
            TestLadder($"{vehicle.vType} - ARMOR", evolveLevel,
                vehicle.armorUpgradeValues, vehicle.armorUpgradeRequirement, vehicle.armorUpgradeTimes);
            TestLadder($"{vehicle.vType} - FUEL", evolveLevel,
                vehicle.fuelUpgradeValues, vehicle.fuelUpgradeRequirement, vehicle.fuelUpgradeTimes);
        }
    }

    public static void TestWeaponDatas()
    {
        foreach (var weapon in WeaponDatas.datas)
        {
            int evolveLevel = User.GetWeaponSaveData(weapon.partType).evolveLevel;
            TestLadder($"{weapon.partType} - DAMAGE", evolveLevel,
                weapon.damageUpgradeValues, weapon.damageUpgradeRequirement, weapon.damageUpgradeTimes, withCounts: false);
            TestLadder($"{weapon.partType} - COOLDOWN", evolveLevel,
                weapon.cooldownUpgradeValues, weapon.cooldownUpgradeRequirement, weapon.cooldownUpgradeTimes);
        }
    }

    private static void TestLadder(
        string name, int evolveLevel, UpgradeLadder<float>? ladder, UpgradeLadder<ItemRequirement>? prices, UpgradeLadder<float>? times,
        bool withCounts = true)
    {
        // An upgrade that lacks one of its three ladders is skipped silently, not reported.
        if (ladder == null || prices == null || times == null) return;
        int values = ladder[evolveLevel].Count;
        Test("requirement", prices[evolveLevel].Count);
        Test("timer", times[evolveLevel].Count);

        void Test(string what, int count)
        {
            // With 5 values and 4 prices the line ends in "requirement not set correctly - 5 - 4";
            // equal counts log nothing.
            if (count != values) Debug.LogError($"{name} {what} not set correctly" + (withCounts ? $" - {values} - {count}" : ""));
        }
    }
}
