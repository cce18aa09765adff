namespace Sorvik.Engine;

/// <summary>What one quality level draws.</summary>
public sealed record QualityLevel
{
    /// <summary>How far the world reaches, in metres.</summary>
    public float Far { get; init; }

    /// <summary>The height in pixels at which the world is rendered, or 0 for the window's. The width follows the window's shape.</summary>
    public int InnerHeight { get; init; }

    /// <summary>The share of that height which the world may lose to reach sixty frames a second. Slower machines lose more.</summary>
    public float LeastShare { get; init; } = 0.75f;

    /// <summary>The height for a <see cref="Camera.IsCalm"/> camera, whatever its frames take.</summary>
    public int CalmHeight { get; init; }

    public bool SunShadows { get; init; }

    /// <summary>The maximum shadow distance; farther shadows are thinner than a pixel at low resolutions.</summary>
    public float ShadowReach { get; init; } = 62;

    /// <summary>Roads mirror what stands on them only when they are wetter than this.</summary>
    public float MirrorAbove { get; init; } = 1;
}

/// <summary>The five quality levels, 0 (low) to 4 (max).</summary>
public static class Quality
{
    public static IReadOnlyList<QualityLevel> Levels { get; } =
    [
        new() { Far = 190, InnerHeight = 540, LeastShare = 0.667f, CalmHeight = 540 },
        new() { Far = 230, InnerHeight = 540, CalmHeight = 720, SunShadows = true },
        new() { Far = 260, InnerHeight = 720, CalmHeight = 720, SunShadows = true, MirrorAbove = 0.65f },
        new() { Far = 300, SunShadows = true, MirrorAbove = 0 },
        new() { Far = 300, SunShadows = true, ShadowReach = 130, MirrorAbove = 0 },
    ];

    private static int index = 2;

    /// <summary>The current level. Setting a value outside 0 to 4 has no effect.</summary>
    public static int Index
    {
        get => index;
        set
        {
            if (value >= 0 && value < Levels.Count) index = value;
        }
    }

    private static IReadOnlyList<QualityLevel> capped = Levels;
    private static (int Width, int Height)? resolution;

    public static QualityLevel Level => capped[index];

    /// <summary>
    /// The highest resolution at which the world is rendered on any level, in full screen: the display's, unless a lower one was set.
    /// </summary>
    public static (int Width, int Height) Resolution => resolution ?? Screen.Full;

    /// <summary>
    /// Only the height is used, since the aspect ratio is the window's.
    /// A height at or above the display's removes the limit.
    /// </summary>
    public static void SetResolution(int width, int height)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        resolution = height < Screen.Full.Height ? (width, height) : null;
        capped = resolution == null ? Levels
            : [.. Levels.Select(level => level with { InnerHeight = Capped(level.InnerHeight), CalmHeight = Capped(level.CalmHeight) })];

        int Capped(int inner) => inner == 0 ? height : Math.Min(inner, height);
    }

    /// <summary>The shadow distance that the scene asks for; the quality level may shorten it.</summary>
    public static float ShadowDistance { get; set; } = 130;
}
