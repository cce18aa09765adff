using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>
/// The shotgun. It has no bullets: each blast instantly hits several targets in a cone, the most dangerous first, and then the barriers
/// straight ahead.
/// </summary>
public sealed class WeaponShotgun : Gun
{
    private const float Impulse = 100_000, RayLength = 100, RaySpread = 3;

    /// <summary>A crusher is as broad as several zombies, and catches as much of a blast. Few blasts reach it before it leaps.</summary>
    private const float CrusherShare = 4;

    public int maxTargets = 5, range = 100;

    /// <summary>The layers hit by the three rays that find barriers and cars.</summary>
    public int obstacleLayerMask;

    private readonly List<RoadObject> explosives = new(64), zombies = new(128);

    protected override float HitParticleTime => 1;

    protected override void FillBulletPool() { }

    public override void Step()
    {
        // F fires without waiting for the reload, so it works only for developers.
        if (!isShooting && DEBUG_Game.IsDebugEnabled() && Input.WentDown(Key.F)) PullTrigger();
        if (isShooting)
        {
            if (IsShotDue) Shoot();
            DrainGauge();
        }
        AimAhead(rotationRoot);
        Reload();
    }

    public void Shoot()
    {
        voice?.Play(SoundManager.eSoundClip3D.fx_Game_Weapon_Shotgun_01, 3);
        lastFireTime = Clock.Time;
        muzzleFlash?.Play();
        look?.Kick();
        var targets = ChooseTargets();
        for (int i = 0; i < maxTargets && i < targets.Count; i++) Hit(targets[i]);
        HitObstacles();
        SpendRound();
    }

    /// <summary>Explosives, then crushers, then all other zombies; each group nearest first.</summary>
    private List<RoadObject> ChooseTargets()
    {
        var targets = FindExplosiveTargets(range, Node.Forward, angle);
        var others = FindZombieTargets(range, Node.Forward, angle);
        SortRoadObjectsByDistance(targets);
        SortRoadObjectsByDistance(others);
        Targets.Move(others, targets, zombie_fat, zombie_fat_2, zombie_fat_3);
        targets.AddRange(others);
        return targets;
    }

    private void Hit(RoadObject target)
    {
        // Read the position first: the hit may return the target to its pool, as an earlier barrel's blast may have done.
        var place = target.Node.Position;
        if (target.isActive) look?.SendPellets(place);
        target.OnHitByBullet(target is RoadObject_ZombieFat ? Damage * CrusherShare : Damage);
        Targets.PushIfDead(target, Targets.Toward(Node.Position, place) * Impulse);
    }

    /// <summary>Barriers and cars spark where the rays meet them. A near barrier catches all three, a far one less of the blast.</summary>
    private void HitObstacles()
    {
        // Like the other guns' bullets, the rays follow the barrels, which point down the road however the vehicle swerves.
        var (origin, ahead) = (Node.Position with { Y = BulletHeight }, (rotationRoot ?? Node).Forward);
        for (int side = -1; side <= 1; side++)
        {
            var direction = Vector3.Transform(ahead, Angles.ToRotation(0, side * RaySpread, 0));
            if (!PhysicsWorld.Current.Raycast(origin, direction, RayLength, obstacleLayerMask, out var hit)) continue;
            var struck = hit.Node.Get<RoadObject>();
            MakeHitParticle(struck, hit.Point);
            if (struck is RoadObject_Barrier) Hit(struck);
        }
    }

    /// <summary>The returned list is reused by the next call.</summary>
    public List<RoadObject> FindExplosiveTargets(float range, Vector3 direction, float angle)
    {
        FilterTargetsByRangeAndDirection(Targets.SpottedExplosives(explosives), range, direction, angle);
        return explosives;
    }

    /// <inheritdoc cref="FindExplosiveTargets"/>
    public List<RoadObject> FindZombieTargets(float range, Vector3 direction, float angle)
    {
        FilterTargetsByRangeAndDirection(Targets.SpottedZombies(zombies), range, direction, angle);
        return zombies;
    }

    public void SortRoadObjectsByDistance(List<RoadObject> list) => Targets.SortByDistance(list, Node.Position);

    public void FilterTargetsByRangeAndDirection(List<RoadObject> list, float range, Vector3 direction, float angle) =>
        Targets.KeepInCone(list, Node.Position, range, Node.Position, direction, angle);
}
