/*
 * Turns each contact of a zombie into a reaction and, where one is due, a kill report. OnHit
 * filters the contacts, creates the victim, marks the hit and picks the reaction by the type of
 * the other object: feeding, falling as a ragdoll, bursting, being sawn or being knocked back.
 * Ragdolls must be switched on before they are pushed, and reports go through the victim, which is
 * created before the body is thrown or deactivated. Vehicle, bullet and saw contacts have
 * reporting paths of their own.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameDatas;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game;

// How a zombie reacts to contacts, and what it reports to the run.
public partial class RoadObject_ZombieNormal
{
    /// <summary>Above this speed of the vehicle few zombies fall and the others burst: many ragdolls at once would cost too much.</summary>
    private const float BurstingSpeed = 35;
    private const float FallChance = 0.7f, FallGap = 1;

    /// <summary>Below this speed the saw does not cut; the vehicle only pushes.</summary>
    protected const float SawingSpeed = 20;

    /// <summary>The impulse from a striker or crusher that runs into the zombie.</summary>
    private const float BlowOfGiant = 19000;

    /// <summary>
    /// Cases that return need no report here or get it elsewhere; cases that break go on to the
    /// kill test at the end.
    /// </summary>
    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive || ragdollMode || die_animation || hangingState > Free) return;
        // A feeding zombie ignores everything but bullets, so its lasting contact with the vehicle
        // cannot knock it away from the feast.
        if (hyperAttacked && oType != eCollisionObject.bullet) return;
        var victim = new Victim(this);
        MarkHit(oType == eCollisionObject.vehicle);
        switch (oType)
        {
            case eCollisionObject.vehicle:
                OnHitByVehicle(victim);
                return;
            case eCollisionObject.striker or eCollisionObject.fatzombie:
                if (!IsGrabber) BeThrownAside();
                return;
            case eCollisionObject.standingObject:
                // UpdateObject stops early while isHit is set, so a mere bump clears it and the
                // zombie stays in play.
                isHit = false;
                BumpIntoSomething();
                return;
            case eCollisionObject.bullet:
                // OnHitByBullet and OnCriticalHit report the kill themselves after this call.
                OnShot(victim);
                return;
            case eCollisionObject.moving_car:
                if (!IsGrabber) Burst();
                break;
            case eCollisionObject.part_slicer:
                if (!IsGrabber && OnSaw(victim)) return;
                break;
            default:
                BeKnockedBack();
                break;
        }
        bool kills = oType is eCollisionObject.defaultObject or eCollisionObject.explosion_force or eCollisionObject.moving_car
            or eCollisionObject.part_slicer;
        // DiesNow is asked only for contacts that kill. A grabber hit by a moving car or the saw
        // skips the reaction above but is still reported here.
        if (kills && DiesNow()) victim.ReportContactKill();
    }

    // ---- the vehicle ----

    private void OnHitByVehicle(Victim victim)
    {
        if (GameLogic.Instance is not { vehicle: { } vehicle } run) return;
        var driven = vehicle.vehiclePhysics;
        // Out of fuel and at a standstill, the vehicle does no harm: the zombie drops its attack
        // and feeds.
        if (run.State == GameLogic.eState.endedFuel && driven.currentSpeed == 0 && !IsGrabber)
        {
            (attackState, willAttack, speed) = (Waiting, false, 0);
            Feed();
            return;
        }
        if (IsTurret)
        {
            Sound(fx_Game_Hit_Zombie_01, 8);
            RagdollMode(true, Whole);
            if (DiesNow()) run.AddKill(1);
            return;
        }
        // A slow vehicle or a grabber always gives a fall. At speed 50 another zombie falls with a
        // chance of 0.7, and only if the last ragdoll is more than FallGap ago; otherwise it
        // bursts.
        bool falls = driven.currentSpeed < BurstingSpeed || IsGrabber
            || Rng.Game.Value < FallChance && Now - lastRagdollTime > FallGap;
        if (falls)
        {
            Sound(fx_Game_Hit_Zombie_01, 8);
            PlaySmallVehicleCollisionEffect();
            RagdollMode(true, Whole);
            SweepAway(vehicle);
        }
        else
        {
            vehicle.vehicleModel.OnZombieSplash();
            Sound(fx_Game_Hit_Splash_Zombie_01, 5);
            PlayBigVehicleCollisionEffect();
            ScatterLimbs();
            if (!run.IsPlayingIntro && CameraLogic.Instance?.mainCamera is { } camera
                && Vector3.Distance(camera.Node.Position, victim.Place) < 45) CameraBlood.instance?.PlayBloodShot();
            Deactivate();
        }
        CameraLogic.Instance?.OnZombieHit(driven.currentSpeed);
        // Asked once and kept, because the reports and the vehicle need the same answer; the
        // vehicle is told even when it is false.
        bool wasAlive = DiesNow();
        if (wasAlive)
        {
            victim.ReportSide();
            victim.ReportMark();
        }
        vehicle.OnCollideRoadObject(type, wasAlive);
    }

    /// <summary>
    /// Reports nothing itself: OnHit does so afterwards through the victim.
    /// </summary>
    private void Burst()
    {
        Sound(fx_Game_Hit_Splash_Zombie_01, 5);
        PlayBigVehicleCollisionEffect();
        ScatterLimbs();
        Deactivate();
    }

    public void PlaySmallVehicleCollisionEffect() => Cry(eParticle.ZombiHitSmall);

    public void PlayBigVehicleCollisionEffect() => Cry(eParticle.ZombieHit);

    private void Cry(eParticle blood)
    {
        if (Rng.Effects.Value < 0.3f) Sound(fx_zombieshouts_01, 10);
        Show(blood);
    }

    // ---- the saw ----

    /// <summary>Returns true when no kill is to be reported now: the saw holds the zombie, or the vehicle is finished.</summary>
    private bool OnSaw(Victim victim)
    {
        if (GameLogic.Instance?.vehicle is not { vehiclePhysics: { isOutOfFuel: false, isOutOfArmor: false } driven } vehicle) return true;
        bool isFast = driven.currentSpeed > SawingSpeed, gore = User.IsGoreModeEnabled;
        if (gore && vehicle.anim_slicer is { } saw && saw.AttachZombie(this))
        {
            if (isFast)
            {
                // The kill report is handed over as a callback, so OnHit must not report it too.
                BeSawn("zombieslicing2", static victim => victim.ReportContactKill(), victim);
                return true;
            }
            // The saw took the zombie but turns too slowly to cut, so the attachment is undone
            // before the body falls.
            ReturnToRoad();
        }
        // At exactly 20 the body stays whole, since isFast needs more than SawingSpeed.
        RagdollMode(true, isFast && gore ? CutInTwo : Whole);
        if (isFast) Sound(fx_Game_Slice_Zombie_01, 4);
        FlyFromSaw(vehicle, share: 1);
        ParticleManager.Instance?.MakeParticle(
            victim.Place.X > vehicle.Node.Position.X ? eParticle.ZombieSlice_right : eParticle.ZombieSlice_left,
            victim.Place, Quaternion.Identity);
        return false;
    }

    protected override void BeCut()
    {
        base.BeCut();
        new Victim(this).FillBeastBar(GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL);
    }

    // ---- other zombies, and what stands about ----

    private void BeThrownAside()
    {
        RagdollMode(true, Torn);
        // The throw goes 5700 to 13300 towards positive X, up to 3800 upwards and 3800 to 9500
        // forwards.
        Push(new Vector3(Rng.Game.Range(0.3f, 0.7f), Rng.Game.Range(0f, 0.2f), Rng.Game.Range(0.2f, 0.5f)) * BlowOfGiant);
    }

    private void BumpIntoSomething()
    {
        speed = 0;
        if (IsGrabber)
        {
            if (!IsHeld) actor.Play("zombie_idle");
            return;
        }
        KnockBack();
        // The feast is queued so that the knockback clip plays out first.
        if (GameLogic.Instance is { State: GameLogic.eState.endedFuel, vehicle.vehiclePhysics.currentSpeed: 0 } && !hyperAttacked)
            Feed(queued: true);
        else actor.Queue("idle_1", 0.3f);
    }

    private void BeKnockedBack()
    {
        if (IsGrabber)
        {
            if (!IsHeld) actor.Play("zombie_idle");
            return;
        }
        KnockBack();
        actor.Queue("idle_1", 0.3f);
        speed = 0;
    }

    /// <summary>
    /// Clears willAttack too, or UpdateObject would start a new roar as soon as the vehicle is
    /// within attackRadius.
    /// </summary>
    private void KnockBack()
    {
        (attackState, willAttack) = (Waiting, false);
        actor.CrossFade("knockback", 0.1f);
    }

    /// <summary>True while a grabber jumps at or holds on to the vehicle.</summary>
    protected virtual bool IsHeld => false;

    /// <summary>Called by the saw: throws the body when the sawing clip ends. Deactivation cancels the throw.</summary>
    internal void ThrowWhenSawn() => throwing.Start(this);

    private IEnumerable<Wait> ThrowAway()
    {
        yield return Wait.Seconds(actor.LengthOf("zombieslicing2") + 0.01f);
        // Multiplying by the fixed step turns a force into the impulse of one physics step, scaled
        // by the number of bodies: 10 bodies at a step of 0.02 give 3000 up and 9000 forwards.
        Push(new Vector3(0, 15_000, 45_000) * (rd_bodies.Count * Clock.FixedStep));
    }
}
