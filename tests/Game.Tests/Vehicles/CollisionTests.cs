/*
 * Feeds road objects and trigger contacts to the player's car and compares armor, fuel, speed,
 * beast mode and mission counters before and after. Most rules are tested on a parked car: Prepare
 * starts the run and sets the speed, then OnCollideRoadObject is called directly. The tests of
 * triggers instead move the car's node into a collider and let physics steps report the contact.
 * Tests that count exact armor losses call SetPrices first, because the losses are read from
 * static GameDatas fields.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests.Vehicles;

/// <summary>The vehicle's collision rules.</summary>
public sealed class CollisionTests : RunFixture
{
    private static VehiclePhysics Physics => Car.vehiclePhysics;

    /// <summary>A player six stages past the first beast mode, whose bar fills at the normal rate.</summary>
    private static void Prepare(eTier tier = eTier.tier1, int stage = 13, params Mission[] missions)
    {
        User.ActualMissionLevel[eTier.tier1] = 13;
        Entry(tier, stage).missions = [.. missions];
        // The missions are in the stage entry before the run starts, and the speed and beast mode
        // switches are set after it, on the finished car.
        StartParked(1, tier, stage);
        (Physics.IsBeastModeEnabled, Physics.beastmodeTutorial) = (true, false);
        // Physics stays off unless a test sets Physics.Enabled, so this speed changes only through
        // hits.
        Physics.SetInstanceSpeed(75);
    }

    /// <summary>Type, armor lost, speed left of 75, beast mode gained; then what is left of all that right after beast mode.</summary>
    [Theory]
    [InlineData(zombie_normal, 0, 62.625f, 1.5f, true)]
    [InlineData(zombie_striker, 3, 37.5f, 7, false)]
    [InlineData(zombie_jumper, 0, 37.5f, 2.5f, true)]
    [InlineData(zombie_fat, 2, 37.5f, 2.5f, true)]
    [InlineData(roadblock_car, 1, 37.5f, 0, false)]
    [InlineData(roadblock_schoolbus_half_back, 1, 37.5f, 0, false)]
    [InlineData(roadblock_explodingcar, 2, 37.5f, 0, false)]
    [InlineData(roadblock_brick, 1, 37.5f, 0, false)]
    [InlineData(roadblock_brick_hard, 3, 37.5f, 0, false)]
    [InlineData(roadblock_bigcar, 2, 37.5f, 0, false)]
    [InlineData(roadblock_bigrock, 0, 37.5f, 0, false)]
    [InlineData(barrel, 3, 37.5f, 0, false)]
    [InlineData(landmine, 3, 37.5f, 0, false)]
    [InlineData(explodable_car, 10, 37.5f, 0, false)]
    [InlineData(ramp, 0, 75, 0, true)]
    [InlineData(roadblock_meteor, 0, 75, 0, true)]
    public void Obstacles_cost_armor_and_speed_but_not_right_after_beast_mode(
        RoadObject.eRoadObjectType type, float armor, float speed, float beast, bool alwaysCounts)
    {
        SetPrices();
        Prepare();
        float before = Car._actualArmor;
        Car.OnCollideRoadObject(type);
        // A normal zombie leaves 75 - 75 * 5.5 * 0.03 = 62.625; heavier hits stop at half the
        // speed, 37.5. Each gain in beast mode is 0.5 below its price in SetPrices: 2 gives 1.5
        // and 7.5 gives 7.
        Assert.Equal((armor, speed, beast), (before - Car._actualArmor, MathF.Round(Physics.Speed, 3), Physics.BeastModeProgress));

        Physics.beastModeProgress = 0;
        Physics.SetInstanceSpeed(75);
        // Beast mode ended half a second ago, so the car is still protected. Obstacles and
        // strikers then change nothing, while the other zombies count as usual.
        Physics.lastBeastModeEndTime = (float)Clock.Time - 0.5f;
        before = Car._actualArmor;
        Car.OnCollideRoadObject(type);
        Assert.Equal(alwaysCounts ? (armor, speed, beast) : (0, 75, 0),
            (before - Car._actualArmor, MathF.Round(Physics.Speed, 3), Physics.BeastModeProgress));

        Physics.SetInstanceSpeed(75);
        // After one and a half seconds the protection is over and the full slowdown is back, so
        // its limit lies between 0.5 and 1.5 seconds.
        Physics.lastBeastModeEndTime = (float)Clock.Time - 1.5f;
        Car.OnCollideRoadObject(type);
        Assert.Equal(speed, Physics.Speed, 0.001f);
    }

    /// <summary>A new kind of obstacle without them would cost nothing, or come unseen.</summary>
    [Fact]
    public void Every_kind_of_road_object_has_a_rule_and_lamps()
    {
        Prepare();
        // The ride's finish, which ends the run, comes after the pick-ups.
        foreach (var type in Run.roadObjectGenerator!.GetPool().Keys.Order())
        {
            // Nothing is asserted here: both calls simply have to get through for every kind in
            // the generator's pool.
            Car.OnCollideRoadObject(type);
            HazardLights.LampsOf(type);
        }
    }

    /// <summary>The built-in armor losses, independent of the balance table.</summary>
    private static void SetPrices()
    {
        (GameDatas.GL_ADDARMOR_HIT_NORMAL_ZOMBIE, GameDatas.GL_ADDARMOR_HIT_FAT_ZOMBIE, GameDatas.GL_ADDARMOR_HIT_STRIKER) = (0, -2, -3);
        (GameDatas.GL_ADDARMOR_HIT_CAR, GameDatas.GL_ADDARMOR_HIT_BIG_CAR, GameDatas.GL_ADDARMOR_HIT_EXPLODABLE_CAR) = (-1, -2, -10);
        (GameDatas.GL_ADDARMOR_HIT_EXPLODING_CAR, GameDatas.GL_ADDARMOR_HIT_LANDMINE) = (-2, -3);
        (GameDatas.GL_ADDARMOR_HIT_BRICK, GameDatas.GL_ADDARMOR_HIT_BRICK_HARD, GameDatas.GL_ADDARMOR_HIT_BARREL) = (-1, -3, -3);
        (GameDatas.GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL, GameDatas.GL_ADDBEASTMODE_HIT_ZOMBI_FAT) = (2, 3);
        (GameDatas.GL_ADDBEASTMODE_HIT_ZOMBI_JUMPER, GameDatas.GL_ADDBEASTMODE_HIT_ZOMBI_STRIKER) = (3, 7.5f);
    }

    [Fact]
    public void The_vehicles_resistance_softens_barriers_and_explosions()
    {
        SetPrices();
        Prepare();
        (Car._barrierResist, Car._explosiveResist) = (0.5f, 0.25f);
        float armor = Car._actualArmor;
        foreach (var type in new[] { roadblock_car, barrel, zombie_striker, landmine }) Car.OnCollideRoadObject(type);
        // A resistance is the share of the damage that remains, not the share that is saved: the
        // car costs 1 * 0.5, the barrel and the landmine 3 * 0.25 = 0.75 each. The striker is
        // neither barrier nor explosion and costs its full 3.
        Assert.Equal(0.5f + 0.75f + 0.75f + 3, armor - Car._actualArmor);
    }

    [Fact]
    public void In_beast_mode_everything_gives_way_and_counts()
    {
        Prepare(missions: [new(Mission.eType.HitStrikersInBeastMode, 9), new(Mission.eType.HitBarrelsInBeastMode, 9),
            new(Mission.eType.HitObject, 99)]);
        // Forced, since the bar is still empty.
        Physics.StartBeastMode(forceMode: true);
        float armor = Car._actualArmor;
        int kills = Run.Kills;
        foreach (var type in new[] { zombie_normal, zombie_striker, zombie_jumper, zombie_fat, roadblock_car, barrel, landmine })
            Car.OnCollideRoadObject(type);
        // Armor and speed are untouched, and just the four zombies among the seven objects are
        // kills.
        Assert.Equal((armor, 75, 4), (Car._actualArmor, Physics.Speed, Run.Kills - kills));
        // The counters follow the order of the missions above: one striker, one barrel, and all
        // seven objects.
        Assert.Equal([1, 1, 7], Run.gameMode!.missionParams[..3]);
    }

    [Fact]
    public void A_zombie_under_the_flying_car_is_jumped_on()
    {
        Prepare();
        int jumped = ScoreManager.Instance.zombie_jump;
        Car.OnCollideRoadObject(zombie_normal);
        Assert.Equal(jumped, ScoreManager.Instance.zombie_jump);
        // The parked car never leaves the ground by itself, so the flight is set by hand. The same
        // zombie counts as jumped on only in this state.
        Physics.isGrounded = false;
        Car.OnCollideRoadObject(zombie_normal);
        Assert.Equal(jumped + 1, ScoreManager.Instance.zombie_jump);
    }

    [Fact]
    public void Pick_ups_fill_what_they_are_for()
    {
        Prepare(missions: [new(Mission.eType.PickupPowerUpXTimes, 99), new(Mission.eType.PickupCoinsXTimes, 99)]);
        var (fuel, armor) = (Car._actualFuel, Car._actualArmor);
        foreach (var type in new[] { powerup_fuel, powerup_repairkit, powerup_nitro, powerup_ammo, powerup_coin, supply_crate })
            Car.OnCollideRoadObject(type);
        Assert.Equal(fuel + GameDatas.GL_ADDFUEL_POWERUP, Car._actualFuel);
        Assert.Equal(armor + GameDatas.GL_ADDARMOR_POWERUP, Car._actualArmor);
        // The nitro fills the bar by its price less 0.5, as zombies do.
        Assert.Equal(GameDatas.GL_ADDBEASTMODE_POWERUP - 0.5f, Physics.BeastModeProgress);
        Assert.Equal((1, true), (Run.CoinsCollected, Run.HasSupplyCrate()));
        // Five of the six pick-ups count as power-ups, and one as a coin.
        Assert.Equal([5, 1], Run.gameMode!.missionParams[..2]);
    }

    [Fact]
    public void Nitro_found_while_rolling_out_saves_the_run()
    {
        Prepare();
        Physics.Enabled = true;
        Run.AddFuel(-Car._actualFuel);
        // The empty tank is noticed while frames run, not inside AddFuel, so the state is read
        // after two of them.
        Seconds(2 * FrameTime);
        Assert.Equal(GameLogic.eState.endedFuel, Run.State);
        Car.OnCollideRoadObject(powerup_nitro);
        Seconds(2 * FrameTime);
        Assert.Equal((GameLogic.eState.inprogress, true, false), (Run.State, Physics.IsInBeastMode, Physics.isOutOfFuel));
        // The nitro also leaves one unit of fuel in the tank; the tolerance allows for a little
        // use in the two frames.
        Assert.Equal(1, Car._actualFuel, 0.01f);
    }

    /// <summary>The vehicle has two colliders here, and both come into the trigger in the same physics step.</summary>
    [Fact]
    public void A_death_trigger_kills_once()
    {
        Prepare(eTier.gm_challenge, 10001);
        // The second collider sits on a child node with the car's layer, as a further part of the
        // same vehicle.
        var tip = new Node("Tip", Car.Node) { Layer = Car.Node.Layer, Tag = "CarTip", LocalPosition = new Vector3(0, 1, 2) };
        tip.Add<SphereCollider>();
        Assert.Equal(3, Car._actualArmor);
        var trigger = new Node("Death") { Position = Car.Node.Position + new Vector3(0, 1, 30) };
        trigger.Add(new BoxCollider { Size = new Vector3(30, 4, 4), IsTrigger = true });
        trigger.Add<DeathTrigger>();
        // A foreign collider rests inside the trigger from the beginning and must not cost the car
        // any armor.
        var stone = new Node("Stone") { Position = trigger.Position };
        stone.Add<SphereCollider>();
        Seconds(0.1f);
        Assert.Equal(3, Car._actualArmor);
        // The trigger lies one unit above the car's origin, so this puts the car at its old
        // height, right inside it.
        Car.Node.Position = trigger.Position - Vector3.UnitY;
        Seconds(0.1f);
        // Two colliders entered, but only one point of armor is gone.
        Assert.Equal(2, Car._actualArmor);

        // The car has to leave completely before it can be hit again; the next entry costs the
        // second point, 2 to 1.
        Car.Node.Position += new Vector3(0, 0, 60);
        Seconds(0.1f);
        Car.Node.Position -= new Vector3(0, 0, 60);
        Seconds(0.1f);
        Assert.Equal(1, Car._actualArmor);
    }

    /// <summary>
    /// Takes the car away from within the contact callback, by switching it off and moving it far
    /// down, and counts how often it met the car.
    /// </summary>
    private sealed class Remover : Component, ITriggers
    {
        public int Met;

        public void OnTriggerEnter(Collider own, Collider other)
        {
            if (other.Node != Car.Node) return;
            Met++;
            Car.Node.SetActive(false);
            Car.Node.Position -= new Vector3(0, 10000, 0);
        }
    }

    [Fact]
    public void A_vehicle_taken_away_in_the_middle_of_a_contact_meets_nothing_more_and_comes_back_whole()
    {
        Prepare();
        var removers = new List<Remover>();
        // Two removers share one place, so the car enters both in the same step and the first one
        // called removes it.
        for (int i = 0; i < 2; i++)
        {
            var node = new Node("Trigger") { Position = Car.Node.Position + new Vector3(0, 1, 30) };
            node.Add(new BoxCollider { Size = new Vector3(30, 4, 4), IsTrigger = true });
            removers.Add(node.Add<Remover>());
        }
        Seconds(0.1f);
        var place = Car.Node.Position + new Vector3(0, 0, 30);
        for (int round = 1; round <= 2; round++)
        {
            Car.Node.Position = place;
            Seconds(0.1f);
            // One meeting per round in total: the second remover must not hear of a car that is
            // already gone. The second round shows that contacts work again after the car is
            // switched back on.
            Assert.Equal(round, removers.Sum(remover => remover.Met));
            Car.Node.SetActive(true);
            Seconds(0.1f);
        }
        Car.Node.Position = place + new Vector3(0, 0, 100);
        Physics.Enabled = true;
        Seconds(1);
        // Clear of the triggers, the car must drive on normally: from place + 100 it covers 40 to
        // 100 metres in this second.
        Assert.InRange(Car.Node.Position.Z, place.Z + 140, place.Z + 200);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(powerup_nitro)]
    [InlineData(powerup_fuel)]
    public void Nothing_saves_a_run_that_is_over(RoadObject.eRoadObjectType pickUp)
    {
        Prepare();
        Run.AddFuel(-Car._actualFuel);
        Seconds(2 * FrameTime);
        // Until this call the run is only out of fuel and nitro could still save it. Afterwards a
        // pick-up must change neither score nor fuel nor beast mode.
        Run.OnEndGame();
        float score = Run.Score;
        Car.OnCollideRoadObject(pickUp);
        Assert.Equal((score, 0, false), (Run.Score, Car._actualFuel, Physics.IsInBeastMode));
    }
}
