using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Camera shakes for hits, landings and explosions.
public sealed partial class CameraLogic
{
    public enum eShakeType
    {
        Explosion = 0,
        TargetLand = 1,
        TargetHit = 2,

        /// <summary>The vehicle rushes past a camera that stands still.</summary>
        CarPass = 3,
        BeastModeStart = 4,
        TurretRifleFire = 5,
        BeastModeLoop = 6,
        CrusherLanded = 7,
    }

    private const float NearPass = 6;

    /// <summary>One entry for each <see cref="eShakeType"/>, in its order. Filled by the scene.</summary>
    public List<ShakeParameters> shakeInstances = [];

    /// <summary>The strength of the last explosion that shook the view. Weaker ones are ignored until it has decayed.</summary>
    private float explosionForce = 0.003f;

    private void UpdateShakes()
    {
        explosionForce = MathF.Max(explosionForce - Clock.Delta, 0);
        if (type is not (eType.fix or eType.fix_followlook)) return;
        float distance = Vector3.Distance(tPos, fixedPos);
        if (distance < NearPass) Shake(eShakeType.CarPass, (1 - distance / NearPass) * 1.5f, loop: false);
    }

    /// <param name="intensity">Clamped to 0..1.</param>
    /// <param name="loop">Goes on until <see cref="ShakeStop"/>.</param>
    public void Shake(eShakeType type, float intensity, bool loop)
    {
        if ((int)type < shakeInstances.Count) shaker?.Shake(shakeInstances[(int)type], Math.Clamp(intensity, 0, 1), loop);
    }

    /// <summary>Stops all shakes, of whatever kind, at once.</summary>
    public void ShakeStop(eShakeType type) => shaker?.StopAll();

    public void OnExplosion(Vector3 explPos)
    {
        float distance = Vector3.Distance(explPos, Eye), force = 10 / MathF.Max(distance, 3);
        // While the camera is mounted on a turret the rig is inactive, so the force never decays.
        if (force < explosionForce && !IsMounted) return;
        explosionForce = force;
        Shake(eShakeType.Explosion, 1 - distance / EffectParameters.EXPLOSION_CAM_SHAKE_maxDistance, loop: false);
    }

    public void OnStartBeastMode()
    {
        roadObjectHit_effect?.PlayEffect();
        Shake(eShakeType.BeastModeLoop, 1, loop: true);
    }

    public void OnEndBeastMode() => ShakeStop(eShakeType.BeastModeLoop);

    public void OnTargetLanded(float force) => Shake(eShakeType.TargetLand, 0.04f * force, loop: false);

    public void OnRoadObstacleHit(float hitStrength)
    {
        roadObjectHit_effect?.PlayEffect();
        Shake(eShakeType.TargetHit, hitStrength, loop: false);
    }

    /// <summary>A light shake without the red overlay, so that running over a zombie is not mistaken for damage.</summary>
    public void OnZombieHit(float speed) => Shake(eShakeType.TargetHit, speed / 400, loop: false);

    public void OnTurretRifleFire(float strength) => Shake(eShakeType.TurretRifleFire, strength, loop: false);

    public void OnCrusherLanded() => Shake(eShakeType.CrusherLanded, 1, loop: false);
}
