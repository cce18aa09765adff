namespace Sorvik.Game;

/// <summary>The kinds of timers in the player's profile. At most one timer of each kind runs.</summary>
public enum eTimerType
{
    none = 0,
    car_fuel = 1,
    car_armor = 2,
    weapon_damage = 3,
    weapon_reload = 4,
    car_part = 5,
    explore = 6,
    car = 7,
    weapon = 8,
    special_offer = 9,
    double_cash = 10,
    forge = 11,
    daily_reward_box = 12,
    forge2 = 13,
    forge3 = 14,
    vipLevelUp = 15,
    bounty = 16,
    flash_sale = 17,
}
