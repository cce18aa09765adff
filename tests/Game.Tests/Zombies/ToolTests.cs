/*
 * Tests what the car's tools do to zombies, and the pools for markers and dead bodies. A saw test
 * sets the speed, fits a slicer to the car, reports a hit by part_slicer to a zombie and lets time
 * pass, because the cut comes later than the catch. What happens in between matters: the zombie
 * may be taken back or the car destroyed while the saw still holds it. Kills are read from the run
 * and compared with the mission counters.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject;

namespace Sorvik.Game.Tests;

/// <summary>The saw and the grinder on the car, markers over zombies, and the bodies that zombies eat.</summary>
public sealed class ToolTests : ZombieFixture
{
    public ToolTests() => Park();

    /// <summary>
    /// Gives the car a saw with two holding points, index 0 on the left and 1 on the right. The car
    /// knows the saw only after a frame has run, and the timer is set after that frame so that each
    /// test starts from zero.
    /// </summary>
    private static Slicer FitSaw()
    {
        var saw = new Node("Saw", Car.Node).Add(new Slicer
        {
            ZombieDummies =
                [new Node("l", Car.Node) { LocalPosition = new(-1, 0, 0) }, new Node("r", Car.Node) { LocalPosition = new(1, 0, 0) }],
        });
        Seconds(FrameTime);
        Assert.Same(saw, Car.anim_slicer);
        saw.timer = 0;
        return saw;
    }

    [Fact]
    public void The_saw_holds_one_zombie_and_cuts_it_in_two()
    {
        Count(SawZombies, KillXzombiesLeftSide);
        SetSpeed(40);
        var saw = FitSaw();
        // Both stand to the left of the car, so the first is expected at holding point 0 and both
        // count for the left side.
        RoadObject_ZombieNormal caught = PlaceZombie(-2, 1), next = PlaceZombie(-3, 1);
        caught.OnHit(eCollisionObject.part_slicer, default);
        next.OnHit(eCollisionObject.part_slicer, default);
        // While the saw is busy with the first zombie, it only cuts the second one down.
        Assert.Equal((saw.ZombieDummies[0], Road.Node), (caught.Node.Parent, next.Node.Parent));
        Assert.Equal((true, false, true), (caught.die_animation, next.die_animation, next.ragdoll.IsCutInTwo));
        // Only the second zombie is dead so far. The one in the saw counts when it has been cut,
        // within the next 1.5 seconds.
        Assert.Equal(1, Run.Kills);
        Seconds(1.5f);
        Assert.Equal((false, true, Road.Node), (caught.die_animation, caught.ragdoll.IsCutInTwo, caught.Node.Parent));
        Assert.Equal((2, 2f, 2f), (Run.Kills, Counted(SawZombies), Counted(KillXzombiesLeftSide)));
    }

    /// <summary>Run, mission and medals must agree, whatever killed the zombie.</summary>
    [Fact]
    public void Every_death_counts_once_for_all()
    {
        Count(KillZombies);
        FitSaw();
        int dead = 0;
        // Blast and saw leave a striker alive, but it then runs into the car.
        foreach (var type in (eRoadObjectType[])
            [eRoadObjectType.zombie_normal, eRoadObjectType.zombie_jumper, eRoadObjectType.zombie_fat, eRoadObjectType.zombie_striker])
            foreach (var kill in (Action<RoadObject>[])
            [
                static zombie => zombie.OnHit(eCollisionObject.vehicle, default),
                static zombie => zombie.OnHitByBullet(10_000),
                static zombie => zombie.OnExploded(V3.forward, 90, asShoot: false),
                static zombie => zombie.OnHit(eCollisionObject.part_slicer, default),
            ])
            {
                // Place is used instead of PlaceZombie because the four types are not all of one
                // class.
                var zombie = Place<RoadObject>(0, 60, type);
                SetSpeed(40);
                kill(zombie);
                // Long enough for the saw to finish its cut and for a surviving striker to reach
                // the car.
                Seconds(1.5f);
                Road.DeactivateAllObjects();
                // Restores the armor, so that damage does not add up over the sixteen rounds.
                Car._actualArmor = 100;
                // Tuples are evaluated from left to right, so ++dead raises the number before it
                // is used for both the run and the mission.
                Assert.Equal((++dead, dead), (Run.Kills, Counted(KillZombies)));
            }
        // The medals are read after the run has ended: 4 types times 4 ways to die make 16, and
        // the other two medals count the 4 deaths of a single type.
        Run.OnEndGame();
        Assert.Equal((16, 4, 4), (Medal(eAchievement.Kill_Zombie_Level1), Medal(eAchievement.KillCrusher_Level1),
            Medal(eAchievement.KillStriker_Level1)));

        static float Medal(eAchievement first) => AchievementSystem.achievements[first].currentValue;
    }

    /// <summary>The same zombie returns from its pool before the saw would have finished with it.</summary>
    [Fact]
    public void A_zombie_that_was_taken_back_is_not_cut_later()
    {
        SetSpeed(40);
        FitSaw();
        var caught = PlaceZombie(-2, 1);
        caught.OnHit(eCollisionObject.part_slicer, default);
        // No time passes between catch, return and new life, so the saw's work on the first life
        // is still pending. The 2 seconds below exceed the 1.5 in which a cut is finished
        // elsewhere.
        caught.Deactivate();
        caught.Activate();
        Seconds(2);
        Assert.Equal((false, false, 0), (caught.ragdollMode, caught.die_animation, Run.Kills));
    }

    [Fact]
    public void Without_gore_the_saw_only_throws()
    {
        User.IsGoreModeEnabled = false;
        Count(SawZombies);
        SetSpeed(40);
        FitSaw();
        var zombie = PlaceZombie(-2, 1);
        zombie.OnHit(eCollisionObject.part_slicer, default);
        Seconds(1.5f);
        // The kill counts for the run but not for the saw mission, since the zombie was thrown
        // whole.
        Assert.Equal((true, false, 1, 0f), (zombie.ragdollMode, zombie.ragdoll.IsCutInTwo, Run.Kills, Counted(SawZombies)));
    }

    [Fact]
    public void A_car_that_goes_while_it_saws_takes_neither_zombie_nor_spray_along()
    {
        SetSpeed(40);
        FitSaw();
        var caught = PlaceZombie(-2, 1);
        caught.OnHit(eCollisionObject.part_slicer, default);
        var spray = Assert.Single(ParticleManager.Instance!.pools[(int)eParticle.ZombieSawing_left]!.actived_objects);
        // Must release zombie and spray from the car. Destroying a node takes its children along,
        // and both objects would then be lost to their pools.
        Road.DeactivateAllObjects();
        Car.Node.DestroyNow();
        Assert.Equal((true, true, false), (caught.IsAlive, spray.IsAlive, spray.isActive));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_grinder_sprays_for_a_moment(bool gore)
    {
        User.IsGoreModeEnabled = gore;
        // The jet loops and would not end by itself, so its silence after 2.2 seconds shows that
        // it was stopped.
        var jet = new Node("Jet", Car.Node)
            .Add(new ParticleSystem(new ParticleStyle { Loops = true, Rate = 60, Life = 0.1f }, new Material("Sprite")));
        Car.vehicleModel.meatGrinder = new Node("Mouth", Car.Node).Add(new MeatGrinder { particles = [jet] });
        Car.vehicleModel.OnZombieSplash();
        Seconds(1);
        Assert.Equal(gore, Car.vehicleModel.meatGrinder!.particles[0].IsPlaying);
        Seconds(1.2f);
        Assert.False(Car.vehicleModel.meatGrinder.particles[0].IsPlaying);
    }

    [Fact]
    public void There_is_always_another_marker()
    {
        var pool = Templates.Create("ZombieMarkerPool")!.Get<ZombieMarkerPool>()!;
        pool.Fill(2);
        // Two markers are ready and three are requested, so the last must be made on demand.
        var lent = new[] { pool.Get(), pool.Get(), pool.Get() };
        Assert.Equal(3, lent.Distinct().Count());
        pool.Put(lent[1]);
        // All others are lent, so the marker just put back is the only free one. The list keeps
        // lent and free markers alike and stays at 3.
        Assert.Same(lent[1], pool.Get());
        Assert.Equal(3, pool.zombieMarkers.Count);
    }

    [Fact]
    public void The_dead_are_taken_away_behind_the_car()
    {
        var dead = DeadBodyPool.Instance!;
        // Clears away bodies that lie far behind this position, so that the counts below concern
        // only the new one.
        dead.UpdatePool(10_000);
        dead.PutBody(new Vector3(0, 0, 100), Quaternion.Identity);
        // The body lies at 100 and stays while the car is up to 30 past it: 130 keeps it, 130.1
        // removes it.
        dead.UpdatePool(130);
        Assert.Single(dead.pool.actived_objects);
        Run.ChangeState(GameLogic.eState.endedFuel);
        // Far beyond the limit, yet the body stays, because nothing is cleared while the run is in
        // endedFuel.
        dead.UpdatePool(500);
        Assert.Single(dead.pool.actived_objects);
        Run.ChangeState(GameLogic.eState.inprogress);
        dead.UpdatePool(130.1f);
        Assert.Empty(dead.pool.actived_objects);
    }
}
