using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The few materials that all roads share.</summary>
public static class RoadMaterials
{
    private static readonly ValueName detail = "_Detail";

    /// <summary>For everything beside the road.</summary>
    public static readonly Material Scenery = new("World", "scenery");

    private static readonly Material[] seasonal =
        [Scenery, InSeason(new("World", "autumn scenery"), Season.Autumn), InSeason(new("World", "winter scenery"), Season.Winter)];

    public static Material SceneryIn(Season season) => seasonal[(int)season];

    /// <summary>Whether lamps and windows shine.</summary>
    public static bool HasLamps
    {
        get => Scenery.IsOn("LAMPS");
        set
        {
            foreach (var material in seasonal) material.Switch("LAMPS", value);
        }
    }

    /// <summary>Switches a scenery or ground material to a season, and returns it.</summary>
    public static Material InSeason(Material material, Season season)
    {
        material.Switch("AUTUMN", season == Season.Autumn);
        material.Switch("SNOW", season == Season.Winter);
        return material;
    }

    /// <summary>For lines, cracks and stains on the road.</summary>
    public static readonly Material Marks = new("Decal", "marks");

    static RoadMaterials() => Marks.Switch("FLAT", true);

    private static Texture? soil;

    /// <summary>Loads the textures from the asset pack, once.</summary>
    public static void Load()
    {
        if (soil != null) return;
        Use(Texture.Find("world/covers"), Texture.Find("world/marks"), Texture.Find("world/soil"));
    }

    public static void Use(Texture? covers, Texture? marks, Texture? soils)
    {
        // Props and vehicles use the same texture array.
        Material.Global.Set("_Layers", covers);
        Marks.MainTexture = marks;
        soil = soils;
    }

    /// <summary>Old blood on the road becomes green slime for players who want no gore.</summary>
    public static void SetGore(bool on) => Marks.Switch("NO_GORE", !on);

    public static Material Ground(Picture map)
    {
        var material = new Material("Ground", "ground") { MainTexture = new Texture(map) { Repeat = false } };
        material.Set(detail, soil);
        return material;
    }
}
