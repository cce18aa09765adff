using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>How far a camera sees, and which effects its picture may have, at each quality level.</summary>
public sealed class QualitySetting_Camera : QualitySetting
{
    public sealed record CameraSetting
    {
        public bool useBlur { get; init; }
        public bool useRadialBlur { get; init; }
        public bool useColorCorrection { get; init; }
        public bool useSimpleOverlay { get; init; }
        public bool useScreenOverlay { get; init; }
        public bool useBloom { get; init; }

        public bool UsesAny => useBlur || useRadialBlur || useColorCorrection || useSimpleOverlay || useScreenOverlay || useBloom;
    }

    private const float TurretFar = 100, FullFar = 300;

    /// <summary>The camera's far plane before any level was applied, which it keeps at max.</summary>
    private float? ownFar;

    /// <summary>Indexed by <see cref="eQuality"/>.</summary>
    public List<CameraSetting> cameraSettings { get; init; } =
    [
        // Even low keeps the overlay: it is the main sign of beast mode, and costs nothing outside it.
        new() { useSimpleOverlay = true },
        new() { useBlur = true, useRadialBlur = true, useColorCorrection = true, useSimpleOverlay = true, useScreenOverlay = true },
        All, All, All,
    ];

    private static CameraSetting All => new()
    {
        useBlur = true,
        useRadialBlur = true,
        useColorCorrection = true,
        useSimpleOverlay = true,
        useScreenOverlay = true,
        useBloom = true,
    };

    public override void SetQuality(eQuality quality)
    {
        var setting = cameraSettings[(int)quality];
        if (Node.Get<VQPostEffect>() is { } effect)
        {
            effect.Enabled = setting.UsesAny;
            (effect.Permit_Blur, effect.Permit_RadialBlur, effect.Permit_ColorCorrection) =
                (setting.useBlur, setting.useRadialBlur, setting.useColorCorrection);
            (effect.Permit_SimpleOverlay, effect.Permit_ScreenOverlay, effect.Permit_Bloom) =
                (setting.useSimpleOverlay, setting.useScreenOverlay, setting.useBloom);
        }
        bool isTurret = GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret;
        if (Node.Get<Camera>() is { } camera)
        {
            ownFar ??= camera.Far;
            camera.Far = isTurret ? TurretFar : quality == eQuality.max ? ownFar.Value : Quality.Levels[(int)quality].Far;
            if (Scenes.CurrentIndex == CGame.IntroScene)
            {
                Lighting.Current.FogStart *= camera.Far / FullFar;
                Lighting.Current.FogEnd *= camera.Far / FullFar;
            }
        }
        RoadObjectGenerator.Instance?.LookFar();
    }
}
