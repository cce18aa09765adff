/*
 * Puts together the settings of the turret stages in layers of "with" copies. Common holds the
 * base, InTown changes it for 40003 to 40005, InTownFog changes that again for 40004 and 40005,
 * and GetDataForLevel adds what belongs to a single stage. The later layer wins, and a field that
 * no layer sets keeps the initial value from the record, such as 0.05 for splineMoverMaxStep. Each
 * call builds a new record, so changing one result leaves the next untouched.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial record TurretModeData
{
    /// <summary>
    /// The warm lamp lights stages 40001 and 40002; the white one reaches 40003 to 40005 through
    /// InTown. Rgb(255, 226, 182) comes to about (1, 0.89, 0.71).
    /// </summary>
    private static readonly Color lampWhite = new(1, 1, 1), lampWarm = Rgb(255, 226, 182);

    /// <summary>What all turret stages have in common.</summary>
    private static TurretModeData Common() => new()
    {
        hasTurretGun = true,
        fuel = 210,
        targetMarkerActivationDistance = 40,
        splineMoverSpeed = 4,
        splineMoverThreshold = 0.002f,
        splineMoverMaxIterations = 75,
        useSpotlight = true,
        spotlightRange = 100,
        spotlightRotation = new(13.2f, 0, 0),
        directionalLightShadowSrtength = 1,
        fogEnd = 100,
        cameraFOV = 45,
    };

    /// <summary>A new record for a turret stage, 40001 to 40005; any other number gives the defaults.</summary>
    public static TurretModeData GetDataForLevel(int levelID) => levelID switch
    {
        40001 => Common() with
        {
            spotlightAngle = 70,
            spotlightColor = lampWarm,
            spotlightIntensity = 3.5f,
            spotlightFireIntensity = 7,
            directionalLightColor = Rgb(135, 171, 255),
            directionalLightIntensity = 1.3f,
            directionalLightRotation = new(112.9f, 26.1f, 0),
            ambientLightIntensity = 0.8f,
            ambientLightColor = Rgb(108, 137, 204),
            skyboxMaterial = "FantasySky_Night1",
            fogColor = Rgb(6, 6, 16),
            fogStart = 20,
            gradingMainLUT = "LUTs/Turret_Night_01",
            gradingExplosionLUT = "LUTs/ExplosionPostEffect_Night",
            bloomThreshold = 0.2f,
            bloomIntensity = 0.7f,
        },
        40002 => Common() with
        {
            spotlightAngle = 80,
            spotlightColor = lampWarm,
            spotlightIntensity = 3,
            spotlightFireIntensity = 6,
            spotlightRotation = new(8, 0, 0),
            directionalLightColor = Rgb(135, 171, 255),
            directionalLightIntensity = 1.3f,
            directionalLightRotation = new(112.9f, 26.1f, 0),
            ambientLightIntensity = 0.25f,
            ambientLightColor = Rgb(34, 43, 64),
            skyboxMaterial = "skybox_dark_blue",
            useSkybox = false,
            fogColor = Rgb(7, 9, 15),
            fogStart = 40,
            gradingMainLUT = "LUTs/Turret_Tunnel_Dark_01",
            gradingExplosionLUT = "LUTs/Turret_Tunnel_Dark_01_Explosion",
            bloomThreshold = 0.2f,
            bloomIntensity = 1,
        },
        40003 => InTown() with
        {
            spotlightAngle = 70,
            spotlightIntensity = 3.5f,
            spotlightFireIntensity = 7,
            ambientLightIntensity = 0.5f,
            ambientLightColor = Rgb(61, 80, 128),
            skyboxMaterial = "skybox_black",
            fogColor = Rgb(0, 0, 0),
            fogStart = 0,
            horizon = new(TurretHorizon.TownAtNight, Rgb(52, 68, 104)),
            gradingMainLUT = "LUTs/Turret_City_Twilight_01",
            gradingExplosionLUT = "LUTs/ExplosionPostEffect_Night",
            bloomThreshold = 0.28f,
            bloomIntensity = 1,
        },
        40004 => InTownFog() with
        {
            spotlightFireIntensity = 6,
            ambientLightIntensity = 1,
            skyboxMaterial = "skybox_grey",
            fogStart = -60,
            horizon = new(TurretHorizon.Mist, Rgb(118, 127, 142), TowardSun: Rgb(212, 178, 136)),
        },
        40005 => InTownFog() with
        {
            spotlightFireIntensity = 7,
            ambientLightIntensity = 0.4f,
            skyboxMaterial = "skybox_green",
            fogStart = -100,
            horizon = new(TurretHorizon.Mist, Rgb(106, 130, 112), TowardSun: Rgb(172, 182, 134)),
        },
        _ => new(),
    };

    /// <summary>
    /// A change here reaches three stages: 40003 directly, 40004 and 40005 by way of InTownFog. The
    /// spotlight's rotation of 13.2 degrees and its range of 100 still come from Common. With
    /// useSkybox off, the background depends on the fog's colour, so a stage built on this needs a
    /// fogColor that suits it. InTownFog sets one for its two stages, while 40003 brings its own
    /// black.
    /// </summary>
    private static TurretModeData InTown() => Common() with
    {
        spotlightColor = lampWhite,
        useSkybox = false,
        directionalLightColor = Rgb(122, 161, 255),
        directionalLightIntensity = 3,
        directionalLightRotation = new(31.14f, -18.8f, 0),
    };

    /// <summary>
    /// Leaves out what differs between the two foggy stages: spotlightFireIntensity,
    /// ambientLightIntensity, skyboxMaterial, fogStart and horizon. A new stage built on this must
    /// set them itself, or the numbers stay 0 and the horizon null. The fogEnd of 100 comes from
    /// Common, so the fog of 40004, from -60, spans 160 units and that of 40005, from -100, spans
    /// 200.
    /// </summary>
    private static TurretModeData InTownFog() => InTown() with
    {
        spotlightAngle = 55,
        spotlightIntensity = 3,
        ambientLightColor = Rgb(52, 63, 69),
        fogColor = Rgb(129, 129, 129),
        gradingMainLUT = "LUTs/Basic",
        gradingExplosionLUT = "LUTs/Turret_City_Fog_Explosion",
        bloomThreshold = 0.35f,
        bloomIntensity = 0.8f,
    };

    /// <summary>
    /// Turns channels of 0 to 255 into fractions of 0 to 1, so 129 gives about 0.506. The f in 255f
    /// matters: whole-number division would turn each value below 255 into 0. Nothing is clamped,
    /// so a channel above 255 gives more than 1.
    /// </summary>
    private static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
