/*
 * Gives each kind of road object a fixed number, by which the generator finds its pool and the
 * marker, hit and duel rules single out kinds. Several rules compare with one exact member, so a
 * numbered variant such as zombie_striker_2 does not inherit what is tested for zombie_striker.
 */
namespace Sorvik.Game;

public partial class RoadObject
{
    /// <summary>
    /// The types of road objects. Placement patterns store these numbers and rules test ranges of them; the MIN and MAX members only
    /// delimit the ranges.
    /// </summary>
    public enum eRoadObjectType
    {
        /// <summary>
        /// Fill skips an element whose type is still this after the power-up choice, and goes on
        /// with the next one.
        /// </summary>
        Unknown = -1,

        // Zombies
        MIN_ZOMBIE = 0,
        zombie_normal = 1,
        /// <summary>
        /// Reacts to contacts even before it is spotted; outside turret mode, Fill drops one placed
        /// less than 100 m past the start zone.
        /// </summary>
        zombie_striker = 2,
        zombie_bull = 3,
        zombie_jumper = 7,
        zombie_striker_idle = 8,
        zombie_fat = 9,
        zombie_jumper_2 = 10,
        zombie_jumper_3 = 11,
        zombie_fat_2 = 12,
        zombie_fat_3 = 13,
        zombie_striker_2 = 14,
        zombie_striker_3 = 15,
        MAX_ZOMBIE = 100,

        // Roadblocks
        MIN_ROADBLOCK = 101,
        roadblock_car = 102,
        roadblock_explodingcar = 103,
        roadblock_brick = 104,
        roadblock_bigcar = 110,
        roadblock_meteor = 112,
        roadblock_garbage_container = 113,
        roadblock_bigrock = 114,
        roadblock_bus_half_front = 115,
        roadblock_bus_half_back = 116,
        roadblock_truck_half_front = 117,
        roadblock_truck_half_back = 118,
        roadblock_schoolbus_half_front = 119,
        roadblock_schoolbus_half_back = 120,
        roadblock_brick_hard = 121,
        MAX_ROADBLOCK = 200,

        // Explosives
        MIN_EXPLOSIVE = 201,
        /// <summary>
        /// Can be marked by distance for two missions, and OnRage spawns one ahead if a mission
        /// asks for it.
        /// </summary>
        barrel = 202,
        landmine = 203,
        explodable_car = 204,
        MAX_EXPLOSIVE = 300,

        // Power-ups
        MIN_POWERUP = 301,
        powerup_repairkit = 302,
        powerup_fuel = 303,
        powerup_nitro = 304,
        powerup_ammo = 305,
        powerup_mysterybox = 306,
        powerup_in_pattern = 307,
        /// <summary>
        /// Bullets do no damage to it, and Fill leaves it out of duels.
        /// </summary>
        powerup_coin = 308,
        supply_crate = 309,
        MAX_POWERUP = 400,

        // Special
        MIN_SPECIAL = 401,
        ramp = 402,
        death_trigger = 403,
        MAX_SPECIAL = 500,

        // Mission
        MIN_MISSION = 501,
        crater = 502,
        /// <summary>
        /// In a duel, Fill spawns this once, at z 300,000, in place of the pattern's element.
        /// </summary>
        challenge_finish = 503,
        turret_finish = 504,
        MAX_MISSION = 600,

        // Misc
        MIN_MISC = 601,
        spawner = 602,
        shoot_sign = 603,
        MAX_MISC = 700,
    }
}
