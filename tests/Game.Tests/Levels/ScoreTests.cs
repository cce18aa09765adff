/*
 * Reports feats to ScoreManager and checks how much the score of the run rises. The constructor
 * starts a stage and drives to 100 metres; Gain then compares the score before and after an
 * action, so feats in one test can follow each other. Feats that pay by time need Wait, which runs
 * game frames and then updates the manager.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Levels;

/// <summary>Style bonuses, as the score of a run shows them.</summary>
public sealed class ScoreTests : LevelFixture
{
    private readonly GameLogic run;
    /// <summary>
    /// Field initialisers run before the base constructor, so this instance is fetched before the
    /// fixture and Play have set up the run, and it has to remain the one in use.
    /// </summary>
    private readonly ScoreManager style = ScoreManager.Instance;

    public ScoreTests()
    {
        Play(new Mission(Mission.eType.HeadShot, 2));
        run = GameLogic.Instance!;
        DriveTo(100);
    }

    private float Gain(Action feat)
    {
        float before = run.Score;
        feat();
        return run.Score - before;
    }

    private static void Times(int count, Action call)
    {
        for (int i = 0; i < count; i++) call();
    }

    /// <summary>
    /// Rounding in the repeated subtraction can add one frame. The manager is updated once at the
    /// end, not once a frame.
    /// </summary>
    private void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= 0.05f) GameLoop.Frame(0.05f);
        style.Update();
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1250)]
    public void Zombies_that_die_at_once_pay_together(int zombies, int points) => Assert.Equal(points, Gain(() =>
    {
        // Kills 0.15 seconds apart still belong together. Five pay 5 * 250 = 1250, and four are
        // too few.
        Times(zombies, () =>
        {
            style.OnZombieKilled();
            Wait(0.15f);
        });
        // Two waits give the manager two updates after the last kill.
        Wait(0.25f);
        Wait(0.25f);
    }));

    [Fact]
    public void Shots_jumps_and_slices_pay_when_they_are_over()
    {
        Assert.Equal(0, Gain(() => { Times(4, style.OnZombieShot); style.OnShootOver(); }));
        Assert.Equal(1500, Gain(() => { Times(6, style.OnZombieShot); style.OnShootOver(); }));
        // The second landing must not pay for the same three jumps again.
        Assert.Equal(1500, Gain(() => { Times(3, style.OnZombieJumped); style.OnJumpOver(); style.OnJumpOver(); }));
        // Slices have no closing call; a pause of 0.3 seconds ends them.
        Assert.Equal(500, Gain(() => { Times(2, style.OnZombieSliced); Wait(0.3f); }));
        Assert.Equal(7500, Gain(() => { style.OnFuelPickupOverTime(); style.OnBeastPickupOverTime(); style.OnLastArmorPickup(); }));
        Assert.Equal(1000, Gain(() => Times(2, style.OnZombieHeadshot)));
        // The two head shots count for the mission of the stage as well as for the score.
        Assert.True(run.gameMode!.IsMissionFinished(0));
    }

    [Theory]
    [InlineData(19, 0)]
    [InlineData(20, 3000)]
    [InlineData(30, 5000)]
    [InlineData(49, 10000)]
    [InlineData(90, 15000)]
    public void A_long_combo_pays_when_it_ends(int combo, int points) => Assert.Equal(points, Gain(() => style.OnComboLost(combo, 0)));

    [Fact]
    public void A_kilometre_without_a_scratch_pays_after_the_first_half()
    {
        // At 100 metres the run is still in its first half, so even 5000 clear metres pay nothing.
        Assert.Equal(0, Gain(() => style.OnDistanceTaken(5000)));
        DriveTo(501);
        style.OnCollided();
        Assert.Equal(0, Gain(() => style.OnDistanceTaken(900)));
        // The collision discards the 900 metres. The next 1000 are exactly the limit and pay
        // nothing, one more metre pays, and another 1000 after that again fall short.
        style.OnCollided();
        Assert.Equal(0, Gain(() => style.OnDistanceTaken(1000)));
        Assert.Equal(1000, Gain(() => style.OnDistanceTaken(1)));
        Assert.Equal(0, Gain(() => style.OnDistanceTaken(1000)));
    }
}
