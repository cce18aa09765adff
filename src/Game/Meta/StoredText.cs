using System.Globalization;

namespace Sorvik.Game;

/// <summary>
/// Numbers and dates that settings and profile store as text. They are written in one format, whatever the machine's language, and read
/// leniently, because older files may use another; unreadable text counts as missing.
/// </summary>
public static class StoredText
{
    public static string Of(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss.fffffff", CultureInfo.InvariantCulture);

    public static string Of(float number) => number.ToString(CultureInfo.InvariantCulture);

    public static DateTime? Time(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces, out var time) ? time : null;

    public static int? Int(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    public static float? Float(string? text) =>
        float.TryParse(text?.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) &&
                float.IsFinite(number)
            ? number
            : null;
}
