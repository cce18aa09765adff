using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>Writes all that is heard during a play into one file, and measures it.</summary>
/// <param name="words">Only sounds whose name contains one of them are heard; after a minus, only the others. Empty for all.</param>
internal sealed class SoundKeeper(string path, string words) : IDisposable
{
    /// <summary>So few sounds are listed with the second in which each began, to hold them against what is seen.</summary>
    private const int MostListed = 60;

    private readonly SoundLog log = new(name =>
        words.Length == 0 || words.TrimStart('-').Split(',').Any(name.Contains) != words.StartsWith('-'));

    public void Dispose()
    {
        log.Dispose();
        var ears = log.Ears();
        float peak = ears.Max(static ear => ear.Samples.Max(MathF.Abs));
        int clipped = ears.Sum(static ear => ear.Samples.Count(static sample => MathF.Abs(sample) > 0.999f));
        foreach (var ear in ears)
            foreach (ref float sample in ear.Samples.AsSpan()) sample = Math.Clamp(sample, -1, 1);
        new SoundClip("play", Recipe.ToSamples(ears), channels: 2).Save(path);

        float[] moments = Loudness.Moments(ears);
        Console.WriteLine($"{path}: {ears[0].Seconds:0.0} s, {Loudness.Mean(moments):0.0} LUFS, "
            + $"loudest moment {moments.Max():0.0}, highest sample {20 * MathF.Log10(peak):0.0} dB, {clipped} at the limit");
        Console.WriteLine($"LUFS every five seconds: {Course(moments)}");
        // Loudspeakers of a laptop have no bass.
        Tape[] small = [.. ears.Select(static ear => ear.Copy().High(300).High(300))];
        Console.WriteLine($"on small speakers:       {Course(Loudness.Moments(small))}");
        var (same, any) = log.Repeats();
        Console.WriteLine($"{log.Starts.Count} sounds, {same:0%} heard within the second before, {any:0%} if its pitch doesn't matter");
        var kinds = log.Starts.GroupBy(static start => SoundClip.KindOf(start.Name[(start.Name.LastIndexOf('/') + 1)..]));
        Console.WriteLine(string.Join(", ", kinds.OrderByDescending(Enumerable.Count).Select(static kind => $"{kind.Count()} {kind.Key}")));
        if (log.Starts.Count <= MostListed)
            foreach (var (name, _, at) in log.Starts) Console.WriteLine($"{at,6:0.00} {name}");
        // A sound's loudest moment comes soon after its start.
        float[] levels = [.. log.Starts.Select(start => (int)(start.At * 10)).Where(start => start + 8 < moments.Length)
            .Select(start => moments.AsSpan(start, 8).ToArray().Max()).Order()];
        if (levels.Length > 0)
            Console.WriteLine($"after their starts: {levels[0]:0.0} to {levels[^1]:0.0} LUFS, median {levels[levels.Length / 2]:0.0}");

        static string Course(float[] moments) =>
            string.Join(' ', moments.Chunk(50).Select(static part => $"{MathF.Max(Loudness.Mean(part), -99):0}"));
    }
}
