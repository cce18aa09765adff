using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Something that is made once and used many times in a run: road objects, zombies, effects, health bars.</summary>
public abstract class PoolObject : Component
{
    /// <summary>It is handed out and lives.</summary>
    public bool isActive;

    /// <summary>How often it was handed out. Whoever comes back to it later tells by this whether it is still the one he meant.</summary>
    public int Activation { get; private set; }

    public Pool? pool { get; private set; }

    /// <summary>Where it stands in the list of its pool that holds it now.</summary>
    internal int Slot;

    public void SetPool(Pool pool) => this.pool = pool;

    /// <summary>Called once, right after the pool has made the object.</summary>
    public virtual void PreWarm() { }

    /// <summary>Called each time the object is handed out, when it already stands in its place.</summary>
    public virtual void Activate()
    {
        isActive = true;
        Activation++;
    }

    /// <summary>Gives the object back. Whoever overrides it cleans up and then calls this; a second call does nothing.</summary>
    public virtual void Deactivate()
    {
        if (!isActive) return;
        isActive = false;
        if (pool != null) pool.DeSpawn(this);
        else Logger.LogWarning("Not found pool for: " + Node.Name);
    }
}
