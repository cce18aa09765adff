using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Tracks which stretch's fog is current. It draws nothing. A component of the road's object.</summary>
public sealed class RoadEffect : Component
{
    /// <summary>A change begins within so many metres of the joint.</summary>
    private const float ChangeLength = 100;

    internal float lastRFogMin = -1, lastRFogMax = -1;
    internal Color lastRColor = Color.White;
    internal float distance;

    /// <param name="road">The stretch whose fog should apply.</param>
    /// <param name="rDist">How far the vehicle is into the oldest stretch.</param>
    /// <param name="rRoadDist">Where on that stretch the change may begin.</param>
    /// <param name="d">How far the vehicle has come; 0 while the run is set up.</param>
    /// <param name="dDiff">Metres that are left for the change.</param>
    public void UpdateRoadEffects(Road? road, float rDist, float rRoadDist, float d, float dDiff)
    {
        distance = d;
        if (road == null) return;
        bool isNear = rDist > 0 && rDist >= rRoadDist && rDist <= rRoadDist + ChangeLength;
        bool instant = d == 0;
        if (!instant && !(isNear && Differs(road))) return;
        ChangeFog(road, lastRColor, lastRFogMin, lastRFogMax, instant ? 0 : dDiff, instant);
        (lastRColor, lastRFogMin, lastRFogMax) = (road.fogColor, road.GetFogMin(), road.GetFogMax());
    }

    /// <summary>Only logs the change: the visible fog comes from the weather and from <see cref="RoadLight"/>.</summary>
    public static void ChangeFog(Road from, Color lastC, float lastFogMin, float lastFogMax, float dDiff, bool instant) =>
        Debug.Log("change fog");

    private bool Differs(Road road) => road.fogColor != lastRColor || road.GetFogMin() != lastRFogMin || road.GetFogMax() != lastRFogMax;

    public void Forget() => (lastRFogMin, lastRFogMax, lastRColor, distance) = (-1, -1, Color.White, 0);
}
