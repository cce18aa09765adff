using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Plucked strings, and voices that carry a melody.</summary>
internal static class Strings
{
    /// <summary>
    /// A plucked string: a burst of noise runs around it, and loses its highs with each turn.
    /// </summary>
    /// <param name="ring">It falls to a third after so many seconds.</param>
    /// <param name="bright">From a thumb (0) to a plectrum (1).</param>
    public static Tape Pluck(float hz, float seconds, long seed, float ring, float bright)
    {
        const float Dull = 0.3f, PluckedAt = 0.17f;
        float period = Tape.Rate / hz;
        int length = (int)(period - Dull - 0.1f);
        // An allpass filter delays by the rest of the period, or high notes would be out of tune.
        float rest = period - Dull - length, turn = (1 - rest) / (1 + rest), keep = MathF.Exp(-1 / (ring * hz));

        var random = new Rng(seed);
        var line = new float[length];
        float soft = 0;
        for (int i = 0; i < length; i++) line[i] = soft += (0.15f + 0.85f * bright) * (random.Range(-1f, 1f) - soft);
        // A string plucked at a sixth of its length lacks every sixth overtone.
        float[] plucked = [.. line];
        int pick = Math.Max(1, (int)(length * PluckedAt));
        for (int i = 0; i < length; i++) line[i] = plucked[i] - plucked[(i + pick) % length];
        float middle = line.Average(), most = line.Max(MathF.Abs);

        var tape = new Tape(seconds);
        float last = 0, into = 0, outOf = 0;
        for (int i = 0; i < length; i++) line[i] = (line[i] - middle) / most;
        for (int i = 0; i < tape.Samples.Length; i++)
        {
            ref float place = ref line[i % length];
            tape.Samples[i] = place;
            float dull = (1 - Dull) * place + Dull * last;
            last = place;
            outOf = turn * dull + into - turn * outOf;
            into = dull;
            place = outOf * keep;
        }
        return tape;
    }

    /// <summary>A baritone guitar with the tremolo of an old amplifier.</summary>
    public static Tape Twang(float hz, float seconds)
    {
        float whole = seconds + 0.35f;
        var tape = Pluck(hz, whole, (long)hz, 1.4f, 0.8f).Add(Pluck(hz * 1.003f, whole, (long)hz + 1, 1.4f, 0.5f), gain: 0.7f);
        return tape.Add(tape.Copy().Band(1700, 0.8f)).Drive(1.8f)
            .Shape(static t => 1 - 0.28f * (1 - MathF.Cos(t * 36)) / 2).Swell(0.001f, 0.3f);
    }

    /// <summary>A singing guitar: overdriven, slurred from note to note, with a vibrato on what is held.</summary>
    public static Tape Lead(List<Note> notes, float step, float seconds, Func<float, float> hz)
    {
        var tape = Voice(notes, step, seconds, note => hz(note + 24), vibrato: 0.22f, static (phase, at) =>
            0.6f * Waves.Saw(phase, at) + 0.4f * Waves.Square(phase, at), fade: 0.35f);
        tape.Low(3400).Drive(2.4f).High(220).Low(5200);
        return tape.Add(tape.Copy().Band(1900, 0.9f), gain: 0.8f).Gain(0.5f);
    }

    /// <summary>Somebody whistles, with a little breath.</summary>
    public static Tape Whistle(List<Note> notes, float step, float seconds, Func<float, float> hz)
    {
        var tape = Voice(notes, step, seconds, note => hz(note + 36), vibrato: 0.3f, static (phase, at) =>
            Waves.Sine(phase, at) + 0.08f * Waves.Sine(2 * phase % 1, at), fade: 0.2f);
        var breath = Tape.Noise(seconds, 900).Band(1500, 1);
        for (int i = 0; i < tape.Samples.Length; i++) tape.Samples[i] += breath.Samples[i] * MathF.Abs(tape.Samples[i]) * 0.35f;
        return tape;
    }

    /// <summary>One voice for all notes. Those that touch are slurred, and others begin slightly flat.</summary>
    /// <param name="vibrato">In semitones.</param>
    /// <param name="fade">How much of its strength a long note loses.</param>
    private static Tape Voice(
        List<Note> notes, float step, float seconds, Func<float, float> hz, float vibrato, Func<float, float, float> wave, float fade)
    {
        const float Slide = 0.028f, Release = 0.1f, Flat = 0.6f;
        var tape = new Tape(seconds);
        double phase = 0;
        float pitch = 0, strength = 0;
        for (int n = 0; n < notes.Count; n++)
        {
            var note = notes[n];
            bool isSlurred = n > 0 && notes[n - 1].Start + notes[n - 1].Length == note.Start;
            bool isLast = n + 1 == notes.Count || notes[n + 1].Start > note.Start + note.Length;
            if (!isSlurred) pitch = note.Pitch - Flat;
            float lasts = note.Length * step, follow = 1 / (Slide * Tape.Rate);
            int from = Tape.Length(note.Start * step), count = Tape.Length(lasts + (isLast ? Release : 0));
            // Without rounding, or a gap of one sample would click.
            if (!isLast) count = Tape.Length((note.Start + note.Length) * step) - from;
            for (int i = 0; i < count; i++)
            {
                float t = i / (float)Tape.Rate;
                pitch += (note.Pitch - pitch) * follow * 2;
                float wanted = t > lasts ? 0 : 1 - fade * Tape.Ease(t / 0.7f);
                // A new note is picked: a short accent, also within a slur.
                wanted *= 1 + 0.25f * MathF.Exp(-t / 0.04f);
                strength += (wanted - strength) * (t > lasts ? 1 / (0.018f * Tape.Rate) : 1 / (0.006f * Tape.Rate));
                float sway = vibrato * Tape.Ease((t - 0.16f) / 0.35f) * MathF.Sin(t * 35);
                float at = hz(pitch + sway) / Tape.Rate;
                phase = (phase + at) % 1;
                tape.Samples[(from + i) % tape.Samples.Length] += wave((float)phase, at) * strength;
            }
            if (isLast) strength = 0;
        }
        return tape;
    }
}
