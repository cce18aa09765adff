/*
 * Registers the templates of heavy road objects in two layers. A model template, named by
 * ModelName, holds the mesh, collider, shadow and effects; an object template holds the body and
 * the rules, and lists by name the models it can use. RegisterCar makes both layers for ordinary
 * kinds, while the container and the explodable car combine RegisterModel with a template of their
 * own. The names are the link, so both layers must get them from ModelName.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

// Cars, buses, trucks and containers: heavy objects that can be pushed. Each kind picks one of several models.
public static partial class ObjectTemplates
{
    /// <summary>
    /// A half weighs a little more than half a bus: two of them make 6400 against 6000.
    /// </summary>
    private const float CarMass = 1300, BusMass = 6000, HalfMass = 3200, ContainerMass = 700;

    /// <summary>Ordinary car colours.</summary>
    internal static readonly Color[] Paints =
        [.. ((uint[])[0xe8e0d4, 0xb8ccd0, 0x98bcd0, 0xd09878, 0xd8c8a0, 0xb0c0a0, 0xc89898, 0x98acd0]).Select(Color.Rgb)];

    /// <summary>
    /// Being empty, it tells RegisterModel to leave out the random colour, so the model keeps the
    /// materials it was drawn with.
    /// </summary>
    private static readonly Color[] unpainted = [];

    private static void RegisterVehicles()
    {
        // Each model name appears under one kind only, because RegisterCar registers the model
        // templates as well: a name listed twice would be registered twice.
        RegisterCar(roadblock_car, CarMass, ["sedan", "hatchback", "van", "pickup"], static () => new RoadObject_Car(), Paints);
        RegisterCar(roadblock_bigcar, BusMass, ["bus", "schoolbus", "truck"], static () => new RoadObject_Car(), unpainted);
        RegisterCar(roadblock_explodingcar, CarMass, ["charred"], static () => new RoadObject_CarExplosive { spotDistance = 130 },
            unpainted, burns: true);
        RegisterCar(roadblock_bus_half_front, HalfMass, ["bus-front"], static () => new RoadObject_Car(), unpainted);
        RegisterCar(roadblock_bus_half_back, HalfMass, ["bus-back"], static () => new RoadObject_Car(), unpainted);
        RegisterCar(roadblock_truck_half_front, HalfMass, ["truck-front"], static () => new RoadObject_Car(), unpainted);
        RegisterCar(roadblock_truck_half_back, HalfMass, ["truck-back"], static () => new RoadObject_Car(), unpainted);
        RegisterCar(roadblock_schoolbus_half_front, HalfMass, ["schoolbus-front"], static () => new RoadObject_Car(), unpainted);
        RegisterCar(roadblock_schoolbus_half_back, HalfMass, ["schoolbus-back"], static () => new RoadObject_Car(), unpainted);

        RegisterModel("container", unpainted, burns: false);
        Register(roadblock_garbage_container, static node =>
        {
            node.Add(new BoxCollider { IsTrigger = true });
            node.Add(HeavyBody(ContainerMass));
            node.Add(new RoadObject_Container { type = roadblock_garbage_container, containers = [ModelName("container")] });
        });

        // Only the intact car is a model template; the burnt one is a plain mesh inside the
        // object, added by BuildExplodableCar.
        RegisterModel("fuel-car", Paints, burns: false);
        Register(explodable_car, BuildExplodableCar);
    }

    private static string ModelName(string model) => "CarModel_" + model;

    private static Body HeavyBody(float mass) => new() { Mass = mass, Friction = 0.7f, Drag = 0.05f, AngularDrag = 0.3f };

    /// <summary>
    /// The rules come from a factory, since each object built from the template needs a component
    /// of its own. The flag burns only adds flames to the models; the sound of fire depends on the
    /// type of the rules, so a burning kind needs both.
    /// </summary>
    private static void RegisterCar(
        RoadObject.eRoadObjectType type, float mass, string[] models, Func<RoadObject_Car> make, Color[] colors, bool burns = false)
    {
        foreach (string model in models) RegisterModel(model, colors, burns);
        Register(type, node =>
        {
            node.Add(HeavyBody(mass));
            var rules = make();
            (rules.type, rules.cars) = (type, [.. models.Select(ModelName)]);
            if (rules is RoadObject_CarExplosive burning) burning.audio = SoundAssets.AddSource(node, Hazards.Fire);
            node.Add(rules);
        });
    }

    private static void RegisterModel(string model, Color[] colors, bool burns) => Templates.Register(ModelName(model), node =>
    {
        // The mesh comes first, because its bounds give the size of all that follows. With Low
        // (-1, 0, -2) and High (1, 1.5, 2), the collider is 2 by 1.5 by 4 around (0, 0.75, 0), and
        // the shadow blob gets 3.6 by 5.8.
        var mesh = node.Add(new PropMesh("objects/" + model));
        var size = mesh.High - mesh.Low;
        node.Add(new BoxCollider { Center = (mesh.Low + mesh.High) / 2, Size = size });
        // Only a model of several pieces gets separate piece nodes and a main renderer. For a
        // single piece, such as a sedan, these stay empty and null.
        bool breaks = ObjectAssets.PiecesOf(model) > 1;
        node.Add(new CarModel
        {
            renderers = colors.Length > 0 ? [node.Add(new ColorRandom { colors = colors })] : [],
            mainRenderer = breaks ? mesh : null,
            pieces = breaks ? [.. AddPieces(new Node("Pieces", node), model)] : [],
            fires = burns ? [.. Flames.AddThree(node, size)] : [],
            shadow = AddBlob(node, size.X * 1.8f, size.Z * 1.45f)
                .Add(new SoftShadow { center = new Node("Center", node) { LocalPosition = (mesh.Low + mesh.High) / 2 } }),
            lmUpdater = AddLight(node),
        });
    });

    private static void BuildExplodableCar(Node node)
    {
        node.Add(HeavyBody(CarMass));
        var wreck = new Node("Wreck", node);
        wreck.Add(new PropMesh("objects/burnt-out"));
        // The weak spot for aimed shots: the fuel drums on the roof.
        var zone = new Node("Fuel", node) { Layer = GameLayers.WeakSpot, LocalPosition = new Vector3(0, 1.8f, -0.2f) };
        // The box reaches from 1.35 to 2.25 m above the road. It starts inactive, and the rules
        // receive it as criticalHitTrigger.
        zone.Add(new BoxCollider { IsTrigger = true, Size = new Vector3(1.7f, 0.9f, 1.6f) });
        zone.SetActive(false);
        // The layer goes in as a bit mask, not as a number: layer 3, for instance, would become 8.
        node.Add(new RoadObject_ExplodableCar
        {
            type = explodable_car,
            cars = [ModelName("fuel-car")],
            wreck = wreck,
            criticalHitTrigger = zone,
            criticalHitLayer = 1 << zone.Layer,
            targetMarkerParent = SignTemplates.AddMarkerPlace(node, 3.6f),
        });
    }
}
