namespace Sorvik.Game;

/// <summary>The store's packs, the price grades of bundles and the features that a pack unlocks. The numbers are stored.</summary>
public enum eIAP
{
    // Gold packs
    gold_pack_1 = 0,
    gold_pack_2 = 1,
    gold_pack_3 = 2,
    gold_pack_4 = 3,

    // Cash packs
    coin_pack_1 = 4,
    coin_pack_2 = 5,
    coin_pack_3 = 6,
    coin_pack_4 = 7,

    // Features and offers
    noAds = 8,
    offer_mix_pack_1 = 9,
    offer_mix_pack_2 = 10,
    offer_mix_pack_3 = 11,
    offer_vehicle_pack_mustang = 12,
    offer_vehicle_pack_hotrod = 13,
    offer_vehicle_pack_pickup = 14,
    offer_vehicle_pack_camaro = 15,
    offer_vehicle_pack_pickup_early = 16,
    doubleCash_timer_1 = 17,
    doubleCash_timer_2 = 18,
    permanent_pack = 19,

    // Bundle price grades, first set
    bundle_tier_10 = 20,
    bundle_tier_20 = 21,
    bundle_tier_25 = 22,
    bundle_tier_35 = 23,
    bundle_tier_50 = 24,
    bundle_tier_100 = 25,

    // Unlimited keys
    unlimitedStoryEnergy = 26,
    unlimitedTurretEnergy = 27,
    unlimitedChallengeEnergy = 28,
    unlimitedEnduranceEnergy = 29,
    unlimitedPVPEnergy = 30,

    // Bundle price grades, second set
    bundle_tier_1 = 31,
    bundle_tier_2 = 32,
    bundle_tier_3 = 33,
    bundle_tier_4 = 34,
    bundle_tier_5 = 35,
    bundle_tier_6 = 36,
    bundle_tier_7 = 37,
    bundle_tier_8 = 38,
    bundle_tier_9 = 39,
    bundle_tier_15 = 40,
    bundle_tier_30 = 41,
    bundle_tier_40 = 42,
    bundle_tier_45 = 43,
    bundle_tier_60 = 44,
    bundle_tier_75 = 45,
    bundle_tier_80 = 46,
    bundle_tier_90 = 47,

    // Other
    none = 100,
    watch_video_coin = 101,
    watch_video_gold = 102,
}
