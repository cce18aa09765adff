using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>
/// The five turret rides. The vehicle creeps along a path at four metres a second, so a whole ride is one pattern: a quiet start, waves, a
/// lull, and a climax before the finish. Plain zombies are only targets; a threat stands or lands on the path, and ends the ride unless it
/// is shot in time.
/// </summary>
public static class TurretRides
{
    /// <summary>No solid object except a threat stands closer than this to the path.</summary>
    private const float FreeBesidePath = 2.6f;

    private const float FinishBeforeEnd = 14;

    /// <summary>The half widths of a barrel, a car and a zombie.</summary>
    private const float BarrelHalf = 0.5f, CarHalf = 1.3f, ZombieHalf = 0.4f;

    /// <summary>A threat stands this far beyond the middle of its wave, out of reach of the wave's barrels.</summary>
    private const float ThreatBehind = 16;

    /// <summary>The side from which a wave comes.</summary>
    private enum From { Ahead, Left, Right, Flanks, Everywhere }

    /// <param name="At">Metres from the start to the wave's middle.</param>
    /// <param name="Barrels">Barrels among the zombies, beside the path.</param>
    /// <param name="Threat">The threat that follows the wave on the path.</param>
    private sealed record Wave(float At, From From, int Zombies, int Barrels = 0, RoadObject.eRoadObjectType Threat = Unknown);

    /// <param name="Sway">Metres by which the path leaves the middle of the road; it keeps its heading within a few degrees.</param>
    /// <param name="Edge">Nothing stands farther from the middle of the road.</param>
    private sealed record Ride(float Length, float Sway, Wave[] Waves, float Edge = 8.2f);

    private static readonly Ride[] rides =
    [
        // The first wave waits until the hints of a first ride are over.
        new(340, 1.5f,
        [
            new(42, From.Ahead, 2), new(66, From.Left, 4, 1), new(92, From.Right, 6, 1, barrel), new(136, From.Flanks, 10, 2),
            new(168, From.Ahead, 8, 1, barrel), new(212, From.Flanks, 12, 2, explodable_car),
            new(274, From.Everywhere, 18, 2), new(296, From.Everywhere, 18, 2, barrel),
        ]),
        new(420, 2,
        [
            new(40, From.Ahead, 3, 1), new(68, From.Right, 7, 1, barrel), new(108, From.Left, 10, 2, explodable_car),
            new(152, From.Flanks, 14, 2, barrel), new(196, From.Ahead, 10, 1, zombie_striker), new(244, From.Everywhere, 16, 3, barrel),
            new(284, From.Flanks, 12, 2), new(346, From.Everywhere, 24, 3, explodable_car), new(380, From.Everywhere, 24, 3, barrel),
        ]),
        new(440, 2.5f,
        [
            new(40, From.Left, 3, 1), new(70, From.Flanks, 8, 2, barrel), new(112, From.Right, 12, 2, zombie_fat),
            new(160, From.Ahead, 10, 2, explodable_car), new(204, From.Left, 14, 2, zombie_striker),
            new(250, From.Flanks, 16, 3, zombie_fat), new(296, From.Everywhere, 12, 2, barrel),
            new(362, From.Everywhere, 24, 3, zombie_striker), new(398, From.Everywhere, 26, 3, zombie_fat),
        ]),
        new(460, 3,
        [
            new(36, From.Ahead, 4), new(64, From.Right, 10, 1, barrel), new(104, From.Flanks, 16, 2, zombie_striker),
            new(148, From.Left, 16, 2, explodable_car), new(192, From.Everywhere, 20, 2, zombie_fat),
            new(236, From.Flanks, 18, 2, zombie_striker), new(280, From.Right, 16, 2, barrel), new(316, From.Ahead, 8, 1),
            new(380, From.Everywhere, 28, 3, zombie_fat), new(418, From.Everywhere, 30, 3, zombie_striker),
        ]),
        // This ride goes through the forest's walled lane.
        new(480, 1,
        [
            new(36, From.Flanks, 5, 1), new(64, From.Left, 12, 2, barrel), new(104, From.Right, 16, 3, zombie_fat),
            new(146, From.Flanks, 18, 3, zombie_striker), new(188, From.Everywhere, 20, 3, explodable_car),
            new(232, From.Ahead, 14, 2, zombie_fat), new(274, From.Flanks, 20, 3, zombie_striker), new(316, From.Everywhere, 18, 3, barrel),
            new(374, From.Everywhere, 22, 3), new(402, From.Everywhere, 24, 3, zombie_fat),
            new(438, From.Everywhere, 26, 4, zombie_striker),
        ], Edge: RoadPlan.NarrowEdge - 0.1f),
    ];

    public static string PathOf(int stage) => $"Patterns/Turret/{40001 + stage}";
    public static int Count => rides.Length;

    public static List<RoadObjectPattern> Compose(int stage)
    {
        var ride = rides[stage];
        var layer = new Layer(ride, new Rng(40001 + stage));
        foreach (var wave in ride.Waves) layer.AddThreat(wave);
        foreach (var wave in ride.Waves) layer.AddWave(wave);
        layer.Place(turret_finish, new Vector3(0, 0, ride.Length - FinishBeforeEnd), 0);
        return
        [
            new RoadObjectPattern
            {
                name = $"ride {stage + 1}",
                length = ride.Length,
                maxDistance = 0,
                spline = LayPath(ride),
                elements = [.. layer.Elements.OrderBy(static element => element.position.Z)],
            },
            // An empty pattern, because the spawner looks ahead past the end of the ride.
            new RoadObjectPattern { name = "beyond the ride", length = 200, minDistance = 1 },
        ];
    }

    private static float XOfPath(Ride ride, float z) => ride.Sway * MathF.Sin(z / 90) * MathF.Min(z / 60, 1);

    private static CatmullRomSpline LayPath(Ride ride)
    {
        const float Step = 10;
        var spline = new CatmullRomSpline();
        for (float z = -Step; z <= ride.Length + Step; z += Step) spline.controlPoints.Add(new Vector2(z <= 0 ? 0 : XOfPath(ride, z), z));
        return spline;
    }

    /// <summary>Turns the waves of one ride into places on its road.</summary>
    private sealed class Layer(Ride ride, Rng random)
    {
        public List<RoadObjectPatternElement> Elements { get; } = [];

        public void AddThreat(Wave wave)
        {
            float z = wave.At + ThreatBehind;
            var meeting = new Vector3(XOfPath(ride, z), 0, z);
            switch (wave.Threat)
            {
                case Unknown:
                    break;
                // A crusher waits at the roadside, well within the gun's arc, and leaps onto the path.
                case zombie_fat:
                    float yaw = 180 + (meeting.X > 0 ? -28 : 28);
                    var leap = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(0, yaw, 0)) * ZombieTemplates.CrusherLeap;
                    Place(zombie_fat, meeting - leap, yaw, isMarked: true);
                    break;
                // A striker starts farther ahead and runs towards the vehicle.
                case zombie_striker:
                    Place(zombie_striker, meeting + Vector3.UnitZ * 38, 180, isMarked: true);
                    break;
                default:
                    Place(wave.Threat, meeting, random.Range(-8f, 8f), isMarked: true);
                    break;
            }
        }

        public void AddWave(Wave wave)
        {
            float depth = 3 + wave.Zombies * 0.3f;
            for (int i = 0; i < wave.Barrels; i++)
                PlaceFree(barrel, BarrelHalf, () => Beside(SideOf(wave.From, i), wave.At + random.Range(-depth, 3f), BarrelHalf));
            for (int i = 0; i < wave.Zombies; i++)
                PlaceFree(zombie_normal, ZombieHalf, () =>
                {
                    float z = wave.At + random.Range(-depth, depth), room = ride.Edge - ZombieHalf;
                    return wave.From switch
                    {
                        From.Ahead => new Vector3(XOfPath(ride, z) + random.Range(-3f, 3f), 0, z),
                        From.Everywhere => new Vector3(random.Range(-room, room), 0, z),
                        _ => Beside(SideOf(wave.From, i), z, ZombieHalf),
                    };
                });
        }

        private static float SideOf(From from, int number) => from switch { From.Left => -1, From.Right => 1, _ => number % 2 * 2 - 1 };

        private Vector3 Beside(float side, float z, float half)
        {
            float path = XOfPath(ride, z), near = FreeBesidePath + half, far = ride.Edge - half - side * path;
            return new Vector3(path + side * random.Range(near, MathF.Max(near, far)), 0, z);
        }

        private void PlaceFree(RoadObject.eRoadObjectType type, float half, Func<Vector3> draw)
        {
            var place = draw();
            // A wave that does not fit its stretch grows towards the player, away from its threat.
            for (int tries = 1; IsTaken(place, half); tries++) place = draw() - Vector3.UnitZ * (0.2f * tries);
            Place(type, place, random.Range(150f, 210f));
        }

        public void Place(RoadObject.eRoadObjectType type, Vector3 place, float yaw, bool isMarked = false) =>
            Elements.Add(new RoadObjectPatternElement
            {
                type = type,
                position = place,
                rotation = Angles.ToRotation(0, yaw, 0),
                isFixedRotation = true,
                loadTargetMarker = isMarked,
            });

        private bool IsTaken(Vector3 place, float half) => Elements.Exists(other =>
        {
            var apart = Vector3.Abs(other.position - place) - new Vector3(half);
            return other.type is explodable_car or zombie_fat
                ? apart.X < CarHalf && apart.Z < 2 * CarHalf
                : apart.X < BarrelHalf && apart.Z < BarrelHalf;
        });
    }
}
