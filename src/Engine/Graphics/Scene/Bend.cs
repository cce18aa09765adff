using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The road is straight; only its picture bends. Every shader of the world moves its points by this formula, and so does
/// game code that aims at what the player sees.
/// </summary>
public static class Bend
{
    private const float Distance = 100;

    /// <summary>Sideways (right) and up, in metres at 100 m from the camera.</summary>
    public static Vector2 Amount { get; set; }

    /// <summary>Where a world position appears to a camera at this z.</summary>
    public static Vector3 Apply(Vector3 point, float cameraZ) => point + Offset(point.Z, cameraZ);

    /// <summary>The inverse: the world position that appears there.</summary>
    public static Vector3 Undo(Vector3 drawn, float cameraZ) => drawn - Offset(drawn.Z, cameraZ);

    public static Vector3 Offset(float z, float cameraZ)
    {
        float k = (z - cameraZ) / Distance;
        return new Vector3(Amount * (k * k), 0);
    }
}
