using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Formats numbers that change during a run like <see cref="Util"/> does, but without allocations:
/// it creates no string, and avoids the boxing that string interpolation does in code that is not optimised yet.
/// </summary>
public ref struct RunningFigures(Span<char> room)
{
    private readonly Span<char> room = room;
    private int length;

    public readonly ReadOnlySpan<char> Text => room[..length];

    public void Add(ReadOnlySpan<char> text)
    {
        text.CopyTo(room[length..]);
        length += text.Length;
    }

    /// <summary>With separators between thousands.</summary>
    public void Add(int amount)
    {
        amount.TryFormat(room[length..], out int digits, "N0", Localization.Numbers);
        length += digits;
    }

    /// <summary>One decimal when there is a fraction, none otherwise.</summary>
    public void Add(float value)
    {
        value.TryFormat(room[length..], out int digits, value == MathF.Truncate(value) ? "F0" : "F1", Localization.Numbers);
        length += digits;
    }

    public void AddUnit(string unit)
    {
        Add(Util.SpaceBefore(unit));
        Add(unit);
    }

    /// <summary>Metres as kilometres with two decimals, cut and not rounded.</summary>
    public void AddDistance(int metres)
    {
        metres = Math.Max(metres, 0);
        Add(metres / 1000);
        Add(Localization.Numbers.NumberDecimalSeparator);
        if (metres % 1000 < 100) Add(Util.ZERO);
        Add(metres % 1000 / 10);
    }
}

/// <summary>Sets a label to a number without allocating.</summary>
public static class FigureLabels
{
    private const int Longest = 48;

    /// <summary>An amount after a sign such as "+" or "x", or before a unit.</summary>
    public static void SetNumber(this Label? label, int amount, string before = "", string after = "")
    {
        var text = new RunningFigures(stackalloc char[Longest]);
        text.Add(before);
        text.Add(amount);
        text.Add(after);
        label.SetText(text.Text);
    }

    public static void SetNumber(this Label? label, float value)
    {
        var text = new RunningFigures(stackalloc char[Longest]);
        text.Add(value);
        label.SetText(text.Text);
    }

    public static void SetDistance(this Label? label, int metres, bool withUnit = false)
    {
        var text = new RunningFigures(stackalloc char[Longest]);
        text.AddDistance(metres);
        if (withUnit) text.AddUnit(Localization.Translate("km"));
        label.SetText(text.Text);
    }
}
