using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The track of daily rewards: each calendar day on which the player claims gives the reward of the current day, and the track
/// moves on once, on a later day. An unclaimed day waits for him; past its last day the track has nothing left.
/// </summary>
public sealed partial class DailyBonus
{
    // The same state was once kept in these settings. They hold until the first change, which retires them.
    private const string OldDay = "z_dailybonusdays", OldClaimed = "z_dailybonusclaimed", OldTime = "z_lastdailybonustime";
    private const int Retired = -1;

    /// <summary>The day's place in the track, from 0.</summary>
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
    /// When the track last changed. The profile knows it also on a device whose settings hold no time: a claimed day that has come
    /// with a profile from elsewhere would else stay the last one for ever.
    /// </summary>
    public static DateTime GetLastDay()
    {
        if (long.TryParse(Settings.GetText(OldTime), out long old) && old >= 0) return User.FromTicks(old);
        var last = User.FromTicks(User.LastDailyBonusSavedTimeTicks);
        return old == Retired || (last.Ticks > 0 && last < GetNow()) ? last : GetNow();
    }

    /// <summary>Midnights between two moments.</summary>
    public static int GetDayDiff(DateTime day, DateTime newDay) => (newDay.Date - day.Date).Days;

    public static int GetActualDay() => Settings.GetInt(OldDay, Retired) is var old and not Retired ? old : User.ActualDailyBonusDay;

    /// <summary>The step at every start: a new day after a claim opens the next reward.</summary>
    public static void CheckActualBonus()
    {
        if (!isActualBonusClaimed || GetDayDiff(GetLastDay(), GetNow()) <= 0) return;
        ChangeActualDailyBonus();
        isActualBonusClaimed = false;
    }

    /// <summary>
    /// Notes the day of a change, and moves on from a reward that has been claimed. A claim runs it before it sets the claimed flag:
    /// however late he comes, a player gets every reward in turn.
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
        CGame.needToSaveUserData = true;
    }
}
