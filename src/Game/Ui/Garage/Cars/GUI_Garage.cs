/*
 * Runs the garage screen from opening to leaving. Showroom.Car is the shared selection: Show and
 * Look change it, then take a new baseline for the stat bars and repaint panels and list from it.
 * Visit reaches a car from anywhere, either through Look in an open garage or by leaving it in
 * firstCar for the next Show. Wire connects the buttons to coroutines, and two flags, for full
 * screen and parts panel, decide what the camera and the back key do. Hiding the screen hands the
 * car back to the showroom.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game;

/// <summary>
/// The garage: every vehicle of the catalogue, and for the one that is looked at buying, upgrading, evolving and fitting parts.
/// </summary>
public sealed partial class GUI_Garage : WorkshopScreen
{
    /// <summary>True to open the next garage with its parts panel.</summary>
    public static bool needToShowCustomization;

    /// <summary>
    /// Position of this car in the sorted list; RefreshScrollList sets it anew, as the order comes
    /// from the catalogue.
    /// </summary>
    public static int mustangIndexForTutorial = 1;

    /// <summary>What the next garage shows first; null for the car that is shown already.</summary>
    private static eVehicle? firstCar;

    /// <summary>The close-up of the category chosen last: the full-screen view returns to it.</summary>
    public static Vector4 LastCustomizationCamPos;
    /// <summary>
    /// Used together with LastCustomizationCamPos, so the two have to be set as a pair.
    /// </summary>
    public static Vector3 LastCustomizationCamRot;

    /// <summary>
    /// Decides where the camera goes after the full-screen view, what the back key closes, and
    /// whether a new window shape resets the camera.
    /// </summary>
    public bool isCustomizationActive;
    public bool isFullScreenCar;

    /// <summary>What the stat bars compare with while a part is tried on.</summary>
    private VehicleParameters? defaultparameters;

    private readonly UpgradeLogic fuelLogic = UpgradeLogic.Get(eUpgradeType.car_fuel),
        armorLogic = UpgradeLogic.Get(eUpgradeType.car_armor);
    /// <summary>
    /// Shares its index with goScrollListItems and with the number that SelectVehicle gets, so
    /// tiles and list must be made together, as InitScrollList does.
    /// </summary>
    private List<VehicleDatas> scrollVehicles = [];

    /// <summary>
    /// Answers from what RefreshOwnership painted last, not from the save data.
    /// </summary>
    private protected override bool IsShownOwned => go_hasCar.ActiveSelf;

    /// <summary>
    /// Gives -1 while the list is empty or the car isn't in it.
    /// </summary>
    private protected override int SelectedIndex => scrollVehicles.FindIndex(static car => car.vType == Showroom.Car);

    /// <summary>
    /// With an unlock level of 5, progress of 4 in that tier is still locked and 5 is open.
    /// </summary>
    private static bool IsCustomizationLocked =>
        User.ActualMissionLevel[GameDatas.CUSTOMIZATION_UNLOCKLEVEL.tier] < GameDatas.CUSTOMIZATION_UNLOCKLEVEL.levelID;

    /// <summary>Resets the static state, as at the start of the program.</summary>
    internal static void Setup()
    {
        (needToShowCustomization, GUI_CarCustomization.needToPlayBuyFX, firstCar) = (false, false, null);
        (GUI_CarCustomization.lastPartPlacement, GUI_CarCustomization.lastPartType) = (ePartPlacement.FrontBumper, ePartType.none);
    }

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Garage>();

    internal override GUI_TopBar.eIndex Tab => GUI_TopBar.eIndex.garage;

    /// <summary>Leads to the garage, from wherever the player is, and to this car in it.</summary>
    public static IEnumerator<Wait> Visit(eVehicle car)
    {
        if (Screens.GetActualGUI() is GUI_Garage open)
        {
            open.Look(car);
            yield break;
        }
        // Set before the way to the garage starts, because Show reads and clears it there.
        firstCar = car;
        yield return Await(Screens.OnGarage());
    }

    protected override void Wire()
    {
        OnCloseAction = OnBackKey;
        // The silent variants remove the button's own sound; the coroutine plays a fitting one,
        // which depends on whether the step succeeds.
        btn_buy.TappedSilently(OnBuy);
        btnUpgradeFuel.TappedSilently(OnUpgradeFuel);
        btnUpgradeArmor.TappedSilently(OnUpgradeArmor);
        go_timer.btn_speedup.TappedSilently(OnSpeedUp);
        btn_customization.Tapped(OpenCustomization);
        btn_view_car.Tapped(() => OnViewCar(true));
        btn_view_car_back.Tapped(() => OnViewCar(false));
        btn_screenshot.Tapped(TakeScreenshot);
        btn_back.TappedSilently(OnClose);
        btnEvolve.TappedSilently(OnEvolve);
        btnCloseEvolveDisabled.TappedSilently(OnCloseWeaponEvolveDisabled);
        btnShowCarStats.Tapped(() => ShowCarStats(true));
        // These lie over the garage or play on demand, so they start hidden.
        Node[] hidden = [guiCarCustomization.Node, go_fullscreen_car, goEvolveDisabled, go_upgradeFuelVFX, go_upgradeArmorVFX];
        foreach (var node in hidden) node.SetActive(false);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Node.SetActive(true);
        // The car changes before anything is read from it: baseline, list and panels below all
        // depend on the selection.
        if (firstCar is { } wanted) Showroom.Show(wanted);
        firstCar = null;
        User.CheckWeaponAndChange();
        go_customizationLock.SetActive(IsCustomizationLocked);
        btn_customization.LooksDisabled = IsCustomizationLocked;
        // Must come before RefreshVehicleInfos, which draws the bars against this baseline.
        RefreshDefaultParameters();
        ShowCarStats(false);
        // The tiles have to exist before RefreshVehicleInfos, which ends by painting one for each
        // vehicle.
        InitScrollList();
        RefreshVehicleInfos();
        CheckRequirement();
        GarageCamera.instance?.SetDefaultCamPos(false);
        FrameVehicle();
        Screens.HideBackgrounds(true);
        yield return Wait.For(base.Show([]));

        // Input is held until this coroutine ends, including the early exit below, since using
        // releases it on each way out.
        using var hold = HoldInput();
        yield return Await(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.garage));
        // The screen may have gone while the tutorial check was awaited.
        if (!IsAlive) yield break;
        MenuTutorial.Show(MenuTutorial.eID.upgradeFuel, 1);
        PluginManager.ads?.CacheRewardedVideo();
        if (needToShowCustomization)
        {
            // Cleared before use, so that the request holds for one opening.
            needToShowCustomization = false;
            Launch(OpenCustomization());
        }
        else if (Showroom.Car != eVehicle.mustang) MenuTutorial.Show(MenuTutorial.eID.forge, 1);
        // Asked again because a tutorial step shown above can suppress the highlights.
        CheckRequirement();
    }

    public override void Step()
    {
        base.Step();
        ShowBuildTime(timerSaveData);
    }

    public override void OnParamsChanged()
    {
        RefreshVehicleInfos();
        guiCarCustomization?.Refresh();
    }

    /// <summary>
    /// Taken when a car is shown, but not in OnParamsChanged: the difference between the two is
    /// what a tried-on part adds or takes away. Without a vehicle it becomes null and the bars show
    /// no difference.
    /// </summary>
    public void RefreshDefaultParameters() => defaultparameters = CGame.Instance?.GetVehicle()?.Parameters;

    // ---- the list ----

    public void InitScrollList()
    {
        scrollVehicles = [.. VehicleDatas.GetSortedVehicleDatas()];
        MakeTiles(scrollVehicles.Count, SelectVehicle);
    }

    public void RefreshScrollList()
    {
        var storage = CGame.Instance?.storage;
        for (int i = 0; i < scrollVehicles.Count; i++)
        {
            var (car, tile) = (scrollVehicles[i], goScrollListItems[i]);
            // An owned car counts as available even if its unlock condition isn't met.
            bool isOwned = User.HasVehicle(car.vType), isAvailable = isOwned || car.IsUnlocked();
            if (car.vType == eVehicle.mustang) mustangIndexForTutorial = i;
            if (storage?.GetTierData(car.tier) is { } chapter)
                tile.Paint(chapter.nameColor, chapter.bgColor, chapter.spriteId, isAvailable);
            // The picture is passed as a function, so the tile decides when it is fetched.
            tile.Show(car.vehicleName, () => storage?.GetVehicleSprite(car.vType, false), isOwned, isAvailable);
        }
        ScrollToSelection();
    }

    public IEnumerator<Wait> SelectVehicle(int i)
    {
        var car = scrollVehicles[i].vType;
        // A tap on the car already shown does nothing, not even a sound.
        if (car == Showroom.Car) yield break;
        Click(SoundManager.eSoundClip2D.GUI_Part_Select_01);
        Look(car);
        if (car == eVehicle.mustang) MenuTutorial.Show(MenuTutorial.eID.forge, 2);
        CheckRequirement();
    }

    private void Look(eVehicle car)
    {
        // The order matters: the showroom changes car first, then the baseline is taken from the
        // new car, then the bars are drawn. With an old baseline they would show the gap between
        // two cars as gains and losses.
        Showroom.Show(car);
        RefreshDefaultParameters();
        RefreshVehicleInfos();
        // Launched and not awaited, so Look returns while the parts panel is still catching up.
        Launch(RefreshCustomization());
        RefreshSelection();
    }

    // ---- views ----

    /// <summary>The full-screen view, in which the player turns the camera.</summary>
    public IEnumerator<Wait> OnViewCar(bool b)
    {
        isFullScreenCar = b;
        go_gui.SetActive(!b);
        go_fullscreen_car.SetActive(b);
        // Back from full screen, an open parts panel gets the close-up of its category again;
        // otherwise the camera leaves or enters the free view by the flag.
        if (!b && isCustomizationActive) GarageCamera.instance?.SetFreeCam(false, LastCustomizationCamPos, LastCustomizationCamRot, false);
        else GarageCamera.instance?.Set(b, false);
        yield break;
    }

    public override void OnGUILayoutChanged()
    {
        base.OnGUILayoutChanged();
        // The fixed view depends on the window's shape.
        if (!isFullScreenCar && !isCustomizationActive) GarageCamera.instance?.SetDefaultCamPos(true);
    }

    private static void FrameVehicle()
    {
        const float Air = 10;
        // The margins that the interface covers: left, bottom, right and top, each with 10 units
        // of air. Half the height turns the band's position, counted from the middle, into a
        // distance from the lower edge: at a height of 1080, a band 120 high at -400 covers 540 -
        // 400 + 60 = 200.
        GarageCamera.instance?.Node.Get<GarageLens>()?.Covered = new Vector4(
            Edge + BackWidth, InterfaceSpace.Height / 2 + BandY + BandHeight / 2, Edge + CardWidth, GUI_TopBar.Height) + new Vector4(Air);
    }

    // ---- leaving ----

    /// <summary>The back key closes what lies over the garage before it leaves.</summary>
    private IEnumerator<Wait> OnBackKey() =>
        goEvolveDisabled.ActiveSelf ? OnCloseWeaponEvolveDisabled()
        : isFullScreenCar ? OnViewCar(false)
        : isCustomizationActive ? CloseCustomization()
        : OnClose();

    public IEnumerator<Wait> OnClose()
    {
        // A second tap during the fade finds input disabled and ends here, so the screen is closed
        // once.
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        MenuTutorial.Complete(MenuTutorial.eID.playAfterUpgrade, true);
        MenuTutorial.Complete(MenuTutorial.eID.playAfterCustomization, true);
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
        // If another screen lies beneath, it comes to the front; with none left the map has to be
        // opened.
        if (Screens.GetGUICount() == 0) yield return Await(Screens.OnMap());
    }

    public override IEnumerator<Wait> Hide()
    {
        // Hide is no iterator itself, so the car goes back at the call and not at the first step
        // of the returned coroutine.
        Showroom.PutCarBack();
        return base.Hide();
    }

    public override void HideImmediate()
    {
        base.HideImmediate();
        Showroom.PutCarBack();
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        go_upgradeFuelVFX.SetActive(false);
        go_upgradeArmorVFX.SetActive(false);
        Garage3D.instance?.Present(true);
        if (Showroom.Car == eVehicle.mustang) MenuTutorial.Show(MenuTutorial.eID.forge, 9);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The highlights would otherwise stay lit on the buttons until the next CheckRequirement.
        HideRequirementWarning();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The parts panel is told to close along with its garage, whichever way the screen goes.
        guiCarCustomization.OnClose();
    }
}
