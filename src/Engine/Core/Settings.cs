namespace Sorvik.Engine;

/// <summary>
/// A persistent key-value store of integers, floats and strings, kept only in memory until <see cref="Open"/> names a folder.
/// The game loop saves after each frame that changed something; a background thread writes the file.
/// </summary>
public static class Settings
{
    public const string FileName = "settings.txt";

    /// <summary>Seconds after which a failed save is tried again, though nothing has changed: a full disk may have room by then.</summary>
    private const double RetryTime = 5;

    private static readonly Lock gate = new();
    private static Dictionary<string, object> values = [];
    private static SettingsFile? file;
    private static bool changed;
    private static double savedAt;
    private static KeyValuePair<string, object>[]? waiting;
    private static Task writing = Task.CompletedTask;

    /// <summary>Where the settings and everything else that must outlive the program are kept; empty while nothing is stored.</summary>
    public static string Folder { get; private set; } = "";

    /// <summary>True when the last save failed, as on a full or locked disk.</summary>
    public static bool IsFailing => file is { IsFailing: true };

    /// <summary>Where the system wants an application to keep its data.</summary>
    public static string FolderOf(string application) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            application);

    /// <summary>Reads the settings kept in this folder and stores every later change there.</summary>
    /// <exception cref="StartFailure">There are settings, but they can't be opened.</exception>
    public static void Open(string folder)
    {
        Flush();
        Directory.CreateDirectory(folder);
        folder = Path.GetFullPath(folder);
        var opened = new SettingsFile(folder);
        (values, file, Folder, changed) = (opened.Read(), opened, folder, false);
    }

    /// <summary>Writes pending changes, then returns to an empty store in memory.</summary>
    public static void Close()
    {
        Flush();
        (file, Folder, values, changed) = (null, "", [], false);
    }

    public static int GetInt(string key, int otherwise = 0) => values.GetValueOrDefault(key) is int number ? number : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => values.GetValueOrDefault(key) is float number ? number : otherwise;
    public static string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key) is string text ? text : otherwise;
    public static bool Has(string key) => values.ContainsKey(key);

    public static void Set(string key, int value)
    {
        // Flags are set repeatedly during a run; skipping unchanged values avoids boxing the number each time.
        if (values.GetValueOrDefault(key) is not int old || old != value) Put(key, value);
    }

    public static void Set(string key, float value) => Put(key, value);

    /// <summary>Stores any string exactly, even invalid Unicode such as scrambled text.</summary>
    public static void Set(string key, string value) => Put(key, value);

    public static void Delete(string key) => changed |= values.Remove(key);

    public static void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    private static void Put(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value)) return;
        values[key] = value;
        changed = true;
    }

    /// <summary>Schedules an atomic write of all changes. It only copies the values, so the disk never stalls a frame.</summary>
    public static void Save()
    {
        changed |= IsFailing && Math.Abs(Clock.WallTime - savedAt) > RetryTime;
        if (!changed || file == null) return;
        (changed, savedAt) = (false, Clock.WallTime);
        lock (gate)
        {
            bool busy = waiting != null;
            waiting = [.. values];
            // A queued write picks up the newer values; if one is already running, another is queued behind it.
            if (!busy) writing = writing.ContinueWith(static (_, to) => WriteWaiting((SettingsFile)to!), file, TaskScheduler.Default);
        }
    }

    /// <summary>Saves and waits until everything is on the disk. Called when the program quits.</summary>
    public static void Flush()
    {
        writing.Wait();
        // Retry a failed save at once, and write everything again if the player has deleted the folder.
        changed |= file is { IsFailing: true } or { HasVanished: true };
        Save();
        writing.Wait();
    }

    private static void WriteWaiting(SettingsFile file)
    {
        KeyValuePair<string, object>[] now;
        lock (gate) (now, waiting) = (waiting!, null);
        file.Write(now);
    }
}
