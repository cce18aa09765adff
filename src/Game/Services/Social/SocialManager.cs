/*
 * Passes each call of the game to one registered adapter. Most operations come in pairs: a short
 * form that picks the back-end and a form that names it and goes through Find. Account, friend and
 * sharing calls default to defaultAdapter, scores and achievements to GamesService. Calls that
 * start work return before its outcome is certain; adapters report through the delegates here,
 * which they reach by way of PluginManager.social.
 */
using static Sorvik.Game.Leaderboard;

namespace Sorvik.Game;

/// <summary>
/// The access to the social back-ends: signing in, friends, leaderboards, achievements and sharing. Every operation can name a back-end; a
/// missing one is logged and gives an empty result. Reached as <see cref="PluginManager.social"/>.
/// </summary>
public sealed class SocialManager
{
    /// <summary>
    /// The default for scores and achievements, independent of the default back-end: signing in to the social network, which stores
    /// neither, must not lose them.
    /// </summary>
    private const eSocialAdapter GamesService = eSocialAdapter.GooglePlayServices;

    /// <summary>Whether adapters may load the players' pictures.</summary>
    public static bool LoadPictures;

    /// <summary>
    /// The key selects the adapter, but events carry the adapter's own socialType, so the two
    /// should agree. The order of entries is the order in which the adapters are initialised.
    /// </summary>
    public readonly OrderedDictionary<eSocialAdapter, ISocialAdapter> SocialAdapters;

    // Raised by the adapters, each with its own kind; the text is the error or the result.
    public Action<eSocialAdapter>? OnLoggedIn, OnLoggedOut, OnLoadedFriends, OnLoadedAchievements, OnLoadedLeaderboards, OnShared;
    /// <summary>
    /// These are plain delegate fields, so subscribe with +=; an assignment would remove the other
    /// listeners.
    /// </summary>
    public Action<eSocialAdapter, string>? OnLogInFailed, OnLogOutFailed, OnLoadFriendsFailed, OnLoadAchievementsFailed;
    public Action<eSocialAdapter, string>? OnLoadLeaderboardsFailed, OnShareFailed, OnNotification;

    /// <summary>
    /// Stays Editor until SetDefaultAdapter or Login names another, so the short forms look for
    /// that adapter first.
    /// </summary>
    private eSocialAdapter defaultAdapter = eSocialAdapter.Editor;

    public SocialManager(OrderedDictionary<eSocialAdapter, ISocialAdapter> adapters)
    {
        SocialAdapters = adapters;
        // Nobody can have subscribed to this object yet, so an event raised inside Init reaches
        // none of its listeners. Ask IsLoggedIn or GetMe for a state reached that early.
        foreach (var adapter in adapters.Values) adapter.Init();
    }

    /// <summary>
    /// Accepts a kind that is not registered; later short calls then give empty results.
    /// </summary>
    public void SetDefaultAdapter(eSocialAdapter adapter) => defaultAdapter = adapter;

    /// <summary>
    /// A miss leaves adapter null and is logged rather than thrown, which is why callers use
    /// conditional access.
    /// </summary>
    private ISocialAdapter? Find(eSocialAdapter kind)
    {
        if (!SocialAdapters.TryGetValue(kind, out var adapter)) Logger.Log($"Adapter {kind} not found!");
        return adapter;
    }

    // ---- the player and friends ----

    public void Login() => Login(defaultAdapter);

    /// <summary>Signs in, and makes that back-end the default even if the sign-in fails.</summary>
    public void Login(eSocialAdapter adapter)
    {
        // Set before the sign-in, so a handler that runs inside Login already gets the new
        // back-end from the short forms.
        defaultAdapter = adapter;
        Find(adapter)?.Login();
    }

    /// <summary>
    /// Signing out leaves the default as it is, so a later Login() returns to the same back-end.
    /// </summary>
    public void Logout() => Logout(defaultAdapter);
    public void Logout(eSocialAdapter adapter) => Find(adapter)?.Logout();

    public bool IsLoggedIn() => IsLoggedIn(defaultAdapter);
    /// <summary>
    /// The comparison turns the null of a missing adapter into false.
    /// </summary>
    public bool IsLoggedIn(eSocialAdapter adapter) => Find(adapter)?.IsLoggedIn() == true;

    /// <summary>
    /// Bypasses Find, so a missing default adapter gives null without a log entry, unlike the form
    /// that names one.
    /// </summary>
    public SocialFriend? GetMe() => SocialAdapters.GetValueOrDefault(defaultAdapter)?.GetMe();
    public SocialFriend? GetMe(eSocialAdapter adapter) => Find(adapter)?.GetMe();

    public string? GetID() => GetID(defaultAdapter);
    public string? GetID(eSocialAdapter adapter) => Find(adapter)?.GetID();

    public void LoadFriends() => LoadFriends(defaultAdapter);
    public void LoadFriends(eSocialAdapter adapter) => Find(adapter)?.LoadFriends();

    public List<SocialFriend>? GetFriends() => SocialAdapters.GetValueOrDefault(defaultAdapter)?.GetFriends();
    public List<SocialFriend>? GetFriends(eSocialAdapter adapter) => Find(adapter)?.GetFriends();

    public bool IsFriendsLoaded() => IsFriendsLoaded(defaultAdapter);
    public bool IsFriendsLoaded(eSocialAdapter adapter) => Find(adapter)?.IsFriendsLoaded() == true;

    public void Share(Dictionary<string, string> parameters) => Share(defaultAdapter, parameters);
    public void Share(eSocialAdapter adapter, Dictionary<string, string> parameters) => Find(adapter)?.Share(parameters);

    public void SendNotification(List<SocialFriend> to, Dictionary<string, string> parameters) =>
        SendNotification(defaultAdapter, to, parameters);

    public void SendNotification(eSocialAdapter adapter, List<SocialFriend> to, Dictionary<string, string> parameters) =>
        Find(adapter)?.SendNotification(to, parameters);

    /// <summary>
    /// Follows the default back-end, although it carries a leaderboard and a score.
    /// </summary>
    public void ChallangeFriends(List<SocialFriend> friends, eLeaderboard leaderboard, long score, string message) =>
        ChallangeFriends(defaultAdapter, friends, leaderboard, score, message);

    public void ChallangeFriends(
        eSocialAdapter adapter, List<SocialFriend> friends, eLeaderboard leaderboard, long score, string message) =>
        Find(adapter)?.ChallangeFriends(friends, leaderboard, score, message);

    // ---- leaderboards ----

    public void ShowLeaderboards(eSocialAdapter adapter = GamesService) => Find(adapter)?.ShowLeaderboards();
    public void LoadLeaderboards(eSocialAdapter adapter = GamesService) => Find(adapter)?.LoadLeaderboards();
    /// <summary>
    /// Reads what the adapter has kept and starts no load. Null can mean a missing adapter, a
    /// missing feature or boards not yet loaded.
    /// </summary>
    public List<Leaderboard>? GetLeaderboards(eSocialAdapter adapter = GamesService) => Find(adapter)?.GetLeaderboards();

    public List<Score>? GetScores(eLeaderboard leaderboard) => GetScores(GamesService, leaderboard);
    public List<Score>? GetScores(eSocialAdapter adapter, eLeaderboard leaderboard) => Find(adapter)?.GetScores(leaderboard);

    /// <summary>
    /// Both games adapters ignore a score submitted while signed out. It is not queued, and the
    /// caller is not told.
    /// </summary>
    public void SubmitScore(eLeaderboard leaderboard, long score) => SubmitScore(GamesService, leaderboard, score);
    public void SubmitScore(eSocialAdapter adapter, eLeaderboard leaderboard, long score) => Find(adapter)?.SubmitScore(leaderboard, score);

    // ---- achievements ----

    public void ShowAchievements(eSocialAdapter adapter = GamesService) => Find(adapter)?.ShowAchievements();
    public void LoadAchievements(eSocialAdapter adapter = GamesService) => Find(adapter)?.LoadAchievements();
    public List<Achievement>? GetAchievements(eSocialAdapter adapter = GamesService) => Find(adapter)?.GetAchievements();

    /// <summary>Reports progress as the game's own count and target.</summary>
    public void ReportAchievement(eAchievement achievement, float actualSteps, float maxSteps) =>
        ReportAchievement(GamesService, achievement, actualSteps, maxSteps);

    /// <summary>
    /// Pass the running total, not the increase: 3 of 10, then 5 of 10. The adapters compare it
    /// with what they hold, so repeating a report is harmless.
    /// </summary>
    public void ReportAchievement(eSocialAdapter adapter, eAchievement achievement, float actualSteps, float maxSteps) =>
        Find(adapter)?.ReportAchievement(achievement, actualSteps, maxSteps);

    public void RevealAchievement(eAchievement achievement) => RevealAchievement(GamesService, achievement);
    public void RevealAchievement(eSocialAdapter adapter, eAchievement achievement) => Find(adapter)?.RevealAchievement(achievement);

    /// <summary>In percent.</summary>
    public float GetAchievementProgress(eAchievement achievement) => GetAchievementProgress(GamesService, achievement);
    /// <summary>
    /// A result of 0 can also mean that the adapter is missing or has not loaded its achievements.
    /// </summary>
    public float GetAchievementProgress(eSocialAdapter adapter, eAchievement achievement) =>
        Find(adapter)?.GetAchievementProgress(achievement) ?? 0;
}
