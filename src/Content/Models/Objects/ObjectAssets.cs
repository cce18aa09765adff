/*
 * Maps each model name to the actions that draw its pieces, and plans one asset per name. The
 * table holds only delegates: geometry is made when the plan runs an asset's callback, which hands
 * the pieces to PropWriter. The templates use the same names, and ask PiecesOf whether a model can
 * break.
 */
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The models of everything that the player meets on the road, under "objects/".</summary>
public static class ObjectAssets
{
    /// <summary>
    /// Passed along with every model, whichever of these places its shapes come from.
    /// </summary>
    private static readonly string[] sources = ["Content/Models/Objects", "Content/Shapes", "Content/Textures/World/Cover.cs"];

    /// <summary>Each model is a list of pieces; an unbreakable one has a single piece.</summary>
    private static readonly Dictionary<string, Action<Solid>[]> models = new()
    {
        ["trestle"] = Barriers.Trestle,
        ["wall"] = Barriers.Wall,
        ["bus"] = Buses.Whole(Buses.City),
        ["schoolbus"] = Buses.Whole(Buses.School),
        ["truck"] = Buses.Truck(),
        ["bus-front"] = Buses.Torn(Buses.City, isFront: true),
        ["bus-back"] = Buses.Torn(Buses.City, isFront: false),
        ["schoolbus-front"] = Buses.Torn(Buses.School, isFront: true),
        ["schoolbus-back"] = Buses.Torn(Buses.School, isFront: false),
        ["truck-front"] = Buses.TornTruck(isFront: true),
        ["truck-back"] = Buses.TornTruck(isFront: false),
        ["sedan"] = [Car(Wrecks.Sedan)],
        ["hatchback"] = [Car(Wrecks.Hatchback)],
        ["van"] = [Car(Wrecks.Van)],
        ["pickup"] = [Car(Wrecks.Pickup)],
        ["charred"] = [Car(Wrecks.Charred)],
        ["fuel-car"] = [Car(Wrecks.FuelCar)],
        ["burnt-out"] = [Wrecks.BurntOut],
        ["container"] = [Obstacles.Container],
        ["rock"] = Obstacles.Rock,
        ["crater"] = [Obstacles.Crater],
        ["meteor"] = [Obstacles.Meteor],
        ["barrel"] = [Obstacles.Barrel],
        ["mine"] = [Obstacles.Mine],
        ["ramp"] = [Obstacles.Ramp],
        ["finish"] = [solid => Obstacles.Gate(solid, isDuel: false)],
        ["duel-finish"] = [solid => Obstacles.Gate(solid, isDuel: true)],
        ["door"] = [Fixtures.Door],
        ["mast"] = [Fixtures.Mast],
        ["scaffold"] = [Fixtures.Scaffold],
        ["dead-fir"] = [Fixtures.DeadFir],
        ["deadline"] = [Fixtures.Deadline],
        ["record-sign"] = [Fixtures.RecordSign],
        ["repairkit"] = [PickUps.RepairKit],
        ["fuel"] = [PickUps.FuelCan],
        ["nitro"] = [PickUps.NitroBottles],
        ["ammo"] = [PickUps.Rounds],
        ["coin"] = [PickUps.Coin],
        ["crate"] = [PickUps.SupplyCrate],
    };

    /// <summary>
    /// Name and pieces are fresh variables in each round of the loop, so a callback that runs later
    /// still writes its own model.
    /// </summary>
    public static void Plan(AssetPlan plan)
    {
        foreach (var (name, pieces) in models)
            plan.Add("objects/" + name, sources, output => PropWriter.Write(output, "objects/" + name, pieces));
    }

    /// <summary>
    /// Adapts a car description to the one-argument form of the table; Wrecks.Car itself runs only
    /// when the model is drawn.
    /// </summary>
    private static Action<Solid> Car(Wrecks.Build build) => solid => Wrecks.Car(solid, build);

    /// <summary>How many pieces a model breaks into.</summary>
    public static int PiecesOf(string model) => models[model].Length;
}
