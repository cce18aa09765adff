using System.Numerics;

namespace Sorvik.Engine;

/// <summary>A figure whose vertices are recomputed every frame. It is called on any thread, once for each camera that sees it.</summary>
public interface IPosed
{
    int VertexCount { get; }
    ReadOnlySpan<uint> Indices { get; }

    /// <summary>Writes all vertices in world space.</summary>
    void Pose(Span<FigureVertex> vertices);
}

/// <summary>Triangles that are drawn in one call.</summary>
internal struct DrawBucket
{
    public Material Material;
    public int FirstIndex, IndexCount;
    public float Nearest;
}

/// <summary>
/// What one camera sees in one frame. Objects submit triangles in any order;
/// the list sorts and batches them, and allocates nothing once it has grown to the size of the scene.
/// </summary>
public sealed partial class DrawList
{
    private Camera camera = null!;
    private ViewCone cone;
    private float pixelsPerUnit;
    private int treeIndex;

    /// <summary>The camera that is being drawn.</summary>
    public Camera Camera => camera;

    /// <summary>True while the scene is drawn upside down, as the reflection in a wet road.</summary>
    public bool IsMirror => isMirror;

    /// <summary>The on-screen height of an object in pixels, for choosing its level of detail.</summary>
    public float PixelHeight(Vector3 place, float height) =>
        camera.Orthographic ? height * pixelsPerUnit : height * pixelsPerUnit / Math.Max(camera.Near, cone.Depth(place));

    /// <summary>A part of a mesh. Equal ones with the same material are drawn together.</summary>
    public void Mesh(Material material, Mesh mesh, int part, in Matrix4x4 place, in Look look, bool castsShadow = false)
    {
        AddMesh(material, mesh, part, place, look);
        if (castsShadow) Shadow(shadow, mesh, part, place);
    }

    /// <summary>Submits only the sun shadow of a mesh part. The material must use the shader "Shadow" or "FadingShadow".</summary>
    public void Shadow(Material material, Mesh mesh, int part, in Matrix4x4 place)
    {
        if (ShadowReaches(cone.Depth(place.Translation))) AddMesh(material, mesh, part, place * flatten, Look.Plain);
    }

    /// <summary>Several parts of a mesh that follow each other, in one call.</summary>
    public void Parts(Material material, Mesh mesh, int first, int count, in Matrix4x4 place) =>
        AddMesh(material, mesh, first, place, Look.Plain, count);

    /// <summary>
    /// Submits triangles that are rebuilt every frame: sprites, interface, text. They are copied with the transform and the material's
    /// colour, texture scale and offset applied, so that neighbours that differ only in those can be batched.
    /// </summary>
    public void Triangles(Material material, in Matrix4x4 place, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<uint> indices) =>
        AddTriangles(material, place, vertices, indices, Vector4.One);

    /// <summary>Heights in pixels above which the finer mesh of a figure is drawn.</summary>
    private static readonly float[] figureHeights = [300, 128, 62];

    /// <summary>The level of detail for a figure of that height at that position; 0 is the finest.</summary>
    internal int FigureLevel(Vector3 place, float height)
    {
        float pixels = PixelHeight(place, height);
        int level = 0;
        while (level < figureHeights.Length && pixels < figureHeights[level]) level++;
        return level;
    }

    /// <summary>A figure that is posed on the worker threads before it is drawn.</summary>
    public void Figure(Material material, IPosed figure, Vector3 place, bool castsShadow = true)
    {
        Note(material);
        // Poses follow game time, which is stopped here, so they need not be hashed.
        if (isFingerprinting) fingerprint.Add((figure, figure.VertexCount, place));
        float depth = cone.Depth(place);
        figures.Add(material, figure, depth, castsShadow && ShadowReaches(depth));
    }
}
