namespace Sorvik.Game;

/// <summary>What explosions near the vehicle and beast mode do to the picture.</summary>
public static class EffectParameters
{
    /// <summary>Metres, and seconds. The effect grows from the "min" values far away to the "max" ones at the vehicle.</summary>
    public const float EXPLOSION_maxDist = 100;
    public const float EXPLOSION_duration = 1.2f;
    public const float EXPLOSION_minLUTContribution = 0.8f;
    public const float EXPLOSION_maxLUTContribution = 1;
    public const float EXPLOSION_minBloomThreshold = 0.35f;
    public const float EXPLOSION_maxBloomThreshold = 0.2f;
    public const float EXPLOSION_minBloomIntensity = 0.8f;
    public const float EXPLOSION_maxBloomIntensity = 1.2f;
    public const float EXPLOSION_CAM_SHAKE_maxDistance = 100;

    /// <summary>Each beat of the overlay picks its opacity between r1 and r2.</summary>
    public const float BEAST_OVERLAY_minOpacity_r1 = 0.5f;
    public const float BEAST_OVERLAY_minOpacity_r2 = 0.7f;
    public const float BEAST_OVERLAY_maxOpacity_r1 = 0.85f;
    public const float BEAST_OVERLAY_maxOpacity_r2 = 1;

    /// <summary>A faster beat, which the vehicle does not use: it has its own intensities and pace.</summary>
    public const float BEAST_OVERLAY_minIntensity_r1 = 0.5f;
    public const float BEAST_OVERLAY_minIntensity_r2 = 0.5f;
    public const float BEAST_OVERLAY_maxIntensity_r1 = 0.7f;
    public const float BEAST_OVERLAY_maxIntensity_r2 = 0.7f;
    public const float BEAST_OVERLAY_AscendingSpeed = 8;
    public const float BEAST_OVERLAY_DescendingSpeed = 2.2f;
}
