/*
 * Synthesises two sounds for the workshop and writes them through Put: the room's bed in stereo,
 * one Bed per ear, and the welding arc in mono. The bed is mixed with wrap-around, so that it can
 * loop.
 */
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The workshop's sounds: the hum of its lamps, the fire, now and then a tool, and the welding arc.</summary>
internal static class GarageAmbience
{
    public const string Room = "land/garage", Arc = "land/garage_arc";

    private const float Length = 12;

    public static void Plan(AssetPlan plan) =>
        plan.Add("sounds/garage", ["Content/Sounds", "Content/Models/Garage/GarageAmbience.cs"], Make);

    private static void Make(AssetOutput output)
    {
        Put(output, Room, -33, Bed(1), Bed(2));
        Put(output, Arc, -31, Pieces.Debris(3, 0.8f, 110, 2500, 8000, 0.002f).Add(Tape.Tone(0.7f, 100, Waves.Saw).High(900), gain: 0.08f)
            .Swell(0.02f, 0.25f));
    }

    /// <summary>
    /// One tape per channel. All are levelled in one call before they are turned into samples.
    /// </summary>
    private static void Put(AssetOutput output, string name, float decibels, params Tape[] ears)
    {
        Loudness.Set(decibels, ears);
        output.Sound("sounds/" + name, Tape.Rate, ears.Length, Recipe.ToSamples(ears));
    }

    /// <summary>
    /// Both ears start from the same random seed, so knocks and crackles fall at the same moments
    /// and only their gains differ. Tools swap sides from one to the next, and the fire is half as
    /// loud in ear 2. The tones fit whole cycles into the length, so they loop without a click.
    /// </summary>
    private static Tape Bed(int ear)
    {
        var random = new Rng(5);
        var tools = new Tape(Length);
        for (int i = 0; i < 5; i++)
            tools.Add(Pieces.Metal(i, random.Range(500f, 1500f), 0.12f, 6), 2.3f * i + random.Value, (i + ear) % 2 == 0 ? 0.1f : 0.25f,
                around: true);
        for (int i = 0; i < 60; i++)
            tools.Add(Pieces.Crack(i, 1800, 0.002f), random.Range(0, Length), random.Value * 0.2f / ear, around: true);
        return Tape.Noise(Length, ear).Around(static tape => tape.Low(160))
            .Add(Tape.Tone(Length, 100, Waves.Sine), gain: 0.025f).Add(Tape.Tone(Length, 300, Waves.Sine), gain: 0.006f)
            .Add(tools.Around(static tape => tape.Room(1.4f, 0.5f)));
    }
}
