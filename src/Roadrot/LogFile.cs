using System.Text.Unicode;
using Sorvik.Engine;

namespace Sorvik.Roadrot;

/// <summary>
/// Writes the log of this start next to the player's files, and keeps the previous one, so that crashes can be investigated.
/// If it can't be opened, the game runs without a log; on a full disk only the lines are missing for which there was no room.
/// </summary>
internal sealed class LogFile : IDisposable
{
    /// <summary>Not just "log.txt", because the folder may hold another program's log.</summary>
    public const string Name = "roadrot-log.txt";

    /// <summary>At this many bytes the log is rotated: it replaces the previous log, and a new one begins.</summary>
    private const long Full = 2 << 20;

    private readonly string folder;
    private FileStream? file;
    private byte[] line = new byte[1024];
    private bool isFull;

    public LogFile(string folder)
    {
        this.folder = folder;
        Log.Written += Write;
        Begin();
    }

    private void Begin()
    {
        try
        {
            file?.Dispose();
            string path = Path.Combine(folder, Name);
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, "roadrot-log.old.txt"), overwrite: true);
            // Unbuffered, because the last line before a crash matters most.
            file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            GiveUp(error);
        }
    }

    /// <summary>The log serialises its calls, so no lock is needed here.</summary>
    private void Write(string level, string text)
    {
        const string TimeFormat = "HH:mm:ss.fff";
        if (level == "error") Console.Error.WriteLine(text);
        try
        {
            // Lines are written during a drive, so this must not allocate.
            Span<char> time = stackalloc char[TimeFormat.Length];
            DateTime.Now.TryFormat(time, out int length, TimeFormat);
            while (!Utf8.TryWrite(line, $"{(ReadOnlySpan<char>)time} {level}: {text}{Environment.NewLine}", out length))
                line = new byte[line.Length * 2];
            if (file?.Position >= Full) Begin();
            file?.Write(line, 0, length);
        }
        catch (IOException error)
        {
            if (!isFull) Console.Error.WriteLine($"The log is incomplete: {error.Message}");
            isFull = true;
        }
    }

    private void GiveUp(Exception error)
    {
        Console.Error.WriteLine($"No log is kept: {error.Message}");
        file?.Dispose();
        file = null;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file?.Dispose();
    }
}
