using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>What the road of one stage, or of a few alike, is like.</summary>
/// <param name="Path">The name under which a run asks for its patterns.</param>
/// <param name="Level">How hard the strips are on its first kilometres; further on they get harder.</param>
/// <param name="Letters">The things that may stand on it.</param>
public sealed record SetPlan(string Path, int Level, string Letters)
{
    public string Drawings { get; init; } = "strips";

    /// <summary>How many on a kilometre. What is not named here never comes.</summary>
    public Dictionary<Supply, float> PerKilometre { get; init; } = [];

    /// <summary>
    /// What the player meets for the first time on this stage. It stands alone early in the run, and never beside another obstacle.
    /// </summary>
    public (int Stage, string Letters)? Lesson { get; init; }

    /// <summary>
    /// How many of the places for power-ups are kept, in percent. The first run of all has none but crates, and should not rain them.
    /// </summary>
    public float PowerUpPlaces { get; init; } = 100;

    /// <summary>
    /// Zombies on a kilometre that loiter on the verges: the road is never empty, but whoever wants them must leave the good line.
    /// </summary>
    public float Strays { get; init; }

    /// <summary>Nothing is left to chance.</summary>
    public bool IsWhole { get; init; }

    public static IReadOnlyDictionary<string, SetPlan> All => all.Value;

    // ---- the story ----

    /// <summary>A chapter's stages from its first to its last level, and what comes new in which of them.</summary>
    public sealed record Chapter(
        int Number, int Stages, int FirstLevel, int LastLevel, string Known, params (int Stage, string Letters)[] Lessons)
    {
        public float FirstHurdles { get; init; }
        public float LastHurdles { get; init; }

        private string Folder => $"Patterns/Tier_{Number}/";

        private int LevelOf(int stage) => FirstLevel + (LastLevel - FirstLevel) * (stage - 1) / (Stages - 1);

        private string? LessonOf(int stage) => Array.Find(Lessons, lesson => lesson.Stage == stage).Letters;

        /// <summary>Stages with the same level share a set, but each lesson has its own.</summary>
        public IEnumerable<(int From, int To)> Ranges()
        {
            for (int from = 1, to; from <= Stages; from = to + 1)
            {
                for (to = from; to < Stages && LessonOf(from) == null && LessonOf(to + 1) == null && LevelOf(to + 1) == LevelOf(from);)
                    to++;
                yield return (from, to);
            }
        }

        public static string Name((int From, int To) range) => range.From == range.To ? $"{range.From}" : $"{range.From}_{range.To}";

        /// <summary>The index by which a run finds its set.</summary>
        public string TierMap() => string.Join('\n', Ranges().Select(Name));

        public IEnumerable<SetPlan> Sets()
        {
            foreach (var range in Ranges())
            {
                float progress = (range.From - 1f) / (Stages - 1);
                yield return new SetPlan(Folder + Name(range), LevelOf(range.From), LettersAt(range.From))
                {
                    PerKilometre = Supplies(FirstHurdles + (LastHurdles - FirstHurdles) * progress),
                    Strays = UsualStrays,
                    PowerUpPlaces = Number == 1 && range.From == 1 ? 25 : 100,
                    Lesson = LessonOf(range.From) is { } letters ? (range.From, letters) : null,
                };
            }
            yield return new SetPlan(Folder + "Narrow", LastLevel, LettersAt(Stages))
            {
                Drawings = "alleys",
                PerKilometre = Supplies(FirstHurdles * 0.7f)
            };
        }

        private string LettersAt(int stage) =>
            Known + string.Concat(Lessons.Where(lesson => lesson.Stage <= stage).Select(static lesson => lesson.Letters));

        private static Dictionary<Supply, float> Supplies(float hurdles) => new()
        {
            [Supply.Zombies] = 37,
            [Supply.Coins] = 14,
            [Supply.Hurdles] = hurdles,
            [Supply.Ramps] = 1.3f,
            [Supply.Barrels] = 1.6f,
            [Supply.Strikers] = 1.6f,
            [Supply.Grabbers] = 1.6f,
            [Supply.Crushers] = 1.3f,
        };
    }

    private const float UsualStrays = 36;
    private const string Obstacles = "#/cxbkOCemr123456HM";

    public static readonly Chapter[] Chapters =
    [
        new(1, 40, 1, 8, "zop", (2, "#"), (3, "/"), (4, "c"), (6, "b"), (7, "k"), (8, "O"), (9, "x"),
            (10, "C"), (12, "m"), (14, "e"), (17, "r"),
            (20, "12"), (24, "H"), (27, "34"), (30, "M"), (33, "56")) { FirstHurdles = 2, LastHurdles = 13 },
        new(2, 20, 5, 9, "zop" + Obstacles, (1, "s")) { FirstHurdles = 8, LastHurdles = 14 },
        new(3, 20, 6, 10, "zops" + Obstacles, (1, "g")) { FirstHurdles = 9, LastHurdles = 15 },
        new(4, 20, 7, 11, "zopsg" + Obstacles, (1, "f")) { FirstHurdles = 10, LastHurdles = 17 },
    ];

    private static readonly Lazy<Dictionary<string, SetPlan>> all = new(() => ((SetPlan[])
        [.. Chapters.SelectMany(static chapter => chapter.Sets()), .. Challenges(), .. Endurances()])
            .ToDictionary(static plan => plan.Path));

    // ---- the other modes ----

    private static IEnumerable<SetPlan> Challenges()
    {
        // Their names promise what stands there. Each comes three times, harder each time.
        (string Letters, int Level, float Zombies, float Hurdles, Supply More, float HowMany)[] kinds =
        [
            ("zop#O/", 3, 34, 7, Supply.Ramps, 1.3f), // Driving School
            ("zopcxCb", 4, 62, 8, Supply.Barrels, 2), // Rush Hour
            ("zopcxkr123456", 6, 22, 14, Supply.Nothing, 0), // Scrapyard Slalom
            ("zopckC#Hf", 6, 30, 11, Supply.Crushers, 3), // Downtown
            ("zopcC#Os", 6, 30, 9, Supply.Strikers, 5), // One Way Street
        ];
        for (int i = 0; i < kinds.Length * 3; i++)
        {
            var kind = kinds[i / 3];
            yield return new SetPlan($"Patterns/Challenge/{10001 + i}", kind.Level + 2 * (i % 3), kind.Letters)
            {
                PerKilometre = new()
                {
                    [Supply.Zombies] = kind.Zombies,
                    [Supply.Coins] = 16,
                    [Supply.Hurdles] = kind.Hurdles + 2 * (i % 3),
                    [kind.More] = kind.HowMany,
                },
            };
        }
        // Clean Sweep
        for (int i = 0; i < 3; i++)
            yield return new SetPlan($"Patterns/Challenge/{10016 + i}", 3 + 2 * i, "zopc#") { Drawings = "clean-sweep", IsWhole = true };
    }

    private static IEnumerable<SetPlan> Endurances()
    {
        yield return Endurance(20001, 3, 38, 6); // Long Way Home
        yield return Endurance(20005, 4, 75, 4); // Body Count
        yield return Endurance(20003, 3, 38, 4); // Mirror Town
        yield return Endurance(20006, 6, 38, 9); // The Scenic Route
        yield return Endurance(20007, 7, 80, 6); // Late Shift

        static SetPlan Endurance(int id, int level, float zombies, float hurdles) =>
            new($"Patterns/Endurance/{id}", level, "zop" + Obstacles + (level > 5 ? "sgf" : ""))
            {
                Strays = UsualStrays,
                PerKilometre = new()
                {
                    [Supply.Zombies] = zombies,
                    [Supply.Coins] = 16,
                    [Supply.Hurdles] = hurdles,
                    [Supply.Ramps] = 1.3f,
                    [Supply.Barrels] = 1.6f,
                    [Supply.Strikers] = 1.2f,
                    [Supply.Grabbers] = 1.2f,
                    [Supply.Crushers] = 1,
                },
            };
    }
}
