/*
 * Fills the celebration popup for a vehicle. Open hands the vehicle to Screens, and it reaches
 * Show as values[0]; Show stores it in vehicleID and then fills the picture and name that Layout
 * has placed. Celebrate runs the popup from there, and OnShowMe reads vehicleID again to lead to
 * that vehicle in the garage.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Announces a new vehicle, bought or won.</summary>
public sealed class GUI_Buy_Car : Celebration
{
    private Button btn_ok = null!, btn_show_me = null!;
    private AnimationPlayer animShowCar = null!;
    private Quad car_icon = null!;
    private List<PictureEcho> car_particles = [];
    private Label lblName = null!;
    private eVehicle vehicleID;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(eVehicle vehicle) => Screens.ShowIE<GUI_Buy_Car>(vehicle);

    protected override void Layout(Area screen)
    {
        var (stage, buttons) = PlaceCelebration(screen, "GARAGE_new_car", "GUI_Buy_Car", GUI_2D.colAction);
        animShowCar = Clips.On(PlacePicture(stage, out car_icon, out car_particles, out lblName), "GUI_New_Car", Arrival);
        PlaceButtons(buttons, out btn_ok, out btn_show_me);
    }

    protected override void Wire()
    {
        btn_ok.TappedSilently(OnCloseAction = OnOk);
        btn_show_me.TappedSilently(OnShowMe);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        vehicleID = Value<eVehicle>(values, 0);
        ShowPicture(car_icon, car_particles, CGame.Instance?.storage?.GetVehicleSprite(vehicleID, false));
        lblName.SetText(VehicleDatas.GetVehicleDatas(vehicleID)?.vehicleName);
        return Celebrate(SoundManager.eSoundClip2D.GUI_PopUp_Riff_New_Car_01);
    }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        // Not an iterator itself, so the picture's clip starts as soon as this is called, before
        // the base coroutine takes its first step.
        animShowCar.Play();
        return base.PlayShowAnim();
    }

    public IEnumerator<Wait> OnOk() => Leave();

    public IEnumerator<Wait> OnShowMe() => Leave(() => Launch(GUI_Garage.Visit(vehicleID)));
}
