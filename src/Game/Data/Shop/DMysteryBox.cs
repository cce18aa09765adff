using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>One thing that a loot box may give; its chance is its weight among those of all others in the box.</summary>
/// <param name="ShowCase">The slot of the store tile that shows it, 1 or 2; 0 if it is not shown.</param>
public sealed record DMysteryItem(DItem Item, int Amount, float Probability, int ShowCase);

/// <summary>A box that gives a few of its entries by chance: sold in the store, found on the road, brought home by scavengers.</summary>
public class DMysteryBox(
    int id, DMysteryBox.eType type, string? name, DReward? price, int minRewardCount, int maxRewardCount,
    int displayOrder, bool isAvailable)
    : DItem(eItemID.mysteryBox, id, name, price, displayOrder)
{
    /// <summary>Values up to 15 select a store box's look; values from 100 say where the game hands the box out.</summary>
    public enum eType
    {
        none = 0,
        s_box = 1,
        m_box = 2,
        l_box = 3,
        xl_box = 4,
        xxl_box = 5,
        car_token_box = 6,
        car_upgrade_token_box = 7,
        car_part_token_box = 8,
        weapon_token_box = 9,
        weapon_upgrade_token_box = 10,
        ammo_box = 11,
        giant_loot = 12,
        epic_loot = 13,
        legendary_loot = 14,
        random_loot = 15,
        road = 100,
        daily_reward_box = 101,
        explorer = 102,
        pvp_reward_box = 103,
    }

    public eType Type => type;

    public List<DMysteryItem> Items { get; } = [];

    public override bool IsAvailable() => isAvailable;

    /// <summary>Whether it stays in the store; if not, the countdown gives the seconds that are left.</summary>
    public virtual bool IsPermanent() => true;

    public virtual double GetRechargeCountdown() => 0;

    /// <summary>
    /// Draws the contents without replacement. With <paramref name="perItemID"/>, a draw also removes all entries of the same item kind.
    /// </summary>
    public DReward GetRandomReward(bool perItemID = true)
    {
        var reward = new DReward();
        var left = new List<DMysteryItem>(Items);
        for (int draws = Rng.Game.Range(minRewardCount, maxRewardCount + 1); draws > 0 && left.Count > 0; draws--)
        {
            var drawn = Draw(left);
            reward.AddItem(drawn.Item, drawn.Amount);
            if (!perItemID) left.Remove(drawn);
            // An entry that is itself a loot box can be drawn repeatedly.
            else if (drawn.Item.ItemID != eItemID.mysteryBox) left.RemoveAll(entry => entry.Item.ItemID == drawn.Item.ItemID);
        }
        // What scavengers bring is set for the chapter of its place. The game's other boxes are the same in the whole story.
        return type is eType.road or eType.daily_reward_box or eType.pvp_reward_box ? reward.GrownWithStory(eItemID.coin) : reward;
    }

    private static DMysteryItem Draw(List<DMysteryItem> entries)
    {
        float sum = 0;
        foreach (var entry in entries) sum += entry.Probability;
        float chance = Rng.Game.Range(0, sum), passed = 0;
        return entries.Find(entry => chance <= (passed += entry.Probability)) ?? entries[^1];
    }

    /// <summary>The first item of a reward, with its amount clamped to this box's range. Used by the loot box tutorial.</summary>
    public DReward GetMinimumRewardByReward(DReward reward)
    {
        var (item, amount) = reward.GetFirstItem();
        var amounts = Items.Where(entry => entry.Item.ItemID == item?.ItemID).Select(entry => entry.Amount).ToList();
        if (item is null || amounts.Count == 0) return reward;
        var bounded = new DReward();
        bounded.AddItem(item, Math.Clamp(amount, amounts.Min(), amounts.Max()));
        return bounded;
    }

    public DMysteryItem? GetShowCase(int slot) => Items.Find(entry => entry.ShowCase == slot);

    /// <summary>How likely the last entry for such an item is in a draw, from 0 to 1.</summary>
    public float GetItemChance(eItemID itemID) => Items.FindLast(entry => entry.Item.ItemID == itemID) is { Probability: > 0 } found
        ? found.Probability / Items.Sum(entry => entry.Probability)
        : 0;

    /// <summary>"2", or "1-3" for a box that gives one to three items.</summary>
    public string GetRewardCountString() => minRewardCount == maxRewardCount ? $"{minRewardCount}" : $"{minRewardCount}-{maxRewardCount}";

    public VQSpriteData.eVQSprite GetSpriteData(bool large) => type switch
    {
        eType.s_box => large ? mysterybox_bronze_large : mysterybox_bronze,
        eType.l_box or eType.car_token_box => large ? mysterybox_car_token_large : mysterybox_car_token,
        eType.xl_box => large ? mysterybox_silver_large : mysterybox_silver,
        eType.xxl_box => large ? mysterybox_gold_large : mysterybox_gold,
        eType.car_upgrade_token_box => large ? mysterybox_car_upgrade_token_large : mysterybox_car_upgrade_token,
        eType.car_part_token_box => large ? mysterybox_car_part_token_large : mysterybox_car_part_token,
        eType.weapon_token_box => large ? mysterybox_weapon_token_large : mysterybox_weapon_token,
        eType.weapon_upgrade_token_box => large ? mysterybox_weapon_upgrade_token_large : mysterybox_weapon_upgrade_token,
        eType.ammo_box => large ? icon_ammo_box_large : icon_ammo_box,
        eType.giant_loot => large ? giant_loot_large : giant_loot,
        eType.epic_loot => large ? epic_loot_large : epic_loot,
        eType.legendary_loot => large ? legendary_loot_large : legendary_loot,
        eType.random_loot => large ? random_loot_large : random_loot,
        _ => large ? mysterybox_basic_large : mysterybox_basic,
    };
}

/// <summary>A box that is on sale for some hours from a date on.</summary>
public sealed class DMysteryBoxTimeLimited(
    int id, DMysteryBox.eType type, string? name, DReward? price, int minRewardCount, int maxRewardCount,
    int displayOrder, bool isAvailable, DateTime startTime, int durationHour)
    : DMysteryBox(id, type, name, price, minRewardCount, maxRewardCount, displayOrder, isAvailable)
{
    public DateTime StartTime => startTime;
    public DateTime EndTime { get; } = GameDatas.EndOfSale(startTime, durationHour);
    public int DurationHour => durationHour;

    public bool IsActive => StartTime < Clock.Now && Clock.Now < EndTime;

    public override bool IsAvailable() => base.IsAvailable() && IsActive;

    public override bool IsPermanent() => false;

    public override double GetRechargeCountdown() => (EndTime - Clock.Now).TotalSeconds;
}
