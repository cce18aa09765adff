using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>
/// The templates of the four kinds of zombies: figure, clips, hit box and rules. The rules size hit boxes, health bars and labels in the
/// zombie's local units, so its root is scaled until the box ends at the head. The figure ignores that scale.
/// </summary>
public static class ZombieTemplates
{
    /// <summary>
    /// The distance at which zombies wake, before the player can see what they do. At full speed he covers it in two seconds.
    /// </summary>
    private const float Sight = 160;

    /// <summary>A minigun reaches farther than the other guns, and can begin with a crusher three seconds before it leaps.</summary>
    private const float CrusherSight = 300;

    /// <summary>The length of a crusher's leap, in metres.</summary>
    public const float CrusherLeap = 12;

    public const float CrusherHealth = 300, GrabberHealth = 100;

    /// <summary>
    /// How many instances each pool holds when a run starts. Kinds that the player has not met yet are created on demand.
    /// </summary>
    private static readonly (RoadObject.eRoadObjectType Type, int Ready)[] kinds =
        [(zombie_normal, 72), (zombie_jumper, 6), (zombie_striker, 5), (zombie_fat, 4)];

    public static IEnumerable<Pool> Pools() => kinds.Select(static kind =>
        new Pool { templates = [NameOf(kind.Type)], max = kind.Ready, prewarm = true, canGenerateNewObject = true });

    /// <summary>The pool of corpses that feeding zombies kneel over.</summary>
    public static Pool DeadBodies() =>
        new() { templates = ["DeadBody"], max = 6, prewarm = true, canGenerateNewObject = true, random = Rng.Game };

    private static string NameOf(RoadObject.eRoadObjectType type) => "RoadObject_" + type;

    public static void Register()
    {
        Templates.Register(NameOf(zombie_normal), BuildNormal);
        Templates.Register(NameOf(zombie_jumper), BuildGrabber);
        Templates.Register(NameOf(zombie_fat), BuildCrusher);
        Templates.Register(NameOf(zombie_striker), BuildStriker);
        Templates.Register("DeadBody", BuildDeadBody);
        Templates.Register("GreenEye", GlowingEyes.Build);
        Templates.Register("ZombieMarkerPool", static node => node.Add<ZombieMarkerPool>());
        Templates.Register("ZombieMarker", ZombieMarkers.Build);
    }

    private static void BuildNormal(Node node)
    {
        AddBody(node, "Zombie", 0.65f, new Vector3(1.5f, 2.75f, 1.3f));
        var head = AddHeadZone(node);
        // Head shots are tested on a layer of their own, because a ray would always hit the body's box first.
        node.Add(Fill(node, FigureKind.Normal,
            new RoadObject_ZombieNormal { type = zombie_normal, criticalHitTrigger = head, criticalHitLayer = 1 << head.Layer }));
    }

    /// <summary>The head shot zone. The rules attach it to the head.</summary>
    private static Node AddHeadZone(Node node)
    {
        var zone = new Node("Head zone", node) { Layer = GameLayers.WeakSpot, LocalPosition = new Vector3(0, 0.2f, 0) };
        zone.SetActive(false);
        zone.Add(new SphereCollider { IsTrigger = true, Radius = 0.32f });
        return zone;
    }

    private static void BuildGrabber(Node node)
    {
        AddBody(node, "Zombie", 0.75f, new Vector3(1.5f, 2.5f, 1.3f));
        node.Add(Fill(node, FigureKind.Grabber, new RoadObject_ZombieJumper
        {
            type = zombie_jumper,
            health = GrabberHealth,
            leftWarning = PullWarning.Add(node, toLeft: true),
            rightWarning = PullWarning.Add(node, toLeft: false),
        }));
    }

    private static void BuildCrusher(Node node)
    {
        AddBody(node, "FatZombie", 0.56f, new Vector3(3.4f, 4.5f, 2.4f));
        var mark = new Node("Landing", node) { LocalPosition = new Vector3(0, 0.05f, CrusherLeap) / node.LocalScale };
        ZombieMarkers.AddLanding(mark);
        var crusher = Fill(node, FigureKind.Crusher, new RoadObject_ZombieFat
        {
            type = zombie_fat,
            health = CrusherHealth,
            healthBarHeight = 5,
            jumpTarget = mark,
            targetMarkerParent = SignTemplates.AddMarkerPlace(node, 3.9f),
        });
        crusher.spotDistance = CrusherSight;
        node.Add(crusher);
    }

    private static void BuildStriker(Node node)
    {
        AddBody(node, "Striker", 1, new Vector3(1.5f, 2.1f, 1.5f));
        var figure = node.Add(new Figure(FigureLook.Random(FigureKind.Striker, Rng.Game)));
        var player = node.Add(FigureClip.PlayerFor(FigureKind.Striker));
        player.Default = "run";

        var shadow = new Node("Shadows", node);
        var rules = new RoadObject_ZombieStriker
        {
            type = zombie_striker,
            spotDistance = 200,
            targetMarkerParent = SignTemplates.AddMarkerPlace(node, 3.4f),
            actor = player,
            lmUpdater = ObjectTemplates.AddLight(node),
            audio = SoundAssets.AddSource(node, Hazards.Striker),
            shadow = shadow.Add(new SoftShadow_Striker
            {
                leg1 = ObjectTemplates.AddBlob(shadow, 0.9f, 1.1f),
                leg2 = ObjectTemplates.AddBlob(shadow, 0.9f, 1.1f),
                leg1Bone = figure.Attach(FigureBone.LeftFoot, "Left foot"),
                leg2Bone = figure.Attach(FigureBone.RightFoot, "Right foot"),
            }),
        };
        AddFeeler(node, rules);
        node.Add(new SeenFromAfar(rules, grows: 0.8f) { enlarged = Fires.AddTorch(node) });
        node.Add(rules);
    }

    /// <summary>
    /// A wide trigger that detects what the striker runs into. It has its own body, so that touching it does not blow the striker up.
    /// </summary>
    private static void AddFeeler(Node node, RoadObject_ZombieStriker striker)
    {
        var feeler = new Node("Feeler", node) { Layer = GameLayers.ZombieStrikerAnimCollider };
        feeler.Add(new Body { Kind = BodyKind.Kinematic });
        feeler.Add(new BoxCollider { IsTrigger = true, Center = new Vector3(0, 1, 0), Size = new Vector3(2.4f, 2, 2.4f) });
        feeler.Add(new RoadObject_ZombieStriker_AnimCollider { striker = striker });
    }

    private static void AddBody(Node node, string tag, float scale, Vector3 size)
    {
        (node.Tag, node.Layer, node.LocalScale) = (tag, GameLayers.Zombie, new Vector3(scale));
        node.Add(new Body { Kind = BodyKind.Kinematic });
        node.Add(new BoxCollider { IsTrigger = true, Center = new Vector3(0, size.Y / 2, 0), Size = size });
    }

    /// <summary>Adds what a zombie that can fall needs for its animation, drawing and ragdoll.</summary>
    private static FallingZombie Fill(Node node, FigureKind kind, FallingZombie zombie)
    {
        node.Add<ZombieCutter>();
        zombie.spotDistance = Sight;
        zombie.lmUpdater = node.Add<LmUpdater>();
        zombie.randomizer = node.Add(new ZombieRandomizer(kind));
        // How much each kind is enlarged from afar: a grabber more because it squats, a crusher less because it is large already.
        node.Add(new SeenFromAfar(zombie, kind switch { FigureKind.Grabber => 1.2f, FigureKind.Crusher => 0.6f, _ => 0.85f }));
        zombie.actor = node.Add(FigureClip.PlayerFor(kind));
        zombie.ragdoll = node.Add(new FigureRagdoll(GameLayers.Ragdoll, GameLayers.RagdollLimbs));
        float width = 1.1f * FigureBuild.Of(kind).Thickness / node.LocalScale.X;
        var blob = ObjectTemplates.AddBlob(node, width, width * 1.15f);
        zombie.shadow = blob.Add(new SoftShadow_Zombie { renderer = blob.Get<Drawable>() });
        return zombie;
    }

    /// <summary>A corpse, flat on its back with its limbs at random angles.</summary>
    private static void BuildDeadBody(Node node)
    {
        var body = new Node("Body", node) { LocalPosition = new Vector3(0, 0.14f, -0.9f), LocalEuler = new Vector3(-88, 0, 0) };
        var figure = body.Add(new Figure(FigureLook.Random(FigureKind.Normal, Rng.Game)));
        var random = Rng.Game;
        figure.Pose.Hip.Y = 0.93f;
        figure.Pose.Head = new Vector3(-0.2f, random.Range(-0.9f, 0.9f), random.Range(-0.4f, 0.4f));
        figure.Pose.Jaw = random.Value;
        figure.Pose.RightHand = new Vector3(random.Range(0.5f, 0.9f), random.Range(-0.6f, 0.4f), -0.1f);
        figure.Pose.LeftHand = new Vector3(random.Range(0.5f, 0.9f), random.Range(-0.6f, 0.4f), -0.1f);
        figure.Pose.RightFoot = new Vector3(random.Range(0.1f, 0.4f), 0, random.Range(0f, 0.2f));
        figure.Pose.LeftFoot = new Vector3(random.Range(0.1f, 0.4f), 0.04f, random.Range(0f, 0.2f));
        // Some corpses are already partly eaten.
        if (random.Chance(0.4f)) figure.Show(random.Chance(0.5f) ? FigurePart.Legs : FigurePart.Head, false);
        node.Add<DeadBody>();
    }
}
