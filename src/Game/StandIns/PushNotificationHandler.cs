/*
 * RetrieveDeviceToken raises OnTokenArrived with null before it returns, so subscribe first and
 * accept null.
 */
namespace Sorvik.Game;

public class PushNotificationHandler
{
    public static PushNotificationHandler? instance;

    public event Action<string?>? OnTokenArrived;

    public void RetrieveDeviceToken() => OnTokenArrived?.Invoke(null);
}
