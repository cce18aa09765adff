using System.Globalization;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One row of a balance table. An unreadable cell is reported and reads as 0, so that it does not invalidate the table.</summary>
public readonly struct BalanceRow(BalanceTable table, int section, int row, string[] cells)
{
    private static readonly string[] dateForms = ["yyyy-MM-dd HH:mm", "yyyy-MM-dd"];

    public int Count => cells.Length;

    public string this[int cell] => cells[cell];

    /// <summary>Whether the row has exactly this many cells. Reports it if not.</summary>
    public bool HasCells(int count)
    {
        if (cells.Length == count) return true;
        Report($"{cells.Length} cells in place of {count}");
        return false;
    }

    public int Int(int cell) => Util.Int_TryParse(cells[cell], (this, cell));

    public float Float(int cell) => Util.Float_TryParse(cells[cell], (this, cell));

    /// <summary>Local time, written the same way on every machine: yyyy-MM-dd, with or without HH:mm.</summary>
    public bool TryDate(int cell, out DateTime date)
    {
        const DateTimeStyles style = DateTimeStyles.AllowWhiteSpaces;
        if (DateTime.TryParseExact(cells[cell], dateForms, CultureInfo.InvariantCulture, style, out date)) return true;
        ReportCell(cell, "not a date like 2030-12-24 18:00");
        return false;
    }

    /// <summary>Logs an error with its location. Sections, rows and cells count from 1.</summary>
    public void Report(string fault) => Log.Error(
        $"ERROR in balance data: {table.Name}, section {section + 1}, row {row + 1} ({string.Join('#', cells.Take(3))}...): {fault}");

    internal void ReportCell(int cell, string fault) => Report($"cell {cell + 1}, '{cells[cell]}', is {fault}");
}
