namespace Sorvik.Game;

/// <summary>
/// What the player has won in a league of Dozuz Uvideriv that is over. The game server reports it again and again until it is
/// paid. The reward is the catalogue's own: nobody may change it.
/// </summary>
/// <param name="posIdx">From 0.</param>
/// <param name="qualified">The place leads to a higher league.</param>
public sealed class EnduranceReward(int levelID, int leagueId, int posIdx, bool qualified)
{
    public readonly int LevelID = levelID;
    public readonly int LeagueID = leagueId;
    public readonly int PositionIdx = posIdx;
    public readonly bool qualified = qualified;

    /// <summary>Rises with each reward of the player; 0 from a server that tells each reward only once.</summary>
    public int Number { get; init; }

    public readonly GMEndurance? gmEndurance = MissionSystem.GetLevel(eTier.gm_endurance, levelID) as GMEndurance;

    public DReward rewards =>
        gmEndurance?.Rewards.GetValueOrDefault(LeagueID)?.ElementAtOrDefault(PositionIdx) ?? new DReward();
}
