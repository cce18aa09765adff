using Sorvik.Engine;

namespace Sorvik.Game;

// Quest progress that follows from the profile's state, so that a quest that starts late counts earlier achievements.
public static partial class User
{
    private static readonly Mission.eType[] placings =
        [Mission.eType.EnduranceTop10, Mission.eType.EnduranceTop5, Mission.eType.EnduranceTop3];

    /// <summary>
    /// Rewards of quests that were completed, but not claimed before their time was over. The hub pays and shows them; null for none.
    /// </summary>
    public static DReward? KeptReward { get; private set; }

    public static void KeepReward(DReward earned)
    {
        KeptReward = (KeptReward ?? new DReward()) + earned;
        needToSaveUserData = true;
    }

    private static IEnumerator<Wait> PayKeptReward(GUI_2D screens)
    {
        var paid = KeptReward;
        KeptReward = null;
        paid?.ReplaceOwnedItemsWithTokenRequirement();
        return PayAndShow(paid, screens, Localization.Translate("QUEST COMPLETED!"));
    }

    /// <summary>
    /// Reports stages, owned cars, weapons, upgrades and parts, arena ranks and league places to the quests, and to the one achievement for
    /// what runs out. Safe to call repeatedly.
    /// </summary>
    public static void UpdateQuests()
    {
        Set(Mission.eType.CompleteStoryLevelTier1, ActualMissionLevel[eTier.tier1] - 1);
        Set(Mission.eType.CompleteStoryLevelTier2, ActualMissionLevel[eTier.tier2] - 1);
        Set(Mission.eType.CompleteStoryLevelTier3, ActualMissionLevel[eTier.tier3] - 1);
        Set(Mission.eType.CompleteStoryLevelTier4, ActualMissionLevel[eTier.tier4] - 1);

        // The first car is a present.
        QuestSystem.CountOwned(Mission.eType.BuyCar, _vehicles.Count - 1);
        CountWeapons(eWeaponCollection.rifle, Mission.eType.BuyWeaponRifle, Mission.eType.EvolveRifle);
        CountWeapons(eWeaponCollection.shotgun, Mission.eType.BuyWeaponShotgun, Mission.eType.EvolveShotgun);
        CountWeapons(eWeaponCollection.minigun, Mission.eType.BuyWeaponMinigun, Mission.eType.EvolveMinigun);
        QuestSystem.CountOwned(Mission.eType.UpgradeCar, _vehicles.Values.Sum(static car => car.UpgradeCount));
        QuestSystem.CountOwned(Mission.eType.UpgradeWeapon, _weapons.Values.Sum(static weapon => weapon.UpgradeCount));
        // A car's stock parts are free, so the table doesn't have them.
        int parts = _vehicles.Sum(static car => car.Value.ownedPartList.Count(part => GameDatas.GetPartData(car.Key, part) != null));
        QuestSystem.CountOwned(Mission.eType.BuyPart, parts);
        AchievementSystem.SetFamilyMax(eAchievement.BuyCustomParts_Level1, parts);
        CountRank(3, Mission.eType.ReachSilver);
        CountRank(4, Mission.eType.ReachGold);
        CountRank(5, Mission.eType.ReachDiamond);

        foreach (var level in MissionSystem.MissionLevels)
        {
            if (level.LevelMode != GameMode.eLevelMode.endurance) continue;
            if (EnduranceManager.Instance.GetMyRank(level.levelID) is not { } me) continue;
            CountPlacing(level.levelID, me.rank);
            // A place that was counted before a guide quest began still stands.
            foreach (var bracket in placings[..BracketsOf(me.rank)]) QuestSystem.CountOwned(bracket, 1);
        }

        static void Set(Mission.eType type, int value) => QuestSystem.OnEvent(type, value, additive: false);

        static void CountRank(int rank, Mission.eType reached) =>
            QuestSystem.CountOwned(reached, _pvpSaveDatas.Values.Any(record => record.MaxRank >= rank) ? 1 : 0);

        static void CountWeapons(eWeaponCollection family, Mission.eType bought, Mission.eType evolved)
        {
            var owned = _weapons.Values.Where(weapon => WeaponDatas.GetDatas(weapon.partType)?.collection == family).ToList();
            QuestSystem.CountOwned(bought, owned.Count);
            QuestSystem.CountOwned(evolved, owned.Sum(static weapon => weapon.evolveLevel));
        }
    }

    /// <summary>
    /// Reports a league place to the Top 10, Top 5 and Top 3 quests. A new run always counts. Otherwise each bracket counts once a day for
    /// each stage, so that reopening a ranking adds nothing.
    /// </summary>
    public static void CountPlacing(int levelID, int rank, bool isNewRun = false)
    {
        string key = $"lpl_{levelID}";
        int today = DateOnly.FromDateTime(ServerNow).DayNumber * 4; // leaves room for the brackets counted: 0 to 3
        int counted = !isNewRun && Settings.GetInt(key) - today is >= 0 and <= 3 and var known ? known : 0;
        int reached = BracketsOf(rank);
        if (reached <= counted) return;
        Settings.Set(key, today + reached);
        foreach (var bracket in placings[counted..reached]) QuestSystem.OnEvent(bracket, 1, additive: true);
    }

    /// <summary>How many of <see cref="placings"/> a place is in.</summary>
    private static int BracketsOf(int rank) => rank <= 3 ? 3 : rank <= 5 ? 2 : rank <= 10 ? 1 : 0;

    /// <summary>The server's time, or the device's until the server has sent one.</summary>
    private static DateTime ServerNow =>
        ServerCommunication.Instance.GetServerTime() is var time && time > DateTime.MinValue ? time : Clock.Now;
}
