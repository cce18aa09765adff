/*
 * Plays the stages one after another inside the constructor, so the finished object only holds
 * results to read. For each stage, Play repeats shopping, driving and counting until the goals are
 * met, skipped or given up, then collects the reward and returns a Step. Purse, crates, rifle and
 * practice carry over between stages, while the car is replaced at each stage numbered 1. The
 * stages must therefore come in story order and begin with such a stage, since there is no car
 * before it.
 */
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.eItemID;

namespace Sorvik.Balance;

/// <summary>
/// Simulates one player through the whole story with average runs: earning, buying, finishing missions. A stage that the tables make too
/// hard shows as one with many runs.
/// </summary>
public sealed class Walk
{
    private const double SecondsBetweenRuns = 40;
    /// <summary>
    /// Skipping is possible from the end of run 12 on. After run 60 the stage is left even if goals
    /// are still open, so the walk always ends.
    /// </summary>
    private const int RunsBeforeSkipping = 12, MostRuns = 60;
    private const double Practice = 0.25; // skill grows by this share in the end, and by half of it in a hundred runs
    private const double Focus = 1.25; // factor for missions of a single run, because the player then aims only for them

    private readonly Driver driver;
    private readonly Purse purse = new();
    private readonly Crates crates = new();
    private readonly WeaponDatas rifle = WeaponDatas.GetDatas(ePartType.weapon_rifle)!;
    private readonly Workbench gun;
    private VehicleDatas vehicle = null!;
    private Workbench car = null!;
    private int runsDriven;

    public List<Step> Steps { get; } = [];

    /// <summary>The gold left at the end.</summary>
    public int Gold => purse[gold];

    /// <summary>Missions skipped for gold after many runs.</summary>
    public List<string> Skipped { get; } = [];

    /// <summary>First cars of their chapters that the player could not pay for on arrival.</summary>
    public List<eVehicle> MissingCars { get; } = [];

    public Walk(Driver driver, IEnumerable<Stage> stages, long seed = 1)
    {
        this.driver = driver;
        Rng.Game.Seed(seed);
        gun = Workbench.For(rifle);
        foreach (var stage in stages)
            if (!stage.IsEnd) Steps.Add(Play(stage));
    }

    private Step Play(Stage stage)
    {
        if (stage.Number == 1) TakeFirstCar((eTier)stage.Chapter);
        var open = stage.Goals.Select(goal => new OpenGoal(goal)).ToList();
        var slowest = open[0];
        // Read after TakeFirstCar, because a new car's bench counts from 0 and the old car's count
        // would spoil the difference.
        int runs = 0, earned = 0, upgradesBefore = car.Upgrades + gun.Upgrades;
        double seconds = 0, firstRun = 0;
        while (runs < MostRuns && open.Count > 0)
        {
            Shop(stage);
            // Magazines are paid from what Shop has left, and only while a goal that needs a
            // weapon is still open.
            int magazines = open.Any(static goal => goal.Wanted.Type.NeedsWeapon) ? BuyMagazines() : 0;
            var ride = Drive(stage);
            if (++runs == 1) firstRun = ride.Seconds;
            seconds += ride.Seconds + SecondsBetweenRuns;
            // Only for the report: Drive has already put this cash into the purse.
            earned += ride.Cash(vehicle.stockParameters, stage.ScoreBonus);
            // Noted before goals are removed, so it ends as the last listed goal that was still
            // open in the final run.
            slowest = open[^1];
            foreach (var goal in open) Advance(stage, goal, ride, magazines);
            // IsDone is tested first, so gold is spent only on goals that are still unfinished.
            open.RemoveAll(goal => goal.IsDone || runs >= RunsBeforeSkipping && Skip(stage, goal));
        }
        CollectReward(stage);
        // Built after the reward, so Cash includes it. RunsToUpgrade divides by the average
        // income: 3000 for the next upgrade and 4000 earned in 2 runs give 1.5.
        return new(stage)
        {
            Runs = runs,
            Minutes = seconds / 60,
            FirstRunSeconds = firstRun,
            Earned = earned + stage.Cash,
            Cash = purse[coin],
            Upgrades = car.Upgrades + gun.Upgrades - upgradesBefore,
            Fuel = car.First,
            Armor = car.Second,
            Damage = gun.First,
            RunsToUpgrade = car.NextCash / ((earned + stage.Cash) / (double)runs),
            Slowest = slowest.Wanted.Type,
        };
    }

    private Ride Drive(Stage stage)
    {
        bool withRage = stage.Chapter > 1 || stage.Number >= GameDatas.BEASTMODE_UNLOCKLEVEL.levelID;
        // Luck of 0.75 to 1.25 times practice: the first run has factor 1, and after 100 runs it
        // is 1 + 0.25 * 100 / 200 = 1.125.
        double form = Rng.Game.Range(0.75f, 1.25f) * (1 + Practice * runsDriven / (runsDriven + 100));
        var ride = Ride.Take(driver, vehicle.stockParameters, car.First, car.Second, withRage, form);
        runsDriven++;
        purse[coin] += ride.Cash(vehicle.stockParameters, stage.ScoreBonus);
        crates.Open(ride.Crates, purse);
        return ride;
    }

    private sealed class OpenGoal(StageGoal goal)
    {
        public readonly StageGoal Wanted = goal;
        public double Done;

        public bool IsDone => Done >= Wanted.Target;
    }

    private void Advance(Stage stage, OpenGoal goal, Ride ride, int magazines)
    {
        var wanted = goal.Wanted;
        // A chance of -1 marks goals that are counted instead of drawn.
        double chance = wanted.Type == Mission.eType.Combo ? Yield.Combos(wanted.Target, ride.Metres / 1000, driver)
            : wanted.Type.IsRule ? Yield.ChanceOf(wanted, driver, ride, car.Second) : -1;
        // A draw finishes the goal or leaves it at 0. A single-run goal is overwritten by each
        // ride, so a yield of 8 counts as 10 and is lost if the target is 11; other goals add up.
        if (chance >= 0) goal.Done = Rng.Game.Chance((float)chance) ? wanted.Target : 0;
        else if (wanted.IsOneRun) goal.Done = Focus * Yield.Of(wanted.Type, ride, driver, stage.Road, magazines);
        else goal.Done += Yield.Of(wanted.Type, ride, driver, stage.Road, magazines);
    }

    private bool Skip(Stage stage, OpenGoal goal)
    {
        if (purse[gold] < stage.SkipPrice) return false;
        purse[gold] -= stage.SkipPrice;
        Skipped.Add($"{stage} {goal.Wanted.Type}");
        return true;
    }

    private void CollectReward(Stage stage)
    {
        purse[coin] += stage.Cash;
        purse[gold] += stage.Gold;
        purse[stage.Item] += stage.Amount;
        if (stage.Chapter == 1 && stage.Number == GameDatas.FORGE_TUTORIAL_LEVEL) purse.IsForgeOpen = true;
    }

    private void TakeFirstCar(eTier chapter)
    {
        vehicle = VehicleDatas.datas.Where(data => data.tier == chapter).MinBy(data => data.displayOrder)!;
        // A car that can't be paid for is noted but driven all the same, so the later stages can
        // still be judged.
        if (!purse.Pay(vehicle.Requirement)) MissingCars.Add(vehicle.vType);
        car = Workbench.For(vehicle);
    }

    /// <summary>Buys what the stage recommends first, then whatever is cheap compared with the cash left.</summary>
    private void Shop(Stage stage)
    {
        bool hasGun = stage.Chapter > 1 || stage.Number > rifle.requiredLevelId;
        for (bool isBuying = true; isBuying;)
        {
            isBuying = car.First < stage.Fuel && car.BuyFirst(purse) || car.Second < stage.Armor && car.BuySecond(purse)
                || gun.First < stage.Damage && gun.BuyFirst(purse);
            // After a purchase, the recommended values are checked again. If fuel or armor is
            // still too low and can't be bought, this ends the loop and the cash is saved for it;
            // missing damage doesn't stop the spending below.
            if (isBuying || car.First < stage.Fuel || car.Second < stage.Armor) continue;
            // With 10000 cash, a car upgrade may cost up to 5000 and one for the gun up to 2500.
            // The limits shrink with each purchase.
            int spare = purse[coin] / 2;
            isBuying = car.BuyFirst(purse, spare) || car.BuySecond(purse, spare)
                || hasGun && (gun.BuyFirst(purse, spare / 2) || gun.BuySecond(purse, spare / 2));
        }
    }

    private int BuyMagazines()
    {
        int price = WeaponCollection.GetCollection(rifle.collection)!.plusMagazinePrice
            + GameDatas.AMMO_INCREASE_VALUE * Math.Max(0, Steps.Count - rifle.requiredLevelId);
        // Whole magazines only: 1000 cash at a price of 300 buys 3, if there are that many slots.
        int count = Math.Min(rifle.ammoSlotCount, purse[coin] / price);
        purse[coin] -= count * price;
        return count;
    }
}
