namespace Sorvik.Game;

public class SocialManager
{
    public string? ID;
    public SocialFriend? Me;

    public bool IsLoggedIn(eSocialAdapter adapter) => ID != null;
    public string? GetID(eSocialAdapter adapter) => ID;
    public SocialFriend? GetMe() => Me;
}
