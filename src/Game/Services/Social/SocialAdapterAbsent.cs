namespace Sorvik.Game;

/// <summary>
/// In the place of the social network, which the game does not talk to: nobody is ever signed in, so no profile is uploaded.
/// </summary>
public sealed class SocialAdapterAbsent() : ISocialAdapter(eSocialAdapter.Facebook)
{
    public override bool IsLoggedIn() => false;

    public override void Login()
    {
        ServiceLog.Write("social", "LogInFailed");
        Manager?.OnLogInFailed?.Invoke(socialType, "There is no social network");
    }

    public override void Logout() => Manager?.OnLoggedOut?.Invoke(socialType);
}
