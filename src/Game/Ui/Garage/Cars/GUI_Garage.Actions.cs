/*
 * Runs the garage's taps as coroutines: buying, upgrading, evolving, speeding up a timer, the
 * parts panel and the screenshot. Purchases first close the menu highlight, then go through
 * GarageTrade or an UpgradeLogic, and refresh the screen only if it is still alive. The parts
 * panel is governed by isCustomizationActive, which is changed before any wait so that overlapping
 * calls see the new state. Panels move through Slide, which keeps one routine for each node.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game;

// What the garage's buttons do. The screen handles one tap at a time, and each coroutine checks its conditions again after every wait.
public sealed partial class GUI_Garage
{
    /// <summary>
    /// OutOfSight and Floor are local heights. A panel on the window's lower edge rests at -384 and
    /// slides 616 down to -1000.
    /// </summary>
    private const float OutOfSight = -1000, Floor = -384, LogoSeconds = 1.2f;

    /// <summary>
    /// The latest slide of each node. Without it, a panel closed while still opening would have two
    /// routines writing its position.
    /// </summary>
    private readonly Dictionary<Node, Routine> slides = [];
    private bool buyEnabled = true, isUpgrageFuelInProgress, isUpgrageArmorInProgress;
    private Node? screenshotLogo;

    /// <summary>Pays now; the player gets the vehicle when its build timer ends.</summary>
    public IEnumerator<Wait> OnBuy()
    {
        if (!buyEnabled) yield break;
        if (timerSaveData != null)
        {
            Launch(GUI_TimerInProgress.Open(timerSaveData));
            yield break;
        }
        // Cleared before the first wait, so a second call during the purchase ends at the check
        // above.
        buyEnabled = false;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        // The car is read after the wait, since another may be parked by then. The sale condition
        // is passed as a function, so it gives the state at the moment it is called: unlocked, no
        // car being built, and not owned yet.
        if (Parked?.Datas is { } car)
            yield return Await(GarageTrade.Buy(car.Requirement, $"Buy car: {car.vType}", () => StartBuilding(car), btn_buy,
                isOnSale: () => car.IsUnlocked() && User.GetTimerSaveData(eTimerType.car) == null && !User.HasVehicle(car.vType)));
        buyEnabled = true;
    }

    private void StartBuilding(VehicleDatas car)
    {
        GarageTrade.StartTimer(eTimerType.car, (int)car.vType, car.timer);
        // The purchase can finish after the screen has gone. The timer, report and quest must go
        // on regardless; only the refresh needs the screen.
        if (IsAlive) RefreshVehicleInfos();
        GarageTrade.Report(eEvent.BuyNewCar, ("VehicleID", $"{car.vType}"), ("Early", "false"));
        QuestSystem.OnEvent(Mission.eType.BuyCar, 1, true);
    }

    public IEnumerator<Wait> OnUpgradeFuel()
    {
        // Fuel and armor have a flag each, so one running upgrade blocks only its own kind.
        if (isUpgrageFuelInProgress) yield break;
        isUpgrageFuelInProgress = true;
        yield return Wait.For(Upgrade(fuelLogic));
        isUpgrageFuelInProgress = false;
    }

    public IEnumerator<Wait> OnUpgradeArmor()
    {
        if (isUpgrageArmorInProgress) yield break;
        isUpgrageArmorInProgress = true;
        yield return Wait.For(Upgrade(armorLogic));
        isUpgrageArmorInProgress = false;
    }

    private IEnumerator<Wait> Upgrade(UpgradeLogic logic)
    {
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(logic.Upgrade());
        if (!IsAlive) yield break;
        RefreshVehicleInfos();
        CheckRequirement();
    }

    public IEnumerator<Wait> OnSpeedUp()
    {
        RefreshTimer();
        if (timerSaveData is { } timer)
        {
            yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
            Click();
            Launch(GUI_TimerInProgress.Open(timer, selfSpeedUp: true));
        }
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> OnEvolve()
    {
        Click();
        // The lock's visibility is the condition itself: whatever switches goEvolveLocked also
        // decides whether a tap explains or evolves.
        if (goEvolveLocked.ActiveSelf)
        {
            yield return Await(Screens.ShowPopupAnim(goEvolveDisabled, goEvolveDisabledAnim, goEvolveDisabledBG));
            yield break;
        }
        if (CGame.Instance?.GetVehicle()?.Datas is not { } car) yield break;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        var own = User.GetVehicleSaveData(car.vType);
        // Checked after the wait, on the data as it is now. A level without a requirement has no
        // price and ends here.
        if (!IsReadyToEvolve(car, own) || car.GetEvolveRequirement(own.evolveLevel) is not { } price) yield break;
        // The grant raises the evolve level and starts both upgrades over: evolve 1, armor 3, fuel
        // 2 becomes 2, 0, 0. The popup then gets 1, the level before.
        yield return Await(GarageTrade.Buy(price, "Not specified", grant: () =>
        {
            (own.evolveLevel, own.armorLevel, own.fuelLevel) = (own.evolveLevel + 1, 0, 0);
            User.OnParamChanged();
            Launch(GUI_Evolve_Car.Open(car.vType, own.evolveLevel - 1));
        }));
    }

    public IEnumerator<Wait> OnCloseWeaponEvolveDisabled()
    {
        Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        yield return Await(Screens.HidePopupAnim(goEvolveDisabled, goEvolveDisabledAnim, goEvolveDisabledBG));
    }

    // ---- the parts panel ----

    public IEnumerator<Wait> OpenCustomization()
    {
        if (IsCustomizationLocked || isCustomizationActive || Parked is not { } vehicle || !User.HasVehicle(vehicle.vType)) yield break;
        GarageTrade.Report(eEvent.CheckCustomization, ("Cash", User.Params[eItemID.coin]));
        isCustomizationActive = true;
        RefreshDefaultParameters();
        Screens.CloseImmediate<GUI_MenuHighlight>();
        Slide(go_upgrades, OutOfSight, 2);
        btn_customization.Node.SetActive(false);
        Slide(scrollList.Node, OutOfSight, 2.5f);
        ShowParts(vehicle);
        // Slide starts from the node's present position, so the panel is put out of sight first;
        // it then rises the full way even if it was left elsewhere.
        guiCarCustomization.Node.LocalPosition = guiCarCustomization.Node.LocalPosition with { Y = OutOfSight };
        yield return Wait.For(Slide(guiCarCustomization.Node, Floor, 2.5f));
        MenuTutorial.Show(MenuTutorial.eID.customization, 1);
        yield return Wait.Frame;
    }

    private void ShowParts(Vehicle vehicle) =>
        Launch(guiCarCustomization.Show([vehicle, GUI_CarCustomization.lastPartPlacement, GUI_CarCustomization.lastPartType]));

    public IEnumerator<Wait> CloseCustomization()
    {
        if (!isCustomizationActive) yield break;
        isCustomizationActive = false;
        Slide(go_upgrades, Floor, 2.5f);
        btn_customization.Node.SetActive(true);
        Slide(scrollList.Node, ListY, 2.5f);
        // The argument is evaluated first, so the slide is already running when SwitchOffParts
        // begins to watch it.
        Launch(SwitchOffParts(after: Slide(guiCarCustomization.Node, OutOfSight, 2.5f)));
        guiCarCustomization.OnClose();
        RefreshDefaultParameters();
        RefreshVehicleInfos();
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> SwitchOffParts(Routine after)
    {
        while (after.IsRunning) yield return Wait.Frame;
        // If the panel was opened again in the meantime the flag is true, and switching the node
        // off would hide the open panel.
        if (IsAlive && !isCustomizationActive) guiCarCustomization.Node.SetActive(false);
    }

    /// <summary>When another vehicle is shown: only an owned one can be customized.</summary>
    public IEnumerator<Wait> RefreshCustomization()
    {
        if (!isCustomizationActive) yield break;
        if (!User.HasVehicle(Showroom.Car))
        {
            yield return Wait.For(CloseCustomization());
            // Closing comes first, as it clears the flag and starts the panel's slide; the camera
            // then leaves the part it was showing.
            GarageCamera.instance?.SetDefaultCamPos(false);
        }
        else if (Parked is { } vehicle && vehicle != guiCarCustomization.vehicle) ShowParts(vehicle);
    }

    /// <summary>Slides a node up or down, and stops any slide that it is still in.</summary>
    private Routine Slide(Node part, float toY, float speed)
    {
        slides.GetValueOrDefault(part)?.Stop();
        return slides[part] = Screens.Run(GUIAnimation.PlayAnim(part, part.LocalPosition, part.LocalPosition with { Y = toY }, speed, 1));
    }

    /// <summary>
    /// Saves the vehicle with the game's logo and without the menus. A desktop has no share sheet: a toast names the folder.
    /// </summary>
    public void TakeScreenshot()
    {
        // A logo still on screen from the last shot ends the call, so two shots can't overlap.
        if (screenshotLogo.OrNull() != null || Camera.Main is not { } camera) return;
        if (Templates.Create("ScreenshotLogo", camera.Node) is not { } logo) return;
        (screenshotLogo, logo.LocalRotation, logo.LocalScale) = (logo, Quaternion.Identity, new Vector3(1.75f));
        // The logo hangs on the camera, 2.5 units beyond the near plane, so that it isn't clipped.
        logo.Position = camera.ScreenToWorld(new Vector3(Screen.Width, Screen.Height, camera.Near + 2.5f));
        GarageCamera.instance?.Pause();
        string? path = Util.TakeScreenShot();
        if (path != null) Log.Info(path);
        Screens.guiNotification?.AddNotificationScreenshot(path);
        Screens.guiNotification?.ShowNotifications();
        // Logo and pause end after 1.2 seconds, also when no path came back.
        Util.CallWithDelay(LogoSeconds, () =>
        {
            logo.Destroy();
            // The armory keeps the camera paused while it has borrowed it.
            if (ArmoryBench.Instance is not { IsShowing: true }) GarageCamera.instance?.Resume();
        });
    }
}
