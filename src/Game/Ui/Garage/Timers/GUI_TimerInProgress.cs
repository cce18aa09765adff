/*
 * Runs the popup over a single running timer. Open passes the timer and the speed-up flag to Show,
 * which keeps the timer and fills the labels; from then on Step redraws the countdown, the bar and
 * the gold price from it. Gold, a video and tickets are three ways to the same call,
 * User.SpeedUpTimer, made here or in TimerSteps. A handler that finds the timer due launches
 * OnClose itself.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Shows one running timer and sells ways to shorten it. It only moves the timer's end: the profile's own check completes the timer and
/// closes this popup.
/// </summary>
public sealed partial class GUI_TimerInProgress : GUI_Base
{
    private bool isFree;
    private TimerSaveData? timerSaveData;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    /// <param name="selfSpeedUp">True if the player asked to speed up; false if the timer blocked something that the player tapped.</param>
    public static IEnumerator<Wait> Open(TimerSaveData timer, bool selfSpeedUp = false) =>
        Screens.ShowIE<GUI_TimerInProgress>(timer, selfSpeedUp);

    public TimerSaveData? GetTimerSaverData() => timerSaveData;

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_video.CommitsSilently(OnVideoTimerTicket);
        btn_finish.CommitsSilently(OnFinish);
        btn_free.CommitsSilently(OnFinish);
        // Hidden until SetFree swaps it in for btn_finish. Both buttons run OnFinish, so isFree
        // alone decides whether gold is charged.
        btn_free.Node.SetActive(false);
        foreach (var ticket in tickets)
            ticket.btn_use.CommitsSilently(() => UseTicket(ticket));
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Node.SetActive(true);
        inputEnabled = false;
        timerSaveData = Value<TimerSaveData>(values, 0);
        ShowTitles(timerSaveData.type, selfSpeedUp: Value(values, 1, whenAbsent: false));
        lbl_video_time.SetText(Localization.Localize("TIMER_video_title", TimerSteps.VideoMinutes(timerSaveData.type)));
        ShowSubject(timerSaveData);
        ShowTime(timerSaveData);
        yield return Wait.For(base.Show([]));
        using (HoldInput()) yield return Await(MenuTutorial.ShowIE(MenuTutorial.eID.customization, 4));
        // Lifts the flag that keeps upgrade rows from redrawing their countdown, but not before
        // the wait for the tutorial step is over.
        User.ForceForbidUpdateTimers = false;
    }

    /// <summary>
    /// Exactly one heading style is used: a car_fuel timer that blocked a tap shows lbl_title_car
    /// and the subtitle, while the same timer opened by the player's own wish shows only
    /// lbl_title_speedup with the text of TIMER_upgrade_title. Types without an own label, such as
    /// explore, match none of the three, so all of them are hidden.
    /// </summary>
    private void ShowTitles(eTimerType type, bool selfSpeedUp)
    {
        var (own, title, subtitle) = type switch
        {
            eTimerType.car_fuel or eTimerType.car_armor => (lbl_title_car, "TIMER_upgrade_title", "TIMER_subtitle_upgrade"),
            eTimerType.weapon_damage or eTimerType.weapon_reload => (lbl_title_weapon, "TIMER_upgrade_title", "TIMER_subtitle_upgrade"),
            eTimerType.car_part => (lbl_title_parts, "TIMER_part_title", null),
            eTimerType.explore => (null, "TIMER_explore_title", "TIMER_subtitle_explore"),
            eTimerType.car => (lbl_title_car, "TIMER_general_title", null),
            eTimerType.weapon => (lbl_title_weapon, "TIMER_general_title", null),
            eTimerType.forge or eTimerType.forge2 or eTimerType.forge3 => (null, "TIMER_forge_title", null),
            eTimerType.daily_reward_box => (null, "TIMER_daily_reward_box_title", null),
            _ => ((Label?)null, "TIMER_general_title", (string?)null),
        };
        foreach (var label in (Label[])[lbl_title_car, lbl_title_weapon, lbl_title_parts])
            label.Node.SetActive(label == own && !selfSpeedUp);
        lbl_title_speedup.Node.SetActive(selfSpeedUp);
        lbl_title_speedup.SetText(Localization.Localize(title));
        lbl_subtitle.Node.SetActive(!selfSpeedUp);
        lbl_subtitle.SetText(subtitle == null ? "" : Localization.Localize(subtitle));
    }

    public override void Step()
    {
        base.Step();
        if (timerSaveData != null) ShowTime(timerSaveData);
    }

    /// <summary>
    /// Countdown, bar and price come from one reading of the time left, so they agree with each
    /// other: 90 seconds left of 360 fill the bar to 0.25. The effect bar copies pb and must
    /// therefore follow TimerSteps.Show. The price here is only shown; TimerSteps.Finish works it
    /// out again when the player taps.
    /// </summary>
    private void ShowTime(TimerSaveData timer)
    {
        double left = timer.GetRechargeCountdown();
        TimerSteps.Show(lbl_time, pb, left, timer.maxTime);
        pb_renderer_fx.FilledShare = pb.FilledShare;
        lbl_gold.SetText(Util.FormatCash(TimerSteps.GoldPrice(timer, left)));
    }

    /// <summary>For the tutorial: finishing costs nothing until the popup is closed.</summary>
    public void SetFree()
    {
        isFree = true;
        btn_free.Node.SetActive(true);
        btn_finish.Node.SetActive(false);
    }

    /// <summary>
    /// Finish returns false if the timer is over or the gold is short, and then the popup stays. It
    /// gets this method as the retry, so the not-enough popup can start the same purchase again.
    /// </summary>
    public IEnumerator<Wait> OnFinish()
    {
        if (timerSaveData is { } timer &&
            TimerSteps.Finish(timer, isFree, $"{timer.type}", $"Speed up timer: {timer.type}", retry: OnFinish))
            Launch(OnClose());
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> OnVideoTimerTicket() => TimerSteps.StartVideo($"{timerSaveData?.type}", OnVideoEnded);

    /// <summary>
    /// PayVideo shortens the timer first and then waits for the reward popup, so this popup may be
    /// gone afterwards and is tested before its effects play. Without a timer the comparison below
    /// is false and nothing closes.
    /// </summary>
    public IEnumerator<Wait> OnVideoEnded()
    {
        yield return Await(TimerSteps.PayVideo(timerSaveData));
        if (!IsAlive) yield break;
        if (timerSaveData?.GetRechargeCountdown() <= 0) Launch(OnClose());
        ps_timer.Play();
        anim_pb_timer.Play();
    }

    private IEnumerator<Wait> UseTicket(GUI_TimerTicket ticket)
    {
        yield return Wait.For(OnUseTimerTicket(ticket.id));
        if (!ticket.IsAlive) yield break;
        ticket.Use();
        ticket.Refresh();
        // Holds off further taps, so that a double tap spends only one ticket.
        yield return Wait.Seconds(GUI_BuyButton.FxTime);
    }

    /// <summary>
    /// A ticket is spent only with a timer set and at least one in stock, so the count can't drop
    /// below zero. The ticket's speedup_sec sets how much time comes off.
    /// </summary>
    public IEnumerator<Wait> OnUseTimerTicket(eItemID id)
    {
        if (timerSaveData is { } timer && User.Params[id] > 0)
        {
            GarageTrade.Report(eEvent.TimerUse, ("TimerID", $"{id}"), ("Type", $"{timer.type}"));
            User.Params[id]--;
            bool isDue = User.SpeedUpTimer(timer, GameDatas.TimerTicket_Datas[id].speedup_sec);
            User.OnParamChanged();
            if (isDue) Launch(OnClose());
        }
        Screens.RefreshStartGame();
        yield return Wait.Frame;
    }

    /// <summary>
    /// Several paths can launch this for one popup, so a later call finds it gone and does nothing.
    /// </summary>
    private IEnumerator<Wait> OnClose()
    {
        if (IsAlive) yield return Wait.For(Dismiss());
    }
}
