using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// Standings: top lists, the player's positions, players in each rank, and the prizes of ended tournaments.
public static partial class PvPManager
{
    private const int LeastTopPlayers = 10;
    private static readonly TimeSpan topListKeeps = TimeSpan.FromMinutes(1), positionsKeep = TimeSpan.FromMinutes(10);

    /// <summary>The device's time when the positions last arrived.</summary>
    private static DateTime lastPositionTime;

    private static GUI_PVP? ListScreen => GUI_2D.Instance?.Get<GUI_PVP>();
    private static GUI_PVP_ArenaInfo? ArenaScreen => GUI_2D.Instance?.Get<GUI_PVP_ArenaInfo>();

    /// <summary>The number of top list rows to request: at least all places that win a prize.</summary>
    public static int TopCountOf(PVPTournamentData tournament) => Math.Max(LeastTopPlayers, tournament.Rewards.Count);

    /// <summary>Whether a cached reply is still valid. One from the future is not: the clock was set back.</summary>
    private static bool IsFresh(DateTime arrival, TimeSpan keeps) => arrival <= Clock.Now && Clock.Now - arrival <= keeps;

    public static void GetTopPlayers(PVPTournamentData tournament, int count)
    {
        if (IsFresh(tournament.lastTopPlayersTime, topListKeeps)) ArenaScreen?.guiArenaInfoTopPlayers.RefreshPlayers();
        else AskTopPlayers(tournament, count, OnTopPlayersSuccess, OnTopPlayersFailed);
    }

    private static void AskTopPlayers(PVPTournamentData tournament, int count, RequestFinished req, Action<string> onFailed) =>
        Ask(eCommand.GAME_PVP_GetTopPlayers, req, onFailed, ("leaderboardID", tournament.ID), ("count", count));

    private static void OnTopPlayersSuccess(ResponseMsg reply)
    {
        if (TakeTopPlayers(reply) is not { } tournament) return;
        tournament.lastTopPlayersTime = Clock.Now;
        tournament.IsTopPlayerArrived = true;
        if (ListScreen is { IsInited: true } list) list.InitLevels();
        ArenaScreen?.guiArenaInfoTopPlayers.RefreshPlayers();
        RedrawPositions();
    }

    private static void OnTopPlayersFailed(string error)
    {
        Log.Warn($"PVP - OnTopPlayersFailed: {error}");
        ArenaScreen?.guiArenaInfoTopPlayers.RefreshPlayers();
    }

    /// <summary>Stores a reply's top list and the player's position in its tournament; null when that is not loaded.</summary>
    private static PVPTournamentData? TakeTopPlayers(ResponseMsg reply)
    {
        var data = reply.data!.AsObject();
        int id = Required(data, "lbid");
        List<PvPPlayer> rows =
        [
            .. data.Objects("top").Select(row =>
                new PvPPlayer(row.PlayerName("uname") ?? "", row.Int("aid") ?? 0, id, row.Float("lbsc") ?? 0)),
        ];
        if (GetTournamentData(id) is not { } tournament) return null;
        // Sorted here for all screens, and stably: equal points keep the order of the server, which gives the positions.
        tournament.SetTopPlayers([.. rows.OrderByDescending(row => row.Score)]);
        tournament.UserCurrentPosition = tournament.PlayerCount = 0;
        foreach (var entry in data.Objects("me"))
            if (entry.Int("lb") == id) TakePosition(tournament, entry);
        return tournament;
    }

    /// <summary>Also takes the points sent with a position, which recovers a duel whose reply was lost to a quit.</summary>
    private static void TakePosition(PVPTournamentData tournament, JsonObject entry)
    {
        (tournament.UserCurrentPosition, tournament.PlayerCount) = (entry.Int("pos") ?? 0, entry.Int("cnt") ?? 0);
        if (entry.Int("lastscore") is not ({ } score and not -1)) return;
        var record = User.GetPVPSaveData(tournament.ID);
        record.Score = score;
        record.IsPlayed |= tournament.UserCurrentPosition > 0;
        RaiseBestRank(tournament, score);
    }

    private static void RedrawPositions()
    {
        ListScreen?.RefreshPositions();
        ArenaScreen?.RefreshPositions();
        ArenaScreen?.RefreshPlayerCount();
    }

    /// <summary>Settles the first tournament that has ended and is not paid. The reply callback or the popup calls this again.</summary>
    public static void CheckTournamentsEnded()
    {
        if (tournaments?.Find(tournament => tournament.IsEnded() && !User.GetPVPSaveData(tournament.ID).IsRewarded) is { } ended)
            GetTopPlayersPVPEnded(ended, TopCountOf(ended));
    }

    public static void GetTopPlayersPVPEnded(PVPTournamentData tournament, int count) =>
        AskTopPlayers(tournament, count, OnTopPlayersPVPEndedSuccess, OnTopPlayersPVPEndedFailed);

    private static void OnTopPlayersPVPEndedSuccess(ResponseMsg reply)
    {
        if (TakeTopPlayers(reply) is not { } tournament) return;
        tournament.ResetTopPlayersTime();
        RedrawPositions();

        var record = User.GetPVPSaveData(tournament.ID);
        // The list was requested twice, and the first reply has already paid the prize.
        if (record.IsRewarded) return;
        // The prize is paid in the frame in which it is marked as paid. The popup may be queued, and only shows it.
        record.IsRewarded = true;
        User.SetPVPSaveData(tournament.ID, record);
        if (!record.IsPlayed)
        {
            CheckTournamentsEnded();
            return;
        }
        User.AddReward(tournament.GetReward(tournament.UserCurrentPosition), true);
        if (GUI_2D.Instance is { } screens) screens.Run(GUI_PVP_Ended.Open(tournament));
    }

    private static void OnTopPlayersPVPEndedFailed(string error) => Log.Warn($"PVP - OnTopPlayersPVPEndedFailed: {error}");

    public static void GetPVPPositions()
    {
        if (!IsFresh(lastPositionTime, positionsKeep)) Ask(eCommand.GAME_PVP_GetPositions, OnGetPositionsSuccess, OnGetPositionsFailed);
    }

    /// <summary>Expires the cached positions.</summary>
    public static void ResetLastPositionTime() => lastPositionTime = DateTime.MinValue;

    private static void OnGetPositionsSuccess(ResponseMsg reply)
    {
        lastPositionTime = Clock.Now;
        foreach (var entry in (reply.data as JsonArray)?.Objects() ?? [])
            if (GetTournamentData(Required(entry, "lb")) is { } tournament) TakePosition(tournament, entry);
        RedrawPositions();
    }

    private static void OnGetPositionsFailed(string error) => Log.Warn($"PVP - OnGetPositionsFailed: {error}");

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
}
