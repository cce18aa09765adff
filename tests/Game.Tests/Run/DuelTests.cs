/*
 * Plays whole duels against a prepared rival: intro clip, race, report, outro and results screen.
 * The constructor puts a game mode and an opponent into PvPManager, Load then opens the mission
 * scene, and the tests wait for state changes before they act. Kills are added only after the
 * start zone, because nothing counts inside it. Other tests cover a failing server, a lost focus
 * and a quit in the middle of the race.
 */
using System.Text;
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests;

/// <summary>A duel from the clips before the race to those after it.</summary>
public sealed class DuelTests : RunFixture
{
    private readonly GMPvP duel;

    /// <summary>
    /// The tournament runs from yesterday to tomorrow, so it is open whenever the test runs. The
    /// rival's result is 5 kills, which makes 5 a win and 4 a loss: a tie goes to the player.
    /// </summary>
    public DuelTests()
    {
        var now = PvPManager.GetServerTime();
        PvPManager.gameMode = duel = new GMPvP(new PVPTournamentData(1, "", "", [eTier.tier1],
            [new Mission_PVP(Mission_PVP.eType.KillZombies)],
            0, 0, 0, 1, now.AddDays(-1), now.AddDays(1)), 0);
        duel.tournamentData.Ranges.Add(new PVPTournamentRange(1, 1, 0, 100, new DReward(), eTier.tier1, 3));
        duel.SetPattern(eTier.tier1, 3);
        PvPManager.selectedOpponent = new PvPPlayer("Rook", 1, 0, 0) { VehicleType = eVehicle.camaro, MissionScore = 5 };
    }

    /// <summary>
    /// Both fields are static and would otherwise outlast the test, so they are cleared before the
    /// base fixture is torn down.
    /// </summary>
    public override void Dispose()
    {
        (PvPManager.gameMode, PvPManager.selectedOpponent) = (null, null);
        base.Dispose();
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(4, false)]
    public void A_duel_opens_with_both_cars_and_closes_with_the_winner(int kills, bool isWon)
    {
        int skulls = User.Params[eItemID.bounty_skull_1];
        Load();
        var rig = CameraLogic.Instance!;
        var clips = rig.Node.Get<AnimationPlayer>()!;
        Assert.Equal(eState.pvpintro, Run.State);
        Assert.Equal((eVehicle.camaro, false), (Run.p2vehicle!.vType, Run.p2vehicle.vehiclePhysics.Enabled));

        Until(() => Run.startPVPAnim, 5);
        Seconds(3);
        var wheel = Car.vehicleModel.frontWheelDummies[0];
        var turned = wheel.LocalRotation;
        // Two readings a tenth of a second apart show that the wheels turn during the clip.
        Seconds(0.1f);
        Assert.NotEqual(turned, wheel.LocalRotation);
        Assert.Contains(World.Current.Find("follower")!.AllBelow<ParticleSystem>(), sand => sand.IsPlaying);
        Seconds(1.4f);
        Assert.True(IsSeen(Car) && IsSeen(Run.p2vehicle));
        // About 4.5 seconds of the clip have passed, so this stops some 0.2 seconds before its
        // end. The state must still be the intro, with the clip and not the follow camera in
        // charge.
        Seconds(clips.LengthOf("pvpanim") - 4.7f);
        Assert.Equal((eState.pvpintro, false), (Run.State, rig.Enabled));
        Assert.False(IsOpen<GUI_Loading_PVP>());
        // The race is filmed from behind the car, from its first frame on.
        for (Until(() => Run.State == eState.inprogress, 2); Run.IsPlayingIntro; Seconds(FrameTime))
            Assert.InRange(Car.Node.Position.Z - rig.Node.Position.Z, 5, 16);
        Until(() => Run is { State: eState.inprogress, IsPlayingIntro: false }, 5);
        Assert.True(rig.Enabled && Car.vehiclePhysics.Enabled && Run.hud!.Node.ActiveInTree);
        Assert.False(clips.Enabled);

        // Only the kills added by this test may count.
        ClearRoad();
        Until(() => Run.DistanceReal > 0, 20);
        for (int i = 0; i < kills; i++) Run.AddKill(1);
        Run.ChangeState(eState.pvpended);
        Until(() => Run.onEnded, 6);
        // The duel has been reported, so kills by the car that still rolls don't change its result.
        for (int i = 0; i < 4; i++) Run.AddKill(1);
        // With 4 kills, the 4 added after the end would turn the loss into a win if they still
        // counted.
        Assert.Equal(kills, duel.mission!.current);
        Until(() => Run.State == eState.pvpoutro, 6);
        Until(() => Run.State == eState.pvpoutroended, 6);
        Assert.True(IsSeen(Car) && IsSeen(Run.p2vehicle));
        // The outro places the winner further along the road, and the loser still gets one skull
        // where the winner gets two.
        Assert.Equal(isWon, Car.Node.Position.Z > Run.p2vehicle.Node.Position.Z);
        Assert.Equal(skulls + (isWon ? 2 : 1), User.Params[eItemID.bounty_skull_1]);
        Until(IsOpen<GUI_Results_Pvp>, 1);

        Run.roadGenerator!.LoadArena();
        Assert.Single(Run.roadGenerator.Node.Children, child => child.Name == "Arena");
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Returns as soon as the game logic exists, which is before the intro has finished. Tests that
    /// need the race must wait for it themselves.
    /// </summary>
    private void Load()
    {
        (CGame.ActualTier, CGame.ActualLevelId) = (eTier.gm_pvp, duel.levelID);
        Scenes.Load((int)CGame.eLevel.Mission);
        Until(() => GameLogic.Instance != null, 1);
    }

    [Theory]
    [InlineData(13_000, true)]
    [InlineData(400_000, false)]
    public void The_last_combo_counts_and_the_panel_ends_on_the_result(int rival, bool isWon)
    {
        // Makes the report to the server fail. The results must open all the same and be the only
        // screen.
        ServerLink.LocalServer = static _ => throw new IOException("down");
        duel.SetMission(new Mission_PVP(Mission_PVP.eType.Score));
        PvPManager.selectedOpponent!.MissionScore = rival;
        Load();
        Until(() => Run is { State: eState.inprogress, IsPlayingIntro: false }, 30);
        ClearRoad();
        Until(() => Run.DistanceReal > 0, 20);
        for (int i = 0; i < 100; i++) Run.AddKill(1);
        CGame.connectionCheckEnabled = true;
        // Wrecks the car while the combo of the 100 kills is still open, so its payout has to
        // reach the result after the death.
        Run.AddArmor(-1000);
        // The player leads the displayed rival at this moment in both rows. The panel must then
        // run up to the rival's real result, even where that turns the lead into a defeat.
        Assert.True(duel.mission!.current > Hud.GetOpponentFakeScore());
        Until(() => Run.onEnded, 20);
        Assert.Equal((isWon, rival), (duel.IsWon, (int)Hud.GetOpponentFakeScore()));
        Assert.Equal(Run.Score, duel.mission.current, 1f);

        // The report has failed.
        Until(IsOpen<GUI_Results_Pvp>, 20);
        Seconds(1);
        Assert.True(ServerCommunication.Instance.HasError);
        Assert.IsType<GUI_Results_Pvp>(Assert.Single(GUI_2D.Instance!.guis));
    }

    [Fact]
    public void A_duel_waits_for_a_player_who_looks_away_and_cannot_be_given_up()
    {
        Load();
        Until(() => Run is { State: eState.inprogress, IsPlayingIntro: false }, 30);
        World.Current.AppFocus(false);
        // The pause screen must accept actions first, or the key would be ignored for the wrong
        // reason.
        Until(() => GUI_2D.Instance!.Get<GUI_Pause>() is { CanRunAction: true }, 3);
        // The key that gives up elsewhere.
        Press(Key.Q);
        Seconds(1);
        DriveOn();
        Assert.Equal(eState.inprogress, Run.State);
    }

    [Fact]
    public void A_duel_that_is_left_by_a_quit_is_reported_as_lost()
    {
        var sent = new List<string>();
        Load();
        Until(() => Run is { State: eState.inprogress, IsPlayingIntro: false }, 30);
        World.Current.AppFocus(false);
        (User.ID, PvPManager.selectedOpponent!.LoseScore) = (7, -20);
        // Keeps the raw text of each request and answers with nothing. It has to be in place
        // before the quit, which sends the report.
        ServerLink.LocalServer = form =>
        {
            sent.Add(Encoding.ASCII.GetString(form));
            return [];
        };
        World.Current.AppQuit();
        // Exactly one request may carry the score change, and its minus sign shows that the duel
        // was booked as lost.
        Assert.Contains("lbScoreAdd=-", Assert.Single(sent, static form => form.Contains("lbScoreAdd")));
    }

    /// <summary>
    /// Tests the car's origin only, not its whole body. Z must be positive because a point behind
    /// the camera can also project into the picture.
    /// </summary>
    private static bool IsSeen(Vehicle car) =>
        Camera.Main!.WorldToViewport(car.Node.Position) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
}
