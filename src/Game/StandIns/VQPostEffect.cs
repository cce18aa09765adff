/*
 * Keeps overlay and bloom settings as plain fields, which its methods leave as they are. The
 * component doesn't register itself, so instance is null until other code assigns it. LoadLUT
 * gives null for each path, a value that ChangeLUTTexture takes.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class VQPostEffect : Component
{
    public static VQPostEffect? instance;

    public bool Enable_SimpleOverlay;
    public float SimpleOverlay_Intensity, SimpleOverlay_Opacity;
    public float Bloom_Threshold, Bloom_Intensity;

    public static Texture? LoadLUT(string path) => null;
    public void ChangeLUTTexture(Texture? newTex, float newContribution, float duration) { }
    public void ShowOverlay(bool show, bool fade, float speed, float opacity, Texture? overlay) { }
    public void ResetToDefault() { }
    public void SetRadialBlurIntensity(float intensity) { }
    public void SetRadialBlurCenter(Vector3 place) { }
}
