using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// What the opening shot sees: a mob that has closed the road between two burning wrecks. All six cameras look at this stretch, and the
/// car comes through it a little right of the middle.
/// </summary>
internal static class OpeningSet
{
    public const string Name = "OpeningSet";

    /// <summary>Across and along the road, where it looks (180 is towards the car), what it does, and how fast it goes.</summary>
    private readonly record struct Extra(float X, float Z, float Yaw, string Clip, float Speed = 0);

    /// <summary>In the way of every car, however quickly it turns.</summary>
    private static readonly Extra[] victims =
    [
        new(1.4f, 72, 180, "chase_1", 1.5f), new(2.6f, 81, 185, "chase_2", 1.5f), new(1.2f, 84, 175, "hyperAttack_1"),
        new(3.4f, 86, 190, "walking_2", 0.7f), new(0.4f, 88, 170, "chase_3", 1.5f),
    ];

    private static readonly Extra[] bystanders =
    [
        new(-2.2f, 78, 150, "chase_4", 1), new(5.6f, 79, 215, "hyperAttack_2"), new(-1.4f, 85, 165, "walking_1", 0.7f),
        new(5.2f, 84, 200, "chase_1", 1), new(6.2f, 62, 230, "hyperAttack_3"), new(-3.6f, 90, 160, "walking_3", 0.7f),
        new(4.8f, 95, 200, "walking_4", 0.7f), new(-0.6f, 97, 180, "run", 4), new(2.4f, 101, 180, "run2", 4),
    ];

    /// <summary>Passed first, they fill the picture when the car has left it.</summary>
    private static readonly Extra[] stragglers =
    [
        new(-2.4f, 66, 120, "idle_1"), new(-1.2f, 70, 150, "idle_2"), new(5, 68, 220, "idle_3"), new(-3.4f, 73, 130, "hyperAttack_4"),
        new(5.4f, 72.5f, 240, "idle_4"), new(-4.5f, 82, 150, "idle_5"),
    ];

    public static void Register()
    {
        Templates.Register(Name, static node =>
        {
            AddDetail(node, "Mob", eQuality.low);
            AddDetail(node, "Wrecks", eQuality.low);
            AddDetail(node, "Stragglers", eQuality.medium);
        });
        Templates.Register("Details/Mob", static node => AddExtras(node, [.. victims, .. bystanders]));
        Templates.Register("Details/Stragglers", static node => AddExtras(node, stragglers));
        Templates.Register("Details/Wrecks", static node =>
        {
            AddWreck(node, -6, 92, 62);
            AddWreck(node, 8.8f, 75.5f, -12);
        });
    }

    private static void AddDetail(Node set, string name, eQuality from) =>
        new Node(name, set).Add(new CinematicLoad { detailName = name, quality = from });

    private static void AddExtras(Node group, Extra[] extras)
    {
        foreach (var extra in extras)
        {
            var node = new Node("Extra", group)
            {
                LocalPosition = new Vector3(extra.X, 0, extra.Z),
                LocalEuler = new Vector3(0, extra.Yaw, 0)
            };
            node.Add(new Figure(FigureLook.Random(FigureKind.Normal, Rng.Effects)));
            var actor = node.Add(FigureClip.PlayerFor(FigureKind.Normal));
            var ragdoll = node.Add(new FigureRagdoll(GameLayers.RagdollLimbs, GameLayers.RagdollLimbs));
            node.Add(new CinematicAnimation { actor = actor, anim2play = extra.Clip });
            var fall = new Node("Fall", node);
            fall.SetActive(false);
            var shadow = ObjectTemplates.AddBlob(node, 1.1f, 1.25f);
            shadow.Add<SoftShadow_Zombie>();
            node.Add(new CinematicExtra
            {
                fall = fall.Add(new CinematicRagdoll { actor = actor, bip0 = ragdoll }),
                shadow = shadow,
                speed = extra.Speed
            });
        }
    }

    private static void AddWreck(Node group, float x, float z, float yaw)
    {
        var node = new Node("Wreck", group) { LocalPosition = new Vector3(x, 0, z), LocalEuler = new Vector3(0, yaw, 0) };
        var mesh = node.Add(new PropMesh("objects/charred"));
        var size = mesh.High - mesh.Low;
        ObjectTemplates.AddBlob(node, size.X * 1.5f, size.Z * 1.2f);
        foreach (var fire in Flames.AddThree(node, size)) fire.SetActive(true);
    }
}
