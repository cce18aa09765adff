namespace Sorvik.Game;

/// <summary>
/// Owns the catalogue of everything playable except duels, and counts the run's events for its missions. Methods without an entry parameter
/// act on the selected entry.
/// </summary>
public static partial class MissionSystem
{
    /// <summary>In the order in which lists show the entries, unless they sort them.</summary>
    public static readonly List<GameMode> MissionLevels = [];

    /// <summary>For each chapter: the most rows that a level table has had, and the last stage that has loaded a row.</summary>
    public static readonly Dictionary<eTier, int> maxLevels = [], processedLevels = [];

    /// <summary>Rebuilds the catalogue. Stages get their missions when the server's tables arrive.</summary>
    public static void Setup()
    {
        eventEnabled = false;
        besideStory = null;
        ResetRun();

        Level.Setup();
        GMChallenge.balanceString = GameDatas.DEFAULT_CHALLENGE_BALANCE;
        GMEndurance.balanceString = GameDatas.DEFAULT_ENDURANCE_BALANCE;
        GMTurret.balanceString = GameDatas.DEFAULT_TURRET_BALANCE;
        MissionLevels.Clear();
        MissionLevels.AddRange(Catalogue.Build());
        maxLevels.Clear();
        processedLevels.Clear();
        RefreshNewFeatures();

        LoadLevelUp();
    }

    internal static void RefreshNewFeatures() => MissionLevels.ForEach(entry => entry.RefreshNewFeature());

    public static GameMode? GetLevel(eTier tier, int lvl)
    {
        foreach (var entry in MissionLevels)
            if (entry.levelID == lvl && entry.tier == tier) return entry;
        return null;
    }

    /// <summary>The selected entry of another mode; null while that is a stage of the story.</summary>
    private static (eTier Tier, int LevelId)? besideStory;

    /// <summary>What start screen, run and results are about.</summary>
    public static GameMode? Selected => besideStory is not var (tier, level) ? GetLevel(User.LastSelectedTier, User.LastSelectedLevelId)
        : tier == eTier.gm_pvp ? PvPManager.gameMode
        : GetLevel(tier, level);

    /// <summary>The profile keeps only a stage of the story: a look at another mode doesn't make the player forget where he was.</summary>
    public static void Select(eTier tier, int levelId)
    {
        besideStory = tier > eTier.tier5 ? (tier, levelId) : null;
        if (besideStory == null) (User.LastSelectedTier, User.LastSelectedLevelId) = (tier, levelId);
    }

    /// <summary>The level table may have more stages than the catalogue was built with: those get a plain road.</summary>
    public static void AddMissingStages()
    {
        for (var chapter = eTier.tier1; chapter <= eTier.tier4; chapter++)
        {
            // Counted only here, after the table was accepted, so that a rejected table adds no stages.
            maxLevels[chapter] = Math.Max(maxLevels.GetValueOrDefault(chapter), Level.RowCount(chapter));
            if (!processedLevels.TryGetValue(chapter, out int last)) continue;
            for (int stage = last + 1; stage <= maxLevels[chapter]; stage++)
            {
                var added = new Level(chapter, stage, GenerateRoadForTier(chapter));
                added.LoadLevelBalance();
                MissionLevels.Add(added);
            }
        }
    }

    public static IReadOnlyList<Road.eID> GenerateRoadForTier(eTier tier) => Catalogue.Desert;
}
