/*
 * Checks what a rocket does along its way: it passes zombies, explodes at obstacles, damages and
 * throws what is near, and bobs over the road. As in the other weapon tests, Arm comes first, then
 * Stand sets the scene and FireOnce returns the rocket to follow. Explosions are counted through
 * Blasts, which reads the active particles of one kind.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.ePartType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

public sealed class RocketTests : WeaponFixture
{
    [Fact]
    public void A_rocket_goes_through_a_zombie_and_clears_the_road_around_the_next_obstacle()
    {
        Arm<Weapon>(weapon_rocket);
        var (coin, zombie, struck) = (Stand(powerup_coin, 0, 15), Stand(zombie_normal, 0, 25, health: 100), Stand(barrel, 0, 50));
        // The blast starts at the barrel 50 m ahead. This one is 7.8 m from it and the wall 10 m,
        // so both are damaged, while those beyond 150 m are not. The bystander is only 4.5 m away
        // and yet spared.
        var (near, far) = (Stand(barrel, 6, 55), Stand(barrel, 6, 160));
        var (wall, farWall, bystander) = (Stand(roadblock_brick, -6, 58), Stand(roadblock_brick, -6, 155), Stand(zombie_normal, 4, 48));
        var car = Stand(roadblock_car, -6, 125);
        // Put the car on its wheels: one that was dropped on end may still be toppling.
        car.Node.Rotation = Quaternion.Identity;
        Seconds(1);
        var rocket = FireOnce()!;
        Until(() => !rocket.Node.ActiveSelf, 1);
        Assert.Equal([zombie, struck, near, wall], new[] { coin, zombie, struck, near, far, wall, farWall, bystander }.Where(IsHurt));
        Assert.Single(Blasts(eParticle.ExplosionRocketLauncher));
        Assert.Empty(Blasts(eParticle.BarrelExplosion));
        // 500 to 1000, 1500 to 2000 and 1000 to 1500 times its mass, for one step of 0.02 s.
        var thrown = car.Node.Get<Body>()!.Velocity;
        // X is negative because the car stands left of the blast. The lower limit for Y is 29.5
        // instead of 30 to leave room for the pull of gravity.
        Assert.InRange(thrown.X, -20, -10);
        Assert.InRange(thrown.Y, 29.5f, 40);
        Assert.InRange(thrown.Z, 20, 30);
    }

    [Fact]
    public void A_rocket_bobs_over_the_road_and_explodes_at_a_striker_and_again_at_its_end()
    {
        Arm<Weapon>(weapon_rocket);
        Gun.bulletPos.Position = Gun.bulletPos.Position with { Y = 0.3f };
        Gun.bulletPool[0].lifeTime = 1.2f;
        var striker = Stand(zombie_striker, 0, 40, health: 100);
        var rocket = FireOnce()!;
        var heights = new List<float>();
        for (; rocket.Node.ActiveSelf; Seconds(FrameTime)) heights.Add(rocket.Node.Position.Y);
        int top = heights.FindIndex(static height => height > 1);
        // The index of the first height above 1 times the frame time gives the moment of the
        // climb. After it the rocket sinks to about half a metre.
        Assert.Equal(0.35f, top * FrameTime, 0.03f);
        Assert.InRange(heights.Max(), 1, 1.04f);
        Assert.InRange(heights.Skip(top).Min(), 0.48f, 0.5f);
        Assert.False(striker.isActive);
        // One explosion at the striker, which does not stop the rocket, and one when its life of
        // 1.2 s is over.
        Assert.Equal(2, Blasts(eParticle.ExplosionRocketLauncher).Count);
    }
}
