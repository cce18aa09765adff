using System.Numerics;

namespace Sorvik.Engine;

/// <summary>A range for random values, both ends included.</summary>
public readonly record struct Between(float Low, float High)
{
    public float Pick(Rng random) => Low == High ? Low : random.Range(Low, High);

    public static implicit operator Between(float value) => new(value, value);
    public static implicit operator Between((float Low, float High) ends) => new(ends.Low, ends.High);
}

/// <summary>The emitter's shape: where particles start and in which direction they leave.</summary>
public enum ParticleShape
{
    /// <summary>From a disc, opening by an angle around the forward axis.</summary>
    Cone,
    /// <summary>From inside a ball, away from its middle.</summary>
    Ball,
    /// <summary>From inside a box, along the forward axis.</summary>
    Box,
}

/// <summary>
/// How an effect looks and moves. Fixed data: all copies of an effect share one, and nothing writes to it while it plays.
/// Lengths are metres, or interface units under the interface's camera.
/// </summary>
public sealed record ParticleStyle
{
    // ---- emission ----

    /// <summary>How long particles are emitted, in seconds. The game also takes it as the effect's length.</summary>
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }
    public float Rate { get; init; }

    /// <summary>Particles emitted all at once, with the time in seconds after the start.</summary>
    public (float Time, int Count)[] Bursts { get; init; } = [];

    /// <summary>The maximum number of live particles.</summary>
    public int MaxCount { get; init; } = 100;
    public Between Life { get; init; } = 1;

    // ---- emitter shape ----

    public ParticleShape Shape { get; init; }

    /// <summary>Half the opening of a cone, in degrees.</summary>
    public float Opening { get; init; } = 25;

    /// <summary>The radius of the cone's disc or of the ball.</summary>
    public float Radius { get; init; } = 0.1f;

    /// <summary>Half the size of the box.</summary>
    public Vector3 Box { get; init; } = Vector3.One;

    // ---- how they move ----

    public Between Speed { get; init; } = 1;

    /// <summary>Downward acceleration; with a negative value particles rise.</summary>
    public float Gravity { get; init; }

    /// <summary>Share of the speed that is lost each second.</summary>
    public float Drag { get; init; }

    /// <summary>Simulates in world space. Otherwise particles move along with the object.</summary>
    public bool StaysInWorld { get; init; }

    // ---- how they look ----

    public Between Size { get; init; } = 1;

    /// <summary>Over the life of a particle, from 0 to 1.</summary>
    public Curve? SizeOverLife { get; init; }
    public Curve? OpacityOverLife { get; init; }

    /// <summary>Each particle starts with a random mix of these two colours.</summary>
    public Color ColorA { get; init; } = Color.White;
    public Color ColorB { get; init; } = Color.White;

    /// <summary>The factor by which a particle's colour is multiplied at the end of its life.</summary>
    public Color EndTint { get; init; } = Color.White;

    /// <summary>Degrees at the start, and degrees a second.</summary>
    public Between Angle { get; init; } = (0, 360);
    public Between Spin { get; init; }

    /// <summary>Stretches sparks and drops along their velocity by this many seconds of travel. 0 draws squares.</summary>
    public float Stretch { get; init; }

    /// <summary>The sprite sheet's grid. Each particle picks one cell, or shows all of them in turn over its life.</summary>
    public (int Columns, int Rows) Sheet { get; init; } = (1, 1);
    public bool PlaysSheet { get; init; }

    /// <summary>From 0 (covers what is behind, like smoke) to 1 (only adds light, like fire).</summary>
    public float Additive { get; init; }

    /// <summary>How much the light of the scene counts: 1 for smoke and dust, 0 for fire and interface.</summary>
    public float Lit { get; init; }
}
