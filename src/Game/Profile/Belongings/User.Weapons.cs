namespace Sorvik.Game;

// The player's weapons.
public static partial class User
{
    public static bool HasWeapon(ePartType partType) => _weapons.ContainsKey(partType);

    /// <summary>The live record of an owned weapon; for any other weapon, a new stock record that is not stored.</summary>
    public static WeaponSaveData GetWeaponSaveData(ePartType pType) => _weapons.GetValueOrDefault(pType) ?? WeaponSaveData.GetStock(pType);

    public static void SetWeaponSaveData(WeaponSaveData wsd)
    {
        if (HasWeapon(wsd.partType)) (_weapons[wsd.partType], needToSaveUserData) = (wsd, true);
    }

    public static OrderedDictionary<ePartType, WeaponSaveData> GetAllWeaponSaveDatas() => _weapons;

    /// <summary>The owned weapon of a family that was added first.</summary>
    public static WeaponSaveData? GetWeaponSaveDataByCollection(eWeaponCollection collection)
    {
        foreach (var (weapon, wsd) in _weapons)
            if (WeaponDatas.GetDatas(weapon)?.collection == collection) return wsd;
        return null;
    }

    public static void AddWeapon(ePartType partType) => AddWeapon(partType, WeaponSaveData.GetStock(partType));

    /// <summary>An owned weapon keeps its record.</summary>
    public static void AddWeapon(ePartType partType, WeaponSaveData wsd) => needToSaveUserData |= _weapons.TryAdd(partType, wsd);

    public static bool BuyWeapon(ePartType partType, WeaponSaveData wsd)
    {
        if (HasWeapon(partType)) return false;
        AddWeapon(partType, wsd);
        Showroom.Choose(partType);
        OnParamChanged();
        GUI_2D.Instance?.guiTopBar?.RefreshBadges();
        GUI_2D.Instance?.Get<GUI_Weapons>()?.RefreshScrollList();
        return true;
    }

    public static void RemoveWeapon(ePartType partType) => _weapons.Remove(partType);

    /// <summary>Called after a weapon table is loaded: lowers upgrade levels that the table no longer has.</summary>
    public static void CheckWeaponSaveDatas()
    {
        foreach (var (weapon, wsd) in _weapons)
        {
            if (WeaponDatas.GetDatas(weapon) is not { } datas) continue;
            wsd.cooldownLevel = CapLevel(wsd.cooldownLevel, datas.GetCooldownUpgradeValues(wsd.evolveLevel)?.Count);
            wsd.damageLevel = CapLevel(wsd.damageLevel, datas.GetDamageUpgradeValues(wsd.evolveLevel)?.Count);
        }
    }

    internal static bool MayBeChosen(ePartType weapon) => HasWeapon(weapon) && weapon != ePartType.weapon_rifle_turret;

    /// <summary>If the selected weapon is not owned, selects the last owned choice, else the basic rifle, else no weapon.</summary>
    public static void CheckWeapon()
    {
        if (MayBeChosen(SelectedWeapon)) return;
        SelectedWeapon = MayBeChosen(_lastValideWeapon) ? _lastValideWeapon
            : HasWeapon(ePartType.weapon_rifle) ? ePartType.weapon_rifle
            : ePartType.none;
    }

    /// <summary>Mounts the chosen weapon on the present vehicle.</summary>
    public static void CheckWeaponAndChange()
    {
        CheckWeapon();
        CGame.Instance?.SetupWeapon(SelectedWeapon);
    }

    /// <summary>Grants the turret rifle once its stage is completed; it can't be bought.</summary>
    public static void CheckTurretWeapon()
    {
        if (!HasWeapon(ePartType.weapon_rifle_turret) && WeaponDatas.GetDatas(ePartType.weapon_rifle_turret) is { } datas &&
            IsLevelCompleted(datas.requiredTier, datas.requiredLevelId))
            AddWeapon(ePartType.weapon_rifle_turret);
    }
}
