using System.Diagnostics;

namespace Sorvik.Engine;

/// <summary>
/// A file that must survive crashes, damage and other programs. A write goes to a new file, which replaces the current one only when it
/// is complete. The old one is kept as a backup, so that one of the two is readable after any crash. The settings are such a file, and so
/// are the game server's accounts; the server refers to no other project, so this source file is compiled into both.
/// </summary>
/// <param name="patience">How long to try again while another program, such as a virus scanner, holds the file.</param>
/// <param name="report">Called with a sentence for the log when something goes wrong.</param>
internal sealed class SafeFile(string path, TimeSpan patience, Action<string> report)
{
    /// <summary>"In use by another process", as Windows, Linux and macOS report it.</summary>
    private static readonly int[] inUse = [unchecked((int)0x80070020), 11, 35];

    private readonly string previous = Beside(path, "-previous");

    /// <summary>Set when a file must not be overwritten: it can't be opened, or it is damaged and can't be moved aside.</summary>
    private bool isLocked;

    /// <summary>Set by the thread that writes, read by others.</summary>
    private volatile bool lastWriteFailed;

    /// <summary>Whether there has been a file.</summary>
    private volatile bool wasWritten;

    private readonly List<string> damaged = [];

    public bool IsFailing => isLocked || lastWriteFailed;

    /// <summary>The names under which copies are kept that could not be read.</summary>
    public IReadOnlyList<string> Damaged => damaged;

    /// <summary>
    /// Why the file can't be opened although it may be intact: another program uses it, or the player lacks the right to read it. It is left
    /// as it is then, and nothing is written over it. Null when all is well.
    /// </summary>
    public string? Barrier { get; private set; }

    /// <summary>True after a write whose file is no longer there, as when the player has deleted the folder.</summary>
    public bool HasVanished => wasWritten && !File.Exists(path);

    public static bool IsInUse(IOException error) => inUse.Contains(error.HResult);

    private static bool IsMissing(Exception error) => error is FileNotFoundException or DirectoryNotFoundException;

    /// <summary>
    /// The parsed content, or that of the previous copy if the file is missing or damaged; null when neither can be read. A damaged file is
    /// moved aside. The parser throws any exception to report damage.
    /// </summary>
    public T? Read<T>(Func<byte[], T> parse) where T : class
    {
        var content = Read(path, parse) ?? Read(previous, parse);
        if (damaged.Count > 0) report(content == null ? $"There is no other copy of {path}" : $"The last good copy of {path} is used");
        return content;
    }

    private T? Read<T>(string from, Func<byte[], T> parse) where T : class
    {
        try
        {
            byte[] content = [];
            // Opened without asking whether it exists: in a folder that the player may not enter, no file seems to.
            Retry(patience, () => content = File.ReadAllBytes(from));
            wasWritten = true;
            return parse(content);
        }
        catch (Exception error) when (IsMissing(error))
        {
        }
        catch (Exception error) when (error is UnauthorizedAccessException || error is IOException other && IsInUse(other))
        {
            isLocked = true;
            Barrier ??= $"{from} can't be read ({error.Message.TrimEnd('.')})";
        }
        catch (Exception error)
        {
            SetAside(from, error.Message);
        }
        return null;
    }

    private void SetAside(string copy, string why)
    {
        int number = 1;
        string aside;
        while (File.Exists(aside = Beside(copy, $".damaged-{number}"))) number++;
        try
        {
            File.Move(copy, aside);
            damaged.Add(Path.GetFileName(aside));
            report($"{copy} can't be read ({why}). It is kept as {damaged[^1]}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            isLocked = true;
            report($"{copy} can't be read ({why}) nor set aside ({error.Message}): nothing is saved this time");
        }
    }

    /// <summary>Returns whether the content is on the disk now.</summary>
    public bool Write(byte[] content)
    {
        if (isLocked) return false;
        try
        {
            // After a failed write the disk is probably full, and nobody should wait that long for each save. But a virus scanner may look
            // at every new file for a moment, also at the last one before the quit.
            Retry(lastWriteFailed ? patience / 4 : patience, () => Replace(content));
            lastWriteFailed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Logged only once, because every later save retries.
            if (!lastWriteFailed) report($"{path} can't be saved: {error.Message}");
            lastWriteFailed = true;
        }
        return !lastWriteFailed;
    }

    private void Replace(byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        WriteWhole(path, content, previous);
        wasWritten = true;
    }

    /// <summary>
    /// Writes a file that no crash or power failure leaves half written: it gets its name only when its content has reached the disk.
    /// That takes a while, so no frame should wait for it.
    /// </summary>
    /// <param name="previous">The name under which the file that was there is kept. Null to replace it.</param>
    public static void WriteWhole(string path, byte[] content, string? previous = null)
    {
        string next = path + ".new";
        try
        {
            using var file = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None);
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        catch (IOException) when (File.Exists(next))
        {
            // What fitted on a full disk would take the room that the next save needs.
            File.Delete(next);
            throw;
        }
        if (previous != null && File.Exists(path)) Rename(path, previous);
        Rename(next, path);
    }

    private static void Rename(string path, string name)
    {
        // Windows replaces no read-only file, such as one from a backup on a disc.
        if (OperatingSystem.IsWindows() && File.Exists(name)) File.SetAttributes(name, FileAttributes.Normal);
        File.Move(path, name, overwrite: true);
    }

    /// <summary>Tries again for a while if a file is there but can't be accessed.</summary>
    public static void Retry(TimeSpan patience, Action access)
    {
        for (long start = Stopwatch.GetTimestamp(); ; Thread.Sleep(20))
        {
            try
            {
                access();
                return;
            }
            catch (Exception error) when (
                error is IOException or UnauthorizedAccessException && !IsMissing(error) && Stopwatch.GetElapsedTime(start) < patience)
            {
            }
        }
    }

    private static string Beside(string path, string ending) =>
        Path.Combine(Path.GetDirectoryName(path)!, Path.GetFileNameWithoutExtension(path) + ending + Path.GetExtension(path));
}
