/*
 * Checks what the game reports to the back office when it pauses, and how it takes a reward
 * granted at login. The constructor puts a local back office in place that records reports;
 * LogInTo replaces it with one that gives a fixed reply.
 */
using System.Text;
using System.Text.Json.Nodes;
using Sorvik.Engine;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

public sealed class BackOfficeTests : ProfileFixture
{
    private readonly List<(int Command, Dictionary<string, object> Fields)> reports = [];

    public BackOfficeTests() =>
        ServerLink.LocalBackOffice = new BackOffice(PlatformData.ServerTag, (command, fields) => reports.Add((command, fields))).Answer;

    /// <summary>
    /// The link is static and would otherwise stay in place for later tests.
    /// </summary>
    public override void Dispose()
    {
        ServerLink.LocalBackOffice = null;
        base.Dispose();
    }

    [Fact]
    public void A_pause_reports_progress_each_time_and_each_spending_once()
    {
        (User.ActualMissionLevel[eTier.tier1], User.ActualMissionLevel[eTier.gm_challenge]) = (5, 3);
        User.Params[eItemID.coin] = User.Params[eItemID.gold] = 500;
        ItemRequirement.Init(100, 5).PayRequirement("a & b");
        CGame.Instance!.OnAppPause(true);
        CGame.Instance.OnAppPause(true);

        // Command 4 carries the spendings and is missing from the second pause, since they were
        // already sent. Command 5 comes once for each of the two tiers set above, and the coins
        // read 500 - 100 = 400.
        Assert.Equal([1, 5, 5, 4, 1, 5, 5], reports.Select(report => report.Command));
        Assert.Equal(("400", "102", "3"), (reports[0].Fields["coin"], reports[2].Fields["tierID"], reports[2].Fields["level"]));
        var bulk = JsonNode.Parse((string)reports[3].Fields["bulk"])!;
        Assert.Equal("2", (string?)bulk["count"]);
        Assert.Equal(("1", "5", "a & b", "2030-05-14 12:00:00"),
            ((string?)bulk["1"]!["currency"], (string?)bulk["1"]!["currencyAmount"], (string?)bulk["1"]!["item"],
                (string?)bulk["1"]!["date"]));
    }

    /// <summary>
    /// The first login leaves 7 gold. A reply that fails in any entry must keep that 7, even if its
    /// first entry with 50 is good; an empty reply keeps it without failing.
    /// </summary>
    [Theory]
    [InlineData("""{"managed":[{"currencyID":"1","amount":"50"}]}""", 50, false)]
    [InlineData("""{}""", 7, false)]
    [InlineData("""{"managed":[{"currencyID":"1","amount":"50"},{"currencyID":"0","amount":3}]}""", 7, true)]
    [InlineData("""{"errorCode":2,"managed":[{"currencyID":"1","amount":"50"}]}""", 7, true)]
    public void A_granted_reward_is_taken_whole_or_not_at_all(string reply, int gold, bool fails)
    {
        LogInTo("""{"managed":[{"currencyID":"1","amount":"7"}]}""");
        Lines.Clear();
        LogInTo(reply);
        Assert.Equal((gold, fails), (Assert.Single(AdminTool.Instance.GetManagedReward()!.Items).Value, Lines.Contains("LOGIN FAILED")));
        // The reward is empty at once, with no frame run in between.
        AdminTool.Instance.Send_ConsumeManagedReward();
        Assert.Empty(AdminTool.Instance.GetManagedReward()!.Items);
    }

    /// <summary>
    /// Replies are compressed text, and the login needs a few frames to receive them.
    /// </summary>
    private static void LogInTo(string reply)
    {
        ServerLink.LocalBackOffice = _ => Encoding.ASCII.GetBytes(Util.CompressString(reply));
        AdminTool.Instance.Send_Login();
        for (int i = 0; i < 3; i++) GameLoop.Frame(0.02f);
    }
}
