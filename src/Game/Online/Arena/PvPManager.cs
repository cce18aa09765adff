using System.Globalization;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The arena as the client knows it: its tournaments and the server's clock, by which they begin and end.</summary>
public static partial class PvPManager
{
    private static readonly string[] timeForms = ["d/M/yy H:m:s", "d/M/y H:m:s"];

    private static readonly TimeSpan calendarRetry = TimeSpan.FromMinutes(1);

    private static TimeSpan serverAhead;

    /// <summary>The loaded table holds between these two moments of the server's clock.</summary>
    private static DateTime calendarFrom, calendarUntil;

    /// <summary>Back to the start of the program.</summary>
    public static void Setup()
    {
        balanceString = "";
        tournaments = null;
        serverAhead = TimeSpan.Zero;
        (gameMode, selectedOpponent) = (null, null);
        (NeedToShowScoreChange, NeedToHandleLevelUpScore, NeedToHandleLevelUpAddReward) = (false, 0, false);
        ResetLastPositionTime();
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
        // Whatever becomes of the request, the next one waits a while.
        (calendarFrom, calendarUntil) = (now, now + calendarRetry);
        Ask(eCommand.GAME_PVP_GetTournaments, OnTournamentsArrived, OnTournamentsFailed, ("pt", User.PaidTournaments));
    }

    private static bool IsInTournament =>
        ArenaScreen != null || GameLogic.Instance is { gameMode: GMPvP, State: not GameLogic.eState.uninitialized } ||
        GUI_2D.Instance is { } screens && (screens.Get<GUI_Loading_PVP>() != null || screens.Get<GUI_PVP_Ended>() != null);

    /// <summary>Notes between which two starts or ends the loaded table was made.</summary>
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
        foreach (var (name, value) in fields) server.AddParams(name, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
        server.StartGameRequest(req, onFailed);
    }

    /// <summary>A number without which a reply can't be used. The exception makes the protocol call the failure handler.</summary>
    private static int Required(JsonObject data, string key) => data.Int(key) ?? throw new FormatException($"the reply has no {key}");
}
