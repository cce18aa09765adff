using System.Runtime.CompilerServices;
using System.Text;

namespace Sorvik.Balance;

/// <summary>Builds the text of a balance table: notes, rows and sections, laid out for reading.</summary>
internal sealed class TableText
{
    private readonly StringBuilder text = new();
    private bool isLineOpen;

    /// <summary>The first line names the source file that writes the table, so that nobody edits the table itself.</summary>
    public TableText([CallerFilePath] string maker = "") =>
        Note($"Written by {Path.GetFileName(maker)} in tools/Balance. Change the formulas there, and run that tool.");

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
