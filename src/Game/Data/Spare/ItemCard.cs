namespace Sorvik.Game;

/// <summary>A counted item as a card that can be used up once its stage is completed.</summary>
public sealed record ItemCard(eItemID ID, string Name, string Description, eTier RequiredTier, int RequiredLevelId)
{
    public bool IsUnlocked() => User.IsLevelCompleted(RequiredTier, RequiredLevelId);

    public bool HasEnoughItem() => User.Params[ID] > 0;

    public void Use(int count)
    {
        User.Params[ID] -= count;
        User.OnParamChanged();
    }

    public static ItemCard? GetItemCard(eItemID itemId) => ItemCardDatas.ItemCards.FirstOrDefault(card => card.ID == itemId);
}

public static class ItemCardDatas
{
    public static readonly IReadOnlyList<ItemCard> ItemCards =
    [
        new(eItemID.coin, "CASH", "", eTier.tier1, 0),
        new(eItemID.gold, "GOLD", "", eTier.tier1, 0),
    ];
}
