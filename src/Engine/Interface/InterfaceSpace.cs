using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The interface's own measure: 768 units high whatever the window, the origin in the middle, y up. Smaller z is nearer.
/// </summary>
public static class InterfaceSpace
{
    public const float Height = 768;

    /// <summary>Whole units from the left border to the right one.</summary>
    public static int Width => (int)(Height / Screen.Height * Screen.Width);

    public static float PixelsPerUnit => Screen.Height / Height;

    /// <summary>A place in pixels from the lower left corner, as the pointer reports it, in units.</summary>
    public static Vector2 FromPixels(Vector2 pixel) => (pixel - new Vector2(Screen.Width, Screen.Height) / 2) / PixelsPerUnit;

    public static Vector2 ToPixels(Vector2 place) => place * PixelsPerUnit + new Vector2(Screen.Width, Screen.Height) / 2;
}
