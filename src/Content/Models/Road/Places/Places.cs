using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// One place for each stage of the first chapter, by which it is remembered: "the one with the airliner". Each is built at its spot on the
/// ground, x to the right and z away from the driver.
/// </summary>
internal static class Places
{
    /// <param name="X">From the middle of the road. A place at 0 spans it, and leaves room for whoever drives through.</param>
    /// <param name="Radius">Kept free of everything else.</param>
    private readonly record struct Place(float X, float Z, float Radius, Action<Roadside> Build);

    /// <summary>In the order of the stages.</summary>
    private static readonly Place[] all =
    [
        new(29, 100, 20, Stranded.Airliner),
        new(-31, 105, 19, Fun.DriveIn),
        new(0, 100, 0, Works.TrainBridge),
        new(28, 95, 18, Works.WindWheels),
        new(-29, 105, 15, Fun.FerrisWheel),
        new(0, 112, 0, Works.Dam),
        new(33, 100, 21, Stranded.Freighter),
        new(-27, 100, 13, Works.Rocket),
        new(0, 100, 0, Relics.RockArch),
        new(22, 95, 8, Fun.Cowboy),
        new(-28, 95, 13, Fun.SaucerDiner),
        new(0, 100, 0, Fun.RollerCoaster),
        new(30, 105, 18, Works.CoolingTowers),
        new(-25, 100, 13, Relics.StoneFace),
        new(0, 95, 0, Stranded.BrokenFlyover),
        new(26, 95, 14, Relics.WhaleBones),
        new(-34, 105, 19, Works.MirrorTower),
        new(24, 90, 10, Fun.GiantDonut),
        new(0, 95, 0, Relics.FortGate),
        new(-31, 100, 18, Works.Telescopes),
        new(28, 100, 14, Fun.CircusTent),
        new(0, 100, 0, Relics.Aqueduct),
        new(-24, 90, 10, Fun.Guitar),
        new(31, 100, 17, Stranded.TailFins),
        new(-30, 100, 16, Fun.Castle),
        new(0, 95, 0, Works.HarborCrane),
        new(27, 95, 12, Relics.SunkenChurch),
        new(-25, 98, 14, Stranded.Submarine),
        new(31, 110, 18, Relics.Pyramid),
        new(-24, 90, 10, Fun.BowlingPins),
        new(0, 100, 0, Works.BridgeTowers),
        new(27, 95, 13, Stranded.Balloon),
        new(-27, 100, 13, Works.Observatory),
        new(24, 95, 12, Relics.Meteorite),
        new(0, 95, 0, Stranded.FallenPylon),
        new(-29, 95, 16, Fun.WaterSlide),
        new(26, 95, 12, Works.MissileSilo),
        new(-25, 95, 12, Relics.Mammoth),
        new(30, 100, 17, Works.Refinery),
        new(0, 95, 0, Relics.LastGate),
    ];

    /// <param name="style">As in <see cref="RoadStyles.PlaceOf"/>.</param>
    public static Vector3 MiddleOf(int style) => new(all[style - RoadStyles.FirstPlace].X, 0, all[style - RoadStyles.FirstPlace].Z);

    public static void Add(Stretch stretch, int number)
    {
        var (x, z, radius, build) = all[number % all.Length];
        if (x != 0) stretch.Level(x, z, radius, 0.5f);
        else
            for (float side = -30; side <= 30; side += 12) stretch.Reserve(side, z, 9);
        stretch.Scenery.At(new Vector3(x, 0, z), 0, () => build(stretch.Scenery));
    }
}
