using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Overlays and colour tables that come and go over time.</summary>
public sealed partial class VQPostEffect
{
    /// <summary>The direction of the newest fade; an older one that goes the other way ends.</summary>
    private bool isShow;

    private KeptRoutine TableBlend => field ??= new(ChangeLUTTextureCo());
    private (Texture? Table, float Contribution, float Seconds) blendTo;

    /// <summary>A colour table by its name ("LUTs/Basic"); none without a window, where nobody sees it.</summary>
    public static Texture? LoadLUT(string path) => Window.Current == null ? null : Texture.Find(path);

    /// <summary>Shows or hides a picture over the whole screen, at once or at a speed a second.</summary>
    public void ShowOverlay(bool show, bool fade, float speed, float opacity, Texture? overlayTex)
    {
        if (!Enabled) return;
        SimpleOverlay_Opacity = opacity;
        SimpleOverlay = overlayTex ?? SimpleOverlay;
        if (fade) Run(DoOverlayFade(show, speed));
        else (Enable_SimpleOverlay, SimpleOverlay_Intensity) = (show, show ? 1 : 0);
    }

    private IEnumerator<Wait> DoOverlayFade(bool show, float speed)
    {
        isShow = show;
        Enable_SimpleOverlay = true;
        while (isShow == show && (show ? SimpleOverlay_Intensity < 1 : SimpleOverlay_Intensity > 0))
        {
            Enable_SimpleOverlay = true;
            SimpleOverlay_Intensity = Math.Clamp(SimpleOverlay_Intensity + Clock.Delta * (show ? speed : -speed), 0, 1);
            yield return Wait.Frame;
        }
        // A hiding one that a newer show has overtaken leaves the switch to that.
        if (!show && !isShow) Enable_SimpleOverlay = false;
    }

    /// <summary>
    /// Another colour table, at once or over some seconds. Either ends a blend that still runs: it would put its own table back.
    /// </summary>
    public void ChangeLUTTexture(Texture? newTex, float newContribution, float duration)
    {
        if (!Enabled) return;
        TableBlend.Stop();
        blendTo = (newTex, newContribution, duration);
        ColorCorrection_Blend_Factor = 0;
        if (duration > 0) TableBlend.Start(this);
        else (ColorCorrection_LUT, ColorCorrection_Contribution) = (newTex, newContribution);
    }

    private IEnumerable<Wait> ChangeLUTTextureCo()
    {
        var (newTex, newContribution, duration) = blendTo;
        float from = ColorCorrection_Contribution;
        ColorCorrection_LUT_Blend = newTex;
        for (float t = 0; t < duration; t += Clock.Delta)
        {
            ColorCorrection_Contribution = float.Lerp(from, newContribution, t / duration);
            ColorCorrection_Blend_Factor = t / duration;
            yield return Wait.Frame;
        }
        (ColorCorrection_LUT, ColorCorrection_Contribution, ColorCorrection_Blend_Factor) = (newTex, newContribution, 0);
    }
}
