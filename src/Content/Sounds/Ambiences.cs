/*
 * Synthesises twelve-second background loops as pairs of tapes, one for each ear. Make picks a
 * recipe by landscape and Arena has its own; both layer filtered noise from Wind with scattered
 * voices from Calls, then set the loudness of the pair. The ear number, 1 or 2, goes into the wind
 * seeds, so the noise differs between the ears, while Calls gets one seed for both and puts its
 * voices at the same moments.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The background sound of each landscape. Both channels have the same weather, but never the same samples.</summary>
public static class Ambiences
{
    private const float Length = 12, Decibels = -31;

    public static Tape[] Make(Road.eAmbientSound land)
    {
        Tape[] ears = [Bed(land, 1), Bed(land, 2)];
        Loudness.Set(Decibels, ears);
        return ears;
    }

    /// <summary>Full stands: a roar that swells, single shouts and whistles, and feet that stamp in time.</summary>
    public static Tape[] Arena()
    {
        Tape[] ears = [Stands(1), Stands(2)];
        Loudness.Set(Decibels + 5, ears);
        return ears;

        static Tape Stands(int ear)
        {
            // Multiplying by 7 modulo 11 visits eleven pitches from 150 to 380 Hz before
            // repeating, with big jumps between neighbours: 150, 311, 219, 380.
            var stands = Wind(ear + 110, 620, 1.6f).Add(Wind(ear + 120, 1250, 2.5f), gain: 0.6f)
                .Add(Calls(123, ear, 40, n => Shout(150 + 23 * (n * 7 % 11))), gain: 0.12f)
                .Add(Calls(133, ear, 4, n => Tape.Tone(0.5f, t => 2100 + 200 * n + 900 * t, Waves.Sine).Swell(0.05f, 0.2f)), gain: 0.05f);
            // There are 24 stamps, half a second apart, with the even ones louder. Their noise is
            // seeded by the beat alone, so both ears get the same stamps.
            for (int beat = 0; beat < 2 * Length; beat++)
                stands.Add(Tape.Noise(0.3f, beat).Low(140).Struck(0.07f), beat / 2f, beat % 2 == 0 ? 1.6f : 1, around: true);
            return stands.Around(tape => tape.Room(1.4f, 0.4f));
        }

        static Tape Shout(float hz) => Tape.Tone(0.9f, t => hz * (1 + 0.5f * t - 0.7f * t * t), Waves.Saw).Band(820, 2).Swell(0.12f, 0.5f);
    }

    /// <summary>
    /// The seed offsets are ten apart, so no two winds share a seed in either ear.
    /// </summary>
    private static Tape Bed(Road.eAmbientSound land, int ear) => land switch
    {
        Road.eAmbientSound.desert => Wind(ear, 380, 1.1f).Add(Wind(ear + 10, 1150, 9), gain: 0.35f),
        Road.eAmbientSound.city => Wind(ear + 20, 170, 0.8f).Add(Wind(ear + 30, 620, 5), gain: 0.4f)
            .Add(Calls(33, ear, 5, n => Pieces.Metal(n, 130 + 40 * (n % 4), 0.5f, 7).Low(1400).Room(1.5f, 0.8f)), gain: 0.35f),
        Road.eAmbientSound.forest => Wind(ear + 50, 300, 0.8f).Add(Wind(ear + 40, 2600, 0.5f), gain: 0.22f)
            .Add(Calls(53, ear, 9, n => Bird(n, 2400 + 300 * (n % 5))), gain: 0.3f),
        Road.eAmbientSound.night => Wind(ear + 60, 240, 0.8f).Add(Calls(63, ear, 26, _ => Cricket(ear)), gain: 0.09f),
        Road.eAmbientSound.forest_fog => Wind(ear + 70, 210, 0.9f).Add(Wind(ear + 80, 1400, 0.6f), gain: 0.25f)
            .Add(Calls(83, ear, 2, _ => Owl()), gain: 0.3f),
        _ => Wind(ear + 90, 95, 1.5f).Add(Wind(ear + 100, 240, 4), gain: 0.5f)
            .Add(Calls(103, ear, 12, n => Pieces.Drops(n, 0.1f, 1)), gain: 0.6f).Around(tape => tape.Room(2.4f, 0.7f)),
    };

    /// <summary>Wind whose strength and pitch wander together, in whole cycles so that it loops.</summary>
    private static Tape Wind(int seed, float hz, float sharpness)
    {
        // Stays between 0 and 1. The sines make 2 and 5 whole cycles in the loop, so the end meets
        // the start; the seed only shifts their phase.
        float Gust(float t) =>
            0.5f + 0.3f * MathF.Sin(MathF.Tau * t * 2 / Length + seed) + 0.2f * MathF.Sin(MathF.Tau * t * 5 / Length + 2 * seed);
        return Tape.Noise(Length, seed).Around(tape => tape.Band(t => hz * (0.75f + 0.5f * Gust(t % Length)), sharpness))
            .Shape(t => 0.35f + 0.65f * Gust(t));
    }

    /// <summary>Single calls spread over the loop, each panned to one side.</summary>
    private static Tape Calls(long seed, int ear, int count, Func<int, Tape> voice)
    {
        var random = new Rng(seed);
        var all = new Tape(Length);
        for (int i = 0; i < count; i++)
        {
            // Each call starts within the middle 80% of its own slot, so calls never bunch up:
            // with 4 calls, the second starts between 3.3 and 5.7 s. Both ears must draw these
            // numbers in the same order to agree.
            float at = Length * (i + random.Range(0.1f, 0.9f)) / count, side = random.Range(0.15f, 0.85f);
            // A late call can outlast the loop, such as an owl of 2.5 s starting at 11.4 s, hence
            // the wrapping.
            all.Add(voice(i), at, ear == 1 ? side : 1 - side, around: true);
        }
        return all;
    }

    private static Tape Bird(int n, float hz)
    {
        var song = new Tape(0.9f);
        // Two to five notes; even birds glide up and odd ones down.
        for (int i = 0; i < 2 + n % 4; i++)
            song.Add(Tape.Tone(0.09f, t => hz * (1 + (n % 2 == 0 ? 3 : -2) * t + 0.05f * MathF.Sin(t * 260)),
                Waves.Sine).Swell(0.02f, 0.05f), i * 0.13f);
        return song.Room(0.9f, 0.4f);
    }

    private static Tape Cricket(int ear)
    {
        var chirp = new Tape(0.3f);
        for (int i = 0; i < 4; i++) chirp.Add(Tape.Tone(0.022f, 4250 + 130 * ear, Waves.Sine).Swell(0.008f, 0.01f), i * 0.036f);
        return chirp;
    }

    private static Tape Owl()
    {
        Tape Hoot(float seconds) => Tape.Tone(seconds, t => 372 - 25 * t + 6 * MathF.Sin(t * 30), Waves.Sine).Swell(0.06f, seconds * 0.6f);
        // The second hoot ends at 1.25 s, which leaves half the tape for the echo.
        return new Tape(2.5f).Add(Hoot(0.3f)).Add(Hoot(0.7f), 0.55f).Room(1.8f, 0.6f);
    }
}
