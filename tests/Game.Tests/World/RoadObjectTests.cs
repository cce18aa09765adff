using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>The real vehicle among the real road objects.</summary>
public sealed class RoadObjectTests : RunFixture
{
    private static RoadObjectGenerator Spawner => Run.roadObjectGenerator!;

    private void StartOnEmptyRoad()
    {
        StartRun();
        ClearRoad();
        Seconds(5);
    }

    private static RoadObject Place(RoadObject.eRoadObjectType type, float x, float ahead) =>
        Spawner.SpawnRoadObject(type, new Vector3(x, 0, Car.Node.Position.Z + ahead), Quaternion.Identity,
            isFixedRotation: true, loadTargetMarker: false)!;

    [Fact]
    public void Driving_into_things_does_what_they_promise()
    {
        StartOnEmptyRoad();
        (RoadObject.eRoadObjectType Type, string Does)[] things =
        [
            (powerup_coin, "coin gone"), (powerup_fuel, "fuel gone"), (powerup_repairkit, "armor gone"),
            (supply_crate, "gone"), (ramp, "flies"),
            (zombie_normal, "kill gone"), (roadblock_brick, "hurt slower"), (roadblock_brick_hard, "hurt slower"),
            (roadblock_car, "hurt slower"),
            (roadblock_bigcar, "hurt slower"), (roadblock_garbage_container, "hurt slower"), (barrel, "hurt slower gone"),
            (explodable_car, "hurt slower"),
        ];
        var met = new List<(RoadObject.eRoadObjectType, string)>();
        foreach (var (type, _) in things)
        {
            (Car._actualFuel, Car._actualArmor) = (40, 30);
            Car.Node.Position = Car.Node.Position with { X = 0 };
            Seconds(3);
            var (speed, fuel, armor, coins, kills) =
                (Car.vehiclePhysics.currentSpeed, Car._actualFuel, Car._actualArmor, Run.CoinsCollected, Run.Kills);
            var thing = Place(type, 0, 100);
            // Right after another one has fallen a zombie always bursts; otherwise chance decides.
            RoadObject_ZombieNormal.lastRagdollTime = (float)Clock.Time + 2;
            bool flies = false;
            float slowest = speed;
            for (int i = 0; i < 120; i++)
            {
                GameLoop.Frame(FrameTime);
                flies |= !Car.vehiclePhysics.isGrounded;
                slowest = MathF.Min(slowest, Car.vehiclePhysics.currentSpeed);
            }
            string[] did =
            [
                Run.CoinsCollected > coins ? "coin" : "", Car._actualFuel > fuel ? "fuel" : "", Car._actualArmor > armor ? "armor" : "",
                Run.Kills > kills ? "kill" : "",
                Car._actualArmor < armor ? "hurt" : "", slowest < speed * 0.7f ? "slower" : "", flies ? "flies" : "",
                !thing.isActive ? "gone" : "",
            ];
            met.Add((type, string.Join(' ', did.Where(static word => word != ""))));
            Spawner.DeactivateAllObjects();
        }
        Assert.Equal(things, met);
        Assert.Empty(Errors);
    }

    /// <summary>Such a blast reaches far beyond what the car has come near to.</summary>
    [Fact]
    public void What_stands_after_a_blast_far_ahead_can_still_be_hit()
    {
        StartOnEmptyRoad();
        RoadObject.eRoadObjectType[] sturdy = [zombie_striker, roadblock_bigrock, crater, ramp, powerup_coin, supply_crate];
        var things = sturdy.Select(static (type, i) => Place(type, 3 * i - 8, 150)).ToList();
        var barrier = Place(roadblock_brick, 0, 170);
        Spawner.ExplodeObjectsInRadius(things[0].Node.Position, 150, 80, isConstant: true, asShoot: false);
        Assert.DoesNotContain(things, static thing => thing.isSpotted);
        foreach (var thing in things) thing.OnSpotted();
        barrier.OnSpotted();
        Assert.All(things, static thing => Assert.True(thing.collider!.Enabled, $"{thing.type}"));
        Assert.False(barrier.collider!.Enabled);
    }

    [Fact]
    public void A_broken_barrier_counts_once_and_stands_again_when_it_is_used_again()
    {
        StartOnEmptyRoad();
        var stage = Entry(eTier.tier1, 1);
        stage.missions = [new Mission(Mission.eType.ShootXBarriers, 5)];
        Array.Clear(stage.missionParams);
        var barrier = (RoadObject_Barrier)Place(roadblock_brick, 5, 60);
        barrier.OnSpotted();
        barrier.OnHit(RoadObject.eCollisionObject.zombieNormal, default);
        barrier.OnExploded(Vector3.UnitX, 1, false);
        Assert.True(barrier.mainRenderer!.Enabled);
        barrier.OnHitByBullet(1000);
        barrier.OnHitByBullet(1000);
        barrier.OnExploded(Vector3.UnitX, 30, false);
        Assert.Equal((false, 1f), (barrier.mainRenderer.Enabled, stage.missionParams[0]));
        Spawner.DeactivateAllObjects();
        float armor = Car._actualArmor;
        barrier.OnHit(RoadObject.eCollisionObject.vehicle, default);
        Assert.Equal(armor, Car._actualArmor);
        barrier.Activate();
        Assert.True(barrier.mainRenderer.Enabled);
        Assert.All(barrier.gibs, static piece => Assert.False(piece.ActiveSelf));
    }

    [Fact]
    public void A_boulder_breaks_once_and_is_whole_again_when_it_is_used_again()
    {
        StartOnEmptyRoad();
        var boulder = (RoadObject_Boulder)Place(roadblock_bigrock, 5, 60);
        boulder.OnSpotted();
        boulder.OnHit(RoadObject.eCollisionObject.vehicle, default);
        float speed = Car.vehiclePhysics.currentSpeed;
        boulder.OnHit(RoadObject.eCollisionObject.vehicle, default);
        Assert.Equal((false, false, speed), (boulder.whole.ActiveSelf, boulder.collider!.Enabled, Car.vehiclePhysics.currentSpeed));
        Spawner.DeactivateAllObjects();
        boulder.Activate();
        Assert.True(boulder.whole.ActiveSelf);
        Assert.All(boulder.gibs, static piece => Assert.False(piece.ActiveSelf));
    }

    /// <summary>
    /// Spawning, settling, breaking and despawning allocate nothing; only combos and scores build a string now and then.
    /// </summary>
    [Fact]
    public void A_full_road_leaves_next_to_no_garbage()
    {
        (User.ActualMissionLevel[eTier.tier4], User.CrateGenerateMaxDistance) = (10, 5000);
        StartRun(eTier.tier4, 10);
        Seconds(12);
        const int Frames = 1200;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            (Car._actualFuel, Car._actualArmor) = (40, 30);
            GameLoop.Frame(FrameTime);
        }
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames, 0, 40);
        Assert.True(Spawner.GetActiveRoadObjects().Count > 10);
    }

    /// <summary>
    /// After any hits in any order, also on despawned objects, no pool has lost an object or handed one out twice.
    /// </summary>
    [Fact]
    public void Ten_thousand_accidents_leave_every_pool_whole()
    {
        StartOnEmptyRoad();
        var random = new Rng(3);
        var sizes = Spawner.GetPool()
            .ToDictionary(static pool => pool.Key, static pool => pool.Value.actived_objects.Count + pool.Value.deactived_objects.Count);
        // A finish would end the run.
        var types = sizes.Keys.Except([turret_finish, challenge_finish]).ToArray();
        var known = new List<RoadObject>();
        for (int i = 0; i < 10_000; i++)
        {
            if (known.Count < 60 && Place(random.Pick(types), random.Range(-8f, 8f), random.Range(-10f, 200f)) is { } placed)
                known.Add(placed);
            var thing = random.Pick(known);
            switch (random.Range(0, 8))
            {
                case 0: thing.OnSpotted(); break;
                case 1: thing.OnHit((RoadObject.eCollisionObject)random.Range(0, 12), thing.Node.Position); break;
                case 2: thing.OnHitByBullet(random.Range(0, 300f)); break;
                case 3: thing.OnExploded(random.OnSphere(), random.Range(0, 40f), asShoot: random.Chance(0.2f)); break;
                case 4: thing.Deactivate(); break;
                case 5: thing.pool!.DeSpawn(thing); break;
                case 6: known.Remove(thing); break;
                case 7 when i % 20 == 0: GameLoop.Frame(FrameTime); break;
            }
            (Car._actualFuel, Car._actualArmor) = (40, 30);
        }
        Spawner.DeactivateAllObjects();
        foreach (var (type, pool) in Spawner.GetPool())
        {
            Assert.Empty(pool.actived_objects);
            Assert.True(pool.deactived_objects.Count >= sizes[type]);
            Assert.Equal(pool.deactived_objects.Count, pool.deactived_objects.Distinct().Count());
            Assert.All(pool.deactived_objects, static idle => Assert.False(idle.isActive || idle.Node.ActiveSelf));
        }
        Assert.Empty(Spawner.GetActiveRoadObjects());
        Assert.Empty(Errors);
    }
}
