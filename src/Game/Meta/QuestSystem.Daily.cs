using Sorvik.Engine;

namespace Sorvik.Game;

public static partial class QuestSystem
{
    /// <summary>
    /// The daily quests picked for today. The same table gives the same pick on every machine on the same day, except for quests that a
    /// player can't do.
    /// </summary>
    public static List<Quest> GetDailyQuests()
    {
        int today = Settings.GetInt(PickSetting, Settings.GetInt(LastDaySetting) % 10000);
        if (lastSeed == today && dailyQuests.Count > 0) return dailyQuests;

        lastSeed = today;
        var pick = quests.OfType<QuestDaily>().ToList();
        foreach (var quest in pick) quest.isActive = false;

        new Rng(today).Shuffle(pick);
        // Those that were begun today come first: one that a purchase or a new table has brought since must not take their place.
        pick = [.. pick.OrderByDescending(static quest => quest.CurrentValue > 0)];
        for (int i = 0; i < pick.Count; i++) RemoveQuestType(pick[i], pick);
        dailyQuests =
            [.. pick.Where(static quest => quest.IsCompleted() || CanBeDone(quest)).Take((int)GameDatas.QUEST_DAILY_NUMBER)];
        foreach (var quest in dailyQuests.OfType<QuestDaily>()) quest.isActive = true;
        return dailyQuests;
    }

    /// <summary>
    /// False if the player has nothing left to do it with: no stage, no upgrade or no part. Such a quest would also block the day's grand
    /// prize.
    /// </summary>
    private static bool CanBeDone(Quest quest) => quest.MissionType switch
    {
        Mission.eType.CompleteStoryMission => !User.HasFinishedStory,
        Mission.eType.UpgradeCar => VehicleDatas.datas.Exists(static car => car.HasUpgradesLeft()),
        Mission.eType.UpgradeWeapon => WeaponDatas.datas.Exists(static weapon => weapon.HasUpgradesLeft()),
        Mission.eType.BuyPart => GameDatas.partdatas.Exists(static part =>
            part.isAvailable && User.HasVehicle(part.vehicleID) && !User.HasPart(part.vehicleID, part.partType)),
        _ => true,
    };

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
