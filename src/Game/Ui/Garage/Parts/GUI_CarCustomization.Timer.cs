/*
 * Sells parts and follows the timer that installs them. OnBuyPart pays through GarageTrade.Buy,
 * whose grant, StartInstalling, starts the timer; RefreshTimer then caches the running record in
 * timerSaveData, and Step redraws the countdown from it. The timer is identified by vehicle and
 * part type, and may belong to another car than the one shown. Gold, a free finish and a video are
 * handed on to TimerSteps.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// Buying a part, and waiting for it. One part is installed at a time, on whichever vehicle.
public sealed partial class GUI_CarCustomization
{
    /// <summary>
    /// The record as of the last RefreshTimer; null when nothing was being installed then.
    /// </summary>
    private TimerSaveData? timerSaveData;

    /// <summary>The whole seconds that the countdown showed last.</summary>
    private int lastTime = -1;

    public TimerSaveData? GetTimerSaveData() => timerSaveData;

    /// <summary>
    /// Both ids must match, as the same part type can belong to more than one vehicle.
    /// </summary>
    internal bool IsInstalling(Part part) =>
        timerSaveData is { } timer && timer.id == (int)part.vehicleId && timer.id2 == (int)part.partType;

    public void RefreshTimer()
    {
        // Without a vehicle nothing changes, not even the cached record.
        if (vehicle == null) return;
        timerSaveData = User.GetTimerSaveData(eTimerType.car_part);
        go_timer.SetActive(timerSaveData != null);
        if (timerSaveData == null) return;
        ShowInstalling(vehicle, (eVehicle)timerSaveData.id, (ePartType)timerSaveData.id2);
        lbl_timer_time.SetText(TimerSteps.Text(timerSaveData.GetRechargeCountdown()));
        lbl_timer_video_time.SetText(Localization.Localize("TIMER_video_title_2", TimerSteps.VideoMinutes(eTimerType.car_part)));
    }

    /// <summary>
    /// The countdown stands under whatever part is selected, so it says whose it is: the category and the number of a part in this panel, or
    /// the name of another car.
    /// </summary>
    private void ShowInstalling(Vehicle car, eVehicle owner, ePartType type)
    {
        // If the car or the part can't be found, icon and text stay as they were.
        if (CGame.Instance?.storage?.GetVehicle(owner)?.GetPart(type) is not { partPlacement: var placement }) return;
        timer_category_icon.Set(IconOf(placement));
        if (owner != car.vType)
        {
            lbl_timer_part.SetText(VehicleDatas.GetVehicleDatas(owner)?.vehicleName ?? "");
            return;
        }
        // The number is the position in the category's list, counted from zero: index 3 reads as
        // 03.
        int number = ListParts(car, placement).FindIndex(part => part.partType == type);
        lbl_timer_part.SetText($"{Localization.Localize($"GARAGE_category_{placement}")} {number:00}");
    }

    public void Step()
    {
        if (timerSaveData is not { } timer) return;
        int time = (int)timer.GetRechargeCountdown();
        // The cast drops fractions, so text, bar and price are set once for each whole second and
        // not on every frame.
        if (time == lastTime) return;
        lastTime = time;
        lbl_timer_time.SetText(Util.ToTimeString(time, needDays: true));
        // The bar fills as time runs out; a maximum of zero or less gives a full bar instead of a
        // division by zero.
        timer_pb.FilledShare = timer.maxTime > 0 ? Math.Clamp(1 - time / timer.maxTime, 0, 1) : 1;
        lbl_timer_gold_price.SetText(Util.FormatCash(TimerSteps.GoldPrice(timer, time)));
    }

    public IEnumerator<Wait> OnBuyPart()
    {
        // Asks the user data and not the cached field. A running install, on whichever car, leads
        // to its own screen in place of a purchase.
        if (User.GetTimerSaveData(eTimerType.car_part) is { } running)
        {
            Click();
            Launch(GUI_TimerInProgress.Open(running));
            yield break;
        }
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        // Read after the wait above, during which the selection may have changed. A part without a
        // price can't be bought.
        if (SelectedPart is not { Requirement: { } price } part) yield break;
        if (!part.IsUnlocked(User.GetVehicleSaveData(part.vehicleId).evolveLevel)) yield break;
        // The sale condition is asked again after the button's effect, so a timer or a part gained
        // meanwhile stops the payment.
        yield return Await(GarageTrade.Buy(price, $"Buy part: {part.partType}", () => StartInstalling(part), btn_buy_part,
            isOnSale: () => User.GetTimerSaveData(eTimerType.car_part) == null && !User.HasPart(part.vehicleId, part.partType)));
        yield return Wait.Frame;
    }

    private void StartInstalling(Part part)
    {
        // Stores the same pair of ids that IsInstalling compares. It stands outside the check
        // below, since a part that is paid for must be installed even if the panel has closed.
        GarageTrade.StartTimer(eTimerType.car_part, (int)part.vehicleId, part.UpgradeTime, id2: (int)part.partType);
        if (IsAlive)
        {
            OnPartSelected(SelectedPart);
            if (GameDatas.USE_TIMER_FOR_VEHICLE_PARTS) Refresh();
        }
        MenuTutorial.Show(MenuTutorial.eID.customization, 3);
        AchievementSystem.IncreaseFamily(eAchievement.BuyCustomParts_Level1);
        GarageTrade.Report(eEvent.BuyPart, ("VehicleID", $"{Showroom.Car}"), ("PartType", $"{part.partType}"));
    }

    public IEnumerator<Wait> OnSpeedUpGold()
    {
        if (timerSaveData is not { } timer) yield break;
        // The record's isFree decides whether this finish costs anything; retry passes this same
        // coroutine, so that the step can be repeated.
        TimerSteps.Finish(timer, timer.isFree, "PartTimerFinish", "Speed up car customization", retry: OnSpeedUpGold);
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> OnSpeedUpVideo() => TimerSteps.StartVideo("CarCustomizationTimer", OnTimerVideoEnded);

    /// <summary>
    /// Fetched anew, as the record may have changed or ended while the video ran.
    /// </summary>
    public IEnumerator<Wait> OnTimerVideoEnded() => TimerSteps.PayVideo(User.GetTimerSaveData(eTimerType.car_part));

    /// <summary>For the tutorial: the running install can be finished for nothing.</summary>
    public void SetFreeTimer()
    {
        if (timerSaveData == null) return;
        // The flag sits on the record, where OnSpeedUpGold reads it; changing the buttons alone
        // would not make the finish free.
        timerSaveData.isFree = true;
        btn_speedup_free.Node.SetActive(true);
        btn_speedup_gold.Node.SetActive(false);
    }
}
