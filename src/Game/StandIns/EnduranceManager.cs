/*
 * Offers one shared object whose methods keep nothing: league, score and resets passed to it have
 * no effect.
 */
namespace Sorvik.Game;

public sealed class EnduranceManager
{
    public static readonly EnduranceManager Instance = new();

    public void ResetLoadGroupTimes() { }
    public void ResetRanks() { }
    public void SetLeagueID(int levelID, eLeagueID leagueID) { }
    /// <summary>
    /// Null for every level, so callers need a path for missing ranks.
    /// </summary>
    public List<RankData>? GetRanks(int levelID) => null;
    public void SendGroupScore(int levelId, float score) { }
}
