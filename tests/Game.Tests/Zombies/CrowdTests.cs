using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject;

namespace Sorvik.Game.Tests;

/// <summary>Many zombies at once: none may be lost or counted twice, and nothing allocated.</summary>
public sealed class CrowdTests : ZombieFixture
{
    private static readonly eRoadObjectType[] kinds =
    [
        eRoadObjectType.zombie_normal, eRoadObjectType.zombie_normal, eRoadObjectType.zombie_jumper, eRoadObjectType.zombie_fat,
        eRoadObjectType.zombie_striker
    ];

    public CrowdTests() => Park();

    /// <summary>
    /// Hits, shots, blasts, saws, restarts and changes of speed, in any order, also for zombies that are back in their pools.
    /// </summary>
    [Fact]
    public void Ten_thousand_blows_leave_everything_in_its_place()
    {
        var random = new Rng(5);
        Car.anim_slicer = Car.vehicleModel.body!.Add(new Slicer
        {
            ZombieDummies = [new Node("l", Car.Node), new Node("r", Car.Node)],
            wheelSpeed = 0
        });
        var all = new List<RoadObject>();
        int spawned = 0;
        for (int i = 0; i < 10_000; i++)
        {
            if (i % 8 == 0)
            {
                var kind = random.Pick(kinds);
                var place = Car.Node.Position with { Y = 0 } + new Vector3(random.Range(-9f, 9f), 0, random.Range(-5f, 90f));
                var placed = Road.SpawnRoadObject(kind, place, Quaternion.Identity, false, false)!;
                if (!all.Contains(placed)) all.Add(placed);
                spawned++;
            }
            var struck = random.Pick(all);
            switch (random.Range(0, 12))
            {
                case < 5: struck.OnHit((eCollisionObject)random.Range(0, 13), struck.Node.Position); break;
                case < 8: struck.OnHitByBullet(random.Range(1f, 150f)); break;
                case 8: struck.OnCriticalHit(random.Range(1f, 150f)); break;
                case 9: struck.OnExploded(random.OnSphere(), random.Range(10f, 90f), random.Chance(0.5f)); break;
                case 10: struck.Deactivate(); break;
                case 11: SetSpeed(random.Range(0, 4) * 27); break;
            }
            if (random.Chance(0.002f)) Road.ExplodeObjectsInRadius(struck.Node.Position, 30, 60, random.Chance(0.5f), false);
            if (i % 5 == 0) Seconds(FrameTime);
            // The car must not run out of armor or fuel, which would end the run.
            Car._actualArmor = Car._actualFuel = 50;
        }
        Assert.Empty(Errors);

        Road.DeactivateAllObjects();
        Seconds(1);
        Assert.Null(Car.connectedZombie);
        Assert.All(Car.vehicleModel.zombieSlots, slot => Assert.True(slot.IsEmpty));
        foreach (var pool in Road.GetPool().Values)
        {
            Assert.Empty(pool.actived_objects);
            Assert.Equal(pool.deactived_objects.Count, pool.deactived_objects.Distinct().Count());
        }
        Assert.All(all, zombie =>
        {
            Assert.False(zombie.isActive || zombie.Node.ActiveSelf);
            Assert.Same(Road.Node, zombie.Node.Parent);
        });
        Assert.InRange(Run.Kills, spawned / 3, spawned * 2);
    }

    /// <summary>Zombies that bump into each other or jump on the car may allocate; running and looking must not.</summary>
    [Fact]
    public void A_crowd_on_the_run_leaves_no_garbage()
    {
        for (int i = 0; i < 60; i++)
            Place<RoadObject_ZombieNormal>(i % 12 * 1.6f - 9, 60 + i / 12 * 12, eRoadObjectType.zombie_normal).StartAttack();
        SetSpeed(40);
        Seconds(1);
        int clean = 0;
        for (int i = 0; i < 60; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Seconds(FrameTime);
            if (GC.GetAllocatedBytesForCurrentThread() == before) clean++;
        }
        Assert.InRange(clean, 40, 60);
    }
}
