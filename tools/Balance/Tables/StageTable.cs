using Sorvik.Content;
using Sorvik.Game;
using static Sorvik.Game.eItemID;

namespace Sorvik.Balance;

/// <summary>The story: what each stage asks, recommends and pays.</summary>
internal static class StageTable
{
    /// <summary>Values from the first to the last stage of a chapter; toughness and score bonus are percentages.</summary>
    private sealed record Chapter(Span Cash, Span Toughness, Span ScoreBonus, int LastUpgrade);

    private const int MostMagazines = 3;

    private static readonly Chapter[] chapters =
    [
        new((1500, 6000), (0, 60), (0, 40), 8),
        new((3500, 12000), (40, 120), (20, 60), 9),
        new((6500, 20000), (90, 200), (30, 80), 9),
        new((11000, 35000), (150, 300), (40, 100), 9),
    ];

    /// <summary>Tokens that a stage pays towards a coming purchase, above all the first car of the next chapter.</summary>
    private static readonly Dictionary<(int Chapter, int Stage), (eItemID Item, int Which, int Amount)> presents = new()
    {
        [(1, 1)] = (token_vehicle_upgrade_bronze, 0, 3),
        [(1, 10)] = (token_vehicle_bronze, 0, 8),
        [(1, 13)] = (token_weapon_bronze, 0, 6),
        [(1, 15)] = (token_vehicle_silver, 0, 2),
        [(1, 24)] = (token_weapon_bronze, 0, 10),
        [(1, 25)] = (token_vehicle_silver, 0, 2),
        [(1, 33)] = (token_weapon_silver, 0, 2),
        [(1, 40)] = (mysteryBox, 15, 3),
        [(2, 5)] = (token_weapon_silver, 0, 2),
        [(2, 6)] = (token_vehicle_silver, 0, 2),
        [(2, 13)] = (token_vehicle_silver, 0, 3),
        [(2, 15)] = (token_vehicle_gold, 0, 1),
        [(2, 20)] = (mysteryBox, 15, 4),
        [(3, 8)] = (token_vehicle_silver, 0, 5),
        [(3, 12)] = (token_weapon_gold, 0, 1),
        [(3, 15)] = (token_vehicle_gold, 0, 2),
        [(3, 20)] = (mysteryBox, 15, 5),
        [(4, 7)] = (token_weapon_gold, 0, 1),
        [(4, 8)] = (token_vehicle_gold, 0, 2),
        [(4, 20)] = (mysteryBox, 16, 5),
    };

    // The other stages pay these kinds in turn.
    private static readonly eItemID[] turn =
        [token_vehicle_upgrade_bronze, token_vehicle_parts_bronze, token_weapon_upgrade_bronze, token_vehicle_bronze, token_weapon_bronze];

    public static string Write()
    {
        var table = new TableText()
            .Note("chapter # score bonus # gold to skip a mission # keys # tougher zombies")
            .Note("  # three missions, each: type (Mission.eType) # target # 1 if in one run # from metre # to metre # 1 if only in rage")
            .Note("  # recommended: fuel # armor # magazines # damage # reload speed # vehicle # weapon")
            .Note("  # paid: cash # gold # item # which one # amount")
            .Note("The n-th row of a chapter is its stage n. A chapter ends with a road without missions: it can be driven for ever.");
        for (int chapter = 1; chapter <= chapters.Length; chapter++)
        {
            table.Gap().Note($"Chapter {chapter}");
            var stages = Chapters.All[chapter - 1];
            for (int stage = 1; stage <= stages.Length; stage++) WriteStage(table, chapter, stage, stages[stage - 1]);
            table.Row($"{chapter}#0%#1#1#{chapters[chapter - 1].Toughness.To}%", " 79#1#0#0#0#0", " 0#0#0#0#0#0", " 0#0#0#0#0#0",
                " 0#0#0#0#0#-1#-1", " 0#0#-1#0#0");
        }
        return table.ToString();
    }

    private static void WriteStage(TableText table, int chapter, int stage, Goal[] goals)
    {
        var rules = chapters[chapter - 1];
        double progress = Progress(chapter, stage), toughness = Nice.Mix(rules.Toughness.From, rules.Toughness.To, progress);
        var needs = Needs.Of(chapter, stage, rules.LastUpgrade);
        var par = needs.ParRide(withRage: chapter > 1 || stage >= GameDatas.BEASTMODE_UNLOCKLEVEL.levelID);

        var road = SetPlan.Chapters[chapter - 1].Of(stage);
        var (item, which, amount) = presents.GetValueOrDefault((chapter, stage), (turn[stage % turn.Length], 0, 2 + chapter + stage / 8));
        table.Row(
            $"{chapter}#{Percent(rules.ScoreBonus, progress)}#{SkipPrice(chapter, stage)}#1#{Percent(rules.Toughness, progress)}",
            string.Join('#', goals.Select(goal => " " + Cells(goal, par, needs, road))),
            $" {needs.Fuel}#{needs.Armor}#{Magazines(goals, par, needs, road)}#{needs.DamageFor(goals, toughness)}#0#-1#-1",
            $" {Nice.To(CashOf(chapter, stage), 100)}#{(stage % 3 == 0 ? 2 + chapter : 0)}#{(int)item}#{which}#{amount}");
    }

    /// <summary>
    /// Gold for a mission that somebody is stuck at. The story pays enough for one in every second stage or so: who skips whatever is open
    /// after one run soon has none left.
    /// </summary>
    private static int SkipPrice(int chapter, int stage) => 3 * (4 + 3 * chapter + stage / 5);

    /// <summary>The cash that a stage pays. Prizes of other modes are a share of it, so that they grow with the story.</summary>
    public static double CashOf(int chapter, int stage) =>
        Nice.Grow(chapters[chapter - 1].Cash.From, chapters[chapter - 1].Cash.To, Progress(chapter, stage));

    /// <summary>From 0 to 1 within the chapter.</summary>
    private static double Progress(int chapter, int stage) => (stage - 1.0) / (Chapters.All[chapter - 1].Length - 1);

    private static string Percent(Span span, double progress) => $"{Nice.To(Nice.Mix(span.From, span.To, progress), 1)}%";

    private static string Cells(Goal goal, Ride par, Needs needs, SetPlan road) => string.Join('#',
        (int)goal.Type, Target(goal, par, needs, road), goal.IsOneRun ? 1 : 0, goal.From, goal.To, 0);

    private static int Target(Goal goal, Ride par, Needs needs, SetPlan road) => goal switch
    {
        { IsShare: false } => (int)goal.Amount,
        { Type: Mission.eType.HaveXArmor } => Nice.To(goal.Amount * needs.ArmorOfCar, 5),
        { Type: Mission.eType.Distance } => Nice.To(goal.Amount * par.Metres, 100),
        _ => Nice.Number(goal.Amount * Yield.Of(goal.Type, par, Driver.Par, road)),
    };

    /// <summary>The magazines that the shooting missions take, but at most what anybody can carry.</summary>
    private static int Magazines(Goal[] goals, Ride par, Needs needs, SetPlan road)
    {
        var shooting = goals.Where(static goal => goal.Type.NeedsWeapon).ToList();
        if (shooting.Count == 0) return 0;
        double runs = shooting.Max(goal => Target(goal, par, needs, road) / Yield.Of(goal.Type, par, Driver.Par, road));
        return Math.Clamp((int)Math.Ceiling(runs * 2), 1, MostMagazines);
    }
}
