/*
 * Names achievements by fixed numbers, with consecutive ones for the levels of a family.
 */
namespace Sorvik.Game;

public enum eAchievement
{
    Reach_Combo_Level1 = 9,
    Reach_Combo_Level2 = 10,
    Reach_Combo_Level3 = 11,
    KillZombiesAfterDeath_Level1 = 36,
    KillZombiesAfterDeath_Level2 = 37,
    KillZombiesAfterDeath_Level3 = 38,
}
