using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The sooty brick wall of the forge.</summary>
public sealed record ForgeWallPlate(float Width, float Height) : Drawing(Width, Height);

/// <summary>A cold furnace from its chimney down to the ledge under its mouth.</summary>
public sealed record FurnacePlate(float Width, float Height) : Drawing(Width, Height)
{
    /// <summary>The mouth is an arch in the middle that stands on the ledge.</summary>
    public const float Ledge = 26, MouthHeight = 206, MouthShare = 0.68f;

    public override float Margin => 14;
}

/// <summary>A furnace's mouth alone: the dark arch, its coals, and its rim of bricks around the area.</summary>
public sealed record FurnaceMouthPlate(float Width, float Height) : Drawing(Width, Height)
{
    public override float Margin => 22;
}

/// <summary>Fire that fills a furnace's mouth, to be added to it. Another variant has other flames.</summary>
public sealed record FirePlate(float Width, float Height, int Variant) : Drawing(Width, Height);

/// <summary>The iron doors of a furnace that has not been bought.</summary>
public sealed record FurnaceDoorPlate(float Width, float Height) : Drawing(Width, Height);

/// <summary>The glowing outline of a mould with so many corners, to be added behind the token in it.</summary>
public sealed record HeatRingPlate(float Size, int Corners) : Drawing(Size, Size)
{
    public override float Margin => 22;
}

/// <summary>A soft white spot, to be coloured and added: firelight on the wall, a spark.</summary>
public sealed record SpotPlate() : Drawing(64, 64);
