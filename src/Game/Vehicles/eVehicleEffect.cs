namespace Sorvik.Game;

/// <summary>The flames that others ask a vehicle for.</summary>
public enum eVehicleEffect
{
    Nitro = 101,
    Shift = 102,
}
