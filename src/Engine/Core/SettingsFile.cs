using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace Sorvik.Engine;

/// <summary>
/// The file behind <see cref="Settings"/>: one entry per line (kind, key, value), then a checksum. A write goes to a new file that replaces
/// the current one only when complete, and the old one is kept as a backup, so that one of the two is readable after any crash.
/// </summary>
internal sealed class SettingsFile(string folder)
{
    private readonly string present = Path.Combine(folder, "settings.txt");
    private readonly string good = Path.Combine(folder, "settings-previous.txt");
    private readonly string next = Path.Combine(folder, "settings-new.txt");

    /// <summary>Set when an unreadable file can't be moved aside either, and so must not be overwritten.</summary>
    private bool locked;

    /// <summary>Set by the thread that writes, read by the main thread.</summary>
    private volatile bool lastWriteFailed;

    public bool IsFailing => locked || lastWriteFailed;

    public Dictionary<string, object> Read() => Read(present) ?? Read(good) ?? [];

    /// <summary>Null when the file is missing or damaged; a damaged file is moved aside.</summary>
    private Dictionary<string, object>? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            return Parse(File.ReadAllBytes(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            SetAside(path, error.Message);
            return null;
        }
    }

    private void SetAside(string path, string why)
    {
        int number = 1;
        string aside;
        while (File.Exists(aside = Path.ChangeExtension(path, $"damaged-{number}.txt"))) number++;
        try
        {
            File.Move(path, aside);
            Log.Error($"{path} can't be read ({why}). It is kept as {Path.GetFileName(aside)}; the last good copy is used");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            locked = true;
            Log.Error($"{path} can't be read ({why}) nor set aside ({error.Message}): nothing is saved this time");
        }
    }

    public void Write(KeyValuePair<string, object>[] entries)
    {
        if (locked) return;
        try
        {
            using (var file = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(Format(entries));
                file.Flush(flushToDisk: true);
            }
            if (File.Exists(present)) File.Move(present, good, overwrite: true);
            File.Move(next, present);
            lastWriteFailed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Logged only once, because every later save retries.
            if (!lastWriteFailed) Log.Error($"The settings could not be saved to {folder}: {error.Message}");
            lastWriteFailed = true;
        }
    }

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
            string[] cells = line.Split('\t');
            if (cells.Length != 3) throw new FormatException($"'{line}' is no entry");
            string value = Unescape(cells[2]);
            values[Unescape(cells[1])] = cells[0] switch
            {
                "int" => int.Parse(value, CultureInfo.InvariantCulture),
                "real" => float.Parse(value, CultureInfo.InvariantCulture),
                _ => value,
            };
        }
        return values;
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
            if (value[i] != '\\') text.Append(value[i]);
            else
            {
                text.Append((char)ushort.Parse(value.AsSpan(i + 1, 4), NumberStyles.HexNumber, CultureInfo.InvariantCulture));
                i += 4;
            }
        }
        return text.ToString();
    }
}
