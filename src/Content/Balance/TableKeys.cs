/*
 * Checks the built-in balance tables and the platform settings, and yields an error line for each
 * key that the game doesn't know. Faults hands the raw text of every table named in cells to
 * InTable, then the platform text to InSettings. InTable cuts a text into sections at '|', rows at
 * ';' and cells at '#', tests the cells listed for that section, and asks Stray about references
 * that need more than one cell's value. The methods are lazy, so nothing is read until a caller
 * enumerates the result; AssetList.Make does that after Boot.Start and ends with exit code 1 if a
 * line comes out.
 */
using System.Globalization;
using System.Reflection;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Finds keys that mean nothing to the game. A running game ignores them, since a newer server may send them; in our own files they are
/// mistakes, so the build refuses them.
/// </summary>
public static class TableKeys
{
    /// <summary>
    /// Must stay above the cells table: static fields are initialised in the order of the text, and
    /// cells binds its Contains delegates to these two sets. They are filled once, so data added
    /// later would count as unknown.
    /// </summary>
    private static readonly HashSet<int> vehicles = [.. VehicleDatas.datas.Select(static car => (int)car.vType)];
    private static readonly HashSet<int> weapons = [.. WeaponDatas.datas.Select(static weapon => (int)weapon.partType)];

    /// <summary>The cells of each table's sections that hold a key, and what knows them.</summary>
    private static readonly (string Table, int Section, int[] Cells, string Kind, Func<int, bool> IsKnown)[] cells =
    [
        ("general", 0, [0], "setting", GameDatas.HasGeneralKey),
        ("vehicle", 0, [0], "vehicle", vehicles.Contains),
        ("vehicle", 1, [0], "vehicle", vehicles.Contains),
        ("weapon", 0, [0], "weapon", weapons.Contains),
        ("weapon", 1, [0], "weapon", weapons.Contains),
        ("parts", 0, [0], "vehicle", vehicles.Contains),
        ("parts", 0, [1], "part", IsIn<ePartType>),
        ("parts", 0, [9], "bonus", IsIn<eVehicleAbilities>),
        ("level", 0, [0], "chapter", static chapter => chapter is >= (int)eTier.tier1 and <= (int)eTier.tier4),
        ("level", 0, [5, 11, 17], "mission", IsMissionOrNone),
        ("level", 0, [32], "item", IsIn<eItemID>),
        ("challange", 0, [0], "challenge", static number => IsEntry(eTier.gm_challenge, 10000 + number)),
        ("challange", 1, [0], "challenge", static number => IsEntry(eTier.gm_challenge, 10000 + number)),
        ("challange", 1, [1, 4, 7], "item", IsIn<eItemID>),
        ("endurance", 0, [0], "league road", static number => IsEntry(eTier.gm_endurance, 20000 + number)),
        ("endurance", 1, [0], "league road", static number => IsEntry(eTier.gm_endurance, 20000 + number)),
        ("endurance", 1, [3], "item", IsIn<eItemID>),
        ("turret", 0, [0], "turret ride", static number => IsEntry(eTier.gm_turret, 40000 + number)),
        ("turret", 0, [4, 6, 8], "mission", IsMissionOrNone),
        ("turret", 1, [0], "turret ride", static number => IsEntry(eTier.gm_turret, 40000 + number)),
        ("turret", 1, [1, 4, 7], "item", IsIn<eItemID>),
        ("quests", 0, [1], "kind of quest", IsIn<Quest.eType>),
        ("quests", 0, [3], "event", IsIn<Mission.eType>),
        ("quests", 0, [5], "item", IsIn<eItemID>),
        ("bounty", 0, [5], "item", IsIn<eItemID>),
        ("dailyreward", 0, [3], "item", IsIn<eItemID>),
        ("bundles", 1, [2], "item", IsIn<eItemID>),
        ("mysteryboxes", 0, [5], "kind of box", IsIn<DMysteryBox.eType>),
        ("mysteryboxes", 1, [2], "item", IsIn<eItemID>),
        ("pvp", 1, [7], "item", IsIn<eItemID>),
        ("pvp", 2, [2], "item", IsIn<eItemID>),
    ];

    /// <summary>
    /// The number is boxed as an int and unboxed as T, which works only for enums stored as int;
    /// another underlying type would throw InvalidCastException.
    /// </summary>
    private static bool IsIn<T>(int number) where T : struct, Enum => Enum.IsDefined((T)(object)number);

    /// <summary>
    /// Zero marks an empty mission place, so it passes whether or not the enum defines it.
    /// </summary>
    private static bool IsMissionOrNone(int type) => type == 0 || IsIn<Mission.eType>(type);

    /// <summary>
    /// Tables hold short numbers, while levels are looked up by an id with an offset for the mode:
    /// challenge 3 is sought as level 10003.
    /// </summary>
    private static bool IsEntry(eTier mode, int levelId) => MissionSystem.GetLevel(mode, levelId) != null;

    /// <summary>One line for each unknown key of the built-in files, in the form in which compilers report errors.</summary>
    public static IEnumerable<string> Faults(string sourceFolder)
    {
        // Used only to form the paths in the messages; the texts themselves come from Resources
        // and PlatformSettings.
        string folder = Path.Combine(sourceFolder, "Content");
        foreach (string table in cells.Select(static key => key.Table).Distinct())
        {
            // The raw file is read rather than BalanceTexts.Read, which drops empty lines and
            // would shift the reported line numbers.
            using var file = Resources.Open($"Balance/{table}")!;
            foreach (var (line, fault) in InTable(table, file.ReadToEnd()))
                yield return $"{Path.Combine(folder, "Balance", $"{table}.txt")}({line}): error: {fault}";
        }
        using var settings = PlatformSettings.Read();
        foreach (var (line, fault) in InSettings(settings.ReadToEnd()))
            yield return $"{Path.Combine(folder, "Platform", "platform.txt")}({line}): error: {fault}";
    }

    /// <summary>The unknown keys of a balance table's file. Lines count from 1.</summary>
    public static IEnumerable<(int Line, string Fault)> InTable(string table, string text)
    {
        // Notes go and lines stay, so that line breaks tell where a row begins.
        string[] sections = string.Join('\n', text.Split('\n').Select(static line => line.Split("//")[0])).Split('|');
        // First cells of the first section, kept as text, so a reference must match to the letter:
        // "07" doesn't find "7".
        HashSet<string> listed = [.. sections[0].Split(';').Select(static row => row.Trim().Split('#')[0])];
        int line = 1;
        for (int section = 0; section < sections.Length; section++)
            foreach (string row in sections[section].Split(';'))
            {
                // A row's text begins right after the previous ';' or '|', so line breaks before
                // its first cell belong to it. In "1#a;\n\n2#b" the second row starts with line at
                // 1 and skips two breaks, which gives 3.
                int start = line + row.AsSpan(0, row.Length - row.TrimStart().Length).Count('\n');
                line += row.AsSpan().Count('\n');
                string[] found = row.Trim().Split('#');
                // Passes over the empty piece after a last ';', and guarantees that Stray can read
                // row[1].
                if (found.Length < 2) continue;
                // A listed cell beyond the row's end is ignored, but one that is present must be a
                // whole number, so an empty cell is reported too.
                foreach (var (_, _, places, kind, isKnown) in cells.Where(key => key.Table == table && key.Section == section))
                    foreach (int cell in places.Where(place => place < found.Length))
                        if (!int.TryParse(found[cell], CultureInfo.InvariantCulture, out int key) || !isKnown(key))
                            yield return (start, $"there is no {kind} '{found[cell]}' (cell {cell + 1} of {row.Trim()})");
                // Comes after the cell checks and adds at most one more fault per row.
                if (Stray(table, section, found, listed) is { } stray) yield return (start, $"there is no {stray} (in {row.Trim()})");
            }
    }

    /// <summary>What a row names in vain: a row of its own table, or a kind of upgrade.</summary>
    private static string? Stray(string table, int section, string[] row, HashSet<string> listed) => (table, section) switch
    {
        ("bundles", 1) or ("mysteryboxes", 1) or ("pvp", > 0) when !listed.Contains(row[0]) => $"'{row[0]}' in the first section",
        ("quests", 0) when row is [_, _, not "0" and var before, ..] && !listed.Contains(before) => $"quest '{before}' to follow",
        ("vehicle", 1) when row[1] is not ['F' or 'A' or 'E', ..] => $"upgrade '{row[1]}'",
        ("weapon", 1) when row[1] is not ['D' or 'R' or 'E', ..] => $"upgrade '{row[1]}'",
        _ => null,
    };

    /// <summary>The names in the platform settings that no property of <see cref="PlatformData"/> reads.</summary>
    public static IEnumerable<(int Line, string Fault)> InSettings(string text) =>
        from line in text.Split('\n').Index()
        let name = line.Item.Split('=')[0].Trim()
        where name != "" && name[0] != '#' && typeof(PlatformData).GetProperty(name, BindingFlags.Public | BindingFlags.Static) == null
        select (line.Index + 1, $"there is no setting '{name}'");
}
