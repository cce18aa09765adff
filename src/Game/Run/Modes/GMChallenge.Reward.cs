namespace Sorvik.Game;

public sealed partial class GMChallenge
{
    /// <summary>
    /// Pays and reports a run. Returns the reward to show, or null without a star. The skulls in it were already paid at the goal.
    /// </summary>
    public DReward? Pay(int stars)
    {
        if (stars < 1) return null;
        var reward = GetReward(stars);
        User.AddReward(reward, true);
        reward.AddItem(new DItem(eItemID.bounty_skull_1, 0), stars);
        QuestSystem.OnEvent(Mission.eType.WinChallenge, 1, additive: true);
        QuestSystem.OnEvent(Mission.eType.CompleteChallenge, 1, additive: true);
        if (stars >= 2) QuestSystem.OnEvent(Mission.eType.WinChallenge2Stars, 1, additive: true);
        if (stars >= 3) QuestSystem.OnEvent(Mission.eType.WinChallenge3Stars, 1, additive: true);
        PluginManager.analytics?.TrackEvent(eEvent.ChallengeComplete, new() { ["Stars"] = stars.ToString() }, false);
        return reward;
    }
}
