using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Raises the detail level of a stretch's scenery. Each quality level adds one of these to the road.</summary>
public sealed class RoadDetail : Component
{
    /// <summary>Level 1 belongs to every quality, level 4 only to the highest.</summary>
    public int Level { get; init; }

    protected override void OnCreated()
    {
        if (Node.GetAbove<RoadScenery>() is { } scenery) scenery.DetailLevels = Math.Max(scenery.DetailLevels, Level);
    }
}
