using Sorvik.Engine;
using static Sorvik.Game.eTier;

namespace Sorvik.Game.Tests;

/// <summary>Whatever the story has come to, the way through the garage ends in a run.</summary>
public sealed class NextStageTests : RunFixture
{
    [Theory]
    [InlineData(tier1, new[] { 16, 1, 1, 1 }, tier1, 16)]
    [InlineData(tier2, new[] { 16, 4, 1, 1 }, tier2, 4)]
    [InlineData(tier1, new[] { 41, 0, 0, 0 }, tier2, 1)]
    [InlineData(tier4, new[] { 30, 21, 21, 21 }, tier1, 30)]
    [InlineData(gm_turret, new[] { 16, 1, 1, 1 }, tier1, 16)]
    [InlineData(tier4, new[] { 41, 21, 21, 21 }, tier4, 21)]
    [InlineData(tier4, new[] { 42, 22, 22, 25 }, tier4, 21)]
    public void The_chapter_played_last_goes_on_while_it_has_stages(eTier played, int[] reached, eTier chapter, int stage)
    {
        for (int i = 0; i < reached.Length; i++) User.ActualMissionLevel[tier1 + i] = reached[i];
        User.LastSelectedTier = played;
        CGame.SetLevel(CGame.eLevel.Garage);
        Until(static () => GameLogic.Instance != null, 5);
        Assert.Empty(Errors);
        Assert.Equal((chapter, stage), (Run.gameMode!.tier, Run.gameMode.levelID));
        Until(static () => Run.State == GameLogic.eState.inprogress, 10);
    }
}
