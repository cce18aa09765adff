namespace Sorvik.Game;

/// <summary>What a new chapter brings: an amount for each kind of item.</summary>
public sealed class LevelUpReward : Dictionary<eItemID, int>
{
    /// <summary>Takes all amounts over. A kind that it has already is an error of the caller.</summary>
    public void Convert(IReadOnlyDictionary<eItemID, int> amounts)
    {
        foreach (var (item, amount) in amounts) Add(item, amount);
    }
}

/// <summary>So many of one item, where a whole <see cref="DReward"/> is too much.</summary>
public sealed record Reward(eItemID rewardType, int rewardCount, int specialID);
