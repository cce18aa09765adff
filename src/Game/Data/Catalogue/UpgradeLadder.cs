namespace Sorvik.Game;

/// <summary>
/// One column of the upgrades of a vehicle or a weapon (their prices, their times or the values they lead to), by evolve level.
/// Entry 0 of each evolve level stands for "not upgraded", so entry 1 belongs to upgrade level 1.
/// </summary>
public sealed class UpgradeLadder<T> where T : new()
{
    private static readonly List<T> empty = [new()];

    private readonly Dictionary<int, List<T>> steps = [];
    private List<T> last = empty;

    public IReadOnlyList<T> this[int evolveLevel] => steps.GetValueOrDefault(evolveLevel, empty);

    /// <summary>The last entry of the evolve level that was added last.</summary>
    public T Top => last[^1];

    public bool Has(int evolveLevel) => steps.ContainsKey(evolveLevel);

    public void Add(int evolveLevel, T step)
    {
        if (!Has(evolveLevel)) steps[evolveLevel] = last = [new()];
        steps[evolveLevel].Add(step);
    }
}

public static class UpgradeLadder
{
    /// <summary>
    /// The whole value (not the gain) at an upgrade level, 0 beyond the last. A fresh evolve level starts from the top of the one before.
    /// </summary>
    public static float Value(this UpgradeLadder<float> values, int evolveLevel, int level, float stock)
    {
        if (level == 0) return values.Has(evolveLevel - 1) ? values[evolveLevel - 1][^1] : stock;
        return values[evolveLevel].ElementAtOrDefault(level);
    }

    /// <summary>What the next upgrade costs; null at the top of the evolve level.</summary>
    public static ItemRequirement? NextPrice(this UpgradeLadder<ItemRequirement> prices, int evolveLevel, int level) =>
        prices[evolveLevel].ElementAtOrDefault(level + 1);

    /// <summary>
    /// Whether each upgrade leads to a value above 0, at an evolve level from 1 on, for a price that is not negative. Asked before a table
    /// is read: a broken one would cut down the player's upgrade levels, and the next good table would not bring them back.
    /// </summary>
    internal static bool AreSound(BalanceTable table)
    {
        if (table.SectionCount != 2) return true;
        foreach (var row in table.Rows(1, cellCount: 8))
        {
            // "F0" is the value of a new vehicle, but "F0_1" would be an upgrade below the first evolve level.
            bool isBelowFirst = row[1] is [_, '-', ..] or [_, '0', _, ..];
            bool isWorthless = !row[1].Contains('E') && row.Float(6) <= 0;
            if (!isBelowFirst && !isWorthless && Enumerable.Range(2, 6).All(cell => row.Float(cell) >= 0)) continue;
            row.Report("no upgrade; table refused");
            return false;
        }
        return true;
    }

    /// <summary>Takes an upgrade row. Its key names the evolve level, counted from 1: "F2_3" and "F2" are both evolve level 1.</summary>
    internal static void Read(
        BalanceRow row, bool withCash, bool withTime, eItemID bronze,
        UpgradeLadder<ItemRequirement> prices, UpgradeLadder<float> values, UpgradeLadder<float> times)
    {
        string level = row[1].Split('_')[0];
        if (level == "" || !int.TryParse(level.AsSpan(1), out int counted))
        {
            row.Report($"'{row[1]}' names no evolve level; row left out");
            return;
        }
        prices.Add(counted - 1, ItemRequirement.Read(row, 2, withCash, bronze));
        values.Add(counted - 1, row.Float(6));
        times.Add(counted - 1, withTime ? row.Float(7) : 0);
    }
}
