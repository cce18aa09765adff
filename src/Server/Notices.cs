using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>
/// The server's announcements: news, a note on this version, and a notice for the hub. A login returns only their ids, and the client
/// requests the new ones. Titles and messages are text keys, which the client translates.
/// </summary>
internal sealed class Notices(Func<DateTime> now, Arena arena)
{
    private const int None = -1, ThisVersion = 1, RivalsArticle = 1;

    /// <summary>Dated notices use their day number as id, because a later notice must have a higher id.</summary>
    private static int NumberOf(DateTime day) => DateOnly.FromDateTime(day).DayNumber;

    public void Announce(Account account, JsonObject login)
    {
        login["at"] = AttentionId(account);
        login["wn"] = ThisVersion;
        login["ne"] = LatestStart() is { } start ? NumberOf(start) : RivalsArticle;
    }

    public JsonNode? Attention(Account account, Request request) => Notice(AttentionId(account), "NEWS_last_day");

    public JsonNode? WhatsNew(Account account, Request request) => Notice(ThisVersion, "NEWS_version");

    /// <summary>The newest article comes first.</summary>
    public JsonNode? News(Account account, Request request)
    {
        var articles = new JsonArray(Notice(RivalsArticle, "NEWS_rivals"));
        if (LatestStart() is not { } start) return articles;
        var tournament = Notice(NumberOf(start), "NEWS_tournament");
        tournament["date"] = start.ToString("yyyy-MM-dd HH:mm:ss");
        articles.Insert(0, tournament);
        return articles;
    }

    private DateTime? LatestStart() => arena.Running().Max(tournament => (DateTime?)tournament.Start);

    /// <summary>Announces a tournament's last day, but only to players with points in it.</summary>
    private int AttentionId(Account account) =>
        arena.Running().Any(tournament => account.ArenaScores.ContainsKey(tournament.Id) && (tournament.End - now()).TotalDays <= 1)
            ? NumberOf(now())
            : None;

    private static JsonObject Notice(int id, string key) => new() { ["id"] = id, ["title"] = key + "_title", ["message"] = key };
}
