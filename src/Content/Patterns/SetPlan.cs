namespace Sorvik.Content;

/// <summary>The plan for the road of one stage, or of a few similar ones.</summary>
/// <param name="Path">The name under which a run asks for its patterns.</param>
/// <param name="Level">The difficulty of the strips on the first kilometres; further on they get harder.</param>
/// <param name="Letters">The letters of the things that may stand on it.</param>
public sealed record SetPlan(string Path, int Level, string Letters)
{
    /// <summary>The files with the drawn strips.</summary>
    public string[] Drawings { get; init; } = ["strips", "blockades"];

    /// <summary>How often per wave the driver has to steer around something.</summary>
    public int Choices { get; init; } = 4;

    /// <summary>The share of a wave's choices that are blockades; the others are single obstacles.</summary>
    public float Blockades { get; init; } = 1;

    /// <summary>Blockades this many levels below the wave's are too easy to use.</summary>
    public int TooEasy { get; init; } = 4;

    /// <summary>The chance of a further strip between two choices, which may have obstacles of its own.</summary>
    public float Clutter { get; init; }

    /// <summary>
    /// The letters that blockades are built from; a repeated letter comes more often. Harmless things and this stage's lesson are left out.
    /// </summary>
    public string Blockers => field ??= string.Concat("####cccccckkHH123456"
        .Where(letter => Letters.Contains(letter) && Lesson?.Letters.Contains(letter) != true));

    /// <summary>
    /// The number of each supply per kilometre. Hordes and common obstacles come besides; other supplies that are not listed never appear.
    /// </summary>
    public Dictionary<Supply, float> PerKilometre { get; init; } = [];

    /// <summary>Whether anything of this supply may stand on the road.</summary>
    public bool Has(Supply supply) => Letters.Any(letter => Thing.Of(letter)?.Supply == supply);

    /// <summary>
    /// What the player meets for the first time on this stage. It stands alone early in the run, and never beside another obstacle.
    /// </summary>
    public (int Stage, string Letters)? Lesson { get; init; }

    /// <summary>
    /// Zombies per kilometre that loiter on the verges.
    /// They keep the road from looking empty, but hitting them means leaving the safe line.
    /// </summary>
    public float Strays { get; init; }

    /// <summary>True to place everything drawn, without random thinning.</summary>
    public bool IsWhole { get; init; }

    public static IReadOnlyDictionary<string, SetPlan> All => all.Value;

    // ---- the story ----

    /// <summary>A chapter's range of difficulty levels, and the stages that introduce something new.</summary>
    public sealed record Chapter(
        int Number, int Stages, int FirstLevel, int LastLevel, string Known, params (int Stage, string Letters)[] Lessons)
    {
        /// <summary>The very first stages have no blockades; from the tenth on there are many.</summary>
        private const int GentleStages = 2, DangerousFrom = 10, Last = 4;

        private string Folder => $"Patterns/Tier_{Number}/";

        /// <summary>The difficulty rises quickly at first, as the player's skill does.</summary>
        private int LevelOf(int stage) => Number == 1 && stage <= GentleStages
            ? 1
            : FirstLevel + (int)((LastLevel - FirstLevel) * MathF.Sqrt((stage - 1f) / (Stages - 1)));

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

        /// <summary>What single stages need more of than those that they would share a set with.</summary>
        private IReadOnlyDictionary<int, Dictionary<Supply, float>> Sought => field ??= Content.Sought.OnStages(Number);

        /// <summary>Those single stages come first, because a run takes the first range that includes its stage.</summary>
        private IEnumerable<(int From, int To)> RangesOfSets() => Sought.Keys.Select(static stage => (stage, stage)).Union(Ranges());

        public static string Name((int From, int To) range) => range.From == range.To ? $"{range.From}" : $"{range.From}_{range.To}";

        /// <summary>The index by which a run finds its set.</summary>
        public string TierMap() => string.Join('\n', RangesOfSets().Select(Name));

        /// <summary>The set of a stage.</summary>
        public SetPlan Of(int stage) =>
            All[Folder + Name(RangesOfSets().First(range => range.From <= stage && stage <= range.To))];

        public IEnumerable<SetPlan> Sets()
        {
            foreach (var range in RangesOfSets())
            {
                float progress = (range.From - 1f) / (Stages - 1);
                bool isGentle = Number == 1 && range.From <= GentleStages;
                var supplies = Supplies(isGentle);
                if (range.From == range.To)
                    foreach (var (supply, perKilometre) in Sought.GetValueOrDefault(range.From, [])) supplies[supply] = perKilometre;
                yield return new SetPlan(Folder + Name(range), LevelOf(range.From), LettersAt(range.From))
                {
                    PerKilometre = supplies,
                    Blockades = isGentle ? 0 : 1,
                    Clutter = 0.4f * progress,
                    // In chapters 2 and 3, strikers and grabbers take the place of a fifth choice. The last chapter is the most dangerous,
                    // though its cars have the most armor.
                    Choices = Number == Last || Number == 1 && range.From >= DangerousFrom ? 5 : 4,
                    TooEasy = Number == Last ? 3 : 4,
                    Strays = UsualStrays,
                    Lesson = LessonOf(range.From) is { } letters ? (range.From, letters) : null,
                };
            }
            yield return new SetPlan(Folder + "Narrow", LastLevel, LettersAt(Stages))
            {
                Drawings = ["alleys"],
                PerKilometre = Supplies(),
                Blockades = 0.7f,
            };
        }

        private string LettersAt(int stage) =>
            Known + string.Concat(Lessons.Where(lesson => lesson.Stage <= stage).Select(static lesson => lesson.Letters));

        /// <param name="isGentle">There is little to steer around, so more zombies and coins keep the driver busy.</param>
        private static Dictionary<Supply, float> Supplies(bool isGentle = false) => new()
        {
            [Supply.Zombies] = isGentle ? 50 : 26,
            [Supply.Coins] = isGentle ? 28 : 14,
            [Supply.Craters] = 0.7f,
            [Supply.Fires] = 0.9f,
            [Supply.Boulders] = 0.7f,
            [Supply.Meteors] = 0.9f,
            [Supply.Ramps] = 1.3f,
            [Supply.Barrels] = 2.2f,
            [Supply.Strikers] = 1.6f,
            [Supply.Grabbers] = 1.6f,
            [Supply.Crushers] = 1.6f,
        };
    }

    private const float UsualStrays = 14;
    private const string Obstacles = "#/cxbkOCemr123456HM";

    public static readonly Chapter[] Chapters =
    [
        new(1, 40, 4, 12, "zop", (2, "#"), (3, "/"), (4, "c"), (6, "b"), (7, "k"), (8, "O"), (9, "x"),
            (10, "C"), (12, "m"), (13, "e"), (17, "r"),
            (20, "12"), (24, "H"), (27, "34"), (30, "M"), (33, "56")),
        new(2, 20, 7, 9, "zop" + Obstacles, (1, "s")),
        new(3, 20, 7, 9, "zops" + Obstacles, (1, "g")),
        new(4, 20, 9, 11, "zopsg" + Obstacles, (1, "f")),
    ];

    private static readonly Lazy<Dictionary<string, SetPlan>> all = new(() => ((SetPlan[])
        [.. Chapters.SelectMany(static chapter => chapter.Sets()), .. Challenges(), .. Endurances()])
            .ToDictionary(static plan => plan.Path));

    // ---- the other modes ----

    private static IEnumerable<SetPlan> Challenges()
    {
        // Each challenge's road matches its name. Each comes three times, harder each time.
        (string Letters, int Level, float Zombies, float Blockades, Supply More, float HowMany)[] kinds =
        [
            ("zop#O/", 3, 24, 0.5f, Supply.Ramps, 1.3f), // Driving School
            ("zopcxCb", 4, 44, 0.6f, Supply.Barrels, 2), // Rush Hour
            ("zopcxkr123456", 5, 16, 0.7f, Supply.Nothing, 0), // Scrapyard Slalom
            ("zopckC#Hf", 5, 22, 0.6f, Supply.Crushers, 3), // Downtown
            ("zopcC#Os", 5, 22, 0.55f, Supply.Strikers, 5), // One Way Street
        ];
        for (int i = 0; i < kinds.Length * 3; i++)
        {
            var kind = kinds[i / 3];
            yield return new SetPlan($"Patterns/Challenge/{10001 + i}", kind.Level + i % 3, kind.Letters)
            {
                Blockades = kind.Blockades + 0.1f * (i % 3),
                PerKilometre = new()
                {
                    [Supply.Zombies] = kind.Zombies,
                    [Supply.Coins] = 16,
                    [Supply.Craters] = 2,
                    [Supply.Boulders] = 2,
                    [kind.More] = kind.HowMany,
                },
            };
        }
        // Clean Sweep
        for (int i = 0; i < 3; i++)
            yield return new SetPlan($"Patterns/Challenge/{10016 + i}", 3 + 2 * i, "zopc#") { Drawings = ["clean-sweep"], IsWhole = true };
    }

    private static IEnumerable<SetPlan> Endurances()
    {
        yield return Endurance(20001, 3, 26, 0.8f); // Long Way Home
        yield return Endurance(20005, 4, 50, 0.6f); // Body Count
        yield return Endurance(20003, 3, 26, 0.6f); // Mirror Town
        yield return Endurance(20006, 6, 26, 1); // The Scenic Route
        yield return Endurance(20007, 7, 50, 0.8f); // Late Shift

        static SetPlan Endurance(int id, int level, float zombies, float blockades) =>
            new($"Patterns/Endurance/{id}", level, "zop" + Obstacles + (level > 5 ? "sgf" : ""))
            {
                Strays = UsualStrays,
                Blockades = blockades,
                PerKilometre = new()
                {
                    [Supply.Zombies] = zombies,
                    [Supply.Coins] = 16,
                    [Supply.Craters] = 0.7f,
                    [Supply.Fires] = 0.9f,
                    [Supply.Boulders] = 0.7f,
                    [Supply.Meteors] = 0.9f,
                    [Supply.Ramps] = 1.3f,
                    [Supply.Barrels] = 1.6f,
                    [Supply.Strikers] = 1.2f,
                    [Supply.Grabbers] = 1.2f,
                    [Supply.Crushers] = 1,
                },
            };
    }
}
