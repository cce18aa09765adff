namespace Sorvik.Game;

public class RoadObject_ZombieNormal : RoadObject
{
    public void RemoveHangingFromVehicle(bool forceRemove) { }
}
