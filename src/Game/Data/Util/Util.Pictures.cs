using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Pictures of the running game.</summary>
public static partial class Util
{
    /// <summary>Where the next picture for sharing goes: next to the player's settings, named after the moment.</summary>
    public static string ScreenShotPath => Path.Combine(Settings.Folder, $"QRX_{Clock.Now:yyyy-MM-dd_HH-mm-ss}.png");

    /// <summary>
    /// Saves what the main camera sees, without the interface, and returns the file's path. Null without a camera or a window, or when
    /// writing fails.
    /// </summary>
    public static string? TakeScreenShot() => Save(Camera.Main?.Photograph(Screen.Width, Screen.Height));

    /// <summary>The same with everything that the window shows.</summary>
    public static string? TakeScreenShotWithGUI() => Save(Renderer.Photograph(Screen.Width, Screen.Height));

    /// <summary>A blurred half-size picture of the world, for a backdrop; null without a post effect or a window.</summary>
    public static Picture? GetBackgroundBlurRender()
    {
        if (VQPostEffect.instance.OrNull()?.Node.Get<Camera>() is not { } camera) return null;
        var before = camera.PostEffects;
        camera.PostEffects = new PostEffects { Blur = 1, SmoothEdges = false };
        try
        {
            return camera.Photograph(Math.Max(1, Screen.Width / 2), Math.Max(1, Screen.Height / 2));
        }
        finally
        {
            camera.PostEffects = before;
        }
    }

    private static string? Save(Picture? picture)
    {
        if (picture == null) return null;
        string path = ScreenShotPath;
        try
        {
            picture.Save(path);
            return path;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"The picture was not saved: {error.Message}");
            return null;
        }
    }

    /// <summary>Width and height of what a camera sees 0.3 metres in front of it, where effects that cover the picture stand.</summary>
    /// <param name="distance">Not used.</param>
    public static Vector2 GetCameraPlaneSize(Camera camera, float distance = 0)
    {
        float height = MathF.Tan(camera.FieldOfView * Angles.ToRadians / 2) * 2 * 0.3f;
        return new Vector2(height * camera.Aspect, height);
    }
}
