using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// A camera's post-processing settings. An effect with strength 0 or without a texture costs nothing: the shader is compiled without it.
/// </summary>
public sealed record PostEffects
{
    /// <summary>Softens the whole picture, as behind an open menu.</summary>
    public float Blur { get; set; }

    /// <summary>The downscale factors of the buffers for blur and streaks. With both effects on, the larger buffer is shared.</summary>
    public float BlurShrink { get; set; } = 3;
    public float SpeedBlurShrink { get; set; } = 3;

    /// <summary>Light that spreads from what glows.</summary>
    public float Bloom { get; set; } = 0.6f;

    /// <summary>How bright a pixel must be to spread light without glowing itself.</summary>
    public float BloomThreshold { get; set; } = 0.8f;

    /// <summary>Screen blending, which never turns a coloured pixel white; otherwise the glow is added.</summary>
    public bool BloomScreens { get; set; }

    /// <summary>
    /// The blur radius of the bloom; each round after the first widens it. Without any round, only the downscaling softens it.
    /// </summary>
    public float BloomSpread { get; set; } = 1;
    public int BloomRounds { get; set; } = 1;

    /// <summary>Streaks away from <see cref="SpeedBlurCenter"/>.</summary>
    public float SpeedBlur { get; set; }

    /// <summary>In viewport coordinates, 0 to 1.</summary>
    public Vector2 SpeedBlurCenter { get; set; } = new(0.5f, 0.6f);

    /// <summary>The brightness of the streaks.</summary>
    public float SpeedBlurExposure { get; set; } = 1;

    /// <summary>Streaks show only where this texture is opaque; null shows them everywhere.</summary>
    public Texture? SpeedBlurMask { get; set; }

    /// <summary>Turning this off saves a pass, but small bright spots then show as five separate copies.</summary>
    public bool SmoothsStreaks { get; set; } = true;

    /// <summary>Anti-aliasing.</summary>
    public bool SmoothEdges { get; set; } = true;

    /// <summary>The house style: cool shadows, warm lights, a little more contrast.</summary>
    public float Grade { get; set; } = 1;

    public float Vignette { get; set; } = 0.4f;

    /// <summary>A colour lookup table, 16 slices of 16 x 16 side by side: red goes right, green down, blue from slice to slice.</summary>
    public Texture? Table { get; set; }
    public float TableShare { get; set; }

    /// <summary>The table being blended to.</summary>
    public Texture? NextTable { get; set; }
    public float NextTableShare { get; set; }

    /// <summary>One more table on top of the others, for a special state of the game.</summary>
    public Texture? StateTable { get; set; }
    public float StateTableShare { get; set; }

    /// <summary>A full-screen texture, blended by its own opacity times the strength.</summary>
    public Texture? Overlay { get; set; }
    public float OverlayStrength { get; set; }

    /// <summary>A second full-screen texture, always at full strength: dirt on the lens, a dark border.</summary>
    public Texture? Frame { get; set; }

    /// <summary>From 0 (the overlay adds light) to 1 (it covers).</summary>
    public float OverlayOpacity { get; set; } = 1;
}
