namespace Sorvik.Game;

// The weapons on the roof. Each keeps firing by itself once its trigger is pulled.
public sealed partial class Vehicle
{
    public bool HasWeapon => addedParts.Exists(static part => part.IsWeapon());

    /// <summary>Equips every installed weapon with the profile's upgrades and ammunition.</summary>
    public void InitWeapons()
    {
        equipedWeapons = [];
        foreach (var part in addedParts)
            if (part.IsWeapon()) Equip(part, User.GetWeaponSaveData(part.partType));
    }

    public void RefreshWeaponDatas() => InitWeapons();

    private void Equip(Part part, WeaponSaveData record)
    {
        if (part.Node.GetBelow<Weapon>() is not { } weapon) return;
        weapon.saveData = record;
        weapon.magazines = User.GetAmmo(part.partType);
        weapon.Init();
        equipedWeapons.Add(weapon);
    }

    /// <summary>Installs the turret rifle and removes every other part.</summary>
    public void InitTurretMode(WeaponSaveData wsd)
    {
        if (CGame.Instance?.storage?.GetWeapon(wsd.partType) is { } rifle) vehicleModel.SetUpPart(rifle, animate: false);
        equipedWeapons.Clear();
        if (addedParts.Find(static part => part.IsWeapon()) is { } fitted) Equip(fitted, wsd);
        addedParts.RemoveAll(static part => !part.IsWeapon());
        // addedParts has a single entry for all four wheels, so the objects to destroy are found on the model.
        foreach (var part in vehicleModel.Node.AllBelow<Part>())
            if (!part.IsWeapon()) part.Node.Destroy();
    }

    /// <summary>Missions count a magazine that is really fired, not each press.</summary>
    public void FireWeapons()
    {
        bool isFired = false;
        foreach (var weapon in equipedWeapons) isFired |= weapon.PullTrigger();
        if (!isFired) return;
        MissionSystem.OnEvent(Mission.eType.DontUseWeapon, -1, isAddition: true, checkDistanceReach: false);
        if (Mode != GameMode.eLevelMode.turret) MissionSystem.OnEvent(Mission.eType.UseWeapon, 1);
    }

    public void StopWeapons()
    {
        foreach (var weapon in equipedWeapons) weapon.ReleaseTrigger();
    }

    public void ReloadWeapons()
    {
        foreach (var weapon in equipedWeapons)
            if (weapon.cooldown <= 0) weapon.ResetCooldown();
    }

    public Weapon? GetEquipedWeapon() => equipedWeapons.Count > 0 ? equipedWeapons[0] : null;

    public bool IsWeaponEnabledToShoot() => GetEquipedWeapon() is { cooldown: 0 };
}
