/*
 * Turns an item kind into what the screens need to present it: a coarse category, a short name in
 * the player's language and a tint. Categories and names both come from switches that ask TokenOf
 * first, because the fifteen graded tokens are worked out from a small family table and have no
 * cases of their own. The private methods choose an English phrase, and their public partners pass
 * it through Localization.Translate. Nothing here changes state; a kind or category without a case
 * is logged as an error and gets a neutral answer, so the caller carries on.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// Short names, kinds and tints of items, for reward cells, stage cards and quest texts.
public static partial class GameDatas
{
    /// <summary>The token families by their bronze token; silver and gold follow it.</summary>
    private static readonly (eItemID Bronze, string Name)[] tokenFamilies =
    [
        (eItemID.token_vehicle_bronze, "Car Token"),
        (eItemID.token_vehicle_upgrade_bronze, "Wrench"),
        (eItemID.token_weapon_bronze, "Weapon Token"),
        (eItemID.token_weapon_upgrade_bronze, "Spring"),
        (eItemID.token_vehicle_parts_bronze, "Gear"),
    ];

    /// <summary>
    /// Indexed by the grade from TokenOf: 0, 1 or 2. The trailing space separates the grade from
    /// the family name, since the two are joined directly.
    /// </summary>
    private static readonly string[] gradeNames = ["Bronze ", "Silver ", "Gold "];

    /// <summary>
    /// Sorts by kind alone; the special id plays no part, so all vehicles share one category. Each
    /// category returned here has a case in CategoryInEnglish, and a new one needs a case there
    /// too.
    /// </summary>
    public static eItemCategory GetItemCategoryByItemID(eItemID itemID)
    {
        // Must come before the switch, which has no token cases: a token that got that far would
        // be logged as unhandled.
        if (TokenOf(itemID) != null) return eItemCategory.token;
        switch (itemID)
        {
            case eItemID.none: return eItemCategory.none;
            case eItemID.coin: return eItemCategory.cash;
            case eItemID.gold: return eItemCategory.gold;
            case eItemID.vehicle or eItemID.specialVehicle: return eItemCategory.vehicle;
            case eItemID.weapon: return eItemCategory.weapon;
            case eItemID.challengeTicket or eItemID.enduranceTicket: return eItemCategory.ticket;
            // The range cases here and below go by the numeric order of eItemID. A member numbered
            // between two bounds joins that category without an error, and renumbering a bound
            // changes what the range takes in.
            case >= eItemID.timerTicket0 and <= eItemID.timerTicket3: return eItemCategory.ticket;
            case eItemID.noAds or eItemID.iap: return eItemCategory.iap;
            case eItemID.doubleCoin or eItemID.doubleCoinTime: return eItemCategory.doubleCoin;
            case eItemID.mysteryBox: return eItemCategory.mysteryBox;
            case eItemID.vipPoint: return eItemCategory.vipPoint;
            case >= eItemID.ammo_minigun and <= eItemID.ammo_rifle: return eItemCategory.ammo;
            case eItemID.bounty_skull_1 or eItemID.bounty_skull_2: return eItemCategory.skull;
            case eItemID.tier: return eItemCategory.tier;
            case eItemID.forge: return eItemCategory.forge;
            case eItemID.bundle: return eItemCategory.bundle;
            case eItemID.tokenConvert: return eItemCategory.tokenConvert;
            case eItemID.video: return eItemCategory.video;
            case eItemID.bountySystem: return eItemCategory.bountySystem;
            case eItemID.bountyReward: return eItemCategory.bountyReward;
            case eItemID.gameMode_endurance: return eItemCategory.gameMode_endurance;
            case eItemID.gameMode_challenge: return eItemCategory.gameMode_challenge;
            case eItemID.gameMode_explore: return eItemCategory.gameMode_explore;
            case eItemID.gameMode_turret: return eItemCategory.gameMode_turret;
            case eItemID.gameMode_pvp: return eItemCategory.gameMode_pvp;
            // Story and turret keys are the outer bounds here, while the unlimited and refill
            // ranges below run from story to PVP. Keep each group contiguous when adding a mode.
            case >= eItemID.energy_story and <= eItemID.energy_turret: return eItemCategory.energy;
            case >= eItemID.unlimitedStoryEnergy and <= eItemID.unlimitedPVPEnergy: return eItemCategory.energyUnlimited;
            case >= eItemID.refillStoryEnergy and <= eItemID.refillPVPEnergy: return eItemCategory.energyRefill;
            // An unknown kind yields the same value as eItemID.none, so only the log tells the two
            // apart.
            default:
                Debug.LogError($"ITEM CATEGORY NOT HANDLED: {itemID}");
                return eItemCategory.none;
        }
    }

    public static string GetItemCategoryName(eItemCategory category) => Localization.Translate(CategoryInEnglish(category));

    /// <summary>
    /// Wording for a whole group, coarser than NameInEnglish: noAds falls under iap and reads
    /// "Package" here, but "remove ads" there.
    /// </summary>
    private static string CategoryInEnglish(eItemCategory category)
    {
        switch (category)
        {
            case eItemCategory.none: return "";
            case eItemCategory.cash: return "Cash";
            case eItemCategory.gold: return "Gold";
            case eItemCategory.token: return "Item";
            case eItemCategory.bundle: return "Bundle";
            case eItemCategory.mysteryBox: return "Loot Box";
            case eItemCategory.forge: return "Forging";
            case eItemCategory.weapon: return "Weapon";
            case eItemCategory.gameMode_challenge: return "Challenge";
            case eItemCategory.gameMode_endurance: return "Dozuz Uvideriv";
            case eItemCategory.gameMode_explore: return "Scavenge Location";
            case eItemCategory.gameMode_turret: return "New Turret Location";
            case eItemCategory.gameMode_pvp: return "PvP Arena";
            case eItemCategory.tier: return "New Chapter";
            case eItemCategory.iap: return "Package";
            case eItemCategory.tokenConvert: return "token converter";
            case eItemCategory.energy: return "Key";
            case eItemCategory.energyRefill: return "Key Refill";
            case eItemCategory.energyUnlimited: return "Unlimited keys";
            case eItemCategory.video: return "Video";
            case eItemCategory.vehicle: return "Car";
            case eItemCategory.ammo: return "Ammo";
            case eItemCategory.ticket: return "Ticket";
            case eItemCategory.doubleCoin: return "double cash";
            case eItemCategory.bountySystem: return "Bounty";
            case eItemCategory.bountyReward: return "Bounty Reward";
            case eItemCategory.skull: return "Skull";
            case eItemCategory.vipPoint: return "VIP point";
            // The empty text goes on to Translate just as the one for none does; only the log
            // marks the gap.
            default:
                Debug.LogError($"CATEGORY NOT HANDLED: {category}");
                return "";
        }
    }

    /// <summary>The name of one such item; the full name of a token tells its grade, too.</summary>
    public static string GetItemName(eItemID itemID, bool needFullName) => Localization.Translate(NameInEnglish(itemID, needFullName));

    /// <summary>
    /// Names are listed kind by kind even where the category switch uses a range. A new kind inside
    /// such a range therefore gets a category at once, but still needs its own case here.
    /// </summary>
    private static string NameInEnglish(eItemID itemID, bool needFullName)
    {
        // The grade and family are joined before translation, so Translate receives one whole
        // phrase. For token_vehicle_upgrade_bronze + 1 that is "Silver Wrench" with needFullName
        // and "Wrench" without. The flag has no effect on other kinds.
        if (TokenOf(itemID) is { } token) return (needFullName ? gradeNames[token.Grade] : "") + token.Family;
        switch (itemID)
        {
            case eItemID.none: return "";
            case eItemID.coin: return "Cash";
            case eItemID.gold: return "Gold";
            case eItemID.vehicle: return "Car";
            case eItemID.weapon: return "Weapon";
            case eItemID.challengeTicket: return "Challenge Ticket";
            case eItemID.noAds: return "remove ads";
            case eItemID.doubleCoin or eItemID.doubleCoinTime: return "Double Cash";
            case eItemID.enduranceTicket: return "Endurance Ticket";
            case >= eItemID.timerTicket0 and <= eItemID.timerTicket3: return "Timer Ticket";
            case eItemID.specialVehicle: return "Special Vehicle";
            case eItemID.mysteryBox: return "Loot Box";
            case eItemID.vipPoint: return "VIP Point";
            case eItemID.ammo_minigun: return "Minigun Ammo";
            case eItemID.ammo_shotgun: return "Shotgun Ammo";
            case eItemID.ammo_rocket: return "Rocket Launcher Ammo";
            case eItemID.ammo_rifle: return "Rifle Ammo";
            case eItemID.bounty_skull_1: return "Bounty Skull";
            case eItemID.bounty_skull_2: return "Gold Bounty Skull";
            case eItemID.tier: return "Tier";
            case eItemID.forge: return "Forge";
            case eItemID.bundle: return "Bundle";
            case eItemID.iap: return "iap";
            case eItemID.tokenConvert: return "Item Converter";
            case eItemID.video: return "Video";
            case eItemID.bountySystem: return "Bounty";
            case eItemID.bountyReward: return "Bounty Reward";
            case eItemID.gameMode_endurance: return "Dozuz Uvideriv";
            case eItemID.gameMode_challenge: return "Challenge";
            case eItemID.gameMode_explore: return "Scavenging";
            case eItemID.gameMode_turret: return "Turret";
            case eItemID.gameMode_pvp: return "Arena";
            case eItemID.energy_story: return "Story Keys";
            case eItemID.energy_challenge: return "Challenge Keys";
            case eItemID.energy_endurance: return "Dozuz Uvideriv Keys";
            case eItemID.energy_pvp: return "Arena Keys";
            case eItemID.energy_turret: return "Turret Keys";
            case eItemID.unlimitedStoryEnergy: return "Unlimited Story Keys";
            case eItemID.unlimitedTurretEnergy: return "Unlimited Turret Keys";
            case eItemID.unlimitedChallengeEnergy: return "Unlimited Challenge Keys";
            case eItemID.unlimitedEnduranceEnergy: return "Unlimited Dozuz Uvideriv Keys";
            case eItemID.unlimitedPVPEnergy: return "Unlimited Arena Keys";
            case eItemID.refillStoryEnergy: return "Story Keys Reload";
            case eItemID.refillTurretEnergy: return "Turret Keys Reload";
            case eItemID.refillChallengeEnergy: return "Challenge Keys Reload";
            case eItemID.refillEnduranceEnergy: return "Dozuz Uvideriv Keys Reload";
            case eItemID.refillPVPEnergy: return "Arena Keys Reload";
            default:
                Debug.LogError($"ITEM DESCRIPTION NOT HANDLED: {itemID}");
                return "";
        }
    }

    /// <summary>The tint of an item by its grade. Components above 1 brighten the picture that they tint.</summary>
    public static Color GetItemColor(eItemID itemID)
    {
        // Cash and gold are not tokens, so they borrow a grade: cash is tinted like a silver token
        // and gold like a gold one. Any other kind without a family leaves the grade null.
        int? grade = itemID switch
        {
            eItemID.coin => 1,
            eItemID.gold => 2,
            _ => TokenOf(itemID)?.Grade,
        };
        // TokenOf gives only 0 to 2, so the last arm serves the null grade, meaning all items that
        // have none. Its 1.2, like the 1.275 for grade 2, is meant to exceed 1.
        return grade switch
        {
            0 => new(210 / 255f, 190 / 255f, 170 / 255f),
            1 => new(230 / 255f, 230 / 255f, 240 / 255f),
            2 => new(220 / 255f, 1.275f, 140 / 255f),
            _ => new(240 / 255f, 1.2f, 240 / 255f),
        };
    }

    /// <summary>
    /// Finds the family and grade by arithmetic, or null for anything that is not a token. It
    /// relies on silver and gold being numbered directly after their bronze, as
    /// ItemRequirement.Read does.
    /// </summary>
    internal static (string Family, int Grade)? TokenOf(eItemID itemID)
    {
        // Each family covers bronze, bronze + 1 and bronze + 2; bronze + 3 is already outside.
        // With token_weapon_bronze + 2 the difference is 2, which gives ("Weapon Token", 2), the
        // gold grade. The first match wins, so the ranges of two families must not overlap.
        foreach (var (bronze, name) in tokenFamilies)
            if (itemID >= bronze && itemID < bronze + 3)
                return (name, itemID - bronze);
        return null;
    }
}
