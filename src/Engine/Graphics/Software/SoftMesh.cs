using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>A small bunch of neighbouring triangles, culled as one before its triangles are.</summary>
internal struct Cluster
{
    public int FirstVertex, VertexCount, FirstCorner, CornerCount;
    public Vector3 Center;
    public float Radius;
}

/// <summary>
/// A mesh prepared for projection on the CPU:
/// clusters with byte indices, and separate x, y and z arrays, so that eight vertices are transformed at once.
/// </summary>
internal sealed class SoftMesh
{
    /// <summary>A multiple of 8, and every index fits in a byte.</summary>
    public const int MaxVertices = 128;
    public const int MaxCorners = 3 * 128;

    private readonly List<float> x = [], y = [], z = [];
    private readonly List<int> sources = [];
    private readonly List<byte> corners = [];
    private readonly List<Cluster> clusters = [];

    public SoftMesh(Mesh mesh)
    {
        PartStarts = new int[mesh.Parts.Length + 1];
        var place = new int[mesh.Vertices.Length];
        for (int part = 0; part < mesh.Parts.Length; part++)
        {
            PartStarts[part] = clusters.Count;
            var (first, count) = mesh.Parts[part];
            AddPart(mesh.Vertices, mesh.Indices.AsSpan(first, count), place);
        }
        PartStarts[^1] = clusters.Count;
    }

    public ReadOnlySpan<float> X => CollectionsMarshal.AsSpan(x);
    public ReadOnlySpan<float> Y => CollectionsMarshal.AsSpan(y);
    public ReadOnlySpan<float> Z => CollectionsMarshal.AsSpan(z);

    /// <summary>For each of our vertices, its index in the original mesh.</summary>
    public ReadOnlySpan<int> Sources => CollectionsMarshal.AsSpan(sources);

    /// <summary>Three for each triangle, counted from the first vertex of its cluster.</summary>
    public ReadOnlySpan<byte> Corners => CollectionsMarshal.AsSpan(corners);
    public ReadOnlySpan<Cluster> Clusters => CollectionsMarshal.AsSpan(clusters);

    /// <summary>The first cluster of each part, and the end of the last.</summary>
    public int[] PartStarts { get; }

    private void AddPart(Vertex[] vertices, ReadOnlySpan<uint> indices, int[] place)
    {
        for (int i = 0; i < indices.Length;)
        {
            var cluster = new Cluster { FirstVertex = x.Count, FirstCorner = corners.Count };
            // An entry of "place" is valid only if it points into this cluster, so the table needs no clearing between clusters.
            while (i < indices.Length && corners.Count - cluster.FirstCorner < MaxCorners &&
                x.Count - cluster.FirstVertex <= MaxVertices - 3)
                for (int corner = 0; corner < 3; corner++)
                {
                    int source = (int)indices[i++];
                    int known = place[source] - cluster.FirstVertex;
                    if (known < 0 || known >= x.Count - cluster.FirstVertex || sources[place[source]] != source)
                    {
                        known = x.Count - cluster.FirstVertex;
                        place[source] = x.Count;
                        Add(vertices[source].Position, source);
                    }
                    corners.Add((byte)known);
                }
            cluster.VertexCount = x.Count - cluster.FirstVertex;
            cluster.CornerCount = corners.Count - cluster.FirstCorner;
            (cluster.Center, cluster.Radius) = Ball(cluster);
            clusters.Add(cluster);
            while (x.Count % 8 != 0) Add(cluster.Center, 0);
        }
    }

    private void Add(Vector3 position, int source)
    {
        x.Add(position.X);
        y.Add(position.Y);
        z.Add(position.Z);
        sources.Add(source);
    }

    private (Vector3 Center, float Radius) Ball(in Cluster cluster)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = cluster.FirstVertex; i < x.Count; i++)
        {
            var point = new Vector3(x[i], y[i], z[i]);
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        }
        return ((low + high) / 2, Vector3.Distance(low, high) / 2);
    }
}
