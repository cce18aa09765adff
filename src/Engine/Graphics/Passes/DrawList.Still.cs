using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// Finds what has changed in a menu since the last frame.
/// An idle menu is not redrawn, which keeps the machine cool, and a ticking clock redraws only its digits.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>One drawn picture or text, and the range of its vertices in the stream.</summary>
    private record struct Seen(float Depth, int Tree, Material Material, int Version, int First, int Count);

    private readonly List<Vertex> lastVertices = [];
    private List<Seen> lastSeen = [], seen = [];
    private (Matrix4x4 ToClip, Vector4 Picture, Color Background) lastView;

    private HashCode fingerprint;
    private bool isFingerprinting;

    /// <summary>The whole screen, from -1 to 1.</summary>
    private static readonly Vector4 everywhere = new(-1, -1, 1, 1);

    /// <summary>
    /// The box (left, bottom, right, top, from -1 to 1) around everything that has changed since the last call; null if nothing has.
    /// Anything other than flat pictures and texts always counts as changed.
    /// </summary>
    internal Vector4? FindChange(in FrameValues frame)
    {
        bool isFlat = groups.Count == 0 && figures.IsEmpty && lastVertices.Count > 0;
        seen.Clear();
        for (int i = 0; i < places.Count; i++)
        {
            var entry = sorted[places[i].Entry];
            isFlat &= entry.Mesh == null && entry.Material.Shader.IsFlat && entry.Material.MainTexture is not { HasPendingChanges: true };
            int next = i + 1 < places.Count ? sorted[places[i + 1].Entry].FirstVertex : streamVertices.Count;
            seen.Add(new Seen(places[i].Depth, places[i].Tree, entry.Material, entry.Material.Version,
                entry.FirstVertex, next - entry.FirstVertex));
        }
        var view = (frame.ToClip, frame.Picture, camera.Background);
        var change = isFlat && view == lastView ? Compare(frame.ToClip) : everywhere;
        if (change == null) return null;
        lastView = view;
        (seen, lastSeen) = (lastSeen, seen);
        CollectionsMarshal.SetCount(lastVertices, streamVertices.Count);
        CollectionsMarshal.AsSpan(streamVertices).CopyTo(CollectionsMarshal.AsSpan(lastVertices));
        return change;
    }

    /// <summary>A hash of what a camera would show of a paused world.</summary>
    internal int Fingerprint(Camera camera, in FrameValues frame, List<Drawable> drawables)
    {
        Begin(camera, frame);
        (fingerprint, isFingerprinting) = (new HashCode(), true);
        foreach (var drawable in drawables) Add(drawable);
        isFingerprinting = false;
        fingerprint.AddBytes(MemoryMarshal.AsBytes(new ReadOnlySpan<FrameValues>(in frame)));
        fingerprint.AddBytes(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(streamVertices)));
        return fingerprint.ToHashCode();
    }

    /// <summary>Makes the next frame count as changed, and holds nothing of this one.</summary>
    internal void ForgetLast()
    {
        Clear();
        lastVertices.Clear();
        lastSeen.Clear();
    }

    private Vector4? Compare(in Matrix4x4 toClip)
    {
        // Skip the common prefix and suffix: everything added or removed lies between them.
        int front = 0, back = 0, least = Math.Min(seen.Count, lastSeen.Count);
        while (front < least && IsSame(front, front)) front++;
        while (back < least - front && IsSame(seen.Count - 1 - back, lastSeen.Count - 1 - back)) back++;
        int end = seen.Count - back, lastEnd = lastSeen.Count - back;
        var change = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (int i = front; i < end; i++)
            if (seen.Count != lastSeen.Count || !IsSame(i, i)) Include(streamVertices, seen[i], toClip, ref change);
        for (int i = front; i < lastEnd; i++)
            if (seen.Count != lastSeen.Count || !IsSame(i, i)) Include(lastVertices, lastSeen[i], toClip, ref change);
        return front == end && front == lastEnd ? null : change;
    }

    private bool IsSame(int now, int then)
    {
        var (a, b) = (seen[now], lastSeen[then]);
        return a.Count == b.Count && a.Depth == b.Depth && a.Tree == b.Tree && ReferenceEquals(a.Material, b.Material) &&
            a.Version == b.Version &&
            Bytes(streamVertices, a).SequenceEqual(Bytes(lastVertices, b));
    }

    private static ReadOnlySpan<byte> Bytes(List<Vertex> vertices, in Seen part) =>
        MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(vertices).Slice(part.First, part.Count));

    private static void Include(List<Vertex> vertices, in Seen part, in Matrix4x4 toClip, ref Vector4 change)
    {
        foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(vertices).Slice(part.First, part.Count))
        {
            var place = Vector3.Transform(vertex.Position, toClip);
            change = new Vector4(Math.Min(change.X, place.X), Math.Min(change.Y, place.Y), Math.Max(change.Z, place.X),
                Math.Max(change.W, place.Y));
        }
    }
}
