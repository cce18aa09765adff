namespace Sorvik.Game;

/// <summary>The part of a social network's library that <see cref="SocialAdapterFacebook"/> needs.</summary>
public interface ISocialNetwork
{
    /// <summary><c>UserId</c> comes from the access token, and is null without one.</summary>
    public sealed record LoginResult(bool IsCancelled = false, string? Error = null, string? UserId = null);

    bool IsLoggedIn { get; }

    void Initialize(Action completed);
    void LogIn(string[] readPermissions, Action<LoginResult> answered);
    void LogOut();
    void RefreshAccessToken(Action<LoginResult> answered);
    void ReportActivation();
    void FetchDeferredAppLink();
}
