/*
 * Cleans a loaded pattern in place. Mend refuses one without a positive length, drops elements
 * that can't be placed and writes the rest back in order of Z. Null elements are dropped without a
 * log line.
 */
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>Validates a pattern when its set is loaded. Each faulty element is logged and left out or repaired.</summary>
internal static class PatternCheck
{
    /// <summary>Returns false for a pattern that can't be used at all.</summary>
    public static bool Mend(RoadObjectPattern pattern, string set)
    {
        // Negated so that NaN is refused along with zero and negative lengths.
        if (!(pattern.length > 0))
        {
            Debug.LogError($"{set}, pattern '{pattern.name}': it has no length and is left out");
            return false;
        }
        var kept = new List<RoadObjectPatternElement>();
        for (int i = 0; i < pattern.elements.Length; i++)
        {
            var element = pattern.elements[i];
            if (element == null) continue;
            if (!IsKind(element.type)) Say(i, $"'{element.type}' is no kind of object, its place stays empty");
            else if (element.group >= pattern.GroupProbabilities.Count)
                Say(i, $"its group {element.group} has no chance, its place stays empty");
            else
            {
                // Compares with the last element kept, not the furthest: for Z of 10, 30, 20 and
                // 25 only 20 is reported.
                if (kept.Count > 0 && element.position.Z < kept[^1].position.Z)
                    Say(i, "it lies before the one in front of it in the list, and is sorted in");
                kept.Add(element);
            }
        }
        // OrderBy is stable, so elements with equal Z keep their listed order.
        pattern.elements = [.. kept.OrderBy(static element => element.position.Z)];
        return true;

        void Say(int element, string what) => Debug.LogError($"{set}, pattern '{pattern.name}', element {element}: {what}");
    }

    /// <summary>
    /// The MIN and MAX markers are defined enum values too, so IsDefined alone would let them
    /// through.
    /// </summary>
    private static bool IsKind(RoadObject.eRoadObjectType type) =>
        Enum.IsDefined(type) && type is not (Unknown or MIN_ZOMBIE or MAX_ZOMBIE or
            MIN_ROADBLOCK or MAX_ROADBLOCK or MIN_EXPLOSIVE or MAX_EXPLOSIVE or MIN_POWERUP or MAX_POWERUP or MIN_SPECIAL or MAX_SPECIAL or
            MIN_MISSION or MAX_MISSION or MIN_MISC or MAX_MISC);
}
