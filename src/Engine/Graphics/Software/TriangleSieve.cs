using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>
/// Without a graphics card the driver handles every vertex and triangle on one core. Here all cores find the triangles
/// that cover a pixel and put them in their places in the world, and only these go to the driver, in one call for each material.
/// The shaders are the same as with a card.
/// </summary>
internal sealed unsafe class TriangleSieve
{
    /// <summary>One cluster of one copy that may be in the picture, and later what is left of it.</summary>
    private struct Piece
    {
        public SoftMesh Soft;
        public Mesh Mesh;
        public int Cluster, Copy, Bucket;
        public int VertexCount, CornerCount, FirstVertex, FirstCorner;
    }

    /// <summary>What is drawn in one call.</summary>
    public struct Bucket
    {
        public Material Material;
        public int FirstIndex, IndexCount;
        public float Nearest;
    }

    /// <summary>Scratch space of one piece: which vertices are left, then the corners of the triangles that are left.</summary>
    private const int ScratchSize = SoftMesh.MaxVertices + SoftMesh.MaxCorners;
    private const int PiecesATurn = 16;

    private readonly List<Piece> pieces = [];
    private readonly List<ulong> order = [];
    private readonly List<Bucket> buckets = [];
    private readonly List<Instance> copies = [];
    private readonly Dictionary<Material, int> bucketOf = [];
    private readonly Action<int> sift, write;
    private byte[] scratch = [];
    private ViewCone cone;
    private FrameValues frame;
    private Vertex* vertexTarget;
    private uint* indexTarget;

    public TriangleSieve() => (sift, write) = (Sift, Write);

    public ReadOnlySpan<Bucket> Buckets => CollectionsMarshal.AsSpan(buckets);

    public void Begin(in ViewCone cone, in FrameValues frame)
    {
        (this.cone, this.frame) = (cone, frame);
        pieces.Clear();
        order.Clear();
        buckets.Clear();
        copies.Clear();
        bucketOf.Clear();
    }

    public void Add(Material material, Mesh mesh, int part, in Matrix4x4 place, in Look look)
    {
        ref int bucket = ref CollectionsMarshal.GetValueRefOrAddDefault(bucketOf, material, out bool known);
        if (!known)
        {
            bucket = buckets.Count;
            buckets.Add(new Bucket { Material = material, Nearest = float.MaxValue });
        }
        var soft = mesh.Soft;
        int copy = copies.Count;
        copies.Add(Instance.From(place, look));
        var (from, to) = (soft.PartStarts[part], soft.PartStarts[part + 1]);
        float growth = MathF.Sqrt(Math.Max(Row(place.M11, place.M12, place.M13), Math.Max(Row(place.M21, place.M22, place.M23), Row(place.M31, place.M32, place.M33))));
        ref float nearest = ref CollectionsMarshal.AsSpan(buckets)[bucket].Nearest;
        for (int i = from; i < to; i++)
        {
            ref readonly var cluster = ref soft.Clusters[i];
            var center = Vector3.Transform(cluster.Center, place);
            // A mesh of one cluster was tested as a whole already.
            if (to - from > 1 && !cone.Sees(center, cluster.Radius * growth)) continue;
            float depth = cone.Depth(center);
            nearest = Math.Min(nearest, depth);
            // By bucket, then from near to far, so that near ones hide the far ones before those are painted.
            order.Add((ulong)bucket << 48 | (ulong)Math.Clamp(depth * 64, 0, (1 << 24) - 1) << 24 | (uint)pieces.Count);
            pieces.Add(new Piece { Soft = soft, Mesh = mesh, Cluster = i, Copy = copy, Bucket = bucket });
        }

        static float Row(float x, float y, float z) => x * x + y * y + z * z;
    }

    /// <summary>Fills both buffers with what shows and says in <see cref="Buckets"/> where.</summary>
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

    // ---- first turn: which triangles show ----

    private void Sift(int turn)
    {
        int end = Math.Min(pieces.Count, (turn + 1) * PiecesATurn);
        for (int i = turn * PiecesATurn; i < end; i++) Sift(ref CollectionsMarshal.AsSpan(pieces)[i], scratch.AsSpan(i * ScratchSize, ScratchSize));
    }

    [SkipLocalsInit]
    private void Sift(ref Piece piece, Span<byte> kept)
    {
        ref readonly var cluster = ref piece.Soft.Clusters[piece.Cluster];
        float* across = stackalloc float[SoftMesh.MaxVertices];
        float* up = stackalloc float[SoftMesh.MaxVertices];
        float* depth = stackalloc float[SoftMesh.MaxVertices];
        Project(piece, cluster, across, up, depth);

        const byte Unused = 255;
        var places = stackalloc byte[SoftMesh.MaxVertices];
        new Span<byte>(places, cluster.VertexCount).Fill(Unused);
        var corners = piece.Soft.Corners.Slice(cluster.FirstCorner, cluster.CornerCount);
        bool bothSides = CollectionsMarshal.AsSpan(buckets)[piece.Bucket].Material.Shader.BothSides;
        int vertexCount = 0, cornerCount = SoftMesh.MaxVertices;
        for (int i = 0; i < corners.Length; i += 3)
        {
            if (!Shows(across, up, depth, corners[i], corners[i + 1], corners[i + 2], bothSides)) continue;
            for (int corner = i; corner < i + 3; corner++)
            {
                ref byte place = ref places[corners[corner]];
                if (place == Unused)
                {
                    place = (byte)vertexCount;
                    kept[vertexCount++] = corners[corner];
                }
                kept[cornerCount++] = place;
            }
        }
        (piece.VertexCount, piece.CornerCount) = (vertexCount, cornerCount - SoftMesh.MaxVertices);
    }

    /// <summary>Where the vertices fall in the picture, in pixels, and their distance. Eight at once.</summary>
    private void Project(in Piece piece, in Cluster cluster, float* across, float* up, float* depth)
    {
        ref readonly var copy = ref CollectionsMarshal.AsSpan(copies)[piece.Copy];
        ref readonly var m = ref frame.ToClip;
        var half = new Vector2(frame.Picture.X, frame.Picture.Y) / 2;
        fixed (float* xs = piece.Soft.X, ys = piece.Soft.Y, zs = piece.Soft.Z)
            for (int i = 0; i < cluster.VertexCount; i += 8)
            {
                var x = Vector256.Load(xs + cluster.FirstVertex + i);
                var y = Vector256.Load(ys + cluster.FirstVertex + i);
                var z = Vector256.Load(zs + cluster.FirstVertex + i);
                var worldZ = Along(copy.RowZ, x, y, z);
                var k = (worldZ - Vector256.Create(frame.Eye.Z)) * 0.01f;
                k *= k;
                var worldX = Along(copy.RowX, x, y, z) + k * frame.Bend.X;
                var worldY = Along(copy.RowY, x, y, z) + k * frame.Bend.Y;
                var w = Along(new Vector4(m.M14, m.M24, m.M34, m.M44), worldX, worldY, worldZ);
                var scale = Vector256.Create(1f) / w;
                (Along(new Vector4(m.M11, m.M21, m.M31, m.M41), worldX, worldY, worldZ) * scale * half.X + Vector256.Create(half.X)).Store(across + i);
                (Along(new Vector4(m.M12, m.M22, m.M32, m.M42), worldX, worldY, worldZ) * scale * half.Y + Vector256.Create(half.Y)).Store(up + i);
                w.Store(depth + i);
            }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<float> Along(Vector4 row, Vector256<float> x, Vector256<float> y, Vector256<float> z) =>
        x * row.X + y * row.Y + (z * row.Z + Vector256.Create(row.W));

    /// <summary>Whether a triangle faces the camera and holds the middle of a pixel of the picture.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Shows(float* across, float* up, float* depth, int a, int b, int c, bool bothSides)
    {
        // The driver rounds corners to a 256th of a pixel; this margin keeps what its rounding may bring in.
        const float Margin = 1 / 128f;
        const float Nearest = 0.05f;
        if (depth[a] < Nearest || depth[b] < Nearest || depth[c] < Nearest)
            // It reaches behind the camera, where no pixel can be told: the driver cuts it.
            return depth[a] >= Nearest || depth[b] >= Nearest || depth[c] >= Nearest;
        float ax = across[a], ay = up[a], bx = across[b], by = up[b], cx = across[c], cy = up[c];
        if (!bothSides && (bx - ax) * (cy - ay) >= (cx - ax) * (by - ay)) return false;
        float left = Math.Min(ax, Math.Min(bx, cx)) - Margin, right = Math.Max(ax, Math.Max(bx, cx)) + Margin;
        float low = Math.Min(ay, Math.Min(by, cy)) - Margin, high = Math.Max(ay, Math.Max(by, cy)) + Margin;
        if (right < 0 || high < 0 || left > frame.Picture.X || low > frame.Picture.Y) return false;
        return MathF.Floor(right - 0.5f) >= MathF.Ceiling(left - 0.5f) && MathF.Floor(high - 0.5f) >= MathF.Ceiling(low - 0.5f);
    }

    // ---- second turn: write them ----

    private void Write(int turn)
    {
        int end = Math.Min(pieces.Count, (turn + 1) * PiecesATurn);
        for (int i = turn * PiecesATurn; i < end; i++) Write(CollectionsMarshal.AsSpan(pieces)[i], scratch.AsSpan(i * ScratchSize, ScratchSize));
    }

    private void Write(in Piece piece, ReadOnlySpan<byte> kept)
    {
        if (piece.CornerCount == 0) return;
        ref readonly var copy = ref CollectionsMarshal.AsSpan(copies)[piece.Copy];
        var sources = piece.Soft.Sources[piece.Soft.Clusters[piece.Cluster].FirstVertex..];
        var vertices = piece.Mesh.Vertices;
        var to = vertexTarget + piece.FirstVertex;
        for (int i = 0; i < piece.VertexCount; i++) to[i] = Posed.Move(vertices[sources[kept[i]]], copy);
        var index = indexTarget + piece.FirstCorner;
        var corners = kept.Slice(SoftMesh.MaxVertices, piece.CornerCount);
        for (int i = 0; i < corners.Length; i++) index[i] = (uint)(piece.FirstVertex + corners[i]);
    }
}
