/*
 * Keeps the statistics of a whole simulated game and prints them. Gamer calls BeginRun and EndRun
 * around each drive, Book with the current payer whenever it is about to choose a button, and
 * EndDay before it restarts the game. Book compares the player's wealth with the snapshot of the
 * call before, so a change goes to the errand named in the call that first sees it. The counters
 * of tries, daily runs and runs without news also steer the gamer, since Runs and Shopping's
 * conditions depend on them.
 */
using Sorvik.Game;
using static Sorvik.Game.eItemID;

namespace Sorvik.Play.WholeGame;

/// <summary>The gamer's progress: prints a line for each stage won, and books what each errand earned and cost.</summary>
internal sealed class Diary
{
    /// <param name="IsEquipped">Whether the gamer met the stage's recommendations at the first try.</param>
    public sealed record Page(string Stage, bool IsEquipped)
    {
        /// <summary>
        /// Overwritten with the stage's number of tries at each new run, not counted up here.
        /// </summary>
        public int Runs;
    }

    /// <summary>Gains and losses of one kind of wealth.</summary>
    public sealed class Account
    {
        public int Earned, Spent;

        /// <summary>
        /// One of the two parts is zero: +50 adds 50 to Earned, and -30 adds 30 to Spent. Spent is
        /// thus kept positive, and gets its minus sign only in print.
        /// </summary>
        public void Add(int change) => (Earned, Spent) = (Earned + Math.Max(0, change), Spent + Math.Max(0, -change));

        public override string ToString() => $"{Earned,9} {-Spent,9}";
    }

    /// <summary>
    /// Each array has one account per kind of wealth, in the order of Wealth.Kinds; Of and Book
    /// find accounts by that index.
    /// </summary>
    private readonly SortedDictionary<string, Account[]> books = [];
    private readonly Wages wages = new([.. Wealth.Kinds.Select(static kind => kind.Name)]);
    private readonly Dictionary<string, int> runsToday = [];
    /// <summary>
    /// Keyed by tier and number instead of by object, because Runs builds a new GMPvP each time it
    /// looks for a tournament. Kept overnight, unlike runsToday.
    /// </summary>
    private readonly Dictionary<(eTier, int), int> tries = [];
    /// <summary>
    /// Null until the first call of Book, which only takes the starting snapshot.
    /// </summary>
    private int[]? booked;
    /// <summary>
    /// The story stage last driven, until its win is printed; side runs leave it alone.
    /// </summary>
    private GameMode? driven;
    /// <summary>
    /// In turn: side runs since the last printed stage, the count of novelties at the latest story
    /// run, and the story runs since that count last rose.
    /// </summary>
    private int sideRuns, novelties, runsWithoutNews;

    public List<Page> Pages { get; } = [];
    public Dictionary<string, int> RunsByMode { get; } = [];
    public string LastMode { get; private set; } = Runs.Story;
    public int Day { get; private set; } = 1;

    /// <summary>Days that ended before the hour was over, because nothing was left to do but wait.</summary>
    public int IdleDays { get; private set; }

    /// <summary>Story runs in a row since something new was last unlocked or bought.</summary>
    public int RunsWithoutNews => CountNovelties() > novelties ? 0 : runsWithoutNews;

    /// <summary>The most of them before a run.</summary>
    public int LongestLull { get; private set; }

    public static string NameOf(GameMode stage) => $"{(int)stage.tier}-{stage.levelID:00}";

    public int RunsToday(string mode) => runsToday.GetValueOrDefault(mode);

    public int Tries(GameMode entry) => tries.GetValueOrDefault((entry.tier, entry.levelID));

    /// <summary>Null for an errand that has not changed any kind of wealth.</summary>
    public Account? Of(string errand, string kind) =>
        books.GetValueOrDefault(errand)?[Array.FindIndex(Wealth.Kinds, one => one.Name == kind)];

    /// <summary>
    /// The kind must be a name from Wealth.Kinds: once something is booked, an unknown one gives
    /// index -1 and throws.
    /// </summary>
    public Account Total(string kind)
    {
        var accounts = books.Keys.Select(errand => Of(errand, kind)!).ToList();
        return new() { Earned = accounts.Sum(static one => one.Earned), Spent = accounts.Sum(static one => one.Spent) };
    }

    /// <summary>
    /// Must be called before the drive, so that the page records the equipment with which the stage
    /// was first met.
    /// </summary>
    public void BeginRun(string mode, GameMode entry)
    {
        LastMode = mode;
        runsToday[mode] = RunsToday(mode) + 1;
        RunsByMode[mode] = RunsByMode.GetValueOrDefault(mode) + 1;
        // Raised before the check for a first try below, which therefore compares with 1 and not
        // 0.
        tries[(entry.tier, entry.levelID)] = Tries(entry) + 1;
        wages.BeginRun(mode, Gear.Stage.tier);
        if (entry is not Level)
        {
            sideRuns++;
            return;
        }
        // Later tries reuse the last page, which relies on the gamer not returning to an earlier
        // stage after he has begun another.
        if (Tries(entry) == 1) Pages.Add(new(NameOf(entry), Gear.IsRecommended(entry)));
        (driven, Pages[^1].Runs) = (entry, Tries(entry));

        // With 12 novelties at the last story run, a count of 12 now lengthens the lull by one,
        // while 14 sets it to 1, for the run now beginning. The tuple matters: the comparison
        // needs the old value of novelties, which the same line replaces.
        int now = CountNovelties();
        (novelties, runsWithoutNews) = (now, now > novelties ? 1 : runsWithoutNews + 1);
        LongestLull = Math.Max(LongestLull, runsWithoutNews);
    }

    /// <summary>
    /// Gamer passes only the time at the wheel; frames spent in menus during a run are not in it.
    /// </summary>
    public void EndRun(float seconds) => wages.Drive(seconds);

    /// <summary>
    /// A sum in which each unlocked side entry, owned car or weapon, upgrade, evolution and fitted
    /// part counts, so any rise means news. Story stages are left out, or each win would end a
    /// lull.
    /// </summary>
    private static int CountNovelties() =>
        MissionSystem.MissionLevels.Count(static entry => entry is not Level && entry.IsUnlocked()) +
        Gear.Cars.Select(static car => User.GetVehicleSaveData(car.vType))
            .Sum(static own => 1 + Gear.Rank(own.evolveLevel, own.fuelLevel, own.armorLevel) + own.ownedPartList.Count) +
        Gear.Weapons.Select(static weapon => User.GetWeaponSaveData(weapon.partType))
            .Sum(static own => 1 + Gear.Rank(own.evolveLevel, own.damageLevel, own.cooldownLevel));

    /// <summary>Books the changes since the last call under an errand, and prints a stage that was won meanwhile.</summary>
    public void Book(string errand)
    {
        int[] now = [.. Wealth.Now().Select(static amount => (int)amount)];
        // An errand enters the books only with its first change, which is why Of can return null.
        // Gains and losses of one kind between two calls cancel out: +100 and -30 are booked as 70
        // earned.
        if (booked != null && !now.SequenceEqual(booked))
        {
            books.TryAdd(errand, [.. Wealth.Kinds.Select(static _ => new Account())]);
            foreach (var (i, account) in books[errand].Index())
            {
                account.Add(now[i] - booked[i]);
                wages.Earn(errand, i, Math.Max(0, now[i] - booked[i]));
            }
        }
        // Replaced even if nothing was booked, so that the first call leaves a snapshot to compare
        // with.
        booked = now;
        if (driven != null && User.IsLevelCompleted(driven.tier, driven.levelID)) PrintStage(driven);
    }

    /// <summary>
    /// Tries and the lull carry over, so a stage that was hard yesterday still counts as hard
    /// today.
    /// </summary>
    public void EndDay(bool isEarly)
    {
        Day++;
        if (isEarly) IdleDays++;
        runsToday.Clear();
    }

    private void PrintStage(GameMode stage)
    {
        // Read together with the line below, which clears driven, so that a stage is printed once.
        var page = Pages[^1];
        (int side, sideRuns, driven) = (sideRuns, 0, null);
        // The heading is repeated at the start of each chapter.
        if (Pages.Count == 1 || stage.levelID == 1)
            Console.WriteLine("stage day runs side    cash  gold keys tokens   MB  car, fuel and armor (recommended)     weapon, damage");
        var (car, weapon) = (Gear.CarFor(stage), Gear.WeaponFor(stage));
        string equipment =
            $"{car?.vType} {Gear.Fuel(car)} ({Asked(RequirementType.fuel)}) {Gear.Armor(car)} ({Asked(RequirementType.armor)})";
        // The shift by 20 bits turns bytes into megabytes: 536870912 becomes 512.
        Console.WriteLine($"{page.Stage,5} {Day,3} {page.Runs,4} {side,4} {User.Params[coin],7} {User.Params[gold],5} " +
            $"{User.Energy_Story?.GetEnergies(),4} {Gear.Tokens.Sum(static token => User.Params[token]),6} " +
            $"{Environment.WorkingSet >> 20,4}  {equipment,-37} " +
            $"{weapon?.partType} {Gear.Damage(weapon)} ({Asked(RequirementType.damage)}){(page.IsEquipped ? "" : ", began below")}");

        float Asked(RequirementType kind) => stage.GetRequirement(kind)?.param ?? 0;
    }

    public void PrintBooks()
    {
        // Each kind takes 20 columns, to match an account's 9 + 1 + 9 and the space before it.
        Console.WriteLine($"{"earned and spent",-16}{string.Concat(Wealth.Kinds.Select(static kind => $"{kind.Name,20}"))}  runs");
        // The last column is 0 for errands that are not modes, since runs are counted under the
        // names of modes.
        foreach (var (errand, accounts) in books)
            Console.WriteLine($"{errand,-16} {string.Join<Account>(' ', accounts)} {RunsByMode.GetValueOrDefault(errand),5}");
        Console.WriteLine($"{"all",-16} {string.Join(' ', Wealth.Kinds.Select(kind => Total(kind.Name)))} {RunsByMode.Values.Sum(),5}");
        wages.Print();
        // Relies on Gear.Tokens holding bronze, silver and gold of a family side by side.
        // "token_vehicle_bronze" is cut to "vehicle_", whose underscore becomes the space before
        // the amounts, as in "vehicle 4/2/0".
        Console.WriteLine("bronze/silver/gold tokens left: " + string.Join(", ", Gear.Tokens.Chunk(3).Select(static family =>
            $"{family[0]}"["token_".Length..^"bronze".Length].Replace('_', ' ') +
            string.Join('/', family.Select(static token => User.Params[token])))));
        // Evolution levels are stored from 0 but printed from 1.
        Console.WriteLine("cars: " + string.Join(", ", Gear.Cars.Select(static car =>
            $"{car.vType} level {User.GetVehicleSaveData(car.vType).evolveLevel + 1}")));
        Console.WriteLine("weapons: " + string.Join(", ", Gear.Weapons.Select(static weapon =>
            $"{weapon.partType} level {User.GetWeaponSaveData(weapon.partType).evolveLevel + 1}")));
    }
}
