/*
 * Checks target choice and bullet flight for the rifle, minigun and shotgun on a staged road. Arm
 * parks the car with the gun and comes first, because Stand places objects relative to the car.
 * FireOnce then pulls the trigger for one frame, and tests of flying bullets let more time pass
 * before they look. Objects get a million health by default, so a hit leaves them standing and
 * IsHurt shows it by the missing health.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.ePartType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>What rifle, minigun and shotgun choose to hit, and how their bullets get there.</summary>
public sealed class AimTests : WeaponFixture
{
    [Fact]
    public void The_rifle_takes_the_most_dangerous_first_and_stays_with_it()
    {
        var rifle = Arm<WeaponAlternateRifleGun>(weapon_rifle);
        // Listed from first to last choice. Kind goes before distance: the crusher at 90 m beats
        // the barrel at 60 m, and only among the normal zombies does the nearer one come first.
        RoadObject[] order =
        [
            Stand(zombie_fat, 4, 90), Stand(zombie_striker, -6, 95), Stand(zombie_jumper, 2, 70), Stand(barrel, -3, 60),
            Stand(zombie_normal, 3, 20), Stand(zombie_normal, 0, 30),
        ];
        // Targets too far away, too far aside, dead, and on the bonnet.
        Stand(zombie_fat, 0, 110);
        Stand(barrel, 9, 12);
        Stand(barrel, 0, 12, health: 0);
        ((RoadObject_ZombieNormal)Stand(zombie_normal, -2, 8)).hangingState = 0;
        foreach (var next in order)
        {
            FireOnce();
            // Puts bullets in flight away, so that none lands later and disturbs the next choice.
            foreach (var bullet in rifle.bulletPool) bullet.Node.SetActive(false);
            Assert.Same(next, rifle.PreviousTarget);
            // The last zombie stays alive, because the steps after the loop need it as the current
            // target.
            if (next != order[^1]) next.Deactivate();
        }
        // A crusher would normally come first, but the rifle keeps its zombie at 30 m. Once that
        // zombie is only 9 m ahead, the rifle lets go of it and takes the crusher.
        var crusher = Stand(zombie_fat, 0, 80);
        FireOnce();
        Assert.Same(order[^1], rifle.PreviousTarget);
        order[^1].Node.Position = Car.Node.Position + new Vector3(0, 0, 9);
        FireOnce();
        Assert.Same(crusher, rifle.PreviousTarget);
    }

    [Theory]
    [InlineData(roadblock_brick, true, true)]
    [InlineData(roadblock_brick, false, false)]
    [InlineData(roadblock_car, true, false)]
    public void What_hides_a_target_from_the_rifle_gets_the_bullet(RoadObject.eRoadObjectType type, bool canDamageBarrier, bool isHurt)
    {
        var rifle = Arm<WeaponAlternateRifleGun>(weapon_rifle);
        ((BulletAlternateRifleGun)rifle.bulletPool[0]).canDamageBarrier = canDamageBarrier;
        // The line to the zombie passes 2 m beside the middle of the block at 30 m, so the block
        // is in the way. The coin in front must not stop the bullet.
        var (block, zombie) = (Stand(type, 0, 30), Stand(zombie_normal, 4, 60));
        Stand(powerup_coin, 0, 15);
        FireOnce();
        Seconds(0.4f);
        Assert.Equal((isHurt, false), (IsHurt(block), IsHurt(zombie)));
        var sparks = type == roadblock_car ? rifle.carHitParticlePool! : rifle.barrierHitParticlePool!;
        Assert.Equal(block.Node.Position.Z, Assert.Single(sparks.Node.Children, static copy => copy.ActiveSelf).Position.Z, 3f);
        Seconds(1.5f);
        Assert.DoesNotContain(sparks.Node.Children, static copy => copy.ActiveSelf);
    }

    /// <summary>
    /// For a normal zombie 50 m ahead the edge of the lane lies between 4.6 and 5.5 m aside. Cars
    /// and pickups are spared even straight ahead.
    /// </summary>
    [Theory]
    [InlineData(zombie_normal, 0, true)]
    [InlineData(zombie_normal, 4.6f, true)]
    [InlineData(zombie_normal, 5.5f, false)]
    [InlineData(barrel, 3, true)]
    [InlineData(roadblock_brick, 0, true)]
    [InlineData(roadblock_car, 0, false)]
    [InlineData(powerup_fuel, 0, false)]
    public void The_minigun_hurts_what_it_may_in_its_lane(RoadObject.eRoadObjectType type, float aside, bool isHurt)
    {
        Arm<Weapon>(weapon_minigun);
        var thing = Stand(type, aside, 50);
        FireOnce();
        Seconds(0.3f);
        Assert.Equal(isHurt, IsHurt(thing));
    }

    [Fact]
    public void The_miniguns_bullets_end_at_the_barrier_in_front_of_a_zombie()
    {
        Arm<Weapon>(weapon_minigun);
        var (barrier, zombie) = (Stand(roadblock_brick, 0, 40), Stand(zombie_normal, 0, 60));
        FireOnce();
        Seconds(0.3f);
        Assert.Equal((true, false), (IsHurt(barrier), IsHurt(zombie)));
    }

    /// <summary>
    /// The zombie at 30 m is hit only when the crusher is ruled out, either by the car standing in
    /// the line of fire or by a distance of 110 m.
    /// </summary>
    [Theory]
    [InlineData(90, false, true)]
    [InlineData(90, true, false)]
    [InlineData(110, false, false)]
    public void The_minigun_passes_over_zombies_to_a_near_crusher_in_sight(float ahead, bool isHidden, bool isHurt)
    {
        Arm<Weapon>(weapon_minigun);
        var (zombie, crusher) = (Stand(zombie_normal, 0, 30), Stand(zombie_fat, 4, ahead));
        if (isHidden) Stand(roadblock_car, 0, 60);
        FireOnce();
        Seconds(0.4f);
        Assert.Equal((!isHurt, isHurt), (IsHurt(zombie), IsHurt(crusher)));
    }

    /// <summary>
    /// Flight time does not simply grow with distance: if 50 m take 1 s, 140 m would take 2.8 s,
    /// but the bullet arrives at the end of its 2 s life.
    /// </summary>
    [Theory]
    [InlineData(50, 1)]
    [InlineData(140, 2)]
    public void A_flight_takes_its_share_of_a_bullets_life(float ahead, float seconds)
    {
        Arm<Weapon>(weapon_minigun).bulletPool[0].lifeTime = 2;
        var target = Stand(barrel, 0, ahead);
        FireOnce();
        double fired = Clock.Time;
        Until(() => IsHurt(target), 3);
        Assert.Equal(seconds, Clock.Time - fired, 0.04);
    }

    /// <summary>The road bends strongly, and the camera approaches the whole time.</summary>
    [Theory]
    [InlineData(weapon_rifle)]
    [InlineData(weapon_minigun)]
    public void A_bullet_ends_where_the_player_sees_its_target(ePartType type)
    {
        Arm<Weapon>(type);
        var target = Stand(barrel, 2, 95);
        // Both curves and the current direction get the same value, so that the bend is equal
        // wherever it is read.
        Run.roadGenerator!.roadCurve1 = Run.roadGenerator.roadCurve2 = RoadControll.Instance!.Direction = new Vector4(-12, 3, 0, 0);
        var bullet = FireOnce()!;
        while (bullet.Node.ActiveSelf)
        {
            // Moves the car at 80 m/s, one frame at a time, so the camera's Z changes during the
            // flight and the bent position of the target with it.
            Car.Node.Position += V3.forward * (80 * FrameTime);
            Seconds(FrameTime);
        }
        var seen = Bend.Apply(target.Node.Position, Camera.Main!.Node.Position.Z);
        Assert.True(IsHurt(target));
        // The bend must shift the target by at least 6 m. A bullet within 1.6 m of the seen place
        // is then at least 4.4 m from the real one, so the two cannot be mixed up.
        Assert.InRange(Vector3.Distance(seen, target.Node.Position), 6, 12);
        Assert.InRange(Vector3.Distance(seen, bullet.Node.Position), 0, 1.6f);
    }

    [Fact]
    public void A_bullet_spares_whoever_its_target_has_become_meanwhile()
    {
        Arm<Weapon>(weapon_rifle);
        var target = Stand(barrel, 0, 90);
        FireOnce();
        // The target goes back to its pool while the bullet is flying. Barrels are then spawned
        // far ahead until the same object is handed out again, now as another barrel that must
        // keep its full health.
        target.Deactivate();
        while (!target.isActive) Road.SpawnRoadObject(barrel, Car.Node.Position + V3.forward * 300, Quaternion.Identity, false, false);
        Seconds(0.5f);
        Assert.Equal((true, target.startHealth), (target.isActive, target.health));
    }

    [Fact]
    public void The_shotgun_serves_explosives_then_crushers_then_the_nearest()
    {
        var shotgun = Arm<WeaponShotgun>(weapon_shotgun);
        RoadObject[] order =
        [
            Stand(barrel, 0, 50), Stand(barrel, 3, 55), Stand(zombie_fat, 0, 60), Stand(zombie_normal, 1, 20), Stand(zombie_normal, -4, 30),
            Stand(zombie_normal, 4, 40),
        ];
        // The nearest of all, but with isSpotted false in each round, so no blast may touch it.
        var unseen = Stand(zombie_normal, 0, 12);
        // Each round allows one more target. Nobody dies, so each blast starts again from the
        // first and the hurt ones grow by one: after three rounds both barrels and the crusher.
        // The seventh round has one place more than targets, and the unseen zombie must still be
        // left out.
        for (int most = 1; most <= order.Length + 1; most++)
        {
            (shotgun.maxTargets, unseen.isSpotted) = (most, false);
            // Called directly and without a frame in between, so the damage has to be done when
            // Shoot returns.
            shotgun.Shoot();
            Assert.Equal(order.Take(most), order.Append(unseen).Where(IsHurt));
        }
    }

    /// <summary>
    /// The angle is measured from the middle to the edge, on the ground plane: 18.1 aside at 50
    /// ahead is 19.9 degrees and inside, 18.3 is 20.1 and outside. A height of 40 changes nothing.
    /// A target straight above has no direction and counts as 90 degrees.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100, 20, true)]
    [InlineData(0, 0, 100.5f, 20, false)]
    [InlineData(18.1f, 40, 50, 20, true)]
    [InlineData(-18.3f, 0, 50, 20, false)]
    [InlineData(0, 5, 0, 89, false)]
    [InlineData(0, 5, 0, 90, true)]
    public void The_shotguns_cone_has_borders_but_no_height(float x, float y, float z, float angle, bool isInside)
    {
        var shotgun = Arm<WeaponShotgun>(weapon_shotgun);
        List<RoadObject> list = [Stand(barrel, 0, 50)];
        list[0].Node.Position = shotgun.Node.Position + new Vector3(x, y, z);
        // Filters the list in place. The range is a little over 100, so that rounding does not
        // drop the target at exactly 100.
        shotgun.FilterTargetsByRangeAndDirection(list, 100.001f, V3.forward, angle);
        Assert.Equal(isInside, list.Count == 1);
    }

    [Fact]
    public void A_blast_that_has_served_the_zombies_breaks_the_barrier_behind_them()
    {
        var shotgun = Arm<WeaponShotgun>(weapon_shotgun);
        Count(Mission.eType.ShootXBarriers);
        // As many zombies as the gun has targets use up the blast, so the wall is reached only by
        // what goes on behind them.
        var zombies = Enumerable.Range(0, shotgun.maxTargets).Select(static i => Stand(zombie_normal, i - 2, 30)).ToList();
        var wall = Stand(roadblock_brick_hard, 0, 40, health: 2 * shotgun.damage);
        wall.Node.Rotation = Quaternion.Identity;
        FireOnce();
        Assert.All(zombies, static zombie => Assert.True(IsHurt(zombie)));
        Assert.Equal((1, 0), (shotgun.barrierHitParticlePool!.Node.Children.Count(static copy => copy.ActiveSelf),
            Counted(Mission.eType.ShootXBarriers)));
        // From near by, all three rays meet it.
        wall.Node.Position -= V3.forward * 28;
        // The wall now stands at 12 m with part of its health gone. It breaks, and the mission
        // counts it once, not once for each ray.
        FireOnce();
        Assert.Equal(1, Counted(Mission.eType.ShootXBarriers));
    }

    [Theory]
    [InlineData(weapon_rifle)]
    [InlineData(weapon_shotgun)]
    [InlineData(weapon_minigun)]
    public void Every_gun_hurts_whatever_a_mission_wants_shot(ePartType gun)
    {
        Arm<Weapon>(gun);
        RoadObject.eRoadObjectType[] wanted =
            [zombie_normal, zombie_jumper, zombie_fat, zombie_striker, barrel, roadblock_brick, roadblock_brick_hard];
        Assert.All(wanted, static type =>
        {
            var thing = Stand(type, 0, 50);
            FireOnce();
            Seconds(0.3f);
            Assert.True(IsHurt(thing));
            // Clears the road, or this object would stand in front of the next one.
            thing.Deactivate();
        });
    }
}
