using System.Numerics;

namespace Sorvik.Game;

/// <summary>Directions of the interface plane: x right, y up.</summary>
public static class V2
{
    public static readonly Vector2 zero = Vector2.Zero, one = Vector2.One;
    public static readonly Vector2 up = new(0, 1), right = new(1, 0), down = new(0, -1), left = new(-1, 0);
}

public static class V4
{
    public static readonly Vector4 zero = Vector4.Zero, one = Vector4.One;

    /// <summary>The rotation that turns nothing.</summary>
    public static readonly Quaternion identity = Quaternion.Identity;
}
