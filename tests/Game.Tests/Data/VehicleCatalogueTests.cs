/*
 * Checks the vehicle catalogue: reading stats and upgrade rows from the balance text, reporting
 * damaged rows, and what the menus derive from the result. Load writes the static balanceString,
 * runs the loader on the musclecar and returns that same catalogue object, so later getters see
 * the loaded values. Rows start with the vehicle's number; the upgrade rows go on with a key such
 * as F for fuel, A for armor or E for evolve, then cash, three token amounts, a value and a time.
 */
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests.Data;

public class VehicleCatalogueTests : GameFixture
{
    private static VehicleDatas Car(eVehicle vehicle = eVehicle.musclecar) => VehicleDatas.GetVehicleDatas(vehicle)!;

    private static VehicleDatas Load(string stats, string upgrades)
    {
        // The stray spaces, empty rows and tab are there in every load, so the parser has to
        // accept them without reporting an error.
        VehicleDatas.balanceString = $" {stats} | {upgrades} ;;\t";
        Assert.True(Car().LoadVehicleDatas());
        return Car();
    }

    [Fact]
    public void An_upgrade_ladder_goes_on_where_the_evolve_level_before_it_ended()
    {
        // Keys count evolve levels from 1 and the getters from 0, so F2_1 is read as level 1, step
        // 1. The row starting with 0 belongs to another vehicle, and its 99 must not show up here.
        var car = Load("2#1#0#500#1#2#3#60#1", "2#F0#0#0#0#0#24#0; 2#F1_1#10#1#0#0#26#30; 0#F1_2#0#0#0#0#99#0; 2#F1_2#20#2#0#0#28.5#0;" +
            "2#E1#900#0#1#0#0#0; 2#F2_1#30#0#3#0#31#0; 2#A1_1#0#0#0#0#3#0; 2#A2_1#0#0#0#0#4#0");

        // Step 3 of the first level does not exist and gives 0. Step 0 of the second has no row of
        // its own and takes over 28.5, the last value before it.
        Assert.Equal([24, 26, 28.5f, 0, 28.5f, 31], new[] { (0, 0), (0, 1), (0, 2), (0, 3), (1, 0), (1, 1) }
            .Select(at => car.GetFuelUpgradeValue(at.Item1, at.Item2)));
        Assert.Equal(31, car.GetMaxFuelUpgradeValue());
        Assert.Equal((500, 1, 2, 3), (car.Requirement.Get(coin), car.Requirement.Get(token_vehicle_bronze),
            car.Requirement.Get(token_vehicle_silver), car.Requirement.Get(token_vehicle_gold)));
        // The price for leaving step 1 stands in the row of the step it leads to, F1_2.
        Assert.Equal((20, 2), (car.fuelUpgradeRequirement!.NextPrice(0, 1)!.Get(coin),
            car.fuelUpgradeRequirement!.NextPrice(0, 1)!.Get(token_vehicle_upgrade_bronze)));
        // At the end of a ladder there is no next price, and null says so.
        Assert.Null(car.fuelUpgradeRequirement!.NextPrice(0, 2));
        Assert.Equal([0, 0, 0], car.GetFuelUpgradeTimes(0)!); // upgrades take no time while their switch is off
        Assert.Equal((900, 1), (car.GetEvolveRequirement(0)!.Get(coin), car.GetEvolveRequirement(0)!.Get(token_vehicle_silver)));
        Assert.Null(car.GetEvolveRequirement(1));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Asking_for_an_evolve_level_does_not_make_it()
    {
        var car = Load("", "2#F1_1#0#0#0#0#26#0; 2#A1_1#0#0#0#0#3#0");
        // The order matters: levels that do not exist are asked for first. A getter that created
        // them on the way would change the evolve check and the maxima read afterwards.
        Assert.Equal([0], car.GetArmorUpgradeValues(1)!);
        Assert.Equal(0, car.GetFuelUpgradeValue(5, 1));
        Assert.False(car.IsEvolveEnabled(0));
        Assert.Equal((26, 3), (car.GetMaxFuelUpgradeValue(), car.GetMaxArmorUpgradeValue()));
    }

    [Fact]
    public void Cash_and_time_count_only_while_their_switch_is_on()
    {
        // The switches are static and must be set before Load; the finally block puts them back so
        // that other tests do not inherit them.
        GameDatas.USE_CASH_FOR_VEHICLE_UPGRADE = false;
        GameDatas.USE_TIMER_FOR_VEHICLE_UPGRADE = true;
        try
        {
            var car = Load("", "2#F1_1#10#1#0#0#26#30; 2#E1#900#0#1#0#0#0");
            // The table says 10 and 900, but with the cash switch off both prices come out as 0.
            Assert.Equal((0, 0), (car.fuelUpgradeRequirement!.NextPrice(0, 0)!.Get(coin), car.GetEvolveRequirement(0)!.Get(coin)));
            Assert.Equal([0, 30], car.GetFuelUpgradeTimes(0)!);
        }
        finally
        {
            GameDatas.USE_CASH_FOR_VEHICLE_UPGRADE = true;
            GameDatas.USE_TIMER_FOR_VEHICLE_UPGRADE = false;
        }
    }

    [Fact]
    public void Damaged_rows_are_reported_with_their_place_and_cost_nothing_else()
    {
        // Each bad cell or row has its own kind of damage. The 1e99 has the form of a number but
        // is out of range, and the empty row between two semicolons still counts, which is why the
        // next one is reported as row 3.
        var car = Load("2#1#0#5oo#0#0#0#0#7", "2#F1_1#0#0#0#0#26;; 2#F1_1#0#0#0#0#1e99#0;" +
            "2#Fx_1#0#0#0#0#9#0; 2#F1_2#0#0#0#0#28#0; 2#Q1#0#0#0#0#0#0; 2#_A1#0#0#0#0#9#0");
        // A bad cell costs only itself: the price stays 0 while the order 7, later in the same
        // row, is still read.
        Assert.Equal((0, 7), (car.Requirement.Get(coin), car.displayOrder));
        // The 28 of the intact fifth row arrives although rows before and after it are damaged.
        Assert.Equal([0, 0, 28], car.GetFuelUpgradeValues(0)!);
        Assert.All(Errors, line => Assert.StartsWith("ERROR in balance data: vehicle, section ", line));
        Assert.Equal(
            ["section 1, row 1 (2#1#0...): cell 4, '5oo', is not a whole number",
             "section 2, row 1 (2#F1_1#0...): 7 cells in place of 8",
             "section 2, row 3 (2#F1_1#0...): cell 7, '1e99', is not a number",
             "section 2, row 4 (2#Fx_1#0...): 'Fx_1' names no evolve level; row left out",
             "section 2, row 6 (2#Q1#0...): unknown key 'Q1'",
             "section 2, row 7 (2#_A1#0...): '_A1' names no evolve level; row left out"],
            Errors.Select(line => line["ERROR in balance data: vehicle, ".Length..]));
    }

    [Fact]
    public void A_table_of_another_shape_changes_nothing()
    {
        var car = Load("2#1#0#500#0#0#0#0#1", "2#F1_1#0#0#0#0#26#0");
        // The bar between the sections is missing, so the whole text is refused and neither the
        // new chapter nor the price 9 gets through.
        VehicleDatas.balanceString = "2#4#0#9#0#0#0#0#1";
        Assert.False(car.LoadVehicleDatas());
        Assert.Equal((eTier.tier1, 500, 26), (car.tier, car.Requirement.Get(coin), car.GetMaxFuelUpgradeValue()));
    }

    [Fact]
    public void The_highest_owned_vehicle_of_a_chapter_is_offered_first()
    {
        User.RemoveVehicle(eVehicle.musclecar);
        (Car(eVehicle.musclecar).displayOrder, Car(eVehicle.mustang).displayOrder, Car(eVehicle.dodge).displayOrder) = (1, 2, 3);
        // With no vehicle owned in the chapter, the one with the lowest display order is offered.
        // Chapter 5 also comes back with the musclecar and not with null.
        Assert.Equal(eVehicle.musclecar, VehicleDatas.GetBestVehicleForTier(eTier.tier1));
        Assert.Equal(eVehicle.musclecar, VehicleDatas.GetBestVehicleForTier(eTier.tier5));
        Assert.Equal(eVehicle.hotrod, VehicleDatas.GetBestVehicleForTier(eTier.tier2));
        User.AddVehicle(eVehicle.dodge);
        // Once owned, the dodge wins with the highest order, 3.
        Assert.Equal(eVehicle.dodge, VehicleDatas.GetBestVehicleForTier(eTier.tier1));
    }

    [Fact]
    public void A_vehicle_shows_its_upgrades_only_to_its_owner()
    {
        var car = Load("", "2#F0#0#0#0#0#24#0; 2#F1_1#0#0#0#0#26#0; 2#A0#0#0#0#0#4#0; 2#A1_1#0#0#0#0#5#0");
        // The saved level selects the step: fuel at 1 reads 26, while armor, still at 0, reads 4.
        // Speed has no value here and gives -1.
        User.GetVehicleSaveData(eVehicle.musclecar).fuelLevel = 1;
        Assert.Equal((26, 4, -1), (car.GetParameter(eVehicleParameters.fuel), car.GetParameter(eVehicleParameters.armor),
            car.GetParameter(eVehicleParameters.speed)));
        Assert.Equal(5, car.GetParameterWithVIP(eVehicleParameters.armor)); // 1 more before any VIP level
        User.RemoveVehicle(eVehicle.musclecar);
        // The bonus must not be added to the -1 that stands for no value, or an unowned vehicle
        // would show 0.
        Assert.Equal(-1, car.GetParameterWithVIP(eVehicleParameters.armor));
    }

    [Fact]
    public void Stats_read_on_the_card_as_the_player_knows_them()
    {
        // The conversion is not a single straight line: 70 to 75 adds 11 mph, while 80 to 85 adds
        // 18, as much as the whole way from 85 to 95.
        Assert.Equal([55, 66, 73, 80, 84, 98, 102, 120], new float[] { 70, 75, 77, 79, 80, 84, 85, 95 }
            .Select(speed => new VehicleParameters { speed = speed }.GetSpeedInMPH()));
        // Percentages are cut, not rounded: 5.9 appears on the card as 5%.
        var parts = new VehicleParameters { handling = 0.1f, extras = [new(eVehicleAbilities.HitResist, 5.9f)] };
        // Colour marks are removed first, so that only the wording and the order of the lines are
        // compared.
        string card = Util.RemoveColorString(VehicleParameters.GetAbilitiesStr(Car(eVehicle.ferrari).stockParameters + parts));
        Assert.Equal(
            ["98 mph  max speed", "55%  handling", "+75% " + Localization.Localize("VEHICLEABILITY_cash"),
             "+5% " + Localization.Localize("VEHICLEABILITY_collision_slowdown")], card.Split('\n'));
    }

    [Fact]
    public void A_story_vehicle_is_a_catalogue_vehicle_with_its_parts()
    {
        var hotrod = GameDatas.GetMissionVehicle(eVehicle.special_hotrod);
        // The special vehicle resolves to the ordinary hotrod plus six parts. Asking for the plain
        // hotrod afterwards gives none, so the parts must not leak into what is shared.
        Assert.Equal((eVehicle.hotrod, 6), (hotrod.VehicleId, hotrod.SaveData.partList.Count));
        Assert.Empty(GameDatas.GetMissionVehicle(eVehicle.hotrod).SaveData.partList);
    }
}
