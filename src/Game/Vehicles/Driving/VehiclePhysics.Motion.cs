using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Each physics step: velocity first, then steering, heading and the sway of the body.
public sealed partial class VehiclePhysics
{
    private const float SettlingPerSecond = 12;
    private const float SpringStiffness = 190, SpringDamping = 9;

    /// <summary>The direction that the vehicle faces.</summary>
    public Vector3 moveDir;

    /// <summary>Euler angles of the road under the vehicle; zero in the air.</summary>
    public Vector3 groundAngles;

    /// <summary>The heading relative to the road, in degrees.</summary>
    public float currentSteering;

    /// <summary>The force that rolls (x) and pitches (z) the body, and the resulting Euler angles.</summary>
    public Vector3 forceOnBody, currentRotation_body;

    /// <summary>The upward pitch of the flight path in degrees, and the rate at which it falls.</summary>
    public float jumpForce;
    private float jumpForceAcc;

    /// <summary>The nose-up pitch: a ramp's slope, which decays in the air.</summary>
    private float jumpAngle;

    /// <summary>
    /// Extra landing shock, sideways push and yaw. Nothing sets them. A push would only turn the model: the car's way doesn't follow it.
    /// </summary>
    public float landingImpact, impulseForce, zombieForce;
    public Vector3 impulseDir;
    private float landingImpactForce;
    private Vector3 impulseVel;

    private Vector3 angles;

    /// <summary>The steering rate, and its smoothed value, which makes the tail swing out late.</summary>
    private float delta0, delta1;

    /// <summary>The nose dip after a hit in degrees, and its angular speed; a damped spring returns it.</summary>
    private float nod, nodSpeed;

    private Vector3 shownBefore, shownNow;

    public void FixedStep()
    {
        if (Clock.Scale == 0 || vehicle == null || rb == null) return;
        if (!isAwake)
        {
            KeepInView(rb);
            return;
        }
        float time = Clock.Delta;
        Move(time);
        Steer(time);
        Turn(time);
        Sway(time);
    }

    private const float BackPerSecond = 4;

    private void Move(float time)
    {
        float pull = 0;
        if (isGrounded)
        {
            jumpForce = 0;
            pull = zombiePullForce;
        }
        else
        {
            jumpForceAcc += time * 35;
            jumpForce -= jumpForceAcc * time;
        }
        angles = new Vector3(groundAngles.X - jumpForce, pull + groundAngles.Y + currentSteering + landingImpactForce * 0.1f,
            groundAngles.Z);
        var way = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(angles)) * currentSpeed;
        velocity = new Vector3(way.X * 1.2f, way.Y - jumpForceAcc * 0.35f, way.Z);
        // Close the gap to the road at once: gravity alone would take a second.
        if (isGrounded) velocity.Y -= MathF.Max(heightOverGround, 0) * SettlingPerSecond;

        // The last metre before the road's edge removes the remaining sideways speed.
        float x = tr.Position.X, edge = x >= 0 ? roadRight : -roadLeft;
        float room = edge - MathF.Abs(x);
        if (room < 1 && Sign(x) == Sign(velocity.X) && steerInput == 0) velocity.X *= MathF.Max(room, 0);
        // Where the road has become narrower, the car slides back on it.
        if (room < 0) velocity.X -= Sign(x) * MathF.Min(-room, 1) * BackPerSecond;
        rb!.Velocity = velocity;
    }

    private void Steer(float time)
    {
        // Steering responds at half rate from 15 to 20 m/s, and at full rate from 30.
        float turnSpeed = vParamsSealedModified.turnSpeed
            * (Math.Clamp(currentSpeed / 30, 0, 0.5f) + Math.Clamp((currentSpeed - 20) / 20, 0, 0.5f));
        float target = (isInBeastMode ? 1.2f : 1) * steerInput * vParamsSealedModified.maxTurnAngle;
        float diff = (isGrounded ? target : target * 0.5f) - currentSteering;
        delta0 = turnSpeed * diff;
        currentSteering += turnSpeed * Math.Clamp(diff / 10, -1, 1) * time * (isGrounded ? 50 : 20);
        delta1 += (delta0 - delta1) * time * 1.5f;
    }

    private void Turn(float time)
    {
        moveDir = velocity;
        // A vehicle that hardly moves keeps its heading.
        if (velocity.Z <= 2) return;
        moveDir.Y = 0;
        if (isDrifting)
        {
            driftingTime += time * 3;
            if (driftingTime > MathF.PI) isDrifting = false;
        }
        jumpAngle *= 1 - time;
        float slide = delta1 * vParamsSealedModified.drifting * 0.5f;
        angles = new Vector3(-jumpAngle, impulseVel.X * 2 + landingImpactForce * 0.05f + slide,
            currentSteering * -0.1f - zombiePullForce * 0.5f);
        tr.Rotation = Angles.Look(moveDir) * Angles.ToRotation(angles);
    }

    private void Sway(float time)
    {
        if (isZombiesShakingTheCar)
        {
            var shake = new Vector3(Rng.Effects.Range(-25f, 25f), 0, Rng.Effects.Range(-10f, 10f));
            forceOnBody = Vector3.Lerp(forceOnBody, shake, time * 3);
        }
        forceOnBody = Vector3.Lerp(forceOnBody, Vector3.Zero, time * 3);

        float suspension = vParamsSealedModified.suspension;
        currentRotation_body = new Vector3(
            Angles.Lerp(currentRotation_body.X, -MathF.Abs(forceOnBody.Z) * suspension, time * 10), 0,
            Angles.Lerp(currentRotation_body.Z, forceOnBody.X * suspension - zombiePullForce, time * 10));

        nodSpeed -= (nod * SpringStiffness + nodSpeed * SpringDamping) * time;
        nod += nodSpeed * time;
        (shownBefore, shownNow) = (shownNow, currentRotation_body + Vector3.UnitX * nod);
    }

    /// <summary>Dips the nose, the more speed a hit costs.</summary>
    private void Nod(float lostSpeed) => nodSpeed += MathF.Min(lostSpeed, 40) * 4 * vParamsSealedModified.suspension;

    /// <summary>Interpolates the body's sway between the last two physics steps.</summary>
    private void ShowSway()
    {
        if (isAwake && model.body is { } body) body.LocalEuler = Vector3.Lerp(shownBefore, shownNow, Clock.BetweenSteps);
    }

    /// <summary>The position after this many seconds at the current speed and heading. Nothing uses it.</summary>
    public Vector3 GetPredictedPosition(float sec)
    {
        var turn = Angles.ToRotation(0, groundAngles.Y + currentSteering + zombieForce, groundAngles.Z);
        return tr.Position + Vector3.Transform(Vector3.UnitZ, turn) * (currentSpeed * (1 + MathF.Abs(groundAngles.X * 0.0015f)) * sec);
    }
}
