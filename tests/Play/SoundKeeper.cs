/*
 * Listens to AudioMixer.Heard from construction on, collecting blocks of samples in memory, and on
 * Dispose unhooks itself, saves them as one stereo clip and prints length, peak and clipping.
 */
using Sorvik.Engine;

namespace Sorvik.Play;

/// <summary>Writes all that is heard during a play into one file, and says how loud it was.</summary>
internal sealed class SoundKeeper : IDisposable
{
    private readonly string path;
    private readonly List<short> samples = [];
    private float peak;
    private int clipped;

    public SoundKeeper(string path)
    {
        this.path = path;
        AudioMixer.Heard = Keep;
    }

    private void Keep(ReadOnlyMemory<float> heard)
    {
        foreach (float sample in heard.Span)
        {
            peak = MathF.Max(peak, MathF.Abs(sample));
            if (MathF.Abs(sample) > 0.999f) clipped++;
            // Without the clamp a sample of 1.2 would become 39320, which does not fit into a
            // short.
            samples.Add((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
        }
    }

    public void Dispose()
    {
        AudioMixer.Heard = null;
        new SoundClip("play", [.. samples], channels: 2).Save(path);
        // Left and right alternate in the list, hence the division by 2 for seconds. The peak is
        // relative to 1, so 0.5 prints as about -6 dB.
        Console.WriteLine($"{path}: {samples.Count / 2f / AudioMixer.Rate:0.0} s, "
            + $"highest sample {20 * MathF.Log10(peak):0.0} dB, {clipped} at the limit");
    }
}
