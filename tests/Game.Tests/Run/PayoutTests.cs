/*
 * Ends runs and follows the money: crates, mission skulls, level rewards and videos, then the
 * popup that offers ways to get what is missing. Most tests go through EndRun or Lack to reach a
 * screen and through Ready to wait until it has come to rest, then press keys as a player would.
 * Several start the program again with Boot.Start, with or without a proper quit, to see that a
 * payment is neither lost nor made twice. Balances are read from User.Params before and after.
 * Where the draw matters, Rng.Game is seeded.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;
using Sorvik.Workshop;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests;

/// <summary>What the results pay, and what happens when the player can't pay.</summary>
public sealed class PayoutTests : RunFixture
{
    private static GUI_2D Screens => GUI_2D.Instance!;

    /// <summary>
    /// Waits until a screen of this type is the actual one and has come to rest, so that key
    /// presses reach it and not one that is still moving in or lies below.
    /// </summary>
    private static T Ready<T>(float atMost = 10) where T : GUI_Base
    {
        Until(static () => Screens.GetActualGUI() is T { IsAtRest: true }, atMost);
        return Screens.Get<T>()!;
    }

    /// <summary>
    /// Ends a run by emptying the tank of a parked car. The seed is set only once the results are
    /// open, so it governs what they draw from then on, not what was drawn during the run.
    /// </summary>
    private static void EndRun(int crates = 0, int seed = 1)
    {
        StartParked();
        for (int i = 0; i < crates; i++) Run.PickupSupplyCrate();
        Car._actualFuel = 0;
        Until(IsOpen<GUI_Results>, 15);
        Rng.Game.Seed(seed);
    }

    /// <summary>
    /// Adds up the token kinds of all families, as a haul may spread its tokens over several.
    /// </summary>
    private static int Tokens() => GameDatas.TokensByType.Values.SelectMany(static family => family).Sum(static kind => User.Params[kind]);

    /// <summary>
    /// A haul is all crates of one run. Three crates in the first haul pay 15 tokens, and one in
    /// the tenth, after 9 earlier, pays 6.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 3, 15)]
    [InlineData(9, 1, 6)]
    public void The_first_ten_hauls_are_fixed_and_paid_once(int earlier, int crates, int tokens)
    {
        User.RoadMysteryBoxCount = earlier;
        int before = Tokens();
        EndRun(crates);
        Ready<GUI_Results>();
        Press(Key.Escape);
        Seconds(2);
        Assert.True(IsOpen<GUI_Results>());
        // The counter rises by one for each run with crates, however many there were, and not at
        // all without one.
        Assert.Equal((before + tokens, earlier + Math.Min(crates, 1)), (Tokens(), User.RoadMysteryBoxCount));
    }

    /// <summary>
    /// Closes the program while the wreck rolls out, before the results, and on them before the crates open. Once the wreck has come to
    /// rest the power may fail too.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(5.1f, false)]
    [InlineData(5.5f, true)]
    [InlineData(7, false)]
    [InlineData(7, true)]
    public void Closing_after_the_end_of_a_run_keeps_its_cash_and_crates(float seconds, bool quits)
    {
        // Read before the run starts, so whatever it pays shows up as a difference.
        var (tokens, cash) = (Tokens(), User.Params[coin]);
        StartParked(300);
        Run.PickupSupplyCrate();
        Car._actualFuel = 0;
        Seconds(seconds);
        // Without the quit nothing gets a last chance to save, so only what was written by then
        // can survive the start below.
        if (quits) World.Current.AppQuit();
        Boot.Start();
        // One crate in the first haul pays 15 tokens, and the haul must be counted with it, or it
        // would be paid again.
        Assert.Equal((tokens + 15, 1), (Tokens(), User.RoadMysteryBoxCount));
        Assert.True(User.Params[coin] > cash);
    }

    [Fact]
    public void A_mission_that_was_finished_before_the_power_failed_pays_its_skull_once()
    {
        int skulls = User.Params[bounty_skull_1];
        StartParked();
        var mission = Run.gameMode!.missions[0];
        // Reports the whole amount the mission asks for in one event.
        MissionSystem.OnEvent(mission.type, mission.paramReach);
        Seconds(FrameTime);
        // The first start pays the skull, and the second finds the mission finished and must not
        // pay again.
        for (int start = 0; start < 2; start++)
        {
            Boot.Start();
            EnterMenus();
            Assert.Equal((true, skulls + 1), (Entry(eTier.tier1, 1).IsMissionFinished(0), User.Params[bounty_skull_1]));
        }
    }

    [Fact]
    public void A_copy_that_was_sent_during_a_run_pays_the_skulls_of_its_missions()
    {
        StartParked();
        var mission = Run.gameMode!.missions[0];
        MissionSystem.OnEvent(mission.type, mission.paramReach);
        // Taken while the run still goes on, when the mission is done but its skull has not been
        // settled in the menus.
        string copy = User.GetSaveDataStr();
        EnterMenus();
        // Hands the copy back as the answer of a server, after the run was left, so that it
        // replaces the present state.
        User.OnUserSaveDataUpdated(new ResponseMsg(7, new JsonObject { ["sd"] = copy }, 0, 0));
        MissionSystem.OnResetLastMatchData();
        Assert.Equal((true, 1), (Entry(eTier.tier1, 1).IsMissionFinished(0), User.Params[bounty_skull_1]));
    }

    [Fact]
    public void A_stage_is_marked_as_paid_in_the_frame_that_pays_it()
    {
        StartParked();
        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (eTier.tier1, 1);
        int before = User.Params[gold];
        Screens.Show<GUI_LevelUp>(new DReward([KeyValuePair.Create(new DItem(gold, 0), 7)]));
        for (int frame = 0; frame < 90; frame++)
        {
            // Gold and mark must change in the same frame. If either came first, a power failure
            // in between would pay twice or not at all.
            Assert.Equal(MissionSystem.IsUserGetRewardButLeveUpNotReset ? before + 7 : before, User.Params[gold]);
            Seconds(FrameTime);
        }
        // Without this the loop would also pass if the reward never came.
        Assert.Equal(before + 7, User.Params[gold]);
    }

    [Fact]
    public void A_hurried_show_pays_the_same_and_the_next_run_has_its_own_pace()
    {
        int before = Tokens();
        EndRun(crates: 1);
        var first = Run;
        Seconds(0.3f);
        // Hurries the results while they are still coming in, which is why Ready allows them only
        // 1.5 seconds.
        Press(Key.Enter);
        var score = Ready<GUI_Results>(1.5f).Node.FindBelow("lbl_score")!;
        Seconds(1);
        // A show that was cut short must still leave the score in its final place, within 1 of the
        // middle.
        Assert.Equal(0, score.LocalPosition.X, 1f);
        Assert.Equal((before + 15, 1f), (Tokens(), Clock.Scale));
        Press(Key.Enter);
        Ready<GUI_StartGame_Story>();
        Press(Key.Enter);
        // Comparing with the first run makes sure that a new one has started.
        Until(() => GameLogic.Instance is { State: GameLogic.eState.inprogress } next && next != first, 10);
        // The next run must neither pay the crates again nor keep the faster clock.
        Assert.Equal((before + 15, 1f), (Tokens(), Clock.Scale));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_counter_is_heard_as_long_as_the_score_counts()
    {
        EndRun();
        Until(IsCounting, 5);
        float heard = 0;
        for (; IsCounting(); heard += FrameTime) Seconds(FrameTime);
        // The sound lasts one second, give or take 0.1.
        Assert.Equal(1, heard, 0.1f);

        static bool IsCounting() =>
            World.Current.FindAll<AudioSource>().Any(static source => source is { Node.Name: "GUI_ScoreCalc_01", IsPlaying: true });
    }

    [Fact]
    public void Who_hurries_through_the_results_is_led_to_the_next_start_but_does_not_begin_it()
    {
        EndRun(crates: 1);
        var first = Run;
        // Presses Enter twice a second for 15 seconds. The start screen must come up within that
        // time and ignore the presses that were meant for the results.
        for (int i = 0; i < 30; i++, Seconds(0.5f)) Press(Key.Enter);
        Assert.IsType<GUI_StartGame_Story>(Screens.GetActualGUI());
        Ready<GUI_StartGame_Story>();
        Press(Key.Enter);
        Until(() => GameLogic.Instance is { State: GameLogic.eState.inprogress } next && next != first, 10);
    }

    [Fact]
    public void Later_each_crate_draws_and_the_cards_show_what_was_paid()
    {
        // Ten earlier hauls use up the fixed ones, so the crates now draw at random.
        User.RoadMysteryBoxCount = 10;
        StartParked();
        for (int i = 0; i < 3; i++) Run.PickupSupplyCrate();
        // The same seed is set twice: first to draw what three crates should give, then again just
        // before the run ends. This works only while the game draws the crates first and in the
        // same order.
        Rng.Game.Seed(5);
        var drawn = Enumerable.Range(0, 3).Select(static _ => GameDatas.GetRandomRoadMysteryBoxData()!.GetRandomReward(true))
            .Aggregate(static (a, b) => a + b);
        // Keeps only reward types whose balance is checked below, and leaves out coins.
        var before = drawn.Items.Keys.Where(static item => User.rewardTypes.Contains(item.ItemID) && item.ItemID != coin)
            .ToDictionary(static item => item, static item => User.Params[item.ItemID]);
        Rng.Game.Seed(5);
        Run.OnEndGame();
        var cards = Ready<GUI_Results>().Node.AllBelow<GUI_Reward_Item>();
        Assert.Equal(drawn.Items.Values.Select(static amount => "x" + Util.FormatCash(amount)),
            cards.Select(static card => card.lbl_qty.Text));
        // Guards the next check, which would pass on an empty list.
        Assert.NotEmpty(before);
        Assert.All(before, had => Assert.Equal(had.Value + drawn.GetItemAmount(had.Key), User.Params[had.Key.ItemID]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_video_of_the_results_is_offered_once_and_pays_only_to_its_end(bool isWatched)
    {
        // The seed with which the results offer the video for coins.
        const int offersCash = 26;
        EndRun(seed: offersCash);
        Ready<GUI_Results>();
        int before = User.Params[coin];
        Press(Key.V);
        Ready<GUI_Sponsor>();
        if (!isWatched) Press(Key.Escape);
        // Keeps pressing V long after the video, so an offer that came back would be taken and
        // show up as a second log line and more coins.
        for (int i = 0; i < 900; i++) Press(IsOpen<GUI_GetReward_2D>() ? Key.Enter : Key.V);
        Ready<GUI_Results>(1);
        Assert.Equal(before + (isWatched ? GameDatas.GetVideo(DVideo.eType.coin)!.Reward.GetItem(coin).Amount : 0), User.Params[coin]);
        Assert.Single(Lines, static line => line.StartsWith("EventLog RewardedVideo"));
    }

    // ---- not enough ----

    private static string RowsOf(GUI_NotEnoughPopup popup) =>
        string.Join(' ', popup.Rows.Select(static row => row.Node.Name["pGo".Length..]));

    /// <summary>Opens the popup over a waiting run, with every mode unlocked.</summary>
    private static GUI_NotEnoughPopup Lack(eItemID item, int missing, Func<IEnumerator<Wait>>? retry = null)
    {
        // A run that is already waiting is used again, so the popup can be opened several times in
        // one test.
        if (GameLogic.Instance == null) StartParked();
        RewardScreens.OpenEverything();
        Lessons.SkipMenus();
        Screens.Run(GUI_NotEnoughPopup.Open(item, missing, retry));
        return Ready<GUI_NotEnoughPopup>();
    }

    /// <summary>
    /// The text lists the rows from first to last by node name without its prefix. A special offer
    /// leads only where offers were listed, at most five rows are shown, and tickets have none.
    /// </summary>
    [Theory]
    [InlineData(gold, false, "StoreGold VideoGold Scavenge")]
    [InlineData(coin, true, "SpecialOffer Story StoreCoins VideoCoins StoreChest")]
    [InlineData(token_vehicle_upgrade_bronze, false, "StoreChest Scavenge Challenge")]
    [InlineData(token_vehicle_upgrade_silver, false, "Forge StoreChest Scavenge Challenge")]
    [InlineData(token_weapon_gold, true, "SpecialOffer Forge StoreChest Scavenge Challenge")]
    [InlineData(enduranceTicket, false, "")]
    public void The_first_five_ways_are_offered(eItemID item, bool hasOffer, string rows)
    {
        if (hasOffer) GameDatas.ListSpecialOffers();
        Assert.Equal(rows, RowsOf(Lack(item, 5)));
    }

    [Theory]
    [InlineData(coin)]
    [InlineData(token_weapon_gold)]
    public void Every_way_leaves_the_player_something_to_do(eItemID item)
    {
        if (item == coin) GameDatas.ListSpecialOffers();
        for (int index = 0; index < 5; index++)
        {
            var popup = Lack(item, 5);
            // A position without a row and the video row are only closed, as videos have tests of
            // their own.
            if (popup.Rows.ElementAtOrDefault(index) is null or GUI_NotEnoughVideo) popup.RunAction(popup.OnClose);
            else Press(Key.D1 + index);
            Seconds(2);
            Assert.False(IsOpen<GUI_NotEnoughPopup>());
            // Either the screen on top accepts actions or, with no screen open, the run goes on.
            Until(static () => Screens.GetActualGUI()?.CanRunAction ?? GameLogic.Instance is { State: GameLogic.eState.inprogress }, 10);
            Assert.False(GUI_CrossFader.Instance!.fader!.Node.ActiveSelf);
            // Clears the screens so that the next round opens the popup over the bare run.
            Screens.CloseAllImmediate();
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Videos_that_cover_the_amount_repeat_the_purchase_once()
    {
        // One more gold is needed than a video gives, so the first leaves 1 missing and the second
        // brings the need to 1 - each, below zero.
        int retries = 0, each = GameDatas.REWARDED_VIDEO_GOLD_LVL_1, before = User.Params[gold];
        var popup = Lack(gold, each + 1, Retry);
        foreach (int left in (int[])[1, 1 - each])
        {
            // Checked before each video, so the purchase must not be tried again while gold is
            // still missing.
            Assert.Equal(0, retries);
            Ready<GUI_NotEnoughPopup>().RunAction(popup.Rows.OfType<GUI_NotEnoughVideo>().Single().OnGoThere);
            Ready<GUI_GetReward_2D>();
            Press(Key.Enter);
            Seconds(1.5f);
            Assert.Equal(left, popup.needCount);
            // The sponsor needs time for the next one.
            Clock.SetDate(Clock.Now.AddHours(1));
        }
        // The popup closes by itself and the purchase is repeated once, not once for each video.
        Assert.Equal((1, false, before + 2 * each), (retries, IsOpen<GUI_NotEnoughPopup>(), User.Params[gold]));

        IEnumerator<Wait> Retry()
        {
            // The body of an iterator runs only when it is stepped, so this counts purchases that
            // were carried out, not just created.
            retries++;
            yield break;
        }
    }

    private static GUI_NotEnoughPopup LackGoldToRevive()
    {
        // With the revive lesson completed the offer has its price, and one gold too little turns
        // the purchase into the popup.
        RewardScreens.OpenEverything();
        User.CompletedTutorials.Add(MenuTutorial.eID.revive);
        User.Params[gold] = GameDatas.REVIVE_GOLD_1 - 1;
        StartParked();
        Car._actualFuel = 0;
        var offer = Ready<GUI_Revive>();
        offer.RunAction(offer.OnContinueGold);
        return Ready<GUI_NotEnoughPopup>();
    }

    [Fact]
    public void A_revive_offer_waits_while_the_gold_of_a_video_is_shown()
    {
        var popup = LackGoldToRevive();
        popup.RunAction(popup.Rows.OfType<GUI_NotEnoughVideo>().Single().OnGoThere);
        Ready<GUI_GetReward_2D>();
        // Longer than the offer's countdown, which has to stand still while the reward covers it.
        Seconds(10);
        Press(Key.Enter);
        var offer = Ready<GUI_Revive>();
        offer.RunAction(offer.OnContinueGold);
        Until(static () => Run.State == GameLogic.eState.inprogress, 3);
    }
}
