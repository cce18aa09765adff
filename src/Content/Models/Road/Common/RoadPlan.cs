using Sorvik.Game;
using static Sorvik.Game.Road;

namespace Sorvik.Content;

/// <summary>How a road is built: the landscapes it leads through, where it has a roof, and its number of variants.</summary>
/// <param name="RoofFrom">The start of the roofed part in metres; there is no roof when start and end are equal.</param>
public sealed record RoadPlan(Land Start, Land End, int Variants, float RoofFrom = 0, float RoofTo = 0, bool IsNarrow = false)
{
    /// <summary>Half the drivable width of an alley, and between kerbs, which the wheels must not sink into.</summary>
    public const float NarrowEdge = 5.5f, KerbedEdge = 8.3f;

    /// <summary>Half the drivable width at the start and at the end of the stretch.</summary>
    public float StartEdge => EdgeOf(Start);
    public float EndEdge => EdgeOf(End);

    private float EdgeOf(Land land) =>
        IsNarrow ? NarrowEdge : land is Land.Tunnel or Land.City ? KerbedEdge : eDefaultRoadWidth;

    /// <summary>
    /// Common roads have enough variants not to repeat within a kilometre; transitions between landscapes are rarer and need fewer.
    /// </summary>
    private const int Common = 8, Rare = 3;

    /// <summary>Roads with styles need fewer variants per style, since the styles take turns.</summary>
    private const int OfDistrict = 5, OfTunnel = 4, OfPortal = 1;

    private const float PortalIn = 90, PortalOut = 60;

    /// <summary>The position of a gate's hinges, from the middle of the road and from the start of the stretch.</summary>
    public const float GateX = 9.9f, GateZ = 14;

    /// <summary>The length in metres over which a narrow road closes in.</summary>
    public const float Funnel = 36;

    /// <summary>The road from the desert into the city passes a gate in the city's wall.</summary>
    public bool HasGate => Start == Land.Desert && End == Land.City;

    /// <summary>The number of styles in which the road is made (see <see cref="RoadStyles"/>).</summary>
    public int Styles => RoofTo > 0 ? (int)TunnelStyle.COUNT : HasPlaces ? (int)DesertStyle.COUNT : 1;

    /// <summary>Whether the styles from <see cref="RoadStyles.FirstPlace"/> on exist too, each in one variant.</summary>
    public bool HasPlaces => Start == Land.Desert && End == Land.Desert;

    /// <summary>All combinations of style and variant that are baked.</summary>
    public IEnumerable<(int Style, int Variant)> Models =>
        (from style in Enumerable.Range(0, Styles)
         from variant in Enumerable.Range(0, style > 0 ? Math.Min(Variants, OfDistrict) : Variants)
         select (style, variant))
        .Concat(Enumerable.Range(RoadStyles.FirstPlace, HasPlaces ? RoadStyles.Places : 0).Select(static style => (style, 0)));

    public eType Type => TypeOf(Start);
    public eType EndType => TypeOf(End);

    /// <summary>The distance along the stretch at which the next landscape's lighting takes over.</summary>
    public float ChangeAt => RoofTo > 0 && RoofTo < Ground.Length ? RoofTo : RoofFrom > 0 ? RoofFrom : Ground.Length / 2;

    /// <summary>The hour that the road is named after, if any.</summary>
    public Hour? Hour { get; private init; }

    public eAmbientSound Sound => (Type, Hour) switch
    {
        (eType.tunnel, _) => eAmbientSound.tunnel,
        (_, Game.Hour.RainyNight) => eAmbientSound.night,
        (eType.forest, Game.Hour.Fog) => eAmbientSound.forest_fog,
        (eType.forest, _) => eAmbientSound.forest,
        (eType.urban, _) => eAmbientSound.city,
        _ => eAmbientSound.desert,
    };

    public static RoadPlan Of(eID id)
    {
        string name = id.ToString();
        Hour? hour = name.EndsWith("night", StringComparison.OrdinalIgnoreCase) ? Game.Hour.RainyNight
            : name.EndsWith("Fog") ? Game.Hour.Fog
            : null;
        return Looks[Enum.Parse<eID>(RoadItem.LookOf(id))] with { Hour = hour };
    }

    /// <summary>All roads that have models of their own. Night and fog roads share them with other light.</summary>
    public static readonly IReadOnlyDictionary<eID, RoadPlan> Looks = new Dictionary<eID, RoadPlan>
    {
        [eID.desert1] = new(Land.Desert, Land.Desert, Common),
        [eID.desertToUrban] = new(Land.Desert, Land.City, Rare),
        [eID.desertToTunnel] = new(Land.Desert, Land.Tunnel, OfPortal, PortalIn, Ground.Length),
        [eID.urban1] = new(Land.City, Land.City, Common),
        [eID.urban2] = new(Land.City, Land.City, Common),
        [eID.urban3] = new(Land.City, Land.City, Common),
        [eID.urban4] = new(Land.City, Land.City, Common),
        [eID.urban_alley_in] = new(Land.City, Land.City, Rare, IsNarrow: true),
        [eID.urban_alley_loop] = new(Land.City, Land.City, Common, IsNarrow: true),
        [eID.urbanToTunnel] = new(Land.City, Land.Tunnel, OfPortal, PortalIn, Ground.Length),
        [eID.tunnel1] = new(Land.Tunnel, Land.Tunnel, OfTunnel, 0, Ground.Length),
        [eID.tunnelToDesert] = new(Land.Tunnel, Land.Desert, OfPortal, 0, PortalOut),
        [eID.tunnelToUrban] = new(Land.Tunnel, Land.City, OfPortal, 0, PortalOut),
        [eID.tunnelToForest] = new(Land.Tunnel, Land.Forest, OfPortal, 0, PortalOut),
        [eID.forest1] = new(Land.Forest, Land.Forest, Common),
        [eID.forest2] = new(Land.Forest, Land.Forest, Common, IsNarrow: true),
        [eID.forest3] = new(Land.Forest, Land.Forest, Common),
        [eID.forestToTunnel] = new(Land.Forest, Land.Tunnel, OfPortal, PortalIn, Ground.Length),
    };

    private static eType TypeOf(Land land) => land switch
    {
        Land.City => eType.urban,
        Land.Tunnel => eType.tunnel,
        Land.Forest => eType.forest,
        _ => eType.desert,
    };
}
