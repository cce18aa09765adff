using Sorvik.Content;

namespace Sorvik.Game.Tests;

public sealed class SoundTests
{
    private static readonly Dictionary<string, Tape> made =
        SoundAssets.Recipes.AsParallel().Select(recipe => (recipe.Name, Tape: recipe.Finish())).ToDictionary(pair => pair.Name, pair => pair.Tape);

    [Fact]
    public void EverySoundThatTheGameNamesIsMade()
    {
        string[] named = [.. Enum.GetNames<SoundManager.eSoundClip2D>(), .. Enum.GetNames<SoundManager.eSoundClip3D>()];
        Assert.Empty(named.Except(made.Keys));
    }

    [Fact]
    public void SoundsAreHeardNeverClipAndEndSoftly()
    {
        foreach (var recipe in SoundAssets.Recipes)
        {
            var tape = made[recipe.Name];
            float peak = tape.Samples.Max(MathF.Abs), loudness = Loudness.Measure(tape);
            Assert.True(peak is > 0.05f and < 0.89f, $"{recipe.Name}: peak {peak}");
            Assert.True(MathF.Abs(loudness - recipe.Decibels) < 1, $"{recipe.Name}: {loudness} instead of {recipe.Decibels}");
            if (!recipe.Loops) Assert.True(MathF.Abs(tape.Samples[^1]) < 0.002f, $"{recipe.Name}: ends with {tape.Samples[^1]}");
        }
    }

    [Fact]
    public void LoopsJoinWithoutAClick()
    {
        foreach (var recipe in SoundAssets.Recipes.Where(recipe => recipe.Loops)) AssertJoined(recipe.Name, made[recipe.Name].Samples, made[recipe.Name].Samples);
        foreach (var voice in Engines.All)
        {
            var (full, loop) = voice.Accelerate();
            AssertJoined($"{voice.Vehicle} into its top gear", full.Samples, loop.Samples);
            AssertJoined($"{voice.Vehicle} in its top gear", loop.Samples, loop.Samples);
        }
    }

    /// <summary>The step between them must be one that the sound itself makes all the time.</summary>
    private static void AssertJoined(string name, float[] before, float[] after)
    {
        float largest = 0;
        for (int i = 1; i < after.Length; i++) largest = MathF.Max(largest, MathF.Abs(after[i] - after[i - 1]));
        Assert.True(MathF.Abs(after[0] - before[^1]) <= largest, $"{name}: {before[^1]} to {after[0]}, largest step {largest}");
    }

    [Fact]
    public void NoTwoVariantsAreAlike()
    {
        var all = made.Values.Select(tape => string.Join(' ', tape.Samples.Take(9000).Where((_, i) => i % 90 == 0))).ToList();
        Assert.Equal(all.Count, all.Distinct().Count());
    }
}
