/*
 * Checks how PvPManager reads its tournament table, follows the server's clock and fetches player
 * counts. The table is one text of three sections parted by a vertical bar: tournaments, ranks and
 * prizes. The online tests log in first and then run frames, because replies arrive while the game
 * loop turns.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class ArenaTests : OnlineFixture
{
    private const string Tournaments =
        "1#WEEK#One.\\nTwo.#2#2#0#1#0#x#0#1#0#0#0#1#0#0#250#60#1#2030-05-10#2030-05-20 18:00;" +
        "2#NOBODY##1#0#0#1#0#0#0#0#0#0#0#0#0#0#0#0#1#2030-05-10#2030-05-20;";
    /// <summary>
    /// The last two rows name an unknown tournament and break off early. Both are passed over,
    /// whereas a short tournament row makes the whole table fail.
    /// </summary>
    private const string Ranges = "1#1#1#0#100#1#4#1#0#50;1#1#2#650#110#1#5#-1#0#0;9#1#1#0#1#1#1#1#1#1;1#2;";
    /// <summary>
    /// The ranks are out of order on purpose: the prizes must come back as 99, 20, 10.
    /// </summary>
    private const string Prizes = "1#3#1#0#10;1#1#1#0#99;1#2#1#0#20";

    /// <summary>
    /// The word none stands for a null list. An empty list adds nothing, so a refused table gives
    /// just False.
    /// </summary>
    private static string Load(string table)
    {
        PvPManager.balanceString = table;
        bool isRead = PvPManager.LoadPVPTournaments();
        string ids = PvPManager.tournaments is { } read ? string.Join(' ', read.Select(tournament => tournament.ID)) : "none";
        return $"{isRead} {ids}".Trim();
    }

    [Fact]
    public void Tournaments_are_read_with_their_ranks_and_prizes()
    {
        Assert.Equal("True none", Load("|"));
        // Tournament 2 has no ranks or prizes of its own and is left out.
        Assert.Equal("True 1", Load($"{Tournaments}|{Ranges}|{Prizes}"));
        var week = PvPManager.GetTournamentData(1)!;
        Assert.Equal(("One.\nTwo.", 60, 1), (week.Description, week.BigPrize, week.Energy));
        Assert.Equal([(eTier)2], week.Tiers);
        Assert.Equal(
            [Mission_PVP.eType.KillZombies, Mission_PVP.eType.Distance, Mission_PVP.eType.StayLeftLongest],
            week.Missions.Select(duel => duel.type));
        Assert.Equal(new DateTime(2030, 5, 20, 18, 0, 0), week.EndTime);
        Assert.Equal([(4, 0), (5, 650)], week.Ranges.Select(range => (range.PatternLevel, range.ScoreLimit)));
        Assert.Equal([99, 20, 10], week.Rewards.Select(prize => prize.Reward.GetFirstItem().Amount));

        // Without a readable table there is no arena, rather than one with finished tournaments.
        Assert.Equal("False", Load($"{Tournaments}3#SHORT|{Ranges}|{Prizes}"));
        Assert.Equal("False", Load($"{Tournaments.Replace("2030-05-10", "soon")}|{Ranges}|{Prizes}"));
    }

    /// <summary>
    /// The server's time stands still here, so the 90 seconds must come from the game's clock on
    /// top of the difference learned from the reply. Hours 3, 12 and 23 would expose a twelve-hour
    /// reading, which turns 23 into 11.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 5)]
    [InlineData(12, 0, 0)]
    [InlineData(23, 59, 59)]
    public void The_servers_clock_is_followed_at_every_hour(int hour, int minute, int second)
    {
        var serverTime = new DateTime(2061, 2, 1, hour, minute, second);
        Assert.Equal(Clock.Now, PvPManager.GetServerTime());

        var server = new Server.GameServer("", PlatformData.ServerTag, new Dictionary<string, string>(), () => serverTime);
        ServerLink.LocalServer = server.Answer;
        ServerCommunication.Instance.Login();
        for (int i = 0; i < 5; i++) GameLoop.Frame(0);
        PvPManager.UpdateServerTime();
        GameLoop.Frame(0);
        Clock.SetDate(Clock.Now.AddSeconds(90));
        Assert.Equal(serverTime.AddSeconds(90), PvPManager.GetServerTime(), TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void Player_counts_reach_their_ranks()
    {
        // Server and game get the same table, so the counts in the reply find their ranks. The 240
        // is the sum over both.
        NewServer(("pvpData", $"{Tournaments}|{Ranges}|{Prizes}"));
        Load($"{Tournaments}|{Ranges}|{Prizes}");
        ServerCommunication.Instance.Login();
        for (int i = 0; i < 5; i++) GameLoop.Frame(0.01f);
        PvPManager.GetPlayerCounts();
        GameLoop.Frame(0.01f);
        Assert.Equal(240, PvPManager.GetTournamentData(1)!.Ranges.Sum(range => range.UserCount));
    }
}
