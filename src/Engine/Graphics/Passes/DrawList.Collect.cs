using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>Collects what objects submit to the list until it is drawn.</summary>
public sealed partial class DrawList
{
    /// <summary>All instances of a mesh part, or of a range of parts, with one material.</summary>
    private struct Group
    {
        public Material Material;
        public Mesh Mesh;
        public bool IsMirrored;
        public int Part, Parts, Count, First;
        public float Nearest;
    }

    private record struct Copy(int Group, Instance Instance);

    /// <summary>The sort key of an item that is drawn from far to near; <see cref="Entry"/> is the item's index.</summary>
    private record struct Place(float Depth, int Tree, int Entry);

    /// <summary>Either triangles in the stream (the mesh is null), or one instance of a mesh.</summary>
    private record struct Sorted(
        Material Material, int FirstIndex, int IndexCount, int FirstVertex, Mesh? Mesh, int Part, Instance Instance);

    /// <summary>
    /// Initial capacity for sprite and text vertices: enough for the busiest moment of a run, so that the lists never grow.
    /// </summary>
    private const int InitialCapacity = 16 * 1024;

    private readonly Dictionary<(Material, Mesh, int, int, bool), int> groupOf = [];
    private readonly List<Group> groups = [];
    private readonly List<Copy> copies = [];
    private readonly List<Place> places = new(1024);
    private readonly List<Sorted> sorted = new(1024);
    private readonly List<Vertex> streamVertices = new(InitialCapacity);
    private readonly List<uint> streamIndices = new(2 * InitialCapacity);
    private readonly FigureBatch figures = new();
    private readonly TriangleSieve softwareSieve = new();
    private TriangleSieve? sieve;

    /// <summary>The positions of all sprite, interface and text vertices submitted so far.</summary>
    internal IEnumerable<Vector3> StreamedPlaces => streamVertices.Select(static vertex => vertex.Position);

    private readonly Material shadow = new("Shadow");
    private Matrix4x4 flatten;
    private bool hasShadows, isMirror;

    private bool ShadowReaches(float depth) => hasShadows && depth < Math.Min(Quality.ShadowDistance, Quality.Level.ShadowReach);

    /// <summary>Whether anything submitted needs the depth buffer. Flat pictures are simply layered.</summary>
    internal bool UsesDepth { get; private set; }

    internal void Begin(Camera camera, in FrameValues frame, bool hasShadows = false)
    {
        Clear();
        this.hasShadows = hasShadows && !camera.Orthographic;
        flatten = camera.LightNow.Flatten;
        this.camera = camera;
        isMirror = frame.Bend.Z < 0;
        cone = new ViewCone(camera, isMirror);
        sieve = Device.IsSoftware && !camera.Orthographic ? softwareSieve : null;
        sieve?.Begin(cone, frame);
        pixelsPerUnit = frame.Picture.Y * camera.Projection.M22 / 2;
        UsesDepth = camera.Clear == ClearMode.Sky;
        figures.Begin(frame, sifts: sieve != null, Instance.From(flatten, Look.Plain));
    }

    private void Clear()
    {
        groupOf.Clear();
        groups.Clear();
        copies.Clear();
        places.Clear();
        sorted.Clear();
        streamVertices.Clear();
        streamIndices.Clear();
        softwareSieve.Clear();
        figures.Clear();
    }

    /// <summary>Lets an object submit its triangles if this camera can see it.</summary>
    internal void Add(Drawable drawable)
    {
        if ((camera.LayerMask & 1 << drawable.Node.Layer) == 0 || !cone.Sees(drawable.Center, drawable.Radius)) return;
        treeIndex = drawable.Node.TreeIndex;
        drawable.SeenInFrame = Clock.Frame;
        drawable.Draw(this);
    }

    private void Note(Material material)
    {
        UsesDepth |= material.Shader.DepthTest;
        if (isFingerprinting) fingerprint.Add((material, material.Version));
    }

    private void AddMesh(Material material, Mesh mesh, int part, in Matrix4x4 place, in Look look, int parts = 1)
    {
        Note(material);
        if (isFingerprinting) fingerprint.Add((mesh, mesh.Version, part, parts, place, look));
        if (material.Shader.Queue == Queue.Transparent)
        {
            var (first, count) = mesh.Parts[part];
            AddTriangles(material, place, mesh.Vertices, mesh.Indices.AsSpan(first, count), look.Tint);
            return;
        }
        float depth = cone.Depth(place.Translation);
        var instance = Instance.From(place, look);
        if (camera.Orthographic)
        {
            places.Add(new Place(depth, treeIndex, sorted.Count));
            sorted.Add(new Sorted(material, 0, 0, streamVertices.Count, mesh, part, instance));
            return;
        }
        if (sieve != null)
        {
            sieve.Add(material, mesh, part, parts, place, look);
            return;
        }
        bool mirrored = instance.IsMirrored;
        ref int index = ref CollectionsMarshal.GetValueRefOrAddDefault(groupOf, (material, mesh, part, parts, mirrored), out bool known);
        if (!known)
        {
            index = groups.Count;
            groups.Add(new Group
            {
                Material = material,
                Mesh = mesh,
                Part = part,
                Parts = parts,
                IsMirrored = mirrored,
                Nearest = float.MaxValue
            });
        }
        ref var group = ref CollectionsMarshal.AsSpan(groups)[index];
        group.Count++;
        group.Nearest = Math.Min(group.Nearest, depth);
        copies.Add(new Copy(index, instance));
    }

    private void AddTriangles(
        Material material, in Matrix4x4 place, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<uint> indices, Vector4 tint)
    {
        if (indices.IsEmpty) return;
        Note(material);
        uint first = (uint)streamVertices.Count;
        places.Add(new Place(cone.Depth(place.Translation), treeIndex, sorted.Count));
        sorted.Add(new Sorted(material, streamIndices.Count, indices.Length, streamVertices.Count, null, 0, default));
        var color = (Vector4)material.Color * tint;
        var (scale, offset) = material.MainPlace;
        foreach (ref readonly var vertex in vertices)
            streamVertices.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, place),
                Uv = vertex.Uv * scale + offset,
                Color = Tint(vertex.Color, color, out uint gain),
                Surface = vertex.Surface & 0xffffff | gain << 24,
            });
        foreach (uint index in indices) streamIndices.Add(first + index);
    }

    /// <summary>
    /// Multiplies two colours and packs the result into four bytes.
    /// A result brighter than 1 is divided by a gain of 1 + n/64, which the shader applies again.
    /// </summary>
    private static uint Tint(uint packed, Vector4 color, out uint gain)
    {
        gain = 0;
        if (color == Vector4.One) return packed;
        var product = Pack.Open(packed) * color;
        float brightest = Math.Max(product.X, Math.Max(product.Y, product.Z));
        if (brightest > 1)
        {
            gain = Math.Min(255, (uint)MathF.Ceiling((brightest - 1) * 64));
            float divisor = 1 + gain / 64f;
            product = new Vector4(product.AsVector3() / divisor, product.W);
        }
        return Pack.Unit(product);
    }
}
