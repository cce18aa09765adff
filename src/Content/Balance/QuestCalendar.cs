namespace Sorvik.Content;

/// <summary>
/// Gives the limited quests their dates. Each row of the table starts again as soon as its hours are over, under a new id, because progress
/// and claims are stored by id. The table names the day of a row's first round, counted from a fixed day.
/// </summary>
internal static class QuestCalendar
{
    private const int IdCell = 0, KindCell = 1, StartCell = 8, HoursCell = 9;
    private const string Limited = "3";

    /// <summary>Larger than any id in the table.</summary>
    private const int IdsPerRound = 1000;

    /// <summary>
    /// The next rounds, enough for a game that is left open for a year, and as many that are over: who has completed one is paid when he
    /// comes back.
    /// </summary>
    private static readonly TimeSpan covered = TimeSpan.FromDays(366);

    /// <summary>
    /// A second before midnight: a quest is not active at its exact start, and the active ones are picked only once a day.
    /// </summary>
    private static readonly DateTime firstDay = new DateTime(2024, 1, 1).AddSeconds(-1);

    public static string Fill(string table, DateTime now) =>
        string.Join(";\n", table.Split(';').SelectMany(row => Dated(row.Trim().Split('#'), now)));

    private static IEnumerable<string> Dated(string[] cells, DateTime now)
    {
        if (cells.Length <= HoursCell || cells[KindCell] != Limited || !int.TryParse(cells[StartCell], out int day))
        {
            yield return string.Join('#', cells);
            yield break;
        }
        var (id, hours, first) = (int.Parse(cells[IdCell]), int.Parse(cells[HoursCell]), firstDay.AddDays(day));
        int present = (int)Math.Floor((now - first).TotalHours / hours), rounds = (int)(covered.TotalHours / hours);
        // Before its first round, a quest's ids would repeat.
        for (int round = Math.Max(present - rounds, Math.Min(present, 0)); round <= present + rounds; round++)
        {
            cells[IdCell] = $"{id + IdsPerRound * Math.Abs(round + 1)}";
            cells[StartCell] = first.AddHours(round * (double)hours).ToString("s");
            yield return string.Join('#', cells);
        }
    }
}
