using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>Counts what stands on the road while a driver passes it, so that a play can print what a player meets.</summary>
internal sealed class RoadCensus
{
    /// <summary>So far ahead that everything still stands where it was placed.</summary>
    private const float Ahead = 200;

    private readonly Dictionary<RoadObject.eRoadObjectType, int> met = [];
    private GameLogic? run;
    private float seen;
    private double metres;

    /// <summary>Called once per frame.</summary>
    public void Step()
    {
        if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } car } now) return;
        float reach = car.Node.Position.Z + Ahead;
        if (run != now) (run, seen) = (now, reach);
        if (reach <= seen) return;
        foreach (var thing in now.roadObjectGenerator!.GetActiveRoadObjects())
            if (IsObstacle(thing.type) && thing.zPos > seen && thing.zPos <= reach)
                met[thing.type] = met.GetValueOrDefault(thing.type) + 1;
        metres += reach - seen;
        seen = reach;
    }

    private static bool IsObstacle(RoadObject.eRoadObjectType type) => type
        is > RoadObject.eRoadObjectType.MIN_ROADBLOCK and < RoadObject.eRoadObjectType.MAX_EXPLOSIVE
        or RoadObject.eRoadObjectType.crater or RoadObject.eRoadObjectType.ramp;

    public override string ToString() => $"on {metres / 1000:0} km stood "
        + string.Join(", ", met.OrderByDescending(static kind => kind.Value).Select(static kind => $"{kind.Value} {kind.Key}"));
}
