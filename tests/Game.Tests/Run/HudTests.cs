using Sorvik.Engine;
using Xunit;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests;

/// <summary>What the driver reads and when, the pause, and the offer to live on.</summary>
public sealed class HudTests : RunFixture
{
    private static GUI_HUD Hud => Run.hud!;
    private static string Read(string label) => Hud.Node.FindBelow(label)!.Get<Label>()!.Text;
    private static bool IsSeen(string name) => Hud.Node.FindBelow(name)!.ActiveInTree;

    /// <summary>Only time passes: the run itself sends nothing.</summary>
    private static void StopRun()
    {
        StartParked();
        Run.Enabled = false;
        Seconds(0.5f);
    }

    [Fact]
    public void Running_figures_are_drawn_only_so_often()
    {
        StopRun();
        Hud.SetScore(987.9f);
        Hud.SetScore(1988);
        Assert.Equal("987", Read("lbl_score"));
        Seconds(0.15f);
        Hud.SetScore(12345);
        Assert.Equal("12,345", Read("lbl_score"));

        var fuel = Hud.Node.FindBelow("go_fuel")!.GetBelow<Gauge>()!;
        Hud.SetFuel(50, 100);
        Hud.SetFuel(49, 100);
        Assert.Equal(0.5f, fuel.Shown);
        // A can shows at once.
        Hud.SetFuel(80, 100);
        Assert.Equal(0.8f, fuel.Shown);
    }

    [Fact]
    public void A_lost_combo_is_paid_after_a_pause_too()
    {
        StopRun();
        float score = Run.Score;
        Hud.SetCombo(5);
        Assert.True(IsSeen("go_combo"));
        Hud.SetComboLose(5, 1000, addScore: true);
        Assert.False(IsSeen("go_combo"));
        Run.ChangeState(eState.paused);
        Seconds(5);
        DriveOn();
        Assert.Equal(score, Run.Score);
        Seconds(2.1f);
        Assert.Equal(score + 1000, Run.Score);
        Assert.False(IsSeen("go_combo_reward"));
        Assert.True(IsSeen("go_combo"));
    }

    [Fact]
    public void Escape_pauses_and_goes_on()
    {
        StartRun();
        Press(Key.Escape);
        Assert.Equal((eState.paused, false), (Run.State, Hud.Node.ActiveInTree));
        Until(() => GUI_2D.Instance!.Get<GUI_Pause>() is { CanAnswer: true }, 3);
        Press(Key.Escape);
        Press(Key.Escape);
        Seconds(2);
        Assert.Equal((eState.inprogress, true), (Run.State, Hud.Node.ActiveInTree));
    }

    private static void Press(Key key)
    {
        Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
        Seconds(FrameTime);
        Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
        Seconds(FrameTime);
    }

    private static GUI_Revive DieWithOffer(bool isFirst = false)
    {
        User.ActualMissionLevel[eTier.tier1] = 9;
        if (isFirst) User.RemoveTutorial(MenuTutorial.eID.revive);
        User.Params[eItemID.gold] = 10;
        StartParked();
        Car._actualFuel = 0;
        Until(static () => GUI_2D.Instance!.Get<GUI_Revive>() is { CanAnswer: true }, 9);
        return GUI_2D.Instance!.Get<GUI_Revive>()!;
    }

    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 10)]
    public void A_revive_is_paid_once(bool isFirst, int goldLeft)
    {
        var offer = DieWithOffer(isFirst);
        offer.Answer(offer.OnContinueGold);
        GUI_2D.Instance!.Run(offer.OnContinueGold());
        Until(static () => Run.State == eState.inprogress, 3);
        Assert.Equal((goldLeft, 1), (User.Params[eItemID.gold], Run.reviveCount));
        Assert.Equal(GameDatas.REVIVE_FUEL_2, MathF.Ceiling(Car._actualFuel));
    }

    [Fact]
    public void The_offer_ends_with_its_countdown()
    {
        DieWithOffer();
        Seconds(5.5f);
        Assert.False(Run.onEnded);
        Seconds(1.5f);
        Assert.True(Run.onEnded);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sponsor_pays_only_to_the_end(bool isWatched)
    {
        var offer = DieWithOffer();
        offer.Answer(offer.OnContinueVideo);
        Until(static () => GUI_2D.Instance!.Get<GUI_Sponsor>() is { CanAnswer: true }, 3);
        if (!isWatched) Press(Key.Escape);
        Seconds(6.5f);
        Assert.Equal(isWatched ? 1 : 0, Run.reviveCount);
        Assert.Equal(10, User.Params[eItemID.gold]);
    }
}
