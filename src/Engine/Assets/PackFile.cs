using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Sorvik.Engine;

/// <summary>One file of the pack: a header, the compressed blocks of all its assets, then the index.</summary>
internal sealed class PackFile : IDisposable
{
    private const ulong Magic = 0x32_4B_43_41_50_54_4F_52; // "ROTPACK2"
    private const int HeaderSize = 24;

    /// <summary>This many leading bytes of each asset are repeated in the index: enough for the header of any kind.</summary>
    private const int HeadSize = 48;

    /// <summary>Assets are compressed in blocks of this size, which are unpacked in parallel.</summary>
    private const int BlockSize = 1 << 19;

    internal readonly record struct Block(long Offset, int Length, int Stride);

    internal sealed record Entry(AssetKind Kind, int Length, byte[] Head, Block[] Blocks);

    /// <summary><c>Check</c> is the checksum of everything behind the header.</summary>
    private readonly record struct Header(ulong Magic, int IndexOffset, int FileLength, long Check);

    private readonly SafeFileHandle handle;

    private PackFile(SafeFileHandle handle) => this.handle = handle;

    /// <summary>What the file was made from; the builder compares it to find out whether anything changed.</summary>
    public string Key { get; private set; } = "";

    public Dictionary<string, Entry> Entries { get; } = [];

    /// <summary>Throws an <see cref="IOException"/> unless every byte is as it was written.</summary>
    public static PackFile Open(string path)
    {
        // A build may replace the file while a game still reads the old one.
        var file = new PackFile(File.OpenHandle(path, share: FileShare.Read | FileShare.Delete));
        Exception? error = null;
        try
        {
            if (file.TryReadIndex()) return file;
        }
        // Where a damaged header leads, anything may be read.
        catch (Exception damage)
        {
            error = damage;
        }
        // Windows replaces no file that is open.
        file.Dispose();
        throw new IOException($"'{Path.GetFileName(path)}' is damaged or of another version", error);
    }

    public byte[] Unpack(Entry entry)
    {
        byte[] data = GC.AllocateUninitializedArray<byte>(entry.Length);
        if (entry.Blocks.Length == 1) UnpackBlock(0);
        else Parallel.For(0, entry.Blocks.Length, UnpackBlock);
        return data;

        void UnpackBlock(int index)
        {
            var block = entry.Blocks[index];
            byte[] packed = ArrayPool<byte>.Shared.Rent(block.Length);
            RandomAccess.Read(handle, packed.AsSpan(0, block.Length), block.Offset);
            BlockCodec.Unpack(packed.AsSpan(0, block.Length), block.Stride, BlockOf(data, index));
            ArrayPool<byte>.Shared.Return(packed);
        }
    }

    /// <summary>The whole content of a file with these assets.</summary>
    public static byte[] Pack(string key, IReadOnlyDictionary<string, AssetOutput.Made> assets)
    {
        MemoryStream file = new(), index = new();
        file.Write(new byte[HeaderSize]);
        var writer = new BinaryWriter(index);
        writer.Write(key);
        foreach (var (name, (kind, data, stride)) in assets)
        {
            writer.Write(name);
            writer.Write((byte)kind);
            writer.Write(data.Length);
            writer.Write(data.AsSpan(0, Math.Min(data.Length, HeadSize)));
            var blocks = new (byte[] Packed, int Stride)[BlockCount(data.Length)];
            Parallel.For(0, blocks.Length, i => blocks[i] = BlockCodec.Pack(BlockOf(data, i), stride));
            foreach (var block in blocks)
            {
                writer.Write(block.Packed.Length);
                writer.Write(block.Stride);
                file.Write(block.Packed);
            }
        }
        int indexOffset = (int)file.Length;
        index.WriteTo(file);
        byte[] whole = file.ToArray();
        MemoryMarshal.Write(whole, new Header(Magic, indexOffset, whole.Length, Checksum(~0u, whole.AsSpan(HeaderSize))));
        return whole;
    }

    private bool TryReadIndex()
    {
        Span<byte> start = stackalloc byte[HeaderSize];
        if (RandomAccess.Read(handle, start, 0) != HeaderSize) return false;
        var header = MemoryMarshal.Read<Header>(start);
        if (header.Magic != Magic || header.FileLength != RandomAccess.GetLength(handle) || header.Check != ChecksumOfFile()) return false;
        if (header.IndexOffset < HeaderSize || header.IndexOffset >= header.FileLength) return false;

        byte[] index = new byte[header.FileLength - header.IndexOffset];
        RandomAccess.Read(handle, index, header.IndexOffset);
        var reader = new BinaryReader(new MemoryStream(index));
        Key = reader.ReadString();
        long offset = HeaderSize;
        while (reader.BaseStream.Position < index.Length)
        {
            var (name, kind, length) = (reader.ReadString(), (AssetKind)reader.ReadByte(), reader.ReadInt32());
            var entry = Entries[name] = new Entry(kind, length, reader.ReadBytes(Math.Min(length, HeadSize)),
                new Block[BlockCount(length)]);
            for (int i = 0; i < entry.Blocks.Length; i++)
                offset += (entry.Blocks[i] = new Block(offset, reader.ReadInt32(), reader.ReadInt32())).Length;
        }
        return offset == header.IndexOffset;
    }

    /// <summary>Reads through one small buffer, so that the check leaves nothing in the program's memory.</summary>
    private uint ChecksumOfFile()
    {
        byte[] buffer = ArrayPool<byte>.Shared.Rent(1 << 16);
        uint sum = ~0u;
        for (long offset = HeaderSize; RandomAccess.Read(handle, buffer, offset) is var read and > 0; offset += read)
            sum = Checksum(sum, buffer.AsSpan(0, read));
        ArrayPool<byte>.Shared.Return(buffer);
        return sum;
    }

    private static uint Checksum(uint sum, ReadOnlySpan<byte> data)
    {
        var words = MemoryMarshal.Cast<byte, ulong>(data);
        foreach (ulong word in words) sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in data[(words.Length * 8)..]) sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    private static int BlockCount(int length) => (length + BlockSize - 1) / BlockSize;

    private static Span<byte> BlockOf(byte[] data, int index) =>
        data.AsSpan(index * BlockSize, Math.Min(BlockSize, data.Length - index * BlockSize));

    public void Dispose() => handle.Dispose();
}
