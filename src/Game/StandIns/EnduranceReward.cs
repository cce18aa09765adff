/*
 * Keeps the level, league, position and qualification of one result; the fields can't change after
 * construction.
 */
namespace Sorvik.Game;

public sealed class EnduranceReward(int levelID, int leagueId, int posIdx, bool qualified)
{
    public readonly int LevelID = levelID;
    public readonly int LeagueID = leagueId;
    public readonly int PositionIdx = posIdx;
    public readonly bool qualified = qualified;
}
