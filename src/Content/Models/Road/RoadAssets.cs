/*
 * Registers the build steps for the roads with the asset plan: first the shared pictures, then the
 * arena, then one model for each style and variant in RoadPlan.Looks. A step gets a name, the
 * source paths it depends on and a function that writes the bytes.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The pictures that all roads share, and every variant of every road.</summary>
public static class RoadAssets
{
    /// <summary>The source folder of each landscape, so that a change in one rebuilds only its own roads.</summary>
    private static readonly Dictionary<Land, string> makers = new()
    {
        [Land.Desert] = "Desert",
        [Land.City] = "City",
        [Land.Forest] = "Forest",
        [Land.Tunnel] = "Tunnel",
    };

    /// <summary>
    /// RoadTemplates loads the arena by this same name.
    /// </summary>
    public const string ArenaName = "roads/arena";

    public static void Plan(AssetPlan plan)
    {
        WorldCovers.Plan(plan);
        GroundDetail.Plan(plan);
        Marks.Plan(plan);
        SkyNoise.Plan(plan);
        plan.Add(ArenaName, ["Content/Models/Road", .. common], static output => output.Raw(ArenaName, Arena.Make().ToBytes()));
        foreach (var (id, road) in RoadPlan.Looks)
            foreach (var (style, variant) in road.Models)
            {
                string name = RoadModels.NameOf(id.ToString(), variant, style);
                // Only roads with places, from the style FirstPlace on, also depend on the Places
                // folder.
                bool isPlace = road.HasPlaces && style >= RoadStyles.FirstPlace;
                // Distinct names the folder once when a road starts and ends in the same land. A
                // land missing from makers throws here.
                plan.Add(name,
                    [.. new[] { road.Start, road.End }.Distinct().Select(static land => "Content/Models/Road/" + makers[land]), .. common,
                        .. isPlace ? ["Content/Models/Road/Places"] : Array.Empty<string>()],
                    output => output.Raw(name, RoadMaker.Make(id, variant, style).ToBytes()));
            }
    }

    /// <summary>
    /// Sources that count for the arena and every road. A new shared source belongs here, or a
    /// change to it won't rebuild them.
    /// </summary>
    private static readonly string[] common =
        ["Content/Models/Road/RoadAssets.cs", "Content/Models/Road/Common", "Content/Shapes/RayTree.cs", "Content/Shapes/Solid.cs",
            "Content/Shapes/SpaceNoise.cs", "Content/Textures/Sheet.cs", "Content/Textures/TileNoise.cs", "Content/Textures/World/Cover.cs",
            "Content/Textures/World/Marks.cs", "Game/World/Scenery/RoadModel.cs", "Game/World/Scenery/RoadSpot.cs",
            "Game/World/Scenery/RoadItem.cs", "Game/World/Scenery/RoadStyles.cs"];
}
