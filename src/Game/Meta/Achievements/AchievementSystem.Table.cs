/*
 * Turns a compact table of families into the achievement objects that the rest of the class
 * counts, claims and saves. Setup expands each row into three entries of the shared dictionary,
 * which keeps insertion order, so the row order also decides the order in which Save writes
 * records. Setup has to run before Load, which fills in only levels that already exist.
 */
using static Sorvik.Game.eAchievement;

namespace Sorvik.Game;

public static partial class AchievementSystem
{
    /// <summary>
    /// Each family by its first level, with the middle of its text keys and its three targets. The profile keeps this order.
    /// </summary>
    private static readonly (eAchievement First, string Name, int[] Targets)[] families =
    [
        (Kill_Zombie_Level1, "carnage", [350, 3000, 15000]),
        (Shoot_Zombie_Level1, "sharpshooter", [200, 700, 4000]),
        (UseTimerCards_Level1, "instancy", [10, 50, 300]),
        (Reach_Combo_Level1, "serialkiller", [30, 50, 100]),
        (Revive_Level1, "immortal", [15, 50, 300]),
        (ScrapeOffGrabber_Level1, "shake", [30, 200, 500]),
        (Saw_Zombie_Level1, "slaughterer", [100, 400, 2000]),
        (Jump_Level1, "boost", [50, 300, 700]),
        (Overburst_Level1, "overbust", [5, 30, 100]),
        (ShootBarrels_Level1, "demolition", [50, 200, 500]),
        (KillCrusher_Level1, "goliath", [50, 300, 600]),
        (KillStriker_Level1, "explosion", [50, 300, 600]),
        (KillZombiesAfterDeath_Level1, "finalblow", [80, 300, 700]),
        (BeastMode_Level1, "madness", [50, 150, 500]),
        (JumpToZombies_Level1, "smasher", [30, 100, 500]),
        (Challenge_Level1, "daredevil", [5, 30, 80]),
        (Endurance_Level1, "breakahead", [5, 30, 80]),
        (MultiKill_Level1, "multikill", [5, 30, 100]),
        (HeadShot_Level1, "headshot", [20, 200, 500]),
        (LuckyRide_Level1, "luckyride", [5, 30, 100]),
        (DestroyBarriers_Level1, "unstoppable", [50, 300, 1000]),
        (DestroyBuses_Level1, "cannonball", [20, 100, 300]),
        (BuyCustomParts_Level1, "customer", [7, 30, 100]),
        (BuyAmmo_Level1, "armory", [20, 150, 500]),
        (Explorer_Level1, "explorer", [3, 20, 50]),
    ];

    /// <summary>Builds all levels with no progress; called at program start.</summary>
    internal static void Setup()
    {
        // Discards the old objects together with their progress and claims, so a later call needs
        // another Load to bring them back.
        achievements.Clear();
        // The row for Shoot_Zombie_Level1, number 3, yields types 3, 4 and 5 with targets 200, 700
        // and 4000, all sharing the key ACHI_sharpshooter_title.
        foreach (var (first, name, targets) in families)
            for (int i = 0; i < GameAchievement.Levels; i++)
                achievements[first + i] = new GameAchievement(i, first + i, $"ACHI_{name}_title", $"ACHI_{name}_desc", targets[i]);
    }
}
