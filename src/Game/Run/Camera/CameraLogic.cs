using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The run's camera. It follows the vehicle, shows how a run ends, and stands still where the start cinematic wants it. Place, turn and
/// width of its view are worked out in each physics step, in this order; shakes come on top of them.
/// </summary>
public sealed partial class CameraLogic : Component, IStep, IFixedStep
{
    public enum eType
    {
        follow = 0,

        /// <summary>Higher and farther behind.</summary>
        follow_beast = 1,

        /// <summary>Low, from the other side of the road, looking at the wreck.</summary>
        follow_gameover_armor = 2,

        /// <summary>Glides close to the vehicle that rolls out.</summary>
        follow_gameover_fuel = 3,
        fix = 4,

        /// <summary>Stands still and looks after the vehicle.</summary>
        fix_followlook = 5,

        /// <summary>Moves along, always at the same side and with the same turn.</summary>
        follow_fix = 6,

        /// <summary>Somebody else moves the view.</summary>
        weapon = 7,

        /// <summary>Drives on by itself.</summary>
        fix_gameover_fuel = 8,
    }

    /// <summary>It never goes below the road.</summary>
    private const float LowestPlace = 0.15f;

    private static CameraLogic? instance;
    public static CameraLogic? Instance => instance.OrNone();

    // ---- set by the scene ----

    /// <summary>The sun of the scene.</summary>
    public Lighting sceneLight => mainCamera?.Light ?? Lighting.Current;
    public Camera? mainCamera;
    public HitCameraEffect? roadObjectHit_effect;
    public CameraShaker? shaker;

    /// <summary>From the target, and degrees: at speed, standing, in beast mode.</summary>
    public Vector3 vhcCamOffset = new(0, 5.3f, -9);
    public Vector3 vhcCamAngle = new(18, 0, 0), vhcCamAngleWhenStopped = new(15, 0, 0), vhcCamAngleBeast = new(14, 0, 0);

    // ---- the present view ----

    public eType type;
    public Vehicle? vehicle { get => field.OrNone(); set; }

    /// <summary>What it follows, or looks at: mostly the vehicle.</summary>
    public Node? target { get => field.OrNone(); set; }

    /// <summary>How low and how high it may follow.</summary>
    public float minHeight, maxHeight = 100;

    private Node tr = null!;
    private VQPostEffect? postEffect;
    private AnimationPlayer? animComp;
    private Vector3 origiPos;
    private Quaternion origiRot = Quaternion.Identity;

    /// <summary>Smoothed: these stand on the object.</summary>
    private Vector3 pos, angles;
    private float fov = 40;

    /// <summary>What this physics step found and wants.</summary>
    private Vector3 tPos, posNeed, camRelativePos;
    private float speed, fovNeed;

    /// <summary>When the last change of view began, and how fast it goes.</summary>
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
        // Its camera lies below it and wakes later, so it can't be found as the main one yet.
        postEffect = mainCamera?.Node.Get<VQPostEffect>();
        (origiPos, origiRot) = (tr.Position, tr.Rotation);
        World.Current.Smoothing.Add(tr);
        for (int i = 0; i < shakeInstances.Count; i++) shakeInstances[i].name = ((eShakeType)i).ToString();
    }

    /// <summary>Follows a vehicle from behind, as far away as suits it.</summary>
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

    /// <summary>Beast mode takes the view over, whatever it was.</summary>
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
        // In slow motion nothing rushes past.
        if (Clock.Scale > 0) postEffect.SetRadialBlurIntensity(isDriving ? Math.Clamp((speed * Clock.Scale - 20) / 30, 0, 1) : 0);
        if (isDriving) postEffect.SetRadialBlurCenter(new Vector3(0, 0, tPos.Z + 200));
    }

    public void FixedStep()
    {
        if (IsAway || target is not { } seen) return;
        (tPos, speed, posNeed) = (seen.Position, vehicle!.vehiclePhysics.Speed, Vector3.Zero);
        UpdatePosition(Clock.Delta);
        UpdateRotation(Clock.Delta);
        UpdateFieldOfView(Clock.Delta);
    }

    private void UpdateRotation(float time)
    {
        if (type == eType.follow_gameover_armor)
        {
            tr.LookAt(tPos + new Vector3(0, 0, 1.5f));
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
            var close = randomFuelCamera == 1 ? new Vector3(354, 44, 0) : new Vector3(-15, 11, -12);
            angles = Angles.FromRotation(Quaternion.Lerp(Angles.ToRotation(lastFuelAngles), Angles.ToRotation(close),
                Math.Clamp(fuelTime, 0, 1)));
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
                // Wider with speed, and a little more the longer it flies.
                inAirFovChange = vehicle!.vehiclePhysics.IsGrounded ? 0 : MathF.Min(inAirFovChange + time, 10);
                fovNeed = float.Lerp(35, 45, Math.Clamp(speed / 80, 0, 1)) + inAirFovChange;
                break;
        }
        fov += (fovNeed - fov) * 2 * time;
        if (mainCamera.OrNone() is { } camera) camera.FieldOfView = fov;
    }
}
