using Sorvik.Engine;

namespace Sorvik.Game;

// What the services outside the game report: videos, shares, sign-ins, keys and VIP levels.
public sealed partial class CGame
{
    /// <summary>
    /// Callbacks of the screen that asked for a rewarded video or a share, for success and failure. The last request wins. Each returns a
    /// coroutine that runs on the screen manager.
    /// </summary>
    public static dOnIEnumerator? LastVideoAction;
    public static dOnIEnumerator? LastVideoFailedAction;
    public static dOnIEnumerator? LastShareAction;

    private AdManager? ads;
    private SocialManager? social;

    private void ListenToServices()
    {
        (ads, social) = (PluginManager.ads, PluginManager.social);
        if (ads != null)
        {
            ads.OnVideoFinished += OnVideoFinished;
            ads.OnVideoCancelled += OnVideoCancelled;
        }
        if (social != null)
        {
            social.OnLoggedIn += OnLoggedIn;
            social.OnShared += OnShared;
            social.OnShareFailed += OnShareFailed;
            social.OnLoadedFriends += OnLoadedFriends;
            social.OnLoadFriendsFailed += OnLoadFriendsFailed;
        }
        VIPSystem.OnLevelUp += OnVIPLevelUp;
        EnergySystem.OnGetEnergy += OnGetEnergy;
    }

    private void StopListening()
    {
        if (ads != null)
        {
            ads.OnVideoFinished -= OnVideoFinished;
            ads.OnVideoCancelled -= OnVideoCancelled;
        }
        if (social != null)
        {
            social.OnLoggedIn -= OnLoggedIn;
            social.OnShared -= OnShared;
            social.OnShareFailed -= OnShareFailed;
            social.OnLoadedFriends -= OnLoadedFriends;
            social.OnLoadFriendsFailed -= OnLoadFriendsFailed;
        }
        VIPSystem.OnLevelUp -= OnVIPLevelUp;
        EnergySystem.OnGetEnergy -= OnGetEnergy;
    }

    public void OnVideoFinished() => EndVideo(LastVideoAction);

    public void OnVideoCancelled() => EndVideo(LastVideoFailedAction);

    private static void EndVideo(dOnIEnumerator? action)
    {
        // Cleared first, because the callback may ask for the next video.
        LastVideoAction = LastVideoFailedAction = null;
        if (action != null) GUI_2D.Instance?.Run(action());
    }

    public void OnShared(eSocialAdapter adapter)
    {
        var action = LastShareAction;
        LastShareAction = null;
        if (action != null) GUI_2D.Instance?.Run(action());
    }

    public void OnShareFailed(eSocialAdapter adapter, string message) => LastShareAction = null;

    // No screen shows the player's friends.
    public void OnLoadedFriends(eSocialAdapter adapter) { }

    public void OnLoadFriendsFailed(eSocialAdapter adapter, string message) { }

    public void OnLoggedIn(eSocialAdapter adapter)
    {
        User.SetSocialUserName();
        if (adapter == eSocialAdapter.Facebook)
        {
            if (User.NeedToSaveUserEnabled) User.SERVER_UpdateUserSaveData(holdMyData: true);
            else if (PluginManager.social?.GetID(eSocialAdapter.Facebook) is { } id) User.SERVER_GetFBUser(id);
        }
        GUI_2D.Instance?.Get<GUI_More>()?.Refresh();
    }

    /// <summary>A timer without a duration shows the popup as soon as the player is in the menus.</summary>
    public void OnVIPLevelUp(int newLevel)
    {
        // The profile keeps one timer of each type, so the older one must go for the last level to be shown.
        User.RemoveTimer(eTimerType.vipLevelUp);
        User.AddTimer(new TimerSaveData(eTimerType.vipLevelUp, newLevel, 0, 0, Clock.Now.Ticks, true, 0), needSound: true);
        GUI_2D.Instance?.Get<GUI_VIPInfo>()?.RefreshVIP();
        GUI_2D.Instance?.guiTopBar?.RefreshParams();

        // During a login the key pools don't exist yet; they are built at its end.
        if (User.Energy_Story == null) return;
        User.InitEnergySystem();
        OnGetEnergy();
    }

    public void OnGetEnergy()
    {
        if (GUI_2D.Instance is not { } screens) return;
        screens.RefreshStartGame();
        screens.Get<GUI_MainMenu>()?.RefreshEnergy();
        screens.Get<GUI_PVP_ArenaInfo>()?.RefreshEnergy();
        screens.Get<GUI_Endurance_Info>()?.RefreshEnergy();
        screens.RefreshTopBarEnegy();
    }
}
