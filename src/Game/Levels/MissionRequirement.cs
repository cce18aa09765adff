using Sorvik.Engine;
using static Sorvik.Game.RequirementType;

namespace Sorvik.Game;

/// <summary>
/// Something that a stage recommends having before the start. Screens evaluate it with <see cref="GameMode.GetMissionRequirements"/>
/// whenever the equipment may have changed, and show what is missing.
/// </summary>
/// <param name="param">The required amount, or the id of the required vehicle or weapon.</param>
/// <param name="missionIDs">The indices of the missions that need it; null if the whole stage does.</param>
public sealed class MissionRequirement(RequirementType rType, float param, List<int>? missionIDs = null)
{
    public readonly RequirementType rType = rType;
    public readonly float param = param;
    public readonly List<int>? missionIDs = missionIDs;

    /// <summary>For ammo, the magazines that the open missions need, whatever the player has of them.</summary>
    public float param2 { get; private set; }

    /// <summary>True if the last evaluation included this requirement, because not all of its missions were finished.</summary>
    public bool hasRequirement { get; private set; }

    /// <summary>Set by an unmet evaluation: the text of what is missing, and the action that opens the screen to get it.</summary>
    public string txt_need { get; private set; } = "";
    public Action OnBtn { get; private set; } = () => { };

    public void Reset() => (param2, hasRequirement) = (0, false);

    /// <summary>Evaluates the requirement. Returns true if it is NOT met.</summary>
    public bool Set(GameMode gm)
    {
        hasRequirement = true;
        var weapon = WeaponDatas.GetDatas(Showroom.Weapon);
        var owned = User.GetWeaponSaveData(Showroom.Weapon);
        switch (rType)
        {
            case fuel: return IsBelow(VehicleValue(eVehicleParameters.fuel), OpenGarage);
            case armor: return IsBelow(VehicleValue(eVehicleParameters.armor), OpenGarage);
            // Without a weapon no amount is shown.
            case damage or cooldown when weapon == null: return Lacks("", OpenWeapons);
            case damage: return IsBelow(weapon!.GetDamageUpgradeValue(owned.evolveLevel, owned.damageLevel), OpenWeapons);
            case cooldown: return IsBelow(weapon!.GetCooldownUpgradeValue(owned.evolveLevel, owned.cooldownLevel), OpenWeapons);
            case ammo when weapon != null:
                param2 = AmmoNeeded(gm);
                int missing = (int)param2 - User.GetAmmo(weapon.collection);
                return missing > 0 && Lacks($"+{missing}", OpenWeapons);
            case vehicle when !User.HasVehicle((eVehicle)param) && VehicleDatas.GetVehicleDatas((eVehicle)param) is { } wanted:
                return Lacks(wanted.vehicleName, () => Open(_ => GUI_Garage.Visit((eVehicle)param)));
            // Any weapon of its family will do.
            case RequirementType.weapon
                when WeaponDatas.GetDatas((ePartType)param) is { } wanted && wanted.collection != weapon?.collection:
                return Lacks(wanted.Name, () => Open(_ => GUI_Weapons.Visit((ePartType)param)));
            default: return false;
        }
    }

    private bool IsBelow(float? value, Action remedy) => value < param && Lacks("+" + Util.FormatFloat(param - value.Value), remedy);

    private bool Lacks(string need, Action remedy)
    {
        (txt_need, OnBtn) = (need, remedy);
        return true;
    }

    /// <summary>The value of the garage's or the run's vehicle; null if there is no vehicle.</summary>
    private static float? VehicleValue(eVehicleParameters parameter)
    {
        if (CGame.Instance?.GetVehicle() is not { } car) return null;
        var upgrades = User.GetVehicleSaveData(car.vType);
        int level = parameter == eVehicleParameters.fuel ? upgrades.fuelLevel : upgrades.armorLevel;
        return car.GetVehicleParameterOnLevelWithVIP(parameter, level);
    }

    /// <summary>
    /// The amount is for a whole mission, so a half-done one needs half. Missions share their ammo: the largest need counts.
    /// </summary>
    private int AmmoNeeded(GameMode gm)
    {
        int most = 0;
        foreach (int mission in missionIDs ?? []) most = Math.Max(most, (int)MathF.Ceiling(param * (1 - gm.GetMissionProgress(mission))));
        return most;
    }

    private static void OpenGarage() => Open(screens => screens.OnGarage());

    private static void OpenWeapons() => Open(screens => screens.OnWeapons());

    private static void Open(Func<GUI_2D, IEnumerator<Wait>> way)
    {
        if (CGame.Instance is { } root && GUI_2D.Instance is { } screens) root.Run(way(screens));
    }
}
