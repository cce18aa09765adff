/*
 * Answers hits with motion alone: a striker throws the container, while the vehicle's first
 * contact sweeps it aside and is reported to the vehicle.
 */
using System.Numerics;

namespace Sorvik.Game;

/// <summary>A garbage container, which is pushed away when hit.</summary>
public sealed class RoadObject_Container : DroppedObject
{
    public string[] containers = [];

    protected override string[] Models => containers;

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive) return;
        // The last two arguments follow the mass: a body of 200 gives 100 and 200.
        if (oType == eCollisionObject.striker) Throw(200, 600, rbody.Mass * 0.5f, rbody.Mass);
        if (oType == eCollisionObject.vehicle && !isHitWithVehicle && GameLogic.Instance?.vehicle is { } vehicle)
        {
            Sweep(vehicle);
            SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Container_01, Node.Position, 3, 1);
            vehicle.OnCollideRoadObject(type);
            vehicle.vehicleEffects?.PlayCarHitParticle(hitPosition);
        }
        MarkHit(oType == eCollisionObject.vehicle);
    }
}
