using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>A mission as the stage table gives it.</summary>
public sealed record StageGoal(Mission.eType Type, int Target, bool IsOneRun, int From, int To);

/// <summary>A story stage as the table gives it.</summary>
public sealed record Stage(
    int Chapter, int Number, int ScoreBonus, int SkipPrice, int Toughness, StageGoal[] Goals,
    int Fuel, int Armor, int Magazines, int Damage, int ReloadSpeed, int Vehicle, int Weapon,
    int Cash, int Gold, eItemID Item, int Which, int Amount)
{
    public const int CellCount = 35;

    /// <summary>A road without missions, at the end of a chapter.</summary>
    public bool IsEnd => Goals[0].Type == Mission.eType.NoMoreMissions;

    public override string ToString() => $"{Chapter}-{Number:00}";

    /// <summary>All stages. A row belongs to the next stage of its chapter.</summary>
    public static List<Stage> Read(string text)
    {
        var stages = new List<Stage>();
        foreach (var row in new BalanceTable("level", text.Replace("%", "")).Rows())
        {
            if (row.Count != CellCount) throw new InvalidDataException($"Stage row {stages.Count + 1} has {row.Count} cells");
            int chapter = row.Int(0), number = stages.Count(stage => stage.Chapter == chapter) + 1;
            var goals = new List<StageGoal>();
            for (int cell = 5; cell < 23; cell += 6)
                if (row.Int(cell) != 0)
                    goals.Add(new((Mission.eType)row.Int(cell), row.Int(cell + 1), row.Int(cell + 2) == 1,
                        row.Int(cell + 3), row.Int(cell + 4)));
            stages.Add(new(chapter, number, row.Int(1), row.Int(2), row.Int(4), [.. goals],
                row.Int(23), row.Int(24), row.Int(25), row.Int(26), row.Int(27), row.Int(28), row.Int(29),
                row.Int(30), row.Int(31), (eItemID)row.Int(32), row.Int(33), row.Int(34)));
        }
        return stages;
    }
}
