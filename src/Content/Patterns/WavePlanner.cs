using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// Lines up drawn strips for <see cref="PatternComposer"/>. A wave is about fifteen seconds of road: two blockades, a horde, a break, and
/// the other blockades. The strips between them bring the planned ramps, barrels and special zombies.
/// </summary>
internal sealed class WavePlanner(SetPlan plan, IReadOnlyList<Strip> usable, Rng random)
{
    /// <summary>The obstacle-free distance before a blockade: enough to cross most of the road in the slowest car.</summary>
    private const float RunUp = 100;

    /// <summary>The distance after a horde that has only coins and single zombies.</summary>
    private const float Breather = 200;

    /// <summary>A wave longer than this many metres ends with a second horde.</summary>
    private const float LongWave = 1300;

    /// <summary>The level of the hardest drawn blockade.</summary>
    private const int Hardest = 11;

    /// <summary>
    /// The supplies that are counted, so that a kilometre holds as many as the plan says, and none that it doesn't name. The others are
    /// common: they come with every strip, and zombies and coins are thinned out afterwards.
    /// </summary>
    private readonly Supply[] scarce = Array.FindAll(Enum.GetValues<Supply>(), supply =>
        supply is not (Supply.Nothing or Supply.Zombies or Supply.Coins or Supply.Hurdles)
        && usable.Any(strip => strip.Count(supply) > 0));

    /// <param name="Z">The strip's start, from the beginning of the wave.</param>
    /// <param name="IsLesson">The strip introduces something new, so none of it is thinned out.</param>
    public readonly record struct Laid(Strip Strip, bool IsMirrored, float Z, bool IsLesson = false);

    /// <summary>For each supply, how many the road so far has too few of.</summary>
    private readonly float[] owed = new float[(int)Supply.COUNT];
    private List<Laid> wave = [];
    private float length, sinceObstacle;
    private int level;

    /// <param name="lesson">The letters of something new, which takes the place of the first two blockades.</param>
    public (List<Laid> Strips, float Length) Next(int level, string? lesson = null)
    {
        (wave, length, sinceObstacle, this.level) = ([], 0, 0, level);
        Choice(lesson);
        Choice(lesson);
        Add(Pick(IsCalm));
        Add(Pick(static strip => strip.IsHorde));
        for (float end = length + Breather; length < end;) Add(Pick(IsCalm) ?? throw new InvalidOperationException("No strip is calm"));
        for (int i = 2; i < plan.Choices; i++) Choice(null);
        // The next wave's horde is some way off, and a long wave must not make the player wait for it.
        if (length > LongWave) Add(Pick(static strip => strip.IsHorde));
        return (wave, length);
    }

    private bool LacksAims => scarce.Any(supply => supply >= Thing.FirstAim && owed[(int)supply] >= 1);

    private static bool IsFiller(Strip strip) => !strip.IsBlockade && !strip.IsHorde;

    private static bool IsCalm(Strip strip) => IsFiller(strip) && !strip.HasObstacles;

    /// <summary>Adds something to aim for, followed by something to steer around.</summary>
    private void Choice(string? lesson)
    {
        bool isBlocked = lesson == null && random.Chance(plan.Blockades);
        if (lesson == null && (random.Chance(plan.Clutter) || LacksAims)) Add(Pick(IsFiller));
        if (sinceObstacle < RunUp / 2) Add(Pick(IsCalm));
        if (sinceObstacle < RunUp) Advance(RunUp - sinceObstacle);

        if (lesson != null) Add(usable.Where(strip => strip.Holds(lesson)).MinBy(static strip => strip.Level), isLesson: true);
        else if (isBlocked)
            Add(Pick(strip => strip.IsBlockade && strip.Level > Math.Min(level, Hardest) - plan.TooEasy)
                ?? Pick(static strip => strip.IsBlockade));
        else Add(Pick(static strip => IsFiller(strip) && strip.HasObstacles) ?? Pick(IsCalm));
    }

    /// <summary>Prefers supplies that the road has too few of. Null when the stage has no fitting strip.</summary>
    private Strip? Pick(Func<Strip, bool> fits)
    {
        var all = usable.Where(strip => strip.Level <= level && fits(strip)).ToList();
        var allowed = all.FindAll(strip => scarce.All(supply => owed[(int)supply] > 0 || strip.Count(supply) == 0));
        foreach (var supply in scarce.Where(supply => owed[(int)supply] >= 1).OrderByDescending(supply => owed[(int)supply]))
            if (allowed.FindAll(strip => strip.Count(supply) > 0) is { Count: > 0 } wanted) return random.Pick(wanted);
        return allowed.Count > 0 ? random.Pick(allowed) : null;
    }

    private void Add(Strip? strip, bool isLesson = false)
    {
        if (strip == null) return;
        // Strips are drawn with the minimum run-up before their obstacles; an extra row adds a margin.
        if (strip.HasObstacles && sinceObstacle < RunUp) Advance(Strip.RowLength);
        wave.Add(new Laid(strip, random.Chance(0.5f), length, isLesson));
        Advance(strip.Length);
        if (strip.HasObstacles) sinceObstacle = 0;
        foreach (var supply in scarce) owed[(int)supply] -= strip.Count(supply);
    }

    private void Advance(float metres)
    {
        length += metres;
        sinceObstacle += metres;
        foreach (var supply in scarce) owed[(int)supply] += plan.PerKilometre.GetValueOrDefault(supply) * metres / 1000;
    }
}
