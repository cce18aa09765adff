namespace Sorvik.Game;

public static class MissionSystem
{
    public static readonly List<GameMode> MissionLevels = [];
    public static bool needToHandleLevelUp;
    public static Dictionary<eTier, int>? maxLevels;
    public static Dictionary<eTier, int>? processedLevels;

    public static GameMode? GetLevel(eTier tier, int levelID) => MissionLevels.Find(level => level.tier == tier && level.levelID == levelID);

    public static List<Road.eID> GenerateRoadForTier(eTier tier) => [Road.eID.desert1, Road.eID.desert1, Road.eID.desert1];
}
