using Sorvik.Engine;
using static Sorvik.Game.RequirementType;

namespace Sorvik.Game;

/// <summary>
/// Something that a stage recommends to have before it starts. Screens ask for an evaluation (see
/// <see cref="GameMode.GetMissionRequirements"/>) whenever the player may have changed something, and show what he lacks.
/// </summary>
/// <param name="param">The amount; for a vehicle or weapon which one.</param>
/// <param name="missionIDs">The missions that it is for; none when it is for the whole stage.</param>
public sealed class MissionRequirement(RequirementType rType, float param, List<int>? missionIDs = null)
{
    public readonly RequirementType rType = rType;
    public readonly float param = param;
    public readonly List<int>? missionIDs = missionIDs;

    /// <summary>For ammo, the magazines that the open missions need, whatever the player has of them.</summary>
    public float param2 { get; private set; }

    /// <summary>It took part in the last evaluation: not all of its missions were finished.</summary>
    public bool hasRequirement { get; private set; }

    /// <summary>After an evaluation that found something missing: what, and the way to where it can be had.</summary>
    public string txt_need { get; private set; } = "";
    public Action OnBtn { get; private set; } = () => { };

    public void Reset() => (param2, hasRequirement) = (0, false);

    /// <summary>Compares it with what the player has. True when he lacks it.</summary>
    public bool Set(GameMode gm)
    {
        hasRequirement = true;
        var weapon = WeaponDatas.GetDatas(User.SelectedWeapon);
        var owned = User.GetWeaponSaveData(User.SelectedWeapon);
        switch (rType)
        {
            case fuel: return IsBelow(VehicleValue(eVehicleParameters.fuel), OpenGarage);
            case armor: return IsBelow(VehicleValue(eVehicleParameters.armor), OpenGarage);
            // Without a weapon there is no amount that is missing.
            case damage or cooldown when weapon == null: return Lacks("", OpenWeapons);
            case damage: return IsBelow(weapon!.GetDamageUpgradeValue(owned.evolveLevel, owned.damageLevel), OpenWeapons);
            case cooldown: return IsBelow(weapon!.GetCooldownUpgradeValue(owned.evolveLevel, owned.cooldownLevel), OpenWeapons);
            case ammo when weapon != null:
                param2 = AmmoNeeded(gm);
                int missing = (int)param2 - User.GetAmmo(weapon.collection);
                return missing > 0 && Lacks($"+{missing}", OpenWeapons);
            case vehicle when !User.HasVehicle((eVehicle)param) && VehicleDatas.GetVehicleDatas((eVehicle)param) is { } wanted:
                return Lacks(wanted.vehicleName, () =>
                {
                    User.SelectedVehicle = (eVehicle)param;
                    OpenGarage();
                });
            // Any weapon of its family will do.
            case RequirementType.weapon
                when WeaponDatas.GetDatas((ePartType)param) is { } wanted && wanted.collection != weapon?.collection:
                return Lacks(wanted.Name, () =>
                {
                    User.SelectedWeapon = (ePartType)param;
                    OpenWeapons();
                });
            default: return false;
        }
    }

    private bool IsBelow(float? value, Action remedy) => value < param && Lacks("+" + Util.FormatFloat(param - value.Value), remedy);

    private bool Lacks(string need, Action remedy)
    {
        (txt_need, OnBtn) = (need, remedy);
        return true;
    }

    /// <summary>That of the vehicle which is looked at or driven; none while there is none.</summary>
    private static float? VehicleValue(eVehicleParameters parameter)
    {
        if (CGame.Instance?.GetVehicle() is not { } car) return null;
        var upgrades = User.GetVehicleSaveData(car.vType);
        int level = parameter == eVehicleParameters.fuel ? upgrades.fuelLevel : upgrades.armorLevel;
        return car.GetVehicleParameterOnLevelWithVIP(parameter, level);
    }

    /// <summary>The requirement is for a whole mission: one that is half done takes half. The same ammo serves all of them.</summary>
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
