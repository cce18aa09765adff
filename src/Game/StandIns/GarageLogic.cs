/*
 * Registers itself as the garage's shared instance when created.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GarageLogic : Component
{
    private static GarageLogic? instance;
    public static GarageLogic? Instance => instance.OrNone();

    public Material? softShadow;

    protected override void OnCreated() => instance = this;

    public void Init() { }
    public void LoadVehicle(eVehicle vType) { }
    /// <summary>
    /// Stays null even after LoadVehicle, so callers must handle a garage without a vehicle.
    /// </summary>
    public Vehicle? GetVehicle() => null;
}
