/*
 * Supplies the signs and photographs for the tutorial's picture cards. GUI_NewMenuTutorial indexes
 * the table first by the number of its eType and then by the card, 0 to 2: PlacePage takes the
 * sign while the screen is built, and ShowPage takes the photograph when a page opens. A new page
 * therefore needs its row at the index of its enum value, with three entries, because both methods
 * loop over three cards. The number of rows also sets how many page nodes are built, so an enum
 * value without a row has no page.
 */
using Sorvik.Engine;
using static Sorvik.Game.Road.eID;
using static Sorvik.Game.StillLight;
using static Sorvik.Game.StillView;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The pictures on the three cards of each explainer.</summary>
internal static class ExplainerPictures
{
    /// <summary>
    /// The mounted gun on two cards of the first page. Signs and photographs depend on each other:
    /// with a photograph the sign is drawn small in a corner, with null it fills the picture, and
    /// the sign "none" is replaced by drawn steering keys. For example, Pages[5][1] is the second
    /// card of the forge page, so icon_forge lies in the corner of its photograph, and its texts
    /// have the keys EXPLAIN_forge_2_title and EXPLAIN_forge_2.
    /// </summary>
    private const ePartType Turret = ePartType.weapon_rifle_turret;

    /// <summary>The sign and the photograph on each card; in the order of <see cref="GUI_NewMenuTutorial.eType"/>.</summary>
    public static readonly (VQSpriteData.eVQSprite Sign, Still? Photo)[][] Pages =
    [
        [
            (btn_turret_fire, new(urban2_Night, Gunner, 1) { Light = Embers, Car = eVehicle.musclecar, Weapon = Turret, Zombies = 14 }),
            (VQSpriteData.eVQSprite.btn_turret_reload, new(tunnel1_night, CloseUp, 2) { Zombies = 9 }),
            (star_gold, new(urban3_Night, Chase, 3) { Light = Moon, Car = eVehicle.musclecar, Weapon = Turret, Zombies = 9 }),
        ],
        [
            (icon_Scavenge_badge, new(forest1, Arrival, 3) { Landmark = "school", Car = eVehicle.dodge, Zombies = 4 }),
            (icon_timer, new(desert1, Side, 4) { Light = Dusk, Car = eVehicle.pickup }),
            (mysterybox_silver, new(desert1, Front, 5) { Light = Embers, Car = eVehicle.pickup2, Zombies = 12 }),
        ],
        [
            (icon_Challenge_badge, new(desert1, Chase, 1) { Car = eVehicle.musclecar, Props = "trestle ramp trestle" }),
            (armor, new(desert1, Front, 7) { Light = Dusk, Car = eVehicle.mustang, Props = "bus-front charred!" }),
            (star_gold, new(urban1, Front, 4) { Car = eVehicle.dodge, Parts = 5, Zombies = 12 }),
        ],
        [
            (icon_Tournament_badge, new(desert1, Landscape, 2) { Light = Dusk, Car = eVehicle.ferrari }),
            (icon_ranking, new(urban1, Front, 5) { Car = eVehicle.dodge, Rival = eVehicle.mustang }),
            (league_gold, new(forest1, Chase, 6) { Car = eVehicle.camaro, Rival = eVehicle.ferrari, Zombies = 5 }),
        ],
        [
            (icon_check, new(forest1_Fog, Chase, 1) { Car = eVehicle.hotrod, Zombies = 14 }),
            (icon_skull_6, new(desert1, Front, 4) { InArena = true, Light = Moon, Car = eVehicle.hotrod, Rival = eVehicle.dodge }),
            (epic_loot, Still.Of(GUI_Bounty.Stall)),
        ],
        [
            (token_car_upgrade_bronze_big, new(desert1, CloseUp, 1) { Props = "container barrel barrel" }),
            (icon_forge, new(urban3, Side, 8) { Light = Embers, Props = "charred! burnt-out!" }),
            (token_car_upgrade_silver_big, new(urban2, Front, 3) { Light = Embers, Car = eVehicle.mustang, Parts = 5 }),
        ],
        [
            (mysterybox_free_loot, new(desert1, CloseUp, 2) { Light = Dusk, Props = "crate barrel crate" }),
            (mysterybox_gold, Still.Of(CrateStage.Container)),
            (token_weapon_buy_gold_big, new(urban1, Front, 8) { Car = eVehicle.hotrod2, Weapon = ePartType.weapon_minigun, Parts = 5 }),
        ],
        // Taking photographs would hold up the run that this page explains.
        [(VQSpriteData.eVQSprite.none, null), (missionType_killZombie, null), (fuel, null)],
        [
            (icon_pvp_badge, new(desert1, Front, 1) { InArena = true, Light = Moon, Car = eVehicle.mustang, Rival = eVehicle.camaro }),
            (missionType_score, new(desert1, Chase, 2) { InArena = true, Car = eVehicle.dodge, Rival = eVehicle.hotrod }),
            (arena_rank_gold, new(desert1, Side, 3) { InArena = true, Light = Dusk, Car = eVehicle.ferrari, Parts = 5 }),
        ],
        [
            (icon_upgrade, new(urban1, Chase, 1) { Car = eVehicle.musclecar, Parts = 0, Zombies = 5 }),
            (icon_customization, new(desert1, Front, 2) { Car = eVehicle.mustang, Parts = 5 }),
            (icon_car_category_muscle, new(forest1, Front, 3) { Car = eVehicle.hotrod, Rival = eVehicle.dodge }),
        ],
    ];
}
