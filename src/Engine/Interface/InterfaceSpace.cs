using System.Numerics;

namespace Sorvik.Engine;

/// <summary>The interface's coordinate system: 768 units high in any window, the origin in the middle, y up. Smaller z is nearer.</summary>
public static class InterfaceSpace
{
    public const float Height = 768;

    /// <summary>The window's width in whole units.</summary>
    public static int Width => (int)(Height / Screen.Height * Screen.Width);

    public static float PixelsPerUnit => Screen.Height / Height;

    /// <summary>Converts a pointer position (pixels from the lower left corner) to units.</summary>
    public static Vector2 FromPixels(Vector2 pixel) => (pixel - new Vector2(Screen.Width, Screen.Height) / 2) / PixelsPerUnit;

    public static Vector2 ToPixels(Vector2 place) => place * PixelsPerUnit + new Vector2(Screen.Width, Screen.Height) / 2;
}
