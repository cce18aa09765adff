using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The templates of vehicles ("Vehicle_musclecar") and of their parts ("musclecar/wheel_1").
/// They hold the visuals; the game's components find the mounting points through <see cref="VehicleLook"/>.
/// </summary>
public static class VehicleTemplates
{
    public static void Register()
    {
        Templates.Register(PartEffects.Dust, PartEffects.BuildDust);
        foreach (var car in VehicleAssets.Cars)
        {
            Templates.Register("Vehicle_" + car.Type, node =>
            {
                Build(node, car);
                // The game's rules fit the parts later, stock or bought.
                var vehicle = Vehicle.AddRules(node, car.Type);
                VehicleFlair.Add(vehicle, car);
                GarageScene.FitTo(vehicle, car);
                SoundAssets.AddEngine(vehicle);
                DuelClips.AddToVehicle(node);
            });
            VehicleFlair.RegisterFires(car);
            foreach (var (type, coat) in CarParts.Paints(car)) AddPart(car, type, ePartPlacement.Paint, node => node.Add(new PaintLook
            {
                Texture = coat.Texture,
                Colors = [Color.Rgb(coat.First), Color.Rgb(coat.Second), Color.Rgb(coat.Third), Color.Rgb(coat.Fourth)],
                Age = coat.Age,
            }));
            foreach (var (type, rim) in CarParts.Wheels.Zip(car.Rims))
                AddShapedPart(car, type, ePartPlacement.Wheel,
                    node => node.Add(new CarMesh($"{car.Name}/{rim}") { RearWheel = new CarMesh($"{car.Name}/{rim}.rear") }));
            foreach (var part in CarParts.Fitted(car))
                AddShapedPart(car, part.Type, part.Placement, node => AddShape(node, $"{car.Name}/{part.Type}"));
        }
        WeaponTemplates.Register();
    }

    private static void AddPart(CarPlan car, ePartType type, ePartPlacement placement, Action<Node> build) =>
        Templates.Register(PartName(car.Type, type), node =>
        {
            node.Add(new Part { partType = type, partPlacement = placement });
            build(node);
        });

    /// <summary>
    /// Registers a part with its own shape. Its model is a separate template, whose name also begins the name of its purchase effect.
    /// </summary>
    private static void AddShapedPart(CarPlan car, ePartType type, ePartPlacement placement, Action<Node> build)
    {
        string model = $"{car.Type}_{type}";
        Templates.Register("Parts/" + model, build);
        Templates.Register(model + "_BuyFX", PartEffects.BuildWelding);
        AddPart(car, type, placement, node =>
        {
            var part = node.Get<Part>()!;
            (part.model_path, part.particles_path) = ("Parts/" + model, PartEffects.Dust);
        });
    }

    /// <summary>The part itself, and an object at each place that it marks: "Exhaust", "Grinder", "Saw".</summary>
    private static void AddShape(Node node, string asset)
    {
        node.Add(new CarMesh(asset));
        var blades = new List<Node>();
        foreach (var (name, place, size) in PartMarks.Read(asset))
        {
            var marked = At(node, name, place);
            if (name == "Exhaust") VehicleFlair.AddExhaust(marked, yaw: 180);
            if (name == "Grinder") ZombieTools.AddGrinder(marked);
            if (name != "Saw") continue;
            marked.LocalScale = new Vector3(size);
            marked.Add(new CarMesh(VehicleAssets.Saw));
            blades.Add(marked);
        }
        if (blades.Count > 0) ZombieTools.AddSlicer(node, blades);
    }

    /// <summary>Wheels and stock parts have the same number on every car, so the name includes the car.</summary>
    public static string PartName(eVehicle vehicle, ePartType part) => $"{vehicle}/{part}";

    /// <summary>A stock vehicle for display only.</summary>
    public static VehicleLook Show(eVehicle vehicle, Node? parent = null)
    {
        var node = Templates.Build(vehicle.ToString(), parent, node => FitStock(Build(node, Of(vehicle)), vehicle));
        return node.Get<VehicleLook>()!;
    }

    private static CarPlan Of(eVehicle vehicle) => VehicleAssets.Cars.First(car => car.Type == vehicle);

    private static VehicleLook Build(Node node, CarPlan car)
    {
        var body = new Node("Body", node);
        var shell = new CarMesh(car.Name + "/body") { Material = VehicleMaterials.MakePaint(car.Name + "/seams") };
        var mounts = new List<VehicleLook.Mount>();
        foreach (var axle in (ReadOnlySpan<Axle>)[car.Front, car.Rear])
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                mounts.Add(new(At(node, "Wheel", new Vector3(side * axle.MiddleX, axle.Radius, axle.Z)), ePartPlacement.Wheel));
        foreach (var (placement, place) in car.Mounts) mounts.Add(new(At(body, placement.ToString(), place), placement));
        return node.Add(new VehicleLook
        {
            Body = body,
            Shell = body.Add(shell),
            Mounts = mounts,
            ZombieSlots =
            [
                .. ((int[])[-1, 1]).Select(side => At(body, "Zombie slot", car.ZombieSlot * new Vector3(side, 1, 1), side * -90))
            ],
            ZombieConnectionPoint = At(body, "Zombie on the bonnet", car.Bonnet),
            Exhausts = [.. ((int[])[-1, 1]).Select(side => At(body, "Exhaust", car.Exhaust * new Vector3(side, 1, 1), 180))],
            Engine = At(body, "Engine", car.Engine),
            Headlights = At(body, "Headlights", new Vector3(0, car.Bonnet.Y - 0.1f, car.Shape.Nose)),
        });
    }

    private static Node At(Node parent, string name, Vector3 place, float yaw = 0) =>
        new(name, parent) { LocalPosition = place, LocalEuler = new Vector3(0, yaw, 0) };

    /// <summary>All parts that can be bought for a vehicle, by mounting place, from the plainest to the best.</summary>
    public static IEnumerable<(ePartType Type, ePartPlacement Placement)> PartsOf(eVehicle vehicle) =>
    [
        .. CarParts.Paints(Of(vehicle)).Skip(1).Select(paint => (paint.Type, ePartPlacement.Paint)),
        .. CarParts.Wheels.Skip(1).Select(wheel => (wheel, ePartPlacement.Wheel)),
        .. CarParts.Fitted(Of(vehicle)).Where(part => !part.IsStock).Select(part => (part.Type, part.Placement)),
    ];

    /// <summary>Fits the stock parts.</summary>
    public static void FitStock(VehicleLook look, eVehicle vehicle) => Fit(look, vehicle, [.. CarParts.Stock(Of(vehicle))]);

    /// <summary>Fits parts or paint to a vehicle without any game rules, for scenes that only display it.</summary>
    public static void Fit(VehicleLook look, eVehicle vehicle, params ReadOnlySpan<ePartType> parts)
    {
        foreach (var part in parts)
        {
            string name = Templates.Has(PartName(vehicle, part)) ? PartName(vehicle, part) : part.ToString();
            if (Templates.Prototype(name) is not { } prototype) continue;
            if (prototype.Get<PaintLook>() is { } paint)
            {
                paint.ApplyTo(look.Paint);
                continue;
            }
            var template = prototype.Get<Part>()!;
            foreach (var mount in look.Mounts)
            {
                if (mount.Placement != template.partPlacement) continue;
                foreach (var old in mount.Node.Children.ToArray()) old.DestroyNow();
                template.CopyTo(mount.Node);
            }
        }
    }
}
