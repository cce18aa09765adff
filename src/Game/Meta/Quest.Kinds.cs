using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Active once its parent is claimed, or at once if the table has no such parent.</summary>
public sealed class QuestTutorial(int ID, Quest.eType type, Mission.eType mission, int param, DReward reward, int parentID)
    : Quest(ID, type, mission, param, reward)
{
    public Quest? GetParentQuest() => QuestSystem.GetQuest(parentID);

    public override bool IsActive() => base.IsActive() && (GetParentQuest()?.IsClaimed() ?? true);
}

/// <summary>A daily quest, which counts only on the days for which it is picked.</summary>
public sealed class QuestDaily(int ID, Quest.eType type, Mission.eType mission, int param, DReward reward)
    : Quest(ID, type, mission, param, reward)
{
    /// <summary>True if the quest was picked for today.</summary>
    public bool isActive { get; set; }

    public override DReward Reward => base.Reward.GrownWithStory([eItemID.coin, .. bronzeTokens]);

    public override bool IsActive() => base.IsActive() && isActive;
}

/// <summary>Active strictly between its start and end dates.</summary>
public sealed class QuestLimitedTime(
    int ID, Quest.eType type, Mission.eType mission, int param, DReward reward, DateTime start, DateTime end)
    : Quest(ID, type, mission, param, reward)
{
    public DateTime StartDate => start;
    public DateTime EndDate => end;

    public bool HasEnded => end <= Clock.Now;

    public override bool IsInTime() => start < Clock.Now && !HasEnded;

    public override bool IsActive() => base.IsActive() && IsInTime();
}
