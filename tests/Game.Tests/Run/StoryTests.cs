using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>
/// The autopilot wins stages with the recommended upgrades, and a driver who ignores the road reaches the results of every stage.
/// </summary>
public sealed class StoryTests : RunFixture
{
    /// <summary>One stage of each chapter, each with something to shoot. tools/Play/story.play wins all stages, in some minutes.</summary>
    [Theory]
    [InlineData(eTier.tier1, 13)]
    [InlineData(eTier.tier2, 2)]
    [InlineData(eTier.tier3, 9)]
    [InlineData(eTier.tier4, 2)]
    public void A_stage_is_won_with_what_it_recommends(eTier chapter, int number)
    {
        var trial = new Workshop.StageTrial(chapter, number);
        foreach (int _ in trial.Frames()) GameLoop.Frame(FrameTime);
        Assert.True(trial.IsWon, trial.ToString());
        Assert.Empty(Errors);
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void Every_stage_can_be_driven_to_its_results()
    {
        var blind = new Rng(5);
        foreach (var stage in MissionSystem.MissionLevels.OfType<Level>().ToList())
        {
            User.ActualMissionLevel[stage.tier] = stage.levelID;
            StartRun(stage.tier, stage.levelID);
            for (float time = 0; !IsOpen<GUI_Results>(); time += 1)
            {
                Assert.True(time < 600, $"{stage.tier} {stage.levelID} goes on and on");
                var key = blind.Chance(0.5f) ? Key.Left : Key.Right;
                Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
                Seconds(0.3f);
                Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
                Seconds(0.7f);
            }
            Assert.True(Run.DistanceReal > 0);
            Assert.True(Errors.Count == 0, $"{stage.tier} {stage.levelID}: {Errors.FirstOrDefault()}");
        }
    }
}
