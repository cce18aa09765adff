/*
 * Imitates a social service in memory. Init logs in by itself, and each Load method fills its list
 * with invented entries and then raises its success callback, so the getters return null until the
 * matching Load has succeeded. Without a connection the failure callback is raised instead, while
 * a missing login is only written to the log.
 */
using Sorvik.Engine;
using static Sorvik.Game.Leaderboard;

namespace Sorvik.Game;

/// <summary>A social back-end with made-up answers, for testing screens without any service.</summary>
public sealed class SocialAdapterEditor : ISocialAdapter
{
    private const string Offline = "No Connection!", LoggedInSetting = "SocialLoggedIn";

    private bool loggedin, initied;
    private List<SocialFriend>? friends;
    private List<Achievement>? achievements;
    private List<Leaderboard>? leaderboards;
    private SocialFriend? me;

    public override void Init()
    {
        if (initied || !PluginManager.IsOnlineOrCallsBack(Init)) return;
        base.Init();
        // The with expression copies the existing matrix, so featureMatrix must have a value by
        // now; base.Init therefore has to run before it.
        featureMatrix = featureMatrix! with { ACHIEVEMENTS = true, LEADERBOARDS = true, NOTIFICATION = true, SHARE = true };
        // Must be set before Login, which refuses to work while it is false.
        initied = true;
        Login();
    }

    public override void Login()
    {
        if (!initied)
        {
            Logger.Log("Not initied!");
            return;
        }
        loggedin = PluginManager.IsOnline;
        if (!loggedin)
        {
            OnLogInFailed("No Connection");
            return;
        }
        me = new SocialFriend("player_me", "Guest_" + Rng.Effects.Range(0, 100_000));
        // The callback comes a second later, as from a real service, but loggedin is true and the
        // setting is stored at once. IsLoggedIn can thus be true before OnLoggedIn has run.
        PluginManager.Instance.Run(IE_OnLoggedIn());
        Settings.Set(LoggedInSetting, 1);
    }

    public IEnumerator<Wait> IE_OnLoggedIn()
    {
        yield return Wait.Seconds(1);
        OnLoggedIn();
    }

    public override void Logout()
    {
        if (!IsOnlineElse(OnLogOutFailed)) return;
        loggedin = false;
        OnLoggedOut();
        Settings.Set(LoggedInSetting, 0);
    }

    public override bool IsLoggedIn() => loggedin;
    public override SocialFriend? GetMe() => IsLoggedInElseLog() ? me : null;
    public override string? GetID() => IsLoggedInElseLog() ? "editor" : null;

    public override List<SocialFriend>? GetFriends() => friends;
    public override bool IsFriendsLoaded() => friends != null;
    public override List<Achievement>? GetAchievements() => achievements;
    public override List<Leaderboard>? GetLeaderboards() => leaderboards;

    public override List<Score>? GetScores(eLeaderboard leaderboard)
    {
        if (leaderboards == null) Logger.Log("Leaderboards are not loaded!");
        // The enum's number serves as the list index: SurvivalBestKills is 2 and reads the third
        // board. This holds because LoadLeaderboards makes one board per enum value in ascending
        // order, and the values run from 0 without gaps. Before loading, the result is null.
        return leaderboards?[(int)leaderboard].scores;
    }

    public override void LoadFriends()
    {
        if (!IsOnlineElse(OnLoadFriendsFailed) || !IsLoggedInElseLog()) return;
        friends = [new("Tar", "100000000001"), new("Moth", "100000000002"), new("Gasket", "100000000003"), new("Pike", "100000000004")];
        OnLoadedFriends();
    }

    public override void LoadAchievements()
    {
        if (!IsOnlineElse(OnLoadAchievementsFailed) || !IsLoggedInElseLog()) return;
        base.LoadAchievements();
        // One entry is made for each eAchievement value, numbered by position. Progress is random,
        // so it changes with each load.
        achievements =
        [
            .. Enum.GetValues<eAchievement>().Select((_, i) =>
                new Achievement($"ach{i}", $"desc{i}", $"zgdfgd{i}", Rng.Effects.Range(0f, 100f))),
        ];
        OnLoadedAchievements();
    }

    public override void LoadLeaderboards()
    {
        if (!IsOnlineElse(OnLoadLeaderboardsFailed) || !IsLoggedInElseLog()) return;
        base.LoadLeaderboards();
        leaderboards =
        [
            .. Enum.GetValues<eLeaderboard>().Select((_, i) =>
                new Leaderboard($"sdfsafasdfas{i}", $"leaderboard{i}", [new(score: 10000, rank: 1), new(score: 1000, rank: 2)])),
        ];
        OnLoadedLeaderboards();
    }

    public override void Share(Dictionary<string, string> parameters)
    {
        if (!IsOnlineElse(OnShareFailed)) return;
        loggedin = true;
        OnShared();
    }

    /// <summary>
    /// Raises the given failure callback when offline and returns the connection state, so that
    /// callers can report and leave in one condition.
    /// </summary>
    private static bool IsOnlineElse(Action<string> fail)
    {
        if (!PluginManager.IsOnline) fail(Offline);
        return PluginManager.IsOnline;
    }

    private bool IsLoggedInElseLog()
    {
        if (!loggedin) Logger.Log("Not logged in!");
        return loggedin;
    }
}
