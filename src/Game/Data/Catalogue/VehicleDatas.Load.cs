/*
 * Fills the vehicle catalogue in two stages: Setup builds the vehicles with their fixed stats and
 * fetches the balance string, then LoadVehicleDatas, called on one vehicle, reads that vehicle's
 * rows from the string. Setup has to come first, as it replaces the vehicle objects together with
 * anything loaded into them. Section 0 of the table gives the purchase data; section 1 gives stock
 * values, upgrades and evolve prices, told apart by the key in cell 1.
 */
using static Sorvik.Game.GameDatas;

namespace Sorvik.Game;

// The built-in catalogue, and loading the balance table into it.
public sealed partial class VehicleDatas
{
    /// <summary>The balance table in force.</summary>
    public static string balanceString = "";

    /// <summary>The catalogue as it is before any table was read.</summary>
    public static void Setup()
    {
        balanceString = CGame.GetBalanceString(CGame.eBalanceType.vehicle)!;
        // The numbers ahead of the stats are the unlocking stage and the purchase time: the
        // mustang needs stage 11 and 7200 seconds, two hours. The fifth stat is a raw speed: its
        // 77 is shown as 55 + 65 * 5 / 18, rounded to 73, before any VIP bonus.
        datas =
        [
            new(eVehicle.musclecar, eTier.tier1, "VEHICLE_musclecar_name", 0, 300,
                new(0, 0, 2, 24, 75, 4, 9, 5.5f, 0, []), new(0.7f, 8.5f, 0.7f, 0.65f)),
            new(eVehicle.mustang, eTier.tier1, "VEHICLE_mustang_name", 11, 7200,
                new(0, 0.1f, 4, 30, 77, 4, 9.2f, 4.8f, 0,
                    [new(eVehicleAbilities.ExtraCash, 25), new(eVehicleAbilities.BeastmodeTime, 10),
                     new(eVehicleAbilities.BeastmodeSpeed, 10)]),
                new(0.8f, 9.3f, 0.3f, 0.5f)),
            new(eVehicle.dodge, eTier.tier1, "VEHICLE_dodge_name", 0, 300,
                new(0, 0.15f, 2, 24, 75, 4, 9, 5.5f, 0,
                    [new(eVehicleAbilities.ExtraCash, 35), new(eVehicleAbilities.BeastmodeSpeed, 15)]),
                new(0.7f, 8.5f, 0.7f, 0.65f)),
            new(eVehicle.hotrod, eTier.tier2, "VEHICLE_hotrod_name", 26, 12600,
                new(0, 0.5f, 7, 32, 75, 4.5f, 9, 4.5f, 0.08f,
                    [new(eVehicleAbilities.ExtraCash, 35), new(eVehicleAbilities.BeastmodeSpeed, 10)]),
                new(0.95f, 11.5f, 0.1f, 1)),
            new(eVehicle.hotrod2, eTier.tier2, "VEHICLE_hotrod2_name", 26, 12600,
                new(0, 0.55f, 7, 34, 79, 6, 9.5f, 4.9f, 0.08f,
                    [new(eVehicleAbilities.ExtraCash, 45), new(eVehicleAbilities.BeastmodeSpeed, 20)]),
                new(0.95f, 11.5f, 0.1f, 1)),
            new(eVehicle.buggy, eTier.tier2, "VEHICLE_buggy_name", 26, 12600,
                new(0, 0.55f, 7, 34, 79, 6, 9.5f, 4.9f, 0.08f, [new(eVehicleAbilities.ExtraCash, 60)]),
                new(0.95f, 11.5f, 0.1f, 1)),
            new(eVehicle.camaro, eTier.tier3, "VEHICLE_camaro_name", 44, 24000,
                new(0, 0.4f, 9, 36, 80, 6.5f, 9.5f, 4.3f, 0,
                    [new(eVehicleAbilities.ExtraCash, 60), new(eVehicleAbilities.BeastmodeSpeed, 15)]),
                new(0.95f, 12, 0, 0.65f)),
            new(eVehicle.ferrari, eTier.tier3, "VEHICLE_ferrari_name", 44, 24000,
                new(0, 0.45f, 9, 38, 84, 7, 9.7f, 4.1f, 0, [new(eVehicleAbilities.ExtraCash, 75)]),
                new(0.95f, 12, 0, 0.5f)),
            new(eVehicle.pickup2, eTier.tier4, "VEHICLE_pickup2_name", 62, 48000,
                new(0, 0.25f, 11, 38, 80, 6, 9.4f, 2, 0, [new(eVehicleAbilities.ExtraCash, 85)]),
                new(0.95f, 11.5f, 0.2f, 0.75f)),
            new(eVehicle.pickup, eTier.tier4, "VEHICLE_pickup_name", 62, 48000,
                new(0, 0.28f, 11, 40, 85, 7, 9.4f, 2, 0, [new(eVehicleAbilities.ExtraCash, 100)]),
                new(0.95f, 11.5f, 0.2f, 0.75f)),
        ];
    }

    /// <summary>Reads this vehicle's rows. Returns false and changes nothing unless the table has two sections.</summary>
    public bool LoadVehicleDatas()
    {
        var table = new BalanceTable("vehicle", balanceString);
        // UpgradeLadder.AreSound lets a table with another section count pass, so it is stopped
        // here. If none was read before, the ladders stay null and the getters answer 0 or null.
        if (table.SectionCount != 2) return false;

        // Without a row for this vehicle the present values stay; with several, the last one wins.
        foreach (var row in table.RowsOf((int)vType, section: 0, cellCount: 9))
        {
            tier = (eTier)row.Int(1);
            requiredLevelId = row.Int(2);
            Requirement = ItemRequirement.Read(row, 3, USE_CASH_FOR_VEHICLE_BUY, eItemID.token_vehicle_bronze);
            timer = USE_TIMER_FOR_VEHICLE_BUY ? row.Int(7) : 0;
            // Until a table sets this it is 0 for each vehicle, and GetBestVehicleForTier, which
            // wants a strictly higher order, stays with the chapter's first.
            displayOrder = row.Int(8);
        }

        (fuelUpgradeRequirement, fuelUpgradeValues, fuelUpgradeTimes) = (new(), new(), new());
        (armorUpgradeRequirement, armorUpgradeValues, armorUpgradeTimes) = (new(), new(), new());
        // Rows are appended below, so prices left from an earlier load would keep the low indexes.
        // The first 'E' row becomes entry 0, the price of leaving evolve level 0.
        evolveRequirement.Clear();
        foreach (var row in table.RowsOf((int)vType, section: 1, cellCount: 8))
        {
            string key = row[1];
            // The exact keys must be tested before the Contains checks: "F0" also contains 'F' and
            // would be filed as an upgrade of evolve level -1, leaving the stock fuel unchanged.
            if (key == "F0") stockParameters.fuel = row.Int(6);
            else if (key == "A0") stockParameters.armor = row.Int(6);
            else if (key.Contains('E'))
                evolveRequirement.Add(ItemRequirement.Read(row, 2, USE_CASH_FOR_VEHICLE_UPGRADE, eItemID.token_vehicle_bronze));
            else if (key.Contains('F')) AddUpgrade(row, fuelUpgradeRequirement, fuelUpgradeValues, fuelUpgradeTimes);
            else if (key.Contains('A')) AddUpgrade(row, armorUpgradeRequirement, armorUpgradeValues, armorUpgradeTimes);
            else row.Report($"unknown key '{key}'");
        }
        // Comes last, when this vehicle's new prices, stock values and ladders are complete.
        User.CheckVehicleSaveDatas();
        return true;
    }

    /// <summary>
    /// One row adds an entry to all three ladders or to none, so an index means the same upgrade in
    /// each. The number after '_' is not read: the order of the rows decides the upgrade level.
    /// </summary>
    private static void AddUpgrade(
        BalanceRow row, UpgradeLadder<ItemRequirement> prices, UpgradeLadder<float> values, UpgradeLadder<float> times) =>
        UpgradeLadder.Read(row, USE_CASH_FOR_VEHICLE_UPGRADE, USE_TIMER_FOR_VEHICLE_UPGRADE, eItemID.token_vehicle_upgrade_bronze,
            prices, values, times);
}
