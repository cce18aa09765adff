using Sorvik.Game;
using static Sorvik.Game.eItemID;

namespace Sorvik.Balance;

/// <summary>What the player of a <see cref="Walk"/> owns.</summary>
public sealed class Purse
{
    private readonly Dictionary<eItemID, int> amounts = [];

    public bool IsForgeOpen { get; set; }

    public int this[eItemID kind]
    {
        get => amounts.GetValueOrDefault(kind);
        set => amounts[kind] = value;
    }

    public void Add(DReward reward)
    {
        foreach (var (item, amount) in reward.Items) this[item.ItemID] += amount;
    }

    /// <summary>Pays if possible, forging missing silver and gold tokens as a player would.</summary>
    public bool Pay(ItemRequirement price)
    {
        if (!CanPay(price)) return false;
        foreach (var kind in RewardTypes.All)
            if (price.Get(kind) is > 0 and var amount)
            {
                while (this[kind] < amount) Forge(kind);
                this[kind] -= amount;
            }
        return true;
    }

    public bool CanPay(ItemRequirement price)
    {
        int cash = price.Get(coin);
        foreach (var kind in RewardTypes.All)
        {
            int missing = kind == coin ? 0 : price.Get(kind) - this[kind];
            if (missing <= 0) continue;
            if (!IsForgeOpen || Grade(kind) < 2 || this[kind - 1] < missing * TokensFor(kind)) return false;
            cash += missing * CashFor(kind);
        }
        return this[coin] >= cash;
    }

    private void Forge(eItemID kind)
    {
        this[kind - 1] -= TokensFor(kind);
        this[coin] -= CashFor(kind);
        this[kind]++;
    }

    /// <summary>1 to 3 for bronze, silver and gold tokens, 0 for other items. Each family's numbers begin at a multiple of 20.</summary>
    private static int Grade(eItemID kind) => kind is >= token_vehicle_bronze and <= token_vehicle_parts_gold ? (int)kind % 20 : 0;

    private static int TokensFor(eItemID kind) =>
        Grade(kind) == 3 ? GameDatas.FORGE_TOKEN_SILVER_TO_GOLD : GameDatas.FORGE_TOKEN_BRONZE_TO_SILVER;

    private static int CashFor(eItemID kind) =>
        Grade(kind) == 3 ? GameDatas.FORGE_TOKEN_SILVER_TO_GOLD_PRICE : GameDatas.FORGE_TOKEN_BRONZE_TO_SILVER_PRICE;
}
