using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The scene of the opening shot: a mob that blocks the road between burning wrecks. Each of the six cameras has its own staging, so that a
/// zombie stands near it from the first frame and the car, a little right of the middle, hits the mob in view.
/// </summary>
internal static class OpeningSet
{
    public const string Name = "OpeningSet";

    /// <summary>A zombie's position across and along the road, its yaw (180 faces the car), its clip and its speed.</summary>
    private readonly record struct Extra(float X, float Z, float Yaw, string Clip, float Speed = 0);

    /// <param name="Impact">The z of the place where the car hits the first zombie.</param>
    /// <param name="Near">The zombies in the foreground.</param>
    private sealed record Staging(float Impact, Extra[] Near, params (float X, float Z, float Yaw)[] Wrecks);

    /// <summary>Indexed by <see cref="StartCinematic.mode"/>.</summary>
    private static readonly Staging[] stagings =
    [
        // From the left verge, across the road.
        new(76, [new(-2.6f, 78.6f, 170, "hyperAttack_2"), new(-1.6f, 74.6f, 200, "idle_2")], (-6, 92, 62), (7.4f, 77, -12)),
        // From the right verge, along the road.
        new(61, [new(8.7f, 57.5f, 200, "hyperAttack_3"), new(9.1f, 63, 190, "chase_4", 1), new(5.4f, 56.5f, 170, "idle_1")],
            (-4.5f, 70, 62), (7.6f, 80, -12)),
        // From above.
        new(74, [], (-3.5f, 84, 62), (8.4f, 74, -12)),
        // From the road itself: the car goes over the camera, and into the mob right behind it.
        new(84, [new(-0.6f, 84, 150, "hyperAttack_2"), new(4.8f, 83.5f, 215, "hyperAttack_3")], (-5, 96, 62), (7.6f, 99, -12)),
        // The camera begins far behind the car, among the zombies that chase it, and catches up.
        new(84, [new(0.2f, 0.5f, 0, "run", 6), new(4.6f, 2, 0, "run2", 6), new(-1.5f, 6, 5, "run3", 6), new(5.4f, 9, -5, "run", 6)],
            (-4.5f, 9, 62), (7.8f, 92, -12)),
        // The camera looks back along the right verge, and then turns to follow the car.
        new(69,
            [
                new(9.6f, 84.6f, 330, "hyperAttack_2"), new(9.7f, 87.2f, 300, "biting"), new(9.1f, 83, 300, "hyperAttack_3"),
                new(4.6f, 88, 170, "idle_1"), new(-1.6f, 91, 160, "idle_2"), new(4.7f, 94, 190, "hyperAttack_4"),
            ],
            (9.4f, 79.5f, -35), (-5, 90, 62)),
    ];

    private static Staging Present => stagings[Math.Clamp(StartCinematic.Instance?.mode ?? 0, 0, stagings.Length - 1)];

    /// <summary>Relative to the point of impact. The first five are in the way of every car, however quickly it turns.</summary>
    private static readonly Extra[] mob =
    [
        new(1.6f, 1.5f, 180, "chase_1", 1.5f), new(2.6f, 3, 185, "chase_2", 1.5f), new(1.2f, 3.5f, 175, "hyperAttack_1"),
        new(2.9f, 5.5f, 190, "walking_2", 0.7f), new(1.1f, 8, 170, "chase_3", 1.5f),
        new(5.2f, 3, 200, "chase_1", 1), new(-1.4f, 9, 165, "walking_1", 0.7f), new(-3.6f, 12, 160, "walking_3", 0.7f),
        new(4.8f, 14, 200, "walking_4", 0.7f), new(-0.6f, 17, 180, "run", 4), new(2.4f, 21, 180, "run2", 4),
    ];

    /// <summary>Also relative to the point of impact. The car passes them first, and they fill the picture once it has left.</summary>
    private static readonly Extra[] stragglers =
    [
        new(-2.4f, -8, 120, "idle_1"), new(-1.2f, -4, 150, "idle_2"), new(5, -6, 220, "idle_3"), new(-3.4f, -2.5f, 130, "hyperAttack_4"),
        new(5.4f, -1.5f, 240, "idle_4"), new(-4.5f, 8, 150, "idle_5"),
    ];

    public static void Register()
    {
        Templates.Register(Name, static node =>
        {
            node.Add<CloseFocus>();
            AddDetail(node, "Mob", eQuality.low);
            AddDetail(node, "Wrecks", eQuality.low);
            AddDetail(node, "Stragglers", eQuality.medium);
        });
        Templates.Register("Details/Mob", static node => AddExtras(node, [.. AtImpact(mob), .. Present.Near]));
        Templates.Register("Details/Stragglers", static node => AddExtras(node, AtImpact(stragglers)));
        Templates.Register("Details/Wrecks", static node =>
        {
            foreach (var (x, z, yaw) in Present.Wrecks) AddWreck(node, x, z, yaw);
        });
    }

    private static Extra[] AtImpact(Extra[] extras) =>
        Array.ConvertAll(extras, static extra => extra with { Z = extra.Z + Present.Impact });

    /// <summary>Pulls the near plane in while the camera lies on the road, or it would clip the floor of the car above.</summary>
    private sealed class CloseFocus : Component, ILateStep
    {
        private const float Near = 0.04f, OnTheRoad = 0.3f;
        private Camera? camera;
        private float usual;

        public void LateStep()
        {
            if (camera == null && CameraLogic.Instance?.mainCamera is { } main) (camera, usual) = (main, main.Near);
            camera?.Near = camera.Node.Position.Y < OnTheRoad ? Near : usual;
        }

        protected override void OnDestroyed() => camera?.Near = usual;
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
        foreach (var fire in Flames.AddThree(node, size)) fire.SetActive(fire.LocalPosition.Z >= 0);
    }
}
