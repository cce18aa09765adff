using System.Text;

namespace Sorvik.Balance;

/// <summary>The text of a balance table while it is being written: notes, rows and sections, laid out to be changed by hand.</summary>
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

    /// <summary>Adds a row; a cell may be a group of cells that stands apart from its neighbours.</summary>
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

    /// <summary>Rows are parted by ';', so the one before is closed only when something follows it.</summary>
    private void EndLine()
    {
        if (isLineOpen) text.Append(";\n");
        isLineOpen = false;
    }

    public override string ToString() => text.ToString().TrimEnd() + "\n";
}
