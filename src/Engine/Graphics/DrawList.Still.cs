using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>Notices that a menu looks as it did in the last frame: then nothing need be drawn, and a waiting player's machine stays cool.</summary>
public sealed partial class DrawList
{
    private readonly List<Vertex> lastVertices = [];
    private readonly List<Place> lastPlaces = [];
    private readonly List<(Material Material, int Version)> lastMaterials = [], materials = [];
    private (Matrix4x4 ToClip, Vector4 Picture, Color Background) lastView;

    /// <summary>
    /// Whether what was handed over is the same as the last time this was asked. Anything but flat pictures and texts counts as moving.
    /// </summary>
    internal bool IsStill(in FrameValues frame)
    {
        bool still = groups.Count == 0 && figures.IsEmpty && lastVertices.Count > 0;
        materials.Clear();
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(sorted))
        {
            if (entry.Mesh != null || !entry.Material.Shader.IsFlat || entry.Material.MainTexture is { HasNews: true }) still = false;
            if (materials.Count == 0 || !ReferenceEquals(materials[^1].Material, entry.Material)) materials.Add((entry.Material, entry.Material.Version));
        }
        var view = (frame.ToClip, frame.Picture, camera.Background);
        still = still && view == lastView && Equal(materials, lastMaterials) && Equal(places, lastPlaces)
            && MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(streamVertices)).SequenceEqual(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(lastVertices)));
        if (still) return true;
        lastView = view;
        Keep(materials, lastMaterials);
        Keep(places, lastPlaces);
        Keep(streamVertices, lastVertices);
        return false;
    }

    /// <summary>The next picture counts as a new one.</summary>
    internal void ForgetLast() => lastVertices.Clear();

    private static bool Equal<T>(List<T> a, List<T> b) where T : IEquatable<T> => CollectionsMarshal.AsSpan(a).SequenceEqual(CollectionsMarshal.AsSpan(b));

    private static void Keep<T>(List<T> from, List<T> to)
    {
        CollectionsMarshal.SetCount(to, from.Count);
        CollectionsMarshal.AsSpan(from).CopyTo(CollectionsMarshal.AsSpan(to));
    }
}
