using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>What each mode pays for a minute of driving, prizes included, in each chapter of the story.</summary>
internal sealed class Wages(string[] kinds)
{
    private sealed class Work(int kinds)
    {
        public readonly int[] Earned = new int[kinds];
        public float Seconds;
    }

    private readonly SortedDictionary<(string Mode, eTier Chapter), Work> works = [];
    private readonly Dictionary<string, Work> last = [];
    private Work? driven;

    public void BeginRun(string mode, eTier chapter)
    {
        if (!works.TryGetValue((mode, chapter), out driven)) works[(mode, chapter)] = driven = new Work(kinds.Length);
        last[mode] = driven;
    }

    public void Drive(float seconds) => driven!.Seconds += seconds;

    /// <summary>A prize that is paid later counts for the chapter of the mode's last run.</summary>
    public void Earn(string errand, int kind, int amount)
    {
        if (last.TryGetValue(errand, out var work)) work.Earned[kind] += amount;
    }

    public void Print()
    {
        Console.WriteLine($"{"for a minute",-16}{string.Concat(kinds.Select(static kind => $"{kind,9}"))}  minutes");
        foreach (var ((mode, chapter), work) in works)
            Console.WriteLine($"{mode,-12} {(int)chapter,2} {string.Concat(work.Earned.Select(sum => $"{60 * sum / work.Seconds,9:0.0}"))}" +
                $"  {work.Seconds / 60,7:0.0}");
    }
}
