/*
 * Writes local notifications to the service log under "core" instead of scheduling them.
 */
namespace Sorvik.Game;

public class CoreManager
{
    public enum eLocalNotificationRepeatInterval
    {
        Never = 0,
        Minute = 1,
        Hour = 2,
        Day = 3,
        Week = 4,
    }

    public void SendLocalNotification(float seconds, string message, string extraData, eLocalNotificationRepeatInterval repeat) =>
        ServiceLog.Write("core", extraData,
            new Dictionary<string, object> { ["seconds"] = (long)seconds, ["text"] = message, ["repeat"] = repeat });
}
