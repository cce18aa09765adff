/*
 * ID doubles as the login state: while it is null, IsLoggedIn is false and GetID gives null,
 * whichever adapter is asked. Other code sets ID, Me and the callbacks.
 */
namespace Sorvik.Game;

public class SocialManager
{
    public string? ID;
    public SocialFriend? Me;

    public Action<eSocialAdapter>? OnLoggedIn;
    public Action<eSocialAdapter>? OnShared;
    public Action<eSocialAdapter, string>? OnShareFailed;

    public bool IsLoggedIn(eSocialAdapter adapter) => ID != null;
    public string? GetID(eSocialAdapter adapter) => ID;
    public SocialFriend? GetMe() => Me;
    public void Login() { }
    public void SubmitScore(eLeaderboard leaderboard, long score) { }
}
