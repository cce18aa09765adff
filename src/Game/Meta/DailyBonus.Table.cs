namespace Sorvik.Game;

public sealed partial class DailyBonus
{
    private const int CellCount = 6;

    public static List<DailyBonus> DailyBonuses { get; } = [];

    /// <summary>Resets the static state to the built-in table, which applies until the server sends another.</summary>
    public static void Setup()
    {
        GameDatas.dailyRewardBalanceString = GameDatas.DEFAULT_DAILYREWARD_BALANCE;
        LoadDailyRewards();
    }

    public static DailyBonus? GetDailyBonus(int id) => DailyBonuses.Find(bonus => bonus.ID == id);

    public static DailyBonus? GetNextSpecialDailyBonus(int day) => DailyBonuses.Find(bonus => bonus.ID >= day && bonus.IsSpecialDay);

    /// <summary>Cells: day from 1, special day, one that is not used, item, amount, special id.</summary>
    public static bool LoadDailyRewards()
    {
        DailyBonuses.Clear();
        foreach (var row in new BalanceTable("dailyreward", GameDatas.dailyRewardBalanceString).Rows())
        {
            if (!row.HasCells(CellCount)) return false;
            var reward = new DReward();
            reward.AddItem(new DItem((eItemID)row.Int(3), row.Int(5)), row.Int(4));
            DailyBonuses.Add(new DailyBonus { ID = row.Int(0) - 1, IsSpecialDay = row.Int(1) == 1, Reward = reward });
        }
        return true;
    }
}
