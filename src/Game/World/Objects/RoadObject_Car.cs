/*
 * Lets a parked car be broken, swept aside, thrown or blasted, depending on what reaches it. OnHit
 * chooses between breaking usedModel and pushing the body, while OnExploded adds a blast and a
 * spin to the base reaction. Activate moves the shadow from the model to the spawner's node, and
 * Deactivate hands it back, resets the model and makes the body dynamic again.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A parked car, bus or truck. A fast vehicle that hits it on its nose or tail breaks it; otherwise it is pushed away.</summary>
public class RoadObject_Car : DroppedObject
{
    private const float BreakingSpeed = 50;
    private const float BlastForce = 2000, BlastTorque = 3000;

    public string[] cars = [];

    protected override string[] Models => cars;

    /// <summary>On turret stages cars stay frozen where they were placed, so that the path stays free.</summary>
    protected override bool Settles =>
        type == eRoadObjectType.explodable_car || GameLogic.Instance?.gameMode?.LevelMode != GameMode.eLevelMode.turret;

    public override void Init()
    {
        base.Init();
        usedModel.shadow?.Node.SetActive(false);
    }

    public override void Activate()
    {
        base.Activate();
        usedModel.SetColor();
        usedModel.lmUpdater?.SetLM(true);
        if (usedModel.shadow is not { } shadow) return;
        shadow.Node.SetActive(true);
        shadow.SetStart();
        // The shadow stays on the road while the car turns over.
        if (RoadObjectGenerator.Instance is { } spawner) shadow.Node.Parent = spawner.Node;
    }

    public override void UpdateObject()
    {
        base.UpdateObject();
        zPos = usedModel.GetZ();
    }

    public override void OnContact(in Contact contact)
    {
        base.OnContact(contact);
        // Takes away only the vertical speed, so the car doesn't bounce off the road but keeps
        // sliding along X and Z.
        if (contact.Other.Node.Layer == GameLayers.Road) rbody.Velocity = rbody.Velocity with { Y = 0 };
    }

    /// <summary>
    /// Accepts a yaw that points roughly along the road, either way: 30 and 200 pass, 90 and 270
    /// don't. The ranges presume angles counted from 0 to 360.
    /// </summary>
    public bool IsGoodAngleToBreak() => Node.LocalEuler.Y is <= 40 or >= 140 and <= 230 or >= 320;

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive) return;
        usedModel.shadow?.Node.SetActive(true);
        var vehicle = GameLogic.Instance?.vehicle;
        float speed = vehicle?.vehiclePhysics.currentSpeed ?? 0;
        // SetHit stands last because it acts on the model: it is reached only if all other
        // conditions hold, and its result decides whether the break goes ahead.
        if (oType == eCollisionObject.vehicle && speed > BreakingSpeed && IsGoodAngleToBreak() && !usedModel.hit && usedModel.SetHit())
        {
            SetCollider(false);
            rbody.Kind = BodyKind.Kinematic;
            usedModel.Debris.Scatter(hitPosition, speed);
        }
        if (oType is eCollisionObject.fatzombie or eCollisionObject.striker) Throw(100, 350, 2000, 10_000);
        else if (oType == eCollisionObject.vehicle && !isHitWithVehicle && vehicle != null)
        {
            // A car that has just broken stays where it is and is not swept as well.
            if (!usedModel.hit) Sweep(vehicle);
            SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Car_01, Node.Position, 6, 1);
            vehicle.OnCollideRoadObject(type);
            if (speed > BreakingSpeed) vehicle.vehicleEffects?.PlayCarHitParticle(hitPosition);
        }
        // Comes last because the branch above reads isHitWithVehicle to let only the vehicle's
        // first contact through.
        MarkHit(oType == eCollisionObject.vehicle);
    }

    public override void OnExploded(Vector3 dir, float force, bool asShoot)
    {
        if (!isActive) return;
        usedModel.shadow?.Node.SetActive(true);
        base.OnExploded(dir, force, asShoot);
        rbody.WakeUp();
        rbody.AddBlast(dir * force * BlastForce);
        var spin = new Vector3(AnySide() * Rng.Game.Range(30f, 70f), Rng.Game.Range(-50f, 50f), Rng.Game.Range(40f, 70f));
        rbody.AddTorque(spin * force * BlastTorque, ForceMode.Impulse);
    }

    public override void Deactivate()
    {
        if (!isActive) return;
        base.Deactivate();
        usedModel.Reset();
        rbody.Kind = BodyKind.Dynamic;
        if (usedModel.shadow is not { } shadow) return;
        shadow.Node.SetActive(false);
        // Undoes the change of parent made in Activate, so the shadow belongs to its model again.
        shadow.Node.Parent = usedModel.Node;
    }
}
