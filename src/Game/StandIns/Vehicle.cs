using Sorvik.Engine;

namespace Sorvik.Game;

public class Vehicle : Component
{
    public eVehicle vType;
    public VehicleModel vehicleModel = null!;
    public List<Part> parts = [];
    public float cameraDistanceInGarage;

    public List<Part> GetAllPart() => parts;
    public List<Part> GetPartsByPlacement(ePartPlacement placement) => parts.FindAll(part => part.partPlacement == placement);
    public Part? GetPart(ePartType partType) => parts.Find(part => part.partType == partType);
    public void RefreshPartDatas() { }
}
