using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Falls from the sky to its place on the road, shortly after the vehicle has come near.</summary>
public sealed class RoadObject_Meteor : RoadObject
{
    private const int Inactive = 0, Waiting = 1, Falling = 2, Landed = 3;
    private const float FallTime = 1, FromAhead = 250;

    /// <summary>As much as a boulder takes. The collision rules of the vehicle know no meteor.</summary>
    private const float SpeedCost = 0.62f;

    private int state = Inactive;

    /// <summary>Start and end of the fall, and the curve's tangent at both.</summary>
    private Vector3 pFrom, pTo, vel;

    /// <summary>Seconds in the current state.</summary>
    private float t, waitingTime;

    /// <summary>The spawn position becomes the landing point, and the meteor moves up to wait in the sky.</summary>
    public override void OnPlaced() => ChangeState(Waiting);

    public void ChangeState(int st)
    {
        state = st;
        if (st is not (Waiting or Falling)) return;
        t = 0;
        if (st == Falling)
        {
            Node.Euler = new Vector3(Rng.Game.Range(0, 360f), Rng.Game.Range(0, 360f), Rng.Game.Range(0, 360f));
            return;
        }
        waitingTime = Rng.Game.Range(0.3f, 1.5f);
        pTo = Node.Position;
        pFrom = pTo + new Vector3(Rng.Game.Range(-20f, 20f), Rng.Game.Range(30f, 70f), FromAhead);
        vel = Vector3.Normalize(pFrom - pTo) * 100;
        Node.Position = pFrom;
    }

    public override void UpdateObject()
    {
        base.UpdateObject();
        if (state is not (Waiting or Falling)) return;
        t += Clock.Delta;
        if (state == Waiting)
        {
            if (t > waitingTime) ChangeState(Falling);
            return;
        }
        Node.Position = Util.Hermite(pFrom, vel, pTo, vel, Math.Clamp(t / FallTime, 0, 1));
        if (t >= FallTime) Land();
    }

    private void Land()
    {
        ShowImpact(pTo);
        CameraLogic.Instance?.OnExplosion(pTo);
        TurnToStone();
    }

    /// <summary>From here on it is a heavy stone that can be pushed.</summary>
    private void TurnToStone()
    {
        state = Landed;
        if (body == null || collider == null) return;
        body.Kind = BodyKind.Dynamic;
        collider.IsTrigger = false;
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive) return;
        if (oType == eCollisionObject.vehicle && !isHitWithVehicle && GameLogic.Instance?.vehicle is { } vehicle)
        {
            // It may come down on the vehicle before it has reached the road.
            if (state != Landed) TurnToStone();
            Sweep(vehicle);
            RoadObject_Boulder.ShowStoneHit(vehicle, hitPosition);
            if (vehicle.vehiclePhysics.CanLoseLife()) vehicle.vehiclePhysics.Slowdown(type, SpeedCost);
        }
        base.OnHit(oType, hitPosition);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        state = Inactive;
        if (body == null || collider == null) return;
        body.Kind = BodyKind.Kinematic;
        collider.IsTrigger = true;
    }
}
