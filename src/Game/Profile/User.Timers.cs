using Sorvik.Engine;

namespace Sorvik.Game;

// The profile's timers: upgrades, deliveries, expeditions, the forge and the offers.
public static partial class User
{
    /// <summary>Timer types that share one slot: while one runs, the other can't start.</summary>
    private static readonly eTimerType[][] timerCategories =
    [
        [eTimerType.car_fuel, eTimerType.car_armor],
        [eTimerType.weapon_damage, eTimerType.weapon_reload],
    ];

    /// <summary>The number of completed timers whose popup is opening or open. No run starts while it is above 0.</summary>
    public static int completeTimerCount;

    /// <summary>While set, no timer is completed and the screens' countdowns stand still.</summary>
    public static bool ForceForbidUpdateTimers;

    /// <summary>Completed timers whose news the player has not seen yet, the oldest first. An upgrade's has its new level.</summary>
    public static readonly List<TimerSaveData> Unannounced = [];

    public static TimerSaveData? GetTimerSaveData(eTimerType type) => TimerSaveDatas.Find(timer => timer.type == type);

    public static TimerSaveData? GetTimerSaveData(eTimerType type, int id) =>
        TimerSaveDatas.Find(timer => timer.type == type && timer.id == id);

    /// <summary>The running timer that occupies this type's slot, or null.</summary>
    public static TimerSaveData? GetTimerSaveDataByCategory(eTimerType type)
    {
        foreach (var category in timerCategories)
            if (category.Contains(type)) return GetTimerSaveData(category[0]) ?? GetTimerSaveData(category[1]);
        return GetTimerSaveData(type);
    }

    public static int GetUpgradeTimerSaveDataCount() =>
        TimerSaveDatas.Count(timer => timer.type is eTimerType.car_fuel or eTimerType.car_armor);

    /// <summary>Expeditions that are back and wait to be collected.</summary>
    public static int GetCompletedExplores() =>
        TimerSaveDatas.Count(timer => timer.type == eTimerType.explore && timer.GetRechargeCountdown() <= 0);

    /// <summary>Starts a timer, unless one of its kind runs already.</summary>
    public static void AddTimer(TimerSaveData tsd, bool needSound)
    {
        if (GetTimerSaveData(tsd.type) != null) return;
        if (tsd.maxTime > 0 && needSound)
            Util.CallWithDelay(0.2f, () => SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Timer_Start_01));
        TimerSaveDatas.Add(tsd);
        TimerSaveDatas.Sort((a, b) => a.type.CompareTo(b.type));
        needToSaveUserData = true;
    }

    /// <summary>Drops a timer without its effect.</summary>
    public static void RemoveTimer(eTimerType type)
    {
        if (GetTimerSaveData(type) is { } timer) needToSaveUserData |= TimerSaveDatas.Remove(timer);
    }

    /// <summary>Takes seconds off a running timer. Returns true when it is then due; the next check completes it.</summary>
    public static bool SpeedUpTimer(TimerSaveData tsd, int sec)
    {
        if (GetTimerSaveData(tsd.type, tsd.id) is not { } timer) return false;
        if (timer.EndDate > Clock.Now) AchievementSystem.IncreaseFamily(eAchievement.UseTimerCards_Level1);
        Logger.Log($"FOUND TIMER - {timer.type} {timer.EndDate}");
        timer.endTime = FromTicks(timer.EndDate.Ticks - sec * TimeSpan.TicksPerSecond).Ticks;
        timer.EndDate = FromTicks(timer.endTime);
        Logger.Log($"SPEED UP TIMER - {timer.type} {timer.EndDate}");
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.RefreshAttentions();
        needToSaveUserData = true;
        return timer.EndDate <= Clock.Now;
    }

    /// <summary>
    /// Starts the timer of the next daily reward box unless one runs. The first box has a short timer and no start sound.
    /// </summary>
    public static void CheckDailyRewardBox()
    {
        if (GetTimerSaveData(eTimerType.daily_reward_box) != null) return;
        bool isFirst = DailyRewardBoxCount == 0;
        float duration = isFirst ? GameDatas.DAILY_REWARD_BOX_TIMER_FIRST : GameDatas.DAILY_REWARD_BOX_TIMER;
        long end = Clock.Now.AddSeconds(duration).Ticks;
        AddTimer(new TimerSaveData(eTimerType.daily_reward_box, 0, 0, duration, end, true, 0), needSound: !isFirst);
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.RefreshDailyRewardBox();
        DailyRewardBoxCount++;
    }

    /// <summary>A developer's tool: moves the end of every running timer until the profile is loaded again.</summary>
    public static void DEBUG_TimeTravel(TimeSpan span)
    {
        foreach (var timer in TimerSaveDatas)
            if (timer.EndDate > Clock.Now) timer.EndDate = FromTicks(timer.EndDate.Ticks + span.Ticks);
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.Refresh();
    }
}
