/*
 * Enters challenges, league runs, a turret ride, a stage, a duel and an expedition, and checks how
 * they end, what they pay and what they store. Most tests fetch an entry from MissionSystem, start
 * it with Enter, feed progress through MissionSystem.OnEvent and then read the run's state and the
 * saved User data. Catalogue, player and running GameLogic are shared, so the order of events
 * matters, and a test that enters a mode twice destroys the first run's node in between.
 */
using Sorvik.Engine;
using static Sorvik.Game.eTier;
using static Sorvik.Game.GameLogic.eState;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests.Levels;

/// <summary>How each mode sets up a run.</summary>
public sealed class ModeTests : LevelFixture
{
    private static int Skulls => User.Params[eItemID.bounty_skull_1];

    /// <summary>
    /// An entry of another mode fails here at the cast, while a null from GetLevel passes and fails
    /// at its first use.
    /// </summary>
    private static T Entry<T>(eTier tier, int id) where T : GameMode => (T)MissionSystem.GetLevel(tier, id)!;

    [Theory]
    [InlineData(3, inprogress, false, 3)]
    [InlineData(2, inprogress, false, 2)]
    [InlineData(0, inprogress, false, 0)] // a wreck that slides over the line
    [InlineData(2, endedFuel, false, 0)]
    [InlineData(2, inprogress, true, 0)] // rolls on after a zombie got past
    public void A_challenge_is_won_at_its_goal_with_the_armor_left(int armor, GameLogic.eState state, bool missed, int stars)
    {
        var entry = Entry<GMChallenge>(gm_challenge, 10016);
        var run = Enter(entry);
        // The armor still left when the goal is reached becomes the number of stars, so 3 armor
        // gives 3 stars and 0 gives none.
        run.vehicle!._actualArmor = armor;
        run.State = state;
        MissionSystem.OnEvent(Distance, 1500);
        // The miss comes between two stretches, so the goal is passed after the challenge has
        // already been lost.
        if (missed) MissionSystem.OnEvent(MissZombie, 1);
        Assert.Equal(0, Skulls);
        MissionSystem.OnEvent(Distance, 1500);
        MissionSystem.OnEvent(Distance, 1500);

        // Skulls rise by the number of stars and not more, although events go on arriving.
        Assert.Equal((stars, stars, stars > 0), (Skulls, User.GetChallengeActualStar(10016), entry.IsJustCompleted));
        // Without stars and without a miss the state stays as it was set: endedFuel remains
        // endedFuel, and a wreck remains inprogress.
        Assert.Equal(stars > 0 ? challengeCompleted : missed ? challengeFailed : state, run.State);
        Assert.Equal(missed, run.onEnded);
    }

    [Fact]
    public void A_challenge_keeps_its_best_stars_and_ends_with_a_failed_mission()
    {
        // A run with 1 armor left is worth one star, which must not replace the three already
        // saved.
        User.SetChallengeActualStar(10001, 3);
        var entry = Entry<GMChallenge>(gm_challenge, 10001);
        Enter(entry).vehicle!._actualArmor = 1;
        MissionSystem.OnEvent(Distance, 2000);
        Assert.Equal(3, User.GetChallengeActualStar(10001));
        GameLogic.Instance!.Node.DestroyNow();

        entry.task.missions.Add(new Mission(DontUseWeapon, 1));
        // The added mission is in the task before the level is refreshed and entered again.
        entry.RefreshActualLevel();
        var run = Enter(entry);
        MissionSystem.OnEvent(DontUseWeapon, -1);
        // The state is read after both distances, so the test does not say which of the two ends
        // the run.
        entry.OnDistanceTaken(100);
        entry.OnDistanceTaken(101);
        Assert.Equal(challengeFailed, run.State);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_league_run_keeps_the_best_figure()
    {
        var entry = Entry<GMEndurance>(gm_endurance, 20001);
        // Set before Enter, because the figure at the start of the run is what ScoreBeforeStart
        // must show later.
        entry.BestScore = 5000;
        var run = Enter(entry);
        MissionSystem.OnEvent(Distance, 3400);
        MissionSystem.OnEvent(NoEvent, 1);
        Assert.Equal(enduranceEnded, run.State);
        run.OnEndGame();
        // 3400 is below 5000, so the final score is kept apart and the best figure stays.
        Assert.Equal((3400f, 5000f, 5000f), (entry.FinalScore, entry.BestScore, entry.ScoreBeforeStart));
        GameLogic.Instance!.Node.DestroyNow();

        run = Enter(entry);
        MissionSystem.OnEvent(Distance, 5100);
        // A wreck ends the run in its own way.
        run.vehicle!._actualArmor = 0;
        // The same event ended the run above; with no armor left it leaves the state alone, and
        // OnEndGame still has to record the 5100.
        MissionSystem.OnEvent(NoEvent, 1);
        Assert.Equal(inprogress, run.State);
        run.OnEndGame();
        Assert.Equal((5100f, 5100f, 0.2f), (entry.BestScore, Settings.GetFloat("gm_bs_20001"), entry.GetCashMultiplier()));
        // Reading the entry again after Restart shows that the best figure comes back from the
        // settings and not from the old object.
        Restart();
        Assert.Equal(5100, Entry<GMEndurance>(gm_endurance, 20001).BestScore);

        // The ids are out of order on purpose: 20005 is asked second and gets card 2, so the
        // number follows the order of asking and not the id. Asking for 20006 twice must give one
        // and the same card.
        string[] cards = [.. new[] { 20001, 20005, 20003, 20006, 20006 }.Select(id =>
            Entry<GMEndurance>(gm_endurance, id).GetTexturePath())];
        Assert.Equal(["1", "2", "3"], cards[..3].Select(card => card[^1..]));
        Assert.Equal(cards[3], cards[4]);
    }

    [Fact]
    public void A_turret_ride_pays_for_each_finished_mission()
    {
        var ride = Entry<GMTurret>(gm_turret, 40003);
        ride.missions = [new(KillZombies, 2), new(HeadShot, 5), new(ReachTarget, 1)];
        // Rewards match missions by position. The head shots get no event, so their 7 gold stays
        // out and the coins are 100 + 30 = 130, with one skull for each of the two finished
        // missions.
        ride.rewards = [Bag((eItemID.coin, 0, 100)), Bag((eItemID.gold, 0, 7)), Bag((eItemID.coin, 0, 30))];
        Enter(ride);
        // There is no reward before the match is finished, so callers must expect null.
        Assert.Null(ride.GetReward());
        MissionSystem.OnEvent(KillZombies, 2);
        MissionSystem.OnEvent(ReachTarget, 1);
        MissionSystem.OnMatchFinished();
        Assert.Equal((130, 0, 2, 2), (ride.GetReward()!.GetItem(eItemID.coin).Amount, ride.GetReward()!.GetItem(eItemID.gold).Amount,
            ride.GetSkullCount(), Skulls));
        Assert.EndsWith("_3", ride.GetTexturePath());
        Assert.True(ride.IsVehicleAvailable(eVehicle.pickup) && !MissionSystem.GetLevel(tier1, 1)!.IsVehicleAvailable(eVehicle.hotrod));
    }

    [Fact]
    public void Supply_crates_follow_how_far_the_player_gets()
    {
        var stage = Play(new Mission(Jump, 1));
        // Ending without a crate brings the distance closer: 1300 becomes 800, and then 700, where
        // a second step of 500 would have given 300.
        User.CrateGenerateMaxDistance = 1300;
        stage.OnEndGame();
        Assert.Equal(800, User.CrateGenerateMaxDistance);
        stage.OnEndGame();
        Assert.Equal(700, User.CrateGenerateMaxDistance);

        // From here on a crate has been picked up, and the distance follows the drive: 280 metres
        // leave it at 700, 1000 raise it to 1220, a shorter 500 does not lower it, and 9000 stop
        // at 3000.
        GameLogic.Instance!.PickupSupplyCrate();
        DriveTo(280);
        stage.OnEndGame();
        Assert.Equal(700, User.CrateGenerateMaxDistance);
        DriveTo(1000);
        stage.OnEndGame();
        Assert.Equal(1220, User.CrateGenerateMaxDistance);
        DriveTo(500);
        stage.OnEndGame();
        Assert.Equal(1220, User.CrateGenerateMaxDistance);
        DriveTo(9000);
        stage.OnEndGame();
        Assert.Equal(3000, User.CrateGenerateMaxDistance);
    }

    [Theory]
    [InlineData(30, 30, true)] // a tie is won
    [InlineData(29, 30, false)]
    public void A_duel_reports_its_points(float mine, float theirs, bool won)
    {
        var duel = new GMPvP(new PVPTournamentData(4, "", "", [tier1], [new Mission_PVP(Mission_PVP.eType.KillZombies)], 0, 0, 0, 2, Noon,
            Noon.AddDays(7)), 2);
        duel.SetPattern(tier2, 6);
        Assert.Equal((50002, 2, 31, Road.eID.tunnelToDesert), (duel.levelID, duel.Energy, duel.FixRoadList.Count, duel.FixRoadList[0]));
        // The opponent is held in a static member and is chosen before the duel is entered.
        PvPManager.selectedOpponent = new PvPPlayer("Rook", 1, 0, 0) { MissionScore = theirs, WinScore = 100, LoseScore = -50 };
        var record = User.GetPVPSaveData(4);
        record.AddWinningHelper(0.2f);
        // Read after the helper was raised, so the last assertion measures just what the duel
        // itself changes.
        float before = record.GetWinningHelper();

        Enter(duel);
        MissionSystem.OnEvent(KillZombies, mine);
        duel.OnEndGame();
        // The second call must add nothing: a win moves the helper by 0.08 once, a loss by -0.15
        // once.
        duel.OnEndGame();
        Assert.Equal(won ? 0.08f : -0.15f, record.GetWinningHelper() - before, 3);
    }

    [Fact]
    public void An_expedition_has_its_chance_its_time_and_its_box()
    {
        // The VIP balance is in place before the chances are asked for; the VIP share is 0 here,
        // so the chance equals its base of 85.
        VIPSystem.balanceString = GameDatas.DEFAULT_VIPSYSTEM_BALANCE;
        var place = Entry<GMExplore>(gm_explore, 30001);
        Assert.Equal((85, 85, 0, 900f), (place.GetChance(), place.GetBaseChance(), place.GetVIPChance(), place.GetExploreTime()));
        // The box has no content until the mystery box tables are loaded.
        Assert.Null(place.GetReward());
        GameDatas.LoadMysteryBoxDatas();
        Assert.NotEmpty(place.GetReward()!.Items);
    }

    /// <summary>The progress screen opens the diary again and again: what was read once must not change.</summary>
    [Theory]
    [InlineData(900)]
    [InlineData(3600)]
    [InlineData(144000)]
    public void A_diary_only_grows(int seconds)
    {
        // A fixed seed makes the generated diary repeatable between the calls below.
        GMExplore.DiarySeed = 7;
        var timer = new TimerSaveData(eTimerType.explore, 30003, 0, seconds, 0, true, 0) { EndDate = Noon.AddSeconds(seconds) };
        Dictionary<int, GameDatas.ExploreDiaryEntry> before = [];
        // The loop runs past the end of the trip, to 110 percent, since the diary can still be
        // opened after the return.
        for (int percent = 0; percent <= 110; percent += 5)
        {
            Clock.SetDate(Noon.AddSeconds(seconds * percent / 100.0));
            var now = GMExplore.GetDiary(timer, 30003);
            int passed = seconds * percent / 100;
            // Keys are seconds since the start. Entries that were due at the last look must come
            // back as the very same objects, not just with equal text.
            Assert.All(before, entry => Assert.Same(entry.Value, now.GetValueOrDefault(entry.Key)));
            before = now.Where(entry => entry.Key <= passed).ToDictionary();
            // Loot is absent at 75 percent and present from 80 on. The text about being back waits
            // for 100.
            Assert.Equal(percent > 75, now.Values.Any(GameDatas.DiaryTexts_foundLoot.Contains));
            Assert.Equal(percent >= 100, now.Values.Any(GameDatas.DiaryTexts_back.Contains));
            // Below 90 percent a text about the return is neither demanded nor forbidden.
            if (percent >= 90) Assert.Contains(now.Values, GameDatas.DiaryTexts_return.Contains);
        }
        Assert.InRange(before.Count, 6, 12);
        Assert.All(before.Values, entry => Assert.Contains(30003, entry.LevelIDs));
        // The same timer with another seed gives other times, so the seed takes part whenever the
        // diary is asked for.
        GMExplore.DiarySeed = 8;
        Assert.NotEqual(before.Keys, GMExplore.GetDiary(timer, 30003).Keys);
    }
}
