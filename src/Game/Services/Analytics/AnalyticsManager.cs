using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Hands each event of the game to every analytics adapter, in their order. Reached as <see cref="PluginManager.analytics"/>.
/// </summary>
public sealed class AnalyticsManager(OrderedDictionary<eAnalytics, IAnalyticsAdapter> adapters)
{
    public void TrackEvent(eEvent e, bool timed) => TellAll(adapter => adapter.TrackEvent(e, null, timed));

    /// <param name="param">Made for this one event: the id of the balance tables is written into it.</param>
    public void TrackEvent(eEvent e, Dictionary<string, object> param, bool timed)
    {
        AddBalanceVersion(param);
        TellAll(adapter => adapter.TrackEvent(e, param, timed));
    }

    public void TrackEvent(eAnalytics anType, eEvent e, bool timed) => Tell(anType, adapter => adapter.TrackEvent(e, null, timed));

    public void TrackEvent(eAnalytics anType, eEvent e, Dictionary<string, object> param, bool timed)
    {
        AddBalanceVersion(param);
        Tell(anType, adapter => adapter.TrackEvent(e, param, timed));
    }

    public void SetErrorTracking(bool enabled) => TellAll(adapter => adapter.SetErrorTracking(enabled));

    public void SetErrorTracking(eAnalytics anType, bool enabled) => Tell(anType, adapter => adapter.SetErrorTracking(enabled));

    /// <summary>Whose events follow, as the game server knows him.</summary>
    public void SetUserID(string id) => TellAll(adapter => adapter.SetUserID(id));

    private static void AddBalanceVersion(Dictionary<string, object> param) => param["BalanceID"] = User.LastBalanceVersion;

    private void TellAll(Action<IAnalyticsAdapter> message)
    {
        foreach (var kind in adapters.Keys) Tell(kind, message);
    }

    /// <summary>
    /// Events are sent in the middle of purchases and rewards: a service that fails must not end those, nor starve the others.
    /// </summary>
    private void Tell(eAnalytics kind, Action<IAnalyticsAdapter> message)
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
