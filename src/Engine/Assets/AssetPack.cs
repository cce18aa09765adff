using System.IO.MemoryMappedFiles;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Sorvik.Engine;

public enum AssetKind : byte { Raw, Text, Mesh, Texture, Sound, Clip }

/// <summary>The pack is missing or damaged. The message is one sentence for the player.</summary>
public sealed class PackException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>
/// One file with many named assets, mapped into memory: opening it copies nothing, and drawing uploads straight from the map.
/// The layout is a header, the data of all assets on 64-byte borders, then the index.
/// </summary>
public sealed unsafe class AssetPack : IDisposable
{
    internal const ulong Magic = 0x31_4B_43_41_50_54_4F_52; // "ROTPACK1"
    internal const int HeaderSize = 64;
    internal const int Alignment = 64;

    /// <summary>Where one asset lies; <c>Check</c> is the checksum of its bytes.</summary>
    internal readonly record struct Entry(AssetKind Kind, long Offset, long Length, uint Check);

    [StructLayout(LayoutKind.Sequential)]
    internal struct Header
    {
        public ulong Magic;
        public long FileLength;
        public long IndexOffset;
        public uint IndexCheck;
        public int Count;
    }

    private readonly MemoryMappedFile file;
    private readonly MemoryMappedViewAccessor view;
    private readonly byte* start;
    private readonly Dictionary<string, Entry> entries = [];

    private AssetPack(string path, MemoryMappedFile file, long length)
    {
        this.file = file;
        view = file.CreateViewAccessor(0, length, MemoryMappedFileAccess.Read);
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        Path = path;
    }

    public string Path { get; }

    /// <summary>What the pack was made from; the builder compares it to find out whether anything changed.</summary>
    public string Key { get; private set; } = "";

    public IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Opens a pack and checks every byte of it, so that nothing can fail later in the middle of a drive.</summary>
    public static AssetPack Open(string path)
    {
        AssetPack? pack = null;
        try
        {
            long length = new FileInfo(path).Length;
            if (length < HeaderSize) throw new InvalidDataException("it is too short");
            pack = new AssetPack(path, MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read), length);
            pack.ReadIndex(length);
            pack.CheckData();
            return pack;
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            throw new PackException($"The game's assets are missing: there is no file '{path}'. Build the project again.", error);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException
            or AggregateException or ArgumentException)
        {
            pack?.Dispose();
            string reason = (error as AggregateException)?.InnerExceptions[0].Message ?? error.Message;
            throw new PackException(
                $"The game's assets in '{path}' can't be used ({reason}). Delete the file and build the project again.", error);
        }
    }

    public bool Has(string name) => entries.ContainsKey(name);

    public AssetKind KindOf(string name) => Find(name).Kind;

    /// <summary>The bytes of an asset. They stay valid as long as the pack is open.</summary>
    internal AssetBytes Read(string name, AssetKind kind)
    {
        var entry = Find(name);
        if (entry.Kind != kind) throw new InvalidOperationException($"Asset '{name}' is a {entry.Kind}, not a {kind}");
        return new AssetBytes(start + entry.Offset, (int)entry.Length);
    }

    private Entry Find(string name) =>
        entries.TryGetValue(name, out var entry) ? entry : throw new KeyNotFoundException($"There is no asset '{name}'");

    private void ReadIndex(long length)
    {
        var header = *(Header*)start;
        if (header.Magic != Magic) throw new InvalidDataException("it is no asset pack of this version");
        if (header.FileLength != length || header.IndexOffset < HeaderSize || header.IndexOffset > length)
            throw new InvalidDataException("it is incomplete");
        var index = new ReadOnlySpan<byte>(start + header.IndexOffset, checked((int)(length - header.IndexOffset)));
        if (Checksum(index) != header.IndexCheck) throw new InvalidDataException("its index is damaged");

        var reader = new BinaryReader(new UnmanagedMemoryStream(start + header.IndexOffset, index.Length), Encoding.UTF8);
        Key = reader.ReadString();
        for (int i = 0; i < header.Count; i++)
        {
            string name = reader.ReadString();
            entries[name] = new Entry((AssetKind)reader.ReadByte(), reader.ReadInt64(), reader.ReadInt64(), reader.ReadUInt32());
        }
    }

    private void CheckData() => Parallel.ForEach(entries, pair =>
    {
        var (name, entry) = pair;
        if (Checksum(new ReadOnlySpan<byte>(start + entry.Offset, (int)entry.Length)) != entry.Check)
            throw new InvalidDataException($"'{name}' is damaged");
    });

    internal static uint Checksum(ReadOnlySpan<byte> data)
    {
        uint sum = ~0u;
        var words = MemoryMarshal.Cast<byte, ulong>(data);
        foreach (ulong word in words) sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in data[(words.Length * 8)..]) sum = BitOperations.Crc32C(sum, rest);
        return ~sum;
    }

    public void Dispose()
    {
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        file.Dispose();
    }
}

/// <summary>A piece of the mapped pack, kept in fields where a span can't be.</summary>
public readonly unsafe struct AssetBytes(byte* start, int length)
{
    public int Length => length;
    public ReadOnlySpan<byte> Span => new(start, length);

    internal AssetBytes Slice(int from, int count)
    {
        if (from < 0 || count < 0 || from + count > length) throw new ArgumentOutOfRangeException(nameof(from));
        return new AssetBytes(start + from, count);
    }

    internal ReadOnlySpan<T> As<T>() where T : unmanaged => MemoryMarshal.Cast<byte, T>(Span);
}
