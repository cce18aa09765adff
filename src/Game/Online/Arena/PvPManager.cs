using System.Globalization;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The client's side of the arena: its tournaments, and the server's clock, by which they begin and end.</summary>
public static partial class PvPManager
{
    private static readonly string[] timeForms = ["d/M/yy H:m:s", "d/M/y H:m:s"];

    private static readonly TimeSpan calendarRetry = TimeSpan.FromMinutes(1);

    private static TimeSpan serverAhead;

    /// <summary>The loaded table is valid between these two moments of the server's clock.</summary>
    private static DateTime calendarFrom, calendarUntil;

    /// <summary>Resets all state to what it is at program start.</summary>
    public static void Setup()
    {
        balanceString = "";
        tournaments = null;
        serverAhead = TimeSpan.Zero;
        (gameMode, selectedOpponent) = (null, null);
        (LastReportedTournament, NeedToShowScoreChange) = (0, false);
        (NeedToHandleLevelUpScore, NeedToHandleLevelUpAddReward) = (0, false);
        ResetLastPositionTime();
    }

    /// <summary>The server's time, advanced by the device's clock since the last reply. Before any reply, the device's time.</summary>
    public static DateTime GetServerTime() => Clock.Now + serverAhead;

    public static void UpdateServerTime() => Ask(eCommand.GAME_GetServerTime, OnServerTimeArrived, OnServerTimeFailedToArrive);

    private static void OnServerTimeArrived(ResponseMsg reply)
    {
        string text = reply.data?.ToString() ?? "";
        if (!DateTime.TryParseExact(text, timeForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
            throw new FormatException($"'{text}' is no server time");
        // A two-digit year is always 20xx, although .NET reads 50 and above as 19xx.
        serverAhead = (time.Year < 2000 ? time.AddYears(100) : time) - Clock.Now;
        if (ListScreen is { } list)
        {
            list.InitLevels();
            CheckTournamentsEnded();
        }
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.Refresh();
        foreach (var tournament in tournaments ?? [])
            if (!tournament.IsTopPlayerArrived && tournament.IsEnded() && tournament.GetTopPlayers().Count == 0)
                GetTopPlayers(tournament, TopCountOf(tournament));
    }

    private static void OnServerTimeFailedToArrive(string error)
    {
        Log.Warn($"PVP - OnServerTimeFailedToArrive: {error}");
        ListScreen?.OnFailed();
    }

    /// <summary>
    /// Called each frame. Fetches the table again when a tournament has begun or ended since it was loaded, or the clock was set back.
    /// Not while a tournament is in use: a new table replaces the records that its screen and its duel hold.
    /// </summary>
    public static void KeepCalendar()
    {
        var now = GetServerTime();
        if (tournaments == null || now >= calendarFrom && now < calendarUntil || IsInTournament) return;
        // If this request fails, the next one is sent a minute later.
        (calendarFrom, calendarUntil) = (now, now + calendarRetry);
        Ask(eCommand.GAME_PVP_GetTournaments, OnTournamentsArrived, OnTournamentsFailed, ("pt", User.PaidTournaments));
    }

    private static bool IsInTournament =>
        ArenaScreen != null || GameLogic.Instance is { gameMode: GMPvP } ||
        GUI_2D.Instance is { } screens && (screens.Get<GUI_Loading_PVP>() != null || screens.Get<GUI_PVP_Ended>() != null);

    /// <summary>The table is valid from the latest past start or end of a tournament until the next one.</summary>
    private static void NoteCalendar(List<PVPTournamentData> listed)
    {
        var now = GetServerTime();
        var dates = listed.SelectMany(tournament => new[] { tournament.StartTime, tournament.EndTime }).ToList();
        calendarFrom = dates.Where(date => date <= now).DefaultIfEmpty(DateTime.MinValue).Max();
        calendarUntil = dates.Where(date => date > now).DefaultIfEmpty(DateTime.MaxValue).Min();
    }

    private static void OnTournamentsArrived(ResponseMsg reply)
    {
        if (IsInTournament || reply.data is not JsonObject data) return;
        User.LoadBalances(data);
        ResetLastPositionTime();
        GetPVPPositions();
        GetPlayerCounts();
        UpdateServerTime();
    }

    private static void OnTournamentsFailed(string error) => Log.Warn($"PVP - OnTournamentsFailed: {error}");

    private static void Ask(
        eCommand command, RequestFinished req, Action<string> onFailed, params ReadOnlySpan<(string Name, object Value)> fields)
    {
        var server = ServerCommunication.Instance;
        server.ClearParams();
        server.SetCommand(command);
        // Set first, so that the player's id follows directly after the command.
        server.AddParams("userID", User.ID.ToString());
        foreach (var (name, value) in fields) server.AddParams(name, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
        server.StartGameRequest(req, onFailed);
    }

    /// <summary>Reads a required integer. If it is missing, the exception leads to the request's failure callback.</summary>
    private static int Required(JsonObject data, string key) => data.Int(key) ?? throw new FormatException($"the reply has no {key}");
}
