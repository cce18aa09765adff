using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>
/// The gun of a turret ride. The player looks along it and aims; each shot is an instant ray, which hits less surely the farther its target
/// is. It needs no magazines from the profile and reloads by itself.
/// </summary>
public sealed partial class WeaponTurretArena : Gun
{
    public const string ShootClip = "turret_shoot";

    private const float RayLength = 1000;

    /// <summary>A shot through a zombie's head counts as critical only when a draw from 0 to 1 reaches this.</summary>
    private const float HeadshotDraw = 0.65f;
    private const float DamageSpread = 0.2f, CriticalBonus = 0.75f;
    private const int BloodPercent = 30;

    /// <summary>The reload clip ends this many seconds before the gun is ready.</summary>
    private const float ReloadLead = 0.5f;

    /// <summary>The flash of the lamp rises in a twentieth of a second and falls in another.</summary>
    private const float FlashSpeed = 20;

    /// <summary>
    /// However bright a stage wants the flash, it outshines the calm lamp by no more than this factor. The gun fires nine times a second, and
    /// lights most of the picture: more would flash harmfully.
    /// </summary>
    private const float MostFlare = 1.1f;

    /// <summary>The lamp's light on the gun itself, scaled by the square of its intensity.</summary>
    private static readonly Vector3 spill = new(0.026f, 0.02f, 0.013f);

    /// <summary>The number of manned guns. The camera returns to its rig when the last one is destroyed.</summary>
    public static int instanceCount { get; private set; }

    // ---- set on the template ----

    public SpotLight? spotlight;
    public LampBeam? beam;

    /// <summary>The lamp's intensity at the peak of a muzzle flash.</summary>
    public float spotlightFireIntensity;
    public ParticleSystem? cartridgeCase;

    /// <summary>The camera's mount, from which the shots start in the viewing direction.</summary>
    public Node camParent = null!;

    /// <summary>The layer mask of the shots.</summary>
    public int targetLayer;

    /// <summary>Every shot hits up to <see cref="maxAccurateRange"/>, and none beyond <see cref="range"/>.</summary>
    public float range = 100, maxAccurateRange = 40;
    public AnimationPlayer? weaponActor;
    public AnimationPlayer reloadSoundAnimation = null!;

    // ---- of the ride ----

    public bool isAnimatingFlashLight { get; private set; }

    /// <summary>False for a gun that is only shown, as in the garage.</summary>
    private bool isManned;

    private List<CarMesh> litMeshes = [];

    private ReusableRoutine Flashing => field ??= new(FlashLight());

    private static GUI_HUD? Hud => GameLogic.Instance?.hud;

    public override void Init()
    {
        base.Init();
        if (!isManned) instanceCount++;
        (isManned, litMeshes) = (true, model.AllBelow<CarMesh>());
        CameraLogic.Instance?.Mount(camParent);
        Hud?.SetTurretAmmo(magazineSize);
    }

    /// <summary>Shots are rays, so there are no bullets to pool.</summary>
    protected override void FillBulletPool() { }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (isManned && --instanceCount == 0) CameraLogic.Instance?.Unmount();
    }

    public override bool PullTrigger()
    {
        if (!Enabled || !base.PullTrigger()) return false;
        if (currentAmmoInMagazine > 0) muzzleFlash?.Play();
        return true;
    }

    public override void ReleaseTrigger()
    {
        base.ReleaseTrigger();
        Silence();
    }

    /// <summary>Starts a reload; rounds left in the magazine are lost.</summary>
    public override void ResetCooldown()
    {
        (cooldown, currentAmmoInMagazine) = (maxCooldown, 0);
        if (reloadSoundAnimation[reloadSoundAnimation.Default] is { } clip)
        {
            reloadSoundAnimation.Play();
            clip.Speed = clip.Length / MathF.Max(maxCooldown - ReloadLead, maxCooldown / 2);
        }
        Hud?.StartReloadingAnim();
    }

    public override void Step()
    {
        if (!isManned) return;
        UpdateRotation();
        LightModel();
        if (Hud is { } hud && currentAmmoInMagazine < 1) CountDownReload(hud);
        else if (IsShotDue) Fire();
    }

    private void CountDownReload(GUI_HUD hud)
    {
        cooldown -= Clock.Delta;
        if (cooldown <= 0)
        {
            (currentAmmoInMagazine, cooldown) = (currentMagazineSize, 0);
            hud.StopReloadingAnim();
        }
        hud.SetReloadCooldown(cooldown / maxCooldown);
        hud.SetTurretAmmo(currentAmmoInMagazine);
    }

    /// <summary>From 1 (every shot hits) down to 0.</summary>
    public float HitChance(float distance) =>
        range == maxAccurateRange ? 1 : 1 - (Math.Clamp(distance, maxAccurateRange, range) - maxAccurateRange) / (range - maxAccurateRange);

    private void Fire()
    {
        var (from, direction) = (camParent.Position, camParent.Forward);
        bool meets = PhysicsWorld.Current.Raycast(from, direction, RayLength, targetLayer, out var hit);
        SendTracer(meets ? hit.Point : from + direction * range);
        bool isGround = meets && hit.Node.Layer == GameLayers.Road;
        if (isGround) ParticleManager.Instance?.MakeParticle(eParticle.Turret_BulletGroundHit, hit.Point, Quaternion.Identity);
        if (meets && !isGround && hit.Node.GetAbove<RoadObject>() is { } target) FireAt(target, hit);
        else Shoot(null, default, isCriticalHit: false);
    }

    private void FireAt(RoadObject target, in RayHit hit)
    {
        bool hits = Rng.Game.Value < HitChance(Vector3.Distance(target.Node.Position, Node.Position));
        bool isInZone = target.IsCriticalHit(camParent.Position, camParent.Forward);
        switch (target.type)
        {
            case zombie_normal when hits:
                Shoot(target, hit.Point, Rng.Game.Value >= HeadshotDraw && isInZone);
                break;
            case > zombie_normal and < MAX_ZOMBIE when hits:
                Shoot(target, hit.Point, isCriticalHit: false);
                break;
            case > MIN_EXPLOSIVE and < MAX_EXPLOSIVE when hits:
                Shoot(target, hit.Point, isInZone);
                ParticleManager.Instance?.MakeParticle(eParticle.BarrelHit_Turret, hit.Point, Angles.Look(hit.Normal));
                break;
            default:
                Shoot(null, default, isCriticalHit: false);
                break;
        }
        if (target.type is roadblock_car or roadblock_explodingcar or roadblock_bigcar or explodable_car
            or >= roadblock_bus_half_front and <= roadblock_schoolbus_half_back) MakeCarHitParticle(hit.Point);
        else if (target.type == roadblock_brick) MakeBarrierHitParticle(hit.Point);
    }

    /// <summary>Fires one round. The target is null for a shot that damages nothing.</summary>
    public void Shoot(RoadObject? target, Vector3 hitPosition, bool isCriticalHit)
    {
        voice?.Play(SoundManager.eSoundClip3D.fx_Game_Weapon_TurretShot_01, 4);
        muzzleFlash?.Play();
        look?.Kick();
        weaponActor?.Stop();
        weaponActor?.Play(ShootClip);
        cartridgeCase?.Emit(1);
        if (!isAnimatingFlashLight) Flashing.Start(this);
        lastFireTime = Clock.Time;
        if (target != null) Hurt(target, hitPosition, isCriticalHit);
        CameraLogic.Instance?.OnTurretRifleFire(1);
        if (--currentAmmoInMagazine <= 0) ResetCooldown();
        Hud?.SetTurretAmmo(currentAmmoInMagazine);
    }

    private void Hurt(RoadObject target, Vector3 hitPosition, bool isCriticalHit)
    {
        float dealt = damage + Rng.Game.Range(-DamageSpread, DamageSpread) * damage;
        if (isCriticalHit)
        {
            target.OnCriticalHit(CriticalBonus * damage + dealt);
            return;
        }
        target.OnHitByBullet(dealt);
        if (target is RoadObject_ZombieNormal && Rng.Effects.Range(0, 100) < BloodPercent)
            ParticleManager.Instance?.MakeParticle(eParticle.Zombie_Shot_Turret, hitPosition, Quaternion.Identity);
    }

    private void SendTracer(Vector3 to)
    {
        if (look?.Pellets is not { } tracers) return;
        tracers.Node.LookAt(to);
        // Adapts the speed so that the streak ends at the point of impact, whatever the distance.
        tracers.StartSpeed = Vector3.Distance(to, tracers.Node.Position) / tracers.Style.Life.High;
        tracers.Emit(1);
    }

    /// <summary>Lights the gun, which stands behind its lamp, by the lamp's stray light and by each muzzle flash.</summary>
    private void LightModel()
    {
        if (spotlight is not { Enabled: true } lamp) return;
        // Shaders multiply this by the lamps of the place, which are nearly out in a tunnel.
        var around = Lighting.Current;
        float lamps = float.Lerp(around.Lamps, around.RoofLamps, RoadLight.Inside(around.Roofs, Node.Position.Z));
        var light = Look.Plain with { Lamps = spill * (lamp.Intensity * lamp.Intensity / MathF.Max(lamps, 0.1f)) };
        foreach (var mesh in litMeshes) mesh.Light = light;
    }

    /// <summary>The lamp stays enabled, because the scene's shaders were compiled for it.</summary>
    public void PutOutLamp()
    {
        Flashing.Stop();
        spotlight?.Intensity = 0;
        beam?.Enabled = false;
    }

    /// <summary>The lamp flares up and settles within a tenth of a second.</summary>
    public IEnumerable<Wait> FlashLight()
    {
        if (spotlight is not { } lamp) yield break;
        isAnimatingFlashLight = true;
        float calm = lamp.Intensity, peak = MathF.Min(spotlightFireIntensity, calm * MostFlare), t = 0;
        for (; t <= 1; t += Clock.Delta * FlashSpeed)
        {
            lamp.Intensity = float.Lerp(calm, peak, t);
            yield return Wait.Frame;
        }
        for (; t >= 0; t -= Clock.Delta * FlashSpeed)
        {
            lamp.Intensity = float.Lerp(calm, peak, MathF.Min(t, 1));
            yield return Wait.Frame;
        }
        (lamp.Intensity, isAnimatingFlashLight) = (calm, false);
    }
}
