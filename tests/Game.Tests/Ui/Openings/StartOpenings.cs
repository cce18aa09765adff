/*
 * Supplies the values for screens that lead into a stage. Reach sets progress and also returns the
 * stage, so one call serves as both preparation and value.
 */
using static Sorvik.Workshop.StartScreens;

namespace Sorvik.Game.Tests;

internal sealed class StartOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_Story_Tier)] = () => [Reach(eTier.tier1, 13).tier],
        [nameof(GUI_CarSelect_Popup)] = () => [Reach(eTier.tier1, 13)],
        [nameof(GUI_WeaponSelect_Popup)] = () => [Reach(eTier.tier1, 13)],
        [nameof(GUI_NeedWeapon)] = () => [ePartType.MIN_WEAPON],
        [nameof(GUI_StartGame_Story)] = () => [Reach(eTier.tier1, 13).tier, 13],
        [nameof(GUI_OutOfEnergy_Popup)] = () =>
        {
            // Has to come first, since Energy_Story is read for the array right after it.
            User.InitEnergySystem();
            return [Reach(eTier.tier1, 13), User.Energy_Story];
        },
    };
}
