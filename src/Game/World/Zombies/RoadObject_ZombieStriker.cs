using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameDatas;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game;

/// <summary>
/// The striker: a burning zombie that charges straight at the vehicle and explodes, with everything around it, when they meet or when it
/// is shot. Other blasts don't set it off.
/// </summary>
public sealed class RoadObject_ZombieStriker : RoadObject, IStep
{
    private const float ShoutDistance = 60, ShoutChance = 0.7f;

    /// <summary>On turret stages a striker is slow enough to aim at, and its blast reaches only its neighbours.</summary>
    private const float TurretSpeed = 4, TurretSight = 76, TurretBlast = 10;

    /// <summary>Null for a striker that stands still and does not charge.</summary>
    public AnimationPlayer? actor;

    public float explosionForce = 30, explosionRadius = 80;

    /// <summary>Metres a second.</summary>
    public float speed = 40;
    public SoftShadow_Striker? shadow;
    public LmUpdater? lmUpdater;

    private bool shouted;

    public override void Activate()
    {
        base.Activate();
        Node.Euler = new Vector3(0, actor != null ? DownTheRoad : Rng.Game.Range(0f, 360f), 0);
        shouted = false;
        if (GameLogic.Instance?.gameMode is GMTurret) (speed, spotDistance, explosionRadius) = (TurretSpeed, TurretSight, TurretBlast);
        actor?.Play();
        lmUpdater?.SetLM(true);
    }

    /// <summary>The yaw at which the striker faces the player.</summary>
    private const float DownTheRoad = 180;

    public override void OnSpotted()
    {
        base.OnSpotted();
        if (actor != null) actor.Enabled = true;
        if (GameLogic.Instance is { hud: { } hud, gameMode.LevelMode: not GameMode.eLevelMode.challenge }) hud.PlayStrikerWarning();
    }

    public void Step()
    {
        if (!isActive) return;
        if (isSpotted && actor != null)
        {
            Node.Place(Node.Position - V3.forward * (speed * Clock.Delta), Angles.ToRotation(0, DownTheRoad, 0));
            shadow?.CalcShadow();
        }
        if (!shouted && GameLogic.Instance?.vehicle is { } vehicle
            && Vector3.DistanceSquared(vehicle.Node.Position, Node.Position) < ShoutDistance * ShoutDistance) Shout();
    }

    private void Shout()
    {
        shouted = true;
        if (!User.IsSoundEnabled || Rng.Effects.Value >= ShoutChance) return;
        if (SoundManager.Instance?.PlayRandom3D(fx_zombiestrikershouts_01, Node.Position, 4, 1) is { } shout) shout.Node.Parent = Node;
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive || oType is not (eCollisionObject.bullet or eCollisionObject.vehicle)) return;
        var victim = new Victim(this);
        victim.ReportSide();
        if (GameLogic.Instance?.vehicle is { } vehicle)
        {
            if (oType == eCollisionObject.vehicle) vehicle.OnCollideRoadObject(type);
            vehicle.vehiclePhysics.OnExplosion(victim.Place, explosionRadius, explosionForce);
        }
        if (oType == eCollisionObject.bullet)
        {
            victim.ReportKill();
            Victim.ReportShot();
        }
        else victim.ReportMark();
        // OnCollideRoadObject may have ended the run and despawned this object.
        if (!isActive) return;
        MarkHit(oType == eCollisionObject.vehicle);
        Explode(victim.Place);
        Victim.Count(Mission.eType.AvoidAllStrikers, -1);
    }

    private void Explode(Vector3 place)
    {
        ParticleManager.Instance?.MakeParticle(eParticle.StrikerExplosion, place, Quaternion.Identity);
        SoundManager.Instance?.PlayRandom3D(fx_Game_Explosion_Striker_01, place, 4, 1);
        CameraLogic.Instance?.OnExplosion(place);
        CameraBlood.instance?.PlayLotsOfBloodShot();
        RoadObjectGenerator.Instance?.ExplodeObjectsInRadius(place, explosionRadius, explosionForce, isConstant: true, asShoot: false);
        if (Node.Get<Figure>() is { } figure) FlyingLimbs.Instance?.Scatter(figure);
        if (actor != null) actor.Enabled = false;
        Deactivate();
    }

    public override void OnHitByBullet(float damage)
    {
        if (!isActive || health <= 0) return;
        var victim = new Victim(this);
        DoDamage(damage);
        if (!isHit) return;
        OnHit(eCollisionObject.bullet, victim.Place);
        victim.FillBeastBarByShot(GL_ADDBEASTMODE_SHOT_ZOMBI_STRIKER);
        Report(Mission.eType.ShootXStriker);
    }

    /// <summary>A blast doesn't explode the striker, but the next bullet then will, wherever it hits.</summary>
    public override void OnExploded(Vector3 dir, float force, bool asShoot)
    {
        if (!isActive || isHit) return;
        isHit = true;
        if (!asShoot) return;
        Report(Mission.eType.ShootXZombies);
        Report(Mission.eType.ShootXStriker);
    }

    /// <summary>Plays a flinch when the striker runs into something; it keeps running.</summary>
    public void OnHitAnimation(eCollisionObject oType)
    {
        const float Weight = 10;
        if (oType is eCollisionObject.defaultObject or eCollisionObject.standingObject) actor?.Blend("hit2", Weight);
        else if (oType == eCollisionObject.zombie) actor?.Blend("hit1", Weight);
    }
}

/// <summary>A trigger around a striker that makes it flinch when it runs into something. Other road objects ignore it.</summary>
public sealed class RoadObject_ZombieStriker_AnimCollider : Component, ITriggers
{
    private const float Standing = 2;

    public RoadObject_ZombieStriker striker = null!;

    public void OnTriggerEnter(Collider own, Collider other)
    {
        if (own.Node == Node) striker.OnHitAnimation(Classify(other));
    }

    private static RoadObject.eCollisionObject Classify(Collider other)
    {
        if (other.Node.Tag == "Vehicle") return RoadObject.eCollisionObject.vehicle;
        if (other.Node.Layer == GameLayers.Zombie) return RoadObject.eCollisionObject.zombie;
        return other.Body is { } body && body.Velocity.Length() < Standing
            ? RoadObject.eCollisionObject.standingObject
            : RoadObject.eCollisionObject.defaultObject;
    }
}
