using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Objects that move only in physics steps are shown between their last two places: at 40 m/s a car would otherwise
/// jump by up to 0.7 m from picture to picture. Steps of the frame see them where they are drawn, physics steps where they are.
/// </summary>
public sealed class Smoothing
{
    /// <summary>Farther than this in one step is a jump to another place, and is not smoothed.</summary>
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

    /// <summary>Puts everything where it really is. What the game has moved since stays where the game put it.</summary>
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
            // What stands still must do so to the last digit: a run pays for every bit of a metre.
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
