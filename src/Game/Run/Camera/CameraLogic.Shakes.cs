using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// What the player feels of hits, landings and blasts.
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

    /// <summary>One for each kind, in their order; the scene sets their values.</summary>
    public List<ShakeParameters> shakeInstances = [];

    /// <summary>How strong the last blast was that shook the view: weaker ones are lost in it until it has died away.</summary>
    private float explosionForce = 0.003f;

    private void UpdateShakes()
    {
        explosionForce = MathF.Max(explosionForce - Clock.Delta, 0);
        if (type is not (eType.fix or eType.fix_followlook)) return;
        float distance = Vector3.Distance(tPos, fixedPos);
        if (distance < NearPass) Shake(eShakeType.CarPass, (1 - distance / NearPass) * 1.5f, loop: false);
    }

    /// <param name="intensity">From 0 to 1; more is no stronger.</param>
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
        // A rig that is switched off never lets the last blast die away.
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

    /// <summary>A knock, far weaker than an obstacle's and without its stain: it must not be taken for damage.</summary>
    public void OnZombieHit(float speed) => Shake(eShakeType.TargetHit, speed / 400, loop: false);

    public void OnTurretRifleFire(float strength) => Shake(eShakeType.TurretRifleFire, strength, loop: false);

    public void OnCrusherLanded() => Shake(eShakeType.CrusherLanded, 1, loop: false);
}
