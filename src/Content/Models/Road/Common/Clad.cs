using System.Numerics;

namespace Sorvik.Content;

/// <summary>A surface's material: a tiling picture and its tint.</summary>
/// <param name="Color">As painted.</param>
/// <param name="Glow">Shines by itself, by day and night.</param>
/// <param name="Lamp">Shines by itself while the lamps are on.</param>
public readonly record struct Clad(Vector3 Color, Cover Cover, float Glow = 0, float Lamp = 0)
{
    public static Clad Of(uint rgb, Cover cover = Cover.Grunge, float glow = 0, float lamp = 0) => new(Hex(rgb), cover, glow, lamp);

    /// <summary>Brighter or darker.</summary>
    public static Clad operator *(Clad clad, float factor) => clad with { Color = clad.Color * factor };

    public static Vector3 Hex(uint rgb) => ((Vector4)Engine.Color.Rgb(rgb)).AsVector3();
}

/// <summary>The lowest quality level at which scenery is drawn, which also decides how far it is visible.</summary>
public enum DetailLevel
{
    /// <summary>The road itself and all that is larger than half a metre: always there, as far as the eye reaches.</summary>
    Base,

    /// <summary>Drawn on every quality level, but only nearby. The following values need the higher levels.</summary>
    Low, Medium, High, Ultra,
    COUNT,
}
