/*
 * Goes from the garage into a run and checks which stage starts and what the car carries. The
 * tests write the progress and the cash straight into User, then either load the garage level or
 * restart a run, and wait for GameLogic to reach the state they need.
 */
using Sorvik.Engine;
using static Sorvik.Game.eTier;

namespace Sorvik.Game.Tests;

/// <summary>Whatever the story has come to, the way through the garage ends in a run.</summary>
public sealed class NextStageTests : RunFixture
{
    /// <summary>
    /// A chapter counts as finished at 41 in tier1 and at 21 in the others. So 41, 0, 0, 0 leads
    /// from tier1 to tier2, stage 1, while tier4 with 30, 21, 21, 21 falls back to tier1, stage 30.
    /// With all finished, tier4 repeats 21.
    /// </summary>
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
        // Adding to tier1 relies on the four chapters having consecutive enum values.
        for (int i = 0; i < reached.Length; i++) User.ActualMissionLevel[tier1 + i] = reached[i];
        User.LastSelectedTier = played;
        CGame.SetLevel(CGame.eLevel.Garage);
        Until(static () => GameLogic.Instance != null, 5);
        Assert.Empty(Errors);
        Assert.Equal((chapter, stage), (Run.gameMode!.tier, Run.gameMode.levelID));
        Until(static () => Run.State == GameLogic.eState.inprogress, 10);
    }

    [Theory]
    [InlineData(3, 0, false)]
    [InlineData(4, 0, true)]
    [InlineData(4, 5000, true)]
    public void The_player_comes_with_what_he_can_pay_for(int stage, int cash, bool isArmed)
    {
        (User.ActualMissionLevel[tier1], User.Params[eItemID.coin]) = (stage, cash);
        CGame.SetLevel(CGame.eLevel.Garage);
        Until(static () => GameLogic.Instance?.State == GameLogic.eState.inprogress, 10);
        Assert.Equal(isArmed, Car.GetEquipedWeapon() is { magazines: > 0 });
        Assert.Equal(cash > 0, User.GetVehicleSaveData(Car.vType).fuelLevel > 0);
        // Of 5000 coins at least 1000 must be spent, and without cash the balance stays at 0.
        Assert.InRange(User.Params[eItemID.coin], 0, Math.Max(cash - 1000, 0));
    }

    [Fact]
    public void What_is_bought_between_two_tries_is_in_the_car()
    {
        User.ActualMissionLevel[tier1] = 4;
        Arm();
        User.SetAmmo(ePartType.weapon_rifle, 0);
        StartRun(stage: 4);
        float tank = Car.Parameters.fuel;
        User.Params[eItemID.coin] = 5000;
        CGame.Instance!.Run(CGame.Instance.RestartGame());
        // Gives the old run time to go, as its own state could satisfy the wait below.
        Seconds(1);
        Until(static () => GameLogic.Instance?.State == GameLogic.eState.inprogress, 10);
        Assert.True(Car._actualFuel > tank);
        Assert.True(Car.GetEquipedWeapon()!.magazines > 0);
    }
}
