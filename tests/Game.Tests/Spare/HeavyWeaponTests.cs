/*
 * Fires the cannon, the cluster missile launcher and the microwave gun at things placed around the
 * car, and tries the special weapon on a bent road. The first three go through Mount, which builds
 * the weapon by hand beside the rifle, gives it one bullet and pulls the trigger, so each test
 * starts with a shot under way. Simulated time then passes, and the tests look at explosions,
 * health or positions.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.ePartType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>The weapons that nobody sells, and the special one.</summary>
public sealed class HeavyWeaponTests : WeaponFixture
{
    public HeavyWeaponTests() => HeavyTemplates.Register();

    /// <summary>Mounts a weapon beside the rifle on the roof, with the rifle's upgrades.</summary>
    private T Mount<T, TBullet>() where T : Weapon, new()
    {
        var rifle = Arm<Weapon>(weapon_rifle);
        var node = new Node("Heavy", rifle.Node);
        // The bullet's template is looked up by the type's name, and the bullet is switched off as
        // it is created, so it waits in the pool until the shot.
        var first = Templates.Create(typeof(TBullet).Name, node, static bullet => bullet.SetActive(false))!.Get<Bullet>()!;
        var weapon = node.Add(new T
        {
            magazineSize = 1,
            magazines = 1,
            saveData = rifle.saveData,
            bulletPos = new Node("Mouth", node),
            bulletPool = [first]
        });
        weapon.Init();
        Assert.True(weapon.PullTrigger());
        return weapon;
    }

    [Theory]
    [InlineData(40, 39.5f)]
    [InlineData(120, 75)]
    public void A_cannon_shell_explodes_at_once_on_the_first_thing_in_its_range(float ahead, float expected)
    {
        var cannon = Mount<WeaponCannon, BulletCannon>();
        // The cannon rests while the barrel is placed, so its target is already there in the
        // single frame that follows.
        cannon.Enabled = false;
        Stand(barrel, 0, ahead);
        cannon.Enabled = true;
        Seconds(FrameTime);
        // A barrel 40 ahead is hit at about 39.5. One at 120 is out of reach, and the shell bursts
        // at 75 instead.
        Assert.Equal(expected, Assert.Single(Blasts(eParticle.Explosion)).Node.Position.Z - Car.Node.Position.Z, 1f);
        Assert.True(cannon.isShooting && cannon.PullTrigger());
    }

    [Fact]
    public void A_cluster_missile_is_highest_after_one_second_and_lands_after_two()
    {
        var launcher = Mount<WeaponClusterMissileLauncher, BulletClusterMissileLauncher>();
        Seconds(1 + FrameTime);
        Assert.False(launcher.isShooting);
        // One second into the flight the missile should be near 15.625, give or take 0.3.
        Assert.Equal(15 + 1.25f / 2, launcher.bulletPool[0].Node.Position.Y, 0.3f);
        Seconds(1 + FrameTime);
        var landed = Assert.Single(Blasts(eParticle.Explosion)).Node.Position;
        Assert.Equal(0, landed.Y, 0.01f);
        Assert.InRange(landed.Z - launcher.Node.Position.Z, 20, 75);
    }

    [Fact]
    public void A_microwave_burst_grows_over_zombies_but_spares_crushers()
    {
        var burst = Mount<WeaponMicrowaveGun, BulletMicrowaveGun>().bulletPool[0];
        RoadObject[] around = [Stand(zombie_normal, -4, 0), Stand(zombie_normal, -8, 0), Stand(zombie_fat, 4, 0), Stand(barrel, 0, -4.5f)];
        Seconds(2);
        // Only the normal zombie at distance 4 is hurt: the one at 8 is too far away, while the
        // fat zombie and the barrel are spared although they stand about as near as the first.
        Assert.Equal([around[0]], around.Where(IsHurt));
        Assert.InRange(1e6f - around[0].health, 40, 60);
        Assert.Equal((false, 10), (burst.Node.ActiveSelf, burst.Node.LocalScale.X));
    }

    [Fact]
    public void The_special_weapon_slows_the_world_and_destroys_what_is_tapped_on_the_bent_road()
    {
        Arm<Weapon>(weapon_rifle);
        RoadObject[] things = [Stand(zombie_normal, -3, 50), Stand(barrel, 3, 200), Stand(zombie_fat, -7, 30)];
        // With the road bent, a thing is drawn away from its real position, which is why Tap has
        // to bend the point before projecting it.
        Run.roadGenerator!.roadCurve1 = Run.roadGenerator.roadCurve2 = RoadControll.Instance!.Direction = new Vector4(8, 1, 0, 0);
        Assert.NotNull(CGame.Instance!.storage!.specialWeapon);
        Templates.Create(nameof(SpecialWeapon));
        double begun = Clock.RealTime;
        Assert.Equal((0.1f, 0.002f), (Clock.Scale, MathF.Round(Clock.FixedStep, 5)));
        Seconds(1.8f);
        // After 1.8 seconds the weapon does not take taps yet. After 2.1 it does, but the fat
        // zombie is still not hurt by one.
        Tap(things[0]);
        Assert.DoesNotContain(things, IsHurt);
        Seconds(0.3f);
        Tap(things[2]);
        Assert.DoesNotContain(things, IsHurt);
        Tap(things[0]);
        Tap(things[1]);
        Assert.Equal((false, false), (things[0].isActive, things[1].isActive));

        Until(static () => Clock.Scale > 0.1f, 6);
        // Measured in real time, because game time runs at a tenth of its speed until then.
        Assert.Equal(7, Clock.RealTime - begun, 0.1);
        Until(static () => Clock.Scale == 1, 2);
        Assert.Equal(Clock.NormalFixedStep, Clock.FixedStep);

        // Aims 0.7 above the thing's position, bends that point as seen from the camera and clicks
        // the pixel where it appears.
        static void Tap(RoadObject thing) =>
            Click(Camera.Main!.WorldToScreen(Bend.Apply(thing.Node.Position + V3.up * 0.7f, Camera.Main.Node.Position.Z)).AsVector2());
    }
}
