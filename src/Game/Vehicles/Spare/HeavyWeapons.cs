using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Base of cannon, cluster launcher and microwave gun, which neither aim nor reload. The catalogue sells none of them.</summary>
public abstract class HeavyWeapon<T> : Weapon where T : Bullet
{
    public override void Init()
    {
        base.Init();
        FillBulletPool();
    }

    public override void Step()
    {
        if (!IsShotDue || TakeBullet<T>() is not { } bullet) return;
        lastFireTime = Clock.Time;
        Shoot(bullet);
    }

    protected abstract void Shoot(T bullet);
}

/// <summary>A heavy weapon whose muzzle burns for as long as the trigger is held.</summary>
public abstract class FlamingWeapon<T> : HeavyWeapon<T> where T : Bullet
{
    public override bool PullTrigger()
    {
        if (!base.PullTrigger()) return false;
        muzzleFlash?.Play();
        return true;
    }

    public override void ReleaseTrigger()
    {
        base.ReleaseTrigger();
        Silence();
    }
}

/// <summary>A cannon whose shells explode at the aim point, without a flight.</summary>
public sealed class WeaponCannon : HeavyWeapon<BulletCannon>
{
    public override bool PullTrigger()
    {
        base.PullTrigger();
        return true;
    }

    protected override void Shoot(BulletCannon shell)
    {
        shell.Init(bulletPos.Position, bulletPos.Rotation);
        currentAmmoInMagazine--;
        muzzleFlash?.Play();
    }
}

/// <summary>Drops missiles on random points of the road ahead.</summary>
public sealed class WeaponClusterMissileLauncher : FlamingWeapon<BulletClusterMissileLauncher>
{
    private const int HalfWidth = 25;
    private const float Sky = 1000;

    public float minRange = 20, maxRange = 75;
    public int roadLayer = 1 << GameLayers.Road;

    protected override void Shoot(BulletClusterMissileLauncher missile)
    {
        var above = new Vector3(Rng.Game.Range(-HalfWidth, HalfWidth), Sky, Node.Position.Z + Rng.Game.Range(minRange, maxRange));
        var destination = PhysicsWorld.Current.Raycast(above, V3.down, float.PositiveInfinity, roadLayer, out var hit)
            ? hit.Point
            : Node.Position + V3.forward * Rng.Game.Range(minRange, maxRange);
        missile.Init(bulletPos.Position, destination);
        if (--currentAmmoInMagazine <= 0) ReleaseTrigger();
    }
}

/// <summary>Fires balls of heat that grow around the vehicle.</summary>
public sealed class WeaponMicrowaveGun : FlamingWeapon<BulletMicrowaveGun>
{
    protected override void Shoot(BulletMicrowaveGun burst)
    {
        burst.Init(this);
        burst.Node.Position = bulletPos.Position;
        currentAmmoInMagazine--;
        GameLogic.Instance?.hud?.SetWeaponProgress((float)currentAmmoInMagazine / currentMagazineSize, isShooting, magazines, force: false);
        muzzleFlash?.Play();
    }
}
