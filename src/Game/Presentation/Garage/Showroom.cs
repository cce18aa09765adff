namespace Sorvik.Game;

/// <summary>
/// The car and the weapon that garage, armory or the choice before a run show; upgrades, prices and badges are for these. What the player
/// taps in garage and armory is his choice by that, if he owns it and may use it in the run that he is about to start. Anything else he only
/// looks at: his choice stays in the profile, and is shown again when the screen closes.
/// </summary>
public static class Showroom
{
    /// <summary>What is only looked at, and what lies marked in the choice before a run; both null while the player's choice is shown.</summary>
    private static eVehicle? car, markedCar;
    private static ePartType? weapon, markedWeapon;

    public static eVehicle Car => car ?? markedCar ?? User.SelectedVehicle;
    public static ePartType Weapon => weapon ?? markedWeapon ?? User.SelectedWeapon;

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

    /// <summary>
    /// Makes it the player's choice, also when he has just bought it. False if he doesn't own it, or the next run forbids it.
    /// </summary>
    internal static bool Choose(eVehicle wanted)
    {
        if (!User.HasVehicle(wanted) || NextRun?.Admits(wanted) == false) return false;
        (car, markedCar) = (null, null);
        if (User.SelectedVehicle != wanted) User.SelectedVehicle = wanted;
        else GarageLogic.Instance?.Init();
        return true;
    }

    internal static bool Choose(ePartType wanted)
    {
        if (!User.MayBeChosen(wanted) || NextRun?.Admits(wanted) == false) return false;
        (weapon, markedWeapon, User.SelectedWeapon) = (null, null, wanted);
        return true;
    }

    /// <summary>For the choice before a run, which the player may still leave without a choice. Null when it closes.</summary>
    internal static void Mark(eVehicle? shown)
    {
        markedCar = shown;
        PutCarBack();
    }

    internal static void Mark(ePartType? shown) => (weapon, markedWeapon) = (null, shown);

    public static void PutCarBack()
    {
        car = null;
        GarageLogic.Instance?.Init();
    }

    public static void PutWeaponBack() => weapon = null;

    /// <summary>No screen outlives its scene.</summary>
    internal static void Reset() => (car, markedCar, weapon, markedWeapon) = (null, null, null, null);
}
