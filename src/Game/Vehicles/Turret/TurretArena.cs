using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Directs a turret ride: turns the vehicle into a gun platform that follows the stage's path, lights the scene, and captures the pointer
/// while the player aims. The run's root creates it, starts it and tells it how the ride ends.
/// </summary>
public sealed class TurretArena : Component, ILateStep, IAppEvents
{
    public const string DustTemplate = "VFX_Turret_Desert_Dust";

    /// <summary>Haze distances: a negligible one for clear stages, and one for the stages in fog.</summary>
    private const float ThinHaze = 3000, ThickHaze = 240;

    private const float BeamInClearAir = 0.05f, BeamInFog = 0.085f;

    /// <summary>Tunnel lamps are nearly out, so that the player sees mostly by the gun's lamp.</summary>
    private const float TunnelLamps = 0.35f;

    /// <summary>Share of the ambient light that comes from below.</summary>
    private const float GroundShare = 0.6f;

    /// <summary>Lifts the stages' ambient light, without which houses outside the gun's lamp would be black.</summary>
    private const float AmbientGain = 2.2f;

    /// <summary>Thick fog shines from all sides. Without its light, whoever stands beside the gun would be black before it.</summary>
    private const float FogShine = 1.1f;

    /// <summary>How much of the horizon's sky gets into the fog.</summary>
    private const float SkyInFog = 0.4f;

    /// <summary>The sun that glows through fog, in degrees: to the right of forward, and above the horizon.</summary>
    private static readonly Vector2 lowSun = new(-24, 7);

    public static TurretArena? instance { get => field.OrNull(); private set; }

    private TurretModeData? data;
    public CatmullRomMover? mover { get => field.OrNull(); private set; }

    private Node? dust, horizon;
    private bool hasFocus = true;

    private static WeaponTurretArena? Rifle => GameLogic.Instance?.vehicle?.GetEquipedWeapon() as WeaponTurretArena;

    protected override void OnCreated() => instance = this;

    protected override void OnFirstFrame()
    {
        if (mover == null) Init();
    }

    public void SetTurretModeData(TurretModeData? turretModeData) => data = turretModeData;
    public TurretModeData? GetTurretModeData() => data;

    /// <summary>Called again after an upgrade that is bought before the ride starts.</summary>
    public void Init()
    {
        if (data == null || GameLogic.Instance is not { vehicle: { } vehicle } run) return;
        vehicle.InitTurretMode(User.GetWeaponSaveData(ePartType.weapon_rifle_turret));
        vehicle.maxFuel = vehicle._actualFuel = data.fuel;
        vehicle.maxArmor = vehicle._actualArmor = 1;
        if (run.roadObjectGenerator?.GetSpline() is { } path) PutOnPath(vehicle, path, data);
        if (run.hud is { } hud)
        {
            hud.SetBeastModeVisible(false);
            hud.SetWeaponVisible(false);
            hud.SetTurretVisible(true);
            hud.SetControlsVisible(false);
            hud.SetKillcount(run.Kills);
            hud.go_armor.SetActive(false);
        }
        if (Rifle is { } rifle) SetUpLamp(rifle, data);
        if (CameraLogic.Instance is { mainCamera: { } camera } rig)
        {
            SetUpLight(rig.sceneLight, data);
            SetUpSky(rig.sceneLight, camera, data);
            SetUpPicture(run, data);
            camera.FieldOfView = data.cameraFOV;
        }
        dust.OrNull()?.Destroy();
        dust = Templates.Create(DustTemplate, vehicle.Node);
        horizon.OrNull()?.Destroy();
        horizon = data.horizon is { } end ? Templates.Create(end.Template, Node) : null;
        // The gun's lamp needs another variant of every shader, compiled now to avoid a hitch.
        Renderer.Rehearse();
    }

    private void PutOnPath(Vehicle vehicle, CatmullRomSpline path, TurretModeData stage)
    {
        mover?.Remove();
        mover = vehicle.Node.Add(new CatmullRomMover
        {
            spline = path,
            speed = stage.splineMoverSpeed,
            maxStep = stage.splineMoverMaxStep,
            threshold = stage.splineMoverThreshold,
            maxIterations = stage.splineMoverMaxIterations,
        });
        // Without its driving model the body is kinematic. It now moves in every frame, so there is nothing to smooth between steps.
        vehicle.vehiclePhysics.Enabled = vehicle.Enabled = false;
        World.Current.Smoothing.Remove(vehicle.Node);
        mover.Init();
    }

    private static void SetUpLamp(WeaponTurretArena rifle, TurretModeData stage)
    {
        if (rifle.spotlight is not { } lamp) return;
        lamp.Enabled = stage.useSpotlight;
        if (!stage.useSpotlight) return;
        (lamp.Range, lamp.Angle, lamp.Color) = (stage.spotlightRange, stage.spotlightAngle, stage.spotlightColor);
        (lamp.Intensity, rifle.spotlightFireIntensity) = (stage.spotlightIntensity, stage.spotlightFireIntensity);
        lamp.Node.LocalEuler = stage.spotlightRotation;
        rifle.beam?.Strength = (stage.fogStart < 0 ? BeamInFog : BeamInClearAir) * stage.spotlightIntensity;
    }

    private static void SetUpLight(Lighting light, TurretModeData stage)
    {
        light.Sun = stage.useDirectionalLight ? Linear(stage.directionalLightColor) * stage.directionalLightIntensity : Vector3.Zero;
        light.SunDirection = -Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(stage.directionalLightRotation));
        light.ShadowStrength = stage is { useDirectionalLight: true, useDirectionalLightShadow: true }
            ? stage.directionalLightShadowSrtength
            : 0;
        light.Sky = Linear(stage.ambientLightColor) * (stage.ambientLightIntensity * AmbientGain);
        if (stage.fogStart < 0) light.Sky = Vector3.Max(light.Sky, Linear(stage.fogColor) * FogShine);
        light.RoofSky = light.Sky;
        light.RoofGround = light.Ground = light.Sky * GroundShare;
        light.RoofLamps = TunnelLamps;

        static Vector3 Linear(Color painted) => new(painted.R * painted.R, painted.G * painted.G, painted.B * painted.B);
    }

    private static void SetUpSky(Lighting light, Camera camera, TurretModeData stage)
    {
        if (stage.useSkybox) Renderer.Sky = NamedMaterials.Find(stage.skyboxMaterial);
        light.Fog = light.FogTowardSun = light.RoofFog = light.Zenith = stage.fogColor;
        // The sky differs a little from the fog, so that hills and houses keep their outlines.
        if (stage.useSkybox) light.Zenith = Color.Lerp(stage.fogColor, stage.ambientLightColor, 0.3f);
        if (stage.horizon is { } horizon)
        {
            light.Zenith = horizon.Sky;
            light.Fog = light.RoofFog = Color.Lerp(stage.fogColor, horizon.Sky, SkyInFog);
            light.FogTowardSun = horizon.TowardSun ?? light.Fog;
            light.AimSun(lowSun.X, lowSun.Y);
        }
        (camera.Clear, camera.Background) = (stage.useSkybox ? ClearMode.Sky : ClearMode.Color, light.Zenith);
        // Fog that begins behind the player would also cover the gun. It becomes haze instead, thicker the farther back it begins.
        (light.FogStart, light.FogEnd) = (MathF.Max(stage.fogStart, 0), stage.fogEnd);
        light.FogDistance = stage.fogStart < 0 ? ThickHaze * stage.fogEnd / (stage.fogEnd - stage.fogStart) : ThinHaze;
    }

    private static void SetUpPicture(GameLogic run, TurretModeData stage)
    {
        if (VQPostEffect.instance is not { Enabled: true } effect) return;
        // Road and fog in the lamp's light are bright by themselves. If they glowed too, they would hide whoever stands there.
        const float BrighterThanTheRoad = 0.75f;
        run.LoadLUTs();
        (effect.Bloom_Threshold, effect.Bloom_Intensity) = (MathF.Max(stage.bloomThreshold, BrighterThanTheRoad), stage.bloomIntensity);
    }

    public void StartGame()
    {
        // A ride may start in the frame in which it was built, or with another vehicle than it was built for.
        if (mover == null) Init();
        mover?.StartMoving();
    }

    public void OutOfArmor()
    {
        Halt();
        Rifle?.PutOutLamp();
    }

    public void Finished() => Halt();

    private void Halt()
    {
        mover?.PauseMoving();
        if (Rifle is not { } rifle) return;
        rifle.ReleaseTrigger();
        rifle.Enabled = false;
    }

    public float GetSpeed() => mover?.speed ?? 0;

    public void SetSpeed(float newSpeed) => mover?.speed = newSpeed;

    public void LateStep()
    {
        var run = GameLogic.Instance;
        if (run?.vehicle is { } vehicle) horizon.OrNull()?.Position = vehicle.Node.Position;
        // Crushers time their leap by this speed.
        run?.vehicle?.vehiclePhysics.SetInstanceSpeed(mover is { isMoving: true } ? mover.speed : 0);
        Input.IsPointerCaptured = hasFocus && run is { State: GameLogic.eState.inprogress } && GUI_2D.Instance?.HasPopup() != true;
    }

    protected override void OnDisabled() => Input.IsPointerCaptured = false;

    public void OnAppFocus(bool focused) => hasFocus = focused;
    public void OnAppPause(bool paused) { }
    public void OnAppQuit() { }
}
