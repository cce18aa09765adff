using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A layer of a picture that drifts less than the whole: at depth 1 it stands still in the world, at 2 it keeps half of the motion.
/// </summary>
public sealed class GUI_ParallaxLayer : Component, IStep
{
    public float layer = 1;

    private Node? root;
    private Vector3 lastPos;

    public void SetParallaxRoot(Node t)
    {
        Log.Info($"SET ROOT - {Node.Name}");
        (root, lastPos) = (t, t.Position);
    }

    public void Step()
    {
        if (root.OrNull() is not { } moving) return;
        var diff = moving.Position - lastPos;
        Node.LocalPosition -= Vector3.Transform(diff with { Z = 0 } / layer, Node.LocalRotation);
        lastPos = moving.Position;
    }
}
