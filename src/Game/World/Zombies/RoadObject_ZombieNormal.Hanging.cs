using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Jumping on the vehicle and holding on for a few seconds. Only one zombie at a time can.
public partial class RoadObject_ZombieNormal
{
    /// <summary>Values of hangingState. From Tried on, the zombie ignores contacts and bullets.</summary>
    private const int Free = -1, Tried = 0, Attaching = 1, Hanging = 2;

    /// <summary>A hanging zombie falls off when the vehicle is slower than this.</summary>
    private const float SlowestRide = 20;

    /// <summary>-1 free, 0 tried to jump on, 1 jumping, 2 hanging.</summary>
    public int hangingState = Free;

    /// <summary>Whether an attacking zombie is level with the vehicle's left flank. It gets one try per activation.</summary>
    private bool IsBeside(Vector3 way) =>
        hangingState == Free && health >= Unhurt && !isHit && !ragdollMode && attackState != Waiting && way.X is > 1 and < 3
        && way.Z is > -2 and < 2;

    private void JumpOn(Vehicle vehicle)
    {
        hangingState = Tried;
        if (!CanAttachZombieToVehicle()) return;
        ride.Start(this);
        vehicle.OnCollideRoadObject(type, DiesNow());
    }

    /// <summary>Mission targets never hang on: they stay on the road, where the player can kill them.</summary>
    public bool CanAttachZombieToVehicle() => CanHanging && useZombieMarker == 0 && GameLogic.Instance?.vehicle is
    {
        connectedZombie: null, vehicleModel.ZombieConnectionPoint: not null, vehiclePhysics: { isOutOfFuel: false, IsGrounded: true },
    };

    private IEnumerable<Wait> IE_StartHanging()
    {
        var vehicle = GameLogic.Instance!.vehicle!;
        DisableGreenEyes();
        hangingState = Attaching;
        vehicle.connectedZombie = this;
        hangingState = Hanging;
        AttachZombieToVehicle(vehicle.vehicleModel.ZombieConnectionPoint!);
        for (float t = 0; t < 1;)
        {
            t = MathF.Min(t + 3 * Clock.Delta, 1);
            Node.LocalPosition = Vector3.Lerp(Node.LocalPosition, Vector3.Zero, t) + V3.up * (0.2f * MathF.Sin(MathF.PI * t));
            Node.LocalRotation = Quaternion.Slerp(Node.LocalRotation, Angles.ToRotation(0, 180, 0), t);
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(Rng.Game.Range(3, 7));
        if (isActive) RemoveHangingFromVehicle(false);
    }

    private void AttachZombieToVehicle(Node place)
    {
        Node.Parent = place;
        SetCollider(false);
        actor.CrossFade("hanging_02", 0.3f);
        DisableSoftShadow();
    }

    private void HangOn(Vehicle vehicle)
    {
        zPos = vehicle.Node.Position.Z;
        if (vehicle.vehiclePhysics.currentSpeed < SlowestRide) RemoveHangingFromVehicle(false);
    }

    /// <summary>
    /// Throws the zombie off the vehicle. Called when its time is up, when the vehicle lands from a jump, and when the run changes state.
    /// </summary>
    /// <param name="forceRemove">True to remove also a zombie that is still jumping on.</param>
    public void RemoveHangingFromVehicle(bool forceRemove)
    {
        if (hangingState <= Attaching && !forceRemove) return;
        LeaveVehicle();
        walkVel = Vector3.Zero;
        RagdollMode(true, Whole);
        if (GameLogic.Instance?.vehicle is { } vehicle) FlyOverRoof(vehicle.vehiclePhysics.velocity.Z);
    }

    /// <summary>Frees the vehicle for the next zombie. A zombie that stayed the vehicle's child would be destroyed with it.</summary>
    private void LeaveVehicle()
    {
        ride.Stop();
        hangingState = Free;
        if (GameLogic.Instance?.vehicle is { } vehicle && vehicle.connectedZombie == this) vehicle.connectedZombie = null;
        ReturnToRoad();
    }
}
