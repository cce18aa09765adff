namespace Sorvik.Server;

/// <summary>The commands of the clients, by the number in the field "cmd". The game has the same list as eCommand.</summary>
internal enum Command
{
    SendLeagueScore = 1002,
    GetLeagueScores = 1003,
    Login = 1004,
    UpdateUser = 1005,
    GetUserRewards = 1006,
    AddChallengeCount = 1007,
    UpdateUserSaveData = 1008,
    SaveDeviceToken = 1009,
    GetSocialUser = 1010,
    CheckConnection = 1013,
    LoadOpponents = 1014,
    GetServerTime = 1015,
    SendDuelScore = 1016,
    GetAttention = 1017,
    GetWhatsNew = 1018,
    SendRank = 1019,
    GetNews = 1020,
    GetTopPlayers = 1021,
    GetPositions = 1022,
    GetPlayerCounts = 1023,
    GetTournaments = 1024,
    LogError = 9999,
}
