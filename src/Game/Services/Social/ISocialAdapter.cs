/*
 * Gives every social back-end one shape and a harmless default for what it cannot do.
 * SocialManager calls the public methods. A concrete adapter overrides those it supports, while
 * the default bodies pass their flag of the feature matrix to Need, which only complains. Outcomes
 * travel the other way: an adapter calls the protected On... methods, which look up the current
 * manager and invoke its delegates with socialType. Init therefore has to set socialType and
 * featureMatrix before the other operations are used.
 */
using static Sorvik.Game.Leaderboard;

namespace Sorvik.Game;

/// <summary>
/// A social back-end. Methods return no results: the adapter raises the events of <see cref="PluginManager.social"/>.
/// Operations that an adapter does not override only log that the feature is missing.
/// </summary>
public abstract class ISocialAdapter
{
    /// <summary>
    /// A true flag silences the complaint in Need. An adapter that sets one must also override the
    /// matching methods, or calls to them do nothing and leave no trace.
    /// </summary>
    public sealed record FeatureMatrix(bool CHALLANGE_FRIENDS, bool ACHIEVEMENTS, bool LEADERBOARDS, bool SHARE, bool NOTIFICATION);

    /// <summary>For back-ends whose ids are not among the platform's settings.</summary>
    protected Dictionary<eLeaderboard, string>? leaderboard_Ids;
    protected Dictionary<eAchievement, string>? achievement_Ids;
    protected Dictionary<string, string>? login_Ids;

    /// <summary>The kind of back-end that the adapter's events carry.</summary>
    public eSocialAdapter socialType { get; protected set; } = eSocialAdapter.Editor;

    /// <summary>Null until the adapter is initialised, which counts as having no feature.</summary>
    protected FeatureMatrix? featureMatrix;

    public FeatureMatrix? GetFeatureMatrix() => featureMatrix;

    /// <summary>
    /// Keeps the caller's dictionary itself, not a copy, so later changes to it are seen here, and
    /// a second call replaces the first set of ids.
    /// </summary>
    public void ApplyLeaderboardIds(Dictionary<eLeaderboard, string> ids) => leaderboard_Ids = ids;
    public void ApplyAchievementIds(Dictionary<eAchievement, string> ids) => achievement_Ids = ids;
    public void ApplyLoginIds(Dictionary<string, string> ids) => login_Ids = ids;

    /// <summary>
    /// An override that skips this body has to set both values itself. Until socialType is changed,
    /// raised events carry Editor.
    /// </summary>
    public virtual void Init() => (socialType, featureMatrix) = (eSocialAdapter.Editor, new(false, false, false, false, false));

    public abstract SocialFriend? GetMe();
    public abstract void Login();
    public abstract void Logout();
    public abstract bool IsLoggedIn();
    public abstract string? GetID();

    public abstract void LoadFriends();
    public abstract List<SocialFriend>? GetFriends();
    public abstract bool IsFriendsLoaded();

    /// <summary>
    /// Showing and loading complain through the failure event, so a listener waiting for an outcome
    /// gets one. Submitting has no such event in the manager, so it only logs a warning.
    /// </summary>
    public virtual void ShowLeaderboards() => NeedLeaderboards(OnLoadLeaderboardsFailed);
    public virtual void LoadLeaderboards() => NeedLeaderboards(OnLoadLeaderboardsFailed);
    public virtual void SubmitScore(eLeaderboard leaderboard, long score) => NeedLeaderboards(Logger.LogWarning);

    /// <summary>
    /// Null here means that there is no list at all, unlike an empty list, which an adapter may
    /// return when nothing is stored.
    /// </summary>
    public virtual List<Leaderboard>? GetLeaderboards()
    {
        NeedLeaderboards(Logger.LogWarning);
        return null;
    }

    public virtual List<Score>? GetScores(eLeaderboard leaderboard)
    {
        NeedLeaderboards(Logger.LogWarning);
        return null;
    }

    public virtual void ShowAchievements() => NeedAchievements(OnLoadAchievementsFailed);
    public virtual void LoadAchievements() => NeedAchievements(OnLoadAchievementsFailed);
    public virtual void ReportAchievement(eAchievement achievement, float actualSteps, float maxSteps) =>
        NeedAchievements(Logger.LogWarning);
    public virtual void RevealAchievement(eAchievement achievement) => NeedAchievements(Logger.LogWarning);

    public virtual List<Achievement>? GetAchievements()
    {
        NeedAchievements(Logger.LogWarning);
        return null;
    }

    /// <summary>In percent.</summary>
    public virtual float GetAchievementProgress(eAchievement achievement) => 0;

    /// <summary>
    /// With the flag missing or false, the caller hears of it through OnShareFailed, not through
    /// the log.
    /// </summary>
    public virtual void Share(Dictionary<string, string> parameters) => Need(featureMatrix?.SHARE, "SHARE", OnShareFailed);

    public virtual void SendNotification(List<SocialFriend> to, Dictionary<string, string> parameters) =>
        Need(featureMatrix?.NOTIFICATION, "NOTIFICATION", Logger.LogWarning);

    public virtual void ChallangeFriends(List<SocialFriend> friends, eLeaderboard leaderboard, long score, string message) =>
        Need(featureMatrix?.CHALLANGE_FRIENDS, "CHALLANGE_FRIENDS", Logger.LogWarning);

    private void NeedLeaderboards(Action<string> complain) => Need(featureMatrix?.LEADERBOARDS, "LEADERBOARDS", complain);
    private void NeedAchievements(Action<string> complain) => Need(featureMatrix?.ACHIEVEMENTS, "ACHIEVEMENTS", complain);

    /// <summary>
    /// A null flag, as before the matrix is set, compares unequal to true and so complains just as
    /// false does. A true flag makes the call do nothing.
    /// </summary>
    private static void Need(bool? flag, string feature, Action<string> complain)
    {
        if (flag != true) complain($"Feature '{feature}' is not available!");
    }

    // ---- results ----

    private static SocialManager? Manager => PluginManager.social;

    /// <summary>
    /// These methods read the manager anew at each call. With no manager or no subscriber the event
    /// is dropped, not queued for later.
    /// </summary>
    protected void OnLoggedIn() => Manager?.OnLoggedIn?.Invoke(socialType);
    protected void OnLogInFailed(string error) => Manager?.OnLogInFailed?.Invoke(socialType, error);
    protected void OnLoggedOut() => Manager?.OnLoggedOut?.Invoke(socialType);
    protected void OnLogOutFailed(string error) => Manager?.OnLogOutFailed?.Invoke(socialType, error);
    protected void OnLoadedFriends() => Manager?.OnLoadedFriends?.Invoke(socialType);
    protected void OnLoadFriendsFailed(string error) => Manager?.OnLoadFriendsFailed?.Invoke(socialType, error);
    protected void OnLoadedAchievements() => Manager?.OnLoadedAchievements?.Invoke(socialType);
    protected void OnLoadAchievementsFailed(string error) => Manager?.OnLoadAchievementsFailed?.Invoke(socialType, error);
    protected void OnLoadedLeaderboards() => Manager?.OnLoadedLeaderboards?.Invoke(socialType);
    protected void OnLoadLeaderboardsFailed(string error) => Manager?.OnLoadLeaderboardsFailed?.Invoke(socialType, error);
    protected void OnShared() => Manager?.OnShared?.Invoke(socialType);
    protected void OnShareFailed(string error) => Manager?.OnShareFailed?.Invoke(socialType, error);
    protected void OnNotificationCompleted(string result) => Manager?.OnNotification?.Invoke(socialType, result);
}
