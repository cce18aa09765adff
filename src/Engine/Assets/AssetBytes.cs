using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>The bytes of one asset. They are read and unpacked at their first use, and take no memory before.</summary>
public sealed class AssetBytes
{
    private readonly PackFile file;
    private readonly PackFile.Entry entry;
    private byte[]? unpacked;

    internal AssetBytes(PackFile file, PackFile.Entry entry) => (this.file, this.entry) = (file, entry);

    public int Length => entry.Length;

    public ReadOnlySpan<byte> Span => unpacked ??= file.Unpack(entry);

    /// <summary>The header that the asset begins with. Reading it unpacks nothing.</summary>
    internal T Header<T>() where T : unmanaged => MemoryMarshal.Read<T>(entry.Head);

    internal ReadOnlySpan<T> Slice<T>(int from, int bytes) where T : unmanaged => MemoryMarshal.Cast<byte, T>(Span.Slice(from, bytes));

    /// <summary>Frees the memory once a driver has its own copy. A later use unpacks the bytes again.</summary>
    internal void Release() => unpacked = null;
}
