using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// One channel of sound in the making. Each step changes it and hands it on, so that a recipe reads from the source to the result.
/// Whatever depends on chance takes a seed: the same recipe gives the same sound on every machine.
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

    /// <summary>Lays another one over this. What is too long is cut off, or in a loop goes on at its start.</summary>
    public Tape Add(Tape other, float at = 0, float gain = 1, bool around = false)
    {
        int start = Length(at), count = around ? other.Samples.Length : Math.Min(other.Samples.Length, Samples.Length - start);
        for (int i = 0; i < count; i++) Samples[(start + i) % Samples.Length] += other.Samples[i] * gain;
        return this;
    }

    public Tape Copy() => new((float[])Samples.Clone());

    public Tape Cut(int from, int count) => new(Samples.AsSpan(from, count).ToArray());

    /// <summary>Runs a step that remembers (filter, room) so that the end of a loop leads into its start.</summary>
    public Tape Around(Func<Tape, Tape> step)
    {
        var twice = new float[Samples.Length * 2];
        Samples.CopyTo(twice, 0);
        Samples.CopyTo(twice, Samples.Length);
        step(new Tape(twice)).Samples.AsSpan(Samples.Length, Samples.Length).CopyTo(Samples);
        return this;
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

    /// <summary>Struck: there at once, then falling to a third in each <paramref name="decay"/> seconds.</summary>
    public Tape Struck(float decay, float attack = 0.0008f) => Shape(t => MathF.Min(t / attack, 1) * MathF.Exp(-t / decay));

    /// <summary>Comes and goes softly.</summary>
    public Tape Swell(float attack, float release)
    {
        float end = Seconds;
        return Shape(t => Ease(t / attack) * Ease((end - t) / release));
    }

    /// <summary>From 0 to 1 without a corner.</summary>
    public static float Ease(float x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>Pushes it into a soft limit: fuller, rougher, and never above 1.</summary>
    public Tape Drive(float amount)
    {
        foreach (ref float sample in Samples.AsSpan()) sample = MathF.Tanh(sample * amount);
        return this;
    }
}

/// <summary>The shapes of an oscillation, by its phase from 0 to 1 and how far that moves with each sample.</summary>
public static class Waves
{
    public static float Sine(float phase, float step) => MathF.Sin(phase * MathF.Tau);

    public static float Saw(float phase, float step) => 2 * phase - 1 - Corner(phase, step);

    public static float Square(float phase, float step) =>
        (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5f) % 1, step);

    /// <summary>Rounds a jump off, which otherwise sounds of tones that are not in it.</summary>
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
