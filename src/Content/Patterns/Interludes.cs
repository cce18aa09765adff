using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>
/// Lets something happen wherever a wave leaves the road empty for more than a second. None of it stands in the way of a car on its line.
/// </summary>
internal static class Interludes
{
    /// <summary>The longest empty piece of road, and what an interlude needs of it.</summary>
    private const float LongestGap = 85, Room = 26;

    /// <summary>The free road that a wreck needs behind it, so that one can still change to any lane before the next blockade.</summary>
    private const float AfterWreck = 110;

    private const float Verge = 7.7f;

    public static void Add(RoadObjectPattern pattern, SetPlan plan)
    {
        // A generator of its own leaves the rest of the road as it is.
        var random = new Rng(pattern.name.Aggregate(5L, static (seed, letter) => seed * 31 + letter));
        var elements = new List<RoadObjectPatternElement>();
        float before = 0;
        foreach (var element in pattern.elements.Append(new RoadObjectPatternElement { position = new Vector3(0, 0, pattern.length) }))
        {
            // What comes seldom does not fill a gap.
            if (element.group >= 0 && pattern.GroupProbabilities[element.group] < 60 || element.probability < 100) continue;
            if (element.type == powerup_in_pattern) continue;
            float gap = element.position.Z - before;
            if (gap > LongestGap)
            {
                int count = (int)(gap / LongestGap);
                for (int i = 0; i < count; i++) Play(before + gap * (i + 0.5f) / count - Room / 2, gap * (count - i - 0.5f) / count);
            }
            before = element.position.Z;
        }
        pattern.elements = [.. pattern.elements.Concat(elements).OrderBy(static element => element.position.Z)];

        // left: the empty road behind the interlude's middle.
        void Play(float z, float left)
        {
            float side = random.Chance(0.5f) ? 1 : -1;
            switch (random.Range(0, left > AfterWreck && plan.Blockers.Contains('c') ? 4 : 3))
            {
                case 0:
                    // Somebody runs across, and somebody else would rather not.
                    Put(zombie_normal, side * Verge, z + 16, crosses: true);
                    Put(zombie_normal, side * (Verge + 0.7f), z + 19);
                    break;
                case 1:
                    for (int i = 0; i < 3; i++)
                        Put(zombie_normal, side * (2.5f + 2 * i + random.Range(-0.5f, 0.5f)), z + 8 * i + random.Range(0f, 4f));
                    break;
                case 2:
                    // Supplies, if any are due, with somebody who has found them first.
                    Put(powerup_in_pattern, side * 6.8f, z + 14);
                    Put(zombie_normal, side * 5.4f, z + 18);
                    Put(zombie_normal, side * 7.8f, z + 20);
                    break;
                case 3:
                    Put(roadblock_car, side * Verge, z + 12, Angles.ToRotation(0, side * 14, 0));
                    Put(zombie_normal, side * (Verge - 0.4f), z + 16.5f);
                    Put(zombie_normal, side * (Verge - 2.2f), z + 13.5f);
                    break;
            }
        }

        void Put(RoadObject.eRoadObjectType type, float x, float z, Quaternion? turn = null, bool crosses = false) =>
            elements.Add(new RoadObjectPatternElement
            {
                type = type,
                position = new Vector3(x, 0, z),
                rotation = turn ?? Quaternion.Identity,
                isFixedRotation = turn != null,
                crosses = crosses,
            });
    }
}
