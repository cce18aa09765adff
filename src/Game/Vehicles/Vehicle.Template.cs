using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Builds a drivable vehicle from a model.
public sealed partial class Vehicle
{
    /// <summary>The mass and the chase camera of a vehicle type; its other stats are in the catalogue.</summary>
    /// <param name="Mass">In kilograms. A heavier vehicle stops bouncing sooner, and grabbers and blasts move it less.</param>
    /// <param name="Camera">The camera's offset from the vehicle.</param>
    /// <param name="Angle">The camera's downward pitch in degrees.</param>
    private sealed record DrivingTraits(float Mass, Vector3 Camera, float Angle);

    // Each camera is as near as possible: a standing car is fully visible, and at speed it fills at most a sixth of the width.
    private static readonly DrivingTraits ordinary = new(10000, new(0, 4, -8.25f), 13.5f);

    private static readonly Dictionary<eVehicle, DrivingTraits> traitsByType = new()
    {
        [eVehicle.mustang] = new(10000, new(0, 3.9f, -8.05f), 13.5f),
        [eVehicle.ferrari] = new(10000, new(0, 3.9f, -8.15f), 13.5f),
        [eVehicle.buggy] = new(8000, new(0, 4, -8.25f), 13.5f),
        [eVehicle.hotrod] = new(9000, new(0, 4, -8.25f), 13.5f),
        [eVehicle.hotrod2] = new(9500, new(0, 4, -8.25f), 13.5f),
        [eVehicle.dodge] = new(11000, new(0, 4, -8.35f), 13.5f),
        [eVehicle.pickup] = new(14000, new(0, 4.3f, -8.85f), 14),
        [eVehicle.pickup2] = new(13000, new(0, 4.3f, -8.85f), 14),
    };

    /// <summary>
    /// Called by a vehicle's template once its model is built. Its parts are the templates whose names begin with the vehicle's
    /// ("musclecar/wheel_1"); those ending in "_stock" are its stock parts.
    /// </summary>
    public static Vehicle AddRules(Node node, eVehicle type)
    {
        var look = node.Get<VehicleLook>() ?? throw new InvalidOperationException($"The model of '{type}' has no look");
        var traits = traitsByType.GetValueOrDefault(type, ordinary);
        (node.Tag, node.Layer) = ("Vehicle", Layers.Find("Vehicle"));
        look.Body.Add(PartClips.MakeBodyPlayer());

        PartDummy[] dummies = [.. look.Mounts.Select(static mount => mount.Node.Add(PartDummy.For(mount.Placement)))];
        Node[] wheels = [.. look.Mounts.Where(static mount => mount.Placement == ePartPlacement.Wheel).Select(static mount => mount.Node)];
        AddBody(node, wheels, traits.Mass);

        var vehicle = new Vehicle
        {
            vType = type,
            cameraOffset = traits.Camera,
            cameraAngle = traits.Angle,
            vehiclePhysics = node.Add<VehiclePhysics>(),
            vehicleModel = node.Add(new VehicleModel
            {
                partDummies = dummies,
                frontWheelDummies = [.. wheels.Where(static wheel => wheel.LocalPosition.Z > 0)],
                zombieSlots = [.. look.ZombieSlots.Select(static slot => slot.Add<ZombieSlot>())],
                ZombieConnectionPoint = look.ZombieConnectionPoint,
                body = look.Body,
                meshRenderer = look.Shell,
                look = look,
                lmUpdater = node.Add<LmUpdater>(),
            }),
            vehicleSound = node.Add<VehicleSound>(),
            vehicleEffects = node.Add<VehicleEffects>(),
            bestMoments = node.Add<BestMoments>(),
        };
        vehicle.AddCatalogue();
        node.Add(vehicle);
        vehicle.vehiclePhysics.Attach(vehicle);
        return vehicle;
    }

    /// <summary>
    /// One frictionless box collider around wheels and body, with continuous collision detection so that it can't tunnel.
    /// </summary>
    private static void AddBody(Node node, Node[] wheels, float mass)
    {
        const float Overhang = 0.8f, Height = 1.3f;
        float side = 0.9f, front = 1.4f, rear = -1.4f;
        foreach (var wheel in wheels)
        {
            side = MathF.Max(side, MathF.Abs(wheel.LocalPosition.X) + 0.12f);
            (front, rear) = (MathF.Max(front, wheel.LocalPosition.Z), MathF.Min(rear, wheel.LocalPosition.Z));
        }
        (front, rear) = (front + Overhang, rear - Overhang);
        node.Add(new BoxCollider
        {
            Center = new Vector3(0, Height / 2, (front + rear) / 2),
            Size = new Vector3(side * 2, Height, front - rear)
        });
        node.Add(new Body { Mass = mass, FixedRotation = true, Fast = true, Friction = 0, AngularDrag = 0, MaxAngularVelocity = 0.3f });
    }

    private void AddCatalogue()
    {
        foreach (var type in Enum.GetValues<ePartType>())
        {
            string name = $"{vType}/{type}";
            if (!Templates.Has(name) || Templates.Prototype(name)?.Get<Part>() is not { } part) continue;
            part.vehicleId = vType;
            GetPartsByPlacement(part.partPlacement).Add(part);
            if (type.ToString().EndsWith("_stock")) stockParts.Add(part);
        }
    }
}
