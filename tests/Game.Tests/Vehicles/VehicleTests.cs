/*
 * Checks how a Vehicle works out its numbers from upgrades, parts and VIP bonuses, and how its
 * model and its save record stay in step as parts are fitted, tried on or lost. The constructor
 * registers two roofs for the musclecar, a stock one without a bonus and one with 20 extra cash.
 * Make then creates a vehicle from its template and initialises it with a save record. Init and
 * later part changes write to that record, so tests compare the model with partList and
 * ownedPartList.
 */
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Vehicles;

/// <summary>The vehicle's numbers and its parts.</summary>
public sealed class VehicleTests : RunFixture
{
    /// <summary>Parts for a place that the musclecar has, with a bonus each.</summary>
    private static void AddRoof(ePartType type, float cashBonus) => Templates.Register($"musclecar/{type}", node => node.Add(new Part
    {
        partType = type,
        partPlacement = ePartPlacement.Roof,
        parameters = new VehicleParameters { armor = 5, extras = [new(eVehicleAbilities.ExtraCash, cashBonus)] },
    }));

    /// <summary>
    /// The record is passed by reference and kept in use by the vehicle, so a test can go on
    /// changing it after this call and see the effect.
    /// </summary>
    private static Vehicle Make(VehicleSaveData record, bool isGarage = false, bool isOpponent = false, ePartType weapon = ePartType.none)
    {
        var vehicle = Templates.Create("Vehicle_musclecar")!.Get<Vehicle>()!;
        vehicle.Init(isGarage, record, isOpponent, weapon);
        return vehicle;
    }

    public VehicleTests()
    {
        AddRoof(ePartType.roof_stock, 0);
        AddRoof(ePartType.roof_mustang_smallengine, 20);
    }

    [Fact]
    public void A_run_starts_with_upgrades_parts_and_VIP_bonuses_and_the_garage_with_none()
    {
        var record = User.GetVehicleSaveData(eVehicle.musclecar);
        // Ownership and fitting are separate lists. The roof must be in both to be worn as a
        // bought part.
        record.ownedPartList.Add(ePartType.roof_mustang_smallengine);
        record.partList.Add(ePartType.roof_mustang_smallengine);
        var datas = VehicleDatas.GetVehicleDatas(eVehicle.musclecar)!;
        var driven = Make(record);
        // Both registered roofs give 5 armor, yet 5 is added once, because a place holds a single
        // part.
        Assert.Equal(datas.GetArmorUpgradeValue(0, 0) + 5 + VIPSystem.Instance.ArmorBonus, driven._actualArmor);
        Assert.Equal(datas.GetFuelUpgradeValue(0, 0) + VIPSystem.Instance.FuelBonus, driven.maxFuel);
        // The roof's cash bonus is a percentage: 20 gives a multiplier of 1.2. The other abilities
        // keep their neutral values, 1 for factors and 0 for the chance.
        Assert.Equal((1.2f, 1, 0, 1, 1), (driven._extraCashMultiplier, driven._extraScoreMultiplier, driven._killJumperZombieChance,
            driven._barrierResist, driven._comboTimer));

        var shown = Make(record, isGarage: true);
        Seconds(0.5f);
        Assert.Equal((0, 0, false), (shown._actualFuel, shown.maxArmor, shown.vehiclePhysics.IsRunning));
        // Half a second has passed without physics, so the car must not have dropped although
        // there is no floor under it.
        Assert.Equal(0, shown.Node.Position.Y);
        // A level beyond the upgrades gives -1 as it is, with no VIP bonus added on top.
        Assert.Equal(-1, shown.GetVehicleParameterOnLevelWithVIP(eVehicleParameters.fuel, 1000));
        Assert.Equal(datas.GetFuelUpgradeValue(0, 1) + VIPSystem.Instance.FuelBonus,
            shown.GetVehicleParameterOnLevelWithVIP(eVehicleParameters.fuel, 1));
    }

    [Fact]
    public void Bought_wheels_are_welded_on_at_all_four_places_for_two_seconds()
    {
        StartRun();
        var vehicle = Make(User.GetVehicleSaveData(eVehicle.musclecar), isGarage: true);
        int Torches() => vehicle.Node.AllBelow<AnimationPlayer>().Count(static player => player["Car_BuyParts"] != null);
        // One wheel is passed in, but the effect has to appear at all four, since wheels are
        // bought as a set.
        vehicle.PlayPartBuyFx(vehicle.wheels[1]);
        Seconds(1.9f);
        Assert.Equal(4, Torches());
        // 1.9 + 0.2 = 2.1 s, just past the end of the effect.
        Seconds(0.2f);
        Assert.Equal(0, Torches());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_part_takes_the_place_of_its_predecessor_and_the_record_follows()
    {
        var record = User.GetVehicleSaveData(eVehicle.musclecar);
        var vehicle = Make(record, isGarage: true);
        var model = vehicle.vehicleModel;
        // The record named no roof, so Init has fitted the stock one and entered it as owned.
        Assert.Equal(ePartType.roof_stock, model.GetAddedPartAtPlacement(ePartPlacement.Roof)!.partType);
        Assert.Equal(4, model.Node.AllBelow<Part>().Count(part => part.partType == ePartType.wheel_stock));
        Assert.Contains(ePartType.roof_stock, record.ownedPartList);

        // Tried on, but not bought.
        var roof = vehicle.GetPart(ePartType.roof_mustang_smallengine)!;
        // Fitting replaces the old roof in the model and in partList, but leaves ownedPartList
        // alone. That difference is what the checks below use to undo the trial.
        model.SetUpPart(roof, animate: true);
        Assert.Equal([ePartType.roof_mustang_smallengine],
            model.Node.AllBelow<Part>().Where(part => part.partPlacement == ePartPlacement.Roof).Select(part => part.partType));
        Assert.True(record.partList.Contains(roof.partType) && !record.partList.Contains(ePartType.roof_stock));
        Seconds(1);
        // These two calls together take off the roof that is not owned and fill the empty place
        // with the stock one.
        model.CheckOwnedParts();
        model.CheckStockParts(animate: false);
        Assert.Equal(ePartType.roof_stock, model.GetAddedPartAtPlacement(ePartPlacement.Roof)!.partType);
        Assert.DoesNotContain(roof.partType, record.partList);

        // The best part is chosen among owned ones only, so the better roof wins as soon as it is
        // in ownedPartList. A place without parts gives null.
        Assert.Equal(ePartType.roof_stock, model.GetBestPartAtPlacement(ePartPlacement.Roof)!.partType);
        record.ownedPartList.Add(roof.partType);
        Assert.Equal(roof.partType, model.GetBestPartAtPlacement(ePartPlacement.Roof)!.partType);
        Assert.Null(model.GetBestPartAtPlacement(ePartPlacement.Top));
    }

    /// <summary>A rival's or a lent vehicle may be of a type that the player has too.</summary>
    [Fact]
    public void Other_peoples_vehicles_change_nothing_in_the_profile()
    {
        var own = User.GetVehicleSaveData(eVehicle.musclecar);
        // An unusual fuel level marks the player's own record, so that overwriting it with the
        // lent one would show.
        own.fuelLevel = 3;
        var lent = GameDatas.GetMissionVehicle(eVehicle.musclecar).SaveData;
        lent.partList.Add(ePartType.roof_mustang_smallengine);
        lent.ownedPartList.Add(ePartType.roof_mustang_smallengine);
        foreach (bool isOpponent in new[] { true, false })
        {
            var vehicle = Make(lent, isOpponent: isOpponent);
            Assert.Equal(ePartType.roof_mustang_smallengine, vehicle.vehicleModel.GetAddedPartAtPlacement(ePartPlacement.Roof)!.partType);
            Assert.Same(own, User.GetVehicleSaveData(eVehicle.musclecar));
            Assert.Equal(3, own.fuelLevel);
            Assert.DoesNotContain(ePartType.roof_mustang_smallengine, own.partList);
        }
    }

    [Fact]
    public void A_special_vehicle_wears_its_parts()
    {
        foreach (var id in new[] { eVehicle.special_mustang, eVehicle.special_camaro, eVehicle.special_pickup_2 })
        {
            var special = GameDatas.GetMissionVehicle(id);
            var vehicle = Templates.Create("Vehicle_" + special.VehicleId)!.Get<Vehicle>()!;
            vehicle.Init(false, special.SaveData, false, ePartType.none);
            // The paint is found by the name of its enum value, so the test need not know which
            // paint each special vehicle wears.
            var paint = special.SaveData.partList.Find(part => part.ToString().StartsWith("paint"));
            Assert.NotEqual(ePartType.none, paint);
            Assert.Equal(paint, vehicle.vehicleModel.GetAddedPartAtPlacement(ePartPlacement.Paint)!.partType);
        }
    }

    [Fact]
    public void A_wheel_that_came_off_rolls_away_until_the_vehicle_is_repaired()
    {
        var vehicle = Make(User.GetVehicleSaveData(eVehicle.musclecar));
        var model = vehicle.vehicleModel;
        // The box is 2 m high and centred at -1, which puts its top at road height 0 for the wheel
        // to roll on.
        new Node("Floor") { Position = new(0, -1, 0) }.Add(new BoxCollider { Size = new(500, 2, 500) });
        model.BreakRandomWheel(new(0, 0, 30));
        var loose = Assert.Single(model.brokenWheels);
        // The broken wheel is only switched off in the model, while a separate loose node with its
        // own Part rolls away. Repair switches the first on again and destroys the second.
        Assert.Single(model.wheels, wheel => !wheel.ActiveSelf);
        Assert.NotNull(loose.GetBelow<Part>());
        float z = loose.Position.Z;
        Seconds(1);
        Assert.InRange(loose.Position.Z - z, 5, 60);
        model.FixBrokenWheels();
        // One frame lets the destruction of the loose wheel take effect before it is checked.
        Seconds(FrameTime);
        Assert.False(loose.IsAlive);
        Assert.All(model.wheels, wheel => Assert.True(wheel.ActiveSelf));
    }
}
