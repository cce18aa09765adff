using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Fades of the overlay and blends between colour look-up tables.</summary>
public sealed partial class VQPostEffect
{
    /// <summary>The direction of the newest overlay fade. An older fade in the other direction sees it and stops.</summary>
    private bool isShow;

    private ReusableRoutine TableBlend => field ??= new(ChangeLUTTextureCo());
    private (Texture? Table, float Contribution, float Seconds) blendTo;

    /// <summary>
    /// Loads a colour look-up table, e.g. "LUTs/Basic", before the first rage or explosion needs it. Null when there is no window to draw
    /// to.
    /// </summary>
    public static Texture? LoadLUT(string path)
    {
        var table = Window.Current == null ? null : Texture.Find(path);
        table?.Prepare();
        return table;
    }

    /// <summary>Shows or hides a full-screen overlay, at once or by <paramref name="speed"/> of its intensity per second.</summary>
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
        // A fade-out that a newer fade-in has interrupted must leave the overlay enabled.
        if (!show && !isShow) Enable_SimpleOverlay = false;
    }

    /// <summary>
    /// Switches the colour look-up table, at once or over some seconds. A running blend is stopped first, or it would finish with its own
    /// table.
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
