namespace Sorvik.Balance;

/// <summary>From a value as it comes to the value at the very end of its upgrades.</summary>
public readonly record struct Span(int From, int To)
{
    public static implicit operator Span((int From, int To) pair) => new(pair.From, pair.To);
}

/// <summary>
/// The upgrade rows of a car or a weapon: two values, three evolve levels, five steps in each, then the price of the next level.
/// Values rise in equal steps; prices climb faster.
/// </summary>
internal static class UpgradeRows
{
    private const int Levels = 3, Steps = 5;

    // Tokens that an upgrade takes besides cash, by evolve level and step: bronze at first, silver for the last ones.
    private static readonly (int Bronze, int Silver)[,] tokens =
    {
        { (0, 0), (1, 0), (2, 0), (3, 0), (4, 0) },
        { (4, 0), (5, 0), (6, 0), (8, 0), (10, 0) },
        { (0, 1), (0, 1), (0, 2), (0, 2), (0, 3) },
    };

    // For an evolve level: bronze only, or a player could melt down the tokens that are meant for the next chapter's car.
    private static readonly int[] evolveTokens = [6, 15];

    public static void Write(TableText table, object thing, Span cash, (char Letter, Span Value) first, (char Letter, Span Value) second)
    {
        int id = (int)thing;
        table.Gap().Note($"{thing}");
        foreach (var (letter, value) in new[] { first, second }) table.Row(id, $"{letter}0", "0#0#0#0", value.From, 0);
        for (int level = 0; level < Levels; level++)
        {
            foreach (var (letter, value) in new[] { first, second })
                for (int step = 0; step < Steps; step++)
                {
                    double done = (level * Steps + step + 1) / (double)(Levels * Steps);
                    var (bronze, silver) = tokens[level, step];
                    table.Row(id, $"{letter}{level + 1}_{step + 1}", Price(cash, level * Steps + step), bronze, silver, 0,
                        Math.Round(Nice.Mix(value.From, value.To, done)), 0);
                }
            bool isLast = level == Levels - 1;
            table.Row(id, $"E{level + 1}", isLast ? 0 : Price(cash, (level + 1) * Steps), isLast ? 0 : evolveTokens[level], "0#0#0#0");
        }
    }

    /// <summary>The first upgrade is a bargain, so that a new car or weapon is upgraded at once.</summary>
    private static int Price(Span cash, int step) =>
        step == 0 ? cash.From / 4 : Nice.To(Nice.Climb(cash.From, cash.To, step / (Levels * Steps - 1.0)), 100);
}
