using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The meaning of the colours: yellow continues, green pays, steel is neutral, red leaves, violet is for videos and offers.
/// </summary>
public enum PlateColor { Steel, Yellow, Green, Red, Violet, Orange, Teal, Blue }

public enum PlateState { Normal, Pressed, Disabled }

/// <summary>A push button. While pressed, its face lies <see cref="Travel"/> lower, and everything on it moves along.</summary>
public sealed record ButtonPlate(float Width, float Height, PlateColor Color, PlateState State = PlateState.Normal) : Drawing(Width, Height)
{
    public const float Travel = 4;

    /// <summary>The height of the plate's visible side below its face.</summary>
    public const float Thickness = 6;

    public override float Margin => 4;
}

/// <summary>A framed panel with rivets. Its header is red for the one main panel of a screen and steel for others.</summary>
public sealed record PanelPlate(float Width, float Height, PlateColor? Header = null, float HeaderHeight = 56) : Drawing(Width, Height)
{
    /// <summary>From the outer border to the field where things may stand.</summary>
    public const float Frame = 9;

    /// <summary>A worn patch of hazard stripes at the right end of the header.</summary>
    public bool Patch { get; init; } = true;

    public override float Margin => 18;
}

/// <summary>A framed tile or card: a panel without rivets whose field shows a colour or nothing.</summary>
public sealed record TilePlate(float Width, float Height, PlateColor? Field = null) : Drawing(Width, Height)
{
    public override float Margin => 14;
}

/// <summary>A plate without a frame: name plates, headers, strips of colour.</summary>
public sealed record NamePlate(float Width, float Height, PlateColor Color) : Drawing(Width, Height)
{
    public override float Margin => 3;
}

/// <summary>A dark hollow behind a number or a row.</summary>
public sealed record WellPlate(float Width, float Height) : Drawing(Width, Height);

/// <summary>The dark strip behind text over the road.</summary>
public sealed record StripPlate(float Width, float Height) : Drawing(Width, Height);

/// <summary>Tape with torn ends, to be turned by 3 to 8 degrees: yellow for news, red for discounts and records.</summary>
public sealed record TapePlate(float Width, float Height, PlateColor Color = PlateColor.Yellow) : Drawing(Width, Height)
{
    public override float Margin => 4;
}

/// <summary>Worn hazard stripes, for something locked.</summary>
public sealed record HazardPlate(float Width, float Height) : Drawing(Width, Height);

/// <summary>The filling of a bar, cut into fields when it counts something. The bar's bed is a <see cref="WellPlate"/>.</summary>
public sealed record BarPlate(float Width, float Height, PlateColor Color, int Fields = 1) : Drawing(Width, Height);

/// <summary>The bed of a round gauge, or with a colour its filling: a ring of twelve fields.</summary>
public sealed record DialPlate(float Radius, PlateColor? Color = null) : Drawing(2 * Radius, 2 * Radius)
{
    public override float Margin => 6;
}

/// <summary>Marks over a bar, one for each unit of <paramref name="Count"/>; what is left over is a shorter field.</summary>
public sealed record MarksPlate(float Width, float Height, float Count) : Drawing(Width, Height)
{
    /// <summary>The shorter field is the first one, not the last.</summary>
    public bool FromRight { get; init; }
}

/// <summary>Soft light around something round, in white, to be coloured and added.</summary>
public sealed record HaloPlate(float Radius) : Drawing(2 * Radius, 2 * Radius)
{
    public override float Margin => Radius * 0.5f;
}

/// <summary>Rays from the middle, behind a prize. Drawn in white, to be coloured and turned.</summary>
public sealed record RaysPlate(float Width, float Height) : Drawing(Width, Height);

/// <summary>
/// The glowing line around the one thing that should be tapped. Drawn for any size: show it with a
/// <see cref="Quad.Border"/> of <see cref="Corner"/>, as large as the thing itself.
/// </summary>
public sealed record GlowPlate() : Drawing(2 * Corner + 8, 2 * Corner + 8)
{
    public const float Corner = 24;

    public override float Margin => 22;
}

/// <summary>What stands behind full screens: a dark wall of scrap. It is painted at mean brightness and coloured by each screen.</summary>
public sealed record BackdropPlate(float Width, float Height) : Drawing(Width, Height);

/// <summary>What dims the screens under a popup, darker towards the borders. Painted small and stretched.</summary>
public sealed record ShadePlate() : Drawing(64, 36);

/// <summary>A player's avatar; an unknown id shows a silhouette.</summary>
public sealed record AvatarPlate(float Size, int Id) : Drawing(Size, Size);

/// <summary>Blood over a face.</summary>
public sealed record BloodPlate(float Size) : Drawing(Size, Size);

/// <summary>
/// The landscapes of painted pictures. Each game mode has its own, which distinguishes the tiles of a menu better than any icon.
/// </summary>
public enum Scenery { City, Desert, Harbor, Arena, Hills, Forest, Works, Market, Graves, Night, Tunnel }

/// <summary>A road into a distance, for tiles and cards. Another variant moves hills, houses and clouds.</summary>
public sealed record SceneryPlate(float Width, float Height, Scenery Scenery, int Variant = 0) : Drawing(Width, Height);

/// <summary>A worn road map, wider than a screen so that it can be moved.</summary>
public sealed record MapPlate(float Width, float Height, int Chapter) : Drawing(Width, Height);
