namespace Sorvik.Content;

/// <summary>The recipe of a sound: its name in the game, its loudness in the mix, and how it is made.</summary>
public sealed record Recipe(string Name, float Decibels, Func<Tape> Make, bool Loops = false)
{
    public const int MostTakes = 6;

    /// <summary>
    /// Variants of one sound, "_01" and on: each gets its own seed. What is heard many times a second has several takes of each variant,
    /// from which the game chooses by itself.
    /// </summary>
    public static IEnumerable<Recipe> Variants(string name, int count, float decibels, Func<int, Tape> make, int takes = 1) =>
        Enumerable.Range(1, count).SelectMany(number => Takes($"{name}_{number:00}", takes, decibels, take => make(number + count * take)));

    /// <summary>Several takes of one sound, counted from 0.</summary>
    public static IEnumerable<Recipe> Takes(string name, int count, float decibels, Func<int, Tape> make) =>
        Enumerable.Range(0, count).Select(take => new Recipe(take == 0 ? name : TakeOf(name, take + 1), decibels, () => make(take)));

    public static string TakeOf(string name, int take) => $"{name}+{take}";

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
