/*
 * Follows the missions of a stage from run to run: what events add, what is kept when the run
 * ends, and when skulls and the next level are granted. Most tests set up a story stage with Play,
 * send events, and end the run with OnMatchFinished, which settles it, or OnMatchCanceled, which
 * drops what it gained. OnResetLastMatchData then prepares the next run. Results are read from the
 * stage, from User and from the static state of MissionSystem.
 */
using Sorvik.Engine;
using static Sorvik.Game.eTier;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests.Levels;

/// <summary>The missions of a stage from run to run, up to its completion.</summary>
public sealed class MatchTests : LevelFixture
{
    private static int Skulls => User.Params[eItemID.bounty_skull_1];

    [Fact]
    public void Before_a_run_only_one_ride_missions_begin_anew()
    {
        var stage = Play(new Mission(KillZombies, 50), new Mission(KillZombies, 50, isOne: false), new Mission(Jump, 2));
        MissionSystem.OnEvent(KillZombies, 40);
        MissionSystem.OnEvent(Jump, 2);
        MissionSystem.OnMatchFinished();
        MissionSystem.OnResetLastMatchData();
        // The first mission falls back to 0 because it must be done in one ride. The second keeps
        // its 40 because isOne is false, and the jump keeps its 2 because it is finished.
        Assert.Equal([0, 40, 2], stage.missionParams);
        Assert.Equal(0, MissionSystem.ingameParams.distance);
        stage.missions.RemoveAt(2);
        MissionSystem.OnResetLastMatchData();
        // Progress belongs to a slot, so the slot of the removed mission must be emptied too.
        Assert.Equal([0, 40, 0], stage.missionParams);

        var ride = MissionSystem.GetLevel(gm_turret, 40001)!;
        ride.missions = [new Mission(KillZombies, 5)];
        Enter(ride);
        MissionSystem.OnEvent(KillZombies, 5);
        MissionSystem.OnMatchFinished();
        Assert.True(ride.IsMissionFinished(0));
        // Outside the story even a finished mission starts again with the next ride.
        MissionSystem.OnResetLastMatchData();
        Assert.False(ride.IsMissionFinished(0));
    }

    [Fact]
    public void An_abandoned_run_brings_nothing_a_settled_one_everything()
    {
        Count(CompleteStoryMission);
        var stage = Play(new Mission(KillZombies, 3), new Mission(Jump, 1), new Mission(DontUseWeapon, 1));
        for (int i = 0; i < 2; i++)
        {
            MissionSystem.OnEvent(KillZombies, 3);
            MissionSystem.OnEvent(DontUseWeapon, -1);
            // Nothing else resets the stage inside this loop, so cancelling alone must take back
            // both the finished and the failed mission.
            MissionSystem.OnMatchCanceled();
            Assert.Equal((0, 0f, false, false),
                (Skulls, Counted(CompleteStoryMission), stage.IsMissionFinished(0), stage.IsMissionFailed(2)));
            MissionSystem.StartMatch();
        }
        MissionSystem.OnEvent(KillZombies, 3);
        MissionSystem.OnEvent(Jump, 1);
        Assert.Equal(0, Skulls);
        MissionSystem.OnMatchFinished();
        // Settling the same run twice must not pay twice: two finished missions bring two skulls.
        // The weapon mission has not been won, so the stage stays at 5.
        MissionSystem.OnMatchFinished();
        Assert.Equal((2, 2, 2f), (Skulls, stage.skullCount, Counted(CompleteStoryMission)));
        Assert.Equal(5, User.ActualMissionLevel[tier1]);
    }

    [Fact]
    public void The_last_mission_completes_the_stage_once()
    {
        var stage = Play(new Mission(KillZombies, 1), new Mission(Jump, 1));
        MissionSystem.OnEvent(KillZombies, 1);
        MissionSystem.OnEvent(Jump, 1);
        MissionSystem.OnMatchFinished();
        Assert.Equal((6, 6, true), (User.ActualMissionLevel[tier1], User.LastSelectedLevelId, stage.IsJustCompleted));
        Assert.Equal((tier1, 5, true), (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID,
            MissionSystem.needToHandleLevelUp));
        // Completion empties the progress, so from here on the level reached tells that the stage
        // is done, not its parameters.
        Assert.Equal([0, 0, 0], stage.missionParams);
        Assert.True(stage.IsCompletedBefore());

        // The next stage has no missions here: nothing may complete it.
        MissionSystem.OnMatchFinished();
        Assert.Equal(6, User.ActualMissionLevel[tier1]);
        Assert.Equal("NO MISSIONS FOUND!!!!!!!!", Assert.Single(Errors));
    }

    [Fact]
    public void A_level_up_is_still_pending_after_a_restart_and_is_not_paid_twice()
    {
        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (tier2, 7);
        MissionSystem.SaveLevelUp();
        Restart();
        Assert.Equal((tier2, 7), (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID));

        // No call to SaveLevelUp follows, so setting this flag must be enough to carry it over the
        // restart.
        MissionSystem.IsUserGetRewardButLeveUpNotReset = true;
        Restart();
        Assert.Equal((true, true), (MissionSystem.needToHandleLevelUp, MissionSystem.IsUserGetRewardButLeveUpNotReset));
        MissionSystem.ForgetLevelUp();
        // The default of -1 would reveal a missing key, so a 0 shows that the value was written.
        Assert.Equal((0, 0, 0), (Settings.GetInt("vqNHLU1", -1), Settings.GetInt("vqNHLU2", -1), Settings.GetInt("vqUGRB", -1)));
    }

    [Fact]
    public void A_mission_can_be_bought()
    {
        Count(CompleteStoryMission);
        var stage = Play(new Mission(KillZombies, 10), new Mission(Jump, 2));
        stage.skipPrice = 7;
        User.Params[eItemID.gold] = 6;
        Assert.False(MissionSystem.SkipMission(0));
        User.Params[eItemID.gold] = 14;
        Assert.True(MissionSystem.SkipMission(0));
        Assert.Equal((7, 1, 1f), (User.Params[eItemID.gold], Skulls, Counted(CompleteStoryMission)));
        // A bought mission outlasts a cancelled run, unlike progress made by events.
        MissionSystem.OnMatchCanceled();
        Assert.True(stage.IsMissionFinished(0));

        Assert.True(MissionSystem.SkipMission(1));
        MissionSystem.OnMatchFinished();
        Assert.Equal((0, 2, 6), (User.Params[eItemID.gold], Skulls, User.ActualMissionLevel[tier1]));

        Enter(MissionSystem.GetLevel(gm_challenge, 10001)!);
        User.Params[eItemID.gold] = 100;
        // A challenge mission cannot be bought, even with 100 gold at hand.
        Assert.False(MissionSystem.SkipMission(0));
    }

    [Fact]
    public void Senders_ask_whether_a_mission_is_open_at_a_place()
    {
        Play(new Mission(KillZombies, 10, true, 1000, 2000), new Mission(Jump, 1));
        // The first number is held against the start of the window and the second against its end,
        // and -1 skips that check. So 500 is too early, 2500 alone passes, and 2500 as the second
        // number is too late.
        Assert.Equal([true, false, true, true, false], new[] { (-1, -1), (500, -1), (1500, 1500), (2500, -1), (2500, 2500) }
            .Select(at => MissionSystem.HasMissionType(KillZombies, at.Item1, at.Item2)));
        Assert.False(MissionSystem.HasMissionType(Score));
        Assert.True(MissionSystem.HasMissionType(Jump));
        MissionSystem.OnEvent(Jump, 1);
        Assert.False(MissionSystem.HasMissionType(Jump));
        Reach(2001);
        Assert.False(MissionSystem.HasMissionType(KillZombies));
    }
}
