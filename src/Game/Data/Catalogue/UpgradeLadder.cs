namespace Sorvik.Game;

/// <summary>
/// The upgrades of one value of a vehicle or a weapon, by evolve level: what each costs, how long it takes and what the value then is
/// (the whole value, not the gain). Entry 0 stands for "not upgraded", so entry 1 belongs to upgrade level 1.
/// </summary>
public sealed class UpgradeLadder
{
    private static readonly Steps none = new();

    private readonly Dictionary<int, Steps> evolveLevels = [];
    private Steps last = none;

    /// <summary>Takes an upgrade row. Its key names the evolve level, counted from 1: "F2_3" and "F2" are both evolve level 1.</summary>
    public void Add(BalanceRow row, bool withCash, bool withTime, eItemID bronze)
    {
        string level = row[1].Split('_')[0];
        if (level == "" || !int.TryParse(level.AsSpan(1), out int evolveLevel))
        {
            row.Report($"'{row[1]}' names no evolve level; row left out");
            return;
        }
        if (!evolveLevels.TryGetValue(evolveLevel - 1, out var steps)) evolveLevels[evolveLevel - 1] = last = steps = new Steps();
        steps.Prices.Add(ItemRequirement.Read(row, 2, withCash, bronze));
        steps.Values.Add(row.Float(6));
        steps.Times.Add(withTime ? row.Float(7) : 0);
    }

    public bool Has(int evolveLevel) => evolveLevels.ContainsKey(evolveLevel);

    public IReadOnlyList<float> Values(int evolveLevel) => At(evolveLevel).Values;

    public IReadOnlyList<float> Times(int evolveLevel) => At(evolveLevel).Times;

    public IReadOnlyList<ItemRequirement> Prices(int evolveLevel) => At(evolveLevel).Prices;

    /// <summary>The value at an upgrade level, 0 beyond the last. A fresh evolve level starts from the top of the one before it.</summary>
    public float Value(int evolveLevel, int level, float stock)
    {
        if (level == 0) return evolveLevels.TryGetValue(evolveLevel - 1, out var before) ? before.Values[^1] : stock;
        var values = At(evolveLevel).Values;
        return (uint)level < values.Count ? values[level] : 0;
    }

    /// <summary>What the next upgrade costs; none at the top of the evolve level.</summary>
    public ItemRequirement? NextPrice(int evolveLevel, int level) => At(evolveLevel).Prices.ElementAtOrDefault(level + 1);

    /// <summary>The value at the very end of the ladder.</summary>
    public float Top => last.Values[^1];

    private Steps At(int evolveLevel) => evolveLevels.GetValueOrDefault(evolveLevel, none);

    private sealed class Steps
    {
        public readonly List<ItemRequirement> Prices = [new()];
        public readonly List<float> Values = [0];
        public readonly List<float> Times = [0];
    }
}
