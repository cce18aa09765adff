using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The social network. It is used only to sign in: the resulting id is the key to the profile's copy on the server.</summary>
public sealed class SocialAdapterFacebook(ISocialNetwork network) : ISocialAdapter
{
    private const string IdSetting = "vq_fi";

    private bool initied;

    /// <summary>The id of the last sign-in, also after signing out; null before the first.</summary>
    public string? id
    {
        get => Settings.Has(IdSetting) ? Settings.GetText(IdSetting) : null;
        set => Settings.Set(IdSetting, value ?? "");
    }

    public override void Init()
    {
        if (initied || !PluginManager.IsOnlineOrCallsBack(Init)) return;
        socialType = eSocialAdapter.Facebook;
        featureMatrix = new(CHALLANGE_FRIENDS: false, ACHIEVEMENTS: false, LEADERBOARDS: false, SHARE: true, NOTIFICATION: true);
        network.Initialize(OnInitComplete);
        initied = true;
    }

    public void OnInitComplete()
    {
        if (network.IsLoggedIn) network.RefreshAccessToken(OnAccessTokenChanged);
        network.ReportActivation();
        network.FetchDeferredAppLink();
    }

    public override void Login() => network.LogIn(["user_friends"], OnFacebookLoggingIn);

    /// <summary>A refreshed token counts as a sign-in.</summary>
    public void OnAccessTokenChanged(ISocialNetwork.LoginResult result) => OnFacebookLoggingIn(result);

    public void OnFacebookLoggingIn(ISocialNetwork.LoginResult result)
    {
        if (result.IsCancelled) OnLogInFailed("Cancelled");
        else if (!string.IsNullOrEmpty(result.Error)) OnLogInFailed(result.Error);
        else if (result.UserId != null)
        {
            id = result.UserId;
            OnLoggedIn();
        }
    }

    public override void Logout()
    {
        network.LogOut();
        OnLoggedOut();
    }

    public override bool IsLoggedIn() => network.IsLoggedIn;
    public override string? GetID() => id;

    // The game requests no personal data from the network.
    public override SocialFriend? GetMe() => null;
    public override void LoadFriends() { }
    public override List<SocialFriend>? GetFriends() => null;
    public override bool IsFriendsLoaded() => false;
    public override void Share(Dictionary<string, string> parameters) { }
    public override void SendNotification(List<SocialFriend> to, Dictionary<string, string> parameters) { }
}
