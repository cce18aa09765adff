namespace Sorvik.Engine;

public enum AssetKind : byte { Raw, Text, Mesh, Texture, Sound, Clip }

/// <summary>The pack is missing or damaged. The message is one sentence for the player.</summary>
public sealed class PackException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>
/// All assets by name. The pack is a folder with one <see cref="PackFile"/> for each job of the build and a list of these files,
/// so that a changed picture rewrites only its own file.
/// </summary>
public sealed class AssetPack : IDisposable
{
    internal const string ListName = "contents.txt";

    /// <summary>The last line of the list. Without it the list has been cut off, and a part of the game would be missing.</summary>
    private const string ListEnd = "end";

    private readonly PackFile?[] files;
    private readonly Dictionary<string, (PackFile File, PackFile.Entry Entry)> entries = [];

    private AssetPack(int fileCount) => files = new PackFile?[fileCount];

    public IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Opens a pack and checks every byte of it, so that nothing can fail later in the middle of a drive.</summary>
    public static AssetPack Open(string folder)
    {
        AssetPack? pack = null;
        try
        {
            if (File.ReadAllLines(Path.Combine(folder, ListName)) is not [.. var names, ListEnd])
                throw new IOException($"'{ListName}' is damaged or of another version");
            var files = (pack = new AssetPack(names.Length)).files;
            Parallel.For(0, names.Length, i => files[i] = PackFile.Open(Path.Combine(folder, names[i])));
            foreach (var file in files)
                foreach (var (name, entry) in file!.Entries) pack.entries.Add(name, (file, entry));
            return pack;
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            throw new PackException($"The game's assets are missing from '{folder}'. Build or copy the game again.", error);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or AggregateException or ArgumentException)
        {
            pack?.Dispose();
            string reason = (error as AggregateException)?.InnerExceptions[0].Message ?? error.Message;
            throw new PackException(
                $"The game's assets in '{folder}' can't be used ({reason}). Delete that folder, and build or copy the game again.", error);
        }
    }

    internal static string ListOf(IEnumerable<string> files) => string.Join('\n', files.Append(ListEnd));

    public bool Has(string name) => entries.ContainsKey(name);

    public AssetKind KindOf(string name) => Find(name).Entry.Kind;

    /// <summary>The bytes of an asset. They are unpacked on first use, so the pack must still be open then.</summary>
    internal AssetBytes Read(string name, AssetKind kind)
    {
        var (file, entry) = Find(name);
        if (entry.Kind != kind) throw new InvalidOperationException($"Asset '{name}' is a {entry.Kind}, not a {kind}");
        return new AssetBytes(file, entry);
    }

    private (PackFile File, PackFile.Entry Entry) Find(string name) =>
        entries.TryGetValue(name, out var found) ? found : throw new KeyNotFoundException($"There is no asset '{name}'");

    public void Dispose()
    {
        foreach (var file in files) file?.Dispose();
    }
}
