namespace Sorvik.Content;

/// <summary>Brings every sound to the loudness that its family has in the mix, and keeps its peaks below the limit.</summary>
public static class Loudness
{
    /// <summary>The peak limit of a finished sound: 1.5 dB below full scale.</summary>
    private const float Ceiling = 0.84f, Knee = 0.5f;

    /// <summary>The highest short-term loudness, in decibels.</summary>
    public static float Measure(params ReadOnlySpan<Tape> channels) => Moments(channels).Max();

    /// <summary>
    /// The short-term loudness in decibels: one value every 0.1 s over the last 0.4 s, weighted like the ear (less bass, more treble).
    /// </summary>
    public static float[] Moments(params ReadOnlySpan<Tape> channels)
    {
        const int Part = Tape.Rate / 10, Parts = 4;
        var energy = new double[channels[0].Samples.Length / Part + 1];
        foreach (var channel in channels)
        {
            var heard = channel.Copy().High(38, 0.5f);
            heard.Add(heard.Copy().High(1500), gain: 0.58f);
            for (int i = 0; i < heard.Samples.Length; i++) energy[i / Part] += heard.Samples[i] * heard.Samples[i];
        }
        var moments = new float[energy.Length];
        double sum = 0;
        for (int i = 0; i < energy.Length; i++)
        {
            sum += energy[i] - (i >= Parts ? energy[i - Parts] : 0);
            moments[i] = (float)(-0.7 + 10 * Math.Log10(Math.Max(sum, 1e-12) / (Part * Parts)));
        }
        return moments;
    }

    /// <summary>The mean loudness of the moments that count: neither silence nor pauses, 10 dB below the rest.</summary>
    public static float Mean(IEnumerable<float> moments)
    {
        float[] heard = [.. moments.Where(static moment => moment > -70)];
        float gate = Average(heard) - 10;
        return Average([.. heard.Where(moment => moment > gate)]);

        static float Average(float[] all) =>
            10 * MathF.Log10(all.Select(static moment => MathF.Pow(10, moment / 10)).DefaultIfEmpty(1e-9f).Average());
    }

    /// <summary>Sets all channels together to the wanted loudness.</summary>
    public static void Set(float decibels, params ReadOnlySpan<Tape> channels)
    {
        // Limiting makes peaky sounds quieter; a second round restores most of the loudness.
        for (int round = 0; round < 2; round++)
        {
            float gain = MathF.Pow(10, (decibels - Measure(channels)) / 20);
            foreach (var channel in channels)
                foreach (ref float sample in channel.Samples.AsSpan()) sample = Limit(sample * gain);
        }
    }

    private static float Limit(float sample)
    {
        float size = MathF.Abs(sample);
        return size <= Knee ? sample : MathF.CopySign(Knee + (Ceiling - Knee) * MathF.Tanh((size - Knee) / (Ceiling - Knee)), sample);
    }
}
