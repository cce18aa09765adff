using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The part of a games service (scores and achievements) that <see cref="SocialAdapterPlayServices"/> needs.</summary>
public interface IGamesService
{
    public sealed record Player(string Name, string Id, string PictureAddress = "");

    public sealed record AchievementInfo(string Id, string Name, string Description, bool IsIncremental, int Steps, int CompletedSteps);

    public sealed record BoardInfo(string Id, string Title);

    public sealed record ScoreInfo(string BoardId, Player Player, long Value, double Rank);

    event Action<string> SignedIn;
    event Action<string> SignInFailed;
    event Action SignedOut;
    event Action<List<ScoreInfo>?> ScoresLoaded;
    event Action<string, string> ScoresFailed;

    bool IsSignedIn { get; }
    Player LocalPlayer { get; }

    /// <summary>A silent sign-in never shows a dialog.</summary>
    void SignIn(bool silently);

    void SignOut();

    /// <summary>Null when the service has no list.</summary>
    List<AchievementInfo>? GetAchievements();

    List<BoardInfo>? GetLeaderboards();

    /// <summary>Requests the all-time scores of the player's friends around the player's own.</summary>
    void LoadScores(string boardId);

    void SubmitScore(string boardId, long score, string tag);
    void Increment(string achievementId, int steps);
    void Unlock(string achievementId, bool showsBanner);
    void Reveal(string achievementId);

    void ShowAchievements();
    void ShowLeaderboards();
    void ShowShareDialog(string text, string? link);

    /// <summary>Returns null when the picture is not available.</summary>
    Task<Texture?> FetchPicture(string address);
}
