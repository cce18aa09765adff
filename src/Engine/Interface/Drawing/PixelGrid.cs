using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Moves what was painted pixel for pixel onto the window's pixels: between two of them it would be blurred.</summary>
internal static class PixelGrid
{
    /// <summary>
    /// The way, in units, that brings a point of the object to the corner of a pixel; none for objects that are turned or stretched.
    /// </summary>
    public static Vector2 Shift(Node node, Vector2 point)
    {
        var scale = node.Scale;
        var rotation = node.Rotation;
        if (scale.X != scale.Y || rotation.Z != 0 || rotation.X != 0 || rotation.Y != 0) return default;
        var position = node.Position;
        var pixel = InterfaceSpace.ToPixels(new Vector2(position.X + point.X * scale.X, position.Y + point.Y * scale.Y));
        return (Vector2.Round(pixel) - pixel) / InterfaceSpace.PixelsPerUnit;
    }
}
