using System.Diagnostics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Writes the game's diagnostic lines to the log. The optional context is the object that a line is about.</summary>
public static class Debug
{
    public static void Log(object? message, Node? context = null) => Engine.Log.Info(Line(message, context));

    public static void LogWarning(object? message, Node? context = null) => Engine.Log.Warn(Line(message, context));

    public static void LogError(object? message, Node? context = null) => Engine.Log.Error(Line(message, context));

    public static void LogErrorFormat(string format, object? argument) => LogError(string.Format(format, argument));

    /// <summary>Halts in a developer's debugger; a player notices nothing.</summary>
    public static void Break()
    {
        if (Debugger.IsAttached) Debugger.Break();
    }

    private static string Line(object? message, Node? context) =>
        context == null ? message?.ToString() ?? "" : $"{message} ('{context.Name}')";
}

/// <summary>Forwards to <see cref="Debug"/> unless it is switched off. Used by the services, the profile and the road spawner.</summary>
public static class Logger
{
    public static bool enableLogging = true;

    public static void Log(object? message)
    {
        if (enableLogging) Debug.Log(message);
    }

    public static void LogWarning(object? message)
    {
        if (enableLogging) Debug.LogWarning(message);
    }

    public static void LogError(object? message)
    {
        if (enableLogging) Debug.LogError(message);
    }
}
