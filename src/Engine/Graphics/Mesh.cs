using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Triangles in the space of an object, clockwise seen from the front. It can be made on any thread and without a window;
/// the graphics card gets it when it is first drawn. After writing into the arrays call <see cref="Changed"/>.
/// </summary>
public sealed partial class Mesh
{
    private Vertex[] vertices;
    private ushort[] indices;

    /// <param name="parts">The first index of each further part: a renderer has one material a part.</param>
    public Mesh(Vertex[] vertices, ushort[] indices, params int[] parts)
    {
        if (vertices.Length > ushort.MaxValue + 1) throw new ArgumentException("A mesh has 65,536 vertices at most: cut it");
        (this.vertices, this.indices) = (vertices, indices);
        PartStarts = [0, .. parts, indices.Length];
        Changed();
    }

    public string Name { get; set; } = "";

    public Vertex[] Vertices
    {
        get => vertices;
        set { vertices = value; Changed(); }
    }

    public ushort[] Indices
    {
        get => indices;
        set
        {
            indices = value;
            PartStarts = [0, value.Length];
            Changed();
        }
    }

    public int Parts => PartStarts.Length - 1;

    /// <summary>Where each part begins in <see cref="Indices"/>, and the end of the last.</summary>
    internal int[] PartStarts { get; private set; }

    public Vector3 Low { get; private set; }
    public Vector3 High { get; private set; }
    public Vector3 Center => (Low + High) / 2;
    public float Radius => Vector3.Distance(Low, High) / 2;

    /// <summary>Counts the changes, so that copies elsewhere know when they are old.</summary>
    internal int Version { get; private set; }

    /// <summary>Says that vertices or indices were written.</summary>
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

    /// <summary>A copy whose vertices can be changed without changing this one.</summary>
    public Mesh Copy() => new([.. vertices], [.. indices], PartStarts[1..^1]) { Name = Name };
}
