using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>
/// The object spawner: chains placement patterns ahead of the vehicle, spawns their objects from pools, updates them every frame, and
/// despawns what the vehicle has passed. Weapons and missions query it for live objects.
/// </summary>
public sealed partial class RoadObjectGenerator : Component, IStep
{
    /// <summary>
    /// How far ahead objects appear during a run: hidden by the fog, but on road that is already streamed in. A turret's camera sees less.
    /// </summary>
    private const float SeenDistance = 305, SeenFromTurret = 170;

    public static RoadObjectGenerator? Instance { get => field.OrNull(); private set; }

    /// <summary>One for each kind of object. A pool's kind is that of its first template.</summary>
    public List<Pool> pools = [];

    /// <summary>Objects are spawned this far ahead of the vehicle; 0 stops the spawner.</summary>
    public float GenerateDistance = 100;

    /// <summary>Objects are despawned this far behind the vehicle.</summary>
    public float RemoveDistance = 20;

    private readonly Dictionary<RoadObject.eRoadObjectType, Pool> r_pools = [];

    /// <summary>
    /// All spawned objects, in spawn order. One that deactivated itself stays listed until it is passed, and is listed twice if its pool
    /// reuses it before that: check <see cref="PoolObject.isActive"/> where it matters.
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

    /// <summary>Whether the player has reached the stage that introduces a kind of zombie. Until then its pool is not prewarmed.</summary>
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
        if (IsMode(GameMode.eLevelMode.turret)) LookFar();
        SetDistanceTaken(0);
        // Last, because a slot at the very start of the road must still use the previous run's crate distance.
        crateDistance = MathF.Max(CrateGap(), EarliestCrate);
    }

    public void LookFar() => GenerateDistance = IsMode(GameMode.eLevelMode.turret) ? SeenFromTurret : SeenDistance;

    /// <summary>Called each frame with the vehicle's place along the road.</summary>
    public void SetDistanceTaken(float d)
    {
        if (GenerateDistance == 0) return;
        distanceTaken = d;
        if (GameLogic.Instance?.State == GameLogic.eState.inprogress) DeactivateObjects(RemoveDistance);
        LayPatterns();
        DeadBodyPool.Instance?.UpdatePool(d);
    }

    /// <summary>Spots the objects that the vehicle has come near, and updates those that are spotted.</summary>
    public void Step()
    {
        if (DEBUG_Game.DisableRoadObjects || GameLogic.Instance?.vehicle is not { } vehicle) return;
        float z = vehicle.Node.Position.Z;
        // Objects spawned during this loop get their first update in the next frame.
        int count = active_roadobjects.Count;
        for (int i = 0; i < count && i < active_roadobjects.Count; i++)
        {
            var stepped = active_roadobjects[i];
            if (stepped.isSpotted) stepped.UpdateObject();
            else if (MathF.Abs(z - stepped.Node.Position.Z) < stepped.spotDistance) stepped.OnSpotted();
        }
    }

    /// <summary>Spawns an object on the road. Null when its pool is exhausted.</summary>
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
        // Logged once per type.
        if (missing.Add(type)) Debug.LogError($"There is no pool of {type}: its places on the road stay empty");
        return null;
    }

    private readonly HashSet<RoadObject.eRoadObjectType> missing = [];

    // ---- taking back ----

    public void DeactivateObjects() => DeactivateObjects(RemoveDistance);

    /// <summary>Despawns what lies this far behind the vehicle. A negative distance reaches ahead of it, and spares zombies.</summary>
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

    /// <summary>Called when the run root is destroyed.</summary>
    public void OnDestroyScene() => DeactivateAllObjects();

    public void OnRestartGame()
    {
        DeactivateAllObjects();
        lastCrowd++;
        (patternId, patternCount) = (0, 0);
        lastMarkedPos = FirstMarkedPos;
        (lastPowerupDistance, nextPowerup, lastAmmoDistance, hasOfferedLast) = (0, FirstPowerupGap, 0, false);
    }

    private static bool IsMode(GameMode.eLevelMode mode) => GameLogic.Instance?.gameMode?.LevelMode == mode;

    private static bool IsZombie(RoadObject thing) => thing.type is >= MIN_ZOMBIE and <= MAX_ZOMBIE;
}
