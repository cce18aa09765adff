using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace Sorvik.Engine;

/// <summary>The file behind <see cref="Settings"/>: one entry per line (kind, key, value), then a checksum.</summary>
internal sealed class SettingsFile(string folder)
{
    private readonly SafeFile file = new(Path.Combine(folder, Settings.FileName), TimeSpan.FromSeconds(2), Log.Error);

    public bool IsFailing => file.IsFailing;

    public bool HasVanished => file.HasVanished;

    /// <exception cref="StartFailure">
    /// The player's file is there, but can't be opened, or no copy of it can be read: a new game would look as if his were lost.
    /// </exception>
    public Dictionary<string, object> Read()
    {
        var values = file.Read(Parse);
        if (file.Barrier is { } barrier)
            throw new StartFailure($"{barrier}, so the saved game can't be loaded. It has been left as it is: "
                + "close whatever uses that file, or give yourself the right to read it, and start again.");
        if (values == null && file.Damaged.Count > 0)
            throw new StartFailure($"The saved game is damaged. What is left of it is kept in {folder} as "
                + $"{string.Join(" and ", file.Damaged)}. Put a backup of {Settings.FileName} there, or start again for a new game.");
        return values ?? [];
    }

    public void Write(KeyValuePair<string, object>[] entries) => file.Write(Format(entries));

    internal static byte[] Format(KeyValuePair<string, object>[] entries)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in entries)
        {
            text.Append(value switch { int => "int", float => "real", _ => "text" }).Append('\t');
            Escape(text, key);
            text.Append('\t');
            Escape(text, Convert.ToString(value, CultureInfo.InvariantCulture)!);
            text.Append('\n');
        }
        byte[] body = Encoding.UTF8.GetBytes(text.ToString());
        return [.. body, .. Encoding.ASCII.GetBytes($"sum\t{Sum(body)}\n")];
    }

    internal static Dictionary<string, object> Parse(byte[] bytes)
    {
        int end = bytes.AsSpan().LastIndexOf("sum\t"u8);
        if (end < 0) throw new FormatException("it is cut off");
        string sum = Encoding.UTF8.GetString(bytes.AsSpan(end + "sum\t".Length)).TrimEnd();
        if (sum != Sum(bytes.AsSpan(0, end)) && sum != Digest(bytes.AsSpan(0, end))) throw new FormatException("its checksum is wrong");

        var values = new Dictionary<string, object>();
        foreach (string line in Encoding.UTF8.GetString(bytes, 0, end).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // The checksum is right, so this is no damage: somebody else wrote the line, and the player's other entries are good.
            if (TryParse(line.Split('\t'), out string key, out object value)) values[key] = value;
            else Log.Warn($"The settings' line '{line}' can't be read and is left out");
        }
        return values;
    }

    private static bool TryParse(string[] cells, out string key, out object value)
    {
        (key, value) = ("", "");
        if (cells.Length != 3) return false;
        (key, value) = (Unescape(cells[1]), Unescape(cells[2]));
        switch (cells[0])
        {
            case "int":
                bool isWhole = int.TryParse((string)value, CultureInfo.InvariantCulture, out int whole);
                value = whole;
                return isWhole;
            case "real":
                bool isReal = float.TryParse((string)value, CultureInfo.InvariantCulture, out float real);
                value = real;
                return isReal;
            default:
                return true;
        }
    }

    /// <summary>
    /// A CRC detects damage, not tampering. A cryptographic hash would slow the start by loading the system's crypto library.
    /// </summary>
    private static string Sum(ReadOnlySpan<byte> body)
    {
        uint sum = uint.MaxValue;
        foreach (byte value in body) sum = BitOperations.Crc32C(sum, value);
        return sum.ToString("X8");
    }

    /// <summary>The checksum that files of early versions end with; still accepted when reading.</summary>
    private static string Digest(ReadOnlySpan<byte> body) => Convert.ToHexString(SHA256.HashData(body));

    /// <summary>Surrogates are escaped too, because a lone one would not survive UTF-8 encoding.</summary>
    private static void Escape(StringBuilder text, string value)
    {
        foreach (char unit in value)
            if (unit < ' ' || unit == '\\' || char.IsSurrogate(unit)) text.Append('\\').Append(((int)unit).ToString("x4"));
            else text.Append(unit);
    }

    private static string Unescape(string value)
    {
        if (!value.Contains('\\')) return value;
        var text = new StringBuilder(value.Length);
        for (int i = 0; i < value.Length; i++)
        {
            if (value[i] == '\\' && i + 4 < value.Length
                && ushort.TryParse(value.AsSpan(i + 1, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort unit))
            {
                text.Append((char)unit);
                i += 4;
            }
            else text.Append(value[i]);
        }
        return text.ToString();
    }
}
