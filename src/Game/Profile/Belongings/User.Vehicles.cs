namespace Sorvik.Game;

// The player's vehicles and the parts bought for them.
public static partial class User
{
    public static bool HasVehicle(eVehicle vehicleId) => _vehicles.ContainsKey(vehicleId);

    /// <summary>The live record of an owned vehicle; for any other vehicle, a new stock record that is not stored.</summary>
    public static VehicleSaveData GetVehicleSaveData(eVehicle vType) => _vehicles.GetValueOrDefault(vType) ?? VehicleSaveData.Stock;

    public static void SetVehicleSaveData(eVehicle vType, VehicleSaveData vsd)
    {
        if (HasVehicle(vType)) (_vehicles[vType], needToSaveUserData) = (vsd, true);
    }

    public static OrderedDictionary<eVehicle, VehicleSaveData> GetAllVehicleSaveDatas() => _vehicles;

    public static void AddVehicle(eVehicle vehicleId) => AddVehicle(vehicleId, VehicleSaveData.Stock);

    /// <summary>An owned vehicle keeps its record.</summary>
    public static void AddVehicle(eVehicle vehicleId, VehicleSaveData vsd) => needToSaveUserData |= _vehicles.TryAdd(vehicleId, vsd);

    public static bool BuyVehicle(eVehicle vehicleId, VehicleSaveData vsd)
    {
        if (HasVehicle(vehicleId)) return false;
        AddVehicle(vehicleId, vsd);
        if (VehicleDatas.GetVehicleDatas(vehicleId) is { } datas) LastValidSelectedVehicle[datas.tier] = vehicleId;
        Showroom.Choose(vehicleId);
        OnParamChanged();
        SpecialOfferManager.Instance.OnVehicleBought(vehicleId);
        return true;
    }

    public static void RemoveVehicle(eVehicle vehicleId) => _vehicles.Remove(vehicleId);

    /// <summary>Called after a vehicle table is loaded: lowers upgrade levels that the table no longer has.</summary>
    public static void CheckVehicleSaveDatas()
    {
        foreach (var (vehicle, vsd) in _vehicles)
        {
            if (VehicleDatas.GetVehicleDatas(vehicle) is not { } datas) continue;
            vsd.fuelLevel = CapLevel(vsd.fuelLevel, datas.GetFuelUpgradeValues(vsd.evolveLevel)?.Count);
            vsd.armorLevel = CapLevel(vsd.armorLevel, datas.GetArmorUpgradeValues(vsd.evolveLevel)?.Count);
        }
    }

    private static int CapLevel(int level, int? count) => count is null or 0 ? level : Math.Min(level, count.Value - 1);

    /// <summary>
    /// Selects a vehicle that the mode allows and the player owns, if he has one. One that he has chosen before comes first.
    /// </summary>
    public static void CheckVehicle(GameMode gm)
    {
        if (VehicleDatas.GetVehicleDatas(SelectedVehicle) == null || HasVehicle(SelectedVehicle) && gm.Admits(SelectedVehicle)) return;
        var last = gm.AvailableCarTier.Select(static tier => LastValidSelectedVehicle.GetValueOrDefault(tier, eVehicle.max));
        SelectedVehicle = last.Concat(VehicleDatas.GetAvailableCarsForTier(gm.AvailableCarTier))
            .FirstOrDefault(HasVehicle, eVehicle.musclecar);
    }

    /// <summary>Whether the player owns this part for this vehicle.</summary>
    public static bool HasPart(eVehicle vehicleId, ePartType partType, bool checkHasVehicle = true) =>
        (!checkHasVehicle || HasVehicle(vehicleId)) && GetVehicleSaveData(vehicleId).ownedPartList.Contains(partType);

    public static bool HasPart(eVehicle vehicleId, Part? part, bool checkHasVehicle = true) =>
        part != null && HasPart(vehicleId, part.partType, checkHasVehicle);

    public static bool AddPart(eVehicle vehicleId, ePartType partType)
    {
        if (partType == ePartType.none || !_vehicles.TryGetValue(vehicleId, out var vsd)) return false;
        if (vsd.ownedPartList.Contains(partType)) return false;
        vsd.ownedPartList.Add(partType);
        needToSaveUserData = true;
        Metascore.Instance.AddPoints(eMetascore.Buy_part, 1);
        return true;
    }

    /// <summary>
    /// Puts an owned part on its vehicle, in the place of the one that is there: in the profile, and on the scene's model if it is that
    /// vehicle.
    /// </summary>
    public static void FitPart(eVehicle vehicleId, ePartType partType)
    {
        if (!HasPart(vehicleId, partType) || CGame.Instance?.storage?.GetVehicle(vehicleId) is not { } template) return;
        if (template.GetPart(partType) is not { } part) return;
        var fitted = GetVehicleSaveData(vehicleId).partList;
        fitted.RemoveAll(other => template.GetPart(other)?.partPlacement == part.partPlacement);
        fitted.Add(partType);
        needToSaveUserData = true;
        // A lent vehicle of the same type keeps its own parts.
        if (CGame.Instance.GetVehicle() is { } shown && shown.vType == vehicleId && shown.GetPart(partType) is { } own &&
            shown.vehicleModel.VehicleSaveData == GetVehicleSaveData(vehicleId))
            shown.vehicleModel.SetUpPart(own, animate: false);
    }
}
