namespace Sorvik.Game;

/// <summary>
/// Anything that can be owned, bought or given: a kind and a special id (which vehicle, which loot box; 0 for counted items). Two items are
/// equal when both match, whatever their subclass.
/// </summary>
public class DItem(eItemID itemID, int specialID, string? name, DReward? price, int displayOrder)
{
    public DItem(eItemID itemID, int specialID) : this(itemID, specialID, null, null, 0)
    {
    }

    public eItemID ItemID => itemID;

    public int SpecialID => specialID;

    /// <summary>The name in the player's language. Tables may also give a plain name in place of a key.</summary>
    public string Name => Localization.Localize(name) is { Length: > 0 } text ? text : name ?? "";

    public DReward? Price => price;

    public int DisplayOrder => displayOrder;

    /// <summary>The sort key in the store. Loot boxes that the player holds come first.</summary>
    public int GetDisplayOrder() => User.GetMysteryBox(specialID) > 0 ? displayOrder - 10000 : displayOrder;

    public virtual bool IsAvailable() => true;

    public override bool Equals(object? other) => other is DItem item && item.ItemID == itemID && item.SpecialID == specialID;

    public override int GetHashCode() => (int)itemID * 10000 + specialID;

    public static bool operator ==(DItem? a, DItem? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(DItem? a, DItem? b) => !(a == b);
}
