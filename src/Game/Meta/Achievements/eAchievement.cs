/*
 * Numbers the achievement levels for code that calculates with them: a family is reached by adding
 * 0 to 2 to its first level, and a level's predecessor by subtracting 1. The profile stores these
 * numbers, so changing one would attach saved progress to a different achievement.
 */
namespace Sorvik.Game;

/// <summary>
/// The achievements: three levels of each kind, with consecutive numbers. The publisher's settings list the services' ids in this order.
/// </summary>
public enum eAchievement
{
    Kill_Zombie_Level1 = 0,
    Kill_Zombie_Level2 = 1,
    Kill_Zombie_Level3 = 2,

    Shoot_Zombie_Level1 = 3,
    /// <summary>
    /// Counts only once number 3 has been claimed, because its requirement is 4 - 1; claiming 3
    /// also reveals 3 + 1.
    /// </summary>
    Shoot_Zombie_Level2 = 4,
    Shoot_Zombie_Level3 = 5,

    UseTimerCards_Level1 = 6,
    UseTimerCards_Level2 = 7,
    UseTimerCards_Level3 = 8,

    Reach_Combo_Level1 = 9,
    Reach_Combo_Level2 = 10,
    Reach_Combo_Level3 = 11,

    Revive_Level1 = 12,
    Revive_Level2 = 13,
    Revive_Level3 = 14,

    ScrapeOffGrabber_Level1 = 15,
    ScrapeOffGrabber_Level2 = 16,
    ScrapeOffGrabber_Level3 = 17,

    Saw_Zombie_Level1 = 18,
    Saw_Zombie_Level2 = 19,
    Saw_Zombie_Level3 = 20,

    Jump_Level1 = 21,
    Jump_Level2 = 22,
    Jump_Level3 = 23,

    Overburst_Level1 = 24,
    Overburst_Level2 = 25,
    Overburst_Level3 = 26,

    ShootBarrels_Level1 = 27,
    ShootBarrels_Level2 = 28,
    ShootBarrels_Level3 = 29,

    KillCrusher_Level1 = 30,
    KillCrusher_Level2 = 31,
    KillCrusher_Level3 = 32,

    KillStriker_Level1 = 33,
    KillStriker_Level2 = 34,
    KillStriker_Level3 = 35,

    KillZombiesAfterDeath_Level1 = 36,
    KillZombiesAfterDeath_Level2 = 37,
    KillZombiesAfterDeath_Level3 = 38,

    BeastMode_Level1 = 39,
    BeastMode_Level2 = 40,
    BeastMode_Level3 = 41,

    JumpToZombies_Level1 = 42,
    JumpToZombies_Level2 = 43,
    JumpToZombies_Level3 = 44,

    Challenge_Level1 = 45,
    Challenge_Level2 = 46,
    Challenge_Level3 = 47,

    Endurance_Level1 = 48,
    Endurance_Level2 = 49,
    Endurance_Level3 = 50,

    MultiKill_Level1 = 51,
    MultiKill_Level2 = 52,
    MultiKill_Level3 = 53,

    HeadShot_Level1 = 54,
    HeadShot_Level2 = 55,
    HeadShot_Level3 = 56,

    LuckyRide_Level1 = 57,
    LuckyRide_Level2 = 58,
    LuckyRide_Level3 = 59,

    DestroyBarriers_Level1 = 60,
    DestroyBarriers_Level2 = 61,
    DestroyBarriers_Level3 = 62,

    BuyCustomParts_Level1 = 63,
    BuyCustomParts_Level2 = 64,
    BuyCustomParts_Level3 = 65,

    BuyAmmo_Level1 = 66,
    BuyAmmo_Level2 = 67,
    BuyAmmo_Level3 = 68,

    Explorer_Level1 = 69,
    Explorer_Level2 = 70,
    Explorer_Level3 = 71,

    /// <summary>
    /// Numbered last although its table row comes before BuyCustomParts. The number breaks ties in
    /// the sorted list: at equal progress this level adds 100 - 72 = 28, and Kill_Zombie_Level1
    /// adds 100.
    /// </summary>
    DestroyBuses_Level1 = 72,
    DestroyBuses_Level2 = 73,
    DestroyBuses_Level3 = 74,

    /// <summary>
    /// The requirement of each first level. It has no entry in the dictionary, so IsUnlocked tests
    /// for it before looking up the predecessor.
    /// </summary>
    None = 10000,
}
