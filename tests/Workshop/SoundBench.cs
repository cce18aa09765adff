/*
 * Renders sounds offline and reports on them. Run collects named jobs that make a sound only when
 * called, keeps those whose name contains the given part, and works through them in parallel; each
 * job writes a WAV and a PNG and returns one line of text. Loudness and peak take in all channels,
 * while Spectrogram, Octaves and Join see just the first. Spectrogram and Octaves both cut the
 * sound into windows and hand them to Transform.
 */
using System.Diagnostics;
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// Makes all sounds anew, writes them as files to listen to and as pictures (time to the right, pitch upwards), and prints what can be measured: length, loudness, highest sample,
/// how it is spread over the octaves from 40 Hz up, and for loops how the join compares with the steps inside.
/// </summary>
internal static class SoundBench
{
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
            // Plays the acceleration once and the loop twice, so that both joins can be heard:
            // into the loop and from its end to its start. With 3 s and 1 s the tape is 5 s long
            // and the loops begin at 3 and 4.
            jobs.Add(($"engine_{voice.Vehicle}", () => { var (full, loop) = voice.Accelerate(); return ([new Tape(full.Seconds + 2 * loop.Seconds).Add(full).Add(loop, full.Seconds).Add(loop, full.Seconds + loop.Seconds)], false); }));
            jobs.Add(($"engine_{voice.Vehicle}_stop", () => ([voice.Stop()], false)));
        }
        foreach (var recipe in SoundAssets.Recipes) jobs.Add((recipe.Name, () => ([recipe.Finish()], recipe.Loops)));
        // AsOrdered keeps the lines in job order however the work is spread, and the array is
        // complete before anything is printed. As jobs overlap, their times can add up to more
        // than the total.
        string[] lines = [.. jobs.Where(job => job.Name.Contains(part)).AsParallel().AsOrdered().Select(job =>
        {
            var started = Stopwatch.GetTimestamp();
            var (sound, loops) = job.Make();
            double took = Stopwatch.GetElapsedTime(started).TotalSeconds;
            new SoundClip(job.Name, Recipe.ToSamples(sound), sound.Length).Save(Path.Combine(folder, job.Name + ".wav"));
            var samples = sound[0].Samples;
            Spectrogram(samples).Save(Path.Combine(folder, job.Name + ".png"));
            float peak = sound.Max(channel => channel.Samples.Max(MathF.Abs));
            return $"{job.Name,-36}{sound[0].Seconds,7:0.00} s {Loudness.Measure(sound),7:0.0} LUFS {20 * MathF.Log10(peak),6:0.0} dB"
                + $"  {Octaves(samples)}  {(loops ? $"join {Join(samples):0.00}" : $"end {MathF.Abs(samples[^1]):0.0000}")}  {took:0.0} s";
        })];
        foreach (string line in lines) Console.WriteLine(line);
        Console.WriteLine($"{lines.Length} sounds in {watch.Elapsed.TotalSeconds:0.0} s");
        return 0;
    }

    /// <summary>The step from the last to the first sample against the largest one inside; above 1 it would click.</summary>
    private static float Join(float[] samples)
    {
        // For the samples 0, 0.1, 0.3, 0.2 the largest step is 0.2 and the step back to the start
        // is 0.2 as well, which gives 1.
        float largest = 0;
        for (int i = 1; i < samples.Length; i++) largest = MathF.Max(largest, MathF.Abs(samples[i] - samples[i - 1]));
        return MathF.Abs(samples[0] - samples[^1]) / largest;
    }

    /// <summary>From 40 Hz at the lower edge to 16 kHz, and 70 decibels from black to white.</summary>
    private static Picture Spectrogram(float[] samples)
    {
        const int Width = 480, Height = 200;
        var picture = new Picture(Width, Height);
        var bins = new Complex[Window];
        for (int x = 0; x < Width; x++)
        {
            // Centres the window on the column's moment, so the first column starts at -1024 and
            // the places outside the sound are filled with zeros. The long is needed: five million
            // samples times 479 exceed an int.
            int from = (int)((long)samples.Length * x / Width) - Window / 2;
            // The cosine fades the window out at both ends; a hard cut would smear energy over all
            // frequencies. Transform overwrites bins, so they are filled anew for each column.
            for (int i = 0; i < Window; i++)
                bins[i] = from + i >= 0 && from + i < samples.Length ? samples[from + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Window)) : 0;
            Transform(bins);
            for (int y = 0; y < Height; y++)
            {
                // Equal steps in y are equal musical intervals: the bottom row is 40 Hz, the top
                // one just under 16 kHz.
                double hz = 40 * Math.Pow(400, (Height - 1 - y) / (double)Height);
                // The level is 0 at -30 dB and 1 at +40 dB of the raw magnitude, and 1e-9 keeps
                // the logarithm finite in silence.
                double level = Math.Clamp((20 * Math.Log10(bins[(int)(hz * Window / Tape.Rate)].Magnitude + 1e-9) + 30) / 70, 0, 1);
                var pixel = picture.Pixels.AsSpan((y * Width + x) * 4, 4);
                (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)(255 * Math.Min(level * 1.6, 1)), (byte)(255 * level * level), (byte)(90 * level), 255);
            }
        }
        return picture;
    }

    /// <summary>How the sound is spread over the octaves from 40 Hz to 10 kHz, in decibels of the whole.</summary>
    private static string Octaves(float[] samples)
    {
        var octaves = new double[8];
        var bins = new Complex[Window];
        // Steps by half a window, or by a 200th of the sound if that is more, which bounds the
        // work for long music: a million samples are probed every 5000.
        for (int from = 0; from < samples.Length; from += Math.Max(Window / 2, samples.Length / 200))
        {
            for (int i = 0; i < Window; i++) bins[i] = from + i < samples.Length ? samples[from + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Window)) : 0;
            Transform(bins);
            // Bins 0 and 1 are left out, as they hold the constant offset and the lowest rumble;
            // the upper half mirrors the lower one for real input. Bins 2 and 3 go to octave 0,
            // bins 4 to 7 to octave 1, and the clamp puts whatever lies above the last octave into
            // it.
            for (int i = 2; i < Window / 2; i++)
                octaves[Math.Clamp((int)Math.Log2(i / 2.0), 0, 7)] += bins[i].Real * bins[i].Real + bins[i].Imaginary * bins[i].Imaginary;
        }
        // The tiny addend prevents 0 / 0 in silence. Below, 1e-6 sets a floor of -60 dB, and an
        // octave with half the power prints as -3.
        double all = octaves.Sum() + 1e-12;
        return string.Concat(octaves.Select(power => $"{10 * Math.Log10(power / all + 1e-6),4:0}"));
    }

    /// <summary>
    /// Fourier transform in place, by recursion: it splits the values into even and odd places,
    /// transforms both halves and merges them. The length must be a power of two, as Window is,
    /// because each level halves it until one value is left.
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
            // One product serves two results: half a length further on, the same turn has the
            // opposite sign, hence plus and minus.
            var turned = Complex.FromPolarCoordinates(1, -Math.Tau * i / values.Length) * odd[i];
            (values[i], values[i + half]) = (even[i] + turned, even[i] - turned);
        }
    }
}
