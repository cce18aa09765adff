namespace Sorvik.Balance;

/// <summary>From a value as it comes to the value at the very end of its upgrades.</summary>
public readonly record struct Span(int From, int To)
{
    public static implicit operator Span((int From, int To) pair) => new(pair.From, pair.To);
}

/// <summary>What upgrades cost: the cash for the second one, and how many times the usual tokens each takes.</summary>
public readonly record struct UpgradeCost(int Cash, int Tokens)
{
    public static implicit operator UpgradeCost((int Cash, int Tokens) pair) => new(pair.Cash, pair.Tokens);
}

/// <summary>
/// The upgrade rows of a car or a weapon: two values, three evolve levels, five steps in each, then the price of the next level.
/// Values rise in equal steps; prices climb faster.
/// </summary>
internal static class UpgradeRows
{
    private const int Levels = 3, Steps = 5;

    /// <summary>Each step costs so much more cash than the one before.</summary>
    private const double Growth = 1.25;

    // What an upgrade takes in tokens besides cash, by evolve level and step. Better things take a multiple of it.
    private static readonly int[,] tokens = { { 0, 1, 2, 3, 4 }, { 4, 5, 6, 8, 10 }, { 15, 20, 25, 30, 40 } };

    // An evolve level takes the tokens that cars and weapons are bought with, and bronze ones only: a player could otherwise spend those
    // that are meant for the next chapter's car.
    private static readonly int[] evolveTokens = [6, 15];

    public static void Write(
        TableText table, object thing, UpgradeCost cost, (char Letter, Span Value) first, (char Letter, Span Value) second)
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
                    table.Row(id, $"{letter}{level + 1}_{step + 1}", Price(cost, level * Steps + step),
                        Tokens.Worth(tokens[level, step] * cost.Tokens), Math.Round(Nice.Mix(value.From, value.To, done)), 0);
                }
            bool isLast = level == Levels - 1;
            table.Row(id, $"E{level + 1}", isLast ? 0 : Price(cost, (level + 1) * Steps),
                isLast ? 0 : evolveTokens[level] * cost.Tokens, "0#0#0#0");
        }
    }

    /// <summary>The first upgrade is a bargain, so that a new car or weapon is upgraded at once.</summary>
    private static int Price(UpgradeCost cost, int step) =>
        Nice.To(step == 0 ? cost.Cash / 5.0 : cost.Cash * Math.Pow(Growth, step - 1), 100);
}
