using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <param name="League">1 to 5.</param>
/// <param name="Best">Today's best score.</param>
/// <param name="Form">The best score of earlier days, which decays a little with each day played; 0 at first.</param>
internal sealed record LeagueStanding(int League, float Best, float Form);

/// <param name="Place">From 0.</param>
/// <param name="Number">Counts up within the account; the client confirms rewards by it.</param>
internal sealed record LeagueReward(int Stage, int League, int Place, int NewLeague, int Number);

/// <summary>
/// The daily leagues. On each stage a player competes with fourteen others until midnight; then the first three move up a league, and
/// the last three down unless earlier days were better. The server repeats a player's final place until the client confirms that the reward
/// was paid.
/// </summary>
internal sealed class Leagues(Func<DateTime> now)
{
    public const int GroupSize = 15, TopLeague = 5;
    private const int Moving = 3;

    /// <summary>The weakest and the strongest rival, as shares of the league's level.</summary>
    private const float Weakest = 0.7f, Strongest = 1.2f;

    private const float FormKept = 0.99f;

    /// <summary>If the clock goes back by more days than this, the leagues follow it; otherwise no day would end for a long time.</summary>
    private const int LongestSetBack = 7;

    /// <summary>
    /// The rivals' levels by stage, from bronze to diamond, in metres or kills.
    /// Bronze matches the stage's first car without upgrades, diamond its best car fully upgraded; tools/Play/rivals.play measures both.
    /// </summary>
    private static readonly Dictionary<int, float[]> levels = new()
    {
        [20001] = [6400, 8000, 10200, 13000, 16000],
        [20005] = [260, 310, 400, 520, 640],
        // Three quarters of the measured values: this stage mirrors the steering, which does not affect the autopilot.
        [20003] = [5200, 6200, 7900, 9600, 11400],
        [20006] = [4100, 4800, 5700, 6600, 7600],
        [20007] = [215, 245, 290, 345, 410],
    };

    private int Today => (now().Date - DateTime.UnixEpoch).Days;

    public JsonNode? TakeScore(Account account, Request request)
    {
        BeginDay(account);
        int stage = request.Int("level");
        float score = request.Float("score");
        var standing = StandingOf(account, stage);
        account.Leagues[stage] = standing with { Best = Math.Max(standing.Best, score) };
        return null;
    }

    public JsonNode? Group(Account account, Request request)
    {
        BeginDay(account);
        int stage = request.Int("level");
        var standing = StandingOf(account, stage);
        var rows = new JsonArray();
        // The player joins the day's group with the first score.
        if (standing.Best > 0)
            rows.Add(new JsonObject
            {
                ["i"] = account.Id,
                ["s"] = standing.Best,
                ["n"] = account.Name == "" ? null : account.Name,
                ["a"] = account.Avatar,
            });
        // Rivals get negative ids, which no account can have.
        int id = 0;
        double dayPassed = Today < account.LeagueDay ? 0 : now().TimeOfDay / TimeSpan.FromDays(1);
        foreach (var rival in RivalsOf(stage, standing.League, account.LeagueDay, dayPassed))
            rows.Add(new JsonObject { ["i"] = --id, ["s"] = rival.Score, ["n"] = rival.Name, ["a"] = rival.Avatar });
        return new JsonObject { ["l"] = stage, ["lg"] = standing.League, ["sc"] = rows };
    }

    /// <summary>The player's final places of past days, except those that the client has paid (numbers up to "rp").</summary>
    public JsonObject Rewards(Account account, Request request)
    {
        int paid = request.Int("rp");
        account.Rewards.RemoveAll(reward => reward.Number <= paid);
        // After a lost account, continue the numbers above those that the client has paid.
        account.LastReward = Math.Max(account.LastReward, paid);
        BeginDay(account);
        var data = new JsonObject();
        if (account.Rewards.Count > 0)
            data["r"] = new JsonArray([.. account.Rewards.Select(reward => new JsonObject
            {
                ["levelID"] = reward.Stage, ["leagueID"] = reward.League, ["position"] = reward.Place, ["newLeagueID"] = reward.NewLeague,
                ["id"] = reward.Number,
            })]);
        if (account.IsNewLeagueDay) data["rs"] = "1";
        account.IsNewLeagueDay = false;
        return data;
    }

    public JsonArray Standings(Account account) => new([.. account.Leagues.Select(
        entry => new JsonObject { ["levelID"] = entry.Key, ["leagueID"] = entry.Value.League })]);

    /// <summary>Closes the day on which the player's scores were made, if it is over.</summary>
    private void BeginDay(Account account)
    {
        int today = Today;
        if (today < account.LeagueDay - LongestSetBack) account.LeagueDay = today;
        if (today <= account.LeagueDay) return;
        foreach (var (stage, standing) in account.Leagues)
        {
            if (standing.Best <= 0) continue;
            float[] rivals = [.. RivalsOf(stage, standing.League, account.LeagueDay, 1).Select(rival => rival.Score)];
            float form = Math.Max(standing.Best, standing.Form * FormKept);
            int place = rivals.Count(score => score > standing.Best);
            // Relegation also needs a weak long-term form. Otherwise losing on purpose would give an easy win in the league below.
            bool drops = rivals.Count(score => score > form) >= GroupSize - Moving;
            int league = Math.Clamp(standing.League + (place < Moving ? 1 : drops ? -1 : 0), 1, TopLeague);
            account.Rewards.Add(new LeagueReward(stage, standing.League, place, league, ++account.LastReward));
            account.Leagues[stage] = new LeagueStanding(league, 0, form);
        }
        // At the first login the client has no best scores to reset.
        account.IsNewLeagueDay = account.LeagueDay != 0;
        account.LeagueDay = today;
    }

    private static LeagueStanding StandingOf(Account account, int stage) =>
        account.Leagues.GetValueOrDefault(stage) ?? new LeagueStanding(1, 0, 0);

    /// <summary>
    /// A group's rivals, spread around their league's level regardless of the player.
    /// Each has the best run at some hour, so the ranking changes as <paramref name="dayPassed"/> goes from 0 to 1.
    /// </summary>
    private static IEnumerable<(string Name, int Avatar, float Score)> RivalsOf(int stage, int league, int day, double dayPassed)
    {
        var random = Rivals.RandomFor(stage * 10 + league, day);
        float level = levels.GetValueOrDefault(stage, levels[20001])[league - 1];
        foreach (string name in Rivals.Names(random, GroupSize - 1))
        {
            float best = level * float.Lerp(Weakest, Strongest, random.NextSingle());
            bool hasMadeIt = random.NextSingle() <= dayPassed;
            float earlier = best * (0.7f + 0.25f * random.NextSingle());
            yield return (name, Rivals.Avatar(random), MathF.Round(hasMadeIt ? best : earlier));
        }
    }
}
