using System.Net.NetworkInformation;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The access to all external services: adverts, analytics, social back-ends and reminders. The first use of <see cref="Instance"/> builds
/// it. It outlives every scene, and tells the adapters when the connection comes and goes.
/// </summary>
public sealed partial class PluginManager : Component, IAppEvents
{
    private const float PollSeconds = 1.5f, QualityReportDelay = 10;
    private const string QualityReported = "WasSavedQuality";

    private static PluginManager? instance;

    /// <summary>The four managers are null until this object is built; rules that run without a scene skip them.</summary>
    public static SocialManager? social;
    public static AdManager? ads;
    public static AnalyticsManager? analytics;
    public static CoreManager? core;

    /// <summary>Adapters created offline subscribe to this to finish their set-up.</summary>
    public static event Action? OnConnectionOpened;
    public static event Action? OnConnectionClosed;
    public static event Action? OnStartEvent;
    public static event Action<bool>? OnAppPauseEvent;
    public static event Action<bool>? OnAppFocusEvent;

    /// <summary>Raised after a pause or a resume has been handled.</summary>
    public static event Action? OnInited;

    private bool lastReachability;

    public static PluginManager Instance => instance.OrNull() ?? new Node(nameof(PluginManager)).Add<PluginManager>();

    /// <summary>Whether the game server is reachable. The built-in one always is, even on a machine without a network.</summary>
    public static bool IsOnline => GUI_2D.DEBUG_InternetReachable && (ServerLink.Address == "" || NetworkInterface.GetIsNetworkAvailable());

    public static bool WasSavedQuality => Settings.GetInt(QualityReported) == 1;

    /// <summary>Resets all state to what it is at program start.</summary>
    internal static void Setup()
    {
        instance.OrNull()?.Node.DestroyNow();
        (instance, social, ads, analytics, core) = (null, null, null, null, null);
        OnConnectionOpened = OnConnectionClosed = OnStartEvent = OnInited = null;
        OnAppPauseEvent = OnAppFocusEvent = null;
        AdManager.AdsEnabled = true;
    }

    /// <summary>
    /// Adapters call this first in their Init. Offline it returns false and registers Init as a callback for when the connection opens.
    /// </summary>
    internal static bool IsOnlineOrCallsBack(Action init)
    {
        OnConnectionOpened -= init;
        if (IsOnline) return true;
        OnConnectionOpened += init;
        return false;
    }

    protected override void OnCreated()
    {
        instance = this;
        World.Current.KeepAcrossScenes(Node);
        new Node(nameof(AppLovinEventListener), Node).Add<AppLovinEventListener>();
        Node.Add(new PushNotificationHandler(messaging: null));
        social = new SocialManager(new()
        {
            [eSocialAdapter.Facebook] = new SocialAdapterFacebook(new LocalSocialNetwork()),
            [eSocialAdapter.GooglePlayServices] = new SocialAdapterPlayServices(new LocalGamesService()),
        });
        // The adapters in Spare need their services' libraries. Add them to these two maps, in the order in which they are to be asked.
        ads = new AdManager(new() { [eAdNetwork.Editor] = new AdAdapterSponsor() });
        analytics = new AnalyticsManager(new() { [eAnalytics.Editor] = new AnalyticsAdapterEditor() });
        core = new CoreManager(new CoreAdapterGP(Node.Add<WindowReminders>()));
        social.SetDefaultAdapter(eSocialAdapter.GooglePlayServices);

        lastReachability = IsOnline;
        OnConnection();
        Run(CheckConnection());
        OnStartEvent?.Invoke();
        Util.CallWithDelay(QualityReportDelay, ReportQuality);
    }

    public void OnConnection() => (lastReachability ? OnConnectionOpened : OnConnectionClosed)?.Invoke();

    /// <summary>Polls in real time, because the screen that waits for the connection stops game time.</summary>
    private IEnumerator<Wait> CheckConnection()
    {
        while (true)
        {
            yield return Wait.RealSeconds(PollSeconds);
            if (IsOnline == lastReachability) continue;
            lastReachability = !lastReachability;
            OnConnection();
        }
    }

    /// <summary>Sent once per installation.</summary>
    private static void ReportQuality()
    {
        if (WasSavedQuality) return;
        Settings.Set(QualityReported, 1);
        analytics?.TrackEvent(eEvent.SetQuality, new() { ["Placement"] = "Auto", ["Quality"] = User.Quality.ToString() }, timed: false);
    }

    public void OnAppPause(bool paused)
    {
        OnAppPauseEvent?.Invoke(paused);
        if (paused && core != null && User.IsNotificationEnabled) ScheduleReminders(core);
        OnInited?.Invoke();
    }

    public void OnAppFocus(bool focused) => OnAppFocusEvent?.Invoke(focused);

    public void OnAppQuit() { }
}
