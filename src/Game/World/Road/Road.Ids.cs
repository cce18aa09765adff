/*
 * Identifies road pieces in stage lists, where RoadPool finds each one's length and idle copies by
 * id. Road also puts the member's name into the path of its detail templates, so renaming a member
 * changes which are looked up.
 */
namespace Sorvik.Game;

public partial class Road
{
    /// <summary>The kinds of road pieces. The hundreds give the scenery; a piece named "aToB" leads from one into the other.</summary>
    public enum eID
    {
        /// <summary>
        /// Stands in for an empty road list; RoadPool swaps it for desert1 if the catalogue gives
        /// it no length.
        /// </summary>
        none = 0,

        // Urban
        urban1 = 1,
        /// <summary>
        /// The id doesn't decide the landscape: Road.TypeAt switches from type to endType at
        /// changeAt.
        /// </summary>
        urbanToTunnel = 2,
        urban2 = 3,
        urban3 = 4,
        urban4 = 5,
        urban_alley_in = 6,
        urban_alley_loop = 7,
        urban1_Night = 8,
        urban2_Night = 9,
        urban3_Night = 10,
        urban4_Night = 11,
        urban1_Fog = 12,
        urban2_Fog = 13,
        urban3_Fog = 14,
        urban4_Fog = 15,

        // Tunnel
        tunnel1 = 101,
        tunnelToDesert = 102,
        tunnelToUrban = 103,
        tunnelToForest = 104,
        tunnelToDesert_Night = 105,
        /// <summary>
        /// The small "n" counts, as it ends up in "Details/tunnel1_night_detail_low".
        /// </summary>
        tunnel1_night = 106,

        // Desert
        desert1 = 201,
        desertToUrban = 202,
        desertToTunnel = 203,
        desert1_Night = 204,
        desertToTunnel_Night = 205,
        desertToUrban_Night = 206,

        // Forest
        forest1 = 601,
        forest2 = 602,
        forest3 = 603,
        forestToTunnel = 604,
        forest1_Fog = 605,
        forest2_Fog = 606,
        forest3_Fog = 607,
        forestToTunnel_Fog = 608,
        forest1_Night = 609,
        forest2_Night = 610,
        forest3_Night = 611,
        forestToTunnel_Night = 612,
    }
}
