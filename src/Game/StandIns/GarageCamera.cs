using Sorvik.Engine;

namespace Sorvik.Game;

public class GarageCamera : Component
{
    public float target_CamDistance;
}
