/*
 * Checks how the Flurry and AppsFlyer adapters start and how they pass events on. Both share one
 * fake library that writes each call as a line of text, so a single list shows the calls and their
 * order across the two services. AnalyticsManager hands an event to the adapters, which reach the
 * library in the order Flurry, then AppsFlyer.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The two analytics services, each over a library that lists the calls it gets.</summary>
public sealed class AnalyticsTests : ProfileFixture
{
    private sealed class Library : AnalyticsAdapterFlurry.ILibrary, AnalyticsAdapterAppsFlyer.ILibrary
    {
        public readonly List<string> calls = [];

        public void Start(string apiKey, bool writesLog) => calls.Add($"start {apiKey} {writesLog}");
        public void SetDeveloperKey(string key) => calls.Add($"key {key}");
        public void SetAppId(string packageId) => calls.Add($"app {packageId}");
        public void Initialize(string developerKey) => calls.Add($"init {developerKey}");
        public void SetUserId(string id) => calls.Add($"user {id}");
        public void TrackEvent(string name, string value) => calls.Add($"track {name} {value}");
        /// <summary>
        /// Joining a dictionary writes each pair as "[key, value]", which gives the form of the
        /// expected texts.
        /// </summary>
        public void TrackEvent(string name, Dictionary<string, string> values) => TrackEvent(name, string.Concat(values));

        /// <summary>
        /// Missing parameters become an empty text, which leaves a blank at the end of the line.
        /// </summary>
        public void LogEvent(string name, Dictionary<string, string>? parameters, bool timed) =>
            calls.Add($"log {name} {timed} {string.Concat(parameters ?? [])}");
    }

    private readonly Library library = new();

    public override void Dispose()
    {
        GUI_2D.DEBUG_InternetReachable = true;
        base.Dispose();
    }

    private AnalyticsManager Both() => new(new()
    {
        [eAnalytics.Flurry] = new AnalyticsAdapterFlurry(library),
        [eAnalytics.AppsFlyer] = new AnalyticsAdapterAppsFlyer(library),
    });

    [Fact]
    public void Services_made_offline_start_once_when_the_connection_first_opens()
    {
        GUI_2D.DEBUG_InternetReachable = false;
        // The manager is not kept; the adapters must start by themselves when the connection
        // opens.
        Both();
        Assert.Empty(library.calls);
        // Two seconds of frames for each state, so that the change is noticed. The second opening
        // must add no calls.
        foreach (bool isOnline in (bool[])[false, true, false, true])
        {
            GUI_2D.DEBUG_InternetReachable = isOnline;
            for (int i = 0; i < 40; i++) GameLoop.Frame(0.05f);
        }
        string key = PlatformData.AppsFlyerDevKey;
        // For AppsFlyer the key and the package come before the initialisation, and the order is
        // part of the check.
        Assert.Equal([$"start {PlatformData.FlurryApiKey} False", $"key {key}", $"app {PlatformData.PackageID}", $"init {key}"],
            library.calls);
    }

    [Fact]
    public void Each_service_gets_an_event_in_its_own_form()
    {
        var analytics = Both();
        // Drops the calls made on starting, so that only the events are compared.
        library.calls.Clear();
        User.LastBalanceVersion = 4;
        analytics.TrackEvent(eEvent.SpendGold, new() { ["Tier"] = eTier.tier2, ["IsFree"] = true }, timed: true);
        analytics.TrackEvent(eEvent.Splash, timed: false);
        // The balance version is added after the caller's own values when the caller gives none.
        const string values = "[Tier, tier2][IsFree, True][BalanceID, 4]";
        // Only Flurry is told that an event is timed. Without values it gets nothing, while
        // AppsFlyer gets the word "none".
        Assert.Equal([$"log SpendGold True {values}", $"track SpendGold {values}", "log Splash False ", "track Splash none"],
            library.calls);
    }
}
