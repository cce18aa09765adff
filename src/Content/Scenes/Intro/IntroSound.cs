using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The intro's sound in one piece, in place of a spoken narration: wind and a slow guitar over the dying city, the engine, and drums from
/// the moment the car leaves. The film takes the times of its main events from here.
/// </summary>
internal static class IntroSound
{
    public const string Name = "music/intro";

    /// <summary>Only the noises, for players who have switched music off.</summary>
    public const string WithoutMusic = "music/intro-noises";

    /// <summary>Seconds into the film.</summary>
    public const float Blackout = 10.7f, Impact = 51.1f, Blast = 52.3f;

    private const float Length = 56, LowE = 82.407f, Beat = 0.47f, Leaves = 20.65f, Title = 53.3f;

    /// <summary>When the engine is revved at a standstill, and for how long.</summary>
    private static readonly (float At, float Seconds)[] revs = [(18.95f, 1.7f), (43.2f, 2.2f), (48.1f, 1.7f)];

    /// <summary>The throttle from 0 to 1, with two stabs in each rev; the film shakes the car by it.</summary>
    public static float Throttle(float time)
    {
        foreach (var (at, seconds) in revs)
            if (time > at && time < at + seconds) return MathF.Pow(MathF.Sin((time - at) / seconds * MathF.Tau), 2);
        return 0;
    }

    public static void Plan(AssetPlan plan) =>
        plan.Add("sounds/" + Name, ["Content/Scenes/Intro/IntroSound.cs", "Content/Sounds"], output =>
    {
        const float Loudest = -12;
        Tape near = Noises(), music = Music().Room(2.2f, 0.3f);
        Tape[] noises = [Wind(1).Add(near), Wind(2).Add(near)];
        Tape[] all = [noises[0].Copy().Add(music), noises[1].Copy().Add(music, 0.011f)];
        foreach (var ear in (ReadOnlySpan<Tape>)[.. noises, .. all]) ear.Swell(0.8f, 1.5f);
        Loudness.Set(Loudest + Loudness.Measure(noises) - Loudness.Measure(all), noises);
        Loudness.Set(Loudest, all);
        SoundAssets.PutMusic(output, "sounds/" + Name, all);
        SoundAssets.PutMusic(output, "sounds/" + WithoutMusic, noises);
    });

    private static Tape Wind(int ear) => Tape.Noise(Length, ear).Band(t => 340 + 160 * MathF.Sin(t * 0.5f + ear), 1.4f)
        .Shape(t => 0.16f * (0.7f + 0.3f * MathF.Sin(t * 0.83f + 2 * ear)) * (1 - Tape.Ease(t - Title)));

    private static float Pitch(int semitones) => LowE * MathF.Pow(2, semitones / 12f);

    private static Tape Music()
    {
        var all = new Tape(Length);
        all.Add(Tape.Tone(21, LowE / 2, Waves.Saw).Low(t => 90 + 14 * t).Swell(3, 2.2f), gain: 0.16f);
        all.Add(Tape.Tone(18, LowE / 2, Waves.Saw).Low(t => 100 + 1.6f * t * t).Swell(2, 0.2f), 31.8f, 0.18f);
        // The theme of the runs, played slowly and alone. It returns before the town.
        int[] theme = [24, 31, 27, 24, 29, 27, 26, 24, 22, 24];
        foreach (float start in (ReadOnlySpan<float>)[1, 32.7f])
            for (int i = 0; i < theme.Length; i++) all.Add(Pluck(Pitch(theme[i])), start + i * 2 * Beat, 0.22f);
        // A heartbeat that quickens before each start of the car.
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(13.5f, 18.9f), (41.5f, 49.6f)])
            for (float at = from; at < to; at += float.Lerp(0.95f, 0.5f, (at - from) / (to - from)))
                all.Add(Pieces.Thump(48, 0.09f), at, 0.55f).Add(Pieces.Thump(44, 0.08f), at + 0.2f, 0.35f);
        Band(all, Leaves, [0, 0, 3, 0, 5, 3, 0, 0, 3, 7, 5, 3]);
        all.Add(Guitar.Chord(LowE, 3).Swell(0.005f, 2.4f), Leaves + 24 * Beat, 0.3f);
        Band(all, 49.8f, [0]);
        for (int i = 0; i < 6; i++) all.Add(Snare(), Impact - 0.06f * (i + 1), 0.35f - 0.04f * i);
        all.Add(Guitar.Chord(Pitch(1), 2.1f).Swell(0.005f, 1), Impact, 0.35f);
        return all.Add(Guitar.Chord(LowE, 2.6f).Swell(0.005f, 2).Add(Pieces.Thump(42, 0.4f), gain: 1.6f), Title, 0.55f);
    }

    private static Tape Pluck(float hz) => Tape.Tone(2.4f, t => hz * (1 + 0.004f * Tape.Ease(t) * MathF.Sin(t * 31)), Waves.Saw)
        .Low(t => hz * (1.5f + 7 * MathF.Exp(-t / 0.18f))).Struck(0.7f, 0.003f).Swell(0.001f, 0.4f);

    private static Tape Snare() => Tape.Noise(0.4f, 2).High(1100).Struck(0.06f).Add(Pieces.Thump(185, 0.04f), gain: 0.7f).Drive(1.5f);

    /// <summary>Two beats for each root: drums, and the guitar in eighths.</summary>
    private static void Band(Tape all, float start, int[] roots)
    {
        for (int i = 0; i < roots.Length * 4; i++)
        {
            float at = start + i * Beat / 2;
            all.Add(Guitar.Chord(Pitch(roots[i / 4]), Beat / 2, damped: i % 4 != 0), at, 0.3f);
            all.Add(Tape.Noise(0.14f, 3).High(7000).Struck(0.022f), at, 0.1f);
            if (i % 4 == 2) all.Add(Snare(), at, 0.4f);
            else if (i % 8 is 0 or 3 or 4) all.Add(Pieces.Thump(50, 0.085f).Drive(1.7f), at, 0.45f);
        }
    }

    private static Tape Noises()
    {
        var all = new Tape(Length);
        var recipes = SoundAssets.Recipes.ToDictionary(recipe => recipe.Name);
        var engine = Engines.Of(eVehicle.musclecar);
        var (full, _) = engine.Accelerate();
        // A telephone that keeps ringing, then the hum of the lamps until they fail.
        var ring = Tape.Tone(0.55f, 1320, Waves.Sine).Add(Tape.Tone(0.55f, 1610, Waves.Sine)).Shape(t => MathF.Abs(MathF.Sin(t * 62)))
            .Swell(0.01f, 0.05f);
        all.Add(ring, 7.2f, 0.03f).Add(ring, 8.1f, 0.03f).Add(ring.Cut(0, Tape.Length(0.16f)).Swell(0.01f, 0.02f), 9, 0.03f);
        all.Add(Tape.Tone(Blackout - 8, 100, Waves.Saw).Low(900).Shape(t =>
            t < 2.1f || MathF.Sin(t * 47) > 0 ? 1 : 0.1f).Swell(0.2f, 0.01f), 8, 0.04f);
        all.Add(Pieces.Thump(60, 0.3f).Add(Pieces.Metal(5, 140, 0.25f), gain: 0.4f), Blackout, 0.5f);

        var random = new Rng(3);
        var groans = recipes.Values.Where(static recipe => recipe.Name.StartsWith("fx_zombievoices"))
            .Select(static recipe => recipe.Finish()).ToArray();
        foreach (var (from, to, count) in (ReadOnlySpan<(float, float, int)>)[(3, 7, 3), (11.6f, 18, 16), (34, 41, 8), (43, 48, 22)])
            for (int i = 0; i < count; i++) all.Add(random.Pick(groans), float.Lerp(from, to, i / (float)count), random.Range(0.3f, 0.8f));

        foreach (var (at, seconds) in revs) all.Add(engine.Rev(seconds), at, 1.5f);
        all.Add(First(full, 11).Swell(0.05f, 2.5f), Leaves, 1.1f).Add(Pieces.Whoosh(4, 0.7f, 1800, 300), 23.8f, 0.5f);
        all.Add(First(full, Title - 49.8f).Low(t => t < Impact - 49.8f ? 9000 : 500).Swell(0.03f, 0.1f), 49.8f, 1.6f);
        for (int i = 0; i < 9; i++) all.Add(recipes[$"fx_Game_Hit_Splash_Zombie_0{i % 5 + 1}"].Finish(), Impact + 0.06f + i * 0.2f, 1.1f);
        return all.Add(recipes["fx_Game_Explosion_Car_01"].Finish(), Blast, 0.9f);
    }

    private static Tape First(Tape tape, float seconds) => tape.Cut(0, Math.Min(tape.Samples.Length, Tape.Length(seconds)));
}
