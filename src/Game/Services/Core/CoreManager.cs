/*
 * Forwards requests for platform services to the one adapter given at construction; without an
 * adapter a forwarded call logs a message and then does nothing, or returns null or an empty
 * string.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The platform's own services: reminders, the store's page, cloud data. Reached as <see cref="PluginManager.core"/>.</summary>
public sealed class CoreManager(ICoreAdapter? coreAdapter)
{
    public enum eLocalNotificationRepeatInterval { Never = 0, Minute = 1, Hour = 2, Day = 3, Week = 4 }

    /// <summary>For platforms with cloud data. No adapter raises it.</summary>
    public Action<string>? OnCloudDataArrived;

    /// <summary>
    /// Each read logs when there is no adapter, so a method reads it once per call and lets the
    /// null-conditional call skip the work.
    /// </summary>
    private ICoreAdapter? Adapter
    {
        get
        {
            if (coreAdapter == null) Logger.Log("There is no coreAdapter attached!");
            return coreAdapter;
        }
    }

    public void ReviewNow() => Adapter?.ReviewNow();

    public void AskForReview(int launchesUntilPromt, float hoursUntilFirstPromt, float hoursBetweenPrompts, string title, string message) =>
        Adapter?.AskForReview(launchesUntilPromt, hoursUntilFirstPromt, hoursBetweenPrompts, title, message);

    public string GetStoreLink() => Adapter?.GetStoreLink() ?? "";

    public void LoadCloudData() => Adapter?.LoadCloudData();

    public string? GetCloudData() => Adapter?.GetCloudData();

    public void SaveCloudData(string data)
    {
        // Only a stored 0 turns saving off: a missing setting reads as -1, so the data is still
        // saved. Loading doesn't check this setting.
        if (Settings.GetInt("CloudEnabled", -1) != 0) Adapter?.SaveCloudData(data);
    }

    public void RegisterPushnotification() => Adapter?.RegisterPushnotification();

    public void SendLocalNotification(float seconds, string message, string extraData, eLocalNotificationRepeatInterval repeat) =>
        Adapter?.SendLocalNotification(seconds, message, extraData, repeat);
}
