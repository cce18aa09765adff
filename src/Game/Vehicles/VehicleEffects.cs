using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Flames, sparks, smoke and marks of one vehicle. All are made with it and only played later; what has no effect stays silent.</summary>
public sealed class VehicleEffects : Component, IStep
{
    private const float EngineSmokeDelay = 0.513f;

    // ---- set on the template ----

    /// <summary>Sparks fly along with the vehicle, or it would have passed them before they are seen.</summary>
    public ParticleSystem? barrierHitParticle, carHitParticle;
    public ParticleSystem? crusherHitParticle, carFire, engineSmoke;
    public IReadOnlyDictionary<RoadObject.eRoadObjectType, ParticleSystem>? powerupEffects;
    public Trail[] skidmarks = [];
    public VehicleSoftShadow? softShadow;

    /// <summary>What burns on a wreck hangs here.</summary>
    public Node? carFireParent;

    // ---- of the run ----

    /// <summary>While a duel begins and ends, the smoke goes on although the road changes.</summary>
    public bool DontClearWheelSmokes;

    private readonly List<ParticleSystem> nitroFX = [], shiftFX = [], wheelSmokes = [];
    private ParticleSystem[] barrierHitParticles = [], carHitParticles = [];
    private Vehicle? vehicle;
    private bool garage, wheelSmokeEnabled;
    private float smokesIn;

    /// <summary>Called when the parts of a run's vehicle are fitted.</summary>
    public void Init(Vehicle vehicle, bool isGarage)
    {
        (this.vehicle, garage) = (vehicle, isGarage);
        foreach (var dummy in Node.AllBelow<ParticleDummy>())
            (dummy.type == ParticleDummy.eParticleType.NitroFX ? nitroFX : shiftFX).Add(dummy.flame);
        barrierHitParticles = barrierHitParticle is { } barrier ? [.. barrier.Node.AllBelow<ParticleSystem>()] : [];
        carHitParticles = carHitParticle is { } car ? [.. car.Node.AllBelow<ParticleSystem>()] : [];
        vehicle.OnShifting += _ => Play(eVehicleEffect.Shift);
    }

    public void GarageMode()
    {
        garage = true;
        foreach (var mark in skidmarks) mark.Node.SetActive(false);
    }

    public void Play(eVehicleEffect effect)
    {
        foreach (var flame in FlamesOf(effect)) flame.Play();
    }

    public void Stop(eVehicleEffect effect)
    {
        foreach (var flame in FlamesOf(effect)) flame.Stop();
    }

    private List<ParticleSystem> FlamesOf(eVehicleEffect effect) => effect == eVehicleEffect.Nitro ? nitroFX : shiftFX;

    // ---- hits ----

    public void PlayBarrierHitParticle(Vector3 pos) => PlayHit(barrierHitParticle, barrierHitParticles, pos, 0.92f);
    public void PlayCarHitParticle(Vector3 pos) => PlayHit(carHitParticle, carHitParticles, pos, 1);

    private void PlayHit(ParticleSystem? hit, ParticleSystem[] systems, Vector3 pos, float carried)
    {
        if (hit == null) return;
        float speed = vehicle?.vehiclePhysics.currentSpeed ?? 0;
        hit.Node.Position = pos;
        foreach (var system in systems) system.ForwardFactor = speed * carried;
        // Stopped first: a second hit right after the first one shall burst as well.
        hit.Stop();
        hit.Play();
    }

    public void PlayCrusherHitParticle() => crusherHitParticle?.Play();
    public void StopCrusherHitParticle() => crusherHitParticle?.Stop();

    public void PlayPowerupEffect(RoadObject.eRoadObjectType type)
    {
        if (powerupEffects?.GetValueOrDefault(type) is not { } flash) return;
        flash.Stop();
        flash.Play();
    }

    // ---- wheels ----

    public void EmitSkidMarks(bool emit)
    {
        foreach (var mark in skidmarks) mark.Emits = emit;
    }

    /// <summary>Each country has its own dust; a tunnel has none.</summary>
    /// <param name="side">-1 on the left, 1 on the right.</param>
    public void AddWheelSmoke(Node wheel, int side, Road.eType roadType)
    {
        string template = $"effects/WheelSmoke_{roadType}";
        if (garage || !Templates.Has(template)) return;
        var smoke = Templates.Create(template, Node, made =>
        {
            made.LocalPosition = wheel.LocalPosition with { Y = 0.15f };
            // Backwards and a little outwards.
            made.LocalEuler = new Vector3(-8, 180 - side * 14, 0);
        })?.Get<ParticleSystem>();
        if (smoke == null) return;
        wheelSmokes.Add(smoke);
        if (wheelSmokeEnabled) smoke.Play();
    }

    public void ClearWheelSmokes()
    {
        if (DontClearWheelSmokes) return;
        foreach (var smoke in wheelSmokes) smoke.Node.Destroy();
        wheelSmokes.Clear();
    }

    public void EnableWheelSmokes(bool on)
    {
        if (on == wheelSmokeEnabled) return;
        wheelSmokeEnabled = on;
        foreach (var smoke in wheelSmokes)
            if (on) smoke.Play();
            else smoke.Stop();
    }

    // ---- damage ----

    public void SetOnFire(bool on)
    {
        if (on) carFire?.Play();
        else carFire?.Stop(clear: true);
    }

    /// <summary>It takes a moment until a hit engine smokes. One that is mended in the meantime does not.</summary>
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
        // Flames rise, however the wreck lies.
        if (carFire is { IsPlaying: true }) carFire.Node.Rotation = Quaternion.Identity;
        if (smokesIn <= 0) return;
        smokesIn -= Clock.Delta;
        if (smokesIn <= 0) engineSmoke?.Play();
    }

    public void SetSoftShadow(float groundY, float distFromGround, float groundAngleX) =>
        softShadow?.Set(groundY, distFromGround, groundAngleX, resetAll: false);
}
