using System.Globalization;

namespace Sorvik.Game;

/// <summary>Loads the patterns of a stage. Sets are named like paths, which <see cref="Open"/> resolves.</summary>
public static class PatternSets
{
    /// <summary>Returns a new copy of the named set, or null. Assigned at startup.</summary>
    public static Func<string, List<RoadObjectPattern>?> Open { get; set; } = static _ => null;

    /// <summary>Returns the named text, or null. Assigned at startup.</summary>
    public static Func<string, string?> OpenText { get; set; } = static _ => null;

    /// <summary>The patterns of a game mode; empty for modes without road objects.</summary>
    public static List<RoadObjectPattern> Load(GameMode mode)
    {
        switch (mode.LevelMode)
        {
            case GameMode.eLevelMode.level: return LoadStory(mode.tier, mode.levelID, mode);
            case GameMode.eLevelMode.pvp when mode is GMPvP duel: return LoadStory(duel.PatternTier, duel.PatternLevelID, mode);
            case GameMode.eLevelMode.challenge: return OpenSet("Patterns/Challenge/" + mode.levelID);
            case GameMode.eLevelMode.endurance: return OpenSet("Patterns/Endurance/" + mode.levelID);
            case GameMode.eLevelMode.turret: return OpenSet("Patterns/Turret/" + mode.levelID);
            default: return [];
        }
    }

    private static List<RoadObjectPattern> LoadStory(eTier tier, int levelID, GameMode mode)
    {
        string folder = $"Patterns/Tier_{(int)tier}/";
        string path = folder + FindLine(OpenText(folder + "TierMap") ?? "", levelID);
        if (mode.LevelMode == GameMode.eLevelMode.pvp) Debug.Log($"{folder}TierMap {levelID} {path}");
        var patterns = OpenSet(path);
        LoadAlleyPatterns(mode, patterns);
        return patterns;
    }

    /// <summary>
    /// The line of a chapter's index whose stages include this one: "13" for a single stage, "6_12" for a range. The last line serves all
    /// others.
    /// </summary>
    internal static string FindLine(string tierMap, int levelID)
    {
        string line = "";
        foreach (string written in tierMap.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            line = written.TrimEnd('\r');
            string[] ends = line.Split('_');
            if (int.TryParse(ends[0], NumberStyles.None, CultureInfo.InvariantCulture, out int first) &&
                int.TryParse(ends[^1], NumberStyles.None, CultureInfo.InvariantCulture, out int last) && ends.Length <= 2)
            {
                if (first <= levelID && levelID <= last) return line;
            }
            else Debug.LogError($"The index of pattern sets has a line that names no stages: '{line}'");
        }
        return line;
    }

    /// <summary>A road with alleys needs patterns that are narrow enough for them.</summary>
    private static void LoadAlleyPatterns(GameMode mode, List<RoadObjectPattern> patterns)
    {
        foreach (var id in mode.FixRoadList)
        {
            if (id is not (Road.eID.urban_alley_in or Road.eID.urban_alley_loop or Road.eID.forest2 or Road.eID.forest2_Fog or
                Road.eID.forest2_Night))
                continue;
            patterns.AddRange(OpenSet($"Patterns/Tier_{(int)mode.tier}/Narrow"));
            return;
        }
    }

    private static List<RoadObjectPattern> OpenSet(string path)
    {
        var patterns = Open(path);
        if (patterns == null) Debug.LogError($"There are no patterns '{path}'");
        patterns?.RemoveAll(pattern => !PatternCheck.Mend(pattern, path));
        return patterns ?? [];
    }
}
