using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Writes figures that change while somebody drives. They read like those of <see cref="Util"/>, but no string is made for them.
/// </summary>
public static class RunningFigures
{
    private const int Longest = 48;

    /// <summary>An amount with its thousands apart, after a sign such as "+" or "x" and before a unit.</summary>
    public static void SetNumber(this Label? label, int amount, string before = "", string after = "")
    {
        Span<char> text = stackalloc char[Longest];
        text.TryWrite($"{before}{amount:N0}{after}", out int length);
        label.SetText(text[..length]);
    }

    /// <summary>One decimal when there is a fraction, none otherwise.</summary>
    public static void SetNumber(this Label? label, float value)
    {
        Span<char> text = stackalloc char[Longest];
        value.TryFormat(text, out int length, FormatOf(value));
        label.SetText(text[..length]);
    }

    /// <summary>Metres as kilometres with two decimals, cut and not rounded.</summary>
    public static void SetDistance(this Label? label, int metres, string after = "")
    {
        Span<char> text = stackalloc char[Longest];
        metres = Math.Max(metres, 0);
        text.TryWrite($"{metres / 1000},{metres % 1000 / 10:00}{after}", out int length);
        label.SetText(text[..length]);
    }

    /// <summary>Puts a number in the place of {0} and returns the length of the text; there must be room for both.</summary>
    public static int Fill(string pattern, float value, Span<char> text)
    {
        int place = pattern.IndexOf("{0}", StringComparison.Ordinal);
        if (place < 0)
        {
            pattern.CopyTo(text);
            return pattern.Length;
        }
        pattern.AsSpan(0, place).CopyTo(text);
        value.TryFormat(text[place..], out int digits, FormatOf(value));
        var rest = pattern.AsSpan(place + 3);
        rest.CopyTo(text[(place + digits)..]);
        return place + digits + rest.Length;
    }

    internal static string FormatOf(float value) => value == MathF.Truncate(value) ? "F0" : "F1";
}
