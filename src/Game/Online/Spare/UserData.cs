namespace Sorvik.Game;

/// <summary>A member of a league group with current and previous score and rank. Unused: rankings use RankData.</summary>
public sealed class UserData(int id, int score, int lastScore, int rank, int lastRank, int groupId, string name)
{
    public int _id = id, groupId = groupId;
    public string name = name;
    public int score = score, rank = rank;
    public int lastScore = lastScore, lastRank = lastRank;
    public int rewarded;

    /// <summary>The lower score comes first.</summary>
    public int compareTo(UserData other) => score.CompareTo(other.score);
}
