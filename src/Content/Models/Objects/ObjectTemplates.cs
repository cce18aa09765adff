using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>
/// The templates of all road objects, one for each kind: its model, its colliders, and the numbers that decide how it behaves.
/// </summary>
public static partial class ObjectTemplates
{
    /// <summary>How many instances each pool holds when a run starts. Pools grow when they run out.</summary>
    private static readonly (RoadObject.eRoadObjectType Type, int Ready)[] kinds =
    [
        (roadblock_brick, 18), (roadblock_brick_hard, 8), (roadblock_car, 18), (roadblock_explodingcar, 4), (roadblock_bigcar, 5),
        (roadblock_garbage_container, 9), (roadblock_bigrock, 5), (roadblock_meteor, 4), (roadblock_bus_half_front, 4),
        (roadblock_bus_half_back, 4),
        (roadblock_truck_half_front, 3), (roadblock_truck_half_back, 3), (roadblock_schoolbus_half_front, 3),
        (roadblock_schoolbus_half_back, 3),
        (barrel, 8), (landmine, 6), (explodable_car, 4), (powerup_repairkit, 3), (powerup_fuel, 3), (powerup_nitro, 3), (powerup_ammo, 2),
        (powerup_coin, 28), (supply_crate, 7), (ramp, 4), (crater, 5), (turret_finish, 1), (challenge_finish, 1), (spawner, 8),
    ];

    /// <summary>The pools of a run scene, which are filled when the run begins.</summary>
    public static List<Pool> Pools() => [.. kinds.Select(static kind =>
        new Pool { templates = [NameOf(kind.Type)], max = kind.Ready, prewarm = true, canGenerateNewObject = true })];

    public static void Register()
    {
        RegisterBarrier(roadblock_brick, "trestle", health: 60);
        RegisterBarrier(roadblock_brick_hard, "wall", health: 180);
        RegisterVehicles();
        Register(roadblock_bigrock, static node =>
        {
            AddTrigger(node, new Vector3(2.4f, 1.8f, 2.2f));
            node.Add(new RoadObject_Boulder
            {
                type = roadblock_bigrock,
                whole = new Node("Whole", node).Add(new PropMesh("objects/rock")).Node,
                gibs = [.. AddPieces(new Node("Pieces", node), "rock")],
                softshadow = AddBlob(node, 3.6f, 3.5f),
            });
        });
        Register(crater, "crater", static () => new RoadObject_Crater(), new Vector3(2.6f, 0.4f, 2.6f));
        Register(roadblock_meteor, static node =>
        {
            AddTrigger(node, new Vector3(1.9f, 1.6f, 1.9f));
            node.Add(new Body { Kind = BodyKind.Kinematic, Mass = 2500, Friction = 0.9f, AngularDrag = 0.4f });
            node.Add(new PropMesh("objects/meteor"));
            // The meteor waits in the sky, 250 m beyond its landing spot, and falls as soon as the road there appears: with its delay it has
            // landed a second before the fastest car arrives.
            node.Add(new RoadObject_Meteor { type = roadblock_meteor, spotDistance = 560 });
        });
        Register(turret_finish, "finish", static () => new RoadObject_TurretFinish(), new Vector3(20, 6, 1));
        Register(challenge_finish, "duel-finish", static () => new RoadObject_Crater(), new Vector3(20, 6, 1));
        Register(barrel, BuildBarrel);
        BarrelLights.Register();
        Register(landmine, BuildMine);
        Register(ramp, BuildRamp);
        RegisterPickUp(powerup_repairkit, "repairkit", 0x2288f0);
        RegisterPickUp(powerup_fuel, "fuel", 0x86d428);
        RegisterPickUp(powerup_nitro, "nitro", 0x18b8ff);
        RegisterPickUp(powerup_ammo, "ammo", 0xff9a20);
        RegisterPickUp(powerup_coin, "coin", 0xffc818);
        RegisterPickUp(supply_crate, "crate", 0xff9a18);
        Register(spawner, static node => node.Add(new RoadObject_Spawner { type = spawner }));
    }

    private static string NameOf(RoadObject.eRoadObjectType type) => "RoadObject_" + type;

    private static void Register(RoadObject.eRoadObjectType type, Action<Node> build) => Templates.Register(NameOf(type), node =>
    {
        node.Layer = type switch
        {
            > MIN_ROADBLOCK and < MAX_ROADBLOCK => GameLayers.Roadblock,
            > MIN_EXPLOSIVE and < MAX_EXPLOSIVE => GameLayers.Explosive,
            _ => GameLayers.RoadObject,
        };
        build(node);
    });

    /// <summary>Registers a kind that has one model, one collider and its own component.</summary>
    private static void Register(RoadObject.eRoadObjectType type, string model, Func<RoadObject> make, Vector3 size) =>
        Register(type, node =>
        {
            AddTrigger(node, size);
            AddBlob(node, size.X * 1.5f, size.Z * 1.6f);
            node.Add(new PropMesh("objects/" + model));
            var rules = make();
            rules.type = type;
            node.Add(rules);
        });

    private static void AddTrigger(Node node, Vector3 size) =>
        node.Add(new BoxCollider { IsTrigger = true, Size = size, Center = new Vector3(0, size.Y / 2, 0) });

    // ---- breakable objects ----

    private const float PieceMass = 1500;

    private static void RegisterBarrier(RoadObject.eRoadObjectType type, string model, float health) => Register(type, node =>
    {
        var whole = new Node("Whole", node).Add(new PropMesh("objects/" + model));
        // At least 1.4 m high, so that bullets don't pass over a low obstacle.
        AddTrigger(node, Vector3.Max(whole.High - whole.Low, new Vector3(0, 1.4f, 0)));
        var pieces = new Node("Pieces", node);
        node.Add(new RoadObject_Barrier
        {
            type = type,
            health = health,
            mainRenderer = whole,
            gibs_parent = pieces,
            gibs = [.. AddPieces(pieces, model)],
            softshadow = AddBlob(node, 4, 1.4f),
            lmUpdater = AddLight(node),
        });
    });

    /// <summary>Adds the pieces in their assembled positions. Each pivots around its own centre when it flies.</summary>
    private static IEnumerable<Node> AddPieces(Node parent, string model)
    {
        for (int i = 0; i < ObjectAssets.PiecesOf(model); i++)
        {
            var piece = new Node($"Piece {i}", parent) { Layer = GameLayers.Debris };
            var mesh = piece.Add(new PropMesh($"objects/{model}/{i}"));
            var middle = (mesh.Low + mesh.High) / 2;
            piece.Add(new Body { Mass = PieceMass, CenterOfMass = middle, MaxAngularVelocity = 20 });
            piece.Add(new BoxCollider { Center = middle, Size = mesh.High - mesh.Low });
            yield return piece;
        }
    }

    // ---- all other objects ----

    private static void BuildBarrel(Node node)
    {
        AddTrigger(node, new Vector3(0.9f, 1.2f, 0.9f));
        AddBlob(node, 1.35f, 1.45f);
        node.Add(new PropMesh("objects/barrel") { FarGrowth = 0.4f });
        SoundAssets.AddSource(node, Hazards.Barrel);
        node.Add(new RoadObject_Barrel
        {
            type = barrel,
            health = 20,
            spotDistance = 150,
            lmUpdater = AddLight(node),
            targetMarkerParent = SignTemplates.AddMarkerPlace(node, 2.4f),
        });
    }

    private static readonly TrackClip resting = new TrackClip(0.01f)
        .Position("Thing", Ease.Smooth, (0, Vector3.Zero), (0.01f, Vector3.Zero))
        .Scale("Thing", Ease.Smooth, (0, Vector3.One), (0.01f, Vector3.One));

    private static readonly TrackClip arming = new TrackClip(0.6f)
        .Position("Thing", Ease.Smooth, (0, Vector3.Zero), (0.12f, new Vector3(0, 0.42f, 0)), (0.3f, new Vector3(0, 0.3f, 0)),
            (0.6f, new Vector3(0, 0.34f, 0)))
        .Scale("Thing", Ease.Smooth, (0, Vector3.One), (0.12f, new Vector3(1.3f)), (0.3f, Vector3.One),
            (0.45f, new Vector3(1.25f)), (0.6f, Vector3.One));

    /// <summary>
    /// At full speed the mine goes off behind the vehicle and hurts only if driven over. A slow vehicle is still beside it by then.
    /// </summary>
    private static void BuildMine(Node node)
    {
        AddTrigger(node, new Vector3(1.3f, 0.5f, 1.3f));
        AddBlob(node, 1.9f, 1.9f);
        new Node("Thing", node).Add(new PropMesh("objects/mine") { FarGrowth = 0.8f });
        node.Add(new RoadObject_Landmine
        {
            type = landmine,
            health = 20,
            spotDistance = 100,
            lmUpdater = AddLight(node),
            audio = SoundAssets.AddSource(node, Hazards.Mine),
            anim = node.Add(new AnimationPlayer().Add("arming", arming).Add("rest", resting)),
        });
    }

    private static void BuildRamp(Node node)
    {
        const float Length = Obstacles.RampLength, Height = Obstacles.RampHeight, Thickness = 0.4f;
        AddTrigger(node, new Vector3(Obstacles.RampWidth, Height, Length));
        AddBlob(node, 4.6f, 7);
        node.Add(new PropMesh("objects/ramp"));
        // The slope is on the road layer, so the vehicle's ground probe follows it; it blocks nothing.
        float slope = MathF.Atan2(Height, Length), way = MathF.Sqrt(Length * Length + Height * Height);
        var surface = new Node("Surface", node)
        {
            Layer = GameLayers.Road,
            LocalPosition = new Vector3(0, Height / 2, 0),
            LocalEuler = new Vector3(-slope * Angles.ToDegrees, 0, 0)
        };
        surface.Add(new BoxCollider
        {
            IsTrigger = true,
            Center = new Vector3(0, -Thickness / 2, 0),
            Size = new Vector3(Obstacles.RampWidth, Thickness, way)
        });
        node.Add(new RoadObject_Ramp { type = ramp, lmUpdater = AddLight(node) });
    }

    private static void RegisterPickUp(RoadObject.eRoadObjectType type, string model, uint color) => Register(type, node =>
    {
        const float Floats = 1.25f;
        bool isCoin = type == powerup_coin;
        AddTrigger(node, new Vector3(1.7f, 2.2f, 1.7f));
        new Node("Thing", node) { LocalPosition = new Vector3(0, isCoin ? 1 : Floats, 0) }
            .Add(new PropMesh("objects/" + model) { FarGrowth = isCoin ? 0.5f : 0.9f, SwingAngle = isCoin ? 38 : 16 });
        Beacon.Add(node, Color.Rgb(color), isCoin);
        node.Add(new RoadObject_PowerUp { type = type, softShadow = AddBlob(node, 1.9f, 1.9f), isColliderAlwaysActive = true });
    });

    // ---- light and shadows ----

    /// <summary>Applies the road's sun and lamp light to all renderers that the object has so far.</summary>
    internal static LmUpdater AddLight(Node node) => node.Add<LmUpdater>().TakeAll();

    private const string BlobName = "Materials/Blob", RoofedBlobName = "Materials/Blob under roofs";
    internal static readonly Material Blob = new("Blob", "blob");
    private static readonly Lazy<Mesh> square = new(static () =>
        new Mesh([Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]));

    private static Vertex Corner(float x, float z) => new()
    {
        Position = new Vector3(x - 0.5f, 0, z - 0.5f),
        Normal = Pack.Normal(Vector3.UnitY),
        Color = Pack.Unit(1, 1, 1, 1),
        Uv = new Vector2(x, z),
    };

    static ObjectTemplates()
    {
        NamedMaterials.Register(BlobName, static () => Blob);
        NamedMaterials.Register(RoofedBlobName, static () =>
        {
            var material = new Material("Blob", "blob under roofs");
            material.Switch(VehicleSoftShadow.UnderRoofs, true);
            return material;
        });
    }

    /// <summary>
    /// Adds a blob shadow. From the quality level ultra up it shows only in tunnels, because outdoors the sun's shadow is enough.
    /// </summary>
    internal static Node AddBlob(Node parent, float width, float length)
    {
        var node = new Node("Shadow", parent) { LocalPosition = new Vector3(0, 0.03f, 0), LocalScale = new Vector3(width, 1, length) };
        node.Add(new MeshRenderer(square.Value, Blob) { CastsShadow = false });
        // Apply the quality now: a pooled object would otherwise do it in its first frame, in the middle of a drive.
        node.Add(new QualitySetting_Material
        {
            strLevelLow = [BlobName],
            strLevelMedium = [BlobName],
            strLevelHigh = [BlobName],
            strLevelUltra = [RoofedBlobName],
            strLevelMax = [RoofedBlobName],
        }).SetQuality(User.Quality);
        return node;
    }
}
