using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Keeps an object where another one is, without hanging it there.</summary>
public sealed class KeepAttached : Component, ILateStep
{
    public Node? target;

    protected override void OnFirstFrame()
    {
        if (target.OrNone() is { } followed) Node.LocalScale = followed.Scale;
    }

    public void LateStep()
    {
        if (target.OrNone() is { } followed) Node.Place(followed.Position, followed.Rotation);
    }
}
