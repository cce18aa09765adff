using Sorvik.Engine;

namespace Sorvik.Game;

internal static class Facing
{
    /// <summary>Turns a sign to face the camera.</summary>
    public static void FaceCamera(this Node sign)
    {
        if (Camera.Main is { } camera) sign.Rotation = Angles.Look(camera.Node.Position - sign.Position);
    }
}
