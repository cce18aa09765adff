namespace Sorvik.Engine;

/// <summary>The program's one log. Tests and the play runner read it; a person finds it next to his saved game.</summary>
public static class Log
{
    /// <summary>Room for any stack trace. Lines also quote what a server sent, which may be of any size.</summary>
    public const int LongestLine = 8000;

    private static readonly Lock gate = new();

    /// <summary>Receives every line, with its level ("info", "warn" or "error").</summary>
    public static event Action<string, string>? Written;

    /// <summary>Errors since the program started; a check run fails when it is not 0.</summary>
    public static int ErrorCount { get; private set; }

    public static void Info(string text) => Write("info", text);

    public static void Warn(string text) => Write("warn", text);

    public static void Error(string text) => Write("error", text);

    public static void Error(string what, Exception error) => Error($"{what}: {error}");

    private static void Write(string level, string text)
    {
        if (text.Length > LongestLine) text = $"{text.AsSpan(0, LongestLine)}... ({text.Length - LongestLine} more characters)";
        // Threads that write files report here too.
        lock (gate)
        {
            if (level == "error") ErrorCount++;
            if (Written != null) Written(level, text);
            else if (level != "info") Console.Error.WriteLine($"{level}: {text}");
        }
    }
}
