/*
 * Opens the main menu for players in different states and checks its tiles, timers, offers and
 * popups by tapping, pressing keys and letting time pass. The constructor clears scenes and
 * screens and puts the game in the garage, then a test prepares User, GameDatas or the clock.
 * OpenHub sets the stage, opens the menu and lets it settle, so whatever the menu reads while
 * opening has to be in place before that call. Results are read from the tiles, from User and from
 * the screen in front.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The hub of a player in the first chapter who has seen all tutorials.</summary>
public sealed class HubTests : RewardFixture
{
    public HubTests()
    {
        Scenes.Reset();
        CGame.Level = CGame.eLevel.Garage;
        Screens.CloseAllImmediate();
    }

    /// <summary>
    /// The quit test can leave this static flag set, which would reach into the tests that follow.
    /// </summary>
    public override void Dispose()
    {
        Application.IsQuitting = false;
        base.Dispose();
    }

    /// <summary>
    /// The stage is written first because it decides which tiles the menu opens with. The half
    /// second that passes here counts for running timers too.
    /// </summary>
    private static GUI_MainMenu OpenHub(int stage = 1)
    {
        User.ActualMissionLevel[eTier.tier1] = stage;
        var hub = Open<GUI_MainMenu>();
        Wait(0.5f);
        return hub;
    }

    /// <summary>
    /// The end is taken from the game's Clock, so both Wait and Clock.SetDate bring it closer.
    /// </summary>
    private static void StartTimer(eTimerType type, float secondsLeft, int id = 0) =>
        User.AddTimer(new TimerSaveData(type, id, 0, 100, Clock.Now.AddSeconds(secondsLeft).Ticks, true, 0), needSound: false);

    /// <summary>
    /// Gives null while the badge is off, so that one comparison covers both its visibility and its
    /// text.
    /// </summary>
    private static string? BadgeOf(GUI_MainMenu_Button tile) => tile.isInfoActive ? tile.lbl_info_gold.Text : null;

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_tile_opens_when_its_stage_is_completed_and_is_dead_before(int beyond, bool opens)
    {
        // The player's stage is the one being played, not the last one completed: with beyond 0
        // the required stage is still unfinished, with 1 it is done.
        var hub = OpenHub(GameDatas.FORGE_TUTORIAL_LEVEL + beyond);
        Assert.Equal(!opens, hub.btnItems.go_locked.ActiveSelf);
        Assert.Equal($"Chapter-1 Stage-{GameDatas.FORGE_TUTORIAL_LEVEL}", hub.btnItems.lbl_lockinfo.Text);
        Tap(hub.btnItems.Node);
        Wait(1);
        Assert.Equal(opens, Screens.Get<GUI_Inventory>() != null);
    }

    [Fact]
    public void An_arena_that_is_switched_off_takes_no_tap_and_shows_no_keys()
    {
        GameDatas.PVP_ENABLED = false;
        var hub = OpenHub(40);
        Assert.Equal(("COMING SOON", false), (hub.btnArena.lbl_lockinfo.Text, hub.btnArena.go_energy!.ActiveSelf));
        // A tap that got through could use up this entry or open another screen; the asserts below
        // rule out both.
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.gameMode_pvp, 0), 1);
        Tap(hub.btnArena.Node);
        Wait(1);
        Assert.NotNull(GUI_MainMenu.GetJustUnlockedItem(eItemID.gameMode_pvp));
        Assert.Same(hub, Screens.GetActualGUI());
    }

    [Fact]
    public void Timers_run_on_their_tiles_and_turn_into_badges()
    {
        // Three forge timers fill three rows on one tile, while the explore timer has a tile of
        // its own. Both timers of 3 seconds run out during the test.
        StartTimer(eTimerType.forge, 3);
        StartTimer(eTimerType.forge2, 50);
        StartTimer(eTimerType.forge3, 90);
        StartTimer(eTimerType.explore, 3, id: 1);
        var hub = OpenHub(30);
        Assert.Equal([true, true, true], hub.btnItems.go_info_progress.Select(row => row.ActiveSelf));
        Assert.Equal((null, null), (BadgeOf(hub.btnItems), BadgeOf(hub.btnExplore)));
        Wait(3);
        Assert.Equal([true, true, false], hub.btnItems.go_info_progress.Select(row => row.ActiveSelf));
        // OpenHub took 0.5 seconds and the wait 3, so 46.5 of the 50 seconds are left and 46 is
        // shown. The finished forge timer has given up its row, and the second timer has moved
        // into the first one.
        Assert.Equal(Util.GetFormattedTime3(46, false), hub.btnItems.lbl_info_duration[0].Text);
        Assert.Equal(("x1", "FINISHED!", false),
            (BadgeOf(hub.btnItems), BadgeOf(hub.btnExplore), hub.btnExplore.go_info_progress[0].ActiveSelf));
    }

    [Fact]
    public void The_free_box_pays_once_when_it_is_due_and_begins_again()
    {
        var hub = OpenHub();
        var first = User.GetTimerSaveData(eTimerType.daily_reward_box)!;
        // This tap comes before the box is due, so it must leave the running timer in place,
        // checked as the same object.
        Tap(hub.btn_daily_reward_box.Node);
        Wait(1);
        Assert.Same(first, User.GetTimerSaveData(eTimerType.daily_reward_box));

        Clock.SetDate(first.EndDate.AddSeconds(1));
        // Summing up every kind of reward spares the test from knowing what the box contains.
        int before = User.rewardTypes.Sum(kind => User.Params[kind]);
        Frames(2);
        Tap(hub.btn_daily_reward_box.Node);
        // The second tap in the same moment must not pay again. The sum taken after the wait is
        // compared once more when the reward screens are closed.
        Tap(hub.btn_daily_reward_box.Node);
        Wait(3);
        int paid = User.rewardTypes.Sum(kind => User.Params[kind]);
        Assert.True(paid > before);
        // The number of reward screens depends on the content, so Enter is pressed until the hub
        // is in front; the limit of eight keeps a screen that won't close from hanging the test.
        for (int i = 0; i < 8 && Screens.GetActualGUI() != hub; i++)
        {
            Key(Engine.Key.Enter);
            Wait(1);
        }
        Assert.Equal(paid, User.rewardTypes.Sum(kind => User.Params[kind]));
        Assert.Equal(GameDatas.DAILY_REWARD_BOX_TIMER, User.GetTimerSaveData(eTimerType.daily_reward_box)!.maxTime);
        // The new timer is running, so the tile must refuse taps again.
        Assert.False(hub.btn_daily_reward_box.Node.Get<TapBox>()!.Enabled);
    }

    /// <summary>
    /// The first stage of a mode is announced as a new mode and a later challenge as a new
    /// challenge. The store tile is expected to shine along with a new mode, but not with a mere
    /// further stage.
    /// </summary>
    [Theory]
    [InlineData(eItemID.gameMode_challenge, 0, "NEW MODE:  CHALLENGES", true)]
    [InlineData(eItemID.gameMode_challenge, 1, "NEW CHALLENGE", false)]
    [InlineData(eItemID.gameMode_turret, 0, "NEW MODE:  TURRET", true)]
    public void New_content_is_announced_and_then_shines_in_the_hub(eItemID kind, int afterFirst, string title, bool storeShines)
    {
        User.ActualMissionLevel[eTier.tier1] = 30;
        bool isTurret = kind == eItemID.gameMode_turret;
        var mode = isTurret ? GameMode.eLevelMode.turret : GameMode.eLevelMode.challenge;
        int stage = MissionSystem.GetFirstUnlockedGameMode(mode)!.levelID + afterFirst;
        var popup = Open<GUI_Unlock_New_Content>(new DItem(kind, stage), stage);
        Assert.Equal(title, popup.lbl_title.Text);
        Key(Engine.Key.Enter);
        Wait(0.5f);

        var hub = OpenHub(30);
        // Changed while the hub waits for the unlock animation.
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.forge, 0), 1);
        Wait(2);
        Assert.True((isTurret ? hub.btnTurret : hub.btnChallenge).go_main_animation.ActiveSelf);
        Assert.Equal((storeShines, false), (hub.btnStore.go_main_animation.ActiveSelf, hub.isRefreshingButtonAnimations));
        // Announcing the content must also move the player's progress in that mode to the
        // announced stage.
        Assert.Equal(stage, User.ActualMissionLevel[isTurret ? eTier.gm_turret : eTier.gm_challenge]);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The challenge that pays most gets the given number of stars and the other open ones get 3.
    /// With 3 all stars are earned and its panel must be in view; with 2 one star is missing and
    /// the list opens elsewhere.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void With_all_stars_earned_the_challenges_open_at_the_one_that_pays_most(int stars, bool isBestShown)
    {
        OpenHub(41);
        var open = MissionSystem.MissionLevels.OfType<GMChallenge>().Where(static entry => entry.IsUnlocked()).ToList();
        var best = open.MaxBy(static entry => entry.GetRewardAt(1).GetItem(eItemID.coin).Amount)!;
        foreach (var entry in open) User.SetChallengeActualStar(entry.levelID, entry == best ? stars : 3);
        Do(Screens.OnChallenge(), 3);
        // Positions are measured from the middle of the interface, so half the width is the right
        // edge: a panel beyond it is out of view.
        Assert.Equal(isBestShown, Ready<GUI_Challenge>().GetChallengePanel(best.levelID)!.Node.Position.X < InterfaceSpace.Width / 2);
    }

    /// <summary>
    /// Without points there are levels left to reach, so the reward screen appears and the points
    /// grow. A billion points stand beyond the last level, so no screen comes and growth is not
    /// demanded.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1e9f, false)]
    public void Vip_points_are_shown_while_a_level_is_left(float owned, bool isShown)
    {
        OpenHub(30);
        VIPSystem.Instance.SetPoints(owned);
        Screens.Run(Screens.GiveReward(GUI_2D.PointsOfVideo()));
        Wait(1);
        Assert.Equal(isShown, Screens.Get<GUI_GetReward_2D>() != null);
        Assert.True(User.VIPPoints > owned || !isShown);
    }

    [Fact]
    public void New_content_is_announced_once_and_shines_until_the_player_has_seen_it()
    {
        User.ActualMissionLevel[eTier.tier1] = 30;
        int first = MissionSystem.GetFirstUnlockedGameMode(GameMode.eLevelMode.challenge)!.levelID;
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.gameMode_challenge, first), first);
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.bountySystem, 0), 1);
        OpenHub(30);
        // Long enough for both unlock animations to end; the checks after the return rely on the
        // announcement being over.
        Wait(4);
        Do(Screens.OnAchievements());
        // Progress beyond the announced stage: coming back to the hub must not set it back to the
        // first one.
        User.ActualMissionLevel[eTier.gm_challenge] = first + 1;

        Do(Screens.OnMap());
        var hub = Ready<GUI_MainMenu>();
        // Nothing is animated again on the second visit, yet both tiles below still shine because
        // the player hasn't looked at either.
        Assert.Equal((false, first + 1), (hub.isRefreshingButtonAnimations, User.ActualMissionLevel[eTier.gm_challenge]));
        Assert.Equal((true, true), (hub.btnChallenge.go_main_animation.ActiveSelf, hub.btnBounty.go_main_animation.ActiveSelf));

        // Opening the challenges through their tile counts as having seen them, so this shine must
        // be gone at the next visit.
        Tap(hub.btnChallenge.Node);
        Do(Ready<GUI_Challenge>().OnClose());
        // The stall is reached another way than by its tile.
        Do(Screens.OnBounty(), 3);
        Do(Screens.OnMap());
        hub = Ready<GUI_MainMenu>();
        Assert.Equal((false, false), (hub.btnChallenge.go_main_animation.ActiveSelf, hub.btnBounty.go_main_animation.ActiveSelf));
    }

    [Fact]
    public void The_black_lifts_for_a_player_who_is_back_before_a_tile_has_unlocked()
    {
        // Three entries keep the hub busy with unlocking, so the player leaves and returns while
        // its opening is still under way.
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.gameMode_pvp, 0), 1);
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.bountySystem, 0), 1);
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.tier, 2), 2);
        Screens.Show<GUI_MainMenu>();
        Wait(0.5f);
        Screens.Run(Screens.OnAchievements());
        var achievements = Ready<GUI_Achievements>();
        Wait(0.4f);
        Screens.Run(achievements.OnClose());
        Wait(0.1f);
        // The way back is in the middle of its swap here. Half a second later the black must be
        // gone although the hub has not finished showing, so the fade can't depend on that end.
        Assert.True(GUI_CrossFader.IsSwapping);
        Wait(0.5f);
        Assert.Equal((false, false), (Screens.Get<GUI_MainMenu>()!.isShowEnded, GUI_CrossFader.IsSwapping));
    }

    /// <summary>
    /// Of the two entries that were added, the later one, the tier, is expected to come back from
    /// saving and loading.
    /// </summary>
    [Fact]
    public void The_stored_list_of_new_content_keeps_its_last_entry()
    {
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.forge, 0), 1);
        GUI_MainMenu.AddJustUnlockedItem(new DItem(eItemID.tier, 2), 2);
        GUI_MainMenu.SaveJustUnlockedItems();
        GUI_MainMenu.LoadJustUnlockedItems();
        Assert.Equal([new(new DItem(eItemID.tier, 2), 2)], GUI_MainMenu.justUnlockedItem.Items);
    }

    /// <summary>
    /// The note needs both an earlier version and a valid id: an empty version or the id -1
    /// suppresses it. The current version is stored in all three cases, which keeps the note from
    /// coming back.
    /// </summary>
    [Theory]
    [InlineData("0.9.0", 3, true)]
    [InlineData("", 3, false)]
    [InlineData("0.9.0", -1, false)]
    public void The_note_about_an_update_comes_once(string lastVersion, int noteId, bool isShown)
    {
        (User.lastVersion, User.WhatsNewID, User.WhatsNewDescription) = (lastVersion, noteId, "More tunnels.");
        OpenHub();
        Wait(1);
        Assert.Equal((isShown, Application.Version), (Screens.Get<GUI_WhatsNew>() != null, User.lastVersion));
    }

    /// <summary>
    /// Seven runs are too few and eight are enough, provided that an offer is listed. The daily
    /// bonus counts as claimed in all cases, so runs and listing are what makes the difference.
    /// </summary>
    [Theory]
    [InlineData(7, true, false)]
    [InlineData(8, true, true)]
    [InlineData(8, false, false)]
    public void An_offer_pops_up_only_after_some_runs_and_if_there_is_one(int runs, bool isListed, bool popsUp)
    {
        if (isListed) GameDatas.ListSpecialOffers();
        (User.PlayCount, DailyBonus.isActualBonusClaimed) = (runs, true);
        var hub = OpenHub();
        Assert.Equal(isListed, hub.go_specialOffer.ActiveSelf);
        Assert.Equal(popsUp, GUI_MainMenu.isSpecialBundlePoppedUp);
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(6, true)]
    public void Coming_back_to_the_program_pops_up_an_offer_again_after_five_minutes(int minutes, bool popsUp)
    {
        GameDatas.ListSpecialOffers();
        (User.PlayCount, DailyBonus.isActualBonusClaimed) = (8, true);
        var hub = OpenHub();
        Wait(1);
        // The offer from opening the hub is closed first, so a popup found at the end must be a
        // new one. The clock then jumps to one minute before or after the limit, and false reports
        // the return to the program.
        Screens.CloseImmediate<OfferPopup>();
        Clock.SetDate(Clock.Now.AddMinutes(minutes));
        ((IAppEvents)hub).OnAppPause(false);
        Wait(1);
        Assert.Equal(popsUp, Screens.Get<OfferPopup>() != null);
    }

    [Fact]
    public void A_reward_of_the_back_office_is_paid_once()
    {
        // Consuming comes first, so that the 50 gold added next are the whole amount to expect.
        AdminTool.Instance.Send_ConsumeManagedReward();
        AdminTool.Instance.GetManagedReward()!.AddItem(new DItem(eItemID.gold, 0), 50);
        int before = User.Params[eItemID.gold];
        var hub = OpenHub();
        // A second pass over the same reward: a gain of exactly 50 shows that it didn't pay again.
        hub.Refresh();
        Wait(1);
        Assert.Equal(before + 50, User.Params[eItemID.gold]);
        Assert.NotNull(Screens.Get<GUI_GetReward_2D>());
    }

    [Fact]
    public void A_very_long_name_is_stored_whole_and_drawn_short()
    {
        string name = User.Name = new string('W', 80);
        OpenHub();
        Assert.Equal(name, User.Name);
        // Exactly one label may begin with the name. It has to be cut with an ellipsis and keep a
        // size from 18 to 26, while User still holds all 80 letters.
        var shown = Assert.Single(Screens.guiTopBar!.Node.AllBelow<Label>(), static label => label.Text.StartsWith("WWW"));
        Assert.EndsWith("…", shown.Text);
        Assert.InRange(shown.Size, 18, 26);
    }

    [Fact]
    public void An_offer_that_runs_out_gives_way_to_the_next()
    {
        GameDatas.ListSpecialOffers();
        OpenHub();
        var first = GUI_MainMenu.specialBundle!;
        // Two seconds beyond the end of the current offer; the following frames let the open hub
        // notice it by itself.
        Clock.SetDate(Clock.Now.AddSeconds(first.GetRechargeCountdown() + 2));
        Frames(2);
        Assert.NotEqual(first.SpecialID, GameDatas.CurrentSpecialOfferID);
        Assert.Same(GameDatas.GetCurrentSpecialOffer(), GUI_MainMenu.specialBundle);
    }

    /// <summary>
    /// In the popup Escape declines and Enter agrees. Engine.Key is written out because plain Key
    /// in an expression means the fixture's method.
    /// </summary>
    [Theory]
    [InlineData(Engine.Key.Escape, false)]
    [InlineData(Engine.Key.Enter, true)]
    public void The_back_key_asks_before_it_quits(Key answer, bool quits)
    {
        var hub = OpenHub();
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.True(Screens.Get<GUI_QuitPopup>()!.goNoAttention.ActiveSelf);
        Key(answer);
        Wait(3);
        Assert.Equal(quits, Application.IsQuitting);
        // The popup is gone after either answer, so the hub is in front even when the program is
        // about to quit.
        Assert.Same(hub, Screens.GetActualGUI());
    }

    /// <summary>
    /// The list starts at 12 and goes up one year a row, so 5 rows down is 17 and 6 rows down is
    /// 18, the first age with gore.
    /// </summary>
    [Theory]
    [InlineData(0, 12, false)]
    [InlineData(5, 17, false)]
    [InlineData(6, 18, true)]
    public void The_age_decides_about_gore(int rowsDown, int age, bool hasGore)
    {
        Open<GUI_AgeVerification>();
        for (int i = 0; i < rowsDown; i++) Key(Engine.Key.Down);
        Key(Engine.Key.Enter);
        Assert.Equal((age, hasGore), (User.Age, User.IsGoreModeEnabled));
    }

    [Fact]
    public void The_weapons_tab_answers_while_its_tutorial_points_at_it()
    {
        OpenHub(5);
        // The player of this fixture has finished the tutorials, so this one has to be forgotten
        // before it can start again.
        User.RemoveTutorial(MenuTutorial.eID.buyWeapon);
        MenuTutorial.Start(MenuTutorial.eID.buyWeapon);
        Wait(1);
        Assert.IsType<GUI_MenuHighlight>(Screens.GetActualGUI());
        Tap(Screens.guiTopBar!.btnWeapons);
        Wait(2);
        Assert.NotNull(Screens.Get<GUI_Weapons>());
    }

    [Fact]
    public void A_popup_only_delays_the_introduction_of_a_new_mode()
    {
        OpenHub(40);
        User.RemoveTutorial(MenuTutorial.eID.showGameModeTurret);
        MenuTutorial.Start(MenuTutorial.eID.showGameModeTurret);
        // The popup opens after the tutorial has started but before its spotlight appears. The
        // spotlight must wait for the popup to close and may not be lost.
        Frames(5);
        Open<Ask>();
        Assert.Null(Screens.Get<GUI_MenuHighlight>());
        Do(Screens.CloseIE<Ask>(), 2);
        Assert.IsType<GUI_MenuHighlight>(Screens.GetActualGUI());
    }
}
