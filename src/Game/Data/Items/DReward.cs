namespace Sorvik.Game;

/// <summary>
/// A bag of items with amounts, in insertion order: a reward or a price. Catalogue records share their bags, so copy one before changing
/// it.
/// </summary>
public sealed class DReward
{
    private OrderedDictionary<DItem, int> items;

    public DReward() => items = [];

    public DReward(IEnumerable<KeyValuePair<DItem, int>> entries) => items = new(entries);

    /// <summary>
    /// The getter returns a copy, which is safe to iterate while the bag changes. The setter keeps the given map without copying it.
    /// </summary>
    public OrderedDictionary<DItem, int> Items
    {
        get => new(items);
        set => items = value;
    }

    public void AddItem(DItem item, int amount) => items[item] = items.GetValueOrDefault(item) + amount;

    public void RemoveItem(DItem item, int amount)
    {
        if (items.TryGetValue(item, out int held)) SetItemAmount(item, held - amount);
    }

    public void SetItemAmount(DItem item, int amount)
    {
        if (amount > 0) items[item] = amount;
        else items.Remove(item);
    }

    public void SetAllItemAmount(int amount)
    {
        for (int i = 0; i < items.Count; i++) items.SetAt(i, amount);
    }

    public void Clear() => items.Clear();

    public bool HasItem(DItem item, int amount) => items.TryGetValue(item, out int held) && held >= amount;

    public int GetItemAmount(DItem item) => items.GetValueOrDefault(item);

    /// <summary>The first entry of that kind, or (null, 0).</summary>
    public (DItem? Item, int Amount) GetItem(eItemID itemID)
    {
        foreach (var (item, amount) in items)
            if (item.ItemID == itemID)
                return (item, amount);
        return default;
    }

    public (DItem? Item, int Amount) GetItem(eItemID itemID, int specialID)
    {
        var item = new DItem(itemID, specialID);
        int at = items.IndexOf(item);
        return at < 0 ? default : (items.GetAt(at).Key, items.GetAt(at).Value);
    }

    public (DItem? Item, int Amount) GetFirstItem() => items.Count == 0 ? default : (items.GetAt(0).Key, items.GetAt(0).Value);

    /// <summary>Whether one of these kinds is in the bag, or may come out of a loot box in it.</summary>
    public bool HasItems(IReadOnlyCollection<eItemID> kinds)
    {
        foreach (var (item, amount) in items)
            if (amount > 0 && (kinds.Contains(item.ItemID) || BoxMayHold(item, kinds)))
                return true;
        return false;
    }

    public bool Contains(DReward other) => other.items.All(entry => HasItem(entry.Key, entry.Value));

    public static DReward operator +(DReward a, DReward b)
    {
        var sum = new DReward(a.items);
        foreach (var (item, amount) in b.items) sum.AddItem(item, amount);
        return sum;
    }

    /// <summary>Subtracts a bag. Entries that would fall below 1 are removed.</summary>
    public static DReward operator -(DReward a, DReward b)
    {
        var rest = new DReward(a.items);
        foreach (var (item, amount) in b.items) rest.RemoveItem(item, amount);
        return rest;
    }

    public static DReward operator *(DReward a, int times) =>
        new(a.items.Select(entry => KeyValuePair.Create(entry.Key, entry.Value * times)));

    /// <summary>
    /// A copy with twice as much of these kinds for each chapter that is open after the first, because prices double too. For rewards whose
    /// table has one amount for the whole story.
    /// </summary>
    public DReward GrownWithStory(params IReadOnlyCollection<eItemID> kinds)
    {
        var grown = new DReward(items);
        int chapters = User.GetMaxLevel().tier - eTier.tier1;
        foreach (var (item, amount) in items)
            if (kinds.Contains(item.ItemID)) grown.items[item] = amount << chapters;
        return grown;
    }

    /// <summary>Replaces each vehicle or weapon that the player already owns by bronze tokens worth its unlock price.</summary>
    public void ReplaceOwnedItemsWithTokenRequirement()
    {
        foreach (var item in Items.Keys)
        {
            if (item.ItemID == eItemID.weapon && User.HasWeapon((ePartType)item.SpecialID))
                Replace(item, WeaponDatas.GetDatas((ePartType)item.SpecialID)?.Requirement, eItemID.token_weapon_bronze);
            else if (item.ItemID == eItemID.vehicle && User.HasVehicle((eVehicle)item.SpecialID))
                Replace(item, VehicleDatas.GetVehicleDatas((eVehicle)item.SpecialID)?.Requirement, eItemID.token_vehicle_bronze);
        }
    }

    private static bool BoxMayHold(DItem item, IReadOnlyCollection<eItemID> kinds) =>
        item.ItemID == eItemID.mysteryBox && item.SpecialID != 0 &&
        GameDatas.GetMysteryBoxData(item.SpecialID) is { } box &&
        box.Items.Any(content => content.Amount > 0 && kinds.Contains(content.Item.ItemID));

    private void Replace(DItem owned, ItemRequirement? price, eItemID bronze)
    {
        if (price != null)
        {
            int silver = price.Get(bronze + 1) + price.Get(bronze + 2) * GameDatas.FORGE_TOKEN_SILVER_TO_GOLD;
            AddItem(new DItem(bronze, 0), price.Get(bronze) + silver * GameDatas.FORGE_TOKEN_BRONZE_TO_SILVER);
        }
        items.Remove(owned);
    }
}
