using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>
/// A parked car with a weapon on its roof and three magazines, on a stage whose zombies are no tougher than their templates say.
/// </summary>
public abstract class WeaponFixture : ZombieFixture
{
    protected static Weapon Gun => Car.GetEquipedWeapon()!;

    protected static List<PoolObject> Blasts(eParticle kind) => ParticleManager.Instance!.pools[(int)kind]!.actived_objects;

    protected T Arm<T>(ePartType type) where T : Weapon
    {
        User.AddWeapon(type);
        User.SelectedWeapon = type;
        User.SetAmmo(type, 3);
        Park();
        Run.gameMode!.zombieHP = 0;
        Car.Node.Rotation = Car.vehicleModel.body!.LocalRotation = Quaternion.Identity;
        // The camera catches up with the car.
        Seconds(1);
        return (T)Gun;
    }

    /// <summary>Puts an object on the road that never moves, and outlasts the test unless it is given less health.</summary>
    protected static RoadObject Stand(RoadObject.eRoadObjectType type, float x, float ahead, float health = 1e6f)
    {
        // Some zombies lie on the road, where a shot at a standing one passes over them.
        Run.gameMode!.IsLayZombieEnabled = false;
        var thing = Place<RoadObject>(x, ahead, type);
        thing.health = health;
        if (thing is RoadObject_ZombieNormal zombie) (zombie.willAttack, zombie.speed) = (false, 0);
        thing.Node.Position = Car.Node.Position with { Y = 0 } + new Vector3(x, 0, ahead);
        return thing;
    }

    protected static bool IsHurt(RoadObject thing) => !thing.isActive || thing.health < 1e6f;

    /// <summary>Fires one shot, and returns its bullet, if any.</summary>
    protected static Bullet? FireOnce()
    {
        var bullet = Gun.GetBulletFromPool();
        (Gun.cooldown, Gun.lastFireTime, Gun.magazines) = (0, double.MinValue, 3);
        Assert.True(Gun.PullTrigger());
        Seconds(FrameTime);
        Gun.ReleaseTrigger();
        return bullet;
    }

    protected static void Click(Vector2 pixel)
    {
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, pixel));
        Seconds(FrameTime);
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, pixel));
        Seconds(FrameTime);
    }
}
