namespace Sorvik.Engine;

/// <summary>A shape's material and finish. Lengths are in the units of the shape.</summary>
public sealed record ReliefPaint(Ramp Ramp)
{
    /// <summary>Width of the slope along the edge.</summary>
    public float Bevel { get; init; } = 3;

    /// <summary>0 is chiselled, 1 is round as a pipe.</summary>
    public float Roundness { get; init; } = 0.35f;

    /// <summary>Brightness of the flat parts: sunk ones are darker, raised ones lighter.</summary>
    public float Face { get; init; } = 0.55f;

    /// <summary>How much lighter the top is than the bottom.</summary>
    public float Gradient { get; init; } = 0.16f;

    public float Grain { get; init; } = 0.05f;

    /// <summary>Strength of the highlight on slopes that mirror the light.</summary>
    public float Shine { get; init; } = 0.3f;

    /// <summary>Bare metal mirrors its surroundings: soft bands across the flat parts and along the slopes.</summary>
    public bool Metal { get; init; }

    public Wear? Wear { get; init; }
}

/// <summary>
/// Extensions rather than members, because the record's ToString (part of an icon's recipe) would recurse into them for ever.
/// </summary>
public static class ReliefPaintVariants
{
    extension(ReliefPaint paint)
    {
        /// <summary>The same material pressed in.</summary>
        public ReliefPaint Sunk => paint with { Face = 0.34f, Shine = paint.Shine * 0.4f };

        /// <summary>The same material standing out.</summary>
        public ReliefPaint Raised => paint with { Face = 0.68f };
    }
}

/// <summary>The weathering of painted steel; each value from 0 to about 1.</summary>
public sealed record Wear(float Dirt, float Scratches, float Edges, float Rust);
