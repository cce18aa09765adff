namespace Sorvik.Engine;

/// <summary>
/// The size of the picture in pixels. The window keeps it up to date; without a window it stays as it was set,
/// so that screens can be laid out and tested for any size.
/// </summary>
public static class Screen
{
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;
    public static float Aspect => Width / (float)Height;
    public static long Pixels => (long)Width * Height;

    /// <summary>How many pixels the window will have when it fills the display; without a display, as many as now.</summary>
    public static (int Width, int Height) Full => display ?? (Width, Height);

    private static (int, int)? display;

    /// <summary>How many pictures the display can show in a second.</summary>
    public static float RefreshRate { get; set; } = 60;

    /// <summary>Raised after a change, between two frames.</summary>
    public static event Action? Resized;

    /// <summary>Null for no display.</summary>
    internal static void SetDisplay((int, int)? size) => display = size;

    public static void Resize(int width, int height)
    {
        // A minimised window has size 0, but layouts still divide by the size.
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }
}
