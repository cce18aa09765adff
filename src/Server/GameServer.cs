using System.IO.Compression;
using System.Text;
using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>
/// The game server. It takes a posted form and returns the reply's body, independent of the transport: the game
/// calls it in its own process, and the tests also over HTTP.
/// </summary>
public sealed class GameServer
{
    /// <summary>Returns the reply's data; null when the client only needs a confirmation.</summary>
    private delegate JsonNode? Handler(Account account, Request request);

    private const int NotOurs = 1;
    private const string ArenaTable = "pvpData";

    /// <summary>A failed save is tried again after this time: a full disk may have room by then.</summary>
    private static readonly TimeSpan retryTime = TimeSpan.FromSeconds(5);

    private readonly Lock turn = new();
    private readonly string tag;
    private readonly Func<DateTime> now;
    private readonly Accounts accounts;
    private readonly Timer retry;
    private readonly Dictionary<Command, Handler> commands;

    /// <param name="accountFile">The file that stores the accounts; empty to keep them in memory.</param>
    /// <param name="tag">The tag that every request of this game's clients carries.</param>
    /// <param name="balances">The balance tables, by their keys in a login reply.</param>
    /// <param name="now">The server's clock; its midnight ends the leagues' day.</param>
    /// <param name="log">Receives lines for the log, such as the errors that clients report.</param>
    public GameServer(string accountFile, string tag, IReadOnlyDictionary<string, string> balances, Func<DateTime>? now = null,
        Action<string>? log = null)
    {
        Log = log ?? (static _ => { });
        this.tag = tag;
        this.now = now ?? (() => DateTime.Now);
        accounts = new Accounts(accountFile, Log);
        retry = new Timer(_ => Save());
        var leagues = new Leagues(this.now);
        var arena = new Arena(this.now, balances.GetValueOrDefault(ArenaTable, ""), balances.GetValueOrDefault("partData", ""));
        var notices = new Notices(this.now, arena);
        var tables = new BalanceTables(balances);

        // A command that is not listed is answered with an empty body, which clients ignore.
        commands = new()
        {
            [Command.Login] = (account, request) => LogIn(account, request, leagues, arena, tables, notices),
            [Command.GetAttention] = notices.Attention,
            [Command.GetWhatsNew] = notices.WhatsNew,
            [Command.GetNews] = notices.News,
            [Command.SendLeagueScore] = leagues.TakeScore,
            [Command.GetLeagueScores] = leagues.Group,
            [Command.UpdateUser] = Rename,
            [Command.GetUserRewards] = leagues.Rewards,
            [Command.AddChallengeCount] = Confirm,
            [Command.UpdateUserSaveData] = SavedGame.Store,
            [Command.SaveDeviceToken] = Confirm,
            [Command.GetSocialUser] = SavedGame.Fetch,
            [Command.CheckConnection] = Confirm,
            [Command.LoadOpponents] = arena.Opponents,
            [Command.GetServerTime] = (account, request) => this.now().ToString("d/M/yy H:m:s"),
            [Command.SendDuelScore] = arena.TakeScore,
            [Command.SendRank] = Confirm,
            [Command.GetTopPlayers] = arena.TopPlayers,
            [Command.GetPositions] = arena.Positions,
            [Command.GetPlayerCounts] = arena.PlayerCounts,
            [Command.GetTournaments] = (account, request) =>
                new JsonObject { ["bal"] = new JsonObject { [ArenaTable] = arena.Table(account, request) } },
        };
    }

    internal Action<string> Log { get; }

    /// <summary>Saves what could not be saved when it changed. Happens by itself, too; call this before the program ends.</summary>
    public void Save()
    {
        lock (turn)
            if (!accounts.Save()) retry.Change(retryTime, Timeout.InfiniteTimeSpan);
    }

    public byte[] Answer(byte[] form)
    {
        lock (turn)
        {
            var request = Request.Read(form);
            if (!request.HasTag(tag)) return Pack(new JsonObject { ["errorCode"] = NotOurs });

            var command = (Command)request.Int("cmd");
            int id = request.Int("userID", -1);
            if (command == Command.LogError) Log($"Client {id} reports an error: {request.Text("data")}");
            if (!commands.TryGetValue(command, out var handle)) return [];
            var account = command == Command.Login ? accounts.Enter(id) : accounts.Find(id);
            if (account == null) return [];

            var data = handle(account, request);
            Save();
            return Pack(new JsonObject
            {
                ["userID"] = account.Id,
                ["errorCode"] = 0,
                ["stime"] = (long)(now() - DateTime.UnixEpoch).TotalSeconds,
                ["data"] = data,
            });
        }
    }

    private static JsonObject LogIn(Account account, Request request, Leagues leagues, Arena arena, BalanceTables tables, Notices notices)
    {
        account.Avatar = request.Int("aID", account.Avatar);
        var data = leagues.Rewards(account, request);
        data["tl"] = leagues.Standings(account);
        data["bal"] = tables.ToJson();
        data["bal"]![ArenaTable] = arena.Table(account, request);
        notices.Announce(account, data);
        if (account.Name != "") data["n"] = account.Name;
        return data;
    }

    private static JsonNode? Rename(Account account, Request request)
    {
        if (request.Text("un") is { } name) account.Name = account.ArenaName = name;
        account.Avatar = request.Int("ua", account.Avatar);
        return null;
    }

    private static JsonNode? Confirm(Account account, Request request) => null;

    internal static byte[] Pack(JsonObject reply)
    {
        using var body = new MemoryStream();
        using (var gzip = new GZipStream(body, CompressionLevel.Fastest)) gzip.Write(Encoding.UTF8.GetBytes(reply.ToJsonString()));
        return body.ToArray();
    }
}
