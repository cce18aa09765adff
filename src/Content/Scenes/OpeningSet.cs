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
    private sealed record Staging(float Impact, Extra[] Near, params (float X, float Z, float Yaw)[] Wrecks)
    {
        /// <summary>How far the mob is thrown up and forward, as shares of the car's speed: so that it comes down in view.</summary>
        public (float Up, float Forward) Throw { get; init; } = (0.17f, 0.4f);

        /// <summary>The camera drives along on the car's right, so nobody may stand there.</summary>
        public bool IsRightTaken { get; init; }

        /// <summary>The distance at which the picture begins, in metres, if it is not the usual one.</summary>
        public float? NearPlane { get; init; }
    }

    /// <summary>
    /// Indexed by <see cref="StartCinematic.mode"/>. At the end each camera flies after the car, and no wreck may lie in its way.
    /// </summary>
    private static readonly Staging[] stagings =
    [
        // From the left verge, across the road. The car is soon out of view, so the mob falls back to where it was hit.
        new(76, [new(-2.6f, 78.6f, 170, "hyperAttack_2"), new(-1.6f, 74.6f, 200, "idle_2")], (7.4f, 77, -12), (7.8f, 97, 24))
        {
            Throw = (0.16f, 0.12f)
        },
        // From the right verge, along the road. Grass may grow right in front of the camera.
        new(61, [new(8.7f, 57.5f, 200, "hyperAttack_3"), new(9.1f, 63, 190, "chase_4", 1), new(5.4f, 56.5f, 170, "idle_1")],
            (-4.5f, 70, 62), (5.9f, 82, -12)) { NearPlane = 1.5f },
        // From above.
        new(74, [], (-3.5f, 84, 62), (8.4f, 74, -12)),
        // From the road itself: the car goes over the camera, which must not cut through its floor, and into the mob right behind it.
        new(84, [new(-0.6f, 84, 150, "hyperAttack_2"), new(4.8f, 83.5f, 215, "hyperAttack_3")], (-5, 96, 62), (7.6f, 99, -12))
        {
            NearPlane = 0.04f
        },
        // The camera drives along. The car starts between zombies that reach for it, and meets others before and after the mob.
        new(84,
            [
                new(-1.9f, 28.6f, 70, "hyperAttack_1"), new(4.7f, 27, 305, "hyperAttack_2"), new(5.8f, 33, 265, "hyperAttack_4"),
                new(-2.6f, 34, 140, "hyperAttack_3"), new(6.4f, 41, 215, "chase_3", 1), new(-3.2f, 48, 165, "idle_1"),
                new(0.6f, 52, 180, "chase_2", 1.5f), new(1.8f, 54.5f, 185, "hyperAttack_1"),
                new(2.1f, 134, 180, "chase_1", 1.5f), new(3, 136, 185, "run", 4), new(1.7f, 138, 175, "run2", 4),
            ],
            (-6.2f, 47, 62), (7.8f, 92, -12)) { IsRightTaken = true },
        // The camera looks back along the right verge, and turns after the car more slowly than it passes. The mob flies along in view.
        new(69,
            [
                new(9.6f, 84.6f, 330, "hyperAttack_2"), new(9.7f, 87.2f, 300, "biting"), new(9.1f, 83, 300, "hyperAttack_3"),
                new(3.7f, 88, 170, "idle_1"), new(-1.6f, 91, 160, "idle_2"), new(4.7f, 94, 190, "hyperAttack_4"),
            ],
            (9.4f, 79.5f, -35), (-5, 90, 62)) { Throw = (0.12f, 0.5f) },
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

    /// <summary>What those do who stand still.</summary>
    private static readonly string[] waits =
        ["idle_1", "idle_2", "idle_3", "idle_4", "idle_5", "hyperAttack_1", "hyperAttack_2", "hyperAttack_4"];

    /// <summary>What burns at the roadside. Half of the wrecks are charred already, the others still have their paint.</summary>
    private static readonly string[] wrecks = ["charred", "charred", "charred", "van", "pickup", "hatchback"];

    public static void Register()
    {
        Templates.Register(Name, static node =>
        {
            if (Present.NearPlane is { } near) node.Add(new Focus(near));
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

    /// <summary>
    /// Nobody stands quite where he stood last time, but those in the car's way stay in it, and nobody steps in front of the camera.
    /// </summary>
    private static Extra[] AtImpact(Extra[] extras) => Array.ConvertAll(extras, static extra => extra with
    {
        X = (Present.IsRightTaken && extra.X > 3 ? -extra.X : extra.X) + Rng.Effects.Range(-0.35f, 0.35f),
        Z = extra.Z + Present.Impact + Rng.Effects.Range(-1f, extra.Z < 0 ? 0f : 1f),
        Yaw = extra.Yaw + Rng.Effects.Range(-20f, 20f),
        Clip = extra.Speed > 0 ? extra.Clip : Rng.Effects.Pick(waits)
    });

    /// <summary>Zero, or the height of a city's pavement.</summary>
    private static float GroundAt(float x, float z) =>
        MathF.Abs(x) > Street.Kerb && GameLogic.Instance?.roadGenerator?.GetRoad(z) is { } road && road.TypeAt(z) == Road.eType.urban
            ? Street.PavementHeight
            : 0;

    /// <summary>Moves the near plane until the camera has left its place.</summary>
    private sealed class Focus(float near) : Component, ILateStep
    {
        private const float Left = 1.5f;
        private Camera? camera;
        private float usual;
        private Vector3 place;

        public void LateStep()
        {
            if (CameraLogic.Instance is not { mainCamera: { } main } rig) return;
            if (camera == null) (camera, usual, place) = (main, main.Near, rig.Node.Position);
            main.Near = Vector3.Distance(rig.Node.Position, place) < Left ? near : usual;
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
                LocalPosition = new Vector3(extra.X, GroundAt(extra.X, extra.Z), extra.Z),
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
                speed = extra.Speed,
                lift = Present.Throw.Up,
                carry = Present.Throw.Forward
            });
        }
    }

    private static void AddWreck(Node group, float x, float z, float yaw)
    {
        var node = new Node("Wreck", group) { LocalPosition = new Vector3(x, 0, z), LocalEuler = new Vector3(0, yaw, 0) };
        string model = Rng.Effects.Pick(wrecks);
        var mesh = node.Add(new PropMesh("objects/" + model));
        if (model != "charred") mesh.Look = Look.Plain with { Tint = (Vector4)Rng.Effects.Pick(ObjectTemplates.Paints) };
        var size = mesh.High - mesh.Low;
        ObjectTemplates.AddBlob(node, size.X * 1.5f, size.Z * 1.2f);
        foreach (var fire in Flames.AddThree(node, size))
        {
            // It has been burning for a while when the shot begins.
            if (fire.LocalPosition.Z >= 0) fire.Get<ParticleSystem>()!.Simulate(2, restart: true);
            else fire.SetActive(false);
        }
    }
}
