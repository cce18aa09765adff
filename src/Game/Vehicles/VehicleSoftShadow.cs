using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The dark spot under a vehicle: it stays on the road when the vehicle jumps, and fades with the height.</summary>
public sealed class VehicleSoftShadow : Component
{
    private const float NoGround = -10, OverGround = 0.02f, SteepestSlope = 5;

    public required MeshRenderer renderer { get; init; }

    /// <param name="groundAngleX">In degrees. On a slope a flat spot would cut into the road, so it fades there too.</param>
    /// <param name="resetAll">Back to how it lies under a vehicle that stands on level ground.</param>
    public void Set(float groundY, float distFromGround, float groundAngleX, bool resetAll)
    {
        if (resetAll) (groundY, distFromGround, groundAngleX) = (0, 0, 0);
        bool hasGround = groundY > NoGround;
        if (Node.ActiveSelf != hasGround) Node.SetActive(hasGround);
        if (!hasGround || Node.Parent is not { } vehicle) return;
        Node.Position = vehicle.Position with { Y = groundY + OverGround };
        Node.Rotation = Angles.ToRotation(0, vehicle.Euler.Y, 0);
        float opacity = (1 - MathF.Min(MathF.Abs(groundAngleX) / SteepestSlope, 1)) * Math.Clamp(1 - distFromGround, 0, 1);
        renderer.Look = Look.Plain with { Tint = new Vector4(1, 1, 1, opacity) };
    }
}
