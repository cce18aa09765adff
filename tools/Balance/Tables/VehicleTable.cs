using Sorvik.Game;
using static Sorvik.Game.eVehicle;

namespace Sorvik.Balance;

/// <summary>The cars with their prices and upgrades.</summary>
internal static class VehicleTable
{
    /// <summary>
    /// A car of a chapter: price in cash and in bronze, silver and gold car tokens; fuel and armor as bought and fully upgraded; price of
    /// its upgrades.
    /// </summary>
    public sealed record Car(
        eVehicle Id, int Chapter, int Stage, int[] Price, Span Fuel, Span Armor, UpgradeCost Upgrade);

    // A chapter's first car costs exactly the tokens that are paid by the stage which opens the chapter. No car that can be bought before it
    // may cost more of the same tokens than further stages pay until then, so everybody can go on.
    public static readonly Car[] Cars =
    [
        new(musclecar, 1, 0, [0, 0, 0, 0], (70, 130), (40, 100), (3100, 1)),
        new(mustang, 1, 11, [4000, 15, 0, 0], (80, 145), (50, 115), (3100, 2)),
        new(dodge, 1, 25, [12000, 0, 2, 0], (95, 160), (70, 135), (3100, 4)),
        new(hotrod, 2, 0, [0, 0, 2, 0], (95, 165), (70, 145), (3100, 4)),
        new(hotrod2, 2, 6, [12000, 0, 4, 0], (105, 180), (80, 160), (3100, 5)),
        new(buggy, 2, 13, [20000, 0, 7, 0], (120, 190), (95, 175), (3200, 6)),
        new(camaro, 3, 0, [0, 0, 0, 1], (115, 195), (95, 190), (4600, 7)),
        new(ferrari, 3, 8, [40000, 0, 10, 0], (130, 215), (110, 210), (5000, 7)),
        new(pickup2, 4, 0, [0, 0, 0, 2], (135, 225), (130, 250), (8000, 8)),
        new(pickup, 4, 8, [75000, 0, 0, 2], (150, 245), (150, 280), (8600, 8)),
    ];

    public static string Write()
    {
        var table = new TableText()
            .Note("vehicle (eVehicle) # chapter # opens after its stage # cash # car tokens: bronze # silver # gold # seconds # order");
        foreach (var inChapter in Cars.GroupBy(car => car.Chapter))
            foreach (var (order, car) in inChapter.Index())
                table.Row((int)car.Id, car.Chapter, car.Stage, string.Join('#', car.Price), 0, order + 1);

        table.Section()
            .Note("vehicle # what # cash # tokens: bronze # silver # gold # the value it then has # seconds")
            .Note("F0 and A0 are fuel and armor of a new car, F2_3 is the third fuel upgrade of evolve level 2.")
            .Note("E1 is the price of leaving level 1. The last E is never paid, but its row says that the last level exists.");
        foreach (var car in Cars) UpgradeRows.Write(table, car.Id, car.Upgrade, ('F', car.Fuel), ('A', car.Armor));
        return table.ToString();
    }
}
