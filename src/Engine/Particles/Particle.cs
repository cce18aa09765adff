using System.Numerics;

namespace Sorvik.Engine;

/// <summary>One speck of an effect.</summary>
internal struct Particle
{
    public Vector3 Position, Velocity;
    public Color Color;
    public float Age, Life, Size, Angle, Spin;

    /// <summary>From 0 to 1: picks its cell of the picture.</summary>
    public float Chance;
}
