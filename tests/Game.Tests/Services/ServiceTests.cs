/*
 * Runs the plug-in hub and its adapters against a temporary settings folder and checks what they
 * write to the service log there. Opening Settings on the folder comes first; each test then acts
 * through PluginManager or an adapter, lets frames pass with Seconds where the work is spread over
 * time, and reads the log back with Written. The log holds one JSON object a line, with the fields
 * service, what and values. Restart stands for a new launch, so whatever is still there after it
 * has come from storage.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The hub and its adapters, read from the file that they write.</summary>
public sealed class ServiceTests : ProfileFixture
{
    private readonly string folder = Directory.CreateTempSubdirectory("roadrot").FullName;

    /// <summary>
    /// Throws on each event. It is listed ahead of the working adapter, so an exception that got
    /// out would keep the event from the second one.
    /// </summary>
    private sealed class Broken : IAnalyticsAdapter
    {
        public override void TrackEvent(eEvent e, Dictionary<string, object>? par, bool timed) =>
            throw new InvalidOperationException("on purpose");
    }

    public ServiceTests() => Settings.Open(folder);

    public override void Dispose()
    {
        // Reachability is static and would leak into the next test. Settings are closed before the
        // folder that they were opened on is deleted.
        GUI_2D.DEBUG_InternetReachable = true;
        Settings.Close();
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Reading throws if the file does not exist yet, so something must have been logged before the
    /// first call.
    /// </summary>
    private List<JsonNode> Written(string service) =>
    [
        .. File.ReadLines(Path.Combine(folder, ServiceLog.FileName)).Select(line => JsonNode.Parse(line)!)
            .Where(line => (string?)line["service"] == service)
    ];

    private static void Seconds(float seconds)
    {
        // Twenty frames of 0.05 seconds make one second.
        for (int i = 0; i < seconds * 20; i++) GameLoop.Frame(0.05f);
    }

    [Fact]
    public void An_event_gets_past_a_broken_adapter_with_its_values_as_texts()
    {
        var analytics = new AnalyticsManager(new()
        {
            [eAnalytics.Flurry] = new Broken(),
            [eAnalytics.Editor] = new AnalyticsAdapterEditor()
        });
        User.LastBalanceVersion = 41;
        // The caller's BalanceID of 1 is replaced by the profile's 41 and keeps its place;
        // numbers, enum values and booleans all arrive as texts.
        analytics.TrackEvent(eEvent.SpendGold, new() { ["BalanceID"] = 1, ["Gold"] = 7, ["Tier"] = eTier.tier2, ["IsFree"] = true }, false);
        analytics.TrackEvent(eEvent.Splash, false);
        Assert.Equal(["""{"BalanceID":"41","Gold":"7","Tier":"tier2","IsFree":"True"}""", null],
            Written("analytics").Select(line => line["values"]?.ToJsonString()));
        // One error for each of the two events: the failure is logged, not swallowed.
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void The_quality_is_reported_once_for_an_installation()
    {
        Seconds(11);
        Restart();
        // The second launch gets as long as the first, so a repeated report would have had time to
        // appear.
        Seconds(11);
        Assert.Single(Written("analytics"), line => (string?)line["what"] == "SetQuality");
    }

    [Fact]
    public void Adapters_made_offline_begin_when_the_connection_opens()
    {
        // Must be set before Restart, since the adapters look at the connection when they are
        // made.
        GUI_2D.DEBUG_InternetReachable = false;
        Restart(login: null);
        int opened = 0;
        PluginManager.OnConnectionOpened += () => opened++;
        GUI_2D.DEBUG_InternetReachable = true;
        // The flag alone changes nothing yet; the hub notices the connection only while frames
        // run.
        Assert.False(PluginManager.ads!.HasCachedRewardedVideo());
        // Game time is stopped here, so the check for a connection has to go on without it, as it
        // would behind a paused screen.
        Clock.Slow("test", 0);
        Seconds(4);
        Assert.Equal((1, true), (opened, PluginManager.ads.HasCachedRewardedVideo()));
    }

    /// <summary>
    /// The two long reminders are 72 and 168 hours in seconds and are there in each row. Fuel needs
    /// more than 10 seconds left to earn its own reminder, and a bounty gets none. A long
    /// exploration replaces SCAVENGE_FORGET, a short one does not.
    /// </summary>
    [Theory]
    [InlineData(eTimerType.car_fuel, 10, "SCAVENGE_FORGET 30")]
    [InlineData(eTimerType.car_fuel, 20, "UPGRADE_VEHICLE 20, SCAVENGE_FORGET 30")]
    [InlineData(eTimerType.bounty, 100, "SCAVENGE_FORGET 30")]
    [InlineData(eTimerType.explore, 7200, "EXPLORE 7200")]
    [InlineData(eTimerType.explore, 10, "SCAVENGE_FORGET 30")]
    public void Putting_the_game_away_schedules_reminders(eTimerType timer, int seconds, string expected)
    {
        User.ActualMissionLevel[eTier.gm_explore] = MissionSystem.GetFirstUnlockedGameMode(GameMode.eLevelMode.explore)!.levelID;
        // Leaves the timer under test as the only one, so no other can add a reminder to the list.
        User.TimerSaveDatas.Clear();
        User.TimerSaveDatas.Add(new TimerSaveData(timer, 0, 0, seconds, Clock.Now.AddSeconds(seconds).Ticks, true, 0));
        PluginManager.Instance.OnAppPause(true);
        PluginManager.Instance.OnAppPause(false);
        // The list is read after the return to the game and compared whole, so coming back must
        // not schedule anything more.
        Assert.Equal($"72HOUR 259200, 1WEEK 604800, {expected}",
            string.Join(", ", Written("core").Select(line => $"{line["what"]} {line["values"]!["seconds"]}")));
    }

    /// <summary>
    /// The rows lie one second either side of the 30 seconds of SCAVENGE_FORGET.
    /// </summary>
    [Theory]
    [InlineData(29, null)]
    [InlineData(31, "SCAVENGE_FORGET")]
    public void A_reminder_fires_only_while_the_player_is_away(int secondsAway, string? broughtBackBy)
    {
        User.ActualMissionLevel[eTier.gm_explore] = MissionSystem.GetFirstUnlockedGameMode(GameMode.eLevelMode.explore)!.levelID;
        // The second absence of 5 seconds is too short for a reminder. It shows that an earlier
        // one is not reported again.
        foreach (int seconds in new[] { secondsAway, 5 })
        {
            PluginManager.Instance.OnAppFocus(false);
            PluginManager.Instance.OnAppPause(true);
            Seconds(seconds);
            PluginManager.Instance.OnAppPause(false);
            // Passes the 30 second mark with the player back, when the reminder must stay silent.
            Seconds(40);
        }
        // SingleOrDefault throws on two matches, so this also checks that the touch is reported
        // once at most.
        Assert.Equal(broughtBackBy,
            (string?)Written("analytics").SingleOrDefault(line => (string?)line["what"] == "LocalNotificationTouch")?["values"]!["Name"]);
    }

    [Theory]
    [InlineData("https://example.org/privacy?a=1&b=2", true)]
    [InlineData("mailto:help@example.org?subject=Hi%20there", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("--help", false)]
    [InlineData("", false)]
    public void Only_web_and_mail_addresses_are_opened(string address, bool isOpened)
    {
        // Puts a line into the log so that the file exists even when the address is refused and
        // nothing else is written.
        ServiceLog.Write("test", "begin");
        Links.Open(address);
        Assert.Equal(isOpened ? 1 : 0, Written("links").Count);
    }

    [Fact]
    public void Scores_and_achievements_outlast_a_try_at_the_social_network()
    {
        var social = PluginManager.social!;
        var achievement = (eAchievement)0;
        social.Login(eSocialAdapter.Facebook);
        social.SubmitScore(eLeaderboard.SurvivalHighscore, 900);
        // The lower score comes last and must not replace the 900.
        social.SubmitScore(eLeaderboard.SurvivalHighscore, 400);
        social.ReportAchievement(achievement, 20, 20);
        // 19.99 of 20 is 99.95 percent; it is neither rounded up to done nor kept as part
        // progress, and reads back as 0.
        social.ReportAchievement(achievement + 1, 19.99f, 20);
        Assert.False(social.IsLoggedIn());

        Restart();
        // Fetched again, because the variable still holds the hub from before the restart.
        social = PluginManager.social!;
        social.LoadLeaderboards();
        Assert.Equal(900, social.GetScores(eLeaderboard.SurvivalHighscore)![0].score);
        Assert.Equal((100, 0), (social.GetAchievementProgress(achievement), social.GetAchievementProgress(achievement + 1)));

        // Asking for a service that has no adapter gives null and a log line, not an exception.
        Assert.Null(social.GetScores(eSocialAdapter.GameCircle, eLeaderboard.SurvivalHighscore));
        Assert.Contains("Adapter GameCircle not found!", Lines);
    }
}
