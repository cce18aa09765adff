namespace Sorvik.Game;

// Each event goes to the quests, then the missions, then the mode. About twenty arrive every frame, so this must not allocate.
public static partial class MissionSystem
{
    /// <param name="distance">Metres past the start zone.</param>
    public readonly record struct IngameParams(float distance, bool inBeastMode);

    public static IngameParams ingameParams;

    /// <summary>False between runs, when events are dropped before even the quests see them.</summary>
    public static bool eventEnabled;

    /// <summary>Missions finished in this run. Their skulls are paid when the run is settled, because abandoning it undoes them.</summary>
    private static int unpaidMissions;

    /// <summary>
    /// Stored together with the story's missions, which stay finished if the power fails in a run: the next start then pays their skulls.
    /// </summary>
    internal static int UnpaidStoryMissions { get => Selected is Level ? unpaidMissions : 0; set => unpaidMissions = value; }

    private static readonly bool[] reportedFailures = new bool[GameMode.MissionSlots];

    /// <param name="param">A negative value fails the missions that count this event.</param>
    /// <param name="isAddition">Adds to their progress, or replaces it.</param>
    /// <param name="checkDistanceReach">
    /// Marks a confirmation that nothing was violated. It counts once, and only past the end of the mission's window.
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
            // Replaying a completed stage counts nothing.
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
        var mission = entry.missions[i];
        if (mission.Counts(ingameParams, isConfirmation))
        {
            if (param >= 0) entry.missionParams[i] = isAddition ? entry.missionParams[i] + param : param;
            else entry.checkedNegativeMissions[i] = true;
            if (isConfirmation) entry.checkedNegativeMissions[i] = true;
        }
        if (entry.IsMissionFinished(i)) OnMissionFinished(run, entry, i);
        else if (entry.IsMissionFailed(i) && !reportedFailures[i])
        {
            reportedFailures[i] = true;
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
            User.OnParamChanged();
        }
        run.SetupZombieMarkersForMissions(null);
        Track(eEvent.MissionCompleted, ("MissionID", i.ToString()));
    }

    /// <summary>
    /// Pays the skulls of the finished missions. Also called at a quit, after which they stay finished, and when a copy from the server has
    /// replaced the profile.
    /// </summary>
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
