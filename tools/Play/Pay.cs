using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Play.WholeGame;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>
/// The step "pay": what a minute of the story brings in a chapter, and beside it whatever can be repeated for ever: each challenge and
/// ride, and the sponsor's films. It yields once a frame.
/// </summary>
internal static class Pay
{
    private const int RunsOfEach = 4, BoxesOpened = 2000;

    /// <summary>A quarter of a second, as in other trials of the story.</summary>
    private const int Reaction = 15;

    /// <summary>
    /// What can be repeated may bring no more than this share of the story's pay. It is above 1 because so few runs vary. Skulls and VIP
    /// points are left out: they are what the other modes and the films are for.
    /// </summary>
    private const double MostShare = 1.25;

    private static readonly string[] compared = ["cash", "gold", "tokens"];

    private static readonly TimeSpan eveningOfFilms = TimeSpan.FromHours(1);

    private sealed record Job(string Name, double Minutes, double[] Earned, double Keys = 0)
    {
        public double AMinute(int kind) => Earned[kind] / Minutes;

        public override string ToString() =>
            $"{Name,-18}{string.Concat(Earned.Select((_, kind) => $"{AMinute(kind),9:0.0}"))}{Keys / Minutes,9:0.0}  {Minutes,7:0.0}";
    }

    public static IEnumerable<int> Frames(Step step)
    {
        var chapter = (eTier)(int)step.Number(0);
        var jobs = new List<Job>();
        foreach (int frame in DriveStory(chapter, (int)step.Number(1), (int)step.Number(2), jobs)) yield return frame;
        var others = MissionSystem.MissionLevels.FindAll(entry => entry is GMChallenge or GMTurret && entry.RequiredTier == chapter);
        foreach (var entry in others)
            foreach (int frame in Repeat(entry, jobs)) yield return frame;
        foreach (int frame in WatchFilms(jobs)) yield return frame;

        string kinds = string.Concat(Wealth.Kinds.Select(static kind => $"{kind.Name,9}"));
        Console.WriteLine($"{$"chapter {(int)chapter}, a minute",-18}{kinds}{"keys",9}  minutes");
        foreach (var job in jobs) Console.WriteLine(job);
        var tooMuch = jobs.Skip(1).SelectMany(job => Wealth.Kinds.Index()
            .Where(kind => compared.Contains(kind.Item.Name) && job.AMinute(kind.Index) > MostShare * jobs[0].AMinute(kind.Index))
            .Select(kind => $"{job.Name} ({kind.Item.Name})")).ToList();
        if (tooMuch.Count > 0) throw step.Fails($"more than in the story is paid by {string.Join(", ", tooMuch)}");
    }

    private static IEnumerable<int> DriveStory(eTier chapter, int first, int last, List<Job> jobs)
    {
        double seconds = 0;
        double[] earned = new double[Wealth.Kinds.Length];
        int runs = 0;
        for (int number = first; number <= last; number++)
        {
            var trial = new StageTrial(chapter, number, new MissionPilot { Delay = Reaction });
            double[] before = Wealth.Now();
            foreach (int frame in trial.Frames())
            {
                if (GameLogic.Instance is { State: GameLogic.eState.inprogress }) seconds += Clock.Delta;
                yield return frame;
            }
            // The popup that pays a won stage appears in the garage.
            if (trial.IsWon) User.AddReward(MissionSystem.GetLevel(chapter, number)!.GetReward(), true);
            runs += trial.Runs;
            Add(earned, before);
        }
        jobs.Add(new("story", seconds / 60, earned, runs * KeyPrice(User.Energy_Story!)));
    }

    private static IEnumerable<int> Repeat(GameMode entry, List<Job> jobs)
    {
        double seconds = 0;
        double[] before = Wealth.Now();
        foreach (int frame in new ModeTrial(entry, RunsOfEach).Frames())
        {
            if (GameLogic.Instance is { State: GameLogic.eState.inprogress }) seconds += Clock.Delta;
            yield return frame;
        }
        double[] earned = new double[before.Length];
        Add(earned, before);
        var keys = entry is GMTurret ? User.Energy_Turret! : User.Energy_Challenge!;
        jobs.Add(new($"{(entry is GMTurret ? "ride" : "challenge")} {entry.levelID % 1000}", seconds / 60, earned,
            RunsOfEach * entry.Energy * KeyPrice(keys)));
    }

    private static void Add(double[] earned, double[] before)
    {
        foreach (var (i, now) in Wealth.Now().Index()) earned[i] += now - before[i];
    }

    /// <summary>What a key costs in gold when all are bought at once.</summary>
    private static double KeyPrice(EnergySystem keys) => (double)keys.RefillGoldPrice / keys.MaxEnergy;

    /// <summary>
    /// An hour with nothing but films, each watched as soon as it is there. Counts of each kind of wealth what the best use of them brings.
    /// </summary>
    private static IEnumerable<int> WatchFilms(List<Job> jobs)
    {
        // On another day, so that no earlier film makes this one take longer.
        Clock.SetDate(Clock.Now.AddDays(1));
        var ads = PluginManager.ads!;
        var end = Clock.Now + eveningOfFilms;
        int asked = 0, watched = 0;
        void Count() => watched++;
        ads.OnVideoFinished += Count;
        while (Clock.Now < end)
        {
            if (asked == watched && ads.HasCachedRewardedVideo(dontCheckLogic: true))
            {
                asked++;
                ads.ShowRewardedVideo(dontCheckLogic: true);
            }
            else if (asked == watched) Clock.SetDate(Clock.Now.AddSeconds(5));
            yield return asked;
        }
        ads.OnVideoFinished -= Count;

        List<double[]> uses = [.. Enum.GetValues<DVideo.eType>().Select(static kind => Worth(() => GUI_2D.RewardOfVideo(kind), 1))];
        foreach (var place in MissionSystem.MissionLevels.OfType<GMExplore>().Where(static place => place.IsUnlocked()))
        {
            double share = GameDatas.GetVideoSpeedUpTime(eTimerType.explore) / place.GetExploreTime() * place.GetChance() / 100;
            uses.Add([.. Worth(place.GetReward, BoxesOpened).Select(amount => amount * share)]);
        }
        double[] best = [.. uses[0].Select((_, kind) => watched * uses.Max(use => use[kind]))];
        jobs.Add(new($"{watched} films", eveningOfFilms.TotalMinutes, best));
    }

    private static double[] Worth(Func<DReward?> draw, int times)
    {
        double[] before = Wealth.Now();
        for (int i = 0; i < times; i++) User.AddReward(draw(), true);
        double[] worth = new double[before.Length];
        Add(worth, before);
        return [.. worth.Select(sum => sum / times)];
    }
}
