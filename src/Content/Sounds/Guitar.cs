namespace Sorvik.Content;

/// <summary>An electric guitar through a small, overdriven amplifier.</summary>
internal static class Guitar
{
    /// <summary>Root, fifth and octave. <paramref name="detune"/> makes two guitars sound distinct.</summary>
    public static Tape Chord(float hz, float seconds, float detune = 0, bool damped = false)
    {
        float shift = 1 + detune, ring = damped ? 0.07f : 1.2f, bright = damped ? 0.35f : 0.8f;
        long seed = (long)(hz * 10) + (detune > 0 ? 1 : 0);
        var strings = Strings.Pluck(hz * shift, seconds, seed, ring, bright)
            .Add(Strings.Pluck(hz * 1.4983f * shift, seconds, seed + 2, ring, bright), 0.003f, 0.8f)
            .Add(Strings.Pluck(hz * 2.003f * shift, seconds, seed + 4, ring, bright), 0.006f, 0.6f)
            // The saw keeps the chord's body, which the strings lose while they ring.
            .Add(Tape.Tone(seconds, hz * shift, Waves.Saw).Low(900).Struck(ring, 0.003f), gain: 0.35f);
        strings.Drive(damped ? 4 : 7).High(85).Low(3800, 0.9f);
        // Boost the loudspeaker's resonance, where a guitar cuts through drums and engine.
        return strings.Add(strings.Copy().Band(1300, 0.8f), gain: 1).Swell(0.002f, MathF.Min(0.03f, seconds / 4)).Gain(0.5f);
    }

    /// <summary>Plays one chord after another; the last one rings out.</summary>
    public static Tape Riff(float between, float seconds, params float[] roots)
    {
        var all = new Tape(seconds);
        for (int i = 0; i < roots.Length; i++)
        {
            float at = i * between, length = i == roots.Length - 1 ? seconds - at : between;
            all.Add(Chord(roots[i], length), at).Add(Chord(roots[i], length, 0.004f), at);
        }
        return all.Room(0.9f, 0.25f);
    }
}
