/*
 * Finds the still picture for a mode's card. Challenges and rides are numbered by row and merged
 * into one dictionary, whose keys must match what GetTexturePath returns, while places are found
 * by level id. Of chooses the way by the entry's type and adds values that the tables lack, such
 * as the hour of a challenge. It does so on a copy made by a with expression, so the shared rows
 * stay unchanged. Static fields are initialised in the order they are written, so backgrounds has
 * to stay below the tables it reads.
 */
using Sorvik.Engine;
using static Sorvik.Game.Road.eID;
using static Sorvik.Game.StillLight;
using static Sorvik.Game.StillView;

namespace Sorvik.Game;

/// <summary>The photograph of each challenge, turret ride and place to scavenge, in the order of their level ids.</summary>
public static class ModePictures
{
    /// <summary>
    /// Put on every ride, together with one and the same car, when backgrounds is built; a Weapon
    /// or Car written in a row of rides would be overwritten there.
    /// </summary>
    private const ePartType Turret = ePartType.weapon_rifle_turret;

    // Each picture shows an allowed car and the challenge's obstacles.
    private static readonly Still[] challenges =
    [
        new(desert1, Chase, 1) { Car = eVehicle.musclecar, Parts = 0, Zombies = 4, Props = "trestle trestle ramp" },
        new(desert1, Side, 2) { Car = eVehicle.mustang, Parts = 1, Zombies = 7, Props = "trestle crater trestle" },
        new(desert1, Front, 3) { Car = eVehicle.dodge, Parts = 2, Zombies = 10, Props = "trestle trestle" },
        new(desert1, Landscape, 4) { Car = eVehicle.musclecar, Zombies = 30, Props = "sedan van hatchback pickup sedan" },
        new(desert1, Front, 5) { Car = eVehicle.musclecar, Zombies = 24, Props = "van charred!" },
        new(desert1, Chase, 6) { Car = eVehicle.dodge, Zombies = 34, Props = "charred! barrel sedan" },
        new(desert1, Front, 7) { Car = eVehicle.hotrod, Zombies = 3, Props = "bus-front truck-back schoolbus" },
        new(desert1, Chase, 8) { Car = eVehicle.buggy, Zombies = 4, Props = "schoolbus-back truck bus" },
        new(desert1, Side, 9) { Car = eVehicle.hotrod2, Zombies = 5, Props = "truck-front charred! bus-back" },
        new(urban2, Chase, 10) { Car = eVehicle.hotrod, Zombies = 5, Kind = FigureKind.Crusher, Props = "container wall" },
        new(urban3, Front, 11) { Car = eVehicle.buggy, Zombies = 8, Kind = FigureKind.Crusher, Props = "bus" },
        new(urban1, CloseUp, 12) { Zombies = 9, Kind = FigureKind.Crusher, Props = "charred!" },
        new(urban4, Chase, 13) { Car = eVehicle.camaro, Zombies = 6, Kind = FigureKind.Striker, Props = "trestle sedan" },
        new(urban1, Side, 14) { Car = eVehicle.ferrari, Zombies = 9, Kind = FigureKind.Striker },
        new(urban3, CloseUp, 15) { Zombies = 12, Kind = FigureKind.Striker, Props = "container" },
        new(desert1, Side, 16) { Car = eVehicle.pickup, Parts = 4, Zombies = 3 },
        new(desert1, Chase, 17) { Car = eVehicle.pickup2, Parts = 4, Zombies = 6, Props = "sedan" },
        new(desert1, Front, 18) { Car = eVehicle.pickup, Parts = 5, Zombies = 9, Props = "charred! trestle" },
    ];

    /// <summary>
    /// A row's position makes its key: the first becomes Turret_card_background_1 and the fifth
    /// Turret_card_background_5. Inserting or moving a row therefore shifts the pictures of the
    /// rides after it, while a row added at the end disturbs none. The challenges above are
    /// numbered by the same rule.
    /// </summary>
    private static readonly Still[] rides =
    [
        new(desertToTunnel_Night, Chase, 1) { Light = Moon, Zombies = 9, Props = "barrel barrel" },
        new(tunnel1_night, Gunner, 2) { Zombies = 14, Props = "fuel-car barrel" },
        new(urban2_Night, Front, 3) { Zombies = 14, Kind = FigureKind.Crusher, Props = "charred!" },
        new(urban3_Fog, Gunner, 4) { Zombies = 22, Kind = FigureKind.Striker, Props = "barrel" },
        new(forest1_Fog, Side, 5) { Light = Toxic, Zombies = 30, Props = "barrel barrel" },
    ];

    /// <summary>
    /// Of takes the row at levelID - 30001: 30001 gives the school at index 0 and 30009 the tower
    /// at index 8. The order of the rows therefore decides, not the number in their brackets, which
    /// starts 3, 2, 1, 12. An id outside the table falls through to the lookup by texture path.
    /// Zombies and Parts are left out here because Of sets them to 7 and 1 for each place.
    /// </summary>
    private static readonly Still[] places =
    [
        new(forest1, Arrival, 3) { Landmark = "school", Car = eVehicle.dodge, Props = "schoolbus" },
        new(desert1, Arrival, 2) { Landmark = "store", Light = Dusk, Car = eVehicle.musclecar, Props = "pickup barrel" },
        new(desert1, Arrival, 1) { Landmark = "warehouse", Car = eVehicle.pickup2, Props = "container truck" },
        new(desert1, Arrival, 12) { Landmark = "motel", Light = Moon, Car = eVehicle.mustang, Props = "sedan hatchback" },
        new(forest3, Arrival, 5) { Landmark = "fair", Light = Dusk, Car = eVehicle.buggy, Props = "trestle" },
        new(urban3, Arrival, 6) { Landmark = "hospital", Light = Toxic, Car = eVehicle.pickup, Props = "van trestle" },
        new(desert1, Arrival, 7) { Landmark = "mall", Light = Embers, Car = eVehicle.hotrod, Props = "hatchback charred!" },
        new(forest1_Fog, Arrival, 8) { Landmark = "base", Car = eVehicle.pickup, Props = "wall wall" },
        new(urban1, Arrival, 9) { Landmark = "tower", Light = Moon, Car = eVehicle.ferrari, Props = "sedan" },
    ];

    /// <summary>By the names that the entries give their backgrounds.</summary>
    private static readonly Dictionary<string, Still> backgrounds = Enumerable.Concat(
        challenges.Select(static (still, i) => ($"ChallengeCardBackgrounds/challenge_card_background_{i + 1}", still)),
        rides.Select(static (still, i) =>
            ($"turretCardBackgrounds/Turret_card_background_{i + 1}",
                still with { Car = eVehicle.musclecar, Weapon = Turret }))).ToDictionary();

    /// <summary>Null for an entry that has none.</summary>
    public static Still? Of(GameMode entry) => entry switch
    {
        GMExplore when places.ElementAtOrDefault(entry.levelID - 30001) is { } place => place with { Zombies = 7, Parts = 1 },
        GMChallenge => backgrounds.GetValueOrDefault(entry.GetTexturePath()) is { } still ? still with { Hour = RunHours.Of(entry) } : null,
        _ => backgrounds.GetValueOrDefault(entry.GetTexturePath()),
    };
}
