/*
 * Lets a car run out of fuel and follows the revive offer: its price, its countdown, what holds it
 * and what ends it. DieWithOffer brings up the offer for most tests. They then pay, watch a video,
 * wait, or let the car find fuel through Run.AddFuel. Run.onEnded tells that the chance is gone,
 * while the state inprogress tells that the run goes on. The crowd that gathers around the
 * standing car is read from the road object generator.
 */
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests;

/// <summary>The revive offer.</summary>
public sealed class ReviveTests : RunFixture
{
    /// <summary>
    /// Stops the car and empties its tank with 10 gold in hand, then waits until the offer accepts
    /// actions. With isFirst the revive lesson is open again, which makes the offer free.
    /// </summary>
    private static GUI_Revive DieWithOffer(bool isFirst = false)
    {
        User.ActualMissionLevel[eTier.tier1] = 9;
        if (isFirst) User.RemoveTutorial(MenuTutorial.eID.revive);
        User.Params[eItemID.gold] = 10;
        StartParked();
        Car.vehiclePhysics.currentSpeed = 0;
        Car._actualFuel = 0;
        Until(static () => GUI_2D.Instance!.Get<GUI_Revive>() is { CanRunAction: true }, 9);
        return GUI_2D.Instance!.Get<GUI_Revive>()!;
    }

    /// <summary>
    /// A normal revive takes 3 of the 10 gold, and the first one is free.
    /// </summary>
    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 10)]
    public void A_revive_is_paid_once(bool isFirst, int goldLeft)
    {
        var offer = DieWithOffer(isFirst);
        offer.RunAction(offer.OnContinueGold);
        // Starts the same purchase again past RunAction, as a second click might. It must neither
        // cost gold nor count as another revive.
        GUI_2D.Instance!.Run(offer.OnContinueGold());
        Until(static () => Run.State == eState.inprogress, 3);
        Assert.Equal((goldLeft, 1), (User.Params[eItemID.gold], Run.reviveCount));
        // Rounded up, as the car may have burnt a little of the new fuel already.
        Assert.Equal(GameDatas.REVIVE_FUEL_2, MathF.Ceiling(Car._actualFuel));
    }

    /// <summary>The crowd around a car without fuel claws at it, and nothing else can touch it meanwhile.</summary>
    [Fact]
    public void The_car_runs_over_the_crowd_that_it_leaves()
    {
        var offer = DieWithOffer();
        // The property builds a new list on each call. Keeping this one lets the later check look
        // at the same zombies.
        var crowd = Crowd;
        Assert.Equal(9, crowd.Count);
        Assert.Contains(crowd, static zombie => zombie.hyperAttacked);

        offer.RunAction(offer.OnContinueGold);
        Until(static () => Run.State == eState.inprogress, 3);
        Assert.DoesNotContain(crowd, static zombie => zombie.hyperAttacked);
        Car.vehiclePhysics.Enabled = true;
        Seconds(1);
        Assert.InRange(Run.Kills, 1, 9);
    }

    /// <summary>
    /// The car runs dry three times. If the last time brings no fuel, nine zombies gather, but if
    /// each is followed by a rescue, none may be left.
    /// </summary>
    [Theory]
    [InlineData(true, 9)]
    [InlineData(false, 0)]
    public void A_rescue_calls_the_crowd_off(bool diesAgain, int gathered)
    {
        StartParked();
        for (int death = 0; death < 3; death++)
        {
            Car.vehiclePhysics.currentSpeed = 10;
            Car._actualFuel = 0;
            Until(static () => Run.State == eState.endedFuel, 1);
            Seconds(0.5f);
            // The first two deaths are always followed by fuel, so the crowd is called off
            // repeatedly before the last one.
            if (death < 2 || !diesAgain) Run.AddFuel(20);
        }
        Car.vehiclePhysics.currentSpeed = 0;
        Seconds(3);
        Assert.Equal(gathered, Crowd.Count);
    }

    /// <summary>Whoever steers for it drives on, and nobody gets it by chance.</summary>
    [Fact]
    public void The_next_power_up_lies_where_a_car_without_fuel_rolls_out()
    {
        StartRun();
        Seconds(8);
        // Leaves a little fuel, so that the power-up can be laid out before the car rolls to a
        // stop.
        Car._actualFuel = 7;
        Until(static () => Run.State == eState.endedFuel, 15);
        var car = Car.Node.Position;
        var last = Assert.Single(RoadObjectGenerator.Instance!.GetActiveRoadObjects(), static thing =>
            thing.type is RoadObject.eRoadObjectType.powerup_fuel or RoadObject.eRoadObjectType.powerup_nitro);
        // It has to lie ahead of where the car stopped, but 2 to 5 to the side, so that only a
        // driver who steers for it gets there.
        Assert.InRange(last.Node.Position.Z - car.Z, 5, 65);
        Assert.InRange(MathF.Abs(last.Node.Position.X - car.X), 2, 5);
    }

    private static List<RoadObject_ZombieNormal> Crowd =>
        [.. RoadObjectGenerator.Instance!.GetActiveZombies().Cast<RoadObject_ZombieNormal>()];

    /// <summary>The store opens over the offer, and its boxes give magazines.</summary>
    [Fact]
    public void Magazines_that_arrive_during_the_run_outlast_it()
    {
        Arm();
        DieWithOffer();
        // Five magazines arrive while the run still holds its own stock, and the end of the run
        // must not overwrite them.
        User.AddReward(new DReward([KeyValuePair.Create(new DItem(eItemID.ammo_rifle, 0), 5)]), true);
        Until(IsOpen<GUI_Results>, 15);
        Assert.Equal(8, User.GetAmmo(ePartType.weapon_rifle));
    }

    [Fact]
    public void The_offer_ends_with_its_countdown()
    {
        var clock = DieWithOffer().Node.FindBelow("lbl_time")!.Get<Label>()!;
        var read = new List<string>();
        // Reads the clock 59 times, a tenth of a second apart. After 5.9 seconds it has shown 6
        // down to 0 and the offer still stands, and half a second later it is over.
        for (int i = 0; i < 59; i++)
        {
            read.Add(clock.Text);
            Seconds(0.1f);
        }
        Assert.Equal(["6", "5", "4", "3", "2", "1", "0"], read.Distinct());
        Assert.False(Run.onEnded);
        Seconds(0.5f);
        Assert.True(Run.onEnded);
    }

    [Fact]
    public void Each_click_beside_the_offers_costs_a_second()
    {
        DieWithOffer();
        Until(static () => GUI_2D.Instance!.GetActualGUI()!.IsAtRest, 1);
        // Six clicks use up the six seconds within a few frames, so the offer must end almost at
        // once.
        for (int i = 0; i < 6; i++)
        {
            Assert.True(GUI_2D.Instance!.IsInputEnabled());
            Input.Post(new InputEvent(InputKind.ButtonDown, 0, new(5, 5)));
            Input.Post(new InputEvent(InputKind.ButtonUp, 0, new(5, 5)));
            Seconds(FrameTime);
        }
        Until(static () => Run.onEnded, 0.4f);
    }

    [Fact]
    public void The_free_offer_waits_and_takes_no_back_key()
    {
        DieWithOffer(isFirst: true);
        // Longer than the normal countdown, which must not run for the free offer.
        Seconds(8);
        Press(Key.Escape);
        Seconds(1);
        Press(Key.Enter);
        // Enter still finds the offer there, so Escape has not closed it.
        Until(static () => Run.State == eState.inprogress, 1);
        Assert.True(User.IsCompletedTutorial(MenuTutorial.eID.revive));
        Assert.Empty(GUI_2D.Instance!.guis);
        Seconds(0.3f);
        Assert.False(GUI_2D.Instance.go_popupBG!.ActiveInTree);
    }

    [Fact]
    public void A_can_under_the_free_offer_takes_the_spotlight_away_and_keeps_the_gift()
    {
        DieWithOffer(isFirst: true);
        Seconds(1);
        // Fuel ends the offer from outside, without the player having taken it.
        Run.AddFuel(20);
        Seconds(1);
        Assert.Empty(GUI_2D.Instance!.guis);
        // The lesson is no longer the actual one but isn't completed either, so the next offer is
        // free again.
        Assert.Equal((MenuTutorial.eID.none, false), (User.ActualTutorialId, User.IsCompletedTutorial(MenuTutorial.eID.revive)));
        Assert.False(GUI_2D.Instance.go_popupBG!.ActiveInTree);
    }

    [Fact]
    public void The_countdown_starts_again_after_the_warning_of_no_internet()
    {
        var offer = DieWithOffer();
        Seconds(3);
        // The switch is static, so it is set back in the finally block even when a check fails, or
        // later tests would run without internet.
        GUI_2D.DEBUG_InternetReachable = false;
        try
        {
            offer.RunAction(offer.OnContinueVideo);
            Answer<GUI_InfoPopup>(static warning => warning.OnOk);
            Until(static () => !IsOpen<GUI_InfoPopup>(), 2);
        }
        finally
        {
            GUI_2D.DEBUG_InternetReachable = true;
        }
        Seconds(0.2f);
        // Three seconds had passed before the warning, so a 6 shows that the countdown has begun
        // anew.
        Assert.Equal("6", offer.Node.FindBelow("lbl_time")!.Get<Label>()!.Text);
    }

    /// <summary>Whatever lies over the offer holds it, and goes with it when the rolling car finds a can.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_offer_waits_for_all_that_was_opened_from_it_and_takes_it_along(int row)
    {
        GameDatas.ListSpecialOffers();
        var offer = DieWithOffer();
        // Without gold the purchase opens the popup over the offer.
        User.Params[eItemID.gold] = 0;
        offer.RunAction(offer.OnContinueGold);
        Until(static () => GUI_2D.Instance!.Get<GUI_NotEnoughPopup>() is { CanRunAction: true }, 3);
        // Row 0 stays on the popup itself, while 1 and 2 follow its first or second way.
        if (row > 0) Press(Key.D1 + row - 1);
        // Outlasts the countdown, so the offer survives only if it is held by what lies over it.
        Seconds(8);
        Assert.Equal((true, false), (IsOpen<GUI_Revive>(), Run.onEnded));
        Assert.NotSame(offer, GUI_2D.Instance!.GetActualGUI());
        Run.AddFuel(20);
        // The fuel has to close the whole stack, not just the offer at its bottom.
        Until(static () => GUI_2D.Instance!.guis.Count == 0, 2);
        Assert.Equal((eState.inprogress, true), (Run.State, Hud.Node.ActiveInTree));
    }

    [Fact]
    public void A_video_that_never_reports_does_not_hold_the_offer_for_ever()
    {
        var offer = DieWithOffer();
        offer.RunAction(offer.OnContinueVideo);
        Until(static () => GUI_2D.Instance!.Get<GUI_Sponsor>() is { IsAtRest: true }, 3);
        (CGame.LastVideoAction, CGame.LastVideoFailedAction) = (null, null);
        // With both callbacks gone nobody reports the end of the video. The offer is still held
        // after 12 seconds, but must give up within the next 12.
        Seconds(12);
        Assert.False(Run.onEnded);
        Until(static () => Run.onEnded, 12);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sponsor_pays_only_to_the_end(bool isWatched)
    {
        var offer = DieWithOffer();
        offer.RunAction(offer.OnContinueVideo);
        Until(static () => GUI_2D.Instance!.Get<GUI_Sponsor>() is { IsAtRest: true }, 3);
        if (!isWatched) Press(Key.Escape);
        // Enough time for the sponsor to run to its end, and for the revive to follow.
        Seconds(6.5f);
        Assert.Equal(isWatched ? 1 : 0, Run.reviveCount);
        Assert.Equal(10, User.Params[eItemID.gold]);
        float points = User.VIPPoints;
        // Only a watched sponsor brings points, and gold stays untouched either way.
        Assert.Equal(isWatched, points > 0);
        // As after a power failure.
        Boot.Start();
        Assert.Equal(points, User.VIPPoints);
    }
}
