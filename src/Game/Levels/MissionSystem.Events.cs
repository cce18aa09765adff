namespace Sorvik.Game;

// What happens on the road goes to the quests, then to the missions, then to the mode. Some twenty events come in every frame.
public static partial class MissionSystem
{
    /// <param name="distance">Metres past the start zone.</param>
    public readonly record struct IngameParams(float distance, bool inBeastMode);

    public static IngameParams ingameParams;

    /// <summary>Off between runs: then nobody is told anything, not even the quests.</summary>
    public static bool eventEnabled;

    /// <summary>Missions finished in this run. What they bring is paid when the run is settled: an abandoned one undoes them.</summary>
    private static int unpaidMissions;

    private static readonly bool[] toldFailed = new bool[GameMode.MissionSlots];

    /// <param name="param">Below 0 it breaks the missions that count it.</param>
    /// <param name="isAddition">Adds to their progress, or replaces it.</param>
    /// <param name="checkDistanceReach">
    /// A confirmation that nothing was broken: it counts once, and only when the mission's part of the road has been driven.
    /// </param>
    public static void OnEvent(Mission.eType type, float param, bool isAddition = true, bool checkDistanceReach = false)
    {
        if (!eventEnabled) return;
        QuestSystem.OnEvent(type, param, additive: true);

        if (GameLogic.Instance is not { State: >= GameLogic.eState.inprogress } run) return;
        if (run.gameMode is not { } entry)
        {
            Logger.Log("No mission found..");
            return;
        }
        switch (entry.LevelMode)
        {
            // A stage that is driven again counts nothing.
            case GameMode.eLevelMode.level when entry.levelID != User.ActualMissionLevel.GetValueOrDefault(entry.tier):
                return;
            case GameMode.eLevelMode.pvp:
                ((GMPvP)entry).mission?.OnEvent(type, param);
                return;
        }
        for (int i = 0; i < entry.missions.Count; i++)
            if (entry.missions[i].type == type) Count(run, entry, i, param, isAddition, checkDistanceReach);
        entry.OnEvent(type, param, isAddition);
    }

    private static void Count(GameLogic run, GameMode entry, int i, float param, bool isAddition, bool isConfirmation)
    {
        if (entry.checkedNegativeMissions[i] || entry.IsMissionFinished(i)) return;
        if (entry.missions[i].Counts(ingameParams, isConfirmation))
        {
            if (param >= 0) entry.missionParams[i] = isAddition ? entry.missionParams[i] + param : param;
            if (param < 0 || isConfirmation) entry.checkedNegativeMissions[i] = true;
        }
        if (entry.IsMissionFinished(i)) OnMissionFinished(run, entry, i);
        else if (entry.IsMissionFailed(i) && !toldFailed[i])
        {
            toldFailed[i] = true;
            run.SetupZombieMarkersForMissions(null);
        }
    }

    private static void OnMissionFinished(GameLogic run, GameMode entry, int i)
    {
        bool isChallenge = entry.LevelMode == GameMode.eLevelMode.challenge;
        if (!isChallenge)
        {
            run.hud?.AddCompletedMission(entry.missions[i].GetDescription(entry));
            unpaidMissions++;
        }
        run.SetupZombieMarkersForMissions(null);
        Track(eEvent.MissionCompleted, ("MissionID", i.ToString()));
    }

    /// <summary>Gives what the finished missions bring. Quitting does it too: they stay finished.</summary>
    internal static void PayMissions()
    {
        if (unpaidMissions == 0 || Selected is not { } entry) return;
        entry.AddSkull(eItemID.bounty_skull_1, unpaidMissions);
        if (entry.LevelMode == GameMode.eLevelMode.level)
            QuestSystem.OnEvent(Mission.eType.CompleteStoryMission, unpaidMissions, additive: true);
        unpaidMissions = 0;
    }

    private static void Track(eEvent happened, params (string Name, object Value)[] more)
    {
        var values = new Dictionary<string, object> { ["LevelID"] = User.LastSelectedLevelId, ["Tier"] = (int)User.LastSelectedTier };
        foreach (var (name, value) in more) values[name] = value;
        PluginManager.analytics?.TrackEvent(happened, values, timed: false);
    }
}
