using Sorvik.Engine;

namespace Sorvik.Game;

public static class PvPManager
{
    public static string balanceString = "";

    public static bool LoadPVPTournaments() => true;
    public static PVPTournamentData? GetTournamentData(int pvpID) => null;
    public static void GetPlayerCounts() { }
    public static void UpdateServerTime() { }
    public static DateTime GetServerTime() => Clock.Now;
}
