namespace Sorvik.Game;

/// <summary>The events that are worth metascore points, in the order of the numbers in their balance table.</summary>
public enum eMetascore
{
    Tier_1_levelup = 0,
    Tier_2_levelup = 1,
    Tier_3_levelup = 2,
    Tier_4_levelup = 3,
    Tier_5_levelup = 4,
    Achievement_lvl_1 = 5,
    Achievement_lvl_2 = 6,
    Achievement_lvl_3 = 7,
    Challenge_lvl_1 = 8,
    Challenge_lvl_2 = 9,
    Challenge_lvl_3 = 10,
    Endurance_pos_1 = 11,
    Endurance_pos_2 = 12,
    Endurance_pos_3 = 13,
    Scavenge_complete = 14,
    Buy_part = 15,
}
