/*
 * Celebrates one part and lets the player fit it in two ways. Show picks the badge and shower for
 * the part's placement, while the vehicle and part it stores serve the buttons later. OnInstallIt
 * fits the part and leaves the player where they are; OnInstallAndShowIt leads to the garage with
 * the parts panel on the part. Both ways tell the panel what to select through static fields of
 * GUI_CarCustomization, which must be set before the panel opens or installs.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Announces a part whose install timer has ended. It is on its vehicle already; either button puts it back if the player has changed it
/// since.
/// </summary>
public sealed class GUI_Buy_Parts : Celebration
{
    /// <summary>
    /// The order here is the index into parts and particles too: Layout builds both arrays from it
    /// and Show looks the placement up in it.
    /// </summary>
    private static readonly ePartPlacement[] groups =
    [
        ePartPlacement.BackBumper, ePartPlacement.FrontBumper, ePartPlacement.Roof, ePartPlacement.Side, ePartPlacement.Paint,
        ePartPlacement.Wheel, ePartPlacement.Window,
    ];

    private Button btn_install_and_showit = null!, btn_install_it = null!;
    private AnimationPlayer animShowCar = null!;

    /// <summary>For each of <see cref="groups"/>, its badge and its shower of small icons.</summary>
    private Node[] parts = [], particles = [];

    private Quad picture = null!;
    private List<PictureEcho> echoes = [];
    private Label lblName = null!;
    private eVehicle vehicleID;
    private ePartType partType;
    private ePartPlacement placementID;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(eVehicle vehicle, ePartType part) => Screens.ShowIE<GUI_Buy_Parts>(vehicle, part);

    protected override void Layout(Area screen)
    {
        var (stage, buttons) = PlaceCelebration(screen, "GARAGE_new_part", "GUI_Buy_Car", Color.Rgb(0x6cd0e8));
        isOnlyOnePopup = true;
        parts = [.. groups.Select(group => stage.At(-370, 130, 130, 130).Icon(GUI_CarCustomization.IconOf(group)).Node)];
        particles = [.. groups.Select(group => PlaceShower(stage.AsNode($"{group}_shower"), GUI_CarCustomization.IconOf(group)))];
        animShowCar = Clips.On(PlacePicture(stage, out picture, out echoes, out lblName), "GUI_New_Car", Arrival);
        var places = buttons.Columns(2, 24);
        places[0].Button(out btn_install_and_showit, "GARAGE_install_and_show", PlateColor.Steel);
        places[1].Button(out btn_install_it, "GARAGE_install", PlateColor.Yellow, Key.Enter);
    }

    protected override void Wire()
    {
        btn_install_it.TappedSilently(OnCloseAction = OnInstallIt);
        btn_install_and_showit.TappedSilently(OnInstallAndShowIt);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (vehicleID, partType) = (Value<eVehicle>(values, 0), Value<ePartType>(values, 1));
        // Asked of the part's own vehicle: the badge stands beside the part's picture and must agree with it.
        placementID = CGame.Instance?.storage?.GetVehicle(vehicleID)?.GetPart(partType)?.partPlacement ?? ePartPlacement.FrontBumper;
        // IndexOf gives -1 for a placement that isn't listed, and Max turns that into 0, the back
        // bumper. A vehicle or part that can't be found has already become FrontBumper, index 1,
        // so one badge is on in either case.
        int group = Math.Max(0, Array.IndexOf(groups, placementID));
        for (int i = 0; i < groups.Length; i++)
        {
            parts[i].SetActive(i == group);
            particles[i].SetActive(i == group);
        }
        ShowPicture(picture, echoes, GUI_CarCustomizationPart.PictureOf(vehicleID, partType));
        lblName.SetText(Localization.Localize("GARAGE_part_for", VehicleDatas.GetVehicleDatas(vehicleID)?.vehicleName ?? ""));
        return Celebrate(SoundManager.eSoundClip2D.GUI_PopUp_Riff_Unlock_01);
    }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        animShowCar.Play();
        return base.PlayShowAnim();
    }

    public IEnumerator<Wait> OnInstallIt() => Leave(Install);

    private void Install()
    {
        // The garage's panel does the fitting only if the garage exists and the current vehicle is
        // the part's own and has that part. Otherwise there is nothing on screen to update, and
        // the choice goes straight to User.
        if (Screens.Get<GUI_Garage>() is { } garage && CGame.Instance?.GetVehicle() is { } shown && shown.vType == vehicleID &&
            shown.GetPart(partType) is { } part)
        {
            PointPanelAt(part);
            Launch(garage.guiCarCustomization.Install(shown, part));
        }
        else User.FitPart(vehicleID, partType);
    }

    public IEnumerator<Wait> OnInstallAndShowIt() => Leave(() => Launch(ShowTimerCustomizationIE(vehicleID, partType)));

    /// <summary>Leads to the vehicle in the garage and brings the parts panel to the part, which fits it.</summary>
    public static IEnumerator<Wait> ShowTimerCustomizationIE(eVehicle vehicle, ePartType part)
    {
        if (Screens.guiTopBar == null) yield break;
        if (CGame.Instance?.storage?.GetVehicle(vehicle)?.GetPart(part) is not { } found) yield break;
        PointPanelAt(found);
        // Three cases: the garage isn't in front or shows another vehicle, so it is closed and
        // visited afresh; it shows the vehicle with the panel open, so only the category changes;
        // or the panel is closed and has to be opened.
        if (Screens.GetActualGUI() is not GUI_Garage garage || Showroom.Car != vehicle)
        {
            Screens.CloseImmediate<GUI_Garage>();
            // Static, so it outlasts the screen that was just closed; it has to be set before the
            // visit starts.
            GUI_Garage.needToShowCustomization = true;
            yield return Await(GUI_Garage.Visit(vehicle));
        }
        else if (garage.isCustomizationActive) yield return Await(garage.guiCarCustomization.SelectCategory(found.partPlacement, part));
        else yield return Await(garage.OpenCustomization());
    }

    /// <summary>
    /// The garage passes lastPartPlacement and lastPartType to the panel when it opens it, so a
    /// call made after that would come too late.
    /// </summary>
    private static void PointPanelAt(Part part) =>
        (GUI_CarCustomization.lastPartPlacement, GUI_CarCustomization.lastPartType, GUI_CarCustomization.needToPlayBuyFX) =
        (part.partPlacement, part.partType, true);
}
