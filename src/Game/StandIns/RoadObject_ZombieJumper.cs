/*
 * Behaves just as RoadObject_ZombieNormal; the type of its own tells the two apart.
 */
namespace Sorvik.Game;

public class RoadObject_ZombieJumper : RoadObject_ZombieNormal
{
}
