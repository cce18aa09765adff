using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A trigger across the road that sets the drivable width from here on.</summary>
public sealed class RoadWidthTrigger : Component, ITriggers
{
    public Road? road;
    public float roadLeft = -Road.eDefaultRoadWidth, roadRight = Road.eDefaultRoadWidth;

    /// <summary>The kind of pattern that fits from here on.</summary>
    public RoadObjectPattern.ePattern patternModifier;

    private string line = "";

    protected override void OnCreated() => line = $"{Node.Name}:{Node.Parent?.Name}";

    public void OnTriggerEnter(Collider own, Collider other)
    {
        Debug.Log(line);
        GameLogic.Instance?.vehicle?.vehiclePhysics.SetCurrentRoadWidth(roadLeft, roadRight);
        if (road.OrNull() is { } stretch) (stretch.roadLeft, stretch.roadRight) = (roadLeft, roadRight);
    }
}
