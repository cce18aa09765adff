/*
 * When the game is paused with notifications enabled, OnAppPause calls ScheduleReminders, which
 * sends two fixed reminders, one for each running timer that ReminderOf knows, and one for a
 * scavenger left idle. They go through CoreManager to its adapter, with delays in seconds from the
 * pause. The adapter cancels them when the player returns, so nothing is removed here.
 */
using static Sorvik.Game.CoreManager.eLocalNotificationRepeatInterval;

namespace Sorvik.Game;

// Reminders for a player who has minimised the game. Each pause schedules a fresh set.
public sealed partial class PluginManager
{
    private const float OneDay = 24 * 60 * 60, ScavengeReminderDelay = 30;

    /// <summary>Timers that end within this many seconds get no reminder.</summary>
    private const float ShortestAnnouncedTimer = 15;

    /// <summary>The timer that a reminder is about. Analytics receive the member's name when the player comes back by it.</summary>
    private enum Reminder { UPGRADE_VEHICLE, UPGRADE_WEAPON, CUSTOM_PART_ARRIVED, EXPLORE, CAR_ARRIVED, WEAPON_ARRIVED, FORGE }

    private static void ScheduleReminders(CoreManager core)
    {
        core.SendLocalNotification(3 * OneDay, Localization.Localize("LOCALNOTI_1"), "72HOUR", Week);
        core.SendLocalNotification(7 * OneDay, Localization.Localize("LOCALNOTI_2"), "1WEEK", Week);
        // A first guess: exploring is open once the player's explore level reaches the first
        // unlocked one, and a missing entry counts as level 0. The loop below withdraws the guess
        // if an exploration is still running.
        bool isScavengerIdle = MissionSystem.GetFirstUnlockedGameMode(GameMode.eLevelMode.explore) is { } first &&
            User.ActualMissionLevel.GetValueOrDefault(eTier.gm_explore) >= first.levelID;
        foreach (var timer in User.TimerSaveDatas)
        {
            float left = (float)timer.GetRechargeCountdown();
            // An explore timer with 10 seconds left is skipped here and leaves isScavengerIdle
            // true, which fits: the exploration ends before the 30-second reminder is due.
            if (left < ShortestAnnouncedTimer || ReminderOf(timer.type) is not var (text, name)) continue;
            core.SendLocalNotification(left, Localization.Localize(text), name.ToString(), Never);
            if (timer.type == eTimerType.explore) isScavengerIdle = false;
        }
        if (isScavengerIdle)
            core.SendLocalNotification(ScavengeReminderDelay, Localization.Localize("LOCALNOTI_scavenge_forget"), "SCAVENGE_FORGET", Never);
    }

    /// <summary>
    /// Null means that this type of timer gets no reminder. Types that share a text are not merged:
    /// fuel and armour upgrades running together schedule two reminders.
    /// </summary>
    private static (string Text, Reminder Name)? ReminderOf(eTimerType timer) => timer switch
    {
        eTimerType.car_fuel or eTimerType.car_armor => ("LOCALNOTI_car_upgrade", Reminder.UPGRADE_VEHICLE),
        eTimerType.weapon_damage or eTimerType.weapon_reload => ("LOCALNOTI_weapon_upgrade", Reminder.UPGRADE_WEAPON),
        eTimerType.car_part => ("LOCALNOTI_part_upgrade", Reminder.CUSTOM_PART_ARRIVED),
        eTimerType.explore => ("LOCALNOTI_explore_finished", Reminder.EXPLORE),
        eTimerType.car => ("LOCALNOTI_vehicle_arrived", Reminder.CAR_ARRIVED),
        eTimerType.weapon => ("LOCALNOTI_weapon_arrived", Reminder.WEAPON_ARRIVED),
        eTimerType.forge or eTimerType.forge2 or eTimerType.forge3 => ("LOCALNOTI_forge_finished", Reminder.FORGE),
        _ => null,
    };
}
