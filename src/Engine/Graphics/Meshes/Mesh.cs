using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Triangles in object space, clockwise seen from the front. A mesh can be created on any thread and without a window, and is uploaded on
/// first use. Call <see cref="Changed"/> after writing into its arrays.
/// </summary>
public sealed partial class Mesh
{
    private Vertex[] vertices;
    private uint[] indices;

    /// <param name="parts">A renderer has one material for each; without any, all triangles are one part.</param>
    public Mesh(Vertex[] vertices, uint[] indices, params MeshPart[] parts)
    {
        (this.vertices, this.indices) = (vertices, indices);
        Parts = parts.Length > 0 ? parts : [new MeshPart(0, indices.Length)];
        Changed();
    }

    public Mesh(MeshAsset asset) : this(asset.Vertices<Vertex>().ToArray(), asset.Indices.ToArray(), asset.Parts.ToArray()) { }

    public string Name { get; set; } = "";

    public Vertex[] Vertices
    {
        get => vertices;
        set { vertices = value; Changed(); }
    }

    /// <summary>Setting this replaces all triangles and makes them a single part.</summary>
    public uint[] Indices
    {
        get => indices;
        set
        {
            indices = value;
            Parts = [new MeshPart(0, value.Length)];
            Changed();
        }
    }

    public MeshPart[] Parts { get; private set; }

    public Vector3 Low { get; private set; }
    public Vector3 High { get; private set; }
    public Vector3 Center => (Low + High) / 2;
    public float Radius => Vector3.Distance(Low, High) / 2;

    /// <summary>Incremented on every change, so that cached copies can tell when they are stale.</summary>
    internal int Version { get; private set; }

    private SoftMesh? soft;
    private int softVersion;

    /// <summary>The form used for culling on the CPU, built on first use.</summary>
    internal SoftMesh Soft
    {
        get
        {
            if (soft == null || softVersion != Version) (soft, softVersion) = (new SoftMesh(this), Version);
            return soft;
        }
    }

    /// <summary>Does the slow preparation for the first draw now. May be called on any thread.</summary>
    public void Prepare()
    {
        if (Device.IsSoftware) _ = Soft;
    }

    /// <summary>Call this after writing vertices or indices.</summary>
    public void Changed()
    {
        Version++;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in vertices.AsSpan())
        {
            low = Vector3.Min(low, vertex.Position);
            high = Vector3.Max(high, vertex.Position);
        }
        (Low, High) = vertices.Length == 0 ? (default, default) : (low, high);
    }
}
