/*
 * Shows twelve still pictures in a grid, covering different roads, views, lights, cars and props.
 * Build starts the game, registers the vehicle templates and only then shows the screen, whose
 * Layout gives each cell one entry of the table.
 */
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road.eID;
using static Sorvik.Game.StillView;

namespace Sorvik.Workshop;

/// <summary>Every view and light that a still picture can have.</summary>
internal sealed class GUI_GalleryStills : GUI_Base
{
    /// <summary>
    /// Fills the grid row by row, four to a row. The table and the grid both hold twelve, and Zip
    /// drops whatever is too many on either side, so a thirteenth entry needs a larger grid.
    /// </summary>
    private static readonly Still[] stills =
    [
        new(urban1, Chase, 1) { Light = StillLight.Dusk, Car = eVehicle.musclecar, Weapon = ePartType.weapon_minigun, Zombies = 14 },
        new(desert1, Front, 2) { Car = eVehicle.hotrod, Zombies = 12, Props = "charred! barrel" },
        new(forest1, StillView.Side, 3) { Car = eVehicle.pickup, Zombies = 4, Props = "van" },
        new(urban2_Night, Gunner, 4) { Car = eVehicle.dodge, Weapon = ePartType.weapon_rifle_turret, Zombies = 24 },
        new(forest3_Fog, CloseUp, 5) { Zombies = 12 },
        new(desertToUrban, Landscape, 6) { Car = eVehicle.buggy, Zombies = 20, Props = "bus charred!" },
        new(tunnel1, Front, 7) { Car = eVehicle.mustang, Rival = eVehicle.camaro },
        new(urban3, CloseUp, 8) { Light = StillLight.Embers, Zombies = 7, Kind = FigureKind.Crusher, Props = "charred!" },
        new(forest1, CloseUp, 9) { Light = StillLight.Toxic, Zombies = 9, Kind = FigureKind.Striker },
        new(desert1, CloseUp, 10) { Light = StillLight.Moon, Props = "crate fuel ammo barrel" },
        new(urban4, Front, 11) { Light = StillLight.Dusk, Car = eVehicle.musclecar, Weapon = ePartType.weapon_minigun, Zombies = 24 },
        new(desertToTunnel, Chase, 12) { Car = eVehicle.ferrari, Props = "ramp trestle" },
    ];

    public static void Build()
    {
        var screens = GalleryScene.StartGame();
        // Has to come before Show, because the stills contain cars.
        VehicleTemplates.Register();
        screens.Show<GUI_GalleryStills>();
    }

    protected override void Layout(Area screen)
    {
        // Called for its effect on the screen alone. The cells are cut from the whole screen with
        // just a margin, so the pictures get as much room as possible.
        FullScreen(screen);
        var cells = screen.Inset(Area.Margin).Rows(3).SelectMany(static row => row.Columns(4, Area.RowGap));
        foreach (var (cell, still) in cells.Zip(stills)) cell.Still(still);
    }
}
