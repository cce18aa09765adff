using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Base of all bullets. A bullet is free while its object is inactive, and deactivates it at the end of its flight.</summary>
public abstract class Bullet : Component
{
    /// <summary>The longest flight in seconds.</summary>
    public float lifeTime = 2;

    /// <summary>Steps before the weapons, which run a new bullet's first step themselves.</summary>
    public override int Order => 1;

    /// <summary>Moves the bullet under the run's root, so that it no longer follows the vehicle.</summary>
    protected void Launch(Vector3 position, Quaternion rotation)
    {
        if (GameLogic.Instance is { } run && Node.Parent != run.Node) Node.Parent = run.Node;
        Node.Place(position, rotation);
    }

    protected void Finish() => Node.SetActive(false);
}
