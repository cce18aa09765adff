namespace Sorvik.Content;

/// <summary>The balance tables as the game server sends them and as the game has them built in.</summary>
public static class BalanceTexts
{
    /// <summary>
    /// The text of a table, by the name of its <see cref="Game.CGame.eBalanceType"/>. What follows "//" on a line is a note.
    /// </summary>
    public static string Read(string name)
    {
        using var file = Resources.Open($"Balance/{name}") ?? throw new ArgumentException($"There is no balance table '{name}'");
        string text = WithoutNotes(file);
        // Dates are filled in here too, not only by the server: otherwise a failed login would drop the running quests' progress.
        return name == "quests" ? QuestCalendar.Fill(text, Engine.Clock.Now) : text;
    }

    /// <summary>A table's file as the readers take it.</summary>
    public static string WithoutNotes(TextReader file)
    {
        var lines = new List<string>();
        while (file.ReadLine()?.Split("//")[0].Trim() is { } line)
            if (line != "") lines.Add(line);
        return string.Join('\n', lines);
    }
}
