using System.Globalization;
using System.Text.Json.Nodes;

namespace Sorvik.Game;

/// <summary>
/// Formats values for the profile document, where every value is a string. Floats have a decimal point and at most seven significant
/// digits; flags are "1" and "0".
/// </summary>
internal static class ProfileText
{
    public static string Of(int value) => value.ToString(CultureInfo.InvariantCulture);
    public static string Of(long value) => value.ToString(CultureInfo.InvariantCulture);
    public static string Of(float value) => value.ToString("G7", CultureInfo.InvariantCulture);
    public static string Of(bool value) => value ? "1" : "0";

    /// <summary>Entries for which the callback returns null are left out.</summary>
    public static JsonArray List<T>(IEnumerable<T> entries, Func<T, JsonNode?> write)
    {
        var list = new JsonArray();
        foreach (var entry in entries)
            if (write(entry) is { } written) list.Add(written);
        return list;
    }

    public static bool Flag(this JsonObject data, string key, bool otherwise = false) =>
        data.Int(key) is { } number ? number == 1 : otherwise;
}
