/*
 * Supplies the values for garage screens, most of them a vehicle or part to show. Parked prepares
 * the state for the two screens that take no values.
 */
namespace Sorvik.Game.Tests;

internal sealed class GarageOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_Garage)] = Parked,
        [nameof(GUI_Weapons)] = Parked,
        [nameof(GUI_TimerInProgress)] = () =>
        {
            // The timer must be added before it is read back below, and it ends three days ahead
            // so that it is still in progress.
            User.AddTimer(new TimerSaveData(eTimerType.car_fuel, (int)eVehicle.musclecar, 0, 300_000,
                Engine.Clock.Now.AddDays(3).Ticks, true, 0), needSound: false);
            return [User.GetTimerSaveData(eTimerType.car_fuel)];
        },
        [nameof(GUI_Upgrade_Completed)] = () => [GUI_Upgrade_Component.eUpgradeType.weapon_reload, 6],
        [nameof(GUI_Buy_Car)] = () => [eVehicle.hotrod2],
        [nameof(GUI_Buy_Weapon)] = () => [ePartType.weapon_minigun_03],
        [nameof(GUI_Buy_Parts)] = () => [eVehicle.musclecar, ePartType.front_bumper_musclecar1],
        [nameof(GUI_Evolve_Car)] = () => [eVehicle.hotrod2, 1],
        [nameof(GUI_Evolve_Weapon)] = () => [ePartType.weapon_shotgun_02, ePartType.weapon_shotgun_02, 0],
    };

    private static object?[] Parked()
    {
        // Progress and the weapon are set before Init runs, and a GarageLogic that exists is
        // reused.
        Workshop.StartScreens.Reach(eTier.tier2, 9);
        User.AddWeapon(ePartType.weapon_rifle);
        (GarageLogic.Instance ?? new Engine.Node("Garage").Add<GarageLogic>()).Init();
        return [];
    }
}
