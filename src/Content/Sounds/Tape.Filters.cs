/*
 * Changes a tape's samples in place with effects that remember earlier samples, and returns the
 * tape for chaining. Low, High and Band all go through Filter; Ring, Pipe and Room keep their own
 * delayed values. Every call starts from silence and leaves the length unchanged, so tails are cut
 * at the end and loops need Around.
 */
namespace Sorvik.Content;

// Filters, resonators and reverb.
public sealed partial class Tape
{
    private enum Pass { Low, Band, High }

    /// <summary>A sweeping filter is updated only every this many samples; steps that short are inaudible.</summary>
    private const int Still = 16;

    public Tape Low(float hz, float sharpness = 0.7f) => Filter(Pass.Low, _ => hz, sharpness);
    public Tape Low(Func<float, float> hz, float sharpness = 0.7f) => Filter(Pass.Low, hz, sharpness);
    public Tape High(float hz, float sharpness = 0.7f) => Filter(Pass.High, _ => hz, sharpness);
    public Tape Band(float hz, float sharpness) => Filter(Pass.Band, _ => hz, sharpness);
    public Tape Band(Func<float, float> hz, float sharpness) => Filter(Pass.Band, hz, sharpness);

    /// <summary>A state-variable filter, which stays stable while its frequency moves.</summary>
    private Tape Filter(Pass pass, Func<float, float> hz, float sharpness)
    {
        float damping = 1 / sharpness, first = 0, second = 0, g = 0, scale = 0;
        for (int i = 0; i < Samples.Length; i++)
        {
            if (i % Still == 0)
            {
                // The clamp to 10 to 19845 Hz keeps the tangent finite and positive, however far a
                // sweep strays.
                g = MathF.Tan(MathF.PI * Math.Clamp(hz(i / (float)Rate), 10, Rate * 0.45f) / Rate);
                // Band and low depend on each other within one sample; this factor solves for both
                // at once.
                scale = 1 / (1 + g * (g + damping));
            }
            float rest = Samples[i] - second;
            float band = scale * (first + g * rest), low = second + g * band;
            (first, second) = (2 * band - first, 2 * low - second);
            // Scaling by damping gives the band a gain of 1 at its centre, whatever the sharpness.
            // High is the input minus the other two.
            Samples[i] = pass switch
            {
                Pass.Low => low,
                Pass.Band => band * damping,
                _ => Samples[i] - damping * band - low,
            };
        }
        return this;
    }

    /// <summary>Runs the sound through resonators, each with its frequency, decay time and gain.</summary>
    public Tape Ring(params ReadOnlySpan<(float Hz, float Decay, float Gain)> tones)
    {
        // Kept apart so that each resonator hears the untouched input; the input itself is not
        // mixed into the result.
        var heard = new float[Samples.Length];
        foreach (var (hz, decay, gain) in tones)
        {
            float turn = MathF.Tau * hz / Rate, keep = MathF.Exp(-1 / (decay * Rate));
            // The recursion alone would ring louder the lower its pitch; the sine evens that out,
            // so gain sets the level.
            float a = 2 * keep * MathF.Cos(turn), b = -keep * keep, level = gain * MathF.Sin(turn);
            float last = 0, before = 0;
            for (int i = 0; i < heard.Length; i++)
            {
                (last, before) = (Samples[i] + a * last + b * before, last);
                heard[i] += last * level;
            }
        }
        heard.CopyTo(Samples, 0);
        return this;
    }

    /// <summary>A pipe's resonance: the output is fed back, inverted and duller.</summary>
    public Tape Pipe(float hz, float back)
    {
        // Inverted feedback resonates when the delay is half a period: 100 Hz gives 220 samples.
        // Very high pitches would round to zero, hence the minimum of 1.
        var line = new float[Math.Max(1, (int)(Rate / (2 * hz)))];
        float dull = 0;
        for (int i = 0; i < Samples.Length; i++)
        {
            ref float place = ref line[i % line.Length];
            dull += 0.35f * (place - dull);
            place = Samples[i] = Samples[i] - back * dull;
        }
        return this;
    }

    /// <summary>
    /// Delays in samples, so they depend on Rate. No two share a factor, which keeps their repeats
    /// from piling up.
    /// </summary>
    private static readonly int[] echoes = [1687, 1601, 2053, 2251], scatters = [347, 113];

    /// <summary>Reverb that dies away after that many seconds.</summary>
    public Tape Room(float seconds, float share)
    {
        var wet = new float[Samples.Length];
        foreach (int delay in echoes)
        {
            var line = new float[delay];
            // Sets each line's loss per pass so that all reach a thousandth after the same time:
            // 2053 samples at 0.9 s keep about 0.70.
            float keep = MathF.Pow(0.001f, delay / (seconds * Rate)), dull = 0;
            for (int i = 0; i < wet.Length; i++)
            {
                ref float place = ref line[i % delay];
                wet[i] += place * 0.25f;
                dull += 0.45f * (place - dull);
                place = Samples[i] + dull * keep;
            }
        }
        // All-pass stages, one after the other, blur the separate echoes without favouring any
        // pitch.
        foreach (int delay in scatters)
        {
            var line = new float[delay];
            for (int i = 0; i < wet.Length; i++)
            {
                ref float place = ref line[i % delay];
                float heard = place - 0.6f * wet[i];
                place = wet[i] + 0.6f * heard;
                wet[i] = heard;
            }
        }
        for (int i = 0; i < wet.Length; i++) Samples[i] += wet[i] * share;
        return this;
    }
}
