using Sorvik.Balance;
using Sorvik.Content;
using Xunit.Abstractions;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests.Balance;

/// <summary>Checks that each story stage can be won, and how often the player must upgrade on the way.</summary>
public class StoryTests : GameFixture
{
    private static readonly int[] lengths = [40, 20, 20, 20];

    private readonly ITestOutputHelper output;
    private readonly List<Stage> stages;

    public StoryTests(ITestOutputHelper output)
    {
        this.output = output;
        Rules.Load();
        stages = Stage.All();
    }

    [Fact]
    public void Every_stage_can_be_won()
    {
        Assert.Equal(lengths, stages.Where(stage => !stage.IsEnd).CountBy(stage => stage.Chapter).Select(chapter => chapter.Value));
        Assert.Empty(StageFaults.All(stages));
    }

    /// <summary>In place of the first mission of stage 1-2, whose road has barriers, and neither ramps nor strikers.</summary>
    [Theory]
    [InlineData("16#1#0#0#0#0", "Jump, and nothing on the road brings it")]
    [InlineData("48#1#0#0#0#0", "GetOutOfTunnel, and the road has no tunnel")]
    [InlineData("53#1#0#0#0#0", "ReachAlley, and nothing on the road brings it")]
    [InlineData("60#1#0#0#0#0", "AvoidAllStrikers has no end")]
    [InlineData("44#900#0#0#0#0", "PickupCoinsXTimes 900, and a run brings only")]
    public void A_mission_that_can_not_be_won_is_refused(string mission, string fault)
    {
        string[] rows = BalanceTexts.Read("level").Split('\n'), cells = rows[1].Split('#');
        rows[1] = string.Join('#', [.. cells[..5], mission, .. cells[11..]]);
        Assert.StartsWith($"1-02: {fault}", Assert.Single(StageFaults.In(string.Join('\n', rows))));
    }

    private static VehicleDatas FirstCar(int chapter) =>
        VehicleDatas.datas.Where(car => (int)car.tier == chapter).MinBy(car => car.displayOrder)!;

    [Fact]
    public void The_garage_lesson_can_always_be_paid()
    {
        var car = FirstCar(1);
        var purse = new Purse { [eItemID.coin] = stages[0].Cash, [stages[0].Item] = stages[0].Amount };
        Assert.True(purse.Pay(car.fuelUpgradeRequirement!.NextPrice(0, 0)!) && purse.Pay(car.armorUpgradeRequirement!.NextPrice(0, 0)!));
        Assert.True(GameDatas.LoadPartDatas());
        Assert.True(purse.Pay(GameDatas.GetPartData(car.vType, GameDatas.CUSTOMIZATION_TUTORIAL_PART)!.Requirement));

        // The second stage sends the player to the garage, and recommends exactly one upgrade of each kind.
        Assert.InRange(stages[1].Fuel, car.stockParameters.fuel + 1, car.GetFuelUpgradeValue(0, 1));
        Assert.InRange(stages[1].Armor, car.stockParameters.armor + 1, car.GetArmorUpgradeValue(0, 1));
    }

    /// <summary>Whatever cars of the chapters before were bought, and in whatever order: the stages have paid for the next one too.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_other_car_takes_the_tokens_that_the_next_chapter_s_first_one_costs(int chapter)
    {
        var price = FirstCar(chapter).Requirement;
        var kind = Token.All.Select(static token => token.Item).Single(kind => price.Get(kind) > 0);
        Assert.True(price.Get(kind) <= Enumerable.Range(1, chapter - 1).Sum(LeastLeft));

        // From the stage on that opens the next chapter.
        int LeastLeft(int before) => Enumerable.Range(1, lengths[before - 1]).Skip(User.GetUnlockTier((eTier)before + 1).levelID - 1)
            .Min(reached => stages.Where(stage => stage.Chapter == before && stage.Number <= reached && stage.Item == kind)
                    .Sum(static stage => stage.Amount)
                - VehicleDatas.datas.Where(car => (int)car.tier == before && car.requiredLevelId <= reached)
                    .Sum(car => car.Requirement.Get(kind)));
    }

    [Theory]
    [InlineData("careful", 8, 10)]
    [InlineData("clumsy", 12, 15)]
    public void Nobody_meets_a_wall(string name, int longestStage, double longestStory)
    {
        var walk = new Walk(name == "careful" ? Driver.Careful : Driver.Clumsy, stages);
        output.WriteLine(Step.Print(walk.Steps));

        Assert.Empty(walk.MissingCars);
        Assert.Empty(walk.Skipped);
        Within(walk.Steps[0].FirstRunSeconds, 45, 75);
        Assert.All(walk.Steps, step => Within(step.Runs, 1, longestStage));
        Within(Hours(walk.Steps.Where(step => step.Stage.Chapter == 1)), 2, 4);
        Within(Hours(walk.Steps), 5, longestStory);

        // A player who spends the story's gold on loot boxes ends about half way up the ten VIP levels.
        Assert.True(VIPSystem.LoadVipSystemDatas());
        VIPSystem.Instance.SetPoints(walk.Gold * VIPSystem.VIP_POINTS_PER_GOLD);
        Within(VIPSystem.Instance.Level, 4, 6);

        // An upgrade is never more than a few runs away: a chapter of some forty runs recommends seventeen of them.
        Within(walk.Steps[1..10].Average(step => step.RunsToUpgrade), 1.5, 4);
        Within(walk.Steps[30..].Average(step => step.RunsToUpgrade), 1, 4);
    }

    private static void Within(double value, double least, double most,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(value))] string what = "") =>
        Assert.True(value >= least && value <= most, $"{what} is {value:0.##}, and should be {least} to {most}. " +
            "After a change in general.txt or in a formula, write the tables anew: dotnet run --project tools/Balance -c Quick. " +
            "If they are new, the change itself makes the story too easy or too hard.");

    private static double Hours(IEnumerable<Step> steps) => steps.Sum(step => step.Minutes) / 60;
}
