using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// One channel of sound under construction. Each operation changes it and returns it, so that a recipe reads from source to result.
/// Anything random takes a seed, so a recipe gives the same sound on every machine.
/// </summary>
public sealed partial class Tape(float[] samples)
{
    public const int Rate = 44100;

    public Tape(float seconds) : this(new float[Length(seconds)]) { }

    public float[] Samples { get; } = samples;
    public float Seconds => Samples.Length / (float)Rate;

    public static int Length(float seconds) => (int)MathF.Round(seconds * Rate);

    // ---- sources ----

    public static Tape Noise(float seconds, long seed)
    {
        var tape = new Tape(seconds);
        var random = new Rng(seed);
        foreach (ref float sample in tape.Samples.AsSpan()) sample = random.Range(-1f, 1f);
        return tape;
    }

    /// <summary>A wave of <see cref="Waves"/> whose pitch moves with the time.</summary>
    public static Tape Tone(float seconds, Func<float, float> hz, Func<float, float, float> wave)
    {
        var tape = new Tape(seconds);
        double phase = 0;
        for (int i = 0; i < tape.Samples.Length; i++)
        {
            float step = hz(i / (float)Rate) / Rate;
            tape.Samples[i] = wave((float)phase, step);
            phase = (phase + step) % 1;
        }
        return tape;
    }

    public static Tape Tone(float seconds, float hz, Func<float, float, float> wave) => Tone(seconds, _ => hz, wave);

    // ---- putting together ----

    /// <summary>Mixes another tape into this one. Any excess is cut off, or wraps to the start with <paramref name="around"/>.</summary>
    public Tape Add(Tape other, float at = 0, float gain = 1, bool around = false)
    {
        int start = Length(at), count = around ? other.Samples.Length : Math.Min(other.Samples.Length, Samples.Length - start);
        for (int i = 0; i < count; i++) Samples[(start + i) % Samples.Length] += other.Samples[i] * gain;
        return this;
    }

    public Tape Copy() => new((float[])Samples.Clone());

    public Tape Cut(int from, int count) => new(Samples.AsSpan(from, count).ToArray());

    /// <summary>Applies an effect that has memory (a filter, reverb) so that a loop's end still leads seamlessly into its start.</summary>
    public Tape Around(Func<Tape, Tape> step)
    {
        var twice = new float[Samples.Length * 2];
        Samples.CopyTo(twice, 0);
        Samples.CopyTo(twice, Samples.Length);
        step(new Tape(twice)).Samples.AsSpan(Samples.Length, Samples.Length).CopyTo(Samples);
        return this;
    }

    /// <summary>A loop's samples at a lower rate than <see cref="Rate"/>.</summary>
    public Tape Resample(int rate)
    {
        const int Reach = 24;
        int count = (int)MathF.Round(Seconds * rate);
        double step = (double)Samples.Length / count, share = 1 / step;
        var made = new float[count];
        Parallel.For(0, count, i =>
        {
            double at = i * step, sum = 0, weights = 0;
            for (int k = (int)at - Reach; k <= (int)at + Reach; k++)
            {
                // A low pass at the new rate's limit, cut off softly.
                double x = k - at, window = 0.5 + 0.5 * Math.Cos(Math.PI * Math.Clamp(x / Reach, -1, 1));
                double weight = window * (x == 0 ? 1 : Math.Sin(Math.PI * x * share) / (Math.PI * x * share));
                sum += weight * Samples[(k + Samples.Length) % Samples.Length];
                weights += weight;
            }
            made[i] = (float)(sum / weights);
        });
        return new Tape(made);
    }

    // ---- loudness over time ----

    public Tape Gain(float gain)
    {
        foreach (ref float sample in Samples.AsSpan()) sample *= gain;
        return this;
    }

    public Tape Shape(Func<float, float> gain)
    {
        for (int i = 0; i < Samples.Length; i++) Samples[i] *= gain(i / (float)Rate);
        return this;
    }

    /// <summary>A percussive envelope: an instant attack, then a fall to about a third every <paramref name="decay"/> seconds.</summary>
    public Tape Struck(float decay, float attack = 0.0008f) => Shape(t => MathF.Min(t / attack, 1) * MathF.Exp(-t / decay));

    /// <summary>Fades in and out.</summary>
    public Tape Swell(float attack, float release)
    {
        float end = Seconds;
        return Shape(t => Ease(t / attack) * Ease((end - t) / release));
    }

    /// <summary>Eases smoothly from 0 to 1.</summary>
    public static float Ease(float x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>Soft clipping: fuller, rougher, and never above 1.</summary>
    public Tape Drive(float amount)
    {
        foreach (ref float sample in Samples.AsSpan()) sample = MathF.Tanh(sample * amount);
        return this;
    }
}

/// <summary>Waveforms, as functions of the phase (0 to 1) and of the phase step per sample.</summary>
public static class Waves
{
    public static float Sine(float phase, float step) => MathF.Sin(phase * MathF.Tau);

    public static float Saw(float phase, float step) => 2 * phase - 1 - Corner(phase, step);

    public static float Square(float phase, float step) =>
        (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5f) % 1, step);

    /// <summary>Smooths a waveform's jump, which would otherwise alias.</summary>
    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float x = phase / step;
            return x + x - x * x - 1;
        }
        if (phase <= 1 - step) return 0;
        float y = (phase - 1) / step;
        return y * y + y + y + 1;
    }
}
