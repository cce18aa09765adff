/*
 * Checks what the static User reports of a player's progress: open chapters and stages, tutorials,
 * challenge stars, upgrade badges, half-done missions and the duel factor. Tests put the state in
 * place, mostly through Reach or User's setters, then act and read it back. Where quests matter,
 * Count names the mission types first, and the expected lists give CurrentValue in that same
 * order. Restart stands between acting and reading where a result must outlive the running game.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;
using static Sorvik.Game.eTier;

namespace Sorvik.Game.Tests;

/// <summary>Chapters, stages, tutorials, and what quests count of them.</summary>
public sealed class ProgressTests : ProfileFixture
{
    /// <summary>
    /// The numbers name the stage the player stands at, not the last one done: Reach(16, 3) means
    /// fifteen stages finished in the first chapter and two in the second. Left out, the second
    /// stays at 1, with nothing done.
    /// </summary>
    private static void Reach(int stageOfFirst, int stageOfSecond = 1) =>
        (User.ActualMissionLevel[tier1], User.ActualMissionLevel[tier2]) = (stageOfFirst, stageOfSecond);

    [Fact]
    public void A_chapter_opens_with_its_stage_or_with_a_vehicle()
    {
        // Standing at stage 15 leaves that stage undone, so the second chapter stays shut until
        // the value is 16.
        Reach(15);
        Assert.False(User.IsTierAvalilable(tier2));
        Assert.True(User.IsTierAvalilable(gm_challenge));
        Assert.False(User.IsLevelCompleted(tier1, 15));
        Reach(16, 3);
        Assert.True(User.IsTierAvalilable(tier2));
        Assert.Equal((tier2, 3), (User.GetMaxLevel().tier, User.GetMaxLevel().levelID));
        // Owning this car opens the third chapter although the second has got no further than
        // stage 3.
        User.AddVehicle(eVehicle.camaro);
        Assert.Equal(tier3, User.GetMaxLevel().tier);
        Assert.Equal((tier2, none), (User.GetUnlockedTier(tier1, 15), User.GetUnlockedTier(tier1, 14)));
    }

    /// <summary>
    /// With fifteen and two stages done, the count from stage 10 of the first chapter is 5 + 2 = 7,
    /// and from none it is 15 + 2 = 17. A point that still lies ahead gives a negative number: 2 -
    /// 5 = -3.
    /// </summary>
    [Theory]
    [InlineData(tier1, 10, 7)]
    [InlineData(tier2, 5, -3)]
    [InlineData(none, 0, 17)]
    public void Stages_are_counted_from_a_point_on(eTier tier, int stage, int expected)
    {
        Reach(16, 3);
        Assert.Equal(expected, User.GetCompletedLevelCount(new sUnlockTier(tier, stage)));
    }

    [Fact]
    public void Only_the_tutorial_in_progress_can_be_completed()
    {
        User.ActualTutorialId = MenuTutorial.eID.upgradeFuel;
        Assert.False(User.CompleteTutorial(MenuTutorial.eID.welcome));
        Assert.True(User.CompleteTutorial(MenuTutorial.eID.upgradeFuel));
        Assert.Equal(MenuTutorial.eID.none, User.ActualTutorialId);
        // A completed tutorial can't begin again: the assignment is ignored and none stays.
        User.ActualTutorialId = MenuTutorial.eID.upgradeFuel;
        Assert.Equal(MenuTutorial.eID.none, User.ActualTutorialId);
        User.ActualTutorialId = MenuTutorial.eID.quest;
        Restart();
        // A tutorial that a restart interrupts counts as completed.
        Assert.Equal(MenuTutorial.eID.none, User.ActualTutorialId);
        Assert.Equal([MenuTutorial.eID.upgradeFuel, MenuTutorial.eID.quest], User.CompletedTutorials);
    }

    [Fact]
    public void A_tutorial_that_is_skipped_or_completed_in_the_servers_copy_is_no_longer_in_progress()
    {
        User.ActualTutorialId = MenuTutorial.eID.upgradeFuel;
        User.ForceCompleteTutorial(MenuTutorial.eID.upgradeArmor);
        Assert.Equal(MenuTutorial.eID.upgradeFuel, User.ActualTutorialId);
        User.ForceCompleteTutorial(MenuTutorial.eID.upgradeFuel);
        Assert.Equal(MenuTutorial.eID.none, User.ActualTutorialId);

        User.ActualTutorialId = MenuTutorial.eID.buyMagazine;
        User.MergeData($$"""{"CMTT":["{{(int)MenuTutorial.eID.buyMagazine}}"]}""");
        Assert.Equal(MenuTutorial.eID.none, User.ActualTutorialId);
    }

    [Fact]
    public void Stars_only_grow_and_end_at_three()
    {
        User.SetChallengeActualStar(5, 2);
        User.SetChallengeActualStar(5, 1);
        Assert.Equal(2, User.GetChallengeActualStar(5));
        User.SetChallengeActualStar(5, 4);
        Assert.Equal(3, User.GetChallengeActualStar(5));
    }

    [Fact]
    public void What_stands_is_counted_once_however_often_it_is_told()
    {
        Count(Mission.eType.CompleteStoryLevelTier1, Mission.eType.BuyWeaponRifle, Mission.eType.EnduranceTop10,
            Mission.eType.EnduranceTop3, Mission.eType.BuyCar, Mission.eType.EvolveRifle, Mission.eType.ReachSilver,
            Mission.eType.ReachDiamond);
        Reach(8);
        User.AddWeapon(ePartType.weapon_rifle_02, new WeaponSaveData(0, 0, 2, ePartType.weapon_rifle_02));
        User.AddVehicle(eVehicle.mustang);
        User.GetPVPSaveData(1).MaxRank = 4;
        // These quests take what stands, such as an owned weapon or a held place, so the second
        // and third rounds must add nothing to the first.
        for (int i = 0; i < 3; i++)
        {
            User.UpdateQuests();
            User.CountPlacing(20001, rank: 7);
        }
        Assert.Equal([7, 1, 1, 0, 1, 2, 1, 0], QuestSystem.GetAllQuests().Select(quest => quest.CurrentValue));

        // The place in 20001 has already counted for the top ten today, so rank 2 adds to the top
        // three alone, and rank 11 is outside both. On the next day the same rank counts for both
        // again.
        User.CountPlacing(20001, rank: 2);
        User.CountPlacing(20002, rank: 11);
        Assert.Equal([7, 1, 1, 1, 1, 2, 1, 0], QuestSystem.GetAllQuests().Select(quest => quest.CurrentValue));
        Clock.SetDate(Noon.AddDays(1));
        User.CountPlacing(20001, rank: 2);
        Assert.Equal([7, 1, 2, 2, 1, 2, 1, 0], QuestSystem.GetAllQuests().Select(quest => quest.CurrentValue));
    }

    [Fact]
    public void A_quest_that_begins_later_counts_the_place_that_the_player_holds()
    {
        Count(Mission.eType.EnduranceTop10, Mission.eType.EnduranceTop3);
        // The player is the one entry in the group and so holds first place, which satisfies both
        // quests without a call to CountPlacing.
        EnduranceManager.Instance.TakeGroup(20001,
            new JsonObject { ["lg"] = 1, ["sc"] = new JsonArray(new JsonObject { ["i"] = User.ID, ["s"] = 5 }) });
        for (int i = 0; i < 2; i++)
        {
            User.UpdateQuests();
            Assert.Equal([1, 1], QuestSystem.GetAllQuests().Select(quest => quest.CurrentValue));
            foreach (var quest in QuestSystem.GetAllQuests()) quest.Reset();
        }
    }

    [Fact]
    public void A_badge_shows_while_the_next_upgrade_can_be_paid()
    {
        LogIn("""{"bal":{"wpData":"2001#1#0#0#0#0#0#0#0|2001#D1_1#0#5#0#0#30#0;2001#R1_1#0#1#0#0#20#0;2001#E1#0#0#0#0#0#0"}}""");
        User.AddWeapon(ePartType.weapon_rifle);
        Assert.Equal(0, User.GetWeaponNotificationCount(ePartType.weapon_rifle, 0));
        User.AddReward(Bag((eItemID.token_weapon_upgrade_bronze, 0, 4)), true);
        Assert.Equal((1, 1, 0), (Badge(0), Badge(1), Badge(2)));
        User.GetWeaponSaveData(ePartType.weapon_rifle).cooldownLevel = 1;
        Assert.Equal(0, Badge(0));

        static int Badge(int type) => User.GetWeaponNotificationCount(ePartType.weapon_rifle, type);
    }

    [Fact]
    public void Half_done_missions_go_on_after_a_restart()
    {
        Reach(16, 3);
        MissionSystem.GetLevel(tier2, 3)!.missionParams[1] = 12.5f;
        Restart();
        Assert.Equal([0, 12.5f, 0], MissionSystem.GetLevel(tier2, 3)!.missionParams);
        Assert.Equal("12.5", Stored["mP12"]!.ToString());
    }

    [Fact]
    public void The_factor_of_duels_stays_in_its_range()
    {
        var record = User.GetPVPSaveData(4);
        Assert.Same(record, User.GetPVPSaveData(4));
        // The factor starts at 0.5, so 0.08 gives 0.58. Taking 0.15 off would give 0.43, which is
        // held at 0.5, and adding 3 is held at 1.
        record.AddWinningHelper(0.08f);
        Assert.Equal(0.58f, record.GetWinningHelper(), 5);
        record.AddWinningHelper(-0.15f);
        Assert.Equal(0.5f, record.GetWinningHelper());
        record.AddWinningHelper(3);
        Assert.Equal(1, record.GetWinningHelper());
    }
}
