using Sorvik.Game;
using static Sorvik.Game.eVehicle;
using static Sorvik.Game.eVehicleAbilities;

namespace Sorvik.Balance;

/// <summary>The customisation parts: each place on a car has its own bonus, and each better part there gives more of it.</summary>
internal static class PartTable
{
    /// <summary>Each car's name within the names of its parts, and the cash for its cheapest and its dearest part.</summary>
    private static readonly (eVehicle Id, string Name, Span Cash)[] cars =
    [
        (musclecar, "musclecar", (300, 9000)), (mustang, "mustang", (600, 11000)), (dodge, "dodge", (1000, 13000)),
        (hotrod, "hotrod", (1200, 14000)), (hotrod2, "ratrod", (1600, 17000)), (buggy, "buggy", (2000, 20000)),
        (camaro, "camaro", (2500, 24000)), (ferrari, "ferrari", (3200, 30000)),
        (pickup2, "powerwagon", (4500, 40000)), (pickup, "pickup", (6000, 50000)),
    ];

    /// <summary>The bonus of a place, in percent, for its first and its last part.</summary>
    private static readonly (string Name, eVehicleAbilities Ability, Span Bonus)[] places =
    [
        ("front_bumper", BarrierResist, (5, 30)), ("back_bumper", ExtraCash, (3, 20)), ("roof", BeastmodeTime, (5, 40)),
        ("side", ExplosiveResist, (5, 40)), ("window", ComboTime, (5, 40)), ("wheel", HitResist, (4, 20)), ("paint", ExtraScore, (2, 15)),
    ];

    private const int LastGrades = 3; // evolve levels of a car: the best parts need the last

    public static string Write()
    {
        var table = new TableText()
            .Note("vehicle (eVehicle) # part (ePartType) # cash # gold # gears: bronze # silver # gold # evolve level of the car, from 0")
            .Note("  # seconds to fit it # bonus (eVehicleAbilities) # percent # on offer");
        foreach (var car in cars)
        {
            table.Gap().Note($"{car.Id}");
            foreach (var place in places)
            {
                var parts = PartsOf(car.Name, place.Name);
                double last = Math.Max(1, parts.Count - 1);
                foreach (var (i, part) in parts.Index()) WriteRow(table, car.Id, car.Cash, part, place, i / last);
            }
        }
        return table.ToString();
    }

    private static List<ePartType> PartsOf(string car, string place) =>
        [.. Enum.GetValues<ePartType>().Where(part => $"{part}" is var name && name.StartsWith(place)
            && (place == "wheel" || name.Contains(car)) && !name.Contains("stock"))];

    /// <param name="grade">0 for the first part of a place, 1 for its best.</param>
    private static void WriteRow(
        TableText table, eVehicle car, Span cash, ePartType part, (string, eVehicleAbilities Ability, Span Bonus) place, double grade)
    {
        // The tutorial in the garage sells the very first part, so the first stage's pay must cover it.
        bool isFirst = part == GameDatas.CUSTOMIZATION_TUTORIAL_PART;
        int price = isFirst ? 200 : Nice.To(Nice.Grow(cash.From, cash.To, grade), 50);
        int chapter = VehicleTable.Cars.First(one => one.Id == car).Chapter;
        double gears = isFirst ? 0 : (2 + 14 * grade * (1 + grade)) * (1 + 0.5 * (chapter - 1));
        int level = Math.Min((int)(grade * LastGrades), LastGrades - 1), seconds = isFirst ? 60 : Nice.To(Nice.Grow(60, 1800, grade), 60);
        table.Row((int)car, (int)part, price, 0, Tokens.Worth(gears), level, seconds,
            (int)place.Ability, Math.Round(Nice.Mix(place.Bonus.From, place.Bonus.To, grade)), 1);
    }
}
