/*
 * Plays a vehicle's evolution in the layout shared by the evolve popups. Show stores the vehicle
 * and its old level, sets the icon, and only then calls Init, which copies the icon's material.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Announces that a vehicle has reached its next evolve level.</summary>
public sealed class GUI_Evolve_Car : EvolveCelebration
{
    private Quad car_icon = null!, mshCar1 = null!, mshCar2 = null!;
    private eVehicle vehicleID;
    /// <summary>
    /// The level before evolving. The garage raises the saved level first and then passes it less
    /// one, so a rise from 1 to 2 arrives here as 1.
    /// </summary>
    private int vehicleLevel;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(eVehicle vehicle, int levelBefore) => Screens.ShowIE<GUI_Evolve_Car>(vehicle, levelBefore);

    protected override void Layout(Area screen) => PlaceEvolution(screen, out car_icon, out mshCar1, out mshCar2);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (vehicleID, vehicleLevel) = (Value<eVehicle>(values, 0), Value<int>(values, 1));
        ShowPicture(car_icon, particles, CGame.Instance?.storage?.GetVehicleSprite(vehicleID, false));
        Init();
        return Celebrate(SoundManager.eSoundClip2D.GUI_Evolve_Weapon_01);
    }

    public void Init()
    {
        string? name = VehicleDatas.GetVehicleDatas(vehicleID)?.vehicleName;
        lblName1.SetText(name);
        lblName2.SetText(name);
        // One picture serves for both sides of the evolution, so ShowPicture must have set the
        // icon's material by now.
        mshCar1.Material = mshCar2.Material = car_icon.Material;
        ShowLevels(vehicleLevel);
        animEvolve.Add("GUI_Evolve_Car", Evolution(shakes: 8, swell: 1.2f)).Play();
    }

    public override IEnumerator<Wait> OnShowMe() => Leave(() => Launch(GUI_Garage.Visit(vehicleID)));
}
