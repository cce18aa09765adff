/*
 * Pushes public fields, which animation clips can drive, into one material on every step.
 * OnFirstFrame picks the material and reads its switches once; Step then relies on both, so
 * swapping the renderer, its material or useSharedMaterial later has no effect here.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Copies animated values to a "ColorAdjust" material: tint, brightness, saturation, contrast, and the sprite sheet cells of the texture
/// and its mask.
/// </summary>
public sealed class VQXJSaturation : Component, IStep
{
    public Drawable? renderer;
    public bool useSharedMaterial;

    public Texture? mainTex, alphaTex;
    public bool useMainTexFrameAnim, useAlphaTexFrameAnim;
    public int mainTexRows = 1, mainTexColumns = 1, alphaTexRows = 1, alphaTexColumns = 1;

    /// <summary>Floats, because clips animate only floats; the fraction is dropped.</summary>
    public float mainTexCurrentFrameIndex, alphaTexCurrentFrameIndex;

    public Color mainColor = Color.White;
    public float alpha = 1, brightness = 1, saturation = 1, contrast = 1;

    private Material? mat;
    /// <summary>
    /// Snapshots of the material's switches: one turned on after the first frame stays ignored, and
    /// its value is not written.
    /// </summary>
    private bool useAlphaTex, useBrightness, useSaturation, useContrast;

    protected override void OnFirstFrame()
    {
        mat = useSharedMaterial ? renderer?.Material : renderer?.OwnMaterial;
        if (mat == null) return;
        (useAlphaTex, useBrightness) = (mat.IsOn("USE_ALPHA_TEXTURE"), mat.IsOn("BRIGHTNESS"));
        (useSaturation, useContrast) = (mat.IsOn("SATURATION"), mat.IsOn("CONTRAST"));
    }

    public void Step()
    {
        // Stays null without a renderer or before OnFirstFrame has run, and then nothing is
        // written.
        if (mat == null) return;
        // Assigned even when mainTex is null, so a texture set only on the material is not kept.
        mat.MainTexture = mainTex;
        if (useMainTexFrameAnim) mat.ShowCell(ShProperties._MainTex, (int)mainTexCurrentFrameIndex, mainTexColumns, mainTexRows);
        if (useAlphaTex)
        {
            mat.Set(ShProperties._AlphaTex, alphaTex);
            if (useAlphaTexFrameAnim) mat.ShowCell(ShProperties._AlphaTex, (int)alphaTexCurrentFrameIndex, alphaTexColumns, alphaTexRows);
        }
        mat.Set(ShProperties._MainColor, mainColor.WithAlpha(alpha));
        if (useBrightness) mat.Set(ShProperties._Brightness, brightness);
        if (useSaturation) mat.Set(ShProperties._Saturation, saturation);
        if (useContrast) mat.Set(ShProperties._Contrast, contrast);
    }
}
