using Sorvik.Engine;

namespace Sorvik.Game;

// Quests also count what the player has long had: a quest that opens late takes it into account.
public static partial class User
{
    /// <summary>Tells the quests how things stand. Called whenever that may have changed, and again as often as one likes.</summary>
    public static void UpdateQuests()
    {
        Set(Mission.eType.CompleteStoryLevelTier1, ActualMissionLevel[eTier.tier1] - 1);
        Set(Mission.eType.CompleteStoryLevelTier2, ActualMissionLevel[eTier.tier2] - 1);
        Set(Mission.eType.CompleteStoryLevelTier3, ActualMissionLevel[eTier.tier3] - 1);
        Set(Mission.eType.CompleteStoryLevelTier4, ActualMissionLevel[eTier.tier4] - 1);

        TellOwned(Mission.eType.BuyWeaponMinigun);
        TellOwned(Mission.eType.BuyWeaponRifle);
        TellOwned(Mission.eType.BuyWeaponShotgun);

        foreach (var level in MissionSystem.MissionLevels)
        {
            if (level.LevelMode != GameMode.eLevelMode.endurance) continue;
            if (EnduranceManager.Instance.GetRanks(level.levelID)?.Find(row => row.isMe) is { } me) CountPlacing(level.levelID, me.rank);
        }

        static void Set(Mission.eType type, int value) => QuestSystem.OnEvent(type, value, additive: false);

        static void TellOwned(Mission.eType purchase)
        {
            int owned = _weapons.Keys.Count(weapon => PurchaseEvent(weapon) == purchase);
            if (owned > 0) Set(purchase, owned);
        }
    }

    /// <summary>
    /// Counts a place in a league for the quests. Each run counts once. Without a new run, a bracket counts only if it has not been
    /// counted on that stage today, so that looking at the same ranking again counts nothing.
    /// </summary>
    public static void CountPlacing(int levelID, int rank, bool isNewRun = false)
    {
        string key = $"lpl_{levelID}";
        int today = DateOnly.FromDateTime(ServerNow).DayNumber * 4; // leaves room for the brackets counted: 0 to 3
        int counted = isNewRun ? 0 : Math.Max(Settings.GetInt(key) - today, 0);
        int reached = rank <= 3 ? 3 : rank <= 5 ? 2 : rank <= 10 ? 1 : 0;
        if (reached <= counted) return;
        Settings.Set(key, today + reached);
        ReadOnlySpan<Mission.eType> brackets = [Mission.eType.EnduranceTop10, Mission.eType.EnduranceTop5, Mission.eType.EnduranceTop3];
        foreach (var bracket in brackets[counted..reached]) QuestSystem.OnEvent(bracket, 1, additive: true);
    }

    /// <summary>The server's date and time, or the device's while the server has told none.</summary>
    private static DateTime ServerNow =>
        ServerCommunication.Instance.GetServerTime() is var time && time > DateTime.MinValue ? time : Clock.Now;
}
