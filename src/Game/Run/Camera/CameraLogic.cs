using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The run's camera rig. It follows the vehicle, frames the game-over moments and holds the opening shot's fixed views. Each physics step
/// computes position, rotation and field of view, in this order; shakes are added on top.
/// </summary>
public sealed partial class CameraLogic : Component, IStep, IFixedStep
{
    public enum eType
    {
        follow = 0,

        /// <summary>Like follow, but higher and farther behind.</summary>
        follow_beast = 1,

        /// <summary>Low, from the other side of the road, looking at the wreck.</summary>
        follow_gameover_armor = 2,

        /// <summary>Moves slowly, close to the coasting vehicle.</summary>
        follow_gameover_fuel = 3,
        fix = 4,

        /// <summary>Stands still and turns to look at the vehicle.</summary>
        fix_followlook = 5,

        /// <summary>Moves with the vehicle at a fixed offset and fixed angles.</summary>
        follow_fix = 6,

        /// <summary>The rig does nothing; other code moves the camera.</summary>
        weapon = 7,

        /// <summary>Moves on along the road, whatever the vehicle does.</summary>
        fix_gameover_fuel = 8,
    }

    /// <summary>The camera's minimum height, which keeps it above the road.</summary>
    private const float LowestPlace = 0.15f;

    private static CameraLogic? instance;
    public static CameraLogic? Instance => instance.OrNull();

    // ---- set by the scene ----

    /// <summary>The sun of the scene.</summary>
    public Lighting sceneLight => mainCamera?.Light ?? Lighting.Current;
    public Camera? mainCamera;
    public HitCameraEffect? roadObjectHit_effect;
    public CameraShaker? shaker;

    /// <summary>The offset from the target. Below it, the Euler angles at speed, at a standstill and in beast mode.</summary>
    public Vector3 vhcCamOffset = new(0, 5.3f, -9);
    public Vector3 vhcCamAngle = new(18, 0, 0), vhcCamAngleWhenStopped = new(15, 0, 0), vhcCamAngleBeast = new(14, 0, 0);

    // ---- the present view ----

    public eType type;
    public Vehicle? vehicle { get => field.OrNull(); set; }

    /// <summary>What the rig follows or looks at; normally the vehicle.</summary>
    public Node? target { get => field.OrNull(); set; }

    /// <summary>Limits of the camera's height in the follow views.</summary>
    public float minHeight, maxHeight = 100;

    private Node tr = null!;
    private VQPostEffect? postEffect;
    private AnimationPlayer? animComp;
    private Vector3 origiPos;
    private Quaternion origiRot = Quaternion.Identity;

    /// <summary>The smoothed position and Euler angles that are written to the node.</summary>
    private Vector3 pos, angles;
    private float fov = 40;

    /// <summary>The target's position, the wanted position and the follow offset of the current physics step.</summary>
    private Vector3 tPos, posNeed, camRelativePos;
    private float speed, fovNeed;

    /// <summary>The time at which the last change of view began, and its speed.</summary>
    private float camChangeTime, camChangeSpeed;

    private Vector3 fixedPos, fixedAngle;
    private float fixedFov, timeFixedChangedToFollow;
    private bool beast;
    private float fuelTime, drivemore = NotChosen;
    private int randomFuelCamera;
    private Vector3 lastFuelAngles, reviveCamOffset;
    private float inAirFovChange;

    private const float NotChosen = -999;

    private static float Now => (float)Clock.Time;

    private bool IsAway => GameLogic.Instance is { State: GameLogic.eState.pvpoutroended } || type == eType.weapon || vehicle == null;

    protected override void OnCreated()
    {
        instance = this;
        tr = Node;
        animComp = Node.Get<AnimationPlayer>();
        // The camera is a child and is created later, so Camera.Main is not set yet.
        postEffect = mainCamera?.Node.Get<VQPostEffect>();
        (origiPos, origiRot) = (tr.Position, tr.Rotation);
        World.Current.Smoothing.Add(tr);
        for (int i = 0; i < shakeInstances.Count; i++) shakeInstances[i].name = ((eShakeType)i).ToString();
    }

    /// <summary>Follows a vehicle, with that vehicle's own camera offset and angle.</summary>
    public void SetVehicle(Vehicle? vhc)
    {
        vehicle = vhc;
        if (vhc == null) return;
        vhcCamOffset = vhc.cameraOffset;
        vhcCamAngle = new Vector3(vhc.cameraAngle, 0, 0);
        target = vhc.Node;
    }

    public void SetTarget(Node seen) => target = seen;

    public void SetHeightClamp(float min, float max) => (minHeight, maxHeight) = (min, max);

    /// <summary>Switches into and out of the beast mode view, which overrides any other, and updates shakes and speed blur.</summary>
    public void Step()
    {
        if (IsAway) return;
        beast = vehicle!.vehiclePhysics.IsInBeastMode;
        if (beast != (type == eType.follow_beast))
        {
            type = beast ? eType.follow_beast : eType.follow;
            (camChangeTime, camChangeSpeed) = (Now, 1);
        }
        UpdateShakes();
        bool isDriving = type is eType.follow or eType.follow_beast or eType.follow_gameover_armor or eType.follow_fix;
        if (postEffect == null) return;
        // The blur follows the apparent speed, so it fades in slow motion.
        if (Clock.Scale > 0) postEffect.SetRadialBlurIntensity(isDriving ? Math.Clamp((speed * Clock.Scale - 20) / 30, 0, 1) : 0);
        if (isDriving) postEffect.SetRadialBlurCenter(new Vector3(0, 0, tPos.Z + 200));
    }

    public void FixedStep() => Glide(Clock.Delta);

    private void Glide(float time)
    {
        if (IsAway || target is not { } seen) return;
        (tPos, speed, posNeed) = (seen.Position, vehicle!.vehiclePhysics.Speed, Vector3.Zero);
        UpdatePosition(time);
        UpdateRotation(time);
        UpdateFieldOfView(time);
    }

    private void UpdateRotation(float time)
    {
        if (type == eType.follow_gameover_armor)
        {
            // Above the wreck, so that it tumbles below the banner.
            tr.LookAt(tPos + new Vector3(0, 0.8f, 1.5f));
            return;
        }
        var wanted = type switch
        {
            eType.follow_beast => vhcCamAngleBeast,
            eType.fix or eType.follow_fix or eType.fix_gameover_fuel => fixedAngle,
            eType.fix_followlook => Angles.FromRotation(Angles.Look(tPos - fixedPos)),
            _ => Vector3.Lerp(vhcCamAngleWhenStopped, vhcCamAngle, Math.Clamp(speed / 40, 0, 1)),
        };
        angles = Angles.FromRotation(Quaternion.Slerp(Angles.ToRotation(angles), Angles.ToRotation(wanted), MathF.Min(2 * time, 1)));
        if (type == eType.follow_gameover_fuel)
        {
            float share = Math.Clamp(fuelTime, 0, 1);
            angles = Angles.FromRotation(Quaternion.Lerp(Angles.ToRotation(lastFuelAngles), Angles.ToRotation(CloseUpAngles), share));
            KeepCarInPicture(share);
        }
        else lastFuelAngles = angles;
        tr.Rotation = Angles.ToRotation(angles);
    }

    private void UpdateFieldOfView(float time)
    {
        switch (type)
        {
            case eType.follow_gameover_fuel:
                fovNeed = 40;
                break;
            case eType.follow_gameover_armor:
                fovNeed = 60;
                break;
            case eType.fix or eType.fix_followlook or eType.follow_fix:
                fovNeed = fixedFov;
                break;
            default:
                // The view widens with speed, and a little more the longer the vehicle is in the air.
                inAirFovChange = vehicle!.vehiclePhysics.IsGrounded ? 0 : MathF.Min(inAirFovChange + time, 10);
                fovNeed = float.Lerp(35, 45, Math.Clamp(speed / 80, 0, 1)) + inAirFovChange;
                break;
        }
        fov += (fovNeed - fov) * 2 * time;
        if (mainCamera.OrNull() is { } camera) camera.FieldOfView = fov;
    }
}
