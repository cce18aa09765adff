using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Copies another object's position and rotation every frame, without being its child.</summary>
public sealed class KeepAttached : Component, ILateStep
{
    public Node? target;

    protected override void OnFirstFrame()
    {
        if (target.OrNull() is { } followed) Node.LocalScale = followed.Scale;
    }

    public void LateStep()
    {
        if (target.OrNull() is { } followed) Node.Place(followed.Position, followed.Rotation);
    }
}
