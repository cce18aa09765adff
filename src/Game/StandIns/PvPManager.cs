/*
 * Shared state of a PvP match: its game mode and the chosen opponent, both null until other code
 * sets them. The calls for tournaments, rankings and scores leave both alone.
 */
namespace Sorvik.Game;

public static partial class PvPManager
{
    public static GMPvP? gameMode;
    public static PvPPlayer? selectedOpponent;

    public static void CheckTournamentsEnded() { }
    public static void GetTopPlayers(PVPTournamentData tournament, int count) { }
    public static void ResetLastPositionTime() { }

    public static void SendMyLastScore(
        int tournamentID, Mission_PVP.eType missionType, float lastScore, eVehicle vehicleType, ePartType weaponType,
        List<ePartType> parts, int avatarID, int leaderboardScoreAdd)
    { }
}
