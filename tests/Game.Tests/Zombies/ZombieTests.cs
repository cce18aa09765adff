/*
 * Follows the ordinary zombie through attack, collision, shot, blast and its ride on the bonnet.
 * The tests call the zombie's event methods directly, with the car parked and only its speed
 * values set, so that no real collision has to be arranged. Some effects are checked at once,
 * others after Seconds has run the frames they need. A dead zombie is either a ragdoll that is
 * still active or already back in its pool, and many checks tell these two apart. Kills are read
 * from Run.Kills and, through Count and Counted, from the missions.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject;

namespace Sorvik.Game.Tests;

/// <summary>The ordinary zombie, from noticing the car to its death.</summary>
public sealed class ZombieTests : ZombieFixture
{
    public ZombieTests() => Park();

    [Fact]
    public void Of_the_crowd_around_a_dry_car_most_get_to_feed_though_they_jostle()
    {
        // Speed and state are both set, since the fixture's car has fuel and the crowd gathers
        // only around one that has run dry and stands.
        SetSpeed(0);
        Run.ChangeState(GameLogic.eState.endedFuel);
        Seconds(4.5f);
        // A range, because the zombies get in each other's way and the number that reach the car
        // is not fixed.
        Assert.InRange(
            Run.roadObjectGenerator!.GetActiveZombies().Count(static one => one is RoadObject_ZombieNormal { hyperAttacked: true }), 5, 9);
    }

    [Fact]
    public void An_attacker_runs_at_the_car_and_feeds_when_it_has_stopped()
    {
        // Place instead of PlaceZombie, which would set the speed to 0 and take away the will to
        // attack.
        var zombie = Place<RoadObject_ZombieNormal>(6, 45, eRoadObjectType.zombie_normal);
        zombie.StartAttack();
        // Gives the zombie time to reach its running speed before that speed is measured against
        // the way covered.
        Seconds(0.2f);
        Assert.InRange(zombie.speed, 10, 18);
        float distance = Vector3.Distance(zombie.Node.Position, Car.Node.Position);
        Seconds(1);
        // In one second it must come nearer by its speed, give or take a tenth: at speed 12 by
        // 10.8 to 13.2 units. A zombie that ran past the car or in a curve would fail.
        Assert.InRange(distance - Vector3.Distance(zombie.Node.Position, Car.Node.Position), zombie.speed * 0.9f, zombie.speed * 1.1f);

        // A car without fuel is noticed from any distance. The crowd that gathers would be in this zombie's way.
        SetSpeed(0);
        Run.ChangeState(GameLogic.eState.endedFuel);
        // Comes after the change of state, which is what brings the crowd.
        Run.roadObjectGenerator!.StopRoutines();
        Seconds(4.5f);
        Assert.True(zombie.hyperAttacked);
        Assert.InRange(Vector3.Distance(zombie.Node.Position, Car.Node.Position), 0, 4);
        // A zombie that eats ignores the car's touch, but not bullets.
        zombie.OnHit(eCollisionObject.vehicle, default);
        Assert.False(zombie.IsHit);
        zombie.OnHitByBullet(1000);
        Assert.Equal((0, false), (zombie.health, zombie.isActive));
    }

    [Fact]
    public void A_wounded_one_neither_attacks_nor_jumps()
    {
        var zombie = PlaceZombie();
        // One point of damage does not kill but is enough to stop the attack that is ordered next.
        zombie.OnHitByBullet(1);
        zombie.StartAttack();
        Seconds(3);
        Assert.InRange(zombie.speed, 0, 1);
    }

    /// <summary>Two zombies that touch each other stop for good.</summary>
    [Fact]
    public void Zombies_knock_each_other_back()
    {
        // Both are on the same line, 10 units apart, with b behind a as seen from the car.
        var (a, b) = (PlaceZombie(0, 50), PlaceZombie(0, 60));
        foreach (var zombie in (RoadObject_ZombieNormal[])[a, b]) zombie.StartAttack();
        Seconds(0.1f);
        (a.speed, b.speed) = (1, 18);
        // With speeds 18 and 1 the gap of 10 closes in about 0.6 seconds, so they have met well
        // before this time is over.
        Seconds(1.5f);
        Assert.Equal((0, 0), (a.attackState, b.attackState));
        Assert.True(a.IsHit && b.IsHit && a.isActive && b.isActive);
        // Zombies that stop each other are hit but not dead, so the player gets no kill for them.
        Assert.Equal((0, 0f), (Run.Kills, a.speed));
    }

    [Theory]
    [InlineData(30, true)] // slow cars always throw them
    [InlineData(80, false)]
    public void Run_over_it_falls_or_bursts(float speed, bool falls)
    {
        // One mission wants kills on the right, one forbids them and one wants them on the left,
        // so a single zombie at x = 2 shows that the side is told correctly.
        Count(KillXzombiesRightSide, DontKillZombiesRightSide, KillXzombiesLeftSide);
        SetSpeed(speed);
        // A ragdoll was thrown just now: a fast car gets no second one within a second.
        RoadObject_ZombieNormal.lastRagdollTime = (float)Clock.Time;
        var zombie = PlaceZombie(2);
        zombie.OnHit(eCollisionObject.vehicle, default);
        // One that falls stays active as a ragdoll. One that bursts goes back to the pool at once.
        Assert.Equal((falls, falls), (zombie.ragdollMode, zombie.isActive));
        Assert.Equal(1, Run.Kills);
        // -1 is Counted's sign for a failed mission.
        Assert.Equal((1, -1, 0), (Counted(KillXzombiesRightSide), Counted(DontKillZombiesRightSide), Counted(KillXzombiesLeftSide)));
        // A second touch has no effect.
        zombie.OnHit(eCollisionObject.vehicle, default);
        Assert.Equal(1, Run.Kills);
        Seconds(0.5f);
        // The zombie stood 60 ahead of the car, which does not move. At speed 30 its body must
        // therefore have flown more than 0.2 * 30 = 6 units in half a second.
        if (falls) Assert.True(zombie.bip0.Position.Z > Car.Node.Position.Z + 60 + 0.2f * speed);
    }

    [Theory]
    [InlineData(1.1f, false)]
    [InlineData(-1.1f, false)]
    [InlineData(0, true)]
    public void A_corner_throws_it_aside_and_a_landing_car_keeps_it_down(float x, bool fromAbove)
    {
        var zombie = PlaceZombie(x, 8);
        // A fixed pose, applied by the frame that follows, so that the ragdoll does not start from
        // whichever animation happened to play.
        zombie.actor.Play("idle_1");
        Seconds(FrameTime);
        SetSpeed(30);
        // Lifting the car by one unit makes the hit come from above, as when it lands after a
        // jump.
        if (fromAbove) Car.Node.Position += V3.up;
        zombie.OnHit(eCollisionObject.vehicle, default);
        // Read directly after the hit, before gravity or contact can change the velocity.
        var flight = zombie.rd_bodies[0].Velocity;
        // Halving and rounding turns a sideways speed of up to 1 into 0, so slight drift counts as
        // straight: 0.9 gives 0, while 3 gives 2 and thus sign 1.
        Assert.Equal((MathF.Sign(x), fromAbove), (MathF.Sign(MathF.Round(flight.X / 2)), flight.Y < 2.5f));
        Assert.InRange(flight.Z, 30, 40);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-0.6f, false)]
    public void An_aimed_shot_finds_the_head(float higher, bool isCritical)
    {
        var zombie = PlaceZombie();
        // Lets the animation move the bones, since the aim is taken from the head's actual
        // position.
        Seconds(0.1f);
        // The shot starts 20 units in front of the zombie and 0.1 above the head bone. With -0.6
        // it passes 0.5 below the bone and misses the head.
        var from = zombie.bipHead.Position + new Vector3(0, 0.1f + higher, -20);
        Assert.Equal(isCritical, zombie.IsCriticalHit(from, V3.forward));
    }

    [Fact]
    public void A_headshot_leaves_nothing_on_the_next_zombie()
    {
        Templates.Create("HeadshotIndicatorPool");
        var zombie = PlaceZombie();
        zombie.OnCriticalHit(1000);
        Assert.True(zombie.Node.GetBelow<HeadshotIndicator>() != null && zombie.Node.GetBelow<ZParticle>() != null);
        // The label and the particles are still attached here, so taking the zombie back has to
        // detach them before the same object is placed again.
        PlaceAgain(zombie, 60);
        Assert.True(zombie.Node.GetBelow<HeadshotIndicator>() == null && zombie.Node.GetBelow<ZParticle>() == null);
        // The headshot may have hidden the head, which the next life needs again.
        Assert.True(zombie.randomizer.Figure.Shows(FigurePart.Head));
        Assert.DoesNotContain(HeadshotIndicatorPool.instance!.indicators, label => label.Node.ActiveInTree);
    }

    /// <summary>What each end reports: kills, shot zombies, zombies killed by explosives.</summary>
    [Theory]
    [InlineData("shot", 1, 1, 0)]
    [InlineData("headshot", 1, 1, 0)]
    [InlineData("blast", 1, 0, 1)]
    [InlineData("weak blast", 0, 0, 0)]
    [InlineData("two blasts", 1, 0, 1)]
    [InlineData("run over, then shot", 1, 0, 0)]
    [InlineData("run over, then blown up", 1, 0, 0)]
    [InlineData("pushed, then run over", 1, 0, 0)]
    [InlineData("flying car", 1, 0, 0)]
    [InlineData("striker", 0, 0, 0)]
    [InlineData("wall", 0, 0, 0)]
    public void Each_end_is_reported_once(string end, int kills, float shot, float blown)
    {
        Count(ShootXZombies, KillZombiesWithExplosives, KillSomeMarkedZombies);
        SetSpeed(30);
        var zombie = PlaceZombie();
        // Marks the zombie by hand for the mission that counts marked kills. No marker is created,
        // as only the count matters.
        zombie.useZombieMarker = 2;
        switch (end)
        {
            case "shot": zombie.OnHitByBullet(1000); break;
            case "headshot": zombie.OnCriticalHit(1000); break;
            // 35 is the weakest blast that kills here. With 34 the zombie survives and nothing is
            // reported.
            case "blast": zombie.OnExploded(V3.up, 35, false); break;
            case "weak blast": zombie.OnExploded(V3.up, 34, false); break;
            // The second blast meets a zombie that is already dead and must not count again.
            case "two blasts":
                zombie.OnExploded(V3.up, 50, false);
                zombie.OnExploded(V3.up, 50, false);
                break;
            // At speed 30 the zombie falls and stays on the road as a ragdoll, so it can still be
            // shot. The kill belongs to the car, and the shot adds neither a kill nor a shot
            // zombie.
            case "run over, then shot":
                zombie.OnHit(eCollisionObject.vehicle, default);
                zombie.OnHitByBullet(10);
                break;
            case "run over, then blown up":
                zombie.OnHit(eCollisionObject.vehicle, default);
                zombie.OnExploded(V3.up, 50, false);
                break;
            // The push alone is no kill, but it must not keep the car from getting one afterwards.
            case "pushed, then run over":
                zombie.OnHit(eCollisionObject.defaultObject, default);
                zombie.OnHit(eCollisionObject.vehicle, default);
                break;
            case "flying car": zombie.OnHit(eCollisionObject.moving_car, default); break;
            case "striker": zombie.OnHit(eCollisionObject.striker, default); break;
            case "wall": zombie.OnHit(eCollisionObject.standingObject, default); break;
        }
        Assert.Equal((kills, shot, blown), (Run.Kills, Counted(ShootXZombies), Counted(KillZombiesWithExplosives)));
        // The marked kill counts although the zombie is already back in its pool.
        Assert.Equal(kills > 0, Counted(KillSomeMarkedZombies) > 0);
        // Park emptied the list of errors, so an entry here comes from this test.
        Assert.Empty(Errors);
    }

    /// <summary>Each fill loses half a unit.</summary>
    [Theory]
    [InlineData(true, 1, 1)]
    [InlineData(false, 1, 1)]
    [InlineData(false, 10, 1.1f)]
    public void Kills_fill_the_beast_bar(bool byBullet, int vipLevel, float bonus)
    {
        // The balance text must be set before the VIP data is loaded from it, and the level's
        // points can only be looked up after that.
        VIPSystem.balanceString = GameDatas.DEFAULT_VIPSYSTEM_BALANCE;
        VIPSystem.LoadVipSystemDatas();
        VIPSystem.Instance.SetPoints(VIPSystem.GetVIPLevelInfo(vipLevel)!.pointRequirement);
        // Slow enough that the car throws the zombie, in the row without bullets.
        SetSpeed(30);
        User.ActualMissionLevel[eTier.tier1] = 100;
        Driven.IsBeastModeEnabled = true;
        Driven.beastModeProgress = 0;
        if (byBullet) PlaceZombie().OnHitByBullet(1000);
        else PlaceZombie().OnHit(eCollisionObject.vehicle, default);
        float fill = byBullet ? GameDatas.GL_ADDBEASTMODE_SHOT_ZOMBI_NORMAL : GameDatas.GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL;
        // The half unit goes off before the bonus applies: a fill of 3 at level 10 would give (3 -
        // 0.5) * 1.1 = 2.75.
        Assert.Equal((fill - 0.5f) * bonus, Driven.beastModeProgress, 3);
    }

    // ---- on the bonnet ----

    private static RoadObject_ZombieNormal LetJumpOn()
    {
        // Starts the jump directly through attackState, without the run-up. The car must be fast,
        // because a rider lets go of a slow one, and half a second is enough for the zombie to
        // land on the bonnet.
        SetSpeed(40);
        var zombie = PlaceZombie(-2, 1);
        zombie.attackState = 2;
        Seconds(0.5f);
        return zombie;
    }

    [Fact]
    public void One_zombie_hangs_on_for_a_few_seconds()
    {
        var rider = LetJumpOn();
        Assert.Same(rider, Car.connectedZombie);
        Assert.Same(Car.vehicleModel.ZombieConnectionPoint, rider.Node.Parent);
        // The kill is counted as soon as the zombie hangs on, not when it falls off.
        Assert.Equal(1, Run.Kills);
        // The next zombie finds no place on the bonnet, and does not try again.
        var late = LetJumpOn();
        Assert.Equal((0, Road.Node), (late.hangingState, late.Node.Parent));

        Seconds(7);
        Assert.Null(Car.connectedZombie);
        Assert.True(rider.ragdollMode);
        Assert.Same(Road.Node, rider.Node.Parent);
        Seconds(1);
        // Letting go sets hangingState to -1 for a while; a second later it is back at 0.
        Assert.Equal(0, late.hangingState);
        // The rider was already counted, so blowing it up on the road adds nothing.
        rider.OnExploded(V3.up, 50, false);
        Assert.Equal(1, Run.Kills);
    }

    [Fact]
    public void One_that_waits_on_the_verge_runs_across_when_the_car_is_near_and_stops_on_the_other_side()
    {
        // 7.5 to the right is the verge, and at 140 ahead the car is still too far away to set the
        // zombie off.
        var zombie = PlaceZombie(7.5f, 140);
        zombie.WaitToCross();
        Seconds(1);
        Assert.Equal(7.5f, zombie.Node.Position.X, 0.1f);
        // Brings the zombie to 80 ahead instead of moving the car, which has the same effect on
        // their distance.
        zombie.Node.Position -= V3.forward * 60;
        Seconds(1);
        // After one second it is in the middle of the road, and four seconds later it must have
        // stopped on the far verge instead of running on.
        Assert.InRange(zombie.Node.Position.X, -2, 3);
        Seconds(4);
        Assert.Equal((0, false), (zombie.speed, zombie.IsHit));
        Assert.InRange(zombie.Node.Position.X, -9, -7.5f);
    }

    [Fact]
    public void It_lets_go_of_a_slow_car()
    {
        var rider = LetJumpOn();
        SetSpeed(19);
        // A single frame is enough: the rider checks the speed while it hangs, and 19 is too slow.
        Seconds(FrameTime);
        Assert.Equal((true, -1), (rider.ragdollMode, rider.hangingState));
    }

    /// <summary>
    /// The next run destroys this run's car; a zombie still attached to it would be destroyed too, and be missing from its pool.
    /// </summary>
    [Fact]
    public void A_zombie_that_is_taken_back_stays_on_no_car()
    {
        var rider = LetJumpOn();
        // Has to part rider and car before the car's node is destroyed, since a child node would
        // go with it.
        Road.DeactivateAllObjects();
        Assert.Null(Car.connectedZombie);
        Car.Node.DestroyNow();
        Assert.True(rider.Node.IsAlive);
        // Nothing is left in use, so the rider has gone back to its pool.
        Assert.Equal(0, PoolOf(eRoadObjectType.zombie_normal).Out);
    }
}
