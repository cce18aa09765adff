/*
 * Tests the crusher, which leaps at a marked landing point, and the striker, which charges and
 * explodes. Timing carries the crusher tests: the leap starts when the car is one second away from
 * the mark, so speed and distance are chosen together, and Seconds stops the simulation before,
 * during or after the flight. The striker tests use the parked car as a fixed target. Missions are
 * registered with Count before the blow and read with Counted, which gives -1 for a goal about all
 * zombies of a kind once it has been spoilt.
 */
using System.Numerics;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject;

namespace Sorvik.Game.Tests;

/// <summary>Crushers and strikers, the zombies that damage the car.</summary>
public sealed class HeavyZombieTests : ZombieFixture
{
    public HeavyZombieTests() => Park();

    private static RoadObject_ZombieFat PlaceCrusher(float ahead) => Place<RoadObject_ZombieFat>(0, ahead, eRoadObjectType.zombie_fat);
    private static RoadObject_ZombieStriker PlaceStriker(float x, float ahead) =>
        Place<RoadObject_ZombieStriker>(x, ahead, eRoadObjectType.zombie_striker);

    /// <summary>A crusher jumps one second before the car reaches its landing point, and can be driven over once it has missed.</summary>
    [Fact]
    public void A_crusher_lands_with_the_car()
    {
        Count(AvoidFatZombies, KillAllFatZombies, AvoidAllFatZombies);
        SetSpeed(30);
        var crusher = PlaceCrusher(90);
        // Noted before time runs, because the crusher leaves its place and the mark's size must
        // later be compared with what it was.
        Vector3 from = crusher.Node.Position, landing = crusher.jumpTarget.Position, markSize = crusher.jumpTarget.Scale;
        Seconds(0.5f);
        Assert.Equal(from, crusher.Node.Position);

        // At a speed of 30, a car 30 m before the mark is exactly one second away, which starts
        // the leap. The checks follow 0.5 s later in the air and 1.1 s later on the ground.
        Car.Node.Position = Car.Node.Position with { Z = landing.Z - 30 };
        Seconds(0.5f);
        Assert.True(crusher.Node.Position.Y > 1);
        Assert.Equal(landing, crusher.jumpTarget.Position);
        Seconds(0.6f);
        Assert.True(Vector3.Distance(landing with { Y = 0 }, crusher.Node.Position with { Y = 0 }) < 0.1f);
        Assert.True(crusher.ragdollMode);
        Assert.Equal(markSize.X, crusher.jumpTarget.Scale.X, 3);
        // The one that missed counts as avoided. That spoils the goal of killing all crushers, but
        // not the goal of avoiding them all.
        Assert.Equal((1, -1, 0), (Counted(AvoidFatZombies), Counted(KillAllFatZombies), Counted(AvoidAllFatZombies)));
        // The crusher can be driven over now.
        float armor = Car._actualArmor;
        crusher.OnHit(eCollisionObject.vehicle, default);
        Assert.Equal(armor, Car._actualArmor);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_crusher_that_is_hit_hurts_and_leaps_no_more(bool gore)
    {
        User.IsGoreModeEnabled = gore;
        Count(AvoidAllFatZombies, KillSomeMarkedZombies);
        SetSpeed(60);
        var crusher = PlaceCrusher(90);
        crusher.useZombieMarker = 2;
        float armor = Car._actualArmor;
        crusher.OnHit(eCollisionObject.vehicle, default);
        // With gore the crusher bursts and is inactive at once; without it the body stays active.
        // The kill, the marker and the spoilt goal count in both cases.
        Assert.Equal((1, -1, 1, gore), (Run.Kills, Counted(AvoidAllFatZombies), Counted(KillSomeMarkedZombies), !crusher.isActive));
        Assert.True(Car._actualArmor < armor);
        // Brings the car to where a living crusher would leap. The mark must stay hidden, as the
        // dead one has given up its jump.
        Car.Node.Position += new Vector3(0, 0, 80);
        Seconds(1);
        Assert.False(crusher.jumpTarget.ActiveInTree);
    }

    [Fact]
    public void A_crusher_that_comes_back_from_its_pool_is_shot_anew()
    {
        Count(ShootXFatZombies);
        var crusher = PlaceCrusher(120);
        crusher.OnHitByBullet(10_000);
        // The second shot counts only if health and the state of being dead were reset on the way
        // through the pool.
        PlaceAgain(crusher, 120).OnHitByBullet(10_000);
        Assert.Equal((2, 2f, false), (Run.Kills, Counted(ShootXFatZombies), crusher.isActive));
    }

    /// <summary>A crusher that is hit in the air still lands on its mark, and counts as avoided unless the player hit it.</summary>
    [Theory]
    [InlineData("shot in the air", 0)]
    [InlineData("knocked down by a striker", 1)]
    public void A_leap_is_finished(string fate, float avoided)
    {
        User.IsGoreModeEnabled = false;
        Count(AvoidFatZombies);
        var crusher = PlaceCrusher(60);
        var landing = crusher.jumpTarget.Position;
        // The expected count also selects the case: 1 means a striker's blow before the leap, 0 a
        // bullet after 0.4 s in the air.
        if (avoided > 0) crusher.OnHit(eCollisionObject.striker, default);
        // At 80 the car needs less than a second for 60 m, so the crusher leaps without the car
        // being moved.
        SetSpeed(80);
        Seconds(0.4f);
        Assert.True(crusher.jumpTarget.ActiveInTree, fate);
        if (avoided == 0) crusher.OnHitByBullet(10_000);
        Seconds(0.7f);
        Assert.Equal((false, avoided), (crusher.jumpTarget.ActiveInTree, Counted(AvoidFatZombies)));
        // Measured at bip0, since a body that was knocked down may lie away from its node; 4 m are
        // allowed for that.
        if (avoided > 0) Assert.InRange(Vector3.Distance(crusher.bip0.Position, landing), 0, 4);
    }

    [Fact]
    public void A_striker_charges_and_blows_up_with_all_around_it()
    {
        Count(KillXzombiesRightSide, AvoidAllStrikers, KillZombiesWithExplosives);
        var (striker, near) = (PlaceStriker(0, 100), PlaceZombie(1, 40));
        float armor = Car._actualArmor;
        Seconds(1);
        // The car stands still, so the striker has covered about 40 m in one second. The remaining
        // 60 m fit into the next two.
        Assert.InRange(striker.Node.Position.Z - Car.Node.Position.Z, 57, 62);
        Seconds(2);
        Assert.False(striker.isActive);
        Assert.True(Car._actualArmor < armor);
        Assert.Equal((-1, 0), (Counted(AvoidAllStrikers), Counted(KillZombiesWithExplosives)));
        // The striker's blast is too weak for ordinary zombies, but kills grabbers.
        Assert.True(near.isActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Strikers_do_not_set_each_other_off()
    {
        Count(ShootXStriker);
        var (one, other) = (PlaceStriker(-3, 150), PlaceStriker(3, 150));
        one.OnHitByBullet(1000);
        // The blast reaches the striker 6 m away and hits it, but leaves it active.
        Assert.Equal((false, true, true), (one.isActive, other.isActive, other.IsHit));
        // The first blast has weakened the second striker, so any damage now kills it.
        other.OnHitByBullet(0.1f);
        Assert.Equal((false, 2f), (other.isActive, Counted(ShootXStriker)));
    }
}
