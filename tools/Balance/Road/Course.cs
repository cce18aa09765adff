using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>A road filled from a stage's patterns, as a run fills it.</summary>
internal sealed class Course
{
    /// <summary>An object on the road. Those that are no obstacle are picked up or run over.</summary>
    public readonly record struct Spot(Thing Thing, Vector2 Place);

    public readonly List<Spot> Spots = [];
    public readonly float Length;

    public Course(string path, float length, Rng random)
    {
        Length = length;
        var patterns = PatternBook.Open(path)!;
        bool isAlley = patterns[0].patternType == RoadObjectPattern.ePattern.Alley;
        for (float z = isAlley ? PatternComposer.StartLength : 0; z < length;)
        {
            var pattern = random.Pick(patterns.FindAll(pattern => pattern.minDistance <= z && z <= pattern.maxDistance));
            var appear = pattern.GroupProbabilities.ConvertAll(chance => random.Value * 100 <= chance);
            foreach (var element in pattern.elements)
                if (element.group >= 0 ? appear[element.group] : random.Value * 100 <= element.probability)
                    Spots.Add(new Spot(Thing.Of(element), new Vector2(element.position.X, z + element.position.Z)));
            z += pattern.length;
        }
    }

    public float PerKilometre(Func<Thing, bool> counts) =>
        1000 * Spots.Count(spot => counts(spot.Thing)) / (Length - PatternComposer.StartLength);
}
