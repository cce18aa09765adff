using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Colours are vectors (red, green, blue, opacity), because the game multiplies them and goes above 1.</summary>
public static class Colors
{
    public static Vector3 Hex(uint rgb) => new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255f;

    public static Vector4 Hex(uint rgb, float opacity) => new(Hex(rgb), opacity);
}
