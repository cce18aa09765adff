using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Keeps its object turned towards another one.</summary>
public sealed class AlwaysLookAt : Component, IStep
{
    public Node? target;

    public void Step()
    {
        if (target.OrNull() is { } seen) Node.Rotation = Angles.Look(seen.Position - Node.Position);
    }
}
