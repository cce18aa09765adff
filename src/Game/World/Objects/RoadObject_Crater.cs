using System.Numerics;

namespace Sorvik.Game;

/// <summary>Reports every contact to the vehicle and does nothing else: a crater, or the gate at the end of a duel.</summary>
public class RoadObject_Crater : RoadObject
{
    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive) return;
        MarkHit(oType == eCollisionObject.vehicle);
        if (oType == eCollisionObject.vehicle) GameLogic.Instance?.vehicle?.OnCollideRoadObject(type);
    }
}

/// <summary>Ends a turret stage when the vehicle reaches it. Blasts do nothing to it.</summary>
public sealed class RoadObject_TurretFinish : RoadObject_Crater
{
    public override void OnHitByBullet(float damage)
    {
        if (isActive) DoDamage(damage);
    }

    public override void OnExploded(Vector3 dir, float force, bool asShoot) { }
}
