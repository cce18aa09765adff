using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Applies the values that a duel's clips animate to a car: spinning wheels, sand, flames and engine smoke. Only duels have it, and it is
/// disabled while the player drives.
/// </summary>
public sealed class VehicleAnimation : Component, ILateStep
{
    public const string TireSand = "VFX_Particle_Sand_Arena_Tire", BackSand = "VFX_Particle_Sand_Arena_Back";

    // ---- written by the clips ----

    /// <summary>The rotation of the wheels and the steering angle of the front ones, in degrees.</summary>
    public float wheelsRotationX, frontwheelsRotationY;
    public bool useWheelSmoke, useShiftFlame, useEngineSmoke;

    private readonly List<Node> wheels = [];
    private readonly List<ParticleSystem> wheelSmokes = [], shiftFlames = [];
    private bool lastUsedWheelSmoke, lastUsedShiftFlame, lastUsedEngineSmoke;
    private Vehicle vehicle = null!;

    /// <summary>The parent of the sand. It follows the car without being its child, so the car's light and layers don't apply.</summary>
    private Node? follower;

    private VehicleSound? Sound => Node.Get<VehicleSound>();

    protected override void OnFirstFrame()
    {
        if (GameLogic.Instance?.gameMode is not GMPvP)
        {
            Remove();
            return;
        }
        vehicle = Node.Get<Vehicle>()!;
        wheels.AddRange(vehicle.vehicleModel.partDummies.Where(mount => mount.placement == ePartPlacement.Wheel)
            .Select(mount => mount.Node));
        follower = new Node("follower");
        foreach (var wheel in wheels) AddSand(TireSand, wheel.LocalPosition with { Y = 0 });
        AddSand(BackSand, new Vector3(0, 0, -2.4f));
        foreach (var dummy in Node.AllBelow<ParticleDummy>())
            if (dummy.type == ParticleDummy.eParticleType.ShiftFX &&
                !vehicle.addedParts.Exists(part => dummy.denyingParts.Contains(part.partType)))
                shiftFlames.Add(dummy.Node.GetBelow<ParticleSystem>()!);
        SetEngineSmoke(false);
        SetWheelSmoke(false);
        SetShiftFlame(false);
    }

    private void AddSand(string template, Vector3 place)
    {
        if (Templates.Create(template, follower, sand => sand.LocalPosition = place)?.GetBelow<ParticleSystem>() is { } smoke)
            wheelSmokes.Add(smoke);
    }

    protected override void OnDestroyed() => follower.OrNull()?.Destroy();

    /// <summary>Runs after the clips have posed the car.</summary>
    public void LateStep()
    {
        if (follower == null || GameLogic.Instance is not { State: GameLogic.eState.pvpintro or GameLogic.eState.pvpoutro }) return;
        follower.Place(Node.Position, Node.Rotation);
        var frontWheels = vehicle.vehicleModel.frontWheelDummies;
        foreach (var wheel in wheels)
            wheel.LocalEuler = new Vector3(wheelsRotationX, frontWheels.Contains(wheel) ? frontwheelsRotationY : 0, 0);
        if (useEngineSmoke != lastUsedEngineSmoke) SetEngineSmoke(lastUsedEngineSmoke = useEngineSmoke);
        if (useShiftFlame != lastUsedShiftFlame) SetShiftFlame(lastUsedShiftFlame = useShiftFlame);
        if (useWheelSmoke != lastUsedWheelSmoke) SetWheelSmoke(lastUsedWheelSmoke = useWheelSmoke);
    }

    public void SetWheelSmoke(bool on)
    {
        if (on) Sound?.StartEngine(musicOn: false);
        foreach (var smoke in wheelSmokes) Switch(smoke, on);
    }

    public void SetShiftFlame(bool on)
    {
        foreach (var flame in shiftFlames) Switch(flame, on);
    }

    public void SetEngineSmoke(bool on) => Switch(vehicle.vehicleEffects?.engineSmoke, on);

    private static void Switch(ParticleSystem? system, bool on)
    {
        if (on) system?.Play();
        else system?.Stop();
    }

    // ---- sounds: the versus screen starts them, the clips end them ----

    public void StartPVPEngineP1() => Sound?.PlayPVPEngine(opponent: false);
    public void StartPVPEngine2() => Sound?.PlayPVPEngine(opponent: true);
    public void MutePVPEngineP1() => Sound?.FadeOutPVPEngine(opponent: false);
    public void MutePVPEngineP2() => Sound?.FadeOutPVPEngine(opponent: true);

    public void StopVehicleSound()
    {
        Sound?.StopEngine();
        Debug.Log("Stop Engine");
    }
}
