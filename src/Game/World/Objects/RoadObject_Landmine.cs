using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Explodes by itself shortly after the vehicle has come near, or at once when something touches it.
/// Bullets disable it without an explosion.
/// </summary>
public sealed class RoadObject_Landmine : RoadObject
{
    private const float TimeAfterArming = 0.9f;
    private const float BlastBesides = 7, BlastAlong = 15;
    private static readonly Vector3 blastPlace = new(0, 2, 0);

    public float explosionForce = 15, explosionRadius = 15;

    /// <summary>The default clip shows that the mine is armed.</summary>
    public AnimationPlayer? anim;
    public LmUpdater? lmUpdater;

    private double armsAt, explodesAt;

    public override void Activate()
    {
        base.Activate();
        (armsAt, explodesAt) = (double.PositiveInfinity, double.PositiveInfinity);
        // The mine may still be in its armed pose from its last use.
        anim?.Play("rest");
        lmUpdater?.SetLM(true);
    }

    public override void OnSpotted()
    {
        base.OnSpotted();
        PlayExplode();
    }

    /// <summary>Starts the timer: the mine arms, and then explodes whether or not anything has touched it.</summary>
    public void PlayExplode() => (armsAt, explodesAt) = (Clock.Time + Rng.Game.Range(0.05f, 0.2f), double.PositiveInfinity);

    public override void UpdateObject()
    {
        base.UpdateObject();
        if (Clock.Time >= armsAt)
        {
            anim?.Play();
            float shown = anim?[anim.Default]?.Length ?? 0;
            (armsAt, explodesAt) = (double.PositiveInfinity, Clock.Time + shown + TimeAfterArming);
        }
        if (Clock.Time >= explodesAt) Explode();
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive || oType is eCollisionObject.striker or eCollisionObject.standingObject or eCollisionObject.explosion_force) return;
        if (oType == eCollisionObject.vehicle) GameLogic.Instance?.vehicle?.OnCollideRoadObject(type);
        Explode();
    }

    public override void OnHitByBullet(float damage)
    {
        if (isActive) DoDamage(damage);
    }

    public void Explode()
    {
        // OnCollideRoadObject may have ended the run and despawned this object.
        if (!isActive) return;
        var place = Node.Position;
        RoadObject_Barrel.Blast(place, explosionRadius, explosionForce);
        RoadObjectGenerator.Instance?.ExplodeObjectsInRadius(place, explosionRadius, explosionForce, isConstant: true, asShoot: false);
        ParticleManager.Instance?.MakeParticle(eParticle.BarrelExplosion, place + blastPlace, Quaternion.Identity);
        if (GameLogic.Instance?.vehicle is { } vehicle)
        {
            var way = vehicle.Node.Position - place;
            if (DEBUG_Game.IsDebugEnabled()) Debug.Log($"dist - {way}");
            bool isClose = MathF.Abs(way.X) < BlastBesides && way.Length() < BlastAlong;
            if (isClose) vehicle.OnCollideRoadObject(eRoadObjectType.landmine);
        }
        Deactivate();
    }

    public override void OnExploded(Vector3 dir, float force, bool asShoot) { }
}
