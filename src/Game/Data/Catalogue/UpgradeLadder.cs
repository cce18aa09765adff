namespace Sorvik.Game;

/// <summary>
/// The upgrades of one value of a vehicle or a weapon, by evolve level: what each costs, how long it takes and what the value then is
/// (the whole value, not the gain). Entry 0 stands for "not upgraded", so entry 1 belongs to upgrade level 1.
/// </summary>
public sealed class UpgradeLadder
{
    private static readonly List<ItemRequirement> noPrices = [new()];
    private static readonly List<float> noNumbers = [0];

    public readonly Dictionary<int, List<ItemRequirement>> prices = [];
    public readonly Dictionary<int, List<float>> values = [], times = [];

    /// <summary>The evolve level that was begun last.</summary>
    private int last;

    /// <summary>Takes an upgrade row. Its key names the evolve level, counted from 1: "F2_3" and "F2" are both evolve level 1.</summary>
    public void Add(BalanceRow row, bool withCash, bool withTime, eItemID bronze)
    {
        string level = row[1].Split('_')[0];
        if (level == "" || !int.TryParse(level.AsSpan(1), out int counted))
        {
            row.Report($"'{row[1]}' names no evolve level; row left out");
            return;
        }
        int evolveLevel = counted - 1;
        if (!Has(evolveLevel))
        {
            last = evolveLevel;
            (prices[last], values[last], times[last]) = ([new()], [0], [0]);
        }
        prices[evolveLevel].Add(ItemRequirement.Read(row, 2, withCash, bronze));
        values[evolveLevel].Add(row.Float(6));
        times[evolveLevel].Add(withTime ? row.Float(7) : 0);
    }

    public bool Has(int evolveLevel) => values.ContainsKey(evolveLevel);

    public IReadOnlyList<float> Values(int evolveLevel) => values.GetValueOrDefault(evolveLevel, noNumbers);

    public IReadOnlyList<float> Times(int evolveLevel) => times.GetValueOrDefault(evolveLevel, noNumbers);

    public IReadOnlyList<ItemRequirement> Prices(int evolveLevel) => prices.GetValueOrDefault(evolveLevel, noPrices);

    /// <summary>The value at an upgrade level, 0 beyond the last. A fresh evolve level starts from the top of the one before it.</summary>
    public float Value(int evolveLevel, int level, float stock)
    {
        if (level == 0) return values.TryGetValue(evolveLevel - 1, out var before) ? before[^1] : stock;
        var steps = Values(evolveLevel);
        return (uint)level < steps.Count ? steps[level] : 0;
    }

    /// <summary>What the next upgrade costs; none at the top of the evolve level.</summary>
    public ItemRequirement? NextPrice(int evolveLevel, int level) => Prices(evolveLevel).ElementAtOrDefault(level + 1);

    /// <summary>The value at the very end of the ladder.</summary>
    public float Top => Values(last)[^1];
}
