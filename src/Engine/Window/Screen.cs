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

    /// <summary>Raised after a change, between two frames.</summary>
    public static event Action? Resized;

    public static void Resize(int width, int height)
    {
        // A minimised window has size 0, but layouts still divide by the size.
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }
}
