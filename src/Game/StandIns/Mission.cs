/*
 * Compares the distance in MissionSystem.ingameParams with a mission's range; a maxDistance of 0
 * means no range, and the mission then counts as started and ended at once.
 */
namespace Sorvik.Game;

public partial class Mission
{
    public eType type;
    public float paramReach;
    public int minDistance;
    public int maxDistance;

    /// <summary>
    /// With a range of 500 to 1000 and a distance of 700 this is true, while IsEnded is still
    /// false.
    /// </summary>
    public bool IsStarted() => maxDistance == 0 || MissionSystem.ingameParams.distance >= minDistance;
    public bool IsEnded() => maxDistance == 0 || MissionSystem.ingameParams.distance >= maxDistance;
}
