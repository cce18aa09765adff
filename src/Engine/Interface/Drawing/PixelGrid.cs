using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Snaps pictures that are drawn one to one to the window's pixels, because they would be blurred in between.</summary>
internal static class PixelGrid
{
    /// <summary>The offset in units that moves a point of the object to a pixel corner; zero for rotated or stretched objects.</summary>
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
