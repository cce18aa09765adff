using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>
/// Fills the road: lays placement patterns one behind the other ahead of the vehicle, hands out the objects that they ask for, gives
/// each its steps, and takes back what the vehicle has passed. Everybody who looks for something on the road asks here.
/// </summary>
public sealed partial class RoadObjectGenerator : Component, IStep
{
    /// <summary>On turret stages the camera looks farther than the first fill of other stages.</summary>
    private const float TurretGenerateDistance = 170;

    public static RoadObjectGenerator? Instance { get => field.OrNone(); private set; }

    /// <summary>One for each kind of object. A pool's kind is that of its first template.</summary>
    public List<Pool> pools = [];

    /// <summary>So far ahead of the vehicle there are objects; 0 stops everything.</summary>
    public float GenerateDistance = 100;

    /// <summary>So far behind the vehicle they are taken back.</summary>
    public float RemoveDistance = 20;

    private readonly Dictionary<RoadObject.eRoadObjectType, Pool> r_pools = [];

    /// <summary>
    /// Everything that was placed and not yet taken back, in that order. What has left by itself stays in it until it is passed, and stands
    /// in it twice when its pool hands it out again before that: whoever needs living objects asks for <see cref="PoolObject.isActive"/>.
    /// </summary>
    private readonly List<RoadObject> active_roadobjects = [];

    /// <summary>The vehicle's place along the road.</summary>
    private float distanceTaken;

    /// <summary>Called once in each run scene.</summary>
    public void InitPool()
    {
        LoadPatternSet();
        if (DEBUG_Game.DisableRoadObjects) return;
        Instance = this;
        r_pools.Clear();
        foreach (var pool in pools)
        {
            if (pool.templates.Count == 0 || Templates.Prototype(pool.templates[0])?.Get<RoadObject>() is not { } first)
            {
                Debug.LogError($"A pool of road objects has no template: '{string.Join(", ", pool.templates)}'");
                continue;
            }
            if (!HasReached(first.type)) pool.prewarm = false;
            Debug.Log("pool - " + first.type);
            if (r_pools.TryAdd(first.type, pool)) pool.Init(Node);
            else Debug.LogError($"There are two pools of {first.type}: the second is not used");
        }
        GameLogic.Instance?.SetupZombieMarkersForMissions(null);
    }

    /// <summary>
    /// Whether the player has come to the stage in which a kind of zombie first appears; until then none are made in advance.
    /// </summary>
    private static bool HasReached(RoadObject.eRoadObjectType type)
    {
        var unlock = type switch
        {
            zombie_jumper => GameDatas.JUMPER_ZOMBIE_1_UNLOCKLEVEL,
            zombie_fat => GameDatas.FAT_ZOMBIE_1_UNLOCKLEVEL,
            zombie_striker => GameDatas.STRIKER_ZOMBIE_1_UNLOCKLEVEL,
            _ => default,
        };
        return User.ActualMissionLevel.GetValueOrDefault(unlock.tier) >= unlock.levelID;
    }

    /// <summary>Begins a run, also after a restart.</summary>
    public void Init()
    {
        if (DEBUG_Game.DisableRoadObjects) return;
        SelectPatterns();
        (lastPattern, patternId, patternEnd) = (null, 0, 0);
        PlacePattern(RoadObjectPattern.ePattern.General);
        spline = lastPattern?.spline;
        if (IsMode(GameMode.eLevelMode.turret)) GenerateDistance = TurretGenerateDistance;
        SetDistanceTaken(0);
        // Only now: a slot at the very start has met the distance of the run before.
        crateDistance = MathF.Max(CrateGap(), EarliestCrate);
    }

    /// <summary>Called each frame with the vehicle's place along the road.</summary>
    public void SetDistanceTaken(float d)
    {
        if (GenerateDistance == 0) return;
        distanceTaken = d;
        if (GameLogic.Instance?.State == GameLogic.eState.inprogress) DeactivateObjects(RemoveDistance);
        LayPatterns();
        DeadBodyPool.Instance?.UpdatePool(d);
    }

    /// <summary>Wakes what the vehicle has come near, and gives everything else that is awake its step.</summary>
    public void Step()
    {
        if (DEBUG_Game.DisableRoadObjects || GameLogic.Instance?.vehicle is not { } vehicle) return;
        float z = vehicle.Node.Position.Z;
        // What is placed meanwhile has its first step in the next frame.
        int count = active_roadobjects.Count;
        for (int i = 0; i < count && i < active_roadobjects.Count; i++)
        {
            var stepped = active_roadobjects[i];
            if (stepped.isSpotted) stepped.UpdateObject();
            else if (MathF.Abs(z - stepped.Node.Position.Z) < stepped.spotDistance) stepped.OnSpotted();
        }
    }

    /// <summary>Hands out an object and puts it on the road; none when its pool has nothing left to give.</summary>
    public RoadObject? SpawnRoadObject(RoadObject.eRoadObjectType type, Vector3 position, Quaternion rotation, bool isFixedRotation,
        bool loadTargetMarker)
    {
        if (FindPool(type)?.Spawn(position, rotation) is not RoadObject placed) return null;
        placed.Node.Parent = Node;
        placed.isFixedRotation = isFixedRotation;
        if (loadTargetMarker) placed.LoadTargetMarker(TurretArena.instance?.GetTurretModeData()?.targetMarkerActivationDistance ?? 0);
        if (placed.isFixedRotation) placed.Node.LocalRotation = rotation;
        placed.Activate();
        active_roadobjects.Add(placed);
        placed.Node.LocalPosition = position;
        placed.OnPlaced();
        return placed;
    }

    private Pool? FindPool(RoadObject.eRoadObjectType type)
    {
        if (r_pools.TryGetValue(type, out var pool)) return pool;
        // Said once, not at every place that asks for it
        if (missing.Add(type)) Debug.LogError($"There is no pool of {type}: its places on the road stay empty");
        return null;
    }

    private readonly HashSet<RoadObject.eRoadObjectType> missing = [];

    // ---- taking back ----

    public void DeactivateObjects() => DeactivateObjects(RemoveDistance);

    /// <summary>Takes back what lies so far behind the vehicle. A negative distance reaches ahead of it, and spares zombies.</summary>
    private void DeactivateObjects(float rmDist)
    {
        for (int i = active_roadobjects.Count - 1; i >= 0; i--)
        {
            var passed = active_roadobjects[i];
            if (distanceTaken > passed.zPos + rmDist && (rmDist > 0 || !IsZombie(passed))) TakeBack(i);
        }
    }

    private void TakeBack(int index)
    {
        var back = active_roadobjects[index];
        active_roadobjects.RemoveAt(index);
        back.pool?.DeSpawn(back);
    }

    public void DeactivateAllObjects()
    {
        for (int i = active_roadobjects.Count - 1; i >= 0; i--) TakeBack(i);
    }

    /// <summary>The run root goes, with all that belongs to its run.</summary>
    public void OnDestroyScene() => DeactivateAllObjects();

    public void OnRestartGame()
    {
        DeactivateAllObjects();
        (patternId, patternCount) = (0, 0);
        lastMarkedPos = FirstMarkedPos;
        (lastPowerupDistance, nextPowerup) = (0, FirstPowerupGap);
    }

    private static bool IsMode(GameMode.eLevelMode mode) => GameLogic.Instance?.gameMode?.LevelMode == mode;

    private static bool IsZombie(RoadObject thing) => thing.type is >= MIN_ZOMBIE and <= MAX_ZOMBIE;
}
