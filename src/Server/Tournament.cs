using System.Globalization;

namespace Sorvik.Server;

internal sealed record RankRange(int Rank, int SubRank, int From);

/// <summary>What the server needs of an arena tournament: when it runs, and from how many points each rank counts.</summary>
internal sealed record Tournament(int Id, DateTime Start, DateTime End, List<RankRange> Ranges)
{
    private const int StartCell = 20, EndCell = 21;

    /// <summary>Reads the same table that the clients get: tournaments, then '|' and their rank ranges, lowest first.</summary>
    public static List<Tournament> ReadAll(string table)
    {
        string[] sections = table.Split('|');
        if (sections.Length < 2) return [];
        var ranges = Rows(sections[1], cellCount: 10)
            .ToLookup(cells => cells[0], cells => new RankRange(Whole(cells[1]), Whole(cells[2]), Whole(cells[3])));
        return
        [
            .. Rows(sections[0], cellCount: 22).Select(cells => new Tournament(
                Whole(cells[0]), Date(cells[StartCell]), Date(cells[EndCell]), [.. ranges[cells[0]]]))
                    .DistinctBy(tournament => tournament.Id),
        ];
    }

    public RankRange? RankAt(int points) => Ranges.FindLast(range => range.From <= points);

    /// <summary>
    /// The other players: many with few points, few with many, and all of them collect while the tournament runs. Before it begins
    /// there are none.
    /// </summary>
    public List<(string Name, int Avatar, int Points)> PlayersAt(DateTime now, int count)
    {
        if (now < Start) return [];
        var random = Rivals.RandomFor(Id);
        double passed = End > Start ? Math.Clamp((now - Start) / (End - Start), 0, 1) : 1;
        double most = 1.2 * Math.Max(500, Ranges.Count > 0 ? Ranges[^1].From : 0);
        return
        [
            .. Rivals.Names(random, count)
                .Select(name => (name, Rivals.Avatar(random), (int)(most * passed * Math.Pow(random.NextDouble(), 3))))
        ];
    }

    private static IEnumerable<string[]> Rows(string section, int cellCount) =>
        section.Split(';').Select(row => row.Trim().Split('#')).Where(cells => cells.Length == cellCount);

    private static int Whole(string cell) =>
        int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    private static DateTime Date(string cell) =>
        DateTime.TryParse(cell, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces, out var date) ? date : DateTime.MinValue;
}
