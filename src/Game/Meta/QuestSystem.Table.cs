using System.Globalization;
using Sorvik.Engine;

namespace Sorvik.Game;

public static partial class QuestSystem
{
    private const int CellCount = 11;

    /// <summary>
    /// Builds all quests from the table text and restores their progress. Cells: id, kind, parent, event, target, reward item, amount,
    /// special id, start, hours, enabled.
    /// </summary>
    public static bool LoadQuests()
    {
        quests.Clear();
        foreach (var row in new BalanceTable("quests", GameDatas.questBalanceString).Rows())
            if (!row.HasCells(CellCount) || !AddQuest(row)) return false;

        ResetDailyQuests();
        Load();
        SetActiveQuests();
        User.UpdateQuests();
        return true;
    }

    /// <summary>Returns false when the row invalidates the table. A disabled or duplicate row is only skipped.</summary>
    private static bool AddQuest(BalanceRow row)
    {
        int id = row.Int(0);
        if (HasQuest(id))
        {
            row.Report($"DUPLICATED QUEST!!! - ID: {id}");
            return true;
        }
        if (row.Int(10) != 1) return true;

        var kind = (Quest.eType)row.Int(1);
        var mission = (Mission.eType)row.Int(3);
        int target = row.Int(4);
        var reward = new DReward();
        reward.AddItem(new DItem((eItemID)row.Int(5), row.Int(7)), row.Int(6));

        switch (kind)
        {
            case Quest.eType.tutorial:
                quests.Add(new QuestTutorial(id, kind, mission, target, reward, parentID: row.Int(2)));
                break;
            case Quest.eType.daily:
                quests.Add(new QuestDaily(id, kind, mission, target, reward));
                break;
            case Quest.eType.limited:
                if (ReadStart(row[8]) is not { } start)
                {
                    row.Report($"the quest starts at '{row[8]}', which is no date");
                    return false;
                }
                quests.Add(new QuestLimitedTime(id, kind, mission, target, reward, start, start.AddHours(row.Int(9))));
                break;
        }
        return true;
    }

    /// <summary>A date, with or without a time of day, or "0" for the beginning of today.</summary>
    private static DateTime? ReadStart(string cell)
    {
        if (cell.Trim() == "0") return Clock.Now.Date;
        return DateTime.TryParse(cell, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces, out var start) ? start : null;
    }
}
