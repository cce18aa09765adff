using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Schedules reminders, and cancels them again as soon as the player is back.</summary>
public sealed class CoreAdapterGP(ILocalNotifications notifications) : ICoreAdapter
{
    /// <summary>The setting that stores the scheduled ids, so that the next start can cancel them.</summary>
    private const string Scheduled = "LN";

    private readonly string cloudData = "";
    private readonly List<int> notifIds = [];

    public override void Init()
    {
        PluginManager.OnAppPauseEvent += paused =>
        {
            if (!paused) ClearLocalNotifications();
        };
        notifications.Opened += OnNotificationTouched;
        ClearLocalNotifications();
        // The focus is lost before a pause, never after it, so this doesn't cancel the reminders of that pause.
        PluginManager.OnAppFocusEvent += focused =>
        {
            if (!focused) ClearLocalNotifications();
        };
    }

    public override void ReviewNow() => Links.Open(PlatformData.StoreLink);
    public override string GetStoreLink() => PlatformData.StoreLink;
    public override string GetCloudData() => cloudData;

    public override void SendLocalNotification(
        float seconds, string message, string extraData, CoreManager.eLocalNotificationRepeatInterval repeat)
    {
        notifIds.Add(notifications.Schedule((long)seconds, "Roadrot", message, ticker: "", extraData, requestCode: -1));
        string ids = string.Join(',', notifIds);
        Settings.Set("AndroidNoti", $"[{ids}]");
        Settings.Set(Scheduled, ids);
    }

    public override void ClearLocalNotifications()
    {
        notifications.CheckOpened();
        foreach (string part in Settings.GetText(Scheduled).Split(','))
            if (int.TryParse(part, out int id)) notifications.Cancel(id);
        Settings.Set(Scheduled, "");
    }

    private static void OnNotificationTouched(string extraData) =>
        PluginManager.analytics?.TrackEvent(eEvent.LocalNotificationTouch, new() { ["Name"] = extraData }, timed: false);
}
