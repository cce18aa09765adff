namespace Sorvik.Game;

/// <summary>One of the three levels of an achievement, with the player's progress.</summary>
public sealed class GameAchievement(int index, eAchievement type, string title, string desc, float maxValue)
{
    public const int Levels = 3;

    /// <summary>The level: 0, 1 or 2.</summary>
    public readonly int index = index;
    public readonly eAchievement type = type;

    /// <summary>Text keys. The description has a {0} for the target.</summary>
    public readonly string title = title, desc = desc;

    public readonly float maxValue = maxValue;

    /// <summary>May exceed the target.</summary>
    public float currentValue;
    public bool isRewardClaimed;

    /// <summary>The number of lit stars in the list while this level is in progress.</summary>
    public int level => index;

    /// <summary>The previous level, which must be claimed before this one counts.</summary>
    public eAchievement requiredAchievement => index == 0 ? eAchievement.None : type - 1;

    public string Title => Localization.Localize(title);
    public string Desc => Localization.Localize(desc, Util.FormatCash((int)maxValue));
    public float progess => currentValue / maxValue;
    public bool IsCompleted => maxValue <= currentValue;

    /// <summary>The list sorts by this, highest first: claimable levels, then the most advanced, finished families last.</summary>
    public float GetSortValue()
    {
        if (IsCompleted && isRewardClaimed) return -1000;
        // The type only decides between achievements with the same progress.
        return progess * 100_000 + (100 - (int)type);
    }

    public DReward GetReward()
    {
        ReadOnlySpan<int> gold =
            [GameDatas.ACHIEVEMENT_REWARD_GOLD_1, GameDatas.ACHIEVEMENT_REWARD_GOLD_2, GameDatas.ACHIEVEMENT_REWARD_GOLD_3];
        var reward = new DReward();
        if (index is >= 0 and < Levels) reward.AddItem(new DItem(eItemID.gold, 0), gold[index]);
        return reward;
    }
}
