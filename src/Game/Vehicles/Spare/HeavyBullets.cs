using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A bullet whose explosion pushes everything around it.</summary>
public abstract class BlastBullet : Bullet
{
    public float explRadius = 100;

    protected void Explode(Vector3 place, float force)
    {
        ParticleManager.Instance?.MakeParticle(eParticle.Explosion, place, Quaternion.Identity);
        RoadObjectGenerator.Instance?.ExplodeObjectsInRadius(place, explRadius, force, isConstant: false, asShoot: false);
        Finish();
    }
}

/// <summary>Explodes at once, on the first object in its way or at the end of its range.</summary>
public sealed class BulletCannon : BlastBullet
{
    public float explForce = 25, maxRange = 75;
    public int hitMask;

    public void Init(Vector3 position, Quaternion rotation)
    {
        Launch(position, rotation);
        bool isHit = PhysicsWorld.Current.SphereCast(position, 1, Node.Forward, maxRange, hitMask, out var hit);
        Explode(isHit ? hit.Point : position + Node.Forward * maxRange, explForce);
    }
}

/// <summary>Climbs for half its lifetime, and falls on its destination.</summary>
public sealed class BulletClusterMissileLauncher : BlastBullet, IStep
{
    private const float Force = 20;

    public float flightAltitude = 15;

    private Vector3 start, destination;
    private float t;

    public void Init(Vector3 position, Vector3 target)
    {
        Launch(position, Node.Rotation);
        (start, destination, t) = (position, target, 0);
        Step();
    }

    public void Step()
    {
        if (t >= lifeTime)
        {
            Node.Position = destination;
            Explode(destination, Force);
            return;
        }
        float share = t / lifeTime;
        Node.Position = Vector3.Lerp(start, destination, share) + V3.up * float.Lerp(flightAltitude, 0, MathF.Abs(share - 0.5f) * 2);
        t += Clock.Delta;
    }
}

/// <summary>A ball that grows and fades, and damages every zombie that it touches, except crushers.</summary>
public sealed class BulletMicrowaveGun : Bullet, IFixedStep
{
    public static readonly ValueName Tint = "_TintColor";

    /// <summary>The diameter in metres.</summary>
    public float minScale = 0.2f, maxScale = 10;
    public float damage = 10_000;

    private List<Collider> inside = [], before = [];
    private float t;

    public void Init(WeaponMicrowaveGun weapon)
    {
        (damage, t) = (weapon.Damage, 0);
        inside.Clear();
        Grow();
    }

    /// <summary>Uses an overlap query: a trigger would be rebuilt for each size, and report every zombie as entering again.</summary>
    public void FixedStep()
    {
        Grow();
        (before, inside) = (inside, before);
        inside.Clear();
        PhysicsWorld.Current.FindInSphere(Node.Position, Node.LocalScale.X / 2, 1 << GameLayers.Zombie, inside);
        foreach (var other in inside)
            if (!before.Contains(other)) OnColliderEnter(other);
        if (t >= lifeTime) Finish();
    }

    private void Grow()
    {
        t += Clock.FixedStep;
        float share = MathF.Min(t / lifeTime, 1);
        if (Node.Get<Drawable>()?.Material is { } shared) shared.Set(Tint, shared.GetColor(Tint).WithAlpha(1 - share));
        Node.LocalScale = new Vector3(float.Lerp(minScale, maxScale, share));
    }

    private void OnColliderEnter(Collider other)
    {
        if (other.Node.Get<RoadObject>() is (RoadObject_ZombieNormal or RoadObject_ZombieStriker) and var zombie) Hit(zombie);
    }

    public void Hit(RoadObject target) => target.OnHitByBullet(damage);
}
