/*
 * Computes every voice sample by sample from a few numbers and lists the voices as recipes by
 * name. A Throat carries the numbers to Speak, which takes a pulse train from Cords, mixes breath
 * into it and sends it through four moving bands centred by Formant. Groans makes one Speak voice
 * per recipe, while Murmur layers 54 of them into a loop. Speak hands its random source on to
 * Cords, so the order in which the two draw from it is part of the sound.
 */
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Zombie voices: irregular pulses of vocal cords, breath noise, and a mouth that moves from one vowel to another.</summary>
internal static class Voices
{
    /// <summary>The first four formants of each vowel, by its letter.</summary>
    private static readonly Dictionary<char, float[]> vowels = new()
    {
        ['a'] = [730, 1090, 2440, 3400],
        ['o'] = [500, 840, 2410, 3300],
        ['u'] = [320, 800, 2240, 3200],
        ['e'] = [530, 1840, 2480, 3500],
        ['i'] = [300, 2200, 2950, 3600],
        ['r'] = [470, 1250, 1650, 3200],
    };

    /// <summary>
    /// Gain of each formant band, lowest first. The length also sets how many bands Speak makes, so
    /// it can't exceed the four formants of a vowel.
    /// </summary>
    private static readonly float[] shares = [1, 0.6f, 0.35f, 0.2f];

    /// <summary>The pitch glides through From, Top and To. A Size above 1 sounds like a smaller head.</summary>
    private readonly record struct Throat(
        float Seconds, float From, float Top, float To, string Mouth, float Rough, float Breath, float Size = 1);

    public const string Horde = "horde";

    /// <summary>
    /// The offsets added to n keep the kinds' seeds apart. Jumper hits start above their Top, so
    /// their pitch only falls: with n = 3 it glides through 270, 260 and 120.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        .. Groans(),
        new(Horde, -20, Murmur, Loops: true),
        .. Recipe.Variants("fx_zombieshouts", 10, -19,
            n => Speak(n + 30, new(0.7f + 0.08f * (n % 5), 150 + 8 * n, 230 + 14 * (n % 6), 110,
                n % 2 == 0 ? "aer" : "oar", 0.5f, 0.35f, 1 + 0.03f * (n % 4)))),
        .. Recipe.Variants("fx_zombiestrikershouts", 4, -17, n =>
            Speak(n + 50, new(1.1f, 210 + 15 * n, 420 + 30 * n, 260, n % 2 == 0 ? "aie" : "eai", 0.45f, 0.5f, 1.15f))),
        .. Recipe.Variants("fx_Game_Jumper_Attack", 4, -17, n =>
            Speak(n + 60, new(0.75f, 170, 340 + 25 * n, 190, n % 2 == 0 ? "rae" : "rea", 0.65f, 0.5f, 1.08f))),
        .. Recipe.Variants("fx_Game_Jumper_Voice_Hit", 3, -18, n =>
            Speak(n + 70, new(0.4f, 330 - 20 * n, 260, 120, "aou", 0.5f, 0.5f, 1.08f))),
        .. Recipe.Variants("fx_Game_Jumper_Voice_Crazy", 4, -19, n =>
            Speak(n + 80, new(1.5f, 190, 300 + 20 * n, 170, n % 2 == 0 ? "reraea" : "eriear", 0.7f, 0.4f, 1.1f))),
        .. Recipe.Variants("fx_Game_Crusher_Voice_Scream", 4, -15,
            n => Speak(n + 90, new(1.8f, 62 + 4 * n, 112 + 7 * n, 52, n % 2 == 0 ? "oaro" : "uaor", 0.75f, 0.45f, 0.72f))
                .Drive(1.6f).Room(1, 0.3f)),
    ];

    /// <summary>The names' numbers have gaps, but the game picks from them as one set.</summary>
    private static IEnumerable<Recipe> Groans()
    {
        string[] mouths = ["uor", "ruo", "oru", "aou", "uro", "orao", "eru"];
        // The number gives name and seed, the index i the shape. The remainders differ, so a
        // repeated mouth still sounds new: i = 0 and i = 7 both say "uor", but last 1.1 s and 1.23
        // s.
        return new[] { 2, 3, 5, 7, 8, 9, 10, 19, 21, 23, 24 }.Select((number, i) => new Recipe($"fx_zombievoices_{number:00}", -21, () =>
            Speak(number, new(1.1f + 0.13f * (i % 6), 88 + 5 * (i % 5), 108 + 9 * (i % 4), 68 + 3 * (i % 3),
                mouths[i % mouths.Length], 0.6f, 0.3f, 0.92f + 0.03f * (i % 5)))));
    }

    /// <summary>Dozens of throats at once.</summary>
    private static Tape Murmur()
    {
        const float Length = 9;
        const int Throats = 54;
        string[] mouths = ["uor", "oao", "oru", "aou", "uro", "orao"];
        var random = new Rng(700);
        var all = new Tape(Length);
        for (int i = 0; i < Throats; i++)
        {
            float pitch = random.Range(78f, 150f);
            var voice = Speak(700 + i, new(random.Range(1.1f, 2.6f), pitch, pitch * random.Range(1.05f, 1.5f), pitch * 0.8f,
                mouths[i % mouths.Length], 0.6f, 0.35f, random.Range(0.88f, 1.12f)));
            // Each voice starts at a random point in its own slot of 9 / 54 = 0.17 s, which leaves
            // no holes. The last can start after 8.83 s and last up to 2.6 s, past the end of the
            // loop, hence around.
            all.Add(voice, Length * (i + random.Value) / Throats, random.Range(0.25f, 1f), around: true);
        }
        return all.Around(static tape => tape.High(70).Room(1.3f, 0.5f));
    }

    private static Tape Speak(long seed, Throat throat)
    {
        // The draws come in a fixed order: flutter, drift, two for each pulse in Cords, then the
        // seed of the breath. A change of pitch or length can change the number of pulses, and
        // with it the breath.
        var random = new Rng(seed);
        float end = throat.Seconds, flutter = random.Range(23f, 37f), drift = random.Range(0f, 6f);
        float Pitch(float t)
        {
            float x = t / end;
            float line = x < 0.35f
                ? float.Lerp(throat.From, throat.Top, Tape.Ease(x / 0.35f))
                : float.Lerp(throat.Top, throat.To, Tape.Ease((x - 0.35f) / 0.65f));
            return line * (1 + 0.02f * MathF.Sin(t * 31 + drift) + 0.015f * MathF.Sin(t * 53));
        }
        var cords = Cords(end, Pitch, throat.Rough, random);
        var breath = Tape.Noise(end, random.Next()).High(500);
        // Breath keeps a floor of 0.12 and swells with the pulses, so it sounds tied to the voice.
        for (int i = 0; i < cords.Samples.Length; i++)
            cords.Samples[i] += breath.Samples[i] * throat.Breath * (0.12f + 0.5f * MathF.Abs(cords.Samples[i]));

        var mouth = new Tape(end);
        for (int tone = 0; tone < shares.Length; tone++)
        {
            // A for loop's variable is shared by the lambdas made in it; the copy ties each band
            // to its own formant.
            int formant = tone;
            mouth.Add(cords.Copy().Band(t => Formant(throat, t / end, formant), 5 + 2 * tone), gain: shares[tone] * 2);
        }
        mouth.Add(cords.Low(260), gain: 0.4f);
        return mouth.Shape(t => 1 - throat.Rough * 0.35f * (1 + MathF.Sin(t * MathF.Tau * flutter)) / 2)
            .Swell(0.07f, end * 0.45f).Drive(2.2f).Room(0.5f, 0.18f);
    }

    private static float Formant(Throat throat, float x, int tone)
    {
        // Stopping at 0.999 keeps vowel + 1 inside the string: "uor" gives at most 1.998, so the
        // last glide is from letter 1 to letter 2. A mouth needs at least two letters, all of them
        // keys of vowels.
        float place = Math.Clamp(x, 0, 0.999f) * (throat.Mouth.Length - 1);
        int vowel = (int)place;
        return throat.Size * float.Lerp(vowels[throat.Mouth[vowel]][tone], vowels[throat.Mouth[vowel + 1]][tone], Tape.Ease(place - vowel));
    }

    /// <summary>Vocal cords open slowly and snap shut. When rough, every other pulse is weaker and the periods vary.</summary>
    private static Tape Cords(float seconds, Func<float, float> hz, float rough, Rng random)
    {
        var tape = new Tape(seconds);
        float phase = 0, strength = 1, pace = 1;
        bool weak = false;
        for (int i = 0; i < tape.Samples.Length; i++)
        {
            phase += hz(i / (float)Tape.Rate) * pace / Tape.Rate;
            if (phase >= 1)
            {
                // Keeping the remainder, instead of starting at 0, stops rounding to whole samples
                // from shifting the pitch.
                phase -= 1;
                weak = !weak;
                strength = (weak ? 1 - 0.6f * rough : 1) * random.Range(1 - 0.4f * rough, 1f);
                pace = 1 + rough * random.Range(-0.07f, 0.07f);
            }
            // The derivative of the airflow: a soft rise, a sharp fall where the cords shut, then rest.
            float open = phase / 0.65f;
            // The pulse fills 65% of the period. It peaks near 0.49, crosses zero at open = 0.79
            // and reaches -0.96 before it drops to 0. Strength changes only at the wrap, where the
            // output is 0, so it adds no click.
            tape.Samples[i] = open < 1 ? strength * (2 * open - 3.2f * open * open * open) * 0.8f : 0;
        }
        return tape;
    }
}
