using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// What the run does to its finished picture: speed streaks, colour tables, overlays, glow. The game writes the fields;
/// once a frame they become the finish of this object's camera. An effect shows only while its permit (from the quality level),
/// its switch and its strength are all set.
/// </summary>
public sealed partial class VQPostEffect : Component, ILateStep
{
    public enum eBloom_Type { Additive, Screen }

    private static VQPostEffect? registered;
    public static VQPostEffect? instance => registered.OrNone();

    public bool Permit_Blur = true, Enable_Blur = true;
    public float Blur_Intensity;

    public bool Permit_RadialBlur = true, Enable_RadialBlur = true;
    public float RadialBlur_CenterX, RadialBlur_CenterY, RadialBlur_Intensity = 1;

    /// <summary>Set by the run's camera in every frame; 0 at walking pace.</summary>
    public float RadialBlur_Intensity_Gameplay = 1;

    public bool Permit_ColorCorrection = true, Enable_ColorCorrection = true;
    public Texture? ColorCorrection_LUT, ColorCorrection_LUT_Blend;
    public float ColorCorrection_Contribution, ColorCorrection_Blend_Factor;

    public bool Enable_Beast = true;
    public Texture? Beast_LUT;
    public float Beast_Blend;

    public bool Permit_SimpleOverlay = true, Enable_SimpleOverlay = true;
    public Texture? SimpleOverlay;
    public float SimpleOverlay_Intensity, SimpleOverlay_Opacity;

    public bool Permit_ScreenOverlay = true, Enable_ScreenOverlay = true;
    public Texture? ScreenOverlay;

    public bool Permit_Bloom = true, Enable_Bloom;
    public float Bloom_Threshold = 0.25f, Bloom_Intensity = 0.75f;
    public eBloom_Type Bloom_Type;

    /// <summary>What a run begins with.</summary>
    private readonly record struct Defaults(bool Blur, float BlurIntensity, bool RadialBlur, float CenterX, float CenterY, float RadialIntensity,
        bool ColorCorrection, float Contribution, float BlendFactor, bool Beast, float BeastBlend, bool SimpleOverlay, float OverlayIntensity,
        float OverlayOpacity, bool ScreenOverlay, bool Bloom, float Threshold, float BloomIntensity);

    private Defaults defaults;
    private Camera? camera;
    private readonly Finish finish = new();

    /// <summary>The last to write, after the game's own late steps.</summary>
    public override int Order => 10_000;

    protected override void OnCreated()
    {
        if (instance == null) registered = this;
        camera = Node.Get<Camera>();
        SaveDefaultValues();
        if (camera != null) camera.Finish = finish;
        Apply();
    }

    protected override void OnEnabled() => Apply();

    /// <summary>Switched off it leaves the picture as it is, but for the house colours that every level has.</summary>
    protected override void OnDisabled() => Apply();

    public void LateStep() => Apply();

    public void SaveDefaultValues() => defaults = new Defaults(Enable_Blur, Blur_Intensity, Enable_RadialBlur, RadialBlur_CenterX, RadialBlur_CenterY,
        RadialBlur_Intensity, Enable_ColorCorrection, ColorCorrection_Contribution, ColorCorrection_Blend_Factor, Enable_Beast, Beast_Blend,
        Enable_SimpleOverlay, SimpleOverlay_Intensity, SimpleOverlay_Opacity, Enable_ScreenOverlay, Enable_Bloom, Bloom_Threshold, Bloom_Intensity);

    /// <summary>Permits, pictures and the camera's speed factor stay.</summary>
    public void ResetToDefault() => (Enable_Blur, Blur_Intensity, Enable_RadialBlur, RadialBlur_CenterX, RadialBlur_CenterY,
        RadialBlur_Intensity, Enable_ColorCorrection, ColorCorrection_Contribution, ColorCorrection_Blend_Factor, Enable_Beast, Beast_Blend,
        Enable_SimpleOverlay, SimpleOverlay_Intensity, SimpleOverlay_Opacity, Enable_ScreenOverlay, Enable_Bloom, Bloom_Threshold, Bloom_Intensity) = defaults;

    public void SetRadialBlurIntensity(float intensity) => RadialBlur_Intensity_Gameplay = intensity;

    /// <summary>The streaks come from where this place is seen on the bent road.</summary>
    public void SetRadialBlurCenter(Vector3 worldPos)
    {
        if (camera.OrNone() is not { } eye) return;
        var seen = eye.WorldToViewport(Bend.Apply(worldPos, eye.Node.Position.Z));
        (RadialBlur_CenterX, RadialBlur_CenterY) = (Math.Clamp(seen.X, 0, 1), Math.Clamp(seen.Y, 0, 1));
    }

    private void Apply()
    {
        // The strength at which the game blurs the picture behind its menus.
        const float FullBlur = 0.004f;
        bool on = Enabled;
        finish.Blur = on && Permit_Blur && Enable_Blur ? Math.Clamp(Blur_Intensity / FullBlur, 0, 1) : 0;
        finish.SpeedBlur = on && Permit_RadialBlur && Enable_RadialBlur ? RadialBlur_Intensity * RadialBlur_Intensity_Gameplay : 0;
        finish.SpeedBlurCenter = new Vector2(RadialBlur_CenterX, RadialBlur_CenterY);

        finish.Table = ColorCorrection_LUT;
        finish.TableShare = on && Permit_ColorCorrection && Enable_ColorCorrection ? ColorCorrection_Contribution : 0;
        finish.NextTable = ColorCorrection_LUT_Blend == ColorCorrection_LUT ? null : ColorCorrection_LUT_Blend;
        finish.NextTableShare = ColorCorrection_Blend_Factor;
        // No table is one that changes nothing: towards it the present one just fades.
        if (ColorCorrection_LUT_Blend == null) finish.TableShare *= 1 - ColorCorrection_Blend_Factor;
        finish.StateTable = Beast_LUT;
        finish.StateTableShare = on && Enable_Beast ? Beast_Blend : 0;

        finish.Overlay = SimpleOverlay;
        finish.OverlayStrength = on && Permit_SimpleOverlay && Enable_SimpleOverlay ? SimpleOverlay_Intensity : 0;
        finish.OverlayOpacity = SimpleOverlay_Opacity;
        finish.Frame = on && Permit_ScreenOverlay && Enable_ScreenOverlay ? ScreenOverlay : null;

        finish.Bloom = on && Permit_Bloom && Enable_Bloom ? Bloom_Intensity : 0;
        finish.BloomThreshold = Bloom_Threshold;
        finish.BloomScreens = Bloom_Type == eBloom_Type.Screen;
        // Its cost is that of the glow, and it comes with the same levels.
        finish.SmoothEdges = on && Permit_Bloom;
    }
}
