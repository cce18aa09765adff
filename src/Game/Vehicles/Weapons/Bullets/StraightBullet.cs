using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A bullet whose target is decided when it is fired; it hits nothing on the way.</summary>
public abstract class StraightBullet : Bullet, IStep
{
    /// <summary>A flight of this many metres or more takes the whole <see cref="Bullet.lifeTime"/>.</summary>
    protected const float FullWay = 100;
    private const float Impulse = 1500;

    public float damage = 40;

    /// <summary>The layers that block the line of sight, and stop a rifle's bullet that has no target.</summary>
    public int blockMask;
    public Tracer? tracer;

    protected Vector3 start;

    /// <summary>The point of arrival on the real, straight road.</summary>
    protected Vector3 hitPos;

    private RoadObject? ro;
    private int targetActivation;
    private float t, flightTime;
    private bool followsBend;
    private WeaponLook? look;

    /// <summary>The tracer's offset from the bullet at the start and at the end of the flight.</summary>
    private Vector3 streakFrom, streakTo;

    /// <param name="isBent">Whether to apply the road's bend to the arrival point.</param>
    /// <param name="rise">The tracer's offset from the arrival point.</param>
    protected void FireBullet(Weapon weapon, RoadObject? target, Vector3 arrival, bool isBent, Vector3 rise = default)
    {
        (start, hitPos, t, followsBend) = (Node.Position, arrival, 0, isBent);
        (ro, targetActivation) = (target, target?.Activation ?? 0);
        float way = Vector3.Distance(start, arrival);
        flightTime = lifeTime * Math.Clamp(way / FullWay, 0, 1);
        if (way > 0) Node.LookAt(End);
        look = weapon.look;
        var muzzle = look?.Flash ?? weapon.Node;
        tracer?.Muzzle = muzzle;
        // A tracer without a target is shortened: flying to the horizon, it would be gone after one frame.
        (streakFrom, streakTo) = (muzzle.Position - start, target == null ? Targets.Toward(start, arrival) * (FullWay - way) : rise);
        streakTo += new Vector3(Rng.Effects.InDisc() * (tracer?.Scatter ?? 0), 0);
        if (Camera.Main == null) Finish();
        else Step();
    }

    /// <summary>Recomputed every frame: the camera comes 20 m nearer during a flight, and the bend looks smaller from there.</summary>
    private Vector3 End => followsBend && Camera.Main is { } camera ? Bend.Apply(hitPos, camera.Node.Position.Z) : hitPos;

    public void Step()
    {
        if (t < 1 && flightTime > 0)
        {
            Node.Position = Vector3.Lerp(start, End, t);
            tracer?.Head = Node.Position + Vector3.Lerp(streakFrom, streakTo, t);
            t += Clock.Delta / flightTime;
            return;
        }
        Node.Position = End;
        if (ro == null) ArriveAtNothing();
        // The target may have been pooled and respawned far ahead meanwhile.
        else if (ro.IsAlive && ro.Activation == targetActivation) ArriveAt(ro);
        Finish();
    }

    /// <summary>Tests the line along the barrel, not to the candidate: an obstacle in the way hides everything behind it.</summary>
    protected bool IsInSight(RoadObject candidate, Vector3 muzzle)
    {
        float distance = Vector3.Distance(muzzle, candidate.Node.Position);
        return !PhysicsWorld.Current.Raycast(muzzle, Node.Forward, distance, blockMask, out var hit) || hit.Node == candidate.Node;
    }

    protected abstract void ArriveAt(RoadObject target);

    protected virtual void ArriveAtNothing() { }

    protected void Strike(RoadObject target, float dealt)
    {
        if (target.isActive) look?.ShowImpact(hitPos + streakTo);
        target.OnHitByBullet(dealt);
        Targets.PushIfDead(target, V3.forward * Impulse);
    }
}
