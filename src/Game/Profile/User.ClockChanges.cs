using Sorvik.Engine;

namespace Sorvik.Game;

// The profile stores moments in the device's local time. That clock goes back at the end of summer time, after a flight west, and when a
// wrong date is corrected. Without the corrections below, timers and keys would then take an hour longer, or years.
public static partial class User
{
    private const string ClockKey = "ClockWas", PaidUntilKey = "ClockPaidUntil";

    /// <summary>Less is no jump of the clock, only a slow frame, a quick restart, or the system correcting some seconds.</summary>
    private static readonly TimeSpan shortestJump = TimeSpan.FromMinutes(1);

    /// <summary>A flight west repeats part of a day. Whoever goes further back corrects a wrong date.</summary>
    internal static readonly TimeSpan oneFlight = TimeSpan.FromDays(1);

    /// <summary>The device's time and the program's own at the last check.</summary>
    private static DateTime clockWas;
    private static double wallTimeWas;

    /// <summary>The latest time that the clock had shown before it went back. Up to there, waiting has been paid once.</summary>
    private static DateTime paidUntil;

    /// <summary>
    /// True when the clock went back and has only come as far again as it had been: this day's reward has been paid. A wrong year would
    /// repeat too many days.
    /// </summary>
    internal static bool IsDayRepeated => Clock.Now.Date <= paidUntil.Date && paidUntil <= Clock.Now + oneFlight;

    /// <summary>So that the first check also notices what happened to the clock while the game was closed.</summary>
    private static void LoadClock()
    {
        clockWas = StoredText.Time(Settings.GetText(ClockKey)) ?? Clock.Now;
        paidUntil = StoredText.Time(Settings.GetText(PaidUntilKey)) ?? default;
        wallTimeWas = Clock.WallTime;
    }

    private static void SaveClock()
    {
        Settings.Set(ClockKey, StoredText.Of(clockWas));
        Settings.Set(PaidUntilKey, StoredText.Of(paidUntil));
    }

    private static void CheckClock()
    {
        var now = Clock.Now;
        var jump = now - clockWas - TimeSpan.FromSeconds(Clock.WallTime - wallTimeWas);
        if (now < clockWas)
        {
            if (clockWas - now > shortestJump && paidUntil < clockWas) (paidUntil, needToSaveUserData) = (clockWas, true);
            MoveFutureToNow();
        }
        else if (jump > shortestJump && clockWas < paidUntil) DelayWaits(now);
        (clockWas, wallTimeWas) = (now, Clock.WallTime);
    }

    /// <summary>
    /// Called when the clock jumps ahead after it had gone back. The time that it repeats counts only while the game runs; otherwise a date
    /// that goes to and fro would finish the same timer again and again.
    /// </summary>
    private static void DelayWaits(DateTime now)
    {
        var repeated = (now < paidUntil ? now : paidUntil) - clockWas;
        foreach (var timer in TimerSaveDatas) EndBy(timer, timer.EndDate + repeated, now);
        foreach (var pool in keyPools) pool.Delay(repeated);
        AdAdapterSponsor.Delay(repeated);
        // After a wrong year, one absence is enough.
        if (paidUntil > now + oneFlight) paidUntil = default;
    }

    /// <summary>Ends the timer at that moment, but never later than if it began now.</summary>
    private static void EndBy(TimerSaveData timer, DateTime end, DateTime now)
    {
        var latest = now.AddSeconds(timer.Duration);
        timer.EndDate = end < latest ? end : latest;
        timer.endTime = timer.EndDate.Ticks;
    }

    /// <summary>
    /// Corrects every stored moment that lies further in the future than it can: the wait for it begins anew, and nothing is paid early.
    /// Called after loading the profile and when the clock has gone back. <see cref="QuestSystem"/> corrects its day when it has loaded: a
    /// quit before the login must store none of this.
    /// </summary>
    private static void MoveFutureToNow()
    {
        var now = Clock.Now;
        foreach (var timer in TimerSaveDatas) EndBy(timer, timer.EndDate, now);
        foreach (var pool in keyPools) pool.MoveFutureToNow();
        // Stored moments up to a day ahead are left alone, so that no day's reward is paid twice.
        if (FromTicks(LastDailyBonusSavedTimeTicks) > DailyBonus.GetNow() + oneFlight)
            LastDailyBonusSavedTimeTicks = DailyBonus.GetNow().Ticks;
        if (LastShotRewardTime > now + oneFlight) LastShotRewardTime = now;
        if (GameDatas.SpecialOfferStartTimeTicks > now.Ticks) GameDatas.InitCurrentSpecialOfferAvailability();
        AdManager.MoveFutureToNow();
        AdAdapterSponsor.MoveFutureToNow();
        // Articles are numbered by their day. One from a wrong date, such as 2030, would keep today's from counting as newer.
        News.RemoveAll(article => article.date > now.Ticks);
    }
}
