namespace Sorvik.Engine;

/// <summary>The program's log. Tests and the play runner listen to it, and its file lies next to the saved game.</summary>
public static class Log
{
    /// <summary>Long enough for any stack trace. There is a limit because lines may quote a server's reply of any size.</summary>
    public const int LongestLine = 8000;

    private static readonly Lock gate = new();

    /// <summary>Receives every line, with its level ("info", "warn" or "error").</summary>
    public static event Action<string, string>? Written;

    /// <summary>The number of errors since the program started; an automated run fails unless it is 0.</summary>
    public static int ErrorCount { get; private set; }

    public static void Info(string text) => Write("info", text);

    public static void Warn(string text) => Write("warn", text);

    public static void Error(string text) => Write("error", text);

    public static void Error(string what, Exception error) => Error($"{what}: {error}");

    private static void Write(string level, string text)
    {
        if (text.Length > LongestLine) text = $"{text.AsSpan(0, LongestLine)}... ({text.Length - LongestLine} more characters)";
        // Background threads that write files log too.
        lock (gate)
        {
            if (level == "error") ErrorCount++;
            if (Written != null) Written(level, text);
            else if (level != "info") Console.Error.WriteLine($"{level}: {text}");
        }
    }
}
