using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The garage's parts panel. A tapped part is really fitted to the parked vehicle; what the player doesn't own comes off again when the
/// category changes or the panel closes. Buying starts the one install timer.
/// </summary>
public sealed partial class GUI_CarCustomization : Widget, IStep, IAppEvents
{
    /// <summary>In the order of their buttons.</summary>
    private static readonly ePartPlacement[] categories =
    [
        ePartPlacement.FrontBumper, ePartPlacement.BackBumper, ePartPlacement.Roof, ePartPlacement.Side, ePartPlacement.Window,
        ePartPlacement.Wheel, ePartPlacement.Paint,
    ];

    /// <summary>The placement and the part at which the panel opens next. Announcements of a new part set them.</summary>
    public static ePartPlacement lastPartPlacement = ePartPlacement.FrontBumper;
    public static ePartType lastPartType = ePartType.none;
    public static bool needToPlayBuyFX;

    /// <summary>Null while the panel is closed.</summary>
    public Vehicle? vehicle { get => field.OrNull(); private set; }

    public Part? SelectedPart;

    /// <summary>The owned part that comes back when a preview ends.</summary>
    private Part? lastValidPartOnCar;

    private readonly List<GUI_CarCustomizationPart> guiCarCustomizationParts = [];

    /// <summary>Parts whose badge the player has seen while the panel was open.</summary>
    internal readonly HashSet<Part> showedParts = [];

    private GUI_Garage? Garage => Node.GetAbove<GUI_Garage>().OrNull();

    public static int GetButtonIdxByPlacement(ePartPlacement placement) => Math.Max(0, Array.IndexOf(categories, placement));

    public static ePartPlacement GetPlacementByButton(int index) =>
        index < categories.Length ? categories[index] : ePartPlacement.BackBumper;

    protected override void Wire()
    {
        foreach (var (index, button) in menuButtons.Index()) button.TappedSilently(() => OnCategory(GetPlacementByButton(index)));
        btn_buy_part.TappedSilently(OnBuyPart);
        btn_speedup_gold.CommitsSilently(OnSpeedUpGold);
        btn_speedup_free.CommitsSilently(OnSpeedUpGold);
        btn_speedup_video.CommitsSilently(OnSpeedUpVideo);
        btn_close.Tapped(() => Garage!.CloseCustomization());
        // The panel gives way to the car's upgrades.
        btn_upgrade_first.Tapped(() => Garage!.CloseCustomization());
    }

    /// <param name="values">The vehicle, and if wanted a placement and a part.</param>
    public IEnumerator<Wait> Show(object?[] values)
    {
        vehicle = (Vehicle)values[0]!;
        lastPartPlacement = values.ElementAtOrDefault(1) as ePartPlacement? ?? ePartPlacement.FrontBumper;
        lastPartType = values.ElementAtOrDefault(2) as ePartType? ?? ePartType.none;
        Node.SetActive(true);
        yield return Wait.For(SelectCategory(lastPartPlacement, lastPartType));
        RefreshTimer();
        RefreshNotifications();
    }

    private IEnumerator<Wait> OnCategory(ePartPlacement placement)
    {
        if (User.ActualTutorialId == MenuTutorial.eID.customization) yield break;
        Click();
        yield return Wait.For(SelectCategory(placement, ePartType.none));
    }

    /// <summary>Lists a category's parts and fits the given one, or selects the one that is fitted. It takes no time.</summary>
    public IEnumerator<Wait> SelectCategory(ePartPlacement placement, ePartType partType)
    {
        if (vehicle is not { } car) yield break;
        TakeOffPreviews();
        (lastPartPlacement, lastPartType) = (placement, partType);
        ShowChosen(GetButtonIdxByPlacement(placement));
        Garage?.RefreshDefaultParameters();
        Garage?.RefreshVehicleInfos();
        InitParts(placement, (car.GetPart(partType) ?? car.vehicleModel.GetAddedPartAtPlacement(placement))?.partType ?? ePartType.none);
    }

    /// <summary>Fits a new part to the parked vehicle with its effect, also while the panel is closed.</summary>
    public IEnumerator<Wait> Install(Vehicle parked, Part part)
    {
        bool isOpen = vehicle != null;
        vehicle = parked;
        yield return Wait.For(SelectCategory(part.partPlacement, part.partType));
        if (!isOpen) OnClose();
    }

    public void InitParts(ePartPlacement placement, ePartType partType)
    {
        if (vehicle is not { vehicleModel: var model } car) return;
        foreach (var tile in guiCarCustomizationParts) tile.Node.DestroyNow();
        guiCarCustomizationParts.Clear();
        var parts = ListParts(car, placement);
        foreach (var (index, part) in parts.Index())
            guiCarCustomizationParts.Add(MakeTile(index, parts.Count).Init(index, car, placement, part));

        // The part that was asked for may be one that this vehicle doesn't own: then the fitted one is what comes back.
        lastValidPartOnCar = car.GetPart(model.GetAddedPartAtPlacement(placement)?.partType ?? ePartType.none);
        OnPartSelected(car.GetPart(partType));
        GetPart(partType)?.OnBgr();
        Refresh();
        ShowUnlockFX();
        ShowCloseUp(model.GetDummy(placement) ?? model.GetDummy(ePartPlacement.Wheel));
        FitStrip();
    }

    private static List<Part> ListParts(Vehicle car, ePartPlacement placement) =>
    [
        .. car.GetPartsByPlacement(placement).Where(static part => part.IsAvailable)
            .OrderBy(part => !car.vehicleModel.IsStockPart(part.partType))
            .ThenBy(static part => part, Comparer<Part>.Create(ByAbilityThenPrice)),
    ];

    private static int ByAbilityThenPrice(Part a, Part b) =>
        a.parameters.extras.Count > 0 && b.parameters.extras.Count > 0 && a.GetSortValue() != b.GetSortValue()
            ? a.GetSortValue().CompareTo(b.GetSortValue())
            : a.tier.CompareTo(b.tier);

    private void ShowCloseUp(PartDummy? place)
    {
        if (place == null || Garage is not { isCustomizationActive: true } garage) return;
        (GUI_Garage.LastCustomizationCamPos, GUI_Garage.LastCustomizationCamRot) = (place.camPos, place.childCamRot);
        if (!garage.isFullScreenCar) GarageCamera.instance?.SetFreeCam(false, place.camPos, place.childCamRot, false);
    }

    public GUI_CarCustomizationPart? GetPart(ePartType partType) =>
        guiCarCustomizationParts.Find(tile => tile.GetPart().partType == partType);

    public void OnPartSelected(Part? part)
    {
        SelectedPart = part;
        if (part != null && User.HasPart(part.vehicleId, part.partType)) lastValidPartOnCar = part;
        ShowUnlockFX();
        MenuTutorial.Show(MenuTutorial.eID.customization, 2);
    }

    public void Refresh()
    {
        if (vehicle is not { } car) return;
        RefreshTimer();
        var shown = SelectedPart != null && !car.vehicleModel.IsStockPart(SelectedPart.partType) ? SelectedPart : null;
        go_stats.SetActive(shown != null);
        goStockHint.SetActive(shown == null && timerSaveData == null);
        if (shown != null) RefreshDetails(car, shown);
        foreach (var tile in guiCarCustomizationParts)
        {
            tile.Refresh();
            tile.SetSelected(ReferenceEquals(tile.GetPart(), SelectedPart));
        }
        RefreshNotifications();
        if (timerSaveData == null) return;
        btn_speedup_free.Node.SetActive(timerSaveData.isFree);
        btn_speedup_gold.Node.SetActive(!timerSaveData.isFree);
    }

    private void RefreshDetails(Vehicle car, Part part)
    {
        bool isHis = User.HasPart(car.vType, part.partType) || IsInstalling(part);
        go_hasPart.SetActive(isHis);
        bool isLocked = !isHis && !part.IsUnlocked(car.vehicleModel.VehicleSaveData.evolveLevel);
        go_noPart.SetActive(!isHis && !isLocked && timerSaveData == null);
        goPortrait.SetActive(isHis && timerSaveData == null);
        portrait.Show(GUI_CarCustomizationPart.PictureOf(car.vType, part.partType));
        go_noPartLocked.SetActive(isLocked && timerSaveData == null);
        lbl_part_ability.SetText(part.parameters.extras is [var bonus, ..]
            ? VehicleParameters.GetAbilitiesStr(bonus.ability, (int)bonus.value) : "-");
        lbl_lockedPartWarning.SetText(Localization.Translate("Vehicle Lv. {0} needed!", part.vehicleLevelRequired + 1));
        lbl_install_time.SetText(Util.GetFormattedTime3(part.UpgradeTime, needDays: true));
        if (!isHis) btn_buy_part.Refresh(Localization.Localize("GARAGE_buy"), part.Requirement, needFree: false);
    }

    private void RefreshNotifications()
    {
        if (vehicle is not { } car) return;
        foreach (var (index, badge) in menuNotifications.Index())
            badge.Show(User.GetAvailablePartCountByPlacement(car, GetPlacementByButton(index)) != 0);
    }

    /// <summary>Welds the part that has just been installed, once.</summary>
    public void ShowUnlockFX()
    {
        if (SelectedPart == null) return;
        // Paint has no seam to weld.
        if (needToPlayBuyFX && SelectedPart.partPlacement == ePartPlacement.Paint) Click(SoundManager.eSoundClip2D.GUI_Buy_Parts_Fx_01);
        else if (needToPlayBuyFX) vehicle?.PlayPartBuyFx(SelectedPart);
        needToPlayBuyFX = false;
    }

    private void CheckLastValidPart()
    {
        if (vehicle is not { vehicleModel: var model } car || lastValidPartOnCar?.partPlacement is not { } placement) return;
        if (model.GetAddedPartAtPlacement(placement) is { } fitted && !User.HasPart(car.vType, fitted.partType))
            model.SetUpPart(lastValidPartOnCar, animate: false);
    }

    private void TakeOffPreviews()
    {
        CheckLastValidPart();
        vehicle?.vehicleModel.CheckOwnedParts();
        vehicle?.vehicleModel.CheckStockParts(animate: false);
    }

    public void OnClose()
    {
        if (vehicle is not { } car) return;
        TakeOffPreviews();
        SetPartsShowed(car);
        if (Garage is not { isFullScreenCar: true }) GarageCamera.instance?.SetDefaultCamPos(false);
        (vehicle, SelectedPart, lastValidPartOnCar) = (null, null, null);
    }

    private void SetPartsShowed(Vehicle car)
    {
        foreach (var part in showedParts) PartDatas.SetShowed(car.vType, part.partType);
        showedParts.Clear();
    }

    /// <summary>
    /// A preview replaces the owned part in the profile's list of fitted parts, so it is undone and saved before the program ends.
    /// </summary>
    public void OnAppQuit()
    {
        TakeOffPreviews();
        User.SaveWhenAsked();
    }

    public void OnAppPause(bool paused) { }

    public void OnAppFocus(bool focused) { }
}
