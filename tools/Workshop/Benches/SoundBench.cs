/*
 * Renders the game's music, ambiences, engine voices and recipe sounds, and measures each one. Run
 * collects named jobs that make nothing until called, then runs those whose name contains the
 * given part in parallel. Each result is saved as sound and picture, and Octaves and Click help to
 * fill its printed line. A second pass finishes the recipes again and compares those of one kind
 * through Likeness. Spectrogram and Octaves both get their frequencies from Transform.
 */
using System.Diagnostics;
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// Regenerates all sounds, writes them as WAV files and spectrograms, and prints their length, loudness, peak, spread over the octaves from
/// 40 Hz up, and for loops how much the join clicks. At the end it summarises each set of variants.
/// </summary>
public static class SoundBench
{
    /// <summary>
    /// Transform halves its input down to one value, so this must be a power of two. Bin i stands
    /// for i * Tape.Rate / Window Hz.
    /// </summary>
    private const int Window = 2048;

    public static int Run(string folder, string part)
    {
        Directory.CreateDirectory(folder);
        var watch = Stopwatch.StartNew();
        var jobs = new List<(string Name, Func<(Tape[] Sound, bool Loops)> Make)>();
        foreach (var song in Songs.All) jobs.Add(("music_" + song.Name, () => (song.Play(), true)));
        foreach (var land in Enum.GetValues<Road.eAmbientSound>()) jobs.Add(($"land_{land}", () => (Ambiences.Make(land), true)));
        foreach (var voice in Engines.All)
        {
            jobs.Add(($"engine_{voice.Vehicle}", () =>
            {
                // The loop follows twice, so that the file holds the join from the acceleration
                // into the loop and the one from the loop to itself.
                var (full, loop) = voice.Accelerate();
                return ([new Tape(full.Seconds + 2 * loop.Seconds)
                    .Add(full).Add(loop, full.Seconds).Add(loop, full.Seconds + loop.Seconds)], false);
            }
            ));
            jobs.Add(($"engine_{voice.Vehicle}_stop", () => ([voice.Stop()], false)));
            jobs.Add(($"engine_{voice.Vehicle}_rev", () => ([voice.Rev(4)], false)));
            jobs.Add(($"engine_{voice.Vehicle}_challenge", () => ([voice.Challenge(4)], false)));
        }
        foreach (var recipe in SoundAssets.Recipes) jobs.Add((recipe.Name, () => ([recipe.Finish()], recipe.Loops)));
        // Jobs run at the same time, so they must not change shared state. AsOrdered still keeps
        // the lines in the order of the jobs.
        string[] lines = [.. jobs.Where(job => job.Name.Contains(part)).AsParallel().AsOrdered().Select(job =>
        {
            var started = Stopwatch.GetTimestamp();
            var (sound, loops) = job.Make();
            double took = Stopwatch.GetElapsedTime(started).TotalSeconds;
            new SoundClip(job.Name, Recipe.ToSamples(sound), sound.Length).Save(Path.Combine(folder, job.Name + ".wav"));
            // Picture, octaves and join are taken from the first channel alone, while the peak
            // covers all channels.
            var samples = sound[0].Samples;
            Spectrogram(samples).Save(Path.Combine(folder, job.Name + ".png"));
            float peak = sound.Max(channel => channel.Samples.Max(MathF.Abs));
            return $"{job.Name,-36}{sound[0].Seconds,7:0.00} s {Loudness.Measure(sound),7:0.0} LUFS {20 * MathF.Log10(peak),6:0.0} dB"
                + $"  {Octaves(samples)}  "
                + $"{(loops ? $"join {Click(samples, samples):0.00}" : $"end {MathF.Abs(samples[^1]):0.0000}")}  {took:0.0} s";
        })];
        foreach (string line in lines) Console.WriteLine(line);
        // The part filters before the grouping, so a narrow one can leave a single variant of a
        // kind, which gets no summary.
        foreach (var family in SoundAssets.Recipes.Where(recipe => recipe.Name.Contains(part))
            .GroupBy(static recipe => SoundClip.KindOf(recipe.Name)).Where(static family => family.Count() > 1))
        {
            Tape[] variants = [.. family.Select(static recipe => recipe.Finish())];
            Console.WriteLine($"{family.Key,-36}{variants.Length,3} variants, the two most alike: {Likeness(variants):0.00}");
        }
        Console.WriteLine($"{lines.Length} sounds in {watch.Elapsed.TotalSeconds:0.0} s");
        return 0;
    }

    /// <summary>
    /// The waveform's sharpest bend at the join, relative to the sharpest within 30 ms on either side. Clearly above 1, it would click.
    /// </summary>
    public static float Click(float[] before, float[] after)
    {
        // Both arrays must hold at least this many samples, or the ranges below throw.
        const int Near = Tape.Rate * 3 / 100;
        float[] wave = [.. before[^Near..], .. after[..Near]];
        var (atJoin, beside) = (0f, 1e-6f);
        for (int i = 1; i < wave.Length - 1; i++)
        {
            // The second difference is 0 on a straight slope such as 0.1, 0.2, 0.3, but 1 where 0,
            // 0 jumps to 1.
            float bend = MathF.Abs(wave[i - 1] - 2 * wave[i] + wave[i + 1]);
            // Only the bends at these two indices use samples from both sides of the join.
            if (i is Near - 1 or Near) atJoin = MathF.Max(atJoin, bend);
            else beside = MathF.Max(beside, bend);
        }
        return atJoin / beside;
    }

    /// <summary>The highest correlation between any two variants: 1 for the same sound at any volume, 0 for unrelated ones.</summary>
    public static float Likeness(Tape[] variants)
    {
        // Samples are compared at equal positions, so a delayed copy counts as different. Dividing
        // by both energies removes the volume: (1, 2) and (2, 4) give 10 / sqrt(5 * 20) = 1.
        double most = 0;
        for (int i = 0; i < variants.Length; i++)
            for (int k = 0; k < i; k++)
                most = Math.Max(most,
                    Math.Abs(Product(variants[i], variants[k]))
                        / Math.Sqrt(Product(variants[i], variants[i]) * Product(variants[k], variants[k])));
        return (float)most;

        static double Product(Tape a, Tape b) => a.Samples.Zip(b.Samples, static (x, y) => (double)x * y).Sum();
    }

    /// <summary>From 40 Hz at the lower edge to 16 kHz, and 70 decibels from black to white.</summary>
    private static Picture Spectrogram(float[] samples)
    {
        const int Width = 480, Height = 200;
        var picture = new Picture(Width, Height);
        var bins = new Complex[Window];
        for (int x = 0; x < Width; x++)
        {
            // Centres the window on the column's moment, so the first column starts 1024 samples
            // before the sound and reads zeros there. The product is a long because an int would
            // overflow beyond about 4.5 million samples.
            int from = (int)((long)samples.Length * x / Width) - Window / 2;
            for (int i = 0; i < Window; i++)
                bins[i] = from + i >= 0 && from + i < samples.Length
                    ? samples[from + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Window))
                    : 0;
            Transform(bins);
            for (int y = 0; y < Height; y++)
            {
                // Rows are spaced evenly in pitch: the bottom one is 40 Hz, the top one about 15.5
                // kHz.
                double hz = 40 * Math.Pow(400, (Height - 1 - y) / (double)Height);
                // Maps -30 dB to 0 and +40 dB to 1. The tiny addend keeps the logarithm finite in
                // silence.
                double level = Math.Clamp((20 * Math.Log10(bins[(int)(hz * Window / Tape.Rate)].Magnitude + 1e-9) + 30) / 70, 0, 1);
                var pixel = picture.Pixels.AsSpan((y * Width + x) * 4, 4);
                (pixel[0], pixel[1], pixel[2], pixel[3]) =
                    ((byte)(255 * Math.Min(level * 1.6, 1)), (byte)(255 * level * level), (byte)(90 * level), 255);
            }
        }
        return picture;
    }

    /// <summary>How the sound is spread over the octaves from 40 Hz to 10 kHz, in decibels of the whole.</summary>
    private static string Octaves(float[] samples)
    {
        var octaves = new double[8];
        var bins = new Complex[Window];
        // Blocks overlap by half in short sounds. Long ones are only sampled, at about 200 places:
        // 2,000,000 samples give a step of 10,000, so most of them are skipped.
        for (int from = 0; from < samples.Length; from += Math.Max(Window / 2, samples.Length / 200))
        {
            for (int i = 0; i < Window; i++)
                bins[i] = from + i < samples.Length ? samples[from + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Window)) : 0;
            Transform(bins);
            // Bins 2 and 3 fall into octave 0, 4 to 7 into octave 1, and everything from 256 up
            // into the last. The upper half of the bins mirrors the lower for real input, so it is
            // left out.
            for (int i = 2; i < Window / 2; i++)
                octaves[Math.Clamp((int)Math.Log2(i / 2.0), 0, 7)] += bins[i].Real * bins[i].Real + bins[i].Imaginary * bins[i].Imaginary;
        }
        double all = octaves.Sum() + 1e-12;
        // Half of the power prints as -3, and the addend stops an empty octave at -60.
        return string.Concat(octaves.Select(power => $"{10 * Math.Log10(power / all + 1e-6),4:0}"));
    }

    /// <summary>
    /// Recursive fast Fourier transform that overwrites its input and doesn't scale the result: (a,
    /// b) becomes (a + b, a - b). The length must be a power of two.
    /// </summary>
    private static void Transform(Span<Complex> values)
    {
        if (values.Length == 1) return;
        int half = values.Length / 2;
        Complex[] even = new Complex[half], odd = new Complex[half];
        for (int i = 0; i < half; i++) (even[i], odd[i]) = (values[2 * i], values[2 * i + 1]);
        Transform(even);
        Transform(odd);
        for (int i = 0; i < half; i++)
        {
            var turned = Complex.FromPolarCoordinates(1, -Math.Tau * i / values.Length) * odd[i];
            (values[i], values[i + half]) = (even[i] + turned, even[i] - turned);
        }
    }
}
