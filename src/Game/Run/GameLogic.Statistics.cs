/*
 * Folds a run's score and distance into play counts, means and maxima kept in Settings, and reads
 * them back as analytics parameters. The writing and reading methods share no fields, only key
 * strings, so a renamed key must change on both sides. Score and distance keys carry tier and
 * level; beast mode keys carry the level alone.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// Play statistics of each stage, kept in the local settings for analytics.
public sealed partial class GameLogic
{
    private static void PlayOnLevel(int levelID, int tier, int score, int distance)
    {
        string stage = $"{tier}_{levelID}";
        Debug.Log("PlayOnLevel:" + stage);
        int plays = Settings.GetInt("PlayOnLevel" + stage);
        Settings.Set("PlayOnLevel" + stage, plays + 1);
        AddToMean("AvgScoreOnLevel" + stage, score);
        RaiseMaximum("MaxScoreOnLevel" + stage, score);
        AddToMean("AvgDistOnLevel" + stage, distance);
        RaiseMaximum("MaxDistOnLevel" + stage, distance);
        Settings.Set("LastPlayedLevel", levelID);
        Settings.Set("LastPlayedTier", tier);

        // Weighs the old mean by the play count read before the increment: after 2 plays averaging
        // 100, a score of 400 gives (400 + 2 * 100) / 3 = 200.
        void AddToMean(string key, int value) => Settings.Set(key, (value + plays * Settings.GetFloat(key)) / (plays + 1));

        static void RaiseMaximum(string key, int value) => Settings.Set(key, Math.Max(Settings.GetInt(key), value));
    }

    private static void CountBeastModes(int levelID, int count)
    {
        int sum = Settings.GetInt("BeastModeCountSum" + levelID) + count;
        int runs = Settings.GetInt("BeastModeCountCount" + levelID) + 1;
        Settings.Set("BeastModeCountSum" + levelID, sum);
        Settings.Set("BeastModeCountCount" + levelID, runs);
        // The cast keeps the fraction: 5 beast modes in 2 runs give 2.5, not 2.
        Settings.Set("BeastModeCountAvg" + levelID, sum / (float)runs);
    }

    /// <summary>The analytics parameters that the stage reward popup sends.</summary>
    public static Dictionary<string, object> GetLevelAnalytics(int levelID, int tier)
    {
        string stage = $"{tier}_{levelID}";
        Debug.Log("GetLevelID" + stage);
        // Score and distance means lose their fraction here, so 199.9 is sent as 199; the beast
        // mode mean keeps it.
        return new(StringComparer.Ordinal)
        {
            ["LevelID"] = levelID,
            ["Tier"] = tier,
            ["Play_Count"] = Settings.GetInt("PlayOnLevel" + stage),
            ["Avg_Score"] = (int)Settings.GetFloat("AvgScoreOnLevel" + stage),
            ["Max_Score"] = Settings.GetInt("MaxScoreOnLevel" + stage),
            ["Avg_Distance"] = (int)Settings.GetFloat("AvgDistOnLevel" + stage),
            ["Max_Distance"] = Settings.GetInt("MaxDistOnLevel" + stage),
            ["Avg_BeastMode"] = Settings.GetFloat("BeastModeCountAvg" + levelID),
        };
    }
}
