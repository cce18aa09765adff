using System.Numerics;

namespace Sorvik.Game;

/// <summary>Directions of the world: x right, y up, z forward along the road.</summary>
public static class V3
{
    public static readonly Vector3 zero = Vector3.Zero, one = Vector3.One;
    public static readonly Vector3 up = new(0, 1, 0), right = new(1, 0, 0), down = new(0, -1, 0), left = new(-1, 0, 0);
    public static readonly Vector3 forward = new(0, 0, 1), back = new(0, 0, -1);
}
