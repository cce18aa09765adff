using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The state of the body's bounce on its springs.</summary>
public sealed class BodySpringParams
{
    /// <summary>Height of the resting body.</summary>
    public float idlePos;

    /// <summary>The height of the current bounce, and the body's phase in it.</summary>
    public float swing, cosTime;
}

// Visible motion: the body bounces on springs, the wheels roll and steer.
public sealed partial class VehicleModel
{
    private const float SwingInAir = 0.25f, SwingAtStart = 0.2f, LiftInAir = 0.2f;
    private const float BouncesPerSecond = 5, SpringDamping = 0.0004f;
    private const float WornWheels = 70, WobbleAngle = 10;

    public readonly BodySpringParams bodySpringParams = new();
    public float wheelRadius = 0.2f;
    public Body? rb;

    /// <summary>In degrees; the wheels roll about x.</summary>
    public Vector3 wheelRot = Vector3.UnitX;

    /// <summary>Degrees that the wheels rolled in the last frame.</summary>
    public float wheelAcceleration;

    public void InitSteering()
    {
        wheels.Clear();
        vehicle?.vehicleEffects?.ClearWheelSmokes();
        foreach (var dummy in partDummies)
            if (dummy.placement == ePartPlacement.Wheel) wheels.Add(dummy.Node);
    }

    /// <summary>Tyres and lift kits raise the body.</summary>
    public void InitBodySpring()
    {
        bodySpringParams.idlePos = 2 * wheelRadius + (vehicle?.Parameters.wheelSuspensionHeight ?? 0) - 0.4f;
        bodySpringParams.swing = Suspension * SwingAtStart;
        bodySpringParams.cosTime = 0;
    }

    private float Suspension => vehicle?.Datas?.stockPhysicsParameter.suspension ?? 0;

    public void Step()
    {
        UpdateBodySpring();
        UpdateWheels();
        UpdateWear();
    }

    public void UpdateBodySpring()
    {
        if (vehicle?.vehiclePhysics is not { } physics || body == null) return;
        rb = rb.OrNull() ?? vehicle.Node.Get<Body>();
        if (rb == null) return;
        var spring = bodySpringParams;
        float y;
        if (physics.isGrounded)
        {
            y = spring.idlePos + MathF.Cos(spring.cosTime) * spring.swing;
            spring.swing *= 1 - Clock.Delta * rb.Mass * SpringDamping;
            spring.cosTime += Clock.Delta * BouncesPerSecond;
        }
        else
        {
            // In the air the body hangs out of its springs, and sinks into them at the landing.
            (spring.swing, spring.cosTime) = (Suspension * SwingInAir, 0);
            y = body.LocalPosition.Y + Clock.Delta * (spring.idlePos + LiftInAir - body.LocalPosition.Y);
        }
        body.LocalPosition = body.LocalPosition with { Y = y };
    }

    public void UpdateWheels()
    {
        var physics = vehicle?.vehiclePhysics;
        // 3.14 degrees for each m/s, sixty times a second.
        if (physics is { isGrounded: true }) wheelAcceleration = physics.currentSpeed * 3.14f * Clock.Delta * 60;
        else wheelAcceleration *= 1 - 2 * Clock.Delta;
        wheelRot.X = Angles.Wrap(wheelRot.X + wheelAcceleration);
        if (tearWheel > WornWheels) wheelRot.Z = MathF.Sin((float)Clock.Time) * WobbleAngle;
        foreach (var wheel in wheels)
        {
            if (!wheel.IsAlive) continue;
            bool steers = physics != null && Array.IndexOf(frontWheelDummies, wheel) >= 0;
            wheel.LocalEuler = steers ? wheelRot with { Y = physics!.frontWheelSteerAngle } : wheelRot;
        }
    }
}
