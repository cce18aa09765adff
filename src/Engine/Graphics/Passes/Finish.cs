using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The last pass over a camera's picture. Whatever has the strength 0 or no texture costs nothing:
/// the shader is compiled without it.
/// </summary>
public sealed record Finish
{
    /// <summary>Softens the whole picture, as behind an open menu.</summary>
    public float Blur { get; set; }

    /// <summary>
    /// By how much the pictures for blur and streaks are smaller than that of the world. Together they share the larger one.
    /// </summary>
    public float BlurShrink { get; set; } = 3;
    public float SpeedBlurShrink { get; set; } = 3;

    /// <summary>Light that spreads from what glows.</summary>
    public float Bloom { get; set; } = 0.6f;

    /// <summary>How bright a pixel must be to spread light without glowing itself.</summary>
    public float BloomThreshold { get; set; } = 0.8f;

    /// <summary>Glow never makes anything white that has a colour; otherwise it may.</summary>
    public bool BloomScreens { get; set; }

    /// <summary>
    /// How far the glow spreads in its first round; each further round reaches farther. With none it is only as soft as it is small.
    /// </summary>
    public float BloomSpread { get; set; } = 1;
    public int BloomRounds { get; set; } = 1;

    /// <summary>Streaks away from <see cref="SpeedBlurCenter"/>.</summary>
    public float SpeedBlur { get; set; }

    /// <summary>Across and up from 0 to 1.</summary>
    public Vector2 SpeedBlurCenter { get; set; } = new(0.5f, 0.6f);

    /// <summary>The brightness of the streaks.</summary>
    public float SpeedBlurExposure { get; set; } = 1;

    /// <summary>They show only where this picture is opaque; everywhere without one.</summary>
    public Texture? SpeedBlurMask { get; set; }

    /// <summary>Off, they take one pass less, and small bright things are seen five times in a row.</summary>
    public bool SmoothsStreaks { get; set; } = true;

    /// <summary>Takes the steps off slanting edges.</summary>
    public bool SmoothEdges { get; set; } = true;

    /// <summary>The house style: cool shadows, warm lights, a little more contrast.</summary>
    public float Grade { get; set; } = 1;

    public float Vignette { get; set; } = 0.4f;

    /// <summary>A table of colours, 16 slices of 16 x 16 side by side: red goes right, green down, blue from slice to slice.</summary>
    public Texture? Table { get; set; }
    public float TableShare { get; set; }

    /// <summary>The table being blended to.</summary>
    public Texture? NextTable { get; set; }
    public float NextTableShare { get; set; }

    /// <summary>One more table on top of the others, for a special state of the game.</summary>
    public Texture? StateTable { get; set; }
    public float StateTableShare { get; set; }

    /// <summary>A picture over all, by its own opacity times the strength.</summary>
    public Texture? Overlay { get; set; }
    public float OverlayStrength { get; set; }

    /// <summary>A second picture over all, always as it was drawn: dirt on the lens, a dark border.</summary>
    public Texture? Frame { get; set; }

    /// <summary>From 0 (the overlay adds light) to 1 (it covers).</summary>
    public float OverlayOpacity { get; set; } = 1;
}
