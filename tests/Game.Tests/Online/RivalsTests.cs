/*
 * Exercises the client's PvPManager, EnduranceManager and QuestSystem against the local server
 * that RivalsFixture has logged in to. A call to a manager only sends its request; Frames has to
 * run before the effect can be read from User, the tournaments or a quest. Peek, which Opponents
 * uses, asks the server directly and bypasses the client. Running is looked up by the clock at
 * each use, so a changed date can make it another tournament.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The client's managers of the arena and the leagues.</summary>
public sealed class RivalsTests : RivalsFixture
{
    private static GMEndurance Stage => (GMEndurance)MissionSystem.GetLevel(eTier.gm_endurance, 20001)!;

    /// <summary>
    /// Posts a finished duel whose points, which may be negative, are added to the score in the
    /// running tournament, then lets the reply be handled.
    /// </summary>
    private static void Report(int points)
    {
        PvPManager.SendMyLastScore(Running.ID, Mission_PVP.eType.KillZombies, 5, eVehicle.musclecar, ePartType.none, [], 4, points);
        Frames();
    }

    [Fact]
    public void Opponents_are_read_or_made_up_and_a_rival_is_scaled_once()
    {
        // Only the medium rival is in the reply, so the other two are made up. Its carData gives
        // the vehicle 4, the part 1013 and the weapon 812.
        var reply = JsonNode.Parse($$$"""{"lbID":{{{Running.ID}}},"medium":{"carData":"4;1013;;812","wt":2011,"missionScore":37}}""")!;
        var players = PvPManager.ReadOpponents(reply.AsObject())!;
        Assert.Equal([(true, 1), (false, 3), (true, 2)], players.Select(player => (player.IsFakeUser, player.SubRank)));
        Assert.Equal((eVehicle.pickup, ePartType.weapon_rifle), (players[1].VehicleType, players[1].WeaponType));
        Assert.Equal([(ePartType)1013], players[1].Parts);
        Assert.Equal(0, players[0].Score);

        var duel = new GMPvP(Running, 0);
        // Both figures are half of the reply's 37, cut to a whole number for zombies. Five taps
        // must agree: halving the result again would give about 9 at the second one.
        foreach (var (type, expected) in new[] { (Mission_PVP.eType.KillZombies, 18), (Mission_PVP.eType.StayLeftLongest, 18.5f) })
        {
            duel.SetMission(new Mission_PVP(type));
            for (int tap = 0; tap < 5; tap++) Assert.Equal(expected, PvPManager.GetRandomPlayerForUser(duel, players).MissionScore);
        }
    }

    [Fact]
    public void Rivals_drive_what_their_tournament_allows_and_have_real_names()
    {
        var names = new HashSet<string>();
        for (int week = 0; week < 6; week++)
        {
            Clock.SetDate(Monday.AddDays(7 * week));
            Frames(8);
            foreach (var tournament in PvPManager.tournaments!.Where(listed => listed.IsStarted() && !listed.IsEnded()))
            {
                names.Add(tournament.Name);
                foreach (var rival in Opponents(new GMPvP(tournament, 0)))
                {
                    Assert.Contains(VehicleDatas.GetVehicleDatas(rival.VehicleType)!.tier, tournament.Tiers);
                    Assert.All(rival.Parts, part => Assert.NotNull(GameDatas.GetPartData(rival.VehicleType, part)));
                    Assert.NotNull(WeaponDatas.GetDatas(rival.WeaponType));
                }
            }
        }
        Assert.Equal(12, names.Count);

        // Enough points to lead the list, so the account's own row comes first; all 100 rows must
        // have different names without digits.
        Report(100000);
        PvPManager.GetTopPlayers(Running, 100);
        Frames();
        Assert.Equal((User.Name, 4), (Running.topPlayers[0].Name, Running.topPlayers[0].AvatarID));
        Assert.Equal(100, Running.topPlayers.Select(row => row.Name).Where(name => !name.Any(char.IsDigit)).Distinct().Count());
    }

    [Fact]
    public void A_win_past_two_limits_pays_both_ranges_once()
    {
        var (second, third) = (Running.Ranges[1], Running.Ranges[2]);
        var (box, boxes) = third.Reward.GetFirstItem();
        var before = (Cash: User.Params[eItemID.coin], Boxes: User.GetMysteryBox(box!.SpecialID));
        // Coins come from the second range and boxes from the third; one report passes both
        // limits, so both are due, once.
        var once = (before.Cash + second.Reward.GetFirstItem().Amount, before.Boxes + boxes);

        Report(third.ScoreLimit);
        Assert.Equal((third.ScoreLimit, true), (PvPManager.NeedToHandleLevelUpScore, PvPManager.NeedToHandleLevelUpAddReward));
        Assert.Equal(once, (User.Params[eItemID.coin], User.GetMysteryBox(box.SpecialID)));

        Restart();
        // The score falls to one below the third limit and climbs back to it, which must not pay
        // again.
        Report(-1);
        Report(1);
        Assert.Equal((third.ScoreLimit, false), (PvPManager.NeedToHandleLevelUpScore, PvPManager.NeedToHandleLevelUpAddReward));
        Assert.Equal(once, (User.Params[eItemID.coin], User.GetMysteryBox(box.SpecialID)));
    }

    [Fact]
    public void A_duel_left_at_once_buys_no_weak_rivals()
    {
        var duel = new GMPvP(Running, 0);
        duel.SetMission(new Mission_PVP(Mission_PVP.eType.KillZombies));
        float Strength() => Opponents(duel).Average(static rival => rival.RecordedScore);
        float atFirst = Strength();
        // Leaves with a figure of 1 and no points; the rivals offered next may be weaker by a
        // quarter at most.
        PvPManager.SendMyLastScore(Running.ID, Mission_PVP.eType.KillZombies, 1, eVehicle.musclecar, ePartType.none, [], 4, 0);
        Frames();
        Assert.InRange(Strength(), 0.75f * atFirst, 1.1f * atFirst);
    }

    [Fact]
    public void A_quest_for_a_rank_counts_before_the_rank_is_shown()
    {
        GameDatas.questBalanceString = $"1#1#0#{(int)Mission.eType.ReachSilver}#1000#0#1#0#0#0#1";
        Assert.True(QuestSystem.LoadQuests());
        var quest = Assert.Single(QuestSystem.GetAllQuests());
        quest.Reset();
        var silver = Running.Ranges.First(static range => range.Rank == 3);
        // One point short of the limit counts nothing, and the next point counts the quest.
        Report(silver.ScoreLimit - 1);
        Assert.Equal(0, quest.CurrentValue);
        Report(1);
        Assert.Equal(1, quest.CurrentValue);
    }

    [Fact]
    public void Questions_are_held_back_until_their_answer_is_old_or_lost()
    {
        int posts = 0;
        bool isDown = false;
        // Counts each post and, while the server is down, answers with an empty body, which the
        // client takes as a lost reply.
        ServerLink.LocalServer = form =>
        {
            posts++;
            return isDown ? [] : Server.Answer(form);
        };
        (Action Ask, double Minutes)[] questions =
        [
            (() => PvPManager.GetTopPlayers(Running, 10), 1), (PvPManager.GetPVPPositions, 10),
            (() => EnduranceManager.Instance.LoadGroup(20001), 30),
        ];
        foreach (var (ask, minutes) in questions)
        {
            posts = 0;
            // Each step moves the clock by a share of the waiting time. With 10 minutes: a lost
            // answer is asked for again at once, 9 minutes after the good one nothing is posted,
            // and at 11 minutes the third post goes out.
            foreach (var (later, down, expected) in new[] { (0, true, 1), (0, false, 2), (0.9, false, 2), (0.2, false, 3) })
            {
                Clock.SetDate(Clock.Now.AddMinutes(later * minutes));
                isDown = down;
                ask();
                Frames();
                Assert.Equal(expected, posts);
                Assert.False(EnduranceManager.Instance.IsGroupLoading);
            }
        }
    }

    [Fact]
    public void A_barrel_duel_has_barrels_on_its_road_in_every_rank()
    {
        foreach (var tournament in PvPManager.tournaments!.TakeLast(2))
            foreach (var range in tournament.Ranges)
            {
                var duel = new GMPvP(tournament, 0);
                duel.SetPattern(range.PatternTier, range.PatternLevel);
                Assert.True(PatternSets.Load(duel).SelectMany(pattern => pattern.elements)
                    .Any(element => element.type == RoadObject.eRoadObjectType.barrel), $"none from {range.ScoreLimit} points");
            }
    }

    [Fact]
    public void Each_league_run_counts_its_place_for_the_quests_once()
    {
        GameDatas.questBalanceString = $"1#1#0#{(int)Mission.eType.EnduranceTop3}#1000#0#1#0#0#0#1";
        Assert.True(QuestSystem.LoadQuests());
        var quest = Assert.Single(QuestSystem.GetAllQuests());
        quest.Reset();
        // The second run repeats the same figure and still counts; the second look at either run
        // does not.
        for (int run = 1; run <= 2; run++)
        {
            Drive(Stage, 90000);
            for (int look = 0; look < 2; look++)
            {
                // Otherwise LoadGroup would hold the question back, as its answer is still fresh.
                EnduranceManager.Instance.ResetLoadGroupTimes();
                EnduranceManager.Instance.LoadGroup(Stage.levelID);
                Frames();
                Assert.Equal(run, quest.CurrentValue);
            }
        }
    }

    [Fact]
    public void Yesterdays_best_is_not_posted_after_midnight()
    {
        Drive(Stage, 90000);
        Frames();
        Clock.SetDate(Monday.AddDays(1));
        Drive(Stage, 40);
        EnduranceManager.Instance.LoadGroup(Stage.levelID);
        Frames();
        // Had yesterday's 90000 been posted again, the place would not be the last of 15. It still
        // earned the rise to silver and one reward.
        Assert.Equal((15, 40, 40), (EnduranceManager.Instance.GetMyRank(20001)!.rank, EnduranceManager.Instance.GetMyRank(20001)!.score,
            Stage.BestScore));
        Assert.Equal(eLeagueID.silver, EnduranceManager.Instance.GetLeagueID(20001));
        Assert.True(Assert.Single(User.EnduranceRewards).qualified);
    }
}
