/*
 * Drives the league and arena screens against a GameServer that runs inside the test. Requests go
 * through ServerLink.LocalServer, which a test replaces to make the server fail or say nothing and
 * later sets back to the same server, whose state has lived on. The constructor fixes the clock,
 * connects and logs in before any test body runs. Tests then open a screen, move the clock or cut
 * the link, and look for buttons by name with Shown.
 */
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

/// <summary>The screens of leagues and arena with a local server that can fall silent.</summary>
public sealed class RivalScreenTests : ScreenFixture
{
    /// <summary>
    /// Tournaments and leagues depend on the date, so a fixed one gives each run the same calendar.
    /// Tests move on from here with Clock.SetDate.
    /// </summary>
    private static readonly DateTime noon = new(2030, 5, 14, 12, 0, 0);

    private readonly GameServer server;

    /// <summary>
    /// The order matters: the clock is set before the server is made, and the link is in place
    /// before Login, which needs an answer. The frames after it let that answer arrive.
    /// </summary>
    public RivalScreenTests()
    {
        GameScenes.Register();
        Scenes.Reset();
        // The scene loads nothing. Its name is enough to tell that a run was started.
        Scenes.Register((int)CGame.eLevel.Mission, "Mission", static () => { });
        Clock.SetDate(noon);
        server = new GameServer("", PlatformData.ServerTag, ServerBalances.BuiltIn(forServer: true), () => Clock.Now);
        ServerLink.LocalServer = server.Answer;
        ServerCommunication.Instance.Login();
        Frames(5);
        Workshop.Lessons.SkipMenus();
        User.ActualMissionLevel[eTier.tier1] = 30;
    }

    /// <summary>
    /// The link is static, so it would otherwise lead the next test to this one's server.
    /// </summary>
    public override void Dispose()
    {
        ServerLink.LocalServer = null;
        Scenes.Reset();
        base.Dispose();
    }

    private static GMEndurance Stage => (GMEndurance)MissionSystem.GetLevel(eTier.gm_endurance, 20001)!;

    /// <summary>
    /// Also makes the duel the current one in PvPManager. It needs the calendar from the login,
    /// because First throws when no tournament is running.
    /// </summary>
    private static GMPvP NewDuel() =>
        PvPManager.gameMode = new GMPvP(PvPManager.tournaments!.First(tournament => tournament.IsStarted() && !tournament.IsEnded()), 0);

    /// <summary>
    /// Looks at the front screen only and skips inactive boxes, so null means that the player can't
    /// tap such a button now. At least one screen must be open.
    /// </summary>
    private static Node? Shown(string name) =>
        Screens.GetActualGUI()!.Node.AllBelow<TapBox>(inactiveToo: false).Find(box => box.Node.Name == name)?.Node;

    [Theory]
    [InlineData(nameof(GUI_PVP), "pvpPanel1", false)]
    [InlineData(nameof(GUI_PVP), "pvpPanel1", true)]
    [InlineData(nameof(GUI_PVP_ArenaInfo), "btnStart", false)]
    [InlineData(nameof(GUI_PVP_ArenaInfo), "btnStart", true)]
    [InlineData(nameof(GUI_Endurance_Info), "btnJoinAndPlay", true)]
    public void A_request_that_fails_or_is_never_answered_can_be_tried_again(string screen, string wayOn, bool throws)
    {
        CGame.connectionCheckEnabled = false;
        // Two ways to fail: an exception at once, or an empty answer, which the screen has to
        // treat as silence.
        ServerLink.LocalServer = _ => throws ? throw new IOException("down") : [];
        Screens.Run(screen switch
        {
            nameof(GUI_PVP) => GUI_PVP.Open(),
            nameof(GUI_PVP_ArenaInfo) => GUI_PVP_ArenaInfo.Open(NewDuel()),
            _ => GUI_Endurance_Info.Open(Stage),
        });
        // An exception is noticed within a second, but silence only when the screen gives up
        // waiting, hence ten.
        Wait(throws ? 1 : 10);
        Assert.Null(Shown(wayOn));

        ServerLink.LocalServer = server.Answer;
        Tap(Shown("btn_retry")!);
        Wait(1);
        Assert.NotNull(Shown(wayOn));
        Assert.Null(Shown("btn_retry"));
        // A request that failed must not leave the input locked.
        Assert.True(Screens.IsInputEnabled());
    }

    [Fact]
    public void A_league_ranking_is_fetched_when_the_connection_comes_back()
    {
        // The score makes the player a member of the league. That is why btnStart is expected at
        // the end and not btnJoinAndPlay.
        EnduranceManager.Instance.SendGroupScore(Stage.levelID, 500);
        CGame.connectionCheckEnabled = false;
        ServerLink.LocalServer = _ => throw new IOException("down");
        Do(GUI_Endurance_Info.Open(Stage));
        Wait(1);

        ServerLink.LocalServer = server.Answer;
        // Nobody taps retry here: the successful check alone must make the open screen fetch its
        // ranking.
        User.SERVER_CheckConnection();
        Wait(1);
        Assert.NotNull(Shown("btnStart"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_keys_only_a_player_with_unlimited_ones_starts(bool isUnlimited)
    {
        User.HasIAP_UnlimitedEnduranceEnergy = User.HasIAP_UnlimitedPVPEnergy = isUnlimited;
        // Both pools are emptied completely, so only the unlimited flags can let the player
        // through.
        foreach (var keys in new[] { User.Energy_Endurance!, User.Energy_PVP! }) keys.ConsumeEnergy(keys.GetEnergies());

        Do(GUI_PVP_ArenaInfo.Open(NewDuel()));
        Tap(Shown("btnStart")!);
        Wait(1);
        Assert.IsType(isUnlimited ? typeof(GUI_CarSelect_Popup) : typeof(GUI_OutOfEnergy_Popup), Screens.GetActualGUI());

        Screens.CloseAllImmediate();
        Do(GUI_Endurance_Info.Open(Stage));
        Tap(Shown("btnJoinAndPlay")!);
        Wait(2);
        // A league goes straight into the run, without the choice of car that a duel has. Without
        // keys the scene must not change.
        Assert.Equal(isUnlimited, Scenes.CurrentName == "Mission");
    }

    /// <summary>
    /// In the first two rows a full bar is 250 points: 100 / 250 = 0.4, 200 / 250 = 0.8 and 50 /
    /// 250 = 0.2, so a loss moves the bar back. A score below zero starts at 0, and the last row is
    /// full at both ends.
    /// </summary>
    [Theory]
    [InlineData(100, 200, 0.4f, 0.8f)]
    [InlineData(100, 50, 0.4f, 0.2f)]
    [InlineData(-40, 40, 0, 0.5f)]
    [InlineData(3250, 3400, 1, 1)]
    public void The_bar_of_points_runs_from_the_rank_below_to_the_one_above(int before, int after, float from, float to)
    {
        var tournament = NewDuel().tournamentData;
        (tournament.LastScore, User.GetPVPSaveData(tournament.ID).Score) = (before, after);
        var popup = Open<GUI_PVP_ScoreChanged>();
        Assert.Equal((from, to), (popup.progress_base, popup.progress_new));
        // The bar's two ends are known at once, but the label gets three seconds to arrive at the
        // new score.
        Wait(3);
        Assert.Contains(popup.Node.AllBelow<Label>(inactiveToo: false), label =>
            label.Node.Name == "lbl_score" && label.Text == $"{after:N0}");
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_rank_up_waits_for_the_screen_of_its_own_tournament()
    {
        // Two tournaments must be running at the same time, or the index below throws.
        var running = PvPManager.tournaments!.Where(tournament => tournament.IsStarted() && !tournament.IsEnded()).Take(2).ToList();
        var (played, other) = (running[0], running[1]);
        // The last argument equals the limit of Ranges[1], which is enough for a rank up in the
        // played tournament.
        PvPManager.SendMyLastScore(
            played.ID, Mission_PVP.eType.KillZombies, 5, eVehicle.musclecar, ePartType.none, [], 4, played.Ranges[1].ScoreLimit);
        Wait(0.5f);
        // The other tournament comes first on purpose: its visit must neither show the rank up nor
        // use it up for the visit that follows.
        foreach (var (tournament, isShown) in new[] { (other, false), (played, true) })
        {
            Screens.CloseAllImmediate();
            Screens.Run(GUI_PVP_ArenaInfo.Open(PvPManager.gameMode = new GMPvP(tournament, 0)));
            Wait(8);
            Assert.Equal(isShown, Screens.Get<GUI_PVP_RankUp>() != null);
        }
    }

    [Fact]
    public void A_calendar_is_not_replaced_under_an_open_tournament()
    {
        var duel = NewDuel();
        Do(GUI_PVP_ArenaInfo.Open(duel));
        // Twenty days later the tournament is over while its screen is open. Its data must stay in
        // the list, as the screen still works with it, but the start is disabled.
        Clock.SetDate(noon.AddDays(20));
        Wait(1);
        Assert.Contains(duel.tournamentData, PvPManager.tournaments!);
        Assert.False(Shown("btnStart")!.Get<Button>()!.IsEnabled);

        Key(Engine.Key.Escape);
        Wait(2);
        Assert.NotNull(Shown("pvpPanel2"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_duel_after_the_last_second_of_its_tournament_costs_nothing(bool isTooLate)
    {
        var duel = NewDuel();
        int keys = User.Energy_PVP!.GetEnergies();
        Do(GUI_CarSelect_Popup.Open(duel));
        // The choice of car was opened in time, and the tournament ends before the start is
        // confirmed.
        if (isTooLate) Clock.SetDate(noon.AddDays(20));
        Do(Screens.OnStartGame(duel));
        // Keys may be taken only after the date has been checked: a late start leaves the pool as
        // it was, a valid one takes duel.Energy.
        Assert.Equal(isTooLate ? keys : keys - duel.Energy, User.Energy_PVP.GetEnergies());
        // Enter answers the notice of the refusal, and the player ends up at the list of
        // tournaments.
        if (isTooLate) Key(Engine.Key.Enter);
        Wait(3);
        Assert.Equal(!isTooLate, Scenes.CurrentName == "Mission");
        if (isTooLate) Assert.IsType<GUI_PVP>(Screens.GetActualGUI());
    }

    [Fact]
    public void League_prizes_that_were_not_reached_before_a_change_of_scene_are_paid_at_the_next_visit()
    {
        int[] stages = [20001, 20005];
        foreach (int stage in stages) EnduranceManager.Instance.SendGroupScore(stage, 1e6f);
        // A day later both leagues are over and their prizes are due.
        Clock.SetDate(noon.AddDays(1));
        int cash = User.Params[eItemID.coin];
        for (int visit = 1; visit <= 3; visit++)
        {
            Do(GUI_Endurance.Open(), 2);
            // Each visit pays one prize. The first adds that of 20001, the second that of 20005,
            // and the third nothing, since Take(3) of two stages is still two.
            Assert.Equal(cash + stages.Take(visit).Sum(static stage => FirstPrize(stage)), User.Params[eItemID.coin]);
            // Ends the scene while the second prize may still be waiting for its turn. What was
            // not paid must come back with the rewards that are fetched below.
            World.Current.Clear();
            Build();
            User.SERVER_GetUserRewards();
        }
        Assert.Empty(Errors);

        static int FirstPrize(int stage) =>
            ((GMEndurance)MissionSystem.GetLevel(eTier.gm_endurance, stage)!).Rewards[(int)eLeagueID.bronze][0].GetFirstItem().Amount;
    }
}
