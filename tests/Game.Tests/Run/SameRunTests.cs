/*
 * Drives a stage twice with the same game seed but different quality, sound and effect seed, and
 * demands equal notes for every second. Each drive has its own Player, whose fixture constructor
 * seeds the game's randomness with 1 and whose disposal clears the world, so nothing carries over
 * from the first drive to the second.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The game's seed and the keys alone decide a run; pictures and sounds have no influence.</summary>
public sealed class SameRunTests
{
    [Theory]
    [InlineData(eTier.tier1, 13)]
    [InlineData(eTier.tier4, 10)]
    public void Quality_sound_and_the_chance_of_effects_change_nothing(eTier chapter, int stage)
    {
        var plain = Drive(eQuality.low, effectSeed: 1, isHeard: false);
        Assert.Equal(plain, Drive(eQuality.max, effectSeed: 2, isHeard: true));

        List<string> Drive(eQuality quality, int effectSeed, bool isHeard)
        {
            using var player = new Player();
            (User.Quality, User.IsSoundEnabled) = (quality, isHeard);
            QualitySetting.Set(quality);
            Rng.Effects.Seed(effectSeed);
            return player.Drive(chapter, stage);
        }
    }

    private sealed class Player : RunFixture
    {
        private const int Duration = 25, WreckedAt = 22;

        /// <summary>Drives into everything until the car is wrecked, and records the state every second.</summary>
        public List<string> Drive(eTier chapter, int stage)
        {
            User.ActualMissionLevel[chapter] = stage;
            Arm();
            StartRun(chapter, stage);
            var pilot = new Workshop.Autopilot { Worth = static _ => 1 };
            var notes = new List<string>();
            for (int second = 0; second < Duration; second++)
            {
                // Up to here fuel and armor are refilled before each frame, so the car survives
                // everything it hits. With the armor almost gone, the last three seconds cover the
                // wreck as well.
                if (second == WreckedAt) Car._actualArmor = 0.01f;
                for (int frame = 0; frame < 60; frame++)
                {
                    if (second < WreckedAt) (Car._actualFuel, Car._actualArmor) = (40, 30);
                    pilot.Step();
                    GameLoop.Frame(FrameTime);
                }
                var things = Run.roadObjectGenerator!.GetActiveRoadObjects();
                notes.Add(
                    $"{Car.Node.Position} {Run.Score} {Run.Kills} {things.Count} {things.Sum(static thing => thing.Node.Position.X)}");
            }
            pilot.LetGo();
            // Guards against an empty comparison: two drives in which hardly anything happened
            // would also be equal.
            Assert.True(Run.Kills > 10);
            return notes;
        }
    }
}
