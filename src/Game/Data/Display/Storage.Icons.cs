using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class Storage
{
    /// <summary>The small picture of an item, or its big one where there are two.</summary>
    public VQSpriteData.eVQSprite GetRewardIcon(eItemID itemID, bool isBig) => itemID switch
    {
        eItemID.coin => isBig ? iap_cash_1 : cash_small,
        eItemID.gold => isBig ? iap_gold_2 : gold_small,
        eItemID.challengeTicket => challengeTicket_big,
        eItemID.enduranceTicket => enduranceTicket_big,
        eItemID.noAds => iap_noads,
        eItemID.doubleCoin or eItemID.doubleCoinTime => isBig ? doubleCash_big : doubleCash,
        // Timer tickets share the pictures of the four kinds of loot.
        eItemID.timerTicket0 => giant_loot,
        eItemID.timerTicket1 => epic_loot,
        eItemID.timerTicket2 => legendary_loot,
        eItemID.timerTicket3 => random_loot,
        eItemID.mysteryBox => mysterybox_basic,
        eItemID.vipPoint => icon_vip_badge,
        eItemID.ammo_minigun => ammo_minigun,
        eItemID.ammo_shotgun => ammo_shotgun,
        eItemID.ammo_rifle => ammo_rifle,

        eItemID.token_vehicle_bronze => isBig ? token_car_buy_bronze_big : token_car_buy_bronze_small,
        eItemID.token_vehicle_silver => isBig ? token_car_buy_silver_big : token_car_buy_silver_small,
        eItemID.token_vehicle_gold => isBig ? token_car_buy_gold_big : token_car_buy_gold_small,
        eItemID.token_vehicle_upgrade_bronze => isBig ? token_car_upgrade_bronze_big : token_car_upgrade_bronze_small,
        eItemID.token_vehicle_upgrade_silver => isBig ? token_car_upgrade_silver_big : token_car_upgrade_silver_small,
        eItemID.token_vehicle_upgrade_gold => isBig ? token_car_upgrade_gold_big : token_car_upgrade_gold_small,
        eItemID.token_weapon_bronze => isBig ? token_weapon_buy_bronze_big : token_weapon_buy_bronze_small,
        eItemID.token_weapon_silver => isBig ? token_weapon_buy_silver_big : token_weapon_buy_silver_small,
        eItemID.token_weapon_gold => isBig ? token_weapon_buy_gold_big : token_weapon_buy_gold_small,
        eItemID.token_weapon_upgrade_bronze => isBig ? token_weapon_upgrade_bronze_big : token_weapon_upgrade_bronze_small,
        eItemID.token_weapon_upgrade_silver => isBig ? token_weapon_upgrade_silver_big : token_weapon_upgrade_silver_small,
        eItemID.token_weapon_upgrade_gold => isBig ? token_weapon_upgrade_gold_big : token_weapon_upgrade_gold_small,
        eItemID.token_vehicle_parts_bronze => isBig ? token_car_customize_bronze_big : token_car_customize_bronze_small,
        eItemID.token_vehicle_parts_silver => isBig ? token_car_customize_silver_big : token_car_customize_silver_small,
        eItemID.token_vehicle_parts_gold => isBig ? token_car_customize_gold_big : token_car_customize_gold_small,

        eItemID.bounty_skull_1 or eItemID.bountySystem => icon_skull_6,
        eItemID.bounty_skull_2 => icon_skull_5,
        eItemID.forge => icon_forge,
        eItemID.gameMode_endurance => icon_Tournament_badge,
        eItemID.gameMode_challenge => icon_Challenge_badge,
        eItemID.gameMode_explore => icon_Scavenge_badge,
        eItemID.gameMode_turret => icon_turret_badge,
        eItemID.gameMode_pvp => icon_pvp_badge,

        eItemID.energy_story or eItemID.unlimitedStoryEnergy or eItemID.refillStoryEnergy => icon_energy_story,
        eItemID.energy_challenge or eItemID.unlimitedChallengeEnergy or eItemID.refillChallengeEnergy => icon_energy_challenge,
        eItemID.energy_endurance or eItemID.unlimitedEnduranceEnergy or eItemID.refillEnduranceEnergy => icon_energy_tournament,
        eItemID.energy_turret or eItemID.unlimitedTurretEnergy or eItemID.refillTurretEnergy => icon_energy_turret,
        eItemID.energy_pvp or eItemID.unlimitedPVPEnergy or eItemID.refillPVPEnergy => icon_energy_arena,
        _ => cash_big,
    };
}
