/*
 * Answers requests for patterns by path, through the two delegates that Register installs in
 * PatternSets. Open tries the set plans first, then the turret rides, and returns null for an
 * unknown path. Strips are read once per name and kept.
 */
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Supplies the placement patterns of a run.</summary>
public static class PatternBook
{
    private static readonly Dictionary<string, List<Strip>> drawings = [];

    /// <summary>Called once at the start of the program.</summary>
    public static void Register() => (PatternSets.Open, PatternSets.OpenText) = (Open, OpenText);

    public static List<RoadObjectPattern>? Open(string path)
    {
        // The order of the drawings matters: the composer takes the kind of the first strip for
        // the whole set.
        if (SetPlan.All.TryGetValue(path, out var plan)) return PatternComposer.Compose(plan, [.. plan.Drawings.SelectMany(Drawings)]);
        for (int ride = 0; ride < TurretRides.Count; ride++)
            if (path == TurretRides.PathOf(ride)) return TurretRides.Compose(ride);
        return null;
    }

    public static string? OpenText(string path) =>
        SetPlan.Chapters.FirstOrDefault(chapter => path == $"Patterns/Tier_{chapter.Number}/TierMap")?.TierMap();

    /// <summary>
    /// Callers share the cached list, so changing it would alter later sets.
    /// </summary>
    public static List<Strip> Drawings(string name)
    {
        if (drawings.TryGetValue(name, out var known)) return known;
        using var text = Resources.Open("Patterns/" + name) ?? throw new FileNotFoundException($"There are no drawings '{name}'");
        var kind = name == "alleys" ? RoadObjectPattern.ePattern.Alley : RoadObjectPattern.ePattern.General;
        return drawings[name] = Strip.Read(text, name + ".txt", kind);
    }
}
