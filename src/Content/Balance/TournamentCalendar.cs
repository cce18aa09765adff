namespace Sorvik.Content;

/// <summary>
/// Turns the arena's table, which describes one week, into the tournaments of last week, this week and the next. Last week's must be
/// there, or nobody would be paid for them. Every week's tournaments have ids of their own, since points and prizes are kept by id.
/// </summary>
internal static class TournamentCalendar
{
    private const int IdsPerWeek = 10, FirstDayCell = 20, LastDayCell = 21;
    private static readonly DateTime firstMonday = new(2024, 1, 1);

    public static string Fill(string table, DateTime now)
    {
        int week = (int)Math.Floor((now - firstMonday).TotalDays / 7);
        var sections = table.Split('|').Select(section => section.Trim().Trim(';').Split(';'));
        return string.Join("|\n", sections.Select(rows =>
            string.Join(";\n", Week(rows, week - 1), Week(rows, week), Week(rows, week + 1))));
    }

    private static string Week(string[] rows, int week) => string.Join(";\n", rows.Select(row => InWeek(week, row.Trim().Split('#'))));

    private static string InWeek(int week, string[] cells)
    {
        cells[0] = $"{week * IdsPerWeek + int.Parse(cells[0])}";
        if (cells.Length > LastDayCell)
            foreach (int day in new[] { FirstDayCell, LastDayCell })
                cells[day] = firstMonday.AddDays(week * 7 + int.Parse(cells[day])).ToString("yyyy-MM-dd");
        return string.Join('#', cells);
    }
}
