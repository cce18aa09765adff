using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <param name="League">1 to 5.</param>
/// <param name="Best">Today's best score.</param>
/// <param name="Form">What the player has reached on earlier days: his rivals are drawn around it. 0 before he has played.</param>
internal sealed record LeagueStanding(int League, float Best, float Form);

/// <param name="Place">From 0.</param>
internal sealed record LeagueReward(int Stage, int League, int Place, int NewLeague);

/// <summary>
/// The daily leagues. On each stage a player competes with fourteen others until midnight; then the first three move up a league
/// and the last three down, and the next login tells him his place, for which his client pays him.
/// </summary>
internal sealed class Leagues(Func<DateTime> now)
{
    private const int GroupSize = 15, Moving = 3, TopLeague = 5;

    /// <summary>What a newcomer may reach: metres, and on the stages that count kills, zombies.</summary>
    private const float FirstDistance = 1200, FirstKills = 60;
    private static readonly int[] killStages = [20005, 20007];

    private int Today => (now().Date - DateTime.UnixEpoch).Days;

    public JsonNode? TakeScore(Account account, Request request)
    {
        BeginDay(account);
        int stage = request.Int("level");
        float score = request.Float("score");
        var standing = StandingOf(account, stage);
        // A client that has been open since yesterday still sends yesterday's best until it hears of the new day.
        if (account.IsNewLeagueDay && score == standing.Form) return null;
        account.Leagues[stage] = standing with { Best = Math.Max(standing.Best, score) };
        return null;
    }

    public JsonNode? Group(Account account, Request request)
    {
        BeginDay(account);
        int stage = request.Int("level");
        var standing = StandingOf(account, stage);
        var rows = new JsonArray(new JsonObject
        {
            ["i"] = account.Id,
            ["s"] = standing.Best,
            ["n"] = account.Name,
            ["a"] = account.Avatar,
        });
        // Ids below 0 belong to nobody who could log in.
        int id = 0;
        foreach (var rival in RivalsOf(stage, standing, Today, now().TimeOfDay / TimeSpan.FromDays(1)))
            rows.Add(new JsonObject { ["i"] = --id, ["s"] = rival.Score, ["n"] = rival.Name, ["a"] = rival.Avatar });
        return new JsonObject { ["l"] = stage, ["lg"] = standing.League, ["sc"] = rows };
    }

    /// <summary>What a client has to hear of the days that have ended; each is told once.</summary>
    public JsonObject Rewards(Account account)
    {
        BeginDay(account);
        var data = new JsonObject();
        if (account.Rewards.Count > 0)
        {
            data["r"] = new JsonArray([.. account.Rewards.Select(reward => new JsonObject
            {
                ["levelID"] = reward.Stage, ["leagueID"] = reward.League, ["position"] = reward.Place, ["newLeagueID"] = reward.NewLeague,
            })]);
            account.Rewards.Clear();
        }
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
        if (account.LeagueDay == today) return;
        foreach (var (stage, standing) in account.Leagues)
        {
            if (standing.Best <= 0) continue;
            int place = RivalsOf(stage, standing, account.LeagueDay, 1).Count(rival => rival.Score > standing.Best);
            int league = Math.Clamp(standing.League + (place < Moving ? 1 : place >= GroupSize - Moving ? -1 : 0), 1, TopLeague);
            account.Rewards.Add(new LeagueReward(stage, standing.League, place, league));
            account.Leagues[stage] = new LeagueStanding(league, 0, standing.Best);
        }
        // Nothing needs to be taken back on the day of the first login.
        account.IsNewLeagueDay = account.LeagueDay != 0;
        account.LeagueDay = today;
    }

    private static LeagueStanding StandingOf(Account account, int stage) =>
        account.Leagues.GetValueOrDefault(stage) ?? new LeagueStanding(1, 0, 0);

    /// <summary>
    /// The others of a group, around the player's form and better in higher leagues. Each makes his best run at some hour, so the
    /// ranking moves while the day goes from 0 to 1.
    /// </summary>
    private static IEnumerable<(string Name, int Avatar, float Score)> RivalsOf(
        int stage, LeagueStanding standing, int day, double dayPassed)
    {
        var random = Rivals.RandomFor(stage, day);
        float form = standing.Form > 0 ? standing.Form : killStages.Contains(stage) ? FirstKills : FirstDistance;
        float average = form * (0.65f + 0.1f * standing.League);
        foreach (string name in Rivals.Names(random, GroupSize - 1))
        {
            float best = average * (0.4f + 1.1f * random.NextSingle());
            bool hasMadeIt = random.NextSingle() <= dayPassed;
            float earlier = best * (0.3f + 0.5f * random.NextSingle());
            yield return (name, Rivals.Avatar(random), MathF.Round(hasMadeIt ? best : earlier));
        }
    }
}
