/*
 * GetVehicle gives null for each type, so callers need a path without a vehicle.
 */
namespace Sorvik.Game;

public class Storage : Sorvik.Engine.Component
{
    public Vehicle? GetVehicle(eVehicle vType) => null;
}
