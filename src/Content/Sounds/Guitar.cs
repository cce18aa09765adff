namespace Sorvik.Content;

/// <summary>An electric guitar through a small, overdriven amplifier.</summary>
internal static class Guitar
{
    /// <summary>Root, fifth and octave. <paramref name="detune"/> makes two guitars sound distinct.</summary>
    public static Tape Chord(float hz, float seconds, float detune = 0, bool damped = false)
    {
        float shift = 1 + detune;
        var strings = Tape.Tone(seconds, hz * shift, Waves.Saw)
            .Add(Tape.Tone(seconds, hz * 1.4983f * shift, Waves.Saw), gain: 0.8f)
            .Add(Tape.Tone(seconds, hz * 2.003f * shift, Waves.Saw), gain: 0.6f);
        // Palm muting removes the high frequencies; the amplifier's distortion then adds new ones.
        strings.Low(t => damped ? 350 + 2200 * MathF.Exp(-t / 0.03f) : 1500 + 2500 * MathF.Exp(-t / 0.3f))
            .Struck(damped ? 0.09f : 0.9f, 0.003f).Drive(damped ? 3 : 5).High(85).Low(3600, 0.9f);
        // Boost the loudspeaker's resonance, where a guitar cuts through drums and engine.
        return strings.Add(strings.Copy().Band(1500, 0.8f), gain: 1.6f).Swell(0.002f, MathF.Min(0.03f, seconds / 4)).Gain(0.5f);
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
