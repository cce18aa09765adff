using System.Text;

namespace Sorvik.Balance;

/// <summary>Builds the text of a balance table: notes, rows and sections, laid out for editing by hand.</summary>
internal sealed class TableText
{
    private readonly StringBuilder text = new();
    private bool isLineOpen;

    public TableText Note(string note)
    {
        EndLine();
        text.Append("// ").Append(note).Append('\n');
        return this;
    }

    public TableText Gap()
    {
        EndLine();
        text.Append('\n');
        return this;
    }

    /// <summary>Adds a row. A cell may itself hold several cells, set off from its neighbours by a space.</summary>
    public TableText Row(params object[] cells)
    {
        EndLine();
        text.AppendJoin('#', cells);
        isLineOpen = true;
        return this;
    }

    public TableText Section()
    {
        if (isLineOpen) text.Append('\n');
        text.Append("|\n");
        isLineOpen = false;
        return this;
    }

    /// <summary>Rows are separated by ';', so a row is closed only when another follows.</summary>
    private void EndLine()
    {
        if (isLineOpen) text.Append(";\n");
        isLineOpen = false;
    }

    public override string ToString() => text.ToString().TrimEnd() + "\n";
}
