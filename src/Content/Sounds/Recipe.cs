using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The recipe of a sound: its name in the game, its loudness in the mix, and how it is made.</summary>
public sealed record Recipe(string Name, float Decibels, Func<Tape> Make, bool Loops = false)
{
    /// <summary>Variants of one sound, "_01" and on: each gets its own seed.</summary>
    public static IEnumerable<Recipe> Variants(string name, int count, float decibels, Func<int, Tape> make) =>
        Enumerable.Range(1, count).Select(number => new Recipe($"{name}_{number:00}", decibels, () => make(number)));

    public Tape Finish()
    {
        var tape = Make();
        if (!Loops)
        {
            float end = tape.Seconds;
            tape.High(25).Shape(t => MathF.Min(t / 0.0005f, 1) * Tape.Ease((end - t) / MathF.Min(0.08f, end / 4)));
        }
        Loudness.Set(Decibels, tape);
        return tape;
    }

    public static short[] ToSamples(params ReadOnlySpan<Tape> channels)
    {
        var all = new short[channels[0].Samples.Length * channels.Length];
        for (int c = 0; c < channels.Length; c++)
            for (int i = 0; i < channels[c].Samples.Length; i++)
                all[i * channels.Length + c] = (short)MathF.Round(channels[c].Samples[i] * short.MaxValue);
        return all;
    }
}
