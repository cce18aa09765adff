using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A player as known to a social back-end.</summary>
public sealed class SocialFriend(string name = "", string id = "", Texture? photo = null)
{
    public string name { get; set; } = name;
    public string id { get; set; } = id;
    public Texture? photo { get; set; } = photo;

    /// <summary>The address of the player's picture.</summary>
    public string url { get; set; } = "";
}

public sealed class Leaderboard(string id, string title, List<Leaderboard.Score> scores)
{
    /// <summary>A line of the leaderboard; rank 1 is the first. Nested, because a kind of mission has the same name.</summary>
    public sealed class Score(Leaderboard? leaderBoard = null, SocialFriend? friend = null, long score = 0, long rank = 0)
    {
        public Leaderboard? leaderBoard { get; set; } = leaderBoard;
        public SocialFriend? friend { get; set; } = friend;
        public long score { get; set; } = score;
        public long rank { get; set; } = rank;
    }

    public string id { get; set; } = id;
    public string title { get; set; } = title;
    public List<Score> scores { get; set; } = scores;
}

/// <summary>An achievement as the games service stores it; progress is in percent.</summary>
public sealed class Achievement(string title, string description, string id, float progress)
{
    public string title { get; set; } = title;
    public string description { get; set; } = description;
    public string id { get; set; } = id;
    public float progress { get; set; } = progress;
    public bool isIncremental { get; set; }
    public int completedSteps { get; set; }
    public int maxSteps { get; set; } = 1;
}
