using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Stands behind the start of the road, where none was placed: the first stretch once more. Cameras look back at it before a run.
/// </summary>
public sealed class RoadBackdrop : Component
{
    protected override void OnEnabled()
    {
        if (Node.Get<RoadScenery>() is { } scenery) scenery.Model = World.Current.Find<RoadGenerator>()?.GetActualRoad()?.scenery?.Model;
    }
}
