using static Sorvik.Server.TableText;

namespace Sorvik.Server;

internal sealed record RankRange(int Rank, int SubRank, int From);

/// <summary>The server's view of an arena tournament: its dates, allowed cars, ranks and other players.</summary>
internal sealed class Tournament(string[] cells, IEnumerable<string[]> rangeRows)
{
    public const int CellCount = 22, StartCell = 20, EndCell = 21;
    private const int RangeCellCount = 10, PlayerCount = 240;

    /// <summary>
    /// Final points of the winner and of the tenth, who gets the last prize, as shares of the highest rank's limit. Five duels a day
    /// reach the last prize; the first takes about twice as many.
    /// </summary>
    private const double WinnerShare = 2.1, TenthShare = 0.8;

    public readonly DateTime Start = Date(cells[StartCell]), End = Date(cells[EndCell]);

    private readonly List<RankRange> ranges =
        [.. rangeRows.Where(row => row.Length == RangeCellCount).Select(row => new RankRange(Int(row[1]), Int(row[2]), Int(row[3])))];

    /// <summary>The other players by final place. A pace above 1 is a late starter, so the order changes during the week.</summary>
    private (string Name, int Avatar, double Points, double Pace)[] Others => field ??= DrawOthers();

    public int Id { get; } = Int(cells[0]);

    /// <summary>The chapters whose cars may enter.</summary>
    public int[] Chapters { get; } = [.. cells[3..6].Select(Int).Where(chapter => chapter > 0).DefaultIfEmpty(1)];

    public RankRange? RankAt(int points) => ranges.FindLast(range => range.From <= points);

    /// <summary>The other players, who collect points while the tournament runs. Before it begins there are none.</summary>
    public List<(string Name, int Avatar, int Points)> PlayersAt(DateTime now)
    {
        if (now < Start) return [];
        double passed = End > Start ? Math.Clamp((now - Start) / (End - Start), 0, 1) : 1;
        return [.. Others.Select(other => (other.Name, other.Avatar, (int)(other.Points * Math.Pow(passed, other.Pace))))];
    }

    private (string, int, double, double)[] DrawOthers()
    {
        var random = Rivals.RandomFor(Id);
        double winner = WinnerShare * Math.Max(500, ranges.Count > 0 ? ranges[^1].From : 0);
        double steepness = Math.Log10(WinnerShare / TenthShare);
        return
        [
            .. Rivals.Names(random, PlayerCount).Select((name, place) => (name, Rivals.Avatar(random),
                winner * Math.Pow(place + 1, -steepness) * (1 - (double)place / PlayerCount) * (0.94 + 0.12 * random.NextDouble()),
                0.7 + 0.7 * random.NextDouble())),
        ];
    }
}
