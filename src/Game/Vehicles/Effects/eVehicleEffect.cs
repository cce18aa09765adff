namespace Sorvik.Game;

/// <summary>The effects that other classes can play on a vehicle.</summary>
public enum eVehicleEffect
{
    Hit = 0,
    MetalHit = 1,
    MAX_EFFECT = 100,
    Nitro = 101,
    Shift = 102,
}
