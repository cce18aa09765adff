/*
 * Checks how reported events make a mission progress, succeed or fail. The table of rules holds
 * short scripts with their outcomes; Report turns each word of a script into a call to
 * MissionSystem, and the outcome is read from the stage that Play returned. An event is judged by
 * the distance and beast mode set last, so the order of words in a script matters. Further tests
 * cover missions of several rides, clearing of marks, states in which nothing counts, memory use
 * and duels.
 */
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests.Levels;

/// <summary>
/// Each kind of mission against what a run reports. "+2" adds, "=5" replaces, "^1" and "^=5" confirm when the part of the road lies behind,
/// "&gt;900" drives there, "beast" and "calm" switch beast mode.
/// </summary>
public sealed class MissionTests : LevelFixture
{
    /// <summary>
    /// Kinds that add up reports until the target is reached, and so share the same rows of rules.
    /// Play needs its full name because the fixture has a method called Play.
    /// </summary>
    private static readonly Mission.eType[] counted =
    [
        Distance, Score, Combo15, Combo20, Combo30, Combo40, Combo50, Combo60, Mission.eType.Play, Die_OutOfFuel, Die_OutOfArmor, Revive,
        BeastModeXTimes, BeastModeTime, Jump, ConsumeFuel, LoseArmor, KillZombies, HitJumpers, KillZombiesInBeast,
        KillZombiesWithExplosives, HitFatZombiesInBeastMode, HitStrikersInBeastMode, HitJumpersInBeastMode, HitZombies, ScrapeOffZombies,
        SawZombies, KillZombiesAfterDie, HitBarrelsInBeastMode, UseWeapon, ShootXExplosives, ShootXStriker, ShootXZombies, ShootXFatZombies,
        ShootXJumpers, HitObject, PickupSpecialObject, PickupPowerUpXTimes, PickupArmorsXTimes, PickupWeaponXTimes, PickupFuelXTimes,
        PickupBeastModeXTimes, PickupCoinsXTimes, ReachCity, GetOutOfCity, ReachTunnel, GetOutOfTunnel, ReachDesert, GetOutOfDesert,
        ReachForest, GetOutOfForest, AvoidFatZombies, AvoidStrikers, StayLeftSideForXSeconds, StayRightSideForXSeconds,
        KillXzombiesLeftSide, KillXzombiesRightSide, ReachTarget, ShootXBarriers, KillSomeMarkedZombies, DestroySomeMarkedBarrels, HeadShot,
        HitBarrels,
    ];

    /// <summary>Missions that one violation fails. Without a window, the first eight are also won at the end of the run.</summary>
    private static readonly Mission.eType[] kept =
    [
        DontUseWeapon, DontLoseArmor, DontHitZombie, KillMarkedZombies, DestroyMarkedBarrels, DestroyMarkedBarriers,
        DontKillZombiesLeftSide, DontKillZombiesRightSide,
        AvoidAllFatZombies, AvoidAllStrikers, BlowUpAllBarrels, KillAllZombies, KillAllGrabbers, KillAllStrikers, KillAllFatZombies,
        DontKillGrabberZombies,
    ];

    /// <summary>Which missions, their target and window, then pairs of a run and its outcome. All are for one ride.</summary>
    private static readonly (Mission.eType[] Types, float Target, int From, int To, (string Run, string Outcome)[] Runs)[] rules =
    [
        (counted, 3, 0, 0, [("+1 +1", "open"), ("+1 >9000 +2", "done"), ("^3", "open")]),
        (counted, 0, 0, 0, [("+0", "open"), ("+1", "done")]),
        (counted, 3, 1000, 2000, [(">999 +3", "open"), (">1000 +3", "done"), (">2000 +3", "done"), (">2001 +3", "failed")]),
        (counted, 3, 1500, 0, [("+3", "done")]),
        (counted, 3, 0, -1, [("+3", "open")]),
        ([Combo], 20, 0, 0, [("=12 =5 =19", "open"), ("=19 =20", "done")]),
        (kept, 1, 0, 2000, [(">2000 ^1", "open"), (">2001 ^1", "done"), (">900 -1 >2001 ^1", "failed"), (">2001 -1 ^1", "done")]),
        (kept[..8], 1, 0, 0, [("^1", "open"), ("+1", "done"), ("-1 +1", "failed")]),
        ([DontHitZombie], 500, 0, 2000,
            [
                (">600 =490", "open"), (">600 =490 =500", "done"),
                (">900 =490 -1 =500", "failed"), (">2001 -1 =500", "failed")
            ]),
        ([DontKillMoreZombiesThan], 10, 0, 2000,
            [("=5 =9", "open"), ("=9 >2001 ^=10000000", "done"), ("=9 =-1 >2001 ^=10000000", "failed")]),
        ([DontKillMoreZombiesThan], 10, 0, 0, [("=9 =100000", "done"), ("=-1 =100000", "failed")]),
        ([DontHaveBiggerComboThanX], 20, 500, 2000, [(">600 =19 >2001 ^=10000000", "done"), (">600 =-1 =21 >2001 ^=10000000", "failed")]),
        ([HaveXArmor], 30, 0, 2000, [(">2000 ^=50", "open"), (">2001 ^=30", "done"), (">2001 ^=29 ^=50", "failed")]),
    ];

    /// <summary>
    /// Two rows about windows are easy to misread. With an end of 0 there is no window, so a start
    /// of 1500 does not stop "+3" from counting at the outset, while an end of -1 keeps the mission
    /// open whatever is reported. An end of 2000 still includes 2000: "+3" is in time there, and
    /// too late at 2001. Missions that are kept are the reverse, as "^1" wins them only from 2001
    /// on.
    /// </summary>
    [Fact]
    public void Every_kind_counts_by_its_rule()
    {
        foreach (var (types, target, from, to, runs) in rules)
            foreach (var type in types)
                foreach (var (run, outcome) in runs)
                {
                    // Each script gets a new run with empty progress, so no outcome depends on the
                    // script before it.
                    var stage = Play(new Mission(type, target, isOne: true, from, to));
                    Report(type, run);
                    // Finished is asked first, so a mission that were both finished and failed
                    // would read as done.
                    string got = stage.IsMissionFinished(0) ? "done" : stage.IsMissionFailed(0) ? "failed" : "open";
                    Assert.True(got == outcome, $"{type}, {target} from {from} to {to}: '{run}' leaves it {got}");
                    // Play adds a new run node each time, so the old one is removed before the
                    // next script.
                    GameLogic.Instance!.Node.DestroyNow();
                }

        // Kinds that no rule covers. Any other value up to DestroySomeMarkedBarrels that is
        // missing from the table makes the last assertion fail, so a new kind in that range needs
        // a rule or a place here.
        Mission.eType[] never = [NoEvent, ReachAlley, NoMoreMissions, MissZombie];
        var known = rules.SelectMany(rule => rule.Types).Concat(never).Append(HeadShot).Append(HitBarrels);
        Assert.Empty(Enum.GetValues<Mission.eType>().Where(type => type <= DestroySomeMarkedBarrels).Except(known));
    }

    /// <summary>
    /// Plays a script word by word, sending every report as the one given type.
    /// </summary>
    private static void Report(Mission.eType type, string run)
    {
        foreach (string word in run.Split(' '))
        {
            // Read again for each word, because a distance must keep the beast mode set earlier
            // and the reverse: ">900 beast" ends at 900 in beast mode.
            var now = MissionSystem.ingameParams;
            if (word[0] == '>') Reach(float.Parse(word[1..]), now.inBeastMode);
            else if (char.IsLetter(word[0])) Reach(now.distance, word == "beast");
            else
            {
                // The signs are independent: "^=5" replaces and confirms, "^1" adds and confirms.
                // Trimming leaves a minus in place, so "=-1" replaces with -1, which reports a
                // violation.
                bool confirms = word[0] == '^', sets = word.Contains('=');
                MissionSystem.OnEvent(type, float.Parse(word.TrimStart('^', '=', '+')), !sets, confirms);
            }
        }
    }

    [Fact]
    public void A_mission_of_several_rides_survives_a_bad_one()
    {
        var stage = Play(new Mission(DontLoseArmor, 3, isOne: false, 0, 2000), new Mission(KillZombies, 5, isOne: false, 0, 2000),
            new Mission(Jump, 2, inBeast: true));
        Report(DontLoseArmor, ">900 -1");
        Assert.True(stage.IsMissionFailed(0));
        Report(Jump, "+1 beast +1 calm +1");
        Reach(2001);
        // Past the window a mission of several rides is not failed but waits for the next one, and
        // this even lifts the failure from the armor lost at 900.
        Assert.Equal([false, false, false], Enumerable.Range(0, 3).Select(stage.IsMissionFailed));
        // Of three jumps only the one in beast mode counts. That is half of its target of 2, and a
        // third of that half is the progress of the whole stage.
        Assert.Equal([0, 0, 1], stage.missionParams);
        Assert.Equal(0.5f / 3, stage.GetProgress(), 5);
    }

    /// <summary>Re-marking walks every pooled object, so it must happen once when a mission fails, not in every later frame.</summary>
    [Fact]
    public void A_missed_window_clears_the_marks_once()
    {
        Play(new Mission(Distance, 5000, isOne: true, 0, 2000));
        Templates.Register("barrel", static node => node.Add(new RoadObject { type = RoadObject.eRoadObjectType.barrel }));
        var generator = GameLogic.Instance!.roadObjectGenerator = new Node("objects").Add(new RoadObjectGenerator
        {
            pools = [new Pool { templates = ["barrel"], prewarm = true }],
        });
        // Prewarming fills the pool from the template registered above, so there is a barrel to
        // mark without driving anywhere.
        generator.InitPool();
        var barrel = generator.GetAllRoadObjects()[0];
        barrel.useZombieMarker = 1;
        Report(Distance, ">2001 +1");
        Assert.Equal(0, barrel.useZombieMarker);
        // Marked again by hand after the failure: if a later event cleared the marks once more,
        // this one would be gone.
        barrel.useZombieMarker = 1;
        Report(Distance, "+1 +1");
        Assert.Equal(1, barrel.useZombieMarker);
    }

    [Fact]
    public void Nothing_counts_outside_a_run_or_in_a_stage_that_is_driven_again()
    {
        Count(KillZombies, CompleteStoryMission);
        var stage = Play(new Mission(KillZombies, 3));
        GameLogic.Instance!.State = GameLogic.eState.waitToStart;
        Report(KillZombies, "+1");
        GameLogic.Instance.State = GameLogic.eState.paused;
        Report(KillZombies, "+1");
        // The stage played is 5, so a level of 7 makes it one that is driven again.
        User.ActualMissionLevel[eTier.tier1] = 7;
        Report(KillZombies, "+1");
        MissionSystem.eventEnabled = false;
        Report(KillZombies, "+1");
        // The mission takes only the report sent during the pause. The general counter sees three,
        // all but the one sent while events were switched off.
        Assert.Equal((1f, 3f), (stage.missionParams[0], Counted(KillZombies)));
    }

    /// <summary>Some twenty events in every frame, with a quest table of its usual size behind them.</summary>
    [Fact]
    public void An_event_makes_no_garbage()
    {
        GameDatas.questBalanceString = GameDatas.DEFAULT_QUEST_BALANCE;
        Assert.True(QuestSystem.LoadQuests());
        // None of these can finish and change the work midway: 1000 frames add only 500 to a
        // distance target of a billion, and the armor window has passed at 500.
        Play(new Mission(Distance, 1e9f), new Mission(KillAllZombies, 1, true, 0, 5000), new Mission(DontLoseArmor, 1, true, 0, 100));
        Reach(500);
        // One frame runs before measuring, so that what is allocated only once does not count.
        Frame();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) Frame();
        // The limit is for all 1000 frames together, so even one small object per frame would
        // exceed it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);

        static void Frame()
        {
            MissionSystem.SetIngameParams(new(600, false));
            // Walks the values in the order of the enum, so the enum's order decides which events
            // are sent here.
            for (var type = DontUseWeapon; type <= DestroyMarkedBarriers; type++) MissionSystem.OnEvent(type, 1, true, true);
            MissionSystem.OnEvent(Distance, 0.5f);
            MissionSystem.OnEvent(Score, 5);
        }
    }

    /// <summary>
    /// All reports are sent as replacements, yet the duel's kind decides how they combine: a combo
    /// keeps the highest of 12, 5 and 9, while a distance adds 1.5, 2 and 3 to 6.5. Rammed barrels
    /// count as explosives, and kills on the right add nothing to a duel about the left.
    /// </summary>
    [Theory]
    [InlineData(Mission_PVP.eType.Combo, Combo, 12, 5, 9, 12)]
    [InlineData(Mission_PVP.eType.Distance, Distance, 1.5f, 2, 3, 6.5f)]
    [InlineData(Mission_PVP.eType.DestroyExplosives, ShootXExplosives, 1, 1, 0, 2)]
    [InlineData(Mission_PVP.eType.DestroyExplosives, HitBarrels, 1, 0, 0, 1)]
    [InlineData(Mission_PVP.eType.KillLeftSide, KillXzombiesRightSide, 1, 1, 1, 0)]
    public void A_duel_counts_its_own_figure(Mission_PVP.eType duel, Mission.eType happens, float first, float second, float third,
        float current)
    {
        var tournament = new PVPTournamentData(1, "", "", [eTier.tier1], [new Mission_PVP(duel)], 0, 0, 0, 2, Noon, Noon.AddDays(7));
        var entry = new GMPvP(tournament, 0);
        Enter(entry);
        foreach (float value in (float[])[first, second, third]) MissionSystem.OnEvent(happens, value, isAddition: false);
        Assert.Equal(current, entry.mission!.current);
        // A mission made from another one takes its kind but starts from zero.
        Assert.Equal(0, new Mission_PVP(entry.mission).current);
        Assert.EndsWith(" than your rival!", entry.mission.GetName(isLong: true));
    }
}
