namespace Sorvik.Game;

/// <summary>
/// A place that scavengers are sent to. Nobody drives there: a timer of the profile runs, and when it is collected the expedition has
/// brought the contents of a loot box, or nothing.
/// </summary>
/// <param name="rewardMysteryID">The loot box.</param>
/// <param name="exploreTime">Seconds.</param>
/// <param name="chance">Percent.</param>
public sealed partial class GMExplore(int levelID, int rewardMysteryID, float exploreTime, float chance)
    : GameMode(eLevelMode.explore, eTier.gm_explore, levelID)
{
    public int RewardMysteryID => rewardMysteryID;
    public float ExploreTime => exploreTime;
    public float Chance => chance;

    /// <summary>Percent, with what the VIP level adds.</summary>
    public int GetChance() => Math.Clamp(Nearest(Chance + VIPChance), 0, 100);

    public int GetBaseChance() => Nearest(Chance);

    public int GetVIPChance() => Nearest(VIPChance);

    private static float VIPChance => (VIPSystem.Instance.ExplorerSuccessChance - 1) * 100;

    /// <summary>Whole seconds, shortened by the VIP level: a fraction less would read "11m 59s".</summary>
    public float GetExploreTime() => MathF.Round(ExploreTime * (2 - VIPSystem.Instance.ExplorerMissionTimeBonus));

    /// <summary>Draws from the loot box; each call gives a new draw.</summary>
    public override DReward? GetReward() => GameDatas.GetMysteryBoxData(RewardMysteryID)?.GetRandomReward(perItemID: true);

    private static int Nearest(float value) => (int)MathF.Round(value);
}
