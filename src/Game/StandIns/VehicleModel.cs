/*
 * Holds a vehicle's save data, stock parts and best part, which other code fills in. IsStockPart
 * is false for each type until stockParts has entries, and bestPart is the answer for whichever
 * placement is asked.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class VehicleModel : Component
{
    public VehicleSaveData vehicleSaveData = new();
    public HashSet<ePartType> stockParts = [];
    public Part? bestPart;
    public LmUpdater? lmUpdater;

    public bool IsStockPart(ePartType partType) => stockParts.Contains(partType);
    public Part? GetAddedPart(ePartType type) => null;
    public void SetUpPart(Part part, bool flag) { }
    public Part? GetBestPartAtPlacement(ePartPlacement placement) => bestPart;
}
