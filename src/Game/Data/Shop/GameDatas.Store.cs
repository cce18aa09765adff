using static Sorvik.Game.eItemID;

namespace Sorvik.Game;

// What the store, the forge and the timers offer at all times. The general table changes amounts; the lists stay as they are here.
public static partial class GameDatas
{
    /// <summary>A ticket that takes time off a running timer.</summary>
    public sealed record TimerTicket_Data(eItemID id, string title, int gold_price, int speedup_sec)
    {
        public string GetTitle() => Localization.Localize(title, speedup_sec / 60);
    }

    /// <summary>The three grades of each token, from bronze on. The recipes of the forge have the same order.</summary>
    public static readonly IReadOnlyDictionary<eTokenType, List<eItemID>> TokensByType = new Dictionary<eTokenType, List<eItemID>>
    {
        [eTokenType.vehicle] = [token_vehicle_bronze, token_vehicle_silver, token_vehicle_gold],
        [eTokenType.vehicleUpgrade] = [token_vehicle_upgrade_bronze, token_vehicle_upgrade_silver, token_vehicle_upgrade_gold],
        [eTokenType.vehiclePart] = [token_vehicle_parts_bronze, token_vehicle_parts_silver, token_vehicle_parts_gold],
        [eTokenType.weapon] = [token_weapon_bronze, token_weapon_silver, token_weapon_gold],
        [eTokenType.weaponUpgrade] = [token_weapon_upgrade_bronze, token_weapon_upgrade_silver, token_weapon_upgrade_gold],
    };

    /// <summary>The lower grades of a token, bronze first; null for a bronze token or any other item.</summary>
    public static List<eItemID>? GetBeforeTokens(eItemID itemID)
    {
        var family = TokensByType.Values.FirstOrDefault(tokens => tokens.IndexOf(itemID) > 0);
        return family?[..family.IndexOf(itemID)];
    }

    public static List<DIAP> iaps = [];
    public static List<DVideo> videos = [];
    public static List<DTokenConvert> tokenConverts = [];

    public static readonly IReadOnlyDictionary<eItemID, TimerTicket_Data> TimerTicket_Datas = new TimerTicket_Data[]
    {
        new(timerTicket0, "TIMERTICKET_title", 0, 180),
        new(timerTicket1, "TIMERTICKET_title", 5, 300),
        new(timerTicket2, "TIMERTICKET_title", 10, 600),
        new(timerTicket3, "TIMERTICKET_title", 30, 1800),
    }.ToDictionary(ticket => ticket.id);

    internal static DReward Bag(eItemID itemID, int amount) => Bag((itemID, amount));

    internal static DReward Bag(params ReadOnlySpan<(eItemID ItemID, int Amount)> items)
    {
        var bag = new DReward();
        foreach (var (itemID, amount) in items) bag.AddItem(new DItem(itemID, 0), amount);
        return bag;
    }

    private static void SetupStore()
    {
        iaps =
        [
            new(eIAP.coin_pack_1, "IAP_coin_pack_1_title", Bag(coin, 25_000), 1),
            new(eIAP.coin_pack_2, "IAP_coin_pack_2_title", Bag(coin, 150_000), 5),
            new(eIAP.coin_pack_3, "IAP_coin_pack_3_title", Bag(coin, 600_000), 15),
            new(eIAP.coin_pack_4, "IAP_coin_pack_4_title", Bag(coin, 1_500_000), 30),
            new(eIAP.gold_pack_1, "IAP_gold_pack_1_title", Bag(gold, 100), 1),
            new(eIAP.gold_pack_2, "IAP_gold_pack_2_title", Bag(gold, 550), 5),
            new(eIAP.gold_pack_3, "IAP_gold_pack_3_title", Bag(gold, 800), 15),
            new(eIAP.gold_pack_4, "IAP_gold_pack_4_title", Bag(gold, 4000), 30),
            new(eIAP.noAds, "IAP_no_more_ads_title", Bag(noAds, 1), 7),
            new(eIAP.unlimitedStoryEnergy, "IAP_coin_pack_1_title", Bag(unlimitedStoryEnergy, 1), 4),
            new(eIAP.unlimitedTurretEnergy, "IAP_coin_pack_1_title", Bag(unlimitedTurretEnergy, 1), 4),
            new(eIAP.unlimitedChallengeEnergy, "IAP_coin_pack_1_title", Bag(unlimitedChallengeEnergy, 1), 4),
            new(eIAP.unlimitedEnduranceEnergy, "IAP_coin_pack_1_title", Bag(unlimitedEnduranceEnergy, 1), 4),
            new(eIAP.unlimitedPVPEnergy, "IAP_coin_pack_1_title", Bag(unlimitedPVPEnergy, 1), 4),
        ];
        videos =
        [
            new(DVideo.eType.coin, "IAP_video_title", Bag(coin, 1000)),
            new(DVideo.eType.gold, "IAP_video_title", Bag(gold, 3)),
        ];
        tokenConverts = [];
        foreach (var grades in TokensByType.Values)
            for (int grade = 0; grade < 2; grade++)
                tokenConverts.Add(new DTokenConvert((DTokenConvert.eType)(tokenConverts.Count + 1), grades[grade], grades[grade + 1]));
        UpdateTokenConverts();
    }

    /// <summary>Takes prices, times and amounts of the recipes from the constants.</summary>
    public static void UpdateTokenConverts()
    {
        foreach (var recipe in tokenConverts)
        {
            var (tokens, price, time) = recipe.ConvertType == 0
                ? (FORGE_TOKEN_BRONZE_TO_SILVER, FORGE_TOKEN_BRONZE_TO_SILVER_PRICE, FORGE_TOKEN_BRONZE_TO_SILVER_TIMER)
                : (FORGE_TOKEN_SILVER_TO_GOLD, FORGE_TOKEN_SILVER_TO_GOLD_PRICE, FORGE_TOKEN_SILVER_TO_GOLD_TIMER);
            (recipe.PriceCoin, recipe.Timer) = (price, time);
            recipe.ConvertFrom.SetAllItemAmount(tokens);
        }
    }

    /// <summary>A video pays more to those who have played longer.</summary>
    public static void UpdateVideos()
    {
        var (cash, bars) = User.PlayCount switch
        {
            >= 300 => (REWARDED_VIDEO_CASH_LVL_40, REWARDED_VIDEO_GOLD_LVL_40),
            >= 150 => (REWARDED_VIDEO_CASH_LVL_20, REWARDED_VIDEO_GOLD_LVL_20),
            _ => (REWARDED_VIDEO_CASH_LVL_1, REWARDED_VIDEO_GOLD_LVL_1),
        };
        GetVideo(DVideo.eType.coin)?.Reward.SetAllItemAmount(cash);
        GetVideo(DVideo.eType.gold)?.Reward.SetAllItemAmount(bars);
    }

    public static DIAP? GetIAPData(eIAP iapId) => iaps.Find(pack => pack.IapID == iapId);

    /// <summary>The smallest pack that covers the missing amount, else the largest; null for anything but cash and gold.</summary>
    public static DIAP? GetIAPDataByValue(eItemID itemID, int value) =>
        iaps.Find(pack => pack.Reward.GetFirstItem() is var (item, amount) && item?.ItemID == itemID && amount >= value) ?? itemID switch
        {
            gold => GetIAPData(eIAP.gold_pack_4),
            coin => GetIAPData(eIAP.coin_pack_4),
            _ => null,
        };

    public static DVideo? GetVideo(DVideo.eType type) => videos.Find(video => video.Type == type);

    public static DTokenConvert? GetTokenConvert(DTokenConvert.eType id) => tokenConverts.Find(recipe => recipe.Type == id);

    /// <summary>The recipe that makes this token.</summary>
    public static DTokenConvert? GetTokenConvertByItemID(eItemID itemID) =>
        tokenConverts.Find(recipe => recipe.ConvertTo.GetFirstItem().Item?.ItemID == itemID);

    /// <summary>
    /// Whether the forge may be suggested for a missing item: true for everything but bronze tokens, once it is unlocked.
    /// </summary>
    public static bool IsForgeable(eItemID itemID) => IsForgeUnlocked() && !TokensByType.Values.Any(family => family[0] == itemID);

    /// <summary>VIP points for a price grade from 1 to 100. Steps are hundredths, so the highest grade stays below the top value.</summary>
    internal static float GetVipPoint(int vipTier) =>
        VIPSystem.VIP_POINTS_TIER_1 + (VIPSystem.VIP_POINTS_TIER_100 - VIPSystem.VIP_POINTS_TIER_1) / 100 * (vipTier - 1);
}
