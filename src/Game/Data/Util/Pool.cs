using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>An object pool. Free objects are deactivated and cost nothing; taking and returning one does not allocate.</summary>
public sealed class Pool
{
    /// <summary>Free objects are parked here, out of sight and away from all colliders.</summary>
    public static readonly Vector3 ParkingPlace = new(-10000, -10000, -10000);

    /// <summary>Names in <see cref="Templates"/>; each new object copies one of them at random.</summary>
    public List<string> templates = [];

    /// <summary>Low-detail templates. If there are any, they replace <see cref="templates"/> at the two lowest qualities.</summary>
    public List<string> templates_lod = [];

    /// <summary>How many objects <see cref="Init"/> makes when <see cref="prewarm"/> is set; no upper limit.</summary>
    public int max = 1;
    public bool prewarm;
    public bool canGenerateNewObject;

    /// <summary><see cref="Rng.Game"/> for objects that affect a run's result, <see cref="Rng.Effects"/> for visual effects.</summary>
    public Rng random = Rng.Game;

    public readonly List<PoolObject> actived_objects = [];
    public readonly List<PoolObject> deactived_objects = [];
    public Node? parent;

    /// <summary>Called once by the owner, before the first object is taken. All objects hang under <paramref name="parent"/>.</summary>
    public void Init(Node parent)
    {
        this.parent = parent;
        if (User.Quality <= eQuality.medium && templates_lod.Count > 0) templates = templates_lod;
        templates_lod = [];
        if (!prewarm) return;
        deactived_objects.EnsureCapacity(max);
        actived_objects.EnsureCapacity(max);
        for (int i = 0; i < max; i++) CreateNewObject();
    }

    /// <summary>Activates a random free object at this position; null when none is free and the pool may not grow.</summary>
    public PoolObject? Spawn(Vector3 position, Quaternion rotation, bool needActivate = true, bool forceCreate = false)
    {
        bool isNew = deactived_objects.Count == 0;
        if (isNew && (!canGenerateNewObject && !forceCreate || !CreateNewObject())) return null;
        var taken = random.Pick(deactived_objects);
        Move(taken, deactived_objects, actived_objects);
        // Mission markers are set up at the start of a run, so an object created later needs its own.
        if (isNew && taken is RoadObject roadObject) GameLogic.Instance?.SetupZombieMarkersForMissions(roadObject);
        taken.Node.Place(position, rotation);
        taken.Node.SetActive(true);
        taken.Enabled = true;
        taken.Activate();
        return taken;
    }

    /// <summary>Returns an object to the pool. Ignores one that is already free or destroyed.</summary>
    public void DeSpawn(PoolObject? returned)
    {
        if (returned.IsGone() || !returned.Enabled || returned.pool != this) return;
        // Deactivate does the object's clean-up and then calls this method again.
        if (returned.isActive) returned.Deactivate();
        if (!returned.Enabled) return;
        Park(returned);
        Move(returned, actived_objects, deactived_objects);
    }

    private bool CreateNewObject()
    {
        string template = random.Pick(templates);
        var created = Templates.Create(template, parent, node =>
        {
            node.Position = ParkingPlace;
            node.Get<PoolObject>()?.SetPool(this);
        })?.Get<PoolObject>();
        if (created == null)
        {
            Logger.LogError($"A pool's template '{template}' {(Templates.Has(template) ? "makes no object for pools" : "does not exist")}");
            return false;
        }
        created.PreWarm();
        Park(created);
        created.Slot = deactived_objects.Count;
        deactived_objects.Add(created);
        return true;
    }

    private static void Park(PoolObject free)
    {
        free.Enabled = false;
        free.Node.SetActive(false);
        free.Node.Position = ParkingPlace;
    }

    /// <summary>Moves an object between the lists in constant time: the last entry fills the gap.</summary>
    private static void Move(PoolObject moved, List<PoolObject> from, List<PoolObject> to)
    {
        var last = from[^1];
        from[moved.Slot] = last;
        last.Slot = moved.Slot;
        from.RemoveAt(from.Count - 1);
        moved.Slot = to.Count;
        to.Add(moved);
    }
}
