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
    /// Resets the missions that begin anew and snapshots the progress. Called before each run and when the start screen opens.
    /// </summary>
    public static void OnResetLastMatchData()
    {
        if (Selected is { } entry)
            for (int i = 0; i < GameMode.MissionSlots; i++)
            {
                if (entry.LevelMode == GameMode.eLevelMode.turret || BeginsAnew(entry, i)) entry.missionParams[i] = 0;
                entry.missionParamsBeforeMatch[i] = entry.missionParams[i];
                entry.checkedNegativeMissions[i] = false;
            }
        ResetRun();
    }

    /// <summary>A new table may have removed a mission; its progress must not pass to a later one in that slot.</summary>
    private static bool BeginsAnew(GameMode entry, int i) =>
        i >= entry.missions.Count || entry.missions[i].IsInOneGo && !entry.IsMissionFinished(i);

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
        bool isCompleted = true;
        for (int i = 0; i < entry.missions.Count; i++)
        {
            isCompleted &= entry.IsMissionFinished(i);
            // Else the map would count the last run's attempt as progress.
            if (BeginsAnew(entry, i)) entry.missionParams[i] = 0;
        }
        if (isCompleted) CompleteStage(entry);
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
        User.OnParamChanged();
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

    private static int lastScore;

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
        var mission = entry.missions[idx];
        float progress = mission.type switch
        {
            // What was reported last may be over by now.
            Mission.eType.Combo => GameLogic.Instance?.ZombieKillCombo ?? 0,
            Mission.eType.HaveXArmor => (int)(GameLogic.Instance?.vehicle?._actualArmor ?? 0),
            _ => entry.missionParams[idx],
        };
        switch (mission.type)
        {
            case Mission.eType.Distance:
                text.Add(RoundedDown(progress / 1000));
                text.Add("/");
                text.Add(mission.paramReach / 1000);
                text.AddUnit(Localization.Translate("km"));
                break;
            case Mission.eType.Score:
                // In steps of three: a number that changes at every refresh is hard to read.
                lastScore = lastScore < 0 ? (int)progress : Math.Max(lastScore, (int)progress / 3 * 3);
                text.Add(lastScore);
                text.Add("/");
                text.Add((int)mission.paramReach);
                break;
            default:
                text.Add(RoundedDown(progress));
                text.Add("/");
                text.Add(mission.paramReach);
                break;
        }
    }

    /// <summary>To one decimal. An open mission must not read "35/35".</summary>
    private static float RoundedDown(float value) => MathF.Floor(value * 10) / 10;
}
