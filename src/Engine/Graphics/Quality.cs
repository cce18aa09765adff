namespace Sorvik.Engine;

/// <summary>What one quality level draws.</summary>
public sealed record QualityLevel
{
    /// <summary>How far the world reaches, in metres.</summary>
    public float Far { get; init; }

    /// <summary>Height in pixels of the picture of the world; its width follows the window's shape. 0: the window's own.</summary>
    public int InnerHeight { get; init; }

    public bool Blobs { get; init; } = true;
    public bool SunShadows { get; init; }

    /// <summary>Where they end at the latest; farther away they are thinner than a pixel of a small picture.</summary>
    public float ShadowReach { get; init; } = 62;

    public bool WetMirror { get; init; }
}

/// <summary>The five quality levels, 0 (low) to 4 (max).</summary>
public static class Quality
{
    public static IReadOnlyList<QualityLevel> Levels { get; } =
    [
        new() { Far = 190, InnerHeight = 540 },
        new() { Far = 230, InnerHeight = 540, SunShadows = true },
        new() { Far = 260, InnerHeight = 720, SunShadows = true },
        new() { Far = 300, SunShadows = true, WetMirror = true, Blobs = false },
        new() { Far = 300, SunShadows = true, ShadowReach = 130, WetMirror = true, Blobs = false },
    ];

    private static int index = 2;

    /// <summary>The level's number. One outside 0 to 4 changes nothing.</summary>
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

    /// <summary>The most pixels that the picture of the world has at any level: the window's own, unless less were set.</summary>
    public static (int Width, int Height) Resolution => resolution ?? (Screen.Width, Screen.Height);

    /// <summary>
    /// Only the height counts, since the picture keeps the window's shape. One that is not below the window's sets no limit:
    /// the window may grow.
    /// </summary>
    public static void SetResolution(int width, int height)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        resolution = height < Screen.Height ? (width, height) : null;
        capped = resolution == null ? Levels
            : [.. Levels.Select(level =>
                level with { InnerHeight = level.InnerHeight == 0 ? height : Math.Min(level.InnerHeight, height) })];
    }

    /// <summary>How far from the camera the scene wants shadows of the sun; the level may end them sooner.</summary>
    public static float ShadowDistance { get; set; } = 130;
}
