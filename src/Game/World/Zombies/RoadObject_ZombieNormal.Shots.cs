using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameDatas;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game;

// The zombie's reactions to bullets and blasts.
public partial class RoadObject_ZombieNormal
{
    /// <summary>The weakest blast that kills; a weaker one only shakes the zombie. On turret stages every blast kills.</summary>
    private const float WeakestBlast = 35;

    /// <summary>Damage that always kills.</summary>
    private const float Fatal = 100_000_000;

    private static readonly string[] staggers = ["hit_1", "hit_2"], unshaken = ["hit_1", "hit_2", "crawl", "biting"];

    /// <summary>The time of the last stagger from a bullet.</summary>
    private double wasHit = double.NegativeInfinity;

    /// <summary>The time at which the zombie walks on after staggering.</summary>
    private double resumesAt = double.PositiveInfinity;

    public override void OnHitByBullet(float damage)
    {
        if (!isActive || hangingState > Free || health <= 0) return;
        var victim = new Victim(this);
        DoDamage(damage);
        if (IsTurret) ShowDamage(damage);
        if (health <= 0)
        {
            if (!IsTurret) ShowShot(victim.Place);
        }
        else
        {
            if (!IsTurret) Show(eParticle.ZombiHitSmall);
            Stagger(damage);
        }
        if (!isHit) return;
        OnHit(eCollisionObject.bullet, victim.Place);
        ReportShot(victim, canBeHeadshot: !IsTurret);
    }

    private void ShowDamage(float damage) =>
        FloatingDamageIndicatorPool.instance?.Show(damage, Node.Position + new Vector3(Rng.Effects.Range(-1f, 1f), 3, 0));

    private static void ShowShot(Vector3 place)
    {
        var aside = Rng.Game.OnSphere() * MathF.Cbrt(Rng.Game.Value);
        ParticleManager.Instance?.MakeParticle(eParticle.Zombie_Shot, place + aside with { Z = 0 }, Quaternion.Identity);
    }

    /// <summary>Plays a hit animation, at most once a second.</summary>
    private void Stagger(float damage)
    {
        if (IsGrabber || ragdollMode || Clock.Time - wasHit <= 1 || IsPlayingAny(unshaken)) return;
        wasHit = Clock.Time;
        string clip = Rng.Game.Pick(staggers);
        actor.CrossFade(clip, 0.03f);
        if (damage > 0) resumesAt = Clock.Time + actor.LengthOf(clip) - 0.3f;
    }

    protected bool IsPlayingAny(string[] clips)
    {
        foreach (string clip in clips)
            if (actor.IsPlaying(clip)) return true;
        return false;
    }

    /// <summary>After a hit the zombie shuffles on, whatever it did before.</summary>
    private void Resume()
    {
        resumesAt = double.PositiveInfinity;
        if (ragdollMode || hangingState > Free) return;
        if (hyperAttacked) actor.CrossFade(Rng.Game.Pick(feasts), 0.3f);
        else WalkOn(fade: 0.3f);
        walkVel = walkDir * speed;
    }

    private void OnShot(Victim victim)
    {
        if (!isDead) victim.ReportSide();
        if (!IsTurret)
        {
            PlayBigVehicleCollisionEffect();
            ScatterLimbs();
            Deactivate();
            return;
        }
        RagdollMode(true, Whole);
        if (Rng.Game.Value < 0.75f) Push(AwayFromVehicle * Rng.Game.Range(15000f, 30000f));
    }

    private Vector3 AwayFromVehicle
    {
        get
        {
            var way = Node.Position - (GameLogic.Instance?.GetVehiclPosition() ?? Vector3.Zero);
            return way == Vector3.Zero ? V3.forward : Vector3.Normalize(way);
        }
    }

    private void ReportShot(Victim victim, bool canBeHeadshot)
    {
        if (!DiesNow()) return;
        if (type is eRoadObjectType.zombie_jumper or eRoadObjectType.zombie_jumper_2 or eRoadObjectType.zombie_jumper_3)
            Report(Mission.eType.ShootXJumpers);
        victim.ReportKill();
        Victim.ReportShot(canBeHeadshot);
        victim.FillBeastBarByShot(GL_ADDBEASTMODE_SHOT_ZOMBI_NORMAL);
    }

    /// <summary>Called for a headshot, which only the turret's aimed shots can score.</summary>
    public override void OnCriticalHit(float damage)
    {
        if (!isActive || health <= 0) return;
        var victim = new Victim(this);
        if (IsTurret)
        {
            DoDamage(Fatal);
            Victim.ReportHeadshot();
        }
        else DoDamage(damage);
        ParticleManager.Instance?.MakeParticle(eParticle.Zombie_HeadShot, bipHead.Position, Quaternion.Identity);
        if (health <= 0) LoseHead();
        if (!isHit) return;
        if (!isDead) victim.ReportSide();
        OnHit(eCollisionObject.bullet, victim.Place);
        ReportShot(victim, canBeHeadshot: false);
    }

    private void LoseHead()
    {
        RagdollMode(true, Whole);
        randomizer.Figure.Show(FigurePart.Head, false);
        SoundManager.Instance?.PlayRandom3D(fx_Game_HeadShot_01, bipHead.Position, 3, 1);
        if (User.IsGoreModeEnabled
            && ParticleManager.Instance?.CreateParticle(eParticle.Zombie_HeadBlood, bipHead.Position, Quaternion.Identity) is { } blood)
            (blood.Node.Parent, neckBlood) = (bipHead, blood);
        if (HeadshotIndicatorPool.instance?.Get() is not { } label) return;
        label.Node.SetParent(Node, keepWorldPose: false);
        label.Node.LocalPosition = new Vector3(0, 3, 0);
        headshotLabel = label;
    }

    private ZParticle? neckBlood;
    private HeadshotIndicator? headshotLabel;

    /// <summary>Releases the blood effect and the label, or they would show again when the zombie is reused.</summary>
    private void GiveBackHeadshot()
    {
        if (neckBlood?.Node.Parent == bipHead) neckBlood.Deactivate();
        if (headshotLabel?.Node.Parent == Node) HeadshotIndicatorPool.instance?.Put(headshotLabel);
        (neckBlood, headshotLabel) = (null, null);
    }

    public override void OnExploded(Vector3 dir, float force, bool asShoot)
    {
        if (!isActive || force < WeakestBlast && !IsTurret) return;
        // On turret stages dead zombies stay on the road, and must not count a second time.
        if (IsTurret && ragdollMode) return;
        var victim = new Victim(this);
        if (!isDead) victim.ReportSide();
        isHit = true;
        Show(IsTurret ? eParticle.Zombie_Exploded_Turret : eParticle.ZombieHit);
        RagdollMode(true, Torn);
        if (!isExploded) DieOfBlast(victim, dir, force, asShoot);
    }

    public override void RagdollMode(bool enable, int mode)
    {
        bool falls = enable && !hasRagDollMode;
        if (enable)
        {
            if (hangingState > Tried) LeaveVehicle();
            lastRagdollTime = Now;
            ReturnHealthBar();
            RemoveZombieMarker();
            DisableSoftShadow();
            eye.OrNull()?.Node.SetActive(false);
        }
        base.RagdollMode(enable, mode);
        // On turret stages the body is thrown away from the vehicle, unless an explosion throws it.
        if (falls && GameLogic.Instance?.gameMode is GMTurret && !isExploded)
            Push(AwayFromVehicle * (Rng.Game.Range(30f, 100f) * PelvisMass));
    }

    /// <summary>Gives the zombie a random yaw.</summary>
    public void ResetZombieAfterRagdoll() => Node.Euler = new Vector3(0, Rng.Game.Range(0f, 360f), 0);

    /// <summary>Coroutine that spreads an impulse over ten frames.</summary>
    public IEnumerator<Wait> IE_Explode(Vector3 force)
    {
        for (int i = 0; i < 10; i++)
        {
            yield return Wait.EndOfFrame;
            Push(force * 0.1f);
        }
    }
}
