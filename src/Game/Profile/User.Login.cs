/*
 * Takes the outcome of the login, attention, what's-new and news requests, a message on success or
 * a text on failure; the handlers have empty bodies, so neither outcome changes the profile here.
 */
namespace Sorvik.Game;

public static partial class User
{
    public static void OnLoggedIn(ResponseMsg msg) { }
    public static void OnLoggedInFailed(string error) { }
    public static void OnAttentionRequestCompleted(ResponseMsg msg) { }
    public static void OnAttentionRequestFailed(string error) { }
    public static void OnWhatsNewRequestSuccess(ResponseMsg msg) { }
    public static void OnWhatsNewRequestFailed(string error) { }
    public static void OnNewsRequestSuccess(ResponseMsg msg) { }
    public static void OnNewsRequestFailed(string error) { }
}
