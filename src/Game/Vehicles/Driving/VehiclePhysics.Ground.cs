using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The ground probe, run after all movement of a frame: slopes, take-offs and landings.
public sealed partial class VehiclePhysics
{
    private const int RoadMask = 1 << 10;
    private const float ProbeLength = 1.5f;

    /// <summary>The vertical speeds at which a landing counts as a jump, and at which it raises dust.</summary>
    private const float JumpFrom = -2.5f, DustFrom = -5;

    /// <summary>The ground height reported while airborne; it hides the shadow.</summary>
    private const float NoGround = -10000;

    /// <summary>The gap between wheels and road: the probe hits the road shortly before the wheels touch it.</summary>
    private float heightOverGround;

    private static readonly Quaternion _qx90 = Angles.ToRotation(90, 0, 0);
    private static readonly Vector3 probeFrom = new(0, 1, 2);

    public void LateStep()
    {
        if (vehicle == null || rb == null) return;
        var from = tr.Position + Vector3.Transform(probeFrom, tr.Rotation);
        var down = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(groundAngles) * _qx90);
        float height = tr.Position.Y;
        if (PhysicsWorld.Current.Raycast(from, down, ProbeLength, RoadMask, out var hit))
        {
            if (!isGrounded) Land();
            groundAngles = hit.Node.Euler;
            jumpAngle = SteepnessOf(groundAngles.X);
            float slope = MathF.Tan(groundAngles.X * Angles.ToRadians);
            heightOverGround = height - hit.Point.Y - slope * (hit.Point.Z - tr.Position.Z);
            vehicle.vehicleEffects?.SetSoftShadow(hit.Point.Y, height - hit.Point.Y, groundAngles.X);
            if (GameLogic.Instance?.roadGenerator is { } road) vehicle.TouchRoad(road.GetType(tr.Position.Z));
            return;
        }
        if (isGrounded) TakeOff();
        groundAngles = Vector3.Zero;
        vehicle.vehicleEffects?.SetSoftShadow(NoGround, height, 0);
    }

    private void TakeOff()
    {
        isGrounded = false;
        jumpAngle = SteepnessOf(groundAngles.X);
        jumpForce = Math.Clamp(currentSpeed, 0, 60) * jumpAngle * 0.006f;
        jumpForceAcc = 0;
        vehicle.vehicleEffects?.EnableWheelSmokes(false);
    }

    private void Land()
    {
        isGrounded = true;
        float strength = jumpForce * currentSpeed / 60;
        if (strength < JumpFrom) LandJump(strength);
        else if (GameLogic.Instance is { } run && SoundManager.Instance is { } sounds)
        {
            if (run.State == GameLogic.eState.inprogress)
                sounds.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Car_01, tr.Position, 6, 1);
            else sounds.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Crash_Car_01, tr.Position, 4, 1);
        }
        Nod(-strength * 4);
        jumpForce = jumpForceAcc = 0;
        if (isAwake && !isOutOfFuel) vehicle.vehicleEffects?.EnableWheelSmokes(true);
    }

    private void LandJump(float strength)
    {
        MissionSystem.OnEvent(Mission.eType.Jump, 1);
        Vehicle.Achieve(eAchievement.Jump_Level1);
        SoundManager.Instance?.Play3D(SoundManager.eSoundClip3D.fx_Car_Ramp_Down_01, tr.Position, 1);
        CameraLogic.Instance?.OnTargetLanded(strength * -0.6f);
        vehicle.RemoveHangingZombie();
        AddBeastModeProgress(GameDatas.GL_ADDBEASTMODE_AFTERJUMP, tr.Position, force: false);
        if (jumpForce <= DustFrom) ParticleManager.Instance?.MakeParticle(eParticle.CarLanding, tr.Position - tr.Forward, tr.Rotation);
        ScoreManager.Instance.OnJumpOver();
    }

    /// <summary>How steep a slope is, uphill or downhill. Euler angles give an uphill slope of 10 degrees as 350.</summary>
    private static float SteepnessOf(float angle) => angle > 180 ? 360 - angle : angle;
}
