using Sorvik.Engine;

namespace Sorvik.Game;

public class VehicleSound : Component
{
    public void MuteMusicFull() { }
}
