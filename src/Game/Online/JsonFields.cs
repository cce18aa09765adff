using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Reads untrusted JSON, such as a server's reply. A value of the wrong type is logged with its path in
/// the document and counts as missing, so that the rest can be used. Numbers may also come as text.
/// </summary>
public static class JsonFields
{
    /// <summary>Of a player's name, in letters.</summary>
    public const int LongestName = 32;

    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    /// <summary>How many values have been refused so far. A caller that must not lose data compares it before and after.</summary>
    public static int RefusedCount { get; private set; }

    /// <summary>Null when the text is not valid JSON.</summary>
    public static JsonNode? Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text, documentOptions: strict);
        }
        // ArgumentException is thrown for invalid Unicode.
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }

    public static int? Int(this JsonObject data, string key) =>
        Read(data, key, "a whole number", static (string text, out int number) =>
            int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number));

    public static long? Long(this JsonObject data, string key) =>
        Read(data, key, "a whole number", static (string text, out long number) =>
            long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number));

    public static float? Float(this JsonObject data, string key) =>
        Read(data, key, "a number", static (string text, out float number) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number));

    public static string? Text(this JsonObject data, string key) => Plain(data, key, "a text")?.ToString();

    /// <summary>A player's name, cut to one short line: names are drawn, stored and logged.</summary>
    public static string? PlayerName(this JsonObject data, string key) => data.Text(key) is { } name
        ? string.Concat(name.EnumerateRunes().Take(LongestName).Where(static letter => !Rune.IsControl(letter)))
        : null;

    public static JsonObject? Object(this JsonObject data, string key)
    {
        if (data[key] is not { } value) return null;
        return value as JsonObject ?? Refuse<JsonObject>(value, "an object");
    }

    /// <summary>The objects of a list; empty when the list is missing.</summary>
    public static IReadOnlyList<JsonObject> Objects(this JsonObject data, string key)
    {
        if (data[key] is not { } value) return [];
        return value is JsonArray list ? list.Objects() : Refuse<JsonObject[]>(value, "a list") ?? [];
    }

    public static IReadOnlyList<JsonObject> Objects(this JsonArray list)
    {
        var objects = new List<JsonObject>(list.Count);
        foreach (var entry in list)
        {
            if (entry is JsonObject found) objects.Add(found);
            else Refuse<JsonObject>(entry, "an object");
        }
        return objects;
    }

    /// <summary>The integers of a list, given as numbers or as strings; empty when the list is missing.</summary>
    public static IReadOnlyList<int> Ints(this JsonObject data, string key)
    {
        if (data[key] is not { } value) return [];
        if (value is not JsonArray list) return Refuse<int[]>(value, "a list") ?? [];
        var numbers = new List<int>(list.Count);
        foreach (var entry in list)
        {
            string? text = (entry as JsonValue)?.ToString();
            if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)) numbers.Add(number);
            else if (entry != null) Refuse<JsonValue>(entry, "a whole number");
        }
        return numbers;
    }

    /// <summary>An enum value stored as its number; null when it is missing or undefined.</summary>
    public static T? Member<T>(this JsonObject data, string key) where T : struct, Enum
    {
        if (data.Int(key) is not { } number) return null;
        var member = (T)Enum.ToObject(typeof(T), number);
        if (Enum.IsDefined(member)) return member;
        Refuse<JsonValue>(data[key], $"one of {typeof(T).Name}");
        return null;
    }

    /// <summary>Reads a required integer: a missing one is logged too.</summary>
    public static bool TryInt(this JsonObject data, string key, out int number)
    {
        if (data[key] == null) Log.Warn($"{data.GetPath()}.{key} is missing");
        var found = data.Int(key);
        number = found ?? 0;
        return found != null;
    }

    private delegate bool Reader<T>(string text, out T value);

    private static T? Read<T>(JsonObject data, string key, string wanted, Reader<T> read) where T : struct
    {
        if (Plain(data, key, wanted) is not { } value) return null;
        if (read(value.ToString(), out var found)) return found;
        Refuse<JsonValue>(value, wanted);
        return null;
    }

    private static JsonValue? Plain(JsonObject data, string key, string wanted)
    {
        if (data[key] is not { } value) return null;
        return value as JsonValue ?? Refuse<JsonValue>(value, wanted);
    }

    internal static T? Refuse<T>(JsonNode? value, string wanted) where T : class
    {
        RefusedCount++;
        string shown = value?.ToJsonString() ?? "null";
        if (shown.Length > 60) shown = shown[..60] + "...";
        Log.Warn($"{value?.GetPath() ?? "a list entry"} should be {wanted}, but is {shown}");
        return null;
    }
}
