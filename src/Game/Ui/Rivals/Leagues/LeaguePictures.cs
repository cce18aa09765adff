/*
 * Describes the scenes behind the leagues' screens and on their stage cards, with one fixed scene
 * for the screens and one chosen by level ID for each stage.
 */
using static Sorvik.Game.Road.eID;

namespace Sorvik.Game;

/// <summary>The photographs of the leagues' screens.</summary>
public static class LeaguePictures
{
    /// <summary>Where the scoreboard stands.</summary>
    public static readonly Still Roadside =
        new(desert1, StillView.Landscape, 41) { Light = StillLight.Dusk, Zombies = 9, Props = "charred!" };

    /// <summary>
    /// The hour is set on top of the scene, so the entries below need not name one.
    /// </summary>
    public static Still Of(GMEndurance stage) => Place(stage.levelID) with { Hour = RunHours.Of(stage) };

    /// <summary>
    /// A level without an entry gets the last scene, with its own ID as the third argument, so two
    /// such levels do not receive identical values.
    /// </summary>
    private static Still Place(int levelID) => levelID switch
    {
        20001 => new(desert1, StillView.Chase, 21) { Car = eVehicle.musclecar, Zombies = 4 },
        20005 => new(desert1, StillView.Front, 22) { Car = eVehicle.dodge, Weapon = ePartType.weapon_minigun, Zombies = 24 },
        20003 => new(urban3, StillView.Front, 23) { Car = eVehicle.hotrod, Zombies = 5, Props = "bus" },
        20006 => new(desert1, StillView.Chase, 24) { Car = eVehicle.ferrari, Props = "ramp" },
        20007 => new(desert1, StillView.Front, 25) { Car = eVehicle.pickup, Zombies = 24, Props = "charred!" },
        _ => new(desert1, StillView.Chase, levelID) { Car = eVehicle.mustang, Zombies = 12 },
    };
}
