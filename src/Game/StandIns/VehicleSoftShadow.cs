/*
 * Accepts the ground height, distance and angle for a vehicle's shadow, without any effect.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class VehicleSoftShadow : Component
{
    public void Set(float groundY, float distFromGround, float groundAngleX, bool resetAll) { }
}
