/*
 * Describes vehicles to the back office by list positions instead of part types.
 * AddVehicleSaveDataToBulk sorts and filters the vehicle's part lists, turns its fitted and owned
 * parts into labelled positions, and stores the result as text in vsdBulk. Send_VehicleSaveData
 * then posts one request per stored vehicle, so vehicles have to be added before it is called.
 */
using static Sorvik.Game.ePartPlacement;

namespace Sorvik.Game;

// The player's vehicles as the back office shows them: each part by its place in the garage's list.
public sealed partial class AdminTool
{
    public sealed record VHCData(string vehicleID, string armorLevel, string fuelLevel, string partList, string ownedPartList);

    private const string LineBreak = "</br>";

    private static readonly (ePartPlacement Placement, string Label)[] fittedLabels =
    [
        (BackBumper, "Backbumper: "), (FrontBumper, "Frontbumper: "), (Paint, "Paint: "), (Roof, "Roof: "), (Side, "Side: "),
        (Wheel, "Wheel: "), (Window, "Window: "),
    ];

    /// <summary>The back office has no column for owned windows.</summary>
    private static readonly (ePartPlacement Placement, string Label)[] ownedLabels =
    [
        (BackBumper, "Backbumpers: "), (FrontBumper, "Frontbumpers: "), (Roof, "Roofs: "), (Side, "Sides: "), (Wheel, "Wheels: "),
        (Paint, "Paints: "),
    ];

    /// <summary>
    /// Holds one record per vehicle type: adding a vehicle again replaces its earlier record.
    /// Sending doesn't empty it.
    /// </summary>
    private readonly OrderedDictionary<eVehicle, VHCData> vsdBulk = [];

    /// <summary>Leaves the vehicle's own part lists sorted, and without the parts that are not available.</summary>
    public void AddVehicleSaveDataToBulk(Vehicle vehicle)
    {
        if (!User.HasVehicle(vehicle.vType)) return;
        var owned = User.GetVehicleSaveData(vehicle.vType);
        // Must come before the positions are read below, since sorting and removing both shift
        // them. SortPartList returns the list it was given, so RemoveAll works on that same list.
        foreach (var (placement, _) in fittedLabels)
            SortPartList(vehicle.GetPartsByPlacement(placement), vehicle).RemoveAll(part => !part.IsAvailable);

        vsdBulk[vehicle.vType] = new VHCData(((int)vehicle.vType).ToString(), owned.armorLevel.ToString(), owned.fuelLevel.ToString(),
            string.Concat(owned.partList.Select(Fitted)),
            string.Join(LineBreak, ownedLabels.Select(group => group.Label + string.Concat(
                owned.ownedPartList.Select(type => IndexOf(type, group.Placement)).Where(index => index >= 0)
                    .Select(index => $"{index},")))));

        // Gives -1 for a part that is not in the placement's list, either because it belongs
        // elsewhere or was removed as unavailable.
        int IndexOf(ePartType type, ePartPlacement placement) =>
            vehicle.GetPartsByPlacement(placement).FindIndex(part => part.partType == type);

        string Fitted(ePartType type)
        {
            // A part third in the roof list gives "Roof: 2" and a line break. One found in no list
            // has a null label and gives just "0" and the break.
            var (placement, label) = fittedLabels.LastOrDefault(list => IndexOf(type, list.Placement) >= 0);
            return $"{label}{(label == null ? 0 : IndexOf(type, placement))}{LineBreak}";
        }
    }

    /// <summary>Stock parts first, then by their first bonus, or by their price where one has no bonus.</summary>
    public List<Part> SortPartList(List<Part> parts, Vehicle vehicle)
    {
        // Two stock parts count as equal. Bonuses decide only if both parts have one; otherwise
        // the tiers are compared.
        parts.Sort((a, b) => (IsStock(a), IsStock(b)) switch
        {
            (true, var both) => both ? 0 : -1,
            (false, true) => 1,
            _ when a.parameters.extras is [var first, ..] && b.parameters.extras is [var second, ..] => first.value.CompareTo(second.value),
            _ => a.tier.CompareTo(b.tier),
        });
        return parts;

        bool IsStock(Part part) => vehicle.vehicleModel.IsStockPart(part.partType);
    }

    public void Send_VehicleSaveData()
    {
        foreach (var vehicle in vsdBulk.Values)
        {
            Begin(eCommand.vehicleSaveData);
            AddParams("vehicleID", vehicle.vehicleID);
            AddParams("armorLevel", vehicle.armorLevel);
            AddParams("fuelLevel", vehicle.fuelLevel);
            AddParams("partList", vehicle.partList);
            AddParams("ownedPartList", vehicle.ownedPartList);
            Post();
        }
    }
}
