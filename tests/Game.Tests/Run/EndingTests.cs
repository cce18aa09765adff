/*
 * Brings runs to an end by empty tank, wreck or league rule and checks what is offered, paid,
 * saved and still counted. A death first changes the state; only after a delay does the run end
 * for good, which onEnded shows, or a revive offer opens. Until then fuel or nitro can take the
 * death back. Many tests therefore compare values before and after that moment, and advance the
 * game by exact times to catch timers that fire too early, twice or not at all.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests;

/// <summary>How runs end, and which events must not end them.</summary>
public sealed class EndingTests : RunFixture
{
    /// <summary>
    /// Puts the player one level past the one that unlocks revives. Tests that leave this out reach
    /// the end of the run without an offer.
    /// </summary>
    private static void OpenRevives() => User.ActualMissionLevel[eTier.tier1] = GameDatas.REVIVE_UNLOCKLEVEL.levelID + 1;

    /// <summary>
    /// Takes exactly what is left in the tank. The state may need a frame to follow.
    /// </summary>
    private static void RunDry() => Run.AddFuel(-Car._actualFuel);

    [Fact]
    public void A_run_ends_when_the_fuel_is_gone_and_pays_once()
    {
        StartRun();
        Assert.Equal(1, User.PlayCount);
        Until(() => Run.State == eState.endedFuel, 200);
        // Read after the death but before the results open, so that the payment falls between the
        // two readings.
        int cash = User.Params[eItemID.coin];
        Until(IsOpen<GUI_Results>, 10);
        // The backdrop never hides its own screen, also not while that is being set up.
        for (int frame = 0; frame < 3; frame++, Seconds(FrameTime))
            Assert.True(GUI_2D.Instance!.Get<GUI_Results>()!.holder!.Position.Z < GUI_2D.Instance.go_fullscreenBG!.Position.Z);

        var result = GUI_2D.Instance!.Get<GUI_Results>()!.Result!;
        Assert.Equal((eState.endedFuel, (int)Run.Score, Run.DistanceReal), (result.State, result.Score, result.Distance));
        Assert.True(result is { CashReward: > 0, IsBestScore: true });
        Assert.Equal(cash + result.CashReward, User.Params[eItemID.coin]);
        Assert.Equal((1, result.Score), (Settings.GetInt("PlayOnLevel1_1"), (int)Settings.GetFloat("AvgScoreOnLevel1_1")));

        // Ending the run again and adding fuel or score afterwards must change nothing: coins and
        // total distance are booked once.
        Run.OnEndGame();
        Run.AddFuel(50);
        Run.AddScore(50);
        Seconds(2);
        Assert.Equal((eState.endedFuel, result.Score), (Run.State, (int)Run.Score));
        Assert.Equal((cash + result.CashReward, result.Distance), (User.Params[eItemID.coin], User.TotalDistance));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(eState.endedFuel, 5)]
    [InlineData(eState.endedArmor, 4)]
    public void A_player_who_has_come_far_is_offered_two_revives(eState death, float delay)
    {
        // The free tutorial revive has been used.
        OpenRevives();
        StartParked();
        User.Params[eItemID.gold] = 100;
        // The first and the second revive have prices of their own, so the order of this list
        // matters.
        foreach (int gold in new[] { GameDatas.REVIVE_GOLD_1, GameDatas.REVIVE_GOLD_2 })
        {
            Die();
            double died = Clock.Time;
            // A wreck flies in slow motion.
            Until(IsOpen<GUI_Revive>, 12);
            // Measured in game time, which slow motion stretches for the player but not for this
            // check.
            Assert.Equal(delay, Clock.Time - died, 0.1);
            // The last revive's effect has gone by itself.
            Assert.Null(Car.Node.Child("VFX_Revive"));
            int before = User.Params[eItemID.gold];
            var offer = GUI_2D.Instance!.Get<GUI_Revive>()!;
            Until(() => offer.CanRunAction, 2);
            offer.RunAction(offer.OnContinueGold);
            // A double tap on the offer must be charged only once.
            offer.RunAction(offer.OnContinueGold);
            Until(() => Run.State == eState.inprogress, 2);
            Assert.Equal(before - gold, User.Params[eItemID.gold]);
            Assert.Equal(eState.inprogress, Run.State);
            Assert.NotNull(Car.Node.Child("VFX_Revive"));
            Assert.Equal(death == eState.endedFuel ? GameDatas.REVIVE_FUEL_2 : GameDatas.REVIVE_ARMOR_2,
                MathF.Round(death == eState.endedFuel ? Car._actualFuel : Car._actualArmor));
        }
        Assert.Equal(2, Run.reviveCount);
        // After two revives a third death ends the run without another offer.
        Die();
        Until(() => Run.onEnded, 12);

        void Die()
        {
            if (death == eState.endedFuel) RunDry();
            else Run.AddArmor(-1000);
            // The death is noticed in the following frame, so one has to pass before the state is
            // checked.
            Seconds(FrameTime);
            Assert.Equal(death, Run.State);
        }
    }

    [Fact]
    public void Only_the_first_revive_is_free()
    {
        User.RemoveTutorial(MenuTutorial.eID.revive);
        OpenRevives();
        StartParked();
        User.Params[eItemID.gold] = 100;
        // The free revive uses up the first turn: gold stays at 100, and the next one costs the
        // second price, not the first.
        foreach (int left in new[] { 100, 100 - GameDatas.REVIVE_GOLD_2 })
        {
            RunDry();
            Until(IsOpen<GUI_Revive>, 12);
            var offer = GUI_2D.Instance!.Get<GUI_Revive>()!;
            Until(() => offer.CanRunAction, 2);
            offer.RunAction(offer.OnContinueGold);
            Until(() => Run.State == eState.inprogress, 2);
            Assert.Equal(left, User.Params[eItemID.gold]);
        }
    }

    [Fact]
    public void A_can_takes_a_death_back_and_the_next_death_waits_its_full_time()
    {
        OpenRevives();
        StartParked();
        RunDry();
        Seconds(2);
        // One unit of fuel is enough to take the death back, and it lasts because the car is
        // parked.
        Run.AddFuel(1);
        Assert.Equal(eState.inprogress, Run.State);
        Seconds(2);
        RunDry();
        // The first death's timer would have run out one second after this second death. No offer
        // after 4.9 seconds proves that it was cancelled, and 0.2 seconds later the new one is
        // due.
        Seconds(4.9f);
        Assert.False(IsOpen<GUI_Revive>());
        Seconds(0.2f);
        Assert.True(IsOpen<GUI_Revive>());

        // Fuel picked up while the offer is open: its countdown must not end the revived run.
        Run.AddFuel(30);
        Seconds(7);
        Assert.Equal((eState.inprogress, false, 0), (Run.State, Run.onEnded, Run.reviveCount));
    }

    [Fact]
    public void The_rage_of_a_rescuing_nitro_is_heard()
    {
        StartParked();
        // Without this flag the test would depend on whether the chosen car and stage allow beast
        // mode.
        Car.vehiclePhysics.IsBeastModeEnabled = true;
        RunDry();
        Seconds(0.1f);
        Car.OnCollideRoadObject(RoadObject.eRoadObjectType.powerup_nitro);
        Seconds(0.1f);
        Assert.Equal((eState.inprogress, true, true), (Run.State, Car.vehiclePhysics.IsInBeastMode, IsRageHeard));
    }

    [Fact]
    public void A_pause_holds_everything_that_is_planned()
    {
        StartParked();
        RunDry();
        Seconds(1);
        Run.ChangeState(eState.paused);
        Assert.Equal(0, Clock.Scale);
        // Twenty seconds would be far more than the delay after a death, so the ending must stand
        // still along with the clock.
        Seconds(20);
        Assert.False(Run.onEnded);
        DriveOn();
        Assert.Equal(1, Clock.Scale);
        Seconds(5.1f);
        Assert.True(Run.onEnded);

        // Changing to the state that already holds is reported as an error, here with endedFuel,
        // which also shows that the pause returned to the death and not to the race.
        Run.ChangeState(Run.State);
        Assert.Equal("WHY?! - endedFuel", Assert.Single(Errors));
    }

    [Fact]
    public void A_league_run_is_over_two_seconds_after_its_own_rule_says_so()
    {
        var league = (GMEndurance)MissionSystem.MissionLevels.First(entry => entry is GMEndurance);
        StartParked(1, league.tier, league.levelID);
        Run.ChangeState(eState.enduranceEnded);
        Run.ChangeState(eState.endedFuel);
        // Unlike in a normal run, fuel can't undo this ending, because the league's own rule came
        // first.
        Run.AddFuel(10);
        Assert.Equal(eState.endedFuel, Run.State);
        Seconds(2.1f);
        Assert.True(Run.onEnded);
    }

    [Fact]
    public void The_figure_of_a_league_run_outlasts_a_power_failure_after_the_wreck()
    {
        StartServer();
        StartParked(300, eTier.gm_endurance, 20001);
        Run.AddArmor(-1000);
        Seconds(0.1f);
        Assert.Equal((eState.endedArmor, false), (Run.State, Run.onEnded));
        // Boots again before the run has ended, as after a power failure. The 300 metres survive
        // only if they were saved at the wreck itself.
        Boot.Start();
        Assert.Equal(300, Entry(eTier.gm_endurance, 20001).BestScore, 1f);
    }

    /// <summary>The wreck still rolls and burns for a second before the results come.</summary>
    [Theory]
    [InlineData(eTier.tier1, 13)]
    [InlineData(eTier.gm_endurance, 20005)]
    [InlineData(eTier.gm_challenge, 10001)]
    [InlineData(eTier.gm_turret, 40001)]
    public void Nothing_counts_any_more_once_the_run_is_paid(eTier mode, int stage)
    {
        Arm();
        StartParked(300, mode, stage);
        Car._actualArmor = 0;
        Until(() => Run.onEnded, 12);
        // One string holds all counters and the whole save, so a single comparison finds any
        // change.
        string paid = Counted();
        // Touches each kind of object in the pool except the turret's finish, and the step forward
        // below would add distance if the run still counted.
        foreach (var type in Run.roadObjectGenerator!.GetPool().Keys)
            if (type != RoadObject.eRoadObjectType.turret_finish) Car.OnCollideRoadObject(type);
        Car.Node.Position += new Vector3(0, 0, 5);
        Seconds(0.9f);
        Assert.Equal(paid, Counted());

        static string Counted() => $"{Run.Score} points, {Run.Kills} kills, {Run.BestCombo} in a row, {Run.DistanceReal} m, "
            + $"{Run.CoinsCollected} coins, {Run.GetSupplyCrates()} crates, {Car.GetEquipedWeapon()?.magazines} magazines, "
            + User.GetSaveDataStr();
    }

    [Fact]
    public void Zombies_that_the_wrecks_last_blast_kills_count_for_the_league()
    {
        StartServer();
        StartRun(eTier.gm_endurance, 20005);
        Until(static () => Run.DistanceReal > 1200, 60);
        Run.AddArmor(-1000);
        int before = 0;
        // The loop ends before it can store the kills of the frame that set onEnded. Any surplus
        // therefore comes from that last frame, and the league's score must include it.
        for (; !Run.onEnded; Seconds(FrameTime)) before = Run.Kills;
        Assert.True(Run.Kills > before);
        Assert.Equal(Run.Kills, Run.gameMode!.BestScore);
    }

    [Fact]
    public void A_run_left_in_slow_motion_leaves_nothing_behind()
    {
        StartRun();
        CGame.Instance!.Run(Util.BulletTime(0.2f, 3));
        Seconds(1);
        // The slow motion has run for one of its three seconds, so it is still active when the run
        // is paused and left.
        Run.ChangeState(eState.paused);
        Answer<GUI_Pause>(static pause => pause.OnGarage);
        Until(() => Scenes.CurrentName == "Garage", 3);
        Assert.Null(GameLogic.Instance);
        // Scale and fixed step belong to the whole process, so a leftover value would slow down
        // the garage and the next run.
        Assert.Equal((1, Clock.NormalFixedStep), (Clock.Scale, Clock.FixedStep));
    }

    /// <summary>Score, kills, coins; what vehicle, VIP level and timer add; what the record says, and what is paid.</summary>
    [Theory]
    [InlineData(eTier.tier1, 1, 1, false, 56, 150, 30, 236, 236)]
    [InlineData(eTier.tier1, 1, 1.5f, true, 56, 150, 30, 354, 708)]
    [InlineData(eTier.gm_endurance, 20001, 1, false, 11, 30, 30, 71, 71)]
    [InlineData(eTier.gm_challenge, 10001, 1, false, 56, 150, 30, 236, 0)]
    [InlineData(eTier.gm_turret, 40001, 1, false, 0, 500, 30, 530, 0)]
    public void Runs_pay_by_score_kills_and_coins(eTier tier, int stage, float vehicleBonus, bool isDoubled,
        int forScore, int forKills, int forCoins, int reward, int paid)
    {
        StartParked(1, tier, stage);
        if (isDoubled)
            User.AddTimer(new TimerSaveData(eTimerType.double_cash, 0, 0, 3600, Clock.Now.AddHours(1).Ticks, true, 0), needSound: false);
        // Keeps the kills below from adding score, so that it stays at 10000.
        Entry(tier, stage).scoreMultiplier = 0;
        Car._extraCashMultiplier = vehicleBonus;
        // Tops the score up to exactly 10000, whatever the start has already given.
        Run.AddScore(10000 - Run.Score);
        Run.AddKill(50);
        for (int i = 0; i < 3; i++) Run.AddCoinCollected();

        var result = Run.CreateResult();
        Assert.Equal((forScore, forKills, forCoins), (result.CashReward_score, result.CashReward_kills, result.CashReward_collected));
        // In tier1, 56 for score, 150 for 50 kills and 30 for 3 coins make 236. A vehicle bonus of
        // 1.5 gives 354, and the double-cash timer pays 708. Challenge and turret runs state a
        // reward but pay nothing.
        Assert.Equal((reward, paid), (result.CashReward, result.CashRewardWithDoubleCoins));
    }
}
