/*
 * Runs each of the five network adapters over one fake library that implements all of their
 * library interfaces. Showing an advert does not end it: the fake stores in End what the real
 * library would report, and the test calls End when it wants the video over. The adapter turns
 * those reports into events on PluginManager.ads, where the test collects them as words in order.
 * Nothing is available until the library has been started, which adapters made offline do only
 * once the connection is there.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The five advertising networks, each over a library that has an advert as soon as it is started.</summary>
public sealed class AdNetworkTests : ProfileFixture
{
    private sealed record Ad(string ZoneId, bool IsExpired = false) : AdAdapterAdColony.IAd;

    private sealed class Library : AdAdapterLumenAds.ILibrary, AdAdapterChartboost.ILibrary, AdAdapterAdColony.ILibrary,
        AdAdapterApplovin.ILibrary, AdAdapterVungle.ILibrary
    {
        /// <summary>
        /// starts doubles as the switch for availability, as each readiness check asks whether it
        /// is above zero; requests counts calls to load or cache.
        /// </summary>
        public int starts, requests;

        /// <summary>Ends the advert that is playing, watched to its end or not.</summary>
        public Action<bool> End = _ => Assert.Fail("nothing is playing");

        public event Action<int>? RewardedVideoCompleted;
        public event Action<string, string>? RewardedVideoFinished;
        public event Action<AdAdapterAdColony.IAd>? Loaded;
        public event Action? Opened, Closed;
        public event Action<string, bool, string, int>? RewardGranted;
        public event Action<AdAdapterVungle.FinishedAd>? Finished;

        public bool IsSupported => true;
        public bool HasInterstitial => starts > 0;
        public bool HasRewarded => starts > 0;
        public bool HasAd => starts > 0;

        /// <summary>
        /// The overloads differ only in what each network's library takes; they feed one counter,
        /// so a test need not know which was called.
        /// </summary>
        public void Initialize(string appId, bool testMode) => starts++;
        public void Initialize(string appId, string signature, bool interstitialsOnFirstLaunch) => starts++;
        public void Initialize(string sdkKey, string listenerName) => starts++;
        public void Initialize(string androidAppId, string iosAppId, string uwpAppId) => starts++;
        public void Configure(string appId, AdAdapterAdColony.AppOptions options, string[] zoneIds) => starts++;

        public void LogEverything() { }
        public bool IsReady(string placement) => starts > 0;
        public bool Has(AdAdapterChartboost.Kind kind, string location) => starts > 0;
        public void Cache(AdAdapterChartboost.Kind kind, string location) => requests++;
        public void LoadInterstitial() => requests++;
        public void LoadRewarded() => requests++;
        public void Request(string zoneId) => requests++;
        /// <summary>
        /// Called for each network in the theory, also for those that do not listen, so it has to
        /// bear having no handler.
        /// </summary>
        public void Load(Ad ad) => Loaded?.Invoke(ad);
        public void ShowInterstitial() { }

        /// <summary>
        /// This library reports through a callback and not an event; skipped and finished are its
        /// two outcomes here.
        /// </summary>
        public void Show(string placement, Action<AdAdapterLumenAds.Result>? ended) =>
            End = watched => ended!(watched ? AdAdapterLumenAds.Result.Finished : AdAdapterLumenAds.Result.Skipped);

        public void Play(bool isRewarded, string userTag, int orientation) => End = watched => Finished!(new(watched));

        public void Show(AdAdapterChartboost.Kind kind, string location) => End = watched =>
        {
            // Completion comes only for a watched video and ahead of the finish, which comes
            // either way, so the adapter must remember it to tell the two cases apart. The 9 is
            // not passed on: the expected amount is 1.
            if (watched) RewardedVideoCompleted!(9);
            RewardedVideoFinished!(location, "");
        };

        public void Show(AdAdapterAdColony.IAd ad)
        {
            Opened!();
            // Ignores whether the video was watched: the reward is granted first and the advert
            // closes after it, and the expected row has "finished" on both sides of the 7.
            End = _ =>
            {
                RewardGranted!(ad.ZoneId, true, "", 7);
                Closed!();
            };
        }

        public void ShowRewarded() => End = _ =>
        {
            // Looked up when the video ends, because this library speaks to a component in the
            // scene by text message.
            var listener = World.Current.Find<AppLovinEventListener>()!;
            // Four messages, split at the spaces. The amount "x" can't be read and pays nothing,
            // and 12.7 pays 12, so the expected row has a single amount.
            foreach (string text in "VIDEOSTOPPED REWARDAPPROVEDINFO|x REWARDAPPROVEDINFO|12.7 HIDDENREWARDED".Split(' '))
                listener.onAppLovinEventReceived(text);
        };
    }

    private readonly Library library = new();

    public override void Dispose()
    {
        (GUI_2D.DEBUG_InternetReachable, AudioMixer.MasterVolume) = (true, 1);
        base.Dispose();
    }

    /// <summary>
    /// The last arm takes Vungle and any network not named above it.
    /// </summary>
    private IADAdapter Adapter(eAdNetwork network) => network switch
    {
        eAdNetwork.LumenAds => new AdAdapterLumenAds(library),
        eAdNetwork.Chartboost => new AdAdapterChartboost(library),
        eAdNetwork.AdColony => new AdAdapterAdColony(library),
        eAdNetwork.AppLovin => new AdAdapterApplovin(library),
        _ => new AdAdapterVungle(library),
    };

    /// <summary>
    /// The amounts follow each adapter's own rule, and the Vungle rows have no "start".
    /// </summary>
    [Theory]
    [InlineData(eAdNetwork.LumenAds, true, "start finished 500")]
    [InlineData(eAdNetwork.LumenAds, false, "start cancelled")]
    [InlineData(eAdNetwork.Chartboost, true, "start finished 1")]
    [InlineData(eAdNetwork.Chartboost, false, "start cancelled")]
    [InlineData(eAdNetwork.AdColony, true, "start finished 7 finished")]
    [InlineData(eAdNetwork.AppLovin, true, "start 12 finished")]
    [InlineData(eAdNetwork.Vungle, true, "finished 1")]
    [InlineData(eAdNetwork.Vungle, false, "cancelled")]
    public void A_network_waits_for_the_connection_and_reports_the_end_of_every_video(eAdNetwork network, bool watched, string expected)
    {
        var told = new List<string>();
        // The adapter under test is not registered with this hub, yet its reports arrive here, so
        // adapters speak to the hub directly.
        var ads = PluginManager.ads!;
        ads.OnVideoStart += () => told.Add("start");
        ads.OnVideoFinished += () => told.Add("finished");
        ads.OnVideoCancelled += () => told.Add("cancelled");
        ads.OnVirtualCurrencyEarned += amount => told.Add($"{amount}");

        // Comes before the adapter is made; online, it could start at once and the wait would go
        // untested.
        GUI_2D.DEBUG_InternetReachable = false;
        var adapter = Adapter(network);
        Assert.False(adapter.ShowRewardedVideo());
        GUI_2D.DEBUG_InternetReachable = true;
        PluginManager.Instance.OnConnection();
        // A second report of the connection must not start the library again, as the count of 1
        // below checks.
        PluginManager.Instance.OnConnection();
        library.Load(new Ad(PlatformData.AdColony_RewardedZone));
        Assert.Equal(1, library.starts);

        Assert.True(adapter.ShowRewardedVideo());
        // The game is silenced during the video by all of these adapters except the one for
        // LumenAds.
        Assert.Equal(network == eAdNetwork.LumenAds ? 1 : 0, AudioMixer.MasterVolume);
        library.End(watched);
        // Volume and game speed must be back to normal once the video is over, watched or not.
        Assert.Equal((expected, 1, 1), (string.Join(' ', told), AudioMixer.MasterVolume, Clock.Scale));
    }

    [Fact]
    public void An_expired_advert_is_dropped_and_asked_for_again()
    {
        var adapter = Adapter(eAdNetwork.AdColony);
        library.Load(new Ad(PlatformData.AdColony_InterstitialZone, IsExpired: true));
        // Drops the requests made while starting, so the 1 below can only come from the expired
        // advert.
        library.requests = 0;
        // Tuple items are evaluated from left to right, so the count is read after the attempt to
        // show.
        Assert.Equal((false, 1), (adapter.ShowVideoInterstitial(), library.requests));
        library.Load(new Ad(PlatformData.AdColony_InterstitialZone));
        // Showing uses the advert up, so nothing is cached right after it.
        Assert.Equal((true, false), (adapter.ShowVideoInterstitial(), adapter.HasCachedVideoInterstitial()));
    }

    [Fact]
    public void The_logging_adapter_pays_at_once()
    {
        List<string> told = [];
        PluginManager.ads!.OnVideoStart += () => told.Add("start");
        PluginManager.ads.OnVideoFinished += () => told.Add("end");
        // Returns false although both events are raised, so a caller can't take the result as a
        // sign that no reward came.
        Assert.False(new AdAdapterEditor().ShowRewardedVideo());
        Assert.Equal(["start", "end"], told);
    }
}
