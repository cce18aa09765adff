/*
 * Streams assets into a temporary file beside the target, each starting at an aligned offset,
 * while their places and checksums gather in memory. Finish appends the index, fills the space
 * that the constructor left blank for the header, closes the file and moves it over the target.
 * Call Add for each asset, then Finish once, then Dispose; without Finish, Dispose deletes the
 * partial file and the old target stays.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Sorvik.Engine;

/// <summary>Writes a pack file. It appears under its name only when it is whole, so a running game keeps the one it has mapped.</summary>
internal sealed class PackWriter : IDisposable
{
    private readonly string path;
    private readonly string unfinished;
    private readonly FileStream stream;
    /// <summary>
    /// Ordinal sorting gives the index one order of names, whatever the culture or the order of the
    /// Add calls.
    /// </summary>
    private readonly SortedDictionary<string, AssetPack.Entry> entries = new(StringComparer.Ordinal);

    public PackWriter(string path)
    {
        this.path = path;
        // The process id keeps two processes that write the same pack out of each other's
        // unfinished file.
        unfinished = $"{path}.{Environment.ProcessId}.new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        stream = new FileStream(unfinished, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 20);
        stream.SetLength(0);
        stream.Write(new byte[AssetPack.HeaderSize]);
    }

    /// <summary>Adds one asset whose bytes come in pieces: usually a small header and the large data behind it.</summary>
    public void Add(string name, AssetKind kind, ReadOnlySpan<byte> data)
    {
        if (entries.ContainsKey(name)) throw new InvalidOperationException($"Two assets are called '{name}'");
        while (stream.Position % AssetPack.Alignment != 0) stream.WriteByte(0);
        // The position is taken after the padding and before the write, so it is that of the
        // asset's first byte.
        entries[name] = new AssetPack.Entry(kind, stream.Position, data.Length, AssetPack.Checksum(data));
        stream.Write(data);
    }

    public void Finish(string key)
    {
        long indexOffset = stream.Position;
        var index = new MemoryStream();
        using (var writer = new BinaryWriter(index, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(key);
            foreach (var (name, entry) in entries)
            {
                writer.Write(name);
                writer.Write((byte)entry.Kind);
                writer.Write(entry.Offset);
                writer.Write(entry.Length);
                writer.Write(entry.Check);
            }
        }
        var bytes = index.GetBuffer().AsSpan(0, (int)index.Length);
        stream.Write(bytes);
        var header = new AssetPack.Header
        {
            Magic = AssetPack.Magic,
            FileLength = stream.Position,
            IndexOffset = indexOffset,
            IndexCheck = AssetPack.Checksum(bytes),
            Count = entries.Count,
        };
        // The header can only be written last, because it holds the final length and the index
        // checksum.
        stream.Position = 0;
        stream.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<AssetPack.Header>(in header)));
        stream.Dispose();
        File.Move(unfinished, path, overwrite: true);
    }

    public void Dispose()
    {
        stream.Dispose();
        // After Finish the file has moved away, and deleting a missing file does nothing.
        File.Delete(unfinished);
    }
}
