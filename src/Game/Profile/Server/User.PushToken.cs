/*
 * Asks the push handler for the device token after login and sends it to the game server with the
 * player's ID, which must be set by then.
 */
namespace Sorvik.Game;

// Tells the game server where push messages reach this player.
public static partial class User
{
    private static bool didSendDeviceToken;

    public static void SaveDeviceTokenToDB()
    {
        if (PushNotificationHandler.instance is not { } push) return;
        // Subscribed before the request, so that a token arriving during the call isn't missed.
        // The handler unsubscribes itself on its first call, even for an empty token.
        PushNotificationHandler.OnTokenArrived += OnDeviceTokenArrived;
        push.RetrieveDeviceToken();
    }

    /// <summary>The server needs the token only once.</summary>
    public static void OnDeviceTokenArrived(string? token)
    {
        PushNotificationHandler.OnTokenArrived -= OnDeviceTokenArrived;
        if (string.IsNullOrEmpty(token) || didSendDeviceToken) return;
        var server = ServerCommunication.Instance;
        server.ClearParams();
        server.SetCommand(eCommand.GAME_SaveDeviceToken);
        server.AddParams("userID", ID.ToString());
        server.AddParams("token", token);
        server.AddParams("platform", "android");
        server.StartGameRequest(null, null);
        didSendDeviceToken = true;
    }
}
