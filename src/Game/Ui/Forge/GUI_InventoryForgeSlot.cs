/*
 * Keeps one furnace of the forge screen in step with the timer that the profile holds for it.
 * Refresh reads that timer and its recipe into fields and switches the pictures; OnUpdate then
 * renews the countdown and calls Refresh once more when it runs out. The button handlers work on
 * the timer or the profile and leave the drawing to Refresh, which only an unlock calls by itself.
 * idx has to be set before any of this, since it picks both the timer and the unlock flag.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// One furnace: locked, empty, forging, or done and waiting to be claimed. Its whole state is the forge's timer in the profile.
/// </summary>
public sealed partial class GUI_InventoryForgeSlot : Widget
{
    /// <summary>The kind of timer that belongs to each slot.</summary>
    public static readonly eTimerType[] TimerTypes = [eTimerType.forge, eTimerType.forge2, eTimerType.forge3];

    /// <summary>
    /// From 0 to 2, the range of TimerTypes; with the initial -1, reading type throws.
    /// </summary>
    public int idx = -1;

    private TimerSaveData? timerSaveData;
    private DTokenConvert? data;
    /// <summary>
    /// Set by Refresh when it finds the countdown at zero; it stops OnUpdate from refreshing again
    /// in each later frame.
    /// </summary>
    private bool isDoneChecked;
    /// <summary>
    /// What the price button and the time label show now, so that ShowTime writes to them only on a
    /// change.
    /// </summary>
    private int lastGoldPrice = -1, shownSeconds = -1;

    public eTimerType type => TimerTypes[idx];

    private bool IsUnlocked => User.IsForgeEnabled[idx];

    /// <summary>
    /// Without a timer Refresh leaves isDoneChecked as it was, so the flag alone could still speak
    /// of a forge that is gone.
    /// </summary>
    public bool IsDone => timerSaveData != null && isDoneChecked;

    /// <summary>Enter presses the claim button, if it is shown.</summary>
    public bool TakesEnter
    {
        set => btnClaim.Shortcut = value ? Key.Enter : Key.None;
    }

    public bool IsAvailable() => IsUnlocked && User.GetTimerSaveData(type) == null;

    protected override void Wire()
    {
        btnSpeedUpGold.Tapped(OnSpeedUpGold);
        btnUnlockSlot.Tapped(OnUnlockSlot);
        btnSpeedUpGold.btn.Sound = btnUnlockSlot.btn.Sound = null;
        btnSpeedUpVideo.Commits(OnSpeedUpVideo);
        btnClaim.Tapped(OnClaim);
    }

    public void Refresh()
    {
        var timer = timerSaveData = User.GetTimerSaveData(type);
        data = timer == null ? null : GameDatas.GetTokenConvert((DTokenConvert.eType)timer.id);
        bool isForging = timer?.GetRechargeCountdown() > 0;
        goLocked.SetActive(!IsUnlocked);
        goEmpty.SetActive(IsUnlocked && timer == null);
        goForgeInProgress.SetActive(IsUnlocked && timer != null);
        goForging.SetActive(isForging);
        goCompleted.SetActive(!isForging);
        fire.Heat = !IsUnlocked ? 0 : timer == null ? FurnaceFire.Embers : isForging ? 1 : FurnaceFire.Cooling;
        var unlockPrice = ItemRequirement.Init(0, GameDatas.GetForgeUnlockGoldPrice(idx));
        btnUnlockSlot.Refresh(Localization.Localize("FORGE_unlock"), unlockPrice, false);
        vqTokenFrom.Node.SetActive(data != null);
        vqTokenTo.Node.SetActive(data != null);
        if (data != null) ShowRecipe(data, timer!.extraParam);
        if (timer == null) return;

        btnSpeedUpVideo.Label.SetText(Localization.Localize("TIMER_video_title_2", TimerSteps.VideoMinutes(type)));
        lbl_count.SetText(timer.extraParam < 2 ? "" : $"x{timer.extraParam}");
        isDoneChecked = !isForging;
        // The player's gold may have changed, and with it the price's colour.
        lastGoldPrice = -1;
        ShowTime(timer);
    }

    private void ShowRecipe(DTokenConvert recipe, int times)
    {
        vqTokenFrom.ShowItem(recipe.Input);
        vqTokenTo.ShowItem(recipe.Output);
        // A count of 0 is taken as 1: with an input amount of 3, times 0 shows x3 and times 2
        // shows x6.
        lblForgeTokenCount.SetText($"x{recipe.InputAmount * Math.Max(1, times)}");
        // Rests on the enum's order: the vehicle recipes have to stay before
        // weapon_bronze_to_silver.
        bool isForVehicles = recipe.Type < DTokenConvert.eType.weapon_bronze_to_silver;
        goTokenFx6Side.SetActive(isForVehicles);
        goTokenFxCircle.SetActive(!isForVehicles);
    }

    /// <summary>Called in each frame in which the forge takes input.</summary>
    public void OnUpdate()
    {
        if (timerSaveData is not { } timer || User.ForceForbidUpdateTimers || isDoneChecked) return;
        if (timer.GetRechargeCountdown() > 0) ShowTime(timer);
        else Refresh();
    }

    private void ShowTime(TimerSaveData timer)
    {
        float left = (float)timer.GetRechargeCountdown();
        if ((int)left != shownSeconds) lbl_timer_time.SetText(Util.GetFormattedTime3(left));
        shownSeconds = (int)left;
        // With 50 of 200 seconds left the bar stands at 1 - 0.25 = 0.75; a timer without length
        // shows a full bar instead of dividing by zero.
        timer_pb.FilledShare = timer.maxTime > 0 ? 1 - Math.Clamp(left / timer.maxTime, 0, 1) : 1;
        int price = PriceToFinish(timer);
        if (price == lastGoldPrice) return;
        lastGoldPrice = price;
        btnSpeedUpGold.Refresh(Localization.Localize("FORGE_finish"), ItemRequirement.Init(0, price), false);
    }

    /// <summary>
    /// Gives both the price on the button and the one that is charged, so the two follow the same
    /// rule.
    /// </summary>
    private static int PriceToFinish(TimerSaveData timer) => timer.isFree ? 0 : TimerSteps.GoldPrice(timer, timer.GetRechargeCountdown());

    /// <summary>Finishing the running forge costs nothing from now on.</summary>
    public void SetFreeTimer()
    {
        if (timerSaveData != null) timerSaveData.isFree = true;
    }

    // ---- what the buttons do ----

    public IEnumerator<Wait> OnSpeedUpGold()
    {
        if (timerSaveData is not { } timer) yield break;
        // Kept in locals because a Refresh during the purchase can replace data before Finish
        // reports it.
        var (price, from, to) = (PriceToFinish(timer), data?.Input, data?.Output);
        string reason = $"Speed up forge time ( {from} to {to}";
        yield return Wait.For(new Purchase(price, reason)
        {
            Button = btnSpeedUpGold,
            Retry = OnSpeedUpGold,
            IsOnSale = () => User.GetTimerSaveData(type) == timer && timer.GetRechargeCountdown() > 0,
            Grant = Finish,
        }.Make());

        void Finish()
        {
            // Rounded up so that the step covers the whole timer: 90.5 becomes 91, where a plain
            // cast would leave half a second.
            User.SpeedUpTimer(timer, (int)MathF.Ceiling(timer.maxTime));
            MenuTutorial.Show(MenuTutorial.eID.forge, 7);
            Track(eEvent.TimerFinish, new() { ["Type"] = type.ToString() });
            Track(eEvent.SpendGold,
                new() { ["Placement"] = "ForgeTimerFinish", ["Gold"] = price, ["ConvertTo"] = $"{to}", ["ConvertFrom"] = $"{from}" });
            // Purchase records no transaction for a price of 0, but a free finish must be recorded too.
            if (price == 0) AdminTool.Instance.AddTransactionToBulk(eItemID.gold, 0, reason);
        }

        static void Track(eEvent happened, Dictionary<string, object> facts)
        {
            (facts["Tier"], facts["UserLevel"]) = (((int)User.LastSelectedTier).ToString(), User.LastSelectedLevelId.ToString());
            PluginManager.analytics?.TrackEvent(happened, facts, false);
        }
    }

    /// <summary>
    /// Without an ads plugin the left side is null, which does not equal true, so the warning is
    /// shown.
    /// </summary>
    public IEnumerator<Wait> OnSpeedUpVideo() => PluginManager.ads?.HasCachedRewardedVideo() == true
        ? Screens.WatchVideo("ForgeTimer", OnTimerVideoEnded)
        : Screens.ShowVideoWarning();

    /// <summary>Callback of the video. It also works when the forge screen was closed meanwhile.</summary>
    public IEnumerator<Wait> OnTimerVideoEnded() => TimerSteps.PayVideo(timerSaveData);

    public IEnumerator<Wait> OnUnlockSlot()
    {
        int price = GameDatas.GetForgeUnlockGoldPrice(idx);
        if (IsUnlocked) yield break;
        if (User.Params[eItemID.gold] >= price) rattle.Play();
        yield return Wait.For(new Purchase(price, "Unlock another forge slot")
        {
            Button = btnUnlockSlot,
            IsOnSale = () => !IsUnlocked,
            Grant = Unlock,
        }.Make());

        void Unlock()
        {
            // The profile is changed before the check of IsAlive, so a slot closed during the
            // purchase is still unlocked; only the redraw and the effects are left out.
            User.IsForgeEnabled[idx] = true;
            if (!IsAlive) return;
            Refresh();
            unlockFX.Play();
            fire.Flare();
        }
    }

    public IEnumerator<Wait> OnClaim()
    {
        // Asks the profile at the moment of the tap; a missing or still running timer ends the
        // method without a claim.
        if (User.GetTimerSaveData(type) is { } timer && timer.GetRechargeCountdown() <= 0)
            yield return Await(User.CompleteTimer(timer, force: true));
    }
}
