using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>A player's data on the server. There is no password, only the id, so the server accepts local connections only.</summary>
internal sealed class Account(int id)
{
    public int Id => id;
    public string Name { get; set; } = "";

    /// <summary>The name sent with the last duel. Unlike Name it is set even if the player has never chosen a name.</summary>
    public string ArenaName { get; set; } = "";
    public int Avatar { get; set; }
    public SavedGame? Game { get; set; }

    /// <summary>The player's leagues by stage.</summary>
    public Dictionary<int, LeagueStanding> Leagues { get; private init; } = [];

    /// <summary>The league rewards that the client has not confirmed as paid, and the number of the latest one.</summary>
    public List<LeagueReward> Rewards { get; private init; } = [];
    public int LastReward { get; set; }

    /// <summary>The day for which the leagues' scores count.</summary>
    public int LeagueDay { get; set; }

    /// <summary>True when a new day has begun and the client has not been told yet.</summary>
    public bool IsNewLeagueDay { get; set; }

    /// <summary>The player's points by tournament.</summary>
    public Dictionary<int, int> ArenaScores { get; private init; } = [];

    /// <summary>A moving average of the player's results, by kind of duel and class of car.</summary>
    public Dictionary<int, float> DuelResults { get; private init; } = [];

    // Serialized by hand: warming up a serializer would take longer than all the rest of the first login. What is read is kept within its
    // bounds, because a number beyond them would make every later request fail.

    public static Account Read(JsonObject data) => new((int)data["id"]!)
    {
        Name = (string)data["name"]!,
        ArenaName = (string?)data["arenaName"] ?? "",
        Avatar = (int)data["avatar"]!,
        Game = data["game"] is { } game ? new SavedGame((string)game["socialId"]!, (int)game["version"]!, (string)game["profile"]!) : null,
        Leagues = Map(data["leagues"]!, entry => new LeagueStanding(League(entry[0]), Amount(entry[1]), Amount(entry[2]))),
        Rewards =
        [
            .. data["rewards"]!.AsArray().Select((entry, i) => new LeagueReward(
                (int)entry![0]!, League(entry[1]), Math.Clamp((int)entry[2]!, 0, Server.Leagues.GroupSize - 1), League(entry[3]),
                (int?)entry.AsArray().ElementAtOrDefault(4) ?? i + 1)),
        ],
        LastReward = Math.Clamp((int?)data["lastReward"] ?? data["rewards"]!.AsArray().Count, 0, int.MaxValue / 2),
        LeagueDay = (int)data["leagueDay"]!,
        IsNewLeagueDay = (bool)data["isNewLeagueDay"]!,
        ArenaScores = Map(data["arenaScores"]!, entry => Math.Max(0, (int)entry)),
        DuelResults = Map(data["duelResults"]!, Amount),
    };

    private static int League(JsonNode? number) => Math.Clamp((int)number!, 1, Server.Leagues.TopLeague);

    private static float Amount(JsonNode? number) => Math.Clamp((float)number!, 0, 1e9f);

    public JsonObject ToJson() => new()
    {
        ["id"] = Id,
        ["name"] = Name,
        ["arenaName"] = ArenaName,
        ["avatar"] = Avatar,
        ["game"] =
            Game == null ? null : new JsonObject { ["socialId"] = Game.SocialId, ["version"] = Game.Version, ["profile"] = Game.Profile },
        ["leagues"] = Map(Leagues, standing => new JsonArray(standing.League, standing.Best, standing.Form)),
        ["rewards"] = new JsonArray(
            [.. Rewards.Select(reward => new JsonArray(reward.Stage, reward.League, reward.Place, reward.NewLeague, reward.Number))]),
        ["lastReward"] = LastReward,
        ["leagueDay"] = LeagueDay,
        ["isNewLeagueDay"] = IsNewLeagueDay,
        ["arenaScores"] = Map(ArenaScores, score => score),
        ["duelResults"] = Map(DuelResults, result => result),
    };

    private static Dictionary<int, T> Map<T>(JsonNode data, Func<JsonNode, T> read)
    {
        var values = new Dictionary<int, T>();
        foreach (var (key, value) in data.AsObject()) values[int.Parse(key)] = read(value!);
        return values;
    }

    private static JsonObject Map<T>(Dictionary<int, T> values, Func<T, JsonNode> write)
    {
        var data = new JsonObject();
        foreach (var (key, value) in values) data[key.ToString()] = write(value);
        return data;
    }
}
