/*
 * Follows a grabber from its leap through hanging and pulling to the ways it is shaken off or
 * killed. LetHang brings one into the hanging state, which is state 2, and many tests start from
 * there; others put a grabber at an exact spot and call one handler. A hanging grabber holds one
 * of the car's zombieSlots, index 0 on the left and 1 on the right, and the pulling goes through
 * the shared Driven. A slot has to be free before another grabber can hang on that side.
 */
using System.Numerics;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject;

namespace Sorvik.Game.Tests;

/// <summary>The grabber, and the places on the car's flanks where it hangs.</summary>
public sealed class GrabberTests : ZombieFixture
{
    public GrabberTests()
    {
        Park();
        SetSpeed(40);
        // Only new players see the grabber's tutorial, which would stop the run.
        User.CompletedTutorials.Add(MenuTutorial.eID.jumpeZombie);
    }

    private static RoadObject_ZombieJumper PlaceGrabber(float x, float ahead) =>
        Place<RoadObject_ZombieJumper>(x, ahead, eRoadObjectType.zombie_jumper);

    /// <summary>
    /// Returns a grabber that already hangs on the car. The sign of x chooses the side, negative
    /// for left, and its size must allow a leap: 5 does, 2.5 is too close to the middle. The slot
    /// on that side must be free, or the check for state 2 fails.
    /// </summary>
    private static RoadObject_ZombieJumper LetHang(float x)
    {
        var grabber = PlaceGrabber(x, 15);
        Seconds(1.5f);
        Assert.Equal(2, grabber.state);
        return grabber;
    }

    /// <summary>A grabber jumps at a car that is about to pass, but not from straight ahead or from afar.</summary>
    [Theory]
    [InlineData(3.5f, 15, true)]
    [InlineData(-9.9f, 15, true)]
    [InlineData(2.5f, 15, false)]
    [InlineData(10, 15, false)]
    [InlineData(5, 19.9f, true)]
    [InlineData(5, 20, false)]
    [InlineData(5, 2, false)]
    public void It_jumps_from_a_certain_place(float x, float ahead, bool jumps)
    {
        var grabber = PlaceGrabber(x, 60);
        // The grabber is first placed out of reach at 60 m, then moved to the exact spot and asked
        // directly. No frame runs in between, so the car cannot change the distance, and 19.9 and
        // 20 m can be told apart.
        grabber.Node.Position = Car.Node.Position + new Vector3(x, 0, ahead);
        grabber.CheckDistance();
        Assert.Equal(jumps, grabber.isAttached);
    }

    [Fact]
    public void Two_hang_one_on_each_side_and_take_turns_in_pulling()
    {
        var (left, right) = (LetHang(-5), LetHang(5));
        var slots = Car.vehicleModel.zombieSlots;
        Assert.Equal((slots[0], slots[1]), (left.dest, right.dest));
        // All places on this side of the car are taken.
        var third = PlaceGrabber(-5, 15);
        Seconds(1);
        Assert.False(third.isAttached);
        // The third one must go before the measurement, which is about the two that hang.
        third.Deactivate();

        int pulls = 0;
        float last = 0, gap = float.MaxValue;
        for (int i = 0; i < 900; i++)
        {
            Seconds(FrameTime);
            // A pull is recognised by a new value of the last pull time, which both grabbers
            // share. The gap measured below therefore also holds between a pull from the left and
            // one from the right.
            if (Driven.GetLastPullTime() == last) continue;
            // The first pull has no predecessor, and its distance from 0 would not be a gap.
            if (last > 0) gap = MathF.Min(gap, Driven.GetLastPullTime() - last);
            last = Driven.GetLastPullTime();
            pulls++;
        }
        Assert.InRange(pulls, 6, 14);
        Assert.True(gap >= 1);
    }

    [Fact]
    public void Who_is_hit_does_not_pull()
    {
        var grabber = LetHang(-5);
        // Makes a pull due at once instead of waiting for its turn.
        grabber.pullTime = 0;
        Seconds(0.1f);
        Assert.Equal((true, false, true),
            (grabber.actor.IsPlaying("Pulling"), grabber.leftWarning!.IsPlaying, grabber.rightWarning!.IsPlaying));
        // With so much health the hit interrupts the pull but does not knock the grabber off, so
        // it can pull again within the 6 s below.
        grabber.health = 1000;
        grabber.OnHit(eCollisionObject.defaultObject, default);
        Seconds(1.1f);
        Assert.Equal(0, Driven.zombiePullForceNeed);
        Seconds(6);
        Assert.NotEqual(0, Driven.zombiePullForceNeed);
    }

    [Theory]
    [InlineData("wall", true)]
    [InlineData("beast mode", true)]
    [InlineData("bullet", true)]
    [InlineData("blast", true)]
    [InlineData("wall", false)]
    [InlineData("beast mode", false)]
    [InlineData("bullet", false)]
    [InlineData("blast", false)]
    public void It_leaves_the_car_for_good(string cause, bool gore)
    {
        User.IsGoreModeEnabled = gore;
        Count(ScrapeOffZombies, ShootXJumpers);
        var grabber = LetHang(5);
        switch (cause)
        {
            case "wall": grabber.OnHit(eCollisionObject.standingObject, default); break;
            case "beast mode": Car.vehicleModel.RemoveJumpers(onHit: true); break;
            case "bullet": grabber.OnHitByBullet(1000); break;
            case "blast": grabber.OnExploded(V3.up, 1, false); break;
        }
        // The slot must be free immediately, before a frame has run, or the next grabber would
        // find it taken.
        Assert.True(Car.vehicleModel.HasZombieSlot(left: false));
        Assert.Same(Road.Node, grabber.Node.Parent);
        Assert.NotEqual(0, Counted(ScrapeOffZombies));
        Assert.Equal(cause == "bullet" ? 1 : 0, Counted(ShootXJumpers));
        Seconds(3);
        // Three seconds are time enough for another leap, which must not bring it back into the
        // hanging state.
        Assert.NotEqual(2, grabber.state);
        Assert.Empty(Errors);
    }

    [Fact]
    public void One_scrape_is_enough_on_every_stage()
    {
        var stage = MissionSystem.GetLevel(User.LastSelectedTier, User.LastSelectedLevelId)!;
        // ToList reads the values before the loop starts, because the loop overwrites zombieHP on
        // a stage that comes from the same MissionSystem.
        foreach (float toughness in MissionSystem.MissionLevels.Select(static other => other.zombieHP).Distinct().ToList())
        {
            stage.zombieHP = Run.gameMode!.zombieHP = toughness;
            LetHang(5).OnHit(eCollisionObject.standingObject, default);
            Assert.True(Car.vehicleModel.HasZombieSlot(left: false), $"It held on at {toughness}");
        }
    }

    [Theory]
    [InlineData(1, 4, true)]
    [InlineData(4, 1, false)] // it was passed
    public void It_is_run_over_from_the_front_only(float x, float ahead, bool dies)
    {
        var grabber = PlaceGrabber(x, 60);
        grabber.Node.Position = Car.Node.Position + new Vector3(x, 0, ahead);
        grabber.OnHit(eCollisionObject.vehicle, default);
        // The touch is the same in both rows, and the position decides. At 1 m aside and 4 m ahead
        // the grabber dies and counts as one kill; at 4 m aside and 1 m ahead it stays active and
        // nothing is counted.
        Assert.Equal((dies ? 1 : 0, !dies), (Run.Kills, grabber.isActive));
    }

    /// <summary>With gore switched off the grabber does not burst, but it dies all the same.</summary>
    [Theory]
    [InlineData(60, 0)] // on the road
    [InlineData(15, 0.1f)] // about to leap
    [InlineData(15, 1.5f)] // about to pull
    public void The_weakest_blast_ends_all_it_had_in_mind(float ahead, float after)
    {
        User.IsGoreModeEnabled = false;
        var grabber = PlaceGrabber(5, ahead);
        Seconds(after);
        // Makes a pull due, so that in the last row the blast strikes a grabber that is about to
        // pull. Once the 1.2 s below are over, no force may be left.
        grabber.pullTime = 0;
        Seconds(FrameTime);
        grabber.OnExploded(V3.up, 1, false);
        Seconds(1.2f);
        Assert.Equal((true, true, 0f), (grabber.ragdollMode, Car.vehicleModel.HasZombieSlot(left: false), Driven.zombiePullForceNeed));
    }

    [Fact]
    public void It_takes_a_car_with_spikes_no_time()
    {
        // A chance of 1 takes the luck out of the test.
        Car._killJumperZombieChance = 1;
        var grabber = PlaceGrabber(5, 15);
        Seconds(2);
        Assert.Null(Car.vehicleModel.zombieSlots[1].zombie);
        Assert.NotEqual(2, grabber.state);
    }

    /// <summary>A grabber that is removed without a hit lands far behind the car, alive.</summary>
    [Fact]
    public void It_can_be_put_down()
    {
        var grabber = LetHang(-5);
        Car.vehicleModel.RemoveJumpers(onHit: false);
        // Removal puts it 100 m behind the car at once. The comparison rounds to whole metres.
        Assert.Equal(Car.Node.Position.Z - 100, grabber.Node.Position.Z, 0);
        Assert.Equal(100, grabber.health);
    }
}
