using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One sound for as long as the trigger is held, or one for each shot.</summary>
public enum eWeaponSoundMode { Loop = 0, Shots = 1 }

/// <summary>The rifle: slow, but each bullet looks for a target of its own.</summary>
public sealed class WeaponAlternateRifleGun : Gun
{
    public SoundManager.eSoundClip3D soundClip;
    public eWeaponSoundMode soundMode;

    /// <summary>What the last bullet went for; the next one prefers it.</summary>
    public RoadObject? PreviousTarget { get => field.OrNone(); set; }

    public override bool PullTrigger()
    {
        if (!base.PullTrigger()) return false;
        muzzleFlash?.Play();
        if (soundMode == eWeaponSoundMode.Loop) voice?.StartLoop(soundClip);
        return true;
    }

    public override void ReleaseTrigger()
    {
        base.ReleaseTrigger();
        Silence();
    }

    public override void Step()
    {
        if (isShooting)
        {
            if (IsShotDue) Shoot();
            DrainGauge();
        }
        AimAhead(rotationRoot);
        Reload();
    }

    private void Shoot()
    {
        if (TakeBullet<BulletAlternateRifleGun>() is not { } bullet) return;
        if (soundMode == eWeaponSoundMode.Shots) voice?.Play(soundClip);
        muzzleFlash?.Play();
        look?.Kick();
        lastFireTime = Clock.Time;
        bullet.Init(bulletPos.Position, bulletPos.Rotation, this);
        SpendRound();
    }
}
