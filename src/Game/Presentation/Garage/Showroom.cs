namespace Sorvik.Game;

/// <summary>
/// The car and the weapon that garage, armory or the choice before a run show; upgrades, prices and badges are for these. What the player
/// owns, and may use in the run that he is about to start, is his choice by that. Anything else he only looks at: his choice stays in the
/// profile, and is shown again when the screen closes.
/// </summary>
public static class Showroom
{
    /// <summary>What is only looked at; null while the player's choice is shown.</summary>
    private static eVehicle? car;
    private static ePartType? weapon;

    public static eVehicle Car => car ?? User.SelectedVehicle;
    public static ePartType Weapon => weapon ?? User.SelectedWeapon;

    private static GameMode? NextRun => GUI_2D.Instance?.NextRun;

    public static void Show(eVehicle shown)
    {
        if (Choose(shown)) return;
        car = shown;
        GarageLogic.Instance?.Init();
    }

    public static void Show(ePartType shown)
    {
        if (!Choose(shown)) weapon = shown;
    }

    /// <summary>Makes it the player's choice, also when he has just bought it. False if he doesn't own it or the next run forbids it.</summary>
    internal static bool Choose(eVehicle wanted)
    {
        if (!User.HasVehicle(wanted) || NextRun?.Admits(wanted) == false) return false;
        car = null;
        if (User.SelectedVehicle != wanted) User.SelectedVehicle = wanted;
        else GarageLogic.Instance?.Init();
        return true;
    }

    internal static bool Choose(ePartType wanted)
    {
        if (!User.MayBeChosen(wanted) || NextRun?.Admits(wanted) == false) return false;
        (weapon, User.SelectedWeapon) = (null, wanted);
        return true;
    }

    public static void PutCarBack()
    {
        car = null;
        GarageLogic.Instance?.Init();
    }

    public static void PutWeaponBack() => weapon = null;

    /// <summary>No screen outlives its scene.</summary>
    internal static void Reset() => (car, weapon) = (null, null);
}
