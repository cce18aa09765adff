using System.Globalization;

namespace Sorvik.Server;

/// <summary>Reads the few cells of the balance tables that the server itself needs.</summary>
internal static class TableText
{
    public static string[][] Rows(string section) =>
        [.. section.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(row => row.Split('#'))];

    /// <summary>0 for a cell that is not a number.</summary>
    public static int Int(string cell) =>
        int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public static DateTime Date(string cell) =>
        DateTime.TryParse(cell, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces, out var date) ? date : DateTime.MinValue;
}
