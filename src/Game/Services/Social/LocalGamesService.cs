/*
 * Keeps best scores and unlocked achievements as settings, translating service ids into enum
 * members by their position in the PlatformData lists. Requests are answered inside the call, so
 * handlers must be attached before SignIn or LoadScores runs. Stored results only improve: a lower
 * score or a repeated unlock changes nothing.
 */
using Sorvik.Engine;
using static Sorvik.Game.IGamesService;

namespace Sorvik.Game;

/// <summary>
/// A games service on this machine: it stores best scores and unlocked achievements in the settings. Signing in always succeeds, and gives
/// no name that would replace the player's own.
/// </summary>
public sealed class LocalGamesService : IGamesService
{
    /// <summary>
    /// Also the prefix of the settings keys. SocialAdapterLocal builds the same keys, so both
    /// classes share their saved values.
    /// </summary>
    private const string Service = "games";

    /// <summary>Achievements are stored in percent.</summary>
    private const float Unlocked = 100;

    public event Action<string>? SignedIn;
    public event Action? SignedOut;
    public event Action<List<ScoreInfo>?>? ScoresLoaded;

    // Signing in never fails here.
    public event Action<string> SignInFailed { add { } remove { } }
    /// <summary>
    /// The empty accessors discard the handler, as LoadScores has no failing path.
    /// </summary>
    public event Action<string, string> ScoresFailed { add { } remove { } }

    public bool IsSignedIn { get; private set; }

    public Player LocalPlayer { get; } = new("", "local-player");

    /// <summary>
    /// Scores are stored as text because a float is exact only up to 16,777,216. Missing or
    /// unreadable text counts as 0.
    /// </summary>
    public static long BestOf(eLeaderboard board) => long.TryParse(Settings.GetText(KeyOf(board)), out long best) ? best : 0;

    /// <summary>
    /// The flag is set first, so handlers already see the player as signed in.
    /// </summary>
    public void SignIn(bool silently)
    {
        IsSignedIn = true;
        SignedIn?.Invoke(LocalPlayer.Id);
    }

    public void SignOut()
    {
        IsSignedIn = false;
        SignedOut?.Invoke();
    }

    public List<AchievementInfo> GetAchievements() =>
    [
        .. PlatformData.Achievements.Select((id, index) => new AchievementInfo(id, ((eAchievement)index).ToString(), "",
            IsIncremental: false, Steps: 1, CompletedSteps: IsUnlocked((eAchievement)index) ? 1 : 0)),
    ];

    public List<BoardInfo> GetLeaderboards() => [.. PlatformData.Leaderboards.Select(id => new BoardInfo(id, BoardOf(id).ToString()))];

    /// <summary>
    /// A best of 0 gives an empty list, which SocialAdapterPlayServices reports as a failed load.
    /// </summary>
    public void LoadScores(string boardId) =>
        ScoresLoaded?.Invoke(BestOf(BoardOf(boardId)) is > 0 and var best ? [new ScoreInfo(boardId, LocalPlayer, best, Rank: 1)] : []);

    public void SubmitScore(string boardId, long score, string tag)
    {
        var board = BoardOf(boardId);
        if (score <= BestOf(board)) return;
        Settings.Set(KeyOf(board), score.ToString());
        ServiceLog.Write(Service, nameof(SubmitScore), new() { ["leaderboard"] = board, ["score"] = score });
    }

    public void Unlock(string achievementId, bool showsBanner)
    {
        var achievement = AchievementOf(achievementId);
        if (IsUnlocked(achievement)) return;
        Settings.Set(KeyOf(achievement), Unlocked);
        ServiceLog.Write(Service, nameof(Unlock), new() { ["achievement"] = achievement });
    }

    /// <summary>Every achievement here has one step.</summary>
    public void Increment(string achievementId, int steps) => Unlock(achievementId, showsBanner: false);

    public void Reveal(string achievementId) =>
        ServiceLog.Write(Service, nameof(Reveal), new() { ["achievement"] = AchievementOf(achievementId) });

    public void ShowAchievements()
    {
        if (GUI_2D.Instance is { } screens) screens.Run(screens.OnAchievements());
    }

    public void ShowLeaderboards() => GUI_2D.Instance?.Run(GUI_Leaderboards.Open());

    public void ShowShareDialog(string text, string? link) => ServiceLog.Write(Service, "Share", new() { ["text"] = text });

    public Task<Texture?> FetchPicture(string address) => Task.FromResult<Texture?>(null);

    /// <summary>
    /// Partial progress saved by SocialAdapterLocal, such as 40, still counts as locked.
    /// </summary>
    private static bool IsUnlocked(eAchievement achievement) => Settings.GetFloat(KeyOf(achievement)) >= Unlocked;

    /// <summary>
    /// The list must follow the enum's order. An id outside it gives -1.
    /// </summary>
    private static eLeaderboard BoardOf(string id) => (eLeaderboard)PlatformData.Leaderboards.ToList().IndexOf(id);

    private static eAchievement AchievementOf(string id) => (eAchievement)PlatformData.Achievements.ToList().IndexOf(id);

    /// <summary>
    /// Renaming an enum member orphans its saved value, and a leaderboard and an achievement must
    /// not share a name.
    /// </summary>
    private static string KeyOf(Enum entry) => $"{Service}_{entry}";
}
