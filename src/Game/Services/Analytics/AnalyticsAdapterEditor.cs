namespace Sorvik.Game;

/// <summary>Sends nothing over the network: the log names each event, and <see cref="ServiceLog"/> stores it with its parameters.</summary>
public sealed class AnalyticsAdapterEditor : IAnalyticsAdapter
{
    private const string Service = "analytics";

    /// <summary>There is no service to start, but the adapter waits for the connection like the others.</summary>
    public override void Init() => PluginManager.IsOnlineOrCallsBack(Init);

    public override void SetUserID(string id) => ServiceLog.Write(Service, nameof(SetUserID), new() { ["id"] = id });

    public override void TrackEvent(eEvent e, Dictionary<string, object>? par, bool timed)
    {
        Debug.Log($"EventLog {e} timed: {timed}");
        ServiceLog.Write(Service, e.ToString(), par);
    }
}
