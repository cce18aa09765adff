using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Drives a vehicle. No wheels are simulated: speed, steering and the slope of the road give a velocity and a heading, and the rigid body
/// resolves the contacts. Speed and steering are updated in each frame, motion in each physics step, and the ground is probed after
/// everything has moved.
/// </summary>
public sealed partial class VehiclePhysics : Component, IStep, IFixedStep, ILateStep
{
    /// <summary>Seconds after beast mode in which obstacles still cost nothing.</summary>
    public const float eBeastModeEndTimeMax = 1;

    private const float DrivingSpin = 0.3f;

    /// <summary>The vehicle's steering, drift and suspension in this run.</summary>
    public VehicleParametersSealed vParamsSealedModified;

    /// <summary>The velocity of the last physics step.</summary>
    public Vector3 velocity;

    public float currentSpeed;

    /// <summary>Whether the road was under the vehicle in the last frame.</summary>
    public bool isGrounded = true;

    /// <summary>Whether the player steers; false during the start cinematic.</summary>
    public bool isInputEnabled = true;

    /// <summary>True while this component drives the vehicle; false before the start and for a wreck.</summary>
    public bool isAwake;

    public bool isInBeastMode, isOutOfFuel, isOutOfArmor;
    public bool IsBeastModeEnabled, IsWeaponEnabled;

    /// <summary>Mirrors the steering, as some stages demand.</summary>
    public bool IsInverseControl;
    public bool isInGarage;

    /// <summary>The left and right edge of the road.</summary>
    public float roadLeft = -Road.eDefaultRoadWidth, roadRight = Road.eDefaultRoadWidth;

    public Node tr = null!;
    public Body? rb;
    public Vehicle vehicle = null!;
    public VehicleModel model = null!;

    /// <summary>The stats of this run; null before <see cref="Init"/>.</summary>
    public VehicleParameters? vParams;

    public float Speed => currentSpeed;
    public bool IsGrounded => isGrounded;
    public bool IsInBeastMode => isInBeastMode;
    public float BeastModeProgress => beastModeProgress;
    public float LastBeastModeEndTime => lastBeastModeEndTime;
    public float Gravity => jumpForce;

    private static float Now => (float)Clock.Time;

    /// <summary>Called by the template when all parts of the vehicle exist.</summary>
    internal void Attach(Vehicle vehicle)
    {
        (this.vehicle, model) = (vehicle, vehicle.vehicleModel);
        (tr, rb) = (vehicle.Node, vehicle.Node.Get<Body>());
    }

    // While this component is disabled the body is kinematic, so that an animation or a path can move it.
    protected override void OnEnabled() => SetDriven(true);
    protected override void OnDisabled() => SetDriven(false);

    private void SetDriven(bool driven)
    {
        if (rb != null) rb.Kind = driven ? BodyKind.Dynamic : BodyKind.Kinematic;
    }

    public void Init(Vehicle vehicle, bool inGarage)
    {
        isInGarage = inGarage;
        Attach(vehicle);
        vParams = vehicle.Parameters;
        beastModeProgress = 0;
        Debug.Log(vParams);

        var handling = vehicle.Datas?.stockPhysicsParameter ?? default;
        float h = Math.Clamp(vParams.handling, 0, 1);
        handling.turnSpeed = float.Lerp(handling.turnSpeedMin, handling.turnSpeedMax, h);
        handling.maxTurnAngle = float.Lerp(handling.maxTurnAngleMin, handling.maxTurnAngleMax, h);
        handling.drifting = float.Lerp(handling.driftMin, handling.driftMax, h);
        float resist = vParams.resist + vParams.GetAbilityMultiplier(eVehicleAbilities.HitResist) / 100;
        hitLoss = Math.Clamp(1 - (VIPSystem.Instance.CollisionReductionBonus - 1 + resist), 0, 1);
        handling.hitSlowdown = vParams.hitSlowdown * hitLoss;
        handling.beastModeFill = vParams.GetAbilityMultiplier(eVehicleAbilities.BeastmodeSpeed) / 100;
        vParamsSealedModified = handling;

        var unlock = GameDatas.BEASTMODE_UNLOCKLEVEL;
        IsBeastModeEnabled = User.ActualMissionLevel.GetValueOrDefault(unlock.tier) >= unlock.levelID;
        IsWeaponEnabled = vehicle.HasWeapon;
        if (GameLogic.Instance?.gameMode is { } mode)
        {
            IsBeastModeEnabled &= mode.IsBeastModeEnabled;
            IsWeaponEnabled &= mode.IsWeaponEnabled;
        }
        VQPostEffect.instance?.ResetToDefault();
        isZombiesShakingTheCar = false;
        if (!inGarage) World.Current.Smoothing.Add(tr);
    }

    /// <summary>Starts driving, at the beginning of a run or after a revive.</summary>
    public void Wakeup()
    {
        isAwake = true;
        if (rb != null)
        {
            // While driven, the body slides without friction and turns only by steering.
            (rb.FixedRotation, rb.Friction, rb.Drag, rb.AngularDrag) = (true, 0, 0, 0);
            (rb.MaxAngularVelocity, rb.UseGravity, rb.CenterOfMass) = (DrivingSpin, true, Vector3.Zero);
            rb.Velocity = Vector3.UnitZ;
        }
        vehicle.vehicleEffects?.EnableWheelSmokes(true);
        vehicle.vehicleSound?.StartEngine(true);
    }

    public void Sleep()
    {
        isAwake = false;
        currentSpeed = 0;
        if (rb != null) rb.Velocity = Vector3.Zero;
        SetBeastMode(false);
        vehicle.vehicleEffects?.EnableWheelSmokes(false);
        vehicle.vehicleSound?.StopEngine();
    }

    public void Step()
    {
        if (Clock.Scale == 0 || vehicle == null) return;
        UpdateSpeed();
        UpdateBeastMode();
        if (isAwake && isInputEnabled)
        {
            if (User.ControlInUse != eControl.tilt) SetInput(ControlManager.GetCarInput());
            // The keys steer beside the pad that simulates the tilt sensor.
            else if (ControlManager.GetKeyInput() is not 0 and var key) SetInput(key);
            else TiltInput1();
        }
        Decay();
        if (DEBUG_Game.IsDebugEnabled() && Input.WentDown(Key.G)) JumperShake(0);
        if (GameLogic.Instance is { State: GameLogic.eState.inprogress })
            MissionSystem.OnEvent(
                tr.Position.X < 0 ? Mission.eType.StayLeftSideForXSeconds : Mission.eType.StayRightSideForXSeconds, Clock.Delta);
        ShowSway();
    }

    /// <summary>Fades pulls, pushes and the shock of a landing.</summary>
    private void Decay()
    {
        float time = Clock.Delta;
        zombiePullForceNeed -= zombiePullForceNeed * time * 4;
        zombiePullForce += time * (zombiePullForceNeed - zombiePullForce) * 3;

        if (impulseForce > 0) impulseForce = MathF.Max(impulseForce - 10 * time, 0);
        impulseVel += impulseDir * (impulseForce * time * 20);
        impulseVel -= impulseVel * (time * 20);

        landingImpact -= landingImpact * time * 15;
        landingImpactForce += time * (landingImpact - landingImpactForce) * 10;
    }

    // ---- speed ----

    private const float BeastSpeed = 1.5f, BeastAcceleration = 6, RollOut = 25;
    private const float LongestPitchForce = 15;

    private float lastSpeed, forceOnBodyZNeed;
    private float slowdown_sound;

    /// <summary>The share of a hit's slowdown that wheels and VIP level leave; 1 without them.</summary>
    private float hitLoss = 1;

    /// <summary>True until the vehicle first runs out of fuel, when it starts to coast.</summary>
    public bool needDriveTrough = true;

    /// <summary>Top speed outside beast mode.</summary>
    private float SpeedCap => vParams!.speed * VIPSystem.Instance.MaxSpeedBonus;

    public void SetInstanceSpeed(float spd) => currentSpeed = spd;

    public void SetMaxSpeed(float spd)
    {
        if (vParams != null) vParams.speed = spd;
    }

    private void UpdateSpeed()
    {
        if (isInGarage || vParams == null) return;
        float time = Clock.Delta, cap = SpeedCap;
        if (!isAwake && !isOutOfFuel) currentSpeed = rb?.Velocity.Length() ?? 0;
        else if (isOutOfFuel && !needDriveTrough) currentSpeed = MathF.Max(currentSpeed - RollOut * time, 0);
        else currentSpeed += vParams.acceleration * time * (isInBeastMode ? BeastAcceleration : 1);

        if (currentSpeed > cap * (isInBeastMode ? BeastSpeed : 1))
        {
            float over = currentSpeed - cap, back = Clock.FixedStep * over * 30;
            currentSpeed -= back < Clock.FixedStep ? Clock.FixedStep : MathF.Min(back, over);
        }
        if (!isInBeastMode) currentSpeed = MathF.Min(currentSpeed, cap);

        if (time > 0)
        {
            // Braking dips the nose, acceleration lifts it.
            forceOnBodyZNeed = Math.Clamp((currentSpeed - lastSpeed) / time, -LongestPitchForce, LongestPitchForce);
            forceOnBody.Z += (forceOnBodyZNeed - forceOnBody.Z) * time;
        }
        lastSpeed = currentSpeed;
    }

    /// <summary>Slows the vehicle for a hit, but never below half of its top speed.</summary>
    public void Slowdown(RoadObject.eRoadObjectType roType, float percent)
    {
        const float SoundFrom = 2.5f, ShakeFrom = 20;
        float p = vParamsSealedModified.hitSlowdown * percent;
        slowdown_sound += p;
        if (slowdown_sound > SoundFrom)
        {
            slowdown_sound -= SoundFrom;
            vehicle.vehicleSound?.CarHit(20);
        }
        if (currentSpeed > ShakeFrom && (roType > RoadObject.eRoadObjectType.MAX_ZOMBIE || roType == RoadObject.eRoadObjectType.zombie_fat))
            CameraLogic.Instance?.OnRoadObstacleHit(p * (currentSpeed - ShakeFrom) / 50 * 4);
        float least = SpeedCap * 0.5f;
        if (currentSpeed <= least) return;
        // Most obstacles would take more speed than that. So that wheels help against them too, they also save a share of what is taken.
        float rest = MathF.Max((1 - p) * currentSpeed, float.Lerp(currentSpeed, least, hitLoss));
        Nod(currentSpeed - rest);
        currentSpeed = rest;
    }
}
