namespace Sorvik.Game;

/// <summary>An opponent of a duel, or a row of a tournament's top list.</summary>
public sealed class PvPPlayer(
    string name, int avatarID, int rank, int subRank, int tournamentID, float score, float missionScore, int winScore, int loseScore,
    eVehicle vehicle, ePartType weapon, List<ePartType> parts)
{
    public string Name = name;
    public int AvatarID = avatarID;
    public int TournamentID = tournamentID;

    /// <summary>The player's points in the tournament.</summary>
    public float Score = score;

    /// <summary>True for an opponent made up by the client, because the server had none of that grade.</summary>
    public bool IsFakeUser;
    public int Rank = rank, SubRank = subRank;

    /// <summary>
    /// The result as the server recorded it. Each choice of a rival scales from this, so choosing twice doesn't scale twice.
    /// </summary>
    public readonly float RecordedScore = missionScore;

    /// <summary>The result that the player has to beat.</summary>
    public float MissionScore = missionScore;

    public eVehicle VehicleType = vehicle;
    public ePartType WeaponType = weapon;
    public List<ePartType> Parts = parts;

    /// <summary>Tournament points for a win and for a defeat against this opponent.</summary>
    public int WinScore = winScore, LoseScore = loseScore;

    /// <summary>A row of a top list: only name, avatar and points are known.</summary>
    public PvPPlayer(string name, int avatarID, int tournamentID, float score)
        : this(name, avatarID, 1, 1, tournamentID, score, 0, 0, 0, eVehicle.musclecar, ePartType.none, []) { }
}
