using Sorvik.Engine;

namespace Sorvik.Game;

// The profile stores moments in the device's local time. That clock goes back at the end of summer time, after a flight west, and when a
// wrong date is corrected. Without the correction below, timers and keys would then take an hour longer, or years.
public static partial class User
{
    private static DateTime clockWas;

    private static void CheckClock()
    {
        var now = Clock.Now;
        if (now < clockWas) MoveFutureToNow();
        clockWas = now;
    }

    /// <summary>
    /// Corrects every stored moment that lies further in the future than it can: the wait for it begins anew, and nothing is paid early.
    /// Called after loading the profile and when the clock has gone back.
    /// </summary>
    private static void MoveFutureToNow()
    {
        // From here on, so that a change during the logo or the intro is noticed too.
        var now = clockWas = Clock.Now;
        foreach (var timer in TimerSaveDatas)
        {
            var latest = now.AddSeconds(timer.Duration);
            if (timer.EndDate > latest) (timer.EndDate, timer.endTime) = (latest, latest.Ticks);
        }
        foreach (var pool in new[] { Energy_Challenge, Energy_Endurance, Energy_PVP, Energy_Story, Energy_Turret }) pool?.MoveFutureToNow();
        // A flight west repeats part of a day. Stored moments up to a day ahead are left alone, so that no day's reward is paid twice.
        var oneFlight = TimeSpan.FromDays(1);
        if (FromTicks(LastDailyBonusSavedTimeTicks) > DailyBonus.GetNow() + oneFlight)
            LastDailyBonusSavedTimeTicks = DailyBonus.GetNow().Ticks;
        if (LastShotRewardTime > now + oneFlight) LastShotRewardTime = now;
        if (GameDatas.SpecialOfferStartTimeTicks > now.Ticks) GameDatas.InitCurrentSpecialOfferAvailability();
        AdManager.MoveFutureToNow();
        // Articles are numbered by their day. One from a wrong date, such as 2030, would keep today's from counting as newer.
        News.RemoveAll(article => article.date > now.Ticks);
    }
}
