using Sorvik.Engine;

namespace Sorvik.Game;

// The missions from the start of a run to its end, and the level-up when all of a stage's are finished.
public static partial class MissionSystem
{
    private const string TierSetting = "vqNHLU1", StageSetting = "vqNHLU2", PaidSetting = "vqUGRB";

    /// <summary>The completed stage whose level-up the menus still have to show. It is stored, so it survives a quit.</summary>
    public static eTier needToHandleLevelUp_Tier;
    public static int needToHandleLevelUp_LevelID;

    public static bool needToHandleLevelUp => needToHandleLevelUp_Tier != eTier.none && needToHandleLevelUp_LevelID != 0;

    /// <summary>
    /// The pending level-up has been paid, but its news are still to be shown. Set in the frame of the payment, so that a program that
    /// quits afterwards does not pay again.
    /// </summary>
    public static bool IsUserGetRewardButLeveUpNotReset
    {
        get => Settings.GetInt(PaidSetting) == 1;
        set => Settings.Set(PaidSetting, value ? 1 : 0);
    }

    public static void SaveLevelUp()
    {
        Settings.Set(TierSetting, (int)needToHandleLevelUp_Tier);
        Settings.Set(StageSetting, needToHandleLevelUp_LevelID);
    }

    public static void LoadLevelUp() =>
        (needToHandleLevelUp_Tier, needToHandleLevelUp_LevelID) = ((eTier)Settings.GetInt(TierSetting), Settings.GetInt(StageSetting));

    /// <summary>The level-up has been shown, or belongs to a profile that another one has replaced.</summary>
    public static void ForgetLevelUp()
    {
        IsUserGetRewardButLeveUpNotReset = false;
        (needToHandleLevelUp_Tier, needToHandleLevelUp_LevelID) = (eTier.none, 0);
        SaveLevelUp();
    }

    /// <summary>
    /// Resets unfinished one-ride missions and snapshots the progress. Called before each run and when the start screen opens.
    /// </summary>
    public static void OnResetLastMatchData()
    {
        if (Selected is { } entry)
            for (int i = 0; i < GameMode.MissionSlots; i++)
            {
                bool startsOver = entry.LevelMode == GameMode.eLevelMode.turret ||
                    // A new table may have removed a mission; its progress must not pass to a later one in that slot.
                    i >= entry.missions.Count || entry.missions[i].isOneMatch && !entry.IsMissionFinished(i);
                if (startsOver) entry.missionParams[i] = 0;
                entry.missionParamsBeforeMatch[i] = entry.missionParams[i];
                entry.checkedNegativeMissions[i] = false;
            }
        ResetRun();
    }

    private static void ResetRun()
    {
        ingameParams = default;
        unpaidMissions = 0;
        lastScore = -1;
        Array.Clear(reportedFailures);
    }

    /// <summary>From here on events count.</summary>
    public static void StartMatch() => eventEnabled = true;

    public static void SetIngameParams(IngameParams p) => ingameParams = p;

    /// <summary>
    /// Settles a run. Also called after a skip and when the garage opens, so that a stage is completed whichever way its last mission
    /// was finished; calling it again changes nothing.
    /// </summary>
    public static void OnMatchFinished()
    {
        eventEnabled = false;
        PayMissions();
        if (Selected is not { } entry) return;
        if (entry.LevelMode != GameMode.eLevelMode.level || entry.levelID < 1) return;
        if (entry.missions.Count == 0)
        {
            Debug.LogError("NO MISSIONS FOUND!!!!!!!!");
            return;
        }
        for (int i = 0; i < entry.missions.Count; i++)
            if (!entry.IsMissionFinished(i)) return;
        CompleteStage(entry);
    }

    private static void CompleteStage(GameMode stage)
    {
        User.LastSelectedLevelId = ++User.ActualMissionLevel[stage.tier];

        Array.Clear(stage.missionParams);
        Array.Clear(stage.checkedNegativeMissions);
        stage.IsJustCompleted = true;
        (needToHandleLevelUp_Tier, needToHandleLevelUp_LevelID) = (stage.tier, stage.levelID);
        IsUserGetRewardButLeveUpNotReset = false;
        SaveLevelUp();

        Metascore.Instance.AddPoints(eMetascore.Tier_1_levelup + (int)stage.tier - 1, 1);
        User.UpdateQuests();
        if (User.HasFinishedStory) QuestSystem.OnStoryFinished();
    }

    /// <summary>The player has abandoned the run: its mission progress is undone.</summary>
    public static void OnMatchCanceled()
    {
        eventEnabled = false;
        unpaidMissions = 0;
        if (Selected is not { } entry) return;
        entry.missionParamsBeforeMatch.CopyTo(entry.missionParams, 0);
        Array.Clear(entry.checkedNegativeMissions);
    }

    /// <summary>
    /// Buys a story mission for the stage's price. It stays bought when the run is abandoned. The caller then settles the stage with
    /// <see cref="OnMatchFinished"/>.
    /// </summary>
    public static bool SkipMission(int idx)
    {
        if (Selected is not Level stage || !User.SkipMission(stage.skipPrice)) return false;
        stage.missionParams[idx] = stage.missionParamsBeforeMatch[idx] = stage.missions[idx].paramReach;
        User.Params[eItemID.bounty_skull_1]++;
        QuestSystem.OnEvent(Mission.eType.CompleteStoryMission, 1, additive: true);

        // These two events carry the name of the chapter's enum value; all others carry its number.
        Track(eEvent.SkipMission, ("Tier", User.LastSelectedTier), ("Mission", idx.ToString()));
        Track(eEvent.SpendGold, ("Tier", User.LastSelectedTier), ("Placement", "SkipMission"), ("Gold", stage.skipPrice));
        AdminTool.Instance.AddTransactionToBulk(eItemID.gold, stage.skipPrice,
            $"Skip mission. Tier: {User.LastSelectedTier}, Level: {User.LastSelectedLevelId}, Mission: {idx}");
        return true;
    }

    // ---- questions about the selected entry ----

    /// <summary>Whether a mission of that type is still open.</summary>
    /// <param name="z">Unless -1, the mission's window must have started at this distance past the start zone.</param>
    /// <param name="z2">Unless -1, the window must also not have ended at <paramref name="z"/>.</param>
    public static bool HasMissionType(Mission.eType type, float z = -1, float z2 = -1)
    {
        if (Selected is not { } entry) return false;
        for (int i = 0; i < entry.missions.Count; i++)
        {
            var mission = entry.missions[i];
            if (mission.type != type || entry.IsMissionFinished(i) || entry.IsMissionFailed(i)) continue;
            if (z != -1 && z < mission.minDistance) return false;
            return z2 == -1 || mission.maxDistance < 1 || z <= mission.maxDistance;
        }
        return false;
    }

    public static Mission.eType GetEnduranceFailedEvent() => (Selected as GMEndurance)?.FailedEvent ?? Mission.eType.NoEvent;

    private static float lastScore;

    /// <summary>How far a mission is, as "12/50".</summary>
    public static string ToStringParamProgress(int idx)
    {
        var text = new RunningFigures(stackalloc char[LongestProgress]);
        WriteParamProgress(idx, ref text);
        return text.Text.ToString();
    }

    /// <summary>Room for any text of <see cref="WriteParamProgress"/>.</summary>
    public const int LongestProgress = 48;

    /// <summary>The same text without allocation, for the HUD.</summary>
    public static void WriteParamProgress(int idx, ref RunningFigures text)
    {
        if (Selected is not { } entry || idx >= entry.missions.Count) return;
        float progress = entry.missionParams[idx], target = entry.missions[idx].paramReach;
        switch (entry.missions[idx].type)
        {
            case Mission.eType.Distance:
                text.Add(progress / 1000);
                text.Add("/");
                text.Add(target / 1000);
                text.AddUnit(Localization.Translate("km"));
                break;
            case Mission.eType.Score:
                // Skips some values: a number that changes at every refresh is hard to read.
                if (lastScore < 0 || (int)progress % 3 == 0) lastScore = (int)progress;
                text.Add((int)lastScore);
                text.Add("/");
                text.Add((int)target);
                break;
            default:
                text.Add(progress);
                text.Add("/");
                text.Add(target);
                break;
        }
    }
}
