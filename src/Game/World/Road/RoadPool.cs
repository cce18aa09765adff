using System.Numerics;
using System.Runtime.InteropServices;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Holds as many copies of each road as can be seen at once, made before the run begins, and hands them out in the order of the
/// stage's list.
/// </summary>
public sealed class RoadPool
{
    /// <summary>Where idle copies wait.</summary>
    public static readonly Vector3 HIDE_POS = new(-10000, -10000, -10000);

    /// <summary>The longest piece of road that exists at once, ahead of the vehicle and behind it.</summary>
    private const float Window = 500, WindowStart = 50;

    private readonly List<Road> actived_objects = [];
    private readonly List<Road> deactived_objects = [];
    private readonly List<Road.eID> fixRoadList = [];
    private int actualFixRoadIndex;
    private RoadStyles styles = new([], null);
    private int? seed;
    private int placed;
    private Node? parent;
    private bool initied;

    public IReadOnlyList<RoadItem> items = RoadItem.All;

    public Season Season { get; private set; }

    /// <summary>The placed copies, the oldest first.</summary>
    public IReadOnlyList<Road> GetActiveRoads() => actived_objects;

    public void InitFixRoadList(IReadOnlyList<Road.eID> list)
    {
        var tested = DEBUG_Game.TestRoads;
        fixRoadList.Clear();
        foreach (var id in tested.Count > 2 ? tested : list) fixRoadList.Add(Usable(id));
        if (fixRoadList.Count == 0) fixRoadList.Add(Usable(Road.eID.none));
        actualFixRoadIndex = placed = 0;
        Season = RoadSeason.Of(GameLogic.Instance?.gameMode);
        // The baked light of turret stages fits only the plain styles.
        seed = GameLogic.Instance?.gameMode is { LevelMode: not GameMode.eLevelMode.turret } stage ? RoadStyles.SeedOf(stage) : null;
        // A duel's road begins with a tunnel of the first style, whose shadow is baked into the arena before it.
        if (GameLogic.Instance?.gameMode is GMPvP) seed *= (int)TunnelStyle.COUNT;
        styles = new RoadStyles(fixRoadList, seed);
    }

    /// <summary>Replaces an unknown road id, which would leave a hole.</summary>
    private Road.eID Usable(Road.eID id)
    {
        if (GetRoadLength(id) > 0) return id;
        Debug.LogError($"The road list names '{id}', which is no road: {Road.eID.desert1} takes its place");
        return Road.eID.desert1;
    }

    public void Init(Node parent)
    {
        if (initied)
        {
            while (actived_objects.Count > 0) DeSpawn(actived_objects[^1]);
            return;
        }
        this.parent = parent;
        PreWarm();
        initied = true;
    }

    /// <summary>Makes the copies that the list needs.</summary>
    public void PreWarm()
    {
        RoadModels.Load(fixRoadList, styles, seed ?? 0);
        var needed = GetNeededRoadList();
        foreach (var item in items)
            for (int i = needed.GetValueOrDefault(item.ID); i > 0; i--)
                if (Create(item) is { } road) deactived_objects.Add(road);
    }

    private Road? Create(RoadItem item)
    {
        var node = Templates.Create(item.Path, parent, static node => node.LocalPosition = HIDE_POS);
        if (node?.Get<Road>() is not { } road)
        {
            Debug.LogError($"There is no road '{item.Path}'");
            node?.DestroyNow();
            return null;
        }
        road.item = item;
        PhysicsWorld.Current.Prepare(node);
        node.SetActive(false);
        return road;
    }

    /// <summary>For each road the most copies that stand at once, wherever in the list the vehicle is.</summary>
    public Dictionary<Road.eID, int> GetNeededRoadList()
    {
        var needed = new Dictionary<Road.eID, int>();
        var window = new Dictionary<Road.eID, int>();
        for (int start = 0; start < fixRoadList.Count; start++)
        {
            window.Clear();
            Count(fixRoadList[start]);
            float length = WindowStart;
            int next = start;
            do
            {
                next = GetProperID(next + 1);
                Count(fixRoadList[next]);
                length += GetRoadLength(fixRoadList[next]);
            }
            while (length < Window);
            foreach (var (id, count) in window) needed[id] = Math.Max(count, needed.GetValueOrDefault(id));
        }
        return needed;

        void Count(Road.eID id) => CollectionsMarshal.GetValueRefOrAddDefault(window, id, out _)++;
    }

    /// <summary>Wraps an index that is at most one list length out of range.</summary>
    public int GetProperID(int id)
    {
        if (id >= fixRoadList.Count) return id - fixRoadList.Count;
        return id < 0 ? fixRoadList.Count + id : id;
    }

    /// <summary>0 for a road that is not in the catalogue.</summary>
    public float GetRoadLength(Road.eID rID) => Find(rID)?.Length ?? 0;

    public bool HasRoadOnPoolByID(Road.eID id) => Find(id) != null;

    private RoadItem? Find(Road.eID id)
    {
        foreach (var item in items)
            if (item.ID == id) return item;
        return null;
    }

    /// <summary>Places the next road of the list. Null when no copy is left.</summary>
    public Road? Spawn(Vector3 pos, Quaternion rot, float distance)
    {
        var id = fixRoadList[actualFixRoadIndex];
        var road = GetAvailableRoadByID(id);
        if (road == null)
        {
            Debug.LogError($"No road of type {id}");
            road = GetAvailableRoadByID(Road.eID.desert1);
        }
        actualFixRoadIndex = GetProperID(actualFixRoadIndex + 1);
        int style = styles.At(placed++);
        if (road == null) return null;
        road.style = road.ID == id ? style : 0;
        road.scenery?.Season = Season;
        deactived_objects.Remove(road);
        actived_objects.Add(road);
        road.Node.Place(pos, rot);
        // Activated first: a gate starts a coroutine in Activate, which needs an active object.
        road.Node.SetActive(true);
        road.Activate();
        return road;
    }

    public void DeSpawn(Road road)
    {
        road.Deactivate();
        actived_objects.Remove(road);
        deactived_objects.Add(road);
        road.Node.SetActive(false);
        road.Node.Position = HIDE_POS;
    }

    public Road? GetAvailableRoadByID(Road.eID roadId)
    {
        foreach (var road in deactived_objects)
            if (road.ID == roadId) return road;
        return null;
    }

    public Road? GetFirstActiveRoad() => GetActiveRoadByIdx(0);
    public Road? GetLastRoad() => GetActiveRoadByIdx(actived_objects.Count - 1);
    public Road? GetActiveRoadByIdx(int idx) => idx >= 0 && idx < actived_objects.Count ? actived_objects[idx] : null;
}
