/*
 * Puts a local function in place of the server, which records each form and answers with error
 * code 3, then runs the game long enough for a repeated report to show.
 */
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class ChallengeReportTests : OnlineFixture
{
    [Fact]
    public void A_completed_challenge_is_reported_with_its_stars_and_a_failed_report_is_not_repeated()
    {
        string sent = "";
        User.ID = 5;
        ServerLink.LocalServer = form =>
        {
            sent += Encoding.ASCII.GetString(form) + "\n";
            return Util.CompressBytes("""{"userID":5,"errorCode":3}"""u8.ToArray());
        };
        ChallengeManager.Instance.AddChallengeCompleted(10004, 2);
        for (int i = 0; i < 100; i++) GameLoop.Frame(0.1f);
        // The pattern allows one line only, so a second report would fail the match.
        Assert.Matches("^cmd=1007&l=10004&st=2&[^\n]*\n$", sent);
    }
}
