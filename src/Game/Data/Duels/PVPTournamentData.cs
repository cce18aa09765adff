namespace Sorvik.Game;

/// <summary>A tournament of the arena: duels within some days, for points that lead through ranks to a prize.</summary>
public sealed class PVPTournamentData(
    int id, string name, string description, List<eTier> tiers, List<Mission_PVP> missions,
    int startScore, int pricePool, int bigPrize, int energy, DateTime startTime, DateTime endTime)
{
    /// <summary>Also the number of its leaderboard on the game server.</summary>
    public int ID => id;

    // A server may send text keys or the texts themselves.
    public string Name => Localization.Translate(name);
    public string Description => Localization.Translate(description);

    /// <summary>The chapters whose vehicles may race.</summary>
    public List<eTier> Tiers => tiers;

    /// <summary>A duel takes one of these at random.</summary>
    public List<Mission_PVP> Missions => missions;
    public int StartScore => startScore;
    public int PricePool => pricePool;
    public int BigPrize => bigPrize;

    /// <summary>Keys for one duel.</summary>
    public int Energy => energy;

    /// <summary>Start and end follow the server's clock.</summary>
    public DateTime StartTime => startTime;
    public DateTime EndTime => endTime;

    /// <summary>By rising score.</summary>
    public List<PVPTournamentRange> Ranges = [];
    public List<PVPTournamentWinPrize> Rewards = [];

    /// <summary>Below 1 while the player has no place.</summary>
    public int UserCurrentPosition;
    public int PlayerCount;

    /// <summary>The score before the current duel.</summary>
    public float LastScore;
    public int LastPosition;
    public bool IsFirstPlay;

    /// <summary>The best players as last fetched, and when that was.</summary>
    public List<PvPPlayer> topPlayers = [];
    public DateTime lastTopPlayersTime;
    public bool IsTopPlayerArrived;

    public List<PvPPlayer> GetTopPlayers() => topPlayers;

    public void SetTopPlayers(List<PvPPlayer> players) => topPlayers = players;

    public bool IsStarted() => StartTime <= PvPManager.GetServerTime();

    public bool IsEnded() => EndTime <= PvPManager.GetServerTime();

    /// <summary>The place in the arena's list: by the minute of the start, then by number.</summary>
    public int GetSortValue() => (int)(StartTime.Ticks / TimeSpan.TicksPerMinute) + ID;

    public PVPTournamentRange? GetTournamentRange(float score) => RangeAt(IndexOf(score));

    /// <summary>For screens, which must show some rank: points below every limit count as the lowest range.</summary>
    public PVPTournamentRange RangeOrLowest(float score) => GetTournamentRange(score) ?? Ranges[0];

    public PVPTournamentRange? GetNextTournamentRange(float score) => IndexOf(score) is var at and >= 0 ? RangeAt(at + 1) : null;

    /// <summary>The range below; the lowest has itself.</summary>
    public PVPTournamentRange? GetPreviousTournamentRange(float score) =>
        IndexOf(score) is var at and >= 0 ? RangeAt(Math.Max(0, at - 1)) : null;

    private int IndexOf(float score) => Ranges.FindLastIndex(range => range.ScoreLimit <= score);

    private PVPTournamentRange? RangeAt(int index) => index >= 0 && index < Ranges.Count ? Ranges[index] : null;

    public DReward? GetReward(int position) => Rewards.Find(prize => prize.Rank == position)?.Reward;

    public string GetUserCurrentPositionStr() =>
        UserCurrentPosition < 1 ? Localization.Translate("Unranked") : "#" + Util.FormatCash(UserCurrentPosition);

    /// <summary>Expires the cached top list, so that the next request goes to the server.</summary>
    public void ResetTopPlayersTime() => lastTopPlayersTime = DateTime.MinValue;

    public void ResetTournamentScores() => LastScore = User.GetPVPSaveData(ID).Score;
}

/// <summary>One step of a tournament's ranks.</summary>
/// <param name="Rank">The league, 1 to 5.</param>
/// <param name="ScoreLimit">The lowest score in it.</param>
/// <param name="Reward">Given when it is reached for the first time.</param>
/// <param name="PatternTier">With PatternLevel, selects the road patterns of its duels.</param>
public sealed record PVPTournamentRange(
    int Rank, int SubRank, int ScoreLimit, int ZombieHPMultiplier, DReward Reward, eTier PatternTier, int PatternLevel)
{
    /// <summary>The number of players in this range, as last reported by the server.</summary>
    public int UserCount;

    /// <summary>Whether a player whose best step was this one has passed the range already.</summary>
    public bool IsRewarded(int lastRank, int lastSubRank) => Rank < lastRank || Rank == lastRank && SubRank <= lastSubRank;
}

/// <param name="Rank">The final position that wins it.</param>
public sealed record PVPTournamentWinPrize(int Rank, DReward Reward);
