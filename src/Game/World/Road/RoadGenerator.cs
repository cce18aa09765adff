using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Streams the road: places stretches ahead of the vehicle in the order of the stage's list, and takes back those behind it. The run passes
/// in the distance; other classes query the road at a position.
/// </summary>
public sealed partial class RoadGenerator : Component
{
    /// <summary>A player with fewer runs than this always gets day weather.</summary>
    private const int FirstPlays = 3;
    private const float FineDayChance = 0.3f;

    /// <summary>In its last metres a stretch already uses the next one's fog.</summary>
    private const float JointLength = 100;

    private const float BlockerDistance = 10, LongestWait = 100;
    private static readonly Vector3 arenaPlace = new(10, 0, -60);

    /// <summary>There is always road this far ahead of the vehicle.</summary>
    public float GenerateDistance = 300;

    /// <summary>A stretch is taken back this far behind its end.</summary>
    public float DeleteDistance = 20;

    /// <summary>An invisible wall behind a stopped vehicle.</summary>
    public Node? vehicleBlocker;

    /// <summary>The scenery behind the start, where no road is placed.</summary>
    public Node? forest_bg, city_bg, desert_bg;

    public readonly RoadPool pool = new();
    private Road? lastRoad;
    private Node? arenaNode;
    private RoadEffect? roadEffect;
    private RoadControll? roadControll;
    private float distance;

    protected override void OnCreated() => roadEffect = Node.Get<RoadEffect>();

    /// <summary>Begins a run, also after a restart.</summary>
    public void Init(IReadOnlyList<Road.eID> pFixRoadList, float sP)
    {
        pool.InitFixRoadList(pFixRoadList);
        pool.Init(Node);
        lastRoad = pool.Spawn(new Vector3(0, 0, sP), Quaternion.Identity, 0);
        if (lastRoad == null) return;
        forest_bg?.SetActive(lastRoad.type == Road.eType.forest);
        city_bg?.SetActive(lastRoad.type == Road.eType.urban);
        desert_bg?.SetActive(lastRoad.type == Road.eType.desert);

        roadControll = World.Current.Find("CGame")?.Get<RoadControll>();
        (roadCurve1, roadCurve2, roadCurveStartedDistance) = (Vector4.Zero, Vector4.Zero, 0);
        if (!IsTurretStage && roadControll != null) roadControll.Direction = Vector4.Zero;
        vehicleBlocker?.SetActive(false);
        AmbientSoundManager.Instance?.Init(lastRoad);
        bool isFine = Rng.Game.Value < FineDayChance || User.PlayCount < FirstPlays;
        Weather.Instance?.Init(lastRoad.type, isFine ? Weather.eType.day : (Weather.eType)Rng.Game.Range(0, (int)Weather.eType.all));
    }

    /// <summary>Goes on with another list of roads, from the start of the world.</summary>
    public void ReInitPool(IReadOnlyList<Road.eID> list)
    {
        pool.InitFixRoadList(list);
        if (lastRoad is { isActive: true }) pool.DeSpawn(lastRoad);
        pool.PreWarm();
        lastRoad = pool.Spawn(Vector3.Zero, Quaternion.Identity, 0);
    }

    /// <summary>Called each frame with the vehicle's place along the road.</summary>
    public void SetDistanceTaken(float d)
    {
        if (d != 0) AmbientSoundManager.Instance?.OnDistanceTaken(d);
        distance = d;
        while (lastRoad != null && distance > lastRoad.EndZ - GenerateDistance)
            if (!AddRoad(lastRoad)) break;
        if (pool.GetFirstActiveRoad() is not { } first) return;

        float rDist = distance - first.StartZ;
        float rRoadDist = first.length > JointLength ? first.length - JointLength : first.length;
        var road = first;
        if (rDist >= first.length + DeleteDistance && !IsStillSeen(first))
        {
            pool.DeSpawn(first);
            road = pool.GetFirstActiveRoad();
            // A tunnel or a town has many stretches, and ends with the last of them.
            if (road?.type != first.type) Report(leaving[(int)first.type]);
            if (road != null) Report(reaching[(int)road.type]);
        }
        else if (rDist >= first.length - JointLength) road = pool.GetActiveRoadByIdx(1) ?? first;
        roadEffect?.UpdateRoadEffects(road, rDist, rRoadDist, d, JointLength - (rDist - rRoadDist));
        UpdateRoadCurve();
    }

    /// <summary>
    /// A shot from the side of the road shows what lies behind the camera too, and would show a hole. The wait is limited, because the
    /// pool needs the stretch back.
    /// </summary>
    private bool IsStillSeen(Road road) =>
        distance < road.EndZ + LongestWait && CameraLogic.Instance?.mainCamera is { } camera &&
        (camera.ShowsBehind || camera.Node.Position.Z < road.EndZ);

    /// <summary>Returns false when all copies of the next road are in use; the road then goes on once one is back.</summary>
    private bool AddRoad(Road last)
    {
        if (pool.Spawn(new Vector3(0, 0, last.EndZ), Quaternion.Identity, distance) is not { } next) return false;
        lastRoad = next;
        AmbientSoundManager.Instance?.SetNewRoad(next);
        Weather.Instance?.Set(next.type);
        return true;
    }

    // ---- missions about where the player has been; in the order of Road.eType ----

    private static readonly Mission.eType[] leaving =
        [Mission.eType.GetOutOfCity, Mission.eType.GetOutOfTunnel, Mission.eType.GetOutOfDesert, Mission.eType.GetOutOfForest];

    private static readonly Mission.eType[] reaching =
        [Mission.eType.ReachCity, Mission.eType.ReachTunnel, Mission.eType.ReachDesert, Mission.eType.ReachForest];

    private static void Report(Mission.eType type) => MissionSystem.OnEvent(type, 1, isAddition: true, checkDistanceReach: false);

    // ---- what the road is like somewhere ----

    /// <summary>The stretch at a place along the road; the first metre belongs to the road's first stretch, wherever that begins.</summary>
    public Road? GetRoad(float posZ) => FindRoad(MathF.Max(1, posZ));

    private Road? FindRoad(float z)
    {
        var roads = pool.GetActiveRoads();
        for (int i = 0; i < roads.Count; i++)
            if (roads[i].Holds(z)) return roads[i];
        return null;
    }

    /// <summary>The stretch that the vehicle is on or has just left.</summary>
    public Road? GetActualRoad() => pool.GetFirstActiveRoad();

    public Road? GetLastRoad() => lastRoad;
    public float GetLastRoadEndZ() => lastRoad?.StartZ ?? 0;
    public Road.eType GetType(float posZ) => FindRoad(posZ)?.type ?? Road.eType.desert;

    /// <summary>The kind of placement pattern that fits there.</summary>
    public RoadObjectPattern.ePattern GetPattern(float posZ) =>
        IsTurretStage ? RoadObjectPattern.ePattern.General : FindRoad(posZ)?.GetPatternType(posZ) ?? RoadObjectPattern.ePattern.General;

    public bool IsInNoObjectArea(Vector3 pos, RoadObject.eRoadObjectType ro_type) =>
        GetRoad(pos.Z)?.IsInNoObjectArea(pos, ro_type) ?? false;

    private static bool IsTurretStage => GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret;

    // ---- around a run ----

    public void EnableVehicleBlocker()
    {
        if (vehicleBlocker is not { IsAlive: true } blocker || GameLogic.Instance?.vehicle is not { } vehicle) return;
        blocker.SetActive(true);
        blocker.Position = new Vector3(0, blocker.Position.Y, vehicle.Node.Position.Z - BlockerDistance);
    }

    /// <summary>Creates the backdrop of a duel, unless an earlier duel in this scene left it there.</summary>
    public void LoadArena() =>
        arenaNode = arenaNode.OrNull() ?? Templates.Create("Arena", Node, static arena => arena.LocalPosition = arenaPlace);

    public void OnRestartGame()
    {
        roadEffect?.Forget();
        while (pool.GetFirstActiveRoad() is { } road) pool.DeSpawn(road);
    }
}
