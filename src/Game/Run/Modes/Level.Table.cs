using static Sorvik.Game.RequirementType;

namespace Sorvik.Game;

// The level table: the n-th row of a chapter is that of its n-th stage.
public sealed partial class Level
{
    private const int CellCount = 35;
    private const int FirstMission = 5, MissionCells = 6;
    private const int FirstReward = 30;

    /// <summary>The cell that holds each kind of requirement.</summary>
    private static readonly (int Cell, RequirementType Type)[] asked =
        [(23, fuel), (24, armor), (25, ammo), (26, damage), (27, cooldown), (28, vehicle), (29, weapon)];

    public static string balanceString = "";

    /// <summary>The rows of each chapter; null if the table is malformed.</summary>
    private static Dictionary<eTier, List<BalanceRow>>? rows = [];

    internal static void Setup()
    {
        balanceString = GameDatas.DEFAULT_LEVEL_BALANCE;
        RerfeshBalanceStrings();
    }

    /// <summary>Parses <see cref="balanceString"/> once for all stages. A single row of the wrong length rejects the whole table.</summary>
    public static void RerfeshBalanceStrings()
    {
        var read = new Dictionary<eTier, List<BalanceRow>>();
        rows = null;
        foreach (var row in ReadTable(balanceString))
        {
            if (!row.HasCells(CellCount)) return;
            var chapter = (eTier)row.Int(0);
            if (!read.TryGetValue(chapter, out var stages)) read[chapter] = stages = [];
            stages.Add(row);
        }
        rows = read;
    }

    /// <summary>A row for each stage, in their order.</summary>
    public static IEnumerable<BalanceRow> ReadTable(string text) => new BalanceTable("level", text.Replace("%", "")).Rows();

    public static List<Mission> ReadMissions(BalanceRow row)
    {
        var missions = new List<Mission>();
        for (int cell = FirstMission; cell < FirstMission + MissionSlots * MissionCells; cell += MissionCells)
            if (row.Int(cell) is var type and not 0)
                missions.Add(new Mission((Mission.eType)type, row.Float(cell + 1), row.Int(cell + 2) == 1,
                    row.Int(cell + 3), row.Int(cell + 4), row.Int(cell + 5) == 1));
        return missions;
    }

    /// <summary>How many stages the table has for a chapter.</summary>
    internal static int RowCount(eTier chapter) => rows?.GetValueOrDefault(chapter)?.Count ?? 0;

    /// <summary>A stage without a row stays as it is.</summary>
    public override bool LoadLevelBalance()
    {
        if (rows == null) return false;
        if (levelID > RowCount(tier)) return true;
        var row = rows[tier][levelID - 1];
        MissionSystem.processedLevels[tier] = Math.Max(MissionSystem.processedLevels.GetValueOrDefault(tier), levelID);
        scoreMultiplier = row.Int(1);
        skipPrice = row.Int(2);
        Energy = row.Int(3);
        zombieHP = row.Float(4) / 100;

        missions = ReadMissions(row);
        // Ammo and weapon requirements are tied to the missions that they are for, and lapse when those are finished.
        List<int> shooting = [.. Enumerable.Range(0, missions.Count).Where(i => missions[i].IsShootingMission())];
        requirements = [];
        foreach (var (cell, type) in asked)
            if (row.Int(cell) is var amount and > 0)
                requirements.Add(new MissionRequirement(type, amount, type is ammo or weapon ? shooting : null));
        requirements.Sort((a, b) => GetRequimentSortValue(a.rType) - GetRequimentSortValue(b.rType));

        _reward = new DReward();
        _reward.AddItem(new DItem(eItemID.coin, 0), row.Int(FirstReward));
        _reward.AddItem(new DItem(eItemID.gold, 0), row.Int(FirstReward + 1));
        _reward.AddItem(new DItem((eItemID)row.Int(FirstReward + 2), row.Int(FirstReward + 3)), row.Int(FirstReward + 4));
        return true;
    }
}
