using Sorvik.Engine;

namespace Sorvik.Game;

public class VehicleEffects : Component
{
    public bool DontClearWheelSmokes;
    public Node? carFireParent;
    public VehicleSoftShadow? softShadow;

    public void Stop(eVehicleEffect effect) { }
    public void StopCrusherHitParticle() { }
    public void SetEngineSmoke(bool on) { }
}
