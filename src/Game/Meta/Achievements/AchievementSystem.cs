using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// All achievements. An event is reported to the three levels of its family, and counted by the one whose predecessor has been claimed.
/// Progress is kept in the profile and mirrored to the games service.
/// </summary>
public static partial class AchievementSystem
{
    public static readonly OrderedDictionary<eAchievement, GameAchievement> achievements = [];

    public static void IncreaseValue(eAchievement ach, float value)
    {
        var achievement = achievements[ach];
        if (IsCounting(achievement)) Advance(achievement, achievement.currentValue + value);
        // Reports a completed achievement again, in case the service missed the first report.
        else if (achievement.IsCompleted && PluginManager.social?.GetAchievementProgress(ach) < 100) Report(achievement);
    }

    /// <summary>Reports one event to all three levels of the family that begins with <paramref name="first"/>.</summary>
    public static void IncreaseFamily(eAchievement first, float value = 1)
    {
        for (int i = 0; i < GameAchievement.Levels; i++) IncreaseValue(first + i, value);
    }

    /// <summary>For achievements that track a best value instead of a sum.</summary>
    public static void SetMaxValue(eAchievement ach, float value)
    {
        var achievement = achievements[ach];
        if (IsCounting(achievement) && value > achievement.currentValue) Advance(achievement, value);
    }

    /// <summary>Reports a best value to all three levels of a family.</summary>
    public static void SetFamilyMax(eAchievement first, float value)
    {
        for (int i = 0; i < GameAchievement.Levels; i++) SetMaxValue(first + i, value);
    }

    private static bool IsUnlocked(GameAchievement achievement) =>
        achievement.requiredAchievement == eAchievement.None || achievements[achievement.requiredAchievement].isRewardClaimed;

    private static bool IsCounting(GameAchievement achievement) => IsUnlocked(achievement) && !achievement.IsCompleted;

    private static void Advance(GameAchievement achievement, float value)
    {
        achievement.currentValue = value;
        Report(achievement);
        if (achievement.IsCompleted) GUI_2D.Instance?.guiNotification?.AddNotification(achievement);
    }

    private static void Report(GameAchievement achievement) =>
        PluginManager.social?.ReportAchievement(achievement.type, achievement.currentValue, achievement.maxValue);

    public static int GetMaxAchievements() => achievements.Count;

    public static int GetCompletedAchievements(bool onlyNotClaimed) =>
        achievements.Values.Count(achievement => achievement.IsCompleted && !(onlyNotClaimed && achievement.isRewardClaimed));

    /// <summary>One level of each family: the lowest that is not claimed, or the last.</summary>
    public static List<GameAchievement> GetAvailableAchievements() =>
        [.. achievements.Values.Where(static level => IsUnlocked(level) && !(level.isRewardClaimed && IsAchievementIsARequirement(level)))];

    public static bool IsAchievementIsARequirement(GameAchievement ach) =>
        achievements.Values.Any(other => other.requiredAchievement == ach.type);

    /// <summary>Pays a completed level once, with its metascore, and then shows the gold. Runs on the screen manager.</summary>
    public static IEnumerator<Wait> ClaimReward(eAchievement ach)
    {
        var achievement = achievements[ach];
        if (!achievement.IsCompleted || achievement.isRewardClaimed) yield break;
        if (IsAchievementIsARequirement(achievement)) PluginManager.social?.RevealAchievement(ach + 1);
        achievement.isRewardClaimed = true;
        Screens.guiNotification?.RemoveNotification(GUI_Notification.eType.achievement_completed);
        // The next level begins with what the player owns.
        User.UpdateQuests();

        var reward = achievement.GetReward();
        using (GUI_TopBar.HoldAmounts())
        {
            User.AddReward(reward, true);
            Metascore.Instance.AddPoints(eMetascore.Achievement_lvl_1 + achievement.index, 1);
            User.SaveData();
            yield return Await(Screens.ShowReward2D(reward, false));
        }
        Screens.Get<GUI_Achievements>()?.Refresh();
        Screens.guiTopBar?.RefreshBadges();
    }

    // ---- stored in the profile ----

    public static JsonArray Save()
    {
        var list = new JsonArray();
        foreach (var achievement in achievements.Values)
        {
            if (achievement.currentValue <= 0) continue;
            var record = new JsonObject
            {
                ["type"] = ((int)achievement.type).ToString(),
                ["current"] = StoredText.Of(achievement.currentValue),
            };
            if (achievement.isRewardClaimed) record["claimed"] = "True";
            list.Add(record);
        }
        return list;
    }

    /// <summary>Levels that the list doesn't name keep their values. Any "claimed" counts, whatever it says.</summary>
    public static void Load(JsonArray? list)
    {
        foreach (var record in list?.Objects() ?? [])
        {
            if (record.Int("type") is not { } type || !achievements.TryGetValue((eAchievement)type, out var achievement)) continue;
            if (record.Float("current") is not { } current) continue;
            (achievement.currentValue, achievement.isRewardClaimed) = (current, record.ContainsKey("claimed"));
        }
    }

    /// <summary>Developer tool.</summary>
    public static void DEBUG_AddRandomNotification() =>
        GUI_2D.Instance?.guiNotification?.AddNotification(achievements[eAchievement.BuyAmmo_Level2]);
}
