using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The post effects of a camera: blur, radial blur, colour grading, overlays and bloom. Gameplay writes the fields, and once a frame they
/// are copied to the camera's <see cref="PostEffects"/>. An effect shows only while its permit (from the quality level), its switch and its
/// strength are all set.
/// </summary>
public sealed partial class VQPostEffect : Component, ILateStep
{
    public enum eBloom_Type { Additive, Screen }

    private static VQPostEffect? registered;
    public static VQPostEffect? instance => registered.OrNull();

    public bool Permit_Blur = true, Enable_Blur = true;
    public float Blur_Intensity;

    /// <summary>Size of the blur target: from 0 (a third of the width) to 4 (full width).</summary>
    public int Blur_Quality = 2;

    public bool Permit_RadialBlur = true, Enable_RadialBlur = true;
    public float RadialBlur_CenterX, RadialBlur_CenterY, RadialBlur_Intensity = 1, RadialBlur_Exposure = 1;
    public Texture? RadialBlur_Mask;

    /// <summary>Size of the radial blur target: from 0 (a quarter of the width) to 3 (full width).</summary>
    public int RadialBlur_Quality = 1;
    public bool RadialBlur_Use_Complex_Shader = true;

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
    public float Bloom_Threshold = 0.25f, Bloom_Intensity = 0.75f, Bloom_BlurSize = 1;
    public int Bloom_BlurIterations = 1;
    public eBloom_Type Bloom_Type;

    /// <summary>The saved defaults, kept in a second instance that is attached to no node.</summary>
    private VQPostEffect? defaults;
    private Camera? camera;
    private readonly PostEffects post = new();
    private bool canDisplayEffect;

    /// <summary>Steps after every other component, so that it sees all changes of this frame.</summary>
    public override int Order => 10_000;

    protected override void OnCreated()
    {
        if (instance == null) registered = this;
        SaveDefaultValues();
        // Also needed when the component starts disabled: the post effects hold the base colour grade.
        Prepare();
    }

    protected override void OnEnabled() => Prepare();

    private void Prepare()
    {
        canDisplayEffect = CheckResources();
        Apply();
    }

    /// <summary>Attaches the post effects to this node's camera. Every device supports it, so this fails only without a camera.</summary>
    public bool CheckResources()
    {
        camera = Node.Get<Camera>();
        camera?.PostEffects = post;
        return camera != null;
    }

    /// <summary>Turns all effects off. The base colour grade, which every quality level has, stays.</summary>
    protected override void OnDisabled() => Apply();

    public void LateStep() => Apply();

    public void SaveDefaultValues() => CopyTo(defaults ??= new VQPostEffect());

    /// <summary>Restores the saved values. Permits, textures and <see cref="RadialBlur_Intensity_Gameplay"/> are not touched.</summary>
    public void ResetToDefault() => defaults?.CopyTo(this);

    private void CopyTo(VQPostEffect to)
    {
        (to.Enable_Blur, to.Blur_Intensity, to.Blur_Quality) = (Enable_Blur, Blur_Intensity, Blur_Quality);
        (to.Enable_RadialBlur, to.RadialBlur_CenterX, to.RadialBlur_CenterY) = (Enable_RadialBlur, RadialBlur_CenterX, RadialBlur_CenterY);
        (to.RadialBlur_Intensity, to.RadialBlur_Exposure) = (RadialBlur_Intensity, RadialBlur_Exposure);
        (to.RadialBlur_Quality, to.RadialBlur_Use_Complex_Shader) = (RadialBlur_Quality, RadialBlur_Use_Complex_Shader);
        (to.Enable_ColorCorrection, to.ColorCorrection_Contribution) = (Enable_ColorCorrection, ColorCorrection_Contribution);
        (to.ColorCorrection_Blend_Factor, to.Enable_Beast, to.Beast_Blend) = (ColorCorrection_Blend_Factor, Enable_Beast, Beast_Blend);
        (to.Enable_SimpleOverlay, to.SimpleOverlay_Intensity, to.SimpleOverlay_Opacity) =
            (Enable_SimpleOverlay, SimpleOverlay_Intensity, SimpleOverlay_Opacity);
        (to.Enable_ScreenOverlay, to.Enable_Bloom, to.Bloom_Threshold) = (Enable_ScreenOverlay, Enable_Bloom, Bloom_Threshold);
        (to.Bloom_Intensity, to.Bloom_BlurSize, to.Bloom_BlurIterations) = (Bloom_Intensity, Bloom_BlurSize, Bloom_BlurIterations);
    }

    public void SetRadialBlurIntensity(float intensity) => RadialBlur_Intensity_Gameplay = intensity;

    /// <summary>Centres the radial blur on the point where a world position appears, with the road's bend applied.</summary>
    public void SetRadialBlurCenter(Vector3 worldPos)
    {
        if (camera.OrNull() is not { } eye) return;
        var seen = eye.WorldToViewport(Bend.Apply(worldPos, eye.Node.Position.Z));
        (RadialBlur_CenterX, RadialBlur_CenterY) = (Math.Clamp(seen.X, 0, 1), Math.Clamp(seen.Y, 0, 1));
    }

    private void Apply()
    {
        // The strength at which the game blurs the picture behind its menus.
        const float FullBlur = 0.004f;
        bool on = Enabled && canDisplayEffect;
        post.Blur = on && Permit_Blur && Enable_Blur ? Math.Clamp(Blur_Intensity / FullBlur, 0, 1) : 0;
        post.SpeedBlur = on && Permit_RadialBlur && Enable_RadialBlur ? RadialBlur_Intensity * RadialBlur_Intensity_Gameplay : 0;
        (post.BlurShrink, post.SpeedBlurShrink) = (3 - 0.5f * Blur_Quality, 4 - RadialBlur_Quality);
        (post.SpeedBlurExposure, post.SpeedBlurMask, post.SmoothsStreaks) =
            (RadialBlur_Exposure, RadialBlur_Mask, RadialBlur_Use_Complex_Shader);
        post.SpeedBlurCenter = new Vector2(RadialBlur_CenterX, RadialBlur_CenterY);

        post.Table = ColorCorrection_LUT;
        post.TableShare = on && Permit_ColorCorrection && Enable_ColorCorrection ? ColorCorrection_Contribution : 0;
        post.NextTable = ColorCorrection_LUT_Blend == ColorCorrection_LUT ? null : ColorCorrection_LUT_Blend;
        post.NextTableShare = ColorCorrection_Blend_Factor;
        // A null table means no grading: blending to null fades the current table out, blending from null fades the next one in.
        if (ColorCorrection_LUT_Blend == null) post.TableShare *= 1 - ColorCorrection_Blend_Factor;
        else if (ColorCorrection_LUT == null)
            (post.Table, post.TableShare) = (ColorCorrection_LUT_Blend, post.TableShare * ColorCorrection_Blend_Factor);
        post.StateTable = Beast_LUT;
        post.StateTableShare = on && Enable_Beast ? Beast_Blend : 0;

        post.Overlay = SimpleOverlay;
        post.OverlayStrength = on && Permit_SimpleOverlay && Enable_SimpleOverlay ? SimpleOverlay_Intensity : 0;
        post.OverlayOpacity = SimpleOverlay_Opacity;
        post.Frame = on && Permit_ScreenOverlay && Enable_ScreenOverlay ? ScreenOverlay : null;

        post.Bloom = on && Permit_Bloom && Enable_Bloom ? Bloom_Intensity : 0;
        (post.BloomThreshold, post.BloomSpread, post.BloomRounds) = (Bloom_Threshold, Bloom_BlurSize, Bloom_BlurIterations);
        post.BloomScreens = Bloom_Type == eBloom_Type.Screen;
        // Low, the only level without this permit, has no time for smooth edges either.
        post.SmoothEdges = on && Permit_Blur;
    }
}
