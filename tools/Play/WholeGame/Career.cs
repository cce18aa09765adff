using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>The step "career": lets the <see cref="Gamer"/> play, and compares the progress with what the tables are tuned for.</summary>
internal static class Career
{
    private const float LeastEquipped = 0.8f;

    /// <summary>Also for who pays to skip missions: the story is not for sale.</summary>
    private const float LeastRunsAStage = 1.7f;

    private const int MostRunsAtAStage = 8, LongestLull = 6, LeastEvolved = 2;

    /// <summary>
    /// The share of its earnings that the gamer must spend. Tokens are lower, because a few odd ones of gold are left by chance, and count a
    /// hundred each. Gold is lower still: it buys no revives, keys or time.
    /// </summary>
    private static readonly (string Kind, float Share)[] leastSpent = [("tokens", 0.75f), ("skulls", 0.8f), ("gold", 0.5f)];

    private static readonly string[] modes = [Runs.Story, Runs.Challenges, Runs.Turret, Runs.Leagues, Runs.Arena];

    public static IEnumerable<int> Frames(Step step)
    {
        var habit = step.Words.Length > 2 ? step.Member<Habit>(2) : Habit.None;
        var gamer = new Gamer(step, habit);
        var diary = gamer.Diary;
        Func<bool> isFarEnough = step.Words switch
        {
            ["modes"] => () => modes.All(diary.RunsByMode.ContainsKey) && Chores.IsRunning(eTimerType.explore),
            [_, _, ..] => () => User.IsLevelCompleted((eTier)(int)step.Number(0), (int)step.Number(1)),
            _ => throw step.Fails("say 'modes', or a chapter and a stage"),
        };
        foreach (int frame in gamer.Play(isFarEnough)) yield return frame;

        diary.PrintBooks();
        var figures = Figures(diary, habit).ToList();
        foreach (var (holds, figure) in figures) Console.WriteLine($"{(holds ? "ok    " : "MISSED")} {figure}");
        if (figures.Count(static figure => !figure.Holds) is > 0 and var missed) throw step.Fails($"{missed} of the figures were missed");
    }

    private static IEnumerable<(bool Holds, string Figure)> Figures(Diary diary, Habit habit)
    {
        if (diary.Pages.MaxBy(static page => page.Runs) is not { } longest) yield break;
        yield return (longest.Runs <= MostRunsAtAStage, $"{longest.Runs} runs at the longest stage, {longest.Stage}");
        int stages = diary.Pages.Count, runs = diary.Pages.Sum(static page => page.Runs);
        bool isWholeStory = User.HasFinishedStory && diary.Pages[0].Stage == "1-01";
        if (isWholeStory) yield return (runs >= LeastRunsAStage * stages, $"{runs} runs for {stages} stages");
        // The other figures say whether the shops are tempting, which nobody can tell from a player who avoids them or saves for skipping.
        if (habit is Habit.Thrifty or Habit.Hasty) yield break;
        int equipped = diary.Pages.Count(static page => page.IsEquipped);
        yield return (equipped >= LeastEquipped * stages, $"equipped as recommended at {equipped} of {stages} stages");
        yield return (diary.LongestLull <= LongestLull, $"at most {diary.LongestLull} runs without something new");
        yield return (diary.IdleDays == 0, $"nothing to do but wait on {diary.IdleDays} of {diary.Day} days");

        // The other figures need a whole story, played from its first stage.
        if (!isWholeStory) yield break;
        int evolved = Gear.Cars.Count(static car => User.GetVehicleSaveData(car.vType).evolveLevel > 0);
        yield return (evolved >= LeastEvolved, $"{evolved} cars were evolved");
        foreach (var (kind, share) in leastSpent)
        {
            var total = diary.Total(kind);
            yield return (total.Spent >= share * total.Earned, $"{total.Spent} of {total.Earned} {kind} were spent");
        }
        yield return (diary.Of("forge", "tokens")?.Earned > 0, $"the forge made tokens worth {diary.Of("forge", "tokens")?.Earned ?? 0}");
    }
}
