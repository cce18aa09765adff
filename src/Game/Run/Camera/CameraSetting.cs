namespace Sorvik.Game;

/// <summary>Which effects the camera's picture may have at one level of quality.</summary>
public sealed record CameraSetting(
    bool useBlur = false, bool useRadialBlur = false, bool useColorCorrection = false, bool useSimpleOverlay = false,
    bool useScreenOverlay = false, bool useBloom = false);
