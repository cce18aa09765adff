/*
 * Converts JSON text into RoadObjectPattern objects in a single pass. LoadPatterns walks the
 * "data" array and hands each entry to ReadPattern, which translates its elements through the
 * types table and ReadVector. The first entry that fails ends the import, so a caller gets either
 * the whole list or an exception.
 */
using System.Numerics;
using System.Text.Json;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>Imports patterns from the JSON of a road editor. An authoring tool: the game does not call it.</summary>
public static class ImportPatterns
{
    /// <summary>
    /// Keys are case-sensitive. Two of them share zombie_striker, so the mapping can't be reversed.
    /// </summary>
    private static readonly Dictionary<string, RoadObject.eRoadObjectType> types = new()
    {
        ["barrel"] = barrel,
        ["barrier"] = roadblock_brick,
        ["pu_ammo"] = powerup_ammo,
        ["pu_coin"] = powerup_coin,
        ["pu_fuel"] = powerup_fuel,
        ["pu_nitro"] = powerup_nitro,
        ["pu_armor"] = powerup_repairkit,
        ["bigcar"] = roadblock_bigcar,
        ["car"] = roadblock_car,
        ["explodingcar"] = roadblock_explodingcar,
        ["zombie"] = zombie_normal,
        ["zombie_jumper"] = zombie_striker,
        ["zombie_striker"] = zombie_striker,
    };

    /// <summary>A missing key is an error that names the pattern.</summary>
    public static List<RoadObjectPattern> LoadPatterns(string text)
    {
        var patterns = new List<RoadObjectPattern>();
        using var document = JsonDocument.Parse(text);
        foreach (var entry in document.RootElement.GetProperty("data").EnumerateArray())
        {
            // Each entry read adds one pattern, so the count is the entry's index: the third is
            // pattern_2.
            string name = "pattern_" + patterns.Count;
            try
            {
                patterns.Add(ReadPattern(entry, name));
            }
            catch (Exception error) when (error is KeyNotFoundException or InvalidOperationException or FormatException)
            {
                // GetProperty throws KeyNotFoundException for a missing key; the getters throw
                // InvalidOperationException for a value of the wrong JSON kind.
                throw new FormatException($"{name} can't be read: {error.Message}", error);
            }
        }
        return patterns;
    }

    private static RoadObjectPattern ReadPattern(JsonElement entry, string name)
    {
        // The value is unused, but the key is required.
        entry.GetProperty("difficulty").GetInt32();
        var elements = new List<RoadObjectPatternElement>();
        foreach (var element in entry.GetProperty("elements").EnumerateArray())
        {
            // A null or empty type skips the element before its other keys are read, but a missing
            // type key throws.
            string type = element.GetProperty("type").GetString() ?? "";
            if (type == "") continue;
            // A type outside the table becomes a barrel, not an error. A chance of 0.25 becomes a
            // probability of 25.
            elements.Add(new RoadObjectPatternElement
            {
                type = types.GetValueOrDefault(type, barrel),
                probability = element.GetProperty("chance").GetSingle() * 100,
                position = ReadVector(element, "px", "py", "pz"),
                rotation = Angles.ToRotation(ReadVector(element, "rx", "ry", "rz")),
            });
        }
        // The length may be written as a number or as a text.
        var length = entry.GetProperty("length");
        // Elements end up in ascending Z; those with equal Z keep their JSON order, because
        // OrderBy is stable.
        return new RoadObjectPattern
        {
            name = name,
            length = float.Parse(length.ValueKind == JsonValueKind.String ? length.GetString()! : length.GetRawText()),
            elements = [.. elements.OrderBy(element => element.position.Z)],
        };
    }

    private static Vector3 ReadVector(JsonElement element, string x, string y, string z) =>
        new(element.GetProperty(x).GetSingle(), element.GetProperty(y).GetSingle(), element.GetProperty(z).GetSingle());
}
