using Sorvik.Engine;

namespace Sorvik.Roadrot;

/// <summary>Keeps the log of this start next to the player's files, and the one before it, so that a crash can be looked into.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly StreamWriter file;
    private readonly Lock gate = new();

    public LogFile(string folder)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, "log.txt");
        if (File.Exists(path)) File.Move(path, Path.Combine(folder, "log.old.txt"), overwrite: true);
        file = new StreamWriter(path) { AutoFlush = true };
        Log.Written += Write;
    }

    private void Write(string level, string text)
    {
        lock (gate) file.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level}: {text}");
        if (level == "error") Console.Error.WriteLine(text);
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
    }
}
