namespace Sorvik.Game;

/// <summary>The sparks and flames that others ask a vehicle for.</summary>
public enum eVehicleEffect
{
    Hit = 0,
    MetalHit = 1,
    MAX_EFFECT = 100,
    Nitro = 101,
    Shift = 102,
}
