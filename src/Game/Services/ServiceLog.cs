using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Records what the adapters would otherwise send over the internet, in a file beside the player's: one JSON object a line.
/// It never leaves the machine.
/// </summary>
public static class ServiceLog
{
    public const string FileName = "services.jsonl";

    /// <summary>At this size in bytes the file is rotated; one older file is kept.</summary>
    private const long Full = 1 << 20;

    /// <summary>Values are written as strings. Nothing is written when there is no data folder.</summary>
    public static void Write(string service, string what, Dictionary<string, object>? values = null)
    {
        if (Settings.Folder == "") return;
        var line = new JsonObject { ["time"] = Clock.Now.ToString("s"), ["service"] = service, ["what"] = what };
        if (values != null)
            line["values"] = new JsonObject(values.Select(value => KeyValuePair.Create<string, JsonNode?>(value.Key, $"{value.Value}")));
        var file = new FileInfo(Path.Combine(Settings.Folder, FileName));
        try
        {
            if (file is { Exists: true, Length: >= Full })
                File.Move(file.FullName, Path.ChangeExtension(file.FullName, ".old.jsonl"), overwrite: true);
            File.AppendAllText(file.FullName, line.ToJsonString() + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{FileName} can't be written: {error.Message}");
        }
    }
}
