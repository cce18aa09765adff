using System.Numerics;

namespace Sorvik.Engine;

/// <summary>One particle of an effect.</summary>
internal struct Particle
{
    public Vector3 Position, Velocity;
    public Color Color;
    public float Age, Life, Size, Angle, Spin;

    /// <summary>A random number from 0 to 1 that picks the particle's cell of the sprite sheet.</summary>
    public float Chance;
}
