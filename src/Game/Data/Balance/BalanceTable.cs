namespace Sorvik.Game;

/// <summary>
/// The text of a balance table: sections are separated by '|', rows by ';' and cells by '#', without quoting. All readers use this class,
/// so that errors are reported with their location.
/// </summary>
/// <param name="name">The name of the table's built-in text file, and of its <see cref="CGame.eBalanceType"/> member.</param>
public sealed class BalanceTable(string name, string text)
{
    private readonly string[] sections = text.Trim().Split('|');

    public string Name => name;

    public int SectionCount => sections.Length;

    /// <summary>The rows of a section, without blank ones: a text may end in any number of ';'.</summary>
    public IEnumerable<BalanceRow> Rows(int section = 0) => RowsBeginning("", section);

    private IEnumerable<BalanceRow> RowsBeginning(string start, int section)
    {
        string[] rows = sections[section].Split(';');
        for (int i = 0; i < rows.Length; i++)
        {
            if (!rows[i].AsSpan().TrimStart().StartsWith(start)) continue;
            string[] cells = rows[i].Trim().Split('#');
            if (cells.Length >= 2) yield return new BalanceRow(this, section, i, cells);
        }
    }

    /// <summary>The rows that have all their cells. Others are left out, and reported unless they are blank.</summary>
    public IEnumerable<BalanceRow> Rows(int section, int cellCount)
    {
        foreach (var row in Rows(section))
        {
            if (row[0].Trim() != "" && row.HasCells(cellCount)) yield return row;
        }
    }

    /// <summary>The rows whose first cell is this vehicle or weapon id.</summary>
    public IEnumerable<BalanceRow> RowsOf(int id, int section, int cellCount)
    {
        foreach (var row in RowsBeginning($"{id}#", section))
            if (row.HasCells(cellCount))
                yield return row;
    }
}
