using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>What <see cref="SocialAdapterPlayServices"/> needs of a service that keeps scores and achievements.</summary>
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

    /// <summary>A silent attempt never asks the player anything.</summary>
    void SignIn(bool silently);

    void SignOut();

    /// <summary>Null when the service can't tell.</summary>
    List<AchievementInfo>? GetAchievements();

    List<BoardInfo>? GetLeaderboards();

    /// <summary>Asks for the all-time scores of the player's friends, in a window around his own.</summary>
    void LoadScores(string boardId);

    void SubmitScore(string boardId, long score, string tag);
    void Increment(string achievementId, int steps);
    void Unlock(string achievementId, bool showsBanner);
    void Reveal(string achievementId);

    void ShowAchievements();
    void ShowLeaderboards();
    void ShowShareDialog(string text, string? link);

    /// <summary>Ends with null when the picture can't be had.</summary>
    Task<Texture?> FetchPicture(string address);
}
