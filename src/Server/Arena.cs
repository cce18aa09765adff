using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>The arena: tournaments with a points table each, and made-up opponents for its duels.</summary>
internal sealed class Arena(Func<DateTime> now, string table, string partTable)
{
    /// <summary>The grades of opponent: strength relative to the player's usual result, and lead in tournament points.</summary>
    private static readonly (string Name, float Strength, int Points)[] grades =
        [("easy", 0.85f, -150), ("medium", 1, 0), ("hard", 1.15f, 300)];

    /// <summary>
    /// What a newcomer reaches in each kind of duel: kills, shots, barrels, combo, metres, points, kills and seconds on a side, jumps.
    /// Measured by tools/Play/rivals.play; left and right are averaged.
    /// </summary>
    private static readonly float[] firstResults = [0, 70, 15, 2, 28, 2000, 60000, 53, 53, 41, 41, 1];

    /// <summary>
    /// A new result's weight in the player's average. Worse results count less, so losing on purpose buys no weak opponents; that is why
    /// the first result counts towards a newcomer's too.
    /// </summary>
    private const float Rise = 0.3f, Sink = 0.1f;

    private readonly TournamentCalendar calendar = new(table);
    private readonly RivalCars cars = new(partTable);

    /// <summary>
    /// The arena's table for this player. A tournament that the player has entered stays listed, however long the player is away, until the
    /// client reports it as paid in "pt".
    /// </summary>
    public string Table(Account account, Request request)
    {
        var current = calendar.IdsAt(now()).ToList();
        foreach (int paid in request.Ints("pt").Except(current)) account.ArenaScores.Remove(paid);
        return calendar.Write([.. current.Union(account.ArenaScores.Keys).Order()]);
    }

    public IEnumerable<Tournament> Running() =>
        calendar.IdsAt(now()).Select(calendar.Find).OfType<Tournament>().Where(listed => listed.Start <= now() && now() < listed.End);

    public JsonNode? Opponents(Account account, Request request)
    {
        int id = request.Int("leaderboardID"), duel = request.Int("missionID");
        var tournament = calendar.Find(id);
        int points = account.ArenaScores.GetValueOrDefault(id);
        float usual = UsualResult(account, id, duel);
        // The seed includes the average and the points, so that each duel brings new opponents.
        var random = Rivals.RandomFor(id * 31 + duel, (int)(usual * 100) + points);
        string[] names = Rivals.Names(random, grades.Length);
        int[] chapters = tournament?.Chapters ?? [1];

        var data = new JsonObject { ["lbID"] = id };
        for (int i = 0; i < grades.Length; i++)
        {
            int score = Math.Max(0, points + grades[i].Points + random.Next(-50, 51));
            var rank = tournament?.RankAt(score);
            var (car, weapon) = cars.Draw(random, chapters[random.Next(chapters.Length)]);
            data[grades[i].Name] = new JsonObject
            {
                ["name"] = names[i],
                ["carData"] = car,
                ["avatar"] = Rivals.Avatar(random),
                ["rank"] = rank?.Rank ?? 1,
                ["subRank"] = rank?.SubRank ?? 1,
                ["LB_Score"] = score,
                ["missionScore"] = MathF.Max(1, MathF.Round(usual * grades[i].Strength * (0.9f + 0.2f * random.NextSingle()))),
                ["wt"] = weapon,
            };
        }
        return data;
    }

    /// <summary>Results are stored by kind of duel and by the cars allowed: a first chapter's car can't match a later one.</summary>
    private int ResultKey(int id, int duel) => 100 * ((calendar.Find(id)?.Chapters.Max() ?? 1) - 1) + duel;

    private float UsualResult(Account account, int id, int duel) => account.DuelResults.TryGetValue(ResultKey(id, duel), out float usual)
        ? usual
        : duel > 0 && duel < firstResults.Length ? firstResults[duel] : 1;

    public JsonNode? TakeScore(Account account, Request request)
    {
        int id = request.Int("leaderboardID"), duel = request.Int("missionID");
        account.ArenaName = request.Text("userName") ?? account.ArenaName;
        account.Avatar = request.Int("avatarID", account.Avatar);
        if (request.Float("score") is var result and > 0 && UsualResult(account, id, duel) is var usual)
            account.DuelResults[ResultKey(id, duel)] = float.Lerp(usual, result, result > usual ? Rise : Sink);
        int points = (int)Math.Clamp((long)account.ArenaScores.GetValueOrDefault(id) + request.Int("lbScoreAdd"), 0, int.MaxValue);
        account.ArenaScores[id] = points;
        return new JsonObject { ["lbID"] = id, ["lbScore"] = points };
    }

    public JsonNode? TopPlayers(Account account, Request request)
    {
        int id = request.Int("leaderboardID");
        var rows = OthersIn(id);
        bool hasPlayed = account.ArenaScores.TryGetValue(id, out int points);
        // Inserted first so that the stable sort gives the player ties, as PositionOf does.
        if (hasPlayed) rows.Insert(0, (account.ArenaName, account.Avatar, points));
        var top = rows.OrderByDescending(row => row.Points).Take(Math.Clamp(request.Int("count"), 0, 100))
            .Select(row => new JsonObject { ["uname"] = row.Name, ["aid"] = row.Avatar, ["lbsc"] = row.Points });
        return new JsonObject
        {
            ["lbid"] = id,
            ["top"] = new JsonArray([.. top]),
            ["me"] = hasPlayed ? new JsonArray(PositionOf(account, id)) : new JsonArray(),
        };
    }

    /// <summary>The player's place in each entered tournament.</summary>
    public JsonNode? Positions(Account account, Request request) =>
        new JsonArray([.. account.ArenaScores.Keys.Where(id => calendar.Find(id) != null).Select(id => PositionOf(account, id))]);

    /// <summary>The number of players in each rank of each tournament.</summary>
    public JsonNode? PlayerCounts(Account account, Request request)
    {
        var rows = new JsonArray();
        foreach (var tournament in calendar.IdsAt(now()).Distinct().Select(calendar.Find).OfType<Tournament>())
        {
            var points = tournament.PlayersAt(now()).Select(player => player.Points);
            if (account.ArenaScores.TryGetValue(tournament.Id, out int mine)) points = points.Append(mine);
            foreach (var players in points.GroupBy(tournament.RankAt))
                if (players.Key is { } range)
                    rows.Add(new JsonObject
                    {
                        ["lbid"] = tournament.Id,
                        ["rnk"] = range.Rank,
                        ["srnk"] = range.SubRank,
                        ["cnt"] = players.Count(),
                    });
        }
        return rows;
    }

    private List<(string Name, int Avatar, int Points)> OthersIn(int id) => calendar.Find(id)?.PlayersAt(now()) ?? [];

    private JsonObject PositionOf(Account account, int id)
    {
        int points = account.ArenaScores[id];
        var others = OthersIn(id);
        return new JsonObject
        {
            ["lb"] = id,
            ["pos"] = others.Count(player => player.Points > points) + 1,
            ["cnt"] = others.Count + 1,
            ["lastscore"] = points,
        };
    }
}
