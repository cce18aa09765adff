using Sorvik.Engine;

namespace Sorvik.Game;

// How far the player has come in the story, its tutorials and the challenges.
public static partial class User
{
    private static readonly eTier[] chapters = [eTier.tier1, eTier.tier2, eTier.tier3, eTier.tier4];

    /// <summary>The stage whose completion opens a chapter; stage 0 for whatever is open from the start.</summary>
    public static sUnlockTier GetUnlockTier(eTier tier) => tier switch
    {
        eTier.tier2 => GameDatas.TIER_2_UNLOCK_LEVEL,
        eTier.tier3 => GameDatas.TIER_3_UNLOCK_LEVEL,
        eTier.tier4 => GameDatas.TIER_4_UNLOCK_LEVEL,
        eTier.tier5 => GameDatas.TIER_5_UNLOCK_LEVEL,
        _ => new sUnlockTier(eTier.tier1, 0),
    };

    /// <summary>The chapter that completing this stage unlocks, or <see cref="eTier.none"/>.</summary>
    public static eTier GetUnlockedTier(eTier tier, int level)
    {
        foreach (var unlocked in (ReadOnlySpan<eTier>)[eTier.tier2, eTier.tier3, eTier.tier4, eTier.tier5])
            if (GetUnlockTier(unlocked) is var point && point.tier == tier && point.levelID == level) return unlocked;
        return eTier.none;
    }

    /// <summary>False for a chapter that does not exist: a balance table may name one to keep a feature locked.</summary>
    public static bool IsLevelCompleted(eTier tier, int levelId) => ActualMissionLevel.TryGetValue(tier, out int next) && levelId < next;

    /// <summary>True when only the endless road is left in every chapter.</summary>
    public static bool HasFinishedStory => MissionSystem.MissionLevels.OfType<Level>()
        .All(static stage => stage.IsLastLevel() || IsLevelCompleted(stage.tier, stage.levelID));

    /// <summary>A chapter opens with its unlock stage, or early with a vehicle that belongs to it.</summary>
    public static bool IsTierAvalilable(eTier tier)
    {
        var point = GetUnlockTier(tier);
        return IsLevelCompleted(point.tier, point.levelID) || HasVehicleInTier(tier);
    }

    public static bool HasVehicleInTier(eTier tier)
    {
        foreach (var (vehicle, _) in _vehicles)
            if (VehicleDatas.GetVehicleDatas(vehicle)?.tier == tier) return true;
        return false;
    }

    /// <summary>The furthest unlocked chapter and its next stage to play.</summary>
    public static sUnlockTier GetMaxLevel()
    {
        int last = chapters.Length - 1;
        while (last > 0 && !(IsTierAvalilable(chapters[last]) && ActualMissionLevel[chapters[last]] >= 1)) last--;
        return new sUnlockTier(chapters[last], ActualMissionLevel[chapters[last]]);
    }

    /// <summary>The number of stages completed after this one; negative while the player has not reached it.</summary>
    public static int GetCompletedLevelCount(sUnlockTier ut)
    {
        int count = 0;
        foreach (var tier in tierTypes)
        {
            if (tier > eTier.tier4 || tier < ut.tier || !IsTierAvalilable(tier)) continue;
            count += Math.Max(0, ActualMissionLevel[tier] - 1);
            if (tier == ut.tier) count -= ut.levelID;
        }
        return count;
    }

    /// <summary>Pays for skipping a mission; the mission system does the rest.</summary>
    public static bool SkipMission(int price)
    {
        if (Params[eItemID.gold] < price) return false;
        Params[eItemID.gold] -= price;
        OnParamChanged();
        return true;
    }

    // ---- challenges ----

    /// <summary>Records a challenge's stars if they beat its best.</summary>
    public static void SetChallengeActualStar(int levelId, int stars)
    {
        if (!_challengeActualStars.TryGetValue(levelId, out int best) || stars > best) _challengeActualStars[levelId] = stars;
    }

    public static int GetChallengeActualStar(int levelId) => Math.Min(_challengeActualStars.GetValueOrDefault(levelId), 3);

    // ---- tutorials ----

    /// <summary>The tutorial in progress. One that was completed never starts again.</summary>
    public static MenuTutorial.eID ActualTutorialId
    {
        get => (MenuTutorial.eID)Settings.GetInt("ACTT");
        set
        {
            if (value == MenuTutorial.eID.none || !IsCompletedTutorial(value)) Settings.Set("ACTT", (int)value);
        }
    }

    public static bool IsCompletedTutorial(MenuTutorial.eID id) => CompletedTutorials.Contains(id);

    /// <summary>Completes the tutorial in progress and clears it. Returns false for any other tutorial.</summary>
    public static bool CompleteTutorial(MenuTutorial.eID id)
    {
        if (IsCompletedTutorial(id) || id != ActualTutorialId) return false;
        ForceCompleteTutorial(id);
        return true;
    }

    /// <summary>Counts a tutorial as completed, in progress or not.</summary>
    public static void ForceCompleteTutorial(MenuTutorial.eID id)
    {
        if (!IsCompletedTutorial(id)) CompletedTutorials.Add(id);
        EndTutorialIfCompleted();
        needToSaveUserData = true;
    }

    /// <summary>A completed tutorial that stayed in progress could never end, and would hold back popups and other tutorials.</summary>
    private static void EndTutorialIfCompleted()
    {
        if (!IsCompletedTutorial(ActualTutorialId)) return;
        ActualTutorialId = MenuTutorial.eID.none;
        MenuTutorial.ActualTutorialIdx = 0;
    }

    public static void RemoveTutorial(MenuTutorial.eID id) => CompletedTutorials.Remove(id);

    public static void RemoveLastTutorial()
    {
        if (CompletedTutorials.Count > 0) CompletedTutorials.RemoveAt(CompletedTutorials.Count - 1);
    }

    /// <summary>Sharing a best moment pays once a day.</summary>
    public static bool NeedBestmomentsShareReward() => LastShotRewardTime.Date < Clock.Now.Date && !IsDayRepeated;
}
