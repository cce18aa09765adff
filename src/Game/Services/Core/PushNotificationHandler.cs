using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Gets this device's push token. Without a messaging service, as on a desktop, the token is null.</summary>
public sealed class PushNotificationHandler(PushNotificationHandler.IMessaging? messaging) : Component
{
    /// <summary>The part of a platform's push messaging that the handler needs.</summary>
    public interface IMessaging
    {
        event Action<string?> TokenReceived;

        /// <summary>0 when the platform's services are available, otherwise the platform's error code.</summary>
        int Availability { get; }
    }

    public static PushNotificationHandler? instance { get => field.OrNull(); private set; }

    public static event Action<string?>? OnTokenArrived;

    private IMessaging? Messaging => messaging;

    protected override void OnCreated() => (instance, OnTokenArrived) = (this, null);

    /// <summary>No supported platform needs a registration before the token is requested.</summary>
    public static void RegisterForRemoteNotifications() { }

    public static int PlayServicesState() => instance?.Messaging?.Availability ?? -1;

    public void RetrieveDeviceToken() => GetPushNotiDeviceToken();

    public static void GetPushNotiDeviceToken()
    {
        if (instance?.Messaging is { } service)
        {
            try
            {
                if (PlayServicesState() != 0) return;
                service.TokenReceived -= OnTokenReceived;
                service.TokenReceived += OnTokenReceived;
                return;
            }
            catch (Exception error)
            {
                Debug.Log(error.Message);
                ServiceLog.Write("crashes", "Push Notification", new() { ["reason"] = error.Message, ["stack"] = error.StackTrace ?? "" });
            }
        }
        OnTokenArrived?.Invoke(null);
    }

    /// <summary>For platforms that deliver the token as a message to this object.</summary>
    public void OnDeviceTokenArrived(string? token) => OnTokenArrived?.Invoke(token);

    private static void OnTokenReceived(string? token)
    {
        if (string.IsNullOrEmpty(token)) return;
        Debug.Log("A push token has arrived");
        OnTokenArrived?.Invoke(token);
    }
}
