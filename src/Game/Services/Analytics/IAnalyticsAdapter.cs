namespace Sorvik.Game;

public enum eAnalytics
{
    Editor = 0,
    Flurry = 1,
    AppsFlyer = 2,
}

/// <summary>Passes events to one analytics service. The constructor calls Init.</summary>
public abstract class IAnalyticsAdapter
{
    public bool errorTracking;

    protected IAnalyticsAdapter() => Init();

    public virtual void Init() { }
    public virtual void SetErrorTracking(bool enable) => errorTracking = enable;
    public virtual void SetUserID(string id) { }

    /// <param name="par">Null for an event without parameters.</param>
    public virtual void TrackEvent(eEvent e, Dictionary<string, object>? par, bool timed) { }

    /// <summary>Converts parameters to text, the only type that the services accept; an enum value becomes its member's name.</summary>
    protected static Dictionary<string, string> AsTexts(Dictionary<string, object> par) =>
        par.ToDictionary(static entry => entry.Key, static entry => $"{entry.Value}");
}
