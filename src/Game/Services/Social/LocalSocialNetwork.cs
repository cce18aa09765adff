namespace Sorvik.Game;

/// <summary>
/// A stand-in for a social network. Nobody can sign in, so no profile is uploaded; with the developer switch on, one local player can,
/// until the program ends.
/// </summary>
public sealed class LocalSocialNetwork : ISocialNetwork
{
    private const string Service = "social", Player = "local-player";

    /// <summary>Screens show their sign-in buttons only if this is true.</summary>
    public static bool CanSignIn => DEBUG_Game.DeveloperSwitch;

    public bool IsLoggedIn { get; private set; }

    public void Initialize(Action completed) => completed();

    public void LogIn(string[] readPermissions, Action<ISocialNetwork.LoginResult> answered)
    {
        IsLoggedIn = CanSignIn;
        ServiceLog.Write(Service, IsLoggedIn ? "LoggedIn" : "LogInFailed");
        RefreshAccessToken(answered);
    }

    public void LogOut() => IsLoggedIn = false;

    public void RefreshAccessToken(Action<ISocialNetwork.LoginResult> answered) =>
        answered(IsLoggedIn ? new(UserId: Player) : new(Error: "There is no social network"));

    public void ReportActivation() { }

    public void FetchDeferredAppLink() { }
}
