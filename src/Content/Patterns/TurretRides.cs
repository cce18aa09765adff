using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>
/// The rides of the turret. The vehicle creeps along a path, so that the whole ride is one pattern: waves of zombies that grow, and between
/// them barrels and wrecks that take their neighbours with them.
/// </summary>
public static class TurretRides
{
    /// <summary>Nothing solid stands nearer to the path.</summary>
    public const float FreeBesidePath = 2.6f;

    private const float FirstWave = 34, FinishBeforeEnd = 14;

    /// <summary>Half of what a barrel, a car and a zombie take from the road.</summary>
    private const float BarrelHalf = 0.5f, CarHalf = 1.3f, ZombieHalf = 0.4f;

    /// <param name="Length">In metres; the vehicle makes four in a second.</param>
    /// <param name="Zombies">On the road from the beginning.</param>
    /// <param name="Ambushes">Groups that come out later, from beside the road.</param>
    /// <param name="Edge">Nothing stands farther from the middle of the road.</param>
    private sealed record Ride(float Length, int Zombies, int Barrels, int Cars, int Ambushes, float Sway, float Edge = 8.2f);

    /// <summary>In the order of the stages. There is half as much again of everything that their missions ask for.</summary>
    private static readonly Ride[] rides =
    [
        new(340, 72, 10, 4, 3, 1.5f),
        new(440, 115, 18, 4, 4, 2),
        new(440, 118, 20, 6, 5, 2.5f),
        new(500, 158, 16, 6, 6, 3),
        // The last one leads through the forest's walled lane.
        new(580, 188, 32, 8, 7, 1, Edge: RoadPlan.NarrowEdge - 0.1f),
    ];

    public static string PathOf(int stage) => $"Patterns/Turret/{40001 + stage}";
    public static int Count => rides.Length;

    public static List<RoadObjectPattern> Compose(int stage)
    {
        var ride = rides[stage];
        var random = new Rng(40001 + stage);
        var spline = LayPath(ride);
        var elements = new List<RoadObjectPatternElement>();

        float end = ride.Length - FinishBeforeEnd;
        for (int i = 0; i < ride.Cars; i++)
            PlaceBeside(explodable_car, FirstWave + 15 + (i + 0.5f) / ride.Cars * (end - FirstWave - 30), CarHalf);
        for (int i = 0; i < ride.Barrels; i++) PlaceBeside(barrel, FirstWave + (i + 0.5f) / ride.Barrels * (end - FirstWave), BarrelHalf);
        for (int i = 0; i < ride.Zombies; i++)
        {
            // Waves every 28 m, thin at first and thick at the end.
            float progress = MathF.Pow((i + 0.5f) / ride.Zombies, 0.75f);
            float z = FirstWave + progress * (end - FirstWave - 10);
            float wave = Math.Clamp(MathF.Round(z / 28) * 28, FirstWave + 7, end - 11), room = ride.Edge - ZombieHalf;
            Vector3 place;
            do place = new Vector3(random.Range(-room, room), 0, wave + random.Range(-7f, 7f));
            while (IsTaken(place, ZombieHalf));
            Place(zombie_normal, place, random.Range(150f, 210f));
        }
        for (int i = 0; i < ride.Ambushes; i++)
        {
            float z = FirstWave + 40 + (i + 0.5f) / ride.Ambushes * (end - FirstWave - 50);
            elements.Add(new RoadObjectPatternElement_Spawner
            {
                type = spawner,
                position = new Vector3((ride.Edge - ZombieHalf) * (random.Chance(0.5f) ? 1 : -1), 0, z),
                rotation = Angles.ToRotation(0, 180, 0),
                spawnables =
                [
                    .. Enumerable.Range(0, 3 + stage / 2).Select(static n => new RoadObject_Spawner.Spawnable(2 + 1.6f * n, zombie_normal))
                ],
            });
        }
        Place(turret_finish, spline.GetPoint(spline.GetMaxT()) with { Z = end }, 0);
        return
        [
            new RoadObjectPattern
            {
                name = $"ride {stage + 1}",
                length = ride.Length,
                maxDistance = 0,
                spline = spline,
                elements = [.. elements.OrderBy(static element => element.position.Z)],
            },
            // The spawner looks farther than the ride goes.
            new RoadObjectPattern { name = "beyond the ride", length = 200, minDistance = 1 },
        ];

        void Place(RoadObject.eRoadObjectType type, Vector3 place, float yaw) => elements.Add(new RoadObjectPatternElement
        {
            type = type,
            position = place,
            rotation = Angles.ToRotation(0, yaw, 0),
            isFixedRotation = true,
            loadTargetMarker = type == explodable_car,
        });

        void PlaceBeside(RoadObject.eRoadObjectType type, float z, float half)
        {
            float path = XOfPath(ride, z), side = random.Chance(0.5f) ? 1 : -1;
            // On the side with more room, if the other has too little.
            if (ride.Edge - side * path < FreeBesidePath + 2 * half) side = -side;
            float near = FreeBesidePath + half, far = ride.Edge - half - side * path;
            var place = new Vector3(path + side * random.Range(near, MathF.Max(near, far)), 0, z);
            if (IsTaken(place, half)) PlaceBeside(type, z + 1, half);
            else Place(type, place, random.Range(-8f, 8f));
        }

        bool IsTaken(Vector3 place, float half) => elements.Exists(other =>
        {
            var apart = Vector3.Abs(other.position - place) - new Vector3(half);
            return other.type == explodable_car ? apart.X < CarHalf && apart.Z < 2 * CarHalf : apart.X < BarrelHalf && apart.Z < BarrelHalf;
        });
    }

    private static float XOfPath(Ride ride, float z) => ride.Sway * MathF.Sin(z / 90) * MathF.Min(z / 60, 1);

    private static CatmullRomSpline LayPath(Ride ride)
    {
        const float Step = 10;
        var spline = new CatmullRomSpline();
        for (float z = -Step; z <= ride.Length + Step; z += Step) spline.controlPoints.Add(new Vector2(z <= 0 ? 0 : XOfPath(ride, z), z));
        return spline;
    }
}
