/*
 * Runs a GameServer against the requests a client sends and checks the JSON it answers. NewServer
 * installs a server over accounts.json in the test's folder, so calling it again acts as a restart
 * on the same accounts. LogIn posts straight to ServerLink and sets User.ID, under which the
 * requests that Ask sends through ServerCommunication then go out. The server reads its time from
 * Clock, so setting the date moves its days on.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

/// <summary>The game server as its clients see it.</summary>
public sealed class GameServerTests : OnlineFixture
{
    private const string Arena =
        "1#WEEK##1#0#0#1#1#1#1#1#1#1#1#1#1#0#0#0#1#2030-05-10#2030-05-20|1#1#1#0#100#1#1#0#0#0;1#2#1#500#110#1#2#0#0#0|1#1#1#0#10";

    /// <summary>
    /// Logs in as the given account and returns the reply's data; -1 asks for a new account, whose
    /// ID the reply brings. User.ID has to be set here because later Ask calls are sent for it.
    /// </summary>
    private static JsonObject LogIn(int id)
    {
        // Posted directly, because the client's login would change the profile.
        var fields = new Dictionary<string, string> { ["cmd"] = "1004", ["userID"] = id.ToString(), ["aID"] = "3" };
        ServerCommunication.AddTag(fields);
        byte[] form = System.Text.Encoding.ASCII.GetBytes(string.Join('&', fields.Select(f => $"{f.Key}={Uri.EscapeDataString(f.Value)}")));
        var reply = JsonNode.Parse(Util.DecompressBytes(ServerLink.Post(form).Result))!.AsObject();
        User.ID = (int)reply["userID"]!;
        return reply["data"]!.AsObject();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_same_exchange_works_in_this_process_and_over_a_socket(bool overSocket)
    {
        var server = NewServer(("vhcData", "1#F0#22;"), ("pvpData", Arena));
        using var host = overSocket ? new LoopbackHost(server) : null;
        if (host != null)
        {
            // NewServer has just installed the in-process answer, so it has to be cleared for the
            // posts to travel over the socket.
            Settings.Set(ServerLink.AddressSetting, host.Address);
            ServerLink.LocalServer = null;
        }

        Assert.Equal("1#F0#22;", LogIn(-1)["bal"]!["vhcData"]!.ToString());
        Assert.Equal(1, User.ID);
        Assert.Equal(1, Ask(("cmd", "1013"))!.userID);
        // Day, month, two-digit year and time come without leading zeros, here 14 characters for
        // Noon; what follows them is not compared.
        Assert.Equal("14/5/30 12:0:0", Ask(("cmd", "1015"))!.data!.ToString()[..14]);
        Ask(("cmd", "1005"), ("un", "Ann <b> ü"), ("ua", "7"));
        Ask(("cmd", "1002"), ("level", "20001"), ("score", "4321.5"));
        var group = Ask(("cmd", "1003"), ("level", "20001"))!.data!;
        Assert.Equal(15, group["sc"]!.AsArray().Count);
        var me = Assert.Single(group["sc"]!.AsArray(), row => (int)row!["i"]! == 1)!;
        Assert.Equal((4321.5f, "Ann <b> ü", 7), ((float)me["s"]!, me["n"]!.ToString(), (int)me["a"]!));
        // The points are added to a score that starts at 0, which gives 150; the next call would
        // lead to 150 - 400 = -250 and stops at 0.
        Assert.Equal(150, (int)Ask(("cmd", "1016"), ("leaderboardID", "1"), ("missionID", "1"), ("score", "80"),
            ("lbScoreAdd", "150"))!.data!["lbScore"]!);
        Assert.Equal(0, (int)Ask(("cmd", "1016"), ("leaderboardID", "1"), ("missionID", "1"), ("score", "2"),
            ("lbScoreAdd", "-400"))!.data!["lbScore"]!);
        Assert.True((float)Ask(("cmd", "1014"), ("leaderboardID", "1"), ("missionID", "1"))!.data!["hard"]!["missionScore"]! > 0);
        Assert.Equal(241, (int)Ask(("cmd", "1021"), ("leaderboardID", "1"), ("count", "10"))!.data!["me"]![0]!["cnt"]!);
        Assert.Null(Ask(("cmd", "4711")));
        Assert.False(ServerCommunication.Instance.HasError);
    }

    [Fact]
    public void An_account_outlives_the_server_and_even_its_file()
    {
        NewServer();
        LogIn(-1);
        Ask(("cmd", "1005"), ("un", "Ann"));
        LogIn(-1);
        Assert.Equal(2, User.ID);

        NewServer();
        Assert.Equal("Ann", LogIn(1)["n"]!.ToString());
        Assert.Equal(1, User.ID);

        Ask(("cmd", "1016"), ("leaderboardID", "1"), ("missionID", "1"), ("score", "80"), ("lbScoreAdd", "3000"));
        // A second save, so that the copy kept from before it already holds the 3000 points.
        Ask(("cmd", "1005"), ("un", "Ann"), ("ua", "7"));
        File.WriteAllText(Path.Combine(Folder, "accounts.json"), "[{\"Id\":1,\"Na");
        NewServer();
        Assert.Equal("Ann", LogIn(1)["n"]!.ToString());
        Assert.Equal(3020, (int)Ask(("cmd", "1016"), ("leaderboardID", "1"), ("missionID", "1"), ("score", "80"),
            ("lbScoreAdd", "20"))!.data!["lbScore"]!);

        // Now the copy is ruined as well. The login still succeeds under ID 1, but the name is
        // gone, and the unreadable files are kept under a name with .damaged- in it.
        foreach (string file in Directory.GetFiles(Folder)) File.WriteAllText(file, "damaged");
        NewServer();
        Assert.Null(LogIn(1)["n"]);
        Assert.Equal(1, User.ID);
        Assert.Equal(3, Directory.GetFiles(Folder, "*.damaged-*").Length);
    }

    [Theory]
    [InlineData(true, 2)]
    // The first versions wrote no checksum. What is beyond all bounds counts as the highest there is.
    [InlineData(false, 5)]
    public void A_flipped_bit_in_the_accounts_keeps_nobody_out(bool hasSum, int league)
    {
        string path = Path.Combine(Folder, "accounts.json");
        NewServer();
        LogIn(-1);
        Ask(("cmd", "1002"), ("level", "20001"), ("score", "1000000"));
        Clock.SetDate(Noon.AddDays(1));
        LogIn(1);
        // Once more, so that the copy before this save has the league too.
        Ask(("cmd", "1005"), ("un", "Ann"));
        var stored = JsonNode.Parse(File.ReadAllText(path))!;
        // Flipping the bit worth 4 turns league 2 into 6. With its sum the file no longer matches
        // and the copy supplies 2; the bare array, which has no sum, is taken as it is and 6 is
        // lowered to 5.
        var accounts = hasSum ? stored : stored["accounts"]!.DeepClone();
        (hasSum ? accounts["accounts"]! : accounts)[0]!["leagues"]!["20001"]![0] = 2 ^ 4;
        File.WriteAllText(path, accounts.ToJsonString());

        for (int start = 0; start < 2; start++)
        {
            NewServer();
            Assert.Equal(league, (int)LogIn(1)["tl"]![0]!["leagueID"]!);
        }
        Assert.False(ServerCommunication.Instance.HasError);
    }

    [Fact]
    public void Midnight_ends_the_league_and_each_place_is_told_until_it_is_paid()
    {
        NewServer();
        LogIn(-1);
        Ask(("cmd", "1002"), ("level", "20001"), ("score", "1000000"));
        // A score of 1 ends at position 14, the last of 15 counted from 0, so this league does not
        // rise.
        Ask(("cmd", "1002"), ("level", "20003"), ("score", "1"));
        // Neither a clock set back nor its return to the same day ends a league.
        Clock.SetDate(Noon.AddDays(-1));
        Assert.Null(LogIn(1)["r"]);
        Clock.SetDate(Noon);
        Assert.Null(LogIn(1)["r"]);

        Clock.SetDate(Noon.AddDays(3));
        var data = LogIn(1);
        Assert.Equal("1", data["rs"]!.ToString());
        Assert.Equal(["1: 20001 in 1: 0, then 2", "2: 20003 in 1: 14, then 1"], Places(data));
        Assert.Equal(2, (int)data["tl"]![0]!["leagueID"]!);
        var group = Ask(("cmd", "1003"), ("level", "20001"))!.data!;
        Assert.Equal((2, 14), ((int)group["lg"]!, group["sc"]!.AsArray().Count));

        // Both results survive the restart, and each 1006 takes away only the one named by rp.
        NewServer();
        Assert.Equal(["2: 20003 in 1: 14, then 1"], Places(Ask(("cmd", "1006"), ("rp", "1"))!.data!));
        Ask(("cmd", "1006"), ("rp", "2"));
        data = LogIn(1);
        Assert.Null(data["r"]);
        Assert.Null(data["rs"]);

        static IEnumerable<string> Places(JsonNode data) =>
            data["r"]!.AsArray().Select(r => $"{r!["id"]}: {r["levelID"]} in {r["leagueID"]}: {r["position"]}, then {r["newLeagueID"]}");
    }

    [Fact]
    public void A_stored_game_is_given_back_to_its_own_account_only()
    {
        NewServer();
        LogIn(-1);
        Ask(("cmd", "1008"), ("fbID", "ann"), ("md", "1"), ("usd", "{\"gold\":5}"), ("sdv", "3"));
        Assert.Equal("{\"gold\":5}", Ask(("cmd", "1010"), ("fbID", "ann"))!.data!["sd"]!.ToString());

        LogIn(-1);
        Assert.Null(Ask(("cmd", "1010"), ("fbID", "ann"))!.data!["sd"]);
        Assert.Null(Ask(("cmd", "1008"), ("fbID", "ann"), ("md", "0"), ("usd", "{}"), ("sdv", "1"))!.data!["sd"]);
        // Back to the first account without a login. With md 0 its stored game comes back with
        // version 3, so neither the {} nor the 9 has replaced it.
        User.ID = 1;
        var own = Ask(("cmd", "1008"), ("fbID", "ann"), ("md", "0"), ("usd", "{}"), ("sdv", "9"))!.data!;
        Assert.Equal(("{\"gold\":5}", 3), (own["sd"]!.ToString(), (int)own["sdv"]!));
    }

    [Fact]
    public void Strangers_are_turned_away()
    {
        NewServer();
        LogIn(-1);
        // User.ID from the login must stay set, or the client would send nothing and the tag would
        // not be tested.
        ServerLink.LocalServer = new GameServer("", "some other game's tag", new Dictionary<string, string>()).Answer;
        Assert.Null(Ask(("cmd", "1013")));
        Assert.True(ServerCommunication.Instance.HasError);
    }
}
