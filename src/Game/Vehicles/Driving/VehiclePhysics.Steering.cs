using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Steering input. The front wheels respond in the same frame, the heading in the next physics step.
public sealed partial class VehiclePhysics
{
    /// <summary>Metres from the road's edge at which the input is damped, cut off and (outside the road) overridden.</summary>
    private const float SoftEdge = 3, HardEdge = 0.5f, BeyondEdge = 1;
    private const float FullLock = 0.8f, SkidsAfter = 0.8f, SkidsOnFor = 0.2f;

    public bool isStearingEnabled = true;

    /// <summary>From -1 (left) to 1 (right), after the corrections at the road's edges.</summary>
    public float steerInput;

    /// <summary>The angle of the front wheels in degrees.</summary>
    public float frontWheelSteerAngle;

    /// <summary>The dead zone of tilt steering.</summary>
    public float tiltThreshold = 0.06f;

    private bool isDrifting;
    private float driftingTime;

    /// <summary>Seconds at full lock; negative for the seconds since full lock ended.</summary>
    private float maxSteerTime;

    /// <summary>Nothing calls it: the steering is always on.</summary>
    public void EnableStearing(bool enable) => isStearingEnabled = enable;

    public void SetCurrentRoadWidth(float roadLeft, float roadRight) => (this.roadLeft, this.roadRight) = (roadLeft, roadRight);
    public void SetCurrentRoadWidth() => SetCurrentRoadWidth(-Road.eDefaultRoadWidth, Road.eDefaultRoadWidth);
    public Vector2 GetCurrentRoadWidth() => new(roadLeft, roadRight);

    /// <summary>Sets the steering input of this frame; the start cinematic calls it too.</summary>
    public void SetInput(float steer)
    {
        if (!isStearingEnabled) return;
        if (IsInverseControl) steer = -steer;
        if (MathF.Abs(steerInput - steer) > 0.2f && (Sign(steerInput) != Sign(steer) || !isDrifting)) SetDrifting(true, force: true);
        steerInput = steer;
        KeepOnRoad(tr.Position.X);
        UpdateSkidding();
        if (isGrounded) forceOnBody.X += Clock.Delta * (steerInput * currentSpeed * 0.15f - forceOnBody.X) * 10;
        UpdateSteeringWheel(steerInput);
    }

    private void KeepOnRoad(float x)
    {
        float room = MathF.Abs((x < 0 ? roadLeft : roadRight) - x);
        if (steerInput != 0 && room < SoftEdge && Sign(steerInput) == Sign(x))
            steerInput *= 1 - (room > 0 ? Math.Clamp(MathF.Abs(velocity.X * 0.25f) / room, 0, 1) : 1);
        if (steerInput < 0 && x < roadLeft + HardEdge || steerInput > 0 && x > roadRight - HardEdge) steerInput = 0;
        if (x < roadLeft - BeyondEdge) steerInput = 1;
        if (x > roadRight + BeyondEdge) steerInput = -1;
    }

    /// <summary>Leaves skid marks while the steering is held at full lock.</summary>
    private void UpdateSkidding()
    {
        if (MathF.Abs(steerInput) >= FullLock) maxSteerTime = MathF.Max(maxSteerTime, 0) + Clock.Delta;
        else
        {
            maxSteerTime = MathF.Min(maxSteerTime, 0) - Clock.Delta;
            if (maxSteerTime < -SkidsOnFor) StopSkidding();
        }
        if (!isGrounded) StopSkidding();
        else if (maxSteerTime > SkidsAfter)
        {
            vehicle.vehicleEffects?.EmitSkidMarks(true);
            if (!isOutOfFuel && !isOutOfArmor) vehicle.vehicleSound?.Skidding(true);
        }
    }

    private void StopSkidding()
    {
        vehicle.vehicleEffects?.EmitSkidMarks(false);
        vehicle.vehicleSound?.Skidding(false);
        isDrifting = false;
    }

    /// <summary>Turns the front wheels, and less the more the vehicle has already turned.</summary>
    public void UpdateSteeringWheel(float value)
    {
        float turned = MathF.Abs(currentSteering);
        if (turned > 180) turned = 360 - turned;
        float k = vParamsSealedModified.maxTurnAngle > 0 ? Math.Clamp(turned / vParamsSealedModified.maxTurnAngle, 0, 1) : 0;
        frontWheelSteerAngle += Clock.Delta * (value * 15 * (1 - k) - frontWheelSteerAngle) * 10;
    }

    public void SetDrifting(bool b, bool force)
    {
        if (b == isDrifting && !force) return;
        isDrifting = b;
        if (b) driftingTime = 0;
    }

    /// <summary>Steers by tilting the device, with the sensitivity from the settings.</summary>
    public void TiltInput1()
    {
        float tilt = Input.Acceleration.X;
        float sensitivity = (User.TiltSensitivity * 0.6f + 0.4f) * 15;
        SetInput(MathF.Abs(tilt) < tiltThreshold ? 0 : Math.Clamp(sensitivity * tilt, -1, 1));
    }

    private static int Sign(float value) => value < 0 ? -1 : 1;
}
