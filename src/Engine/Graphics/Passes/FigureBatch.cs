/*
 * Gathers animated figures, poses them in parallel and packs them into one vertex and one index
 * buffer. Begin sets how triangles are tested, Add reserves scratch room for each figure, and Run
 * does the rest: workers pose and sift, one thread turns the resulting counts into offsets, and
 * workers copy the data into the mapped buffers. Each worker call changes only the entry of its
 * number and that entry's own ranges, so the shared arrays need no locks. Buckets and Shadows then
 * describe what to draw, until Clear.
 */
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
        public bool CastsShadow;
        /// <summary>
        /// The counts start as those of the full figure. Sift lowers them to what remains, and Run
        /// lays out the buffers from the final values.
        /// </summary>
        public int Bucket, VertexCount, IndexCount, ShadowCount;
        /// <summary>The figure's offsets in the scratch buffers, which have room for every figure in full.</summary>
        public int FirstPosed, FirstCorner;
        /// <summary>The offsets of the figure's visible part in the GPU buffers.</summary>
        public int FirstVertex, FirstIndex, FirstShadow;
    }

    private readonly List<Entry> entries = new(1024);
    private readonly List<DrawBucket> buckets = [];
    private readonly Action<int> pose, write;
    private FigureVertex[] posed = [];
    /// <summary>
    /// For each posed vertex its new number within the figure, or -1 while no kept triangle uses
    /// it.
    /// </summary>
    private int[] kept = [];
    private uint[] corners = [];
    /// <summary>
    /// Projected vertices, three floats for each one in posed. The array is used only while
    /// sifting.
    /// </summary>
    private float[] seen = [];
    private int posedCount, cornerCount;
    private PixelTest test;
    private Instance flat;
    private bool sifts;
    /// <summary>
    /// Both pointers are valid only between Map and Unmap in Run.
    /// </summary>
    private FigureVertex* vertexTarget;
    private uint* indexTarget;

    /// <summary>
    /// The delegates are made once, so that Run need not allocate them for every picture.
    /// </summary>
    public FigureBatch() => (pose, write) = (Pose, Write);

    public ReadOnlySpan<DrawBucket> Buckets => CollectionsMarshal.AsSpan(buckets);

    /// <summary>All shadows, after everything else in the index buffer.</summary>
    public (int First, int Count) Shadows { get; private set; }

    public bool IsEmpty => entries.Count == 0;

    public void Begin(in FrameValues frame, bool sifts, in Instance flat) =>
        (test, this.sifts, this.flat) = (new PixelTest(frame), sifts, flat);

    public void Clear()
    {
        entries.Clear();
        buckets.Clear();
        (posedCount, cornerCount) = (0, 0);
    }

    public void Add(Material material, IPosed figure, float depth, bool castsShadow)
    {
        // Entries store the bucket's position in the list, so buckets must not be reordered before
        // Clear.
        int bucket = 0;
        while (bucket < buckets.Count && buckets[bucket].Material != material) bucket++;
        if (bucket == buckets.Count) buckets.Add(new DrawBucket { Material = material, Nearest = float.MaxValue });
        // Taken after the possible Add, which may move the list's storage and leave an earlier
        // reference pointing at the old one.
        ref float nearest = ref CollectionsMarshal.AsSpan(buckets)[bucket].Nearest;
        nearest = Math.Min(nearest, depth);
        entries.Add(new Entry
        {
            Figure = figure,
            Bucket = bucket,
            CastsShadow = castsShadow,
            VertexCount = figure.VertexCount,
            IndexCount = figure.Indices.Length,
            FirstPosed = posedCount,
            FirstCorner = cornerCount,
        });
        // Eight vertices are projected at once, so each figure begins at a multiple of eight.
        posedCount += figure.VertexCount + 7 & ~7;
        // Sifting may keep every triangle twice, once for the figure and once for its shadow: 300
        // indices with a shadow reserve 600.
        cornerCount += figure.Indices.Length * (castsShadow ? 2 : 1);
    }

    public void Run(StreamBuffer vertices, StreamBuffer indices)
    {
        Shadows = default;
        if (entries.Count == 0) return;
        // The arrays may be replaced here, so this has to happen before any worker uses them.
        Grow();
        Workers.Run(entries.Count, pose);

        int vertex = 0, index = 0;
        var all = CollectionsMarshal.AsSpan(entries);
        // Going bucket by bucket makes the indices of one material contiguous. If figures of 300,
        // 90 and 60 indices are in buckets 0, 1 and 0, they start at 0, 360 and 300, and the
        // shadows begin at 450.
        for (int bucket = 0; bucket < buckets.Count; bucket++)
        {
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
        int firstShadow = index;
        foreach (ref var entry in all)
        {
            entry.FirstShadow = index;
            index += entry.ShadowCount;
        }
        Shadows = (firstShadow, index - firstShadow);
        vertexTarget = vertices.Map<FigureVertex>(vertex);
        indexTarget = indices.Map<uint>(index);
        Workers.Run(entries.Count, write);
        // The buffers are unmapped before anything is drawn, as OpenGL does not draw from
        // ordinarily mapped buffers.
        vertices.Unmap();
        indices.Unmap();
    }

    /// <summary>Starts at the size of a crowd: to grow there step by step would allocate megabytes during a drive.</summary>
    private void Grow()
    {
        const int LeastVertices = 128 * 1024, LeastCorners = 6 * LeastVertices;
        // The length of posed stands for kept and seen too, so the three are replaced together.
        // The old contents are dropped, since Pose fills them anew. A need of 100000 vertices
        // gives room for 200000.
        if (posed.Length < posedCount)
        {
            int room = Math.Max(LeastVertices, posedCount * 2);
            (posed, kept, seen) = (new FigureVertex[room], new int[room], new float[3 * room]);
        }
        if (corners.Length < cornerCount) corners = new uint[Math.Max(LeastCorners, cornerCount * 2)];
    }

    private void Pose(int number)
    {
        // A reference, so that the new counts reach the list. No entry may be added while the
        // workers run.
        ref var entry = ref CollectionsMarshal.AsSpan(entries)[number];
        var vertices = posed.AsSpan(entry.FirstPosed, entry.VertexCount);
        entry.Figure.Pose(vertices);
        if (sifts) Sift(ref entry, vertices);
        else entry.ShadowCount = entry.CastsShadow ? entry.IndexCount : 0;
    }

    /// <summary>Keeps the visible triangles and those with a visible shadow; both share the remaining vertices.</summary>
    private void Sift(ref Entry entry, ReadOnlySpan<FigureVertex> vertices)
    {
        var places = kept.AsSpan(entry.FirstPosed, entry.VertexCount);
        places.Fill(-1);
        int count = 0;
        bool bothSides = buckets[entry.Bucket].Material.Shader.BothSides;
        // The shadow's corners are stored right behind the visible ones, and Write finds them by
        // the same sum. Both calls share places and count, so a vertex used by both is stored
        // once.
        entry.IndexCount = Keep(entry, vertices, Instance.Unmoved, bothSides, places, ref count, entry.FirstCorner);
        // Only faces turned to the sun: the back faces of a closed figure would cast the same shadow again.
        if (entry.CastsShadow)
            entry.ShadowCount = Keep(entry, vertices, flat, false, places, ref count, entry.FirstCorner + entry.IndexCount);
        entry.VertexCount = count;
    }

    private int Keep(in Entry entry, ReadOnlySpan<FigureVertex> vertices, in Instance copy, bool bothSides,
        Span<int> places, ref int vertexCount, int firstCorner)
    {
        int corner = firstCorner;
        fixed (float* space = &seen[entry.FirstPosed * 3])
        {
            // Rounded up to whole groups of eight, as in Add: 13 vertices take 16 places. The
            // second call for a shadow overwrites the projection of the first.
            int room = vertices.Length + 7 & ~7;
            var found = new Seen(space, space + room, space + 2 * room);
            Project(vertices, copy, found);
            var indices = entry.Figure.Indices;
            for (int i = 0; i < indices.Length; i += 3)
            {
                if (!test.Shows(found, (int)indices[i], (int)indices[i + 1], (int)indices[i + 2], bothSides)) continue;
                for (int j = i; j < i + 3; j++)
                {
                    ref int place = ref places[(int)indices[j]];
                    // Vertices are numbered by first use. If the first kept triangle is 5, 9, 2,
                    // it becomes 0, 1, 2, and a following 9, 2, 7 becomes 1, 2, 3.
                    if (place < 0) place = vertexCount++;
                    corners[corner++] = (uint)place;
                }
            }
        }
        return corner - firstCorner;
    }

    private void Project(ReadOnlySpan<FigureVertex> vertices, in Instance copy, in Seen to)
    {
        float* x = stackalloc float[24];
        float* y = x + 8, z = x + 16;
        for (int i = 0; i < vertices.Length; i += 8)
        {
            // The last group may be short. Its spare lanes hold leftover values, but no index
            // refers to their results.
            int count = Math.Min(8, vertices.Length - i);
            for (int j = 0; j < count; j++)
            {
                var position = vertices[i + j].Position;
                (x[j], y[j], z[j]) = (position.X, position.Y, position.Z);
            }
            test.Project(copy, Vector256.Load(x), Vector256.Load(y), Vector256.Load(z), to, i);
        }
    }

    private void Write(int number)
    {
        ref readonly var entry = ref CollectionsMarshal.AsSpan(entries)[number];
        var vertices = new Span<FigureVertex>(vertexTarget + entry.FirstVertex, entry.VertexCount);
        if (sifts)
        {
            // Sift has lowered entry.VertexCount, so the full count comes from the figure again.
            // It must not have changed since Add.
            var places = kept.AsSpan(entry.FirstPosed, entry.Figure.VertexCount);
            for (int i = 0; i < places.Length; i++)
                if (places[i] >= 0) vertices[places[i]] = posed[entry.FirstPosed + i];
            Write(corners.AsSpan(entry.FirstCorner, entry.IndexCount), entry.FirstIndex, entry.FirstVertex);
            Write(corners.AsSpan(entry.FirstCorner + entry.IndexCount, entry.ShadowCount), entry.FirstShadow, entry.FirstVertex);
            return;
        }
        posed.AsSpan(entry.FirstPosed, entry.VertexCount).CopyTo(vertices);
        Write(entry.Figure.Indices, entry.FirstIndex, entry.FirstVertex);
        if (entry.CastsShadow) Write(entry.Figure.Indices, entry.FirstShadow, entry.FirstVertex);
    }

    /// <summary>
    /// Indices count from the figure's own first vertex, while one draw call covers many figures,
    /// so each is shifted: 3 becomes 1203 if the figure starts at 1200.
    /// </summary>
    private void Write(ReadOnlySpan<uint> indices, int to, int firstVertex)
    {
        for (int i = 0; i < indices.Length; i++) indexTarget[to + i] = indices[i] + (uint)firstVertex;
    }
}
