using System.Numerics;

namespace Sorvik.Game;

/// <summary>The speed and side of a hit by the vehicle. Bodies, limbs and blood all use it, so that they fly together.</summary>
/// <param name="Speed">0 for a zombie that dies far from the vehicle.</param>
/// <param name="Side">From -1 at the vehicle's left corner to 1 at its right one.</param>
public readonly record struct Blow(float Speed, float Side)
{
    private const float Near = 12, Corner = 1.3f, FullSpeed = 80;

    /// <summary>1 at full speed, and a little more in beast mode.</summary>
    public float Force => MathF.Min(Speed / FullSpeed, 1.3f);

    public static Blow At(Vector3 place) =>
        GameLogic.Instance?.vehicle is { } vehicle && Vector3.Distance(vehicle.Node.Position, place) < Near
            ? new Blow(vehicle.vehiclePhysics.currentSpeed, Math.Clamp((place.X - vehicle.Node.Position.X) / Corner, -1, 1))
            : default;
}
