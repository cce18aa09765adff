namespace Sorvik.Server;

/// <summary>The cars of made-up opponents: one that the tournament allows, with parts from the table.</summary>
internal sealed class RivalCars(string partTable)
{
    /// <summary>Part numbers come in blocks of this size, one block for each mounting place on a car.</summary>
    private const int PartsPerPlace = 200;

    /// <summary>Vehicle and weapon numbers, by chapter from 1.</summary>
    private static readonly (int[] Cars, int[] Weapons)[] chapters =
    [
        ([2, 0, 10], [2001, 2002, 2003]),
        ([5, 6, 11], [2002, 2003, 2005]),
        ([3, 7], [2005, 2007, 2009]),
        ([4, 9], [2006, 2008, 2010]),
    ];

    private ILookup<int, int> PartsByCar => field ??= TableText.Rows(partTable).Where(cells => cells.Length > 2 && cells[^1] == "1")
        .ToLookup(cells => TableText.Int(cells[0]), cells => TableText.Int(cells[1]));

    /// <summary>The vehicle and its parts, joined by ';', and the weapon.</summary>
    public (string Car, int Weapon) Draw(Random random, int chapter)
    {
        var (cars, weapons) = chapters[Math.Clamp(chapter, 1, chapters.Length) - 1];
        int car = cars[random.Next(cars.Length)];
        var parts = PartsByCar[car].GroupBy(part => part / PartsPerPlace).Where(_ => random.Next(5) > 0)
            .Select(place => place.ElementAt(random.Next(place.Count())));
        return (string.Join(';', parts.Prepend(car)), weapons[random.Next(weapons.Length)]);
    }
}
