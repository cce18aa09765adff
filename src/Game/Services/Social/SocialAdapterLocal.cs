/*
 * Reads and writes the player's results directly in the settings, with no service behind it.
 * SubmitScore and ReportAchievement compare with the stored value and write only an improvement
 * while signed in, and the getters read the same keys back. Signing in or out only flips a flag
 * that is not saved.
 */
using Sorvik.Engine;
using static Sorvik.Game.Leaderboard;

namespace Sorvik.Game;

/// <summary>
/// The games service of this machine: it keeps best scores and the progress of achievements in the settings. The player is signed in
/// from the start, and has no name here that would replace his own.
/// </summary>
public sealed class SocialAdapterLocal() : ISocialAdapter(eSocialAdapter.GooglePlayServices)
{
    private const string Service = "games";

    private bool isLoggedIn = true;

    public override bool IsLoggedIn() => isLoggedIn;

    public override void Login()
    {
        isLoggedIn = true;
        Manager?.OnLoggedIn?.Invoke(socialType);
    }

    public override void Logout()
    {
        isLoggedIn = false;
        Manager?.OnLoggedOut?.Invoke(socialType);
    }

    public override void SubmitScore(eLeaderboard leaderboard, long score)
    {
        if (!isLoggedIn || score <= BestOf(leaderboard)) return;
        Settings.Set(KeyOf(leaderboard), score.ToString());
        ServiceLog.Write(Service, nameof(SubmitScore), new() { ["leaderboard"] = leaderboard, ["score"] = score });
    }

    /// <summary>
    /// Without a stored best the list is empty, not null.
    /// </summary>
    public override List<Score> GetScores(eLeaderboard leaderboard) =>
        BestOf(leaderboard) is > 0 and var best ? [new Score(score: best, rank: 1)] : [];

    public override void ReportAchievement(eAchievement achievement, float actualSteps, float maxSteps)
    {
        // Comparing first caps the result at 100 and keeps a target of 0 out of the division when
        // the count is not negative: 3 of 4 gives 75, 5 of 4 gives 100.
        float percent = actualSteps >= maxSteps ? 100 : 100 * actualSteps / maxSteps;
        if (!isLoggedIn || percent <= GetAchievementProgress(achievement)) return;
        Settings.Set(KeyOf(achievement), percent);
        ServiceLog.Write(Service, nameof(ReportAchievement), new() { ["achievement"] = achievement, ["percent"] = percent });
    }

    public override void RevealAchievement(eAchievement achievement) =>
        ServiceLog.Write(Service, nameof(RevealAchievement), new() { ["achievement"] = achievement });

    public override float GetAchievementProgress(eAchievement achievement) => Settings.GetFloat(KeyOf(achievement));

    /// <summary>
    /// Text that is missing or not a number counts as 0, so any positive score beats it.
    /// </summary>
    private static long BestOf(eLeaderboard leaderboard) => long.TryParse(Settings.GetText(KeyOf(leaderboard)), out long best) ? best : 0;

    private static string KeyOf(Enum entry) => $"{Service}_{entry}";
}
