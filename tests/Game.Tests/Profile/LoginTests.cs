/*
 * Tests what replies from the game server do to the profile, without running a server: made-up
 * replies are handed straight to the User methods that handle them. LogIn, from the base fixture,
 * covers login replies with balance tables, league rewards and messages; the tests for news and
 * for the server's copy of the profile call their handlers directly. A Restart in between shows
 * whether something was stored or just held in memory. Bad parts of a reply must be skipped
 * without losing what was there before.
 */
using System.Text.Json.Nodes;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>What the game server may answer, and what the profile makes of it.</summary>
public sealed class LoginTests : ProfileFixture
{
    /// <summary>The valid values of a malformed reply still apply, and the login completes.</summary>
    [Theory]
    [InlineData("""{}""", "")]
    [InlineData("""[1]""", "")]
    [InlineData("""{"bal":"x"}""", "$.bal ")]
    [InlineData("""{"bal":{"id":"99999999999","vhcData":7,"generalData":{"a":1}}}""", "$.bal.id ")]
    [InlineData("""{"r":[5,{"levelID":"x","leagueID":1,"position":1},{"levelID":1}],"tl":{"levelID":1}}""", "$.r[0]")]
    [InlineData("""{"at":"soon","wn":1e300,"ne":[]}""", "$.at ")]
    [InlineData("""
        {"bal":{"vhcData":"1#2","wpData":"||","bData":"5#x","mysData":"#","vipData":"no table","qData":"1#1","drData":"?","bbData":"1"}}
        """, "1. ERROR IN VEHICLE BALANCE!! musclecar")]
    public void A_strange_reply_locks_nobody_out(string data, string complaint)
    {
        // No login here, so the strange reply is the first one that this start of the game gets.
        Restart(login: null);
        LogIn(data);
        Assert.True(ServerCommunication.Instance is { IsLoggedIn: true, IsGameplayEnabled: true } && User.IsloggedIn);
        Assert.NotNull(User.Energy_Story);
        Assert.Contains(Lines, line => line.StartsWith(complaint));
        // A profile that came through the reply must still be able to save: 3 gold are set, stored
        // and found after another restart.
        User.Params[eItemID.gold] = 3;
        User.OnParamChanged();
        Restart(login: null);
        Assert.Equal(3, User.Params[eItemID.gold]);
    }

    [Fact]
    public void A_table_that_cannot_be_read_leaves_the_one_before()
    {
        const string Good = "2#1#0#500#0#0#0#60#1|2#F1_1#10#1#0#0#26#0";
        LogIn($$$"""{"bal":{"vhcData":"{{{Good}}}","id":41}}""");
        // The unreadable table is turned down as a whole: text and version stay those of the first
        // reply, and so does the fuel value of 26 from its F1_1 entry.
        LogIn("""{"bal":{"vhcData":"rubbish"}}""");
        Assert.Equal((Good, 41), (VehicleDatas.balanceString, User.LastBalanceVersion));
        Assert.Equal(26, VehicleDatas.GetVehicleDatas(eVehicle.musclecar)!.GetMaxFuelUpgradeValue());
        Assert.DoesNotContain(Lines, line => line.StartsWith("2. "));
    }

    /// <summary>
    /// Each case spoils one thing in a good F1_1 entry: -26 or 0 in place of 26, -10 in place of
    /// 10, or F0 in place of F1.
    /// </summary>
    [Theory]
    [InlineData("2#F1_1#10#1#0#0#-26#0")]
    [InlineData("2#F1_1#10#1#0#0#0#0")]
    [InlineData("2#F1_1#-10#1#0#0#26#0")]
    [InlineData("2#F0_1#10#1#0#0#26#0")]
    public void A_table_of_nonsense_costs_no_upgrade(string upgrade)
    {
        // This table has two fuel upgrades, with 26 and 30, and the player is put at level 2. The
        // spoilt table has a single one, so taking it over would leave level 2 without its entry.
        LogIn("""{"bal":{"vhcData":"2#1#0#500#0#0#0#60#1|2#F1_1#10#1#0#0#26#0;2#F1_2#10#1#0#0#30#0"}}""");
        User.GetVehicleSaveData(eVehicle.musclecar).fuelLevel = 2;
        LogIn($$$"""{"bal":{"vhcData":"2#1#0#500#0#0#0#60#1|{{{upgrade}}}"}}""");
        Assert.Equal((2, 30), (User.GetVehicleSaveData(eVehicle.musclecar).fuelLevel,
            VehicleDatas.GetVehicleDatas(eVehicle.musclecar)!.GetMaxFuelUpgradeValue()));
    }

    [Fact]
    public void Leagues_and_their_rewards_are_taken()
    {
        // The first entry, at position 0 with a newLeagueID, counts as qualified; the second, at
        // position 4 without one, doesn't. The third lacks both leagueID and position and is
        // dropped.
        const string Rewards =
            """[{"levelID":1,"leagueID":2,"position":0,"newLeagueID":3},{"levelID":2,"leagueID":2,"position":4},{"levelID":3}]""";
        LogIn($$"""{"n":"Ann","r":{{Rewards}}}""");
        // A later login without rewards must not wipe the ones already held.
        LogIn("""{"r":[]}""");
        Assert.Equal("Ann", User.Name);
        Assert.Equal([(1, true), (2, false)], User.EnduranceRewards.Select(reward => (reward.LevelID, reward.qualified)));
    }

    [Fact]
    public void Messages_are_kept_until_newer_ones_come()
    {
        // The texts hold bars, quotes and backslashes to see that they survive being stored. The
        // entry without an id is dropped, while the one with the unreadable date stays, which
        // leaves 2.
        User.OnNewsRequestSuccess(new ResponseMsg(7, JsonNode.Parse("""
            [{"id":12,"title":"A | B","message":"\\ \" |","date":"2020-05-01 10:00:00"},
            {"id":9,"title":"old","message":"","date":"?"},{"title":"no number"}]
            """), 0, 0));
        User.OnWhatsNewRequestSuccess(new ResponseMsg(7, JsonNode.Parse("""{"id":3,"title":"New","message":"Text"}"""), 0, 0));
        User.OnAttentionRequestCompleted(new ResponseMsg(7, JsonNode.Parse("""{"id":5,"title":"Look","message":"Out"}"""), 0, 0));
        Restart();
        Assert.Equal((12, 2), (User.GetLastNewsID(), User.News.Count));
        Assert.Equal(new Article(12, "A | B", "\\ \" |", new DateTime(2020, 5, 1, 10, 0, 0).Ticks), User.News[0]);
        Assert.Equal((3, "New", 5, "Out"), (User.WhatsNewID, User.WhatsNewTitle, User.AttentionID, User.AttentionMessage));
        // An answer of -1 withdraws the attention message and empties its text.
        LogIn("""{"at":-1}""");
        Assert.Equal((-1, ""), (User.AttentionID, User.AttentionMessage));
    }

    [Fact]
    public void The_servers_copy_is_offered_only_when_it_differs()
    {
        // The frame writes any pending save, so that Stored is not behind the profile in memory.
        GameLoop.Frame(0);
        var same = new JsonObject { ["sd"] = Stored.ToJsonString() };
        User.OnGetFBUser(new ResponseMsg(7, same, 0, 0));
        Assert.Null(GUI_2D.Instance!.Get<GUI_FBLoggedIn>());
        User.OnGetFBUser(new ResponseMsg(7, JsonNode.Parse("""{"sd":"{\"C\":\"5\"}"}"""), 0, 0));
        Assert.NotNull(GUI_2D.Instance!.Get<GUI_FBLoggedIn>());
    }

    [Fact]
    public void A_chosen_copy_replaces_the_profile()
    {
        User.LastSaveDataVersion = 5;
        // The version ends one above the higher of both sides: the profile's 5 and the server's 2
        // make 6, and later 6 and 7 make 8.
        User.OnUserSaveDataUpdated(new ResponseMsg(7, JsonNode.Parse("""{"sdv":2}"""), 0, 0));
        Assert.Equal(6, User.LastSaveDataVersion);
        // What the old profile has done must win nothing in the new one.
        var later = MissionSystem.GetLevel(eTier.tier1, 5)!;
        (User.ActualMissionLevel[eTier.tier1], later.missionParams[0]) = (5, 1e6f);
        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (eTier.tier1, 4);
        // The ml2 of 0 is below the lowest mission level and comes out as 1.
        User.OnUserSaveDataUpdated(new ResponseMsg(7, JsonNode.Parse("""{"sdv":7,"sd":"{\"C\":\"5\",\"ml2\":\"0\"}"}"""), 0, 0));
        Assert.Equal((8, 5, 1, true),
            (User.LastSaveDataVersion, User.Params[eItemID.coin], User.ActualMissionLevel[eTier.tier2], User.NeedToSaveUserEnabled));
        Assert.Equal((0, false), (later.missionParams[0], MissionSystem.needToHandleLevelUp));
        // A copy that isn't JSON leaves the profile as it is, so the 5 coins stay.
        User.OnUserSaveDataUpdated(new ResponseMsg(7, JsonNode.Parse("""{"sd":"broken"}"""), 0, 0));
        Assert.Equal(5, User.Params[eItemID.coin]);
    }

    [Fact]
    public void A_chosen_copy_brings_its_vip_level_without_a_celebration()
    {
        VIPSystem.balanceString = BalanceTexts.Read("vipSystem");
        VIPSystem.LoadVipSystemDatas();
        User.VIPPoints = VIPSystem.GetVIPLevelInfo(3)!.pointRequirement;
        // The copy is taken at level 3 and the points then go back to 0, so MergeData has to raise
        // the level again. The handler is set just for that step and fails the test if the rise is
        // reported as a level-up.
        string copy = User.GetSaveDataStr();
        VIPSystem.Instance.SetPoints(0);
        VIPSystem.OnLevelUp = _ => Assert.Fail("an old level is no news");
        User.MergeData(copy);
        VIPSystem.OnLevelUp = null;
        Assert.Equal(3, VIPSystem.Instance.Level);
        // The limit of the story energy depends on the VIP level, so it has to follow the copied
        // one.
        Assert.Equal(GameDatas.ENERGY_STORY_MAX + VIPSystem.Instance.ExtraMaxEnergyStory, User.Energy_Story!.MaxEnergy);
    }
}
