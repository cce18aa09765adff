using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Copies of a few templates, made once and lent out again and again. An object that is not lent is switched off as a whole,
/// so it costs nothing until it is needed, and neither lending nor taking back leaves garbage.
/// </summary>
public sealed class Pool
{
    /// <summary>Free objects stand here, where nothing looks and nothing collides.</summary>
    public static readonly Vector3 ParkingPlace = new(-10000, -10000, -10000);

    /// <summary>Names in <see cref="Templates"/>; each new object copies one of them at random.</summary>
    public List<string> templates = [];

    /// <summary>They replace the others at the two lowest qualities, if there are any.</summary>
    public List<string> templates_lod = [];

    /// <summary>How many objects <see cref="Init"/> makes when <see cref="prewarm"/> is set; no upper limit.</summary>
    public int max = 1;
    public bool prewarm;
    public bool canGenerateNewObject;

    /// <summary>Objects that decide a run are drawn with the game's generator, mere effects with the other one.</summary>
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

    /// <summary>Lends any free object and puts it in its place; none when all are out and no new one may be made.</summary>
    public PoolObject? Spawn(Vector3 position, Quaternion rotation, bool needActivate = true, bool forceCreate = false)
    {
        bool isNew = deactived_objects.Count == 0;
        if (isNew && (!canGenerateNewObject && !forceCreate || !CreateNewObject())) return null;
        var taken = random.Pick(deactived_objects);
        Move(taken, deactived_objects, actived_objects);
        // The run marks all its objects when it starts; one made later has missed that.
        if (isNew && taken is RoadObject roadObject) GameLogic.Instance?.SetupZombieMarkersForMissions(roadObject);
        taken.Node.Place(position, rotation);
        taken.Node.SetActive(true);
        taken.Enabled = true;
        taken.Activate();
        return taken;
    }

    /// <summary>Takes an object back. One that is back already, or gone, is left alone.</summary>
    public void DeSpawn(PoolObject? returned)
    {
        if (returned.IsGone() || !returned.Enabled || returned.pool != this) return;
        // An object that still lives cleans up first, and comes back here at the end of that.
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

    /// <summary>The last one of the old list takes the free place: no list is ever shifted.</summary>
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
