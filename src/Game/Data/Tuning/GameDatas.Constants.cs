namespace Sorvik.Game;

// Tuning for progress, prices, timers, keys and the arena. Times are in seconds unless the name says otherwise. The server's general table
// can override most values (GameDatas.General.cs).
public static partial class GameDatas
{
    // New player
    public const eVehicle USER_STARTERVEHICLE = eVehicle.musclecar;
    public const int USER_STARTER_COIN = 0;
    public const int USER_STARTER_GOLD = 0;
    public const string USER_DEFAULT_NAME = "Player"; // until the player enters one
    public const int USER_GORE_MODE_AGE = 18; // from this age on there is blood
    public const ePartType CUSTOMIZATION_TUTORIAL_PART = ePartType.front_bumper_musclecar1; // the part that the tutorial installs
    public static readonly bool IS_STAGE_REPLAY_ENABLED = false; // nothing uses it: finished stages can be played again

    // Chapters and features open once this stage is completed
    public static sUnlockTier TIER_2_UNLOCK_LEVEL = new(eTier.tier1, 15);
    public static sUnlockTier TIER_3_UNLOCK_LEVEL = new(eTier.tier2, 15);
    public static sUnlockTier TIER_4_UNLOCK_LEVEL = new(eTier.tier3, 15);
    public static sUnlockTier TIER_5_UNLOCK_LEVEL = new(eTier.tier4, 15);
    public static sUnlockTier BEASTMODE_UNLOCKLEVEL = new(eTier.tier1, 7);
    public static sUnlockTier PVP_UNLOCK_LEVEL = new(eTier.tier4, 100); // and only while PVP_ENABLED
    public static sUnlockTier BOUNTY_UNLOCK_LEVEL = new(eTier.tier1, 8);
    public static readonly sUnlockTier REVIVE_UNLOCKLEVEL = new(eTier.tier1, 5); // story stages only
    public static readonly sUnlockTier CUSTOMIZATION_UNLOCKLEVEL = new(eTier.tier1, 2);
    public static readonly sUnlockTier JUMPER_ZOMBIE_1_UNLOCKLEVEL = new(eTier.tier3, 1);
    public static readonly sUnlockTier FAT_ZOMBIE_1_UNLOCKLEVEL = new(eTier.tier4, 1);
    public static readonly sUnlockTier STRIKER_ZOMBIE_1_UNLOCKLEVEL = new(eTier.tier2, 1);
    public static readonly sUnlockTier STRIKER_ZOMBIE_IDLE_UNLOCKLEVEL = new(eTier.tier4, 1000);
    public static int FORGE_TUTORIAL_LEVEL = 14; // a stage of chapter 1

    // Stages that announce or teach something
    public static readonly sUnlockTier ROAD_TUNNEL_UNLOCKLEVEL = new(eTier.tier1, 9);
    public static readonly sUnlockTier ROAD_CITY_UNLOCKLEVEL = new(eTier.tier1, 29);
    public static readonly sUnlockTier ROAD_FOREST_UNLOCKLEVEL = new(eTier.tier1, 47);
    public static readonly sUnlockTier COMBO_TUTORIAL_LEVEL = new(eTier.tier1, 15);

    // Forge: tokens used up for one of the next grade, cash, time; then gold for one made at once
    public static int FORGE_TOKEN_BRONZE_TO_SILVER = 20;
    public static int FORGE_TOKEN_SILVER_TO_GOLD = 20;
    public static int FORGE_TOKEN_BRONZE_TO_SILVER_PRICE = 2500;
    public static int FORGE_TOKEN_SILVER_TO_GOLD_PRICE = 6000;
    public static int FORGE_TOKEN_BRONZE_TO_SILVER_TIMER = 900;
    public static int FORGE_TOKEN_SILVER_TO_GOLD_TIMER = 3600;
    public static int FORGE_TOKEN_SILVER_INSTANT_PRICE = 10;
    public static int FORGE_TOKEN_GOLD_INSTANT_PRICE = 50;
    public static int UNLOCK_FORGE_2_GOLD_PRICE = 50; // for the second slot
    public static int UNLOCK_FORGE_3_GOLD_PRICE = 100;

    // Whether vehicles, weapons, parts and their upgrades cost time and cash. Read while their tables load: off makes the cells 0.
    public static bool USE_TIMER_FOR_VEHICLE_BUY = false;
    public static bool USE_TIMER_FOR_VEHICLE_UPGRADE = false;
    public static bool USE_TIMER_FOR_VEHICLE_PARTS = true;
    public static bool USE_TIMER_FOR_WEAPON_BUY = false;
    public static bool USE_TIMER_FOR_WEAPON_UPGRADE = false;
    public static bool USE_CASH_FOR_VEHICLE_BUY = true;
    public static bool USE_CASH_FOR_VEHICLE_UPGRADE = true;
    public static bool USE_CASH_FOR_VEHICLE_PARTS = true;
    public static bool USE_CASH_FOR_WEAPON_BUY = true;
    public static bool USE_CASH_FOR_WEAPON_UPGRADE = true;

    public static bool USE_REQUIREMENT = true; // picks one of two button layouts when a vehicle or weapon is chosen
    public static bool USE_FIXREWARDS = true; // the first supply crates hold fixed rewards

    // Flash sale
    public static bool USE_FLASH_SALE = true;
    public static int FLASH_SALE_DISCOUNT = 0; // how many price grades a bundle drops
    public static int FLASH_SALE_START_DELAY = 0;
    public static int FLASH_SALE_DURATION = 900;
    public static int FLASH_SALE_COOLDOWN = 600;
    public static int FLASH_SALE_BIG_BUNDLE_CHANCE = 25; // percent, for a bundle of grade 25 or above

    // Economy
    public static int AMMO_INCREASE_VALUE = 20; // cash that each completed stage adds to a magazine's price
    public static int DAILY_REWARD_BOX_TIMER_FIRST = 900;
    public static int DAILY_REWARD_BOX_TIMER = 21600;
    public static int ACHIEVEMENT_REWARD_GOLD_1 = 5; // for an achievement's first level
    public static int ACHIEVEMENT_REWARD_GOLD_2 = 50;
    public static int ACHIEVEMENT_REWARD_GOLD_3 = 100;
    public static int TIME_TO_GOLD_EXCHANGE_RATE_MULTIPLIER = 100; // percent of the gold that finishing a timer early costs
    public static float QUEST_DAILY_NUMBER = 5;
    public static int BOUNTY_SHOP_REFRESH_TIME = 54000;
    public static int BOUNTY_SHOP_REFRESH_GOLD = 20; // for new offers at once

    // Ads: runs between two of them, at first and from the 150th run on; then what a rewarded video pays
    public static int ADS_SESSION_COOLDOWN_LVL_1 = 7;
    public static int ADS_SESSION_COOLDOWN_LVL_30 = 2;
    public static int REWARDED_VIDEO_CASH_LVL_1 = 500; // below 150 runs
    public static int REWARDED_VIDEO_CASH_LVL_20 = 750; // below 300 runs
    public static int REWARDED_VIDEO_CASH_LVL_40 = 1000;
    public static int REWARDED_VIDEO_GOLD_LVL_1 = 3;
    public static int REWARDED_VIDEO_GOLD_LVL_20 = 4;
    public static int REWARDED_VIDEO_GOLD_LVL_40 = 5;
    public static int REWARDED_VIDEO_CAP = 100; // videos within the hours below
    public static int REWARDED_VIDEO_CAP_TIMELIMIT_HOURS = 1;

    // What a rewarded video takes off a running timer, and the factor on the gold that finishes one
    public static float REWARDED_VIDEO_SPEEDUP_TIME_GENERAL = 600;
    public static float REWARDED_VIDEO_SPEEDUP_TIME_EXPLORE = 1800;
    public static float REWARDED_VIDEO_SPEEDUP_TIME_FORGE = 600;
    public static float REWARDED_VIDEO_SPEEDUP_TIME_DAILY_REWARD_BOX = 600;
    public static float REWARDED_VIDEO_SPEEDUP_TIME_PART = 300;
    public const float SPEEDUP_MULTIPLIER_EXPLORER = 0.5f;
    public const float SPEEDUP_MULTIPLIER_DAILY_REWARD_BOX = 1;
    public const float SPEEDUP_MULTIPLIER_PART = 1;
    public const float SPEEDUP_MULTIPLIER_FORGE = 1;

    // Keys of each game mode: how many there are, gold for a refill, time until the next one comes by itself
    public static int ENERGY_STORY_MAX = 5;
    public static int ENERGY_STORY_REFILL_PRICE = 10;
    public static float ENERGY_STORY_RECHARGETIME = 1800;
    public static int ENERGY_CHALLENGE_MAX = 5;
    public static int ENERGY_CHALLENGE_REFILL_PRICE = 10;
    public static float ENERGY_CHALLENGE_RECHARGETIME = 1800;
    public static int ENERGY_ENDURANCE_MAX = 5;
    public static int ENERGY_ENDURANCE_REFILL_PRICE = 10;
    public static float ENERGY_ENDURANCE_RECHARGETIME = 1800;
    public static int ENERGY_TURRET_MAX = 5;
    public static int ENERGY_TURRET_REFILL_PRICE = 10;
    public static float ENERGY_TURRET_RECHARGETIME = 1800;
    public static int ENERGY_PVP_MAX = 5;
    public static int ENERGY_PVP_REFILL_PRICE = 10;
    public static float ENERGY_PVP_RECHARGETIME = 1800;

    // Arena: tournament points for a race against an easy, medium or hard opponent
    public static bool PVP_ENABLED = false;
    public static int PVP_EASY_SCORE_WIN = 100;
    public static int PVP_EASY_SCORE_LOSE = -50;
    public static int PVP_MEDIUM_SCORE_WIN = 200;
    public static int PVP_MEDIUM_SCORE_LOSE = -100;
    public static int PVP_HARD_SCORE_WIN = 300;
    public static int PVP_HARD_SCORE_LOSE = -150;
    public static float PVP_SCORE_SCATTER = 20; // percent by which these points vary
    public static int PVP_SKULL_REWARD_WINNER = 2;
    public static int PVP_SKULL_REWARD_LOSER = 1;

    // Hundredths by which a race makes the next opponents harder or easier, and how easy they may get
    public static float PVP_WINNER_CHEAT = 8;
    public static float PVP_LOSER_CHEAT = -15;
    public static float PVP_CHEATER_MINIMUM = 50;
}
