using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// A range of a mesh: one level of detail, one material or one slice of road, as its maker says.
/// Indices count from the mesh's first vertex.
/// </summary>
public readonly record struct MeshPart(int FirstIndex, int IndexCount);

/// <summary>Vertices in one of the renderer's formats, 32-bit indices of clockwise triangles, and parts.</summary>
public readonly struct MeshAsset
{
    [StructLayout(LayoutKind.Sequential)]
    internal struct Header
    {
        public int Stride, VertexCount, IndexCount, PartCount;
        public Vector3 Min, Max;
        public int Reserved0, Reserved1;
    }

    private readonly AssetBytes data;
    private readonly Header header;

    internal MeshAsset(AssetBytes data)
    {
        this.data = data;
        header = data.Header<Header>();
    }

    public int Stride => header.Stride;
    public Vector3 Min => header.Min;
    public Vector3 Max => header.Max;

    private int HeaderSize => Unsafe.SizeOf<Header>();
    private int PartBytes => header.PartCount * Unsafe.SizeOf<MeshPart>();
    private int IndexBytes => header.IndexCount * sizeof(int);

    public ReadOnlySpan<MeshPart> Parts => data.Slice<MeshPart>(HeaderSize, PartBytes);
    public ReadOnlySpan<uint> Indices => data.Slice<uint>(HeaderSize + PartBytes, IndexBytes);
    public ReadOnlySpan<byte> VertexBytes => data.Slice<byte>(HeaderSize + PartBytes + IndexBytes, header.VertexCount * header.Stride);

    public ReadOnlySpan<T> Vertices<T>() where T : unmanaged =>
        Unsafe.SizeOf<T>() == Stride
            ? MemoryMarshal.Cast<byte, T>(VertexBytes)
            : throw new InvalidOperationException($"The mesh has vertices of {Stride} bytes, not {typeof(T).Name}");
}
