namespace Sorvik.Game;

/// <summary>The leaderboards of the games service.</summary>
public enum eLeaderboard
{
    SurvivalHighscore = 0,
    SurvivalBestDistance = 1,
    SurvivalBestKills = 2,
    SurvivalBestCombo = 3,
}
