namespace Sorvik.Game;

// For a developer who has changed how upgrades are read: each value needs its price and its time.
public sealed partial class DEBUG_Game
{
    public static void TestVehicleDatas()
    {
        foreach (var vehicle in VehicleDatas.datas)
        {
            int evolveLevel = User.GetVehicleSaveData(vehicle.vType).evolveLevel;
            TestLadder($"{vehicle.vType} - ARMOR", vehicle.Armor, evolveLevel);
            TestLadder($"{vehicle.vType} - FUEL", vehicle.Fuel, evolveLevel);
        }
    }

    public static void TestWeaponDatas()
    {
        foreach (var weapon in WeaponDatas.datas)
        {
            int evolveLevel = User.GetWeaponSaveData(weapon.partType).evolveLevel;
            TestLadder($"{weapon.partType} - DAMAGE", weapon.Damage, evolveLevel, withCounts: false);
            TestLadder($"{weapon.partType} - COOLDOWN", weapon.Cooldown, evolveLevel);
        }
    }

    private static void TestLadder(string name, UpgradeLadder? ladder, int evolveLevel, bool withCounts = true)
    {
        if (ladder == null) return;
        int values = ladder.Values(evolveLevel).Count;
        Test("requirement", ladder.Prices(evolveLevel).Count);
        Test("timer", ladder.Times(evolveLevel).Count);

        void Test(string what, int count)
        {
            if (count != values) Debug.LogError($"{name} {what} not set correctly" + (withCounts ? $" - {values} - {count}" : ""));
        }
    }
}
