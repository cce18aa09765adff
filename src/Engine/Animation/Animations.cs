namespace Sorvik.Engine;

/// <summary>Moves everything that plays a clip to its pose of this frame.</summary>
public static class Animations
{
    internal static void Pose() { }
}
