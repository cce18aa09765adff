using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>The rifle's bullet. It chooses the most dangerous target in a cone ahead, and the next bullet prefers the same one.</summary>
public sealed class BulletAlternateRifleGun : StraightBullet
{
    /// <summary>The factor by which the cone is wider for the previous target, which is kept until it is this many metres ahead.</summary>
    private const float PreviousTargetWidening = 1.5f, PreviousTargetDistance = 10;
    private const float StrayHeight = 1, StrayReach = 500;

    /// <summary>The cone begins behind the vehicle, so that it already has some width beside the bonnet.</summary>
    private static readonly Vector3 apex = new(0, 0, -30), horizon = new(0, 0, 11_000);

    // Shared by all bullets: only one picks a target at a time.
    private static readonly List<RoadObject> explosives = new(64), zombies = new(128), candidates = new(128);

    /// <summary>Half the width of the cone, in degrees.</summary>
    public float angle = 10;
    public float range = 100;

    /// <summary>Whether a bullet without a target damages the barrier that it hits.</summary>
    public bool canDamageBarrier;
    public WeaponAlternateRifleGun weapon = null!;

    /// <summary>A developer's target for <see cref="ComputeAngle"/>.</summary>
    public Node? tmpTarget;

    private Vector3 aim;

    public void Init(Vector3 position, Quaternion rotation, WeaponAlternateRifleGun firing)
    {
        Launch(position, rotation);
        (weapon, damage, aim) = (firing, firing.Damage, Node.Forward);
        var target = firing.PreviousTarget = GetTarget(firing.PreviousTarget);
        var arrival = target?.Node.Position ?? position + horizon;
        firing.look?.Face(arrival);
        FireBullet(firing, target, arrival, isBent: target != null, WeaponLook.Chest);
    }

    public RoadObject? GetTarget(RoadObject? priority)
    {
        if (IsStillInReach(priority)) return priority;
        SortRoadObjectsByDistance(FindExplosiveTargets(range, Node.Forward, angle));
        SortRoadObjectsByDistance(FindZombieTargets(range, Node.Forward, angle));
        candidates.Clear();
        Targets.Move(zombies, candidates, zombie_fat);
        Targets.Move(zombies, candidates, zombie_striker);
        Targets.Move(zombies, candidates, zombie_jumper);
        candidates.AddRange(explosives);
        candidates.AddRange(zombies);
        foreach (var candidate in candidates)
            if (candidate.health > 0 && !IsRiding(candidate) && IsInSight(candidate, Node.Position)) return candidate;
        return null;
    }

    /// <summary>A zombie on the bonnet is immune to bullets; as the nearest target it would waste the whole magazine.</summary>
    private static bool IsRiding(RoadObject candidate) => candidate is RoadObject_ZombieNormal { hangingState: >= 0 };

    private bool IsStillInReach(RoadObject? previous)
    {
        if (previous is not { isActive: true } || previous.Node.Position.Z - Node.Position.Z <= PreviousTargetDistance) return false;
        candidates.Clear();
        candidates.Add(previous);
        FilterTargetsByRangeAndDirection(candidates, range, Node.Forward, angle * PreviousTargetWidening);
        return candidates.Count > 0;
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

    public void FilterTargetsByRangeAndDirection(List<RoadObject> list, float range, Vector3 direction, float angle) =>
        Targets.KeepInCone(list, Node.Position, range, Node.Position + apex, direction, angle);

    public void SortRoadObjectsByDistance(List<RoadObject> list) => Targets.SortByDistance(list, Node.Position);

    protected override void ArriveAt(RoadObject target) => Strike(target, damage);

    protected override void ArriveAtNothing()
    {
        var origin = start with { Y = StrayHeight };
        if (!PhysicsWorld.Current.Raycast(origin, aim, StrayReach, blockMask, out var hit) || hit.Distance > FullWay) return;
        var struck = hit.Node.Get<RoadObject>();
        weapon.MakeHitParticle(struck, hit.Point);
        if (canDamageBarrier && struck is RoadObject_Barrier) struck.OnHitByBullet(damage);
    }

    /// <summary>A developer's tool for tuning the cone.</summary>
    public void ComputeAngle()
    {
        if (tmpTarget != null) Debug.Log("Angle: " + Targets.GroundAngle(V3.forward, tmpTarget.Position - Node.Position));
    }
}
