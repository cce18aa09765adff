using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Repeats the first stretch behind the start of the road, for opening shots that look back.</summary>
public sealed class RoadBackdrop : Component
{
    protected override void OnEnabled()
    {
        if (Node.Get<RoadScenery>() is not { } scenery) return;
        var first = World.Current.Find<RoadGenerator>()?.GetActualRoad()?.scenery;
        (scenery.Model, scenery.Season) = (first?.Model, first?.Season ?? Season.Summer);
    }
}
