namespace Sorvik.Game;

/// <summary>
/// The player's prize from a finished league. The server repeats it until it is paid. The reward object belongs to the catalogue and must
/// not be modified.
/// </summary>
/// <param name="posIdx">From 0.</param>
/// <param name="qualified">The place leads to a higher league.</param>
public sealed class EnduranceReward(int levelID, int leagueId, int posIdx, bool qualified)
{
    public readonly int LevelID = levelID;
    public readonly int LeagueID = leagueId;
    public readonly int PositionIdx = posIdx;
    public readonly bool qualified = qualified;

    /// <summary>The prize's serial number for this player; 0 from a server that sends each prize only once.</summary>
    public int Number { get; init; }

    public readonly GMEndurance? gmEndurance = MissionSystem.GetLevel(eTier.gm_endurance, levelID) as GMEndurance;

    public DReward rewards =>
        gmEndurance?.Rewards.GetValueOrDefault(LeagueID)?.ElementAtOrDefault(PositionIdx) ?? new DReward();
}
