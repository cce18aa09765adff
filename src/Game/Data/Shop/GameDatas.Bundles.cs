namespace Sorvik.Game;

// The bundles of the store and their table.
public static partial class GameDatas
{
    /// <summary>In the order of the table; empty until the game server has sent one.</summary>
    public static readonly List<DBundle> bundles = [];

    /// <summary>The price grades of bundles from the cheapest on. Their numbers as products don't follow this order.</summary>
    public static readonly IReadOnlyList<eIAP> bundlePrices =
    [
        eIAP.bundle_tier_1, eIAP.bundle_tier_2, eIAP.bundle_tier_3, eIAP.bundle_tier_4, eIAP.bundle_tier_5, eIAP.bundle_tier_6,
        eIAP.bundle_tier_7, eIAP.bundle_tier_8, eIAP.bundle_tier_9, eIAP.bundle_tier_10, eIAP.bundle_tier_15, eIAP.bundle_tier_20,
        eIAP.bundle_tier_25, eIAP.bundle_tier_30, eIAP.bundle_tier_35, eIAP.bundle_tier_40, eIAP.bundle_tier_45, eIAP.bundle_tier_50,
        eIAP.bundle_tier_60, eIAP.bundle_tier_75, eIAP.bundle_tier_80, eIAP.bundle_tier_90, eIAP.bundle_tier_100,
    ];

    /// <summary>Reads the bundles from the first section of their table, and what is in them from the second.</summary>
    public static bool LoadBundleDatas()
    {
        var table = new BalanceTable("bundles", bundleString);
        if (table.SectionCount != 2) return false;
        bundles.Clear();
        foreach (var row in table.Rows(0, cellCount: 10))
            if (ReadBundle(row) is { } bundle) bundles.Add(bundle);
        foreach (var row in table.Rows(1, cellCount: 6))
            GetBundleData(row.Int(0))?.AddItem(new DItem((eItemID)row.Int(2), row.Int(3), "", null, row.Int(5)), row.Int(4));
        InitCurrentSpecialOfferAvailability();
        return true;
    }

    /// <summary>
    /// A row without hours is a permanent bundle. With hours it is a special offer, or a time-limited bundle if it also has a date.
    /// </summary>
    private static DBundle? ReadBundle(BalanceRow row)
    {
        var (id, name, iap, greater, smaller) = (row.Int(0), row[1], (eIAP)row.Int(2), row.Int(3), row.Int(4));
        var (sale, start, hours, order, isAvailable) = (row.Int(5), row[6], row.Int(7), row.Int(8), row.Int(9) == 1);
        if (hours < 1) return new DBundle(id, name, sale, iap, hours, order, isAvailable);
        if (start == "0") return new DBundleSpecialOffer(id, name, sale, iap, hours, order, isAvailable, greater, smaller);
        return row.TryDate(6, out var date)
            ? new DBundleTimeLimited(id, name, sale, iap, hours, order, isAvailable, date, EndOfSale(date, hours))
            : null;
    }

    /// <summary>Adds hours to a date without overflowing: a table may use a very large number for "always".</summary>
    internal static DateTime EndOfSale(DateTime start, int hours) =>
        hours < (DateTime.MaxValue - start).TotalHours ? start.AddHours(hours) : DateTime.MaxValue;

    public static DBundle? GetBundleData(int bundleID) => bundles.Find(bundle => bundle.SpecialID == bundleID);

    public static List<DBundle> GetAvailableBundles() => bundles.FindAll(bundle => bundle.IsAvailable());

    /// <summary>The bundles on sale that hold one of these kinds; the whole catalogue when no kind is asked for.</summary>
    public static List<DBundle> GetBundleDatasByReward(IReadOnlyCollection<eItemID>? itemIDs) => itemIDs is not { Count: > 0 }
        ? bundles
        : bundles.FindAll(bundle => bundle.IsAvailable() && (bundle.IsPermanent() || bundle.GetRechargeCountdown() > 0) &&
            bundle.Reward != null && bundle.Reward.Items.Any(entry => entry.Value >= 1 && itemIDs.Contains(entry.Key.ItemID)));
}
