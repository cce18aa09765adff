using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The roads of all that can be played: free of mistakes, passable at every metre, and with what their missions ask for.</summary>
public sealed class PatternTests : GameFixture
{
    /// <summary>
    /// Half a car and some care, and metres to the side for each metre ahead: less than the slowest car steers at full speed.
    /// </summary>
    private const float HalfCar = 1.25f, HalfLength = 2.2f, Steering = 0.11f, Cell = 0.1f;

    [Fact]
    public void Every_entry_finds_its_patterns_and_each_of_them_can_be_passed_wherever_one_comes_from()
    {
        var sets = MissionSystem.MissionLevels.Select(PatternSets.Load).ToList();
        Assert.Equal(100 + 18 + 5 + 5, sets.Count(static set => set.Count > 0));
        Assert.Empty(Errors);
        var patterns = sets.SelectMany(static set => set).Where(static pattern => pattern.spline == null);
        Assert.Empty(patterns.DistinctBy(static pattern => pattern.name).Where(static pattern => Trapped(pattern).Any())
            .Select(static pattern => $"{pattern.name}: no way for those who come from {Trapped(pattern).Min():0.0} to {Trapped(pattern).Max():0.0}"));
    }

    /// <summary>The places across the road from which one can't avoid a crash, walked back from the end of the pattern.</summary>
    private static IEnumerable<float> Trapped(RoadObjectPattern pattern)
    {
        float edge = pattern.patternType == RoadObjectPattern.ePattern.Alley ? 4.4f : 7.9f;
        int cells = (int)(2 * edge / Cell) + 1;
        bool[] free = [.. Enumerable.Repeat(true, cells)];
        var obstacles = pattern.elements.Select(static element => (Thing: Thing.Of(element), element.position)).Where(static at => at.Thing.IsObstacle).ToList();
        float reach = 0;
        for (float z = pattern.length; z >= 0; z--)
        {
            // A metre to the side takes nine metres ahead: collected until it makes a cell.
            for (reach += Steering; reach >= Cell; reach -= Cell)
                free = [.. free.Select((now, i) => now || i > 0 && free[i - 1] || i + 1 < cells && free[i + 1])];
            foreach (var (thing, place) in obstacles)
            {
                if (MathF.Abs(place.Z - z) > thing.Length / 2 + HalfLength) continue;
                for (int i = 0; i < cells; i++) free[i] &= MathF.Abs(i * Cell - edge - place.X) > thing.Width / 2 + HalfCar;
            }
        }
        return Enumerable.Range(0, cells).Where(i => !free[i]).Select(i => i * Cell - edge);
    }
}
