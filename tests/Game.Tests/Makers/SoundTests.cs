/*
 * Checks the finished sounds of all recipes, the engine loops and the rules of the songs. The
 * recipes are rendered once into a dictionary by name, which the tests on single sounds then read.
 * Joins are judged by a click measure, and one test makes sure that this measure does react to a
 * hard cut.
 */
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Workshop;

namespace Sorvik.Game.Tests;

public sealed class SoundTests
{
    /// <summary>
    /// Rendered in parallel, once for the class, because each test gets a new instance. Two recipes
    /// of one name make ToDictionary throw, which fails the tests that use this field. The sample
    /// arrays are shared, so a test must not write to them.
    /// </summary>
    private static readonly Dictionary<string, Tape> made =
        SoundAssets.Recipes.AsParallel().Select(recipe => (recipe.Name, Tape: recipe.Finish()))
            .ToDictionary(pair => pair.Name, pair => pair.Tape);

    [Fact]
    public void Every_sound_that_the_game_names_is_made()
    {
        string[] named = [.. Enum.GetNames<SoundManager.eSoundClip2D>(), .. Enum.GetNames<SoundManager.eSoundClip3D>()];
        // The enum names are the keys. A recipe that no enum names is allowed here; a name without
        // a recipe is not.
        Assert.Empty(named.Except(made.Keys));
    }

    [Fact]
    public void Sounds_are_heard_never_clip_and_end_softly()
    {
        foreach (var recipe in SoundAssets.Recipes)
        {
            var tape = made[recipe.Name];
            float peak = tape.Samples.Max(MathF.Abs), loudness = Loudness.Measure(tape);
            // A peak of 0.89 is about 1 dB below full scale.
            Assert.True(peak is > 0.05f and < 0.89f, $"{recipe.Name}: peak {peak}");
            Assert.True(MathF.Abs(loudness - recipe.Decibels) < 1, $"{recipe.Name}: {loudness} instead of {recipe.Decibels}");
            // A sound that stops away from zero ends with a click. Loops are left out because
            // their end runs into their own start.
            if (!recipe.Loops) Assert.True(MathF.Abs(tape.Samples[^1]) < 0.002f, $"{recipe.Name}: ends with {tape.Samples[^1]}");
        }
    }

    [Fact]
    public void Loops_join_without_a_click()
    {
        foreach (var recipe in SoundAssets.Recipes.Where(recipe => recipe.Loops))
            AssertJoined(recipe.Name, made[recipe.Name].Samples, made[recipe.Name].Samples);
        Parallel.ForEach(Engines.All, static voice =>
        {
            var (full, loop) = voice.Accelerate();
            // The run-up is followed by the loop and the loop by itself, so both joins have to be
            // smooth.
            AssertJoined($"{voice.Vehicle} into its top gear", full.Samples, loop.Samples);
            AssertJoined($"{voice.Vehicle} in its top gear", loop.Samples, loop.Samples);
        });
    }

    [Fact]
    public void Long_notes_of_a_melody_belong_to_their_chord()
    {
        // Shorter notes may pass through tones outside the chord. The offending notes are turned
        // into text, so that a failure names the song, bar and pitch.
        foreach (var song in Songs.All)
            Assert.Empty(song.Melody().Where(note => note.Length * song.Step > 0.4f && !note.Chord.Has(note.Pitch))
                .Select(note => $"{song.Name}, bar {note.Start / Song.BarSteps + 1}: {note.Pitch} over {note.Chord}"));
    }

    [Fact]
    public void Bass_and_second_voice_keep_to_their_chord()
    {
        Chord e = Chord.Of("Em"), f = Chord.Of("F"), g = Chord.Of("G");
        // From G the bass walks over F sharp to E. Over a chord of F that note would be wrong.
        Assert.Equal((2, f.Root), (g.LeadTo(e), f.LeadTo(e)));
        Assert.True(e.Has(e.Below(e.Root + 12, isLong: false)));
    }

    private static void AssertJoined(string name, float[] before, float[] after) =>
        Assert.True(SoundBench.Click(before, after) < 1.2f, $"{name}: {SoundBench.Click(before, after)}");

    [Fact]
    public void A_cut_through_a_tone_is_found()
    {
        // 0.1025 s at 100 Hz is 10.25 periods: the tone stops at the crest of the wave and starts
        // again at zero, the kind of jump that AssertJoined must notice.
        float[] tone = Tape.Tone(0.1025f, 100, Waves.Sine).Samples;
        Assert.True(SoundBench.Click(tone, tone) > 10);
    }

    [Fact]
    public void No_two_variants_are_alike()
    {
        // Sounds of one kind are compared with each other, never with those of another kind.
        foreach (var family in made.Where(static sound => sound.Key.StartsWith("fx_"))
            .GroupBy(static sound => SoundClip.KindOf(sound.Key)))
            Assert.True(SoundBench.Likeness([.. family.Select(static sound => sound.Value)]) < 0.9f, family.Key);
    }
}
