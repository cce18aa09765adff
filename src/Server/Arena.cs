using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>The arena: tournaments with a points table each, and recorded opponents for its duels.</summary>
internal sealed class Arena(Func<DateTime> now, string table)
{
    private const int Players = 240;

    private static readonly (string Name, float Strength, int Points)[] grades =
        [("easy", 0.8f, -150), ("medium", 1.05f, 0), ("hard", 1.4f, 300)];

    /// <summary>
    /// What a newcomer may reach in each kind of duel: kills, shots, barrels, combo, metres, points, kills and seconds on a side, jumps.
    /// </summary>
    private static readonly float[] firstResults = [0, 60, 25, 8, 20, 1500, 4000, 30, 30, 25, 25, 5];

    /// <summary>Vehicle and fitted parts, by number.</summary>
    private static readonly string[] cars = ["2;1013;812;17;1223;1609;1810", "2;812;17", "10;1052;853;74;1253;1652;1850", "10;853;73"];
    private static readonly int[] weapons = [2001, 2002, 2003];

    private readonly Dictionary<int, Tournament> tournaments = Tournament.ReadAll(table).ToDictionary(tournament => tournament.Id);

    public JsonNode? Opponents(Account account, Request request)
    {
        int id = request.Int("leaderboardID"), duel = request.Int("missionID");
        int points = account.ArenaScores.GetValueOrDefault(id);
        float usual = account.DuelResults.GetValueOrDefault(duel, duel > 0 && duel < firstResults.Length ? firstResults[duel] : 1);
        // New opponents after each duel: every result moves the usual one a little.
        var random = Rivals.RandomFor(id * 31 + duel, (int)(usual * 100) + points);
        string[] names = Rivals.Names(random, grades.Length);

        var data = new JsonObject { ["lbID"] = id };
        for (int i = 0; i < grades.Length; i++)
        {
            int score = Math.Max(0, points + grades[i].Points + random.Next(-50, 51));
            var rank = tournaments.GetValueOrDefault(id)?.RankAt(score);
            data[grades[i].Name] = new JsonObject
            {
                ["name"] = names[i],
                ["carData"] = cars[random.Next(cars.Length)],
                ["avatar"] = Rivals.Avatar(random),
                ["rank"] = rank?.Rank ?? 1,
                ["subRank"] = rank?.SubRank ?? 1,
                ["LB_Score"] = score,
                ["missionScore"] = MathF.Max(1, MathF.Round(usual * grades[i].Strength * (0.9f + 0.2f * random.NextSingle()))),
                ["wt"] = weapons[random.Next(weapons.Length)],
            };
        }
        return data;
    }

    public JsonNode? TakeScore(Account account, Request request)
    {
        int id = request.Int("leaderboardID"), duel = request.Int("missionID");
        float result = request.Float("score");
        if (result > 0)
            account.DuelResults[duel] = account.DuelResults.TryGetValue(duel, out float usual) ? 0.7f * usual + 0.3f * result : result;
        int points = (int)Math.Clamp((long)account.ArenaScores.GetValueOrDefault(id) + request.Int("lbScoreAdd"), 0, int.MaxValue);
        account.ArenaScores[id] = points;
        return new JsonObject { ["lbID"] = id, ["lbScore"] = points };
    }

    public JsonNode? TopPlayers(Account account, Request request)
    {
        int id = request.Int("leaderboardID");
        var others = tournaments.TryGetValue(id, out var tournament) ? tournament.PlayersAt(now(), Players) : [];
        var rows = others.ToList();
        if (account.ArenaScores.TryGetValue(id, out int points)) rows.Add((account.Name, account.Avatar, points));
        var top = rows.OrderByDescending(row => row.Points).Take(Math.Clamp(request.Int("count"), 0, 100));
        return new JsonObject
        {
            ["lbid"] = id,
            ["top"] = new JsonArray([.. top.Select(row => new JsonObject { ["uname"] = row.Name, ["aid"] = row.Avatar, ["lbsc"] = row.Points })]),
            ["me"] = account.ArenaScores.ContainsKey(id) ? new JsonArray(PositionOf(account, id)) : new JsonArray(),
        };
    }

    /// <summary>The player's place in each tournament that he has entered.</summary>
    public JsonNode? Positions(Account account, Request request) =>
        new JsonArray([.. account.ArenaScores.Keys.Where(tournaments.ContainsKey).Select(id => PositionOf(account, id))]);

    /// <summary>How many players stand in each rank of each tournament.</summary>
    public JsonNode? PlayerCounts(Account account, Request request)
    {
        var rows = new JsonArray();
        foreach (var tournament in tournaments.Values)
        {
            var points = tournament.PlayersAt(now(), Players).Select(player => player.Points);
            if (account.ArenaScores.TryGetValue(tournament.Id, out int mine)) points = points.Append(mine);
            foreach (var rank in points.GroupBy(tournament.RankAt))
                if (rank.Key is { } found)
                    rows.Add(new JsonObject
                    {
                        ["lbid"] = tournament.Id,
                        ["rnk"] = found.Rank,
                        ["srnk"] = found.SubRank,
                        ["cnt"] = rank.Count(),
                    });
        }
        return rows;
    }

    private JsonObject PositionOf(Account account, int id)
    {
        int points = account.ArenaScores[id];
        var others = tournaments.TryGetValue(id, out var tournament) ? tournament.PlayersAt(now(), Players) : [];
        return new JsonObject
        {
            ["lb"] = id,
            ["pos"] = others.Count(player => player.Points > points) + 1,
            ["cnt"] = others.Count + 1,
            ["lastscore"] = points,
        };
    }
}
