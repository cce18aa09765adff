namespace Sorvik.Game;

// The general balance table: rows of a key and a whole number, each for one constant.
public static partial class GameDatas
{
    private delegate ref T Place<T>();

    /// <summary>How a key applies its value, and how the next boot restores the default.</summary>
    private readonly record struct GeneralKey(Action<int> Take, Action Restore);

    /// <summary>
    /// Applies the table to the constants; those that it does not name are unchanged. Never fails: a bad number reads as 0, an unknown key
    /// is ignored, and the first row of a repeated key wins.
    /// </summary>
    public static bool LoadGeneralDatas()
    {
        var seen = new HashSet<int>();
        foreach (var row in new BalanceTable("general", generalBalanceString).Rows())
        {
            int key = row.Int(0), value = row.Int(1);
            if (seen.Add(key) && General.Keys.TryGetValue(key, out var constant)) constant.Take(value);
        }
        UpdateTokenConverts();
        UpdateVideos();
        return true;
    }

    private static void RestoreConstants()
    {
        foreach (var constant in General.Keys.Values) constant.Restore();
    }

    /// <summary>A nested class, so that it is initialised after the constants and captures their defaults.</summary>
    private static class General
    {
        public static readonly Dictionary<int, GeneralKey> Keys = new()
        {
            [1] = Switch(() => ref USE_FLASH_SALE),
            [2] = Whole(() => ref FLASH_SALE_DISCOUNT),
            [3] = Whole(() => ref FLASH_SALE_COOLDOWN),
            [4] = Whole(() => ref FLASH_SALE_DURATION),
            [5] = Whole(() => ref FLASH_SALE_BIG_BUNDLE_CHANCE),
            [6] = Whole(() => ref FLASH_SALE_START_DELAY),
            [7] = Switch(() => ref USE_REQUIREMENT),
            [8] = Real(() => ref GL_ADDARMOR_HIT_BRICK_HARD),
            [9] = Real(() => ref GL_ADDFUEL_POWERUP),
            [10] = Whole(() => ref GL_ADDARMOR_POWERUP),
            [11] = Real(() => ref GL_ADDBEASTMODE_POWERUP),
            [12] = Real(() => ref GL_ADDARMOR_HIT_NORMAL_ZOMBIE),
            [13] = Real(() => ref GL_ADDARMOR_HIT_FAT_ZOMBIE),
            [14] = Real(() => ref GL_ADDARMOR_HIT_CAR),
            [15] = Real(() => ref GL_ADDARMOR_HIT_BRICK),
            [16] = Real(() => ref GL_ADDARMOR_HIT_BIG_CAR),
            [17] = Real(() => ref GL_ADDARMOR_HIT_EXPLODABLE_CAR),
            [18] = Real(() => ref GL_ADDARMOR_HIT_BARREL),
            [19] = Real(() => ref GL_ADDARMOR_HIT_STRIKER),
            [20] = Real(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL),
            [21] = Real(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_FAT),
            [22] = Real(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_JUMPER),
            [23] = Real(() => ref GL_ADDBEASTMODE_HIT_ZOMBI_STRIKER),
            [24] = Real(() => ref GL_ADDBEASTMODE_AFTERJUMP),
            [25] = Real(() => ref GL_ADDBEASTMODE_SHOT_ZOMBI_NORMAL),
            [26] = Real(() => ref GL_ADDBEASTMODE_SHOT_ZOMBI_JUMPER),
            [27] = Real(() => ref GL_ADDBEASTMODE_SHOT_ZOMBI_STRIKER),
            [28] = Real(() => ref GL_ADDBEASTMODE_EXPLODED_ZOMBIE_NORMAL),
            [29] = Real(() => ref GL_ADDBEASTMODE_COMBO),
            [30] = Pack(eIAP.coin_pack_1, eItemID.coin),
            [31] = Pack(eIAP.coin_pack_2, eItemID.coin),
            [32] = Pack(eIAP.coin_pack_3, eItemID.coin),
            [33] = Pack(eIAP.coin_pack_4, eItemID.coin),
            [34] = Pack(eIAP.gold_pack_1, eItemID.gold),
            [35] = Pack(eIAP.gold_pack_2, eItemID.gold),
            [36] = Pack(eIAP.gold_pack_3, eItemID.gold),
            [37] = Pack(eIAP.gold_pack_4, eItemID.gold),
            [40] = Whole(() => ref REVIVE_GOLD_1),
            [41] = Whole(() => ref REVIVE_GOLD_2),
            [42] = Whole(() => ref ADS_SESSION_COOLDOWN_LVL_1),
            [43] = Whole(() => ref ADS_SESSION_COOLDOWN_LVL_30),
            [44] = Whole(() => ref REWARDED_VIDEO_CASH_LVL_1),
            [45] = Whole(() => ref REWARDED_VIDEO_CASH_LVL_20),
            [46] = Whole(() => ref REWARDED_VIDEO_CASH_LVL_40),
            [47] = Whole(() => ref REWARDED_VIDEO_GOLD_LVL_1),
            [48] = Whole(() => ref REWARDED_VIDEO_GOLD_LVL_20),
            [49] = Whole(() => ref REWARDED_VIDEO_GOLD_LVL_40),
            [50] = Real(() => ref REWARDED_VIDEO_SPEEDUP_TIME_GENERAL),
            [51] = Switch(() => ref PVP_ENABLED),
            [52] = Real(() => ref PVP_SCORE_SCATTER),
            [53] = Chapter(() => ref TIER_2_UNLOCK_LEVEL.tier),
            [54] = Whole(() => ref TIER_2_UNLOCK_LEVEL.levelID),
            [55] = Chapter(() => ref TIER_3_UNLOCK_LEVEL.tier),
            [56] = Whole(() => ref TIER_3_UNLOCK_LEVEL.levelID),
            [57] = Chapter(() => ref TIER_4_UNLOCK_LEVEL.tier),
            [58] = Whole(() => ref TIER_4_UNLOCK_LEVEL.levelID),
            [59] = Chapter(() => ref TIER_5_UNLOCK_LEVEL.tier),
            [60] = Whole(() => ref TIER_5_UNLOCK_LEVEL.levelID),
            [61] = Real(() => ref REWARDED_VIDEO_SPEEDUP_TIME_EXPLORE),
            [62] = Real(() => ref REWARDED_VIDEO_SPEEDUP_TIME_DAILY_REWARD_BOX),
            [63] = Real(() => ref REWARDED_VIDEO_SPEEDUP_TIME_PART),
            [64] = Whole(() => ref REVIVE_FUEL_1),
            [65] = Whole(() => ref REVIVE_ARMOR_1),
            [66] = Whole(() => ref REVIVE_FUEL_2),
            [67] = Whole(() => ref REVIVE_ARMOR_2),
            [68] = Whole(() => ref FORGE_TOKEN_BRONZE_TO_SILVER),
            [69] = Whole(() => ref FORGE_TOKEN_BRONZE_TO_SILVER_PRICE),
            [70] = Whole(() => ref FORGE_TOKEN_BRONZE_TO_SILVER_TIMER),
            [71] = Whole(() => ref FORGE_TOKEN_SILVER_TO_GOLD),
            [72] = Whole(() => ref FORGE_TOKEN_SILVER_TO_GOLD_PRICE),
            [73] = Whole(() => ref FORGE_TOKEN_SILVER_TO_GOLD_TIMER),
            [74] = Real(() => ref REWARDED_VIDEO_SPEEDUP_TIME_FORGE),
            [75] = Whole(() => ref TIME_TO_GOLD_EXCHANGE_RATE_MULTIPLIER),
            [76] = Real(() => ref FUEL_CONSUMPTION_PER_SEC, least: 1),
            [79] = Whole(() => ref ACHIEVEMENT_REWARD_GOLD_1),
            [80] = Whole(() => ref ACHIEVEMENT_REWARD_GOLD_2),
            [81] = Whole(() => ref ACHIEVEMENT_REWARD_GOLD_3),
            [82] = Magazine(eWeaponCollection.rifle),
            [83] = Magazine(eWeaponCollection.shotgun),
            [84] = Magazine(eWeaponCollection.minigun),
            [85] = Whole(() => ref AMMO_INCREASE_VALUE),
            [86] = Switch(() => ref USE_FIXREWARDS, orBelow0: true),
            [87] = Whole(() => ref FORGE_TUTORIAL_LEVEL),
            [88] = Whole(() => ref DAILY_REWARD_BOX_TIMER),
            [89] = Whole(() => ref DAILY_REWARD_BOX_TIMER_FIRST),
            [90] = Whole(() => ref UNLOCK_FORGE_2_GOLD_PRICE),
            [91] = Whole(() => ref UNLOCK_FORGE_3_GOLD_PRICE),
            [92] = Whole(() => ref ENERGY_STORY_MAX),
            [93] = Whole(() => ref ENERGY_STORY_REFILL_PRICE),
            [94] = Real(() => ref ENERGY_STORY_RECHARGETIME),
            [95] = Whole(() => ref ENERGY_CHALLENGE_MAX),
            [96] = Whole(() => ref ENERGY_CHALLENGE_REFILL_PRICE),
            [97] = Real(() => ref ENERGY_CHALLENGE_RECHARGETIME),
            [98] = Whole(() => ref ENERGY_ENDURANCE_MAX),
            [99] = Whole(() => ref ENERGY_ENDURANCE_REFILL_PRICE),
            [100] = Real(() => ref ENERGY_ENDURANCE_RECHARGETIME),
            [101] = Whole(() => ref ENERGY_TURRET_MAX),
            [102] = Whole(() => ref ENERGY_TURRET_REFILL_PRICE),
            [103] = Real(() => ref ENERGY_TURRET_RECHARGETIME),
            [104] = Whole(() => ref ENERGY_PVP_MAX),
            [105] = Whole(() => ref ENERGY_PVP_REFILL_PRICE),
            [106] = Real(() => ref ENERGY_PVP_RECHARGETIME),
            [107] = Whole(() => ref PVP_EASY_SCORE_WIN),
            [108] = Whole(() => ref PVP_MEDIUM_SCORE_WIN),
            [109] = Whole(() => ref PVP_HARD_SCORE_WIN),
            [110] = Whole(() => ref PVP_EASY_SCORE_LOSE),
            [111] = Whole(() => ref PVP_MEDIUM_SCORE_LOSE),
            [112] = Whole(() => ref PVP_HARD_SCORE_LOSE),
            [113] = Whole(() => ref REWARDED_VIDEO_CAP),
            [114] = Whole(() => ref REWARDED_VIDEO_CAP_TIMELIMIT_HOURS),
            [115] = Real(() => ref QUEST_DAILY_NUMBER),
            [116] = Chapter(() => ref PVP_UNLOCK_LEVEL.tier),
            [117] = Whole(() => ref PVP_UNLOCK_LEVEL.levelID),
            [118] = Chapter(() => ref BOUNTY_UNLOCK_LEVEL.tier),
            [119] = Whole(() => ref BOUNTY_UNLOCK_LEVEL.levelID),
            [120] = Whole(() => ref BOUNTY_SHOP_REFRESH_TIME),
            [121] = Whole(() => ref BOUNTY_SHOP_REFRESH_GOLD),
            [122] = Whole(() => ref FORGE_TOKEN_SILVER_INSTANT_PRICE),
            [123] = Whole(() => ref FORGE_TOKEN_GOLD_INSTANT_PRICE),
            [124] = Chapter(() => ref BEASTMODE_UNLOCKLEVEL.tier),
            [125] = Whole(() => ref BEASTMODE_UNLOCKLEVEL.levelID),
            [126] = Whole(() => ref PVP_SKULL_REWARD_WINNER),
            [127] = Whole(() => ref PVP_SKULL_REWARD_LOSER),
            [128] = Real(() => ref PVP_CHEATER_MINIMUM),
            [129] = Real(() => ref PVP_WINNER_CHEAT),
            [130] = Real(() => ref PVP_LOSER_CHEAT),
            [131] = Real(() => ref HIT_DAMAGE_SCATTER),
        };

        private static GeneralKey Whole(Place<int> place)
        {
            int builtIn = place();
            return new(value => place() = value, () => place() = builtIn);
        }

        private static GeneralKey Real(Place<float> place, float least = float.MinValue)
        {
            float builtIn = place();
            return new(value => place() = Math.Max(value, least), () => place() = builtIn);
        }

        private static GeneralKey Switch(Place<bool> place, bool orBelow0 = false)
        {
            bool builtIn = place();
            return new(value => place() = value > 0 || (orBelow0 && value < 0), () => place() = builtIn);
        }

        private static GeneralKey Chapter(Place<eTier> place)
        {
            var builtIn = place();
            return new(value => place() = (eTier)value, () => place() = builtIn);
        }

        /// <summary>The store's packs are made anew at each boot, so there is nothing to undo.</summary>
        private static GeneralKey Pack(eIAP pack, eItemID item) => new(amount => SetPackReward(pack, item, amount), () => { });

        private static GeneralKey Magazine(eWeaponCollection family) =>
            new(price => WeaponCollection.SetAmmoPrice(family, price), () => { });
    }

    private static void SetPackReward(eIAP pack, eItemID item, int amount)
    {
        if (GetIAPData(pack) is { } data) data.Reward = new DReward([new(new DItem(item, 0), amount)]);
    }
}
