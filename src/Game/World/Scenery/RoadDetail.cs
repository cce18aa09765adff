using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A layer of small things on a stretch of road. Its template comes with a quality level; it shows what the stretch's picture holds ready.
/// </summary>
public sealed class RoadDetail : Component
{
    /// <summary>1 is there from the lowest quality on, 4 only with the highest.</summary>
    public int Level { get; init; }

    protected override void OnCreated()
    {
        if (Node.GetAbove<RoadScenery>() is { } scenery) scenery.DetailLevels = Math.Max(scenery.DetailLevels, Level);
    }
}
