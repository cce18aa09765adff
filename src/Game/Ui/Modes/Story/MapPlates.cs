using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A bend of the road on a chapter's map, from its left middle to its right middle: yellow once it was driven.</summary>
public sealed record PathPlate(bool IsDriven) : Drawing(Length, 56)
{
    public const float Length = 200;

    public override float Margin => 12;
}

/// <summary>A road sign that stands on one corner: the mark of a stage on the map.</summary>
public sealed record MarkerPlate(float Size, PlateColor Color) : Drawing(Size, Size)
{
    public override float Margin => 6;
}

/// <summary>Black that fades out upwards, to set a text off from the picture behind it.</summary>
public sealed record DuskPlate() : Drawing(8, 64);
