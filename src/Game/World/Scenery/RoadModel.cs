using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The meshes, ground map and light of one variant of a stretch. Baked at build time, and unpacked on worker threads before the run.
/// </summary>
public sealed class RoadModel
{
    /// <summary>Each mesh is cut into slices across the road, so that only those ahead are drawn.</summary>
    public const int Slices = 5;

    /// <summary>
    /// Levels of detail, in this order in the mesh: first what every quality shows, last what only the highest does.
    /// </summary>
    public const int Levels = 5;

    /// <summary>Moving objects are lit from a grid with cells of 2 m, 32 m wide across the road.</summary>
    private const int LightStep = 2, LightColumns = 16;

    private const int MapQuality = 88;

    public required Mesh Scenery { get; init; }
    public required Mesh Ground { get; init; }
    public required Mesh Marks { get; init; }

    /// <summary>The ground's color, with the share of sunlight in alpha. Null after the upload.</summary>
    public Picture? Map { get; set; }

    /// <summary>Light of lamps (red, green, blue) and share of the sun, row by row along the road.</summary>
    public required byte[] Light { get; init; }

    /// <summary>From far to near, as they are drawn.</summary>
    public RoadSpot[] Spots { get; init; } = [];

    /// <summary>Draws the ground with this model's map.</summary>
    public Material GroundMaterial => field ??= RoadMaterials.Ground(Map!);

    /// <summary>Uploads the map now, on the main thread, to avoid a hitch when the stretch is first drawn.</summary>
    public void SendMap()
    {
        GroundMaterial.MainTexture!.Prepare();
        Map = null;
    }

    /// <summary>The light for an object at a place, measured from the middle of the stretch's start.</summary>
    public (Vector3 Lamps, float Sun) LightAt(float x, float z)
    {
        float across = Math.Clamp(x / LightStep + LightColumns / 2f - 0.5f, 0, LightColumns - 1.001f);
        float along = Math.Clamp(z / LightStep - 0.5f, 0, Light.Length / 4f / LightColumns - 1.001f);
        int column = (int)across, row = (int)along;
        var near = Vector4.Lerp(At(column, row), At(column + 1, row), across - column);
        var far = Vector4.Lerp(At(column, row + 1), At(column + 1, row + 1), across - column);
        var light = Vector4.Lerp(near, far, along - row);
        return (light.AsVector3() * 2, light.W);

        Vector4 At(int x, int z) => Pack.Open(BitConverter.ToUInt32(Light, (z * LightColumns + x) * 4));
    }

    // ---- packing: vertex bytes are transposed and then compressed; the map is a lossy image ----

    public byte[] ToBytes()
    {
        var stream = new MemoryStream();
        using (var brotli = new BrotliStream(stream, CompressionLevel.Optimal, leaveOpen: true))
        using (var writer = new BinaryWriter(brotli))
        {
            Write(writer, Scenery);
            Write(writer, Ground);
            Write(writer, Marks);
            writer.Write(Light.Length);
            writer.Write(Light);
            var spots = MemoryMarshal.AsBytes(Spots.AsSpan());
            writer.Write(spots.Length);
            writer.Write(spots);
        }
        var map = new MemoryStream();
        Map!.SaveHalves(map, MapQuality);
        return [.. BitConverter.GetBytes((int)stream.Length), .. stream.ToArray(), .. map.ToArray()];
    }

    public static RoadModel From(ReadOnlySpan<byte> bytes)
    {
        int length = BitConverter.ToInt32(bytes);
        using var brotli = new BrotliStream(new MemoryStream(bytes.Slice(4, length).ToArray()), CompressionMode.Decompress);
        using var reader = new BinaryReader(brotli);
        return new RoadModel
        {
            Scenery = ReadMesh(reader),
            Ground = ReadMesh(reader),
            Marks = ReadMesh(reader),
            Light = reader.ReadBytes(reader.ReadInt32()),
            Spots = MemoryMarshal.Cast<byte, RoadSpot>(reader.ReadBytes(reader.ReadInt32())).ToArray(),
            Map = Picture.LoadHalves(bytes[(4 + length)..]),
        };
    }

    private static void Write(BinaryWriter writer, Mesh mesh)
    {
        var vertices = MemoryMarshal.AsBytes<Vertex>(mesh.Vertices);
        int size = Marshal.SizeOf<Vertex>(), count = mesh.Vertices.Length;
        writer.Write(count);
        var column = new byte[count];
        for (int offset = 0; offset < size; offset++)
        {
            for (int i = 0; i < count; i++) column[i] = vertices[i * size + offset];
            writer.Write(column);
        }
        writer.Write(mesh.Indices.Length);
        int before = 0;
        foreach (uint index in mesh.Indices)
        {
            writer.Write7BitEncodedInt(ZigZag((int)index - before));
            before = (int)index;
        }
        writer.Write(mesh.Parts.Length);
        foreach (var part in mesh.Parts) writer.Write(part.IndexCount);

        static int ZigZag(int value) => value << 1 ^ value >> 31;
    }

    private static Mesh ReadMesh(BinaryReader reader)
    {
        int size = Marshal.SizeOf<Vertex>(), count = reader.ReadInt32();
        var vertices = new Vertex[count];
        var bytes = MemoryMarshal.AsBytes(vertices.AsSpan());
        var column = new byte[count];
        for (int offset = 0; offset < size; offset++)
        {
            reader.BaseStream.ReadExactly(column);
            for (int i = 0; i < count; i++) bytes[i * size + offset] = column[i];
        }
        var indices = new uint[reader.ReadInt32()];
        int before = 0;
        for (int i = 0; i < indices.Length; i++)
        {
            int step = reader.Read7BitEncodedInt();
            before += step >>> 1 ^ -(step & 1);
            indices[i] = (uint)before;
        }
        var parts = new MeshPart[reader.ReadInt32()];
        int first = 0;
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i] = new MeshPart(first, reader.ReadInt32());
            first += parts[i].IndexCount;
        }
        var mesh = new Mesh(vertices, indices, parts);
        mesh.Prepare();
        return mesh;
    }
}
