namespace Sorvik.Game;

/// <summary>What a new chapter brings: an amount for each kind of item.</summary>
public sealed class LevelUpReward : Dictionary<eItemID, int>
{
    /// <summary>Adds all amounts. Throws if a kind is already present.</summary>
    public void Convert(IReadOnlyDictionary<eItemID, int> amounts)
    {
        foreach (var (item, amount) in amounts) Add(item, amount);
    }
}

/// <summary>An amount of a single item.</summary>
public sealed record Reward(eItemID rewardType, int rewardCount, int specialID);
