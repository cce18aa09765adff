/*
 * Lookup of values per vehicle type. GetVehicleDatas gives null for each type, so callers use
 * their defaults, such as the 100 for fuel and armor in Vehicle.Init.
 */
namespace Sorvik.Game;

public class VehicleDatas
{
    public eTier tier;
    public List<float>? evolveRequirement;

    public static VehicleDatas? GetVehicleDatas(eVehicle vType) => null;

    public List<float>? GetFuelUpgradeValues(int evolveLevel) => null;
    public List<float>? GetArmorUpgradeValues(int evolveLevel) => null;
}
