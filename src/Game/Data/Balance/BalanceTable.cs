namespace Sorvik.Game;

/// <summary>
/// The text of a balance table: sections parted by '|', rows by ';', cells by '#'. There is no quoting, so no cell holds one of
/// these characters. Every reader of such a table goes through here: what is wrong in one is then reported with its place.
/// </summary>
/// <param name="name">That of the file with the table's built-in text, which is also the <see cref="CGame.eBalanceType"/> member.</param>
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

    /// <summary>The rows about one vehicle or weapon, which stand among those of all others.</summary>
    public IEnumerable<BalanceRow> RowsOf(int id, int section, int cellCount)
    {
        foreach (var row in RowsBeginning($"{id}#", section))
            if (row.HasCells(cellCount))
                yield return row;
    }
}
