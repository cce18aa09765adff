namespace Sorvik.Game;

public sealed partial class VIPSystem
{
    /// <summary>VIP points for each gold spent on loot boxes.</summary>
    public static float VIP_POINTS_PER_GOLD { get; private set; } = 10;

    /// <summary>VIP points for the cheapest item in the store.</summary>
    public static float VIP_POINTS_TIER_1 { get; private set; } = 300;

    /// <summary>VIP points at the top of the store's price scale.</summary>
    public static float VIP_POINTS_TIER_100 { get; private set; } = 500000;

    public static float VIP_POINTS_REWARDED_VIDEO { get; private set; } = 30;

    /// <summary>Level rows by rising points, then '|' and the four point constants.</summary>
    public static string balanceString = "";

    private static List<VIPLevel>? levels;

    /// <summary>Resets to the built-in table, not read yet.</summary>
    public static void Setup()
    {
        balanceString = GameDatas.DefaultText(CGame.eBalanceType.vipSystem) ?? "";
        (VIP_POINTS_PER_GOLD, VIP_POINTS_TIER_1, VIP_POINTS_TIER_100, VIP_POINTS_REWARDED_VIDEO) = (10, 300, 500000, 30);
        levels = null;
        instance = null;
        OnLevelUp = null;
    }

    public static bool LoadVipSystemDatas()
    {
        var table = new BalanceTable("vipSystem", balanceString);
        levels = [];
        foreach (var row in table.Rows())
        {
            if (!row.HasCells(VIPLevel.CellCount)) return false;
            levels.Add(VIPLevel.Read(row));
        }

        var constants = table.SectionCount > 1 ? table.Rows(1).ToList() : [];
        if (levels.Count == 0 || constants.Count == 0 || !constants[0].HasCells(4)) return false;
        VIP_POINTS_PER_GOLD = constants[0].Float(0);
        VIP_POINTS_TIER_1 = constants[0].Float(1);
        VIP_POINTS_TIER_100 = constants[0].Float(2);
        VIP_POINTS_REWARDED_VIDEO = constants[0].Float(3);

        Instance.UpdateLevel();
        return true;
    }
}
