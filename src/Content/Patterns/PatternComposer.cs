using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Makes the patterns of a stage from drawn strips: it picks those that suit the player by now, mirrors them, moves everything a little,
/// and sets the chances so that a kilometre holds as much of everything as planned.
/// </summary>
public static class PatternComposer
{
    /// <summary>In front of the line from which on things count, the road is free.</summary>
    public const float StartLength = 222;

    /// <summary>Strips as hard as the stage wait so long, and each level above it so much longer.</summary>
    private const float FirstHardStrips = 500, HarderEvery = 2500;

    /// <summary>Strips so far below the stage's level have become boring, and those so far above it are never reached.</summary>
    private const int TooEasy = 6, TooHard = 3;

    /// <summary>The places in the run at which something new stands alone.</summary>
    private static readonly int[] lessonPlaces = [3, 5];

    public static List<RoadObjectPattern> Compose(SetPlan plan, IReadOnlyList<Strip> drawn)
    {
        var usable = drawn.Where(strip => Suits(strip, plan)).ToList();
        if (usable.Count == 0) throw new InvalidOperationException($"No strip suits '{plan.Path}'");
        List<(Strip Strip, bool IsMirrored)> chosen =
            [.. usable.SelectMany(static strip => ((Strip, bool)[])[(strip, false), (strip, true)])];
        if (!plan.IsWhole) AddWhatIsScarce(chosen, usable, plan);

        var chances = new float[(int)Supply.COUNT];
        for (var supply = Supply.Zombies; supply < Supply.COUNT; supply++)
            chances[(int)supply] = plan.IsWhole
                ? 100
                : MathF.Min(100 * Wanted(plan, supply) / MathF.Max(Found(chosen, supply), 0.01f), 100);

        chances[(int)Supply.Nothing] = plan.PowerUpPlaces;

        var patterns = new List<RoadObjectPattern>();
        if (drawn[0].Kind == RoadObjectPattern.ePattern.General)
            patterns.Add(new RoadObjectPattern { name = "start", length = StartLength, maxDistance = 0 });
        for (int i = 0; i < chosen.Count; i++)
        {
            var pattern = Lay(chosen[i].Strip, chosen[i].IsMirrored, chances, new Rng(i * 7919 + plan.Level));
            AddStrays(pattern, plan.Strays, new Rng(i * 104729 + plan.Level));
            if (pattern.patternType == RoadObjectPattern.ePattern.General)
                pattern.minDistance = BeginsAt(chosen[i].Strip.Level, plan.Level);
            patterns.Add(pattern);
        }
        if (plan.Lesson is { } lesson) Teach(patterns, chosen, lesson);
        return patterns;
    }

    /// <summary>Never at 0, where the free start lies.</summary>
    private static float BeginsAt(int level, int levelOfStage) => (level - levelOfStage) switch
    {
        > 0 and var above => HarderEvery * above,
        0 when levelOfStage > 2 => FirstHardStrips,
        _ => 1,
    };

    private static bool Suits(Strip strip, SetPlan plan)
    {
        if (strip.Level > plan.Level + TooHard || strip.Level < plan.Level - TooEasy) return false;
        if (!strip.Things.All(place => place.Thing.Letter == '^' || plan.Letters.Contains(place.Thing.Letter))) return false;
        return plan.Lesson is not { } lesson || !Holds(strip, lesson.Letters) || IsAlone(strip, lesson.Letters);
    }

    private static bool Holds(Strip strip, string letters) => strip.Things.Any(place => letters.Contains(place.Thing.Letter));

    /// <summary>Whether nothing else on the strip needs attention.</summary>
    private static bool IsAlone(Strip strip, string letters) => strip.Things.All(place =>
        letters.Contains(place.Thing.Letter) || place.Thing.Letter == '^' ||
            place.Thing.Supply is Supply.Nothing or Supply.Zombies or Supply.Coins);

    // ---- how much of everything ----

    private static float Wanted(SetPlan plan, Supply supply) => plan.PerKilometre.GetValueOrDefault(supply);

    /// <summary>How many there would be on a kilometre if nothing were left out.</summary>
    private static float Found(List<(Strip Strip, bool)> strips, Supply supply) =>
        1000 * strips.Sum(chosen => Count(chosen.Strip, supply)) / strips.Sum(static chosen => chosen.Strip.Length);

    /// <summary>The coins in the air belong to their ramp.</summary>
    private static int Count(Strip strip, Supply supply) =>
        strip.Things.Count(place => place.Thing.Supply == supply && place.Thing.Letter != '^');

    /// <summary>Some things stand on few strips: these come more often, until there are enough.</summary>
    private static void AddWhatIsScarce(List<(Strip Strip, bool)> chosen, List<Strip> usable, SetPlan plan)
    {
        const int Enough = 300;
        for (int next = 0; chosen.Count < Enough; next++)
        {
            var scarce = Supply.Nothing;
            for (var supply = Supply.Zombies; supply < Supply.COUNT; supply++)
                if (Found(chosen, supply) < Wanted(plan, supply) && usable.Exists(strip => Count(strip, supply) > 0)) scarce = supply;
            if (scarce == Supply.Nothing) return;
            var rich = usable.Where(strip => Count(strip, scarce) > 0)
                .OrderByDescending(strip => Count(strip, scarce) / strip.Length).ToList();
            chosen.Add((rich[next % Math.Min(rich.Count, 5)], next % 2 == 1));
        }
    }

    // ---- strips to patterns ----

    private const int CoinGroup = 0, RampGroup = 1, ZombieGroup = 2;

    private static RoadObjectPattern Lay(Strip strip, bool isMirrored, float[] chances, Rng random)
    {
        float side = isMirrored ? -1 : 1;
        // Half of what is too much is never there, the rest comes and goes as one: thinned out by chance alone no crowd would be a crowd.
        float crowd = MathF.Sqrt(chances[(int)Supply.Zombies] / 100);
        float ramp = strip.Things.FirstOrDefault(static place => place.Thing.Letter == '/').Z;
        var elements = new List<RoadObjectPatternElement>();
        foreach (var (thing, x, z) in strip.Things)
        {
            if (thing.Supply == Supply.Zombies && !random.Chance(crowd)) continue;
            // Only what walks about stands carelessly.
            float loose = thing.Supply is Supply.Zombies ? 1 : 0;
            float height = thing.Letter == '^' ? JumpHeight(z - ramp) : 0;
            elements.Add(new RoadObjectPatternElement
            {
                type = thing.Type,
                position = new Vector3(x * side + loose * random.Range(-0.3f, 0.3f), height, z + loose * random.Range(-1.5f, 1.5f)),
                rotation = Angles.ToRotation(0, Turn(thing, random), 0),
                isFixedRotation = thing.Yaw != null,
                probability = chances[(int)thing.Supply],
                group = thing.Supply switch
                {
                    Supply.Coins => CoinGroup,
                    Supply.Ramps => RampGroup,
                    Supply.Zombies => ZombieGroup,
                    _ => RoadObjectPatternElement.Alone
                },
            });
            if (thing.Supply == Supply.Crushers) StandAside(elements[^1], strip);
        }
        return new RoadObjectPattern
        {
            name = strip.Name + (isMirrored ? ", mirrored" : ""),
            patternType = strip.Kind,
            length = strip.Length,
            GroupProbabilities = [chances[(int)Supply.Coins], chances[(int)Supply.Ramps], 100 * crowd],
            elements = [.. elements.OrderBy(static element => element.position.Z)],
        };
    }

    /// <summary>
    /// A crusher is drawn where it lands. It waits at an edge of the road, the farther one if it can; in an alley straight behind.
    /// </summary>
    private static void StandAside(RoadObjectPatternElement crusher, Strip strip)
    {
        const float Edge = 8.4f, Leap = ZombieTemplates.CrusherLeap;
        var landing = crusher.position;
        float aside = strip.Kind != RoadObjectPattern.ePattern.General ? 0 : (landing.X > 0 ? -Edge : Edge) - landing.X;
        if (MathF.Abs(aside) > Leap) aside = MathF.CopySign(Edge, landing.X) - landing.X;
        var way = new Vector3(aside, 0, MathF.Sqrt(Leap * Leap - aside * aside));
        crusher.position = (landing + way) with { Z = MathF.Min(landing.Z + way.Z, strip.Length - 1) };
        (crusher.rotation, crusher.isFixedRotation) = (Angles.Look(-way), true);
    }

    /// <summary>One by one along both verges, wherever nothing else needs the driver's eye.</summary>
    private static void AddStrays(RoadObjectPattern pattern, float perKilometre, Rng random)
    {
        const float Inner = 6.9f, Outer = 8.4f, RoomAcross = 3.5f, RoomAlong = 9;
        var elements = pattern.elements.ToList();
        int count = (int)(pattern.length * perKilometre / 1000 + random.Value);
        for (int i = 0; i < count; i++)
        {
            var place = new Vector3(random.Range(Inner, Outer) * (random.Chance(0.5f) ? 1 : -1), 0,
                pattern.length * (i + random.Range(0.1f, 0.9f)) / count);
            if (!Array.Exists(pattern.elements, other => Vector3.Abs(other.position - place) is { X: < RoomAcross, Z: < RoomAlong }))
                elements.Add(new RoadObjectPatternElement { position = place });
        }
        pattern.elements = [.. elements.OrderBy(static element => element.position.Z)];
    }

    /// <summary>Nobody parks straight at the end of the world.</summary>
    private static float Turn(Thing thing, Rng random)
    {
        if (thing.Yaw is not { } yaw) return random.Range(0, 360f);
        bool isVehicle = thing.Supply == Supply.Hurdles && thing.Letter is not ('#' or 'H');
        return isVehicle ? yaw + random.Range(-9f, 9f) + (random.Chance(0.5f) && thing.Letter is 'c' or 'x' or 'C' or 'e' ? 180 : 0) : yaw;
    }

    /// <summary>How high the vehicle flies so far behind a ramp, at its usual pace.</summary>
    private static float JumpHeight(float behind)
    {
        float t = behind / 78;
        return MathF.Max(1.35f + 7 * t - 6.1f * t * t - 8.1f * t * t * t, 0);
    }

    /// <summary>The easiest strips with the new thing get fixed places, and show it for certain.</summary>
    private static void Teach(List<RoadObjectPattern> patterns, List<(Strip Strip, bool)> chosen, (int Stage, string Letters) lesson)
    {
        int first = patterns.Count - chosen.Count;
        int easiest = chosen.Where(drawn => Holds(drawn.Strip, lesson.Letters)).Min(static drawn => drawn.Strip.Level);
        for (int i = 0; i < chosen.Count; i++)
        {
            if (chosen[i].Strip.Level > easiest || !Holds(chosen[i].Strip, lesson.Letters)) continue;
            var taught = patterns[first + i];
            foreach (int place in lessonPlaces) taught.levelFixes.Add(new LevelFix(lesson.Stage, place));
            foreach (var element in taught.elements) element.probability = 100;
            for (int group = 0; group < taught.GroupProbabilities.Count; group++) taught.GroupProbabilities[group] = 100;
        }
    }
}
