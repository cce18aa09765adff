using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The track of daily rewards. After a claim it advances by one day at the first check on a later date. An unclaimed reward stays on offer;
/// after the last day there are no more.
/// </summary>
public sealed partial class DailyBonus
{
    // Legacy settings for the same state. Each takes precedence until its first change retires it.
    private const string OldDay = "z_dailybonusdays", OldClaimed = "z_dailybonusclaimed", OldTime = "z_lastdailybonustime";
    private const int Retired = -1;

    /// <summary>The day's index in the track, from 0.</summary>
    public required int ID { get; init; }
    public required DReward Reward { get; init; }
    public int SpecialID => -1;
    public required bool IsSpecialDay { get; init; }

    public DReward GetReward() => Reward;

    public static bool isActualBonusClaimed
    {
        get => Settings.GetInt(OldClaimed, Retired) is var old and not Retired ? old == 1 : User.IsActualBonusClaimed;
        set
        {
            User.IsActualBonusClaimed = value;
            Settings.Set(OldClaimed, Retired);
        }
    }

    /// <summary>The track's own clock, one day ahead of the device's. Its stored times can only be compared with itself.</summary>
    public static DateTime GetNow() => Clock.Now.AddDays(1);

    /// <summary>
    /// When the track last changed. Falls back on the profile's time when this device has no legacy setting; otherwise a profile from
    /// another device would never advance.
    /// </summary>
    public static DateTime GetLastDay()
    {
        if (long.TryParse(Settings.GetText(OldTime), out long old) && old >= 0) return User.FromTicks(old);
        var last = User.FromTicks(User.LastDailyBonusSavedTimeTicks);
        return old == Retired || (last.Ticks > 0 && last < GetNow()) ? last : GetNow();
    }

    /// <summary>The number of midnights between two moments.</summary>
    public static int GetDayDiff(DateTime day, DateTime newDay) => (newDay.Date - day.Date).Days;

    public static int GetActualDay() => Settings.GetInt(OldDay, Retired) is var old and not Retired ? old : User.ActualDailyBonusDay;

    /// <summary>Called at start-up: on a later date than the last claim, offers the next reward.</summary>
    public static void CheckActualBonus()
    {
        if (!isActualBonusClaimed || GetDayDiff(GetLastDay(), GetNow()) <= 0 || User.IsDayRepeated) return;
        ChangeActualDailyBonus();
        isActualBonusClaimed = false;
    }

    /// <summary>
    /// Records the date, and advances past a reward claimed on an earlier day. A claim calls it before setting the claimed flag, so that a
    /// late claim skips no reward.
    /// </summary>
    public static void ChangeActualDailyBonus()
    {
        int days = GetDayDiff(GetLastDay(), GetNow());
        // The device's date was set back: wait until it has caught up.
        if (days < 0) return;
        if (days > 0 && isActualBonusClaimed)
        {
            User.ActualDailyBonusDay = GetActualDay() + 1;
            Settings.Set(OldDay, Retired);
        }
        User.LastDailyBonusSavedTimeTicks = GetNow().Ticks;
        Settings.Set(OldTime, "-1");
    }
}
