/*
 * Gives the player a rifle and a musclecar, then puts one requirement at a time on a stage with
 * three missions and checks how it is judged. Ask replaces the stage's requirements and returns
 * the single one that GetMissionRequirements yields; its Set answers true when the player falls
 * short. Expected values are taken from the loaded vehicle and weapon data, so the tests hold when
 * the balance changes.
 */
using static Sorvik.Game.RequirementType;

namespace Sorvik.Game.Tests.Levels;

/// <summary>What a stage recommends, against what the player has.</summary>
public sealed class RequirementTests : LevelFixture
{
    private readonly Level stage;

    public RequirementTests()
    {
        // Fuel and Damage read these tables, so they are loaded before a test asks for them.
        foreach (var car in VehicleDatas.datas) car.LoadVehicleDatas();
        foreach (var gun in WeaponDatas.datas) gun.LoadWeaponDatas();
        User.AddWeapon(ePartType.weapon_rifle);
        User.SelectedWeapon = ePartType.weapon_rifle;
        stage = Play(new Mission(Mission.eType.ShootXZombies, 10), new Mission(Mission.eType.ShootXExplosives, 4),
            new Mission(Mission.eType.Jump, 1));
        GameLogic.Instance!.vehicle!.vType = eVehicle.musclecar;
    }

    private static float Fuel => VehicleDatas.GetVehicleDatas(eVehicle.musclecar)!.GetParameterWithVIP(eVehicleParameters.fuel);
    private static float Damage => WeaponDatas.GetDatas(ePartType.weapon_rifle)!.GetDamageUpgradeValue(0, 0);

    private MissionRequirement Ask(RequirementType type, float param, List<int>? missions = null)
    {
        stage.requirements = [new MissionRequirement(type, param, missions)];
        return Assert.Single(stage.GetMissionRequirements());
    }

    [Fact]
    public void The_car_and_the_weapon_are_measured()
    {
        Assert.Equal((false, true), (Ask(fuel, Fuel).Set(stage), Ask(fuel, Fuel + 12).Set(stage)));
        // The text shows the shortfall and not the total: 12 above what the car has gives "+12".
        Assert.Equal("+12", Ask(fuel, Fuel + 12).txt_need);
        Assert.Equal((false, true), (Ask(damage, Damage).Set(stage), Ask(damage, Damage + 1.5f).Set(stage)));
        Assert.Equal("+1.5", Ask(damage, Damage + 1.5f).txt_need);
        // The plain rifle satisfies a demand for weapon_rifle_02, but not one for a shotgun.
        Assert.Equal((false, true), (Ask(weapon, (int)ePartType.weapon_rifle_02).Set(stage),
            Ask(weapon, (int)ePartType.weapon_shotgun).Set(stage)));

        User.SelectedWeapon = ePartType.none;
        var unarmed = Ask(damage, Damage);
        // Without a weapon there is no damage to subtract from, so the requirement is unmet and
        // the text stays empty.
        Assert.Equal((true, ""), (unarmed.Set(stage), unarmed.txt_need));

        var wanted = Ask(vehicle, (int)eVehicle.hotrod);
        Assert.True(wanted.Set(stage));
        // The button must not select a vehicle that the player does not own.
        wanted.OnBtn();
        Assert.Equal(eVehicle.musclecar, User.SelectedVehicle);
        User.AddVehicle(eVehicle.hotrod);
        // With the musclecar selected again, it is owning the hotrod that satisfies the last
        // check.
        User.SelectedVehicle = eVehicle.musclecar;
        Assert.False(Ask(vehicle, (int)eVehicle.hotrod).Set(stage));
    }

    [Fact]
    public void Ammo_is_for_what_is_still_to_be_shot()
    {
        int owned = User.GetAmmo(eWeaponCollection.rifle);
        stage.missionParams[0] = 5;
        // The first mission is half done but the second is untouched, so the full amount counts:
        // 30 + 2 * owned, less what is owned.
        Assert.Equal($"+{30 + owned}", Ask(ammo, 30 + 2 * owned, [0, 1]).txt_need);
        stage.missionParams[1] = 4;
        // Half of a mission takes half of the ammo.
        Assert.Equal("+5", Ask(ammo, 2 * owned + 10, [0, 1]).txt_need);
        Assert.False(Ask(ammo, 2 * owned, [0, 1]).Set(stage));
        // The second mission is finished and half of the first remains: (2 * owned + 10) / 2 =
        // owned + 5, which is 5 more than owned.
        Assert.Equal(owned + 5, Ask(ammo, 2 * owned + 10, [0, 1]).param2);
        stage.missionParams[0] = 10;
        // With both missions finished even a demand for 900 rounds disappears, while fuel is still
        // asked for.
        Assert.False(Ask(ammo, 900, [0, 1]).hasRequirement);
        Assert.True(Ask(fuel, 1).hasRequirement);

        stage.missions = [new Mission(Mission.eType.NoMoreMissions, 1)];
        Assert.False(Ask(fuel, 1).hasRequirement);
    }
}
