using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Light, sky, fog and picture of a turret stage, and how its vehicle follows the track. Applied when a run starts.</summary>
public sealed partial record TurretModeData
{
    private bool hasTurretGun;

    /// <summary>The turret gun as it is upgraded now. Not kept here, because the stages are listed before the profile is read.</summary>
    public WeaponSaveData? weaponSaveData => hasTurretGun ? User.GetWeaponSaveData(ePartType.weapon_rifle_turret) : null;

    /// <summary>The starting fuel, which is also the maximum.</summary>
    public float fuel;
    public float targetMarkerActivationDistance;

    public float splineMoverSpeed = 3;
    public float splineMoverMaxStep = 0.05f;
    public float splineMoverThreshold = 0.001f;
    public float splineMoverMaxIterations = 500;

    public bool useSpotlight;
    public float spotlightRange;
    public float spotlightAngle;
    public Color spotlightColor;
    public float spotlightIntensity;
    public float spotlightFireIntensity;
    public Vector3 spotlightRotation;

    /// <summary>The scene's own light stays on.</summary>
    public bool useDirectionalLight;
    public Color directionalLightColor;
    public float directionalLightIntensity;
    public Vector3 directionalLightRotation;
    public bool useDirectionalLightShadow;
    public float directionalLightShadowSrtength;

    public float ambientLightIntensity;
    public Color ambientLightColor;

    /// <summary>Without a sky the fog's colour fills the background.</summary>
    public bool useSkybox = true;
    public string skyboxMaterial = "";
    public Color fogColor;
    public float fogStart;
    public float fogEnd;

    /// <summary>Without it the road ends in the plain colour of the fog.</summary>
    public TurretHorizon? horizon;

    /// <summary>Colour tables of the run, and of the moment after an explosion.</summary>
    public string gradingMainLUT = "";
    public string gradingExplosionLUT = "";
    public float bloomThreshold;
    public float bloomIntensity;
    public float cameraFOV;
}
