using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Interpolates objects that move only in physics steps; at 40 m/s a car would otherwise jitter by up to 0.7 m between frames.
/// Per-frame steps see the interpolated transform, physics steps the real one.
/// </summary>
public sealed class Smoothing
{
    /// <summary>A longer move in one step is a teleport, and is not interpolated.</summary>
    private const float LongestMove = 12;

    private sealed class Entry(Node node)
    {
        public readonly Node Node = node;
        public (Vector3 Position, Quaternion Rotation) Before = Pose(node), Now = Pose(node), Shown = Pose(node);
    }

    private readonly List<Entry> entries = [];

    public void Add(Node node)
    {
        if (entries.Find(entry => entry.Node == node) == null) entries.Add(new Entry(node));
    }

    public void Remove(Node node) => entries.RemoveAll(entry => entry.Node == node);

    /// <summary>Restores the real transforms. An object that the game has moved in the meantime stays where the game put it.</summary>
    internal void Restore()
    {
        entries.RemoveAll(static entry => !entry.Node.IsAlive);
        foreach (var entry in entries)
        {
            if (Pose(entry.Node) == entry.Shown) Place(entry.Node, entry.Now);
            else entry.Before = entry.Now = Pose(entry.Node);
        }
    }

    internal void BeforeStep()
    {
        foreach (var entry in entries) entry.Before = Pose(entry.Node);
    }

    internal void Show(float between)
    {
        foreach (var entry in entries)
        {
            entry.Now = Pose(entry.Node);
            if (Vector3.DistanceSquared(entry.Before.Position, entry.Now.Position) > LongestMove * LongestMove) entry.Before = entry.Now;
            // Skip Lerp for an object at rest: its rounding errors would count as distance driven, which a run pays for.
            Place(entry.Node, entry.Before == entry.Now ? entry.Now : (Vector3.Lerp(entry.Before.Position, entry.Now.Position, between),
                Quaternion.Slerp(entry.Before.Rotation, entry.Now.Rotation, between)));
            entry.Shown = Pose(entry.Node);
        }
    }

    private static (Vector3 Position, Quaternion Rotation) Pose(Node node) => (node.LocalPosition, node.LocalRotation);

    private static void Place(Node node, (Vector3 Position, Quaternion Rotation) pose)
    {
        if (node.LocalPosition != pose.Position) node.LocalPosition = pose.Position;
        if (node.LocalRotation != pose.Rotation) node.LocalRotation = pose.Rotation;
    }
}
