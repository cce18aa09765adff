using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The state of a back bumper that is coming off.</summary>
public sealed class TearedBumperParams
{
    public Node? tr;

    /// <summary>The hinge's offset from the bumper and its axis, in world space.</summary>
    public Vector3 rotLocalPivot, rotAxis;

    /// <summary>The side to which it bends, 1 or -1.</summary>
    public float rotDir;

    /// <summary>From 0 (intact) to 100 (fully bent).</summary>
    public float tearness;

    /// <summary>How much the wind shakes the bumper; set on the template.</summary>
    public float shakeIntensity;
}

// The parts that a damaged vehicle loses. Nothing calls this at present: vehicles stay whole until they are wrecked.
public sealed partial class VehicleModel
{
    private const float TornOff = 100, LooseWheelMass = 20;

    /// <summary>Wheels worn beyond 70 wobble.</summary>
    public float tearWheel;
    public readonly TearedBumperParams tearedBumper = new();

    /// <summary>Copies of wheels that roll away while the real ones are hidden.</summary>
    public readonly List<Node> brokenWheels = [];

    public void TearWheels(float amount) => tearWheel += amount;

    public void TearBackBumper(float amount)
    {
        var torn = tearedBumper;
        torn.tearness += amount;
        if (torn.tr.IsGone())
        {
            if (Node.AllBelow<Part>().FindLast(static part => part.partPlacement == ePartPlacement.BackBumper) is not { } bumper) return;
            torn.tr = bumper.Node;
            torn.rotDir = Rng.Effects.Value < 0.5f ? -1 : 1;
            torn.rotLocalPivot = new Vector3(torn.rotDir * -1.7f, 0.5f, 0.5f);
            torn.rotAxis = Vector3.Normalize(new Vector3(0.3f, 1, -0.2f));
        }
        if (torn.tearness < TornOff) Bend(torn, Rng.Effects.Range(0.1f, 0.15f) * torn.rotDir * amount);
    }

    /// <summary>Shakes the torn bumper in the wind.</summary>
    public void UpdateTear()
    {
        var torn = tearedBumper;
        if (vehicle?.vehiclePhysics is not { } physics || torn.tr.IsGone() || torn.shakeIntensity <= 0) return;
        float swing = MathF.Sin((float)Clock.Time * torn.shakeIntensity * 2) * torn.shakeIntensity;
        Bend(torn, Clock.Delta * swing * physics.currentSpeed / 50);
    }

    private static void Bend(TearedBumperParams torn, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(torn.rotAxis, degrees * Angles.ToRadians);
        var pivot = torn.tr!.Position + torn.rotLocalPivot;
        torn.tr.Place(pivot - Vector3.Transform(torn.rotLocalPivot, turn), turn * torn.tr.Rotation);
    }

    /// <summary>Detaches a front wheel, which tumbles on at the vehicle's speed.</summary>
    public void BreakRandomWheel(Vector3 velocity)
    {
        var steering = wheels.FindAll(wheel => Array.IndexOf(frontWheelDummies, wheel) >= 0);
        if (steering.Count == 0) return;
        var mount = Rng.Game.Pick(steering);
        var loose = new Node(mount.Name) { Layer = Layers.Find("RoadObject") };
        loose.Place(mount.Position, mount.Rotation);
        foreach (var part in mount.AllBelow<Part>()) part.CopyTo(loose);
        mount.SetActive(false);

        loose.Add(new SphereCollider { Radius = wheelRadius * 2 });
        var body = loose.Add(new Body { Mass = LooseWheelMass });
        float side = mount.Position.X >= Node.Position.X ? 1 : -1;
        body.AddForce(Vector3.UnitX * (side * body.Mass * 50));
        body.AddForce(velocity * (Rng.Game.Range(30f, 70f) * body.Mass));
        body.AddLocalTorque(new Vector3(wheelAcceleration * 20, 0, 0));
        brokenWheels.Add(loose);
    }

    public void FixBrokenWheels()
    {
        foreach (var wheel in wheels) wheel.SetActive(true);
        foreach (var loose in brokenWheels) loose.Destroy();
        brokenWheels.Clear();
    }

    // Loose wheels are not children of the vehicle, and would otherwise survive into the next run.
    protected override void OnDestroyed()
    {
        foreach (var loose in brokenWheels) loose.Destroy();
    }
}
