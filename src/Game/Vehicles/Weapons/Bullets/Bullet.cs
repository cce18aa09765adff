using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>What a weapon fires. It is free while its object is switched off, and switches it off itself when its flight is over.</summary>
public abstract class Bullet : Component
{
    /// <summary>The longest flight, in seconds.</summary>
    public float lifeTime = 2;

    /// <summary>Before the weapons, which take the first step of a new bullet themselves.</summary>
    public override int Order => 1;

    /// <summary>From here on it no longer moves with the vehicle.</summary>
    protected void Launch(Vector3 position, Quaternion rotation)
    {
        if (GameLogic.Instance is { } run && Node.Parent != run.Node) Node.Parent = run.Node;
        Node.Place(position, rotation);
    }

    protected void Finish() => Node.SetActive(false);
}
