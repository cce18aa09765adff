/*
 * Holds the mission levels, the switch for events and the latest values of the running match.
 * StartMatch lets events through to QuestSystem, and OnMatchFinished or OnMatchCanceled stops
 * them. SetIngameParams supplies the distance that Mission.IsStarted and IsEnded read, and
 * OnResetLastMatchData puts it back to 0.
 */
namespace Sorvik.Game;

public static class MissionSystem
{
    public record struct IngameParams(float distance, bool inBeastMode);

    public static readonly List<GameMode> MissionLevels = [];
    public static bool needToHandleLevelUp;
    public static Dictionary<eTier, int>? maxLevels;
    public static Dictionary<eTier, int>? processedLevels;
    public static bool eventEnabled;
    public static IngameParams ingameParams;

    /// <summary>
    /// Null when no level has both this tier and this ID; among duplicates the first in the list
    /// wins.
    /// </summary>
    public static GameMode? GetLevel(eTier tier, int levelID) => MissionLevels.Find(level => level.tier == tier && level.levelID == levelID);

    /// <summary>
    /// Builds a new list on each call, so a caller may change what it gets.
    /// </summary>
    public static List<Road.eID> GenerateRoadForTier(eTier tier) => [Road.eID.desert1, Road.eID.desert1, Road.eID.desert1];

    public static void StartMatch() => eventEnabled = true;
    public static void OnMatchFinished() => eventEnabled = false;
    public static void OnMatchCanceled() => eventEnabled = false;
    public static void OnResetLastMatchData() => ingameParams = default;
    public static void SetIngameParams(IngameParams p) => ingameParams = p;
    /// <summary>
    /// Asks the level the user selected last; if that level isn't in MissionLevels, the answer is
    /// false.
    /// </summary>
    public static bool HasMissionType(Mission.eType type, float z, float z2) => GetLevel(User.LastSelectedTier, User.LastSelectedLevelId)?.GetMission(type) != null;

    public static void OnEvent(Mission.eType type, float param, bool isAddition, bool checkDistanceReach)
    {
        // Outside a match the event is dropped, so it can't move a quest forward.
        if (eventEnabled) QuestSystem.OnEvent(type, param, additive: true);
    }
}
