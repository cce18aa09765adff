namespace Sorvik.Game;

public class AnalyticsManager
{
    public void TrackEvent(eEvent e, Dictionary<string, object> param, bool timed) { }
}
