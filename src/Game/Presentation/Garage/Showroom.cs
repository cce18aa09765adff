namespace Sorvik.Game;

/// <summary>
/// The car and the weapon that garage, armory or the choice before a run show; upgrades, prices and badges are for these. To look at
/// something doesn't choose it: the player's choice stays in the profile, and is shown again when the screen closes.
/// </summary>
public static class Showroom
{
    private static eVehicle? car;
    private static ePartType? weapon;

    public static eVehicle Car => car ?? User.SelectedVehicle;
    public static ePartType Weapon => weapon ?? User.SelectedWeapon;

    public static void Show(eVehicle shown)
    {
        car = shown;
        GarageLogic.Instance?.Init();
    }

    public static void Show(ePartType shown) => weapon = shown;

    public static void PutCarBack()
    {
        car = null;
        GarageLogic.Instance?.Init();
    }

    public static void PutWeaponBack() => weapon = null;

    /// <summary>No screen outlives its scene.</summary>
    internal static void Reset() => (car, weapon) = (null, null);
}
