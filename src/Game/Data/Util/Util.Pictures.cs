using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Pictures of the running game.</summary>
public static partial class Util
{
    /// <summary>
    /// Saves what the main camera sees, without the interface, next to the player's settings and gives the path of the file.
    /// None without a camera or a window, and when the disk refuses.
    /// </summary>
    public static string? TakeScreenShot()
    {
        if (Camera.Main?.Photograph(Screen.Width, Screen.Height) is not { } picture) return null;
        string path = Path.Combine(Settings.Folder, $"Roadrot_{Clock.Now:yyyy-MM-dd_HH-mm-ss}.png");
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
    public static Vector2 GetCameraPlaneSize(Camera camera)
    {
        float height = MathF.Tan(camera.FieldOfView * Angles.ToRadians / 2) * 2 * 0.3f;
        return new Vector2(height * camera.Aspect, height);
    }
}
