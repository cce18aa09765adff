/*
 * Checks the catalogue of levels against known numbers: which entries there are and in what order,
 * how their roads are built, and what the menus find when they search it. The tests read
 * MissionSystem directly and open no screen. Where an answer depends on progress, a test first
 * sets User.ActualMissionLevel and then asks again, so the order of those lines matters. Expected
 * ids are written out, so a change to the level data has to be made here as well.
 */
using static Sorvik.Game.eTier;
using static Sorvik.Game.GameMode;

namespace Sorvik.Game.Tests.Levels;

public sealed class CatalogueTests : LevelFixture
{
    [Fact]
    public void Everything_that_can_be_played_stands_in_its_place()
    {
        var all = MissionSystem.MissionLevels;
        Assert.Equal(137, all.Count);
        // An id alone need not be unique, as stage 1 exists in several chapters. The pair of tier
        // and id must be.
        Assert.Equal(137, all.DistinctBy(entry => (entry.tier, entry.levelID)).Count());
        // The forty stages of the first chapter fill the indexes 0 to 39, so the second chapter
        // begins at index 40. A stage 41 does not run on into it but gives null.
        Assert.Same(all[39], MissionSystem.GetLevel(tier1, 40));
        Assert.Same(all[40], MissionSystem.GetLevel(tier2, 1));
        Assert.Null(MissionSystem.GetLevel(tier1, 41));
        // The ids stand in the order of the catalogue, not of their numbers: 20005 comes before
        // 20003. The search for the previous mode further down depends on this.
        Assert.Equal([20001, 20005, 20003, 20006, 20007],
            all.Where(entry => entry.LevelMode == eLevelMode.endurance).Select(entry => entry.levelID));

        var challenges = all.OfType<GMChallenge>().ToList();
        // The distance is held twice, as the limit of the level and as the goal of its mission,
        // and the two must agree.
        Assert.All(challenges, entry => Assert.Equal(entry.DistanceLimit, entry.GetMission(Mission.eType.Distance)!.paramReach));
        Assert.Equal([10016, 10017, 10018],
            challenges.Where(entry => entry.GetMission(Mission.eType.KillAllZombies) != null).Select(entry => entry.levelID));
        // The second word of the task's text is the distance as the player reads it, so this
        // checks the finished text and not the number behind it.
        Assert.Equal(["2", "2", "2.5", "2.6", "3.5", "4.4", "2.6", "3.5", "4.4"],
            challenges.Take(9).Select(entry => entry.task.Description.Split(' ')[1]));
        Assert.Equal(3000, challenges[0].GetReward(3).GetItem(eItemID.coin).Amount);
    }

    /// <summary>Roads are long lists: a piece that is missing or misspelt shows where two sceneries don't meet.</summary>
    [Fact]
    public void The_pieces_of_a_road_fit_together()
    {
        var broken = new List<string>();
        foreach (var entry in MissionSystem.MissionLevels.Where(entry => entry is Level))
        {
            var road = entry.FixRoadList;
            // Compares the end of each piece with the start of the next, and the last piece with
            // the first. A gap is noted as chapter, stage and index of the following piece, so
            // "1-11:0" means that stage 11 of chapter 1 does not close its loop. An index other
            // than 0 would be a gap in the middle of a road.
            for (int i = 0; i < road.Count; i++)
                if (Scenery(road[i], end: true) != Scenery(road[(i + 1) % road.Count], end: false))
                    broken.Add($"{(int)entry.tier}-{entry.levelID}:{(i + 1) % road.Count}");
        }
        // Where the road begins again there may be a gap, which the streamer bridges. An alley also has an entrance of its own.
        Assert.Equal(["1-11:0", "1-12:0", "1-17:0", "1-21:0", "1-22:0", "1-27:0", "1-31:0", "1-32:0", "1-37:0", "2-10:0"], broken);

        // Reads the scenery from the piece's name. A piece called AToB2 begins in "a" and ends in
        // "b", while a name without "To" has one part, which serves for both ends.
        static string Scenery(Road.eID piece, bool end)
        {
            string[] sides = $"{piece}".Split("To");
            string side = sides[end ? ^1 : 0].ToLowerInvariant();
            // Stops at the first character that is not a letter, so numbered variants of a scenery
            // count as the same.
            return new string([.. side.TakeWhile(char.IsLetter)]);
        }
    }

    [Fact]
    public void Roads_have_the_length_of_their_stage()
    {
        // Counts pieces of road, not metres.
        int Length(eTier chapter, int stage) => MissionSystem.GetLevel(chapter, stage)!.FixRoadList.Count;
        Assert.Equal((3, 54, 30, 14), (Length(tier1, 9), Length(tier1, 10), Length(tier1, 11), Length(tier1, 40)));
        Assert.Equal((67, 13, 43), (Length(tier2, 1), Length(tier2, 8), Length(tier2, 19)));
        Assert.Equal((30, 48, 57), (Length(tier3, 1), Length(tier3, 10), Length(tier3, 19)));
        Assert.Equal((50, 17, 60), (Length(tier4, 1), Length(tier4, 11), Length(tier4, 19)));
        // Compares the lists piece by piece, so the two stages must share the whole road and not
        // just its length.
        Assert.Equal(MissionSystem.GetLevel(tier3, 19)!.FixRoadList, MissionSystem.GetLevel(tier4, 18)!.FixRoadList);
    }

    [Fact]
    public void Menus_find_the_way_into_a_mode()
    {
        Assert.Equal([10001, 20001, 30003, 40001],
            new[] { eLevelMode.challenge, eLevelMode.endurance, eLevelMode.explore, eLevelMode.turret }
            .Select(mode => MissionSystem.GetFirstUnlockedGameMode(mode)!.levelID));
        // The catalogue offers nothing for this mode, and the answer is null rather than an
        // exception.
        Assert.Null(MissionSystem.GetFirstUnlockedGameMode(eLevelMode.pvp));
        Assert.False(MissionSystem.IsGameModeEnabled(eLevelMode.endurance));
        Assert.Equal((10001, 20001, null),
            (MissionSystem.GetRequiredLevel(tier1, 15)?.levelID, MissionSystem.GetRequiredLevel(tier1, 9)?.levelID,
            MissionSystem.GetRequiredLevel(tier1, 1)?.levelID));

        // The same mode was not enabled for the new player above. With stage 10 reached, its first
        // entry opens.
        User.ActualMissionLevel[tier1] = 10;
        Assert.Equal(20001, MissionSystem.GetUnlockedGameMode(eLevelMode.endurance)?.levelID);

        // The entry before is sought within the mode, in catalogue order, so 20003 follows 20005
        // and the first challenge has none. Stages run on across chapters: before the first of
        // chapter 2 comes stage 40.
        int? Before(eTier tier, int id) => MissionSystem.GetPreviousGameMode(MissionSystem.GetLevel(tier, id)!)?.levelID;
        Assert.Equal((10001, null, 20005, 40),
            (Before(gm_challenge, 10002), Before(gm_challenge, 10001), Before(gm_endurance, 20003), Before(tier2, 1)));
        Assert.Equal((40, 18, 20), (MissionSystem.GetLevelCountInTier(tier1), MissionSystem.GetLevelCountInTier(gm_challenge),
            MissionSystem.GetMaxMissionLevel(tier2)!.levelID));
    }

    [Theory]
    [InlineData(tier1, 7, eNewFeatureOnLevel.beast_mode)]
    [InlineData(tier1, 9, eNewFeatureOnLevel.road_tunnel)] // and a Dozuz Uvideriv
    [InlineData(tier1, 15, eNewFeatureOnLevel.gamemode_challenge)]
    [InlineData(tier2, 1, eNewFeatureOnLevel.zombie_striker)]
    [InlineData(tier1, 4, eNewFeatureOnLevel.weapon_rifle)]
    [InlineData(tier1, 2, eNewFeatureOnLevel.none)]
    public void A_stage_names_what_it_shows_first(eTier chapter, int stage, eNewFeatureOnLevel feature) =>
        Assert.Equal(feature, MissionSystem.GetLevel(chapter, stage)!.newFeature);

    [Fact]
    public void Menus_find_where_something_can_be_won()
    {
        // A new player has no challenge open yet, so even a reward that exists is not found.
        Assert.Empty(MissionSystem.GetAllChallengeLevelByReward([eItemID.bounty_skull_1]));
        User.ActualMissionLevel[tier1] = 18;
        Assert.Equal([10001, 10002, 10003, 10004, 10005, 10006],
            MissionSystem.GetAllChallengeLevelByReward([eItemID.gold, eItemID.bounty_skull_1]).Select(entry => entry.levelID));
        // Gold by itself finds nothing, so the six hits above came from the skull: an entry needs
        // to give just one of the items asked for.
        Assert.Empty(MissionSystem.GetAllChallengeLevelByReward([eItemID.gold]));
        Assert.Equal(6, MissionSystem.GetAllChallengeLevelByReward([eItemID.coin]).Count);

        User.ActualMissionLevel[tier1] = 26;
        GameDatas.LoadMysteryBoxDatas();
        // Box 4 is made to hold nothing but box 6, and box 6 nothing but gold. Gold can then be
        // found in box 4 only by following the box inside it.
        var (box, inner) = (GameDatas.GetMysteryBoxData(4)!, GameDatas.GetMysteryBoxData(6)!);
        box.Items.Clear();
        box.Items.Add(new DMysteryItem(new DItem(eItemID.mysteryBox, 6), 1, 1, 0));
        inner.Items.Clear();
        inner.Items.Add(new DMysteryItem(new DItem(eItemID.gold, 0), 5, 1, 0));
        // The search for a single level answers with an id, and with -1 when no explore level
        // gives the item.
        Assert.Equal((30005, -1), (MissionSystem.GetExploreLevelByReward(eItemID.gold),
            MissionSystem.GetExploreLevelByReward(eItemID.vehicle)));
        Assert.Equal([30003, 30005], MissionSystem.GetAllExploreLevelByReward([eItemID.gold]).Select(place => place.levelID));

        // Both bags hold coins, so the second item decides: a weapon counts as unlocking
        // something, a weapon token does not.
        Assert.True(MissionSystem.HasUnlockContentInReward(Bag((eItemID.coin, 0, 1), (eItemID.weapon, 0, 1))));
        Assert.False(MissionSystem.HasUnlockContentInReward(Bag((eItemID.coin, 0, 1), (eItemID.token_weapon_bronze, 0, 1))));
    }
}
