namespace Sorvik.Game;

/// <summary>One row of a ranking, in a league or on a leaderboard.</summary>
public sealed class RankData
{
    /// <summary>The stage id; -1 for rows without a stage.</summary>
    public int levelID;
    public int leagueId;
    public bool isMe;

    /// <summary>From 1.</summary>
    public int rank;
    public string name;
    public int avatarID;
    public float score;

    /// <summary>This row's score minus the player's.</summary>
    public float relativeScore;

    /// <summary>How the score is written, such as "{0} m".</summary>
    public string metric = "{0}";

    /// <summary>What this position wins.</summary>
    public DReward? rewards;

    public RankData(int levelID, int leagueId, bool isMe, int rank, string name, int avatarID, float score)
    {
        (this.levelID, this.leagueId, this.isMe, this.name, this.avatarID, this.score) = (levelID, leagueId, isMe, name, avatarID, score);
        SetRank(rank);
    }

    /// <summary>Moves the row to another position. Only a row with a score above 0 gets that position's reward.</summary>
    public void SetRank(int newRank)
    {
        rank = newRank;
        if (levelID < 0 || MissionSystem.GetLevel(eTier.gm_endurance, levelID) is not GMEndurance stage) return;
        bool isPrized = stage.Rewards.TryGetValue(leagueId, out var prizes) && rank >= 1 && rank <= prizes.Count;
        if (isPrized && score > 0) rewards = prizes![rank - 1];
        metric = Localization.Localize(stage.Metric) is { Length: > 0 } text ? text : "{0}";
    }

    public string GetScoreString(float score) => Localization.Fill(metric, Util.FormatCash((int)score));
}
