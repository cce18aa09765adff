/*
 * Runs a pooled barrel from activation to blast. Init makes one-time changes and Activate prepares
 * each use, both with special settings for turret mode. Collisions reach OnHit and shots reach
 * OnHitByBullet; either may end in Explode, which affects the vehicle and the objects around, then
 * deactivates the barrel. Both hit methods and Explode do nothing while isActive is false.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Explodes when the vehicle, a crusher, a flying car or a bullet hits it. Other explosions leave it alone: blasts don't chain.
/// </summary>
public sealed class RoadObject_Barrel : RoadObject
{
    private const float TurretBlast = 10;
    private static readonly Vector3 glowPlace = new(0, 1.98f, 0), glowEuler = new(-90, 0, 0), blastPlace = new(0, 2, 0);

    public float explosionForce = 80, explosionRadius = 150;

    public Randomizer? randomizer;
    public LmUpdater? lmUpdater;

    /// <summary>A glow that makes the barrel visible in the dark.</summary>
    private Node? nightLights;

    private static bool IsTurret => GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret;

    public override void Init()
    {
        base.Init();
        if (!IsTurret) return;
        // Base Init comes first, since this halves the health it finds; startHealth gets the same
        // value, so 100 would become 50 in both.
        startHealth = health /= 2;
        Templates.Create("Barrel_HighLight", Node);
    }

    public override void Activate()
    {
        base.Activate();
        randomizer.OrNull()?.Init();
        lmUpdater?.SetLM(true);
        if (IsDark) EnableNightLights();
        else DisableNightLights();
        if (!IsTurret) return;
        // Overwrites both fields on each activation, so in turret mode values set on them
        // beforehand have no effect.
        explosionForce = explosionRadius = TurretBlast;
        // Barrels are heard only here, where they are few and far.
        audio = Node.GetBelow<AudioSource>();
    }

    public void EnableNightLights()
    {
        // Created on the first activation in the dark, then kept and only switched on and off as
        // the barrel is reused.
        nightLights ??= Templates.Create("BarrelNightLights", Node, static glow =>
            (glow.LocalPosition, glow.LocalEuler) = (glowPlace, glowEuler));
        nightLights?.SetActive(true);
    }

    public void DisableNightLights() => nightLights?.SetActive(false);

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive) return;
        switch (oType)
        {
            // These kinds of contact leave the barrel intact; kinds not listed in the switch fall
            // through to Explode.
            case eCollisionObject.defaultObject or eCollisionObject.striker or eCollisionObject.standingObject:
            case eCollisionObject.explosion_force or eCollisionObject.zombie or eCollisionObject.zombieNormal:
                return;
            case eCollisionObject.vehicle:
                GameLogic.Instance?.vehicle?.OnCollideRoadObject(type);
                break;
        }
        Explode(byBullet: false);
    }

    public override void OnHitByBullet(float damage)
    {
        if (!isActive) return;
        DoDamage(damage);
        // A shot that leaves isHit false only costs health. Mission and achievement progress below
        // is for barrels destroyed by bullets, not rammed ones.
        if (!isHit) return;
        Explode(byBullet: true);
        Report(Mission.eType.ShootXExplosives);
        AddAchievement(eAchievement.ShootBarrels_Level1);
    }

    public void Explode(bool byBullet)
    {
        // OnCollideRoadObject may have ended the run and despawned this object.
        if (!isActive) return;
        var place = Node.Position;
        if (useZombieMarker > 0) Report(Mission.eType.DestroySomeMarkedBarrels);
        Blast(place, explosionRadius, explosionForce);
        // With the default 80 and 150, a zombie 75 away gets 80 * (1 - 0.25) = 60, other objects
        // 80 * (1 - 0.5) = 40.
        RoadObjectGenerator.Instance?.ExplodeObjectsInRadius(place, explosionRadius, explosionForce, isConstant: false, asShoot: false);
        ParticleManager.Instance?.MakeParticle(eParticle.BarrelExplosion, place + blastPlace, Quaternion.Identity);
        Deactivate();
    }

    /// <summary>The camera shake, vehicle reaction and sound that barrels and mines share.</summary>
    internal static void Blast(Vector3 place, float radius, float force)
    {
        GameLogic.Instance?.vehicle?.bestMoments?.AddEvent();
        CameraLogic.Instance?.OnExplosion(place);
        GameLogic.Instance?.vehicle?.vehiclePhysics.OnExplosion(place, radius, force);
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Explosion_Barrel_01, place, 2, 1);
    }

    /// <summary>
    /// The barrel is still active during its own blast, so ExplodeObjectsInRadius calls this on it
    /// too; the empty body keeps that from recursing.
    /// </summary>
    public override void OnExploded(Vector3 dir, float force, bool asShoot) { }

    public override void Deactivate()
    {
        DisableNightLights();
        base.Deactivate();
    }
}
