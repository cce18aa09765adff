using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Classifies contacts, bullets and explosions into a few kinds of hits.
public partial class RoadObject
{
    public enum eCollisionObject
    {
        /// <summary>Any other body at a moderate speed.</summary>
        defaultObject = 0,
        vehicle = 1,
        striker = 2,

        /// <summary>A static collider, or a body that hardly moves.</summary>
        standingObject = 3,

        /// <summary>The push of an explosion.</summary>
        explosion_force = 4,
        bullet = 5,

        /// <summary>A moving ragdoll or limb.</summary>
        zombie = 6,

        /// <summary>Any other fast body.</summary>
        moving_car = 7,
        fatzombie = 8,

        /// <summary>A zombie on its feet.</summary>
        zombieNormal = 9,

        // Parts of the vehicle
        MIN_PART = 10,
        part_slicer = 11,
        MAX_PART = 12,
    }

    private const float Standing = 2, Fast = 10;

    /// <summary>Physics callback for a solid contact.</summary>
    public virtual void OnContact(in Contact contact)
    {
        var other = contact.Other.Node;
        if (other.Layer != GameLayers.Road && other.Tag != "Bullet") OnCollided(contact.Other, contact.Point);
    }

    /// <summary>Physics callback for an overlap in which either collider is a trigger.</summary>
    public virtual void OnTriggerEnter(Collider own, Collider other)
    {
        var node = other.Node;
        if (node.Layer != GameLayers.Road && node.Layer != GameLayers.Deadline && node.Tag != "Bullet") OnCollided(other, Node.Position);
    }

    /// <summary>
    /// Classifies a contact and passes it to <see cref="OnHit"/>. Until it is spotted, an object reacts only to strikers.
    /// </summary>
    public virtual void OnCollided(Collider other, Vector3 collisionPoint)
    {
        if (!isActive || other.Node.Layer == GameLayers.ZombieStrikerAnimCollider) return;
        var kind = Classify(other);
        if (isSpotted || kind == eCollisionObject.striker || type == eRoadObjectType.zombie_striker) OnHit(kind, collisionPoint);
    }

    private static eCollisionObject Classify(Collider other)
    {
        switch (other.Node.Tag)
        {
            case "Striker": return eCollisionObject.striker;
            case "FatZombie": return eCollisionObject.fatzombie;
            case "Vehicle" or "Vehicle_RO" or "CarTip": return eCollisionObject.vehicle;
            case "Slicer": return eCollisionObject.part_slicer;
            case "Zombie": return eCollisionObject.zombieNormal;
        }
        if (other.Body is not { } moving) return eCollisionObject.standingObject;
        // The contact itself has already changed the speed of a free body.
        float speed = (moving.Kind == BodyKind.Dynamic ? moving.VelocityBefore : moving.Velocity).Length();
        if (speed < Standing) return eCollisionObject.standingObject;
        if (other.Node.Layer is GameLayers.Zombie or GameLayers.Ragdoll) return eCollisionObject.zombie;
        return speed > Fast ? eCollisionObject.moving_car : eCollisionObject.defaultObject;
    }

    public virtual void OnHit(eCollisionObject oType, Vector3 hitPosition) => MarkHit(oType == eCollisionObject.vehicle);

    protected void MarkHit(bool withVehicle)
    {
        if (!isActive) return;
        isHit = true;
        isHitWithVehicle |= withVehicle;
    }

    public virtual void OnHitByBullet(float damage)
    {
        if (isActive && type != eRoadObjectType.powerup_coin) DoDamage(damage);
    }

    /// <summary>Called when an aimed shot has hit the zone that <see cref="IsCriticalHit"/> tests.</summary>
    public virtual void OnCriticalHit(float damage)
    {
        if (isActive) OnHitByBullet(damage);
    }

    /// <param name="asShoot">True to destroy the object as a bullet would, instead of pushing it. No blast does.</param>
    public virtual void OnExploded(Vector3 dir, float force, bool asShoot)
    {
        if (asShoot) OnHitByBullet(float.MaxValue);
        else OnHit(eCollisionObject.explosion_force, Node.Position);
    }

    public virtual void DoDamage(float damage)
    {
        // Less health than this is a rounding error, which must not keep a grabber alive.
        const float LeastHealth = 0.001f;
        lastDamageTime = (float)Clock.Time;
        health -= damage / ((ModeOfRun()?.zombieHP ?? 0) + 1);
        if (health < LeastHealth) health = 0;
        ShowHealth();
        if (health <= 0) isHit = true;
    }

    /// <summary>The game mode whose zombieHP factor applies to every road object.</summary>
    private static GameMode? ModeOfRun() => MissionSystem.Selected;

    /// <summary>Throws the object off the road to its own side; pushed along in front of the vehicle it would block the view.</summary>
    protected void Sweep(Vehicle vehicle)
    {
        if (body == null) return;
        float speed = vehicle.vehiclePhysics.currentSpeed, aside = Node.Position.X - vehicle.Node.Position.X;
        float side = MathF.Abs(aside) > 0.2f ? MathF.Sign(aside) : AnySide();
        // Heavy objects fly lower and less far.
        float ease = Math.Clamp(1500 / body.Mass, 0.45f, 1);
        body.Velocity = new Vector3(side * Rng.Game.Range(0.16f, 0.26f), Rng.Game.Range(0.08f, 0.15f), Rng.Game.Range(0.85f, 1.1f))
            * (speed * ease);
        body.AngularVelocity = new Vector3(Rng.Game.Range(1f, 4f), side * Rng.Game.Range(2f, 5f), -side * Rng.Game.Range(1f, 4f)) * ease;
    }

    protected static float AnySide() => Rng.Game.Value >= 0.5f ? 1 : -1;

    /// <summary>Something heavy lands on the road: a thud, cracks, and dust in the colour of the landscape.</summary>
    protected static void ShowImpact(Vector3 place)
    {
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Crusher_Ground_01, place, 3, 1);
        ParticleManager.Instance?.MakeParticle(Cracks(place.Z), place with { Y = 0 }, Quaternion.Identity);
    }

    private static eParticle Cracks(float z) => GameLogic.Instance?.roadGenerator?.GetRoad(z)?.ID switch
    {
        >= Road.eID.desert1 and <= Road.eID.desertToUrban_Night => eParticle.Crusher_RoadCracks_Desert,
        >= Road.eID.urban1 and <= Road.eID.urban4_Fog => eParticle.Crusher_RoadCracks_City,
        _ => eParticle.Crusher_RoadCracks_Forest,
    };

    // ---- reports to missions and achievements; the three levels of an achievement advance together ----

    protected static void Report(Mission.eType happened) => MissionSystem.OnEvent(happened, 1, isAddition: true, checkDistanceReach: false);

    internal static void AddAchievement(eAchievement level1) => GameLogic.Instance?.AddToFamily(level1);
}
