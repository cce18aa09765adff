/*
 * Checks a level table by playing its stages through on paper. In puts the table in force and
 * loads its stages, All skips the end roads and collects the faults, and Of tests one stage's
 * missions and recommendations. For missions that are no rules, LacksOnTheRoad compares the target
 * with what a par ride yields.
 */
using Sorvik.Content;
using Sorvik.Game;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Balance;

/// <summary>What keeps a stage from being won. A level table with such a stage is not written.</summary>
public static class StageFaults
{
    /// <summary>No mission may take an average driver longer.</summary>
    private const int MostRuns = 3;

    /// <summary>
    /// Metres of road per piece, used to find how many pieces the par ride covers.
    /// </summary>
    private const int PieceLength = 150;

    /// <param name="table">The file of a level table, which is in force afterwards.</param>
    public static List<string> In(string table)
    {
        // Must come before Stage.All, which is handed no table and relies on the one in force.
        Level.balanceString = BalanceTexts.WithoutNotes(new StringReader(table));
        return All(Stage.All());
    }

    public static List<string> All(List<Stage> stages) =>
        [.. stages.Where(static stage => !stage.IsEnd).SelectMany(static stage => Of(stage).Select(fault => $"{stage}: {fault}"))];

    private static IEnumerable<string> Of(Stage stage)
    {
        var car = VehicleDatas.datas.Where(car => (int)car.tier == stage.Chapter).MinBy(static car => car.displayOrder)!;
        var stock = car.stockParameters;
        bool hasRage = IsAfter(stage, GameDatas.BEASTMODE_UNLOCKLEVEL);
        // A recommendation of 0 means that no upgrade is needed, so the stock value takes its
        // place.
        var par = Ride.Take(Driver.Par, stock, Math.Max(stage.Fuel, stock.fuel), Math.Max(stage.Armor, stock.armor), hasRage);
        foreach (var goal in stage.Goals)
        {
            if (goal.To == 0 && (goal.From > 0 || goal.Type.IsRule)) yield return $"{goal.Type} has no end";
            if (goal.To > 0 && goal.To <= goal.From) yield return $"{goal.Type} ends before it starts";
            if (goal.Target < 1) yield return $"{goal.Type} asks for nothing";
            if ($"{goal.Type}".Contains("Beast") && !hasRage) yield return $"{goal.Type} before rage";
            if (!goal.Type.IsRule && LacksOnTheRoad(stage, goal, par) is { } lack) yield return lack;
        }

        var rifle = WeaponDatas.GetDatas(ePartType.weapon_rifle)!;
        bool needsWeapon = stage.Goals.Any(static goal => goal.Type.NeedsWeapon);
        // The rifle counts from the stage after the required one: with level 4 required, shooting
        // may start in stage 5.
        if (needsWeapon && !IsAfter(stage, new(rifle.requiredTier, rifle.requiredLevelId + 1))) yield return "shooting without a weapon";
        // Faulty both ways: shooting without magazines, and magazines without shooting.
        if (needsWeapon != stage.Magazines > 0) yield return $"recommends {stage.Magazines} magazines";

        if (stage.Fuel > car.GetMaxFuelUpgradeValue()) yield return $"{stage.Fuel} fuel fit in no tank";
        if (stage.Armor > car.GetMaxArmorUpgradeValue()) yield return $"nobody has {stage.Armor} armor";
        if (stage.Damage > rifle.damageUpgradeValues!.Top) yield return $"the free rifle never does {stage.Damage} damage";
    }

    private static string? LacksOnTheRoad(Stage stage, StageGoal goal, Ride par)
    {
        if (PlaceOf(goal.Type) is { } place)
        {
            // Only whole pieces count: a ride of 2000 metres covers 13, so a place that first
            // appears in the 14th is reported.
            var road = MissionSystem.GetLevel((eTier)stage.Chapter, stage.Number)!.FixRoadList.Take((int)(par.Metres / PieceLength));
            bool isThere = road.Any(piece => $"{piece}".Contains(place, StringComparison.OrdinalIgnoreCase));
            return isThere ? null : $"{goal.Type}, and the road has no {place}";
        }
        // Combos are weighted by their length, so a target of 25 spread over three runs needs 0.4
        // such combos a run. At least one magazine is assumed, as Of reports missing ones itself.
        double run = goal.Type == Combo ? goal.Target * Yield.Combos(goal.Target, par.Metres / 1000, Driver.Par)
            : Yield.Of(goal.Type, par, Driver.Par, stage.Road, Math.Max(stage.Magazines, 1));
        if (run <= 0) return $"{goal.Type}, and nothing on the road brings it";
        // Small numbers depend on luck, so the road must bring more of them than the mission asks for.
        double needed = goal.IsOneRun ? goal.Target / run : (goal.Target + Math.Sqrt(goal.Target)) / run / MostRuns;
        // Above 1 the road falls short: a target of 100 needs 110 / 3, or about 36.7 a run, but
        // the full 100 if in one run.
        return needed > 1 ? $"{goal.Type} {goal.Target}, and a run brings only {run:0.0}" : null;
    }

    /// <summary>
    /// Gives the word to look for in the names of road pieces; null sends the mission to the yield
    /// check instead.
    /// </summary>
    private static string? PlaceOf(Mission.eType type) => type switch
    {
        ReachCity or GetOutOfCity => "urban",
        ReachTunnel or GetOutOfTunnel => "tunnel",
        ReachDesert or GetOutOfDesert => "desert",
        ReachForest or GetOutOfForest => "forest",
        _ => null,
    };

    /// <summary>
    /// Includes the point itself: for chapter 1, level 6, stage 6 passes, stage 5 does not, and
    /// later chapters pass.
    /// </summary>
    private static bool IsAfter(Stage stage, sUnlockTier point) =>
        stage.Chapter > (int)point.tier || stage.Chapter == (int)point.tier && stage.Number >= point.levelID;
}
