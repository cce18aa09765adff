using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Hands each event of the game to every analytics adapter, in their order. Reached as <see cref="PluginManager.analytics"/>.
/// </summary>
public sealed class AnalyticsManager(OrderedDictionary<eAnalytics, IAnalyticsAdapter> adapters)
{
    public void TrackEvent(eEvent e, bool timed) => SendToAll(adapter => adapter.TrackEvent(e, null, timed));

    /// <param name="param">Changed in place: the id of the balance tables is added to it.</param>
    public void TrackEvent(eEvent e, Dictionary<string, object> param, bool timed)
    {
        AddBalanceVersion(param);
        SendToAll(adapter => adapter.TrackEvent(e, param, timed));
    }

    public void TrackEvent(eAnalytics anType, eEvent e, bool timed) => Send(anType, adapter => adapter.TrackEvent(e, null, timed));

    public void TrackEvent(eAnalytics anType, eEvent e, Dictionary<string, object> param, bool timed)
    {
        AddBalanceVersion(param);
        Send(anType, adapter => adapter.TrackEvent(e, param, timed));
    }

    public void SetErrorTracking(bool enabled) => SendToAll(adapter => adapter.SetErrorTracking(enabled));

    public void SetErrorTracking(eAnalytics anType, bool enabled) => Send(anType, adapter => adapter.SetErrorTracking(enabled));

    /// <summary>Attaches the game server's id of the player to later events.</summary>
    public void SetUserID(string id) => SendToAll(adapter => adapter.SetUserID(id));

    private static void AddBalanceVersion(Dictionary<string, object> param) => param["BalanceID"] = User.LastBalanceVersion;

    private void SendToAll(Action<IAnalyticsAdapter> message)
    {
        foreach (var kind in adapters.Keys) Send(kind, message);
    }

    /// <summary>
    /// Events are sent in the middle of purchases and rewards: an adapter's exception must not abort those or the other adapters.
    /// </summary>
    private void Send(eAnalytics kind, Action<IAnalyticsAdapter> message)
    {
        if (!adapters.TryGetValue(kind, out var adapter))
        {
            Logger.Log($"Adapter {kind} is not found!");
            return;
        }
        try
        {
            message(adapter);
        }
        catch (Exception error)
        {
            Log.Error($"Analytics adapter {kind}", error);
        }
    }
}
