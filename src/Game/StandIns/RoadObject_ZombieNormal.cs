/*
 * Activate turns the zombie and starts its first clip. OnHit lets the base class handle the hit,
 * tells the vehicle if that was the cause, and takes the zombie off the road when something ran
 * into it or blew it up.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Stands there, sways, and is gone when it is hit.</summary>
public class RoadObject_ZombieNormal : RoadObject
{
    public bool willAttack;
    public int attackState;
    public AnimationPlayer? anim;

    public void RemoveHangingFromVehicle(bool forceRemove) { }

    public virtual void SetRandomAnimation()
    {
        // Without a player or without clips nothing is played.
        if (anim is { Clips.Count: > 0 }) anim.Play(Rng.Effects.Pick(anim.Clips).Name);
    }

    public override void Activate()
    {
        base.Activate();
        // The turn is within 40 degrees of 180, so it faces roughly against the driving direction
        // unless its rotation is fixed.
        if (!isFixedRotation) Node.Euler = new Vector3(0, Rng.Effects.Range(140f, 220f), 0);
        // An anim that is set must hold at least one clip.
        anim?.Play(anim.Clips[0].Name);
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        // Hits on an inactive or already hit zombie end here, before the vehicle hears of them.
        if (!isActive || isHit) return;
        base.OnHit(oType, hitPosition);
        if (oType == eCollisionObject.vehicle) GameLogic.Instance?.vehicle?.OnCollideRoadObject(type);
        // With other kinds of hit the zombie stays active, and what follows is up to base.OnHit.
        if (oType is eCollisionObject.vehicle or eCollisionObject.explosion_force or eCollisionObject.moving_car) Deactivate();
    }
}
