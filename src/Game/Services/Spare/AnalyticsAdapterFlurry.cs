namespace Sorvik.Game;

/// <summary>Passes events to a service that counts them and can measure their duration.</summary>
public sealed class AnalyticsAdapterFlurry(AnalyticsAdapterFlurry.ILibrary library) : IAnalyticsAdapter
{
    /// <summary>The part of the service's library that the adapter needs. It receives events even before it is started.</summary>
    public interface ILibrary
    {
        void Start(string apiKey, bool writesLog);
        void SetUserId(string id);

        /// <param name="parameters">Null for an event without parameters.</param>
        void LogEvent(string name, Dictionary<string, string>? parameters, bool timed);
    }

    public bool initied { get; private set; }

    public override void Init()
    {
        if (!PluginManager.IsOnlineOrCallsBack(Init)) return;
        initied = true;
        library.Start(PlatformData.FlurryApiKey, writesLog: false);
    }

    public override void SetUserID(string id) => library.SetUserId(id);

    public override void TrackEvent(eEvent e, Dictionary<string, object>? par, bool timed) =>
        library.LogEvent(e.ToString(), par == null ? null : AsTexts(par), timed);
}
