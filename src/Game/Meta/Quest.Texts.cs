/*
 * Gives a quest its name and its goal sentence through the localization, from static tables keyed
 * by mission type. GetName and GetDescription try the sources in the same order, save for one
 * special case: first the token ranges, which need no entry of their own, then keys, weapons and
 * texts, and last the fallback. The first match wins, so a type entered in two tables takes its
 * text from the earlier one. A new mission type needs an entry in one table, or a place in both a
 * token range and the tokens array. Nothing is cached, so each call looks the text up anew.
 */
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game;

public abstract partial class Quest
{
    /// <summary>
    /// Returned as it stands when a mission type is in no token range and no table. The lookups use
    /// TryGetValue, so a forgotten entry shows up as this text on the screen instead of an
    /// exception. It also fills the description of Combo, and there it passes through Translate
    /// like the other entries of the table.
    /// </summary>
    private const string Nothing = "N/A";

    /// <summary>Localization keys of the driving quests, which use one text as name and description.</summary>
    private static readonly Dictionary<Mission.eType, string> keys = new()
    {
        [KillZombies] = "MISSION_SHORT_kill",
        [HitJumpers] = "MISSION_SHORT_hit_grabbers",
        [KillZombiesInBeast] = "MISSION_SHORT_kill_in_beast",
        [KillZombiesWithExplosives] = "MISSION_SHORT_explode_zombies",
        [HitFatZombiesInBeastMode] = "MISSION_SHORT_hit_crushers_in_beast",
        [HitStrikersInBeastMode] = "MISSION_SHORT_hit_strikers_in_beast",
        [HitJumpersInBeastMode] = "MISSION_SHORT_hit_grabbers_in_beast",
        [HitZombies] = "MISSION_SHORT_hit_zombies",
        [ScrapeOffZombies] = "MISSION_SHORT_scrape",
        [SawZombies] = "MISSION_SHORT_saw",
        [KillZombiesAfterDie] = "MISSION_SHORT_kill_after_die",
        [HitBarrelsInBeastMode] = "MISSION_SHORT_hit_barrels_in_beast",
        [ShootXStriker] = "MISSION_SHORT_shoot_strikers",
        [ShootXZombies] = "MISSION_SHORT_shoot_zombies",
        [ShootXFatZombies] = "MISSION_SHORT_shoot_crushers",
        [ShootXJumpers] = "MISSION_SHORT_shoot_grabbers",
        [HitObject] = "MISSION_SHORT_hit_object",
        [PickupSpecialObject] = "MISSION_SHORT_pickup_special",
        [PickupPowerUpXTimes] = "MISSION_SHORT_pickup_powerup",
        [PickupArmorsXTimes] = "MISSION_SHORT_pickup_armors",
        [PickupWeaponXTimes] = "MISSION_SHORT_pickup_weapon",
        [PickupFuelXTimes] = "MISSION_SHORT_pickup_fuel",
        [PickupBeastModeXTimes] = "MISSION_SHORT_pickup_beast",
        [PickupCoinsXTimes] = "MISSION_SHORT_pickup_coins",
        [DontUseWeapon] = "MISSION_SHORT_dont_use_weapon",
        [DontLoseArmor] = "MISSION_SHORT_dont_lose_armor",
        [DontHitZombie] = "MISSION_SHORT_dont_hit_zombies",
        [AvoidFatZombies] = "MISSION_SHORT_avoid_crushers",
        [AvoidStrikers] = "MISSION_SHORT_avoid_strikers",
        [AvoidAllFatZombies] = "MISSION_SHORT_avoid_all_crushers",
        [AvoidAllStrikers] = "MISSION_SHORT_avoid_all_strikers",
        [BlowUpAllBarrels] = "MISSION_SHORT_blow_up_barrels",
        [KillAllZombies] = "MISSION_SHORT_kill_all",
        [KillAllGrabbers] = "MISSION_SHORT_kill_all_grabbers",
        [KillAllStrikers] = "MISSION_SHORT_kill_all_strikers",
        [KillAllFatZombies] = "MISSION_SHORT_kill_all_crushers",
        [KillMarkedZombies] = "MISSION_SHORT_kill_marked",
        [KillSomeMarkedZombies] = "MISSION_SHORT_kill_marked",
        [DestroyMarkedBarrels] = "MISSION_SHORT_destroy_marked_barrels",
        [DestroySomeMarkedBarrels] = "MISSION_SHORT_destroy_marked_barrels",
        [DestroyMarkedBarriers] = "MISSION_SHORT_destroy_marked_barriers",
        [StayLeftSideForXSeconds] = "MISSION_SHORT_stay_left",
        [StayRightSideForXSeconds] = "MISSION_SHORT_stay_right",
        [KillXzombiesLeftSide] = "MISSION_SHORT_kill_on_left",
        [KillXzombiesRightSide] = "MISSION_SHORT_kill_on_right",
        [DontKillZombiesLeftSide] = "MISSION_SHORT_dont_kill_left",
        [DontKillZombiesRightSide] = "MISSION_SHORT_dont_kill_right",
        [DontKillMoreZombiesThan] = "MISSION_SHORT_dont_kill_more",
        [DontHaveBiggerComboThanX] = "MISSION_SHORT_dont_have_bigger_combo",
        [ShootXBarriers] = "MISSION_SHORT_shoot_barriers",
    };

    /// <summary>
    /// Name and description of all other quests, which are their own keys. {0} is the target, {1} the target with K for thousands and M
    /// for millions.
    /// </summary>
    private static readonly Dictionary<Mission.eType, (string Name, string Description)> texts = new()
    {
        [Distance] = ("Drive to survive", "Drive {1} meters in any mode"),
        [Score] = ("Score", "Get a total of {1} score"),
        [Combo] = ("Combo", Nothing),
        [Combo15] = ("Kill'em fast", "Reach a 15x combo level {0} {0:time|times} in any mode"),
        [Combo20] = ("Kill'em fast", "Reach a 20x combo level {0} {0:time|times} in any mode"),
        [Combo30] = ("Kill'em fast", "Reach a 30x combo level {0} {0:time|times} in any mode"),
        [Combo40] = ("Kill'em fast", "Reach a 40x combo level {0} {0:time|times} in any mode"),
        [Combo50] = ("Kill'em fast", "Reach a 50x combo level {0} {0:time|times} in any mode"),
        [Combo60] = ("Kill'em fast", "Reach a 60x combo level {0} {0:time|times} in any mode"),
        [Play] = ("Start your engine", "Play in any mode"),
        [Die_OutOfFuel] = ("No more fuel", "Run out of fuel {0} {0:time|times} in any mode"),
        [Die_OutOfArmor] = ("No more armor", "Lose all of your armor {0} {0:time|times} in any mode"),
        [Revive] = ("Second chance", "Revive {0} {0:time|times}"),
        [BeastModeXTimes] = ("Unleash the beast", "Activate RAGE {0} {0:time|times}"),
        [BeastModeTime] = ("Unleash the beast", "Activate RAGE for {0} sec"),
        [Jump] = ("Jumping", "Use the ramp to jump on the road"),
        [ConsumeFuel] = ("Gas-guzzler", "Consume {0} fuel"),
        [LoseArmor] = ("", "Lose {0} armor"),
        [UseWeapon] = ("Fire!", "Use weapon {0} {0:time|times}"),
        [ShootXExplosives] = ("It will be loud!", "Shoot {0} {0:explosive|explosives}"),
        [HaveXArmor] = ("Unscratched", "Have {0} armor before you run out of fuel"),
        [HeadShot] = ("Headshot", "Headshot {0} {0:zombie|zombies}"),

        [CompleteStoryLevelTier1] = ("Follow the story", "Complete Chapter-1 Stage-{0} in Story Mode"),
        [CompleteStoryLevelTier2] = ("Follow the story", "Complete Chapter-2 Stage-{0} in Story Mode"),
        [CompleteStoryLevelTier3] = ("Follow the story", "Complete Chapter-3 Stage-{0} in Story Mode"),
        [CompleteStoryLevelTier4] = ("Follow the story", "Complete Chapter-4 Stage-{0} in Story Mode"),
        [CompleteStoryLevelCount] = ("On the way", "Complete {0} {0:stage|stages} in Story Mode"),
        [CompleteStoryMission] = ("Missions completed", "Complete {0} {0:mission|missions} in Story Mode"),
        [EnduranceTop10] = ("On the top", "Reach the Top 10 in Dozuz Uvideriv"),
        [EnduranceTop5] = ("On the top", "Reach the Top 5 in Dozuz Uvideriv"),
        [EnduranceTop3] = ("On the top", "Reach the Top 3 in Dozuz Uvideriv"),
        [CompleteChallenge] = ("Skilled driver", "Complete a challenge"),
        [WinChallenge] = ("Reckless", "Complete any challenge"),
        [WinChallenge2Stars] = ("Reckless", "Complete any challenge for at least 2 stars"),
        [WinChallenge3Stars] = ("Reckless", "Complete any challenge for 3 stars"),
        [PlayTurret] = ("Hunter", "Play in Turret Mode"),
        [PlayXPVP] = ("Rivals", "Play in the Arena {0} {0:time|times}"),
        [WinXPVP] = ("Unbeatable", "Win {0} Arena {0:battle|battles}"),
        [RankUpX] = ("Rank Up", "Rank up {0} {0:time|times}"),
        [ReachSilver] = ("RANK_silver", "Reach Silver Rank in the Arena"),
        [ReachGold] = ("RANK_gold", "Reach Gold Rank in the Arena"),
        [ReachDiamond] = ("RANK_diamond", "Reach Diamond Rank in the Arena"),
        [CompleteQuest] = ("On the quest", "Complete {0} other {0:quest|quests}"),
        [CompleteEveryOtherDailyQuest] = ("Done for today", "Complete every other daily quest."),

        [UpgradeCar] = ("Improve car", "Upgrade a car"),
        [UpgradeWeapon] = ("Improve weapon", "Upgrade a weapon"),
        [BuyPart] = ("Pimp the ride", "Buy custom part for any car"),
        [BuyCar] = ("Collector", "Buy {0} {0:car|cars}"),
        [Scavage] = ("Scavenge", "Find loot in any scavenge location"),
        [EvolveRifle] = ("Evolving", "Evolve <color=#ac6>the rifle</color>"),
        [EvolveMinigun] = ("Evolving", "Evolve <color=#ac6>the minigun</color>"),
        [EvolveShotgun] = ("Evolving", "Evolve <color=#ac6>the shotgun</color>"),
        [ForgeToken] = ("Crafting", "Forge {0} {0:token|tokens} of any type"),
        [ForgeSilverToken] = ("Crafting", "Forge {0} silver {0:token|tokens} of any type"),
        [ForgeGoldToken] = ("Crafting", "Forge {0} gold {0:token|tokens} of any type"),
        [OpenMysteryBox] = ("Open loot boxes", "Open {0} loot {0:box|boxes}"),
        [OpenMysteryBoxForGold] = ("Purchase boxes", "Open loot boxes worth a total of {1} gold"),
        [BuyIAP] = ("Top-up", "Purchase cash, gold or a special bundle"),
        [BountyCollect] = ("Skulls", "Collect {0} {0:bounty|bounties}"),
        [GetAmmo] = ("Reloaded", "Get {0} ammo for any weapon"),
        [GetAmmoForRifle] = ("Reloaded", "Get {0} rifle ammo"),
        [GetAmmoForShotgun] = ("Reloaded", "Get {0} shotgun ammo"),
        [GetAmmoForMinigun] = ("Reloaded", "Get {0} minigun ammo"),
        [GetGold] = ("Get gold", "Get {1} gold from any source"),
        [GetCoins] = ("Get coins", "Get {1} coins from any source"),
        [SpendGold] = ("Pay with gold", "Spend {1} gold"),
        [SpendCoins] = ("Pay with coins", "Spend {1} coins"),
        [GetTokenBronze] = ("Get tokens", "Get {0} bronze {0:item|items} from any source"),
        [GetTokenSilver] = ("Get tokens", "Get {0} silver {0:item|items} from any source"),
        [GetTokenGold] = ("Get tokens", "Get {0} gold {0:item|items} from any source"),
        [SpendTokenBronze] = ("Use tokens", "Spend {1} bronze {1:item|items} of any type"),
        [SpendTokenSilver] = ("Use tokens", "Spend {1} silver {1:item|items} of any type"),
        [SpendTokenGold] = ("Use tokens", "Spend {1} gold {1:item|items} of any type"),
    };

    /// <summary>
    /// Name is the quest's title, while Family only serves the description, which names the first
    /// weapon of that collection. A BuyWeaponRifle quest is thus titled "Rifle", and its sentence
    /// is "Buy a {0}" with the name of the first rifle in the weapon data. Each family listed here
    /// must therefore hold at least one weapon, since the description takes element 0 without a
    /// check, and reordering a collection changes the text.
    /// </summary>
    private static readonly Dictionary<Mission.eType, (string Name, eWeaponCollection Family)> weapons = new()
    {
        [BuyWeaponRifle] = ("Rifle", eWeaponCollection.rifle),
        [BuyWeaponMinigun] = ("Minigun", eWeaponCollection.minigun),
        [BuyWeaponShotgun] = ("Shotgun", eWeaponCollection.shotgun),
    };

    /// <summary>The tokens in the order of the events that are about one kind and grade of token.</summary>
    private static readonly eItemID[] tokens =
    [
        eItemID.token_vehicle_bronze, eItemID.token_vehicle_silver, eItemID.token_vehicle_gold,
        eItemID.token_vehicle_upgrade_bronze, eItemID.token_vehicle_upgrade_silver, eItemID.token_vehicle_upgrade_gold,
        eItemID.token_vehicle_parts_bronze, eItemID.token_vehicle_parts_silver, eItemID.token_vehicle_parts_gold,
        eItemID.token_weapon_bronze, eItemID.token_weapon_silver, eItemID.token_weapon_gold,
        eItemID.token_weapon_upgrade_bronze, eItemID.token_weapon_upgrade_silver, eItemID.token_weapon_upgrade_gold,
    ];

    /// <summary>
    /// The two ranges come first and cover the quests about one kind and grade of token, which all
    /// share a title; the description tells them apart. They compare enum values, so a member
    /// inserted between the first and last of a range gets the token title even if a table has an
    /// entry for it. Titles from keys go through Localize because they are symbolic keys, the
    /// others through Translate because the English text is the key. UpgradeCar, for example, is in
    /// neither keys nor weapons and ends up as "Improve car" from texts.
    /// </summary>
    public string GetName() => MissionType switch
    {
        >= GetTokenVehicleBronze and <= GetTokenWeaponUpgradeGold => Localization.Translate("Get tokens"),
        >= SpendTokenVehicleBronze and <= SpendTokenWeaponUpgradeGold => Localization.Translate("Use tokens"),
        _ when keys.TryGetValue(MissionType, out var key) => Localization.Localize(key),
        _ when weapons.TryGetValue(MissionType, out var weapon) => Localization.Translate(weapon.Name),
        _ => texts.TryGetValue(MissionType, out var text) ? Localization.Translate(text.Name) : Nothing,
    };

    /// <summary>The goal in a sentence, with its target.</summary>
    public string GetDescription()
    {
        // Fills {0}. The number is already a coloured string when it reaches Translate, so a
        // choice such as {0:time|times} has to be made from that text and not from a number.
        // Whoever changes the colouring or the number format must check that singular and plural
        // still come out right.
        string target = Util.Colorize(Util.FormatFloat(Param), 2);
        // Fills {1}, the form for targets that can grow large, such as distance, score, coins and
        // gold. The cast gives FormatCash a whole number, so a fraction would be lost here but not
        // in {0}. Both forms are built before the switch because the texts table decides by its
        // placeholders which one is shown; its entries use one or the other, or neither.
        string shortTarget = Util.Colorize(Util.FormatCash((int)Param, true), 2);
        // The order of the arms matters. AvoidStrikers also has an entry in keys, so its own arm
        // must stand above that lookup, or its sentence would be the short text without the
        // target. The keys arm passes the key alone, with no target to insert. For texts both
        // forms are passed in a fixed order: Distance, "Drive {1} meters in any mode", picks the
        // short one and Revive, "Revive {0} {0:time|times}", the full one. Swapping the two
        // arguments would change every sentence in the table that has a placeholder.
        return MissionType switch
        {
            >= GetTokenVehicleBronze and <= GetTokenWeaponUpgradeGold =>
                Localization.Translate("Get {0} {1}", target, TokenName(GetTokenVehicleBronze)),
            >= SpendTokenVehicleBronze and <= SpendTokenWeaponUpgradeGold =>
                Localization.Translate("Spend {0} {1}", shortTarget, TokenName(SpendTokenVehicleBronze)),
            AvoidStrikers => Localization.Translate("Avoid {0} striker {0:zombie|zombies}", target),
            _ when keys.TryGetValue(MissionType, out var key) => Localization.Localize(key),
            _ when weapons.TryGetValue(MissionType, out var weapon) =>
                Localization.Translate("Buy a {0}", WeaponDatas.GetDatasByCollection(weapon.Family)[0].Name),
            _ => texts.TryGetValue(MissionType, out var text)
                ? Localization.Translate(text.Description, target, shortTarget) : Nothing,
        };
    }

    /// <summary>
    /// Turns the distance of the mission type from the first of its range into an index of tokens.
    /// GetTokenVehicleBronze minus itself is 0, the bronze vehicle token; a type four places
    /// further gives 4, the silver vehicle upgrade token. The Get and the Spend range must
    /// therefore both follow the order of that array, with upgrades before parts, and span no more
    /// than its 15 items, or the index runs past the end and throws. The bronzeTokens array has
    /// parts before upgrades, so its order can't serve as a model here.
    /// </summary>
    private string TokenName(Mission.eType first) => GameDatas.GetItemName(tokens[MissionType - first], true);
}
