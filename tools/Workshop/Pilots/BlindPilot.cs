using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>A driver who ignores everything on the road, changes lanes at random every few seconds, and fires whenever he can.</summary>
public sealed class BlindPilot(long seed) : MissionPilot
{
    private readonly Rng random = new(seed);
    private double changesAt;
    private float share;

    protected override float BestLane(Vehicle car, List<RoadObject> things)
    {
        if (Clock.Time >= changesAt) (share, changesAt) = (random.Value, Clock.Time + random.Range(2f, 6f));
        var edges = car.vehiclePhysics.GetCurrentRoadWidth();
        return float.Lerp(edges.X + HalfCar, edges.Y - HalfCar, share);
    }

    protected override bool HasTarget(Vehicle car, List<RoadObject> things) => true;
}
