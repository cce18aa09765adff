using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Each physics step: velocity first, then steering, heading and the sway of the body.
public sealed partial class VehiclePhysics
{
    private const float WreckRise = 10, SettlingPerSecond = 12;
    private const float SpringStiffness = 190, SpringDamping = 9;

    /// <summary>The way the vehicle looks.</summary>
    public Vector3 moveDir;

    /// <summary>Slope and turn of the road below it, in degrees; none in the air.</summary>
    public Vector3 groundAngles;

    /// <summary>Degrees by which it is turned away from the road.</summary>
    public float currentSteering;

    /// <summary>What makes the body lean (x) and rear up (z), and the degrees by which it does.</summary>
    public Vector3 forceOnBody, currentRotation_body;

    /// <summary>Degrees by which the flight has bent down since the take-off, and how fast it does.</summary>
    public float jumpForce;
    private float jumpForceAcc;

    /// <summary>Nose up: on a ramp its slope, in the air what is left of that.</summary>
    private float jumpAngle;

    /// <summary>
    /// A shock of the landing, a push to the side and a turn by zombies: for templates that want a vehicle with a mind of its own.
    /// </summary>
    public float landingImpact, impulseForce, zombieForce;
    public Vector3 impulseDir;
    private float landingImpactForce;
    private Vector3 impulseVel;

    private Vector3 angles;

    /// <summary>How hard it turns now, and the same smoothed: the tail follows late.</summary>
    private float delta0, delta1;

    /// <summary>Degrees by which a blow has thrown the nose down, and how fast it moves: it swings back on its springs.</summary>
    private float nod, nodSpeed;

    private Vector3 shownBefore, shownNow;

    public void FixedStep()
    {
        if (Clock.Scale == 0 || vehicle == null || rb == null) return;
        if (!isAwake)
        {
            if (rb.Velocity.Y > WreckRise) rb.Velocity = rb.Velocity with { Y = WreckRise };
            return;
        }
        float time = Clock.Delta;
        Move(time);
        Steer(time);
        Turn(time);
        Sway(time);
    }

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
        // Its own weight alone would let it hover down to the road for a second.
        if (isGrounded) velocity.Y -= MathF.Max(heightOverGround, 0) * SettlingPerSecond;

        // The last metre before the edge swallows what is left of the sideways speed.
        float x = tr.Position.X, edge = x >= 0 ? roadRight : -roadLeft;
        float room = edge - MathF.Abs(x);
        if (room < 1 && Sign(x) == Sign(velocity.X) && steerInput == 0) velocity.X *= room;
        rb!.Velocity = velocity;
    }

    private void Steer(float time)
    {
        // It takes the wheel at 20 m/s and has its full grip at 40.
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

    /// <summary>The nose goes down, the harder the more speed it costs.</summary>
    private void Nod(float lostSpeed) => nodSpeed += MathF.Min(lostSpeed, 40) * 4 * vParamsSealedModified.suspension;

    /// <summary>The body is drawn between its last two physics steps, like all that moves in them.</summary>
    private void ShowSway()
    {
        if (isAwake && model.body is { } body) body.LocalEuler = Vector3.Lerp(shownBefore, shownNow, Clock.BetweenSteps);
    }

    /// <summary>Where it will be in so many seconds if nobody touches the wheel.</summary>
    public Vector3 GetPredictedPosition(float sec)
    {
        var turn = Angles.ToRotation(0, groundAngles.Y + currentSteering + zombieForce, groundAngles.Z);
        return tr.Position + Vector3.Transform(Vector3.UnitZ, turn) * (currentSpeed * (1 + MathF.Abs(groundAngles.X * 0.0015f)) * sec);
    }
}
