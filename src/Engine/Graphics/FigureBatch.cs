/*
 * Packs the figures of one picture into a shared vertex and index buffer, with the indices of each
 * material in one unbroken run. Begin empties the lists, Add reserves scratch space for a figure,
 * and Run fills the buffers, after which Buckets tells which indices to draw with which material.
 * Run poses on the workers, then adds up on one thread where the results go, then lets the workers
 * copy them there. The middle step can't come earlier, because sifting changes the counts. Workers
 * share the scratch arrays without locks, since each figure has its own range in them.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>
/// Poses all figures of a picture on the worker threads and draws them with one call for each material.
/// Without a graphics card it also leaves out the triangles that cover no pixel.
/// </summary>
internal sealed unsafe class FigureBatch
{
    private struct Entry
    {
        public IPosed Figure;
        /// <summary>
        /// The counts start as those of the whole figure, and Sift lowers them to what is left.
        /// Code that needs the full number afterwards has to ask Figure.
        /// </summary>
        public int Bucket, VertexCount, IndexCount;
        /// <summary>Where it lies in the scratch space, which has room for all of every figure.</summary>
        public int FirstPosed, FirstCorner;
        /// <summary>Where what is left of it lies in the buffers.</summary>
        public int FirstVertex, FirstIndex;
    }

    private readonly List<Entry> entries = [];
    private readonly List<DrawBucket> buckets = [];
    private readonly Action<int> pose, write;
    private FigureVertex[] posed = [];
    /// <summary>
    /// For each posed vertex its new number within its figure, or -1 if no visible triangle uses
    /// it. Only filled when sifting.
    /// </summary>
    private int[] kept = [];
    private uint[] corners = [];
    private float[] seen = [];
    private int posedCount, cornerCount;
    private PixelTest test;
    private bool sifts;
    private FigureVertex* vertexTarget;
    private uint* indexTarget;

    /// <summary>
    /// Both delegates are made once, so that Run creates none per picture.
    /// </summary>
    public FigureBatch() => (pose, write) = (Pose, Write);

    public ReadOnlySpan<DrawBucket> Buckets => CollectionsMarshal.AsSpan(buckets);

    public void Begin(in FrameValues frame, bool sifts)
    {
        (test, this.sifts) = (new PixelTest(frame), sifts);
        entries.Clear();
        buckets.Clear();
        (posedCount, cornerCount) = (0, 0);
    }

    public void Add(Material material, IPosed figure, float depth)
    {
        int bucket = 0;
        while (bucket < buckets.Count && buckets[bucket].Material != material) bucket++;
        if (bucket == buckets.Count) buckets.Add(new DrawBucket { Material = material, Nearest = float.MaxValue });
        // Taken after the Add above, because a list that grows moves to a new array and this
        // reference would still point into the old one.
        ref float nearest = ref CollectionsMarshal.AsSpan(buckets)[bucket].Nearest;
        nearest = Math.Min(nearest, depth);
        entries.Add(new Entry
        {
            Figure = figure,
            Bucket = bucket,
            VertexCount = figure.VertexCount,
            IndexCount = figure.Indices.Length,
            FirstPosed = posedCount,
            FirstCorner = cornerCount,
        });
        // Eight vertices are projected at once, so each figure begins at a multiple of eight.
        posedCount += figure.VertexCount + 7 & ~7;
        cornerCount += figure.Indices.Length;
    }

    public void Run(StreamBuffer vertices, StreamBuffer indices)
    {
        if (entries.Count == 0) return;
        // All growing happens before the workers start, as they hold spans and pointers into these
        // arrays.
        Grow(ref posed, posedCount);
        Grow(ref kept, posedCount);
        Grow(ref corners, cornerCount);
        Grow(ref seen, posedCount * 3);
        Workers.Run(entries.Count, pose);

        int vertex = 0, index = 0;
        var all = CollectionsMarshal.AsSpan(entries);
        for (int bucket = 0; bucket < buckets.Count; bucket++)
        {
            // Going through the entries once per bucket puts figures of one material side by side,
            // whatever order they were added in. With index counts A 30, B 12 and C 6, where A and
            // C share the first material, A begins at 0, C at 30 and B at 36. The buckets then
            // cover 36 indices from 0 and 12 from 36.
            int first = index;
            foreach (ref var entry in all)
            {
                if (entry.Bucket != bucket) continue;
                (entry.FirstVertex, entry.FirstIndex) = (vertex, index);
                vertex += entry.VertexCount;
                index += entry.IndexCount;
            }
            ref var filled = ref CollectionsMarshal.AsSpan(buckets)[bucket];
            (filled.FirstIndex, filled.IndexCount) = (first, index - first);
        }
        // The pointers hold only until Unmap, so the buffers may be unmapped only when every Write
        // has returned. If sifting left nothing, both counts are 0, and Map still provides room
        // for one value.
        vertexTarget = vertices.Map<FigureVertex>(vertex);
        indexTarget = indices.Map<uint>(index);
        Workers.Run(entries.Count, write);
        vertices.Unmap();
        indices.Unmap();
    }

    private static void Grow<T>(ref T[] array, int size)
    {
        // The old content is dropped, not copied, so this may only be called before the scratch
        // space is filled. Half as much again is reserved, so that slowly rising counts don't
        // allocate each time.
        if (array.Length < size) array = new T[size * 3 / 2];
    }

    private void Pose(int number)
    {
        ref var entry = ref CollectionsMarshal.AsSpan(entries)[number];
        var vertices = posed.AsSpan(entry.FirstPosed, entry.VertexCount);
        entry.Figure.Pose(vertices);
        if (sifts) Sift(ref entry, vertices);
    }

    private void Sift(ref Entry entry, ReadOnlySpan<FigureVertex> vertices)
    {
        bool bothSides = buckets[entry.Bucket].Material.Shader.BothSides;
        var places = kept.AsSpan(entry.FirstPosed, entry.VertexCount);
        // The array still holds numbers from earlier pictures, which would pass for vertices
        // already kept.
        places.Fill(-1);
        int vertexCount = 0, count = entry.FirstCorner;
        fixed (float* space = &seen[entry.FirstPosed * 3])
        {
            // The same rounding as in Add: 13 vertices take 16 places. The figure's part of the
            // space holds three rows of this length, one after the other.
            int room = entry.VertexCount + 7 & ~7;
            var found = new Seen(space, space + room, space + 2 * room);
            Project(vertices, found);
            var indices = entry.Figure.Indices;
            for (int i = 0; i < indices.Length; i += 3)
            {
                if (!test.Shows(found, (int)indices[i], (int)indices[i + 1], (int)indices[i + 2], bothSides)) continue;
                for (int corner = i; corner < i + 3; corner++)
                {
                    ref int place = ref places[(int)indices[corner]];
                    // Vertices are numbered in the order in which visible triangles first use
                    // them. Triangles 5 2 9 and 2 9 7 become 0 1 2 and 1 2 3, so four vertices are
                    // kept.
                    if (place < 0) place = vertexCount++;
                    corners[count++] = (uint)place;
                }
            }
        }
        (entry.VertexCount, entry.IndexCount) = (vertexCount, count - entry.FirstCorner);
    }

    private void Project(ReadOnlySpan<FigureVertex> vertices, in Seen to)
    {
        float* x = stackalloc float[24];
        float* y = x + 8, z = x + 16;
        for (int i = 0; i < vertices.Length; i += 8)
        {
            // The last group may be short. Its spare lanes keep old values, and their results land
            // in the padding that no index refers to.
            int count = Math.Min(8, vertices.Length - i);
            for (int j = 0; j < count; j++)
            {
                var position = vertices[i + j].Position;
                (x[j], y[j], z[j]) = (position.X, position.Y, position.Z);
            }
            test.Project(Instance.Unmoved, Vector256.Load(x), Vector256.Load(y), Vector256.Load(z), to, i);
        }
    }

    private void Write(int number)
    {
        ref readonly var entry = ref CollectionsMarshal.AsSpan(entries)[number];
        uint first = (uint)entry.FirstVertex;
        // Indices count from the start of the shared buffer, so the figure's first vertex is added
        // to each. Vertex 2 of a figure that begins at 100 is written as 102.
        var indexSpan = new Span<uint>(indexTarget + entry.FirstIndex, entry.IndexCount);
        var vertexSpan = new Span<FigureVertex>(vertexTarget + entry.FirstVertex, entry.VertexCount);
        if (!sifts)
        {
            posed.AsSpan(entry.FirstPosed, entry.VertexCount).CopyTo(vertexSpan);
            var indices = entry.Figure.Indices;
            for (int i = 0; i < indices.Length; i++) indexSpan[i] = first + indices[i];
            return;
        }
        // This needs the figure's own vertex count, since the one in the entry now counts only the
        // kept vertices.
        var places = kept.AsSpan(entry.FirstPosed, entry.Figure.VertexCount);
        for (int i = 0; i < places.Length; i++)
            if (places[i] >= 0) vertexSpan[places[i]] = posed[entry.FirstPosed + i];
        for (int i = 0; i < indexSpan.Length; i++) indexSpan[i] = first + corners[entry.FirstCorner + i];
    }
}
