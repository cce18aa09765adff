using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of pooled objects, which are created once and used many times in a run: road objects, zombies, effects, health bars.
/// </summary>
public abstract class PoolObject : Component
{
    /// <summary>True while the object is in use.</summary>
    public bool isActive;

    /// <summary>Counts the object's uses, so that code with an old reference can tell that the object was reused.</summary>
    public int Activation { get; private set; }

    public Pool? pool { get; private set; }

    /// <summary>The object's index in the pool's active or free list.</summary>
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

    /// <summary>Returns the object to its pool; a second call does nothing. Overrides clean up and then call the base.</summary>
    public virtual void Deactivate()
    {
        if (!isActive) return;
        isActive = false;
        if (pool != null) pool.DeSpawn(this);
        else Logger.LogWarning("Not found pool for: " + Node.Name);
    }
}
