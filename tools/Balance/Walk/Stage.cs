using Sorvik.Content;
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>A mission as a target to count up to.</summary>
public sealed record StageGoal(Mission.eType Type, int Target, bool IsOneRun, int From, int To);

/// <summary>A story stage: what it asks, recommends and pays.</summary>
public sealed record Stage(
    int Chapter, int Number, int ScoreBonus, int SkipPrice, StageGoal[] Goals, int Fuel, int Armor, int Magazines, int Damage,
    int Cash, int Gold, eItemID Item, int Amount)
{
    /// <summary>True for the endless road without missions at the end of a chapter.</summary>
    public bool IsEnd => Goals[0].Type == Mission.eType.NoMoreMissions;

    /// <summary>What stands on its road.</summary>
    public SetPlan Road => SetPlan.Chapters[Chapter - 1].Of(Number);

    public override string ToString() => $"{Chapter}-{Number:00}";

    /// <summary>All stages of the level table in force.</summary>
    public static List<Stage> All()
    {
        Level.RerfeshBalanceStrings();
        var stages = MissionSystem.MissionLevels.OfType<Level>().ToList();
        if (!stages.TrueForAll(stage => stage.LoadLevelBalance())) throw new InvalidDataException("The level table can't be read");
        MissionSystem.AddMissingStages();
        return [.. MissionSystem.MissionLevels.OfType<Level>().OrderBy(stage => (stage.tier, stage.levelID)).Select(From)];
    }

    private static Stage From(Level stage)
    {
        // The reward lists cash, gold and one more item first, then markers for what the stage unlocks.
        var pay = stage.GetReward()!.Items;
        var (item, amount) = pay.GetAt(2);
        return new Stage((int)stage.tier, stage.levelID, stage.scoreMultiplier, stage.skipPrice,
            [.. stage.missions.Select(goal =>
                new StageGoal(goal.type, (int)goal.paramReach, goal.isOneMatch, goal.minDistance, goal.maxDistance))],
            Asked(RequirementType.fuel), Asked(RequirementType.armor), Asked(RequirementType.ammo), Asked(RequirementType.damage),
            pay.GetAt(0).Value, pay.GetAt(1).Value, item.ItemID, amount);

        int Asked(RequirementType type) => (int)(stage.requirements.Find(asked => asked.rType == type)?.param ?? 0);
    }
}
