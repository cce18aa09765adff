/*
 * Sends balance tables the way a login delivers them and checks what becomes of the levels in
 * MissionSystem. Row writes one row of the level table, Send wraps a table in JSON and logs in
 * with it, and complaints of the reader end up in Errors. In a table "#" parts cells, ";" parts
 * rows and "|" parts sections. The catalogue is changed in place, so a later Send in the same test
 * meets what an earlier one left.
 */
using System.Text.Json.Nodes;
using Sorvik.Content;
using static Sorvik.Game.eTier;

namespace Sorvik.Game.Tests.Levels;

/// <summary>What the server's tables make of the catalogue.</summary>
public sealed class TableTests : LevelFixture
{
    /// <summary>A row of the level table: three missions of six cells, seven requirements, a reward.</summary>
    private static string Row(int chapter, string missions = "1#2000#1#0#0#0#0#0#0#0#0#0#0#0#0#0#0#0", string asked = "0#0#0#0#0#0#0") =>
        $"{chapter}#15%#3#2#20%#{missions}#{asked}#700#1#221#0#4";

    /// <summary>
    /// A table travels under its own key inside "bal".
    /// </summary>
    private static void Send(string key, string table) =>
        LogIn(new JsonObject { ["bal"] = new JsonObject { [key] = table } }.ToJsonString());

    [Fact]
    public void A_stage_takes_its_row()
    {
        // A stage is found by its place among the rows of its chapter: the third row is the second
        // one of chapter 1. Empty rows and line breaks between them count for nothing.
        Send("missionData", Row(2) + ";" + Row(1) + ";\n" +
            Row(1, missions: "0#0#0#0#0#0#34#10#0#500#2500#0#32#4#1#0#0#1", asked: "24#3#30#0#0#-1#2001") + ";\n;");
        Assert.Empty(Errors);

        var stage = MissionSystem.GetLevel(tier1, 2)!;
        // The two percent cells are read differently: 15% stays 15 for the score, while 20%
        // becomes 0.2 for the zombies.
        Assert.Equal((15, 3, 2, 0.2f), (stage.scoreMultiplier, stage.skipPrice, stage.Energy, stage.zombieHP));
        // The first six mission cells are zero and make no mission, so the second and third groups
        // move up to places 0 and 1.
        Assert.Equal([(Mission.eType.ShootXZombies, 10f, false, 500, 2500, false), (Mission.eType.ShootXExplosives, 4f, true, 0, 0, true)],
            stage.missions.Select(m => (m.type, m.paramReach, m.isOneMatch, m.minDistance, m.maxDistance, m.inBeastMode)));
        // Seven cells give four requirements, as many as there are cells above zero.
        Assert.Equal([RequirementType.armor, RequirementType.fuel, RequirementType.weapon, RequirementType.ammo],
            stage.requirements.Select(asked => asked.rType));
        // The ids point into the stage's own mission list, after the empty group has been dropped.
        Assert.Equal([0, 1], stage.requirements[3].missionIDs!);
        Assert.Equal((700, 4), (stage.GetReward()!.GetItem(eItemID.coin).Amount,
            stage.GetReward()!.GetItem(eItemID.token_vehicle_upgrade_bronze).Amount));
        // Chapter 1 has two rows here, so its third stage is left without missions.
        Assert.Empty(MissionSystem.GetLevel(tier1, 3)!.missions);
    }

    [Fact]
    public void A_damaged_level_table_changes_nothing()
    {
        Send("missionData", Row(1));
        string longer = string.Join(';', Enumerable.Repeat(Row(1, missions: "1#9#1#0#0#0#0#0#0#0#0#0#0#0#0#0#0#0"), 45));
        // Forty-five good rows are followed by one with 3 cells. The whole table must be refused,
        // not just the last row.
        Send("missionData", longer + ";1#2#3");
        Assert.Contains("ERROR in balance data: level, section 1, row 46 (1#2#3...): 3 cells in place of 35", Errors);
        Assert.Equal(100, Errors.Count(line => line == "1. ERROR IN LEVEL BALANCE!!"));
        Assert.DoesNotContain(Errors, line => line.StartsWith("2."));
        // The goal is still the 2000 of the first table and not 9, and the chapter still has 40
        // stages.
        Assert.Equal((2000f, 40), (MissionSystem.GetLevel(tier1, 1)!.missions[0].paramReach, MissionSystem.GetLevelCountInTier(tier1)));

        // More rows than stages: the new ones can be played at once.
        Send("missionData", longer);
        var last = MissionSystem.GetMaxMissionLevel(tier1)!;
        Assert.Equal((45, 9f, 3), (last.levelID, last.missions[0].paramReach, last.FixRoadList.Count));
        // Sending the longer table again must update the added stages and not append them a second
        // time.
        Send("missionData", longer);
        Assert.Equal(45, MissionSystem.GetLevelCountInTier(tier1));
    }

    [Fact]
    public void The_other_modes_take_theirs()
    {
        // The first section describes the challenge, the second holds its rewards. The short row
        // is reported and skipped, while the good rows still apply.
        Send("chData", "7#A plain name#2#8#3#-1#2#5#4#0; 7#short | 7#0#0#10#1#0#20#0#0#0");
        var challenge = (GMChallenge)MissionSystem.GetLevel(gm_challenge, 10007)!;
        Assert.Equal(("A plain name", tier2, 8, 2, 5, 4, false), (challenge.Name, challenge.RequiredTier, challenge.RequiredLevel,
            challenge.difficulty, challenge.displayOrder, challenge.Energy, challenge.IsAvailable()));
        // A cell of -1 names no car, so the list of cars stays empty and the tier alone limits the
        // choice.
        Assert.Equal((tier3, 0), (Assert.Single(challenge.AvailableCarTier), challenge.AvailableCarIDs.Count));
        // After the id, the reward row has three groups of three cells. A fourth place lies beyond
        // them and gives an empty bag.
        Assert.Equal((10, 20, 0), (challenge.GetRewardAt(1).GetItem(eItemID.coin).Amount,
            challenge.GetReward(3).GetItem(eItemID.gold).Amount,
            challenge.GetRewardAt(4).Items.Count));
        Assert.EndsWith("_7", challenge.GetTexturePath());
        Assert.Contains("2 cells in place of 10", Assert.Single(Errors));
        Errors.Clear();

        Send("enData", "1#x#0#1#9#1#3#50%#0#0#2#1#1 | 1#6#3#1#10; 1#1#2#221#7#9; 1#1#16#1#1");
        var league = (GMEndurance)MissionSystem.GetLevel(gm_endurance, 20001)!;
        Assert.Equal((true, 0.5f, eVehicle.camaro), (league.IsAvailable(), league.zombieHP, league.AvailableCarIDs[0]));
        // Places count from 1 in the table and from 0 in Rewards, so place 3 of group 6 is [6][2].
        // There are 15 places; the row for place 16 is reported and the others are still taken.
        Assert.Equal((15, 10, 5, 7), (league.Rewards[6].Count, league.Rewards[6][2].GetItem(eItemID.gold).Amount,
            league.Rewards[1][0].GetItem(eItemID.gold).Amount,
                league.Rewards[1][1].GetItem(eItemID.token_vehicle_upgrade_bronze, 9).Amount));
        Assert.Contains("there is no place 16", Assert.Single(Errors));
        Errors.Clear();

        Send("tuData", "3#TURRET_name_3#1#20#77#1#0#0#19#50#150%#7#10#2#1 | 3#0#0#600#1#0#4#1#0#2");
        var ride = (GMTurret)MissionSystem.GetLevel(gm_turret, 40003)!;
        // The ride takes two missions from the table, and its 150% becomes 1.5.
        Assert.Equal((2, 1.5f, 7, 2), (ride.missions.Count, ride.zombieHP, ride.displayOrder, ride.Energy));
        Assert.Empty(Errors);

        // A table without exactly two sections is rejected.
        Send("tuData", "3#TURRET_name_3");
        Assert.Equal(5, Errors.Count(line => line == "1. ERROR IN TURRET BALANCE!!"));
        // The ride keeps the missions of the last good table.
        Assert.Equal(2, ride.missions.Count);
    }

    [Fact]
    public void A_stage_announces_what_it_opens()
    {
        // The shipped level table is sent in full, with its line breaks removed.
        Send("missionData", BalanceTexts.Read("level").ReplaceLineEndings(""));
        var first = MissionSystem.GetLevel(tier1, 15)!.GetReward()!;
        // Three challenges and the second chapter.
        Assert.Equal((10001, 2), (first.GetItem(eItemID.gameMode_challenge).Item!.SpecialID, first.GetItem(eItemID.tier).Amount));
        // Several challenges open at once, but the reward shows a single item for them.
        Assert.Single(first.Items.Keys, item => item.ItemID == eItemID.gameMode_challenge);
        Assert.Equal(6, MissionSystem.GetLevel(tier4, 15)!.GetReward()!.GetItem(eItemID.tier).Amount);
        Assert.Equal(0, MissionSystem.GetLevel(tier1, 14)!.GetReward()!.GetItem(eItemID.forge).Item!.SpecialID);

        var rifle = WeaponDatas.GetDatas(ePartType.weapon_rifle)!;
        // The stage is looked up from the rifle's own requirements, so the test does not depend on
        // where the balance puts it.
        var stage = MissionSystem.GetLevel(rifle.requiredTier, rifle.requiredLevelId)!;
        Assert.Equal((int)ePartType.weapon_rifle, stage.GetReward()!.GetItem(eItemID.weapon).Item!.SpecialID);
        User.AddWeapon(ePartType.weapon_rifle);
        // A weapon that the player already owns is no longer announced, so the reward must be
        // asked for again after a purchase.
        Assert.Null(stage.GetReward()!.GetItem(eItemID.weapon, (int)ePartType.weapon_rifle).Item);
    }
}
