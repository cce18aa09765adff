using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The minigun's bullet. It hits the first object in a lane straight ahead; an empty lane is widened up to twice. A near crusher comes first.
/// </summary>
public sealed class BulletDumbMachineGunOptimized : StraightBullet
{
    private const int Attempts = 3;
    private const float Widening = 1.5f, Reach = 350, CrusherReach = 100;

    /// <summary>The lane begins beyond the bonnet.</summary>
    private static readonly Vector3 ahead = new(0, 0, 8);

    // Shared by all bullets: only one picks a target at a time.
    private static readonly List<RoadObject> zombies = new(128);

    public readonly record struct CanHurtObject(string name, RoadObject.eRoadObjectType type, bool canHurt);

    public float bulletRadius = 1.5f;

    /// <summary>The layer mask of each of the three attempts.</summary>
    public int[] hitMask = [];
    public WeaponDumbMachineGun weapon = null!;

    /// <summary>Kinds of objects without a row take no damage.</summary>
    public List<CanHurtObject> canHurt = [];

    /// <summary>One row for each kind of road object.</summary>
    public static List<CanHurtObject> MakeRows(Func<RoadObject.eRoadObjectType, bool> canHurt) =>
    [
        .. Enum.GetValues<RoadObject.eRoadObjectType>()
            .Select(type => new CanHurtObject(type.ToString(), type, canHurt(type)))
            .Where(static row => !row.name.StartsWith("MIN_") && !row.name.StartsWith("MAX_")),
    ];

    public void Init(Vector3 position, Quaternion rotation, WeaponDumbMachineGun firing)
    {
        Launch(firing.Node.Position, rotation);
        (weapon, damage) = (firing, firing.Damage);
        if (FindCrusher(position) is { } crusher)
        {
            FireBullet(firing, crusher, crusher.Node.Position, isBent: true, WeaponLook.Chest);
            return;
        }
        for (int i = 0; i < Attempts; i++)
        {
            if (!PhysicsWorld.Current.SphereCast(position + ahead, bulletRadius + Widening * i, Node.Forward,
                Reach, hitMask[i], out var hit))
                continue;
            if (hit.Node.Get<RoadObject>() is not { } target) break;
            FireBullet(firing, target, hit.Point, isBent: true);
            return;
        }
        FireBullet(firing, null, Node.Position + Node.Forward * FullWay, isBent: true);
    }

    /// <summary>
    /// Crushers come first, as for the other guns: they stand at the road's edge, and whoever walks in front would catch the whole magazine.
    /// </summary>
    private RoadObject? FindCrusher(Vector3 muzzle)
    {
        float lane = bulletRadius + Widening * (Attempts - 1);
        foreach (var zombie in Targets.SpottedZombies(zombies))
        {
            if (zombie is not RoadObject_ZombieFat { health: > 0 }) continue;
            var way = zombie.Node.Position - muzzle;
            if (MathF.Abs(way.X) < lane && way.Z > ahead.Z && way.Z < CrusherReach && IsInSight(zombie, muzzle)) return zombie;
        }
        return null;
    }

    protected override void ArriveAt(RoadObject target)
    {
        Strike(target, MayHurt(target.type) ? damage : 0);
        if (Vector3.Distance(start, hitPos) < FullWay) weapon.MakeHitParticle(target, hitPos);
    }

    private bool MayHurt(RoadObject.eRoadObjectType type)
    {
        foreach (var row in canHurt)
            if (row.type == type) return row.canHurt;
        return false;
    }
}
