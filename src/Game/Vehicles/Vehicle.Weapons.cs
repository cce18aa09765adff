using Sorvik.Engine;

namespace Sorvik.Game;

// The weapons on the roof. Each fires by itself while its trigger is pulled.
public sealed partial class Vehicle
{
    public bool HasWeapon => addedParts.Exists(static part => part.IsWeapon());

    /// <summary>Takes up every fitted weapon, with the profile's upgrades and ammunition.</summary>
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

    /// <summary>A turret stage: its own rifle, and nothing else on the vehicle.</summary>
    public void InitTurretMode(WeaponSaveData wsd)
    {
        if (CGame.Instance?.storage?.GetWeapon(wsd.partType) is { } rifle) vehicleModel.SetUpPart(rifle, animate: false);
        equipedWeapons.Clear();
        if (addedParts.Find(static part => part.IsWeapon()) is { } fitted) Equip(fitted, wsd);
        addedParts.RemoveAll(static part => !part.IsWeapon());
        // One entry stood for all wheels: what is taken off is looked for on the model.
        foreach (var part in vehicleModel.Node.AllBelow<Part>())
            if (!part.IsWeapon()) part.Node.Destroy();
    }

    public void FireWeapons()
    {
        // Also with an empty gun: such a mission must not stop a player who can't pay for ammunition.
        if (GameLogic.Instance?.gameMode is { LevelMode: not GameMode.eLevelMode.turret })
            MissionSystem.OnEvent(Mission.eType.UseWeapon, 1);
        foreach (var weapon in equipedWeapons) weapon.PullTrigger();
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
