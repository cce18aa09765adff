using Sorvik.Engine;

namespace Sorvik.Game;

// The loot box table and its lookups.
public static partial class GameDatas
{
    /// <summary>In the order of the table; empty until the game server has sent one.</summary>
    public static readonly List<DMysteryBox> mysteryBoxes = [];

    /// <summary>Reads the boxes from the first section of their table, and what they may hold from the second.</summary>
    public static bool LoadMysteryBoxDatas()
    {
        var table = new BalanceTable("mysteryboxes", mysteryString);
        if (table.SectionCount != 2) return false;
        mysteryBoxes.Clear();
        foreach (var row in table.Rows(0, cellCount: 10))
            if (ReadBox(row) is { } box) mysteryBoxes.Add(box);
        foreach (var row in table.Rows(1, cellCount: 8))
        {
            var item = new DItem((eItemID)row.Int(2), row.Int(3));
            GetMysteryBoxData(row.Int(0))?.Items.Add(new DMysteryItem(item, row.Int(4), row.Int(5), ShowCase(row)));
        }
        return true;
    }

    private static DMysteryBox? ReadBox(BalanceRow row)
    {
        var (id, name, start, hours) = (row.Int(0), row[1], row[3], row.Int(4));
        var price = new DReward();
        price.AddItem(new DItem(eItemID.gold, 0), row.Int(2));
        var type = (DMysteryBox.eType)row.Int(5);
        if (!Enum.IsDefined(type)) type = DMysteryBox.eType.m_box;
        var (order, least, most, isAvailable) = (row.Int(6), row.Int(7), row.Int(8), row[9] == "1");
        if (hours < 1 || start == "0") return new DMysteryBox(id, type, name, price, least, most, order, isAvailable);
        // A row with a bad date is dropped; otherwise a time-limited box would become permanent.
        return row.TryDate(3, out var date)
            ? new DMysteryBoxTimeLimited(id, type, name, price, least, most, order, isAvailable, date, hours)
            : null;
    }

    /// <summary>The showcase slot, from the row's last two cells. Most entries leave both empty.</summary>
    private static int ShowCase(BalanceRow row)
    {
        if (int.TryParse(row[7], out int second) && second >= 1) return second;
        return int.TryParse(row[6], out int first) && first >= 1 ? first : 0;
    }

    public static DMysteryBox? GetMysteryBoxData(int mysteryID) => mysteryBoxes.Find(box => box.SpecialID == mysteryID);

    /// <summary>For a supply crate of a story run.</summary>
    public static DMysteryBox? GetRandomRoadMysteryBoxData() => AnyBox(DMysteryBox.eType.road);

    /// <summary>For a supply crate of a duel.</summary>
    public static DMysteryBox? GetRandomPVPMysteryBoxData() => AnyBox(DMysteryBox.eType.pvp_reward_box);

    public static DMysteryBox? GetRandomDailyRewardMysteryBoxData() => AnyBox(DMysteryBox.eType.daily_reward_box);

    private static DMysteryBox? AnyBox(DMysteryBox.eType type) => Any(mysteryBoxes.FindAll(box => box.Type == type));

    private static T? Any<T>(List<T> list) where T : class => list.Count == 0 ? null : Rng.Game.Pick(list);

    /// <summary>The gift for a new player: a bundle with the number 0.</summary>
    public static DBundle? GetStarterBoxData() => Any(bundles.FindAll(bundle => bundle.SpecialID == 0));

    /// <summary>The boxes that may give one of these kinds; all of them when no kind is asked for.</summary>
    public static List<DMysteryBox> GetMysteryBoxDatasByReward(IReadOnlyCollection<eItemID>? itemIDs) => itemIDs is not { Count: > 0 }
        ? mysteryBoxes
        : mysteryBoxes.FindAll(box => box.Items.Exists(entry => entry.Amount >= 1 && itemIDs.Contains(entry.Item.ItemID)));

    /// <summary>Whether lacking this item may start the loot box tutorial: true for bronze and silver tokens.</summary>
    public static bool IsMysteryboxTutorialEnabled(eItemID itemID) => TokensByType.Values.Any(family => family.IndexOf(itemID) is 0 or 1);
}
