using System.Globalization;

namespace Sorvik.Server;

/// <summary>
/// Expands the arena's table into dated tournaments. Its rows count days from a Monday and repeat after the last one;
/// each repetition gets its own id, since points and prizes are stored by id. A table with real dates is passed on unchanged.
/// </summary>
internal sealed class TournamentCalendar
{
    /// <summary>An id is the week times this, plus the slot within the week.</summary>
    private const int SlotsPerWeek = 10;

    /// <summary>Weeks before the current one that stay listed for the history.</summary>
    private const int PastWeeks = 2;

    private static readonly DateTime firstMonday = new(2024, 1, 1);

    private readonly string table;

    /// <summary>Tournaments, rank ranges and prizes as rows of cells; the first cell of each is the slot.</summary>
    private readonly string[][][] sections;

    /// <summary>Weeks after which the table repeats; 0 for one with real dates.</summary>
    private readonly int cycle;

    private readonly Dictionary<int, Tournament?> known = [];

    public TournamentCalendar(string table)
    {
        this.table = table;
        sections = [.. table.Split('|').Select(TableText.Rows)];
        bool repeats = sections is [{ Length: > 0 } rows, _, _]
            && rows.All(cells => cells.Length == Tournament.CellCount && int.TryParse(cells[Tournament.EndCell], out _));
        if (repeats) cycle = sections[0].Max(cells => (TableText.Int(cells[Tournament.EndCell]) + 6) / 7);
    }

    /// <summary>The ids that every player sees: the last weeks, this one and the next.</summary>
    public IEnumerable<int> IdsAt(DateTime now)
    {
        if (cycle == 0) return sections[0].Select(cells => TableText.Int(cells[0]));
        int week = (int)Math.Floor((now - firstMonday).TotalDays / 7);
        return Enumerable.Range(week - PastWeeks, PastWeeks + 2).Where(listed => listed >= 0)
            .SelectMany(listed => RowsOfWeek(listed).Select(cells => listed * SlotsPerWeek + TableText.Int(cells[0])));
    }

    public Tournament? Find(int id)
    {
        if (!known.TryGetValue(id, out var tournament))
            known[id] = tournament = Rows(0, id).FirstOrDefault() is { Length: Tournament.CellCount } cells
                ? new Tournament(cells, Rows(1, id))
                : null;
        return tournament;
    }

    /// <summary>The table as clients read it, with these tournaments.</summary>
    public string Write(IReadOnlyList<int> ids) => cycle == 0 ? table : string.Join('|',
        Enumerable.Range(0, sections.Length).Select(section =>
            string.Join(';', ids.SelectMany(id => Rows(section, id)).Select(cells => string.Join('#', cells)))));

    private IEnumerable<string[]> RowsOfWeek(int week) =>
        sections[0].Where(cells => TableText.Int(cells[Tournament.StartCell]) / 7 == week % cycle);

    /// <summary>The rows of one tournament in a section, under its id and with its dates.</summary>
    private IEnumerable<string[]> Rows(int section, int id)
    {
        if (section >= sections.Length || id < 0) return [];
        if (cycle == 0) return sections[section].Where(cells => TableText.Int(cells[0]) == id);
        var (week, slot) = Math.DivRem(id, SlotsPerWeek);
        // A client can send any number, and dates end with the year 9999.
        if (week > (DateTime.MaxValue - firstMonday).Days / 7 - cycle) return [];
        return (section == 0 ? RowsOfWeek(week) : sections[section]).Where(cells => TableText.Int(cells[0]) == slot).Select(cells =>
        {
            string[] row = [id.ToString(CultureInfo.InvariantCulture), .. cells[1..]];
            if (section > 0) return row;
            var cycleStart = firstMonday.AddDays(7 * (week - week % cycle));
            foreach (int day in (ReadOnlySpan<int>)[Tournament.StartCell, Tournament.EndCell])
                row[day] = cycleStart.AddDays(TableText.Int(row[day])).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
            return row;
        });
    }
}
