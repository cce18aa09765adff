/*
 * Numbers the requests for ServerCommunication.SetCommand, which casts the member to int and sends
 * it as decimal text, so GAME_Login goes out as cmd=1004.
 */
namespace Sorvik.Game;

/// <summary>The commands of the game server. The number is sent in the field "cmd".</summary>
public enum eCommand
{
    GAME_SendLeagueScore = 1002,
    GAME_GetLeagueScores = 1003,
    GAME_Login = 1004,
    GAME_UpdateUser = 1005,
    GAME_GetUserRewards = 1006,
    GAME_AddChallengeCount = 1007,
    GAME_UpdateUserSaveData = 1008,
    GAME_SaveDeviceToken = 1009,
    GAME_GetFBUser = 1010,
    /// <summary>
    /// The numbers skip 1011 and 1012, so without its explicit value this member would become 1011.
    /// </summary>
    GAME_CheckConnection = 1013,
    GAME_PVP_LoadOpponents = 1014,
    GAME_GetServerTime = 1015,
    GAME_PVP_SendScore = 1016,
    GAME_GetAttention = 1017,
    GAME_GetWhatsNew = 1018,
    GAME_PVP_SendRank = 1019,
    GAME_GetNews = 1020,
    GAME_PVP_GetTopPlayers = 1021,
    GAME_PVP_GetPositions = 1022,
    GAME_PVP_GetPlayerCounts = 1023,
    GAME_PVP_GetTournaments = 1024,
    GAME_LogError = 9999,
}
