using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>A hand-drawn piece of road: letters with their positions.</summary>
public sealed class Strip
{
    public const float RowLength = 6;

    public required string Name { get; init; }

    /// <summary>The difficulty, from 1 to 12.</summary>
    public required int Level { get; init; }
    public required RoadObjectPattern.ePattern Kind { get; init; }
    public required float Length { get; init; }

    /// <summary>In the order in which the driver meets them; x from the middle of the road, z from the beginning of the strip.</summary>
    public required IReadOnlyList<(Thing Thing, float X, float Z)> Things { get; init; }

    /// <summary>Whether the strip closes much of the road, and so needs a free run-up.</summary>
    public bool IsBlockade => Holds($"{Thing.AnyObstacle}");
    public bool IsHorde => Count(Supply.Zombies) >= 20;
    public bool HasObstacles => Things.Any(static place => place.Thing.IsObstacle);

    public bool Holds(string letters) => Things.Any(place => letters.Contains(place.Thing.Letter));

    /// <summary>The coins in the air belong to their ramp and don't count.</summary>
    public int Count(Supply supply) => Things.Count(place => place.Thing.Supply == supply && place.Thing.Letter != '^');

    /// <summary>
    /// Reads a file of drawings. Each strip begins with "= name level", and its last row is the nearest. Mistakes are reported and skipped.
    /// </summary>
    public static List<Strip> Read(TextReader text, string file, RoadObjectPattern.ePattern kind)
    {
        var strips = new List<Strip>();
        var rows = new List<string>();
        string heading = "";
        int line = 0, headingLine = 0;
        for (string? read; (read = text.ReadLine()) != null;)
        {
            line++;
            if (read.StartsWith("= "))
            {
                Finish();
                (heading, headingLine) = (read[2..], line);
            }
            else if (read.StartsWith(": ") && rows.Count > 0 && int.TryParse(read[2..], out int empty))
                rows.AddRange(Enumerable.Repeat(new string('.', rows[0].Length), empty));
            else if (read.Length > 0 && !read.StartsWith("//")) rows.Add(read);
        }
        Finish();
        return strips;

        void Finish()
        {
            if (heading != "" && Draw(heading, rows, kind, $"{file}, line {headingLine}") is { } strip) strips.Add(strip);
            rows.Clear();
        }
    }

    private static Strip? Draw(string heading, List<string> rows, RoadObjectPattern.ePattern kind, string where)
    {
        int space = heading.LastIndexOf(' ');
        if (space < 0 || !int.TryParse(heading[space..], out int level) || rows.Count == 0)
        {
            Debug.LogError($"{where}: '{heading}' needs a level behind its name and rows below it");
            return null;
        }
        var things = new List<(Thing, float, float)>();
        for (int row = rows.Count - 1; row >= 0; row--)
        {
            if (rows[row].Length != rows[0].Length) Debug.LogError($"{where}: row {row + 1} of '{heading}' is not as long as the first");
            for (int column = 0; column < rows[row].Length; column++)
            {
                char letter = rows[row][column];
                if (Thing.Of(letter) is { } thing)
                    things.Add((thing, column - (rows[row].Length - 1) / 2f, (rows.Count - row - 0.5f) * RowLength));
                else if (letter != '.')
                    Debug.LogError($"{where}: '{letter}' in row {row + 1}, column {column + 1} of '{heading}' stands for nothing");
            }
        }
        return new Strip { Name = heading[..space], Level = level, Kind = kind, Length = rows.Count * RowLength, Things = things };
    }
}
