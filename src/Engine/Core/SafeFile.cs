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

    private readonly string previous = Beside(path, "-previous"), next = Beside(path, "-new");

    /// <summary>Set when an unreadable file can't be moved aside either, and so must not be overwritten.</summary>
    private bool isLocked;

    /// <summary>Set by the thread that writes, read by others.</summary>
    private volatile bool lastWriteFailed;

    public bool IsFailing => isLocked || lastWriteFailed;

    public static bool IsInUse(IOException error) => inUse.Contains(error.HResult);

    /// <summary>
    /// The parsed content, or that of the previous copy if the file is missing or damaged; null when neither can be read. A damaged file is
    /// moved aside. The parser throws any exception to report damage.
    /// </summary>
    public T? Read<T>(Func<byte[], T> parse) where T : class => Read(path, parse) ?? Read(previous, parse);

    private T? Read<T>(string from, Func<byte[], T> parse) where T : class
    {
        if (!File.Exists(from)) return null;
        try
        {
            byte[] content = [];
            Retry(patience, () => content = File.ReadAllBytes(from));
            return parse(content);
        }
        catch (IOException error) when (IsInUse(error))
        {
            // It may be intact, so it is left alone.
            isLocked = true;
            report($"{from} can't be read ({error.Message}): nothing is saved this time");
        }
        catch (Exception error)
        {
            SetAside(from, error.Message);
        }
        return null;
    }

    private void SetAside(string damaged, string why)
    {
        int number = 1;
        string aside;
        while (File.Exists(aside = Beside(damaged, $".damaged-{number}"))) number++;
        try
        {
            File.Move(damaged, aside);
            report($"{damaged} can't be read ({why}). It is kept as {Path.GetFileName(aside)}; the last good copy is used");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            isLocked = true;
            report($"{damaged} can't be read ({why}) nor set aside ({error.Message}): nothing is saved this time");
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
        using (var file = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path)) File.Move(path, previous, overwrite: true);
        File.Move(next, path);
    }

    /// <summary>Tries again for a while if the file can't be accessed.</summary>
    public static void Retry(TimeSpan patience, Action access)
    {
        for (long start = Stopwatch.GetTimestamp(); ; Thread.Sleep(20))
        {
            try
            {
                access();
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && Stopwatch.GetElapsedTime(start) < patience)
            {
            }
        }
    }

    private static string Beside(string path, string ending) =>
        Path.Combine(Path.GetDirectoryName(path)!, Path.GetFileNameWithoutExtension(path) + ending + Path.GetExtension(path));
}
