/*
 * Uploads what one camera's list has gathered and turns it into draw calls. Prepare makes the
 * buffers and vertex arrays that the other methods bind, so it has to run first. SendSolid then
 * fills the figure and solid buffers and sets the offsets that DrawSolid, DrawMirrored,
 * DrawShadows and DrawFigures read. DrawSorted does its own uploading and refills the shared
 * instances list and buffer, so the solid groups must be drawn before it. With a sieve, solid
 * meshes go through DrawStream as plain triangles; without one they go through DrawCopies as
 * instances.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>Draws what was submitted to the list.</summary>
public sealed unsafe partial class DrawList
{
    private StreamBuffer instanceBuffer = null!, vertexBuffer = null!, indexBuffer = null!;
    private StreamBuffer solidVertices = null!, solidIndices = null!, figureVertices = null!, figureIndices = null!;
    private uint streamArray, solidArray, figureArray;
    private readonly List<Instance> instances = [];
    /// <summary>
    /// Indices into groups, nearest first. The groups themselves stay where they are, because the
    /// copies refer to them by number.
    /// </summary>
    private readonly List<int> order = [];
    private readonly List<uint> sortedIndices = new(2 * InitialCapacity);
    private Comparison<int>? byNearest;

    /// <summary>How many indices a software driver is given before it is flushed to start rasterising.</summary>
    private const int Portion = 3 * 5000;

    /// <summary>Indices sent to the driver since the last flush.</summary>
    private int waiting;

    internal void Prepare()
    {
        var gl = Device.Gl;
        instanceBuffer = new StreamBuffer(BufferTargetARB.ArrayBuffer);
        vertexBuffer = new StreamBuffer(BufferTargetARB.ArrayBuffer);
        indexBuffer = new StreamBuffer(BufferTargetARB.ElementArrayBuffer);
        solidVertices = new StreamBuffer(BufferTargetARB.ArrayBuffer);
        solidIndices = new StreamBuffer(BufferTargetARB.ElementArrayBuffer);
        figureVertices = new StreamBuffer(BufferTargetARB.ArrayBuffer);
        figureIndices = new StreamBuffer(BufferTargetARB.ElementArrayBuffer);
        streamArray = MakeArray(vertexBuffer, indexBuffer, VertexLayout.Vertices);
        solidArray = MakeArray(solidVertices, solidIndices, VertexLayout.Vertices);
        figureArray = MakeArray(figureVertices, figureIndices, VertexLayout.Figures);

        uint MakeArray(StreamBuffer vertices, StreamBuffer indices, Action layOut)
        {
            uint array = gl.GenVertexArray();
            gl.BindVertexArray(array);
            // A vertex array remembers the index buffer bound while it is current, and its
            // attributes remember the array buffer bound when they are laid out. Both binds
            // therefore belong between BindVertexArray and layOut.
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices.Id);
            gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices.Id);
            layOut();
            return array;
        }
    }

    /// <summary>Draws a degenerate triangle, which makes the driver compile everything that the material needs.</summary>
    /// <param name="asCopies">Drivers compile for the layout of the vertices too, and copies of a mesh have one of their own.</param>
    internal void Compile(Material material, bool isPosed, bool asCopies)
    {
        if (asCopies)
        {
            instanceBuffer.Write<Instance>([default]);
            DrawCopies(material, Meshes.Flat, 0, 1, 0, 1, mirrored: false);
            // Transparent materials go on to the streamed layout as well, because DrawSorted draws
            // both mesh copies and streamed triangles.
            if (material.Shader.Queue != Queue.Transparent) return;
        }
        var (array, vertices, indices) = isPosed ? (figureArray, figureVertices, figureIndices) : (solidArray, solidVertices, solidIndices);
        // Binding an index buffer changes whichever vertex array is current, so the matching array
        // is bound before its indices are written. Otherwise another array could end up with the
        // wrong index buffer.
        Device.Gl.BindVertexArray(array);
        vertices.Write<Vertex>([default, default, default]);
        indices.Write<uint>([0, 1, 2]);
        DrawStream(array, material, 0, 3, Instance.Unmoved);
    }

    internal void CompileShadows()
    {
        Compile(shadow, isPosed: false, asCopies: !Device.IsSoftware);
        Compile(new Material("FadingShadow"), isPosed: false, asCopies: !Device.IsSoftware);
        // Figures are drawn from a stream and not as copies, and DrawShadows uses just this
        // material for their shadows, so the fading one needs no posed variant.
        Compile(shadow, isPosed: true, asCopies: false);
    }

    /// <summary>Uploads the instance data, sorted by group; in software rendering, the culled triangles themselves.</summary>
    internal void SendSolid()
    {
        Device.Gl.BindVertexArray(figureArray);
        waiting = 0;
        figures.Run(figureVertices, figureIndices);
        // The sieve leaves finished buckets behind, so neither the group offsets nor the order are
        // needed. DrawSolid branches on the same condition.
        if (sieve != null)
        {
            Device.Gl.BindVertexArray(solidArray);
            sieve.Run(solidVertices, solidIndices);
            return;
        }
        var all = CollectionsMarshal.AsSpan(groups);
        // A counting sort: the counts become offsets, then each copy goes to the next free slot of
        // its group. Groups with 2, 0 and 3 copies get First 0, 2 and 2, and the list gets 5
        // slots.
        int first = 0;
        foreach (ref var group in all)
        {
            group.First = first;
            first += group.Count;
            group.Count = 0;
        }
        // SetCount does not clear the slots. They are all overwritten below as long as each
        // group's Count matched the number of its copies.
        CollectionsMarshal.SetCount(instances, first);
        var target = CollectionsMarshal.AsSpan(instances);
        foreach (ref readonly var copy in CollectionsMarshal.AsSpan(copies))
        {
            ref var group = ref all[copy.Group];
            // Count was set to 0 above and serves as the write position here, so it ends at its
            // former value.
            target[group.First + group.Count++] = copy.Instance;
        }
        instanceBuffer.Write<Instance>(target);
        order.Clear();
        for (int i = 0; i < groups.Count; i++) order.Add(i);
        // The comparison reads groups through the field, so one delegate, made at the first call,
        // serves all later frames.
        CollectionsMarshal.AsSpan(order).Sort(byNearest ??= (a, b) => groups[a].Nearest.CompareTo(groups[b].Nearest));
    }

    /// <summary>Draws the solid objects upside down, for the reflection.</summary>
    internal void DrawMirrored()
    {
        SetFront(true);
        DrawSolid(Queue.Solid);
        SetFront(false);
    }

    /// <summary>The renderer's stencil test darkens each pixel only once, however many shadows overlap.</summary>
    internal void DrawShadows()
    {
        DrawSolid(Queue.Shadow);
        // Posed vertices are already in world space, so flattening is the only transform they
        // need, and the shadow can share the vertices of the figure itself.
        if (figures.Shadows.Count > 0)
            DrawStream(figureArray, shadow, figures.Shadows.First, figures.Shadows.Count, Instance.From(flatten, Look.Plain));
        DrawSolid(Queue.FadingShadow);
    }

    internal void DrawFigures() => DrawBuckets(figureArray, figures.Buckets, Queue.Solid);

    private void DrawBuckets(uint array, ReadOnlySpan<DrawBucket> buckets, Queue queue)
    {
        foreach (ref readonly var bucket in buckets)
            if (bucket.Material.Shader.Queue == queue)
                DrawStream(array, bucket.Material, bucket.FirstIndex, bucket.IndexCount, Instance.Unmoved);
    }

    internal void DrawSolid(Queue queue)
    {
        if (sieve != null)
        {
            DrawBuckets(solidArray, sieve.Buckets, queue);
            return;
        }
        foreach (int index in order)
        {
            ref readonly var group = ref CollectionsMarshal.AsSpan(groups)[index];
            if (group.Material.Shader.Queue == queue)
                DrawCopies(group.Material, group.Mesh, group.Part, group.Parts, group.First, group.Count, group.IsMirrored);
        }
    }

    private void DrawCopies(Material material, Mesh mesh, int part, int parts, int first, int count, bool mirrored)
    {
        // The range runs from the start of the first part to the end of the last, so the parts
        // must follow each other in the index buffer. Parts of 30 and 12 indices starting at 0 and
        // 30 give a length of 42, which is 14 triangles per copy.
        int start = mesh.Parts[part].FirstIndex, last = part + parts - 1,
            length = mesh.Parts[last].FirstIndex + mesh.Parts[last].IndexCount - start;
        if (length == 0) return;
        for (int pass = 0; pass < material.Shader.Passes; pass++)
        {
            Renderer.Use(material, pass);
            mesh.Bind();
            // The instance buffer is bound after the mesh, since the instance attributes are to
            // read from it and not from the mesh's vertices. The draw call has no parameter for a
            // first instance, so first goes into the layout.
            Device.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, instanceBuffer.Id);
            VertexLayout.Instances(first);
            // Two mirrorings cancel out: a mirrored copy in the mirrored picture has the ordinary
            // winding again. Afterwards the winding goes back to that of the picture, which the
            // next draw relies on.
            if (mirrored) SetFront(!isMirror);
            Device.Gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)length, DrawElementsType.UnsignedInt,
                (void*)(start * sizeof(uint)), (uint)count);
            if (mirrored) SetFront(isMirror);
            Renderer.Count(length / 3 * count);
        }
    }

    /// <summary>Triangles run clockwise, but the other way round in anything mirrored.</summary>
    private static void SetFront(bool mirrored) => Device.Gl.FrontFace(mirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);

    /// <summary>Draws the rest from far to near, batching neighbours that differ only in their vertices.</summary>
    internal void DrawSorted()
    {
        if (places.Count == 0) return;
        var all = CollectionsMarshal.AsSpan(places);
        // The sort is not stable, so equal depths are settled by tree and then by the order of
        // submission. Without that, overlapping pictures at one depth could swap places between
        // frames.
        all.Sort(static (a, b) =>
        {
            int byDepth = b.Depth.CompareTo(a.Depth);
            if (byDepth != 0) return byDepth;
            int byTree = a.Tree.CompareTo(b.Tree);
            return byTree != 0 ? byTree : a.Entry.CompareTo(b.Entry);
        });
        sortedIndices.Clear();
        instances.Clear();
        var entries = CollectionsMarshal.AsSpan(sorted);
        var indices = CollectionsMarshal.AsSpan(streamIndices);
        foreach (ref var place in all)
        {
            // FirstIndex gets a new meaning here: for a mesh its slot in instances, for triangles
            // their start in sortedIndices. The old offset into streamIndices is lost, so this
            // runs once for each filling of the list.
            ref var entry = ref entries[place.Entry];
            if (entry.Mesh != null)
            {
                entry.FirstIndex = instances.Count;
                instances.Add(entry.Instance);
                continue;
            }
            int first = sortedIndices.Count;
            sortedIndices.AddRange(indices.Slice(entry.FirstIndex, entry.IndexCount));
            entry.FirstIndex = first;
        }
        instanceBuffer.Write<Instance>(CollectionsMarshal.AsSpan(instances));
        vertexBuffer.Write<Vertex>(CollectionsMarshal.AsSpan(streamVertices));
        Device.Gl.BindVertexArray(streamArray);
        indexBuffer.Write<uint>(CollectionsMarshal.AsSpan(sortedIndices));

        for (int i = 0; i < all.Length;)
        {
            ref readonly var entry = ref entries[all[i++].Entry];
            if (entry.Mesh != null)
            {
                DrawCopies(entry.Material, entry.Mesh, entry.Part, 1, entry.FirstIndex, 1, entry.Instance.IsMirrored);
                continue;
            }
            int count = entry.IndexCount;
            // The indices were copied in drawing order, so those of the next entry follow directly
            // and only the count has to grow. Entries of 6, 12 and 6 indices with like materials
            // become one call of 24; a mesh between them ends the batch.
            while (i < all.Length && entries[all[i].Entry] is { Mesh: null } next && next.Material.DrawsLike(entry.Material))
            {
                count += next.IndexCount;
                i++;
            }
            DrawStream(streamArray, entry.Material, entry.FirstIndex, count, Instance.Unmoved);
        }
    }

    /// <summary>
    /// A software driver bins triangles on this thread, and rasterises on the others only after a flush. Flushing in portions lets both
    /// overlap.
    /// </summary>
    internal void Flush()
    {
        if (sieve == null) return;
        Device.Gl.Flush();
        waiting = 0;
    }

    private void DrawStream(uint array, Material material, int first, int count, in Instance copy)
    {
        for (int pass = 0; pass < material.Shader.Passes && count > 0; pass++) DrawStream(array, material, pass, first, count, copy);
    }

    private void DrawStream(uint array, Material material, int pass, int first, int count, in Instance copy)
    {
        Renderer.Use(material, pass);
        Device.Gl.BindVertexArray(array);
        VertexLayout.OneInstance(copy);
        Renderer.Count(count / 3);
        // Portion is 15000. With 9000 waiting and 21000 to draw, 6000 go out first, then a flush,
        // and the remaining 15000 just fit. As waiting stays within Portion here, some is not
        // negative, and whole triangles stay whole because Portion is a multiple of three.
        while (sieve != null && waiting + count > Portion)
        {
            int some = Portion - waiting;
            DrawIndices(first, some);
            // The triangles of the whole range were counted before the loop, so a portion adds
            // none.
            Renderer.Count(0);
            Flush();
            (first, count) = (first + some, count - some);
        }
        waiting += count;
        DrawIndices(first, count);

        static void DrawIndices(int first, int count) =>
            Device.Gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(uint)));
    }
}
