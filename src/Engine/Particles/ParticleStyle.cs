using System.Numerics;

namespace Sorvik.Engine;

/// <summary>A number drawn anew each time, both ends included.</summary>
public readonly record struct Between(float Low, float High)
{
    public float Pick(Rng random) => Low == High ? Low : random.Range(Low, High);

    public static implicit operator Between(float value) => new(value, value);
    public static implicit operator Between((float Low, float High) ends) => new(ends.Low, ends.High);
}

/// <summary>
/// Where particles begin, and which way they leave. All of them lead along the object's forward axis or out of its middle.
/// </summary>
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
    // ---- when they come ----

    /// <summary>How long new ones come, in seconds; also what the game takes for the effect's length.</summary>
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }
    public float Rate { get; init; }

    /// <summary>So many at once, at so many seconds after the start.</summary>
    public (float Time, int Count)[] Bursts { get; init; } = [];

    /// <summary>No more than this at a time.</summary>
    public int Most { get; init; } = 100;
    public Between Life { get; init; } = 1;

    // ---- where they begin ----

    public ParticleShape Shape { get; init; }

    /// <summary>Half the opening of a cone, in degrees.</summary>
    public float Opening { get; init; } = 25;

    /// <summary>Of the disc or the ball.</summary>
    public float Radius { get; init; } = 0.1f;

    /// <summary>Half the size of the box.</summary>
    public Vector3 Box { get; init; } = Vector3.One;

    // ---- how they move ----

    public Between Speed { get; init; } = 1;

    /// <summary>Speed gained downwards each second; below 0 they rise.</summary>
    public float Gravity { get; init; }

    /// <summary>Share of the speed that is lost each second.</summary>
    public float Drag { get; init; }

    /// <summary>They stay behind where they came out. Otherwise they move along with the object.</summary>
    public bool StaysInWorld { get; init; }

    // ---- how they look ----

    public Between Size { get; init; } = 1;

    /// <summary>Over the life of a particle, from 0 to 1.</summary>
    public Curve? SizeOverLife { get; init; }
    public Curve? OpacityOverLife { get; init; }

    /// <summary>Each begins with a mixture of these two.</summary>
    public Color ColorA { get; init; } = Color.White;
    public Color ColorB { get; init; } = Color.White;

    /// <summary>What the colour is multiplied by at the end of its life.</summary>
    public Color EndTint { get; init; } = Color.White;

    /// <summary>Degrees at the start, and degrees a second.</summary>
    public Between Angle { get; init; } = (0, 360);
    public Between Spin { get; init; }

    /// <summary>Sparks and drops: longer along their way by so many seconds of it. 0 draws upright squares.</summary>
    public float Stretch { get; init; }

    /// <summary>The picture's cells. One is picked for each particle, or all are shown in turn over its life.</summary>
    public (int Columns, int Rows) Sheet { get; init; } = (1, 1);
    public bool PlaysSheet { get; init; }

    /// <summary>From 0 (covers what is behind, like smoke) to 1 (only adds light, like fire).</summary>
    public float Shines { get; init; }

    /// <summary>How much the light of the scene counts: 1 for smoke and dust, 0 for fire and interface.</summary>
    public float Lit { get; init; }
}
