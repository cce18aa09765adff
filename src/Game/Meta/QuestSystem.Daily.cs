using Sorvik.Engine;

namespace Sorvik.Game;

public static partial class QuestSystem
{
    /// <summary>The daily quests picked for today. The same table gives the same pick on every machine on the same day.</summary>
    public static List<Quest> GetDailyQuests()
    {
        int today = DayKey(Clock.Now);
        if (lastSeed == today && dailyQuests.Count > 0) return dailyQuests;

        lastSeed = today;
        var pick = quests.OfType<QuestDaily>().ToList();
        foreach (var quest in pick) quest.isActive = false;

        var random = new Rng(today);
        random.Shuffle(pick);
        for (int i = 0; i < pick.Count; i++) RemoveQuestType(pick[i], pick);
        while (pick.Count > GameDatas.QUEST_DAILY_NUMBER) pick.RemoveAt(random.Range(0, pick.Count));
        // After the last stage no mission is left for this quest, and it would also block the day's grand prize.
        if (User.HasFinishedStory) pick.RemoveAll(quest => quest.MissionType == Mission.eType.CompleteStoryMission && !quest.IsCompleted());

        foreach (var quest in pick) quest.isActive = true;
        dailyQuests = [.. pick];
        return dailyQuests;
    }

    /// <summary>Removes the other quests that count the same event, which would give two rewards for one goal.</summary>
    private static void RemoveQuestType(Quest NotRemove, List<QuestDaily> quests) =>
        quests.RemoveAll(quest => quest != NotRemove && quest.MissionType == NotRemove.MissionType);

    /// <summary>Discards today's pick; the next query makes a new one.</summary>
    private static void ResetDailyQuests() => dailyQuests = [];

    /// <summary>The last stage is won: a quest for story missions that is still open leaves today's pick. The others stay.</summary>
    public static void OnStoryFinished()
    {
        ResetDailyQuests();
        SetActiveQuests();
    }

    /// <summary>Reports that all of today's quests are complete, once nothing but the prize for that is left.</summary>
    internal static void CheckDoneForToday()
    {
        const Mission.eType prize = Mission.eType.CompleteEveryOtherDailyQuest;
        if (GetDailyQuests().TrueForAll(static quest => quest.IsCompleted() || quest.MissionType == prize)) OnEvent(prize, 1, true);
    }
}
