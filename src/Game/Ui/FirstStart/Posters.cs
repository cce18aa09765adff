using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The pictures behind the screens that come before the hub.</summary>
internal static class Posters
{
    public static readonly Still[] All =
    [
        new(Road.eID.urban1, StillView.Front, 1)
            { Light = StillLight.Dusk, Car = eVehicle.musclecar, Weapon = ePartType.weapon_minigun, Zombies = 44, Props = "charred! bus" },
        new(Road.eID.desert1, StillView.Front, 2)
            { Car = eVehicle.hotrod, Parts = 4, Weapon = ePartType.weapon_rocket, Zombies = 40, Props = "charred! truck" },
        new(Road.eID.forest1, StillView.Front, 6)
            { Light = StillLight.Moon, Car = eVehicle.pickup, Parts = 4, Weapon = ePartType.weapon_shotgun_02, Zombies = 44,
                Props = "van charred!" },
    ];

    /// <summary>Fills a screen with the first of them, darkened so that a panel stands out.</summary>
    public static void Behind(Area screen)
    {
        Dark(screen);
        screen.Inset(-1).Still(All[0]).Color = new Color(0.4f, 0.38f, 0.42f);
    }

    /// <summary>Lies behind a picture that is still to be taken, and that then comes up out of the dark.</summary>
    public static void Dark(Area screen) => screen.Inset(-1).Color(Color.Rgb(0x0D0A0C), "dark");
}
