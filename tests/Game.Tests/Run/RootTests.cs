/*
 * Checks how the application root keeps its state when a run starts over, when menus take over
 * from a run, and when the platform reports focus, pause or quit. The tests bring the game into
 * the garage or into a run, trigger an event there, and then read the static state of CGame,
 * ScreenFlow and User. Frames pass only when a test or a helper asks for them, so an assertion
 * that directly follows a call demands an immediate effect.
 */
using Sorvik.Engine;
using static Sorvik.Game.CGame;
using static Sorvik.Game.ScreenFlow;

namespace Sorvik.Game.Tests;

/// <summary>The application root between the runs: scenes, restarts, and events of the operating system.</summary>
public sealed class RootTests : RunFixture
{
    /// <summary>
    /// Turns a plain action into a routine. The body of an iterator runs only when it is stepped,
    /// so the action happens when the routine is run, not when it is created.
    /// </summary>
    private static IEnumerator<Wait> Call(Action action)
    {
        action();
        yield break;
    }

    [Fact]
    public void A_run_without_an_entry_leads_back_to_the_garage()
    {
        (ActualTier, ActualLevelId) = (eTier.tier1, 999);
        // Tier 1 has no stage 999, so the load has to end in the garage with exactly one logged
        // error that names the missing entry.
        Scenes.Load((int)eLevel.Mission);
        Until(() => Scenes.CurrentName == "Garage", 1);
        Assert.Null(GameLogic.Instance);
        // Both the actual and the remembered stage fall back to 1. A remembered 999 could be
        // picked again by the next root.
        Assert.Equal((eLevel.Garage, 1, 1), (CGame.Level, ActualLevelId, User.LastSelectedLevelId));
        Assert.Contains("tier1, 999", Assert.Single(Errors));
    }

    /// <summary>
    /// Starts a run, logs in, and sets off a restart without waiting for it. The 0.1 s are six
    /// frames for the login to take effect. Callers must themselves wait for the start screen.
    /// </summary>
    private static void Restart()
    {
        StartRun();
        StartServer();
        ServerCommunication.Instance.Login();
        Seconds(0.1f);
        CGame.Instance!.Run(CGame.Instance.RestartGame());
    }

    /// <summary>
    /// Each row pairs a way out of the run with the exact screens expected afterwards, in the order
    /// of the guis list. The rows hold functions rather than routines because an iterator can be
    /// run through only once and the test needs two.
    /// </summary>
    public static TheoryData<Func<IEnumerator<Wait>>, Type[]> WaysOut => new()
    {
        { static () => Screens.OnMap(), [typeof(GUI_MainMenu)] },
        { static () => Screens.OnChallenge(), [typeof(GUI_Challenge)] },
        { static () => Screens.OnGarage(), [typeof(GUI_StartGame_Story), typeof(GUI_Garage)] },
        { static () => Screens.OnVip(), [typeof(GUI_StartGame_Story), typeof(GUI_VIPInfo)] },
        // No route: a screen that is opened directly.
        { static () => GUI_Bounty.Open(), [typeof(GUI_StartGame_Story), typeof(GUI_Bounty)] },
    };

    /// <summary>Nothing of the run is left under the menus, and the start screen lies where it would have been opened in them.</summary>
    [Theory]
    [MemberData(nameof(WaysOut))]
    public void Whatever_menu_is_opened_after_a_run_opens_in_the_garages_scene(Func<IEnumerator<Wait>> way, Type[] screens)
    {
        Workshop.Lessons.SkipMenus();
        Restart();
        Until(static () => GUI_2D.Instance!.Get<GUI_StartGame_Story>() is { CanRunAction: true }, 10);
        // Twice, as by somebody impatient.
        Screens.Run(way());
        // No frame passes between the two requests, so the second one must not stack its screens
        // on those of the first.
        Screens.Run(way());
        // The scene's name alone is not enough: the root of the garage must have started too, and
        // after that the top screen must accept actions, before the list of screens is compared.
        Until(static () => Scenes.CurrentName == "Garage" && CGame.Instance is { _started: true }, 10);
        Until(static () => GUI_2D.Instance!.GetActualGUI() is { CanRunAction: true }, 5);
        Assert.Equal(screens, GUI_2D.Instance!.guis.Select(static screen => screen.GetType()));
        Assert.True(GameLogic.Instance == null && !GameLogic.IsGoingOn);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Wheels_raise_dust_also_after_a_purchase_before_the_start()
    {
        Restart();
        Run.RefreshVehicle();
        Answer<GUI_StartGame_Story>(static start => start.OnStart);
        Until(() => Run.State == GameLogic.eState.inprogress, 10);
        Seconds(1);
        // Car is read through the current run, so this looks at the vehicle that the run has after
        // RefreshVehicle.
        Assert.Contains(Car.Node.AllBelow<ParticleSystem>(), static smoke => smoke.Node.Template.Contains("WheelSmoke") && smoke.IsPlaying);
    }

    [Fact]
    public void A_restart_stays_in_the_scene_and_builds_one_run()
    {
        StartRun();
        StartServer();
        ServerCommunication.Instance.Login();
        Seconds(0.1f);
        var (before, scene) = (Run, CGame.Instance!);
        scene.Run(scene.RestartGame());
        // No frame has run since the restart was asked for, so the old run must be dead and its
        // successor in place as soon as Run returns.
        Assert.NotSame(before, Run);
        Assert.False(before.IsAlive);
        Answer<GUI_StartGame_Story>(static start => start.OnStart);
        Until(() => Run.State == GameLogic.eState.inprogress, 10);
        Assert.Same(scene, CGame.Instance);
        Assert.Single(World.Current.FindAll<GameLogic>());
        // Only vehicles active in the tree are counted; an inactive one would not fail the test.
        Assert.Single(World.Current.FindAll<Vehicle>(), vehicle => vehicle.Node.ActiveInTree);
        Assert.Single(World.Current.FindAll<GUI_HUD>());
        Seconds(FrameTime);
        Assert.True(needToLoadNewScreen);
        // StartRun counts as one play and the restart as the second.
        Assert.Equal(2, User.PlayCount);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_stage_to_play_is_the_developers_then_the_chosen_then_the_last_one()
    {
        EnterGarage();
        Assert.Equal((eTier.tier1, 1), (ActualTier, ActualLevelId));
        // After Boot.Start the remembered stage counts, which gives tier 2, stage 7. Changing the
        // remembered stage to 8 then has no effect, because the stage already held in
        // ActualLevelId goes before it.
        Boot.Start();
        (User.LastSelectedTier, User.LastSelectedLevelId) = (eTier.tier2, 7);
        EnterAgain();
        Assert.Equal((eTier.tier2, 7), (ActualTier, ActualLevelId));
        User.LastSelectedLevelId = 8;
        EnterAgain();
        Assert.Equal(7, ActualLevelId);
        // The switches must be in the world before the root is added, since the new root settles
        // the stage at once and no frame runs before the assertion.
        new Node("switches").Add(new DEBUG_Game { actualTier = eTier.tier3, actualLevelId = 2 });
        new Node("root").Add<CGame>();
        Assert.Equal((eTier.tier3, 2), (ActualTier, ActualLevelId));

        static void EnterAgain() => new Node("root").Add<CGame>();
    }

    [Fact]
    public void Who_looks_away_finds_his_run_paused()
    {
        StartRun();
        World.Current.AppFocus(false);
        // Losing the focus a second time must not open a second pause screen.
        World.Current.AppFocus(false);
        Assert.Equal(GameLogic.eState.paused, Run.State);
        Assert.Single(World.Current.FindAll<GUI_Pause>());
        DriveOn();

        // A tutorial stops the game itself, so no pause opens.
        User.RemoveTutorial(MenuTutorial.eID.combo);
        // With this tutorial active, the same loss of focus has to leave the run in progress.
        User.ActualTutorialId = MenuTutorial.eID.combo;
        World.Current.AppFocus(false);
        Assert.Equal(GameLogic.eState.inprogress, Run.State);
    }

    [Fact]
    public void Only_time_in_the_foreground_is_play_time()
    {
        EnterGarage();
        User.PlayTime = 0;
        // Starts the count at this moment, so that earlier clock time does not enter it. Of the 33
        // s that follow, the 30 s between the two AppPause calls are left out, which leaves 2 + 1
        // = 3.
        lastPlayTime = (float)Clock.RealTime;
        Seconds(2);
        World.Current.AppPause(true);
        Seconds(30);
        World.Current.AppPause(false);
        Seconds(1);
        World.Current.AppQuit();
        Assert.Equal(3, User.PlayTime, 0.01f);
    }

    [Fact]
    public void A_video_pays_the_screen_that_asked_last()
    {
        EnterGarage();
        Seconds(FrameTime);
        List<string> ran = [];
        LastVideoAction = () => Call(() => ran.Add("first"));
        // Replaces the first action, which therefore never runs. While it runs it registers a
        // further one, which must not be run by the same finished video, nor by a later one once a
        // cancellation has come between.
        LastVideoAction = () => Call(() =>
        {
            ran.Add("second");
            LastVideoAction = () => Call(() => ran.Add("next"));
        });
        PluginManager.ads!.RaiseFinished();
        Assert.Equal(["second"], ran);
        PluginManager.ads.RaiseCancelled();
        PluginManager.ads.RaiseFinished();
        Assert.Equal(["second"], ran);
    }

    [Fact]
    public void Two_vip_levels_at_once_show_the_higher()
    {
        EnterGarage();
        CGame.Instance!.OnVIPLevelUp(2);
        CGame.Instance.OnVIPLevelUp(3);
        // Assert.Single fails on two matches as well as on none, so level 3 must have replaced the
        // timer of level 2 instead of joining it.
        Assert.Equal(3, Assert.Single(User.TimerSaveDatas, timer => timer.type == eTimerType.vipLevelUp).id);
    }

    [Fact]
    public void The_extra_keys_of_a_vip_level_come_with_it()
    {
        StartServer();
        ServerCommunication.Instance.Login();
        EnterGarage();
        Seconds(0.2f);
        int before = User.Energy_Story!.MaxEnergy;
        // Five keys are spent first so that a refill would show. Reaching level 2 raises the
        // maximum by one but leaves the number of keys at five below the old maximum.
        User.Energy_Story.ConsumeEnergy(5);
        VIPSystem.Instance.SetPoints(VIPSystem.GetVIPLevelInfo(2)!.pointRequirement);
        Assert.Equal((before + 1, before - 5), (User.Energy_Story.MaxEnergy, User.Energy_Story.GetEnergies()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_long_frame_counts_for_the_connection_screens_wait_unless_the_game_is_outdated(bool isOutdated)
    {
        ServerCommunication.Setup();
        StartServer();
        if (isOutdated) ServerLink.LocalServer = static _ => Util.CompressBytes("""{"userID":5,"sVersion":99}"""u8.ToArray());
        Workshop.Lessons.SkipMenus();
        EnterGarage();
        Until(static () => GUI_2D.Instance!.Get<GUI_ServerConnection>() is { CanRunAction: true }, 1);
        Seconds(0.2f);
        Assert.True(IsOpen<GUI_ServerConnection>());
        // One single frame as long as the whole waiting time. It must count in full: the screen is
        // then gone and its state reads as null, while an outdated game keeps it open with
        // newVersion.
        GameLoop.Frame(GUI_ServerConnection.FIX_WAITING_TIME);
        Seconds(0.3f);
        Assert.Equal(isOutdated ? GUI_ServerConnection.eState.newVersion : null, GUI_2D.Instance!.Get<GUI_ServerConnection>()?.State);
    }

    [Fact]
    public void A_request_that_the_server_refuses_brings_up_the_connection_screen()
    {
        StartServer();
        Workshop.Lessons.SkipMenus();
        EnterGarage();
        Until(static () => GUI_2D.Instance!.Get<GUI_MainMenu>() is { CanRunAction: true }, 10);
        var server = ServerLink.LocalServer;
        // The refusing server stands in for this one request only. The working one is put back at
        // once, so later requests do not meet the refusal.
        ServerLink.LocalServer = static _ => Util.CompressBytes("""{"userID":5,"errorCode":3}"""u8.ToArray());
        PvPManager.GetPlayerCounts();
        ServerLink.LocalServer = server;
        Until(IsOpen<GUI_ServerConnection>, 1);
    }

    [Fact]
    public void The_menus_open_where_the_player_left_them()
    {
        (User.IsAvatarSet, User.Age) = (false, -1);
        // Set before the garage loads, because the root uses it up on the way in. The missing
        // avatar and the age of -1 put two more screens in front, so three answers are needed
        // before the inventory shows.
        FirstMenu = static () => GUI_Inventory.Open(0);
        StartServer();
        Workshop.Lessons.SkipMenus();
        EnterGarage();
        Answer<GUI_ServerConnection>(static connection => connection.OnClose);
        Answer<GUI_AvatarSelection>(static avatar => avatar.OnSelect);
        Answer<GUI_AgeVerification>(static age => age.OnClose);
        Seconds(2);
        Assert.IsType<GUI_Inventory>(GUI_2D.Instance!.GetActualGUI());
        Assert.Null(FirstMenu);
        Assert.True(CGame.Instance!._started);
    }
}
