namespace Sorvik.Content;

/// <summary>
/// The tiling textures of scenery and props, all in one array so that everything shares one material.
/// The textures are nearly white: the vertices supply the colour. Each value is a layer index.
/// </summary>
public enum Cover
{
    Paint, Concrete, Rust, Corrugated, Brick, Planks, Rock, Bark, Leaves, StoneHouse, BrickHouse, Office, Shutter,
    Signs, Posters, Tiles, Grunge, Rubber, Paving, Waymarks,
    COUNT,
}

public static class Covers
{
    /// <summary>How many metres one repetition of the picture covers.</summary>
    public static float Metres(this Cover cover) => cover switch
    {
        Cover.StoneHouse or Cover.BrickHouse or Cover.Office => 12,
        Cover.Rock => 10,
        Cover.Signs or Cover.Waymarks or Cover.Posters => 1,
        Cover.Leaves or Cover.Bark => 3,
        Cover.Paving => 6,
        Cover.Tiles => 4,
        _ => 4,
    };
}
