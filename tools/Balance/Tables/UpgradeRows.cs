namespace Sorvik.Balance;

/// <summary>A value before any upgrade and after the last one.</summary>
public readonly record struct Span(int From, int To)
{
    public static implicit operator Span((int From, int To) pair) => new(pair.From, pair.To);
}

/// <summary>The price of upgrades: cash for the second one, and a factor for the usual tokens.</summary>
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

    /// <summary>How much more cash each step costs than the one before.</summary>
    private const double Growth = 1.25;

    // The tokens for each upgrade by evolve level and step, in bronze; better cars and weapons take a multiple.
    private static readonly int[,] tokens = { { 0, 1, 2, 3, 4 }, { 4, 5, 6, 8, 10 }, { 15, 20, 25, 30, 40 } };

    // Evolving costs the tokens that cars and weapons are bought with, but only bronze ones: silver and gold are needed for the next
    // chapter's car.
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

    /// <summary>The first upgrade is cheap, so that players upgrade a new car or weapon at once.</summary>
    private static int Price(UpgradeCost cost, int step) =>
        Nice.To(step == 0 ? cost.Cash / 5.0 : cost.Cash * Math.Pow(Growth, step - 1), 100);
}
