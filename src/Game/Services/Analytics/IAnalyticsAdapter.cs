namespace Sorvik.Game;

public enum eAnalytics
{
    Editor = 0,
    Flurry = 1,
    AppsFlyer = 2,
}

/// <summary>Hands events on to one analytics service. It sets itself up when it is made.</summary>
public abstract class IAnalyticsAdapter
{
    public bool errorTracking;

    protected IAnalyticsAdapter() => Init();

    public virtual void Init() { }
    public virtual void SetErrorTracking(bool enable) => errorTracking = enable;
    public virtual void SetUserID(string id) { }

    /// <param name="par">None for an event without parameters.</param>
    public virtual void TrackEvent(eEvent e, Dictionary<string, object>? par, bool timed) { }
}
