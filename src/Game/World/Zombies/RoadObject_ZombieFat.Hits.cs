/*
 * Turns contacts, bullets, the saw and blasts into the crusher's fall or destruction, and into
 * kill and mission reports. OnHit sorts contacts by what touched the crusher and hands the vehicle
 * and the saw to their own methods. OnHitByBullet applies damage first and goes through OnHit only
 * once isHit is set, while OnExploded bypasses OnHit. These paths share DiesNow, so a kill counts
 * once per activation even when several hits follow each other. Explode ends in Deactivate, so
 * whatever needs the active crusher must run before it.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameDatas;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game;

// The crusher's hits: it hurts the vehicle only until it has landed.
public sealed partial class RoadObject_ZombieFat
{
    private const float SawingSpeed = 20;

    /// <summary>The vehicle's speed from which a hit draws blood.</summary>
    private const float BloodySpeed = 45;

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        // Land turns the crusher into a ragdoll, so from then on this check drops contacts,
        // including the vehicle's.
        if (!isActive || ragdollMode || die_animation) return;
        var victim = new Victim(this);
        switch (oType)
        {
            case eCollisionObject.vehicle:
                MarkHit(withVehicle: true);
                OnHitByVehicle(victim);
                break;
            case eCollisionObject.explosion_force:
                MarkHit(withVehicle: false);
                if (DiesNow())
                {
                    victim.ReportKill();
                    Victim.ReportStyle();
                }
                if (health <= 0) ReportNotAvoided();
                break;
            case eCollisionObject.bullet:
                RagdollMode(true, Whole);
                Push(new Vector3(Rng.Game.Range(-0.2f, 0.25f), Rng.Game.Range(0.5f, 0.75f), Rng.Game.Range(2f, 3f)) * 10_000);
                if (health <= 0) ReportNotAvoided();
                break;
            case eCollisionObject.striker:
                // MarkHit is not called here: while isHit is false, UpdateObject can still start
                // the leap and Jump_Co drags the ragdoll along its arc.
                RagdollMode(true, Torn);
                Push(new Vector3(Rng.Game.Range(0.3f, 0.7f), Rng.Game.Range(0f, 0.2f), Rng.Game.Range(0.2f, 0.5f))
                    * (PelvisMass * 7500 * Clock.FixedStep));
                break;
            case eCollisionObject.part_slicer:
                MarkHit(withVehicle: false);
                OnSaw(victim);
                break;
        }
    }

    private static void ReportNotAvoided() => Victim.Count(Mission.eType.AvoidAllFatZombies, -1);

    private void OnHitByVehicle(Victim victim)
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle) return;
        Sound(fx_Game_Hit_Zombie_01, 8);
        if (vehicle.vehiclePhysics.currentSpeed > BloodySpeed) PlaySmallVehicleCollisionEffect();
        if (User.IsGoreModeEnabled) Explode(victim);
        else
        {
            RagdollMode(true, Whole);
            SweepAway(vehicle);
        }
        // With gore on, Explode has already deactivated the crusher, but isDead is reset in
        // Activate, so a first kill is still recognised here.
        bool wasAlive = DiesNow();
        vehicle.OnCollideRoadObject(type, wasAlive);
        if (wasAlive) victim.ReportMark();
        ReportNotAvoided();
    }

    public void PlaySmallVehicleCollisionEffect() => Show(eParticle.ZombiHitSmall);

    private void OnSaw(Victim victim)
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle) return;
        bool isFast = vehicle.vehiclePhysics.currentSpeed > SawingSpeed;
        if (vehicle.anim_slicer is { } saw && saw.AttachZombie(this))
        {
            // A leap in progress would pull the crusher out of the saw.
            StopLeap();
            // Jump_Co takes the mark back only at its end, which a stopped leap does not reach;
            // without this the mark would stay on the road.
            TakeBackMark();
            if (isFast)
            {
                ReportSawn();
                BeSawn("zombieslicing", static victim => victim.ReportContactKill(), victim);
                return;
            }
            // Too slow to cut, at a speed of 20 or less: the crusher leaves the saw and falls
            // whole below.
            ReturnToRoad();
        }
        RagdollMode(true, isFast ? CutInTwo : Whole);
        if (isFast)
        {
            Sound(fx_Game_Slice_Zombie_01, 4);
            FlyFromSaw(vehicle, share: 1);
            if (DiesNow()) victim.ReportContactKill();
        }
        ParticleManager.Instance?.MakeParticle(
            victim.Place.X > vehicle.Node.Position.X ? eParticle.ZombieSlice_right : eParticle.ZombieSlice_left,
            victim.Place, Quaternion.Identity);
    }

    public override void OnHitByBullet(float damage)
    {
        if (!isActive || health <= 0) return;
        var victim = new Victim(this);
        DoDamage(damage);
        if (health > 0) Show(eParticle.ZombiHitSmall);
        else if (ParticleManager.Instance?.CreateParticle(eParticle.Zombie_Shot, victim.Place - V3.forward * 5, Quaternion.Identity)
            is { } shot)
            shot.Node.LocalScale = new Vector3(2.5f);
        if (!isHit) return;
        // Has no effect on a crusher that is already a ragdoll, for example after landing, but the
        // kill is still counted below.
        OnHit(eCollisionObject.bullet, victim.Place);
        if (!DiesNow()) return;
        Report(Mission.eType.ShootXFatZombies);
        victim.ReportKill();
        Victim.ReportShot();
        victim.FillBeastBarByShot(GL_ADDBEASTMODE_SHOT_ZOMBI_NORMAL);
        if (User.IsGoreModeEnabled) Explode(victim);
    }

    public override void OnExploded(Vector3 dir, float force, bool asShoot)
    {
        if (!isActive) return;
        var victim = new Victim(this);
        isHit = true;
        RagdollMode(true, Torn);
        if (isExploded) return;
        // DieOfBlast sets isExploded and returns true only for a first kill; a crusher that was
        // dead already still bursts below, without a new report.
        if (DieOfBlast(victim, dir, force, asShoot) && asShoot) Report(Mission.eType.ShootXFatZombies);
        Explode(victim);
    }

    private void Explode(Victim victim)
    {
        ParticleManager.Instance?.MakeParticle(eParticle.CrusherExplode, victim.Place, Quaternion.Identity);
        // Must precede Deactivate, which ends the ragdoll pose the limbs are taken from. With gore
        // off, as after a blast, Tear adds no limbs and the crusher just disappears in the effect.
        ScatterLimbs();
        Deactivate();
    }
}
