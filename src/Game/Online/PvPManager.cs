using System.Globalization;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The arena as the client knows it: its tournaments and the server's clock, by which they begin and end.</summary>
public static partial class PvPManager
{
    private static readonly string[] timeForms = ["d/M/yy H:m:s", "d/M/y H:m:s"];

    private const int LeastTopPlayers = 10;

    private static TimeSpan serverAhead;

    /// <summary>Back to the start of the program.</summary>
    public static void Setup()
    {
        balanceString = "";
        tournaments = null;
        serverAhead = TimeSpan.Zero;
    }

    /// <summary>The server's time, going on with the device's clock since the last reply; before any, the device's own.</summary>
    public static DateTime GetServerTime() => Clock.Now + serverAhead;

    public static void UpdateServerTime() => Ask(eCommand.GAME_GetServerTime, OnServerTimeArrived, OnServerTimeFailedToArrive);

    private static void OnServerTimeArrived(ResponseMsg reply)
    {
        string text = reply.data?.ToString() ?? "";
        if (!DateTime.TryParseExact(text, timeForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
            throw new FormatException($"'{text}' is no server time");
        // Two digits name a year of this century, whatever calendars make of 50 and up.
        serverAhead = (time.Year < 2000 ? time.AddYears(100) : time) - Clock.Now;
        if (GUI_2D.Instance?.Get<GUI_PVP>() is { } arena)
        {
            arena.InitLevels();
            CheckTournamentsEnded();
        }
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.Refresh();
        foreach (var tournament in tournaments ?? [])
            if (!tournament.IsTopPlayerArrived && tournament.IsEnded() && tournament.GetTopPlayers().Count == 0)
                GetTopPlayers(tournament, Math.Max(LeastTopPlayers, tournament.Rewards.Count));
    }

    private static void OnServerTimeFailedToArrive(string error) => Log.Warn($"PVP - OnServerTimeFailedToArrive: {error}");

    /// <summary>Asks how many players stand in each rank of each tournament.</summary>
    public static void GetPlayerCounts() => Ask(eCommand.GAME_PVP_GetPlayerCounts, OnGetPlayerCountsSuccess, OnGetPlayerCountsFailed);

    private static void OnGetPlayerCountsSuccess(ResponseMsg reply)
    {
        if (reply.data is not JsonArray { Count: > 0 } counts) return;
        foreach (var tournament in tournaments ?? [])
            foreach (var range in tournament.Ranges) range.UserCount = 0;
        foreach (var entry in counts.Objects())
        {
            if (!entry.TryInt("lbid", out int id) || !entry.TryInt("rnk", out int rank) || !entry.TryInt("srnk", out int subRank)) continue;
            foreach (var range in tournaments?.Find(tournament => tournament.ID == id)?.Ranges ?? [])
                if (range.Rank == rank && range.SubRank == subRank) range.UserCount = entry.Int("cnt") ?? 0;
        }
    }

    private static void OnGetPlayerCountsFailed(string error) => Log.Warn($"PVP - OnGetPlayerCountsFailed: {error}");

    private static void Ask(eCommand command, RequestFinished req, Action<string> onFailed)
    {
        var server = ServerCommunication.Instance;
        server.ClearParams();
        server.SetCommand(command);
        server.StartGameRequest(req, onFailed);
    }
}
