using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>
/// A software driver processes every vertex and triangle on one core. This class uses all cores to find the triangles that cover a pixel
/// and transform them to world space, and sends only those, in one call per material. The shaders are the same as with a graphics card.
/// </summary>
internal sealed unsafe class TriangleSieve
{
    /// <summary>One possibly visible cluster of one instance, and later what remains of it after culling.</summary>
    private struct Piece
    {
        public SoftMesh Soft;
        public Mesh Mesh;
        public int Cluster, Copy, Bucket;
        public bool IsMirrored;
        public int VertexCount, CornerCount, FirstVertex, FirstCorner;
    }

    /// <summary>Scratch space of one piece: which vertices are left, then the corners of the triangles that are left.</summary>
    private const int ScratchSize = SoftMesh.MaxVertices + SoftMesh.MaxCorners;
    private const int PiecesATurn = 16;

    /// <summary>More pieces than a run shows at once, so that nothing has to grow while the player drives.</summary>
    private const int InitialCapacity = 4096;

    private readonly List<Piece> pieces = new(InitialCapacity);
    private readonly List<ulong> order = new(InitialCapacity);
    private readonly List<DrawBucket> buckets = [];
    private readonly List<Instance> copies = new(InitialCapacity);
    private readonly Dictionary<Material, int> bucketOf = [];
    private readonly Action<int> sift, write;
    private byte[] scratch = new byte[InitialCapacity * ScratchSize];
    private ViewCone cone;
    private PixelTest test;
    private Vertex* vertexTarget;
    private uint* indexTarget;

    public TriangleSieve() => (sift, write) = (Sift, Write);

    public ReadOnlySpan<DrawBucket> Buckets => CollectionsMarshal.AsSpan(buckets);

    public void Begin(in ViewCone cone, in FrameValues frame) => (this.cone, test) = (cone, new PixelTest(frame));

    public void Clear()
    {
        pieces.Clear();
        order.Clear();
        buckets.Clear();
        copies.Clear();
        bucketOf.Clear();
    }

    public void Add(Material material, Mesh mesh, int part, int parts, in Matrix4x4 place, in Look look)
    {
        ref int bucket = ref CollectionsMarshal.GetValueRefOrAddDefault(bucketOf, material, out bool known);
        if (!known)
        {
            bucket = buckets.Count;
            buckets.Add(new DrawBucket { Material = material, Nearest = float.MaxValue });
        }
        var soft = mesh.Soft;
        int copy = copies.Count;
        var instance = Instance.From(place, look);
        bool mirrored = instance.IsMirrored;
        copies.Add(instance);
        var (from, to) = (soft.PartStarts[part], soft.PartStarts[part + parts]);
        float growth = MathF.Sqrt(Math.Max(Row(place.M11, place.M12, place.M13),
            Math.Max(Row(place.M21, place.M22, place.M23), Row(place.M31, place.M32, place.M33))));
        ref float nearest = ref CollectionsMarshal.AsSpan(buckets)[bucket].Nearest;
        bool isDecal = material.Shader.Queue == Queue.Decal;
        for (int i = from; i < to; i++)
        {
            ref readonly var cluster = ref soft.Clusters[i];
            var center = Vector3.Transform(cluster.Center, place);
            // A mesh of one cluster was tested as a whole already.
            if (to - from > 1 && !cone.Sees(center, cluster.Radius * growth)) continue;
            float depth = cone.Depth(center);
            nearest = Math.Min(nearest, depth);
            // Sort by bucket, then from near to far, so that the depth test rejects hidden pixels early.
            // Decals hide nothing behind them, but must keep their order: dirt lies on paint, not below it.
            ulong rank = isDecal ? 0 : (ulong)Math.Clamp(depth * 64, 0, (1 << 24) - 1);
            order.Add((ulong)bucket << 48 | rank << 24 | (uint)pieces.Count);
            pieces.Add(new Piece { Soft = soft, Mesh = mesh, Cluster = i, Copy = copy, Bucket = bucket, IsMirrored = mirrored });
        }

        static float Row(float x, float y, float z) => x * x + y * y + z * z;
    }

    /// <summary>Fills both buffers with the visible triangles and records their ranges in <see cref="Buckets"/>.</summary>
    public void Run(StreamBuffer vertices, StreamBuffer indices)
    {
        int turns = (pieces.Count + PiecesATurn - 1) / PiecesATurn;
        if (scratch.Length < pieces.Count * ScratchSize) scratch = new byte[pieces.Count * ScratchSize * 3 / 2];
        Workers.Run(turns, sift);

        int vertex = 0, corner = 0;
        var all = CollectionsMarshal.AsSpan(buckets);
        var found = CollectionsMarshal.AsSpan(pieces);
        CollectionsMarshal.AsSpan(order).Sort();
        foreach (ulong key in order)
        {
            ref var piece = ref found[(int)(key & (1 << 24) - 1)];
            (piece.FirstVertex, piece.FirstCorner) = (vertex, corner);
            ref var bucket = ref all[piece.Bucket];
            if (bucket.IndexCount == 0) bucket.FirstIndex = corner;
            bucket.IndexCount += piece.CornerCount;
            vertex += piece.VertexCount;
            corner += piece.CornerCount;
        }
        vertexTarget = vertices.Map<Vertex>(vertex);
        indexTarget = indices.Map<uint>(corner);
        Workers.Run(turns, write);
        vertices.Unmap();
        indices.Unmap();
        all.Sort(static (a, b) => a.Nearest.CompareTo(b.Nearest));
    }

    // ---- first pass: find the visible triangles ----

    private void Sift(int turn)
    {
        int end = Math.Min(pieces.Count, (turn + 1) * PiecesATurn);
        for (int i = turn * PiecesATurn; i < end; i++)
            Sift(ref CollectionsMarshal.AsSpan(pieces)[i], scratch.AsSpan(i * ScratchSize, ScratchSize));
    }

    [SkipLocalsInit]
    private void Sift(ref Piece piece, Span<byte> kept)
    {
        ref readonly var cluster = ref piece.Soft.Clusters[piece.Cluster];
        float* space = stackalloc float[3 * SoftMesh.MaxVertices];
        var seen = new Seen(space, space + SoftMesh.MaxVertices, space + 2 * SoftMesh.MaxVertices);
        Project(piece, cluster, seen);

        const byte Unused = 255;
        var places = stackalloc byte[SoftMesh.MaxVertices];
        new Span<byte>(places, cluster.VertexCount).Fill(Unused);
        var corners = piece.Soft.Corners.Slice(cluster.FirstCorner, cluster.CornerCount);
        bool bothSides = CollectionsMarshal.AsSpan(buckets)[piece.Bucket].Material.Shader.BothSides;
        int vertexCount = 0, cornerCount = SoftMesh.MaxVertices;
        var (second, third) = piece.IsMirrored ? (2, 1) : (1, 2);
        for (int i = 0; i < corners.Length; i += 3)
        {
            byte a = corners[i], b = corners[i + second], c = corners[i + third];
            if (!test.Shows(seen, a, b, c, bothSides)) continue;
            kept[cornerCount++] = Keep(a, kept);
            kept[cornerCount++] = Keep(b, kept);
            kept[cornerCount++] = Keep(c, kept);
        }
        (piece.VertexCount, piece.CornerCount) = (vertexCount, cornerCount - SoftMesh.MaxVertices);

        byte Keep(byte vertex, Span<byte> kept)
        {
            if (places[vertex] != Unused) return places[vertex];
            kept[vertexCount] = vertex;
            return places[vertex] = (byte)vertexCount++;
        }
    }

    private void Project(in Piece piece, in Cluster cluster, in Seen seen)
    {
        ref readonly var copy = ref CollectionsMarshal.AsSpan(copies)[piece.Copy];
        fixed (float* x = piece.Soft.X, y = piece.Soft.Y, z = piece.Soft.Z)
            for (int i = 0, from = cluster.FirstVertex; i < cluster.VertexCount; i += 8, from += 8)
                test.Project(copy, Vector256.Load(x + from), Vector256.Load(y + from), Vector256.Load(z + from), seen, i);
    }

    // ---- second pass: write them ----

    private void Write(int turn)
    {
        int end = Math.Min(pieces.Count, (turn + 1) * PiecesATurn);
        for (int i = turn * PiecesATurn; i < end; i++)
            Write(CollectionsMarshal.AsSpan(pieces)[i], scratch.AsSpan(i * ScratchSize, ScratchSize));
    }

    private void Write(in Piece piece, ReadOnlySpan<byte> kept)
    {
        if (piece.CornerCount == 0) return;
        ref readonly var copy = ref CollectionsMarshal.AsSpan(copies)[piece.Copy];
        var sources = piece.Soft.Sources[piece.Soft.Clusters[piece.Cluster].FirstVertex..];
        var vertices = piece.Mesh.Vertices;
        var to = vertexTarget + piece.FirstVertex;
        for (int i = 0; i < piece.VertexCount; i++) to[i] = SoftVertexShader.Run(vertices[sources[kept[i]]], copy);
        var index = indexTarget + piece.FirstCorner;
        var corners = kept.Slice(SoftMesh.MaxVertices, piece.CornerCount);
        for (int i = 0; i < corners.Length; i++) index[i] = (uint)(piece.FirstVertex + corners[i]);
    }
}
