using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Makes the patterns of a stage from drawn strips. Each pattern is a whole wave (see <see cref="WavePlanner"/>), so that the road keeps
/// its rhythm in any order of patterns. Further down the road the waves get harder.
/// </summary>
public static class PatternComposer
{
    /// <summary>The length of the empty road at the start of a run.</summary>
    public const float StartLength = 222;

    /// <summary>
    /// The distance in metres after which waves of the next level join in, and the number of waves for the stage's
    /// own level and for each harder one.
    /// </summary>
    private const float HarderEvery = 2500;
    private const int OwnWaves = 12, HarderWaves = 5, HarderLevels = 3;

    /// <summary>
    /// A run opens with one of a few easy waves, of this level at most, because the player has only just taken the wheel.
    /// </summary>
    private const int OpeningLevel = 4, OpeningWaves = 5;

    /// <summary>The index of a lesson among a run's patterns: right after the empty start.</summary>
    private const int LessonPlace = 2;

    /// <summary>
    /// The probabilities that thin out the drawn strips.
    /// Crowd applies twice, to each zombie and to the group as a whole: thinning only single zombies would leave no crowds.
    /// </summary>
    private readonly record struct Chances(float Coins, float Crowd);

    public static List<RoadObjectPattern> Compose(SetPlan plan, IReadOnlyList<Strip> drawn)
    {
        var usable = drawn.Where(strip => Suits(strip, plan)).ToList();
        if (usable.Count == 0) throw new InvalidOperationException($"No strip suits '{plan.Path}'");
        var random = new Rng(plan.Path.Aggregate(17L, static (seed, letter) => seed * 31 + letter));
        bool isOpenRoad = drawn[0].Kind == RoadObjectPattern.ePattern.General;
        var rows = plan.IsWhole ? SingleStrips(plan, usable) : Waves(plan, usable, isOpenRoad, random);

        var chances = new Chances(Share(Supply.Coins), MathF.Sqrt(Share(Supply.Zombies)));
        List<RoadObjectPattern> patterns = isOpenRoad
            ? [new RoadObjectPattern { name = "start", length = StartLength, maxDistance = 0 }] : [];
        foreach (var (strips, length, from, to) in rows)
        {
            var pattern = new RoadObjectPattern
            {
                name = string.Join(", ", strips.Select(static laid => laid.Strip.Name + (laid.IsMirrored ? " (mirrored)" : ""))),
                patternType = drawn[0].Kind,
                length = length,
                minDistance = from,
                maxDistance = to,
            };
            pattern.elements = [.. strips.SelectMany(laid => Lay(laid, pattern, plan, chances, random))];
            AddStrays(pattern, plan.Strays, random);
            if (plan.Strays > 0) Interludes.Add(pattern, plan);
            if (strips.Exists(static laid => laid.IsLesson)) pattern.levelFixes.Add(new LevelFix(plan.Lesson!.Value.Stage, LessonPlace));
            patterns.Add(pattern);
        }
        return patterns;

        // The share of the drawn objects (outside hordes) to keep, so that a kilometre holds the planned amount.
        float Share(Supply supply) => plan.IsWhole ? 1 : MathF.Min(1,
            plan.PerKilometre.GetValueOrDefault(supply) * rows.Sum(static row => row.Length) / 1000
            / MathF.Max(1, rows.Sum(row => row.Strips.Sum(laid => laid.Strip.IsHorde ? 0 : laid.Strip.Count(supply)))));
    }

    /// <param name="From">The earliest distance at which it may begin; never 0, where the empty start lies.</param>
    private sealed record Row(List<WavePlanner.Laid> Strips, float Length, float From, float To = float.MaxValue);

    private static List<Row> Waves(SetPlan plan, List<Strip> usable, bool isOpenRoad, Rng random)
    {
        var planner = new WavePlanner(plan, usable, random);
        var rows = new List<Row>();
        float opened = isOpenRoad ? StartLength + 1 : 0;
        if (plan.Lesson is { } lesson) Add(plan.Level, 1, opened, lesson.Letters);
        for (int i = 0; isOpenRoad && i < OpeningWaves; i++) Add(Math.Min(plan.Level, OpeningLevel), 1, opened);
        for (int above = 0; above <= HarderLevels; above++)
            for (int i = above == 0 ? OwnWaves : HarderWaves; i > 0; i--) Add(plan.Level + above, MathF.Max(opened, HarderEvery * above));
        return rows;

        void Add(int level, float from, float to = float.MaxValue, string? taught = null)
        {
            var (strips, length) = planner.Next(level, taught);
            rows.Add(new Row(strips, length, from, to));
        }
    }

    private static List<Row> SingleStrips(SetPlan plan, List<Strip> usable) =>
    [
        .. from strip in usable
           from isMirrored in (bool[])[false, true]
           select new Row([new(strip, isMirrored, 0)], strip.Length, MathF.Max(1, HarderEvery * (strip.Level - plan.Level))),
    ];

    private static bool Suits(Strip strip, SetPlan plan)
    {
        if (strip.Level > plan.Level + HarderLevels) return false;
        if (!strip.Things.All(place => place.Thing.Letter switch
        {
            '^' => true,
            Thing.AnyObstacle => plan.Blockers != "",
            var letter => plan.Letters.Contains(letter),
        }))
            return false;
        return plan.Lesson is not { } lesson || !strip.Holds(lesson.Letters) || IsAlone(strip, lesson.Letters);
    }

    /// <summary>Whether nothing else on the strip needs attention.</summary>
    private static bool IsAlone(Strip strip, string letters) => strip.Things.All(place =>
        letters.Contains(place.Thing.Letter) || place.Thing.Letter == '^' ||
            place.Thing.Supply is Supply.Nothing or Supply.Zombies or Supply.Coins);

    // ---- strips to patterns ----

    /// <summary>The elements of one strip. Its coins and its crowd each get a group of the pattern.</summary>
    private static List<RoadObjectPatternElement> Lay(WavePlanner.Laid laid, RoadObjectPattern pattern, SetPlan plan, Chances chances,
        Rng random)
    {
        var strip = laid.Strip;
        float crowd = strip.IsHorde || laid.IsLesson ? 1 : chances.Crowd;
        int coinGroup = pattern.GroupProbabilities.Count;
        pattern.GroupProbabilities.AddRange([laid.IsLesson ? 100 : 100 * chances.Coins, 100 * crowd]);
        float ramp = strip.Things.FirstOrDefault(static place => place.Thing.Letter == '/').Z;
        var elements = new List<RoadObjectPatternElement>();
        foreach (var (drawn, x, z) in strip.Things)
        {
            if (drawn.Supply == Supply.Zombies && !random.Chance(crowd)) continue;
            var thing = drawn.Letter == Thing.AnyObstacle ? Thing.Of(plan.Blockers[random.Range(0, plan.Blockers.Length)])! : drawn;
            // Only zombies are offset at random; a horde more, to hide its rows.
            float loose = thing.Supply is Supply.Zombies ? 1 : 0, along = loose * (strip.IsHorde ? 2.9f : 1.5f);
            var element = new RoadObjectPatternElement
            {
                type = thing.Type,
                position = new Vector3((laid.IsMirrored ? -x : x) + loose * random.Range(-0.3f, 0.3f),
                    thing.Letter == '^' ? JumpHeight(z - ramp) : 0, z + along * random.Range(-1f, 1f)),
                rotation = Angles.ToRotation(0, Turn(thing, random), 0),
                isFixedRotation = thing.Yaw != null,
                group = thing.Supply switch
                {
                    Supply.Coins => coinGroup,
                    Supply.Zombies => coinGroup + 1,
                    _ => RoadObjectPatternElement.NoGroup
                },
            };
            if (thing.Supply == Supply.Crushers) StandAside(element, strip);
            element.position.Z += laid.Z;
            elements.Add(element);
        }
        return elements;
    }

    /// <summary>
    /// A strip marks where a crusher lands. This moves it to its starting point:
    /// the farther edge of the road if the leap reaches, otherwise the nearer one; in an alley, straight beyond the landing spot.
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

    /// <summary>
    /// Adds single zombies along both verges, wherever nothing else needs the driver's attention. Every second place is left to
    /// <see cref="Interludes"/>.
    /// </summary>
    private static void AddStrays(RoadObjectPattern pattern, float perKilometre, Rng random)
    {
        const float Inner = 6.9f, Outer = 8.4f, RoomAcross = 3.5f, RoomAlong = 9;
        var elements = pattern.elements.ToList();
        int count = (int)(pattern.length * perKilometre / 1000 + random.Value);
        for (int i = 0; i < count; i++)
        {
            var place = new Vector3(random.Range(Inner, Outer) * (random.Chance(0.5f) ? 1 : -1), 0,
                pattern.length * (i + random.Range(0.1f, 0.9f)) / count);
            bool isTaken = Array.Exists(pattern.elements,
                other => Vector3.Abs(other.position - place) is { X: < RoomAcross, Z: < RoomAlong });
            if (i % 2 == 0 && !isTaken)
                elements.Add(new RoadObjectPatternElement { position = place });
        }
        pattern.elements = [.. elements.OrderBy(static element => element.position.Z)];
    }

    /// <summary>The yaw of an object, varied at random so that wrecks don't stand straight.</summary>
    private static float Turn(Thing thing, Rng random)
    {
        if (thing.Yaw is not { } yaw) return random.Range(0, 360f);
        bool isVehicle = thing.IsObstacle && thing.Letter is not ('#' or 'H');
        return isVehicle ? yaw + random.Range(-9f, 9f) + (random.Chance(0.5f) && thing.Letter is 'c' or 'x' or 'C' or 'e' ? 180 : 0) : yaw;
    }

    /// <summary>The vehicle's height at that distance after a ramp, at its usual speed.</summary>
    private static float JumpHeight(float behind)
    {
        float t = behind / 78;
        return MathF.Max(1.35f + 7 * t - 6.1f * t * t - 8.1f * t * t * t, 0);
    }
}
