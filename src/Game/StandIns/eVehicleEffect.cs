/*
 * Names the effects of a vehicle; Nitro has the value 0.
 */
namespace Sorvik.Game;

public enum eVehicleEffect
{
    Nitro,
}
