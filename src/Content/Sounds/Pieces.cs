using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The building blocks of most road sounds.</summary>
internal static class Pieces
{
    /// <summary>Something heavy gives way: a deep tone that falls.</summary>
    public static Tape Thump(float hz, float decay) =>
        Tape.Tone(decay * 6, t => hz * (1 + 1.4f * MathF.Exp(-t / 0.018f)), Waves.Sine).Struck(decay);

    /// <summary>A dry crack: a short burst of noise above <paramref name="hz"/>.</summary>
    public static Tape Crack(long seed, float hz, float decay) => Tape.Noise(decay * 7, seed).High(hz).Struck(decay, 0.0002f);

    /// <summary>A puff of air or dust: noise in a band around <paramref name="hz"/>.</summary>
    public static Tape Puff(long seed, float hz, float decay, float sharpness = 0.8f) =>
        Tape.Noise(decay * 6, seed).Band(hz, sharpness).Struck(decay, 0.002f);

    /// <summary>Flesh: narrow noise whose pitch slides about.</summary>
    public static Tape Wet(long seed, float seconds, float hz)
    {
        var random = new Rng(seed);
        float speed = random.Range(5f, 11f), start = random.Range(0f, 6f);
        return Tape.Noise(seconds, seed).Band(t => hz * (1.1f + 0.7f * MathF.Sin(start + t * speed * MathF.Tau)), 3.5f)
            .Shape(t => 0.6f + 0.4f * MathF.Sin(start + t * speed * 17)).Struck(seconds / 4, 0.004f).Gain(2.2f);
    }

    /// <summary>Small things that fall after a hit, most of them early.</summary>
    public static Tape Debris(long seed, float seconds, int count, float from, float to, float ring)
    {
        var random = new Rng(seed);
        var all = new Tape(seconds);
        for (int i = 0; i < count; i++)
        {
            float at = random.Value * random.Value * (seconds - ring * 4), hz = from * MathF.Pow(to / from, random.Value);
            all.Add(Strike(random.Next(), ring * 5).Ring((hz, ring, 1), (hz * 1.71f, ring * 0.6f, 0.5f)), MathF.Max(at, 0),
                random.Range(0.15f, 1f) * (1 - 0.7f * at / seconds));
        }
        return all;
    }

    /// <summary>Drops: a bubble's pitch rises as it closes.</summary>
    public static Tape Drops(long seed, float seconds, int count)
    {
        var random = new Rng(seed);
        var all = new Tape(seconds);
        for (int i = 0; i < count; i++)
        {
            float hz = random.Range(350f, 1300f);
            all.Add(Tape.Tone(0.06f, t => hz * (1 + 9 * t), Waves.Sine).Struck(0.012f, 0.002f), random.Value * (seconds - 0.06f),
                random.Range(0.2f, 0.6f));
        }
        return all;
    }

    /// <summary>A short impulse, for exciting a resonator.</summary>
    public static Tape Strike(long seed, float seconds) => new Tape(seconds).Add(Tape.Noise(0.003f, seed).Struck(0.0008f, 0.0001f));

    /// <summary>Sheet metal: many inharmonic partials.</summary>
    public static Tape Metal(long seed, float hz, float decay, int tones = 14)
    {
        var random = new Rng(seed);
        var body = new (float, float, float)[tones];
        for (int i = 0; i < tones; i++)
        {
            float step = 1 + i * random.Range(0.37f, 0.62f);
            body[i] = (MathF.Min(hz * step, 15000), decay / MathF.Sqrt(step), random.Range(0.4f, 1f) / MathF.Pow(step, 0.4f));
        }
        return Strike(random.Next(), decay * 6).Ring(body).Gain(0.5f);
    }

    /// <summary>A cleanly struck bar or bell, with a clear pitch.</summary>
    public static Tape Bell(float hz, float decay) => Strike((long)hz, decay * 5)
        .Ring((hz, decay, 1), (hz * 2.01f, decay * 0.6f, 0.5f), (hz * 2.76f, decay * 0.45f, 0.4f), (hz * 5.4f, decay * 0.2f, 0.25f));

    /// <summary>Something passes through the air.</summary>
    public static Tape Whoosh(long seed, float seconds, float from, float to) =>
        Tape.Noise(seconds, seed).Band(t => from * MathF.Pow(to / from, t / seconds), 1.6f)
            .Swell(seconds * 0.6f, seconds * 0.4f).Gain(1.5f);
}
