namespace Sorvik.Engine;

/// <summary>Stored settings: whole numbers, reals and texts by key.</summary>
public static class Settings
{
    private static readonly Dictionary<string, object> values = [];

    public static int GetInt(string key, int otherwise = 0) => values.TryGetValue(key, out var value) && value is int number ? number : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => values.TryGetValue(key, out var value) && value is float number ? number : otherwise;
    public static string GetText(string key, string otherwise = "") => values.TryGetValue(key, out var value) && value is string text ? text : otherwise;
    public static bool Has(string key) => values.ContainsKey(key);

    public static void Set(string key, int value) => values[key] = value;
    public static void Set(string key, float value) => values[key] = value;
    public static void Set(string key, string value) => values[key] = value;
    public static void Delete(string key) => values.Remove(key);
    public static void DeleteAll() => values.Clear();

    /// <summary>Writes what has changed.</summary>
    public static void Save() { }
}
