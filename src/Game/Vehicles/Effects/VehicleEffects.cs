using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Flames, sparks, smoke and marks of one vehicle. Nearly all are created with the vehicle; a missing effect is skipped.
/// </summary>
public sealed class VehicleEffects : Component, IStep
{
    public const string NitroStart = "Start", NitroStop = "Stop";
    public const int WreckFires = 3;

    private const float EngineSmokeDelay = 0.513f;
    private const string ForestSmoke = "effects/WheelSmoke_forest", DesertSmoke = "effects/WheelSmoke_desert",
        UrbanSmoke = "effects/WheelSmoke_urban";

    /// <summary>
    /// As fractions of the vehicle's speed: the forward speed of barrier sparks, their speed limit, and the forward speed of car sparks.
    /// </summary>
    private const float BarrierCarried = 0.8f, BarrierLimit = 0.15f, CarCarried = 1.3f;

    private static readonly Curve curve = Curve.Linear((0, 1), (1, 1)), curve2 = Curve.Linear((0, 1), (1, 0));

    // ---- set on the template ----

    /// <summary>Indexed by the <see cref="eVehicleEffect"/> values below MAX_EFFECT.</summary>
    public ParticleSystem?[] effects = [];

    /// <summary>Sparks that move along with the vehicle, which would otherwise pass them before anybody sees them.</summary>
    public ParticleSystem? barrierHitParticle, carHitParticle;
    public Curve carHitForceCurve = curve;

    /// <summary>Both unused: barrier sparks keep a constant speed, and the model owns the paint.</summary>
    public Curve barrierHitForceCurve = curve;
    public Material? carMat;

    public ParticleSystem? crusherHitParticle, engineSmoke;

    /// <summary>The flash over the vehicle at a pick-up; its node has the clips.</summary>
    public TextureScrollEffect? powerupEffects;
    public Material? fuelEffectMaterial, armorEffectMaterial, ammoEffectMaterial, beastEffectMaterial;

    /// <summary>Names in <see cref="Templates"/>. A surface has smoke only when both sides are set.</summary>
    public string? leftWheelSmokeTemplate_forest = ForestSmoke, rightWheelSmokeTemplate_forest = ForestSmoke;
    public string? leftWheelSmokeTemplate_desert = DesertSmoke, rightWheelSmokeTemplate_desert = DesertSmoke;
    public string? leftWheelSmokeTemplate_urban = UrbanSmoke, rightWheelSmokeTemplate_urban = UrbanSmoke;

    public Trail[] skidmarks = [];
    public VehicleSoftShadow? softShadow;

    /// <summary>The parent of a wreck's fire.</summary>
    public Node? carFireParent;

    // ---- of the run ----

    /// <summary>Keeps the wheel smoke during a duel's cutscenes, although the road changes.</summary>
    public bool DontClearWheelSmokes;

    /// <summary>Ground fire state. <see cref="StartFireGround"/> resets it, and nothing reads it.</summary>
    public int fires;
    public float fireTimer;
    public bool fire;

    private readonly List<AnimationPlayer> nitroFX = [];
    private readonly List<ParticleSystem> shiftFX = [], wheelSmokes = [];
    private readonly Dictionary<Node, ParticleSystem?[]> smokesOfWheels = [];
    private ParticleSystem[] barrierHitParticles = [], carHitParticles = [];
    private Node? carFire;
    private Vehicle? vehicle;
    private bool garage, wheelSmokeEnabled;
    private float smokesIn;

    private float Speed => vehicle?.vehiclePhysics.currentSpeed ?? 0;

    /// <summary>Called when the parts of the vehicle are fitted.</summary>
    public void Init(Vehicle vehicle, bool isGarage)
    {
        (this.vehicle, garage) = (vehicle, isGarage);
        nitroFX.Clear();
        shiftFX.Clear();
        foreach (var dummy in Node.AllBelow<ParticleDummy>())
        {
            if (vehicle.addedParts.Exists(part => dummy.denyingParts.Contains(part.partType))) continue;
            if (dummy.type == ParticleDummy.eParticleType.NitroFX) nitroFX.Add(dummy.Node.Get<AnimationPlayer>()!);
            else shiftFX.Add(dummy.Node.GetBelow<ParticleSystem>()!);
        }
        barrierHitParticles = barrierHitParticle is { } barrier ? [.. barrier.Node.AllBelow<ParticleSystem>()] : [];
        carHitParticles = carHitParticle is { } car ? [.. car.Node.AllBelow<ParticleSystem>()] : [];
        vehicle.OnShifting += _ => Play(eVehicleEffect.Shift);
    }

    public void GarageMode()
    {
        garage = true;
        foreach (var mark in skidmarks) mark.Node.SetActive(false);
    }

    public void Play(eVehicleEffect effect) => Switch(effect, true);
    public void Stop(eVehicleEffect effect) => Switch(effect, false);

    public void Play(eVehicleEffect effect, Vector3 localPosition)
    {
        Numbered(effect)?.Node.LocalPosition = localPosition;
        Play(effect);
    }

    private ParticleSystem? Numbered(eVehicleEffect effect) => (int)effect < effects.Length ? effects[(int)effect] : null;

    private void Switch(eVehicleEffect effect, bool on)
    {
        if (effect == eVehicleEffect.Nitro)
            foreach (var flame in nitroFX) flame.Play(on ? NitroStart : NitroStop);
        else if (effect == eVehicleEffect.Shift)
            foreach (var flame in shiftFX) Switch(flame, on);
        else Switch(Numbered(effect), on);
    }

    private static void Switch(ParticleSystem? system, bool on)
    {
        if (on) system?.Play();
        else system?.Stop();
    }

    // ---- hits ----

    public void PlayBarrierHitParticle(Vector3 pos)
    {
        foreach (var system in barrierHitParticles)
        {
            (system.Forward, system.ForwardFactor) = (curve, Speed * BarrierCarried);
            (system.SpeedLimit, system.SpeedLimitFactor) = (curve2, Speed * BarrierLimit);
        }
        Burst(barrierHitParticle, pos);
    }

    public void PlayCarHitParticle(Vector3 pos)
    {
        foreach (var system in carHitParticles) (system.Forward, system.ForwardFactor) = (carHitForceCurve, Speed * CarCarried);
        Burst(carHitParticle, pos);
    }

    private static void Burst(ParticleSystem? hit, Vector3 pos)
    {
        if (hit == null) return;
        hit.Node.Position = pos;
        // Stopping first makes a second hit right after the first one burst too.
        hit.Stop();
        hit.Play();
    }

    public void PlayCrusherHitParticle() => crusherHitParticle?.Play();
    public void StopCrusherHitParticle() => crusherHitParticle?.Stop();

    public void PlayPowerupEffect(RoadObject.eRoadObjectType type)
    {
        var (material, clip) = type switch
        {
            RoadObject.eRoadObjectType.powerup_repairkit => (armorEffectMaterial, "Car_Item_Pickup_01"),
            RoadObject.eRoadObjectType.powerup_fuel => (fuelEffectMaterial, "Car_Item_Pickup_02"),
            RoadObject.eRoadObjectType.supply_crate => (ammoEffectMaterial, "Car_Item_Pickup_03"),
            RoadObject.eRoadObjectType.powerup_nitro => (beastEffectMaterial, "Car_Item_Pickup_04"),
            _ => (null, ""),
        };
        if (material == null || powerupEffects?.Node.Get<AnimationPlayer>() is not { } player) return;
        powerupEffects.renderer.Material = material;
        player.Stop();
        player.Play(clip);
    }

    // ---- wheels ----

    public void EmitSkidMarks(bool emit)
    {
        foreach (var mark in skidmarks) mark.Emits = emit;
    }

    /// <summary>Each road surface has its own smoke; tunnels have none.</summary>
    /// <param name="side">-1 on the left, 1 on the right.</param>
    public void AddWheelSmoke(Node wheel, int side, Road.eType roadType)
    {
        if (garage) return;
        if (!smokesOfWheels.TryGetValue(wheel, out var smokes)) smokesOfWheels[wheel] = smokes = MakeSmokes(side);
        if (smokes[(int)roadType] is not { } smoke) return;
        smoke.Node.LocalPosition = wheel.LocalPosition with { Y = 0.15f };
        smoke.Node.SetActive(true);
        wheelSmokes.Add(smoke);
        if (wheelSmokeEnabled) smoke.Play();
    }

    /// <summary>Creates the smoke for every surface at once, so that a change of surface does not allocate.</summary>
    private ParticleSystem?[] MakeSmokes(int side) => Array.ConvertAll(Enum.GetValues<Road.eType>(), country =>
        SmokeTemplate(country, side) is not { } template ? null : Templates.Create(template, Node, made =>
        {
            // Backwards and a little outwards.
            made.LocalEuler = new Vector3(-8, 180 - side * 14, 0);
            made.SetActive(false);
        })?.Get<ParticleSystem>());

    private string? SmokeTemplate(Road.eType country, int side)
    {
        var (left, right) = country switch
        {
            Road.eType.forest => (leftWheelSmokeTemplate_forest, rightWheelSmokeTemplate_forest),
            Road.eType.desert => (leftWheelSmokeTemplate_desert, rightWheelSmokeTemplate_desert),
            Road.eType.urban => (leftWheelSmokeTemplate_urban, rightWheelSmokeTemplate_urban),
            _ => (null, null),
        };
        return left == null || right == null ? null : side == -1 ? left : right;
    }

    public void ClearWheelSmokes()
    {
        if (DontClearWheelSmokes) return;
        foreach (var smoke in wheelSmokes)
        {
            smoke.Stop(clear: true);
            smoke.Node.SetActive(false);
        }
        wheelSmokes.Clear();
    }

    public void EnableWheelSmokes(bool on)
    {
        Debug.Log(on ? "EnableWheelSmokes - True" : "EnableWheelSmokes - False");
        if (on == wheelSmokeEnabled) return;
        wheelSmokeEnabled = on;
        foreach (var smoke in wheelSmokes) Switch(smoke, on);
    }

    public IReadOnlyList<ParticleSystem> GetWheelSmokes() => wheelSmokes;

    // ---- damage ----

    /// <summary>The template name of a vehicle's fire; each vehicle has several, counted from 1.</summary>
    public static string WreckFireName(eVehicle type, int number) => $"FireFXs/{type}/zfx_FireCarAfterDeath_0{number}";

    public void SetOnFire(bool on)
    {
        // The ring of a pick-up lies on the road, and would tumble along with a wreck.
        powerupEffects?.renderer.Enabled = !on;
        carFire.OrNull()?.Destroy();
        carFire = on && vehicle != null
            ? Templates.Create(WreckFireName(vehicle.vType, Rng.Effects.Range(1, WreckFires + 1)), carFireParent)
            : null;
    }

    public void StartFireGround() => (fires, fireTimer, fire) = (0, 0, true);

    /// <summary>The smoke starts after a short delay; switching it off cancels a pending start.</summary>
    public void SetEngineSmoke(bool on)
    {
        if (!on)
        {
            smokesIn = 0;
            engineSmoke?.Stop();
        }
        else if (smokesIn <= 0) smokesIn = EngineSmokeDelay;
    }

    public void Step()
    {
        // Flames rise, whatever the wreck's pose.
        carFire?.Rotation = Quaternion.Identity;
        if (smokesIn <= 0) return;
        smokesIn -= Clock.Delta;
        if (smokesIn <= 0) engineSmoke?.Play();
    }

    public void SetSoftShadow(float groundY, float distFromGround, float groundAngleX) =>
        softShadow?.Set(groundY, distFromGround, groundAngleX, resetAll: false);
}
