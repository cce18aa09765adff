namespace Sorvik.Game;

/// <summary>
/// Everything that can be counted, priced, sold or rewarded. The numbers stand in balance tables, in saved games and in messages
/// of the game server, so none may change. A token family has three grades, bronze, silver and gold, with consecutive numbers.
/// </summary>
public enum eItemID
{
    // Nothing
    none = -1,

    // Currencies, tickets and flags
    coin = 0,
    gold = 1,
    vehicle = 2,
    weapon = 3,
    challengeTicket = 4,
    noAds = 5,
    doubleCoin = 6,
    enduranceTicket = 7,
    timerTicket0 = 8,
    timerTicket1 = 9,
    timerTicket2 = 10,
    timerTicket3 = 11,
    doubleCoinTime = 12,
    specialVehicle = 13,
    mysteryBox = 14,
    vipPoint = 15,

    // Ammunition of the weapon families
    ammo_minigun = 100,
    ammo_shotgun = 101,
    ammo_rocket = 102,
    ammo_rifle = 103,

    // Vehicle tokens
    token_vehicle_bronze = 201,
    token_vehicle_silver = 202,
    token_vehicle_gold = 203,

    // Vehicle upgrade tokens
    token_vehicle_upgrade_bronze = 221,
    token_vehicle_upgrade_silver = 222,
    token_vehicle_upgrade_gold = 223,

    // Weapon tokens
    token_weapon_bronze = 241,
    token_weapon_silver = 242,
    token_weapon_gold = 243,

    // Weapon upgrade tokens
    token_weapon_upgrade_bronze = 261,
    token_weapon_upgrade_silver = 262,
    token_weapon_upgrade_gold = 263,

    // Vehicle part tokens
    token_vehicle_parts_bronze = 281,
    token_vehicle_parts_silver = 282,
    token_vehicle_parts_gold = 283,

    // Bounty skulls
    bounty_skull_1 = 501,
    bounty_skull_2 = 502,

    // Shop and feature pseudo-items
    tier = 801,
    forge = 802,
    bundle = 803,
    iap = 804,
    tokenConvert = 805,
    video = 806,
    bountySystem = 807,
    bountyReward = 808,

    // Game modes
    gameMode_endurance = 1001,
    gameMode_challenge = 1002,
    gameMode_explore = 1003,
    gameMode_turret = 1004,
    gameMode_pvp = 1005,

    // Keys of the energy pools
    energy_story = 4001,
    energy_challenge = 4002,
    energy_endurance = 4003,
    energy_pvp = 4004,
    energy_turret = 4005,

    // Unlimited keys of a pool
    unlimitedStoryEnergy = 4101,
    unlimitedTurretEnergy = 4102,
    unlimitedChallengeEnergy = 4103,
    unlimitedEnduranceEnergy = 4104,
    unlimitedPVPEnergy = 4105,

    // Refill of a pool
    refillStoryEnergy = 4201,
    refillTurretEnergy = 4202,
    refillChallengeEnergy = 4203,
    refillEnduranceEnergy = 4204,
    refillPVPEnergy = 4205,
}
