/*
 * Discards user IDs and events, since its methods have empty bodies.
 */
namespace Sorvik.Game;

public class AnalyticsManager
{
    public void SetUserID(string id) { }
    public void TrackEvent(eEvent e, bool timed) { }
    public void TrackEvent(eEvent e, Dictionary<string, object> param, bool timed) { }
}
