/*
 * Checks ServerCommunication from both ends: which form it posts, and what a hand-written reply
 * makes of its callbacks, HasError, the server time and User. ServerSays installs the reply and
 * collects the posted forms in sent. A request is posted when it starts, but its reply is handled
 * in a later GameLoop.Frame, so a test has to run a frame, directly or through Ask, before it
 * looks for the outcome.
 */
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The client's side of the protocol, against replies written by hand.</summary>
public sealed class ServerCommunicationTests : OnlineFixture
{
    private string sent = "";

    /// <summary>
    /// Runs after the fixture has started the client. Without the ID of an account no request would
    /// be sent.
    /// </summary>
    public ServerCommunicationTests() => User.ID = 5;

    /// <summary>
    /// An empty text stands for an empty body, not for a compressed nothing; other texts are
    /// compressed, as the client expects.
    /// </summary>
    private void ServerSays(string reply) => ServerSays(reply == "" ? [] : Util.CompressBytes(Encoding.UTF8.GetBytes(reply)));

    /// <summary>
    /// The same bytes answer each post until the next call, including reports that the client sends
    /// by itself.
    /// </summary>
    private void ServerSays(byte[] body) => ServerLink.LocalServer = form =>
    {
        sent += Encoding.ASCII.GetString(form) + "\n";
        return body;
    };

    [Fact]
    public void A_request_carries_its_fields_in_order_and_is_answered_in_a_later_frame()
    {
        ServerSays("""{"userID":"5","errorCode":0,"stime":60,"data":{"a":1}}""");
        ResponseMsg? reply = null;
        ServerCommunication.Instance.AddParams("cmd", "1005");
        // The value given here is replaced by User.ID, while its place in the order is kept.
        ServerCommunication.Instance.AddParams("userID", "?");
        ServerCommunication.Instance.AddParams("un", "Ann & Bo=1");
        ServerCommunication.Instance.StartGameRequest(message => reply = message, null);

        Assert.Matches("^cmd=1005&userID=5&un=Ann\\+%26\\+Bo%3D1&cv=6&p1=19&p2=[^&]+&p3=[0-9a-f]{32}\n$", sent);
        Assert.Null(reply);
        GameLoop.Frame(0.01f);
        Assert.Equal((5, "1"), (reply!.userID, reply.data!["a"]!.ToString()));
        // stime counts seconds from the start of 1970, so 60 is one minute past midnight.
        Assert.Equal(new DateTime(1970, 1, 1, 0, 1, 0), ServerCommunication.Instance.GetServerTime(), TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// Columns are the reply, whether the success callback runs, the text for the failure callback,
    /// and HasError. A missing errorCode counts as 0, and a bad stime spoils nothing. sVersion 7 is
    /// above the cv=6 that the client sends and ends as code 10000.
    /// </summary>
    [Theory]
    [InlineData("", false, "", false)]
    [InlineData("""{"userID":5,"errorCode":0}""", true, "", false)]
    [InlineData("""{"errorCode":0}""", false, "", false)]
    [InlineData("""{"userID":5,"errorCode":3}""", false, "error code: 3", true)]
    [InlineData("""{"userID":5,"errorCode":-1}""", false, "", true)]
    [InlineData("""{"userID":5,"sVersion":7}""", false, "error code: 10000", true)]
    [InlineData("""[1,2]""", false, "", true)]
    [InlineData("""<html>""", false, "", true)]
    [InlineData("""{"userID":5,"stime":"late","errorCode":0}""", true, "", false)]
    [InlineData("""{"userID":5,"stime":99999999999999999999}""", true, "", false)]
    [InlineData("""{"userID":"Ann"}""", false, "the reply's userID is no whole number", true)]
    public void Every_kind_of_reply_ends_as_it_should(string text, bool succeeds, string failure, bool hasError)
    {
        ServerSays(text);
        bool succeeded = false;
        string failed = "";
        ServerCommunication.Instance.AddParams("cmd", "1013");
        ServerCommunication.Instance.StartGameRequest(_ => succeeded = true, error => failed = error);
        GameLoop.Frame(0.01f);

        Assert.Equal((succeeds, failure, hasError), (succeeded, failed, ServerCommunication.Instance.HasError));
    }

    /// <summary>
    /// The first is before 1970, the second is the last second of the year 9999; both leave the
    /// server time at DateTime.MinValue.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(253402300799)]
    public void A_time_that_cannot_be_is_not_believed(long seconds)
    {
        ServerSays($$"""{"userID":5,"stime":{{seconds}}}""");
        Ask(("cmd", "1013"));
        Assert.Equal(DateTime.MinValue, ServerCommunication.Instance.GetServerTime());
    }

    [Fact]
    public void A_reply_that_cannot_be_read_is_reported_once()
    {
        ServerSays(Encoding.UTF8.GetBytes("no gzip"));
        Assert.Null(Ask(("cmd", "1013")));
        // Gives the reply to the report time to arrive; a second report would then show up in
        // sent.
        for (int i = 0; i < 5; i++) GameLoop.Frame(0.01f);

        // The report's own reply is just as unreadable; that is not reported again.
        Assert.Equal(["cmd=1013", "userID=5"], sent.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(form => form.Split('&')[0]));
        Assert.Contains("cmd=9999", sent);
        Assert.Contains("no+gzip", sent);
    }

    [Fact]
    public void A_failing_handler_counts_as_a_failed_request()
    {
        ServerSays("""{"userID":5}""");
        string failed = "";
        ServerCommunication.Instance.StartGameRequest(_ => throw new InvalidOperationException("no table"), error => failed = error);
        GameLoop.Frame(0.01f);
        Assert.Equal(("no table", true), (failed, ServerCommunication.Instance.HasError));
    }

    [Fact]
    public void Without_an_account_nothing_is_sent_and_no_field_stays_behind()
    {
        ServerSays("""{"userID":5}""");
        User.ID = -1;
        Assert.Null(Ask(("cmd", "1013"), ("left", "over")));
        User.ID = 5;
        Ask(("cmd", "1006"));
        // Were the earlier form sent or its fields kept, sent would not begin like this.
        Assert.StartsWith("cmd=1006&userID=5&", sent);
    }

    [Fact]
    public void A_value_of_the_wrong_kind_is_named_with_its_place_and_the_rest_is_read()
    {
        // tl[0] is no object and is skipped, 1e30 does not fit an int, and leagueID is missing:
        // each leaves a warning with its path. The number 7 as text and the text 20001 as a number
        // are accepted silently.
        ServerSays("""{"userID":5,"data":{"at":"soon","wn":{"id":1},"ne":1e30,"n":7,"tl":[3,{"levelID":"20001"}]}}""");
        var data = Ask(("cmd", "1004"))!.data!.AsObject();

        Assert.Null(data.Int("at"));
        Assert.Null(data.Int("wn"));
        Assert.Null(data.Int("ne"));
        Assert.Equal("7", data.Text("n"));
        var league = Assert.Single(data.Objects("tl"));
        Assert.True(league.TryInt("levelID", out int level));
        Assert.False(league.TryInt("leagueID", out _));
        Assert.Equal(20001, level);
        Assert.Equal(["$.data.at", "$.data.wn", "$.data.ne", "$.data.tl[0]", "$.data.tl[1].leagueID"],
            Warnings.Select(text => text.Split(' ')[0]));
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html>")]
    [InlineData("""{"errorCode":-1}""")]
    [InlineData("""{"userID":-1}""")]
    [InlineData("""{"errorCode":3}""")]
    public void A_failed_login_ends_the_wait_and_plays_by_the_built_in_tables(string reply)
    {
        // Has to be set before the login, which falls back to these tables when it fails.
        GameDatas.SetDefaultTexts(type => Content.BalanceTexts.Read(type.ToString()));
        Settings.Set("energy_story_count", "15");
        ServerSays(reply);
        ServerCommunication.Instance.Login();
        GameLoop.Frame(0.01f);

        Assert.True(ServerCommunication.Instance is { IsGameplayEnabled: true, HasError: true, IsLoggedIn: false });
        Assert.Equal(15, User.Energy_Story!.GetEnergies());
        Assert.NotEmpty(MissionSystem.GetLevel(eTier.tier1, 1)!.missions);
    }

    /// <summary>
    /// A good reply with no handler needs no cleaning up; one that finds the scene gone, or that is
    /// empty, does, once.
    /// </summary>
    [Theory]
    [InlineData("""{"userID":5}""", false, 0)]
    [InlineData("""{"userID":5}""", true, 1)]
    [InlineData("", false, 1)]
    public void A_request_that_reaches_no_handler_cleans_up(string reply, bool sceneEnds, int cleanUps)
    {
        ServerSays(reply);
        int called = 0;
        ServerCommunication.Instance.StartGameRequest(null, null, () => called++);
        if (sceneEnds) World.Current.Clear();
        GameLoop.Frame(0.01f);
        Assert.Equal(cleanUps, called);
    }

    [Fact]
    public void Huge_texts_from_the_server_are_cut()
    {
        string huge = new('x', 1 << 20);
        ServerSays($$$"""{"userID":5,"data":{"n":"Ann\n{{{huge}}}"}}""");
        ServerCommunication.Instance.Login();
        GameLoop.Frame(0.01f);
        Assert.Matches("^Annx{20,30}$", User.Name);

        ServerSays(Encoding.UTF8.GetBytes(huge));
        Ask(("cmd", "1013"));
        // The lower bound shows that a line was cut and not dropped.
        Assert.InRange(Warnings.Max(static line => line.Length), Log.LongestLine, Log.LongestLine + 50);
    }

    [Fact]
    public void A_locked_account_file_keeps_nobody_out_and_is_left_alone()
    {
        string path = Path.Combine(Folder, "accounts.json");
        File.WriteAllText(path, "[ ]");
        // Locked only while the server starts, yet the server must not write to the file after the
        // lock is gone either.
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) NewServer();
        Assert.NotNull(Ask(("cmd", "1004")));
        Assert.Equal("[ ]", File.ReadAllText(path));
    }
}
