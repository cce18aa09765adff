using static Sorvik.Game.Leaderboard;

namespace Sorvik.Game;

/// <summary>
/// One social back-end. Results never come back from a call: the adapter raises the events of <see cref="PluginManager.social"/>.
/// What it does not override it does not have, and says so.
/// </summary>
public abstract class ISocialAdapter(eSocialAdapter socialType)
{
    private const string NoLeaderboards = "Feature 'LEADERBOARDS' is not available!",
        NoAchievements = "Feature 'ACHIEVEMENTS' is not available!";

    /// <summary>The kind that its events name.</summary>
    public eSocialAdapter socialType { get; } = socialType;

    protected static SocialManager? Manager => PluginManager.social;

    public virtual void Init() { }

    public abstract void Login();
    public abstract void Logout();
    public abstract bool IsLoggedIn();
    public virtual SocialFriend? GetMe() => null;
    public virtual string? GetID() => null;

    public virtual void LoadFriends() { }
    public virtual List<SocialFriend>? GetFriends() => null;
    public virtual bool IsFriendsLoaded() => GetFriends() != null;

    public virtual void ShowLeaderboards() => Manager?.OnLoadLeaderboardsFailed?.Invoke(socialType, NoLeaderboards);
    public virtual void LoadLeaderboards() => Manager?.OnLoadLeaderboardsFailed?.Invoke(socialType, NoLeaderboards);
    public virtual List<Leaderboard>? GetLeaderboards() => None<Leaderboard>(NoLeaderboards);
    public virtual List<Score>? GetScores(eLeaderboard leaderboard) => None<Score>(NoLeaderboards);
    public virtual void SubmitScore(eLeaderboard leaderboard, long score) => Logger.LogWarning(NoLeaderboards);

    public virtual void ShowAchievements() => Manager?.OnLoadAchievementsFailed?.Invoke(socialType, NoAchievements);
    public virtual void LoadAchievements() => Manager?.OnLoadAchievementsFailed?.Invoke(socialType, NoAchievements);
    public virtual List<Achievement>? GetAchievements() => None<Achievement>(NoAchievements);
    public virtual void ReportAchievement(eAchievement achievement, float actualSteps, float maxSteps) => Logger.LogWarning(NoAchievements);
    public virtual void RevealAchievement(eAchievement achievement) => Logger.LogWarning(NoAchievements);

    /// <summary>In percent.</summary>
    public virtual float GetAchievementProgress(eAchievement achievement) => 0;

    public virtual void Share(Dictionary<string, string> parameters) =>
        Manager?.OnShareFailed?.Invoke(socialType, "Feature 'SHARE' is not available!");

    public virtual void SendNotification(List<SocialFriend> to, Dictionary<string, string> parameters) =>
        Logger.LogWarning("Feature 'NOTIFICATION' is not available!");

    public virtual void ChallangeFriends(List<SocialFriend> friends, eLeaderboard leaderboard, long score, string message) =>
        Logger.LogWarning("Feature 'CHALLANGE_FRIENDS' is not available!");

    private static List<T>? None<T>(string reason)
    {
        Logger.LogWarning(reason);
        return null;
    }
}
