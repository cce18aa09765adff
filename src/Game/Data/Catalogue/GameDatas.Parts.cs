namespace Sorvik.Game;

// The catalogue of customisation parts. It comes from the balance table alone: before the first one there are no parts to buy.
public static partial class GameDatas
{
    public static List<PartDatas> partdatas = [];

    /// <summary>Reads the parts table. A row with a wrong cell count rejects the table and keeps the current parts.</summary>
    public static bool LoadPartDatas()
    {
        var parts = new List<PartDatas>();
        foreach (var row in new BalanceTable("parts", partsBalanceString).Rows())
        {
            if (!row.HasCells(12)) return false;
            var price = ItemRequirement.Read(row, 3, withCash: false, eItemID.token_vehicle_parts_bronze);
            price.Set(eItemID.coin, USE_CASH_FOR_VEHICLE_PARTS ? row.Int(2) : 0);
            price.Set(eItemID.gold, row.Int(3));
            parts.Add(new PartDatas
            {
                vehicleID = (eVehicle)row.Int(0),
                partType = (ePartType)row.Int(1),
                Requirement = price,
                vehicleLevelRequired = row.Int(7),
                timer = USE_TIMER_FOR_VEHICLE_PARTS ? row.Int(8) : 0,
                ability = (eVehicleAbilities)row.Int(9),
                abilityValue = row.Float(10),
                isAvailable = row.Int(11) == 1,
            });
        }
        partdatas = parts;
        return true;
    }

    public static PartDatas? GetPartData(eVehicle vhcId, ePartType partType) =>
        partdatas.Find(part => part.vehicleID == vhcId && part.partType == partType);
}
