/*
 * Logs the client in on chosen days and checks which news and warnings the server's reply leaves
 * in User.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class NoticeTests : OnlineFixture
{
    private static void LogIn(DateTime when)
    {
        Clock.SetDate(when);
        ServerCommunication.Instance.Login();
        for (int i = 0; i < 6; i++) GameLoop.Frame(0.02f);
    }

    [Fact]
    public void A_login_brings_the_weeks_news_and_warns_a_duellist_on_the_last_day()
    {
        NewServer(("pvpData", Content.BalanceTexts.Read("pvp")));
        var sunday = Noon.AddDays(5);
        LogIn(Noon);
        // News is dated to the Monday of its week: Tuesday 14 May gives the 13th, and Monday the
        // 20th gives its own day.
        Assert.Equal((Noon.Date.AddDays(-1).Ticks, -1), (User.News[0].date, User.AttentionID));
        Assert.Equal("NEWS_version", User.WhatsNewDescription);
        LogIn(sunday);
        Assert.Equal(-1, User.AttentionID);

        int running = PvPManager.tournaments!.First(tournament => tournament.IsStarted() && !tournament.IsEnded()).ID;
        // One score request makes the account a duellist; before it, the same Sunday brings no
        // warning.
        Ask(("cmd", "1016"), ("leaderboardID", $"{running}"));
        LogIn(sunday);
        Assert.Equal("NEWS_last_day", User.AttentionMessage);
        LogIn(sunday.AddDays(1));
        Assert.Equal((sunday.Date.AddDays(1).Ticks, -1), (User.News[0].date, User.AttentionID));
    }
}
