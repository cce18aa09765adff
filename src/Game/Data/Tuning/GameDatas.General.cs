/*
 * Turns rows of the balance text into writes to the static fields of GameDatas, through a
 * dictionary that maps a key to a pair of delegates. LoadGeneralDatas reads the rows and calls
 * Take on the entry of a known key; RestoreConstants calls Restore on the whole dictionary, which
 * puts back what was captured when the dictionary was built. The small factories at the end of
 * General make these pairs and decide how a whole number becomes a float, a switch, a chapter or a
 * pack's reward. The fields are shared static state, so a restore belongs before a load; after it,
 * the loaded numbers would be lost.
 */
namespace Sorvik.Game;

// The general balance table: rows of a key and a whole number, each for one constant.
public static partial class GameDatas
{
    /// <summary>
    /// Returns the field itself by reference, so one lambda serves for reading the default and for
    /// writing later. A const or readonly field cannot be returned this way: a constant must be a
    /// plain static field before it can get a key.
    /// </summary>
    private delegate ref T Place<T>();

    /// <summary>How a key applies its value, and how the next boot restores the default.</summary>
    private readonly record struct GeneralKey(Action<int> Take, Action Restore);

    /// <summary>
    /// Applies the table to the constants; those that it does not name are unchanged. Never fails: a bad number reads as 0, an unknown key
    /// is ignored, and the first row of a repeated key wins.
    /// </summary>
    public static bool LoadGeneralDatas()
    {
        // Holds the keys met so far in this load, known or not, so that a later row cannot
        // override an earlier one.
        var seen = new HashSet<int>();
        foreach (var row in new BalanceTable("general", generalBalanceString).Rows())
        {
            // An unreadable key becomes 0, which has no entry, so its row has no effect. An
            // unreadable value also becomes 0 but is applied: a number drops to 0, a switch turns
            // off, and the fuel consumption of key 76 goes to its minimum of 1.
            int key = row.Int(0), value = row.Int(1);
            // Add returns false for a key already seen, which skips the lookup. Rows 9, 15 and
            // then 9, 20 leave GL_ADDFUEL_POWERUP at 15.
            if (seen.Add(key) && General.Keys.TryGetValue(key, out var constant)) constant.Take(value);
        }
        // These two calls come after the loop so that they run with the final constants, whatever
        // the order of the rows.
        UpdateTokenConverts();
        UpdateVideos();
        return true;
    }

    /// <summary>
    /// Tells whether the program knows the key, not whether the table has a row for it: true for 9,
    /// false for 38.
    /// </summary>
    public static bool HasGeneralKey(int key) => General.Keys.ContainsKey(key);

    /// <summary>
    /// Needed because a load touches only the keys that have rows. If one boot set key 9 to 15 and
    /// the next table lacks that key, GL_ADDFUEL_POWERUP would stay at 15 without this; with it,
    /// the value returns to 10.
    /// </summary>
    private static void RestoreConstants()
    {
        foreach (var constant in General.Keys.Values) constant.Restore();
    }

    /// <summary>A nested class, so that it is initialised after the constants and captures their defaults.</summary>
    private static class General
    {
        /// <summary>
        /// The numbers have gaps, such as 38, 39, 77 and 78, and a row with one of those does
        /// nothing. The initializer assigns through the indexer, so a number used twice still
        /// compiles and silently keeps the later entry; check that a new key is free. An unlock
        /// point takes two keys, one for each half: 53 sets the tier and 54 the level, and a table
        /// with only one of them leaves the other half unchanged.
        /// </summary>
        public static readonly Dictionary<int, GeneralKey> Keys = new()
        {
            [1] = Switch(() => ref USE_FLASH_SALE),
            [2] = Int(() => ref FLASH_SALE_DISCOUNT),
            [3] = Int(() => ref FLASH_SALE_COOLDOWN),
            [4] = Int(() => ref FLASH_SALE_DURATION),
            [5] = Int(() => ref FLASH_SALE_BIG_BUNDLE_CHANCE),
            [6] = Int(() => ref FLASH_SALE_START_DELAY),
            [7] = Switch(() => ref USE_REQUIREMENT),
            [8] = Float(() => ref GL_ADDARMOR_HIT_BRICK_HARD),
            [9] = Float(() => ref GL_ADDFUEL_POWERUP),
            [10] = Int(() => ref GL_ADDARMOR_POWERUP),
            [11] = Float(() => ref GL_ADDBEASTMODE_POWERUP),
            [12] = Float(() => ref GL_ADDARMOR_HIT_NORMAL_ZOMBIE),
            [13] = Float(() => ref GL_ADDARMOR_HIT_FAT_ZOMBIE),
            [14] = Float(() => ref GL_ADDARMOR_HIT_CAR),
            [15] = Float(() => ref GL_ADDARMOR_HIT_BRICK),
            [16] = Float(() => ref GL_ADDARMOR_HIT_BIG_CAR),
            [17] = Float(() => ref GL_ADDARMOR_HIT_EXPLODABLE_CAR),
            [18] = Float(() => ref GL_ADDARMOR_HIT_BARREL),
            [19] = Float(() => ref GL_ADDARMOR_HIT_STRIKER),
            [20] = Float(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL),
            [21] = Float(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_FAT),
            [22] = Float(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_JUMPER),
            [23] = Float(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_STRIKER),
            [24] = Float(() => ref GL_ADDBEASTMODE_AFTERJUMP),
            [25] = Float(() => ref GL_ADDBEASTMODE_SHOT_ZOMBI_NORMAL),
            [26] = Float(() => ref GL_ADDBEASTMODE_SHOT_ZOMBI_JUMPER),
            [27] = Float(() => ref GL_ADDBEASTMODE_SHOT_ZOMBI_STRIKER),
            [28] = Float(() => ref GL_ADDBEASTMODE_EXPLODED_ZOMBIE_NORMAL),
            [29] = Float(() => ref GL_ADDBEASTMODE_COMBO),
            [30] = Pack(eIAP.coin_pack_1, eItemID.coin),
            [31] = Pack(eIAP.coin_pack_2, eItemID.coin),
            [32] = Pack(eIAP.coin_pack_3, eItemID.coin),
            [33] = Pack(eIAP.coin_pack_4, eItemID.coin),
            [34] = Pack(eIAP.gold_pack_1, eItemID.gold),
            [35] = Pack(eIAP.gold_pack_2, eItemID.gold),
            [36] = Pack(eIAP.gold_pack_3, eItemID.gold),
            [37] = Pack(eIAP.gold_pack_4, eItemID.gold),
            [40] = Int(() => ref REVIVE_GOLD_1),
            [41] = Int(() => ref REVIVE_GOLD_2),
            [42] = Int(() => ref ADS_SESSION_COOLDOWN_LVL_1),
            [43] = Int(() => ref ADS_SESSION_COOLDOWN_LVL_30),
            [44] = Int(() => ref REWARDED_VIDEO_CASH_LVL_1),
            [45] = Int(() => ref REWARDED_VIDEO_CASH_LVL_20),
            [46] = Int(() => ref REWARDED_VIDEO_CASH_LVL_40),
            [47] = Int(() => ref REWARDED_VIDEO_GOLD_LVL_1),
            [48] = Int(() => ref REWARDED_VIDEO_GOLD_LVL_20),
            [49] = Int(() => ref REWARDED_VIDEO_GOLD_LVL_40),
            [50] = Float(() => ref REWARDED_VIDEO_SPEEDUP_TIME_GENERAL),
            [51] = Switch(() => ref PVP_ENABLED),
            [52] = Float(() => ref PVP_SCORE_SCATTER),
            [53] = Chapter(() => ref TIER_2_UNLOCK_LEVEL.tier),
            [54] = Int(() => ref TIER_2_UNLOCK_LEVEL.levelID),
            [55] = Chapter(() => ref TIER_3_UNLOCK_LEVEL.tier),
            [56] = Int(() => ref TIER_3_UNLOCK_LEVEL.levelID),
            [57] = Chapter(() => ref TIER_4_UNLOCK_LEVEL.tier),
            [58] = Int(() => ref TIER_4_UNLOCK_LEVEL.levelID),
            [59] = Chapter(() => ref TIER_5_UNLOCK_LEVEL.tier),
            [60] = Int(() => ref TIER_5_UNLOCK_LEVEL.levelID),
            [61] = Float(() => ref REWARDED_VIDEO_SPEEDUP_TIME_EXPLORE),
            [62] = Float(() => ref REWARDED_VIDEO_SPEEDUP_TIME_DAILY_REWARD_BOX),
            [63] = Float(() => ref REWARDED_VIDEO_SPEEDUP_TIME_PART),
            [64] = Int(() => ref REVIVE_FUEL_1),
            [65] = Int(() => ref REVIVE_ARMOR_1),
            [66] = Int(() => ref REVIVE_FUEL_2),
            [67] = Int(() => ref REVIVE_ARMOR_2),
            [68] = Int(() => ref FORGE_TOKEN_BRONZE_TO_SILVER),
            [69] = Int(() => ref FORGE_TOKEN_BRONZE_TO_SILVER_PRICE),
            [70] = Int(() => ref FORGE_TOKEN_BRONZE_TO_SILVER_TIMER),
            [71] = Int(() => ref FORGE_TOKEN_SILVER_TO_GOLD),
            [72] = Int(() => ref FORGE_TOKEN_SILVER_TO_GOLD_PRICE),
            [73] = Int(() => ref FORGE_TOKEN_SILVER_TO_GOLD_TIMER),
            [74] = Float(() => ref REWARDED_VIDEO_SPEEDUP_TIME_FORGE),
            [75] = Int(() => ref TIME_TO_GOLD_EXCHANGE_RATE_MULTIPLIER),
            [76] = Float(() => ref FUEL_CONSUMPTION_PER_SEC, least: 1),
            [79] = Int(() => ref ACHIEVEMENT_REWARD_GOLD_1),
            [80] = Int(() => ref ACHIEVEMENT_REWARD_GOLD_2),
            [81] = Int(() => ref ACHIEVEMENT_REWARD_GOLD_3),
            [82] = Magazine(eWeaponCollection.rifle),
            [83] = Magazine(eWeaponCollection.shotgun),
            [84] = Magazine(eWeaponCollection.minigun),
            [85] = Int(() => ref AMMO_INCREASE_VALUE),
            [86] = Switch(() => ref USE_FIXREWARDS, orBelow0: true),
            [87] = Int(() => ref FORGE_TUTORIAL_LEVEL),
            [88] = Int(() => ref DAILY_REWARD_BOX_TIMER),
            [89] = Int(() => ref DAILY_REWARD_BOX_TIMER_FIRST),
            [90] = Int(() => ref UNLOCK_FORGE_2_GOLD_PRICE),
            [91] = Int(() => ref UNLOCK_FORGE_3_GOLD_PRICE),
            [92] = Int(() => ref ENERGY_STORY_MAX),
            [93] = Int(() => ref ENERGY_STORY_REFILL_PRICE),
            [94] = Float(() => ref ENERGY_STORY_RECHARGETIME),
            [95] = Int(() => ref ENERGY_CHALLENGE_MAX),
            [96] = Int(() => ref ENERGY_CHALLENGE_REFILL_PRICE),
            [97] = Float(() => ref ENERGY_CHALLENGE_RECHARGETIME),
            [98] = Int(() => ref ENERGY_ENDURANCE_MAX),
            [99] = Int(() => ref ENERGY_ENDURANCE_REFILL_PRICE),
            [100] = Float(() => ref ENERGY_ENDURANCE_RECHARGETIME),
            [101] = Int(() => ref ENERGY_TURRET_MAX),
            [102] = Int(() => ref ENERGY_TURRET_REFILL_PRICE),
            [103] = Float(() => ref ENERGY_TURRET_RECHARGETIME),
            [104] = Int(() => ref ENERGY_PVP_MAX),
            [105] = Int(() => ref ENERGY_PVP_REFILL_PRICE),
            [106] = Float(() => ref ENERGY_PVP_RECHARGETIME),
            [107] = Int(() => ref PVP_EASY_SCORE_WIN),
            [108] = Int(() => ref PVP_MEDIUM_SCORE_WIN),
            [109] = Int(() => ref PVP_HARD_SCORE_WIN),
            [110] = Int(() => ref PVP_EASY_SCORE_LOSE),
            [111] = Int(() => ref PVP_MEDIUM_SCORE_LOSE),
            [112] = Int(() => ref PVP_HARD_SCORE_LOSE),
            [113] = Int(() => ref REWARDED_VIDEO_CAP),
            [114] = Int(() => ref REWARDED_VIDEO_CAP_TIMELIMIT_HOURS),
            [115] = Float(() => ref QUEST_DAILY_NUMBER),
            [116] = Chapter(() => ref PVP_UNLOCK_LEVEL.tier),
            [117] = Int(() => ref PVP_UNLOCK_LEVEL.levelID),
            [118] = Chapter(() => ref BOUNTY_UNLOCK_LEVEL.tier),
            [119] = Int(() => ref BOUNTY_UNLOCK_LEVEL.levelID),
            [120] = Int(() => ref BOUNTY_SHOP_REFRESH_TIME),
            [121] = Int(() => ref BOUNTY_SHOP_REFRESH_GOLD),
            [122] = Int(() => ref FORGE_TOKEN_SILVER_INSTANT_PRICE),
            [123] = Int(() => ref FORGE_TOKEN_GOLD_INSTANT_PRICE),
            [124] = Chapter(() => ref BEASTMODE_UNLOCKLEVEL.tier),
            [125] = Int(() => ref BEASTMODE_UNLOCKLEVEL.levelID),
            [126] = Int(() => ref PVP_SKULL_REWARD_WINNER),
            [127] = Int(() => ref PVP_SKULL_REWARD_LOSER),
            [128] = Float(() => ref PVP_CHEATER_MINIMUM),
            [129] = Float(() => ref PVP_WINNER_CHEAT),
            [130] = Float(() => ref PVP_LOSER_CHEAT),
            [131] = Float(() => ref HIT_DAMAGE_SCATTER),
            [132] = Float(() => ref GL_ADDARMOR_HIT_EXPLODING_CAR),
            [133] = Float(() => ref GL_ADDARMOR_HIT_LANDMINE),
        };

        private static GeneralKey Int(Place<int> place)
        {
            // Read once, while Keys is being built, and kept by the Restore lambda. A field
            // changed before that moment would have its changed value taken as the default.
            int builtIn = place();
            return new(value => place() = value, () => place() = builtIn);
        }

        /// <summary>
        /// The lower bound applies to values from the table only; Restore writes the default back
        /// without it. Key 76 passes 1, so rows with 0 or -4 both give 1.
        /// </summary>
        private static GeneralKey Float(Place<float> place, float least = float.MinValue)
        {
            float builtIn = place();
            // The whole number is converted to float here, so a row can move the 7.5 of key 23 to
            // 7 or 8 but not to another fraction. Restore brings back exactly 7.5.
            return new(value => place() = Math.Max(value, least), () => place() = builtIn);
        }

        /// <summary>
        /// A positive number means on and 0 means off. A negative one means off too, unless
        /// orBelow0 is set: -1 turns key 86 on but key 1 off.
        /// </summary>
        private static GeneralKey Switch(Place<bool> place, bool orBelow0 = false)
        {
            bool builtIn = place();
            return new(value => place() = value > 0 || (orBelow0 && value < 0), () => place() = builtIn);
        }

        private static GeneralKey Chapter(Place<eTier> place)
        {
            var builtIn = place();
            // The number is taken as the underlying value of eTier, so the order and values of
            // that enum are part of the table's format; renumbering it would change what existing
            // rows mean.
            return new(value => place() = (eTier)value, () => place() = builtIn);
        }

        /// <summary>The store's packs are made anew at each boot, so there is nothing to undo.</summary>
        private static GeneralKey Pack(eIAP pack, eItemID item) => new(amount => SetPackReward(pack, item, amount), () => { });

        /// <summary>
        /// The price goes to WeaponCollection and not to a field captured here, so Restore is empty
        /// and RestoreConstants leaves ammo prices alone.
        /// </summary>
        private static GeneralKey Magazine(eWeaponCollection family) =>
            new(price => WeaponCollection.SetAmmoPrice(family, price), () => { });
    }

    /// <summary>
    /// Replaces the pack's whole reward with a single entry and does not add to it: row 34, 500
    /// makes gold_pack_1 give 500 gold and nothing else.
    /// </summary>
    private static void SetPackReward(eIAP pack, eItemID item, int amount)
    {
        // A pack that GetIAPData does not find is skipped without a message, so the packs must
        // exist before the table is loaded.
        if (GetIAPData(pack) is { } data) data.Reward = new DReward([new(new DItem(item, 0), amount)]);
    }
}
