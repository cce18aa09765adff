using Sorvik.Engine;

namespace Sorvik.Game;

// The colour tables of the run's picture.
public sealed partial class GameLogic
{
    private const string ingameMainLUT_path = "LUTs/Basic", explosionLUT_path = "LUTs/ExplosionPostEffect";

    /// <summary>Colour look-up tables for normal driving and for the moment after an explosion.</summary>
    public Texture? ingameMainLUT, explosionLUT;

    /// <summary>Loads and applies the look-up tables.</summary>
    public void LoadLUTs()
    {
        if (VQPostEffect.instance is not { } effect) return;
        if (!effect.Enabled) (ingameMainLUT, explosionLUT) = (null, null);
        else if (gameMode?.turretModeData is { } ride)
            (ingameMainLUT, explosionLUT) = (VQPostEffect.LoadLUT(ride.gradingMainLUT), VQPostEffect.LoadLUT(ride.gradingExplosionLUT));
        else if (Weather.Instance is { IsInited: true } weather) weather.SetLUT();
        else (ingameMainLUT, explosionLUT) = (VQPostEffect.LoadLUT(ingameMainLUT_path), VQPostEffect.LoadLUT(explosionLUT_path));
        effect.ChangeLUTTexture(ingameMainLUT, 1, 0);
    }
}
