namespace Sorvik.Game;

/// <summary>Passes events to a service that attributes installations to their sources. It has no timed events.</summary>
public sealed class AnalyticsAdapterAppsFlyer(AnalyticsAdapterAppsFlyer.ILibrary library) : IAnalyticsAdapter
{
    /// <summary>The part of the service's library that the adapter needs. It receives events even before it is initialised.</summary>
    public interface ILibrary
    {
        void SetDeveloperKey(string key);
        void SetAppId(string packageId);
        void Initialize(string developerKey);
        void SetUserId(string id);
        void TrackEvent(string name, string value);
        void TrackEvent(string name, Dictionary<string, string> values);
    }

    public bool initied { get; private set; }

    public override void Init()
    {
        if (!PluginManager.IsOnlineOrCallsBack(Init)) return;
        initied = true;
        library.SetDeveloperKey(PlatformData.AppsFlyerDevKey);
        library.SetAppId(PlatformData.PackageID);
        library.Initialize(PlatformData.AppsFlyerDevKey);
    }

    public override void SetUserID(string id) => library.SetUserId(id);

    public override void TrackEvent(eEvent e, Dictionary<string, object>? par, bool timed)
    {
        if (par == null) library.TrackEvent(e.ToString(), "none");
        else library.TrackEvent(e.ToString(), AsTexts(par));
    }
}
